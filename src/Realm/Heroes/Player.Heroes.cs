namespace Morvex.Realm;

/// <summary>
/// The only code that changes a hero's state and experience. `tell` sends the hero's record. It must be false for the results of quests and raids, which
/// contain the record themselves.
/// </summary>
public sealed partial class Player
{
    public List<EquipmentInfo> Equipments => Record("equipments", () => New.Equipments);
    public List<SoulEquipInfo> SoulEquips => Record<List<SoulEquipInfo>>("soul equips");

    /// <summary>Returns the hero, hired or not; null if the player doesn't have this hero yet.</summary>
    public HeroInfo? KnownHero(int heroID) => DetailData.HeroInfos.Find(hero => hero.DataID == heroID);

    /// <summary>Returns the hero, or refuses the request if this hero isn't hired.</summary>
    public HeroInfo Hero(int heroID) =>
        KnownHero(heroID) is { State: not HeroState.UnHired } hero ? hero : throw new Refusal(ErrorType.NotExist);

    /// <summary>
    /// Returns the heroes in order, without empty slots. Refuses an empty team, too many heroes, duplicates, and heroes who aren't hired or are busy.
    /// </summary>
    public List<HeroInfo> Team(IEnumerable<int> ids, int most)
    {
        List<int> members = [.. ids.Where(member => member > 0)];
        if (members.Count == 0 || members.Count > most || members.Distinct().Count() < members.Count)
            throw new Refusal(ErrorType.CountLimit);
        var team = members.ConvertAll(Hero);
        return team.TrueForAll(IsFree) ? team : throw new Refusal(ErrorType.HeroNotReady);
    }

    internal static bool IsFree(HeroInfo hero) => hero.isNormal || hero.IsResting() && Area.Due(hero.StateEndTime);

    /// <summary>How many heroes a quest or raid team may hold.</summary>
    public int TeamLimit => GameCalculator.GetMaxQuestTeamSlot(DetailData.HighestHeroLevel());

    public int Power(IReadOnlyList<HeroInfo> team) => this.TeamPower(team);

    public void Occupy(IEnumerable<HeroInfo> team, HeroState state, DateTime until, bool tell)
    {
        foreach (var hero in team)
            SetState(hero, state, until, tell);
    }

    /// <summary>Ends what a hero was doing: they rest or are free at once. Does nothing if their state is no longer `from`.</summary>
    public void Release(HeroInfo hero, HeroState from, TimeSpan rest, bool hurt, bool tell)
    {
        if (hero.State != from)
            return;
        if (rest <= TimeSpan.Zero || this.IsAutoHealHero(out _))
            SetState(hero, HeroState.Normal, SystemClock.UtcNow, tell);
        else
            SetState(hero, hurt ? HeroState.HurtRest : HeroState.Rest, SystemClock.UtcNow + rest, tell);
    }

    /// <summary>Makes a resting or newly hired hero available. Does nothing for heroes who are away.</summary>
    public void Wake(HeroInfo hero, bool tell)
    {
        if (hero.State == HeroState.UnHired || hero.IsResting())
            SetState(hero, HeroState.Normal, SystemClock.UtcNow, tell);
    }

    /// <summary>Charges gems for bringing a team home before `end`. A player's first time is free.</summary>
    public void PayQuickFinish(DateTime end, GainSource reason)
    {
        bool free = !BriefData.HasUnlockFeature(Feature.UnlockFirstQuickDoneQuest);
        Pay(reason, gems: free ? 0 : GameCalculator.QuestTimePriceByCurrency((int)Math.Max(0, (end - SystemClock.UtcNow).TotalSeconds)));
        Unlock(Feature.UnlockFirstQuickDoneQuest);
        Did(new TeamHurried());
    }

    void SetState(HeroInfo hero, HeroState state, DateTime until, bool tell)
    {
        (hero.State, hero.StateBeginTime, hero.StateEndTime) = (state, SystemClock.UtcNow, until);
        if (tell)
            Send(HeroMessages.RenewHeroInfo, hero);
    }

    /// <summary>Adds experience. At the level limit the bar stops just short of full, and the rest is kept until the limit rises.</summary>
    public void Train(HeroInfo hero, int exp, bool tell)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(exp);
        long held = (long)hero.Exp + hero.ExpHide + exp;
        hero.Level = hero.CurrentLevel;
        while (hero.Level < hero.LevelLimit && !hero.IsMaxLevel && held >= hero.LevelupExp)
        {
            held -= hero.LevelupExp;
            hero.Level++;
            Did(new HeroRose(hero.DataID));
        }
        hero.Exp = (int)Math.Min(held, Math.Max(0, hero.LevelupExp - 1));
        hero.ExpHide = hero.IsMaxLevel ? 0 : (int)Math.Min(held - hero.Exp, int.MaxValue);
        if (tell)
            Send(HeroMessages.RenewHeroInfo, hero);
    }
}

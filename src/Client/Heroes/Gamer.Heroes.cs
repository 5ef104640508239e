namespace Morvex;

/// <summary>The heroes whom the player has unlocked, hired or not.</summary>
public sealed partial class Gamer
{
    public HeroInfo? GetHero(int heroID) => DetailData.HeroInfos.Find(hero => hero.DataID == heroID);

    public List<HeroInfo> GetHeros() => DetailData.HeroInfos.FindAll(hero => hero.DataID > 0);

    /// <summary>Returns the heroes with these IDs, in the same order, without those whom the player lacks.</summary>
    public List<HeroInfo> GetHeros(IEnumerable<int> ids) => [.. ids.Select(GetHero).OfType<HeroInfo>()];

    public List<HeroInfo> GetHerosBeside(params HeroState[] states) => DetailData.HeroInfos.FindAll(hero => !states.Contains(hero.State));

    public List<HeroInfo> GetUnhiredHeros() => DetailData.HeroInfos.FindAll(hero => hero.State == HeroState.UnHired);

    /// <summary>Returns the heroes who are free or resting. With `needsoulequip`, only those whose soul equipment is awake.</summary>
    public List<HeroInfo> GetAllNormalStateHeros(bool needsoulequip = false) =>
        DetailData.HeroInfos.FindAll(hero =>
            (hero.isNormal || hero.State is HeroState.Rest or HeroState.HurtRest)
            && (!needsoulequip || GetSoulEquipInfo(hero.DataID) != null)
        );

    public bool HasHiredHero(int heroID) => GetHero(heroID) is { State: not HeroState.UnHired };

    public bool IsHeroStateNormal(int heroID) => GetHero(heroID) is { isNormal: true };

    public int GetOwnHeroMaxLevel() => DetailData.HighestHeroLevel();

    /// <summary>True if a hero has experience that their level limit holds back.</summary>
    public bool AnyHeroLevelupLimit() => DetailData.HeroInfos.Exists(hero => hero is { ExpHide: >= 1, IsMaxLevel: false });

    public int GetHeroPower(HeroInfo hero) => GameCalculator.GetSingleHeroPowerNoTownBuilding(hero, this.GetHeroEquipped(hero));

    /// <summary>The skin that the hero wears, or the first one if the player hasn't met the hero.</summary>
    public HeroAvatar? CurrentHeroAvatar(int heroID) =>
        GetHero(heroID)?.CurrentHeroAvatar ?? ConfigCache.HeroSourceArray.GetBySourceID(heroID)?.Avatars.FirstOrDefault();

    public HeroAvatar? GetCurrentHeroAvatar(int heroID) => CurrentHeroAvatar(heroID);

    public string GetHeroListIcon(int heroID, bool small) => (GetHero(heroID) ?? new HeroInfo { DataID = heroID }).GetListIcon(small);

    /// <summary>Sorts hired heroes first, and then by power (0), level (1) or profession (2).</summary>
    public void SortHero(int sortType = 0)
    {
        foreach (var hero in DetailData.HeroInfos)
            _ = hero.isNormal; // reading this ends a rest that is over
        var power = DetailData.HeroInfos.ToDictionary(
            hero => hero,
            hero => GameCalculator.GetSingleHeroPower(hero, this.GetHeroEquipped(hero), this.GetHeroPowerEnhance(hero.DataID))
        );
        DetailData.HeroInfos.Sort(
            (a, b) =>
            {
                int hired = (a.State == HeroState.UnHired).CompareTo(b.State == HeroState.UnHired);
                if (hired != 0)
                    return hired;
                int byPower = power[b].CompareTo(power[a]),
                    byLevel = b.Level.CompareTo(a.Level);
                int byGroup = (a.Source?.Profession_Group ?? 0).CompareTo(b.Source?.Profession_Group ?? 0);
                var (first, second, third) = sortType switch
                {
                    0 => (byPower, byLevel, byGroup),
                    1 => (byLevel, byPower, byGroup),
                    _ => (byGroup, byPower, byLevel),
                };
                return first != 0 ? first
                    : second != 0 ? second
                    : third != 0 ? third
                    : a.DataID.CompareTo(b.DataID);
            }
        );
    }

    /// <summary>Updates a hero from the server's message, or adds a new one.</summary>
    public void UpdateHeroInfo(HeroInfo info)
    {
        var hero = GetHero(info.DataID);
        if (hero != null)
            Update(hero, info);
        else if (info.Source is not { } row)
        {
            Log.Warning($"The server tells of hero {info.DataID}, who is not in the tables.");
            return;
        }
        else
        {
            LocalPlayer.UnlockedButNotHiredHero = [.. LocalPlayer.UnlockedButNotHiredHero.Union([info.DataID])];
            hero = AddHero(row);
            (hero.Level, hero.LevelLimit) = (info.CurrentLevel, info.LevelLimit);
            UnlockNewNPC.Open(true, hero.DataID);
        }
        WindowShopMain.GetInstance()?.refreshHeroFlag();
        DelegateOnHeroInfoChanged.Raise(call => call(hero));
    }

    /// <summary>Clears a hero's "new" mark, because the player has looked at them.</summary>
    public static void Meet(int heroID) =>
        LocalPlayer.UnlockedButNotHiredHero = LocalPlayer.UnlockedButNotHiredHero.FindAll(id => id != heroID);

    /// <summary>Adds a hero who waits in the inn to be hired.</summary>
    public HeroInfo AddHero(HeroSource row)
    {
        DetailData.HeroInfos.Add(new() { DataID = row.SourceID, State = HeroState.UnHired });
        return DetailData.HeroInfos[^1];
    }

    static void Update(HeroInfo hero, HeroInfo info)
    {
        if (hero.CurrentLevel != info.CurrentLevel)
            DelegateOnHeroLevelChanged.Raise(call => call(info.DataID, info.CurrentLevel));
        hero.Level = info.CurrentLevel;
        hero.LevelLimit = info.LevelLimit;
        hero.Exp = info.Exp;
        hero.ExpHide = info.ExpHide;
        (hero.State, hero.StateBeginTime, hero.StateEndTime) = (info.State, info.StateBeginTime, info.StateEndTime);
        (hero.adventure_success_count, hero.adventure_failure_count, hero.QuestHurtCount) = (
            info.adventure_success_count,
            info.adventure_failure_count,
            info.QuestHurtCount
        );
        (hero.Satisfaction, hero.SaleTimesCount, hero.RefuseTimesCount) = (info.Satisfaction, info.SaleTimesCount, info.RefuseTimesCount);
        (hero.AvatarID, hero.UnlockedAvatarIDList) = (info.AvatarID, [.. info.UnlockedAvatarIDList]);
    }

    public void HealHero(int heroID)
    {
        if (GetHero(heroID) is not { } hero)
            return;
        hero.State = HeroState.Normal;
        DelegateOnHeroInfoChanged.Raise(call => call(hero));
    }

    public void HealHeros(IEnumerable<int> ids) => GetHeros(ids).ForEach(hero => hero.State = HeroState.Normal);
}

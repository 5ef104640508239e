namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>The current war. Refuses the request if raids aren't open to the player yet.</summary>
    public EvilWarInfo War =>
        DetailData.EvilWarSelfInfo != null && server.Raid.War is { } war ? war : throw new Refusal(ErrorType.NotExist);

    /// <summary>The player's record of the current war. The one of the war before was settled when that ended.</summary>
    public EvilWarPersonalInfo RaidPart =>
        DetailData.EvilWarSelfInfo is { } own && own.BeginTime == War.BeginTime ? own : DetailData.EvilWarSelfInfo = War.NewPersonalInfo();

    /// <summary>Sends the war and the player's record of it. The war comes first, because a new one clears the client's record.</summary>
    public void SendRaid()
    {
        if (DetailData.EvilWarSelfInfo == null)
            return;
        SendWar();
        Send(RaidMessages.UpdateEvilWarPersonalInfo, RaidPart);
    }

    /// <summary>Sends the war. Its rankings name neighbours in the realm's language, so they are translated if the player reads another.</summary>
    internal void SendWar()
    {
        var war = War;
        if (Card.Language != server.Roster.Language)
        {
            war = Brevatis.Framework.SerializationHelper.DeepClone(war);
            foreach (var entry in new Raid { War = war }.Entries.Where(entry => server.Neighbours.Contains(entry.UserID)))
                entry.Name = server.Find(entry.UserID)!.NameFor(this);
        }
        Send(RaidMessages.UpdateEvilWarInfo, war);
    }

    /// <summary>Adds the player's points for a stage. The points of all raids also bring prestige with the faction at war.</summary>
    public void ContributeToRaid(RaidStage stage, int points)
    {
        var (own, detail) = (RaidPart, DetailData);
        if (stage == RaidStage.Prepare)
            own.PrepareContribution += points;
        else
            own.BattleContribution += points;
        int perPrestige = Math.Max(1, ConfigCache.LegionConfig.Contribution2PrestigeParam);
        AddPrestige(own.LegionID, (detail.TotalEvilWarContribution % perPrestige + points) / perPrestige);
        detail.TotalEvilWarContribution += points;
        War.WarPlayerIDList.Add(Id);
        server.Raid.Rank(this, stage, points);
        Send(RaidMessages.UpdateEvilwarContribution, own.PrepareContribution, own.BattleContribution, detail.TotalEvilWarContribution);
        Send(FactionMessages.UpdateLegionRelation, Relation(own.LegionID));
        Did(new RaidPointsEarned(stage, points));
    }

    /// <summary>Counts the fight of the team that is out, once: when it is called home, or when the battle ends.</summary>
    public void CountFight()
    {
        var (own, counted) = (RaidPart, server.Raid.Counted);
        if (own.TeamOut is not { } team || counted.Contains(Id))
            return;
        counted.Add(Id);
        own.FightingTime += team.FightSec;
        if (!team.WinBattle)
            return;
        own.FightingEnemyCount += team.SuccessKillEnemy;
        War.SupportedForces += team.SuccessKillEnemy;
        ContributeToRaid(RaidStage.Battle, team.SuccessContribution);
    }

    /// <summary>The heroes of a team, wherever they are by now.</summary>
    public List<HeroInfo> HeroesOf(EvilWarFightingTeam team) => [.. team.HeroList.Select(KnownHero).OfType<HeroInfo>()];

    /// <summary>The experience that each hero gets for a won fight, by the hero's id.</summary>
    public Dictionary<int, int> LessonsOf(EvilWarFightingTeam team) =>
        this.TeamExp(HeroesOf(team), ConfigCache.EvilWarConfig.WarDatas[(int)team.Level].Exp)
            .ToDictionary(hero => hero.Key, hero => War.HeroExp(hero.Key, hero.Value));

    /// <summary>Call before the next war: brings a forgotten team home, and mails the rewards that were earned but not taken.</summary>
    public void SettleRaid()
    {
        var (war, own) = (War, RaidPart);
        if (own.TeamOut is { } team)
            foreach (var (id, exp) in LessonsOf(team))
            {
                Release(Hero(id), HeroState.EvilBattling, TimeSpan.Zero, hurt: false, tell: false);
                Train(Hero(id), team.WinBattle ? exp : 0, tell: true);
            }
        own.FightingTeam = null;
        var earned = new List<GamerCommand?>();
        foreach (var stage in Enum.GetValues<RaidStage>())
            earned.AddRange([.. war.Rewards(stage).Select((_, index) => own.Take(war, stage, index)), own.TakeFinal(war, stage)]);
        if (earned.Exists(reward => reward != null))
            Mail("Mail_Raid", earned.OfType<GamerCommand>());
    }
}

namespace Morvex.Realm;

/// <summary>A player's team in the battle. Its fight is decided when it sets out, and counts when it is called home or the battle ends.</summary>
sealed class RaidBattleArea : Area
{
    public RaidBattleArea(GameServer server)
        : base(server)
    {
        On(RaidMessages.EvilWarBattleStart, (player, level, heroes, _) => Start(player, level, heroes));
        On(RaidMessages.EvilWarBattleIsDone, (player, _) => Collect(player));
        On(RaidMessages.QuickDoneEvilWarBattle, (player, _) => Hurry(player));
        On(RaidMessages.EvilWarTimeUpDone, (player, _) => CallBack(player));
        On(RaidMessages.CheckEvilWarOutSide, FreeHeroes);
    }

    void Start(Player player, int index, List<int> heroIDs)
    {
        var (war, own) = (player.War, player.RaidPart);
        player.IfRefused(_ => player.Send(RaidMessages.EvilWarBattleStarted, false, player.RaidPart));
        Refusal.Unless(war.State == EvilWarState.Battle && Server.Raid.Reached == EvilWarState.Battle, ErrorType.BadTime);
        Refusal.Unless(own.TeamOut == null, ErrorType.RepeatOperation);
        var level = ConfigCache.EvilWarConfig.WarDatas.ElementAtOrDefault(index) ?? throw new Refusal(ErrorType.InvalidIndex);
        var heroes = player.Team(heroIDs, player.TeamLimit);
        var ids = heroes.ConvertAll(hero => hero.DataID);
        int power = player.Power(heroes),
            seconds = war.FightSeconds(level, heroes[0], ids);
        Refusal.Unless(power >= level.TeamPower);
        own.FightingTeam = new()
        {
            Level = (EvilWarBattleLevel)index,
            HeroList = ids,
            TeamPower = power,
            FightSec = seconds,
            EndTime = Now.AddSeconds(seconds),
            WinBattle = Server.Dice.NextDouble() < TeamRules.SuccessChance(power, level.TeamPower),
            SuccessKillEnemy = war.Kills(level, ids),
            SuccessContribution = level.Contribution,
        };
        war.WarPlayerIDList.Add(player.Id);
        player.Occupy(heroes, HeroState.EvilBattling, own.FightingTeam.EndTime, tell: true);
        player.Send(RaidMessages.EvilWarBattleStarted, true, own);
        player.Did(new RaidHeroesSent(heroes.Count));
    }

    static EvilWarFightingTeam Team(Player player)
    {
        player.IfRefusedCorrect(player.SendRaid);
        return player.RaidPart.TeamOut ?? throw new Refusal(ErrorType.NotExist);
    }

    void Collect(Player player)
    {
        var team = Team(player);
        Refusal.Unless(Due(team.EndTime), ErrorType.TooEarly);
        BringHome(player, team, RaidMessages.EvilWarBattleEnd);
    }

    void Hurry(Player player)
    {
        var team = Team(player);
        player.PayQuickFinish(team.EndTime, GainSource.QuickPassBattle);
        BringHome(player, team, RaidMessages.EvilWarBattleEnd);
    }

    /// <summary>Brings the team home when the battle is over. The client asks at every redraw, but only the first request finds a team.</summary>
    void CallBack(Player player)
    {
        if (Due(player.War.BattleEndTime) && player.RaidPart.TeamOut is { } team)
            BringHome(player, team, RaidMessages.EvilWarBattleEnd_TimeOver);
    }

    void BringHome(Player player, EvilWarFightingTeam team, Push<QuestRewardInfo, EvilWarPersonalInfo> answer)
    {
        var own = player.RaidPart;
        player.CountFight();
        var lessons = player.LessonsOf(team);
        var result = player.BringHome(
            player.HeroesOf(team),
            HeroState.EvilBattling,
            team.WinBattle,
            hero => lessons[hero.DataID],
            TimeSpan.FromSeconds(team.FightSec),
            Server.Dice
        );
        result.ewblevel = team.Level;
        if (team.WinBattle)
        {
            result.QuestRewardList[new(GamerCommandType.Reduce_EvilEnemy, team.SuccessKillEnemy)] = $"{team.SuccessKillEnemy}";
            result.QuestRewardList[new(GamerCommandType.Add_EvilWarBattleContribution, team.SuccessContribution)] =
                $"+{team.SuccessContribution}";
            player.AddFavor(own.LegionID, 1); // not sent: the client counts it itself
        }
        own.FightingTeam = null;
        Server.Raid.Counted.Remove(player.Id);
        // The war isn't sent here: the window asks for it after the player has read the result, and then shows the effect.
        player.Send(answer, result, own);
    }

    /// <summary>Frees the heroes of a finished fight for other work, even before the player has collected the result.</summary>
    static void FreeHeroes(Player player)
    {
        if (player.RaidPart.TeamOut is not { } team)
            return;
        var back = Due(team.EndTime, 0) ? player.HeroesOf(team).FindAll(hero => hero.State == HeroState.EvilBattling) : [];
        foreach (var hero in back)
            player.Release(hero, HeroState.EvilBattling, TimeSpan.Zero, hurt: false, tell: false);
        player.Send(RaidMessages.GetEvilwarTeamDataOutSide, team.EndTime, back.ConvertAll(hero => hero.DataID));
    }
}

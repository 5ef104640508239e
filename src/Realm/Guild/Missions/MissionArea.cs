namespace Morvex.Realm;

/// <summary>Answers the members' requests about their guild's mission.</summary>
sealed class MissionArea : Area
{
    public MissionArea(GameServer server)
        : base(server)
    {
        On(GuildMessages.DispatchFirmMissionStartOffHero, (player, hero) =>
            Dispatch(player, hero, GuildMessages.DispatchFirmMissionStartOffHeroResult, reinforces: false)
        );
        On(GuildMessages.DispatchFirmMissionReinforceHero, (player, hero) =>
            Dispatch(player, hero, GuildMessages.DispatchFirmMissionReinforceHeroResult, reinforces: true)
        );
        On(GuildMessages.CancelFirmMissionPreparingHero, Withdraw);
        On(GuildMessages.GetFirmMissionRewards, Collect);
        On(GuildMessages.BuyFirmMissionReinforceLimit, BuyReinforcement);
        Gives(GamerCommandType.Add_FirmMissionReinforceLimit, (player, reward, _) => RaiseLimit(player, reward.Value));
        Hears<GuildLeft>(BringHome);
        Counts<MissionHeroSent>(TaskType.JoinFirmQuestNTimes);
        Counts<MissionHeroSent>(AchieveIDs.FirmMissionSetHeroCount);
        Counts<MissionEnded>(AchieveIDs.FirmMissionJoinCount);
        Counts<MissionEnded>(TaskType.DoneFrimMissionWithAdviceHeroNTimes, (deed, _) => deed.WithRecommendedHero);
    }

    static FirmMissionConfig Table => ConfigCache.FirmMissionConfig;

    public override void Advance(Player player)
    {
        if (player.Guild is { } guild)
            Server.MissionOf(guild).Advance(player);
        // A former guild may have nobody left who keeps its mission up to date.
        foreach (int owing in player.Card.OwingGuilds.ToList())
            if (Server.FindGuild(owing) is { } former)
                Server.MissionOf(former).CatchUp();
            else
                player.Card.OwingGuilds.Remove(owing);
    }

    /// <summary>The mission of the player's guild, brought up to date.</summary>
    Mission MissionOf(Player player)
    {
        var mission = Server.MissionOf(player.OwnGuild);
        mission.CatchUp();
        return mission;
    }

    void Dispatch(Player player, int heroId, Push<bool, ErrorType> answer, bool reinforces)
    {
        player.IfRefused(why =>
        {
            player.Send(answer, false, why);
            if (player.KnownHero(heroId) is { } truth)
                player.Send(HeroMessages.RenewHeroInfo, truth);
        });
        var mission = MissionOf(player);
        mission.CheckRoom(player.Id, reinforces, Now);
        var hero = player.Team([heroId], 1)[0];
        int force = Mission.ForceOf(player, hero);
        if (!mission.IsStrongEnough(force))
            throw new Refusal(ErrorType.NotSatisfied);
        player.Occupy([hero], HeroState.FirmMission, mission.LatestEnd, tell: true);
        player.Send(answer, true, ErrorType.NoError);
        var sent = new FirmMissionHeroInfo
        {
            UserID = player.Id,
            HeroID = heroId,
            Force = force,
            Level = hero.CurrentLevel,
            AvatarID = hero.AvatarID,
        };
        if (reinforces)
            mission.Reinforce(sent, Now);
        else
            mission.Enlist(sent, Now);
        if (mission.NoteSender(player.Id))
            player.Did(new MissionHeroSent(heroId, reinforces));
    }

    void Withdraw(Player player)
    {
        player.Pay(GainSource.CancelFirmMissionPreparingHero, gems: Table.ChangePreparingHeroCostCurrency);
        MissionOf(player).Withdraw(player);
    }

    void Collect(Player player)
    {
        player.IfRefused(why => player.Send(GuildMessages.GetFirmMissionRewardsResult, false, (int)why, 0, 0, 0));
        MissionOf(player).Collect(player);
    }

    void BuyReinforcement(Player player)
    {
        player.IfRefused(why => player.Send(GuildMessages.BuyFirmMissionReinforceLimitResult, false, why));
        if (!player.OwnGuild.Info.CanRaiseReinforcements)
            throw new Refusal(ErrorType.CountLimit);
        player.Pay(GainSource.BuyFirmReinforceLimit, gems: Table.BuyReinforceCostCurrency);
        player.EarnCredit(Table.BuyReinforceRewardCredit, GainSource.BuyFirmReinforceLimit);
        player.Send(GuildMessages.BuyFirmMissionReinforceLimitResult, true, ErrorType.NoError);
        RaiseLimit(player, 1);
    }

    void RaiseLimit(Player player, int by)
    {
        if (player.Guild is not { } guild)
            return;
        guild.BoughtReinforcements += by;
        if (guild.Grow())
            Server.To(guild).Send(GuildMessages.MemberBuyReinforceLimit, player.Id, guild.Info.MissionReinforceCountLimit);
    }

    /// <summary>Brings home the hero of a player who has left the guild. If the guild ended with that, ends its mission, too.</summary>
    void BringHome(Player player, GuildLeft deed)
    {
        var guild = Server.FindGuild(deed.GuildId);
        var mission = Server.MissionOf(guild ?? new() { Info = { ID = deed.GuildId } });
        mission.Dismiss(player);
        if (guild != null)
            return;
        mission.Close();
        Server.Remove(Mission.RecordName(deed.GuildId));
    }
}

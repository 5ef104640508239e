namespace Morvex.Realm;

/// <summary>Investments in the town's buildings, and the levels that they bring.</summary>
sealed class BuildingArea : Area
{
    public BuildingArea(GameServer server)
        : base(server)
    {
        On(TownMessages.FirstVisitBuilding, (player, id) =>
        {
            if (player.GetBuildingInfo(id) is { } building && building.LastInvestTime == default)
                building.LastInvestTime = Now;
        });
        On(TownMessages.BuildingInvest, Invest);
        On(TownMessages.BuildingLevelUpEndLimit, LevelUp);
        Gives(GamerCommandType.Unlock_Building, (player, reward, _) => Open(player, reward.Value));
    }

    /// <summary>
    /// Sets up a new town whose tutorials haven't been shown yet. The keeper's level is high enough to upgrade the hall until it unlocks the market.
    /// </summary>
    [Prepares("town")]
    static void WithYoungTown(Player player)
    {
        player.Role.Exp = GamerLevelHelper.LevelToExp(13);
        player.DetailData.BuildingInfos = PlayerRecords.New().Detail.BuildingInfos;
        player.Guides.RemoveAll(guide =>
            guide.MyGuideSource!.SourceName is "TownMainMenu" or "OthersBuilding" or "ResourceBuilding" or "BankPage" or "TaskBoard"
        );
    }

    /// <summary>Finds the player's building. Its window waits for the record, so a refusal sends it, too.</summary>
    static BuildingInfo Owned(Player player, int id)
    {
        var building = player.GetBuildingInfo(id);
        Refusal.Unless(building?.LevelData != null, ErrorType.NotExist);
        player.IfRefusedCorrect(() => player.Send(TownMessages.UpdateBuildingInfo, player.GetBuildingInfo(id)!));
        return building!;
    }

    void Invest(Player player, int id, bool withCoins, int steps)
    {
        var building = Owned(player, id);
        var level = building.LevelData!;
        // When the level is full, one step at a time is still allowed, for the bonuses that it grants.
        Refusal.Unless(steps >= 1 && steps <= Math.Max(1, building.StepsLeft), ErrorType.CountLimit);
        long coins = withCoins ? (long)level.SingleInvestCoin * steps : 0;
        player.Pay(GainSource.InvestBuilding, coins, withCoins ? 0 : checked(level.SingleInvestCurrency * steps));
        var helpedUntil = player.HelpedUntil(ObjectType.Building, id);
        foreach (var effect in level.InvestEffect)
            Grant(player, id, effect, steps, helpedUntil);
        building.CurLevelInvestCount += Math.Min(steps, building.StepsLeft);
        building.LastInvestTime = Now;
        player.Did(new Invested(id, (long)level.SingleInvestCoin * steps, steps));
        if (player.MayLevelUp(building))
            Raise(player, building);
        else
            player.Send(TownMessages.UpdateBuildingInfo, building);
    }

    void Grant(Player player, int buildingId, GamerCommand effect, int steps, DateTime helpedUntil)
    {
        if (effect.Type != GamerCommandType.Add_Object_Buffer)
            Server.Rewards.Give(player, new(effect.Type, effect.Target, checked(effect.Value * steps)), GainSource.InvestBuilding);
        else if (GamerCommandHelper.GetAddObjBufferSource(effect) is { } bonus)
            player.ExtendBuffer(ObjectType.Building, buildingId, effect.Target, bonus, helpedUntil, steps);
    }

    void LevelUp(Player player, int id)
    {
        var building = Owned(player, id);
        Refusal.Unless(player.MayLevelUp(building));
        Raise(player, building);
    }

    /// <summary>Raises the building's level. The client is told about the level first, then about what it unlocks.</summary>
    void Raise(Player player, BuildingInfo building)
    {
        (building.Level, building.CurLevelInvestCount) = (building.Level + 1, 0);
        player.Send(TownMessages.UpdateBuildingInfo, building);
        Bring(player, building, GainSource.BuildingLevelup);
        player.Did(new BuildingRaised(building.DataID, building.Level));
    }

    void Open(Player player, int id)
    {
        if (player.GetBuildingInfo(id) != null || ConfigCache.BuildingSourceArray.GetBySourceID(id) == null)
            return;
        var building = new BuildingInfo { DataID = id };
        player.DetailData.BuildingInfos.Add(building);
        player.Send(TownMessages.UnlockBuildng, building);
        Bring(player, building, GainSource.BuildingAdded);
        player.Did(new BuildingOpened(id));
    }

    /// <summary>Gives the people, goods and features that the building's level unlocks.</summary>
    void Bring(Player player, BuildingInfo building, GainSource reason)
    {
        foreach (var effect in building.LevelData?.LevelEffect ?? [])
            if (effect.Type != GamerCommandType.None)
                Server.Rewards.Give(player, effect, reason);
    }
}

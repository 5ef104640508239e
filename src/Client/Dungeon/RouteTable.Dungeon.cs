namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteDungeon(IMessageRoutes on)
    {
        on.On(DungeonMessages.SyncAllSecretEnvs, record => Gamer.Instance.SyncSecretEnvironmentInfo(record));
        on.On(DungeonMessages.SyncSecretSimple, record => Gamer.Instance.SyncSecretEnvironmentInfoSimple(record));
        on.On(DungeonMessages.SyncSecretShop, (goods, gemShop, renewal) =>
        {
            var record = Gamer.Instance.MySecretEnvironmentInfo;
            if (renewal > record.StoreRenewTime)
                record.StoreRenewTime = renewal;
            Gamer.Instance.SyncSecretShopData(goods, gemShop);
        });
        on.On(DungeonMessages.SyncSecretMap, run => Gamer.Instance.SyncSecretEnvironmentMap(run));
        on.On(DungeonMessages.SyncHeroGroupAtkBuffer, rounds => Gamer.Instance.SyncProfessionGroupAtkBuffer(rounds));
        on.On(DungeonMessages.SyncSecretTeam, heroes => Gamer.Instance.SyncSecretTeam(heroes));
        on.On(DungeonMessages.SyncMapMove, (map, cell) => Gamer.Instance.UpdatePlayerPos(map, cell));
        on.On(DungeonMessages.SyncCellEnvEvent, (word, parameter) => Gamer.Instance.ServerSecretGameEvtData[word] = parameter);
        on.On(DungeonMessages.SyncSecretGameStart, () => StartSecretGame());
        on.On(DungeonMessages.SyncSecretGameEnd, (heroes, success, reason, map) => EndSecretGame(heroes, success, reason, map));
        on.On(DungeonMessages.SecretCellEventDone, () => { });
        on.On(DungeonMessages.UpdateSecretMapCells, (cell, reached) =>
        {
            if (Gamer.Instance.CurSecretEnvironmentInfo is { } run)
                run.LastReachCellID = reached;
            Gamer.Instance.UpdateMapCellData(cell);
        });
        on.On(DungeonMessages.UpdateSecretDoubleMove, two =>
        {
            Gamer.Instance.DoubleMove = two;
            RefreshSecretRoll();
        });
        on.On(DungeonMessages.SendCurRollStepRsl, dice => ShowSecretRoll(dice));
        on.On(DungeonMessages.SendSecretItemUseRsl, effect =>
        {
            bool shown = false;
            ShowSecretItemUse(effect, ref shown);
            if (!shown && effect.Type == GamerCommandType.Add_SecretMPLimit)
                Front.Instance.Toast(string.Format(Front.Text("Desc_Add_SecretMPLimit"), effect.Value));
        });
        on.On(DungeonMessages.UpdateSecretGameFinalRewardBox, (free, box, mode) =>
        {
            if (Gamer.Instance.GetModeSecretEnvironmentInfo(mode) is not { } run)
                return;
            run.FinalBoxFreeCount = free;
            if (run.FinalRewardInfo.Find(reward => reward.index == box) is { } opened)
                opened.GotReward = true;
            RefreshSecretFinalBoxes(mode);
        });
    }

    /// The run window goes over to the run.
    static partial void StartSecretGame();

    /// Closes the run and its cell, and shows the outcome above the choice of maps.
    static partial void EndSecretGame(List<int> heroes, bool success, int reason, int mapID);

    static partial void RefreshSecretRoll();

    static partial void ShowSecretRoll(List<int> dice);

    /// In the run window; without it nothing is shown.
    static partial void ShowSecretItemUse(GamerCommand effect, ref bool shown);

    static partial void RefreshSecretFinalBoxes(SecretEnvMode mode);
}

namespace Morvex;

public static partial class RouteTable
{
    static void RouteDungeon(IMessageRoutes on)
    {
        on.On(DungeonMessages.SyncAllSecretEnvs, record =>
        {
            Me.SyncSecretEnvironmentInfo(record);
            if (PanelSecretGameUI.GetInstance() is { } board)
                board.UpdateView(board.GameMode);
        });
        on.On(DungeonMessages.SyncSecretSimple, record => Me.SyncSecretEnvironmentInfoSimple(record));
        on.On(DungeonMessages.SyncSecretShop, (goods, gemShop, renewal) =>
        {
            var record = Me.MySecretEnvironmentInfo;
            if (renewal > record.StoreRenewTime)
                record.StoreRenewTime = renewal;
            Me.SyncSecretShopData(goods, gemShop);
        });
        on.On(DungeonMessages.SyncSecretMap, run => Me.SyncSecretEnvironmentMap(run));
        on.On(DungeonMessages.SyncHeroGroupAtkBuffer, rounds => Me.SyncProfessionGroupAtkBuffer(rounds));
        on.On(DungeonMessages.SyncSecretTeam, heroes => Me.SyncSecretTeam(heroes));
        on.On(DungeonMessages.SyncMapMove, (map, cell) => Me.UpdatePlayerPos(map, cell));
        on.On(DungeonMessages.SyncCellEnvEvent, (word, parameter) => Me.UpdateServerSecretGameEvtData(word, parameter));
        on.On(DungeonMessages.SyncSecretGameStart, () => PanelSecretGameUI.GetInstance()?.StartGame());
        on.On(DungeonMessages.SyncSecretGameEnd, EndSecretGame);
        on.On(DungeonMessages.SecretCellEventDone, () => { });
        on.On(DungeonMessages.UpdateSecretMapCells, (cell, reached) =>
        {
            if (Me.CurSecretEnvironmentInfo is { } run)
                run.LastReachCellID = reached;
            Me.UpdateMapCellData(cell);
            // during a move the board follows step by step
            if (PanelSecretGameUI.GetInstance() is { panelrollview.Object.Active: false } board)
                board.CheckCellState(cell.cellindex);
        });
        on.On(DungeonMessages.UpdateSecretDoubleMove, two =>
        {
            Me.DoubleMove = two;
            SecretGameRollItem.UpdateView();
        });
        on.On(DungeonMessages.SendCurRollStepRsl, dice =>
        {
            Log.Info("Get SendCurRollStepRsl");
            SecretGameRollItem.DoSetRollRsl(dice);
        });
        on.On(DungeonMessages.SendSecretItemUseRsl, effect =>
        {
            if (PanelSecretGameUI.GetInstance() is { } board)
                board.ShowSecretItemUseRsl(effect);
            else if (effect.Type == GamerCommandType.Add_SecretMPLimit)
                ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text("Desc_Add_SecretMPLimit"), effect.Value));
        });
        on.On(DungeonMessages.UpdateSecretGameFinalRewardBox, (free, box, mode) =>
        {
            if (Me.GetModeSecretEnvironmentInfo(mode) is not { } run)
                return;
            run.FinalBoxFreeCount = free;
            if (run.FinalRewardInfo.Find(reward => reward.index == box) is { } opened)
                opened.GotReward = true;
            SecretCellEvent_FinalRewards.Instance?.UpdateCount(mode);
        });

        on.On(PuzzleMessages.SyncAllBlockImg, (pieces, times) => Me.SyncAllBlockImgs(pieces, times));
        on.On(PuzzleMessages.SyncBlockImg, (picture, piece, when) => Me.SyncGetBlockImg(picture, piece, when));
        on.On(PuzzleMessages.SyncGetWholeBlockImg, (picture, when) => Me.SyncGetWholeBlockImg(picture, when));
    }

    /// <summary>Closes the run and its cell, and shows the outcome above the choice of maps.</summary>
    static void EndSecretGame(List<int> heroes, bool success, int reason, int mapID)
    {
        if (PanelSecretGameEnvinfo.Instance?.ShowDefeat(Leave) != true)
            Leave();

        void Leave()
        {
            UIManager.Instance?.CloseAllWindow(typeof(PanelSecretGameUI), typeof(PanelSecretGameEnvinfo), typeof(PanelUseSecretGameItem));
            if (PanelSecretMap.GetInstance() != null)
                ShowOutcome();
            else
                PanelSecretMap.Open(ShowOutcome);
        }

        void ShowOutcome() => SecretGameEndPanel.Open(heroes, success, (EndSecretGameReason)reason, mapID);
    }

    /// <summary>Ends all waiting for an answer, because the server has refused a request.</summary>
    static void DungeonRefused()
    {
        PanelSecretGameUI.GetInstance()?.panelrollview.OnRefused();
        PanelSecretGameEnvinfo.Instance?.OnRefused();
        SecretCellEvent_FinalRewards.Instance?.OnRefused();
    }
}

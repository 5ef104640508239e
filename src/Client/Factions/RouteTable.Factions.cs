namespace Morvex;

public static partial class RouteTable
{
    static void RouteFactions(IMessageRoutes on)
    {
        RouteFactionRelations(on);
        RouteFactionOrders(on);
        RouteFactionAppeals(on);
    }

    static void RouteFactionRelations(IMessageRoutes on)
    {
        on.On(FactionMessages.UpdateLegionList, legions =>
        {
            Me.UpdateLegionInfoList(legions);
            Tell(GameLogType.UpdateLegionListview);
        });
        on.On(FactionMessages.UpdateLegion, legion =>
        {
            Me.UpdateLegionInfo(legion);
            Tell(GameLogType.UpdateLegionInfo, new(legion.LegionID));
        });
        on.On(FactionMessages.UpdateLegionRelationList, relations =>
        {
            relations.ForEach(Me.UpdateLegionRelationInfo);
            Tell(GameLogType.UpdateLegionRelationList);
        });
        on.On(FactionMessages.UpdateLegionRelation, relation => Me.UpdateLegionRelationInfo(relation));
        on.On(FactionMessages.AceChestReward, reward =>
        {
            if (ClientNotifier.Instance.HasObserver(GameLogType.AceChestRwardComing))
                Tell(GameLogType.AceChestRwardComing, new(reward));
            else
                GetItem.Open(reward, null); // the player has left the chests
        });
        on.On(FactionMessages.GetLegionPrestigeRewardResult, (done, legion, stage) =>
        {
            if (!done)
            {
                ToastRefusal(
                    (ErrorType)legion,
                    (ErrorType.RepeatOperation, "Legion_PrestigeRewardGet_Error1"),
                    (ErrorType.NotSatisfied, "Legion_PrestigeRewardGet_Error2")
                );
                return;
            }
            ClientUi.Instance.Toast(
                MultiStringHelper.Fill(ClientUi.Text("Legion_PrestigeRewardGet"), MultiStringHelper.LegionName(legion), (int)stage + 1)
            );
            Me.GetLegionRelationInfo(legion)?.SetGotPrestigeStageReward((int)stage);
            Tell(GameLogType.GetLegionPrestigeRewardResult);
        });
    }

    static void RouteFactionOrders(IMessageRoutes on)
    {
        on.On(FactionMessages.LegionOrderList, orders => Me.SetLegionInfos(orders));
        on.On(FactionMessages.NewLegionOrderComing, order =>
        {
            Me.RenewLegionOrder(order);
            Tell(GameLogType.NewLegionOrder, new(order.LegionID));
        });
        on.On(FactionMessages.LegionOrderUpdated, order =>
        {
            Me.RenewLegionOrder(order);
            Tell(GameLogType.UpdatedLegionOrder, new(order.LegionID));
        });
        on.On(FactionMessages.LegionOrderEnded, (relation, order) =>
        {
            Me.UpdateLegionRelationInfo(relation);
            Me.RenewLegionOrder(order);
            Tell(GameLogType.LegionOrderEnd, new(order));
        });
    }

    static void RouteFactionAppeals(IMessageRoutes on)
    {
        on.On(FactionMessages.SetLegionOrderAppeals, appeals => Me.SetLegionOrderAppeals(appeals.Values));
        on.On(FactionMessages.UpdateLegionOrderAppeal, (user, legion, delivered) => Me.UpdateAppeal(user, legion, delivered));
        on.On(FactionMessages.RemoveLegionOrderAppeal, (user, legion) => Me.RemoveAppealOrder(user, legion));
        on.On(FactionMessages.AppealLegionOrderRsl, (done, appeal, why) =>
        {
            if (!done || appeal == null)
            {
                ToastRefusal(
                    why,
                    (ErrorType.NotInFirm, "NotInAnyFirm"),
                    (ErrorType.InvalidLegionOrder, "FirmError_InvaildOrder"),
                    (ErrorType.RepeatOperation, "FirmError_OrderinHelp"),
                    (ErrorType.NoError, "CntProduct_N")
                );
                // enables the buttons again, which were disabled when the player asked for help
                LegionListView.GetInstance()?.CurrentLegionPage?.infopage2.UpdateView();
                return;
            }
            Me.RenewLegionOrderAppeal(appeal);
            Log.Info("商会新的势力订单求助");
            Tell(GameLogType.NewAppelLegionComing);
        });
        on.On(FactionMessages.DonateAppealLegionOrderRsl, DonateAppealLegionOrderRsl);
        on.On(FactionMessages.UpdateRefreshDonateAppealCount, (count, since) =>
        {
            var detail = Me.DetailData;
            bool changed = detail.AppealOrderDonateCount != count;
            (detail.AppealOrderDonateCount, detail.utcTimeRecordAppealOrderDonate) = (count, since);
            if (changed)
                WindowFirm.Instance?.Update_TabOrder();
        });
    }

    /// <summary>
    /// Handles the answer to a donation.
    /// If `done` is false, `user` holds the <see cref="ErrorType"/> and `legion` the player's donation count.
    /// </summary>
    static void DonateAppealLegionOrderRsl(bool done, int user, int legion, FirmLegionOrderAppealHistoryInfo? total, int count, int coins)
    {
        var gamer = Me;
        gamer.DetailData.AppealOrderDonateCount = done ? count : legion;
        if (!done || total == null)
        {
            gamer.CancelDonation();
            ToastRefusal(
                (ErrorType)user,
                (ErrorType.NotInFirm, "NotInAnyFirm"),
                (ErrorType.InvalidLegionOrder, "FirmError_InvaildOrder"),
                (ErrorType.LegionAppealOrderNotExist, "FirmError_InvaildOrder"),
                (ErrorType.InvalidIndex, "FirmError_InvaildOrder"),
                (ErrorType.DonateCountLimit, "FirmError_SubmitDailyLimit"),
                (ErrorType.NoEnoughEquipment, "Error_NotEnoughEquipment"),
                (ErrorType.NoError, "CntProduct_N")
            );
            return;
        }
        int given = gamer.FinishDonation(user, legion, total);
        if (given > 0 && user != gamer.UserID && total.DonatorID == gamer.UserID)
            ShowDonation(gamer.GetAppealOrder(user, legion)!.PurchaseItem, given, coins);
    }

    static void ShowDonation(LegionOrderPurchaseItem line, int pieces, int coins) =>
        FirmHelpGet.Open(line.EquipmentID, line.eQuality, pieces, GameFormula.ConvertCreditPointByID(line.EquipmentID, pieces), coins);
}

namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteTown(IMessageRoutes on)
    {
        on.On(TownMessages.UpdateBuildingInfo, building => Gamer.Instance.UpdateBuildingInfo(building));
        on.On(TownMessages.UnlockBuildng, building => Gamer.Instance.UnlockBuildng(building));
        on.On(TownMessages.UpdateResourceBuildingLevelLimit, limit => Gamer.Instance.DetailData.ResourceBuildingLevelLimit = limit);

        on.On(TownMessages.TownEventList, events => Gamer.Instance.InitTownEvents(events));
        on.On(TownMessages.NewTownEvent, info => Gamer.Instance.AddTownEvent(info));
        on.On(TownMessages.UnachieveTownEvent, info =>
        {
            TeamQuickDone.Close();
            Gamer.Instance.UpdateTownEvent(info);
        });
        on.On(TownMessages.InvalidTownEventID, () => TeamQuickDone.Close());
        on.On(TownMessages.EventGetReward, id => Gamer.Instance.DoneEvent(id));

        on.On(TownMessages.UpdateBankDepositInfo, (deposit, profit) =>
        {
            Gamer.Instance.AccumulatedProfit = profit;
            Gamer.Instance.UpdateBankDeposit(deposit);
        });
        on.On(TownMessages.NewBankDepositInfoError, why => Front.Instance.Toast(
                Front.Text(
                    why switch
                    {
                        ErrorType.RepeatOperation => "BankError_RepeatOperation",
                        ErrorType.NoEnoughCoin => "PopUpInfo_NoEnoughCoin",
                        ErrorType.InvalidSourceID => "BankError_InvalidSourceID",
                        _ => "CntProduct_N",
                    }
                )
            ));
        on.On(TownMessages.GetBankDepositInfoRsl, (done, matured, coins, profit) =>
        {
            if (done)
                Gamer.Instance.RemoveBankDeposit(matured, coins, profit);
            else
                Front.Instance.Toast(Front.Text((ErrorType)coins == ErrorType.NotExist ? "BankError_NotExist" : "CntProduct_N"));
        });

        on.On(TownMessages.SyncGamerBusinessData, (badges, bought, showGain, invested) =>
            Gamer.Instance.SyncBusinessInfo(badges, bought, invested, showGain)
        );
        on.On(TownMessages.SyncGamerBusinessRewardsGetDate, (normal, invest) =>
            Gamer.Instance.SyncGamerBusinessRewardsGetDate(normal, invest)
        );
        on.On(TownMessages.UpdateGamerBusinessRewardsGet, (normal, lv) => Gamer.Instance.UpdateGamerBusinessRewardsGet(lv, normal));

        on.On(TownMessages.SyncGamerBuffer, buffers => Gamer.Instance.InitBuffer(buffers));
        on.On(TownMessages.AddGamerBuffer, buffer =>
        {
            Gamer.Instance.AddBuffer(buffer);
            Gamer.DelegateOnBufferChanged.Raise(call => call(buffer.Type, true));
        });
        on.On(TownMessages.RemoveGamerBuffer, (trigger, triggerID, targetID, type) =>
        {
            Gamer.DelegateOnBufferChanged.Raise(call => call(type, false));
            Gamer.Instance.RemoveBuffer((ObjectType)trigger, triggerID, targetID, type);
        });
    }
}

/*
 * Connects the server's messages about buildings, town events, the bank, the business pass and
 * buffers to the methods of Gamer that store them. Most handlers only pass their values on. The
 * others also close a window, show an error or raise an event, and in some of them the order of
 * the steps matters.
 */
namespace Morvex;

public static partial class RouteTable
{
    static void RouteTown(IMessageRoutes on)
    {
        on.On(TownMessages.UpdateBuildingInfo, building => Me.UpdateBuildingInfo(building));
        on.On(TownMessages.UnlockBuildng, building => Me.UnlockBuildng(building));
        on.On(TownMessages.UpdateResourceBuildingLevelLimit, limit => Me.UpdateResourceBuildingLevelLimit(limit));

        on.On(TownMessages.TownEventList, events => Me.InitTownEvents(events));
        on.On(TownMessages.NewTownEvent, info => Me.AddTownEvent(info));
        on.On(TownMessages.UnachieveTownEvent, info =>
        {
            TeamQuickDone.Close();
            Me.UpdateTownEvent(info);
        });
        on.On(TownMessages.InvalidTownEventID, () => TeamQuickDone.Close());
        on.On(TownMessages.EventGetReward, id => Me.DoneEvent(id));

        on.On(TownMessages.UpdateBankDepositInfo, (deposit, profit) =>
        {
            // Set first, because UpdateBankDeposit refreshes the bank window and notifies
            // observers, and the bank level they may read is computed from this profit.
            Me.AccumulatedProfit = profit;
            Me.UpdateBankDeposit(deposit);
        });
        on.On(TownMessages.NewBankDepositInfoError, why => ClientUi.Instance.Toast(
                ClientUi.Text(
                    why switch
                    {
                        ErrorType.RepeatOperation => "BankError_RepeatOperation",
                        ErrorType.NoEnoughCoin => "PopUpInfo_NoEnoughCoin",
                        ErrorType.InvalidSourceID => "BankError_InvalidSourceID",
                        _ => "CntProduct_N",
                    }
                )
            ));
        // The third value has two meanings: the coins paid out if `done` is true, otherwise an
        // ErrorType sent as a number.
        on.On(TownMessages.GetBankDepositInfoRsl, (done, matured, coins, profit) =>
        {
            if (done)
                Me.RemoveBankDeposit(matured, coins, profit);
            else
                ClientUi.Instance.Toast(ClientUi.Text((ErrorType)coins == ErrorType.NotExist ? "BankError_NotExist" : "CntProduct_N"));
        });

        // The message has showGain before invested, but SyncBusinessInfo takes them the other way
        // round.
        on.On(TownMessages.SyncGamerBusinessData, (badges, bought, showGain, invested) =>
            Me.SyncBusinessInfo(badges, bought, invested, showGain)
        );
        on.On(TownMessages.SyncGamerBusinessRewardsGetDate, (normal, invest) => Me.SyncGamerBusinessRewardsGetDate(normal, invest));
        on.On(TownMessages.UpdateGamerBusinessRewardsGet, (normal, lv) => Me.UpdateGamerBusinessRewardsGet(lv, normal));

        on.On(TownMessages.SyncGamerBuffer, buffers => Me.InitBuffer(buffers));
        on.On(TownMessages.AddGamerBuffer, buffer =>
        {
            // Stored before the event is raised, since listeners such as TownBuilding look the
            // buffer up again instead of using the arguments.
            Me.AddBuffer(buffer);
            Gamer.DelegateOnBufferChanged.Raise(call => call(buffer.Type, true));
        });
        on.On(TownMessages.RemoveGamerBuffer, (trigger, triggerID, targetID, type) =>
        {
            Gamer.DelegateOnBufferChanged.Raise(call => call(type, false));
            Me.RemoveBuffer((ObjectType)trigger, triggerID, targetID, type);
        });
    }
}

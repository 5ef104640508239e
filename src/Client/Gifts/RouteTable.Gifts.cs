namespace Morvex;

public static partial class RouteTable
{
    static void RouteGifts(IMessageRoutes on)
    {
        on.On(GiftMessages.MonthSignInfos, (days, date, monthRewards) => Me.SetSignInInfo(date, days, monthRewards));
        on.On(GiftMessages.SignInfo, day => Me.AddSignInInfo(day));
        on.On(GiftMessages.AccumulateLogin, (count, last) => Me.SetAccumulateLogin(count, last));
        on.On(GiftMessages.AccumulateLoginEventInfo, info => Me.SetAccumulateLoginEventInfo(info));

        on.On(GiftMessages.GetFurnitureLotteryList, pools =>
        {
            Me.LotteryPools = pools;
            WindowFurniture.Instance?.UpdateLotteryList();
        });
        on.On(GiftMessages.FurnitureLottery_Error, () =>
        {
            Me.InLottery = false;
            Tell(GameLogType.LotteryFurnitureError);
        });
        on.On(GiftMessages.FurnitureLottery_Success, (decorations, nextFree, coins) => Me.OnLotteryResult(decorations, nextFree, coins));
        on.On(GiftMessages.SyncLotteryCoin, coins => Me.DetailData.FurnitureCoin = coins);
    }
}

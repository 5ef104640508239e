namespace Morvex;

public static partial class RouteTable
{
    static void RouteRewards(IMessageRoutes on)
    {
        on.On(EventMessages.MonthSignInfos, (days, date, monthRewards) => Me.SetSignInInfo(date, days, monthRewards));
        on.On(EventMessages.SignInfo, day => Me.AddSignInInfo(day));
        on.On(EventMessages.AccumulateLogin, (count, last) => Me.SetAccumulateLogin(count, last));
        on.On(EventMessages.AccumulateLoginEventInfo, info => Me.SetAccumulateLoginEventInfo(info));

        on.On(EventMessages.GetFurnitureLotteryList, pools =>
        {
            Me.LotteryPools = pools;
            WindowFurniture.Instance?.UpdateLotteryList();
        });
        on.On(EventMessages.FurnitureLottery_Error, () =>
        {
            Me.InLottery = false;
            Tell(GameLogType.LotteryFurnitureError);
        });
        on.On(EventMessages.FurnitureLottery_Success, (decorations, nextFree, coins) => Me.OnLotteryResult(decorations, nextFree, coins));
        on.On(EventMessages.SyncLotteryCoin, coins => Me.DetailData.FurnitureCoin = coins);

        on.On(EventMessages.SyncAllBlockImg, (pieces, times) => Me.SyncAllBlockImgs(pieces, times));
        on.On(EventMessages.SyncBlockImg, (picture, piece, when) => Me.SyncGetBlockImg(picture, piece, when));
        on.On(EventMessages.SyncGetWholeBlockImg, (picture, when) => Me.SyncGetWholeBlockImg(picture, when));
    }
}

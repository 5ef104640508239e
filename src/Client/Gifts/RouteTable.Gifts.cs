namespace Morvex;

public static partial class RouteTable
{
    static void RouteRewards(IMessageRoutes on)
    {
        on.On(EventMessages.MonthSignInfos, (days, date, monthRewards) => Gamer.Instance.SetSignInInfo(date, days, monthRewards));
        on.On(EventMessages.SignInfo, day => Gamer.Instance.AddSignInInfo(day));
        on.On(EventMessages.AccumulateLogin, (count, last) => Gamer.Instance.SetAccumulateLogin(count, last));
        on.On(EventMessages.AccumulateLoginEventInfo, info => Gamer.Instance.SetAccumulateLoginEventInfo(info));

        on.On(EventMessages.GetFurnitureLotteryList, pools =>
        {
            Gamer.Instance.LotteryPools = pools;
            WindowFurniture.Instance?.UpdateLotteryList();
        });
        on.On(EventMessages.FurnitureLottery_Error, () =>
        {
            Gamer.Instance.InLottery = false;
            Tell(GameLogType.LotteryFurnitureError);
        });
        on.On(EventMessages.FurnitureLottery_Success, (decorations, nextFree, coins) =>
            Gamer.Instance.OnLotteryResult(decorations, nextFree, coins)
        );
        on.On(EventMessages.SyncLotteryCoin, coins => Gamer.Instance.DetailData.FurnitureCoin = coins);

        on.On(EventMessages.SyncAllBlockImg, (pieces, times) => Gamer.Instance.SyncAllBlockImgs(pieces, times));
        on.On(EventMessages.SyncBlockImg, (picture, piece, when) => Gamer.Instance.SyncGetBlockImg(picture, piece, when));
        on.On(EventMessages.SyncGetWholeBlockImg, (picture, when) => Gamer.Instance.SyncGetWholeBlockImg(picture, when));
    }
}

namespace Morvex;

public static partial class RouteTable
{
    static void RouteFestivals(IMessageRoutes on)
    {
        on.On(EventMessages.UpdateFestivalData, (festival, player, tasks) =>
        {
            Gamer.Instance.RenewFestival(festival, player, tasks);
            RefreshFestivalEntry();
        });
        on.On(EventMessages.UpdateFestivalUserInfo, player => Gamer.Instance.RenewFestivalUserInfo(player));
        on.On(EventMessages.ExpireFestivalData, id =>
        {
            Gamer.Instance.ExpiredFestival(id);
            RefreshFestivalEntry();
        });
        on.On(EventMessages.NewFestivalTask, (festival, task, step, progress) =>
            Gamer.Instance.NextFestivalTaskStep(festival, task, step, progress)
        );
        on.On(EventMessages.UpdateFestivalTaskProgress, task =>
        {
            Gamer.Instance.RenewFestivalTaskInfo(task);
            RefreshFestivalEntry();
        });
        on.On(EventMessages.ResultGetFestivalTaskReward, rewards => GetItem.Open([.. rewards], true, false, null));
        on.On(EventMessages.ResultExchangeFestivalGoods, (festival, goods) =>
        {
            Tell(GameLogType.FestivalGoodsExchanged, new(goods, festival));
            StatisticsMgr.OnExchangeFestivalReward(festival, goods);
        });
        on.On(EventMessages.ResultPlayFestivalTurntable, (success, slot, prize) =>
            WindowFestival.GetInstance()?.SetLotteryResult(prize, slot, success)
        );
    }

    static void RefreshFestivalEntry() => FestivalEntry.Instance?.Refresh();
}

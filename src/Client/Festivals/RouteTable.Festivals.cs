namespace Morvex;

public static partial class RouteTable
{
    static void RouteFestivals(IMessageRoutes on)
    {
        on.On(EventMessages.UpdateFestivalData, (festival, player, tasks) =>
        {
            Me.RenewFestival(festival, player, tasks);
            RefreshFestivalEntry();
        });
        on.On(EventMessages.UpdateFestivalUserInfo, player => Me.RenewFestivalUserInfo(player));
        on.On(EventMessages.ExpireFestivalData, id =>
        {
            Me.ExpiredFestival(id);
            RefreshFestivalEntry();
        });
        on.On(EventMessages.NewFestivalTask, (festival, task, step, progress) => Me.NextFestivalTaskStep(festival, task, step, progress));
        on.On(EventMessages.UpdateFestivalTaskProgress, task =>
        {
            Me.RenewFestivalTaskInfo(task);
            RefreshFestivalEntry();
        });
        on.On(EventMessages.ResultGetFestivalTaskReward, rewards => GetItem.Open([.. rewards], closetb: true, maintask: false, null));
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

/*
 * Connects each festival message from the server with the code that handles it: changes of data go
 * to Me, results go to windows, notices and statistics. Where the button to the festivals is
 * refreshed, this comes after the change, because it reads the festivals from Me.
 */
namespace Morvex;

public static partial class RouteTable
{
    static void RouteFestivals(IMessageRoutes on)
    {
        on.On(FestivalMessages.UpdateFestivalData, (festival, player, tasks) =>
        {
            Me.RenewFestival(festival, player, tasks);
            RefreshFestivalEntry();
        });
        on.On(FestivalMessages.UpdateFestivalUserInfo, player => Me.RenewFestivalUserInfo(player));
        on.On(FestivalMessages.ExpireFestivalData, id =>
        {
            Me.ExpiredFestival(id);
            RefreshFestivalEntry();
        });
        on.On(FestivalMessages.NewFestivalTask, (festival, task, step, progress) =>
            Me.NextFestivalTaskStep(festival, task, step, progress)
        );
        on.On(FestivalMessages.UpdateFestivalTaskProgress, task =>
        {
            Me.RenewFestivalTaskInfo(task);
            RefreshFestivalEntry();
        });
        on.On(FestivalMessages.ResultGetFestivalTaskReward, rewards => GetItem.Open([.. rewards], closetb: true, maintask: false, null));
        on.On(FestivalMessages.ResultExchangeFestivalGoods, (festival, goods) =>
        {
            // The notice carries the goods first and the festival second, the reverse of the
            // message.
            Tell(GameLogType.FestivalGoodsExchanged, new(goods, festival));
            StatisticsMgr.OnExchangeFestivalReward(festival, goods);
        });
        // Without an open festival window the result is not shown. The arguments change places on
        // the way.
        on.On(FestivalMessages.ResultPlayFestivalTurntable, (success, slot, prize) =>
            WindowFestival.GetInstance()?.SetLotteryResult(prize, slot, success)
        );
    }

    static void RefreshFestivalEntry() => FestivalEntry.Instance?.Refresh();
}

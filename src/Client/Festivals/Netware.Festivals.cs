namespace Morvex;

/// Festivals.
public sealed partial class Netware
{
    public void GetFestivalTaskReward(int festivalID, int taskID) => this.Send(EventMessages.GetFestivalTaskReward, festivalID, taskID);

    public void ExchangeFestivalGoods(int festivalID, int goodsIndex) =>
        this.Send(EventMessages.ExchangeFestivalGoods, festivalID, goodsIndex);

    public void AskFestivalRefresh() => this.Send(EventMessages.AskFestivalRefresh);

    public void PlayFestivalTurntable(int festivalID, bool free)
    {
        this.Send(EventMessages.PlayFestivalTurntable, festivalID, free);
        StatisticsMgr.OnPlayFestivalTurnTable(festivalID, free);
    }
}

/*
 * Sends the player's festival requests to the server and returns at once; results come back as
 * messages of their own, which RouteFestivals handles. Statistics count a turntable play when it
 * is sent, whatever the answer.
 */
namespace Morvex;

/// <summary>Requests about festivals.</summary>
public sealed partial class Netware
{
    public void GetFestivalTaskReward(int festivalID, int taskID) => this.Send(FestivalMessages.GetFestivalTaskReward, festivalID, taskID);

    public void ExchangeFestivalGoods(int festivalID, int goodsIndex) =>
        this.Send(FestivalMessages.ExchangeFestivalGoods, festivalID, goodsIndex);

    public void AskFestivalRefresh() => this.Send(FestivalMessages.AskFestivalRefresh);

    public void PlayFestivalTurntable(int festivalID, bool free)
    {
        this.Send(FestivalMessages.PlayFestivalTurntable, festivalID, free);
        StatisticsMgr.OnPlayFestivalTurnTable(festivalID, free);
    }
}

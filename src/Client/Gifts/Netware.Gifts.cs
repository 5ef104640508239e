namespace Morvex;

/// Sign-in and the lottery.
public sealed partial class Netware
{
    public void RequestLotteryDataList() => this.Send(EventMessages.AskForFurnitureLotteryList);

    public void RequestDoLottery(int srcid, int times, bool instead) =>
        this.Send(EventMessages.AskForFurnitureLottery, srcid, times, instead);

    public void RequestMonthSignInfos() => this.Send(EventMessages.RequestMonthSignInfos, new DateText(SystemClock.UtcNow));

    public void RequestSignIn(DateTime date) => this.Send(EventMessages.RequestSign, new DateText(date));

    public void RequestMonthSignReward(int step) => this.Send(EventMessages.RequestMonthSignReward, step);

    public void GetAccumulateLoginEventInfo() => this.Send(EventMessages.GetAccumulateLoginEventInfo);

    public void GetAccumulateLoginReward() => this.Send(EventMessages.GetAccumulateLoginReward);
}

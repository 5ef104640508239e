namespace Morvex;

/// <summary>Requests about sign-in and the lottery.</summary>
public sealed partial class Netware
{
    public void RequestLotteryDataList() => this.Send(GiftMessages.AskForFurnitureLotteryList);

    public void RequestDoLottery(int srcid, int times, bool instead) =>
        this.Send(GiftMessages.AskForFurnitureLottery, srcid, times, instead);

    public void RequestMonthSignInfos() => this.Send(GiftMessages.RequestMonthSignInfos, new DateText(SystemClock.UtcNow));

    public void RequestSignIn(DateTime date) => this.Send(GiftMessages.RequestSign, new DateText(date));

    public void RequestMonthSignReward(int step) => this.Send(GiftMessages.RequestMonthSignReward, step);

    public void GetAccumulateLoginEventInfo() => this.Send(GiftMessages.GetAccumulateLoginEventInfo);

    public void GetAccumulateLoginReward() => this.Send(GiftMessages.GetAccumulateLoginReward);
}

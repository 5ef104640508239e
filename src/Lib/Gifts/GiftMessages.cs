namespace Morvex.Lib;

/// <summary>Sign-in and the lottery. Comments name the arguments that the types don't explain.</summary>
public static class GiftMessages
{
    // From the client
    public static readonly Request AskForFurnitureLotteryList = new(CSMsgID.AskForFurnitureLotteryList);
    public static readonly Request<int, int, bool> AskForFurnitureLottery = new(CSMsgID.AskForFurnitureLottery);  // pool, draws (1 or 10), gems instead of lottery coins
    public static readonly Request<DateText> RequestMonthSignInfos = new(CSMsgID.RequestMonthSignInfos);  // now
    public static readonly Request<DateText> RequestSign = new(CSMsgID.RequestSign);  // the day signed for
    public static readonly Request<int> RequestMonthSignReward = new(CSMsgID.RequestMonthSignReward);  // step
    public static readonly Request GetAccumulateLoginEventInfo = new(CSMsgID.GetAccumulateLoginEventInfo);
    public static readonly Request GetAccumulateLoginReward = new(CSMsgID.GetAccumulateLoginReward);

    // From the server
    public static readonly Push<List<FurnitureLotterySource>> GetFurnitureLotteryList = new(SCMsgID.GetFurnitureLotteryList);
    public static readonly Push FurnitureLottery_Error = new(SCMsgID.FurnitureLottery_Error);
    public static readonly Push<List<int>, DateTime, int> FurnitureLottery_Success = new(SCMsgID.FurnitureLottery_Success);  // decorations, next free draw, furniture coins
    public static readonly Push<int> SyncLotteryCoin = new(SCMsgID.SyncLotteryCoin);
    public static readonly Push<List<SignInInfo>, DateTime, string> MonthSignInfos = new(SCMsgID.MonthSignInfos);  // days, reference date, month rewards
    public static readonly Push<SignInInfo> SignInfo = new(SCMsgID.SignInfo);
    public static readonly Push<int, DateTime> AccumulateLogin = new(SCMsgID.AccumulateLogin);  // rewards taken, last time
    public static readonly Push<AccumulateLoginEventInfo> AccumulateLoginEventInfo = new(SCMsgID.AccumulateLoginEventInfo);
}

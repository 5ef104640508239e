namespace Morvex.Lib;

/// <summary>Festivals. Comments name the arguments that the types don't explain.</summary>
public static class FestivalMessages
{
    // From the client
    public static readonly Request<int, int> GetFestivalTaskReward = new(CSMsgID.GetFestivalTaskReward);  // festival, task
    public static readonly Request<int, int> ExchangeFestivalGoods = new(CSMsgID.ExchangeFestivalGoods);  // festival, goods
    public static readonly Request<int, bool> PlayFestivalTurntable = new(CSMsgID.PlayFestivalTurntable);  // festival, free
    public static readonly Request AskFestivalRefresh = new(CSMsgID.AskFestivalRefresh);

    // From the server
    public static readonly Push<FestivalSource, FestivalUserInfo, List<FestivalTaskInfo>> UpdateFestivalData = new(SCMsgID.UpdateFestivalData);
    public static readonly Push<FestivalUserInfo> UpdateFestivalUserInfo = new(SCMsgID.UpdateFestivalUserInfo);
    public static readonly Push<int> ExpireFestivalData = new(SCMsgID.ExpireFestivalData);  // festival
    public static readonly Push<int, int, int, int> NewFestivalTask = new(SCMsgID.NewFestivalTask);  // festival, task, step, progress
    public static readonly Push<FestivalTaskInfo> UpdateFestivalTaskProgress = new(SCMsgID.UpdateFestivalTaskProgress);
    public static readonly Push<List<GamerCommand>> ResultGetFestivalTaskReward = new(SCMsgID.ResultGetFestivalTaskReward);
    public static readonly Push<int, int> ResultExchangeFestivalGoods = new(SCMsgID.ResultExchangeFestivalGoods);  // festival, goods
    public static readonly Push<bool, int, GamerCommand?> ResultPlayFestivalTurntable = new(SCMsgID.ResultPlayFestivalTurntable);  // success, slot, prize
}

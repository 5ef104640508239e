namespace Morvex.Lib;

/// <summary>Buildings, town events, buffers, the bank and the business pass. Comments name the arguments that the types don't explain.</summary>
public static class TownMessages
{
    // From the client
    public static readonly Request<int> FirstVisitBuilding = new(CSMsgID.FirstVisitBuilding);  // building
    public static readonly Request<int, bool, int> BuildingInvest = new(CSMsgID.BuildingInvest);  // building, with coins (else gems), steps
    public static readonly Request<int> BuildingLevelUpEndLimit = new(CSMsgID.BuildingLevelUpEndLimit);  // building
    public static readonly Request<int> DoneSupplyTownEvent = new(CSMsgID.DoneSupplyTownEvent);  // event
    public static readonly Request<int, int> StepDoCoinTownEvent = new(CSMsgID.StepDoCoinTownEvent);  // event, coins
    public static readonly Request<int> DoneCoinTownEvent = new(CSMsgID.DoneCoinTownEvent);  // event
    public static readonly Request<int, List<int>> FightTownEventBegin = new(CSMsgID.FightTownEventBegin);  // event, heroes
    public static readonly Request<int> FightTownEventDone = new(CSMsgID.FightTownEventDone);  // event
    public static readonly Request<int, int> StepSupplyTownEvent = new(CSMsgID.StepSupplyTownEvent);  // event, objective
    public static readonly Request<int, DateTime> FightTownEventQuickOver = new(CSMsgID.FightTownEventQuickOver);  // event, now
    public static readonly Request<int> RequestTownEvent = new(CSMsgID.RequestTownEvent);  // event
    public static readonly Request<int, int> NewBankDepositInfo = new(CSMsgID.NewBankDepositInfo);  // product, coins
    public static readonly Request GetBankDepositInfo = new(CSMsgID.GetBankDepositInfo);
    public static readonly Request BuyBusinessLevel = new(CSMsgID.BuyBusinessLevel);
    public static readonly Request<int, bool> GetBusinessLevelReward = new(CSMsgID.GetBusinessLevelReward);  // level, free track (else paid)

    // From the server
    public static readonly Push<BuildingInfo> UpdateBuildingInfo = new(SCMsgID.UpdateBuildingInfo);
    public static readonly Push<BuildingInfo> UnlockBuildng = new(SCMsgID.UnlockBuildng);
    public static readonly Push<int> UpdateResourceBuildingLevelLimit = new(SCMsgID.UpdateResourceBuildingLevelLimit);
    public static readonly Push<List<TownEventInfo>> TownEventList = new(SCMsgID.TownEventList);
    public static readonly Push<TownEventInfo> NewTownEvent = new(SCMsgID.NewTownEvent);
    public static readonly Push<TownEventInfo> UnachieveTownEvent = new(SCMsgID.UnachieveTownEvent);
    public static readonly Push InvalidTownEventID = new(SCMsgID.InvalidTownEventID);
    public static readonly Push<int> EventGetReward = new(SCMsgID.EventGetReward);  // event
    public static readonly Push<List<BufferInfo>> SyncGamerBuffer = new(SCMsgID.SyncGamerBuffer);
    public static readonly Push<BufferInfo> AddGamerBuffer = new(SCMsgID.AddGamerBuffer);
    public static readonly Push<int, int, int, BufferType> RemoveGamerBuffer = new(SCMsgID.RemoveGamerBuffer);  // trigger type, trigger id, target
    public static readonly Push<BankDepositInfo?, int> UpdateBankDepositInfo = new(SCMsgID.UpdateBankDepositInfo);  // profit so far
    public static readonly Push<ErrorType> NewBankDepositInfoError = new(SCMsgID.NewBankDepositInfoError);
    public static readonly Push<bool, bool, int, int> GetBankDepositInfoRsl = new(SCMsgID.GetBankDepositInfoRsl);  // success, matured, coins paid, profit so far (refused: the ErrorType in place of the coins)
    public static readonly Push<int, int, bool, DateTime> SyncGamerBusinessData = new(SCMsgID.SyncGamerBusinessData);  // badges, levels bought, show the gain, pass bought
    public static readonly Push<Dictionary<int, DateTime>, Dictionary<int, DateTime>> SyncGamerBusinessRewardsGetDate = new(SCMsgID.SyncGamerBusinessRewardsGetDate);  // claims by level: free track, paid track
    public static readonly Push<bool, int> UpdateGamerBusinessRewardsGet = new(SCMsgID.UpdateGamerBusinessRewardsGet);  // free track (else paid), level
}

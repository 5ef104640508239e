namespace Morvex.Lib;

/// <summary>Session, time, money and whatever belongs to no single feature. Comments name the arguments that the types don't explain.</summary>
public static class NetMessages
{
    // From the client
    public static readonly Request<int, string> Login = new(CSMsgID.Login);  // user id, token
    public static readonly Request OnEnterGame = new(CSMsgID.OnEnterGame);
    public static readonly Request<int, string> Reconnect = new(CSMsgID.Reconnect);  // user id, token
    public static readonly Request ServerTime = new(CSMsgID.ServerTime);
    public static readonly Request<int> ExchangeCoin = new(CSMsgID.ExchangeCoin);  // coins bought with gems
    public static readonly Request<int> AddCurrency = new(CSMsgID.AddCurrency);
    public static readonly Request<string, bool> CreateRole = new(CSMsgID.CreateRole);  // name, male
    public static readonly Request<int> CostBuyItem = new(CSMsgID.CostBuyItem);  // faction chest keys bought with gems
    public static readonly Request<string> ChangePlayerName = new(CSMsgID.ChangePlayerName);  // new name
    public static readonly Request Echo = new(CSMsgID.Echo);
    public static readonly Request<int> QueryOtherGamerInfo = new(CSMsgID.QueryOtherGamerInfo);  // user id
    public static readonly Request<int, int> SetGameGuide = new(CSMsgID.SetGameGuide);  // guide, step; -1 when all of it was skipped
    public static readonly Request<int> ActiveNewGuide = new(CSMsgID.ActiveNewGuide);  // guide
    public static readonly Request<string, string> ExchangeGiftCode = new(CSMsgID.ExchangeGiftCode);  // code, distribution channel
    public static readonly Request<int, int, int> UseItem = new(CSMsgID.UseItem);  // item, what it is used on, count
    public static readonly Request<int> CostBuyFire = new(CSMsgID.CostBuyFire);  // guardian fire items bought with gems
    public static readonly Request RequestCheckCanPlayerOnline = new(CSMsgID.RequestCheckCanPlayerOnline);
    public static readonly Request<string> SetAdultIDCardNum = new(CSMsgID.SetAdultIDCardNum);  // identity-card number: never log it

    // From the server
    public static readonly Push<int, int, string, string, string, bool, bool, DateTime> QuickLoginSuceed = new(SCMsgID.QuickLoginSuceed);  // user id, experience, role id, name, purchase callback, male, is new, created
    public static readonly Push<GamerBriefData> GetGamerBriefData = new(SCMsgID.GetGamerBriefData);
    public static readonly Push<GamerDetailData> GetGamerDetailData = new(SCMsgID.GetGamerDetailData);
    public static readonly Push InvalidLoginToken = new(SCMsgID.InvalidLoginToken);
    public static readonly Push<int> InvalidInvitationCode = new(SCMsgID.InvalidInvitationCode);  // 2: wrong; else: used
    public static readonly Push UsernameExist = new(SCMsgID.UsernameExist);
    public static readonly Push ChannelAccessTokenExpired = new(SCMsgID.ChannelAccessTokenExpired);
    public static readonly Push RepeatLogin = new(SCMsgID.RepeatLogin);
    public static readonly Push OnEnterGamerResult = new(SCMsgID.OnEnterGamerResult);
    public static readonly Push<bool, bool, string> CreateRoleResult = new(SCMsgID.CreateRoleResult);  // accepted, male, name
    public static readonly Push<int, int, string, string, string, bool, DateTime> ReconnectSucceed = new(SCMsgID.ReconnectSucceed);  // the same as QuickLoginSuceed, without is new
    public static readonly Push ReconnectFailed = new(SCMsgID.ReconnectFailed);
    public static readonly Push<UpgradeToolType, ResourceUsageInfo> SpecUpgradeToolSync = new(SCMsgID.SpecUpgradeToolSync);
    public static readonly Push<int> SyncKey = new(SCMsgID.SyncKey);  // keys held
    public static readonly Push<long, int> MoneyUpdate = new(SCMsgID.MoneyUpdate);  // coins, gems
    public static readonly Push<DateTime, TimeSpan> UTCTimeSync = new(SCMsgID.UTCTimeSync);  // now, the server's zone
    public static readonly Push<string> SomethingError = new(SCMsgID.SomethingError);  // shown as it is
    public static readonly Push<int, int, GainSource> CurrencyChanged = new(SCMsgID.CurrencyChanged);  // change, gems left
    public static readonly Push<bool, bool, int, ResourceUsageInfo> SyncResource = new(SCMsgID.SyncResource);  // special, quiet, resource type or special-resource id
    public static readonly Push<int, int, int> EchoAnswer = new(SCMsgID.Echo);  // unread chat: public, guild, personal
    public static readonly Push<string> RoleNameSettingSucceed = new(SCMsgID.RoleNameSettingSucceed);  // name
    public static readonly Push<bool, string, int> PlayerNameChangeResult = new(SCMsgID.PlayerNameChangeResult);  // done, new name, renames so far (refused: no name and the ErrorType)
    public static readonly Push<bool, OtherGamerInfo?, int> ResponseOtherGamerInfo = new(SCMsgID.ResponseOtherGamerInfo);  // found, the player or only the id
    public static readonly Push<ErrorType, CSMsgID> Error = new(SCMsgID.Error);  // why, the refused request if it is known
    public static readonly Push<List<TeachGuideInfo>> InitExistGuideData = new(SCMsgID.InitExistGuideData);
    public static readonly Push<Feature> UnlockGameFunc = new(SCMsgID.UnlockGameFunc);
    public static readonly Push<ServerMessageInfo> NewServerMessage = new(SCMsgID.NewServerMessage);
    public static readonly Push<List<ServerMessageInfo>> ServerMessages = new(SCMsgID.ServerMessages);
    public static readonly Push<GainSource, GamerCommand, bool> OnGetGameReward = new(SCMsgID.OnGetGameReward);  // reason, reward, show it
    public static readonly Push<GiftState, List<GamerCommand>> ExchangeGiftCodeResult = new(SCMsgID.ExchangeGiftCodeResult);
    public static readonly Push<ItemInfo> UpdateItem = new(SCMsgID.UpdateItem);
    public static readonly Push<List<ItemInfo>> SetItemList = new(SCMsgID.SetItemList);
    public static readonly Push<int> TooManyPlayerOnline = new(SCMsgID.TooManyPlayerOnline);  // how many players are ahead in the queue
    public static readonly Push<bool, AdultSystemInfo?, double> SyncAdultSystemInfo = new(SCMsgID.SyncAdultSystemInfo);  // protection on, record, seconds online
    public static readonly Push<AdultSystemErrorType> SetAdultIDCardNumResult = new(SCMsgID.SetAdultIDCardNumResult);
    public static readonly Push<AdultSystemErrorType, double> AdultSystemCanPlayerOnlineResult = new(SCMsgID.AdultSystemCanPlayerOnlineResult);  // verdict, seconds online
}

namespace Morvex.Lib;

/// <summary>Chat and its lists. Comments name the arguments that the types don't explain.</summary>
public static class ChatMessages
{
    // From the client
    public static readonly Request<ChatChannel, int, string, long> Chat = new(CSMsgID.Chat);  // emoji, text, time of the client's newest message in ticks
    public static readonly Request<ChatChannel, long> QueryChatInfo = new(CSMsgID.QueryChatInfo);  // time of the client's newest message in ticks
    public static readonly Request<int, int> AddToBlackList = new(CSMsgID.AddToBlackList);  // player, 1 adds and 0 removes
    public static readonly Request<int, int> AddToFriendList = new(CSMsgID.AddToFriendList);  // player, 1 adds and 0 removes

    // From the server
    public static readonly Push<bool, int, List<ChatInfo>> ChatResult = new(SCMsgID.ChatResult);  // success, channel (refused: the ErrorType)
    public static readonly Push<int, bool, bool> BlackListFriendListResult = new(SCMsgID.BlackListFriendListResult);  // player, black list (else friends), added
    public static readonly Push<DateTime> UpdateMuteEndTime = new(SCMsgID.UpdateMuteEndTime);
}

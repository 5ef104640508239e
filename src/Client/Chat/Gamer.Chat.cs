namespace Morvex;

/// <summary>The player's unread messages, mute, friends and blacklist.</summary>
public sealed partial class Gamer
{
    void InitChat() => Host.Set(new ChatMgr());

    // ---- unread messages, as the server counts them

    public int NewPublicChatCount { get; set; }
    public int NewFirmChatCount { get; set; }
    public int NewPersonalChatCount { get; set; }

    public bool HasUnreadChats => NewPublicChatCount + NewFirmChatCount + NewPersonalChatCount > 0;

    public void SetUnreadChats(int everybody, int guild, int personal)
    {
        if ((everybody, guild, personal) != (NewPublicChatCount, NewFirmChatCount, NewPersonalChatCount))
            ClientNotifier.Instance.NotifyAll(GameLogType.CheckedChat, new(everybody > 0, guild > 0, personal > 0));
        if (everybody > NewPublicChatCount)
            FetchUnreadChat(ChatChannel.Public);
        if (guild > NewFirmChatCount)
            FetchUnreadChat(ChatChannel.Firm);
        if (personal > NewPersonalChatCount)
            FetchUnreadChat(ChatChannel.Personal);
        (NewPublicChatCount, NewFirmChatCount, NewPersonalChatCount) = (everybody, guild, personal);
    }

    /// <summary>Lets the chat window, if it is open, fetch the new messages.</summary>
    static void FetchUnreadChat(ChatChannel channel)
    {
        Log.Info($"has unread {channel.ToString().ToLowerInvariant()} chat message...");
        WindowChat.Instance?.OnHasUnreadChatInfo(channel);
    }

    /// <summary>When the player's mute ends, and when they may send the next public message.</summary>
    public DateTime MuteDate { get; set; }
    public DateTime NextPublicChatTime { get; set; }

    /// <summary>Adds a player to the blacklist or the list of friends, or removes them. Nobody can be on both lists.</summary>
    public void SetRelation(int userID, bool black, bool added)
    {
        var (list, other) = black ? (BriefData.BlackIDList, BriefData.FriendIDList) : (BriefData.FriendIDList, BriefData.BlackIDList);
        list.RemoveAll(id => id == userID);
        if (!added)
            return;
        list.Add(userID);
        other.RemoveAll(id => id == userID);
    }
}

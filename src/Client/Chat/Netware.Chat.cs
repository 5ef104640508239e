namespace Morvex;

/// <summary>Requests about the chat, the friends and the blacklist.</summary>
public sealed partial class Netware
{
    public void AddBlackList(int userID) => this.Send(ChatMessages.AddToBlackList, userID, 1);

    public void RequestRemoveFromBlacklist(int userID) => this.Send(ChatMessages.AddToBlackList, userID, 0);

    public void AddFriendList(int userID) => this.Send(ChatMessages.AddToFriendList, userID, 1);

    public void Chat(ChatChannel channel, int expressionID, string content) =>
        this.Send(ChatMessages.Chat, channel, expressionID, content, NewestChat(channel));

    public void Chat(ChatChannel channel, int expressionID) => Chat(channel, expressionID, "");

    public void Chat(ChatChannel channel, string content) => Chat(channel, -1, content);

    public void QueryChatInfo(ChatChannel channel) => this.Send(ChatMessages.QueryChatInfo, channel, NewestChat(channel));

    long NewestChat(ChatChannel channel) =>
        NamesLanguage ? ChatMgr.Instance.Ask(channel) : ChatMgr.Instance.GetLastestChatInfoTime(channel);
}

namespace Morvex;

/// Chat and mail.
public sealed partial class Gamer
{
    partial void InitChat() => Host.Set(new ChatMgr());

    // ---- lines that the player has not read, as the server counts them

    public int NewPublicChatCount { get; set; }
    public int NewFirmChatCount { get; set; }
    public int NewPersonalChatCount { get; set; }

    public void SetUnreadChats(int everybody, int guild, int personal)
    {
        var changed = (everybody != NewPublicChatCount, guild != NewFirmChatCount, personal != NewPersonalChatCount);
        if (changed != default)
            ClientNotifier.Instance.NotifyAll(GameLogType.CheckedChat, new(changed.Item1, changed.Item2, changed.Item3));
        if (everybody > NewPublicChatCount)
            ShowUnreadChat(ChatChannel.Public);
        if (guild > NewFirmChatCount)
            ShowUnreadChat(ChatChannel.Firm);
        if (personal > NewPersonalChatCount)
            ShowUnreadChat(ChatChannel.Personal);
        (NewPublicChatCount, NewFirmChatCount, NewPersonalChatCount) = (everybody, guild, personal);
    }

    /// The chat window, if it is open, fetches what it lacks.
    partial void ShowUnreadChat(ChatChannel channel);

    /// Until when the player may not speak, and the next time for a public line.
    public DateTime MuteDate { get; set; }
    public DateTime NextPublicChatTime { get; set; }

    /// Nobody stands on both lists.
    public void SetRelation(int userID, bool black, bool added)
    {
        var (list, other) = black ? (BriefData.BlackIDList, BriefData.FriendIDList) : (BriefData.FriendIDList, BriefData.BlackIDList);
        list.RemoveAll(id => id == userID);
        if (!added)
            return;
        list.Add(userID);
        other.RemoveAll(id => id == userID);
    }

    // ---- mail

    public List<MailInfo> Mails { get; private set; } = [];

    public bool HasNewMail => Mails.Exists(mail => !mail.HaveRead);

    public MailInfo? GetMail(int id) => Mails.Find(mail => mail.MailID == id);

    public void SetMails(List<MailInfo> mails)
    {
        Mails = mails;
        ClientNotifier.Instance.NotifyAll(GameLogType.MailListUpdated);
    }

    public void AddMail(GMMail mail)
    {
        Mails.RemoveAll(held => held.MailID == mail.ID);
        Mails.Add(new() { Content = mail });
        ClientNotifier.Instance.NotifyAll(GameLogType.MailListUpdated);
    }

    public void UpdateMail(MailState state)
    {
        if (GetMail(state.MailID) is not { } mail)
            return;
        (mail.ReadDatetime, mail.RecvAttachedDatetime) = (state.ReadDatetime, state.RecvAttachedDatetime);
        ClientNotifier.Instance.NotifyAll(GameLogType.MailUpdate, new(mail));
    }

    public void RemoveMail(int id)
    {
        if (Mails.RemoveAll(mail => mail.MailID == id) > 0)
            ClientNotifier.Instance.NotifyAll(GameLogType.MailListUpdated);
    }
}

namespace Morvex.Realm;

public sealed partial class Player
{
    public const int MostMails = 50;

    public static readonly TimeSpan MailLife = TimeSpan.FromDays(30);

    /// <summary>The player's letters, the oldest first.</summary>
    public List<MailInfo> Mails => Record<List<MailInfo>>("mails");

    /// <summary>
    /// Sends a letter to the player, online or not. Its text has this key, its title the same key with "_Title". The values are filled into both.
    /// </summary>
    public void Mail(string textKey, IEnumerable<GamerCommand> attached, params object[] values)
    {
        if (IsNeighbour)
            return;
        var now = SystemClock.UtcNow;
        var mail = new GMMail
        {
            ID = server.NextId("mail"),
            TitleMultiLang = Texts.InAll(textKey + "_Title", values),
            ContentMultiLang = Texts.InAll(textKey, values),
            AttachedList = [.. attached.Select(reward => new GamerCommand(reward.Type, reward.Target, reward.Value))],
            SendTime = now,
            ValidTime = now,
            ExpiredTime = now + MailLife,
        };
        MakeRoomForMail();
        Mails.Add(new() { Content = mail });
        Send(MailMessages.NewGMMail, Translated(mail));
    }

    /// <summary>If the mailbox is full, removes the oldest letter with nothing left attached, or else the oldest of all.</summary>
    void MakeRoomForMail()
    {
        if (Mails.Count >= MostMails)
            RemoveMail(Mails.Find(mail => mail.IsAttachedListNullOrEmpty || mail.HaveRecvAttached) ?? Mails[0]);
    }

    /// <summary>Removes a letter. What is still attached is given to the player, so that nothing is lost.</summary>
    internal void RemoveMail(MailInfo mail)
    {
        if (!mail.HaveRecvAttached)
            Give(mail.Content.AttachedList, GainSource.GMMail);
        Mails.Remove(mail);
        Send(MailMessages.RemoveMail, mail.MailID);
    }

    internal GMMail Translated(GMMail mail)
    {
        (mail.Title, mail.Content) = (mail.TitleMultiLang[Card.Language], mail.ContentMultiLang[Card.Language]);
        return mail;
    }
}

namespace Morvex.Realm;

public sealed partial class Player
{
    public const int MostMails = 50;

    public static readonly TimeSpan MailLife = TimeSpan.FromDays(30);

    /// Oldest first.
    public List<MailInfo> Mails => Record<List<MailInfo>>("mails");

    /// Writes to the player, online or not. The texts are those of the key, and of the key with "_Title"; the values go into both.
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

    /// The oldest letter with nothing in it goes, where each holds something the oldest.
    void MakeRoomForMail()
    {
        if (Mails.Count >= MostMails)
            RemoveMail(Mails.Find(mail => mail.IsAttachedListNullOrEmpty || mail.HaveRecvAttached) ?? Mails[0]);
    }

    /// What is still in it is given, so that nothing is lost.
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

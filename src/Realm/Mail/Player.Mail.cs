using Brevatis.Framework;
using Morvex.Lib;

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
        Send(SocialMessages.NewGMMail, Translated(mail));
    }

    /// The oldest letter with nothing in it goes. Where each holds something, the oldest is opened for the player, so that nothing is lost.
    void MakeRoomForMail()
    {
        if (Mails.Count < MostMails)
            return;
        var oldest = Mails.Find(mail => mail.IsExpired || mail.IsAttachedListNullOrEmpty || mail.HaveRecvAttached) ?? Mails[0];
        if (!oldest.IsExpired && !oldest.HaveRecvAttached)
            Give(oldest.Content.AttachedList, GainSource.GMMail);
        RemoveMail(oldest);
    }

    internal void RemoveMail(MailInfo mail)
    {
        Mails.Remove(mail);
        Send(SocialMessages.RemoveMail, mail.MailID);
    }

    internal GMMail Translated(GMMail mail)
    {
        (mail.Title, mail.Content) = (mail.TitleMultiLang[Card.Language], mail.ContentMultiLang[Card.Language]);
        return mail;
    }
}

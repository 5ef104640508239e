namespace Morvex;

/// <summary>The letters in the player's mailbox.</summary>
public sealed partial class Gamer
{
    public List<MailInfo> Mails { get; private set; } = [];

    public bool HasNewMail => Mails.Exists(mail => !mail.IsOpened);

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
        var mail = GetMail(state.MailID);
        if (mail != null)
            (mail.ReadDatetime, mail.RecvAttachedDatetime) = (state.ReadDatetime, state.RecvAttachedDatetime);
        ClientNotifier.Instance.NotifyAll(GameLogType.MailUpdate, new(mail));
    }

    public void RemoveMail(int id)
    {
        if (Mails.RemoveAll(mail => mail.MailID == id) > 0)
            ClientNotifier.Instance.NotifyAll(GameLogType.MailListUpdated);
    }
}

namespace Morvex;

/// <summary>Requests about mail.</summary>
public sealed partial class Netware
{
    public void RequestMailRead(int id) => this.Send(MailMessages.ReadMail, id);

    public void RequestMailAttachment(int id) => this.Send(MailMessages.RecvMailAttached, id);

    public void RequestDeleteMail(int id) => this.Send(MailMessages.DeleteMail, id);
}

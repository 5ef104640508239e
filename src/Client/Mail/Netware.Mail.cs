namespace Morvex;

/// Mail.
public sealed partial class Netware
{
    public void RequestMailRead(int id) => this.Send(SocialMessages.ReadMail, id);

    public void RequestMailAttachment(int id) => this.Send(SocialMessages.RecvMailAttached, id);

    public void RequestDeleteMail(int id) => this.Send(SocialMessages.DeleteMail, id);
}

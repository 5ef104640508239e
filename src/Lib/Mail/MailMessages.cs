namespace Morvex.Lib;

/// <summary>Mail. Comments name the arguments that the types don't explain.</summary>
public static class MailMessages
{
    // From the client
    public static readonly Request<int> ReadMail = new(CSMsgID.ReadMail);  // mail
    public static readonly Request<int> RecvMailAttached = new(CSMsgID.RecvMailAttached);  // mail
    public static readonly Request<int> DeleteMail = new(CSMsgID.DeleteMail);  // mail

    // From the server
    public static readonly Push<MailState> UpdateMailState = new(SCMsgID.UpdateMailState);
    public static readonly Push<List<MailInfo>> UpdateGMMailList = new(SCMsgID.UpdateGMMailList);
    public static readonly Push<GMMail> NewGMMail = new(SCMsgID.NewGMMail);
    public static readonly Push<int> RemoveMail = new(SCMsgID.RemoveMail);  // mail
}

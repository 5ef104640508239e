namespace Morvex;

public static partial class RouteTable
{
    static void RouteMail(IMessageRoutes on)
    {
        on.On(MailMessages.UpdateMailState, state => Me.UpdateMail(state));
        on.On(MailMessages.UpdateGMMailList, mails => Me.SetMails(mails));
        on.On(MailMessages.NewGMMail, mail => Me.AddMail(mail));
        on.On(MailMessages.RemoveMail, id => Me.RemoveMail(id));
    }
}

/*
 * Answers requests to read, take from or delete a letter by looking up its id in player.Mails, and
 * sends the list again when the language changes. Advance posts the welcome letter and clears out
 * expired ones. Both ways of removing a letter end in Player.RemoveMail, which also tells the
 * client.
 */
namespace Morvex.Realm;

/// <summary>Handles reading letters, taking their attachments, and deleting them.</summary>
sealed class MailArea : Area
{
    const string WelcomedMark = "welcome mail";

    static readonly GamerCommand welcomeGift = new(GamerCommandType.Add_Currency, 10);

    public MailArea(GameServer server)
        : base(server)
    {
        On(MailMessages.ReadMail, (player, id) => Open(player, id, take: false));
        On(MailMessages.RecvMailAttached, (player, id) => Open(player, id, take: true));
        On(MailMessages.DeleteMail, Delete);
        Hears<LanguageChanged>((player, _) => SendLists(player));
    }

    public override void Advance(Player player)
    {
        // Add succeeds only while the mark is missing, so the gift is sent once.
        if (player.Marks.Add(WelcomedMark))
            player.Mail("Mail_Welcome", [welcomeGift]);
        // FindAll makes a new list, so RemoveMail can take letters out of Mails during the loop.
        if (player.Read(me => me.Mails.Exists(mail => mail.IsExpired)))
            player.Mails.FindAll(mail => mail.IsExpired).ForEach(player.RemoveMail);
    }

    public override void SendLists(Player player)
    {
        // Writes the title and text in the player's language into the stored letters, so it must
        // come before the send.
        player.Mails.ForEach(mail => player.Translated(mail.Content));
        player.Send(MailMessages.UpdateGMMailList, player.Mails);
    }

    static void Open(Player player, int id, bool take)
    {
        if (player.Mails.Find(held => held.MailID == id) is not { } mail)
        {
            player.Send(MailMessages.RemoveMail, id);
            return;
        }
        if (!mail.HaveRead)
            mail.SetRead();
        if (take && !mail.HaveRecvAttached)
        {
            // Marked before giving, so a repeated request gives nothing.
            mail.SetRecvAttached();
            player.Give(mail.Content.AttachedList, GainSource.GMMail);
        }
        player.Send(
            MailMessages.UpdateMailState,
            new()
            {
                MailID = id,
                ReadDatetime = mail.ReadDatetime,
                RecvAttachedDatetime = mail.RecvAttachedDatetime,
            }
        );
    }

    /// <summary>Deletes a letter, unless something is still attached to it.</summary>
    void Delete(Player player, int id)
    {
        player.IfRefusedCorrect(() => SendLists(player));
        if (player.Mails.Find(held => held.MailID == id) is not { } mail)
            return;
        // RemoveMail would hand over the attachments, so the request is refused before it.
        if (mail is { IsAttachedListNullOrEmpty: false, HaveRecvAttached: false })
            throw new Refusal(ErrorType.Forbid);
        player.RemoveMail(mail);
    }
}

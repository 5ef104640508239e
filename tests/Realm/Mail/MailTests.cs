using static Morvex.Lib.ChatMessages;
using static Morvex.Lib.MailMessages;

namespace Morvex.Tests.Realm;

public sealed class MailTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann,
        bob;

    public MailTests() => (ann, bob) = (house.Keeper("Ann"), house.Keeper("Bob"));

    public void Dispose() => house.Dispose();

    int Gems => ann.Ask(player => player.DetailData.Currency);

    int Welcome => Assert.Single(ann.Lists.One(UpdateGMMailList)).MailID;

    [Fact]
    public void AnAttachmentIsGivenOnceToItsOwnerAndIsNotThrownAway()
    {
        int gems = Gems;
        Assert.False(bob.Do(RecvMailAttached, Welcome).Has(UpdateMailState));
        Assert.Single(ann.Do(DeleteMail, Welcome).One(UpdateGMMailList));
        Assert.True(ann.Do(RecvMailAttached, Welcome).One(UpdateMailState) is { HaveRead: true, HaveRecvAttached: true });
        ann.Do(RecvMailAttached, Welcome);
        Assert.Equal(gems + 10, Gems);
        ann.Do(DeleteMail, Welcome);
        Assert.Empty(ann.Reconnect().One(UpdateGMMailList));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void ALetterThatExpiresGivesWhatIsInItOnce(bool taken)
    {
        int gems = Gems;
        if (taken)
            ann.Do(RecvMailAttached, Welcome);
        ann.Leave();
        house.Pass(Player.MailLife + TimeSpan.FromSeconds(1));
        Assert.DoesNotContain(ann.Reconnect().One(UpdateGMMailList), mail => mail.MailID == 1);
        Assert.Equal(gems + 10, Gems);
    }

    [Fact]
    public void AFullMailboxLosesNoAttachment()
    {
        int gems = Gems;
        ann.Change(player =>
        {
            for (int i = 0; i < Player.MostMails; i++)
                player.Mail("Mail_Welcome", [new(GamerCommandType.Add_Coin, 1)]);
        });
        Assert.Equal((gems + 10, Player.MostMails), (Gems, ann.Ask(player => player.Mails.Count)));
    }
}

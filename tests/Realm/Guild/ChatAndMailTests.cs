using Morvex.Lib;
using Morvex.Realm;
using static Morvex.Lib.ChatMessages;
using static Morvex.Lib.MailMessages;

namespace Morvex.Tests.Realm;

public sealed class ChatAndMailTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann,
        bob;

    public ChatAndMailTests() => (ann, bob) = (house.Keeper("Ann"), house.Keeper("Bob"));

    public void Dispose() => house.Dispose();

    static (bool Done, int Channel, List<ChatInfo> Lines) Say(Seat seat, ChatChannel channel, string text, int emoji = -1) =>
        seat.Do(Chat, channel, emoji, text, 0L).One(ChatResult);

    [Fact]
    public void The_guilds_lines_reach_its_members_at_once_and_nobody_else()
    {
        var cat = house.Keeper("Cat");
        ann.Found(bob);
        bob.Do(QueryChatInfo, ChatChannel.Firm, 0L);
        Assert.Equal((int)ErrorType.NotInFirm, cat.Do(QueryChatInfo, ChatChannel.Firm, 0L).One(ChatResult).Item2);
        Say(ann, ChatChannel.Firm, "one");
        var both = Say(ann, ChatChannel.Firm, "two").Lines;
        Assert.Equal(["one", "two"], bob.Listen().All(ChatResult).Select(push => Assert.Single(push.Item3).Content));
        Assert.False(cat.Listen().Has(ChatResult));
        Assert.Equal("two", Assert.Single(bob.Do(QueryChatInfo, ChatChannel.Firm, both[0].SaidTimeInTicks).One(ChatResult).Item3).Content);
        // a damaged cache names a time that never was
        Assert.Equal(2, bob.Do(QueryChatInfo, ChatChannel.Firm, long.MaxValue).One(ChatResult).Item3.Count);
    }

    [Theory]
    [
        InlineData(ChatChannel.Public, "", -1),
        InlineData(ChatChannel.Public, "you Nazi", -1),
        InlineData(ChatChannel.Public, "", 24),
        InlineData(ChatChannel.Public, "", -2)
    ]
    [
        InlineData(ChatChannel.Public, "三十一个字三十一个字三十一个字三十一个字三十一个字三十一个字啊", -1),
        InlineData(ChatChannel.Personal, "to whom?", -1)
    ]
    public void What_the_window_would_not_send_is_refused(ChatChannel channel, string text, int emoji) =>
        Assert.False(Say(ann, channel, text, emoji).Done);

    [Fact]
    public void Public_lines_keep_their_distance_and_the_muted_are_silent()
    {
        Assert.True(Say(ann, ChatChannel.Public, "", emoji: 0).Done);
        Assert.Equal((int)ErrorType.TooEarly, Say(ann, ChatChannel.Public, "again").Channel);
        house.Pass(TimeSpan.FromSeconds(8));
        Assert.True(Say(ann, ChatChannel.Public, "again").Done);
        bob.Change(player => player.Give(new GamerCommand(GamerCommandType.Add_MuteHours, 1), GainSource.GMGrant));
        Assert.True(bob.Reconnect().Has(UpdateMuteEndTime));
        Assert.False(Say(bob, ChatChannel.Public, "me too").Done);
    }

    [Fact]
    public void A_friend_who_is_blocked_is_a_friend_no_more()
    {
        ann.Do(AddToFriendList, bob.Id, 1);
        Assert.Equal((bob.Id, true, true), ann.Do(AddToBlackList, bob.Id, 1).One(BlackListFriendListResult));
        var brief = ann.Reconnect().One(NetMessages.GetGamerBriefData);
        Assert.Equal((bob.Id, 0), (Assert.Single(brief.BlackIDList), brief.FriendIDList.Count));
    }

    int Gems => ann.Ask(player => player.DetailData.Currency);

    int Welcome => Assert.Single(ann.Lists.One(UpdateGMMailList)).MailID;

    [Fact]
    public void An_attachment_is_given_once_to_its_owner_and_is_not_thrown_away()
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
    public void A_letter_that_expires_gives_what_is_in_it_once(bool taken)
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
    public void A_full_mailbox_loses_no_attachment()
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

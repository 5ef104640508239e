/*
 * Checks who may speak in the chat, who hears it, and how blocking ends a friendship. Two keepers
 * share a realm with a clock that the tests can move. Do returns the replies to a seat's own
 * message, Listen what was pushed to it by others, and Reconnect what the realm tells a returning
 * player.
 */
using static Morvex.Lib.ChatMessages;
using static Morvex.Lib.MailMessages;

namespace Morvex.Tests.Realm;

public sealed class ChatTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann,
        bob;

    public ChatTests() => (ann, bob) = (house.Keeper("Ann"), house.Keeper("Bob"));

    public void Dispose() => house.Dispose();

    /// <summary>
    /// An emoji of -1 stands for none. On a refusal the second field can carry an ErrorType instead
    /// of a channel, which is why tests compare Channel with one.
    /// </summary>
    static (bool Done, int Channel, List<ChatInfo> Lines) Say(Seat seat, ChatChannel channel, string text, int emoji = -1) =>
        seat.Do(Chat, channel, emoji, text, 0L).One(ChatResult);

    [Fact]
    public void TheGuildsLinesReachItsMembersAtOnceAndNobodyElse()
    {
        var cat = house.Keeper("Cat");
        ann.Found(bob);
        bob.Do(QueryChatInfo, ChatChannel.Firm, 0L);
        Assert.Equal((int)ErrorType.NotInFirm, cat.Do(QueryChatInfo, ChatChannel.Firm, 0L).One(ChatResult).Item2);
        Say(ann, ChatChannel.Firm, "one");
        var both = Say(ann, ChatChannel.Firm, "two").Lines;
        // Each line is pushed by itself, as a result with a single entry.
        Assert.Equal(["one", "two"], bob.Listen().All(ChatResult).Select(push => Assert.Single(push.Item3).Content));
        Assert.False(cat.Listen().Has(ChatResult));
        // Asking from the time of the first line returns just the later one, so the limit itself
        // is excluded.
        Assert.Equal("two", Assert.Single(bob.Do(QueryChatInfo, ChatChannel.Firm, both[0].SaidTimeInTicks).One(ChatResult).Item3).Content);
        // a damaged cache may name an impossible time
        Assert.Equal(2, bob.Do(QueryChatInfo, ChatChannel.Firm, long.MaxValue).One(ChatResult).Item3.Count);
    }

    /// <summary>
    /// Refused are an empty line without emoji, a banned word, emoji numbers outside the range, a
    /// line of 31 characters, and a personal line, since Say names 0 as the receiver.
    /// </summary>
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
    public void WhatTheWindowWouldNotSendIsRefused(ChatChannel channel, string text, int emoji) =>
        Assert.False(Say(ann, channel, text, emoji).Done);

    [Fact]
    public void PublicLinesKeepTheirDistanceAndTheMutedAreSilent()
    {
        // An emoji makes up for the empty text, and 0 is a valid one.
        Assert.True(Say(ann, ChatChannel.Public, "", emoji: 0).Done);
        Assert.Equal((int)ErrorType.TooEarly, Say(ann, ChatChannel.Public, "again").Channel);
        // Eight seconds are enough distance between two public lines.
        house.Pass(TimeSpan.FromSeconds(8));
        Assert.True(Say(ann, ChatChannel.Public, "again").Done);
        bob.Change(player => player.Give(new GamerCommand(GamerCommandType.Add_MuteHours, 1), GainSource.GMGrant));
        // The mute was written straight into the records; on reconnecting, Bob's client is told of
        // it.
        Assert.True(bob.Reconnect().Has(UpdateMuteEndTime));
        Assert.False(Say(bob, ChatChannel.Public, "me too").Done);
    }

    [Fact]
    public void AFriendWhoIsBlockedIsAFriendNoMore()
    {
        ann.Do(AddToFriendList, bob.Id, 1);
        Assert.Equal((bob.Id, true, true), ann.Do(AddToBlackList, bob.Id, 1).One(BlackListFriendListResult));
        // A new login shows what the realm has stored, not just what it answered.
        var brief = ann.Reconnect().One(NetMessages.GetGamerBriefData);
        Assert.Equal((bob.Id, 0), (Assert.Single(brief.BlackIDList), brief.FriendIDList.Count));
    }
}

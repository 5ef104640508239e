namespace Morvex.Tests.Realm;

public sealed class MuteTests
{
    static void Write(RealmHouse house, string rows)
    {
        string file = Path.Combine(house.Folder, "muted.json");
        File.WriteAllText(file, rows);
        File.SetLastWriteTimeUtc(file, house.Now); // two writes may fall into one tick of the disk's clock
        house.Pass(TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void TheOwnerMutesAPlayerAndFreesHim()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann", player => player.Unlock(Feature.UnlockGameChat), stocked: true);
        ErrorType? Speak()
        {
            house.Pass(TimeSpan.FromMinutes(1));
            ann.Do(ChatMessages.Chat, ChatChannel.Public, ChatRules.NoEmoji, "Hello", 0L);
            return ann.LastRefusal;
        }
        void Write(string rows) => MuteTests.Write(house, rows);

        ann.Do(NetMessages.ChangePlayerName, "Annabel");
        Assert.Null(Speak());
        Write("""[{ "Player": "annabel" }]""");
        Assert.NotNull(Speak());
        ann.Do(NetMessages.ChangePlayerName, "Innocent");
        ann.Reconnect();
        Assert.True(ann.Lists.One(ChatMessages.UpdateMuteEndTime) > house.Now);
        Assert.NotNull(Speak());
        // Whoever takes the muted player's old name isn't muted.
        var bob = house.Seat("Bob");
        Assert.True(bob.Do(NetMessages.ChangePlayerName, "Annabel").One(NetMessages.PlayerNameChangeResult).Item1);
        bob.Reconnect();
        Assert.Equal((true, false), (ann.Ask(player => player.IsMuted), bob.Ask(player => player.IsMuted)));
        Write("[]");
        Assert.Null(Speak());
    }

    [Fact]
    public void ARowThatCannotBeReadFreesNobody()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann");
        ann.Do(NetMessages.ChangePlayerName, "Annabel");
        string[] ends = ["2037-04-01 ", "1 April 2037", "next year", "2037-04-01\", \"Why\": \"spam"];
        foreach (string end in ends)
        {
            Write(house, $$"""[{ "Player": "Annabel", "End": "{{end}}" }, { "Player": "Bob", "End": "soon" }]""");
            Assert.Equal(new DateTime(2037, 4, 1), ann.Reconnect().One(ChatMessages.UpdateMuteEndTime));
        }
        Write(house, """[{ "Player": "annabel ", "End": "never" }]""");
        house.Restart(house.Passed);
        ann.Reconnect();
        Assert.True(ann.Ask(player => player.IsMuted));
        Write(house, "[]");
        Assert.False(ann.Ask(player => player.IsMuted));
    }
}

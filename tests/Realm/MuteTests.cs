using Morvex.Lib;

namespace Morvex.Tests.Realm;

public sealed class MuteTests
{
    [Fact]
    public void The_owner_mutes_a_player_and_frees_him()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann", player => player.Unlock(Feature.UnlockGameChat), stocked: true);
        ErrorType? Speak()
        {
            house.Pass(TimeSpan.FromMinutes(1));
            ann.Do(SocialMessages.Chat, ChatChannel.Public, ChatRules.NoEmoji, "Hello", 0L);
            return ann.LastRefusal;
        }
        void Write(string rows)
        {
            File.WriteAllText(Path.Combine(house.Folder, "muted.json"), rows);
            File.SetLastWriteTimeUtc(Path.Combine(house.Folder, "muted.json"), house.Now); // two within a tick of the disk's clock
        }

        ann.Do(NetMessages.ChangePlayerName, "Annabel");
        Assert.Null(Speak());
        Write("""[{ "Player": "annabel" }]""");
        Assert.NotNull(Speak());
        ann.Do(NetMessages.ChangePlayerName, "Innocent");
        ann.Reconnect();
        Assert.True(ann.Lists.One(SocialMessages.UpdateMuteEndTime) > house.Now);
        Assert.NotNull(Speak());
        // Who takes the name that he had is somebody else.
        var bob = house.Seat("Bob");
        Assert.True(bob.Do(NetMessages.ChangePlayerName, "Annabel").One(NetMessages.PlayerNameChangeResult).Item1);
        bob.Reconnect();
        Assert.Equal((true, false), (ann.Ask(player => player.IsMuted), bob.Ask(player => player.IsMuted)));
        Write("[]");
        Assert.Null(Speak());
    }
}

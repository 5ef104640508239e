using System.Text;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// <summary>The client and the realm, over a real connection.</summary>
public sealed class SessionTests : IDisposable
{
    readonly Visit visit = new();
    readonly RealmHouse house;

    public SessionTests()
    {
        house = RealmHouse.Running(visit.Bundles);
        visit.Line.LoginUrl = house.Server.LoginAddress + "/ignored";
    }

    public void Dispose()
    {
        visit.Dispose();
        house.Dispose();
    }

    int Port => house.Server.GamePort;

    [Fact]
    public void FromRegistrationIntoTheShop()
    {
        JsonStructs.LoginReturnInfo? made = null;
        visit.Line.Register("Ann & Bo", "p ss&x=1", house.InvitationCode, "release", answer => made = answer);
        visit.Until(() => made != null, "registered");
        visit.Line.LoginByOfficial("Ann & Bo", "p ss&x=1", "release");
        Assert.True(visit.Ui.Waiting); // a second attempt could fail after the player has entered the game
        visit.Until(() => visit.Ui.Answer != null, "signed in");
        Assert.False(visit.Ui.Waiting);
        var account = visit.Ui.Answer!;
        Assert.Equal(made!.id, account.id);

        visit.Enter(Port, account);
        var gamer = Me;
        Assert.Equal((account.id, false), (gamer.UserID, visit.Line.LoggingIn));
        Assert.Equal((ConfigCache.PlayerConfig.DefaultCoin, ConfigCache.PlayerConfig.DefaultCurrency), (gamer.Coin, gamer.Currency));
        Assert.True(gamer is { OwnBlueprints.Count: > 0, ProductQueueCapacity: > 0, MyMachine: not null, MachineQueueCapacity: > 0 });
        Assert.Contains(gamer.OwnDecorations, piece => piece is { ID: 1, DataID: 1, Placed: true });

        bool entered = false;
        Gamer.DelegateOnEnterGamer.Add(() => entered = true);
        visit.Line.RequestOnEnterGame();
        visit.Until(() => entered, "entered");

        house.Change(account.id, player =>
        {
            player.Unlock(Feature.UnlockGameChat);
            var other = player.Server.Find(player.Server.Accounts.Add("other", ""))!;
            for (int i = 0; i < 3; i++)
                player.Server.SayInPublic(other, "Neighbour_Tip1");
        });
        visit.Line.EnableEcho = true;
        visit.World.Run(8.1f); // long enough for the client to send an echo
        visit.Until(() => gamer.NewPublicChatCount == 3, "answered");
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void ALostLineIsTakenUpWithTheTruth()
    {
        var account = house.Register("Ann");
        visit.Enter(Port, account);
        int lost = 0;
        visit.Line.AddDisconnectCallback(() => lost++);
        house.Change(account.id, player => player.Connection!.Close());
        visit.Until(() => lost > 0, "lost");
        long coins = Me.Coin;
        Assert.True(Me.ChangeCoin(-1, GainSource.UnCategory));
        visit.Line.RequestLevelupShop(true); // never arrives, though the coin is already gone
        Assert.Equal(coins - 1, Me.Coin);

        visit.Ui.Seen.Clear();
        visit.Connect(Port);
        visit.Line.RequestReconnect();
        Assert.True(visit.Ui.Waiting);
        visit.Until(() => visit.Ui.Seen.Contains("shop"), "back");
        Assert.False(visit.Ui.Waiting);
        Assert.Equal((1, coins, account.id), (lost, Me.Coin, Me.UserID));
    }

    [Fact]
    public void AnotherPlayerFindsNothingOfTheFirst()
    {
        var (ann, bo) = (house.Register("Ann"), house.Register("Bo"));
        house.Change(ann.id, static player => player.Role.Name = "Ann");
        visit.Enter(Port, ann);
        var first = Me;
        first.AddServerMessage(new() { Content = "for Ann", BeginTime = SystemClock.UtcNow.AddMinutes(1) });
        first.Upgrade(first.DetailData.WorkBenchInfos.First(bench => bench.GetNxtLevelInfo() != null));
        first.UnlockNew(PanelFurniture.Category.Rack, 9);
        int lost = 0,
            questions = 0;
        OtherGamerInfo? known = null;
        OtherGamerInfoMgr.Instance!.Get(ann.id, other => known = other);
        visit.Until(() => known != null, "who that is");
        visit.Line.AddDisconnectCallback(() => lost++);
        visit.Line.Disconnect();
        visit.Until(() => lost > 0, "closed by the realm too");

        visit.Enter(Port, bo);
        visit.Line.Sent += request => questions += request.Type == (int)CSMsgID.QueryOtherGamerInfo ? 1 : 0;
        OtherGamerInfoMgr.Instance.Get(ann.id, static _ => { });
        Assert.Equal(1, questions); // asked again, because this player may use another language
        var second = Me;
        Assert.NotSame(first, second);
        Assert.Equal(bo.id, second.UserID);
        Assert.Empty(second.GetNew(PanelFurniture.Category.Rack));
        DeviceClock.Instance.Offset = TimeSpan.FromDays(1);
        visit.World.Run(1);
        Assert.DoesNotContain("notice for Ann", visit.Ui.Seen);
        Assert.DoesNotContain(first.DetailData.WorkBenchInfos, bench => bench.WaitCheckUpgrading);
    }

    [Fact]
    public void TheSecondPlaceWins()
    {
        var account = house.Register("Ann");
        visit.Enter(Port, account);
        using var other = new RealmClient(Port);
        other.Send(NetMessages.Login, account.id, account.token);
        visit.Until(() => visit.Ui.Seen.Contains("warning LoginError_kickedDown"), "kicked");
        visit.Ui.Button!();
        Assert.Equal("logout", visit.Ui.Seen[^1]);
    }

    [Fact]
    public void TablesThatDoNotLoadEndTheLoginWithAMessage()
    {
        var account = house.Register("Ann");
        visit.Enter(Port, account);
        var (tables, seen) = (ConfigCache.Tables, visit.Ui.Seen.Count);
        visit.Install(Visit.Bundle(name => name == "TownTaskSource"));
        visit.Connect(Port);
        visit.Line.RequestLogin(account.id, account.token);
        visit.Until(() => visit.Ui.Seen.Count > seen, "told");
        Assert.Equal(("warning linkservererror", false, false), (visit.Ui.Seen[^1], visit.Ui.Curtain, visit.Line.LoggingIn));
        Assert.Contains(visit.Complaints, text => text.Contains("TownTaskSource"));
        Assert.Same(tables, ConfigCache.Tables);
    }

    /// <summary>The log must say what is wrong, but not contain the token from the answer.</summary>
    [Theory]
    [InlineData("{\"id\": tkn-secret}", "byte 9")]
    [InlineData("{\"token\": \"secret\"}", "no account")]
    public void AnAnswerThatCannotBeReadIsLoggedWithItsFailure(string body, string why)
    {
        using var service = new Puppet();
        visit.Line.LoginUrl = $"http://127.0.0.1:{service.Port}";
        visit.Line.LoginByOfficial("Ann", "secret", "");
        service.Send(Encoding.ASCII.GetBytes($"HTTP/1.1 502 Bad Gateway\r\nContent-Length: {body.Length}\r\n\r\n{body}"));
        visit.Until(() => visit.Ui.Seen.Contains("answer"), "answered");
        Assert.Null(visit.Ui.Answer);
        string told = Assert.Single(visit.Complaints);
        Assert.True(told.Contains("Parse LoginReturnInfo Failed") && told.Contains("502") && told.Contains(why), told);
        Assert.DoesNotContain("secret", told);
    }

    [Fact]
    public void AnAccountServiceThatIsAwayIsToldOnce()
    {
        visit.Line.LoginUrl = "http://127.0.0.1:1";
        int answers = 0;
        visit.Line.Register("Ann", "secret", "", "", answer => answers += answer == null ? 1 : 10);
        visit.Line.LoginByOfficial("Ann", "secret", "");
        visit.Until(() => answers > 0 && visit.Ui.Seen.Count > 0, "told");
        Assert.Equal((1, "warning Warning_ServerConnectingError"), (answers, visit.Ui.Seen.Single()));
        Assert.DoesNotContain(visit.Complaints, text => text.Contains("secret"));
    }
}

/*
 * Runs the real client connection against Puppet, a server that says exactly what a test tells it
 * to. Visit holds the client's side: its line, its world of frames and a Ui that records what the
 * player would see. Until runs the client until a condition holds, and the lost counter goes up
 * with each disconnect callback. Most tests begin with Meet, which connects and creates a player,
 * while those about logging in use AskIn and have no player yet.
 */
namespace Morvex.Tests.Client;

/// <summary>The client against a server that makes mistakes or says nothing.</summary>
public sealed class ConnectionTests : IDisposable
{
    readonly Visit visit = new();
    readonly Puppet server = new();
    int lost;

    public ConnectionTests() => visit.Line.AddDisconnectCallback(() => lost++);

    public void Dispose()
    {
        visit.Dispose();
        server.Dispose();
    }

    void Meet()
    {
        // The player must exist before the server speaks, because messages such as MoneyUpdate are
        // ignored until then.
        visit.Connect(server.Port);
        LocalPlayer.UserID = 1;
        Gamer.NewInstance();
    }

    void Hang(string why) => visit.Until(() => lost > 0, why);

    static Message Coins(long coins) => NetMessages.MoneyUpdate.Pack(coins, 0);

    /// <summary>
    /// A leap of two hours passes the timer's one hour, but the client first asks the server for
    /// the time. If the server confirms the leap, as after a sleep, the timer ends, and if not, it
    /// goes on.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhenTheDevicesClockLeapsOnlyTheServersWordEndsATimer(bool slept)
    {
        Meet();
        bool ended = false,
            told = false;
        Ticks.Instance.Add(TimeSpan.FromHours(1), () => ended = true);
        DeviceClock.Instance.Offset = TimeSpan.FromHours(2);
        visit.World.Run(0.1f);
        Assert.False(ended);
        Assert.Equal((int)CSMsgID.ServerTime, server.Hear().Type);
        // Bound before the answer is sent, so the change can't be missed.
        SystemClock.Instance.Moved += () => told = true;
        server.Say(NetMessages.UTCTimeSync.Pack(TestHost.MondayNoon.AddHours(slept ? 2 : 0), TimeSpan.Zero));
        visit.Until(() => told, "the time");
        Assert.Equal(slept, ended);
    }

    [Fact]
    public void FramesArriveInAnyPieces()
    {
        Meet();
        // Too large for 32 bits, so a value cut short on the way would show.
        long big = 12_345_678_901;
        var bytes = Puppet.Pack(Coins(1), Coins(big));
        // Sends all but the last byte, one per frame. The coins stay at 0, although the first
        // message has long been complete, because a frame is handled only as a whole.
        foreach (byte one in bytes.AsSpan(..^1))
        {
            server.Send([one]);
            visit.World.Frame(0);
        }
        Assert.Equal(0, Me.Coin);
        // The missing byte comes together with an empty frame and another full one, so a single
        // read has to yield several frames.
        server.Send([bytes[^1], .. Puppet.Pack(), .. Puppet.Pack(NetMessages.SyncKey.Pack(7))]);
        visit.Until(() => Me.DetailData.KeyCount == 7, "all read");
        Assert.Equal(big, Me.Coin);

        // far more than the buffers hold at first
        var items = Enumerable.Range(1, 50_000).Select(id => new ItemInfo { SourceID = id, Count = id }).ToList();
        server.Say(NetMessages.SetItemList.Pack(items));
        visit.Until(() => Me.Items.Count == items.Count, "the long list");
    }

    /// <summary>
    /// The first two go out as raw bytes. The others pass through Frame.Write, so there it is the
    /// content that can't be read.
    /// </summary>
    public static TheoryData<string, byte[]> Junk =>
        new()
        {
            { "length", [3, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3] },
            { "giant", [255, 255, 255, 127, 0, 0, 0, 0] },
            { "body", Frame.Write([255, 255, 255, 255, 1]) },
            { "message", Frame.Write([10, 3, 255, 255, 255]) },
        };

    [Theory, MemberData(nameof(Junk))]
    public void JunkEndsTheConnection(string kind, byte[] bytes)
    {
        Meet();
        server.Send(bytes);
        Hang(kind);
        Assert.False(visit.Line.isConnected);
        Assert.NotEmpty(visit.Complaints);
    }

    [Fact]
    public void AMessageThatFailsEndsItsFrame()
    {
        Meet();
        var broken = NetMessages.OnGetGameReward.Pack(GainSource.UnCategory, new(), true);
        // Takes away the objects that the handler needs, so it throws. Messages before it in the
        // frame keep their effect, and the 9 coins after it never arrive.
        broken.Obj.Clear();
        server.Say(Coins(5), broken, Coins(9));
        Hang("failed");
        Assert.Equal(5, Me.Coin);
        Assert.Contains("MsgID: OnGetGameReward exception", visit.Complaints);
    }

    /// <summary>
    /// The coins are dropped without harm, while the length of the queue is shown. A successful
    /// login with no player behind it ends the connection.
    /// </summary>
    [Fact]
    public void BeforeTheFirstPlayerOnlyTheLoginSpeaks()
    {
        visit.Connect(server.Port);
        server.Say(Coins(5), NetMessages.TooManyPlayerOnline.Pack(12));
        visit.Until(() => visit.Ui.Seen.Count > 0, "the queue");
        Assert.Equal(("warning 12 wait", 0), (visit.Ui.Seen.Single(), lost));
        server.Say(NetMessages.QuickLoginSuceed.Pack(1, 0, "", "", "", true, true, default));
        Hang("a login without a player");
    }

    [Fact]
    public void SilenceIsCountedInFrames()
    {
        Meet();
        visit.World.Run(60);
        Assert.Equal(0, lost); // nothing checks the connection yet
        visit.Line.EnableEcho = true;
        // A long frame counts for only a small part of its length, so a device that stalls doesn't
        // lose its connection for that.
        visit.World.Run(100, 0.5f); // 200 slow frames count as 7 seconds
        Assert.Equal(0, lost);
        visit.World.Run(2);
        Assert.Equal((int)CSMsgID.Echo, server.Hear().Type);
        server.Say(NetMessages.SyncKey.Pack(1)); // any message will do
        visit.Until(() => Me.DetailData.KeyCount == 1, "heard");
        // Counting starts again with the message just heard: 19 seconds of silence are still
        // borne, 21 are not. The loss also switches the echo off.
        visit.World.Run(19);
        Assert.Equal(0, lost);
        visit.World.Run(2);
        Assert.Equal((1, false), (lost, visit.Line.EnableEcho));
    }

    /// <summary>Logs in and returns the login request, which is sent once the tables have been read.</summary>
    RequestData AskIn()
    {
        visit.Connect(server.Port);
        visit.Line.RequestLogin(7, "token");
        visit.Until(() => ConfigCache.TaskSourceArray.Length > 0, "tables");
        // One more frame after the tables are there, as the login request leaves only then.
        visit.World.Frame(0);
        return server.Hear();
    }

    /// <summary>
    /// Each refusal must show its own text and take the curtain away. An invitation code is refused
    /// in two ways, told apart by whether a number comes along.
    /// </summary>
    [Theory]
    [InlineData(SCMsgID.InvalidLoginToken, null, "warning LoginError_ot")]
    [InlineData(SCMsgID.TooManyPlayerOnline, 3, "warning 3 wait")]
    [InlineData(SCMsgID.ChannelAccessTokenExpired, null, "warning LoginError_timepassed")]
    [InlineData(SCMsgID.RepeatLogin, null, "warning LoginError_kickedDown")]
    [InlineData(SCMsgID.InvalidInvitationCode, 2, "toast LoginError_errorinvitecode")]
    [InlineData(SCMsgID.InvalidInvitationCode, null, "toast LoginError_usedinvitecode")]
    [InlineData(SCMsgID.UsernameExist, null, "toast LoginError_sameusername")]
    public void EveryRefusalOpensTheCurtain(SCMsgID id, int? number, string seen)
    {
        Assert.Equal(["7", "token"], AskIn().VarTable);
        Assert.True(visit.Ui.Curtain);
        var refusal = new Message(id);
        if (number is { } value)
            refusal.AddInt(value);
        server.Say(refusal);
        visit.Until(() => visit.Ui.Seen.Count > 0, "refused");
        // Longer than the time after which an unanswered login is given up, so a forgotten timer
        // would add a second warning here.
        visit.World.Run(60); // and nothing else happens
        Assert.Equal((seen, false, 0), (visit.Ui.Seen.Single(), visit.Ui.Curtain, lost));
    }

    [Theory]
    [InlineData(ErrorType.CountLimit, "toast FirmError_NoMoreMember")]
    [InlineData(ErrorType.TooEarly, "toast Firm_WaitLeft")]
    [InlineData(ErrorType.AlreadyInFirm, "toast AlreadyInFirm")]
    public void WhoIsNotLetIntoAGuildIsToldWhy(ErrorType why, string seen)
    {
        Meet();
        server.Say(GuildMessages.ApplicationSent.Pack(false, (int)why));
        visit.Until(() => visit.Ui.Seen.Count > 0, "told");
        Assert.Equal(seen, visit.Ui.Seen.Single());
    }

    /// <summary>
    /// The player gets the same warning whether the server hangs up or stays silent. Silence is
    /// borne for 29 seconds and has ended the attempt by 31.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ALoginWithoutAVerdictEnds(bool hangsUp)
    {
        AskIn();
        if (hangsUp)
            server.HangUp();
        else
        {
            visit.World.Run(29);
            Assert.Empty(visit.Ui.Seen);
            visit.World.Run(2);
        }
        visit.Until(() => visit.Ui.Seen.Count > 0, "told");
        Assert.Equal(("warning linkservererror", false), (visit.Ui.Seen.Single(), visit.Ui.Curtain));
    }

    [Fact]
    public void RequestsCarryTheirValuesInTheOrderOfTheWire()
    {
        Meet();
        var line = visit.Line;
        line.RequestUpdateLocation(
            new RackInfo
            {
                DataID = Rack(),
                ID = 17,
                Row = 3,
                Column = 5,
                Rotation = 90,
            }
        );
        // An empty avatar is still sent, as one empty text, so the list of expected values has an
        // empty entry in second place.
        line.UpdateAvatar([]);
        line.UpdateAvatar([new() { SourceID = 101 }, new() { SourceID = 205 }]);
        line.RequestTeamQuestStart(301, 2, [14, 7, 22], 1850, DateTime.UnixEpoch);
        line.ApplyForPurchase("P", PurchaseItemType.Currency, 0.99f, 3, "T");
        line.Chat(ChatChannel.Firm, "hello");
        line.RequestUpdateWorkerCraftAssign(new() { DataID = 4, CraftPointsAssign = [3, 0, 2] }, true);
        line.RequestRemoveFromBlacklist(88);
        // One frame sends what has been queued, and the server must hear the requests in the order
        // of the calls.
        visit.World.Frame(0);
        string[] wanted = ["3 17 False 3 5 90", "", "101,0;205,0", "301 2 1850", "P 1 T 3 0.99", "1 -1 hello 0", "4 3,0,2 True", "88 0"];
        foreach (string texts in wanted)
            Assert.Equal(texts, string.Join(' ', server.Hear().VarTable));
    }

    /// <summary>An earlier request may be refused while the player is waiting for something else.</summary>
    [Fact]
    public void OnlyTheAwaitedRequestsRefusalEndsTheWait()
    {
        Meet();
        visit.Line.RequestExchangeGiftCode("code", "shop");
        Assert.True(visit.Ui.Waiting);
        // The coins behind the refusal serve as a mark: once they are booked, the refusal has been
        // handled too and the wait can be checked.
        server.Say(NetMessages.Error.Pack(ErrorType.NotExist, CSMsgID.UseItem), Coins(5));
        visit.Until(() => Me.Coin == 5, "the other's refusal");
        Assert.True(visit.Ui.Waiting);
        server.Say(NetMessages.Error.Pack(ErrorType.Unknow, CSMsgID.ExchangeGiftCode));
        visit.Until(() => !visit.Ui.Waiting, "its own");
    }

    /// <summary>
    /// Fills the table while the rack is being set up, so that the row exists before its id is
    /// assigned.
    /// </summary>
    static int Rack()
    {
        ConfigCache.RackSource = [new() { SourceID = 1 }];
        return 1;
    }

    /// <summary>
    /// A request that is too long is dropped before any of it is sent, or the next one would be
    /// read from its middle. The complaint names the request and its size but not its content.
    /// </summary>
    [Fact]
    public void ARequestLeavesWholeOrNotAtAll()
    {
        Meet();
        visit.Line.RequestCreateRole(new('x', 40_000), true);
        visit.Line.RequestServeTime();
        visit.World.Frame(0);
        Assert.Equal((int)CSMsgID.ServerTime, server.Hear().Type);
        Assert.Contains(visit.Complaints, text => text.StartsWith("Request CreateRole of 4") && !text.Contains("xx"));
    }

    /// <summary>
    /// Replacing a connection is the client's own wish, so it doesn't count as a loss.
    /// </summary>
    [Fact]
    public void ANewConnectionEndsTheOldOneUnheard()
    {
        Meet();
        using var other = new Puppet();
        visit.Connect(other.Port);
        Assert.Equal((0, true), (lost, visit.Line.isConnected));
        other.Dispose();
        bool? connected = null;
        // Nothing is expected to listen on this port. A failed attempt is reported through its own
        // callback, not through the one for lost connections.
        visit.Line.Connect("127.0.0.1", 1, succeeded => connected = succeeded);
        visit.Until(() => connected != null, "refused");
        Assert.Equal((false, 0), (connected, lost));
    }
}

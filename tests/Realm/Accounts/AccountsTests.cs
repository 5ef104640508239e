/*
 * Covers the life of an account: made and opened with a password through the house, then used over
 * a line to the game port. Register and Login return an id and a token, which a RealmClient sends
 * to log in or to reconnect. The realm answers in frames, each a list of messages: Next takes one
 * frame, or null once the line is closed, and Until reads on to a message of the given type. Each
 * test has its own bare realm, because xUnit makes a new instance per test.
 */
namespace Morvex.Tests.Realm;

public sealed class AccountsTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Bare();

    public void Dispose() => house.Dispose();

    [Fact]
    public void AccountsAreMadeWithTheCodeAndOpenedWithThePassword()
    {
        // Friends may share one address, so wrong invitation codes never block the right one.
        for (int i = 0; i < 10; i++)
            Assert.True(house.Register("Ann", code: "nonsense").invalid_invitecode);
        // The ampersands, spaces, equals sign and umlaut show that name and password arrive
        // unchanged.
        var made = house.Register("Ann & Bo", "p&ss = wörd");
        Assert.True(made is { isNewUser: true, id: > 0, token.Length: 32, serverlist: [{ Status: ServerStatus.Open }] });
        // Names that differ just in case count as the same.
        Assert.True(house.Register("ann & bo").username_exist);
        Assert.True(house.Login("nobody").account_not_exist);
        Assert.True(house.Login("Ann & Bo", "p").password_wrong);
        // Each login brings a new token for the same id.
        var back = house.Login("Ann & Bo", "p&ss = wörd");
        Assert.True(back.id == made.id && !back.isNewUser && back.token != made.token);

        // Enough wrong guesses make the name wait, whoever asks next.
        for (int i = 0; i < 10; i++)
            house.Login("Ann & Bo", "guess");
        // even the right password has to wait now, but isn't called wrong
        Assert.True(house.Login("Ann & Bo", "p&ss = wörd") is { password_wrong: false, token: "", serverlist: [] });
        // Eleven minutes are enough for the wait to end.
        house.MoveClock(TimeSpan.FromMinutes(11));
        Assert.Equal(made.id, house.Login("Ann & Bo", "p&ss = wörd").id);
    }

    /// <summary>The realm gives it to the host who plays alone.</summary>
    [Fact]
    public void NobodyRegistersTheLocalAccount() => Assert.True(house.Register("Player").username_exist);

    [Fact]
    public void LoginIsOneFrameInOrder()
    {
        var account = house.Register("Ann");
        using var client = new RealmClient(house.Server.GamePort);
        client.Send(NetMessages.Echo); // too early: not answered
        client.Send(NetMessages.Login, account.id, account.token);
        // That this first frame belongs to the login also proves that the early echo got no
        // answer.
        var frame = client.Next()!;
        Assert.Equal(
            [SCMsgID.GetGamerBriefData, SCMsgID.UTCTimeSync, SCMsgID.GetGamerDetailData],
            frame.Take(3).Select(message => (SCMsgID)message.Type)
        );
        // Success comes last in the frame, so the client has its records by the time it reads it.
        Assert.Equal(SCMsgID.QuickLoginSuceed, (SCMsgID)frame[^1].Type);
        Assert.Equal([account.id, 0], frame[^1].Int);
        Assert.Equal([false, true], frame[^1].Bool);
        // Index 2 is the detail data, as the order checked above guarantees.
        var detail = SerializationHelper.Deserialize<GamerDetailData>(frame[2].Obj[0]);
        Assert.Equal((500, 15), (detail.LongCoin, detail.Currency));
        // What the scene needs before it starts: the desk, recipes, slots, and an empty list where there is nothing.
        var desk = SerializationHelper.Deserialize<List<DecorationInfo>>(
            frame.Single(message => message.Type == (int)SCMsgID.SendSyncAllDecorations).Obj[0]
        );
        Assert.True(desk is [{ ID: 1, DataID: 1, Placed: true }]);
        // Each message must come exactly once and carry one object, even if that object is an
        // empty list.
        foreach (
            var id in new[]
            {
                SCMsgID.SyncEquipments,
                SCMsgID.SetItemList,
                SCMsgID.InitBlueprints,
                SCMsgID.InitProductSlots,
                SCMsgID.InitQuestSlots,
                SCMsgID.InitExistGuideData,
            }
        )
            Assert.Single(frame.Single(message => message.Type == (int)id).Obj);
        client.Send(NetMessages.OnEnterGame);
        client.Until(SCMsgID.OnEnterGamerResult);
        // The same echo that was ignored before the login is answered now.
        client.Send(NetMessages.Echo);
        Assert.Equal([0, 0, 0], client.Until(SCMsgID.Echo).Int);
    }

    [Fact]
    public void ALoginThatIsRefusedOnItsWayIsNotKeptWaiting()
    {
        // Hides the field of the same name, since this test needs a realm prepared differently.
        using var house = RealmHouse.Bare(prepared: "heroes"); // which a new player doesn't have, so the login fails
        var account = house.Register("Ann");
        using var client = new RealmClient(house.Server.GamePort);
        client.Send(NetMessages.Login, account.id, account.token);
        // The line is closed without a frame, so the client learns of the failure at once.
        Assert.Null(client.Next());
    }

    [Fact]
    public void OnlyTheRightTokenOpensAnAccount()
    {
        var (ann, bo) = (house.Register("Ann"), house.Register("Bo"));
        using var client = new RealmClient(house.Server.GamePort);
        // The token is valid, but for another account, so a token alone opens nothing.
        client.Send(NetMessages.Login, bo.id, ann.token);
        client.Until(SCMsgID.InvalidLoginToken);
        // The refused login has left the line open, and the same client can go on to ask for a
        // reconnection.
        client.Send(NetMessages.Reconnect, ann.id, "");
        client.Until(SCMsgID.ReconnectFailed);
        // After 31 days even the matching id and token are refused.
        house.MoveClock(TimeSpan.FromDays(31));
        client.Send(NetMessages.Reconnect, ann.id, ann.token);
        client.Until(SCMsgID.ReconnectFailed);
    }

    [Fact]
    public void ASecondLoginEndsTheFirst()
    {
        using var first = house.Play("Ann", out _);
        var again = house.Login("Ann");
        using var second = new RealmClient(house.Server.GamePort);
        second.Send(NetMessages.Login, again.id, again.token);
        // The first client is told why before its line is closed.
        first.Until(SCMsgID.RepeatLogin);
        Assert.Null(first.Next());
        second.Until(SCMsgID.QuickLoginSuceed);
        // The echo proves that ending the first line did not harm the second.
        second.Send(NetMessages.Echo);
        second.Until(SCMsgID.Echo);
    }

    [Fact]
    public void ALostLineIsTakenUpAgain()
    {
        var lost = house.Play("Ann", out var account);
        // The new name is a mark to look for after the reconnection. Waiting for the result makes
        // sure that the realm has handled it before the line is lost.
        lost.Send(NetMessages.CreateRole, "Annabel", false);
        lost.Until(SCMsgID.CreateRoleResult);
        lost.Dispose();
        using var client = new RealmClient(house.Server.GamePort);
        // The token from the first login still serves; no new password login is needed.
        client.Send(NetMessages.Reconnect, account.id, account.token);
        var frame = client.Next()!;
        Assert.Contains(frame, message => message.Type == (int)SCMsgID.GetGamerDetailData);
        Assert.Equal((int)SCMsgID.ReconnectSucceed, frame[^1].Type);
        Assert.Equal("Annabel", frame[^1].Str[1]);
    }

    [Fact]
    public void TheRealmClosesAfterALogout()
    {
        using var client = house.Play("Ann", out _);
        client.Send(NetMessages.Echo);
        // Closes just the sending side, so the echo sent before it can still be answered; then the
        // realm closes the line as well.
        client.CloseOwnSide();
        client.Until(SCMsgID.Echo);
        Assert.Null(client.Next());
    }
}

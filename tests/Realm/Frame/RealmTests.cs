using System.Net;
using Brevatis.Framework;
using Microsoft.Data.Sqlite;
using Morvex.Lib;
using Morvex.Realm;

namespace Morvex.Tests.Realm;

public sealed class RealmTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Bare();

    public void Dispose() => house.Dispose();

    [Fact]
    public void AccountsAreMadeWithTheCodeAndOpenedWithThePassword()
    {
        // All friends may come through one tunnel: however many codes were wrong, the right one is let in.
        for (int i = 0; i < 10; i++)
            Assert.True(house.Register("Ann", code: "nonsense").invalid_invitecode);
        var made = house.Register("Ann & Bo", "p&ss = wörd");
        Assert.True(made is { isNewUser: true, id: > 0, token.Length: 32, serverlist: [{ Status: ServerStatus.Open }] });
        Assert.True(house.Register("ann & bo").username_exist);
        Assert.True(house.Login("nobody").account_not_exist);
        Assert.True(house.Login("Ann & Bo", "p").password_wrong);
        var back = house.Login("Ann & Bo", "p&ss = wörd");
        Assert.True(back.id == made.id && !back.isNewUser && back.token != made.token);

        for (int i = 0; i < 10; i++)
            house.Login("Ann & Bo", "guess");
        // the right one has to wait, and is not called wrong
        Assert.True(house.Login("Ann & Bo", "p&ss = wörd") is { password_wrong: false, token: "", serverlist: [] });
        house.MoveClock(TimeSpan.FromMinutes(11));
        Assert.Equal(made.id, house.Login("Ann & Bo", "p&ss = wörd").id);
    }

    [Fact]
    public void LoginIsOneFrameInOrder()
    {
        var account = house.Register("Ann");
        using var client = new RealmClient(house.Server.GamePort);
        client.Send(NetMessages.Echo); // too early: not answered
        client.Send(NetMessages.Login, account.id, account.token);
        var frame = client.Next()!;
        Assert.Equal(
            [SCMsgID.GetGamerBriefData, SCMsgID.UTCTimeSync, SCMsgID.GetGamerDetailData],
            frame.Take(3).Select(message => (SCMsgID)message.Type)
        );
        Assert.Equal(SCMsgID.QuickLoginSuceed, (SCMsgID)frame[^1].Type);
        Assert.Equal([account.id, 0], frame[^1].Int);
        Assert.Equal([false, true], frame[^1].Bool);
        var detail = SerializationHelper.Deserialize<GamerDetailData>(frame[2].Obj[0]);
        Assert.Equal((500, 15), (detail.LongCoin, detail.Currency));
        // What the scene needs before it starts: the desk, recipes, slots, and an empty list where there is nothing.
        var desk = SerializationHelper.Deserialize<List<DecorationInfo>>(
            frame.Single(message => message.Type == (int)SCMsgID.SendSyncAllDecorations).Obj[0]
        );
        Assert.True(desk is [{ ID: 1, DataID: 1, Placed: true }]);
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
        client.Send(NetMessages.Echo);
        Assert.Equal([0, 0, 0], client.Until(SCMsgID.Echo).Int);
    }

    [Fact]
    public void ALoginThatIsRefusedOnItsWayIsNotKeptWaiting()
    {
        using var house = RealmHouse.Bare(prepared: "heroes"); // whom a newcomer has not
        var account = house.Register("Ann");
        using var client = new RealmClient(house.Server.GamePort);
        client.Send(NetMessages.Login, account.id, account.token);
        Assert.Null(client.Next());
    }

    [Fact]
    public void OnlyTheRightTokenOpensAnAccount()
    {
        var (ann, bo) = (house.Register("Ann"), house.Register("Bo"));
        using var client = new RealmClient(house.Server.GamePort);
        client.Send(NetMessages.Login, bo.id, ann.token);
        client.Until(SCMsgID.InvalidLoginToken);
        client.Send(NetMessages.Reconnect, ann.id, "");
        client.Until(SCMsgID.ReconnectFailed);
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
        first.Until(SCMsgID.RepeatLogin);
        Assert.Null(first.Next());
        second.Until(SCMsgID.QuickLoginSuceed);
        second.Send(NetMessages.Echo);
        second.Until(SCMsgID.Echo);
    }

    [Fact]
    public void ALostLineIsTakenUpAgain()
    {
        var lost = house.Play("Ann", out var account);
        lost.Send(NetMessages.CreateRole, "Annabel", false);
        lost.Until(SCMsgID.CreateRoleResult);
        lost.Dispose();
        using var client = new RealmClient(house.Server.GamePort);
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
        client.CloseOwnSide();
        client.Until(SCMsgID.Echo);
        Assert.Null(client.Next());
    }

    [Fact]
    public void NamesAreTakenOnceAndRefusalsTellTheTruth()
    {
        using var ann = house.Play("Ann", out var account);
        using var bo = house.Play("Bo", out _);
        ann.Send(NetMessages.CreateRole, "Annabel", false);
        ann.Send(NetMessages.CreateRole, "Berta", true); // the answer was lost with the line
        Assert.Equal([true, false], ann.Until(SCMsgID.CreateRoleResult).Bool);
        Assert.Equal(["Annabel"], ann.Until(SCMsgID.CreateRoleResult).Str);
        string[] refused =
        [
            "annabel",
            "Anna\u200Bbel",
            "Annаbel", // with a letter of another script
            "no",
            "no\u200B\u200B",
            "a/b/c",
            "seventeen letters",
        ];
        foreach (string name in refused)
        {
            bo.Send(NetMessages.CreateRole, name, true);
            Assert.False(bo.Until(SCMsgID.CreateRoleResult).Bool[0], name);
        }
        ann.Send(NetMessages.ChangePlayerName, "Annabel"); // it is hers already
        Assert.Equal([0], ann.Until(SCMsgID.PlayerNameChangeResult).Int);
        ann.Send(NetMessages.ChangePlayerName, "Annika"); // the first is free
        Assert.Equal([1], ann.Until(SCMsgID.PlayerNameChangeResult).Int);
        ann.Send(NetMessages.ChangePlayerName, "Annalena");
        var paid = ann.Next()!;
        Assert.Equal([5], paid.Single(message => message.Type == (int)SCMsgID.MoneyUpdate).Int);
        ann.Send(NetMessages.ChangePlayerName, "Annemarie");
        var answer = ann.Next()!;
        Assert.Equal([(int)ErrorType.NoEnoughCurrency], answer[0].Int);
        Assert.Equal([5], answer.Single(message => message.Type == (int)SCMsgID.MoneyUpdate).Int);
        bo.Send(NetMessages.QueryOtherGamerInfo, account.id);
        Assert.Equal("Annalena", SerializationHelper.Deserialize<OtherGamerInfo>(bo.Until(SCMsgID.ResponseOtherGamerInfo).Obj[0]).Name);
        bo.Send(NetMessages.QueryOtherGamerInfo, 99);
        Assert.Equal([99], bo.Until(SCMsgID.ResponseOtherGamerInfo).Int);
    }

    [Fact]
    public void NobodyIsCalledByForbiddenWords()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann");
        foreach (string name in new[] { "官方商店", "官\u2060方商店", "aDmins" })
        {
            ann.Do(NetMessages.ChangePlayerName, name);
            Assert.Equal(ErrorType.Forbid, ann.LastRefusal);
        }
    }

    [Fact]
    public void AChangeHappensWhollyOrNotAtAll()
    {
        using var client = house.Play("Ann", out var account);
        house.Change(account.id, player =>
        {
            player.Give(
                [
                    new(GamerCommandType.Add_Coin, 100),
                    new(GamerCommandType.Add_Resource_Count, 2, 7),
                    new(GamerCommandType.Add_EpicEquipment_Count, 11, 2),
                ],
                GainSource.TaskAchievement
            );
            player.Pay(GainSource.GMGrant, coins: 550);
        });
        var told = client.Next()!;
        Assert.Equal(["600", "50"], told.Where(message => message.Type == (int)SCMsgID.MoneyUpdate).Select(message => message.Str[0]));
        Assert.Equal(2, told.Count(message => message.Type == (int)SCMsgID.AddEquipment));

        var refused = Assert.Throws<AggregateException>(() => house.Change(account.id, player =>
            {
                player.AddEquipment(12, Quality.Good, GainSource.GMGrant);
                player.Pay(GainSource.GMGrant, coins: 51);
            }));
        Assert.Equal(ErrorType.NoEnoughCoin, Assert.IsType<Refusal>(refused.InnerException).Why);
        Assert.Throws<AggregateException>(() =>
            house.Change(account.id, player => player.Change(ResourceType.Tong, -8, GainSource.GMGrant))
        );
        house.Change(account.id, player =>
        {
            Assert.Equal((50, 7), (player.DetailData.LongCoin, player.DetailData.ResourcesInfo[ResourceType.Tong].CurrentCount));
            Assert.Equal([11, 11], player.Equipments.Select(piece => piece.DataID));
            player.AddExp(5);
        });
        Assert.Equal([(int)SCMsgID.SyncExp], client.Next()!.Select(message => message.Type)); // nothing was said of what did not happen
    }

    [Fact]
    public void JunkEndsItsSenderOnly()
    {
        using var witness = house.Play("Ann", out var account);
        var random = new Random(3);
        for (int i = 0; i < 60; i++)
        {
            using var client = new RealmClient(house.Server.GamePort);
            var junk = new byte[random.Next(1, 400)];
            random.NextBytes(junk);
            // Half of it in sound frames, so that the body is read too.
            client.Send(i % 2 == 0 ? junk : Frame.Write(junk));
        }
        // A player's own nonsense is refused, and the next request still works.
        witness.Send(new RequestData((int)CSMsgID.QueryOtherGamerInfo) { VarTable = { "99999999999" } });
        witness.Until(SCMsgID.Error);
        witness.Send(new RequestData(77));
        Assert.Equal((ErrorType.Unknow, (CSMsgID)77), new Heard([witness.Until(SCMsgID.Error)]).One(NetMessages.Error));
        witness.Send(NetMessages.ServerTime);
        witness.Until(SCMsgID.UTCTimeSync);
    }

    [Fact]
    public void TheWebSideServesVersionContentAndReports()
    {
        string address = house.Server.LoginAddress;
        Assert.Contains(
            $"\"bundle_url\":\"{address}/content/\"",
            Web.Text($"{address}/home/GetLatestClientVersionByChannel?platformType=x&channelName=y")
        );
        Assert.StartsWith("PK", Web.Text($"{address}/content/text/source"));
        Assert.DoesNotContain("SQLite", Web.Text($"{address}/content/..%2frealm.db") + Web.Text($"{address}/content/%2e%2e/realm.db"));
        Assert.Equal(HttpStatusCode.OK, Web.Post(address + "/report", ("type", "Exception"), ("condition", "It broke"), ("user_id", "7")));
        Assert.Contains("condition: It broke", File.ReadAllText(Path.Combine(house.Folder, "reports.txt")));
        Assert.Equal(HttpStatusCode.BadRequest, Web.Post(address + "/report", ("condition", new('x', 100_000))));
    }

    [Fact]
    public async Task OneRealmAFolder()
    {
        await Assert.ThrowsAsync<AlreadyRunningException>(() => RealmServer.Start(house.Options));
    }

    [Fact]
    public async Task DataOfANewerRealmIsLeftAlone()
    {
        string folder = Directory.CreateTempSubdirectory("realm").FullName;
        using (var database = new SqliteConnection($"Data Source={Path.Combine(folder, "realm.db")};Pooling=false"))
        {
            database.Open();
            var command = database.CreateCommand();
            command.CommandText = "pragma user_version = 1000";
            command.ExecuteNonQuery();
        }
        await Assert.ThrowsAsync<NewerDataException>(() => RealmServer.Start(house.Options with { Data = folder }));
        Directory.Delete(folder, true);
    }
}

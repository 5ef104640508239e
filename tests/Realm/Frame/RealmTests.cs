using System.Net;
using Microsoft.Data.Sqlite;

namespace Morvex.Tests.Realm;

public sealed class RealmTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Bare();

    public void Dispose() => house.Dispose();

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
        Assert.Equal([(int)SCMsgID.SyncExp], client.Next()!.Select(message => message.Type)); // the changes that failed have sent nothing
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
            // Half of it is in valid frames, so that the body is read, too.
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

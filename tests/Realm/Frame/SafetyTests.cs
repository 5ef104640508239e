/*
 * Damages the saved game, floods a connection and hurries requests, then checks what the player
 * still gets. Most tests seat a player in the RealmHouse and call house.Restart, whose meanwhile
 * callback is the place to open or overwrite the database between two runs of the server. The same
 * Seat is used again afterwards, through Reconnect or Ask, so its assertions see what the new run
 * has loaded. Two tests leave the players out and try Safekeeping and Attempts directly. xUnit
 * makes a new instance for each test, so each has a house of its own.
 */
namespace Morvex.Tests.Realm;

/// <summary>A saved game survives, and one player cannot harm the others.</summary>
public sealed class SafetyTests : IDisposable
{
    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    string Database => Path.Combine(house.Folder, "realm.db");

    /// <summary>The record's checksum is right, so going back to a copy wouldn't help.</summary>
    [Fact]
    public void ARecordThatCannotBeReadIsNamedInTheLog()
    {
        var ann = house.Seat("Ann");
        house.Restart(TimeSpan.Zero, meanwhile: () =>
        {
            using var store = new Store(Database);
            store.Run("insert or replace into records values (0, 'guild names', x'ff', checksum(x'ff'))");
        });
        var said = new List<string>();
        // Listening begins after the restart, so the message must come from the request that reads
        // the record and not from loading the game.
        house.Change(ann.Id, _ => Log.Instance.Written += (text, _, _) => said.Add(text));
        ann.Reconnect();
        ann.Do(GuildMessages.SearchFirm, 1);
        Assert.Contains(said, text => text.StartsWith("Request SearchFirm ") && text.Contains("'guild names'"));
    }

    [Theory]
    [InlineData("half")]
    [InlineData("empty")]
    [InlineData("noise")]
    [InlineData("record")]
    public void ADamagedGameGoesOnFromItsLastCopy(string damage)
    {
        // A number to recognise: a player who began anew instead of coming from the copy would
        // fail the last assertion.
        var ann = house.Seat("Ann", player => player.DetailData.LongCoin = 4321);
        byte[] damaged = [];
        house.Restart(TimeSpan.Zero, meanwhile: () =>
        {
            // Changes the data and leaves the checksum column alone, so the file still opens as a
            // database but this record no longer fits its sum. The store is disposed at the end of
            // the block, before the file is read as bytes.
            if (damage == "record")
            {
                using var store = new Store(Database);
                store.Run("update records set data = x'ffffffff' where name = 'detail'");
            }
            var whole = File.ReadAllBytes(Database);
            File.WriteAllBytes(
                Database,
                damaged = damage switch
                {
                    "half" => whole[..(whole.Length / 2)],
                    "empty" => [],
                    "noise" => [.. whole.Reverse()],
                    _ => whole,
                }
            );
        });
        Assert.NotNull(house.Server.Recovery?.CopyTime);
        // The damaged file must survive the recovery byte for byte, even when it is empty.
        Assert.Equal(damaged, File.ReadAllBytes(house.Server.Recovery.SetAside));
        Assert.Equal(4321, ann.Reconnect().One(NetMessages.GetGamerDetailData).LongCoin);
    }

    [Fact]
    public void WhatAFailedFirstStartLeftIsNoDamagedGame()
    {
        string folder = Directory.CreateDirectory(Path.Combine(house.Folder, "first")).FullName;
        // A directory takes the name that SQLite gives to the write-ahead log of realm.db.new, so
        // the first Open has to fail.
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "realm.db.new-wal"));
        Assert.ThrowsAny<Exception>(new Safekeeping(folder).Open);
        obstacle.Delete();
        // A half-written file under the temporary name must neither stop the second Open nor count
        // as a recovery.
        File.WriteAllText(Path.Combine(folder, "realm.db.new"), "half of it");
        var second = new Safekeeping(folder);
        second.Open().Dispose();
        Assert.Null(second.Recovery);
    }

    [Fact]
    public void CopiesAreFewAndADamagedOneIsPassedOver()
    {
        var ann = house.Seat("Ann");
        for (int day = 1; day <= 7; day++)
        {
            house.Change(ann.Id, player => player.DetailData.LongCoin = day);
            house.Restart(TimeSpan.Zero);
        }
        Assert.Null(house.Server.Recovery);
        house.Change(ann.Id, player => player.DetailData.LongCoin = 8);
        house.Restart(TimeSpan.Zero, meanwhile: () =>
        {
            // Sorting by path puts the newest copy last only as long as the names sort by age.
            var copies = Directory.GetFiles(Path.Combine(house.Folder, "copies")).Order().ToList();
            Assert.Equal(5, copies.Count);
            // The newest copy already holds 8, since stopping the server comes before this
            // callback. With it and the database spoiled, the copy before it must serve, which
            // holds 7.
            File.WriteAllText(copies[^1], "no");
            File.WriteAllText(Database, "no");
        });
        Assert.Equal(7, ann.Ask(player => player.DetailData.LongCoin));
    }

    [Fact]
    public void OtherUsersOfTheMachineCannotReadTheDatabase()
    {
        if (OperatingSystem.IsWindows())
            return;
        house.Restart(TimeSpan.Zero);
        var copies = Directory.GetFiles(Path.Combine(house.Folder, "copies"));
        // Without this check the loop could pass by looking at the database alone.
        Assert.NotEmpty(copies);
        foreach (string path in (string[])[Database, .. copies])
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    }

    [Fact]
    public void GuessesThatComeAtOnceAreCountedBeforeTheyAreTried()
    {
        var attempts = new Attempts(10, TimeSpan.FromMinutes(10));
        // All 40 come at the same instant, so none expires: the first 10 pass and the other 30 are
        // refused, though no result was ever reported.
        Assert.Equal(10, Enumerable.Range(0, 40).Count(_ => attempts.Try("ann", RealmHouse.MondayNoon)));
    }

    [Fact]
    public void CustomersComeNoFasterThanAHandServesThem()
    {
        var ann = house.Seat("Ann", stocked: true);
        int SendAllAway()
        {
            int gone = 0;
            // The limit of 500 ends the loop if customers come as fast as they are sent away.
            for (; gone < 500 && ann.Look(player => player.DetailData.CustomerInfos.FirstOrDefault()) is { } customer; gone++)
                ann.Do(ShopMessages.RefuseTradeWithHero, customer.PeopleDataID, customer.mHumanType);
            return gone;
        }
        Assert.InRange(SendAllAway(), 20, 45);
        house.Pass(TimeSpan.FromSeconds(5));
        // The first round used up the reserve, so five seconds bring five customers, one for each
        // second.
        Assert.Equal(5, SendAllAway());
    }

    [Fact]
    public void ALineThatNeverReadsIsEndedAndOthersGoOn()
    {
        var ann = house.Seat("Ann", stocked: true);
        var bob = house.Seat("Bob");
        string much = new('x', 200_000);
        // Ann's seat reads nothing here, so up to 500 texts of 200,000 characters pile up. The
        // pattern is also false when Connection is null, so a line already removed counts as
        // ended.
        for (int i = 0; i < 500 && ann.Look(player => player.Connection is { Closing: false }); i++)
            house.Change(ann.Id, player => player.Send(NetMessages.PlayerNameChangeResult, false, much, 0));
        Assert.False(ann.Look(player => player.Connection is { Closing: false }));
        Assert.True(bob.Do(NetMessages.ServerTime).Has(NetMessages.UTCTimeSync));
    }

    [Fact]
    public void GoodsThatDoNotExistAreNotKeptFromSale()
    {
        var ann = house.Seat("Ann");
        ann.Do(CraftingMessages.LockUnSale, true, new EquipmentKey(999_999, Quality.Common));
        Assert.Empty(ann.Ask(player => player.DetailData.LockedNotForSale));
    }

    /// <summary>
    /// The first clock value is beyond an int and the second is not, yet both must end in the same
    /// FormatException. In the last case the name of another option must not be taken for the value
    /// of --data.
    /// </summary>
    [Theory]
    [InlineData("--clock", "99999999999")]
    [InlineData("--clock", "9999999")]
    [InlineData("--seed", "many")]
    [InlineData("--data", "--minors")]
    public void AnOptionOutOfRangeIsTold(string option, string value) =>
        Assert.Throws<FormatException>(() => RealmOptions.Parse([option, value]));
}

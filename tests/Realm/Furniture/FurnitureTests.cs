/*
 * Sends furniture requests through a client's connection and then looks at the player inside the
 * realm. A test usually prepares the player with house.Change, sends its requests, waits for an
 * answer with client.Until, and reads the outcome with Ask. Where no particular answer is
 * expected, Flush must come before Ask, or the state may be read before the request was handled.
 * The constructor logs Ann in and keeps her account's id, by which Change and Ask find her.
 */
namespace Morvex.Tests.Realm;

/// <summary>How the realm answers requests about furniture, with the game's own tables.</summary>
public sealed class FurnitureTests : IDisposable
{
    readonly RealmHouse house = RealmHouse.Running();
    readonly RealmClient client;
    readonly int id;

    public FurnitureTests()
    {
        client = house.Play("Ann", out var account);
        id = account.id;
    }

    public void Dispose()
    {
        // The client goes first, while the house that it is connected to still exists.
        client.Dispose();
        house.Dispose();
    }

    T Ask<T>(Func<Player, T> question) => house.Ask(id, question);

    /// <summary>
    /// A rack at column 1 covers column 2 as well, so racks at columns 1 and 2 overlap. The tests
    /// about moving build on this width and on row 6.
    /// </summary>
    static RackInfo Rack(int id, int column) =>
        new()
        {
            ID = id,
            DataID = 1,
            Placed = true,
            Row = 6,
            Column = column,
        };

    /// <summary>Waits until the realm has handled everything sent so far.</summary>
    void Flush()
    {
        // Works because the requests of one connection are handled in order: when the echo comes
        // back, whatever was sent before it is done.
        client.Send(NetMessages.Echo);
        client.Until(SCMsgID.Echo);
    }

    [Fact]
    public void EachPurchaseTakesANumberAlsoARefusedOne()
    {
        int price = 0;
        house.Change(id, player =>
        {
            price = ConfigCache.StorageSource.GetBySourceID(1)!.LevelDatas[0].CostCoins;
            // Enough for one storage and one coin over, so the second purchase fails for lack of
            // money.
            player.DetailData.LongCoin = price + 1;
        });
        int last = Ask(player => player.DetailData.LastGenerateID);
        client.Send(FurnitureMessages.BuyStorage, 1);
        client.Send(FurnitureMessages.BuyStorage, 1);
        client.Until(SCMsgID.Error);
        client.Send(FurnitureMessages.BuyRack, 12345);
        client.Until(SCMsgID.Error);
        // Three attempts take three numbers: the storage gets last + 1, the one too dear uses up
        // last + 2 and the unknown rack last + 3. Only the first was paid, which leaves one coin.
        Assert.Equal((1L, last + 3), Ask(player => (player.DetailData.LongCoin, player.DetailData.LastGenerateID)));
        Assert.Equal([last + 1], Ask(player => player.DetailData.StorageInfos.ConvertAll(piece => piece.ID)));
    }

    /// <summary>
    /// The values are placed, row, column, rotation and whether the realm agrees. At row 5 a turned
    /// rack fits at column 6, while an unturned one at column 7 doesn't. A turn of 45 degrees and a
    /// negative row are refused, and a piece that goes into the store may name cell 0, 0.
    /// </summary>
    [Theory]
    [
        InlineData(true, 5, 6, 90, true),
        InlineData(true, 5, 7, 0, false),
        InlineData(true, 5, 5, 45, false),
        InlineData(true, -1, 5, 0, false),
        InlineData(false, 0, 0, 90, true)
    ]
    [InlineData(true, 3, 3, 0, false), InlineData(true, 4, 3, 0, true), InlineData(true, 6, 2, 0, true)] // on the desk, on the carpet, on its own cells
    public void APieceStandsOnTheGridOrInTheStore(bool placed, int row, int column, int rotation, bool allowed)
    {
        house.Change(id, player => player.DetailData.RackInfos.Add(Rack(900, column: 1)));
        client.Send(FurnitureMessages.UpdateFurnitureLocation, FurnitureType.Rack, 900, placed, row, column, rotation);
        Flush();
        // A refused move must leave the rack where Rack put it: placed, at row 6 and column 1.
        Assert.Equal(
            allowed ? (placed, row, column) : (true, 6, 1),
            Ask(player => player.DetailData.RackInfos[0] is var rack ? (rack.Placed, rack.Row, rack.Column) : default)
        );
    }

    [Fact]
    public void APieceThatClaimsTheCellsOfAnotherIsInNobodysWay()
    {
        // The overlap is written straight into the player's data, as a saved game could hold it.
        // Rack 901 claims column 3, but since it collides with rack 900 its claim must not keep
        // the lantern from standing there.
        house.Change(id, player => player.DetailData.RackInfos.AddRange([Rack(900, column: 1), Rack(901, column: 2)]));
        client.Send(FurnitureMessages.UpdateFurnitureLocation, FurnitureType.Rack, 900, true, 6, 1, 0);
        client.Send(FurnitureMessages.UpdateFurnitureLocation, FurnitureType.Decoration, 3, true, 6, 3, 0);
        Flush();
        Assert.Equal(
            (6, 3),
            Ask(player => player.Decorations.Find(piece => piece.ID == 3) is { } lantern ? (lantern.Row, lantern.Column) : default)
        );
    }

    [Theory]
    [
        InlineData("purchase"),
        InlineData("upgrade"),
        InlineData("upgrade at once"),
        InlineData("rest of an upgrade"),
        InlineData("enlargement")
    ]
    public void WhatTheClientShowsButCannotPayIsTakenBackBySendingItEverything(string what)
    {
        // With no coins and no gems each of the five requests is one that the player cannot pay.
        // For the rest of an upgrade the rack is given an hour to go, so that finishing it has a
        // price.
        house.Change(id, player =>
        {
            player.DetailData.RackInfos.Add(Rack(900, column: 1));
            (player.DetailData.LongCoin, player.DetailData.Currency) = (0, 0);
            if (what == "rest of an upgrade" && player.DetailData.RackInfos[^1] is var rack)
                (rack.Upgrading, rack.UpgradeDoneTime) = (true, SystemClock.UtcNow.AddHours(1));
        });
        if (what == "purchase")
            client.Send(FurnitureMessages.BuyStorage, 1);
        else if (what == "upgrade")
            client.Send(FurnitureMessages.FurnitureUpgradeBegin, 900, FurnitureType.Rack, DateTime.MinValue);
        else if (what == "upgrade at once")
            client.Send(FurnitureMessages.FurnitureImmDone, 900, FurnitureType.Rack);
        else if (what == "rest of an upgrade")
            client.Send(FurnitureMessages.FurnitureQuickDone, 900, FurnitureType.Rack, DateTime.MinValue);
        else
            client.Send(ShopMessages.LevelupShop, false);
        // Waits for the message that a reconnecting client gets, by which the realm replaces
        // whatever the client has already shown. An error alone would not satisfy the test.
        client.Until(SCMsgID.ReconnectSucceed);
    }

    [Fact]
    public void TheDeskNeverLeaves()
    {
        client.Send(FurnitureMessages.UpdateFurnitureLocation, FurnitureType.Decoration, 1, false, 0, 0, 90);
        client.Until(SCMsgID.Error);
        // The request named piece 1, and the desk is the first of the decorations, so it must
        // still be placed.
        Assert.True(Ask(player => player.Decorations[0].Placed));
    }

    [Fact]
    public void ThereIsNoSecondDesk()
    {
        client.Send(FurnitureMessages.BuyDecoration, 1);
        Flush();
        // Expecting exactly one also proves that the player owned a desk before the purchase.
        Assert.Equal(1, Ask(player => player.Decorations.Count(piece => piece.DataID == 1)));
    }

    [Fact]
    public void AnUpgradeTakesItsTimeAndItsPrice()
    {
        int seconds = 0,
            price = 0,
            tools = 0;
        house.Change(id, player =>
        {
            player.DetailData.RackInfos.Add(Rack(900, column: 1));
            // Rack 901 stays in the store. It is there only to ask for a second upgrade while the
            // first one runs.
            player.DetailData.RackInfos.Add(new() { ID = 901, DataID = 1 });
            // Racks begin at level 0, so entry 1 holds the time and the price of the first
            // upgrade.
            var next = ConfigCache.RackSource.GetBySourceID(1)!.LevelDatas[1];
            (seconds, price, tools) = (next.BuildSeconds, next.CostCoins, next.SpecialUpgradeItemCount);
            // Coins and tools suffice for both racks, so the second request can only fail because
            // an upgrade is already running.
            player.DetailData.LongCoin = 2 * price;
            player.DetailData.UpgradeToolsInfo[next.SpecialUpgradeItemType] = new() { CurrentCount = 2 * tools };
        });
        // Guards the test itself: a very short upgrade could be over before the early request
        // below, and a price of zero would prove nothing about paying.
        Assert.True(seconds > 10 && price > 0);
        client.Send(FurnitureMessages.FurnitureUpgradeBegin, 900, FurnitureType.Rack, DateTime.MinValue);
        client.Until(SCMsgID.SyncFurnitureUpgradeInfo);
        client.Send(FurnitureMessages.FurnitureUpgradeBegin, 901, FurnitureType.Rack, DateTime.MinValue);
        client.Until(SCMsgID.Error); // one at a time
        client.Send(FurnitureMessages.FurnitureImmDone, 900, FurnitureType.Rack);
        client.Until(SCMsgID.Error); // it has been paid for already
        client.Send(FurnitureMessages.FurnitureUpgradeDone, 900, FurnitureType.Rack, DateTime.MaxValue);
        client.Until(SCMsgID.SyncFurnitureUpgradeInfo); // whatever the client's clock says
        // Of twice the price one price is left, so the upgrade was paid once, and the refused
        // requests cost nothing.
        Assert.Equal((0, price), Ask(player => (player.DetailData.RackInfos[0].Level, (int)player.DetailData.LongCoin)));
        house.MoveClock(TimeSpan.FromSeconds(seconds));
        client.Send(FurnitureMessages.FurnitureUpgradeDone, 900, FurnitureType.Rack, DateTime.MinValue);
        client.Until(SCMsgID.UpgradeFurniture);
        // Asking again after the end must not raise the rack to level 2.
        client.Send(FurnitureMessages.FurnitureUpgradeDone, 900, FurnitureType.Rack, DateTime.MinValue);
        Flush();
        Assert.Equal((1, false), Ask(player => (player.DetailData.RackInfos[0].Level, player.DetailData.RackInfos[0].Upgrading)));
    }

    /// <summary>The button counts whole seconds, so the last one is free.</summary>
    [Fact]
    public void TheRestOfAnUpgradeCostsWhatItsButtonSays()
    {
        using var quiet = new RealmHouse();
        var ann = quiet.Seat("Ann");
        ann.Change(player =>
        {
            // Half a second holds no whole second, so the price is 0 and a player without gems can
            // finish. Rounding up would make this request fail.
            var rack = Rack(900, column: 1);
            (rack.Upgrading, rack.UpgradeDoneTime) = (true, SystemClock.UtcNow.AddSeconds(0.5));
            player.DetailData.RackInfos.Add(rack);
            player.DetailData.Currency = 0;
        });
        Assert.True(
            ann.Do(FurnitureMessages.FurnitureQuickDone, 900, FurnitureType.Rack, DateTime.MinValue).Has(FurnitureMessages.UpgradeFurniture)
        );
    }

    [Fact]
    public void ABinGivesWhatItHasMadeAsFarAsThereIsRoom()
    {
        int bin = 0,
            capacity = 0;
        house.Change(id, player =>
        {
            // Bin and stock both start from nothing, so what is in the stock at the end can only
            // come from the bin.
            var info = player.DetailData.ResourceBinInfos[0];
            (bin, capacity, info.CurrentResource) = (info.ID, info.GetCurLevelInfo()!.RefillCapacity, 0);
            player.DetailData.ResourcesInfo[info.Source!.ResourceType] = new();
        });
        // Three days make more than the bin can hold, so the yield is its capacity and not the
        // time multiplied by its rate.
        house.MoveClock(TimeSpan.FromDays(3));
        client.Send(FurnitureMessages.GatherResourcebin, bin, DateTime.MinValue);
        // The second request finds an empty bin. If the first had not emptied it, the stock would
        // rise above one capacity.
        client.Send(FurnitureMessages.GatherResourcebin, bin, DateTime.MinValue);
        Flush();
        Assert.Equal(
            (0, (long)capacity),
            Ask(player =>
                player.DetailData.ResourceBinInfos[0] is var info
                    ? (info.CurrentResource, (long)player.DetailData.ResourcesInfo[info.Source!.ResourceType].CurrentCount)
                    : default
            )
        );
    }

    [Fact]
    public void ABinGainsNothingByAClockThatGoesBackAndLosesNothingInTheStore()
    {
        const int Held = 3;
        int bin = Ask(player => player.DetailData.ResourceBinInfos[0].ID);
        (int Level, int Held) State() =>
            Ask(player => (player.DetailData.ResourceBinInfos[0].Level, player.DetailData.ResourceBinInfos[0].CurrentResource));
        house.Change(id, player =>
        {
            var info = player.DetailData.ResourceBinInfos[0];
            (info.CurrentResource, info.LastCalcResourceTime, player.DetailData.Currency) = (Held, SystemClock.UtcNow, 1000);
        });
        // LastCalcResourceTime now lies five hours ahead. The negative span may neither take from
        // the 3 pieces held nor add to them.
        house.Pass(TimeSpan.FromHours(-5));
        client.Send(FurnitureMessages.UpdateFurnitureLocation, FurnitureType.ResourceBin, bin, false, 0, 0, 90);
        Flush();
        Assert.Equal((0, Held), State());
        // The upgrade is paid from the 1000 gems and works in the store too. The level goes from 0
        // to 1, and the 3 pieces stay.
        client.Send(FurnitureMessages.FurnitureImmDone, bin, FurnitureType.ResourceBin);
        Flush();
        Assert.Equal((1, Held), State());
    }

    [Fact]
    public void TheShopGrowsForGemsAtAnyLevelAndForCoinsWhenTheKeeperHasGrown()
    {
        house.Change(id, player => (player.DetailData.LongCoin, player.DetailData.Currency) = (1_000_000, 1_000));
        // True pays with coins and false with gems. A million coins don't help here, because the
        // keeper's own level is still too low.
        client.Send(ShopMessages.LevelupShop, true);
        client.Until(SCMsgID.Error);
        client.Send(ShopMessages.LevelupShop, false);
        Flush();
        // Entry 0 is the price of leaving level 0. The coins must be untouched, and only this many
        // gems may be gone.
        int price = Ask(_ => ConfigCache.ShopSourceArray[0].LevelupCurrency);
        Assert.Equal(
            (1, 1_000_000L, 1_000 - price),
            Ask(player => (player.BriefData.ShopLevel, player.DetailData.LongCoin, player.DetailData.Currency))
        );
    }
}

/*
 * Tests the game's economy for loops that pay, in two ways. The first plays against a real house:
 * a circle of requests, or the refusal of every customer, is repeated, and a ledger or a count
 * shows whether the player came out ahead. The second sends nothing and works out from the
 * configuration tables what each repeatable purchase with gems returns on average. New circles go
 * into `circles`, which feeds the theory by key, and new gem purchases into Bargains.
 */
using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

/// <summary>Checks that nothing can be repeated to gain something for nothing.</summary>
public sealed class LoopTests : IDisposable
{
    /// <summary>
    /// IDs that the circles send: the faction whose order is accepted, and the product that the
    /// machine makes.
    /// </summary>
    const int Faction = 1,
        Plank = 11;

    readonly RealmHouse house = new(neighbours: true);
    readonly Seat ann;

    public LoopTests() => ann = house.Supplier("Ann");

    public void Dispose() => house.Dispose();

    static DateTime Now => SystemClock.UtcNow;

    /// <summary>
    /// Throws if no customer wants to buy an item. A circle that calls it several times still means
    /// one customer, because its whole array is built before the first request is sent.
    /// </summary>
    static CustomerInfo Buyer(Player me) =>
        me.DetailData.CustomerInfos.First(customer => customer is { isBuyOrSale: true, TradedItem.DataID: > 0 });

    static RequestData SendAway(CustomerInfo customer) => ShopMessages.RefuseTradeWithHero.Pack(customer.PeopleDataID, customer.mHumanType);

    /// <summary>
    /// Repeats the bin's own row, column and rotation, so that putting it away and back restores
    /// the same spot.
    /// </summary>
    static RequestData Place(ResourceBinInfo bin, bool placed) =>
        FurnitureMessages.UpdateFurnitureLocation.Pack(FurnitureType.ResourceBin, bin.ID, placed, bin.Row, bin.Column, bin.Rotation);

    /// <summary>Requests that should leave everything as it was.</summary>
    static readonly Dictionary<string, Func<Player, RequestData[]>> circles = new()
    {
        ["deposit and withdraw"] = _ =>
            [
                TownMessages.NewBankDepositInfo.Pack(1, ConfigCache.BankClientLevelSourceArray[0].OnceDeposit),
                TownMessages.GetBankDepositInfo.Pack(),
            ],
        ["queue and cancel"] = me =>
            [
                .. me
                    .MachineSlots.Take(2)
                    .Where(slot => slot.EquipmentDataID < 1)
                    .Select(_ => CraftingMessages.AddMachineProduct.Pack(Plank, false)),
                CraftingMessages.CancelMachineProduct.Pack(1),
            ],
        ["fire and hire"] = me =>
            [
                CraftingMessages.FireWorker.Pack(me.DetailData.WorkerInfos[^1].DataID),
                CraftingMessages.HireWorker.Pack(me.DetailData.WorkerInfos[^1].DataID),
            ],
        ["surcharge and refuse"] = me =>
            [ShopMessages.IncrPriceTradeWithHero.Pack(Buyer(me).PeopleDataID, Buyer(me).mHumanType), SendAway(Buyer(me))],
        ["discount and refuse"] = me =>
            [ShopMessages.DecrPriceTradeWithHero.Pack(Buyer(me).PeopleDataID, Buyer(me).mHumanType), SendAway(Buyer(me))],
        ["put a bin away and up"] = me =>
            me.DetailData.ResourceBinInfos.First(bin => bin.Placed) is var bin
                ? [Place(bin, false), Place(bin, true), FurnitureMessages.GatherResourcebin.Pack(bin.ID, Now)]
                : [],
        ["leave a guild and found the next"] = me =>
            [
                .. me.Guild == null ? [] : new[] { GuildMessages.LeaveFirm.Pack(me.Card.GuildId) },
                GuildMessages.CreateNewFirm.Pack("Revolving Door"),
            ],
        ["accept and settle with a faction"] = _ =>
            [FactionMessages.AcceptLegionOrder.Pack(Faction), FactionMessages.EndLegionOrder.Pack(Faction)],
        ["renew a daily task"] = _ => [QuestMessages.RenewOneDailyTask.Pack(0)],
        ["invest in the market"] = me => [TownMessages.BuildingInvest.Pack(me.GetMallBuilding()!.DataID, true, 1)],
    };

    /// <summary>
    /// Only the names are handed to the theory, which looks up the requests itself. Each key
    /// becomes a test case of its own.
    /// </summary>
    public static TheoryData<string> Circles => [.. circles.Keys];

    [Theory]
    [MemberData(nameof(Circles))]
    public void GoingRoundInACircleGainsNothing(string circle)
    {
        ann.Change(me =>
        {
            // Half the limit leaves energy room to rise as well as fall, so that a gain can show.
            me.DetailData.Energy = me.EnergyLimit() / 2;
            me.ProductSlots.ForEach(slot => slot.EquipmentDataID = 0);
            // The index is read before the slot is added, so with two slots the new one gets index
            // 2. It gives "queue and cancel" an empty machine slot to use.
            me.MachineSlots.Add(new() { SlotIndex = me.MachineSlots.Count });
        });
        // The first round may bring what had accumulated, and proves that every step is accepted.
        Assert.All(ann.Look(circles[circle]), step =>
        {
            // Checked after each step, since LastRefusal is read for the request just sent.
            // Without this, a circle whose requests are all refused would pass for having gained
            // nothing.
            ann.Do(step);
            Assert.Null(ann.LastRefusal);
        });
        // Opened only after the first round, so that what that round brought is part of the
        // starting balance.
        var ledger = new Ledger();
        ann.Change(me => ledger.Book("before", me));
        // The requests are built anew each round, because customers, bins and the guild may have
        // changed. A refusal doesn't fail the test here; only the balances count.
        for (int round = 0; round < 5; round++)
            Array.ForEach(ann.Look(circles[circle]), step => ann.Do(step));
        // One booking covers all five rounds, so what a round takes and gives back cancels out,
        // and only a lasting gain is left as income.
        ann.Change(me => ledger.Book(circle, me));
        // A circle may cost something, but a single unit gained in any account fails.
        Assert.DoesNotContain(ledger.Accounts, account => account.Earned > 0);
    }

    /// <summary>
    /// Refuses the first customer once a second for four minutes and counts the sellers among them.
    /// There must be a customer each second, or the index throws.
    /// </summary>
    [Fact]
    public void SendingEverybodyAwayBringsNoMoreSellers()
    {
        int sellers = 0;
        for (int second = 0; second < 240; second++)
        {
            var next = ann.Look(me => me.DetailData.CustomerInfos[0]);
            sellers += next.isBuyOrSale ? 0 : 1;
            ann.Do(SendAway(next));
            house.Pass(TimeSpan.FromSeconds(1));
        }
        // The lower bound shows that sellers still come, the upper one that refusing customers
        // doesn't bring them faster.
        Assert.InRange(sellers, 2, 5);
    }

    // ---- the tables: gems can buy coins, so no purchase may pay its gems back

    static double Gems(GamerCommand? reward) => reward?.Type == GamerCommandType.Add_Currency ? reward.Value : 0;

    /// <summary>
    /// Weights need not add up to any fixed total. Weights 1 and 3 with 100 and 20 gems give (100 +
    /// 60) / 4 = 40.
    /// </summary>
    static double Mean<T>(IEnumerable<T> draws, Func<T, int> weight, Func<T, double> gems) =>
        draws.Sum(draw => weight(draw) * gems(draw)) / draws.Sum(weight);

    /// <summary>Returns everything that can be bought with gems repeatedly, with its price and the gems that it brings on average.</summary>
    static IEnumerable<(string What, double Price, double Brings)> Bargains()
    {
        foreach (var festival in ConfigCache.FestivalSourceArray)
        {
            // Values a token at the best rate that the festival's goods offer: 30 gems for 10
            // tokens make 3 gems a token. Prizes of tokens on the turntable are converted at this
            // rate.
            double token = festival.goods.Max(goods => Gems(goods.reward) / goods.require_token);
            yield return (
                festival.name,
                festival.turntable!.paid_currency,
                Mean(
                    festival.turntable.goods,
                    prize => prize.weight,
                    prize =>
                        prize.command!.Type == GamerCommandType.Add_FestivalToken_Count ? token * prize.command.Value : Gems(prize.command)
                )
            );
        }
        var (store, missions) = (ConfigCache.src_FirmStore, ConfigCache.FirmMissionConfig);
        // A draw counts with the middle of its range, so 1 to 3 pieces count as 2. Credit is then
        // worth its best use, either one of the offers or the box, which makes the estimate lean
        // towards the player.
        double box = Mean(store.BoxerWeightDataList, draw => draw.weight, draw => Gems(draw.Item) * (draw.mincount + draw.maxcount) / 2),
            credit = store.SlotItemWeightDataList.Select(offer => Gems(offer.Item) / offer.Price).Append(box / store.BoxCostPrice).Max();
        yield return ("a reinforcement's credit", missions.BuyReinforceCostCurrency, credit * missions.BuyReinforceRewardCredit);
        var dungeon = DungeonRules.Table;
        // All items of a draw come together, so their gems are added up before the draws are
        // averaged.
        foreach (var chest in dungeon.EventBox)
            yield return (
                $"dungeon box {chest.ID}",
                dungeon.CurrencyOpenEventBox,
                Mean(chest.EventBox_Probability, draw => draw.Probability, draw => draw.EventBox_Reward.Sum(item => Gems(item.Command)))
            );
        foreach (var chest in dungeon.FinalRewards)
            yield return (
                $"final box {chest.ID}",
                dungeon.FinalCostBoxPrice(SecretEnvMode.easy),
                Mean(chest.Box_Probability, draw => draw.Probability, draw => draw.Box.Sum(item => Gems(item.Command)))
            );
        // This is a sum and not a mean: it counts every ware that a slot may draw, as if one
        // renewal brought them all, and deducts no price for them.
        var wares = dungeon.StoreItems.SelectMany(shop => shop.SlotItems).SelectMany(slot => slot.RandomSlotType);
        yield return ("the dungeon's shop renewed", dungeon.StoreItemsRenewCost, wares.Sum(ware => Gems(ware.Command)));
        // Compares the cost of all levels together with the gems of their normal rewards.
        var pass = ConfigCache.BusinessConfig.LevelData;
        yield return ("the whole pass", pass.Sum(level => level.CurrencyCost), pass.Sum(level => Gems(level.Reward(normal: true))));
    }

    /// <summary>
    /// Purchases must bring less than half their price, so 100 gems may return 49 but not 50. A
    /// price of 0 fails too, as 0 isn't below 0. ToList runs the lazy Bargains inside Ask and not
    /// later in the assertion.
    /// </summary>
    [Fact]
    public void NothingThatGemsBuyBringsThemBack() =>
        Assert.All(house.Ask(() => Bargains().ToList()), bargain => Assert.True(bargain.Brings < bargain.Price / 2, $"{bargain}"));

    /// <summary>Investing in a building can be repeated endlessly, even when its level is full.</summary>
    [Fact]
    public void InvestingBringsOnlyBonusesAndMaterials() =>
        Assert.All(
            house.Ask(() =>
                ConfigCache.BuildingSourceArray.SelectMany(row => row.LevelDatas).SelectMany(level => level.InvestEffect).ToList()
            ),
            effect => Assert.True(effect.Type is GamerCommandType.Add_Object_Buffer or GamerCommandType.Add_Resource_Count)
        );
}

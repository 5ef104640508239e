/*
 * Draws furniture from the pools that the realm offers, and checks what a draw costs and when a
 * pool can be used. The constructor seats a stocked player and keeps the general pool, whose price
 * and waiting time the tests read instead of fixed numbers. Draws reports only whether a draw
 * succeeded, and Purse reads eggs and gems together, so that a test can show that a refusal took
 * nothing.
 */
using Morvex.Lib;
using Morvex.Tests.Play;
using static Morvex.Lib.GiftMessages;

namespace Morvex.Tests.Realm;

public sealed class LotteryTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann;
    readonly FurnitureLotterySource general;

    public LotteryTests()
    {
        ann = house.Seat("Ann", stocked: true);
        general = Pools().First(pool => pool.Type == LotteryType.General);
    }

    public void Dispose() => house.Dispose();

    List<FurnitureLotterySource> Pools() => ann.Do(AskForFurnitureLotteryList).One(GetFurnitureLotteryList);

    /// <summary>
    /// Asks for the list anew, because the season changes with the clock. Single throws if no
    /// season or more than one is on sale, which is a check in itself.
    /// </summary>
    FurnitureLotterySource Season() => Pools().Single(pool => pool.Type == LotteryType.Season && pool.IsOnSale(house.Now));

    (int Eggs, int Gems) Purse => ann.Ask(player => (player.DetailData.FurnitureCoin, player.DetailData.Currency));

    bool Draws(int pool, int draws, bool withGems = false) =>
        ann.Do(AskForFurnitureLottery, pool, draws, withGems).Has(FurnitureLottery_Success);

    [Fact]
    public void OneDrawIsFreeUntilItsTimeComesAgain()
    {
        // Without eggs only the free draw can succeed.
        ann.Change(player => player.DetailData.FurnitureCoin = 0);
        Assert.Equal((true, false), (Draws(general.SourceID, 1), Draws(general.SourceID, 1)));
        house.Pass(TimeSpan.FromHours(general.FreeCD));
        // Ten draws are never free. They are tried first, so their refusal must leave the free
        // draw for the single one.
        Assert.Equal((false, true), (Draws(general.SourceID, 10), Draws(general.SourceID, 1)));
    }

    [Fact]
    public void GemsMakeUpForMissingEggsOnlyWhenThatWasAgreed()
    {
        // Seven eggs short of ten draws. This is refused without consent to pay gems, and 100
        // draws are refused even with it.
        ann.Change(player => player.DetailData.FurnitureCoin = general.Price(10) - 7);
        var before = Purse;
        Assert.False(Draws(general.SourceID, 10));
        Assert.False(Draws(general.SourceID, 100, withGems: true));
        Assert.Equal(before, Purse);
        var won = ann.Do(AskForFurnitureLottery, general.SourceID, 10, true).One(FurnitureLottery_Success).Item1;
        // All eggs are spent first, and gems pay only for the missing 7.
        Assert.Equal((0, before.Gems - general.GemsFor(7)), Purse);
        Assert.Equal(10, won.Count(id => general.Itemlist.Any(prize => prize.FurnitureID == id)));
    }

    [Fact]
    public void ASeasonIsAlwaysOnSaleAndLastWeeksIsNot()
    {
        // Far ahead of the start, a season must still be found, and a week later another one must
        // have taken its place.
        house.Pass(TimeSpan.FromDays(5 * 365));
        int old = Season().SourceID;
        house.Pass(TimeSpan.FromDays(7));
        Assert.Equal((false, true), (Draws(old, 1), Draws(Season().SourceID, 1)));
    }

    [Fact]
    public void TheSimulatedPlayerTakesAllThatIsFree()
    {
        ann.Change(player => player.Role.Exp = GamerLevelHelper.LevelToExp(25));
        var chronicle = new Keeper(house, ann).Play(20).Chronicle;
        // The simulated player may only ask for what the realm grants, so a single refusal fails
        // the test.
        Assert.Empty(chronicle.Refusals);
        Assert.All(
            [
                "signs the calendar",
                "takes a login reward",
                "draws furniture",
                "takes an achievement",
                "takes a reward of the pass",
                "spins the wheel",
            ],
            act => Assert.True(chronicle.Count(act) > 0, act)
        );
    }
}

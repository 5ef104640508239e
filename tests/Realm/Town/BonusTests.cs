/*
 * Checks through a player's seat that building bonuses have an effect while they last and none
 * afterwards. Measure turns each kind of bonus into a number that must be higher with the bonus
 * than without it, so one loop can compare them all. The house's clock moves only when a test
 * passes time, which lets a bonus be measured before and after its end.
 */
namespace Morvex.Tests.Realm;

/// <summary>What the buildings' bonuses change in the realm.</summary>
public sealed class BonusTests : HeroTable
{
    /// <summary>Returns the value that a bonus of this kind raises.</summary>
    static int Measure(Player me, BufferType type, int target) =>
        type switch
        {
            BufferType.IncreHeroPower => me.Power([me.Hero(target == 0 ? Bram : target)]),
            BufferType.IncreCraftPoint => me.CraftPoints((CraftType)target, machine: false),
            BufferType.SetHeroTradeBonus => me.CalcSellPrice(
                new() { mShoppingType = ShoppingType.Hero_Buy_Inventory },
                new(Sword, Quality.Mythical)
            ),
            BufferType.AutoHealHero => ComesHomeFresh(me) ? 1 : 0,
            _ => throw new ArgumentException($"A building gives {type}, which nothing here measures."),
        };

    /// <summary>
    /// Measuring changes the hero. He is set to Questing first, so the result doesn't depend on the
    /// state in which an earlier measurement left him.
    /// </summary>
    static bool ComesHomeFresh(Player me)
    {
        var bram = me.Hero(Bram);
        bram.State = HeroState.Questing;
        me.Release(bram, HeroState.Questing, TimeSpan.FromHours(1), hurt: true, tell: false);
        return bram.State == HeroState.Normal;
    }

    [Fact]
    public void EveryBuildingsBonusActsUntilItEnds()
    {
        var kinds = new HashSet<BufferType>();
        foreach (int id in ann.Ask(me => me.DetailData.BuildingInfos.ConvertAll(building => building.DataID)))
        {
            ann.Change(me => me.DetailData.Currency = 10_000);
            ann.Do(TownMessages.BuildingInvest, id, false, 1);
            // The values are taken while the bonuses act; the same measurements are repeated after
            // a day, when they have ended.
            var bonuses = ann.Ask(me =>
                me.Buffers.ConvertAll(bonus => (bonus.Type, bonus.TargetID, With: Measure(me, bonus.Type, bonus.TargetID)))
            );
            house.Pass(TimeSpan.FromDays(1));
            foreach (var (type, target, with) in bonuses)
            {
                Assert.True(with > ann.Ask(me => Measure(me, type, target)), $"building {id}: {type} for {target}");
                kinds.Add(type);
            }
        }
        // Measure knows four kinds, so this fails if the buildings no longer give one of them.
        Assert.Equal(4, kinds.Count);
    }

    [Fact]
    public void AClockThatGoesBackRevivesNoBonusAndRipensNoDeposit()
    {
        ann.Do(TownMessages.BuildingInvest, TownHouse.Hall, false, 1).One(TownMessages.AddGamerBuffer);
        house.Pass(TimeSpan.FromDays(1));
        ann.Do(TownMessages.NewBankDepositInfo, 1, 2_000);
        // The clock is now back at the moment of the investment, when the bonus's end lies ahead
        // again. The bonus must stay gone, and the younger deposit comes back without interest.
        house.Pass(TimeSpan.FromDays(-1));
        Assert.Empty(ann.Reconnect().One(TownMessages.SyncGamerBuffer));
        Assert.Equal((true, false, 2_000, 0), ann.Do(TownMessages.GetBankDepositInfo).One(TownMessages.GetBankDepositInfoRsl));
    }
}

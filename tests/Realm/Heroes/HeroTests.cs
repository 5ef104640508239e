/*
 * Checks how heroes are hired, equipped, trained and dressed. `ann.Change` prepares the state
 * directly, whereas `ann.Do` sends a request as the player would and returns what was heard; the
 * outcome is then read back through `ann.Look`. Many tests repeat a request to show that it is
 * paid for or takes effect only once. Those on gear start from an empty store, so `Equipments[0]`
 * is what `Arm` has just put there.
 */
using static Morvex.Lib.HeroMessages;

namespace Morvex.Tests.Realm;

public sealed class HeroTests : HeroTable
{
    public HeroTests() => ann.Change(me => me.Equipments.Clear());

    EquipmentInfo? Worn => ann.Look(me => me.GetEquippingEquipment(Bram, Weapon));

    /// <summary>
    /// Doesn't check that the gear was put on, so that tests can also use it where the request must
    /// be refused.
    /// </summary>
    void Arm(Quality quality, int count = 1)
    {
        ann.Change(me => Stock(me, Sword, quality, count));
        ann.Do(EquipToHero, Sword, quality, Bram, Weapon);
    }

    [Fact]
    public void AHeroWhoStillWaitsInTheInnCanReadADiary()
    {
        const int diary = 2;
        ann.Change(me => (me.Hero(Kofi).State, me.KnownHero(Kofi)!.Level) = (HeroState.UnHired, 0));
        ann.Do(NetMessages.UseItem, diary, Kofi, 1);
        Assert.True(ann.Look(me => me.KnownHero(Kofi)!.Level) > 0);
    }

    [Fact]
    public void AHeroIsPaidForOnceAndOnlyThenGoesAnywhere()
    {
        ann.Change(me => me.Hero(Kofi).State = HeroState.UnHired);
        Assert.True(Send(0, Kofi).Has(QuestMessages.ErrorTeamPower));
        // Worked out before hiring, with the price taken off once, so a second charge would show.
        long left = Coins - ann.Look(me => me.KnownHero(Kofi)!.Source!.HireCostCoin);
        ann.Do(HireHero, Kofi);
        ann.Do(HireHero, Kofi);
        Assert.Equal((left, HeroState.Normal), (Coins, StateOf(Kofi)));
    }

    [Fact]
    public void AHeroWhoIsAwayKeepsHisGear()
    {
        Arm(Quality.Common);
        Send(0, Bram);
        // The epic sword reaches the store, but Bram is on his quest and can't change into it.
        Arm(Quality.Epic);
        // A refused request is still answered with the equipment, so only the check of `Worn`
        // below shows that nothing changed.
        Assert.True(ann.Do(TakeOffFromHero, Bram, Weapon).Has(SyncEquipments));
        Assert.Equal(Quality.Common, Worn!.eQuality);
    }

    [Fact]
    public void TheLastPieceOfItsKindBreaksAndIsRepairedOrGivenUp()
    {
        Arm(Quality.Good);
        void Break() => ann.Change(me => me.Equipments[0].Broken = true);
        Break();
        // The price is read while the sword is broken and taken off once, although the repair is
        // requested twice.
        var (uid, left) = (Worn!.UID, Coins - ann.Look(me => me.Equipments[0].RepairPrice()));
        ann.Do(FixEquipment, uid);
        ann.Do(FixEquipment, uid);
        // The sword is whole again by now, so this must not destroy it.
        ann.Do(CraftingMessages.DestroyBrokenEquip, [uid]);
        Assert.Equal((left, false), (Coins, Worn.Broken));

        Break();
        ann.Do(CraftingMessages.DestroyBrokenEquip, [uid]);
        Assert.Null(Worn);
    }

    [Fact]
    public void BrokenGearIsNoStockAndNobodyElsePutsItOn()
    {
        Arm(Quality.Good);
        ann.Change(me => me.Equipments[0].Broken = true);
        ann.Do(TakeOffFromHero, Bram, Weapon);
        // The sword has come off but isn't counted as spare, even when the lowest quality would
        // do.
        Assert.Equal((false, 0), ann.Look(me => (me.Equipments[0].HaveEquipped, me.SpareOrBetter(Sword, Quality.Common).Count)));
        ann.Do(EquipToHero, Sword, Quality.Good, Wanda, Weapon);
        Assert.Null(ann.Look(me => me.GetEquippingEquipment(Wanda, Weapon)));
    }

    [Fact]
    public void ExperienceBeyondTheLimitWaitsUntilTheLimitRises()
    {
        int limit = ann.Look(me => me.Hero(Bram).LevelLimit);
        ann.Change(me => me.Train(me.Hero(Bram), 100_000, tell: false));
        Assert.Equal(limit, ann.Look(me => me.Hero(Bram).Level));
        // The surplus from the training above is used as soon as the limit rises: with a limit of
        // 10, Bram would go straight to 13.
        var heard = ann.Change(me => me.Give(new GamerCommand(GamerCommandType.Set_Hero_LevelLimit, Bram, limit + 3), GainSource.GMGrant));
        Assert.Equal(limit + 3, heard.One(RenewHeroInfo).Level);
    }

    [Fact]
    public void ASoulEatsNeitherWhatIsWornNorWhatIsLocked()
    {
        Assert.Equal(ErrorType.NoEnoughLevel, ann.Do(ActiveSoulEquip, Bram).Error);
        ann.Change(me => me.Give(new GamerCommand(GamerCommandType.Set_Hero_Level, Bram, 12), GainSource.GMGrant));
        ann.Do(ActiveSoulEquip, Bram);
        EquipmentKey food = new(Sword, Quality.Great);
        // `One` requires an answer to each feeding, so a refused one is seen as experience that is
        // still 0.
        int Fed(int pieces) => ann.Do(AddSoulEquipExp, Bram, [.. Enumerable.Repeat(food, pieces)]).One(UpdateSoulEquip).Exp;
        // One of the two is worn, which leaves a single spare piece as food.
        Arm(Quality.Great, count: 2);

        ann.Do(CraftingMessages.LockUnSale, true, food);
        Assert.Equal(0, Fed(1));
        ann.Do(CraftingMessages.LockUnSale, false, food);
        // Two pieces are asked for and only one is spare, so nothing is eaten at all. The next
        // line can still feed that one.
        Assert.Equal(0, Fed(2));
        Assert.True(Fed(1) > 0);
        Assert.True(ann.Look(me => me.Equipments.Single().HaveEquipped));
    }

    [Fact]
    public void ASkinIsWornOnlyAfterItWasPaidFor()
    {
        var skin = ann.Look(me => me.Hero(Wanda).Source!.Avatars).First(row => row.Requirements.Length > 0);
        Assert.Equal(ErrorType.NotExist, ann.Do(DressHeroAvatar, Wanda, skin.id).Error);
        int Finds() => ann.Look(me => me.getSpecResourceCount(skin.Requirements[0].SpecResourceID));
        int left = Finds() - skin.Requirements[0].Count;
        Assert.Equal(skin.id, ann.Do(ExchangeHeroAvatar, Wanda, skin.id, true).One(RenewHeroInfo).AvatarID);
        // The second exchange is refused, and the finds stay at the amount left after the first.
        Assert.False(ann.Do(ExchangeHeroAvatar, Wanda, skin.id, true).One(HeroAvatarExchangeResult).Item3);
        Assert.Equal(left, Finds());
    }
}

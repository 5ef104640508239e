namespace Morvex.Tests.Play;

// Heroes, their gear, and their souls.
public sealed partial class Keeper
{
    /// <summary>New gear replaces old gear only if it's this many times stronger.</summary>
    const double WorthChanging = 1.4;

    /// <summary>Most items that are being made for heroes at the same time.</summary>
    const int GearOnOrder = 2;

    public const int Diary = 2;

    /// <summary>Returns all hired heroes, strongest first.</summary>
    static List<HeroInfo> Company(Player me) =>
        [.. me.DetailData.HeroInfos.Where(hero => hero.State != HeroState.UnHired).OrderByDescending(me.HeroPower)];

    [Habit(Rank.Chore, every: 30)]
    Act? HireHero(Player me)
    {
        var next = me.DetailData.HeroInfos.Where(hero => hero.State == HeroState.UnHired).MinBy(hero => hero.Source!.HireCostCoin);
        if (next?.Source is not { HireCostCoin: var price } row || !Has(me, Feature.UnlockHeroMenu))
            return null;
        bool pays =
            MainTask(me)?.Type == TaskType.HireHero
                ? MustPay(me, price)
                : Company(me).Count < me.QuestSlots.Count * 3 && Buys(me, price, urgent: price * 30L < me.DetailData.business_income_count);
        return pays ? new("hires a hero", Trip + Story, HeroMessages.HireHero.Pack(next.DataID)) { Note = row.SourceName } : null;
    }

    // ---- gear

    static bool Improves(Player me, HeroInfo hero, int slot, EquipmentSource goods, Quality quality) =>
        hero.Source!.GetCanEquipTypes(slot).Contains(goods.Type)
        && GameCalculator.GetEquipmentHobby(hero.Source, slot, goods) != EquipmentHobbyType.Unlike
        && GameCalculator.getEquipPower(goods.SourceID, quality)
            > WorthChanging * (me.GetEquippingEquipment(hero.DataID, slot) is { } worn ? GearPower(worn) : 0);

    static int GearPower(EquipmentInfo piece) => GameCalculator.getEquipPower(piece.DataID, piece.eQuality);

    static IEnumerable<(HeroInfo Hero, int Slot)> GearSlots(IEnumerable<HeroInfo> heroes) =>
        from hero in heroes
        from slot in Enumerable.Range(0, GlobalVar.HeroEquipmentSlotCount)
        select (hero, slot);

    /// <summary>Equips heroes from the storage. For the strongest team, missing gear is made.</summary>
    [Habit(Rank.Chore, every: 60)]
    Act? EquipHero(Player me)
    {
        var (company, wanted) = (Company(me), Wanted);
        var stock = me.Equipments.FindAll(piece => !piece.HaveEquipped && !wanted.ContainsKey(piece.DataID));
        foreach (var (hero, slot) in GearSlots(company.Where(hero => hero.CanChangeEquip)))
            if (stock.Where(piece => Improves(me, hero, slot, piece.Source!, piece.eQuality)).MaxBy(GearPower) is { } best)
                return new("equips a hero", Look + 3 * Press, HeroMessages.EquipToHero.Pack(best.DataID, best.eQuality, hero.DataID, slot));
        OrderGear(me, company.Take(me.TeamLimit));
        return null;
    }

    void OrderGear(Player me, IEnumerable<HeroInfo> team)
    {
        var makeable = repertoire
            .Where(known => me.CanMake(known.Recipe))
            .Select(known => known.Goods)
            .OrderByDescending(goods => goods.BasePower)
            .ToList();
        var better = GearSlots(team).Select(place => makeable.Find(goods => Improves(me, place.Hero, place.Slot, goods, Quality.Common)));
        foreach (var goods in better.OfType<EquipmentSource>().OrderByDescending(goods => goods.BasePower).Take(GearOnOrder))
            Needs(goods.SourceID, 1);
    }

    [Habit(Rank.Claim, every: 10)]
    Act? MendGear(Player me) =>
        me.Equipments.Find(piece => piece.Broken) is not { } piece ? null
        : piece.RepairPrice() <= me.DetailData.LongCoin ? new("repairs gear", Press, HeroMessages.FixEquipment.Pack(piece.UID))
        : new("gives up broken gear", Press, CraftingMessages.DestroyBrokenEquip.Pack([piece.UID]));

    // ---- growth

    /// <summary>Gives diaries to the highest-level hero who can't wake a soul yet, or else to the highest-level one who can still improve.</summary>
    [Habit(Rank.Growth, every: 120)]
    Act? HandOutDiary(Player me)
    {
        var growing = Company(me).FindAll(hero => hero.CanChangeEquip && hero.Level < hero.LevelLimit);
        var reader = growing.Where(hero => !hero.CanWakeSoul && MainTask(me)?.Type != TaskType.UpgradeHero).MaxBy(hero => hero.Level)
            ?? growing.MaxBy(hero => hero.Level);
        return reader != null && Items(me, Diary) > 0
            ? new("gives a diary", Look + 2 * Press, NetMessages.UseItem.Pack(Diary, reader.DataID, 1))
            : null;
    }

    /// <summary>Wakes as many souls as the hardest dungeon needs.</summary>
    [Habit(Rank.Growth, every: 120)]
    Act? WakeSoul(Player me) =>
        me.SoulEquips.Count < SecretEnvMode.hard.SoulsNeeded()
        && Company(me).Find(hero => hero.CanWakeSoul && !me.SoulEquips.Exists(soul => soul.HeroID == hero.DataID)) is { } ready
        && SoulPrice <= me.DetailData.Currency
            ? new("wakes a soul", Trip + Story, HeroMessages.ActiveSoulEquip.Pack(ready.DataID)) { Note = ready.Source!.SourceName }
            : null;

    /// <summary>Feeds the weakest soul with goods that would sell for very little.</summary>
    [Habit(Rank.Growth, every: 300)]
    Act? FeedSoul(Player me)
    {
        if (
            me.Dungeon.InSecretEnvironment
            || repertoire.Count == 0
            || me.SoulEquips.MinBy(soul => soul.Exp) is not { } soul
            || soul.Exp >= soul.MaxExp
        )
            return null;
        var scrap = me.Equipments.Find(piece =>
            IsForSale(piece)
            && 8 * GameFormula.getEquipmentBasePrice(piece.DataID, piece.eQuality) < repertoire[0].Goods.Price
            && !me.isLockedNotForSale(piece.DataID, piece.eQuality)
            && soul.Eats(piece, me.Hero(soul.HeroID).Source!)
        );
        return scrap == null ? null : new("feeds a soul", Look + 2 * Press, HeroMessages.AddSoulEquipExp.Pack(soul.HeroID, [scrap.Key]));
    }

    /// <summary>Opens skill slots while there are items for it, and redraws a soul's first skill until it strengthens the attack.</summary>
    [Habit(Rank.Growth, every: 900)]
    Act? TeachSoul(Player me)
    {
        if (me.Dungeon.InSecretEnvironment)
            return null;
        if (Items(me, SoulItems.Slot) > 0 && me.SoulEquips.Find(soul => soul.SkillIDs.Contains(0)) is { } open)
            return new("opens a soul's slot", Trip + Press, HeroMessages.UnlockSoulSkillSlot.Pack(open.HeroID));
        return
            Items(me, SoulItems.Reroll) >= ConfigCache.SoulEquipConfig.randomskillcost_coin
            && me.SoulEquips.Find(soul => soul.SkillAt(0) is { Type: not "self_atk_up_with_full_equip" }) is { } plain
            ? new("draws a soul's skill anew", Look + 2 * Press, HeroMessages.ChangeSoulSkill.Pack(plain.HeroID, 0, false))
            : null;
    }
}

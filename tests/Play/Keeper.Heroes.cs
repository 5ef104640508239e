using Morvex.Lib;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Play;

// Heroes, their gear, and quests.
public sealed partial class Keeper
{
    /// New gear is worth the bother when it is so many times as strong as what is worn.
    const double WorthChanging = 1.3;

    /// He has no more pieces made for his heroes at a time.
    const int GearOnOrder = 2;

    const int PlentyOfFinds = 80;

    /// The strongest first.
    static List<HeroInfo> Company(Player me) =>
        [.. me.DetailData.HeroInfos.Where(hero => hero.State != HeroState.UnHired).OrderByDescending(me.HeroPower)];

    [Habit(Rank.Chore, every: 30)]
    Act? HireHero(Player me)
    {
        var next = me.DetailData.HeroInfos.Where(hero => hero.State == HeroState.UnHired).MinBy(hero => hero.Source!.HireCostCoin);
        if (next?.Source is not { HireCostCoin: var price } row || !me.BriefData.HasUnlockFeature(Feature.UnlockHeroMenu))
            return null;
        bool pays =
            MainTask(me)?.Type == TaskType.HireHero
                ? Affords(me, price)
                : Company(me).Count < me.QuestSlots.Count * me.TeamLimit && Spare(me) >= 2 * price;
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

    /// From the storage; what is not there he has made, for his first team.
    [Habit(Rank.Chore, every: 45)]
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
        var makeable = me
            .Blueprints.Where(recipe => CanMake(me, recipe))
            .Select(recipe => recipe.ProductEquipmentSource!)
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

    /// Diaries go to the most experienced hero who can still rise.
    [Habit(Rank.Growth, every: 120)]
    Act? HandOutDiary(Player me)
    {
        var diary = ConfigCache.ItemSourceArray.First(item => item.Command.Type == GamerCommandType.Add_Hero_Exp);
        var reader = Company(me).Where(hero => hero.CanChangeEquip && hero.Level < hero.LevelLimit).MaxBy(hero => hero.Level);
        return reader != null && me.Items.Exists(held => held.SourceID == diary.SourceID && held.Count > 0)
            ? new("gives a diary", Look + 2 * Press, NetMessages.UseItem.Pack(diary.SourceID, reader.DataID, 1))
            : null;
    }

    [Habit(Rank.Growth, every: 120)]
    Act? WakeSoul(Player me) =>
        Company(me).Find(hero => hero.CanWakeSoul && !me.SoulEquips.Exists(soul => soul.HeroID == hero.DataID)) is { } ready
        && ConfigCache.SoulEquipConfig.GetSource(ready.Source!.SoulEquipID)!.UnlockCostGem <= me.DetailData.Currency
            ? new("wakes a soul", Trip + Story, HeroMessages.ActiveSoulEquip.Pack(ready.DataID)) { Note = ready.Source.SourceName }
            : null;

    // ---- quests

    [Habit(Rank.Claim, every: 120)]
    Act? WelcomeTeam(Player me) =>
        me.QuestSlots.Find(slot => !slot.IsEmpty && slot.CompletionTime <= Now) is { } back
            ? new("welcomes a team", Trip + Look + Press, QuestMessages.QuestIsDone.Pack(back.QuestID, back.SlotIndex))
            : null;

    /// To the quest that the task names, else where the finds are shortest, and of those the hardest.
    /// A team that may well fail goes only if nobody is left to wait for.
    [Habit(Rank.Chore, every: 30)]
    Act? SendTeam(Player me)
    {
        if (!me.BriefData.HasUnlockFeature(Feature.UnlockInn) || me.QuestSlots.Find(slot => slot.IsEmpty) is not { } free)
            return null;
        var company = Company(me);
        var team = company.Where(hero => hero.isNormal).Take(me.TeamLimit).ToList();
        if (team.Count == 0)
            return null;
        int power = me.Power(team),
            leastTier = team.SequenceEqual(company.Take(me.TeamLimit)) ? 1 : 2,
            asked = MainTask(me) is { Type: TaskType.QuestKillBoss or TaskType.AssignHeroDoQuest } goal ? goal.Param1 : 0;
        // by the dearest recipe that takes it, and how little he has
        double Worth(int find) =>
            me.Blueprints.Where(recipe => recipe.HasUnlock && recipe.Source!.RequireSpecialResources.Any(need => need.ID == find))
                .Select(recipe => recipe.ProductEquipmentSource!.Price)
                .DefaultIfEmpty()
                .Max()
            / (
                10.0
                + me.getSpecResourceCount(find)
                + 20 * me.QuestSlots.Count(slot => ConfigCache.QuestConfig.Quests.GetBySourceID(slot.QuestID)?.SpecialResourceID == find)
            );
        var quest = me
            .DetailData.QuestProgressInfos.Where(open =>
                TeamRules.Tier(power, QuestDemand.Of(open).Power) >= leastTier
                && !me.QuestSlots.Exists(slot => slot.QuestID == open.DataID && slot.BossFight)
            )
            .MaxBy(open => (open.DataID == asked, Worth(open.Source!.SpecialResourceID), open.DataID));
        if (
            quest == null
            || quest.DataID != asked
                && MainTask(me)?.Type != TaskType.UpgradeHero
                && me.getSpecResourceCount(quest.Source!.SpecialResourceID) >= PlentyOfFinds
        )
            return null;
        var start = QuestMessages.StartQuest.Pack(quest.DataID, free.SlotIndex, power, team.ConvertAll(hero => hero.DataID), Now);
        return new("sends a team", Trip + Look + 3 * Press, start);
    }
}

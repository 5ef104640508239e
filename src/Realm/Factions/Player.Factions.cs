namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>The player's standing with a faction. Refuses the request if there is no such faction.</summary>
    public LegionRelationInfo Relation(int faction)
    {
        var relations = DetailData.LegionRelationInfos;
        if (relations.Find(known => known.LegionID == faction) is { } relation)
            return relation;
        if (ConfigCache.LegionConfig.Legions.GetBySourceID(faction) == null)
            throw new Refusal(ErrorType.InvalidSourceID);
        relations.Add(relation = new() { LegionID = faction });
        return relation;
    }

    public void ChangeBadges(int faction, int count)
    {
        var relation = Relation(faction);
        if (relation.BadgeCount + count < 0)
            throw new Refusal(ErrorType.NotSatisfied);
        relation.BadgeCount += count;
        Send(FactionMessages.UpdateLegionRelation, relation);
    }

    /// <summary>The player's orders from factions, at most one per faction.</summary>
    public List<LegionOrderInfo> FactionOrders => Record<List<LegionOrderInfo>>("faction orders");

    public LegionOrderInfo? FactionOrder(int faction) => FactionOrders.Find(order => order.LegionID == faction);

    public bool KnowsFactions => BriefData.HasUnlockFeature(Feature.UnlockLegionOrder);

    public void AddFavor(int faction, int favor)
    {
        var relation = Relation(faction);
        relation.Favor = Math.Clamp(relation.Favor + favor, GlobalVar.LegionFavorWithPlayerMin, GlobalVar.LegionFavorWithPlayerMax);
    }

    /// <summary>Adds prestige. Reaching the last stage is added to the player's news.</summary>
    public void AddPrestige(int faction, int prestige)
    {
        var relation = Relation(faction);
        int before = relation.PrestigeStage;
        relation.Prestige += prestige;
        if (relation.PrestigeStage > before && relation.PrestigeStage == (int)LegionPrestigeStage.Intimacy)
            relation.PersonalLegionEventLogs.Note(new(server.Faction(faction), SystemClock.UtcNow, Role.Name));
    }

    /// <summary>The goods that the player's workers and benches could make today.</summary>
    public List<EquipmentSource> Repertoire() => [.. Blueprints.FindAll(IsMade).Select(recipe => recipe.ProductEquipmentSource!)];

    public bool Makes(EquipmentSource goods) =>
        Blueprints.Find(recipe => recipe.EquipmentDataID == goods.SourceID) is { } recipe && IsMade(recipe);

    bool IsMade(BlueprintsInfo recipe) =>
        recipe is { HasUnlock: true, ProductEquipmentSource: { CantSale: false } goods }
        && new ProductChecker(this)
            .TestProductCondition(new(goods.SourceID, goods.Blueprints.BaseQuality), isMachineWorker: false, isAdvanceMode: false)
            .CanBuild;

    /// <summary>Takes pieces of this quality or better out of the storage, starting with the lowest. Worn and locked ones stay.</summary>
    public void HandOver(int equipment, Quality least, int count, GainSource reason)
    {
        var pieces = this.SpareOrBetter(equipment, least);
        Refusal.Unless(count > 0 && pieces.Count >= count, ErrorType.NoEnoughEquipment);
        foreach (var piece in pieces.OrderBy(piece => piece.eQuality).Take(count))
            RemoveEquipment(piece, reason);
        // The client removes pieces of the requested quality, even if they are locked.
        if (this.isLockedNotForSale(equipment, least))
            Send(HeroMessages.SyncEquipments, Equipments);
    }
}

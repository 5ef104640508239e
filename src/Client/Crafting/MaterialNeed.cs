namespace Morvex;

/// <summary>One material or part that an item takes to make, and how much of it the player has.</summary>
public sealed record MaterialNeed(string Icon, string Name, int Owned, int Wanted)
{
    /// <summary>Exactly one of `Resource`, `Special` and `Part` is set, depending on what is needed.</summary>
    public ResourceType? Resource { get; init; }
    public int? Special { get; init; }
    public EquipmentKey? Part { get; init; }

    public int Missing => Math.Max(0, Wanted - Owned);

    /// <summary>Gem price of the missing amount. Parts can't be bought.</summary>
    public int GemPrice =>
        Missing == 0 ? 0
        : Resource is { } type ? GameCalculator.ResourcePriceByCurrency(type, Missing)
        : Special is { } id ? GameCalculator.SpecResourcePriceByCurrency(id, Missing)
        : 0;

    /// <summary>Name of the building that unlocks the material's bin, or null if the bin is already unlocked.</summary>
    public static string? BringsBin(ResourceType type) =>
        ConfigCache.ResourceBinSource.FirstOrDefault(bin => bin.ResourceType == type) is { } design && Me.IsLock(design)
            ? MultiStringHelper.BuildingName(design.UnlockByBuildingID)
            : null;

    /// <summary>Returns those of the materials that the player can't get at all yet, with the building or the quest that will bring them.</summary>
    public static IEnumerable<(string Name, string Bringer)> ToCome(IEnumerable<ResourceType> resources, IEnumerable<int> finds) =>
        from need in resources
            .Select(static type => (Name: MultiStringHelper.ResourceName(type), Bringer: BringsBin(type)))
            .Concat(finds.Select(static id => (Name: MultiStringHelper.GetSpecResourceName(id) ?? "", Bringer: BringsFind(id))))
        where need.Bringer != null
        select (need.Name, need.Bringer);

    static string? BringsFind(int id)
    {
        var quests = Array.FindAll(ConfigCache.QuestConfig.Quests, quest => quest.SpecialResourceID == id);
        return quests.Length == 0 || Array.Exists(quests, static quest => Me.GetQuestInfo(quest.SourceID) is { QuestStep: >= 0 })
            ? null
            : MultiStringHelper.QuestMapName(quests[0].SourceID);
    }

    /// <summary>Shows the picture. A part gets a frame for the quality that it must have.</summary>
    public void ShowPicture(Image icon, Image frame)
    {
        frame.Object.Active = Part != null;
        if (Part is { } part)
            SystemUIHelper.UpdateSpriteAsync(frame, IconPath.getEquipmentQualityBG(part.eQuality, false));
        SystemUIHelper.UpdateSpriteAsync(icon, Icon);
    }

    /// <summary>Lists what making an item uses up: resources, then special resources, then parts.</summary>
    public static List<MaterialNeed> Of(ProductChecker check)
    {
        var me = Me;
        List<MaterialNeed> needs =
        [
            .. check.NeedCostResource.Select(need => new MaterialNeed(
                IconPath.Resource(need.Key),
                MultiStringHelper.ResourceName(need.Key),
                me.getResourceCount(need.Key),
                need.Value
            )
            {
                Resource = need.Key,
            }),
            .. check.NeedCostSpecialResource.Select(need => new MaterialNeed(
                IconPath.SpecResource(need.Key),
                MultiStringHelper.GetSpecResourceName(need.Key) ?? "",
                me.getSpecResourceCount(need.Key),
                need.Value
            )
            {
                Special = need.Key,
            }),
            .. check.NeedCostEquip.Select(need => new MaterialNeed(
                IconPath.getEquipmentIconPath(need.Key.DataID, true),
                MultiStringHelper.EquipName(need.Key.DataID),
                me.SpareOrBetter(need.Key.DataID, need.Key.eQuality).Count,
                need.Value
            )
            {
                Part = need.Key,
            }),
        ];
        return needs.FindAll(need => need.Wanted > 0);
    }
}

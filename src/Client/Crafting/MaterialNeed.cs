namespace Morvex;

/// One thing that a production uses up, against what the player has of it.
public sealed record MaterialNeed(string Icon, string Name, int Owned, int Wanted)
{
    /// Which it is; a special resource is neither.
    public ResourceType? Resource { get; init; }
    public EquipmentKey? Part { get; init; }

    public int Missing => Math.Max(0, Wanted - Owned);

    /// Resources, special resources, parts.
    public static List<MaterialNeed> Of(ProductChecker check)
    {
        var me = Gamer.Instance;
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
            )),
            .. check.NeedCostEquip.Select(need => new MaterialNeed(
                IconPath.getEquipmentIconPath(need.Key.DataID, true),
                MultiStringHelper.EquipName(need.Key.DataID),
                me.GetEquipmentsCount(need.Key.DataID, need.Key.eQuality, true, false, false, false),
                need.Value
            )
            {
                Part = need.Key,
            }),
        ];
        return needs.FindAll(need => need.Wanted > 0);
    }
}

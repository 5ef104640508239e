/*
 * Reduces a design to the single effect that best fits its type, with the caption and icon to go
 * with the number. Of chooses by the design's type and returns null if there is no design, no
 * level or no known type.
 */
namespace Morvex;

/// <summary>What a piece does for the shop: in words, as a picture, and by how much.</summary>
readonly record struct FurnitureEffect(string Caption, string Icon, int Value)
{
    static FurnitureEffect Charm(int points) => new(Words("DecPoint"), IconPath.DecoratePoint, points);

    /// <summary>
    /// Empty level lists are caught before any arm reads a level. The level counts only for bins,
    /// storage and racks: decorations with points show those, and the others show the spirit of
    /// their first level.
    /// </summary>
    public static FurnitureEffect? Of(ISource? design, int level) =>
        design switch
        {
            ShopAvatarSource skin => Charm(skin.DecorationPoints),
            IFurnitureSource { FurinitureLevelDatas: [] } => null,
            ResourceBinSource bin => new(
                MultiStringHelper.Format("ResStorageInfo", MultiStringHelper.ResourceName(bin.ResourceType)),
                IconPath.Resource(bin.ResourceType),
                bin.LevelDatas.GetByIndex(level).StorageCapacity
            ),
            StorageSource chest => new(Words("Func_Storage"), IconPath.Inventory, chest.LevelDatas.GetByIndex(level).CapacityAdditional),
            RackSource rack => new(Words("Func_Rack"), IconPath.DecoratePointUP, rack.LevelDatas.GetByIndex(level).EnergySalesValue),
            DecorationSource { DecorationPoints: > 0 } decoration => Charm(decoration.DecorationPoints),
            DecorationSource decoration => new(Words("Func_Decoration"), IconPath.Thumb, decoration.LevelDatas[0].SpiritAdditional),
            _ => null,
        };
}

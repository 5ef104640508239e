namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("ResBinName_{0}")]
[Texts<FurnitureDescInfoSource>("ResourceBin_Desc_{0}")]
public class ResourceBinSource : FurnitureSource<ResourceBinLevelInfoSourceEntity, ResBinOwnSourceEntity>
{
    /// The design that gathers this material.
    public static ResourceBinSource? Of(ResourceType type) => Array.Find(ConfigCache.ResourceBinSource, row => row.ResourceType == type);

    public override FurnitureType Type => FurnitureType.ResourceBin;

    public ResourceType ResourceType { get; set; }

    /// Gems for one unit. Of several bins for one resource, the first sets the price.
    public int ExchangeCurrency { get; set; }
}

public class ResourceBinLevelInfoSourceEntity : FurnitureLevelSourceEntity
{
    /// What the bin itself holds before it is emptied.
    public int RefillCapacity { get; set; }

    /// What the shop can keep of the resource while the bin stands.
    public int StorageCapacity { get; set; }
}

public class ResBinOwnSourceEntity : FurnitureOwnSourceEntity;

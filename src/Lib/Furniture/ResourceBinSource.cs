namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("ResBinName_{0}")]
[Texts<FurnitureDescInfoSource>("ResourceBin_Desc_{0}")]
public class ResourceBinSource : FurnitureSource<ResourceBinLevelInfoSourceEntity, ResBinOwnSourceEntity>
{
    /// <summary>The design of the bin for this resource, or null.</summary>
    public static ResourceBinSource? Of(ResourceType type) => Array.Find(ConfigCache.ResourceBinSource, row => row.ResourceType == type);

    public override FurnitureType Type => FurnitureType.ResourceBin;

    public ResourceType ResourceType { get; set; }

    /// <summary>Gems for one unit. If a resource has several bins, the first one's price counts.</summary>
    public int ExchangeCurrency { get; set; }
}

public class ResourceBinLevelInfoSourceEntity : FurnitureLevelSourceEntity
{
    /// <summary>How much the bin holds until it is emptied.</summary>
    public int RefillCapacity { get; set; }

    /// <summary>How much the bin adds to the shop's stock limit of the resource while placed.</summary>
    public int StorageCapacity { get; set; }
}

public class ResBinOwnSourceEntity : FurnitureOwnSourceEntity;

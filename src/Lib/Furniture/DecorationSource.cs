namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("DecorationName_{0}")]
[Texts<FurnitureDescInfoSource>("Decoration_Desc_{0}")]
public class DecorationSource : FurnitureSource<DecorationLevelSourceEntity, DecorationOwnSourceEntity>
{
    int suite = -1;

    public override FurnitureType Type => FurnitureType.Decoration;

    /// At 0 the first level's spirit is shown in its place.
    public int DecorationPoints { get; set; }
    public int DLevel { get; set; }
    public SubFurnitureType subtype { get; set; }

    /// Coins for a split copy. At 0 the decoration cannot be split.
    public int SplitPrice { get; set; }
    public int ExchangePrice { get; set; }

    /// At 0 the exchange never offers it.
    public int Weight { get; set; }
    public TargetBufferSource[] Buffers { get; set; } = [];

    /// The first suite that lists the decoration, or 0.
    public int SuiteID =>
        suite >= 0 ? suite : suite = Array.Find(ConfigCache.DecorationGroupSourceArray, group => group.Contains(SourceID))?.SourceID ?? 0;
}

public class DecorationLevelSourceEntity : FurnitureLevelSourceEntity
{
    /// What the shop's energy limit gains while the decoration stands.
    public int SpiritAdditional { get; set; }
}

public class DecorationOwnSourceEntity : FurnitureOwnSourceEntity;

/// A bonus that a decoration carries.
public class TargetBufferSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public BufferType Type { get; set; }
    public int Value { get; set; }
    public int Minutes { get; set; }
    public int SourceVersion { get; set; }
    public int TargetID { get; set; }
}

namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("DecorationName_{0}")]
[Texts<FurnitureDescInfoSource>("Decoration_Desc_{0}")]
public class DecorationSource : FurnitureSource<DecorationLevelSourceEntity, DecorationOwnSourceEntity>
{
    int suite = -1;

    public override FurnitureType Type => FurnitureType.Decoration;

    /// <summary>If 0, the first level's SpiritAdditional is shown instead.</summary>
    public int DecorationPoints { get; set; }
    public int DLevel { get; set; }
    public SubFurnitureType subtype { get; set; }

    /// <summary>Coins gained by splitting one copy. If 0, the decoration can't be split.</summary>
    public int SplitPrice { get; set; }
    public int ExchangePrice { get; set; }

    /// <summary>How likely the exchange is to offer it. 0 means never.</summary>
    public int Weight { get; set; }
    public TargetBufferSource[] Buffers { get; set; } = [];

    /// <summary>The first suite that lists the decoration, or 0.</summary>
    public int SuiteID =>
        suite >= 0 ? suite : suite = Array.Find(ConfigCache.DecorationGroupSourceArray, group => group.Contains(SourceID))?.SourceID ?? 0;
}

public class DecorationLevelSourceEntity : FurnitureLevelSourceEntity
{
    /// <summary>What the decoration adds to the shop's energy limit while placed.</summary>
    public int SpiritAdditional { get; set; }
}

public class DecorationOwnSourceEntity : FurnitureOwnSourceEntity;

/// <summary>A bonus that a decoration carries.</summary>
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

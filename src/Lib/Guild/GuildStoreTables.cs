/*
 * Describes the guild store: its slots, its costs, and the weighted lists of items, item groups
 * and boxes. SlotItemWeightData is both an entry of such a list and a serialized slot, so it alone
 * has protobuf numbers. The other classes are plain tables.
 */
namespace Morvex.Lib;

public enum FirmBoxGroupType
{
    Resource,
    Decoration,
    BluePrints,
    Item_Furniture,
    Item_WorkBench,
}

/// <summary>The guild's credit store.</summary>
public sealed class FirmStoreSource
{
    public int SlotCount { get; set; }
    public int[] RenewCDMinutes { get; set; } = [];
    public int RenewCost { get; set; }
    public int BoxCostPrice { get; set; }
    public BoxerWeightData[] BoxerWeightDataList { get; set; } = [];
    public SlotItemGroupWeightData[] SlotItemGroupWeightDataList { get; set; } = [];
    public SlotItemWeightData[] SlotItemWeightDataList { get; set; } = [];
}

/// <summary>A slot of the store, and an entry of the list that slots are drawn from.</summary>
[ProtoContract]
public sealed class SlotItemWeightData
{
    /// <summary>
    /// The numbers 2, 5 and 6 identify these fields in serialized data, so keep them as they are,
    /// gaps included.
    /// </summary>
    [ProtoMember(2)]
    public int weight { get; set; }

    [ProtoMember(5)]
    public int Price { get; set; }

    [ProtoMember(6)]
    public GamerCommand? Item { get; set; }
}

public sealed class SlotItemGroupWeightData
{
    public FirmBoxGroupType type { get; set; }
    public int weight { get; set; }
}

public sealed class BoxerWeightData
{
    public int weight { get; set; }
    public int mincount { get; set; }
    public int maxcount { get; set; }
    public GamerCommand? Item { get; set; }
}

/*
 * Describes what a piece of equipment takes to make, and packs the entries of that description
 * into text. The recipe holds arrays of entries; the entry types here write themselves as numbers
 * joined by `$` and read them back by position through `EntityText`. Both directions of a type
 * therefore have to agree on the order of the fields. Enums are written as integers, so
 * renumbering a member changes what existing text means.
 */
namespace Morvex.Lib;

/// <summary>The recipe of a piece of equipment.</summary>
public class BlueprintsSource
{
    public Rarity Rarity { get; set; }
    public CraftSourceEntity[] RequireCraft { get; set; } = [];
    public ResourceValueSourceEntity[] RequireResources { get; set; } = [];
    public IDValueSourceEntity[] RequireSpecialResources { get; set; } = [];
    public RequireEquipmentSourceEntity[] RequireEquipments { get; set; } = [];
    public ProductStageSourceEntity[] Stages { get; set; } = [];
    public Source Source { get; set; }
    public Quality BaseQuality { get; set; }

    public bool IsRequireCraft(CraftType type) => Array.Exists(RequireCraft, craft => craft.Type == type);
}

/// <summary>Craft points that a recipe asks for, or that a worker starts with.</summary>
public class CraftSourceEntity : ISourceEntity
{
    public CraftType Type { get; set; }
    public int Value { get; set; }
    /// <summary>
    /// Divided by the available points, this gives the minutes per item: 30 with 10 points takes 3
    /// minutes. `Value` is only the threshold to be allowed to start.
    /// </summary>
    public int ValueForTime { get; set; }
    public int BenchLevel { get; set; }

    public string Serialize() => $"{(int)Type}${Value}${ValueForTime}${BenchLevel}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        Type = (CraftType)text.Int(0);
        Value = text.Int(1);
        ValueForTime = text.Int(2);
        BenchLevel = text.Int(3);
    }
}

/// <summary>A stage of a blueprint, reached by producing enough items. BoundsType decides what the parameters mean.</summary>
public class ProductStageSourceEntity : ISourceEntity
{
    public int LevelupProductCount { get; set; }
    public ProductStageBoundsType BoundsType { get; set; }
    public int BoundsIntParam1 { get; set; }
    public int BoundsIntParam2 { get; set; }
    public int BoundsIntParam3 { get; set; }

    /// <summary>
    /// The type is tested too, because the first parameter is an equipment id only for
    /// `GainBlueprint`.
    /// </summary>
    public bool Teaches(int equipmentID) => BoundsType == ProductStageBoundsType.GainBlueprint && BoundsIntParam1 == equipmentID;

    public string Serialize() => $"{LevelupProductCount}${(int)BoundsType}${BoundsIntParam1}${BoundsIntParam2}${BoundsIntParam3}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        LevelupProductCount = text.Int(0);
        BoundsType = (ProductStageBoundsType)text.Int(1);
        BoundsIntParam1 = text.Int(2);
        BoundsIntParam2 = text.Int(3);
        BoundsIntParam3 = text.Int(4);
    }
}

public class RequireEquipmentSourceEntity : ISourceEntity
{
    [Ref<EquipmentSource>]
    public int ID { get; set; }
    public int Count { get; set; }
    public Quality eQuality { get; set; }

    /// <summary>
    /// Three pieces of equipment 12 at quality value 1 give `12$3$1`. The quality comes last here,
    /// but before the count in the texts of `ProductSlotInfo`.
    /// </summary>
    public string Serialize() => $"{ID}${Count}${(int)eQuality}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        ID = text.Int(0);
        Count = text.Int(1);
        eQuality = (Quality)text.Int(2);
    }
}

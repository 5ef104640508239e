/*
 * Describes items and special resources as table rows, and a player's stock of an item as a
 * protobuf record. An ItemInfo carries only the id and the count; its Source finds the matching
 * ItemSource in ConfigCache, whose Command tells what the item does.
 */
namespace Morvex.Lib;

public class ItemSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [Asset]
    public string Icon { get; set; } = "";

    [TextKey<TheNameSource>]
    public string ShowName { get; set; } = "";
    public GamerCommand Command { get; set; } = new();
    public string Type { get; set; } = "";
    public bool HideInInventory { get; set; }
    public int SourceVersion { get; set; }

    /// <summary>Whether the item contains resources and is opened from the storage window.</summary>
    public bool IsBag =>
        Type == "Normal"
        && Command.Type
            is GamerCommandType.Add_Resource_Count
                or GamerCommandType.Add_SpecResource_Count
                or GamerCommandType.Add_SpecUpgradeItem_Count;
}

/// <summary>How many of an item a player has.</summary>
[ProtoContract]
public class ItemInfo
{
    /// <summary>
    /// Has no ProtoMember, so it isn't sent, and the receiver looks the row up again.
    /// </summary>
    ItemSource? source;

    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public int Count { get; set; }

    /// <summary>
    /// Looked up at the first read and then kept, so set SourceID before. Null for an unknown id,
    /// which is looked up again at the next read.
    /// </summary>
    public ItemSource? Source => source ??= ConfigCache.ItemSourceArray.GetBySourceID(SourceID);
}

/// <summary>
/// IconPath.SpecResource builds the same picture path, so change both together.
/// </summary>
[Texts<TheNameSource>("SpecResourceName_{0}")]
[Picture("Assets/Sprites/SpecResIcon/SpecResIcons_ID_{0}.png")]
public class SpecialResourceSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [Asset]
    public string Icon { get; set; } = "";
    public SpecialResourceType Type { get; set; }

    /// <summary>Gems for one piece.</summary>
    public int ExchangeCurrency { get; set; }
    public bool ShowInInn { get; set; }
    public int SourceVersion { get; set; }
}

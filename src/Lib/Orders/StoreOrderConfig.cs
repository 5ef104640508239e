/*
 * Holds the settings of store orders and the customers who place them, with the item data of their
 * orders. StoreOrderInfo finds its customer here by id and computes its draw weight from the favor
 * settings, and StoreOrderRules checks a customer's recipe requirements against the player. The
 * two entity types convert themselves to and from text with "$" between the values, so each
 * Serialize and Deserialize pair must agree on the order.
 */
namespace Morvex.Lib;

public class StoreOrderConfig
{
    public StoreOrderSource[] Orders { get; set; } = [];

    /// <summary>Minutes that a customer waits for an answer.</summary>
    public int WaitingStoreOrderMinitueCD { get; set; }

    /// <summary>Minutes from the end of an order until the same customer can come again.</summary>
    public int NextOrderMinitueCD { get; set; }
    public int FavorADD { get; set; }
    public int FavorSub { get; set; }
    public int OrderNeedDLimit { get; set; }
    public int OrderNeedULimit { get; set; }
    public int OrderItemCountToTime { get; set; }

    /// <summary>Minutes from the answer to one customer until the next may come.</summary>
    public int TimeSafeValue { get; set; }
    public int RewardLevelUParam { get; set; }
    public int RewardLevelDParam { get; set; }
    public int RewardQ0 { get; set; }
    public int RewardQ1 { get; set; }
    public int RewardQ2 { get; set; }
    public int RewardQ3 { get; set; }
    public int RewardQ4 { get; set; }
    public int RewardQ5 { get; set; }
    public float OrderPriceSaleRate { get; set; }
    /// <summary>
    /// StoreOrderInfo.AssignWeight raises this base to (FavorValue to the power of
    /// FavorWeightParam), adds FavorWeightFix and rounds up. With base 2, param 0.5 and fix 1, a
    /// favor of 9 gives 2^3 + 1 = 9.
    /// </summary>
    public float FavorWeightBase { get; set; }
    public float FavorWeightParam { get; set; }
    public float FavorWeightFix { get; set; }
    public int FavorOrg { get; set; }
}

[Texts<TheNameSource>("storeorderName_{0}")]
public class StoreOrderSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    /// <summary>
    /// StoreOrderRules.Impresses needs every entry to be met, so an empty list lets any player
    /// pass.
    /// </summary>
    public StoreOrderUnlockSourceEntity[] RequireEquipmentTypes { get; set; } = [];

    [Asset]
    public string KeeperPrefabPath { get; set; } = "";

    [Asset]
    public string StoreIconPath { get; set; } = "";

    [Asset]
    public string NPCIconPath { get; set; } = "";

    [Ref<DialogSource>]
    public int DialogID { get; set; }
    public OrderItemData[] OrderItemDataList { get; set; } = [];
    public int SourceVersion { get; set; }

    public bool Contains(EquipmentType type) => Array.Exists(RequireEquipmentTypes, entry => entry.Type == type);
}

public class StoreOrderUnlockSourceEntity : ISourceEntity
{
    public EquipmentType Type { get; set; }
    public int Count { get; set; }

    /// <summary>
    /// Writes the type as its number, so 2 recipes of type 3 become "3$2$". Renumbering
    /// EquipmentType would change what existing text means.
    /// </summary>
    public string Serialize() => $"{(int)Type}${Count}$";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        Type = (EquipmentType)text.Int(0);
        Count = text.Int(1);
    }
}

public class OrderItemData : ISourceEntity
{
    [Ref<EquipmentSource>]
    public int itemID1 { get; set; }

    [Ref<EquipmentSource>]
    public int itemID2 { get; set; }

    [Ref<EquipmentSource>]
    public int itemID3 { get; set; }
    public int itemNeedCount { get; set; }
    public int LowLevelNeed { get; set; }
    public int HighLevelNeed { get; set; }
    public int RewardSepcToolCount { get; set; }
    public int RewardGemCount { get; set; }

    /// <summary>
    /// Built from the three ids on each read, so changing an element of the array doesn't change
    /// the row. An id that isn't set stays in it as 0.
    /// </summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public int[] Items => [itemID1, itemID2, itemID3];

    public string Serialize() =>
        $"{itemID1}${itemID2}${itemID3}${itemNeedCount}${LowLevelNeed}${HighLevelNeed}${RewardSepcToolCount}${RewardGemCount}";

    /// <summary>
    /// Reads by position: a field inserted in the middle of Serialize shifts all later indexes
    /// here.
    /// </summary>
    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        itemID1 = text.Int(0);
        itemID2 = text.Int(1);
        itemID3 = text.Int(2);
        itemNeedCount = text.Int(3);
        LowLevelNeed = text.Int(4);
        HighLevelNeed = text.Int(5);
        RewardSepcToolCount = text.Int(6);
        RewardGemCount = text.Int(7);
    }
}

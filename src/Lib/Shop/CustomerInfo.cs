namespace Morvex.Lib;

/// <summary>A customer in the shop, identified by person and kind of person.</summary>
[ProtoContract]
public class CustomerInfo
{
    [ProtoMember(1)]
    public int PeopleDataID { get; set; }

    [ProtoMember(2)]
    public bool hasPraise { get; set; }

    [ProtoMember(3)]
    public bool praiseSucceed { get; set; }

    [ProtoMember(6)]
    public bool incrPrice { get; set; }

    [ProtoMember(7)]
    public bool decrPrice { get; set; }

    [ProtoMember(8)]
    public int recommendEquipmentDataID { get; set; }

    [ProtoMember(9)]
    public Quality recommendEquipmentQuality { get; set; }

    [ProtoMember(10)]
    public ShoppingType mShoppingType { get; set; }

    [ProtoMember(4)]
    public int wannaEquipmentDataID { get; set; }

    [ProtoMember(5)]
    public Quality wannaEquipmentQuality { get; set; }

    [ProtoMember(11)]
    public int decrPriceTimes_InSell { get; set; }

    [ProtoMember(12)]
    public int NpcBaseSellPrice { get; set; }

    [ProtoMember(13)]
    public HumanType mHumanType { get; set; }

    [ProtoMember(14)]
    public DateTime CreateTime { get; set; }

    /// <summary>Whether the price was raised or lowered. After that, no other item can be recommended.</summary>
    public bool Haggled => incrPrice || decrPrice;

    public static CustomerInfo NewInfoOfEquip(
        HumanType human,
        int peopleID,
        ShoppingType shopping,
        int wannaEquipment,
        Quality wannaQuality
    ) =>
        new()
        {
            mHumanType = human,
            PeopleDataID = peopleID,
            mShoppingType = shopping,
            wannaEquipmentDataID = wannaEquipment,
            wannaEquipmentQuality = wannaQuality,
            recommendEquipmentDataID = -1,
            CreateTime = SystemClock.UtcNow,
        };

    /// <summary>Whether both are the same person. Nobody is in the shop twice.</summary>
    public bool Is(CustomerInfo other) => PeopleDataID == other.PeopleDataID && mHumanType == other.mHumanType;

    public HeroSource? GetHeroSource() => mHumanType == HumanType.Civilian ? null : ConfigCache.HeroSourceArray.GetBySourceID(PeopleDataID);

    public CivilianSource? GetCivilianSource() =>
        mHumanType == HumanType.Hero ? null : ConfigCache.CivilianSourceArray.GetBySourceID(PeopleDataID);

    public bool IsInvalidSource =>
        mHumanType == HumanType.Hero && GetHeroSource() == null || mHumanType == HumanType.Civilian && GetCivilianSource() == null;

    /// <summary>The item being traded: what the player recommended, or else what the customer came for.</summary>
    public EquipmentKey TradedItem =>
        recommendEquipmentDataID > 0
            ? new(recommendEquipmentDataID, recommendEquipmentQuality)
            : new(wannaEquipmentDataID, wannaEquipmentQuality);

    /// <summary>True if the customer buys, false if they offer something to the shop.</summary>
    public bool isBuyOrSale =>
        mShoppingType
            is ShoppingType.Hero_Buy_Inventory
                or ShoppingType.Hero_Buy_OutOfInventory
                or ShoppingType.NPC_Buy_Inventory
                or ShoppingType.NPC_Buy_OutOfInventory;
}

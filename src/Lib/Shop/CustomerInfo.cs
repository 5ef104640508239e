namespace Morvex.Lib;

/// A customer in the shop, known by person and kind of person.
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

    /// The price has moved: nothing else can be offered.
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

    /// The same person. Nobody is here twice.
    public bool Is(CustomerInfo other) => PeopleDataID == other.PeopleDataID && mHumanType == other.mHumanType;

    public HeroSource? GetHeroSource() => mHumanType == HumanType.Civilian ? null : ConfigCache.HeroSourceArray.GetBySourceID(PeopleDataID);

    public CivilianSource? GetCivilianSource() =>
        mHumanType == HumanType.Hero ? null : ConfigCache.CivilianSourceArray.GetBySourceID(PeopleDataID);

    public bool IsInvalidSource =>
        mHumanType == HumanType.Hero && GetHeroSource() == null || mHumanType == HumanType.Civilian && GetCivilianSource() == null;

    /// The piece under trade: what the player recommended, else what the customer came with.
    public EquipmentKey TradedItem =>
        recommendEquipmentDataID > 0
            ? new(recommendEquipmentDataID, recommendEquipmentQuality)
            : new(wannaEquipmentDataID, wannaEquipmentQuality);

    /// Whether the customer buys; all others offer something to the shop.
    public bool isBuyOrSale =>
        mShoppingType
            is ShoppingType.Hero_Buy_Inventory
                or ShoppingType.Hero_Buy_OutOfInventory
                or ShoppingType.NPC_Buy_Inventory
                or ShoppingType.NPC_Buy_OutOfInventory;
}

namespace Morvex.Lib;

public enum BufferType
{
    None,
    SetHeroTradeBonus,
    DecreQuestTime,
    IncreCraftPoint,
    DecreProductTime,
    IncreHeroPower,
    AutoHealHero,
    EquipNoBroken,
    NoHurtRest,
}

/// The kinds of things that grant or receive things.
public enum ObjectType
{
    None,
    Furniture,
    Equipment,
    Hero,
    Worker,
    Resource,
    SpecialResource,
    Building,
    Item,
    AccumulateLogin,
    Bank,
    EquipmentSuite,
    Firm,
    GoodsBag,
    GrowthFund,
    Legion,
    DailySign,
    MonthSign,
    TownEvent,
    FirmStore,
    GiftCode,
    GMGrant,
    FirstCharge,
    EvilWar,
    Chest,
    Store,
    LevelLimitPurchase,
    CascadePurchase,
    Festival,
    Decoration,
    Rack,
    Storage,
    Resourcebin,
}

/// A bonus for a time.
[ProtoContract]
public sealed class BufferInfo
{
    [ProtoMember(1)]
    public ObjectType TriggerType { get; set; }

    [ProtoMember(2)]
    public int TriggerID { get; set; }

    /// A hero (0: every hero) or a craft type, by Type.
    [ProtoMember(3)]
    public int TargetID { get; set; }

    [ProtoMember(4)]
    public BufferType Type { get; set; }

    [ProtoMember(5)]
    public int Value { get; set; }

    [ProtoMember(6)]
    public DateTime BeginTime { get; set; }

    /// The smallest date: no end.
    [ProtoMember(7)]
    public DateTime EndTime { get; set; }

    public bool IsRunning => EndTime == DateTime.MinValue || EndTime > SystemClock.UtcNow;
}

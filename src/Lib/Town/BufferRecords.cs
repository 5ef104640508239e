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

/// <summary>Types of objects that can grant or receive something.</summary>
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

/// <summary>A bonus, usually a temporary one.</summary>
[ProtoContract]
public sealed class BufferInfo
{
    [ProtoMember(1)]
    public ObjectType TriggerType { get; set; }

    [ProtoMember(2)]
    public int TriggerID { get; set; }

    /// <summary>A hero id (0 for all heroes) or a craft type, depending on Type.</summary>
    [ProtoMember(3)]
    public int TargetID { get; set; }

    [ProtoMember(4)]
    public BufferType Type { get; set; }

    [ProtoMember(5)]
    public int Value { get; set; }

    [ProtoMember(6)]
    public DateTime BeginTime { get; set; }

    /// <summary>DateTime.MinValue if the bonus has no end.</summary>
    [ProtoMember(7)]
    public DateTime EndTime { get; set; }

    public bool IsRunning => EndTime == DateTime.MinValue || EndTime > SystemClock.UtcNow;
}

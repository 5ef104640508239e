namespace Morvex.Lib;

public enum PurchaseItemType
{
    Unknow,
    Currency,
    GoodsBag,
    GrowthFund,
    VipCard,
    LevelLimit,
    Cascade,
    BusinessInvest,
}

public enum PurchaseState
{
    Pending,
    Succeed,
    Failed,
    Cancel,
    Delivered,
    UnderPay,
    MismatchIdentifier,
    MD5CheckFailed,
    Created,
}

public enum PurchaseChannel
{
    Unknow,
    LocalTest,
    Apple,
    Google,
}

public enum FirstChargeState
{
    WaitPurchase,
    Purchased,
    HaveGotRewards,
}

public enum GoodsBagType
{
    SpecialRes,
    SpecUpgradeItem,
    Equipment,
    Count,
    Invalid = 99,
}

/// An order for real money, created by the server.
[ProtoContract]
public sealed class PurchaseInfo
{
    [ProtoMember(1)]
    public long ID { get; set; }

    [ProtoMember(2)]
    public int UserID { get; set; }

    [ProtoMember(3)]
    public string ItemIdentifier { get; set; } = "";

    [ProtoMember(4)]
    public PurchaseItemType ItemType { get; set; }

    [ProtoMember(5)]
    public DateTime CreateTime { get; set; }

    [ProtoMember(6)]
    public PurchaseState State { get; set; }

    [ProtoMember(7)]
    public string OrderID { get; set; } = "";

    [ProtoMember(8)]
    public PurchaseChannel Channel { get; set; }

    /// The bought offer's row.
    [ProtoMember(9)]
    public int SourceID { get; set; }

    [ProtoMember(10)]
    public float Price { get; set; }
}

/// A goods bag on sale.
[ProtoContract]
public sealed class OnSaleGoodsBagInfo
{
    [ProtoMember(1)]
    public DateTime RefreshTime { get; set; }

    [ProtoMember(2)]
    public int SameID { get; set; }

    public GoodsBagSource? Source => ConfigCache.GoodsBagConfig.GetBagBySameID(SameID);
    public GoodsBagType Type => ConfigCache.GoodsBagConfig.GetTypeBySameID(SameID);
    public double RefreshIntervalInHour => ConfigCache.GoodsBagConfig.GetRefreshIntervalInHour(Type);
    public DateTime NextRefreshTime => RefreshTime.AddHours(RefreshIntervalInHour);
}

/// The player's purchases of one kind of goods bag.
[ProtoContract]
public sealed class GoodsBagPurchaseInfo
{
    [ProtoMember(1)]
    public DateTime RefreshTime { get; set; }

    [ProtoMember(2)]
    public int PurchasedCount { get; set; }
}

/// When the player reached a level: level offers run from there.
[ProtoContract]
public sealed class LevelAchieveInfo
{
    [ProtoMember(1)]
    public int Level { get; set; }

    [ProtoMember(2)]
    public DateTime AchieveUtcTime { get; set; }
}

[ProtoContract]
public sealed class VipInfo
{
    /// The smallest date: never was VIP.
    [ProtoMember(1)]
    public DateTime EndTime { get; set; }

    [ProtoMember(2)]
    public DateTime LastTimeGetDailyReward { get; set; }
}

/// A guardian that the player has lit at some time.
[ProtoContract]
public sealed class VipGuardianInfo
{
    [ProtoMember(1)]
    public int GuardianID { get; set; }

    [ProtoMember(2)]
    public DateTime EndTime { get; set; }
}

/// The rewarded videos of the day.
[ProtoContract]
public sealed class AdrionInfo
{
    [ProtoMember(1)]
    public DateTime LastViewUtcTime { get; set; }

    [ProtoMember(2)]
    public int TodayViewCount { get; set; }

    [ProtoMember(3)]
    public AdrionSource? Source { get; set; }

    /// Videos of the server's present day.
    public int viewcount => Day(LastViewUtcTime) == Day(SystemClock.UtcNow) ? TodayViewCount : TodayViewCount = 0;
    public bool islimited => Source is { } rules && viewcount >= rules.LimitViewCountPerDay;

    /// Without a video yet there is no day.
    static DateTime Day(DateTime time) => time == DateTime.MinValue ? time : (time + SystemClock.Server_Span).Date;
}

/// The rules of rewarded videos; the server sends them, no table holds them.
[ProtoContract]
public sealed class AdrionSource : ISource
{
    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public string SourceName { get; set; } = "";

    [ProtoMember(3)]
    public int LimitViewCountPerDay { get; set; }

    /// The last one serves every later video.
    [ProtoMember(4)]
    public GamerCommand[] rewards { get; set; } = [];

    int ISource.SourceVersion
    {
        get => 0;
        set { }
    }
}

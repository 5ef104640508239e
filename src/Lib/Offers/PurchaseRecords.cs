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

/// <summary>An order for real money, created by the server.</summary>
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

    /// <summary>The row id of the offer that was bought.</summary>
    [ProtoMember(9)]
    public int SourceID { get; set; }

    [ProtoMember(10)]
    public float Price { get; set; }
}

/// <summary>A goods bag on sale.</summary>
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

/// <summary>The player's purchases of one kind of goods bag.</summary>
[ProtoContract]
public sealed class GoodsBagPurchaseInfo
{
    [ProtoMember(1)]
    public DateTime RefreshTime { get; set; }

    [ProtoMember(2)]
    public int PurchasedCount { get; set; }
}

/// <summary>When the player reached a level. Level offers start at that time.</summary>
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
    /// <summary>DateTime.MinValue if the player never was VIP.</summary>
    [ProtoMember(1)]
    public DateTime EndTime { get; set; }

    [ProtoMember(2)]
    public DateTime LastTimeGetDailyReward { get; set; }
}

/// <summary>A guardian that the player has lit at least once.</summary>
[ProtoContract]
public sealed class VipGuardianInfo
{
    [ProtoMember(1)]
    public int GuardianID { get; set; }

    [ProtoMember(2)]
    public DateTime EndTime { get; set; }
}

/// <summary>The player's rewarded videos of the day.</summary>
[ProtoContract]
public sealed class AdrionInfo
{
    [ProtoMember(1)]
    public DateTime LastViewUtcTime { get; set; }

    [ProtoMember(2)]
    public int TodayViewCount { get; set; }

    [ProtoMember(3)]
    public AdrionSource? Source { get; set; }

    /// <summary>Videos watched on the current server day.</summary>
    public int viewcount => Day(LastViewUtcTime) == Day(SystemClock.UtcNow) ? TodayViewCount : TodayViewCount = 0;
    public bool islimited => Source is { } rules && viewcount >= rules.LimitViewCountPerDay;

    /// <summary>The server date at this time. Returns DateTime.MinValue (no video yet) unchanged, because a negative time zone would throw.</summary>
    static DateTime Day(DateTime time) => time == DateTime.MinValue ? time : (time + SystemClock.Server_Span).Date;
}

/// <summary>The rules of rewarded videos. The server sends them; they aren't in the tables.</summary>
[ProtoContract]
public sealed class AdrionSource : ISource
{
    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public string SourceName { get; set; } = "";

    [ProtoMember(3)]
    public int LimitViewCountPerDay { get; set; }

    /// <summary>The reward for each video of the day, in order. All further videos give the last one.</summary>
    [ProtoMember(4)]
    public GamerCommand[] rewards { get; set; } = [];

    int ISource.SourceVersion
    {
        get => 0;
        set { }
    }
}

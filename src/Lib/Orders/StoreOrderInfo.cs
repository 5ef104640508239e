namespace Morvex.Lib;

/// <summary>A store-order customer and the customer's current order.</summary>
[ProtoContract]
public class StoreOrderInfo
{
    StoreOrderSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public DateTime NextOrderValidTime { get; set; }

    [ProtoMember(3)]
    public int AcceptCount { get; set; }

    [ProtoMember(4)]
    public int RefuseCount { get; set; }

    [ProtoMember(5)]
    public List<StoreOrderRequireItem> RequireItems { get; set; } = [];

    [ProtoMember(6)]
    public DateTime CurOrderEndTime { get; set; }

    [ProtoMember(7)]
    public DateTime CurOrderAcceptEndTime { get; set; }

    [ProtoMember(8)]
    public int OrderCDHours { get; set; }

    [ProtoMember(9)]
    public StoreOrderState State { get; set; }

    [ProtoMember(10)]
    public List<GamerCommand> RewardItems { get; set; } = [];

    [ProtoMember(11)]
    public int FavorValue { get; set; }

    [ProtoMember(12)]
    public int PartDoneCount { get; set; }

    [ProtoMember(13)]
    public int FullDoneCount { get; set; }

    public StoreOrderSource? Source => source ??= ConfigCache.StoreOrderConfig.Orders.GetBySourceID(DataID);

    public bool HaveSubmitAll => RequireItems.TrueForAll(item => item.HaveSubmitted);

    public int GetSubmitCount => RequireItems.Count(item => item.HaveSubmitted);

    /// <summary>Experience for the items delivered so far, or for all of them if `onlyshow` is set.</summary>
    public int GetGainExp(bool onlyshow) =>
        RequireItems.Where(item => onlyshow || item.HaveSubmitted).Sum(item => item.Count * Trade.SaleExp(new(item.DataID, item.eQuality)));

    /// <summary>The rewards earned so far, one for each requirement that was delivered.</summary>
    public List<GamerCommand> GetGainRewardItems() => [.. RewardItems.Take(GetSubmitCount)];

    /// <summary>The customer's weight when the next order is drawn. It rises with how much the customer likes the shop.</summary>
    public int AssignWeight
    {
        get
        {
            var config = ConfigCache.StoreOrderConfig;
            return (int)
                MathF.Ceiling(MathF.Pow(config.FavorWeightBase, MathF.Pow(FavorValue, config.FavorWeightParam)) + config.FavorWeightFix);
        }
    }

    /// <summary>The time from accepting the order to its deadline. It rises with the number of items and their levels.</summary>
    public TimeSpan DealingTime =>
        TimeSpan.FromMinutes(
            RequireItems.Sum(item => item.Count * ((item.Source?.Level ?? 0) + 1)) * GlobalVar.StoreOrderEndTimePerRequireItemMinutes
        );

    public bool IsWaitingAccept => State == StoreOrderState.WaitAccept && SystemClock.UtcNow < CurOrderAcceptEndTime;
}

[ProtoContract]
public class StoreOrderRequireItem
{
    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public Quality eQuality { get; set; }

    [ProtoMember(3)]
    public int Count { get; set; }

    [ProtoMember(4)]
    public bool HaveSubmitted { get; set; }

    public EquipmentSource? Source => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(DataID);
}

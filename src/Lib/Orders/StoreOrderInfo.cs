namespace Morvex.Lib;

/// A store-order customer and the order that it has now.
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

    /// What the order pays in experience: for the pieces handed in, or for all of them.
    public int GetGainExp(bool onlyshow) =>
        RequireItems.Where(item => onlyshow || item.HaveSubmitted).Sum(item => item.Count * Trade.SaleExp(new(item.DataID, item.eQuality)));

    /// Rewards belong to the requirements by place.
    public List<GamerCommand> GetGainRewardItems() => [.. RewardItems.Take(GetSubmitCount)];

    /// How likely the customer is the next to order: the more so, the better it likes the shop.
    public int AssignWeight
    {
        get
        {
            var config = ConfigCache.StoreOrderConfig;
            return (int)
                MathF.Ceiling(MathF.Pow(config.FavorWeightBase, MathF.Pow(FavorValue, config.FavorWeightParam)) + config.FavorWeightFix);
        }
    }

    /// From accepting it to its deadline: the more pieces and the finer, the longer.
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

/*
 * Holds a store order's state, deadlines, required items and rewards in serializable form.
 * GameFormula.GetStoreOrderGainCoin works out the payment from RequireItems. As the ProtoMember
 * numbers identify fields in the data, existing ones must not be reassigned.
 */
using ProtoBuf;

namespace Morvex.Lib;

/// A store-order customer and the order that it has now.
[ProtoContract]
public class StoreOrderInfo
{
    [ProtoMember(1)] public int DataID { get; set; }
    [ProtoMember(2)] public DateTime NextOrderValidTime { get; set; }
    [ProtoMember(3)] public int AcceptCount { get; set; }
    [ProtoMember(4)] public int RefuseCount { get; set; }
    /// <summary>
    /// StoreOrderSubmit names an item by its index, so both sides need the same order.
    /// </summary>
    [ProtoMember(5)] public List<StoreOrderRequireItem> RequireItems { get; set; } = [];
    [ProtoMember(6)] public DateTime CurOrderEndTime { get; set; }
    [ProtoMember(7)] public DateTime CurOrderAcceptEndTime { get; set; }
    [ProtoMember(8)] public int OrderCDHours { get; set; }
    [ProtoMember(9)] public StoreOrderState State { get; set; }
    [ProtoMember(10)] public List<GamerCommand> RewardItems { get; set; } = [];
    [ProtoMember(11)] public int FavorValue { get; set; }
    [ProtoMember(12)] public int PartDoneCount { get; set; }
    [ProtoMember(13)] public int FullDoneCount { get; set; }
}

[ProtoContract]
public class StoreOrderRequireItem
{
    [ProtoMember(1)] public int DataID { get; set; }
    [ProtoMember(2)] public Quality eQuality { get; set; }
    [ProtoMember(3)] public int Count { get; set; }
    /// <summary>
    /// Covers the whole Count: an item is paid for in full or, until submitted, not at all.
    /// </summary>
    [ProtoMember(4)] public bool HaveSubmitted { get; set; }
}

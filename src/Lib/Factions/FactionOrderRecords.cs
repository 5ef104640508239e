/*
 * Models a faction order, its item lines and the members' appeals for help with it, as protobuf
 * records. An order is filled once by Init, and its phase is then derived from AcceptTime and
 * EndTime, where DateTime.MinValue means that the step hasn't happened. SetAccepted and
 * ResetAccepted change the phase, while CanSubmitItem and AcceptExpired also compare with
 * SystemClock.UtcNow, so their answers change without any write. An appeal carries its own line,
 * count and deadline, so it can be judged without the order at hand.
 */
using System.Globalization;

namespace Morvex.Lib;

/// <summary>One line of a faction order: an item, and how many were delivered.</summary>
[ProtoContract]
public sealed class LegionOrderPurchaseItem
{
    [ProtoMember(1)]
    public int EquipmentID { get; set; }

    [ProtoMember(2)]
    public Quality eQuality { get; set; }

    [ProtoMember(3)]
    public int SubmittedCount { get; set; }

    /// <summary>
    /// Built from id and quality alone, so it stays the same while SubmittedCount grows.
    /// </summary>
    public EquipmentKey Key => new(EquipmentID, eQuality);

    /// <summary>
    /// Writes the three numbers in the order that Parse reads them, with the quality as its number:
    /// id 1203, quality 2 and count 5 give "1203,2,5". Change both methods together.
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{EquipmentID},{(int)eQuality},{SubmittedCount}");

    /// <summary>
    /// Returns null if there are fewer than three parts or one of the first three isn't an integer.
    /// Further parts are ignored, so "1203,2,5,9" reads like "1203,2,5".
    /// </summary>
    public static LegionOrderPurchaseItem? Parse(string text)
    {
        var parts = text.Split(',');
        return
            parts.Length >= 3
            && int.TryParse(parts[0], CultureInfo.InvariantCulture, out int id)
            && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int quality)
            && int.TryParse(parts[2], CultureInfo.InvariantCulture, out int count)
            ? new()
            {
                EquipmentID = id,
                eQuality = (Quality)quality,
                SubmittedCount = count,
            }
            : null;
    }
}

/// <summary>A faction's order: every line asks for PuchaseCount items.</summary>
[ProtoContract]
public sealed class LegionOrderInfo
{
    [ProtoMember(1)]
    public int LegionID { get; set; }

    [ProtoMember(2)]
    public DateTime CreateTime { get; set; }

    /// <summary>DateTime.MinValue until the order is accepted. <see cref="EndTime"/> is DateTime.MinValue until it has ended.</summary>
    [ProtoMember(3)]
    public DateTime AcceptTime { get; set; }

    [ProtoMember(4)]
    public int DurationInMinutes { get; set; }

    [ProtoMember(5)]
    public DateTime EndTime { get; set; }

    [ProtoMember(6)]
    public int PuchaseCount { get; set; }

    [ProtoMember(7)]
    public List<LegionOrderPurchaseItem> PurchaseItems { get; set; } = [];

    [ProtoMember(8)]
    public List<GamerCommand> StageRewards { get; set; } = [];

    public bool HaveAccepted => AcceptTime != DateTime.MinValue;
    /// <summary>
    /// An EndTime without an AcceptTime doesn't count as ended.
    /// </summary>
    public bool HasEnd => EndTime != DateTime.MinValue && HaveAccepted;
    /// <summary>
    /// Only meaningful once the order is accepted; before that it lies in year 1, which is why
    /// CanSubmitItem tests HaveAccepted first.
    /// </summary>
    public DateTime SubmitDeadline => AcceptTime.AddMinutes(DurationInMinutes);
    /// <summary>
    /// The deadline itself is already too late: accepted at 10:00 with 90 minutes, the order takes
    /// items until just before 11:30. Completion isn't tested here, so a full order stays open
    /// until EndTime is set.
    /// </summary>
    public bool CanSubmitItem => HaveAccepted && !HasEnd && SubmitDeadline > SystemClock.UtcNow;
    /// <summary>
    /// Measures the offer's age from CreateTime and ignores AcceptTime, so an accepted order also
    /// reads true once the configured minutes have passed. Combine it with HaveAccepted where that
    /// matters.
    /// </summary>
    public bool AcceptExpired => CreateTime.AddMinutes(ConfigCache.LegionConfig.OrderData.CDTime_Mins) < SystemClock.UtcNow;
    /// <summary>
    /// Lines are checked one by one, so a surplus on one doesn't make up for another: with
    /// PuchaseCount 10, deliveries of 12 and 8 aren't complete. An order without lines counts as
    /// complete.
    /// </summary>
    public bool HasCompleted => PurchaseItems.All(line => line.SubmittedCount >= PuchaseCount);

    /// <summary>Fills the order, reading its lines and rewards from their text forms. Returns false if a line can't be read.</summary>
    public bool Init(
        int legionID,
        DateTime createTime,
        DateTime acceptTime,
        DateTime endTime,
        int duration,
        int count,
        string[] lines,
        string[] rewards
    )
    {
        (LegionID, CreateTime, AcceptTime, EndTime, DurationInMinutes, PuchaseCount) = (
            legionID,
            createTime,
            acceptTime,
            endTime,
            duration,
            count
        );
        // Empty texts are skipped instead of failing the order. Lines and rewards are appended to
        // the lists, so call Init on a new object; a second call would add them twice.
        foreach (string text in lines.Where(text => text != ""))
        {
            // By now the ids, dates and earlier lines are already set, so after false the object
            // is partly filled and should be dropped.
            if (LegionOrderPurchaseItem.Parse(text) is not { } line)
                return false;
            PurchaseItems.Add(line);
        }
        // Rewards are treated more leniently than lines: one that comes out as type None is left
        // out and Init still succeeds.
        StageRewards.AddRange(
            rewards.Where(text => text != "").Select(GamerCommand.FromString).Where(reward => reward.Type != GamerCommandType.None)
        );
        return true;
    }

    /// <summary>
    /// Clearing EndTime reopens an order that had ended, with a deadline counted from the new time.
    /// Delivered counts stay as they are.
    /// </summary>
    public void SetAccepted(DateTime time) => (AcceptTime, EndTime) = (time, DateTime.MinValue);

    /// <summary>
    /// Turns the order back into an offer. CreateTime is kept, so the offer's expiry still counts
    /// from its creation.
    /// </summary>
    public void ResetAccepted() => (AcceptTime, EndTime) = (DateTime.MinValue, DateTime.MinValue);
}

/// <summary>A member's request for help with one line of an order.</summary>
[ProtoContract]
public sealed class FirmLegionOrderAppealInfo
{
    [ProtoMember(1)]
    public int UserID { get; set; }

    [ProtoMember(2)]
    public int LegionID { get; set; }

    [ProtoMember(3)]
    public int RequestItemIndex { get; set; }

    [ProtoMember(4)]
    public DateTime CreateTime { get; set; }
}

/// <summary>How much one member has donated to an appeal in total.</summary>
[ProtoContract]
public sealed class FirmLegionOrderAppealHistoryInfo
{
    [ProtoMember(1)]
    public int DonatorID { get; set; }

    [ProtoMember(2)]
    public int DonateCount { get; set; }

    [ProtoMember(3)]
    public DateTime OccurredTime { get; set; }
}

/// <summary>An appeal, identified by player and faction. A message carries it as several values.</summary>
[ProtoContract]
public sealed class FirmLegionOrderAppeal : IMessageArgument<FirmLegionOrderAppeal>
{
    [ProtoMember(1, IsRequired = true)]
    public FirmLegionOrderAppealInfo OrderAppealInfo { get; set; } = new();

    [ProtoMember(2)]
    public List<FirmLegionOrderAppealHistoryInfo> DonateHistories { get; set; } = [];

    [ProtoMember(3, IsRequired = true)]
    public LegionOrderPurchaseItem PurchaseItem { get; set; } = new();

    [ProtoMember(4)]
    public DateTime SubmitDeadline { get; set; }

    [ProtoMember(5)]
    public int PurchaseCount { get; set; }

    /// <summary>
    /// Negative if more was delivered than asked for: 10 asked and 12 submitted give -2.
    /// </summary>
    public int Missing => PurchaseCount - PurchaseItem.SubmittedCount;

    /// <summary>
    /// RequestItemIndex isn't compared, so two appeals of one player for different lines of the
    /// same faction would both match.
    /// </summary>
    public bool Is(int userID, int legionID) => OrderAppealInfo.UserID == userID && OrderAppealInfo.LegionID == legionID;

    /// <summary>
    /// Null if this member hasn't donated yet.
    /// </summary>
    public FirmLegionOrderAppealHistoryInfo? GetDonateHistory(int donatorID) => DonateHistories.Find(entry => entry.DonatorID == donatorID);

    /// <summary>
    /// The values go out by position, without names, so this order is the message format and
    /// ReadFrom must take them in the same one.
    /// </summary>
    void IMessageArgument<FirmLegionOrderAppeal>.AddTo(Message message)
    {
        message.AddObj(OrderAppealInfo);
        message.AddObj(DonateHistories);
        message.AddObj(PurchaseItem);
        message.AddDateTime(SubmitDeadline);
        message.AddInt(PurchaseCount);
    }

    /// <summary>
    /// Each Next call takes the following value, and C# runs the initializers in written order.
    /// Sorting these lines differently would therefore read the wrong values.
    /// </summary>
    static FirmLegionOrderAppeal? IMessageArgument<FirmLegionOrderAppeal>.ReadFrom(ref MessageReader from) =>
        !from.HasRecord
            ? null
            : new()
            {
                OrderAppealInfo = from.Next<FirmLegionOrderAppealInfo>(),
                DonateHistories = from.Next<List<FirmLegionOrderAppealHistoryInfo>>(),
                PurchaseItem = from.Next<LegionOrderPurchaseItem>(),
                SubmitDeadline = from.Next<DateTime>(),
                PurchaseCount = from.Next<int>(),
            };
}

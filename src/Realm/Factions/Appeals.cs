namespace Morvex.Realm;

[ProtoContract]
public sealed class AppealBook
{
    [ProtoMember(1)]
    public List<FirmLegionOrderAppeal> Open { get; } = [];

    /// <summary>When the neighbours next look at the appeals.</summary>
    [ProtoMember(2)]
    public DateTime NextLook { get; set; }

    /// <summary>When a neighbour may ask again, after one has got everything they asked for.</summary>
    [ProtoMember(3)]
    public DateTime NextRequest { get; set; }
}

public sealed partial class GameServer
{
    /// <summary>The appeals of the player's guild, or null if the player has none.</summary>
    public Appeals? AppealsOf(Player player) => player.Card.GuildId > 0 ? new(this, player.Card.GuildId) : null;
}

/// <summary>
/// The appeals of one guild. Every change is sent to all its members. A player's appeal always has the same count as the line of their order.
/// </summary>
public sealed class Appeals(GameServer server, int guildId)
{
    string Name => $"appeals {guildId}";

    public AppealBook Book => server.Record<AppealBook>(Name);
    public Guild? Guild => server.FindGuild(guildId);

    MessageReceiver Members => server.To(Guild?.MemberIds ?? []);

    public FirmLegionOrderAppeal? Find(int userID, int faction) => Book.Open.Find(appeal => appeal.Is(userID, faction));

    public void Open(FirmLegionOrderAppealInfo who, LegionOrderPurchaseItem line, int count, DateTime deadline)
    {
        var appeal = new FirmLegionOrderAppeal
        {
            OrderAppealInfo = who,
            PurchaseItem = new()
            {
                EquipmentID = line.EquipmentID,
                eQuality = line.eQuality,
                SubmittedCount = line.SubmittedCount,
            },
            PurchaseCount = count,
            SubmitDeadline = deadline,
        };
        Book.Open.Add(appeal);
        Members.Send(FactionMessages.AppealLegionOrderRsl, true, appeal, ErrorType.NoError);
    }

    public void Withdraw(Predicate<FirmLegionOrderAppeal> which)
    {
        foreach (var appeal in Book.Open.FindAll(which))
        {
            Book.Open.Remove(appeal);
            Members.Send(FactionMessages.RemoveLegionOrderAppeal, appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID);
        }
    }

    /// <summary>Deletes the appeals of a guild that no longer exists.</summary>
    public void Forget() => server.Remove(Name);

    /// <summary>Updates the player's appeal after they have delivered some pieces themselves.</summary>
    public void Follow(Player player, LegionOrderInfo order)
    {
        if (Find(player.Id, order.LegionID) is not { } appeal)
            return;
        appeal.PurchaseItem.SubmittedCount = order.PurchaseItems[appeal.OrderAppealInfo.RequestItemIndex].SubmittedCount;
        TellCount(appeal);
    }

    /// <summary>Adds a donation, and returns the donor's total. Call `TellGift` to notify the members.</summary>
    public FirmLegionOrderAppealHistoryInfo Receive(FirmLegionOrderAppeal appeal, int donor, int count, DateTime time)
    {
        var (who, total) = (appeal.OrderAppealInfo, appeal.GetDonateHistory(donor));
        if (total == null)
            appeal.DonateHistories.Add(total = new() { DonatorID = donor });
        (total.DonateCount, total.OccurredTime) = (total.DonateCount + count, time);
        appeal.PurchaseItem.SubmittedCount += count;
        if (server.Find(who.UserID) is { IsNeighbour: false } owner && owner.FactionOrder(who.LegionID) is { } order)
            order.PurchaseItems[who.RequestItemIndex].SubmittedCount = appeal.PurchaseItem.SubmittedCount;
        return total;
    }

    /// <summary>Tells the members about a gift. Sends the whole list, because only that has the donors.</summary>
    public void TellGift(FirmLegionOrderAppeal appeal)
    {
        Members.Send(FactionMessages.SetLegionOrderAppeals, Book.Open);
        TellCount(appeal);
    }

    void TellCount(FirmLegionOrderAppeal appeal) =>
        Members.Send(
            FactionMessages.UpdateLegionOrderAppeal,
            appeal.OrderAppealInfo.UserID,
            appeal.OrderAppealInfo.LegionID,
            appeal.PurchaseItem.SubmittedCount
        );
}

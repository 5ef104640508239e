namespace Morvex.Realm;

[ProtoContract]
public sealed class AppealBook
{
    [ProtoMember(1)]
    public List<FirmLegionOrderAppeal> Open { get; } = [];

    /// When the neighbours next look at the appeals.
    [ProtoMember(2)]
    public DateTime NextLook { get; set; }

    /// From when on a neighbour may ask again, after one got all he wanted.
    [ProtoMember(3)]
    public DateTime NextRequest { get; set; }
}

public sealed partial class GameServer
{
    /// None for a player without a guild.
    public Appeals? AppealsOf(Player player) => player.Card.GuildId > 0 ? new(this, player.Card.GuildId) : null;
}

/// The appeals of one guild. Every change is told to all its members. A player's appeal and the line of his order count alike.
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

    /// For a guild that is no more.
    public void Forget() => server.Remove(Name);

    /// After the player has delivered by himself.
    public void Follow(Player player, LegionOrderInfo order)
    {
        if (Find(player.Id, order.LegionID) is not { } appeal)
            return;
        appeal.PurchaseItem.SubmittedCount = order.PurchaseItems[appeal.OrderAppealInfo.RequestItemIndex].SubmittedCount;
        TellCount(appeal);
    }

    /// Books a gift, and says what that donor has given in all. The members are told by `TellGift`.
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

    /// Only the whole list carries the donors.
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

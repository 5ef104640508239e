/*
 * Checks requests about appeals, and leaves storing and broadcasting them to Appeals, which wraps
 * the guild's saved book. Appeal copies a line of the player's order into that book. Donate takes
 * goods from the donor, books them there and then pays for them. A failed check throws a Refusal,
 * which the handler set with IfRefused turns into a reply. Advance hands over to NeighbourAppeals
 * for what the neighbours do.
 */
namespace Morvex.Realm;

/// <summary>Lets guild members ask for help with one line of a faction's order, and donate to such appeals.</summary>
sealed class AppealArea : Area
{
    /// <summary>What the guild pays for a piece, in percent of its price.</summary>
    const int PricePercent = 110;

    public AppealArea(GameServer server)
        : base(server)
    {
        On(FactionMessages.AppealLegionOrder, Appeal);
        On(FactionMessages.DonateAppealLegionOrder, Donate);
        // DonatedToday must stay ahead of the time stamp: arguments are evaluated from left to
        // right, and it may move that stamp to a new day.
        On(FactionMessages.AskRefreshLegionOrderCount, player =>
            player.Send(
                FactionMessages.UpdateRefreshDonateAppealCount,
                DonatedToday(player),
                player.DetailData.utcTimeRecordAppealOrderDonate
            )
        );
        Hears<GuildJoined>((player, _) => SendLists(player));
        Hears<GuildLeft>(Left);
    }

    public override void SendLists(Player player) =>
        player.Send(FactionMessages.SetLegionOrderAppeals, Server.AppealsOf(player)?.Book.Open ?? []);

    public override void Advance(Player player)
    {
        if (!player.KnowsFactions || Server.AppealsOf(player) is not { } appeals)
            return;
        new NeighbourAppeals(Server, appeals).Look(player, Now);
    }

    /// <summary>Withdraws the appeals of a player who has left the guild. What they were given still counts for their order.</summary>
    void Left(Player player, GuildLeft left)
    {
        // The guild id comes from the deed, whereas SendLists goes by the player's card. If the
        // guild itself is gone, its whole book is deleted.
        var appeals = new Appeals(Server, left.GuildId);
        if (appeals.Guild == null)
            appeals.Forget();
        else
            appeals.Withdraw(appeal => appeal.OrderAppealInfo.UserID == player.Id);
        SendLists(player);
    }

    /// <summary>Number of pieces that the player has donated on the realm's current day.</summary>
    public static int DonatedToday(Player player)
    {
        var (detail, today) = (player.DetailData, Period.Day(Now));
        // The reset is lazy: the first call on a later day sets the count to zero and moves the
        // stamp into that day. Code that adds to the count must therefore call this method first.
        if (today.Follows(detail.utcTimeRecordAppealOrderDonate))
            (detail.AppealOrderDonateCount, detail.utcTimeRecordAppealOrderDonate) = (0, today.Middle);
        return detail.AppealOrderDonateCount;
    }

    Appeals OwnAppeals(Player player) => Server.AppealsOf(player) ?? throw new Refusal(ErrorType.NotInFirm);

    void Appeal(Player player, int faction, int index)
    {
        player.IfRefused(why => player.Send(FactionMessages.AppealLegionOrderRsl, false, null, why));
        var (appeals, order) = (OwnAppeals(player), player.FactionOrder(faction));
        var line = order?.PurchaseItems.ElementAtOrDefault(index);
        // An index outside the order gives a null line, which is refused here, as is a line that
        // already has its pieces.
        Refusal.Unless(
            order is { CanSubmitItem: true } && line != null && line.SubmittedCount < order.PuchaseCount,
            ErrorType.InvalidLegionOrder
        );
        Refusal.Unless(appeals.Find(player.Id, faction) == null, ErrorType.RepeatOperation);
        // Success needs no reply here, because Open sends the result to the guild's members.
        appeals.Open(
            new()
            {
                UserID = player.Id,
                LegionID = faction,
                RequestItemIndex = index,
                CreateTime = Now,
            },
            line,
            order.PuchaseCount,
            order.SubmitDeadline
        );
    }

    void Donate(Player player, int userID, int faction, int count)
    {
        player.IfRefused(why => player.Send(FactionMessages.DonateAppealLegionOrderRsl, false, (int)why, DonatedToday(player), null, 0, 0));
        var appeals = OwnAppeals(player);
        var appeal = appeals.Find(userID, faction);
        Refusal.Unless(appeal is { Missing: > 0 } && appeal.SubmitDeadline > Now, ErrorType.LegionAppealOrderNotExist);
        Refusal.Unless(userID != player.Id, ErrorType.Forbid);
        Refusal.Unless(count <= appeal.Missing, ErrorType.CountLimit);
        Refusal.Unless(DonatedToday(player) + count <= GlobalVar.DonateAppealOrderDailyLimit, ErrorType.DonateCountLimit);
        var line = appeal.PurchaseItem;
        player.HandOver(line.EquipmentID, line.eQuality, count, GainSource.DonateLegionOrder);
        // Adding to the count relies on the limit check above, which has already reset a count
        // from an earlier day. The product is a long so that large sums don't overflow an int
        // before the division. Example: 3 pieces at 250 pay 250 * 3 * 110 / 100 = 825 coins.
        int today = player.DetailData.AppealOrderDonateCount += count,
            coins = (int)((long)line.BasePrice() * count * PricePercent / 100);
        // Receive runs while the arguments are evaluated, so the gift is booked before the reply
        // is sent.
        player.Send(
            FactionMessages.DonateAppealLegionOrderRsl,
            true,
            userID,
            faction,
            appeals.Receive(appeal, player.Id, count, Now),
            today,
            coins
        );
        player.Earn(GainSource.DonateLegionOrder, coins: coins);
        player.Contribute(coins);
        player.EarnCredit(GameFormula.ConvertCreditPointByID(line.EquipmentID, count), GainSource.DonateLegionOrder);
        player.AddExp(FactionRules.ExpFor(line.BasePrice()) * count);
        appeals.TellGift(appeal);
        player.Did(new Donated(count));
    }
}

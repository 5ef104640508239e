/*
 * Runs a store where players spend credit on offers drawn for them, or on a random box. The
 * offers, their sold flags and the next refresh time are kept in DetailData; Draw replaces all
 * three together, and BuySlot uses one index for both lists. Show draws only if the list is empty
 * or the refresh is due, while Renew draws at once for gems. Buying needs a guild, but looking and
 * renewing don't.
 */
namespace Morvex.Realm;

/// <summary>The credit store: offers drawn for each player, and boxes.</summary>
sealed class CreditStoreArea : Area
{
    public CreditStoreArea(GameServer server)
        : base(server)
    {
        On(GuildMessages.AutoAskForNewSlotListData, Show);
        On(GuildMessages.CostAskForNewSlotListData, Renew);
        On(GuildMessages.GetFirmStoreSlotItem, BuySlot);
        On(GuildMessages.GetFirmStoreBoxItem, BuyBox);
    }

    static FirmStoreSource Table => ConfigCache.src_FirmStore;

    /// <summary>Sets up a player who is new to guilds, with enough credit for the most expensive offer and a box.</summary>
    [Prepares("guild")]
    static void NewToGuilds(Player player)
    {
        player.Unlock(Feature.UnlockGameChat);
        player.Unlock(Feature.UnlockFirmFunc);
        player.Guides.RemoveAll(guide => guide.MyGuideSource!.SourceName.StartsWith("Firm"));
        player.DetailData.Credit = Table.SlotItemWeightDataList.Max(offer => offer.Price) + Table.BoxCostPrice;
    }

    void Show(Player player)
    {
        var detail = player.DetailData;
        if (detail.CurrentFirmStoreSlotList.Count == 0 || Due(detail.NextFirmStoreSlotListRefresh))
            Draw(player);
        SendSlots(player);
    }

    /// <summary>Sends the offers. The client treats them all as unsold, so the sold ones are sent after them.</summary>
    static void SendSlots(Player player)
    {
        var detail = player.DetailData;
        player.Send(GuildMessages.UpdateStoreSlotList, detail.Credit, detail.NextFirmStoreSlotListRefresh, detail.CurrentFirmStoreSlotList);
        for (int slot = 0; slot < detail.CurrentFirmStoreSlotSaleOut.Count; slot++)
            if (detail.CurrentFirmStoreSlotSaleOut[slot])
                player.Send(GuildMessages.BuySlotResult, true, slot, detail.Credit);
    }

    void Renew(Player player)
    {
        player.IfRefused(why => player.Send(GuildMessages.RenewSlotResult, why, player.DetailData.Credit));
        // Payment comes before the draw, so a refusal leaves the old offers in place.
        player.Pay(GainSource.RenewFirmStore, gems: Table.RenewCost);
        Draw(player);
        SendSlots(player);
        player.Send(GuildMessages.RenewSlotResult, ErrorType.NoError, player.DetailData.Credit);
    }

    /// <summary>Draws new offers: a group by its weight, then one of its offers by its own weight. None is drawn twice.</summary>
    void Draw(Player player)
    {
        // Holds the offers that can still be drawn. Each drawn one is taken out, so a player who
        // has use for only a few gets fewer than SlotCount.
        var (detail, left) = (player.DetailData, Table.SlotItemWeightDataList.Where(offer => IsOfUse(player, offer.Item!)).ToList());
        detail.CurrentFirmStoreSlotList = [];
        while (detail.CurrentFirmStoreSlotList.Count < Table.SlotCount && left.Count > 0)
        {
            // Groups with no offer left are skipped, because the second draw would otherwise have
            // nothing to choose from.
            var group = Weighted(Table.SlotItemGroupWeightDataList.Where(row => left.Exists(offer => GroupOf(offer) == row.type)), row =>
                row.weight
            );
            var drawn = Weighted(left.Where(offer => GroupOf(offer) == group.type), offer => offer.weight);
            left.Remove(drawn);
            detail.CurrentFirmStoreSlotList.Add(drawn);
        }
        // One unsold flag for each offer actually drawn, not for each of SlotCount, so both lists
        // have the same length.
        detail.CurrentFirmStoreSlotSaleOut = [.. new bool[detail.CurrentFirmStoreSlotList.Count]];
        // Renewing for gems restarts this wait too, because Renew also draws here.
        detail.NextFirmStoreSlotListRefresh = Now.AddMinutes(Table.RenewCDMinutes[0]);
    }

    /// <summary>
    /// Picks a row with a chance of its weight in the sum of weights. The roll starts between 0 and
    /// the sum less 1, and each row takes off its weight until the roll falls below 0. With weights
    /// 2, 3 and 5, a roll of 4 becomes 2, then -1, so the second row is returned. A row of weight 0
    /// is never picked. The rows are walked twice and must come out the same both times; at least
    /// one needs a positive weight.
    /// </summary>
    T Weighted<T>(IEnumerable<T> rows, Func<T, int> weight)
    {
        int roll = Server.Dice.Next(rows.Sum(weight));
        return rows.First(row => (roll -= weight(row)) < 0);
    }

    /// <summary>
    /// The order matters: upgrade items for furniture must be tested before the case that takes the
    /// other upgrade items. Whatever matches no case counts as a decoration.
    /// </summary>
    static FirmBoxGroupType GroupOf(SlotItemWeightData offer) =>
        offer.Item switch
        {
            { Type: GamerCommandType.Add_Resource_Count } => FirmBoxGroupType.Resource,
            { Type: GamerCommandType.Unlock_Blueprints } => FirmBoxGroupType.BluePrints,
            { Type: GamerCommandType.Add_SpecUpgradeItem_Count, Target: (int)UpgradeToolType.Type_Furniture } =>
                FirmBoxGroupType.Item_Furniture,
            { Type: GamerCommandType.Add_SpecUpgradeItem_Count } => FirmBoxGroupType.Item_WorkBench,
            _ => FirmBoxGroupType.Decoration,
        };

    /// <summary>False for a recipe that the player already knows, and for a material that isn't unlocked yet.</summary>
    static bool IsOfUse(Player player, GamerCommand item) =>
        item.Type switch
        {
            GamerCommandType.Unlock_Blueprints => !player.Blueprints.Exists(recipe =>
                recipe.EquipmentDataID == item.Value && recipe.HasUnlock
            ),
            GamerCommandType.Add_Resource_Count => player.DetailData.ResourcesProductionSpeed.ContainsKey((ResourceType)item.Target),
            _ => true,
        };

    static void BuySlot(Player player, int slot)
    {
        // In a refusal the second value is the error code, where a success has the slot.
        player.IfRefused(why => player.Send(GuildMessages.BuySlotResult, false, (int)why, player.DetailData.Credit));
        var detail = player.DetailData;
        if (player.Guild == null)
            throw new Refusal(ErrorType.NotInFirm);
        // A negative or too large slot gives null here and is refused, so the index is in range
        // for the sold flags below.
        if (detail.CurrentFirmStoreSlotList.ElementAtOrDefault(slot) is not { Item: { } item } offer)
            throw new Refusal(ErrorType.InvalidIndex);
        // The use is checked again, because the player may have learned the recipe since the
        // offers were drawn.
        if (detail.CurrentFirmStoreSlotSaleOut[slot] || !IsOfUse(player, item))
            throw new Refusal(ErrorType.SaleOutItem);
        // Paid before the slot is marked as sold, so that a refusal for lack of credit leaves the
        // offer for sale.
        player.PayCredit(offer.Price);
        detail.CurrentFirmStoreSlotSaleOut[slot] = true;
        player.Send(GuildMessages.BuySlotResult, true, slot, detail.Credit);
        player.Give(item, GainSource.FirmStore, show: item.Type != GamerCommandType.Unlock_Blueprints);
    }

    void BuyBox(Player player)
    {
        player.IfRefused(why => player.Send(GuildMessages.BuyBoxResult, false, null, (int)why, player.DetailData.Credit));
        if (player.Guild == null)
            throw new Refusal(ErrorType.NotInFirm);
        player.PayCredit(Table.BoxCostPrice);
        // Rows of no use to the player are left out before the weights are summed, which raises
        // the chances of the others.
        var drawn = Weighted(Table.BoxerWeightDataList.Where(row => IsOfUse(player, row.Item!)), row => row.weight);
        // The upper bound is exclusive, hence the + 1: a mincount of 2 and a maxcount of 4 give 2,
        // 3 or 4.
        var item = new GamerCommand(drawn.Item!.Type, drawn.Item.Target, Server.Dice.Next(drawn.mincount, drawn.maxcount + 1));
        player.Give(item, GainSource.FirmStore);
        player.Send(GuildMessages.BuyBoxResult, true, item, player.DetailData.Credit, 0);
    }
}

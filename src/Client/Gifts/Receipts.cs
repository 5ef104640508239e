namespace Morvex;

/// <summary>Lets the tour check that promised rewards arrive. A receipt is a window that presents them.</summary>
static class Receipts
{
    /// <summary>Presses a button, and expects the promised rewards and a receipt.</summary>
    public static void Receive(this Tour tour, string button, params GamerCommand[] promised)
    {
        tour.Gain(button, promised);
        tour.TakeReceipt();
    }

    /// <summary>Presses the cell of a gift, and expects the gift. Only large gifts have a receipt.</summary>
    public static void Take(this Tour tour, string cell, GamerCommand gift)
    {
        tour.Gain(cell, gift);
        if (!gift.IsSmall())
            tour.TakeReceipt();
    }

    /// <summary>Presses a button, and expects rewards without a receipt, such as an outfit.</summary>
    public static void Gain(this Tour tour, string button, params GamerCommand[] promised)
    {
        var due = promised
            .GroupBy(static one => (one.Type, one.Target))
            .Select(static same => (Kind: same.First(), Count: Held(same.First()) + same.Sum(Pieces)))
            .ToList();
        tour.Press(button);
        foreach (var (kind, count) in due)
            tour.Until($"{count} of {RewardFacts.Name(kind)}", () => Held(kind) == count);
    }

    /// <summary>Waits for receipts and closes them. Furniture and equipment have windows of their own, and several may follow each other.</summary>
    public static void TakeReceipt(this Tour tour)
    {
        tour.Until("a receipt", Shown);
        tour.Rest(1.5f);
        tour.Until("the receipts to be put away", () => !Shown() || tour.TakeNews() && !Shown());

        bool Shown() => tour.Sees<GetItem>() || tour.Sees<UnlockNewFurniture>() || tour.Sees<GainRewardEquip>();
    }

    static int Pieces(GamerCommand reward) => reward.Type == GamerCommandType.Add_Hero_Avatar ? 1 : reward.Value;

    static long Held(GamerCommand kind) =>
        kind.Type switch
        {
            GamerCommandType.Add_Coin => Me.DetailData.LongCoin,
            GamerCommandType.Add_Currency => Me.Currency,
            GamerCommandType.Add_FurnitureCoin => Me.DetailData.FurnitureCoin,
            GamerCommandType.Add_Item_Count => Me.GetMyItem(kind.Target)?.Count ?? 0,
            GamerCommandType.Add_SpecResource_Count => Me.getSpecResourceCount(kind.Target),
            GamerCommandType.Add_SpecUpgradeItem_Count => Me.GetUpgradeToolCount((UpgradeToolType)kind.Target),
            GamerCommandType.Add_Decoration_Count => Me.GetOwnFurnitureCount(FurnitureType.Decoration, kind.Target),
            GamerCommandType.Add_Hero_Avatar => Me
                .DetailData.HeroInfos.Find(hero => hero.DataID == kind.Target)!
                .UnlockedAvatarIDList.Count,
            _ when GamerCommandHelper.GetRewardEquipmentSource(kind) is { } piece => Me.getEquipmentCount(piece.SourceID),
            _ => throw new NotSupportedException($"{nameof(Receipts)}.{nameof(Held)} does not know how to count {kind.Type}."),
        };
}

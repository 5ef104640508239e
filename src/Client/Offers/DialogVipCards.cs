/*
 * Opens a window with one cell per VIP card from the configuration, marks one card as chosen and
 * hands it to PurchaseManager on confirmation. Open loads the prefab and then runs UpdateShow,
 * which fills the cells and chooses the first card; switching on a toggle later leads to Choose as
 * well. OnClickConfirm works from the card kept in `chosen`. The notifier is bound in OnWindowOpen
 * and unbound in OnWindowClose, and a BuyVipCardResult in between closes the window.
 */
namespace Morvex;

/// <summary>The VIP cards side by side, and the button that buys the chosen one.</summary>
public sealed class DialogVipCards : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/DialogVipCards.prefab";
    const float ChosenSize = 1.06f;

    public CellVipCard Card;
    public Text DaysLeft,
        Price;

    readonly List<CellVipCard> cells = [];
    VipCardSource? chosen;

    public static void Open() =>
        UIManager.Instance?.OpenWindow<DialogVipCards>(PrefabFile, made => made.Get<DialogVipCards>()!.UpdateShow());

    public void CloseMe() => UIManager.TryCloseWindow<DialogVipCards>();

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        AudioManager.TryPlaySFX(AudioManager.sound_page);
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.BuyVipCardResult)]
    public void OnBought(GameEvent e) => CloseMe();

    public void UpdateShow()
    {
        DaysLeft.Value = MultiStringHelper.Format("TimeFormat7", Me.LeftVipDays);
        SystemUIHelper.FillCells(ConfigCache.VipCardSourceArray, cells, Card, (cell, card) =>
        {
            cell.UpdateShow(card);
            cell.Object.Name = $"Card{card.SourceID}";
            cell.Object.Get<Toggle>()!
                .Changed.Set(on =>
                {
                    // The toggle that loses its mark reports a change too, and that must not
                    // choose its card.
                    if (on)
                        Choose(card);
                });
        });
        // With an empty table `chosen` stays null in a new window, and OnClickConfirm then does
        // nothing.
        if (ConfigCache.VipCardSourceArray is [var first, ..])
            Choose(first);
    }

    void Choose(VipCardSource card)
    {
        (chosen, Price.Value) = (card, PurchaseManager.Money(card.CostPrice));
        // Cells and rows are paired by position, so the cells must stay in the order of the table.
        foreach (var (cell, row) in cells.Zip(ConfigCache.VipCardSourceArray))
        {
            // Choose runs from a toggle's own Changed handler. A change raised here for the chosen
            // row would call Choose again, hence the quiet setter.
            cell.Object.Get<Toggle>()!.SetQuietly(row == card);
            cell.Transform.ScaleTo(row == card ? ChosenSize : 1, GlobalVar.DefaultAnimTime);
        }
    }

    public void OnClickConfirm()
    {
        int limit = ConfigCache.VipGuardianConfig.DaysLimit;
        if (chosen == null)
            return;
        // The limit itself is still allowed. With a limit of 100 and 80 days left, a card of 20
        // days is bought (100 <= 100), while one of 30 days only brings up the message.
        if (Me.LeftVipDays + chosen.Days <= limit)
            PurchaseManager.BuyVipCard(chosen);
        else
            WindowFloatup.Add(MultiStringHelper.Format("VipTimeLimit1", limit));
    }
}

/// <summary>What a VIP card costs and brings.</summary>
public sealed class CellVipCard : Component
{
    const int Pictures = 3;

    public Image Picture;
    public Text Name,
        Price,
        Days,
        Gems,
        Fire,
        Daily,
        Total;

    public void UpdateShow(VipCardSource card)
    {
        // IDs outside the range of pictures use the nearest one: 0 shows vip_card_1, and 5 shows
        // vip_card_3.
        SystemUIHelper.UpdateSpriteAsync(Picture, $"Assets/Sprites/UI/Pay/vip_card_{Math.Clamp(card.SourceID, 1, Pictures)}.png");
        (Name.Value, Price.Value, Days.Value) = (
            MultiStringHelper.GetVippCardName(card.SourceID),
            PurchaseManager.Money(card.CostPrice),
            MultiStringHelper.Format("TimeFormat7", card.Days)
        );
        (Gems.Value, Fire.Value) = (
            MultiStringHelper.Format("Vip_GemsNow", card.InstantlyCurrency),
            MultiStringHelper.Format("Vip_Flames", card.Fire)
        );
        // The daily gems come from the shared guardian configuration, not from the card's row, so
        // they are the same on each card.
        Daily.Value = MultiStringHelper.Format("Vip_GemsDaily", ConfigCache.VipGuardianConfig.DailyCurrency);
        Total.Value = MultiStringHelper.Format("Vip_GemsInAll", card.TotalCanGetCurrency);
    }
}

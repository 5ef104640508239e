/*
 * Previews a floor or wallpaper in the shop itself while a window asks the player to take or
 * refuse it. Open hands the skin to ShopController as the one being edited, and closing the window
 * resets that edit. Without isBuy, ConfirmClick goes straight to Apply, while a purchase passes
 * through a cost dialog and Pay first.
 */
namespace Morvex;

/// <summary>Shows a floor or wallpaper in the shop before it is bought or used.</summary>
public sealed class ConfirmShopAvatar : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Furniture/ConfirmShopAvatar.prefab";

    public Text Name;

    bool isBuy;
    ShopAvatarSource Source;

    public static void Open(bool buy, ShopAvatarSource source) =>
        UIManager.Instance?.OpenWindow<ConfirmShopAvatar>(
            PrefabFile,
            root =>
            {
                var window = root.Get<ConfirmShopAvatar>()!;
                (window.isBuy, window.Source) = (buy, source);
                window.Name.Value = SkinName(source);
                ShopController.Instance?.SetEditingShopAvatar(source);
            },
            UIWindowInputType.Sole
        );

    public static void Close() => UIManager.TryCloseWindow<ConfirmShopAvatar>();

    string Question => MultiStringHelper.Format("FirmStoreBuyslot", SkinName(Source));

    static string SkinName(ShopAvatarSource skin) => MultiStringHelper.FurnitureNameFinder(skin.IconName + "_name");

    public void OnWindowOpen() => Hide(true);

    /// <summary>Brings back the old floor or wallpaper unless the new one was taken, however the window is closed.</summary>
    public void OnWindowClose()
    {
        ShopController.Instance?.ResetEditingShopAvatar();
        Hide(false);
    }

    static void Hide(bool hide)
    {
        SystemUIHelper.HideShopMain(hide, nameof(ConfirmShopAvatar));
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, !hide);
    }

    public void CancelClick()
    {
        Close();
        SystemUIHelper.OpenFurnitureList();
    }

    public void ConfirmClick()
    {
        // A price of at least 1 coin decides the dialog: with Coin 500 the player is asked for
        // coins, and with Coin 0 and Currency 20 for 20 of the other currency.
        if (!isBuy)
            Apply();
        else if (Source.Coin < 1)
            SystemUIHelper.CreateCostGemConfirm(Source.Currency, Question, null, Pay);
        else
            SystemUIHelper.CreateCostCoinConfirm(Source.Coin, Question, null, Pay);
    }

    /// <summary>Checks that the player can pay. The realm deducts the price.</summary>
    void Pay()
    {
        // Pay is called back by a dialog, and this window may have closed in the meantime.
        if (!Running)
            return;
        if (Source.Coin < 1 && Me.Currency < Source.Currency)
            SystemUIHelper.CreateWarning_NoCurrency();
        else if (Me.Coin < Source.Coin)
            SystemUIHelper.CreateWarning_ExchangeMoney(Source.Coin, Pay);
        else
            Apply();
    }

    void Apply()
    {
        Me.SetUsingShopAvatar(Source);
        // Must come before Close, because OnWindowClose would otherwise put the old skin back.
        ShopController.Instance?.EndEditingShopAvatar();
        Netware.Instance.SetShopAvatarRequest(Source.SourceID, isBuy);
        Close();
    }
}

/*
 * Sells a slot for coins or gems through one dialog. CreateCostWarning opens the prefab and does
 * all its setup in the callback, where the window's component exists. The caller decides
 * beforehand whether each payment is allowed and supplies the actions; this class only displays
 * the offer and hands over the clicks.
 */
namespace Morvex;

/// <summary>Offers one more slot, for coins or for gems.</summary>
public sealed class WindowSlotWarning : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_SlotWarning.prefab";

    public Text CoinValue,
        CurrencyValue,
        LockLevel;
    public SceneObject CoinPayGroup,
        CurrenyPayGroup,
        LockGroup,
        disablecoin,
        disablegem;
    public Button Close,
        CoinPay,
        CurrenyPay;

    /// <summary>Opens the offer. Each way to pay needs a shopkeeper level, and is hidden if there is no such level.</summary>
    public static void CreateCostWarning(
        int coinvalue,
        int currencyvalue,
        Action? CoinAct,
        Action? CurrencyAct,
        bool cancoin,
        bool cancurrency,
        int coin_use_level,
        int currency_use_level,
        Action<WindowSlotWarning>? onloaded = null
    ) => UIManager.Instance?.OpenWindow<WindowSlotWarning>(PrefabFile, root =>
        {
            var window = root.Get<WindowSlotWarning>()!;
            (window.CoinValue.Value, window.CurrencyValue.Value) = ($"{coinvalue:N0}", $"{currencyvalue:N0}");
            window.Close.Answers(window.CloseWarning, null);
            window.CoinPay.Answers(window.CloseWarning, CoinAct);
            window.CurrenyPay.Answers(window.CloseWarning, CurrencyAct);
            window.CoinPay.ShowPrice("button.primary.pay", coins: coinvalue);
            window.CurrenyPay.ShowPrice("button.spend", gems: currencyvalue);
            (window.disablecoin.Active, window.disablegem.Active) = (!cancoin, !cancurrency);
            // The text names only the level for coins; the level for gems affects just which
            // groups are visible.
            window.LockLevel.Value = MultiStringHelper.Format("PopUpInfo_BuySlot_NeedUseCurrency", coin_use_level);
            // The number of rows serves as the highest level. With 50 rows, a required level of 50
            // shows its group and 51 hides it.
            int levels = ConfigCache.ShopKeeperSourceArray.Length;
            window.CoinPayGroup.Active = coin_use_level <= levels;
            window.CurrenyPayGroup.Active = currency_use_level <= levels;
            // The lock notice needs both groups visible, so it stays hidden when either required
            // level is beyond the table.
            window.LockGroup.Active = !cancoin && coin_use_level <= levels && currency_use_level <= levels;
            // Runs last, so the caller can override anything set above.
            onloaded?.Invoke(window);
        });

    public void CloseWarning() => UIManager.TryCloseWindow<WindowSlotWarning>();
}

using System.Collections;

namespace Morvex;

/// <summary>Payment in builds without a store. The player pays with play money, and the realm on this machine is notified.</summary>
public sealed class PlayMoney : Component
{
    protected override void OnEnable() => Gamer.DelegateOnGetNewPurchase.Add(PlayMoneyDialog.Open);

    protected override void OnDisable() => Gamer.DelegateOnGetNewPurchase.Remove(PlayMoneyDialog.Open);

    /// <summary>True if the address is that of a realm on this machine. No other realm takes play money.</summary>
    static bool IsLocal(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri is { IsLoopback: true, Scheme: "http" };

    /// <summary>Tells the realm whether an order was paid. This can safely be repeated, because an order counts only once.</summary>
    public static IEnumerator Settle(PurchaseInfo order, bool paid, Action<bool> done) =>
        Post(order.ID, order.OrderID, paid ? "paid" : "cancel", answer => done(answer != null));

    /// <summary>Asks how much play money the player has. `done` is never called if there is no answer.</summary>
    public static IEnumerator AskPurse(Action<BeanPurse> done) => Post(Me.UserID, Gamer.AccessToken, "purse", answer =>
        {
            if (int.TryParse(answer, out int content))
                done(new() { Content = content });
        });

    static IEnumerator Post(long subject, string secret, string what, Action<string?> done)
    {
        string address = Me.PurchaseCallbackUrl;
        if (!IsLocal(address))
        {
            done(null);
            yield break;
        }
        var call = Http.Instance.Post(address, ("order", $"{subject}"), ("secret", secret), ("result", what));
        yield return call;
        done(call is { Failed: false, Status: 200 } ? call.Text : null);
    }
}

/// <summary>Asks the player to pay with play money, and says that it isn't real money.</summary>
public sealed class PlayMoneyDialog : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/PlayMoney.prefab";

    public Text Name,
        Price,
        Purse,
        Hint;
    public Button PayButton;

    PurchaseInfo? order;

    public static void Open(PurchaseInfo order) =>
        UIManager.Instance?.OpenModalWindow<PlayMoneyDialog>(PrefabFile, made => made.Get<PlayMoneyDialog>()!.UpdateShow(order));

    public static void Close() => UIManager.TryCloseWindow<PlayMoneyDialog>();

    void UpdateShow(PurchaseInfo order)
    {
        (this.order, PayButton.Interactable) = (order, true);
        Name.Value = NameOf(order);
        Price.Value = MultiStringHelper.Format("MoneyUnit", order.Price);
        (Purse.Value, Hint.Value) = ("", Words("PlayMoney_Hint"));
        UIManager.Instance!.Run(
            PlayMoney.AskPurse(purse =>
            {
                if (this.order == order)
                    ShowPurse(purse, order.Price);
            })
        );
    }

    public void ShowPurse(BeanPurse purse, float price)
    {
        PayButton.Interactable = purse.Holds(price);
        Purse.Value = MultiStringHelper.Format("PlayMoney_Purse", purse.Beans);
        if (purse.DaysUntil(price) is > 0 and var days)
            Hint.Value = MultiStringHelper.Format(days == 1 ? "PlayMoney_EnoughTomorrow" : "PlayMoney_Enough", days);
    }

    /// <summary>Returns the order's name in the player's language. Statistics use other names.</summary>
    static string NameOf(PurchaseInfo order) =>
        order.ItemType switch
        {
            PurchaseItemType.Currency when PurchaseOffer.Find(order.ItemType, order.ItemIdentifier, order.SourceID) is { } offer =>
                $"{Words("ItemName_Currency")} ×{offer.Goods[0].Value:N0}",
            PurchaseItemType.GoodsBag => MultiStringHelper.GetGoodsBagName(order.SourceID),
            PurchaseItemType.VipCard => MultiStringHelper.GetVippCardName(order.SourceID),
            PurchaseItemType.LevelLimit when ConfigCache.LevelPurchaseArray.GetBySourceID(order.SourceID) is { } row =>
                MultiStringHelper.GetTheName($"LevelPurchase_Title_{row.Description}"),
            PurchaseItemType.Cascade => Words("Pay_Steps"),
            PurchaseItemType.BusinessInvest => Words("PlayMoney_Pass"),
            _ => PurchaseManager.PendingItemName(order.ItemType, order.ItemIdentifier, order.SourceID),
        };

    public void Pay()
    {
        if (order is not { } paid)
            return;
        PayButton.Interactable = false;
        Gamer.DelegateOnRequestPlatformPurchase.Raise(call => call(paid));
        // Runs on the manager, because the answer still matters when this window has closed.
        UIManager.Instance!.Run(PlayMoney.Settle(paid, true, done =>
            {
                if (order != paid)
                    return;
                order = null; // paid, or refused for good, for example after half an hour
                if (!done)
                    WindowFloatup.Add(Words("ErrorInfo_BuyFail2"));
                Close();
            }));
    }

    public void Cancel()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Close();
    }

    public void OnWindowOpen() { }

    /// <summary>Cancels the order if it is still open, however the window was closed.</summary>
    public void OnWindowClose()
    {
        if (order is { } open)
            UIManager.Instance!.Run(PlayMoney.Settle(open, false, static _ => { }));
        order = null;
    }
}

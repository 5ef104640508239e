namespace Morvex;

/// The paid offers: goods bags, the growth fund, the pack with steps, and VIP cards.
public sealed partial class WindowPay : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/WindowPay.prefab";

    public Toggle Goods,
        Growbag,
        CascadePurchase,
        vip;
    public PayCell Original;
    public ScrollView Rows;
    public Text Empty;

    readonly List<PayCell> cells = [];
    TickInfo? next;
    int filled;

    public static void Open(int tab) =>
        Open(window =>
        {
            window.UpdateShow();
            window.GotoPage(tab);
        });

    public static void OpenToVip() =>
        Open(static window =>
        {
            window.UpdateShow();
            window.GoToVip();
        });

    static void Open(Action<WindowPay> show)
    {
        SystemUIHelper.CloseAllSetWindow();
        Netware.Instance.RequestOnSaleGoodsBag();
        // A pack may have ended since the server last sent its list.
        Gamer.Instance.UpdateCurCascadePurchaseID();
        UIManager.Instance?.OpenWindow<WindowPay>(PrefabFile, made => show(made.Get<WindowPay>()!));
    }

    public static void Close()
    {
        if (UIManager.TryGetWindow<WindowPay>() == null)
            return;
        ClientNotifier.Instance.NotifyAll(GameLogType.checkbuffer);
        UIManager.TryCloseWindow<WindowPay>();
    }

    public void CloseMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Close();
    }

    protected override void OnCreate()
    {
        foreach (var tab in (Toggle[])[Goods, Growbag, CascadePurchase, vip])
            tab.Changed.Add(on =>
            {
                if (on)
                    ShowPage();
            });
    }

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnPurchaseCompleted.Add(Bought);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnPurchaseCompleted.Remove(Bought);
        Ticks.Instance.Remove(next);
    }

    public void UpdateShow()
    {
        bool sells = Gamer.Instance.CurCascadePurchaseID != -1;
        CascadePurchase.Object.Active = sells;
        if (!sells && CascadePurchase.On)
            Goods.On = true;
    }

    public void GotoPage(int index)
    {
        var tab = index switch
        {
            1 => Growbag,
            2 => CascadePurchase,
            3 => vip,
            _ => Goods,
        };
        if (tab.On)
            ShowPage();
        else
            tab.On = true;
    }

    public void GoToVip() => GotoPage(3);

    /// A page that the player turns to begins at its top, and its rows come one after the other.
    void ShowPage()
    {
        Rows.Offset = default;
        Refresh(new());
        for (int i = 0; i < filled; i++)
        {
            var opacity = cells[i].Object.GetOrAdd<Opacity>();
            opacity.KillTweens();
            opacity.Alpha = 0;
            opacity.FadeTo(1, 0.14f).Delay(0.025f * Math.Min(i, 6)).Ease(Ease.OutCubic);
        }
    }

    void Bought(PurchaseInfo order) => Refresh(new());

    [
        Observer(GameLogType.UpdateOnSaleGoodsBag),
        Observer(GameLogType.UpdateGoodsBagPurchasedInfo),
        Observer(GameLogType.BuyGrowthFundResult)
    ]
    [
        Observer(GameLogType.GetGrowthFundLevelRewardResult),
        Observer(GameLogType.BuyVipCardResult),
        Observer(GameLogType.GetVipDailyRewardResult)
    ]
    public void Refresh(GameEvent e)
    {
        Ticks.Instance.Remove(next);
        (next, filled) = (null, 0);
        Original.Object.Active = false;
        if (Growbag.On)
            ShowFund();
        else if (CascadePurchase.On)
            ShowSteps();
        else if (vip.On)
            ShowVip();
        else
            ShowBags();
        SystemUIHelper.HideOtherObj(filled, cells);
        Empty.Object.Active = filled == 0;
    }

    PayCell Row() => SystemUIHelper.GetObj(filled++, cells, Original);
}

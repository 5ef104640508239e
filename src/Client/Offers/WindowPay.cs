namespace Morvex;

/// <summary>The paid offers: goods bags, the growth fund, the pack with steps, and VIP.</summary>
public sealed class WindowPay : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Pay/WindowPay.prefab";
    const int VipPage = 3;

    /// <summary>Tabs. Each shows its page while it is on.</summary>
    public Toggle Goods,
        Growbag,
        CascadePurchase,
        vip;
    public PanelSellPackage _PanelSellPackage;

    public static void Open(int tab)
    {
        Netware.Instance.RequestOnSaleGoodsBag();
        // A pack may have ended since the server last sent its list.
        Me.UpdateCurCascadePurchaseID();
        if (UIManager.TryGetWindow<WindowPay>() is { } open)
        {
            open.GotoPage(tab);
            return;
        }
        SystemUIHelper.CloseAllSetWindow();
        UIManager.Instance?.OpenWindow<WindowPay>(PrefabFile, made => made.Get<WindowPay>()!.GotoPage(tab));
    }

    public static void OpenToVip() => Open(VipPage);

    public static void Close() => UIManager.TryCloseWindow<WindowPay>();

    public void CloseMe() => Close();

    public void OnWindowClose()
    {
        _PanelSellPackage.DoClean();
        if (Gamer.Maybe != null)
            ClientNotifier.Instance.NotifyAll(GameLogType.checkbuffer);
    }

    /// <summary>Hides the tabs of what isn't on sale.</summary>
    public void UpdateShow()
    {
        (CascadePurchase.Object.Active, Growbag.Object.Active) = (Me.CurCascadePurchaseID != -1, ConfigCache.GrowthFundConfig != null);
        vip.Object.Active = ConfigCache.VipCardSourceArray.Length > 0;
        if (CascadePurchase.On && !CascadePurchase.Object.Active)
            Goods.On = true;
    }

    public void GotoPage(int index)
    {
        UpdateShow();
        (
            index switch
            {
                1 => Growbag,
                2 => CascadePurchase,
                VipPage => vip,
                _ => Goods,
            }
        ).On = true;
    }

    public void GoToVip() => GotoPage(VipPage);
}

using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>The dungeon's shop, with one list for gems and one for dungeon coins. Slides in if it is opened from the overview.</summary>
public sealed class PanelSecretShop : Component, IWindow
{
    /// <summary>Where the keeper stands when the shop has slid in, and when it lies over the board.</summary>
    const float KeeperBesideMap = -260,
        KeeperOverBoard = -200;

    /// <summary>Shortest time between two requests for the lists.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(5);

    sealed class Remembered
    {
        public bool inCurrencyShop = true;
    }

    public Image MainBG;
    public RectTransform MainGroup,
        RootNode;
    public SceneObject CloseBtn,
        BackBtn,
        shopcurrency,
        shopcoin;
    public Countdown RenewLab;
    public Text talking;
    public SecretShopItemCell tmpcell;

    readonly List<SecretShopItemCell> itemcells = [];
    DateTime asked;

    static bool inCurrencyShop
    {
        get => LocalPlayer.ThisRun<Remembered>().inCurrencyShop;
        set => LocalPlayer.ThisRun<Remembered>().inCurrencyShop = value;
    }

    public static PanelSecretShop? GetInstance() => UIManager.TryGetWindow<PanelSecretShop>();

    public static void Open(bool frommainmap) =>
        OpenWindow<PanelSecretShop>(nameof(PanelSecretShop), window => window.UpdateView(frommainmap));

    public static void Close() => UIManager.TryCloseWindow<PanelSecretShop>();

    public void CloseMe() => Close();

    public void OnWindowOpen() => Gamer.DelegateOnSecretShopRenew.Add(UpdateShopUI);

    public void OnWindowClose()
    {
        Gamer.DelegateOnSecretShopRenew.Remove(UpdateShopUI);
        MainGroup.KillTweens();
    }

    void UpdateView(bool frommainmap)
    {
        (MainBG.Enabled, CloseBtn.Active, BackBtn.Active) = (!frommainmap, !frommainmap, frommainmap);
        RootNode.AnchoredPosition = RootNode.AnchoredPosition with { X = frommainmap ? KeeperBesideMap : KeeperOverBoard };
        MainGroup.AnchoredPosition = new(frommainmap ? Rect.Size.X : 0, 0);
        Slide(0);
        ShowTab(inCurrencyShop);
    }

    Tween Slide(float x)
    {
        MainGroup.KillTweens();
        return MainGroup.SlideXTo(x, PanelSecretMap.SlideSeconds).Ease(Ease.Linear);
    }

    public void CloseToMainMap()
    {
        PanelSecretMap.GetInstance()?.BackShop();
        Slide(Rect.Size.X).OnDone(Close);
    }

    public void GotoShopCurrency() => ShowTab(gems: true);

    public void GotoShopCoin() => ShowTab(gems: false);

    void ShowTab(bool gems)
    {
        (inCurrencyShop, shopcurrency.Active, shopcoin.Active) = (gems, gems, !gems);
        talking.Value = gems ? Words("secretshop_talkingcurrency") : Words("secretshop_talkingcoin");
        UpdateShopUI(gems);
    }

    void UpdateShopUI(bool currencytype)
    {
        if (currencytype != inCurrencyShop)
            return;
        Fill(itemcells, tmpcell, currencytype ? Record.SecretShopItems_Currency : Record.SecretShopItems_Coin, (cell, good) =>
            cell.UpdateCell(good)
        );
        RenewLab.CountTo(Record.StoreRenewTime > asked + pause ? Record.StoreRenewTime : asked + pause, () =>
        {
            asked = SystemClock.UtcNow;
            Netware.Instance.RequestAskSyncSecretShop();
        });
    }

    public void RefreshShop() =>
        SystemUIHelper.AskForGems(
            Table.StoreItemsRenewCost,
            Words("costrefreshsecretshop"),
            SystemUIHelper.IfStill(Record.StoreRenewTime, () => Netware.Instance.RequestAskRenewSecretShop(inCurrencyShop))
        );
}

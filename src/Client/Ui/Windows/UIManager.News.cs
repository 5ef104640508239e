namespace ViduvuVered;

/// In a sale fever every second counts: what comes by itself waits until it is over, and its account was read.
/// It also waits while somebody collects one finished piece after the other.
public sealed partial class UIManager
{
    /// Seconds until the account has come, or until a hand rests.
    const float Breath = 1.5f;

    /// Between two pieces that are collected in one go.
    const float Stride = 4;

    readonly List<WindowInfo> _news = [];
    double _calmAt,
        _collected = double.NegativeInfinity;

    /// Whoever has opened something else than the shop and its trades has the time, and may wait for it there.
    bool IsBadMoment(WindowInfo request) =>
        request.IsNews && (Chats || (SellsInFever || Collects) && TopWindow?.Type is { } top && IsOfShop(top));

    /// Whoever has begun a line would lose the end of it. When it is sent he still has the field, and the time.
    bool Chats => WindowChat.Instance?._inputChating is { Focused: true } line && (line.Value != "" || World.Keyboard.Composing);

    /// No fever runs, and nobody reads its account.
    public bool Calm => !SellsInFever && World.Time >= _calmAt;

    static bool SellsInFever => ShopController.ScreenOpen && Gamer.Maybe is { IsExcitedState: true };

    bool HandIsBusy => World.Time - World.Pointer.LastPress < Breath;

    bool Collects => World.Time - _collected < Stride && HasMore;

    static bool HasMore =>
        Gamer.Maybe?.GetAllProductSlots.Any(static slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: true }) == true;

    public static bool IsPlace(Type window) =>
        window == typeof(WindowShopMain) || window == typeof(TownMenuPanel) || window == typeof(WindowInn);

    bool IsOfShop(Type window) =>
        window == typeof(WindowShopMain)
        || window == typeof(WindowSale)
        || window == typeof(Panel_EquipmentJudgeView) && GetWindow<NewWindowProductList>() == null;

    protected override void OnUpdate(float seconds)
    {
        World.Pointer.Haste.Racing = SellsInFever;
        // What a piece brings is often told before it is put away.
        if (GetWindow<Panel_EquipmentJudgeView>() != null)
            _collected = World.Time;
        if (SellsInFever || GetWindow<LastFeverList>() != null)
            _calmAt = World.Time + Breath;
        if (_news.Count == 0)
            return;
        // Whoever has gone on to something else is not disturbed there.
        if (World.Time < _calmAt || Chats || Collects || HandIsBusy && HasMore || TopWindow?.Type is not { } top)
            return;
        if (!IsPlace(top) && top != typeof(WindowChat))
            return;
        var news = _news.ToArray();
        _news.Clear();
        foreach (var request in news)
            OpenWindow(request);
    }

    [Observer(GameLogType.UnlockFeature)]
    public void UnlockFeature(GameEvent evt)
    {
        switch (evt.Get<Feature>(0))
        {
            case Feature.UnlockSeniorProduct:
                UnlockAdvSlot.OpenAdvProduct(true);
                break;
            case Feature.UnlockSeniorQuest:
                UnlockAdvSlot.OpenAdvProduct(false);
                break;
            case Feature.UnlockFirmFunc:
                UnlockFirmFunc.Open();
                break;
        }
    }
}

namespace ViduvuVered;

/// <summary>
/// Delays windows that open on their own, so that they don't disturb a busy player: during a sale fever and until its summary is read, while a
/// chat message is being typed, and while finished items are being collected.
/// </summary>
public sealed partial class UIManager
{
    /// <summary>Seconds to wait after a sale fever, after its summary was closed, and after the player's last press.</summary>
    const float Breath = 1.5f;

    /// <summary>Longest pause, in seconds, between two items that are collected in one go.</summary>
    const float Stride = 4;

    readonly List<WindowInfo> _news = [];
    double _calmAt,
        _collected = double.NegativeInfinity;

    /// <summary>True if the window has to wait. A player who has opened something other than the shop and its trades has time for it.</summary>
    bool IsBadMoment(WindowInfo request) =>
        request.IsNews && (Chats || (SellsInFever || Collects) && TopWindow?.Type is { } top && IsOfShop(top));

    /// <summary>True while the player is typing a chat message, which a new window would interrupt.</summary>
    bool Chats => WindowChat.Instance?._inputChating is { Focused: true } line && (line.Value != "" || World.Keyboard.Composing);

    /// <summary>True if no sale fever is running and its summary has been closed.</summary>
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
        // An item's rewards often arrive before its window is closed.
        if (GetWindow<Panel_EquipmentJudgeView>() != null)
            _collected = World.Time;
        if (SellsInFever || GetWindow<LastFeverList>() != null)
            _calmAt = World.Time + Breath;
        if (_news.Count == 0)
            return;
        // Don't disturb a player who has gone on to something else.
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

/*
 * Presents rewards in a modal window and lets it close only when they have all landed. Each opener
 * passes a fill action to Show; OnWindowOpen must have collected the cell templates before that
 * action runs. Begin resets the window, Suit adapts its look, and each cell then gets its reward
 * and reports back through Land. When `shownitem` reaches zero, Land sets `canquit`, and CloseMe
 * may send the rewards to their counters, run the caller's action and close.
 */
namespace Morvex;

/// <summary>Shows rewards that the player has just received. The window can be closed once the last reward has dropped into place.</summary>
[RepeatOpen, News(Moment = 0)]
public sealed class GetItem : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelGet.prefab";
    const int InARow = 3,
        Widest = 7;
    const float DimOfLittle = 0.3f,
        DimOfMuch = 0.92f,
        WidthOfPlate = 400,
        WidthOfCell = 140;

    /// <summary>
    /// Held by Host instead of a static field, so the count belongs to the current Host.
    /// </summary>
    sealed class State
    {
        public int shownitem;
    }

    public LayoutElement leftgroup,
        rightgroup;
    public LayoutGroup cells;
    public SceneObject continueitem,
        _ribbon,
        Splendour,
        Plate;
    public Text _txtTipContent;

    readonly List<RewardCell> RewardCells = [];
    GamerCommand[] given = [];
    /// <summary>
    /// Templates for the different kinds of reward, still null until the window first opens.
    /// </summary>
    RewardCell[]? _tmpRewardCells;
    Action? closeact;
    bool canquit,
        CloseAll;

    /// <summary>Number of rewards that haven't dropped into place yet.</summary>
    static int shownitem
    {
        get => Host.Get<State>().shownitem;
        set => Host.Get<State>().shownitem = value;
    }

    // ---- openers

    public static void Open(GamerCommand cmd, Action? act) => Show(window => window.Fill(cmd, act));

    /// <summary>
    /// The text is set after Fill, because Begin and Suit write their own on the ribbon.
    /// </summary>
    public static void Open(GamerCommand cmd, string tipContent, Action? onClosedCallback) =>
        Show(window =>
        {
            window.Fill(cmd, onClosedCallback);
            window.SetContentTip(tipContent);
        });

    /// <summary>If `maintask` is true, closing this window also closes the task board. `closetb` has no effect.</summary>
    public static void Open(GamerCommand[]? gameCommands, bool closetb, bool maintask, Action<GetItem>? act)
    {
        // With no rewards, Land would never be called and the window could never be closed, so it
        // isn't opened at all. `act` isn't called either.
        if (gameCommands is not { Length: > 0 })
            return;
        Show(window =>
        {
            window.Fill(gameCommands, maintask);
            // Runs last, so that the caller can change what Fill has set.
            act?.Invoke(window);
        });
    }

    public static void ShowGainCoin(int coin, Action? onCloseCallback) => Open(new(GamerCommandType.Add_Coin, coin), onCloseCallback);

    public static void ShowGainCoin(string tipContent, int coin, Action? onCloseCallback) =>
        Open(new(GamerCommandType.Add_Coin, coin), tipContent, onCloseCallback);

    public static void ShowGainCurrency(int currency, Action? onCloseCallback) =>
        Open(new(GamerCommandType.Add_Currency, currency), onCloseCallback);

    public static void GetBusinessBadge(int count) =>
        Show(window =>
        {
            window.Begin(1, maintask: false, null);
            window.Cell(0, window._tmpRewardCells![0]).UpdateShowBusinessBadge(count, 0, window.Land);
            // A badge has no command. The empty list counts as small, which gives the plate, and
            // leaves CloseMe nothing to fly.
            window.Suit([]);
            AudioManager.TryPlaySFX(AudioManager.sound_resource);
        });

    static void Show(Action<GetItem> fill) => UIManager.Instance?.OpenModalWindow<GetItem>(PrefabFile, root => fill(root.Get<GetItem>()!));

    // ---- filling

    void Fill(GamerCommand[] rewards, bool maintask)
    {
        // Comes first, since the count must be set before a cell can land.
        Begin(rewards.Length, maintask, null);
        Suit(rewards);
        // Several rewards sound one by one as they land, while a single reward sounds at once.
        for (int i = 0; i < rewards.Length; i++)
            Cell(i, Match(rewards[i]))
                .UpdateShow(rewards[i], i, () =>
                {
                    AudioManager.TryPlaySFX(AudioManager.sound_resource);
                    Land();
                });
    }

    void Fill(GamerCommand reward, Action? act)
    {
        Begin(1, maintask: false, act);
        Suit([reward]);
        Cell(0, Match(reward)).UpdateShow(reward, 0, Land);
        AudioManager.TryPlaySFX(AudioManager.sound_resource);
    }

    /// <summary>Adapts the window to its rewards: small ones appear on a plate, and the game behind them stays bright.</summary>
    void Suit(GamerCommand[] rewards)
    {
        // Kept for CloseMe, in the same order as the cells.
        given = rewards;
        // One large reward is enough for the splendid look.
        bool small = Array.TrueForAll(rewards, static reward => reward.IsSmall());
        (Splendour.Active, Plate.Active, Object.Get<Image>()!.Alpha) = (!small, small, small ? DimOfLittle : DimOfMuch);
        // One reward would need 220, so the plate keeps its 400; three need 500. From seven on it
        // stays at 1,060, as more rewards go into further rows.
        Plate.Rect.SetSize(new(Math.Max(WidthOfPlate, Math.Min(rewards.Length, Widest) * WidthOfCell + 80), Plate.Rect.Size.Y));
        foreach (var side in new[] { leftgroup, rightgroup })
            side.Object.Children[0].Active = !small;
        continueitem.Rect.AnchoredPosition = new(0, small ? -118 : -208);
        // Replaces the text that Begin has set.
        if (Array.Exists(rewards, static reward => reward.StandsForALook()))
            SetContentTip(Words("Reward_Instead"));
    }

    void Begin(int count, bool maintask, Action? act)
    {
        SetContentTip(Words("CommonUI_Text_RewardClaimed"));
        canquit = false;
        CloseAll = maintask;
        closeact = act;
        shownitem = count;
        continueitem.Active = false;
        // Up to three rewards leave the sides at 205. Each further one adds 50, so six give 355.
        leftgroup.Width = rightgroup.Width = 50 * Math.Max(0, count - InARow) + 205;
        cells.Columns = Math.Min(count, Widest);
        // Hides the cells of an earlier opening; Cell then takes them up again one by one.
        SystemUIHelper.HideOtherObj(0, RewardCells);
    }

    /// <summary>
    /// Kinds without a template of their own use the first one, so the prefab needs at least one.
    /// </summary>
    RewardCell Match(GamerCommand reward) => RewardCellHelper.GetMatchCell(_tmpRewardCells!, reward.Type) ?? _tmpRewardCells![0];

    RewardCell Cell(int index, RewardCell template) => SystemUIHelper.GetObj(index, RewardCells, template);

    void Land()
    {
        // With three rewards, the first two calls return here and the third unlocks the window.
        if (--shownitem > 0)
            return;
        canquit = true;
        continueitem.Active = true;
    }

    /// <summary>Sets the text on the ribbon. An empty text hides the ribbon.</summary>
    public void SetContentTip(string tipContent) => (_txtTipContent.Value, _ribbon.Active) = (tipContent, tipContent != "");

    // ---- the window

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        // Collected only once: on a later opening, cells made from the templates could be mistaken
        // for templates.
        _tmpRewardCells ??= [.. Object.GetAllBelow<RewardCell>(inactiveToo: true)];
        foreach (var cell in _tmpRewardCells)
            cell.Object.Active = false;
    }

    public void OnWindowClose()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        closeact = null;
        PanelSecretGameEnvinfo.InSpecEvnShow = false;
    }

    public void CloseMe()
    {
        // Presses are ignored until the last reward has landed.
        if (!canquit)
            return;
        if (CloseAll)
            PanelTaskBoard.Close();
        PanelTaskBoard.CreatedShowPanel = false;
        // The index joins each reward to the cell it flies from. Only kinds with a counter in the
        // main shop window fly.
        foreach (var (index, reward) in given.Index())
            if (WindowShopMain.GetInstance()?.CounterOf(reward.Type) != null)
                SystemUIHelper.FlyReward(reward, RewardCells[index]);
        // Has to run before the window closes, because OnWindowClose clears the action.
        closeact?.Invoke();
        UIManager.TryCloseWindow<GetItem>();
    }
}

/// <summary>Marks a cell of the popup in templates.</summary>
public sealed class GetItemCell : Component;

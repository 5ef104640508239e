namespace Morvex;

/// Presents what the player has just got. It can be put away when the last piece has landed.
[RepeatOpen]
[Tour.News]
public sealed class GetItem : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/PanelGet.prefab";
    const int InARow = 3,
        Widest = 7;

    sealed class State
    {
        public int shownitem;
    }

    public LayoutElement leftgroup,
        rightgroup;
    public LayoutGroup cells;
    public SceneObject continueitem,
        _ribbon;
    public Text _txtTipContent;

    readonly List<RewardCell> RewardCells = [];
    RewardCell[]? _tmpRewardCells;
    Action? closeact;
    bool canquit,
        CloseAll;

    /// Cells that have not landed yet.
    static int shownitem
    {
        get => Host.Get<State>().shownitem;
        set => Host.Get<State>().shownitem = value;
    }

    // ---- openers

    public static void Open(GamerCommand cmd, Action? act) => Show(window => window.Fill(cmd, act));

    public static void Open(GamerCommand cmd, string tipContent, Action? onClosedCallback) =>
        Show(window =>
        {
            window.Fill(cmd, onClosedCallback);
            window.SetContentTip(tipContent);
        });

    /// With `maintask` the task board closes together with it.
    public static void Open(GamerCommand[]? gameCommands, bool closetb, bool maintask, Action<GetItem>? act)
    {
        if (gameCommands is not { Length: > 0 })
            return;
        Show(window =>
        {
            window.Fill(gameCommands, maintask);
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
            AudioManager.TryPlaySFX(AudioManager.sound_resource);
        });

    static void Show(Action<GetItem> fill) => UIManager.Instance?.OpenModalWindow<GetItem>(PrefabFile, root => fill(root.Get<GetItem>()!));

    // ---- filling

    void Fill(GamerCommand[] rewards, bool maintask)
    {
        Begin(rewards.Length, maintask, null);
        TellInstead(rewards);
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
        TellInstead([reward]);
        Cell(0, Match(reward)).UpdateShow(reward, 0, Land);
        AudioManager.TryPlaySFX(AudioManager.sound_resource);
    }

    void TellInstead(GamerCommand[] rewards)
    {
        if (Array.Exists(rewards, static reward => reward.StandsForALook()))
            SetContentTip(Words("Reward_Instead"));
    }

    void Begin(int count, bool maintask, Action? act)
    {
        SetContentTip(Words("CommonUI_Text_RewardClaimed"));
        (canquit, CloseAll, closeact, shownitem) = (false, maintask, act, count);
        continueitem.Active = false;
        leftgroup.Width = rightgroup.Width = 50 * Math.Max(0, count - InARow) + 205;
        cells.Columns = Math.Min(count, Widest);
        SystemUIHelper.HideOtherObj(0, RewardCells);
    }

    RewardCell Match(GamerCommand reward) => RewardCellHelper.GetMatchCell(_tmpRewardCells!, reward.Type) ?? _tmpRewardCells![0];

    RewardCell Cell(int index, RewardCell template) => SystemUIHelper.GetObj(index, RewardCells, template);

    void Land()
    {
        if (--shownitem > 0)
            return;
        canquit = true;
        continueitem.Active = true;
    }

    /// Its ribbon goes with it.
    public void SetContentTip(string tipContent) => (_txtTipContent.Value, _ribbon.Active) = (tipContent, tipContent != "");

    // ---- the window

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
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
        if (!canquit)
            return;
        if (CloseAll)
            PanelTaskBoard.Close();
        PanelTaskBoard.CreatedShowPanel = false;
        closeact?.Invoke();
        UIManager.TryCloseWindow<GetItem>();
    }
}

/// Marks a cell of the popup in templates.
public sealed class GetItemCell : Component;

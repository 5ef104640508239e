/*
 * Shows the festivals that the player holds, one tab at a time, and keeps the shown one up to
 * date. Open fills the tabs through UpdateShow, which selects the first; SwitchTo then sets
 * CurrentFestival and hands it to turntable, tasks and stall. While the window is open, delegates
 * and notices bring changes, which are drawn only for CurrentFestival. A spinning turntable blocks
 * both closing by CloseMe and changing tabs, so whoever needs either must end the spin first.
 */
namespace Morvex;

/// <summary>A tab for each festival: its turntable, and beside that its tasks or its stall.</summary>
public sealed class WindowFestival : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Festival/WindowFestival.prefab";

    public NewTableList MainTableList;
    public NewTabCell TmpTabCell;
    public Image FestivalCoinIcon;
    public Text FestivalCoinValue;
    public FestivalLotteryGroup TheFestivalLotteryGroup;
    public FestivalChallenge TheFestivalChallenge;
    public FestivalExchange TheFestivalExchange;
    public Toggle TasksTab;

    readonly List<NewTabCell> TabCells = [];
    GamerFestival? CurrentFestival;

    public static WindowFestival? GetInstance() => UIManager.TryGetWindow<WindowFestival>();

    public static void Open()
    {
        if (Me.GetFestivals().Count == 0)
            WindowFloatup.Add(Words("Festival_None"));
        else
            UIManager.Instance?.OpenWindow<WindowFestival>(PrefabFile, made => made.Get<WindowFestival>()!.UpdateShow());
    }

    public static void Close() => UIManager.TryCloseWindow<WindowFestival>();

    protected override void OnCreate() => MainTableList.OnSwitchTabCallbacks = SwitchTo;

    public void OnWindowOpen()
    {
        TasksTab.On = true;
        ShowTasks(true);
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnExpiredFestival.Add(OnExpiredFestival);
        Gamer.DelegateOnUpdateFestivalData.Add(OnRenewed);
    }

    /// <summary>
    /// Undoes what OnWindowOpen has set up, so that a closed window hears no more news. Rest also
    /// ends a spin and drops its prize unseen.
    /// </summary>
    public void OnWindowClose()
    {
        TheFestivalLotteryGroup.Rest();
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnExpiredFestival.Remove(OnExpiredFestival);
        Gamer.DelegateOnUpdateFestivalData.Remove(OnRenewed);
    }

    public void CloseMe()
    {
        if (MustWait())
            return;
        // Rewards may have been taken here, so the flag on the entry is worked out again.
        FestivalEntry.Instance?.CheckFlag();
        Close();
    }

    /// <summary>
    /// Not a plain question: if the answer is yes, it also tells the player to wait.
    /// </summary>
    bool MustWait()
    {
        if (TheFestivalLotteryGroup.Busy)
            WindowFloatup.Add(Words("WaitingForFestivalLottery"));
        return TheFestivalLotteryGroup.Busy;
    }

    // ---- tabs

    public void UpdateShow()
    {
        var held = Me.GetFestivals();
        SystemUIHelper.FillCells(held.Index(), TabCells, TmpTabCell, (tab, entry) =>
        {
            (tab.index, tab.pList) = (entry.Index, MainTableList);
            tab.UpdateText(MultiStringHelper.GetTheName($"FestivalName_{entry.Item.Data.id}"));
        });
        // The slice gives a tab to each festival held and leaves out cells that remain from a
        // longer list.
        MainTableList.InsertTabs(TabCells[..held.Count]);
        if (held.Count == 0)
            CloseMe();
        else
            MainTableList.DoSelect(0);
    }

    /// <summary>
    /// Returns false to refuse the tab, during a spin or when no festival has this index.
    /// </summary>
    bool SwitchTo(int tab)
    {
        if (MustWait() || Me.GetFestivals().ElementAtOrDefault(tab) is not { } festival)
            return false;
        // Must be set before OnRenewed, which ignores any festival but the current one.
        CurrentFestival = festival;
        TheFestivalLotteryGroup.UpdateView(festival);
        OnRenewed(festival);
        SystemUIHelper.UpdateSpriteAsync(FestivalCoinIcon, IconPath.FestivalTokenIcon(festival.Data.id));
        return true;
    }

    public void GotoFestivalChallenge() => ShowTasks(true);

    public void GotoFestivalExchange() => ShowTasks(false);

    public void ShowTasks(bool on) => (TheFestivalChallenge.Object.Active, TheFestivalExchange.Object.Active) = (on, !on);

    // ---- updates from the server

    void OnRenewed(GamerFestival festival)
    {
        // Compares objects, not IDs, which works because RenewFestival keeps the object of a known
        // festival.
        if (festival != CurrentFestival)
            return;
        TheFestivalChallenge.UpdateView(festival);
        RefreshUserInfo(new());
    }

    /// <summary>Updates tokens and stall. While the turntable spins, it leaves them as they are, so as not to reveal the prize.</summary>
    [Observer(GameLogType.FestivalUerInfoChanged)]
    public void RefreshUserInfo(GameEvent e)
    {
        if (CurrentFestival is not { } festival)
            return;
        if (!TheFestivalLotteryGroup.Busy)
        {
            FestivalCoinValue.Value = $"{festival.Info.Token:N0}";
            TheFestivalExchange.UpdateView(festival);
        }
        // Runs during a spin too: whether the next play is free does not give the prize away.
        TheFestivalLotteryGroup.UpdateFreeLotteryTime();
    }

    [Observer(GameLogType.FestivalGoodsExchanged)]
    public void RefreshStall(GameEvent e)
    {
        if (CurrentFestival is { } festival)
            TheFestivalExchange.UpdateView(festival);
    }

    [Observer(GameLogType.FestivalTaskInfoUpdate)]
    public void RefreshTask(GameEvent e)
    {
        // The notice goes out for tasks of all festivals, so the ID in it is compared first.
        if (CurrentFestival is { } festival && festival.Data.id == e.Get<FestivalTaskInfo>(0)?.FestivalID)
            TheFestivalChallenge.UpdateView(festival);
    }

    public void SetLotteryResult(GamerCommand? prize, int slot, bool success) => TheFestivalLotteryGroup.GetResult(prize, slot, success);

    void OnExpiredFestival(int id, string name)
    {
        // Comes first because a spin would make UpdateShow fail to switch tabs or close the
        // window. If the prize has already arrived, it is shown now.
        TheFestivalLotteryGroup.Finish();
        UpdateShow();
        WindowWarning.Open(MultiStringHelper.Format("Named", name, Words("FestivalEntryTimeOver")), "", true);
    }
}

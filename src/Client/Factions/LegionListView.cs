/*
 * Runs the window of the factions, which shows either the list with its news or the page of one
 * faction. Opening it fills the cards and starts a poll that requests fresh data every 60 seconds,
 * and the notices that follow redraw cards and news. CreatePage hides the list and clones a page
 * from a template; ClosePage reverses this. CurrentLegionPage is null exactly while the list is
 * showing, and other methods test it to tell the two apart.
 */
namespace Morvex;

/// <summary>All factions with their news, or the page of one of them.</summary>
public sealed class LegionListView : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Legion/LegionView.prefab";
    const float PollSeconds = 60;

    public SceneObject LegionListGroup,
        _CurrentLegionPageRoot;
    public LegionListCell _LegionListCellTMP;
    public CurrentLegionView _CurrentLegionViewTMP;
    public ScrollList MainLSR;
    public LegioDescHelper descPanel;

    readonly List<LegionListCell> CellList = [];
    readonly TickSlot poll = new();
    bool fromInn;

    public CurrentLegionView? CurrentLegionPage { get; private set; }

    /// <summary>The faction of the open page.</summary>
    [NotCopied]
    public LegionInfo? Myinfo { get; set; }

    public static LegionListView? GetInstance() => UIManager.TryGetWindow<LegionListView>();

    public static void Open(bool isFromInn) =>
        UIManager.Instance?.OpenWindow<LegionListView>(PrefabFile, root => root.Get<LegionListView>()!.UpdateShow(isFromInn));

    public static void Close() => GetInstance()?.TotalClose();

    void UpdateShow(bool isFromInn)
    {
        // Kept until the window closes, because TotalClose brings back the inn's music only if the
        // player came from there.
        fromInn = isFromInn;
        if (fromInn)
            AudioManager.TryPlayBGM(BGMType.Hall);
    }

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        CloseDesc();
        SystemUIHelper.FillCells(ConfigCache.LegionConfig.Legions, CellList, _LegionListCellTMP, (cell, faction) =>
            cell.InitCell(faction.SourceID)
        );
        // With an empty list, the next LegionEventInfoCell.Show scrolls to the newest entry
        // instead of keeping an old position.
        MainLSR.Clear();
        poll.Every(PollSeconds, Fetch);
        Me.DoUIGuideCheck(TeachUIConditions.LegionView_TotalList);
    }

    public void OnWindowClose()
    {
        // The window can close while a page is still open, so the page is taken down here too.
        // With none open, this merely shows the list again.
        ClosePage();
        poll.Stop();
        ClientNotifier.Instance.Unbind(this);
        SystemUIHelper.HideInn(false);
    }

    /// <summary>Requests the relations and then the factions, because the list redraws when the factions arrive.</summary>
    public static void Fetch()
    {
        Netware.Instance.RequestLegionRelationList();
        Netware.Instance.RequestLegionList();
    }

    [Observer(GameLogType.UpdateLegionListview), Observer(GameLogType.UpdateLegionInfo)]
    public void UpdateLegionListview(GameEvent e)
    {
        foreach (var cell in CellList)
            cell.UpdateView();
        // Pools the logs of all configured factions; one without data or a relation adds nothing.
        // Triggered events are then left out of this joint list.
        var news = ConfigCache.LegionConfig.Legions.SelectMany(faction => LegionEventInfoCell.LogsOf(faction.SourceID));
        LegionEventInfoCell.Show(MainLSR, news.Where(entry => entry._type != LegionEventLogType.TriggerEventEffect));
    }

    // ---- the page

    public void CreatePage(LegionInfo faction)
    {
        // A second click while a page is open must not clone another, since only one reference is
        // kept to close it by.
        if (CurrentLegionPage != null)
            return;
        // Set before the page is initialised and cleared with it. OpenDesc hands it to the help,
        // which therefore gets null while the list is showing.
        Myinfo = faction;
        LegionListGroup.Active = false;
        CurrentLegionPage = _CurrentLegionViewTMP.Object.Clone(_CurrentLegionPageRoot, active: true).Get<CurrentLegionView>()!;
        _CurrentLegionPageRoot.Active = true;
        CurrentLegionPage.InitData(faction);
    }

    void ClosePage()
    {
        CurrentLegionPage?.CloseMe();
        (CurrentLegionPage, Myinfo, _CurrentLegionPageRoot.Active) = (null, null, false);
        LegionListGroup.Active = true;
    }

    /// <summary>Goes back from a page to the list, or closes the window if the list is open.</summary>
    public void CloseMe()
    {
        if (CurrentLegionPage == null)
        {
            TotalClose();
            return;
        }
        ClosePage();
        // Refreshes the list at once, rather than leaving it until the poll's next turn, up to a
        // minute later.
        Fetch();
    }

    void TotalClose()
    {
        if (fromInn)
            AudioManager.TryPlayBGM(BGMType.Inn);
        UIManager.TryCloseWindow<LegionListView>();
        ClientNotifier.Instance.NotifyAll(GameLogType.ResetBuildingFocus);
    }

    // ---- help

    public void OpenDescMainEvent() => OpenDesc(LegioDescHelper.EventsPage);

    /// <summary>
    /// Chests count from 0, so chest 1 opens page 5.
    /// </summary>
    public void OpenChestDesc(int chest) => OpenDesc(LegioDescHelper.FirstChestPage + chest);

    public void OpenDesc(int index) => descPanel.ShowDesc(index, Myinfo);

    /// <summary>
    /// Hides the help without the cancel sound of CloseHelp, as it also runs when the window opens.
    /// </summary>
    public void CloseDesc() => descPanel.Object.Active = false;
}

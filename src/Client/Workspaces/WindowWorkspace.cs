using System.Collections;

namespace Morvex;

/// <summary>Window beside a workspace. Shows the price of a locked one, and the benches to build and upgrade in an open one.</summary>
public sealed partial class WindowWorkspace : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Window_Workspace.prefab";
    const float BuildingSeconds = 1.5f;

    public SceneObject ExistWorkspace,
        UnlockItem;
    public Text Title,
        BenchspecitemCount,
        WspacespecitemCount;
    public CellWorkbench CellWorkbenchTMP;
    public Panel_WorkbenchFloat FloatTMP;

    // Shown for a locked workspace
    public WorkspaceCard Card;
    public SceneObject FixLevelDesc;
    public Text _UnlockCostCoinMine,
        _UnlockCostItemName,
        _UnlockCostItemMine,
        FixLevelDescTxt;
    public Image _UnlockCostItemIcon;
    public Button FixWorkspaceButton;

    readonly List<CellWorkbench> BenchCellList = [];
    readonly List<Panel_WorkbenchFloat> floats = [];
    readonly AwaitedAnswer purchase = new();
    Workspace? _workspace;

    /// <summary>Benches whose building animation is playing.</summary>
    readonly HashSet<Workbench> rising = [];

    /// <summary>While true, the player can't close the window.</summary>
    bool inAnimDoing => rising.Count > 0;

    IReadOnlyList<Workbench> Benches => _workspace.Live()?.ContainWorkbenchs ?? [];

    public static WindowWorkspace? GetInstance() => UIManager.TryGetWindow<WindowWorkspace>();

    public static void Open(Workspace space, Action? act = null) => UIManager.Instance?.OpenWindow<WindowWorkspace>(PrefabFile, root =>
        {
            root.Get<WindowWorkspace>()!.UpdateShow(space);
            act?.Invoke();
        });

    public static void Close() => UIManager.TryCloseWindow<WindowWorkspace>();

    /// <summary>Closes the window. If `force` is true, the camera doesn't move back, so that the next view can take it over.</summary>
    public void ForceQuit(bool force)
    {
        Leave(no_cam_move: force);
        Close();
    }

    public void Close_BtnOnClick()
    {
        if (!inAnimDoing)
            Close();
    }

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_takeoff);
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnWorkerInfoChanged.Add(StaffChanged);
        ConfirmUpgrade.Active = UpgradeFinishEffect.Active = false;
    }

    /// <summary>Cleans up, however the window was closed.</summary>
    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnWorkerInfoChanged.Remove(StaffChanged);
        _furnitureIcon.DoClean();
        Leave(no_cam_move: false);
        SystemUIHelper.HideShopMain(false, nameof(WindowWorkspace));
    }

    void Leave(bool no_cam_move)
    {
        CleanWorkbenchUIs();
        _workspace.Live()?.ExitViewMode(no_cam_move);
        _workspace = null;
    }

    /// <summary>Ends all building animations and shows the finished benches.</summary>
    void CleanWorkbenchUIs()
    {
        StopRoutines();
        rising.Clear();
        foreach (var bench in Benches)
        {
            bench.Placeholder.Active = false;
            bench.Refresh();
        }
    }

    public void UpdateShow(Workspace space)
    {
        bool fromAnother = _workspace != null;
        Panel.Active = true;
        Leave(no_cam_move: true);
        _workspace = space;
        Title.Value = MultiStringHelper.WorkSpaceName(space.DataID);
        (ExistWorkspace.Active, UnlockItem.Active) = (space.Info != null, space.Info == null);
        Refresh();
        space.EnterViewMode(fromAnother);
        if (space.Info != null)
            Me.DoUIGuideCheck(TeachUIConditions.Workspace);
    }

    public void UpdateSpecitemCount()
    {
        BenchspecitemCount.Value = $"{Me.GetUpgradeToolCount(UpgradeToolType.Type_Workbench)}";
        WspacespecitemCount.Value = $"{Me.GetUpgradeToolCount(UpgradeToolType.Type_Workspace)}";
    }

    /// <summary>Does nothing: the benches have their own cells and panels, and nothing else in this view changes.</summary>
    public void UpdateExistView() { }

    void Refresh()
    {
        UpdateSpecitemCount();
        if (_workspace is { Info: null })
            ShowPrice(_workspace.Source);
        SystemUIHelper.FillCells(Benches, BenchCellList, CellWorkbenchTMP, (cell, bench) => cell.UpdateMe(bench, this));
        SystemUIHelper.FillCells(Benches, floats, FloatTMP, (panel, bench) => panel.Init(bench, this));
        foreach (var bench in Benches)
            bench.Placeholder.Active = bench.Info == null;
    }

    /// <summary>Updates unbuilt benches, because the worker they need may be hired now.</summary>
    void StaffChanged(WorkerInfo worker)
    {
        foreach (var bench in Benches)
            if (bench.Info == null)
                ShowChanged(bench);
    }

    internal CellWorkbench? CellOf(Workbench bench) => BenchCellList.Find(cell => cell.Running && cell.BenchID == bench.Source.SourceID);

    public void UpdateBenchCell(Workbench bench) => CellOf(bench)?.updateinfo();

    /// <summary>Updates the panel of one bench, or all panels if `bench` is null.</summary>
    void UpdateWorkbenchFloatPanel(Workbench? bench = null)
    {
        foreach (var panel in floats)
            if (panel.Running && (bench == null || panel.Bench == bench))
                panel.UpdateShow();
    }

    /// <summary>
    /// Updates a bench that was paid for or upgraded, and the panels of all benches, because the player may no longer be able to pay for the others.
    /// </summary>
    void ShowChanged(Workbench bench)
    {
        UpdateSpecitemCount();
        UpdateBenchCell(bench);
        UpdateWorkbenchFloatPanel();
    }

    // ---- buying the workspace: the camera stays there until it is built

    SceneObject Panel => UnlockItem.Parent!;

    void ShowPrice(WorkspaceSource row)
    {
        Card.Show(row);
        CostText.ShowCoins(_UnlockCostCoinMine, row.UnlockCoin);
        CostText.ShowTools(
            _UnlockCostItemMine,
            _UnlockCostItemIcon,
            _UnlockCostItemName,
            row.SpecialUpgradeItemType,
            row.SpecialUpgradeItemCount
        );
        bool tooYoung = Me.Level < row.UnlockLevel;
        EquipmentLook.Offer(
            FixWorkspaceButton,
            !tooYoung && Me.HaveEnoughSpecUpgradeitem(row.SpecialUpgradeItemType, row.SpecialUpgradeItemCount),
            pays: true
        );
        (FixLevelDesc.Active, FixLevelDescTxt.Value) = (tooYoung, MultiStringHelper.Format("UnlockAtLevelB", row.UnlockLevel + 1));
    }

    public void OnClickBtnBuy()
    {
        if (purchase.Pending || _workspace is not { Info: null, Source: var row })
            return;
        if (Me.Level < row.UnlockLevel)
            WindowWarning.Open(MultiStringHelper.Format("WorkspaceNeedkeeperLevel", row.UnlockLevel + 1, Title.Value), "", false);
        else if (
            HasTools(row.SpecialUpgradeItemType, row.SpecialUpgradeItemCount, Words("GetSpecItemWay1"))
            && Me.PayCoins(row.UnlockCoin, GainSource.UnlockWorkspace, OnClickBtnBuy)
        )
        {
            purchase.Begin();
            Me.CostSpecUpgradeItem(row.SpecialUpgradeItemType, row.SpecialUpgradeItemCount, GainSource.UnlockWorkspace);
            UpdateSpecitemCount();
            Netware.Instance.RequestBuyWorkspace(row.SourceID);
        }
    }

    /// <summary>Returns true if the player has enough tools. If not, tells them where to get more.</summary>
    static bool HasTools(UpgradeToolType type, int count, string source)
    {
        if (Me.HaveEnoughSpecUpgradeitem(type, count))
            return true;
        string? name = MultiStringHelper.SpecUpGradeItemName((int)type);
        WindowWarning.Open(MultiStringHelper.Format("SpecItem_NoEnough", name), MultiStringHelper.Fill(source, name), true);
        return false;
    }

    [Observer(GameLogType.BuyWorkspace_Done)]
    public void BuyWorkspace_Done(GameEvent e)
    {
        purchase.End();
        if (_workspace.Live() is not { } space)
        {
            Close();
            return;
        }
        Panel.Active = false;
        space.PlayBuildingEffect(() =>
        {
            if (_workspace == space)
                Close();
        });
    }

    [Observer(GameLogType.BuyWorkspace_Fail)]
    public void BuyWorkspace_Fail(GameEvent e)
    {
        purchase.End();
        WindowFloatup.Add(Words("ErrorInfo_BuyFail"));
        Refresh();
    }

    // ---- building a bench

    public void OnClickBuyWorkbench(Workbench bench) => CellOf(bench)?.Btn_Build();

    /// <summary>Builds a bench that the player has already paid for.</summary>
    public void BuildWorkbench(Workbench bench)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Netware.Instance.RequestBuyWorkbench(bench.Source.SourceID);
        Me.Add(bench.Source);
        ShowChanged(bench);
        WindowFloatup.Add(MultiStringHelper.Format("BuildComplete", bench.Name));
        Run(PutUp(bench));
    }

    IEnumerator PutUp(Workbench bench)
    {
        rising.Add(bench);
        floats.Find(panel => panel.Bench == bench)?.PlayBuildEffect();
        yield return Wait.Seconds(BuildingSeconds);
        rising.Remove(bench);
        bench.Placeholder.Active = false;
        bench.Refresh();
    }
}

namespace Morvex;

/// Says which crafts and benches an item still needs, and leads to where they come from.
public sealed class CantBuildHelp : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/CantBuildingWarning.prefab";

    public ShortfallRow CraftTmp;
    public Text WorkerWarning,
        Advice;
    public SceneObject BtnForWorker,
        BtnForWorkspace;

    readonly List<ShortfallRow> CraftObjList = [];
    WorkbenchSource? missingBench;
    bool ForMachineWorker;

    public static void Open(CraftSourceEntity[] crafts, Action? onloaded, bool formachineworker) =>
        UIManager.Instance?.OpenWindow<CantBuildHelp>(PrefabFile, root =>
        {
            root.Get<CantBuildHelp>()!.SetUpInfo(crafts, formachineworker);
            onloaded?.Invoke();
        });

    public static void Close() => UIManager.TryCloseWindow<CantBuildHelp>();

    public void ClickClose() => Close();

    void SetUpInfo(CraftSourceEntity[] crafts, bool machine)
    {
        (ForMachineWorker, missingBench) = (machine, null);
        int rows = 0;
        foreach (var craft in crafts)
        {
            if (Me.CraftPoints(craft.Type, machine) is var points && points < craft.Value)
                Row().ShowCraft(craft, points);
            if (Me.GetWorkbenchInfo(craft.Type, craft.BenchLevel) != null || SystemUIHelper.GetWorkbenchSource(craft.Type) is not { } bench)
                continue;
            Row().ShowBench(bench, craft.BenchLevel);
            missingBench ??= bench;
        }
        SystemUIHelper.HideOtherObj(rows, CraftObjList);
        (BtnForWorker.Active, BtnForWorkspace.Active) = (missingBench == null, Room != null);
        (WorkerWarning.Value, Advice.Value) =
            missingBench != null ? (Words("CantBuildingWarning_Bench"), Words("CantBuild_AdviseBench"))
            : machine ? (Words("CantBuildingWarning_CraftPoint2"), Words("CantBuild_AdviseMachine"))
            : (Words("CantBuildingWarning_CraftPoint1"), Words("CantBuild_AdviseWorker"));
        if (rows == 0)
            Close();

        ShortfallRow Row() => SystemUIHelper.GetObj(rows++, CraftObjList, CraftTmp);
    }

    /// Where the missing bench belongs. None while the player looks at something else than his shop.
    Workspace? Room =>
        missingBench == null || ForMachineWorker || WindowInn.GetInstance() != null
            ? null
            : ShopController.Instance?.Workspaces.FirstOrDefault(room => room.Source.WorkbenchList.Contains(missingBench.SourceID));

    static void CloseProduction() =>
        UIManager.Instance?.CloseAllWindow(
            typeof(NewWindowProductList),
            typeof(NewEquipDetailPanel),
            typeof(NewLackBuildPanel),
            typeof(WindowSale),
            typeof(CantBuildHelp)
        );

    public void ClickToSee()
    {
        CloseProduction();
        if (ForMachineWorker)
            PanelMachine.GetInstance()?.Btn_OpenAssign();
        else
            CraftAccountList.Open();
    }

    public void ClickToWorkspace()
    {
        CloseProduction();
        Room?.OnPointerClick(null);
    }
}

/// What there is of a craft or a bench, and what it takes.
public sealed class ShortfallRow : Component
{
    public Image ImageIcon;
    public Text TextMy,
        TextNeed;

    public void ShowCraft(CraftSourceEntity craft, int points) =>
        Show(IconPath.getCraftTypeImagePath(craft.Type), $"{MultiStringHelper.GetCraftName(craft.Type)} {points}", $"{craft.Value}");

    public void ShowBench(WorkbenchSource bench, int neededLevel)
    {
        var own = Me.GetWorkbenchInfo(bench.SourceID);
        int level = own?.Level ?? 0;
        Show(
            IconPath.WorkBenchImagePath(bench, level, small: true),
            MultiStringHelper.WorkBenchNameWithLevel(level, bench.SourceID),
            own == null ? Words("MissNoItem") : MultiStringHelper.WorkBenchNameWithLevel(neededLevel, bench.SourceID)
        );
    }

    void Show(string icon, string mine, string needed)
    {
        SystemUIHelper.UpdateSpriteAsync(ImageIcon, icon);
        (TextMy.Value, TextNeed.Value) = (mine, needed);
    }
}

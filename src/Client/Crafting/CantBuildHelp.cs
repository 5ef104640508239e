namespace Morvex;

/// <summary>Says which crafts and benches an item still needs, and leads to where they come from.</summary>
public sealed class CantBuildHelp : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/CantBuildingWarning.prefab";

    public ShortfallRow CraftTmp,
        BenchTmp;
    public Text WorkerWarning,
        AdviseWorker,
        AdviseWorkSpace,
        AlsoNeeds,
        WorkspaceWords;
    public SceneObject BtnForWorker1,
        BtnForWorker2,
        BtnForWorkspace;

    readonly List<ShortfallRow> CraftObjList = [],
        BenchObjList = [];
    WorkbenchSource? missingBench;
    bool ForMachineWorker;

    public static void Open(
        CraftSourceEntity[] crafts,
        Action? onloaded,
        bool formachineworker,
        IEnumerable<(string Name, string Bringer)>? toCome = null
    ) => UIManager.Instance?.OpenWindow<CantBuildHelp>(PrefabFile, root =>
        {
            var window = root.Get<CantBuildHelp>()!;
            window.ShowLocked(toCome ?? []);
            window.SetUpInfo(crafts, formachineworker);
            onloaded?.Invoke();
        });

    public static void Close() => UIManager.TryCloseWindow<CantBuildHelp>();

    public void ClickClose() => Close();

    void SetUpInfo(CraftSourceEntity[] crafts, bool machine)
    {
        var weak = Array.FindAll(crafts, craft => Me.CraftPoints(craft.Type, machine) < craft.Value);
        var benches = (
            from craft in crafts
            let row = SystemUIHelper.GetWorkbenchSource(craft.Type)
            where row != null && Me.GetWorkbenchInfo(craft.Type, craft.BenchLevel) == null
            select (Row: row, Level: craft.BenchLevel)
        ).ToList();
        (ForMachineWorker, missingBench) = (machine, benches.FirstOrDefault().Row);
        SystemUIHelper.FillCells(weak, CraftObjList, CraftTmp, (row, craft) => row.ShowCraft(craft, Me.CraftPoints(craft.Type, machine)));
        SystemUIHelper.FillCells(benches, BenchObjList, BenchTmp, (row, bench) => row.ShowBench(bench.Row, bench.Level));
        Advise();
        if (weak.Length + benches.Count == 0)
            Close();
    }

    /// <summary>Names a material that the player can't get yet, so that they know before they pay for a bench.</summary>
    void ShowLocked(IEnumerable<(string Name, string Bringer)> toCome)
    {
        var (name, bringer) = toCome.FirstOrDefault();
        AlsoNeeds.Object.Active = name != null;
        AlsoNeeds.Value = MultiStringHelper.Format("CantBuild_AlsoNeeds", name ?? "", bringer ?? "");
    }

    /// <summary>Advises on a missing bench first, because craft points are of no use without it.</summary>
    void Advise()
    {
        AdviseWorkSpace.Object.Active = BtnForWorkspace.Active = missingBench != null;
        AdviseWorker.Object.Active = BtnForWorker1.Active = BtnForWorker2.Active = missingBench == null;
        WorkerWarning.Value =
            missingBench != null ? Words("CantBuildingWarning_Bench")
            : ForMachineWorker ? Words("CantBuildingWarning_CraftPoint2")
            : Words("CantBuildingWarning_CraftPoint1");
        AdviseWorker.Value =
            ForMachineWorker ? Words("CantBuild_AdviseMachine")
            : Me.BriefData.HasUnlockFeature(Feature.UnlockWorkerMenu) ? Words("CantBuild_AdviseWorker")
            : SystemUIHelper.WhatOpens(Feature.UnlockWorkerMenu, MultiStringHelper.GetTheName("unlockname_gj"));
        WorkspaceWords.Value = Room != null ? Words("CantBuild_ToWorkspace") : Words("CommonUI_Button_OK");
    }

    /// <summary>The workspace of the missing bench, or null if the player can't go there from here.</summary>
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
        Close();
        if (Room is not { } room)
            return;
        CloseProduction();
        room.OnPointerClick(null);
    }
}

/// <summary>What the player has of a craft or a bench, and what is needed.</summary>
public sealed class ShortfallRow : Component
{
    public Image ImageIcon;
    public Text TextMy,
        TextNeed;

    public void ShowCraft(CraftSourceEntity craft, int points) =>
        Show(
            IconPath.getCraftTypeImagePath(craft.Type),
            MultiStringHelper.Format("Product_HavePoints", MultiStringHelper.GetCraftName(craft.Type), points, craft.Value),
            MultiStringHelper.Format("Product_NeedPoints", Math.Max(0, craft.Value - points))
        );

    public void ShowBench(WorkbenchSource bench, int neededLevel)
    {
        var own = Me.GetWorkbenchInfo(bench.SourceID);
        int level = own?.Level ?? 0;
        Show(
            IconPath.WorkBenchImagePath(bench, level, small: true),
            MultiStringHelper.WorkBenchNameWithLevel(level, bench.SourceID),
            own == null ? Words("MissNoItem") : Needs(MultiStringHelper.WorkBenchNameWithLevel(neededLevel, bench.SourceID))
        );
    }

    static string Needs(string what) => MultiStringHelper.Format("CantBuild_Needs", what);

    void Show(string icon, string mine, string needed)
    {
        SystemUIHelper.UpdateSpriteAsync(ImageIcon, icon);
        (TextMy.Value, TextNeed.Value) = (mine, needed);
    }
}

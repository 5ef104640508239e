namespace Morvex;

/// Says which crafts and benches an item still needs, and how they come.
public sealed class CantBuildHelp : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/CantBuildingWarning.prefab";

    public RequirementCell CraftTmp;
    public Text WorkerWarning, Advice;

    readonly List<RequirementCell> CraftObjList = [];

    public static void Open(CraftSourceEntity[] crafts, Action? onloaded, bool formachineworker) => UIManager.Instance?.OpenWindow<CantBuildHelp>(PrefabFile, root =>
    {
        root.Get<CantBuildHelp>()!.SetUpInfo(crafts, formachineworker);
        onloaded?.Invoke();
    });

    public void ClickClose() => UIManager.TryCloseWindow<CantBuildHelp>();

    void SetUpInfo(CraftSourceEntity[] crafts, bool machine)
    {
        int rows = 0;
        bool bench = false;
        foreach (var craft in crafts)
        {
            if (Gamer.Instance.CraftPoints(craft.Type, machine) is var points && points < craft.Value) Row().updateCraftCell(craft, points);
            if (Gamer.Instance.GetWorkbenchInfo(craft.Type, craft.BenchLevel) != null) continue;
            Row().updateBenchCell(craft);
            bench = true;
        }
        SystemUIHelper.HideOtherObj(rows, CraftObjList);
        WorkerWarning.Value = MultiStringHelper.GetLanguageString(bench ? "CantBuildingWarning_Bench" : machine ? "CantBuildingWarning_CraftPoint2" : "CantBuildingWarning_CraftPoint1");
        Advice.Value = MultiStringHelper.GetLanguageString(bench ? "CantBuild_AdviseBench" : machine ? "CantBuild_AdviseMachine" : "CantBuild_AdviseWorker");
        if (rows == 0) ClickClose();

        RequirementCell Row() => SystemUIHelper.GetObj(rows++, CraftObjList, CraftTmp);
    }
}

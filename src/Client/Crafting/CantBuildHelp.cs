namespace Morvex;

/// Says which crafts and benches an item still needs, and how they come.
public sealed class CantBuildHelp : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/CantBuildingWarning.prefab";

    public RequirementCell CraftTmp;
    public Text WorkerWarning,
        Advice;

    readonly List<RequirementCell> CraftObjList = [];

    public static void Open(CraftSourceEntity[] crafts, Action? onloaded, bool formachineworker) =>
        UIManager.Instance?.OpenWindow<CantBuildHelp>(PrefabFile, root =>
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
            if (Gamer.Instance.CraftPoints(craft.Type, machine) is var points && points < craft.Value)
                Row().updateCraftCell(craft, machine);
            if (Gamer.Instance.GetWorkbenchInfo(craft.Type, craft.BenchLevel) != null)
                continue;
            Row().updateBenchCell(craft);
            bench = true;
        }
        SystemUIHelper.HideOtherObj(rows, CraftObjList);
        WorkerWarning.Value = Words(
            bench ? "CantBuildingWarning_Bench"
            : machine ? "CantBuildingWarning_CraftPoint2"
            : "CantBuildingWarning_CraftPoint1"
        );
        Advice.Value = Words(
            bench ? "CantBuild_AdviseBench"
            : machine ? "CantBuild_AdviseMachine"
            : "CantBuild_AdviseWorker"
        );
        if (!bench && !machine && Practice(crafts) is { Length: > 0 } pieces)
            Advice.Value = MultiStringHelper.Format("CantBuild_AdvisePractice", pieces);
        if (rows == 0)
            ClickClose();

        RequirementCell Row() => SystemUIHelper.GetObj(rows++, CraftObjList, CraftTmp);
    }

    /// The most instructive pieces that can be made now and take a craft that falls short. One cannot tell by looking: a wooden sword is woodwork.
    static string Practice(CraftSourceEntity[] crafts)
    {
        var me = Gamer.Instance;
        var lacking = Array.FindAll(crafts, craft => me.CraftPoints(craft.Type, false) < craft.Value);
        var pieces = me
            .OwnBlueprints.Select(recipe => recipe.ProductEquipmentSource)
            .OfType<EquipmentSource>()
            .Where(row =>
                Array.Exists(lacking, craft => row.Blueprints.IsRequireCraft(craft.Type))
                && new ProductChecker(me).TestProductCondition(BuildOrder.KeyOf(row.SourceID), false, false).CanBuild
            );
        return string.Join(
            " / ",
            pieces.OrderByDescending(row => row.ExpAdd).Take(2).Select(row => MultiStringHelper.EquipName(row.SourceID))
        );
    }
}

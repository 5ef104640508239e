namespace Morvex;

/// <summary>Shows how far a recipe is from its next stage, and what that stage gives.</summary>
public sealed class StageProgress : Component
{
    public SceneObject NormalProcess,
        MaxProcess;
    public ProgressBar ProcessImg;
    public Text ProcessValue;
    public NewBPStageCell Award;

    /// <summary>Shows how many items are left to the next stage. `coming` counts a piece that is finished but not collected yet.</summary>
    public void UpdateProcess(BlueprintsInfo blueprint, int coming = 0)
    {
        (NormalProcess.Active, MaxProcess.Active) = (!blueprint.levelover, blueprint.levelover);
        if (blueprint.levelover)
            return;
        blueprint.CurrentProductStep(out int begin, out int count, out int end);
        int made = begin + count + coming;
        (ProcessImg.Value, ProcessValue.Value) = ((float)made / end, $"{made}/{end}");
        Award.UpdateData(blueprint.Source!.Stages[blueprint.CurrentLevel], blueprint.EquipmentDataID);
    }
}

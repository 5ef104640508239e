namespace Morvex;

/// <summary>The way to a recipe's next stage, and what that gives.</summary>
public sealed class StageProgress : Component
{
    public SceneObject NormalProcess,
        MaxProcess;
    public ProgressBar ProcessImg;
    public Text ProcessValue;
    public NewBPStageCell Award;

    /// <summary>`coming` counts a piece that is made but not taken yet: the stage that it completes shows as full.</summary>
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

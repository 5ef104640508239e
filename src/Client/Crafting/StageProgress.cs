namespace Morvex;

/// The way to a recipe's next stage, and what that gives.
public sealed class StageProgress : Component
{
    public SceneObject NormalProcess,
        MaxProcess;
    public ProgressBar ProcessImg;
    public Text ProcessValue;
    public NewBPStageCell Award;

    /// `coming` counts a piece that is made but not taken yet: the stage that it completes shows as full.
    public void UpdateProcess(BlueprintsInfo blueprint, int coming = 0)
    {
        (NormalProcess.Active, MaxProcess.Active) = (!blueprint.levelover, blueprint.levelover);
        if (blueprint.levelover)
            return;
        blueprint.CurrentProductStep(out int begin, out int count, out int end);
        int made = begin + count + coming;
        (ProcessImg.Value, ProcessValue.Value) = ((float)made / end, $"{made}/{end}");
        Award.UpdateData(blueprint.Source!.Stages[blueprint.CurrentLevel], blueprint.ProductEquipmentSource!);
    }
}

/// What a stage of a recipe gives, as a picture and in words.
public sealed class NewBPStageCell : Component
{
    public Image Icon,
        Frame;
    public Text Caption;

    /// There is room for a sentence.
    public bool Roomy;

    public void UpdateData(ProductStageSourceEntity stage, EquipmentSource row)
    {
        SystemUIHelper.BuildAwardIconUpdate(row, stage, Icon, Caption, Frame);
        var (first, second, third) = (stage.BoundsIntParam1, stage.BoundsIntParam2, stage.BoundsIntParam3);
        Caption.Object.Active = true;
        Caption.Value = stage.BoundsType switch
        {
            ProductStageBoundsType.ReduceResourceRequirement => Say(
                "Stage_Less",
                MultiStringHelper.ResourceName((ResourceType)first),
                second
            ),
            ProductStageBoundsType.ReduceSpecialResourceRequirement => Say(
                "Stage_Less",
                MultiStringHelper.GetSpecResourceName(first) ?? "",
                second
            ),
            ProductStageBoundsType.ReduceEquipmentRequirement => Say("Stage_Less", Words("Stage_Parts"), third),
            ProductStageBoundsType.GainBlueprint => Say("Stage_Recipe", MultiStringHelper.EquipName(first)),
            ProductStageBoundsType.IncresePrice => Say("Stage_Price", first),
            _ => Say("Stage_Quality", Words($"{(Quality)first}")),
        };
    }

    string Say(string key, params object[] values) => MultiStringHelper.Format(Roomy ? key + "_Long" : key, values);
}

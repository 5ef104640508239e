namespace Morvex;

/// <summary>All stages of a recipe, evenly spaced along one bar, with a marker for the number of pieces made.</summary>
public sealed class StageLadder : Component
{
    /// <summary>The bar's width, the margin at each end, and the width between the margins.</summary>
    const float Width = 540,
        Rim = 5,
        Span = Width - 2 * Rim;

    public ProgressBar TotalProcess;
    public RectTransform TotoalProductFlag;
    public Text TotalProduct,
        NextStage;
    public NewBPStageCell TMPProcessCell;

    readonly List<NewBPStageCell> btstagecells = [];

    public void UpdateProcess(BlueprintsInfo blueprint)
    {
        var (stages, reached) = (blueprint.Source!.Stages, blueprint.CurrentLevel);
        SystemUIHelper.FillCells(stages.Index(), btstagecells, TMPProcessCell, (cell, stage) =>
        {
            Place(cell.Rect, Step(stages.Length) * (stage.Index + 1) - Span / 2);
            cell.UpdateData(stage.Item, blueprint.EquipmentDataID);
            cell.Reached?.Active = stage.Index < reached;
        });
        float fill = Fill(blueprint);
        (TotalProcess.Value, TotalProduct.Value) = (blueprint.levelover ? 1 : fill, Digits.Short(blueprint.ProduceCount));
        Place(TotoalProductFlag, Math.Clamp((fill - 0.5f) * Width, -Span / 2, Span / 2));
        NextStage.Value = blueprint.levelover
            ? Words("Product_StageMax")
            : MultiStringHelper.Format("Detail_NextStage", NewBPStageCell.Describe(stages[reached], roomy: true));
    }

    /// <summary>Position of the marker, from 0 to 1. After the last stage it moves on until twice as many pieces are made.</summary>
    public static float Fill(BlueprintsInfo blueprint)
    {
        var steps = blueprint.GetTotalStepProduceAim(out bool levelover);
        if (steps.Length == 0)
            return 1;
        int reached = blueprint.CurrentLevel;
        var (from, to) = levelover ? (steps[^1].End, 2 * steps[^1].End) : steps[reached];
        float beyond = (float)(blueprint.ProduceCount - from) / Math.Max(1, to - from);
        return Math.Min(1, (Step(steps.Length) * (reached + beyond) + Rim) / Width);
    }

    static float Step(int stages) => Span / (stages + 1);

    static void Place(RectTransform part, float x) => part.AnchoredPosition = part.AnchoredPosition with { X = x };
}

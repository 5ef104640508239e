namespace Morvex;

/// All stages of a recipe along one bar, evenly apart whatever their counts, and a marker for the pieces made.
public sealed class StageLadder : Component
{
    /// The bar's width, and what stays free at each of its ends.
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

    /// Where the marker stands, from 0 to 1. Behind the last stage it goes on until twice as many are made.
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

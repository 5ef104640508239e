namespace Morvex;

/// <summary>One line of an order: the goods, and how many of them there are.</summary>
public class LegionOrderItemCell : Component
{
    public EquipmentTile Tile;
    public Text ItemName,
        ProcessVal;
    public ProgressBar Bar;
    public SceneObject DoneFlag,
        FailFlag;

    EquipmentKey shown;

    public void Show(LegionOrderPurchaseItem line, int count, int needed)
    {
        if (shown != line.Key)
            Tile.Show(shown = line.Key);
        ItemName.Value = MultiStringHelper.EquipName(line.EquipmentID);
        Bar.ShowShare(ProcessVal, count, needed);
        DoneFlag.Active = FailFlag.Active = false;
    }

    public void ShowSettled(LegionOrderPurchaseItem line, int needed)
    {
        Show(line, line.SubmittedCount, needed);
        (DoneFlag.Active, FailFlag.Active) = (line.SubmittedCount >= needed, line.SubmittedCount < needed);
    }
}

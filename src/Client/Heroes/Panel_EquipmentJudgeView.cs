namespace Morvex;

/// Judges the quality of a finished piece.
[NotBuilt]
public sealed class Panel_EquipmentJudgeView : Component
{
    public static void Open(ProductSlotInfo slot, bool closeOnly, Action? done, bool machine) => NotBuilt.Note<Panel_EquipmentJudgeView>();
}

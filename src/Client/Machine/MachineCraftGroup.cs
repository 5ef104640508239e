/*
 * Fills the heading and the craft cells of one workspace, and shows either the crafts or a warning
 * with the number of benches built. PanelMachine calls Init for each group and then works on the
 * cells.
 */
namespace Morvex;

/// <summary>The crafts of one workspace. The machine learns them once all benches there are built.</summary>
public sealed class MachineCraftGroup : Component
{
    public int WorkspaceID;
    public SceneObject CraftGroup,
        EmptyWarningGroup;
    public Text Title,
        EmptyWarningLab;
    public machinecraftitem TmpCell;

    [NotCopied]
    public List<machinecraftitem> Cells { get; } = [];

    public void Init(PanelMachine window)
    {
        var benches = ConfigCache.WorkspaceSourceArray.GetBySourceID(WorkspaceID)!.WorkbenchList;
        // A bench counts as built when the player has a record of it.
        int owned = benches.Count(bench => Me.GetWorkbenchInfo(bench) != null),
            place = 0;
        (CraftGroup.Active, EmptyWarningGroup.Active) = (owned == benches.Length, owned < benches.Length);
        Title.Value = MultiStringHelper.WorkSpaceName(WorkspaceID);
        EmptyWarningLab.Value = MultiStringHelper.Format("RobotProduct_NewCraft", Title.Value, owned, benches.Length);
        // Cells are filled even while the warning hides them, one for each bench in the order of
        // the list.
        foreach (int bench in benches)
            SystemUIHelper
                .GetObj(place++, Cells, TmpCell)
                .InitView(window, ConfigCache.WorkbenchSourceArray.GetBySourceID(bench)!.CraftType);
    }
}

/*
 * Describes a workspace as a table row: its benches, what unlocking takes and the prefabs for both
 * states. WorkspaceInfo finds the row by SourceID and reports UnlockCoin as its price.
 */
namespace Morvex.Lib;

[Texts<TheNameSource>("workspacename_{0}")]
[Picture("Assets/Sprites/UI/Workspace/workspace_{0}.png")]
public class WorkspaceSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// <summary>
    /// Holds SourceID values of WorkbenchSource rows.
    /// </summary>
    [Ref<WorkbenchSource>]
    public int[] WorkbenchList { get; set; } = [];
    public int UnlockLevel { get; set; }
    public int UnlockSeconds { get; set; }
    public int UnlockCoin { get; set; }

    [Asset]
    public string LockingPrefab { get; set; } = "";

    [Asset]
    public string UnlockPrefab { get; set; } = "";
    public UpgradeToolType SpecialUpgradeItemType { get; set; }
    public int SpecialUpgradeItemCount { get; set; }
    public int SourceVersion { get; set; }
}

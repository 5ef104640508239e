/*
 * Describes one kind of workspace as plain data without logic, while a player's own progress lives
 * in WorkspaceInfo; texts and the bench list start empty, so they aren't null by default.
 */
using Brevatis.Framework;

namespace Morvex.Lib;

public class WorkspaceSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int[] WorkbenchList { get; set; } = [];
    public int UnlockLevel { get; set; }
    public int UnlockSeconds { get; set; }
    public int UnlockCoin { get; set; }
    public string LockingPrefab { get; set; } = "";
    public string UnlockPrefab { get; set; } = "";
    public UpgradeToolType SpecialUpgradeItemType { get; set; }
    public int SpecialUpgradeItemCount { get; set; }
    public int SourceVersion { get; set; }
}

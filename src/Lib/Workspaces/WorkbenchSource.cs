/*
 * Describes a workbench as a table row, with its craft, the worker it depends on and an entry per
 * level. WorkBenchInfo looks the row up by SourceID, and WorkspaceSource lists benches by the same
 * id.
 */
namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("BenchName_{0}")]
[Texts<FurnitureDescInfoSource>("WorkBench_Desc_{0}")]
public class WorkbenchSource : ISource, ILeveledSource<WorkbenchLevelSourceEntity>
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public WorkbenchLevelSourceEntity[] LevelDatas { get; set; } = [];

    /// <summary>The worker who must be hired before the bench can be built.</summary>
    [Ref<WorkerSource>]
    public int HireWorkerToUnlock { get; set; }
    /// <summary>
    /// The same enum that WorkerSource.Crafts uses, so a worker's crafts can be matched to the
    /// bench.
    /// </summary>
    public CraftType CraftType { get; set; }
    public int SourceVersion { get; set; }
}

/// <summary>
/// One level of a bench: time, costs and requirements, plus the prefab with its local position and
/// rotation.
/// </summary>
public class WorkbenchLevelSourceEntity : ILevelSourceEntity
{
    public int BuildSeconds { get; set; }
    public int CostCoins { get; set; }
    public int CostCurrency { get; set; }
    public float XInLocal { get; set; }
    public float YInLocal { get; set; }
    public float ZInLocal { get; set; }
    public float RotXInLocal { get; set; }
    public float RotYInLocal { get; set; }
    public float RotZInLocal { get; set; }

    [Asset]
    public string Prefab { get; set; } = "";
    public int KeepLevelNeed { get; set; }
    public int CraftLimit { get; set; }
    public UpgradeToolType SpecialUpgradeItemType { get; set; }
    public int SpecialUpgradeItemCount { get; set; }
    public string LvName { get; set; } = "";
}

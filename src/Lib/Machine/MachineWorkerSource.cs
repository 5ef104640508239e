/*
 * Holds the machine's crafts, levels and queue slot prices. QueueMachineInfo reads the crafts for
 * point limits and the level rows for costs, thresholds and points gained. Level rows are stored
 * as "$"-separated text.
 */
namespace Morvex.Lib;

public class MachineWorkerSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public CraftSourceEntity[] Crafts { get; set; } = [];
    /// <summary>
    /// Indexed by the machine's level from 0. The row at MyLevel + 1 prices the next level, and row
    /// 0 prices the repair of a broken machine.
    /// </summary>
    public MachineWorkerLevelSourceEntity[] LevelInfo { get; set; } = [];
    public int AdvmodeUnlockCostCurrency { get; set; }
    public int SourceVersion { get; set; }
}

public class MachineWorkerLevelSourceEntity : ISourceEntity
{
    /// <summary>
    /// A threshold on total experience, not a step: levelling up doesn't subtract it.
    /// </summary>
    public int LevelupExp { get; set; }
    public int UpdateCoin { get; set; }
    public UpgradeToolType UpdateToolType { get; set; }
    public int UpdateToolCount { get; set; }
    public int UpdateCurrency { get; set; }
    public int CraftPoints { get; set; }

    [Asset]
    public string Prefab { get; set; } = "";
    public int ResetCost { get; set; }

    /// <summary>
    /// The order must match the indexes in Deserialize. A "$" inside Prefab would shift ResetCost
    /// away from index 7.
    /// </summary>
    public string Serialize() =>
        $"{LevelupExp}${UpdateCoin}${(int)UpdateToolType}${UpdateToolCount}${UpdateCurrency}${CraftPoints}${Prefab}${ResetCost}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        LevelupExp = text.Int(0);
        UpdateCoin = text.Int(1);
        UpdateToolType = (UpgradeToolType)text.Int(2);
        UpdateToolCount = text.Int(3);
        UpdateCurrency = text.Int(4);
        CraftPoints = text.Int(5);
        Prefab = text.Text(6);
        ResetCost = text.Int(7);
    }
}

/// <summary>The price of one slot of the machine's queue. The id counts the slots from 1.</summary>
public class MachineWorkerQueueUnlockSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int Currency { get; set; }
    public int SourceVersion { get; set; }
}

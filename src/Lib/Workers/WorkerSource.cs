/*
 * Describes a craft worker as a table row, with starting craft points and one entry per level.
 * WorkerInfo finds its row here and uses the entries to raise levels and to work out how many
 * points can be assigned.
 */
namespace Morvex.Lib;

[Texts<TheNameSource>("WorkerName_{0}")]
public class WorkerSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [TextKey]
    public string Occupation { get; set; } = "";
    public CraftSourceEntity[] Crafts { get; set; } = [];
    /// <summary>
    /// Indexed by level from 0: the point total for level 2 adds entries 0, 1 and 2, and a level
    /// past the end adds them all.
    /// </summary>
    public WorkerLevelSourceEntity[] LevelInfo { get; set; } = [];
    public bool isMale { get; set; }
    public int InitialLevel { get; set; }
    public int InitialLevelLimit { get; set; }
    public int SpecialLevelLimit { get; set; }
    public int SourceVersion { get; set; }

    public bool HaveCraft(CraftType type) => Array.Exists(Crafts, craft => craft.Type == type);

    public int GetInitialCraftPoints(CraftType type) => Array.Find(Crafts, craft => craft.Type == type)?.Value ?? 0;

    /// <summary>Total craft points granted up to this level.</summary>
    public int GetWorkerTotalCraftPointsByLevel(int level) => LevelInfo.Take(level + 1).Sum(row => row.CraftPoints);
}

public class WorkerLevelSourceEntity : ISourceEntity
{
    /// <summary>
    /// Counted from the start of this level, since WorkerInfo.Learn subtracts it on completion.
    /// </summary>
    public int LevelupExp { get; set; }

    [Ref<BuildingSource>]
    public int UnlockBuildingType { get; set; }
    public int UnlockBuildingLevel { get; set; }
    public int HireCoin { get; set; }
    public int CraftPoints { get; set; }

    [Asset]
    public string Prefab { get; set; } = "";

    /// <summary>
    /// The order is the format: Deserialize reads the same fields by position, so change both
    /// together.
    /// </summary>
    public string Serialize() => $"{LevelupExp}${UnlockBuildingType}${UnlockBuildingLevel}${HireCoin}${CraftPoints}${Prefab}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        LevelupExp = text.Int(0);
        UnlockBuildingType = text.Int(1);
        UnlockBuildingLevel = text.Int(2);
        HireCoin = text.Int(3);
        CraftPoints = text.Int(4);
        Prefab = text.Text(5);
    }
}

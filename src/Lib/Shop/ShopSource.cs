/*
 * Describes one size of the shop: its capacities, grid, scene and upgrade costs. SourceID and
 * SourceName expose ID and Name to code that works with ISource.
 */
using System.Text.Json.Serialization;

namespace Morvex.Lib;

/// <summary>A size of the shop. Row n is level n - 1.</summary>
public class ShopSource : ISource
{
    [RowID]
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public int FurnitureCapacity { get; set; }
    public int VisitorCount { get; set; }
    public int LevelupCoin { get; set; }
    public int LevelupCurrency { get; set; }
    public int NextLevelID { get; set; }
    public int Row { get; set; }
    public int Column { get; set; }
    public string SceneFile { get; set; } = "";
    public int DecorationCapacity { get; set; }
    public int SourceVersion { get; set; }

    /// <summary>
    /// Left out of the JSON because it reads and writes ID, which is already stored there.
    /// </summary>
    [JsonIgnore]
    public int SourceID
    {
        get => ID;
        set => ID = value;
    }

    [JsonIgnore]
    public string SourceName => Name;
}

namespace Morvex.Lib;

[Texts<LegionDescInfoSource>("BuildingName_{0}")]
[Picture("Assets/Sprites/BuildingIcons/icon_{0}.png")]
public sealed class BuildingSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// <summary>The index is the level.</summary>
    public BuildingLevelEntity[] LevelDatas { get; set; } = [];
    public BuildingType Type { get; set; }

    /// <summary>The model while the player does not own it.</summary>
    [Asset]
    public string UnlockPrefab { get; set; } = "";
    public int SourceVersion { get; set; }

    /// <summary>Index of the first level with this effect, or -1.</summary>
    public int LevelThatBrings(GamerCommandType type, int value) =>
        Array.FindIndex(LevelDatas, level => level.LevelEffect.ContainsTypeValue(type, value));
}

/// <summary>A building's model, costs and effects at one level.</summary>
public sealed class BuildingLevelEntity
{
    public int SingleInvestCoin { get; set; }
    public int SingleInvestCurrency { get; set; }
    public int LevelupInvestCount { get; set; }
    public GamerCommand[] LevelEffect { get; set; } = [];
    public GamerCommand[] InvestEffect { get; set; } = [];

    [Asset]
    public string Prefab { get; set; } = "";
    public int NeedKeeperLevel { get; set; }
}

public sealed class BufferSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public BufferType Type { get; set; }
    public int Value { get; set; }

    /// <summary>How many minutes each investment step adds to the bonus.</summary>
    public int Minutes { get; set; }
    public int SourceVersion { get; set; }
}

namespace Morvex.Lib;

[Texts<LegionDescInfoSource>("BuildingName_{0}")]
[Picture("Assets/Sprites/BuildingIcons/icon_{0}.png")]
public sealed class BuildingSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    /// The index is the level.
    public BuildingLevelEntity[] LevelDatas { get; set; } = [];
    public BuildingType Type { get; set; }

    /// The model while the player does not own it.
    [Asset]
    public string UnlockPrefab { get; set; } = "";
    public int SourceVersion { get; set; }

    /// The first level that brings this; -1 when none does.
    public int LevelThatBrings(GamerCommandType type, int value) =>
        Array.FindIndex(LevelDatas, level => level.LevelEffect.ContainsTypeValue(type, value));
}

/// What holds while a building stands at this level, and what reaching the level brings.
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

    /// Minutes that each step of an investment adds.
    public int Minutes { get; set; }
    public int SourceVersion { get; set; }
}

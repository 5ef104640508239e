using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex;

/// <summary>Resource buildings that stand together in the town. The first one represents the whole group.</summary>
public sealed class BuildingGroup
{
    public string id { get; set; } = "";

    /// <summary>Text key of the group's name.</summary>
    public string name { get; set; } = "";
    public string[] buildingIDs { get; set; } = [];

    [JsonIgnore]
    public int Number => int.Parse(id);

    [JsonIgnore]
    public int[] Buildings => Array.ConvertAll(buildingIDs, int.Parse);
}

/// <summary>All groups of resource buildings. A group's number is its index.</summary>
public sealed class BuildingGroupData
{
    public BuildingGroup[] BuildingGroupInfos { get; set; } = [];

    public static BuildingGroupData CreateFromJson(string text) =>
        JsonSerializer.Deserialize(text, BuildingGroupJson.Default.BuildingGroupData) ?? new();

    public BuildingGroup? getGroupData(int position) => BuildingGroupInfos.ElementAtOrDefault(position);

    public override string ToString() => JsonSerializer.Serialize(this, BuildingGroupJson.Default.BuildingGroupData);
}

[JsonSerializable(typeof(BuildingGroupData))]
sealed partial class BuildingGroupJson : JsonSerializerContext;

public sealed partial class TownController
{
    const string GroupFile = "Assets/Text/ResourceBuildingGroup.json";

    /// <summary>Loads the groups, which stay cached between visits to the town.</summary>
    public static void InitBuildingGroup() =>
        AssetBundleMgr.Instance?.LoadOrNone<TextAsset>(GroupFile, static file =>
            Host.Set(file == null ? new() : BuildingGroupData.CreateFromJson(file.Text))
        );

    /// <summary>Returns the groups, or null until they are loaded.</summary>
    public static BuildingGroupData? GetBuildingGroupData() => Host.Find<BuildingGroupData>();

    public static BuildingGroup? GetBuildingGroupData(int position) => GetBuildingGroupData()?.getGroupData(position);
}

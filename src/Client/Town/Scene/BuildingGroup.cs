using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex;

/// Buildings for materials that stand together in a corner of the town. The first one stands for them all.
public sealed class BuildingGroup
{
    public string id { get; set; } = "";

    /// A text key.
    public string name { get; set; } = "";
    public string[] buildingIDs { get; set; } = [];

    [JsonIgnore]
    public int Number => int.Parse(id);

    [JsonIgnore]
    public int[] Buildings => Array.ConvertAll(buildingIDs, int.Parse);
}

/// Each group stands at the position of its number.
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

    /// They are kept from one visit to the next.
    public static void InitBuildingGroup() =>
        AssetBundleMgr.Instance?.LoadOrNone<TextAsset>(GroupFile, static file =>
            Host.Set(file == null ? new() : BuildingGroupData.CreateFromJson(file.Text))
        );

    /// None until they are loaded.
    public static BuildingGroupData? GetBuildingGroupData() => Host.Find<BuildingGroupData>();

    public static BuildingGroup? GetBuildingGroupData(int position) => GetBuildingGroupData()?.getGroupData(position);
}

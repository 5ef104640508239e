/*
 * Describes a look of the reception desk: its prices, when it is on offer, and which model it
 * shows at which desk level. GetCurrentModel picks the model for a level, and the prefab and icon
 * paths are built from that model's name. Without a matching model or with an empty name, both
 * paths are null.
 */
using System.Text.Json.Serialization;

namespace Morvex.Lib;

/// <summary>A look of the reception desk.</summary>
public class ReceptionDeskSource : ISource
{
    [RowID]
    public int id { get; set; }

    [TextKey<FurnitureDescInfoSource>]
    public string name { get; set; } = "";
    public List<ReceptionDeskModelData> modeldata { get; set; } = [];
    public int CurrenyPrice { get; set; }
    public int CoinPrice { get; set; }
    public DateTime begin_time { get; set; }
    public DateTime end_time { get; set; }
    public bool DesignerLocked { get; set; }
    public UnlockSource Unlock { get; set; } = new();
    public int SuiteID { get; set; }
    public string SpecLockDesc { get; set; } = "";

    /// <summary>
    /// Mirrors id for ISource and stays out of the JSON, so the value is stored there once.
    /// </summary>
    [JsonIgnore]
    public int SourceID
    {
        get => id;
        set => id = value;
    }

    [JsonIgnore]
    public string SourceName => name;
    /// <summary>
    /// The version is fixed at 0 and assignments are discarded. It is reachable only through
    /// ISource.
    /// </summary>
    int ISource.SourceVersion
    {
        get => 0;
        set { }
    }

    /// <summary>Whether the look is obtained in a special way, which SpecLockDesc describes.</summary>
    public bool IsSpecialLocked => SpecLockDesc is not ("" or "isnull");

    /// <summary>Whether the look is on offer now.</summary>
    public bool IsValid
    {
        get
        {
            var now = SystemClock.UtcNow;
            // MinValue at either end removes the time limit altogether, even if the other date is
            // set. Otherwise the start is included and the end is not. DesignerLocked overrides
            // both cases.
            bool always = begin_time == DateTime.MinValue || end_time == DateTime.MinValue;
            return !DesignerLocked && (always || begin_time <= now && now < end_time);
        }
    }

    /// <summary>
    /// Both bounds are included, and the first match in list order wins if ranges overlap.
    /// </summary>
    public ReceptionDeskModelData? GetCurrentModel(int level) =>
        modeldata.Find(model => model.levelmin <= level && level <= model.levelmax);

    public string? GetCurrentModelName(int level) => GetCurrentModel(level)?.modelname;

    public string? GetCurrentPrefab(int level) =>
        GetCurrentModelName(level) is { Length: > 0 } model ? $"Assets/Prefabs/Furniture/{model}.prefab" : null;

    public string? GetCurrentIcon(int level, bool small) =>
        GetCurrentModelName(level) is not { Length: > 0 } model ? null
        : small ? $"Assets/Sprites/FurnituresIcons/Small/small_{model}.png"
        : $"Assets/Sprites/FurnituresIcons/{model}.png";
}

/// <summary>The model of a look for a range of desk levels.</summary>
public class ReceptionDeskModelData
{
    public string modelname { get; set; } = "";
    public int levelmin { get; set; }
    public int levelmax { get; set; }
    public int DecorationPT { get; set; }
}

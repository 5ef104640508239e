using System.Text.Json;

namespace Morvex;

/// <summary>What the scripted player remembers from one sitting to the next. Saved in the data folder.</summary>
public sealed class TourNotes
{
    static string FilePath => Path.Combine(Platform.Instance.DataFolder, "tour.json");

    /// <summary>How far the realm's clock is ahead.</summary>
    public TimeSpan? Clock { get; set; }

    public List<string> Pictures { get; set; } = [];

    /// <summary>How often each thing was done.</summary>
    public SortedDictionary<string, int> Deeds { get; set; } = [];

    /// <summary>What the player owned at the end of the last sitting, one line per thing.</summary>
    public List<string> Belongings { get; set; } = [];

    public static TourNotes Read() => File.Exists(FilePath) ? JsonSerializer.Deserialize<TourNotes>(File.ReadAllText(FilePath))! : new();

    public void Write() => File.WriteAllText(FilePath, JsonSerializer.Serialize(this));
}

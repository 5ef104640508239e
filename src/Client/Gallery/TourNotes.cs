using System.Text.Json;

namespace Morvex;

/// <summary>What the scripted player remembers when the game is ended and started again. Saved in the data folder.</summary>
public sealed class TourNotes
{
    static string FilePath => Path.Combine(Platform.Instance.DataFolder, "tour.json");

    /// <summary>How far the player's own realm had moved its clock when the game ended. Null for another realm.</summary>
    public TimeSpan? Clock { get; set; }

    public List<string> Pictures { get; set; } = [];

    /// <summary>How often each thing was done.</summary>
    public SortedDictionary<string, int> Deeds { get; set; } = [];

    /// <summary>What the player owned when the game ended, one line per thing.</summary>
    public List<string> Belongings { get; set; } = [];

    public static TourNotes Read() => File.Exists(FilePath) ? JsonSerializer.Deserialize<TourNotes>(File.ReadAllText(FilePath))! : new();

    public void Write() => File.WriteAllText(FilePath, JsonSerializer.Serialize(this));
}

using System.Text.Json;

namespace Morvex;

/// What the scripted player keeps in his head while the game is off. It lies in the data folder.
public sealed class TourNotes
{
    static string FilePath => Path.Combine(Platform.Instance.DataFolder, "tour.json");

    /// How far he has hurried the realm's clock.
    public TimeSpan? Clock { get; set; }

    public List<string> Pictures { get; set; } = [];

    /// How often he did what.
    public SortedDictionary<string, int> Deeds { get; set; } = [];

    /// What he had when he left, a line a thing.
    public List<string> Belongings { get; set; } = [];

    public static TourNotes Read() => File.Exists(FilePath) ? JsonSerializer.Deserialize<TourNotes>(File.ReadAllText(FilePath))! : new();

    public void Write() => File.WriteAllText(FilePath, JsonSerializer.Serialize(this));
}

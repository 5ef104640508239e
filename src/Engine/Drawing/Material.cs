using System.Text.Json;

namespace Morvex.Engine;

/// <summary>An effect for pictures and models, such as grey for unavailable items, a silhouette or an overlay.</summary>
public sealed class Material
{
    public string Name { get; init; } = "";

    /// <summary>How much colour is removed: 0 for none, 1 for all.</summary>
    public float Grey { get; init; }

    /// <summary>Multiplies all colours.</summary>
    public Color Tint { get; init; } = Color.White;

    /// <summary>Scroll speed, in texture widths and heights per second.</summary>
    public System.Numerics.Vector2 Scroll { get; init; }

    /// <summary>0 means opaque and sorted by depth. Materials above 0 are blended and drawn after those, the lowest first.</summary>
    public int Queue { get; init; }

    /// <summary>Materials are shared: change Texture and Offset only on a copy.</summary>
    public Texture? Texture { get; set; }
    public System.Numerics.Vector2 Offset { get; set; }

    public Material Copy(string name) =>
        new()
        {
            Name = name,
            Grey = Grey,
            Tint = Tint,
            Scroll = Scroll,
            Queue = Queue,
            Texture = Texture,
            Offset = Offset,
        };

    sealed record File(float Grey = 0, string Tint = "#FFFFFF", float ScrollX = 0, float ScrollY = 0, int Queue = 0);

    static readonly JsonSerializerOptions json = new() { PropertyNameCaseInsensitive = true };

    /// <summary>Reads JSON such as {"grey": 1} or {"tint": "#2C1730"}. For any thread.</summary>
    public static Material Read(string path, byte[] text)
    {
        var file = JsonSerializer.Deserialize<File>(text, json) ?? new();
        if (!Color.TryParse(file.Tint, out var tint))
            throw new InvalidDataException($"'{file.Tint}' is no colour.");
        return new()
        {
            Name = System.IO.Path.GetFileNameWithoutExtension(path),
            Grey = file.Grey,
            Tint = tint,
            Scroll = new(file.ScrollX, file.ScrollY),
            Queue = file.Queue,
        };
    }
}

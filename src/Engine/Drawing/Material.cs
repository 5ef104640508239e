using System.Text.Json;

namespace Morvex.Engine;

/// How something is drawn beyond its picture and colours. Few exist: the grey of things not to be had, silhouettes, overlays.
public sealed class Material
{
    public string Name { get; init; } = "";

    /// 0 as it is, 1 without colour.
    public float Grey { get; init; }

    /// Multiplies all colours.
    public Color Tint { get; init; } = Color.White;

    /// Moves the picture over the surface, in its own widths per second.
    public System.Numerics.Vector2 Scroll { get; init; }

    /// Solid things come first, by depth; above 0 it is drawn after them in this order, blended.
    public int Queue { get; init; }

    /// Whoever changes these two works on a copy of his own.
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

    /// From a small text: {"grey": 1}, {"tint": "#2C1730"}. For any thread.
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

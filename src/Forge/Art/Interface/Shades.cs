using System.Text.Json.Nodes;

namespace Morvex.Forge.Art;

/// <summary>
/// The named colours of look.json. Light and shade are always made from them in the same way,
/// so that everything seems lit by one warm lamp at dusk.
/// </summary>
static class Shades
{
    static readonly SKColor Lamp = new(255, 244, 205), Dusk = new(58, 22, 62);

    public static Dictionary<string, SKColor> Load(string lookFile) =>
        JsonNode.Parse(File.ReadAllText(lookFile))!["colors"]!.AsObject().ToDictionary(c => c.Key, c => SKColor.Parse((string?)c.Value));

    public static SKColor Lit(this SKColor c, float by = 0.36f) => c.Mix(Lamp, by);

    public static SKColor Shaded(this SKColor c, float by = 0.36f) => c.Mix(Dusk, by);

    public static SKColor Fade(this SKColor c, float alpha) => c.WithAlpha((byte)(c.Alpha * alpha));

    public static SKColor Mix(this SKColor a, SKColor b, float by) =>
        new((byte)(a.Red + (b.Red - a.Red) * by), (byte)(a.Green + (b.Green - a.Green) * by), (byte)(a.Blue + (b.Blue - a.Blue) * by), a.Alpha);
}

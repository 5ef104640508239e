using Brevatis.Framework;
using SkiaSharp;

namespace Morvex.Engine;

/// One font of a chain. Weight thickens its strokes; Size and Lower fit it to the first font.
/// It is not asked for characters after Last or in Without, which the next one draws better.
sealed record Face(SKTypeface Typeface, float Weight = 0, float Size = 1, float Lower = 0, int Last = int.MaxValue, string Without = "");

/// What a chain draws a character with. Advance: in text sizes.
readonly record struct Glyph(Face Face, ushort Id, float Advance);

/// Fonts that are asked one after another for each character, the system's last.
sealed class FontChain
{
    readonly List<Face> faces;
    readonly Dictionary<int, Glyph> known = [];
    readonly SKFont font = new()
    {
        Subpixel = true,
        Hinting = SKFontHinting.None,
        Size = 1000,
    };

    public FontChain(params ReadOnlySpan<Face?> chain)
    {
        faces = [new(SKTypeface.Default)];
        for (int i = chain.Length - 1; i >= 0; i--)
            if (chain[i] is { } face)
                faces.Insert(0, face);
        font.Typeface = faces[0].Typeface;
        Capitals = font.Metrics.CapHeight > 0 ? font.Metrics.CapHeight / 1000 : 0.7f;
    }

    /// The height of capital letters, in text sizes.
    public float Capitals { get; }

    public Glyph Find(int character)
    {
        if (known.TryGetValue(character, out var glyph))
            return glyph;
        foreach (var face in faces)
            if (character <= face.Last && !face.Without.Contains((char)character) && Try(face, character, out glyph))
                return known[character] = glyph;
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["zh-Hans"], character) is { } system)
        {
            faces.Add(new(system));
            if (Try(faces[^1], character, out glyph))
                return known[character] = glyph;
        }
        return known[character] = new(faces[0], 0, 0.6f); // an empty box
    }

    bool Try(Face face, int character, out Glyph glyph)
    {
        font.Typeface = face.Typeface;
        ushort id = font.GetGlyph(character);
        glyph = id == 0 ? default : new(face, id, Width(id) / 1000 * face.Size);
        return id != 0;
    }

    float Width(ushort id)
    {
        Span<float> widths = stackalloc float[1];
        font.GetGlyphWidths([id], widths, default);
        return widths[0];
    }
}

/// The chains "title" and "body". Their fonts stand beside the program, or in the system; without them the system's own serve.
sealed class Fonts
{
    readonly FontChain title,
        body;

    public static Fonts Instance => Host.Get<Fonts>();

    public Fonts()
    {
        var own = Shipped().ToList();
        var latin = Find("Quicksand") is { } quicksand ? new Face(quicksand, Weight: 0.03f) : null;
        var chinese = Find("Noto Sans CJK SC", "Noto Sans SC") is { } noto
            ? new Face(noto, Weight: 0.02f, Size: 0.95f, Lower: 0.05f)
            : null;
        var round = Find("BM JUA_TTF", "BM JUA") is { } jua ? new Face(jua, Last: 0x7F, Without: "'") : null;
        title = new(round, latin, chinese);
        body = new(latin, chinese);

        SKTypeface? Find(params ReadOnlySpan<string> families)
        {
            foreach (var family in families)
            {
                var found = own.Where(face => face.FamilyName == family).MaxBy(face => face.FontWeight)
                    ?? SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold);
                if (found?.FamilyName == family)
                    return found;
            }
            return null;
        }
    }

    public FontChain this[string name] => name == "title" ? title : body;

    static IEnumerable<SKTypeface> Shipped()
    {
        string folder = Path.Combine(Platform.Instance.ProgramFolder, "Resources");
        if (!Directory.Exists(folder))
            yield break;
        foreach (var file in Directory.EnumerateFiles(folder, "*.?t?").Order(StringComparer.Ordinal))
        {
            int faces = 0;
            // as a stream: a mapped file soon lies in memory whole, and the Chinese one has 20 MB
            while (faces < 16 && SKTypeface.FromStream(new SKFileStream(file), faces) is { } face)
            {
                yield return face;
                faces++;
                if (!file.EndsWith("c", StringComparison.OrdinalIgnoreCase))
                    break;
            }
            if (faces == 0)
                Log.Warning($"'{Path.GetFileName(file)}' is no font.");
        }
    }
}

using SkiaSharp;

namespace Morvex.Engine;

/// <summary>
/// One font of a chain. `Weight` thickens its strokes, `Size` scales it, `Lower` shifts it down and `Narrow` condenses it, to match
/// the other fonts or a missing one that it replaces. It is used only for characters from `First` to `Last`, except those in
/// `Without`, which the next font draws better.
/// </summary>
sealed record Face(
    SKTypeface Typeface,
    float Weight = 0,
    float Size = 1,
    float Lower = 0,
    float Narrow = 1,
    int First = 0,
    int Last = int.MaxValue,
    string Without = ""
)
{
    public bool Draws(int character) => character >= First && character <= Last && !Without.Contains((char)character);
}

/// <summary>The font and glyph that a chain uses for a character. Advance is relative to the text size.</summary>
readonly record struct Glyph(Face Face, ushort Id, float Advance);

/// <summary>Fonts in order of preference: each character uses the first one that has it. The system's fonts come last.</summary>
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
        Capitals = font.Metrics.CapHeight > 0 ? font.Metrics.CapHeight / 1000 * faces[0].Size : 0.7f;
    }

    /// <summary>Height of capital letters, relative to the text size.</summary>
    public float Capitals { get; }

    public Glyph Find(int character)
    {
        if (known.TryGetValue(character, out var glyph))
            return glyph;
        foreach (var face in faces)
            if (face.Draws(character) && Try(face, character, out glyph))
                return known[character] = glyph;
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["zh-Hans"], character) is { } system)
        {
            faces.Add(new(system));
            if (Try(faces[^1], character, out glyph))
                return known[character] = glyph;
        }
        return known[character] =
            Joins(character) ? Find(' ') with { Advance = 0 }
            : character >= FirstEmoji ? Find(Star)
            : new(faces[0], 0, 0.6f); // an empty box
    }

    /// <summary>Emoji that no font can draw are replaced by a star.</summary>
    const int FirstEmoji = 0x1F000,
        Star = '★';

    /// <summary>True for characters that only modify the emoji beside them.</summary>
    static bool Joins(int character) => character is 0x200D or 0xFE0E or 0xFE0F or 0x20E3 or (>= 0x1F3FB and <= 0x1F3FF);

    bool Try(Face face, int character, out Glyph glyph)
    {
        font.Typeface = face.Typeface;
        ushort id = font.GetGlyph(character);
        glyph = id == 0 ? default : new(face, id, Width(id) / 1000 * face.Size * face.Narrow);
        return id != 0;
    }

    float Width(ushort id)
    {
        Span<float> widths = stackalloc float[1];
        font.GetGlyphWidths([id], widths, default);
        return widths[0];
    }
}

/// <summary>Selects the regional shapes of Chinese characters, and the font for punctuation that Chinese shares with other scripts.</summary>
public enum Script
{
    Latin,
    Traditional,
    Simplified,
}

/// <summary>
/// The font chains "title" and "body". Their fonts are shipped with the program or installed in the system. If they are
/// missing, a system font is condensed to the width that all layouts were made for.
/// </summary>
sealed class Fonts
{
    const string SharedSigns = "“”…—·",
        Letters = "MakeFineSwordsAndSellThemToHeroesinthestreet",
        Digits = "0123456789";
    const int LastLatin = 0x2E7F;

    /// <summary>Average widths of these letters and digits in the intended fonts, relative to the text size.</summary>
    static readonly (float Letter, float Digit) titleWidths = (0.503f, 0.576f),
        bodyWidths = (0.553f, 0.558f);

    readonly Func<string, SKTypeface?> find;
    readonly (FontChain Title, FontChain Body)?[] chains = new (FontChain, FontChain)?[Enum.GetValues<Script>().Length];

    public static Fonts Instance => Host.Get<Fonts>();

    public Script Script { get; set; }

    public Fonts()
        : this(Installed(new(() => [.. Shipped()]))) { }

    /// <summary>`find` returns the font with a family name, or null.</summary>
    public Fonts(Func<string, SKTypeface?> find) => this.find = find;

    public FontChain this[string name]
    {
        get
        {
            var (title, body) = chains[(int)Script] ??= MakeChains();
            return name == "title" ? title : body;
        }
    }

    (FontChain, FontChain) MakeChains()
    {
        string region = Script == Script.Traditional ? "TC" : "SC";
        var chinese = (find($"Noto Sans CJK {region}") ?? find($"Noto Sans {region}") ?? find("Noto Sans SC")) is { } noto
            ? new Face(noto, Size: 0.95f, Lower: 0.05f)
            : null;
        var plain = find("Quicksand") is { } quicksand ? new Face(quicksand, Weight: 0.03f) : null;
        var any = (plain ?? new(SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["en"], 'a') ?? SKTypeface.Default)) with
        {
            Last = LastLatin,
            Without = Script == Script.Latin || chinese == null ? "" : SharedSigns,
        };
        Face[] body = plain != null ? [any] : StandIn(any, bodyWidths);
        Face[] title = (find("BM JUA_TTF") ?? find("BM JUA")) is { } jua
            ? [new(jua, Last: 0x7F, Without: "',;"), .. body] // its comma looks like a full stop
            : StandIn(any, titleWidths);
        return (new([.. title, chinese]), new([.. body, chinese]));
    }

    static Face[] StandIn(Face face, (float Letter, float Digit) widths) =>
        [Fitted(face, Digits, widths.Digit) with { First = '0', Last = '9' }, Fitted(face, Letters, widths.Letter)];

    /// <summary>Condenses a font to this average width, less a margin for words that are wider than average.</summary>
    static Face Fitted(Face face, string sample, float width)
    {
        const float Margin = 0.96f,
            Smaller = 0.94f;
        using var font = new SKFont(face.Typeface, 1000) { Subpixel = true, Hinting = SKFontHinting.None };
        float own = font.MeasureText(sample) / 1000 / sample.Length * Smaller;
        return face with { Size = Smaller, Narrow = Math.Min(1, Margin * width / own) };
    }

    static Func<string, SKTypeface?> Installed(Lazy<SKTypeface[]> own) =>
        family =>
            (
                own.Value.Where(face => face.FamilyName == family).MaxBy(face => face.FontWeight)
                ?? SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold)
            )
                is { } found
            && found.FamilyName == family
                ? found
                : null;

    static IEnumerable<SKTypeface> Shipped()
    {
        string folder = Path.Combine(Platform.Instance.ProgramFolder, "Resources");
        if (!Directory.Exists(folder))
            yield break;
        foreach (var file in Directory.EnumerateFiles(folder, "*.?t?").Order(StringComparer.Ordinal))
        {
            int faces = 0;
            // as a stream: a mapped file would soon be in memory completely, and the Chinese font has 20 MB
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

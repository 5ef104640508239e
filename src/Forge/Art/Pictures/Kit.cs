using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>Colours, signs and shapes for pictures that are drawn rather than rendered from a model.</summary>
sealed class Kit(string content)
{
    public static readonly string[] Inputs = [InterfaceArt.Look + "#colors", InterfaceArt.SignFile];

    public Dictionary<string, SKColor> Color { get; } = Shades.Load(Path.Combine(content, InterfaceArt.Look));

    Signs? _signs;

    public SKColor Ink => Color["ink"];

    /// <summary>Draws a picture of this size in units, at two pixels per unit, and returns it as a PNG.</summary>
    public byte[] Draw(float width, float height, Action<Brush> draw)
    {
        using var image = new SKBitmap((int)(width * 2), (int)(height * 2));
        using var canvas = new SKCanvas(image);
        canvas.Scale(2);
        draw(new Brush(canvas, Ink));
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>Puts a sign in the box of this size around a point.</summary>
    public void Sign(Brush b, string name, float x, float y, float size)
    {
        _signs ??= new(Path.Combine(content, InterfaceArt.SignFile), Color);
        b.Canvas.Save();
        b.Canvas.Translate(x - size / 2, y - size / 2);
        b.Canvas.Scale(size / 72);
        b.Canvas.Translate(4, 4);
        _signs.Draw(b, name);
        b.Canvas.Restore();
    }

    public byte[] Sign(string name) => Draw(64, 64, b => Sign(b, name, 32, 32, 64));

    /// <summary>A round badge; with teeth it is a seal, else a coin.</summary>
    public byte[] Badge(string color, string sign, bool teeth = false) => Draw(64, 64, b =>
    {
        if (teeth)
        {
            var edge = string.Concat(Enumerable.Range(0, 24).Select(i => $"{(i == 0 ? "M" : "L")}{32 + MathF.Sin(i * MathF.Tau / 24) * (i % 2 == 0 ? 30 : 25.5f)} {32 - MathF.Cos(i * MathF.Tau / 24) * (i % 2 == 0 ? 30 : 25.5f)}"));
            b.Solid(Svg(edge + "Z"), Color["gold"], 2.5f);
        }
        else b.Solid(Disc(32, 32, 29.5f), Color["gold"], 2.5f);
        b.Fill(Disc(32, 32, 22.5f), Ink);
        b.Fill(Disc(32, 32, 21), Color[color].Lit(.2f), Color[color].Shaded(.2f));
        Sign(b, sign, 32, 32, 31);
    });

    /// <summary>A tile with a rounded frame, for skills, effects and places on a map.</summary>
    public byte[] Tile(string color, string sign) => Draw(64, 64, b =>
    {
        b.Raised(1, 1, 62, 62, 14, Color[color].Lit(.62f), Color[color].Lit(.2f), 2, 0);
        b.Fill(Box(6, 6, 52, 52, 9), Color[color].Lit(.22f), Color[color].Shaded(.3f));
        b.Rim(Box(6, 6, 52, 52, 9), Color[color].Shaded(.5f), Color[color].Shaded(.2f), 1.5f);
        if (sign != "") Sign(b, sign, 32, 32, 44);
    });

    /// <summary>A shield-shaped flag on a rod.</summary>
    public byte[] Banner(string color, string sign, float height) => Draw(64, height, b =>
    {
        b.Solid(Box(2, 2, 60, 7, 3.5f), Color["honey"], 2, 1.5f);
        b.Solid(Svg($"M8 8H56V{height - 16}L32 {height - 3}L8 {height - 16}Z"), Color[color], 2.5f);
        b.Line(Svg($"M13 11V{height - 19}L32 {height - 9}L51 {height - 19}V11"), Color["gold"], 2);
        Sign(b, sign, 32, height * .45f, 40);
    });

    /// <summary>A ribbon with one to three stars and no words, so that it suits all languages.</summary>
    public byte[] Title(string color, int stars) => Draw(160, 56, b =>
    {
        foreach (var tail in new[] { "M4 18H44V52H4L14 35Z", "M156 18H116V52H156L146 35Z" }) b.Solid(Svg(tail), Color[color].Shaded(.2f), 2.5f, 2);
        b.Solid(Box(26, 8, 108, 38, 6), Color[color], 2.5f);
        for (int i = 0; i < stars; i++) Sign(b, "star", 80 + (i - (stars - 1) / 2f) * 30, 27 - (stars == 3 && i == 1 ? 3 : 0), 34);
    });

    /// <summary>The level of a workbench, in Roman numerals.</summary>
    public byte[] Numeral(int number, string color) => Draw(48, 48, b =>
    {
        b.Solid(Svg("M24 2L43 13V35L24 46L5 35V13Z"), Color["gold"], 2.5f, 2);
        b.Solid(Svg("M24 8L38 16V32L24 40L10 32V16Z"), Color[color], 1.5f, 1.5f);
        if (number == 8)
        {
            // the last picture stands for all higher ranks too
            Sign(b, "crown", 24, 24, 24);
            return;
        }
        string text = new[] { "I", "II", "III", "IV", "V", "VI", "VII" }[number - 1];
        float width = text.Sum(c => c == 'V' ? 9 : 4.5f), x = 24 - width / 2, small = width > 20 ? 20 / width : 1;
        var line = "";
        foreach (char c in text)
        {
            line += c == 'V' ? $"M{x + .8f} 18L{x + 4.5f} 30L{x + 8.2f} 18" : $"M{x + 2.2f} 18V30";
            x += c == 'V' ? 9 : 4.5f;
        }
        b.Canvas.Translate(24, 24);
        b.Canvas.Scale(small, 1);
        b.Canvas.Translate(-24, -24);
        b.Line(Svg(line), Ink, 5);
        b.Line(Svg(line), Color["white"], 2.4f);
    });
}

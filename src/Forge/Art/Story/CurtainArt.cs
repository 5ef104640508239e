using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>Background of the loading screen, behind its gears: the town hall's crooked clock with its works laid open, and the roofs at dusk.</summary>
static class CurtainArt
{
    const float Width = 667, Height = 375, Middle = 333.5f, Street = 318;

    [Recipes]
    static IEnumerable<ArtItem> Evening(string content) =>
    [
        PictureArt.Drawing(content, "UI/Login/evening", kit => kit.Draw(Width, Height, b =>
        {
            Sky(kit, b);
            Roofs(kit, b, Street - 70, 54, kit.Color["plum"].Mix(kit.Color["rose"], .16f), lit: 0);
            Roofs(kit, b, Street - 26, 78, kit.Color["night"].Mix(kit.Color["plum"], .6f), lit: 3);
            Tower(kit, b);
            Ground(kit, b);
        })),
    ];

    static void Sky(Kit kit, Brush b)
    {
        b.Fill(Box(0, 0, Width, Street, 0), kit.Ink, kit.Color["plum"].Mix(kit.Color["rose"], .42f));
        for (int star = 0; star < 80; star++)
            b.Fill(Disc(star * 139 % Width, star * star * 31 % 190, .6f + star % 3 * .45f), SKColors.White.Fade(.2f + star % 4 * .1f));
    }

    /// <summary>A row of gables. Every house has lit windows except each `lit`-th one; if it is 0, all are dark.</summary>
    static void Roofs(Kit kit, Brush b, float eaves, float house, SKColor color, int lit)
    {
        for (int i = -1; i * house < Width; i++)
        {
            float x = i * house, width = house * (.86f + i * i % 3 * .1f), rise = house * (.42f + i * i % 4 * .09f), top = eaves - i * i % 5 * 5;
            b.Fill(Svg($"M{x} {Street}V{top}L{x + width / 2} {top - rise}L{x + width} {top}V{Street}Z"), color, color.Shaded(.25f));
            b.Fill(Box(x + width * .68f, top - rise * .72f, house * .12f, rise * .6f, 1), color);
            if (lit > 0 && i % lit != 0)
                for (int pane = 0; pane < 2; pane++)
                    b.Fill(Box(x + width * (.24f + pane * .32f), top + 10, 12, 15, 2), kit.Color["gold"].Lit(.25f), kit.Color["amber"]);
        }
    }

    static void Tower(Kit kit, Brush b)
    {
        const float Works = 170;
        for (int radius = 170; radius > 60; radius -= 6)
            b.Fill(Disc(Middle, Works, radius), kit.Color["gold"].Fade(.012f));
        b.Canvas.Save();
        b.Canvas.RotateDegrees(1.6f, Middle, Street);
        b.Solid(Box(Middle - 84, 92, 168, Street - 92, 6), kit.Color["plum"], 2.5f);
        b.Solid(Svg($"M{Middle - 100} 98L{Middle} 14L{Middle + 100} 98Z"), kit.Color["teal"].Shaded(.45f), 2.5f);
        b.Solid(Box(Middle - 94, 92, 188, 10, 3), kit.Color["brown"], 2);
        b.Line(Svg($"M{Middle} 16V-4"), kit.Ink, 3);
        b.Canvas.Restore();
        b.Solid(Disc(Middle, Works, 72), kit.Color["honey"].Shaded(.15f), 2.5f);
        b.Sunken(Middle - 64, Works - 64, 128, 128, 64, kit.Color["night"], kit.Color["plum"].Lit(.12f));
        for (int hour = 0; hour < 12; hour++)
            b.Fill(Disc(Middle + MathF.Sin(hour * MathF.Tau / 12) * 68, Works - MathF.Cos(hour * MathF.Tau / 12) * 68, hour % 3 == 0 ? 2.6f : 1.5f), kit.Color["cream"]);
    }

    static void Ground(Kit kit, Brush b)
    {
        b.Fill(Box(0, Street, Width, Height - Street, 0), kit.Color["night"], kit.Ink);
        b.Fill(Box(0, Street, Width, 2, 0), kit.Ink);
        foreach (float x in (float[])[96, Width - 96])
        {
            for (int radius = 60; radius > 8; radius -= 4)
                b.Fill(Disc(x, Street - 62, radius), kit.Color["gold"].Fade(.025f));
            b.Line(Svg($"M{x} {Street + 8}V{Street - 52}"), kit.Ink, 4);
            b.Solid(Svg($"M{x - 8} {Street - 70}H{x + 8}L{x + 5} {Street - 52}H{x - 5}Z"), kit.Color["gold"].Lit(.35f), 2, 0);
            b.Fill(Svg($"M{x - 11} {Street - 69}L{x} {Street - 79}L{x + 11} {Street - 69}Z"), kit.Ink);
        }
    }
}

using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>The road of a guild's escort, as four adjoining pictures: three with a portal, and the last with the goal.</summary>
static class EscortArt
{
    const float Width = 708, Height = 260, RoadY = 214, PortalX = 500;

    /// <summary>Resolution of the pictures. Less than 1 saves pixels, and the pictures are soft anyway.</summary>
    const float Fineness = .75f;

    static readonly SKColor SkyTop = new(0xff4b3a78), SkyBottom = new(0xfff2b084), Far = new(0xff8a6a9c), Near = new(0xff5f9a58), Road = new(0xffe2bd84);

    static readonly Action<Brush, Kit, float, float>[] Sights = [Oak, Pine, Toadstool, Cottage];

    [Recipes]
    static IEnumerable<ArtItem> Way(string content) =>
        Sights.Select((_, tile) => PictureArt.Drawing(content, $"UI/Firm/way_{tile}", kit => kit.Draw(Width * Fineness, Height * Fineness, b =>
        {
            b.Canvas.Scale(Fineness);
            Tile(b, kit, tile);
        })));

    static void Tile(Brush b, Kit kit, int tile)
    {
        var dice = new Random(tile + 7);
        b.Fill(Box(-2, 0, Width + 4, 190, 0), SkyTop, SkyBottom);
        for (int i = 0; i < 26; i++) b.Fill(Disc(dice.Next(8, 700), dice.Next(6, 80), .7f + dice.NextSingle()), SKColors.White.Fade(.7f));     // stars
        if (tile % 2 == 0) kit.Sign(b, tile == 0 ? "moon" : "star", 130 + tile * 90, 62, 36);
        // Every line of the land is at the same height at both edges, so that the tiles meet.
        b.Fill(Svg($"M-2 140Q120 {70 + tile * 12} 250 132T480 {122 - tile * 6}Q600 {96 + tile * 8} 710 140V262H-2Z"), Far.Lit(.1f), Far.Shaded(.2f));
        b.Fill(Svg($"M-2 170Q170 {136 + tile * 6} 354 166Q540 {150 - tile * 5} 710 170V262H-2Z"), Near.Lit(.25f), Near.Shaded(.35f));
        foreach (int x in new[] { 44, 128, 232, 340, 636 }) Sights[tile](b, kit, x + dice.Next(-12, 12), 178 + dice.Next(8));
        b.Fill(Box(-2, RoadY - 15, Width + 4, 34, 0), Road.Lit(.1f), Road.Shaded(.22f));
        for (int i = 0; i < 22; i++) b.Fill(Box(dice.Next(6, 690), RoadY - 10 + dice.Next(22), 6 + dice.Next(7), 3.5f, 2), Road.Shaded(.35f).Fade(.6f));     // pebbles
        for (int i = 0; i < 16; i++) b.Fill(Disc(dice.Next(8, 700), dice.Next(240, 256), 2.4f), kit.Color[i % 2 == 0 ? "rose" : "cream"]);       // flowers
        if (tile < Sights.Length - 1) Portal(b, kit);
        else Goal(b, kit);
    }

    static void Oak(Brush b, Kit kit, float x, float y)
    {
        b.Solid(Box(x - 5, y - 34, 10, 36, 3), kit.Color["leather"], 2, 1);
        foreach (var (dx, dy, radius) in new[] { (-15, -40, 17), (15, -40, 17), (0, -58, 21) }) b.Solid(Disc(x + dx, y + dy, radius), kit.Color["leaf"].Shaded(.15f));
    }

    static void Pine(Brush b, Kit kit, float x, float y)
    {
        for (int layer = 0; layer < 3; layer++)
            b.Solid(Svg($"M{x} {y - 46 - layer * 20}L{x + 27 - layer * 5} {y - layer * 22}H{x - 27 + layer * 5}Z"), kit.Color["teal"].Shaded(.25f - layer * .08f));
    }

    static void Toadstool(Brush b, Kit kit, float x, float y)
    {
        b.Solid(Box(x - 7, y - 40, 14, 42, 6), kit.Color["cream"], 2, 1.5f);
        b.Solid(Svg($"M{x - 32} {y - 34}Q{x} {y - 96} {x + 32} {y - 34}Q{x} {y - 26} {x - 32} {y - 34}Z"), kit.Color[(int)x % 2 == 0 ? "red" : "violet"]);
        foreach (var (dx, dy) in new[] { (-14, -43), (1, -53), (15, -42) }) b.Fill(Disc(x + dx, y + dy, 4), kit.Color["cream"]);
    }

    static void Cottage(Brush b, Kit kit, float x, float y)
    {
        b.Solid(Box(x - 25, y - 38, 50, 40, 2), kit.Color["paper"]);
        b.Solid(Svg($"M{x - 33} {y - 34}L{x} {y - 72}L{x + 33} {y - 34}Z"), kit.Color[(int)x % 2 == 0 ? "teal" : "violet"].Shaded(.15f));
        b.Solid(Box(x - 8, y - 26, 16, 16, 3), kit.Color["gold"].Lit(), 2, 0);      // window
    }

    /// <summary>A closed portal. The light of an open one is a separate picture.</summary>
    static void Portal(Brush b, Kit kit)
    {
        const float Foot = RoadY - 14;
        b.Solid(Svg($"M{PortalX - 52} {Foot}V140a52 52 0 0 1 104 0V{Foot}Z"), kit.Color["slate"].Lit(.2f), 2.5f);
        b.Fill(Svg($"M{PortalX - 36} {Foot}V140a36 36 0 0 1 72 0V{Foot}Z"), kit.Ink, kit.Color["plum"]);
        for (int joint = 0; joint <= 6; joint++)
        {
            var (sin, cos) = MathF.SinCos(joint * MathF.PI / 6);
            b.Line(Svg($"M{PortalX + 36 * cos} {140 - 36 * sin}L{PortalX + 52 * cos} {140 - 52 * sin}"), kit.Ink, 1.6f);
        }
        kit.Sign(b, "rune", PortalX, 92, 28);
    }

    static void Goal(Brush b, Kit kit)
    {
        foreach (float x in new[] { PortalX - 62, PortalX + 62 }) b.Solid(Box(x - 4, 84, 8, RoadY - 96, 3), kit.Color["honey"], 2, 1);
        b.Line(Svg($"M{PortalX - 62} 92Q{PortalX} 118 {PortalX + 62} 92"), kit.Ink, 2.5f);
        string[] cloths = ["red", "gold", "leaf", "sky", "rose"];
        for (int i = 0; i < cloths.Length; i++)
        {
            float x = PortalX - 46 + i * 23, y = 105 - (i - 2) * (i - 2) * 1.8f;
            b.Solid(Svg($"M{x - 10} {y}H{x + 10}L{x} {y + 24}Z"), kit.Color[cloths[i]], 1.8f, 1);
        }
    }

    [Recipes]
    static IEnumerable<ArtItem> Travellers(string content) =>
    [
        PictureArt.Drawing(content, "UI/Firm/wagon", Wagon),
        PictureArt.Drawing(content, "UI/Firm/wheel", Wheel),
        PictureArt.Drawing(content, "UI/Firm/portal_light", PortalLight),
    ];

    /// <summary>The wagon is open, so that the heroes riding in it can be seen.</summary>
    static byte[] Wagon(Kit kit) => kit.Draw(240, 120, b =>
    {
        b.Solid(Box(9, 6, 6, 76, 3), kit.Color["leather"], 2, 1);                              // pole
        b.Solid(Svg("M15 9H52L43 21L52 33H15Z"), kit.Color["red"], 2, 1.5f);                   // pennant
        b.Line(Svg("M222 78V40Q222 30 231 32"), kit.Ink, 4);                                   // lamp's arm
        b.Solid(Box(224, 36, 14, 18, 5), kit.Color["gold"].Lit(), 2, 0);                       // lamp
        b.Solid(Svg("M6 72H230L220 112H16Z"), kit.Color["honey"], 2.5f);                       // body
        b.Line(Svg("M12 92H224"), kit.Color["leather"], 2);
        b.Solid(Box(2, 68, 232, 10, 5), kit.Color["teal"], 2.2f, 1.5f);                        // rail
        kit.Sign(b, "shield.gold", 118, 94, 34);
    });

    static byte[] Wheel(Kit kit) => kit.Draw(48, 48, b =>
    {
        b.Line(Svg("M24 6V42M6 24H42M11 11L37 37M37 11L11 37"), kit.Ink, 5);
        b.Line(Svg("M24 6V42M6 24H42M11 11L37 37M37 11L11 37"), kit.Color["paper"], 2.2f);
        using var rim = Disc(24, 24, 22).Op(Disc(24, 24, 16), SKPathOp.Difference)!;
        b.Solid(rim, kit.Color["leather"], 2, 0);
        b.Solid(Disc(24, 24, 5), kit.Color["gold"], 2, 0);
    });

    static byte[] PortalLight(Kit kit) => kit.Draw(72, 96, b =>
    {
        b.Fill(Svg("M0 96V36a36 36 0 0 1 72 0V96Z"), kit.Color["mint"], kit.Color["sky"]);
        b.Line(Svg("M36 52q6 -8 -3 -11t-12 11t15 17t21 -19t-21 -27t-28 24"), SKColors.White.Fade(.8f), 3.5f);
    });
}

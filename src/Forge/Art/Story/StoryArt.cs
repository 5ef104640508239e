using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>The picture beside the story: the shop's door on the evening when the raven came.</summary>
static class StoryArt
{
    const float Width = 380, Height = 500, Street = 410;

    [Recipes]
    static IEnumerable<ArtItem> Doorstep(string content) =>
    [
        Showcase.Scene(content, "UI/Story/doorstep", Width, Height, Front,
            (Creatures.All.Single(creature => creature.Name == "cat_ginger").Build, 92, 412, 170, null),
            (Creatures.Bird("raven", 0x453c5c, 0x5c5276, 1).Build, 306, 140, 96, null)),
    ];

    static void Front(Kit kit, Brush b)
    {
        var edge = Box(2, 2, Width - 4, Height - 4, 16);
        b.Canvas.Save();
        b.Canvas.ClipPath(edge, antialias: true);
        Wall(kit, b);
        Door(kit, b);
        Lantern(kit, b);
        Paving(kit, b);
        kit.Sign(b, "mail", 232, 452, 62);
        kit.Sign(b, "key", 288, 462, 50);
        b.Canvas.Restore();
        b.Line(edge, kit.Ink, 4);
    }

    static void Wall(Kit kit, Brush b)
    {
        b.Fill(Box(0, 0, Width, Street, 0), kit.Color["slate"].Shaded(.3f), kit.Color["paper"].Mix(kit.Color["slate"], .45f));
        foreach (float x in (float[])[-6, Width - 20])
            b.Solid(Box(x, 0, 26, Street, 2), kit.Color["brown"]);                                   // posts
        b.Solid(Box(-6, 62, Width + 12, 22, 2), kit.Color["brown"]);                                 // beam
        for (int row = 1; row >= 0; row--)
        for (float x = -24 * row; x < Width; x += 48)
            b.Solid(Box(x, row * 30 - 24, 48, 58, 18), kit.Color["red"].Shaded(.35f + .15f * row));   // tiles
    }

    static void Door(Kit kit, Brush b)
    {
        b.Solid(Svg($"M62 {Street}V208a94 94 0 0 1 188 0V{Street}Z"), kit.Color["honey"], 3);         // frame
        b.Solid(Svg($"M78 {Street}V208a78 78 0 0 1 156 0V{Street}Z"), kit.Color["teal"].Shaded(.25f), 3);
        foreach (float x in (float[])[117, 156, 195])
            b.Line(Svg($"M{x} 150V{Street}"), kit.Ink.Fade(.3f), 2);                                 // planks
        b.Solid(Disc(156, 212, 46), kit.Color["honey"], 3);                                          // window
        b.Fill(Disc(156, 212, 36), kit.Color["cream"], kit.Color["gold"]);
        kit.Sign(b, "potion", 156, 212, 50);
        b.Solid(Disc(214, 310, 9), kit.Color["gold"]);                                               // knob
    }

    static void Lantern(Kit kit, Brush b)
    {
        for (int radius = 150; radius > 20; radius -= 6)
            b.Fill(Disc(304, 240, radius), kit.Color["gold"].Fade(.03f));                            // its light
        b.Line(Svg("M364 182H270M364 216Q352 186 328 182M304 182V204"), kit.Ink, 6);                 // bracket
        b.Solid(Svg("M282 220H326L320 268H288Z"), kit.Color["gold"].Lit(.4f), 3);                    // glass
        kit.Sign(b, "flame", 304, 245, 32);
        b.Solid(Svg("M276 221L304 199L332 221Z"), kit.Color["night"]);                               // cap
        b.Solid(Box(285, 266, 38, 8, 3), kit.Color["night"]);                                        // foot
    }

    static void Paving(Kit kit, Brush b)
    {
        b.Fill(Box(0, Street, Width, Height - Street, 0), kit.Color["night"]);
        for (int row = 0; row < 3; row++)
        for (float x = -30 * (row % 2); x < Width; x += 62)
            b.Solid(Box(x, Street + 3 + row * 31, 58, 27, 9), kit.Color["slate"].Shaded(.12f * row), 1.5f, 2);
        b.Solid(Box(46, Street - 8, 220, 26, 6), kit.Color["steel"].Shaded(.2f), 3);                 // step
    }
}

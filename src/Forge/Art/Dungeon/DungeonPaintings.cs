/*
 * Paints the jigsaw pictures with their icons, and the cuts and outlines of their pieces. Each
 * picture is a method that draws on a brush of 384 by 480; the full picture and its icon run the
 * same method, so an edit changes both. The cuts and the outlines are drawn separately but get
 * their knobs from one function, which keeps their edges matching. Inside a picture the order of
 * calls is the depth: backdrop first, then furniture and figures, and last what stands in front.
 */
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.DungeonProps;
using static Morvex.Forge.Art.DungeonSheet;

namespace Morvex.Forge.Art;

/// <summary>The pictures that players put together from pieces, in the order of their ids.</summary>
static class DungeonPaintings
{
    /// <summary>
    /// The picture is cut into four columns and five rows of 96, so these sizes must remain
    /// multiples of Piece.
    /// </summary>
    const float Width = 384, Height = 480;

    /// <summary>
    /// The position sets the file names: Goose at index 0 becomes picture_1 and icon_1. Add new
    /// pictures at the end, or the existing ids will show other pictures.
    /// </summary>
    static readonly Action<Brush>[] All = [Goose, StillLife, Mayor, Ship, Hat, Dragons];

    [Recipes]
    static IEnumerable<ArtItem> Pictures() => All.Select((paint, i) => Drawn($"BlockImage/picture_{i + 1}", Width, Height, 1.6f, paint));

    /// <summary>Each painting's icon: the middle of the picture, cut like a piece of a jigsaw.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Icons() => All.Select((paint, i) => Drawn($"BlockImage/icon_{i + 1}", Width, Width, 1 / 3f, b =>
    {
        var piece = Svg("M20 84H122C84 -6 236 -6 198 84H300V186C390 148 390 300 300 262V364H198C228 290 92 290 122 364H20V262C94 292 94 156 20 186Z");
        b.Canvas.Save();
        // The clip is set before the shift, so the piece keeps its place while the picture slides
        // 14 left and 20 up beneath it.
        b.Canvas.ClipPath(piece, SKClipOperation.Intersect, true);
        b.Canvas.Translate(-14, -20);
        paint(b);
        // Drops both the clip and the shift. The outline would otherwise lose its outer half and
        // be moved along with the picture.
        b.Canvas.Restore();
        b.Line(piece, Outline, 22);
        b.Line(piece, Tone(0xfbeecb), 9);
    }));

    /// <summary>The cuts between the pieces of an unfinished picture.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Cuts() => [Drawn("SecretMap/Parts/cuts", Width, Height, 1.5f, b =>
    {
        for (int i = 0; i < 20; i++)
        {
            // Piece 6 is in column 2 and row 1, so its corner is at (192, 96), and Knob gives (6 +
            // 1) % 2 * 28 - 14 = 14. Each piece draws just its left and upper cut, so a shared
            // edge is drawn once, and the picture's outer edges get none.
            var (x, y, knob) = (i % 4 * Piece, i / 4 * Piece, Knob(i));
            if (x > 0) b.Line(Svg($"M{x} {y}v40c{knob} -12 {knob} 28 0 16v40"), Outline.Fade(.55f), 2);
            if (y > 0) b.Line(Svg($"M{x} {y}h40c-12 {knob} 28 {knob} 16 0h40"), Outline.Fade(.55f), 2);
        }
    })];

    /// <summary>
    /// The path strings spell this length out as 40 + 16 + 40, so a new size needs new paths too.
    /// </summary>
    const int Piece = 96;

    /// <summary>How far the cuts on a piece's left and upper side bulge into it.</summary>
    static int Knob(int i) => (i + i / 4) % 2 * 28 - 14;

    /// <summary>The outline of each piece, shown around the piece that was just found.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Outlines() => Enumerable.Range(0, 20).Select(i => Drawn($"SecretMap/Parts/piece_{i + 1}", 136, 136, 1.6f, b =>
    {
        // Goes clockwise from the upper left corner. The right and lower sides take the knob of
        // the neighbours i + 1 and i + 4, because a cut belongs to the piece to its right or below
        // it. The lower and left sides run backwards, so their steps are the reversed curve from
        // Cuts. Sides on the picture's border are straight.
        string above = i < 4 ? "h96" : $"h40c-12 {Knob(i)} 28 {Knob(i)} 16 0h40",
            right = i % 4 == 3 ? "v96" : $"v40c{Knob(i + 1)} -12 {Knob(i + 1)} 28 0 16v40",
            below = i >= 16 ? "h-96" : $"h-40c12 {Knob(i + 4)} -28 {Knob(i + 4)} -16 0h-40",
            left = i % 4 == 0 ? "v-96" : $"v-40c{Knob(i)} 12 {Knob(i)} -28 0 -16v-40";
        // The canvas of 136 is a piece of 96 with a margin of 20 around it, for knobs that bulge
        // outwards and for the thick line.
        var outline = Svg($"M20 20{above}{right}{below}{left}Z");
        b.Line(outline, Outline, 9);
        b.Line(outline, Tone(0xf6be42), 5);
    }));

    /// <summary>
    /// Calls Look after the model's own build, so this view is the last one set.
    /// </summary>
    static Action<Sculpture> Turned(Action<Sculpture> build, double turn, double down = 10) => m => { build(m); m.Look(turn, down); };

    static void Goose(Brush b)
    {
        b.Fill(Box(0, 0, Width, 320, 0), Tone(0x5c3c84), Tone(0xffb060));
        b.Halo(Tone(0xffe8a0), 192, 220, 230);
        b.Fill(Disc(192, 220, 104), Tone(0xfff4c8), Tone(0xffc060));                       // sun
        foreach (var (x, y) in new[] { (20, 70), (250, 44), (280, 130), (-20, 170) }) b.Line(Svg($"M{x} {y}h90M{x + 30} {y + 14}h84"), Tone(0xffc8c0).Fade(.6f), 14);
        b.Fill(Svg("M0 270Q70 220 150 300Q290 236 384 276V320H0Z"), Tone(0x84486c));       // far bank
        b.Fill(Box(0, 304, Width, 176, 0), Tone(0xf09878), Tone(0x484888));                // pond
        for (int i = 0; i < 16; i++) b.Line(Svg($"M{i * 83 % 340} {316 + i * 10}h{30 + i % 3 * 16}"), Tone(0xfff0c0).Fade(.55f), 3);
        b.Solid(Oval(192, 424, 116, 30), Tone(0x6ca04c));                                  // island
        b.StandThing(Monsters.Get("goose"), 192, 432, 290);
        // The reeds come after the goose and so stand in front of it, three at each side to keep
        // the middle free.
        foreach (int x in (int[])[14, 32, 50, 338, 356, 372])
        {
            // The remainder of x varies the height: 14 % 5 = 4 puts the top at 406, while 50 puts
            // it at 350. The next line repeats the expression so that the head sits on its stem.
            b.Line(Svg($"M{x} 480V{350 + x % 5 * 14}"), Tone(0x3c6c3c), 5);                // reeds
            b.Line(Svg($"M{x} {350 + x % 5 * 14}v-26"), Tone(0x6e4229), 12);
        }
    }

    /// <summary>Striped wallpaper between curtains, over floorboards.</summary>
    static void Parlour(Brush b, uint wall, uint curtain)
    {
        b.Fill(Box(0, 0, Width, 350, 0), Tone(wall).Shaded(.25f), Tone(wall).Lit(.2f));
        for (int x = 12; x < Width; x += 48) b.Fill(Box(x, 0, 22, 350, 0), SKColors.White.Fade(.1f));
        b.Fill(Box(0, 350, Width, 130, 0), Tone(0xc98d5c), Tone(0x7c4c30));
        // The boards narrow towards the back: the upper end is pulled to 60% of its distance from
        // the centre, 192. The loop starts far outside at -160 because that board's upper end is
        // at -19, just beyond the left edge.
        for (int x = -160; x < 560; x += 70) b.Line(Svg($"M{192 + (x - 192) * .6f} 352L{x} 480"), Outline.Fade(.25f), 2);
        b.Solid(Box(-4, 338, Width + 8, 14, 0), Tone(0xf3dfba), 2, 1.5f);
        b.Halo(Candle.Fade(.5f), 192, 200, 240);
        foreach (string drape in (string[])["M-4 -4H120Q100 130 26 190Q50 270 40 350H-4Z", "M388 -4H264Q284 130 358 190Q334 270 344 350H388Z"]) b.Solid(Svg(drape), Tone(curtain), 2.5f, 6);
        // The centres lie on the top edge, so the lower halves show as a scalloped valance. With a
        // radius of 27 and steps of 48, neighbours overlap by 6.
        for (int x = 24; x < Width; x += 48) b.Solid(Disc(x, 0, 27), Tone(curtain).Lit(.15f), 2.5f, 3);
    }

    /// <summary>
    /// `y` is the back edge of the table and y + 56 the front edge. Things meant to stand on it are
    /// placed between the two and drawn after it; with the table at 320 that is 320 to 376.
    /// </summary>
    static void Table(Brush b, float y, uint cloth)
    {
        b.Solid(Svg($"M30 {y}H354L376 {y + 56}V{y + 120}Q330 {y + 140} 284 {y + 120}T192 {y + 120}T100 {y + 120}T8 {y + 120}V{y + 56}Z"), Tone(cloth), 2.5f, 4);
        b.Line(Svg($"M10 {y + 56}H374"), Outline.Fade(.3f), 2);
    }

    static void StillLife(Brush b)
    {
        Parlour(b, 0x3f9a8e, 0xd0523f);
        Table(b, 320, 0xfff6e6);
        b.StandThing(Decor("deco_candles"), 70, 346, 170);
        b.StandThing(Decor("deco_fruit"), 290, 366, 150);
        b.StandThing(m => m.Group(() => Provisions.Teapot(m)).Turn(z: 50).Look(-10, 10), 160, 372, 110);
        for (int i = 0; i < 4; i++) b.Line(Svg($"M{270 + i % 2 * 14} {150 + i * 22}h56"), SKColors.White.Fade(.7f), 5);   // speed
        // Single throws unless exactly one creature has this name, so renaming the cat stops this
        // picture from being made.
        b.StandThing(m => m.Group(() => Creatures.All.Single(c => c.Name == "cat_ginger").Build(m), 3).Look(-56, 8, -16), 180, 268, 200, floats: true);
    }

    static void Mayor(Brush b)
    {
        Parlour(b, 0xb04858, 0x4a74bd);
        b.Solid(Oval(192, 200, 118, 146), Tone(0xf6be42), 2.5f, 4);
        b.Fill(Oval(192, 200, 104, 132), Tone(0x9cd0f0), Tone(0xfff0c8));
        // Drawn before the table, whose cloth then hides the lower part of the figure. The tea and
        // biscuits follow the table because they stand on it.
        b.StandThing(MidBiscuit.Build, 192, 470, 410);
        Table(b, 376, 0x6ca04c);
        b.StandThing(Provisions.Tea, 76, 424, 96);
        b.StandThing(Biscuits, 300, 426, 100);
    }

    /// <summary>
    /// The `with` expression makes a changed copy, so the townsperson in the list stays as it is.
    /// The person is chosen by index, so reordering that list puts someone else in the portrait.
    /// Joints other than the right arm keep the default pose.
    /// </summary>
    static Person MidBiscuit => People.Townsfolk[16] with
    {
        Mood = Mood.Glad,
        Pose = joint => joint == Person.RightArm ? new(-98, 46, 0) : default,
        OnHead = (m, _) => m.Group(() => Provisions.Biscuit(m), .3).Turn(x: 82).At(0, -.21, .25),
    };

    /// <summary>
    /// Each biscuit lies .11 higher than the last, turned 40 degrees further and shifted .05 to
    /// alternating sides, so the pile looks untidy.
    /// </summary>
    static void Biscuits(Sculpture m) => m
        .Rod(Paints.White, .6, .06)
        .Repeat(4, i => m.Group(() => Provisions.Biscuit(m)).Turn(y: i * 40).At(i % 2 * .1 - .05, .06 + i * .11));

    static void Ship(Brush b)
    {
        Parlour(b, 0x39466a, 0x3f9a8e);
        Table(b, 340, 0xb87a4b);
        var bottle = Svg("M70 190H240Q286 190 300 246H346V296H300Q286 356 240 356H70Q28 356 28 312V234Q28 190 70 190Z");
        // The glass and the sea are filled before the ship, and the outline is drawn after it, so
        // the ship appears to be inside the bottle.
        b.Fill(bottle, Tone(0xc8f0f8).Fade(.45f));
        b.Fill(Svg("M30 300Q62 280 94 300T158 300T222 300T296 300Q284 354 240 354H70Q30 354 30 312Z"), Tone(0x4ab8e4), Tone(0x2c64b0));   // sea
        b.StandThing(Provisions.Ship, 160, 334, 270, floats: true);                        // the ship, too tall for the bottle
        b.Line(bottle, Outline, 9);
        b.Line(bottle, Tone(0xe4f8fc), 5);
        b.Line(Svg("M48 250Q46 210 84 208"), SKColors.White.Fade(.8f), 7);
        b.Solid(Box(342, 251, 30, 40, 6), Tone(0xdba872));                                 // cork
    }

    static void Hat(Brush b)
    {
        Parlour(b, 0x86549a, 0xe8a040);
        b.StandThing(Turned(Decor("deco_armchair"), -12, 14), 192, 462, 330);
        b.StandThing(m => m
            .Lathe(Paints.Coal, [.62, 0, .64, .05, .36, .08, .4, .8, 0, .82])
            .Band(Paints.Red, .385, .18).At(0, .09)
            .Ring(Paints.Gold, .12, .02).At(.14, .5, .39)                                  // monocle
            .Puff(Paints.Cream, .06, [0, 0, .14, .06, .3, 0, .36, .08, .3, -.08, .1, -.06], 1).At(0, .33, .4).Mirror()   // moustache
            .Look(-8, 12, -6), 192, 300, 220, floats: true);
        b.StandThing(Provisions.Tea, 330, 462, 80);
    }

    static void Dragons(Brush b)
    {
        Parlour(b, 0x4f8546, 0x86549a);
        b.Line(Svg("M192 0V70"), Outline, 4);
        // The cone of light fades to nothing at its foot. The shade is drawn next and covers the
        // cone's upper edge.
        b.Fill(Svg("M156 100H228L350 380H34Z"), Candle.Fade(.45f), Candle.Fade(0));        // lamplight
        b.Solid(Svg("M146 102Q150 62 192 62T238 102Z"), Tone(0xf6be42));
        b.StandThing(Turned(Monsters.Get("dragon"), 40), 96, 392, 250);
        b.StandThing(Turned(Monsters.Get("dragon"), -40), 292, 392, 250);
        b.Solid(Oval(192, 410, 176, 62), Tone(0x9a5f3a), 2.5f, 4);
        b.Fill(Oval(192, 404, 160, 50), Tone(0x3fa064), Tone(0x2c7448));
        for (int i = 0; i < 5; i++)
        {
            b.Canvas.Save();
            // Turns the cards by -26, -13, 0, 13 and 26 degrees around a point below the canvas,
            // which spreads them in a fan. Restoring after each card keeps the angles from adding
            // up.
            b.Canvas.RotateDegrees(i * 13 - 26, 192, 560);
            b.Solid(Box(176, 384, 32, 44, 4), SKColors.White, 2, 1);                       // five aces
            b.Fill(Svg("M192 395L200 406L192 417L184 406Z"), Tone(0xd0443c));
            b.Canvas.Restore();
        }
        b.StandThing(Provisions.Purse, 192, 384, 70);
    }
}

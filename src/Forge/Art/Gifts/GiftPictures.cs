/*
 * Makes the pictures for the calendar, gifts, lottery egg and furniture suites, and lends its
 * backgrounds to other classes. Poster paints a framed backdrop and leaves its clip set; Floor
 * relies on that clip, and Stage joins the two and adds sculptures through Showcase.Scene.
 * WrappedGift builds the parcel that many of these scenes show in different colours. Egg draws the
 * whole egg and both broken halves from one outline, so the pieces fit.
 */
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.PrizeDecorations;

namespace Morvex.Forge.Art;

/// <summary>Pictures of the calendar and the lottery.</summary>
static class GiftPictures
{
    const float PosterWidth = 280, PosterHeight = 548;

    /// <summary>Draws a framed background with rays, and clips everything drawn later to the frame.</summary>
    internal static void Poster(Brush b, Kit kit, string color, float width, float height)
    {
        b.Fill(Box(0, 0, width, height, 14), kit.Ink);
        // The inset leaves 2.5 units of the ink fill visible as the frame. There is no Restore for
        // this clip, so call Poster before anything that should stay inside.
        b.Canvas.ClipPath(Box(2.5f, 2.5f, width - 5, height - 5, 12), SKClipOperation.Intersect, true);
        b.Fill(Box(0, 0, width, height, 0), kit.Color[color].Lit(.15f), kit.Color[color].Shaded(.5f));
        for (int ray = 0; ray < 12; ray++)
        {
            b.Canvas.Save();
            // Twelve rays 30 degrees apart, all from a point just below the middle. Each is 240
            // wide at a distance of 900, about 15 degrees, so rays and gaps are nearly equal. The
            // length runs past the corners, and the clip trims it.
            b.Canvas.RotateDegrees(ray * 30 + 8, width / 2, height * .58f);
            b.Fill(Svg($"M{width / 2} {height * .58f}l-120 -900h240Z"), SKColors.White.Fade(.08f));
            b.Canvas.Restore();
        }
    }

    /// <summary>Draws floorboards from `top` down.</summary>
    internal static void Floor(Brush b, Kit kit, float top, float width)
    {
        // The band is always 400 high, whatever room is left, and depends on the clip to cut it at
        // the frame.
        b.Fill(Box(0, top, width, 400, 0), kit.Color["honey"].Lit(.15f), kit.Color["brown"].Shaded(.5f));
        b.Fill(Box(0, top - 3, width, 5, 0), kit.Color["brown"]);
    }

    /// <summary>A poster with a floor and things on it.</summary>
    internal static ArtItem Stage(string content, string path, float width, float height, string color, float floor,
        params (Action<Sculpture> Build, float X, float Y, float Size, Vector3[]? Frame)[] things) =>
        Showcase.Scene(content, path, width, height, (kit, b) =>
        {
            // Has to come first: its clip is what stops the floor at the bottom edge.
            Poster(b, kit, color, width, height);
            Floor(b, kit, floor, width);
        }, things);

    /// <summary>
    /// The ribbons stand slightly proud of the paper, .9 against the lid's .88 and .75 against its
    /// top at .73, so they don't sink into it. Returning the sculpture lets callers chain more
    /// calls.
    /// </summary>
    internal static Sculpture WrappedGift(this Sculpture m, Paint paper, Paint ribbon) => m
        .Box(paper, .8, .6, .8)
        .Box(paper.Times(1.1), .88, .18, .88).At(0, .55)            // lid
        .Box(ribbon, .16, .75, .9)
        .Box(ribbon, .9, .75, .16)
        .Ring(ribbon, .14, .055).Scale(1.2, .8, 1.6).Turn(z: 25).At(.17, .86).Mirror()
        .Ball(ribbon, .08).At(0, .79);

    static void CalendarSheet(Kit kit, Brush b)
    {
        Poster(b, kit, "teal", PosterWidth, PosterHeight);
        Floor(b, kit, 420, PosterWidth);
        b.Line(Svg("M90 42L140 14L190 42"), kit.Color["cream"], 2.5f);
        b.Solid(Disc(140, 14, 5), kit.Color["gold"], 1.5f, 1);
        // The rear sheet is set 4 to the right and 6 down, so its edge shows as a second page
        // under the front one.
        b.Raised(44, 46, 192, 164, 12, kit.Color["paper"], kit.Color["paper"].Shaded(.2f));
        b.Raised(40, 40, 200, 164, 12, kit.Color["cream"], kit.Color["paper"]);
        b.Raised(40, 38, 200, 48, 12, kit.Color["red"].Lit(.2f), kit.Color["red"], shadow: 0);
        // Each ring is 8 wide, so their middles are at 70 and 210, evenly spaced about the sheet's
        // centre at 140.
        foreach (int x in new[] { 66, 206 }) b.Solid(Box(x, 28, 8, 24, 4), kit.Color["gold"], 1.8f, 1);
    }

    static void Sunrise(Kit kit, Brush b)
    {
        Poster(b, kit, "rose", PosterWidth, PosterHeight);
        // The faint outer rings, from radius 144 inwards, go first; the solid sun of radius 78
        // covers their middle. The hills that follow then hide its lower part.
        for (int ring = 3; ring >= 0; ring--) b.Fill(Disc(140, 270, 78 + ring * 22), kit.Color["gold"].Lit(.4f).Fade(ring == 0 ? 1 : .16f));
        b.Fill(Svg("M0 320Q70 270 150 315T280 300V548H0Z"), kit.Color["violet"], kit.Color["plum"]);
        Floor(b, kit, 400, PosterWidth);
    }

    /// <summary>
    /// Single throws unless just one creature is called cat_ginger, and it does so while this list
    /// is made, before any drawing. The parcels scene passes a ground that paints nothing, so only
    /// the gifts are in it.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Calendar(string content) =>
    [
        Showcase.Scene(content, "UI/Gifts/calendar", PosterWidth, PosterHeight, CalendarSheet,
            (m => m.WrappedGift(Paints.Red, Paints.Yellow), 190, 378, 160, null),
            (Creatures.All.Single(creature => creature.Name == "cat_ginger").Build, 96, 368, 190, null)),
        Showcase.Scene(content, "UI/Gifts/mornings", PosterWidth, PosterHeight, Sunrise,
            (Provisions.Tea, 104, 366, 200, null),
            (m => m.WrappedGift(Paints.Teal, Paints.White), 204, 420, 120, null)),
        Stage(content, "UI/Gifts/code", 212, 248, "violet", 186,
            (m => m.WrappedGift(Paints.Teal, Paints.White), 164, 168, 96, null),
            (m => m.WrappedGift(Paints.Red, Paints.Yellow), 92, 146, 158, null)),
        Showcase.Scene(content, "UI/Gifts/parcels", 420, 300, (_, _) => { },
            (m => m.WrappedGift(Paints.Teal, Paints.White), 90, 190, 160, null),
            (m => m.WrappedGift(Paints.Plum, Paints.Pink), 336, 196, 150, null),
            (m => m.WrappedGift(Paints.Red, Paints.Yellow), 214, 164, 250, null)),
    ];

    const string Shell = "M110 8C170 8 210 110 210 165C210 228 165 262 110 262C55 262 10 228 10 165C10 110 50 8 110 8Z";
    /// <summary>
    /// Reaches 10 units or more past the shell at the top and sides, so the zigzag is the only edge
    /// that cuts it.
    /// </summary>
    const string AboveCrack = "M-10 -10H230V128L186 150L160 118L128 156L98 120L66 154L40 122L-10 146Z";

    /// <summary>The golden egg: whole if `side` is null, else only the part on one side of the crack.</summary>
    static byte[] Egg(Kit kit, SKPathOp? side) => kit.Draw(220, 270, b =>
    {
        // Intersect keeps the part above the crack and Difference the rest. Both stay at their
        // place in the same 220 x 270 picture, so the halves line up when laid over each other.
        var shape = side is { } cut ? Svg(Shell).Op(Svg(AboveCrack), cut)! : Svg(Shell);
        b.Canvas.Save();
        b.Canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        // The whole egg is painted each time and the clip picks the part, so band, dots and star
        // continue across the crack.
        b.Solid(Svg(Shell), kit.Color["gold"], 1, 11);
        b.Line(Svg("M8 190Q110 236 212 190"), kit.Color["rose"], 20);
        // The dots follow the curve of the rose band: their heights are 201, 210, 213, 210 and
        // 201, and the band's middle is also at 213.
        for (int i = 0; i < 5; i++) b.Fill(Disc(38 + i * 36, 213 - (i - 2) * (i - 2) * 3, 5), kit.Color["cream"]);
        b.Line(Svg("M56 96Q68 56 94 38"), SKColors.White.Fade(.75f), 13);
        kit.Sign(b, "star", 140, 86, 44);
        b.Canvas.Restore();
        // Drawn after the clip is lifted, which would otherwise cut away the outer half of the
        // line. On a half egg it traces the crack too.
        b.Line(shape, kit.Ink, 5);
    });

    [Recipes]
    static IEnumerable<ArtItem> Lottery(string content) =>
    [
        PictureArt.Drawing(content, "UI/Gifts/egg", kit => Egg(kit, null)),
        PictureArt.Drawing(content, "UI/Gifts/egg_top", kit => Egg(kit, SKPathOp.Intersect)),
        PictureArt.Drawing(content, "UI/Gifts/egg_bottom", kit => Egg(kit, SKPathOp.Difference)),
        PictureArt.Drawing(content, "UI/Gifts/halo", kit => kit.Draw(96, 96, b =>
        {
            using var light = new SKPaint();
            // The three colours are spaced evenly from the centre. The last is gold with no alpha,
            // so the light keeps its hue as it fades out.
            light.Shader = SKShader.CreateRadialGradient(new(48, 48), 47, [kit.Color["cream"], kit.Color["gold"].Fade(.45f), kit.Color["gold"].Fade(0)], SKShaderTileMode.Clamp);
            b.Canvas.DrawCircle(48, 48, 47, light);
        })),
        PictureArt.Drawing(content, "UI/Gifts/crank", kit => kit.Draw(48, 48, b =>
        {
            b.Solid(Disc(24, 24, 20), kit.Color["gold"]);
            b.Solid(Box(5, 18, 38, 12, 6), kit.Color["cream"], 2, 1.5f);
        })),
    ];

    /// <summary>
    /// Gives a suite its scene and its icon under the same id. The side pieces stand 64 from either
    /// edge, with the larger piece in the middle.
    /// </summary>
    static ArtItem[] Suite(string content, int id, string tone, string sign, string left, string right, string middle) =>
    [
        Showcase.Scene(content, $"FurnitureTheme/theme_{id}", 320, 180, (kit, b) => Showcase.Glow(b, kit, tone, 320, 180),
            (Prize(left), 64, 100, 120, null), (Prize(right), 256, 100, 120, null), (Prize(middle), 160, 92, 160, null)),
        PictureArt.Drawing(content, $"FurnitureTheme/icon_{id}", kit => kit.Tile(tone, sign)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Suites(string content) =>
    [
        .. Suite(content, 5, "leaf", "paw", "deco_yarn", "deco_fishbowl", "deco_cat_tower"),
        .. Suite(content, 6, "rose", "heart", "deco_gingerbread", "deco_lollipops", "deco_cake"),
        .. Suite(content, 7, "sky", "drop", "deco_sandcastle", "deco_clam", "deco_lighthouse"),
    ];
}

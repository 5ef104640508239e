/*
 * Registers the picture of the town map and paints it from the layout in TownPlan. Paint lays the
 * picture down from the ground up, so later calls cover earlier ones. Roads, river and trees are
 * worked out in town coordinates and pass through OnMap, while fields, peaks and compass have
 * fixed places on the canvas. Trees keep clear of the plan's roads, lots and river, so moving a
 * house in the scene can also change the woods.
 */
using Morvex.Lib;
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.Quarter;

namespace Morvex.Forge.Art;

static class TownMapArt
{
    /// <summary>
    /// The scene is added to the kit's inputs because the painting reads the houses from it through
    /// TownPlan.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Map(string content) => [PictureArt.Drawing(content, "UI/Town/Map",
        kit => kit.Draw(TownMapPainting.Width, TownMapPainting.Height, b => new TownMapPainting(b, kit, new(content)).Paint())) with { Inputs = [.. Kit.Inputs, TownPlan.Scene] }];
}

/// <summary>The map of the town, painted from the plan that its land is built from. The window puts the buildings on it.</summary>
sealed class TownMapPainting(Brush b, Kit kit, TownPlan plan)
{
    public const float Width = 820, Height = 580;
    const float Frame = 14;

    static readonly SKColor Meadow = new(0xffb9ce86), Forest = new(0xff5f9270), Water = new(0xff7cb0d8), Rock = new(0xffa394b8);

    /// <summary>
    /// The projection gives an offset from the middle of the map, so half the canvas, 410 by 290,
    /// is added.
    /// </summary>
    static SKPoint OnMap(Vector2 at)
    {
        var spot = TownMapProjection.OnMap(at);
        return new(Width / 2 + spot.X, Height / 2 + spot.Y);
    }

    /// <summary>
    /// Invariant formatting keeps the decimal point. A culture that writes decimal commas would
    /// break up the numbers in the SVG data.
    /// </summary>
    static SKPath Path(FormattableString data) => Svg(FormattableString.Invariant(data));

    static SKPath Through(IEnumerable<Vector2> points) => Svg("M" + string.Join('L', points.Select(OnMap).Select(p => FormattableString.Invariant($"{p.X} {p.Y}"))));

    /// <summary>
    /// `wide` and `high` are radii. The outline takes two half arcs, since an SVG arc that ends
    /// where it starts draws nothing.
    /// </summary>
    static SKPath Oval(float x, float y, float wide, float high) => Path($"M{x - wide} {y}a{wide} {high} 0 1 0 {wide * 2} 0a{wide} {high} 0 1 0 {-wide * 2} 0Z");

    public void Paint()
    {
        b.Raised(2, 2, Width - 4, Height - 4, 16, kit.Color["cream"], kit.Color["paper"], 2.5f, 0);
        var land = Box(Frame, Frame, Width - Frame * 2, Height - Frame * 2, 10);
        // All that follows is cut to the land, even the tips of the two largest peaks: the last
        // reaches up to 52 - 50 * 1.1 = -3, while the land starts at 14.
        b.Canvas.ClipPath(land, SKClipOperation.Intersect, true);
        b.Fill(land, Meadow.Shaded(.1f), Meadow);
        for (int i = 0; i < 26; i++)
            Soft(Oval((float)Chance(i, 1) * Width, (float)Chance(1, i) * Height, 70, 34), (i % 2 == 0 ? Meadow.Lit(.3f) : Meadow.Shaded(.12f)).Fade(.5f), 16);
        // Sorted by y so that trees nearer to the viewer overlap those behind. The list is kept
        // because the shading below and the trees themselves both walk it.
        var trees = Trees().OrderBy(tree => tree.At.Y).ToList();
        foreach (var (at, _) in trees) Soft(Oval(OnMap(at).X, OnMap(at).Y + 8, 22, 15), Forest.Fade(.34f), 8);
        River();
        Farmland();
        Streets();
        foreach (var (x, y, size) in new[] { (640f, 76f, 34f), (768, 84, 40), (676, 58, 44), (728, 52, 50) }) Peak(x, y, size);
        foreach (var (at, luck) in trees) Tree(OnMap(at), luck);
        Compass(66, 512);
        // The rim comes last, to cover whatever the clip has cut off at the edge.
        b.Rim(land, kit.Color["brown"].Fade(.5f), kit.Color["brown"].Fade(.65f), 12, 9);
        b.Line(land, kit.Color["brown"], 5);
    }

    void Soft(SKPath path, SKColor color, float blur)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) };
        b.Canvas.DrawPath(path, paint);
    }

    void Dashed(SKPath path, SKColor color, float width, float dash, float gap)
    {
        using var effect = SKPathEffect.CreateDash([dash, gap], 0);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = width, Color = color, PathEffect = effect };
        b.Canvas.DrawPath(path, paint);
    }

    void River()
    {
        // Follows the river from x = -40 to 40. `off` is in town units and moves the line towards
        // the viewer.
        SKPath Along(float off) => Through(Enumerable.Range(-40, 81).Select(x => new Vector2(x, TownPlan.River(x) + off)));
        // Each stroke is narrower than the one before and leaves a border of it: 48 on 52 shows 2
        // on either side.
        b.Line(Along(0), kit.Color["ink"].Fade(.35f), 52);
        b.Line(Along(0), kit.Color["paper"], 48);
        b.Line(Along(0), Water.Shaded(.1f), 39);
        b.Line(Along(.15f), Water, 33);
        // Gaps of 28.1, 38 and 47.9 keep the three rows of ripples out of step.
        foreach (float off in (float[])[-1.1f, 0, 1.1f]) Dashed(Along(off), Water.Lit(.6f), 2.5f, 22, 38 + off * 9);
        var boat = OnMap(new(-15, TownPlan.River(-15)));
        b.Solid(Path($"M{boat.X - 17} {boat.Y - 3}h34q-5 12-17 12t-17-12Z"), kit.Color["honey"], 1.8f);
        b.Solid(Path($"M{boat.X} {boat.Y - 26}l14 20h-14Z"), kit.Color["cream"], 1.8f);
    }

    /// <summary>Beds behind a hedge on the left, ploughed fields on the right.</summary>
    void Farmland()
    {
        // These are canvas coordinates, so the fields stay put when roads or river change in the
        // plan.
        foreach (var (x, y, color) in new[] { (108f, 446f, "rose"), (262, 470, "violet"), (548, 462, "honey"), (664, 446, "leaf"), (664, 512, "honey") })
        {
            var earth = Meadow.Lit(.35f);
            b.Line(Box(x, y, 84, 44, 9), Forest.Fade(.8f), 5);
            b.Fill(Box(x, y, 84, 44, 9), earth, earth.Shaded(.08f));
            for (int row = 0; row < 4; row++) Dashed(Path($"M{x + 8} {y + 8 + row * 9.4f}h70"), kit.Color[color].Lit(.15f), 5, 5, 4);
        }
    }

    void Streets()
    {
        var square = OnMap(default);
        // All roads get one colour before the next begins, so no outline runs across a junction.
        // `extra` widens a stroke as a whole, so the disc's radius takes half: 7 gives 61.5.
        foreach (var (paint, extra) in new[] { (kit.Color["brown"].Fade(.75f), 7), (kit.Color["honey"].Lit(.15f), 4), (kit.Color["cream"], 0) })
        {
            foreach (var way in TownPlan.Roads) b.Line(Through(way.Points), paint, way.Width * 6.5f + extra);
            b.Fill(Disc(square.X, square.Y, 58 + extra / 2f), paint);
        }
        foreach (var way in TownPlan.Roads) Dashed(Through(way.Points), kit.Color["honey"].Fade(way.Cobbled ? .28f : .16f), way.Cobbled ? 5 : 3, 6, 6);
        for (int ring = 24; ring < 58; ring += 11) Dashed(Disc(square.X, square.Y, ring), kit.Color["honey"].Fade(.34f), 5, 8, 4);
        b.Solid(Disc(square.X, square.Y, 17), kit.Color["cream"].Shaded(.2f), 1.8f);
        b.Solid(Disc(square.X, square.Y, 12), Water, 1.5f);
        // Only the bridge's upper end follows the projection. Its length of 60 and the planks are
        // in canvas units.
        var bridge = OnMap(new(0, 9.6f));
        b.Solid(Box(square.X - 15, bridge.Y, 30, 60, 5), kit.Color["honey"], 2);
        for (int plank = 1; plank < 7; plank++) b.Line(Path($"M{square.X - 12} {bridge.Y + plank * 8.6f}h24"), kit.Color["brown"].Fade(.7f), 1.6f);
    }

    void Peak(float x, float y, float size)
    {
        Soft(Oval(x, y + 2, size * .9f, 9), kit.Color["ink"].Fade(.3f), 5);
        b.Solid(Path($"M{x - size * .85f} {y}L{x - size * .18f} {y - size * 1.1f}L{x + size * .12f} {y - size * .95f}L{x + size * .85f} {y}Z"), Rock, 2, 3.5f);
        // The shaded side shares the right summit of the outline above, so both paths must change
        // together.
        b.Fill(Path($"M{x - size * .02f} {y - size * 1.02f}L{x + size * .12f} {y - size * .95f}L{x + size * .8f} {y - 1}L{x + size * .16f} {y - 1}Z"), Rock.Shaded(.3f).Fade(.6f));
    }

    IEnumerable<(Vector2 At, double Luck)> Trees()
    {
        for (float z = -28; z < 31; z += 2.5f)
            for (float x = -35; x < 35; x += 2.5f)
            {
                // Shifts each tree off its grid point, so that the rows don't show.
                Vector2 at = new(x + (float)Chance(x, z) * 2, z + (float)Chance(z, x));
                double luck = Chance(-at.X, at.Y);
                // The limit on luck rises with distance from the fountain, from .3 to .8 at 31
                // units, so the woods thicken outwards. A tree may stand up to half a unit inside
                // a lot. FromLots needs at least one lot, since a minimum of none throws.
                if (luck < .3 + at.Length() / 62 && TownPlan.FromRoads(at, TownPlan.Roads) >= 1.2f && plan.FromLots(at) >= -.5f && TownPlan.FromRiver(at) >= 1.2f)
                    yield return (at, luck);
            }
    }

    void Tree(SKPoint p, double luck)
    {
        float size = .85f + (float)Chance(p.X, p.Y) * .35f, x = p.X, y = p.Y + 9;
        Soft(Oval(x + 3, y, 10 * size, 4), kit.Color["ink"].Fade(.4f), 2.5f);
        b.Solid(Box(x - 2, y - 7, 4, 8, 1.5f), kit.Color["brown"], 1.2f, 1);
        // Trees accepts luck below .3 at any distance, so leafy trees can grow anywhere that is
        // free, but firs only away from the middle. The darker firs, above .6, start 18.6 units
        // out.
        if (luck < .3)
        {
            var crown = luck < .08 ? kit.Color["rose"].Lit(.35f) : luck < .12 ? kit.Color["honey"].Lit(.2f) : kit.Color["leaf"];
            b.Solid(Path($"M{x - 9 * size} {y - 6}a{6 * size} {6 * size} 0 0 1 {1 * size} {-11 * size}a{8 * size} {8 * size} 0 0 1 {16 * size} 0a{6 * size} {6 * size} 0 0 1 {1 * size} {11 * size}Z"), crown, 1.4f, 2);
            return;
        }
        var needles = kit.Color["teal"].Shaded(luck > .6 ? .3f : .12f);
        // The wide lower tier is drawn first, so that the upper one overlaps it.
        foreach (var (lift, wide) in new[] { (5f, 10f), (13, 7.5f) })
            b.Solid(Path($"M{x} {y - lift - 17 * size}L{x + wide * size} {y - lift}Q{x} {y - lift + 4} {x - wide * size} {y - lift}Z"), needles, 1.4f, 1.8f);
    }

    void Compass(float x, float y)
    {
        b.Shadow(Disc(x, y, 30), 3);
        b.Solid(Disc(x, y, 30), kit.Color["paper"], 2);
        b.Line(Disc(x, y, 22), kit.Color["honey"], 1.6f);
        // Angles run clockwise from the top, as x takes the sine and y the negative cosine. The
        // short diagonal points come first, so that the long ones lie over them.
        foreach (var (turn, reach, color) in new[] { (45, 15f, "honey"), (135, 15f, "honey"), (225, 15f, "honey"), (315, 15f, "honey"), (90, 24f, "brown"), (180, 24f, "brown"), (270, 24f, "brown"), (0, 26f, "red") })
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            b.Fill(Path($"M{x + sin * reach} {y - cos * reach}L{x + cos * 4.5f} {y + sin * 4.5f}L{x - cos * 4.5f} {y - sin * 4.5f}Z"), kit.Color[color]);
        }
        b.Solid(Disc(x, y, 4), kit.Color["cream"], 1.4f, 1);
    }
}

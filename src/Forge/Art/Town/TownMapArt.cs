using System.Numerics;
using SkiaSharp;
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// The map of the town, drawn from the plan that its land is built from. The window puts the buildings on it.
static class TownMapArt
{
    const float Width = 820, Height = 580;

    [Recipes]
    static IEnumerable<ArtItem> Map(string content) =>
        [PictureArt.Drawing(content, "UI/Town/Map", kit => kit.Draw(Width, Height, b => Draw(b, kit, new(content)))) with { Inputs = [.. Kit.Inputs, TownPlan.Scene] }];

    static SKPoint OnMap(Vector2 at) => new(Width / 2 + at.X * 11.5f, Height / 2 + (at.Y - 1) * 9.6f);

    static SKPath Through(IEnumerable<Vector2> points) => Svg("M" + string.Join('L', points.Select(OnMap).Select(p => FormattableString.Invariant($"{p.X} {p.Y}"))));

    static void Draw(Brush b, Kit kit, TownPlan plan)
    {
        SKColor paper = kit.Color["paper"], meadow = new(0xffb4cc84), water = new(0xff7cb0d8), road = kit.Color["cream"];
        b.Raised(2, 2, Width - 4, Height - 4, 16, kit.Color["cream"], paper, 2.5f, 0);
        b.Canvas.ClipPath(Box(14, 14, Width - 28, Height - 28, 10), SKClipOperation.Intersect, true);
        b.Fill(Box(0, 0, Width, Height, 0), meadow.Shaded(.12f), meadow);
        var river = Through(Enumerable.Range(-40, 81).Select(x => new Vector2(x, TownPlan.River(x))));
        b.Line(river, paper, 48);
        b.Line(river, water, 38);
        b.Line(river, water.Lit(.25f), 12);
        foreach (var (paint, extra) in new[] { (kit.Color["honey"], 5), (road, 0) })
        {
            foreach (var way in TownPlan.Roads) b.Line(Through(way.Points), paint, way.Width * 6.5f + extra);
            b.Fill(Disc(OnMap(default).X, OnMap(default).Y, 58 + extra / 2f), paint);
        }
        b.Solid(Disc(OnMap(default).X, OnMap(default).Y, 15), water);                                 // the fountain
        b.Solid(Box(Width / 2 - 15, OnMap(new(0, 9.6f)).Y, 30, 60, 5), kit.Color["honey"]);          // the bridge
        for (float z = -28; z < 31; z += 2.7f)
            for (float x = -35; x < 35; x += 2.7f)
                Tree(b, kit, plan, new(x + (float)Quarter.Chance(x, z) * 2, z + (float)Quarter.Chance(z, x)));
        b.Line(Box(14, 14, Width - 28, Height - 28, 10), kit.Color["brown"], 5);
    }

    static void Tree(Brush b, Kit kit, TownPlan plan, Vector2 at)
    {
        double luck = Quarter.Chance(-at.X, at.Y);
        if (luck > .3 + at.Length() / 70 || TownPlan.FromRoads(at, TownPlan.Roads) < 1.2f || plan.FromLots(at) < -.5f || TownPlan.FromRiver(at) < 1.2f) return;
        var p = OnMap(at);
        var crown = luck < .3 ? Disc(p.X, p.Y, 10) : Svg(FormattableString.Invariant($"M{p.X} {p.Y - 15}l10 24h-20Z"));
        b.Solid(crown, luck < .08 ? kit.Color["rose"].Lit(.3f) : luck < .3 ? kit.Color["leaf"] : kit.Color["teal"].Shaded(.15f), 1.5f);
    }
}

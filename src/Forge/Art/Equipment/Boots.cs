/*
 * Shapes the footwear for eight tiers, chaining parts onto the Sculpture it is handed. A caller
 * picks an entry of All by tier level minus one, so the order of that list decides which shape a
 * level gets. Each builder sets the view with Look, lays down the shared Boot outline, then adds a
 * sole, a top and its ornaments. Turn, At, Scale and Bend act on the part or group just added, so
 * their place in the chain matters.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// Outlines are flat number lists: x, y pairs for Puff and Plate, radius and height pairs for
/// Lathe, and x, y, z triples for Tube. The frequent x of -.03 is about the middle of Boot's shaft,
/// which runs from -.25 to .2.
/// </summary>
static class Boots
{
    /// <summary>One kind of boots for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [TwoLeft, Flooded, Tankard, Stompers, BucketTops, Blossoming, Winged, Volcanoes];

    /// <summary>A boot seen from its side, with the toe to the right.</summary>
    public static Sculpture Boot(this Sculpture m, Paint paint, double height = .9) => m
        .Puff(paint, .54, [-.25, .05, .54, .05, .66, .18, .58, .36, .36, .43, .2, .46, .16, .6, .2, height, -.25, height, -.21, .5], 1);

    /// <summary>
    /// The turn lays the outline flat, so its second numbers become depth. The heel box is .14 high
    /// and starts at -.1, so its top meets the sole at .04.
    /// </summary>
    static Sculpture Sole(this Sculpture m, Paint paint) => m
        .Plate(paint, .12, [-.27, -.18, 0, -.17, .4, -.23, .6, -.14, .65, 0, .6, .14, .4, .23, 0, .17, -.27, .18]).Turn(x: 90).At(0, .04).Box(paint, .28, .14, .36).At(-.13, -.1);

    /// <summary>Two boots, one behind the other. `boot` makes each, given its index.</summary>
    static Sculpture Pair(this Sculpture m, Action<int> boot) => m.Repeat(2, second => m.Group(() => boot(second)).At(.12 - .66 * second, 0, -.5 * second));

    /// <summary>
    /// The bend adds .6 * x * x to z in front of x = 0, so the toe at .6 swings by about .22 while
    /// the heel stays put. It sits inside Pair, before the boots are moved apart, so x still counts
    /// from each boot's own origin.
    /// </summary>
    static void TwoLeft(Sculpture m, Tier t) => m.Look(-28, 24).Pair(_ => m.Group(() => m
        .Boot(t.Cloth, .62).Sole(t.Grip).Group(() => m.Opening(t.Trim, .29)).At(-.03, .5)
        .Box(Cream, .11, .38, .06, soft: .02).At(-.14, .14, .25).Box(Cream, .28, .11, .06, soft: .02).At(-.05, .14, .25))
        .Bend(p => p with { Z = p.Z + MathF.Max(p.X, 0) * p.X * .6f }));    // both turn the same way

    /// <summary>
    /// Opening's dark disc peaks at .7 + .12 + .02 = .84, so the water from .83 to .9 covers it.
    /// Opening adds two parts, and without the Group, At would move just the second.
    /// </summary>
    static void Flooded(Sculpture m, Tier t) => m.Look(-28, 18)
        .Boot(t.Cloth with { Finish = Finish.Satin }, .82).Sole(Yellow).Group(() => m.Opening(Yellow, .32)).At(-.03, .7).Rod(Aqua, .27, .07).At(-.03, .83)
        .Puff(Orange, .2, [-.13, 0, .13, 0, .11, .12, .42, .38, .18, .44, 0, .28, -.18, .44, -.42, .38, -.11, .12], 1).Turn(y: 28, z: -8).At(-.03, .82) // somebody has moved in
        .Ball(Aqua, .1, .2, .06).At(.1, .62, .26);

    /// <summary>A boot that holds two pints.</summary>
    static void Tankard(Sculpture m, Tier t) => m.Look(-28, 18)
        .Boot(t.Cloth, .8).Sole(t.Grip).Band(t.Metal, .29, .12).At(-.03, .64)
        .Tube(t.Metal, .08, [-.2, .7, 0, -.5, .76, 0, -.64, .54, 0, -.5, .3, 0, -.2, .3, 0])
        .Ball(White, .33, .17, .32).At(-.03, .86).Ball(White, .17).At(-.18, .98, .04).Ball(White, .2).At(.08, .98).Ball(White, .1, .2, .08).At(.06, .74, .26);

    /// <summary>
    /// The ink disc at 1.01 to 1.03 closes the cuff just below its rim at 1.04.
    /// </summary>
    static void Stompers(Sculpture m, Tier t) => m.Look(-28, 18)
        .Boot(t.Cloth, .85).Sole(Dark).Ball(t.Metal, .21, .19, .25).At(.45, .22)
        .Lathe(Cream, [.24, .7, .37, .72, .39, .98, .34, 1.04, .26, 1], round: 1).At(-.03, 0).Lathe(Ink, [.3, 1.01, 0, 1.03]).At(-.03, 0)
        .Group(() => m.Anchor(t.Metal), 1.15).At(-.02, .4, .27);

    /// <summary>
    /// Adds several loose parts, so a caller must wrap it in a Group before moving or sizing it, as
    /// Stompers does.
    /// </summary>
    static Sculpture Anchor(this Sculpture m, Paint paint) => m.Box(paint, .08, .36, .07).At(0, -.22).Box(paint, .26, .08, .07).At(0, .05)
        .Dot(paint, .09, .09, .07).At(0, .19)
        .Tube(paint, .05, [-.26, -.02, 0, -.2, -.22, 0, .2, -.22, 0, .26, -.02, 0]);

    /// <summary>
    /// Builds its own platform instead of calling Sole. The heel starts at -.12 and is .22 high, so
    /// it ends level with the platform's top at .1.
    /// </summary>
    static void BucketTops(Sculpture m, Tier t) => m.Look(-28, 16)
        .Boot(t.Cloth, .8).Plate(t.Grip, .4, [0, 0, .56, 0, .63, .1, 0, .1]).Box(t.Grip, .22, .22, .34).At(-.13, -.12)
        .Lathe(t.Cloth, [.2, .6, .24, .7, .42, .84, .46, 1.08, .4, 1.1, .3, .86], round: 1).At(-.03, 0).Band(t.Metal, .48, .11).At(-.03, 1.02)
        .Lathe(Ink, [.39, 0, 0, .02]).At(-.03, 1.13)
        .Box(t.Metal, .34, .09, .09).At(-.36, .2).Star(t.Metal, .28).Scale(1, 1, 2).At(-.6, .25);

    /// <summary>A boot that blooms at the tip of its toe.</summary>
    static void Blossoming(Sculpture m, Tier t) => m.Look(-28, 18)
        .Boot(t.Cloth, .86).Sole(Oak).Plate(t.Metal, .08, [-.14, 0, .14, 0, .18, .16, 0, .36, -.18, .16]).Turn(x: 34).At(0, .72, .2).Around(5).At(-.03, 0)
        .Lathe(Ink, [.2, 0, 0, .02]).At(-.03, .88)
        .Tube(t.Cloth, .17, [.44, .2, 0, .76, .16, 0, .92, .36, 0, .8, .56, 0], .05).Group(() => m.Daisy(), .52).Turn(x: -10, y: 20).At(.8, .6, .06);

    /// <summary>
    /// The feathers shrink from 1 to .8 to .6 in length and fan out at 30, 57 and 84 degrees. Each
    /// later one sits .05 nearer the viewer, so the short ones aren't hidden.
    /// </summary>
    static void Winged(Sculpture m, Tier t) => m.Look(-24, 14)
        .Boot(t.Cloth, .9).Sole(t.Trim).Group(() => m.Opening(t.Trim, .31)).At(-.03, .78)
        .Repeat(3, i => m.Puff(t.Metal.Towards(White, .7 - i * .25), .12, [-.08, 0, .08, 0, .17, .4, .14, .8, -.04, 1, -.13, .6], 1).Scale(1, 1 - i * .2, 1)
            .Turn(z: 30 + i * 27).At(.02, .4 - i * .06, .27 + i * .05))
        .Box(Cream, .22, .2, .06, soft: .02).Turn(z: 14).At(.36, .12, .23);    // mended once

    /// <summary>
    /// The drips move out to z = .29 before they turn, which spreads them round the shaft at -24,
    /// 24 and 72 degrees. Turned first, they would spin in place.
    /// </summary>
    static void Volcanoes(Sculpture m, Tier t) => m.Look(-28, 18)
        .Boot(t.Cloth.Times(1.6), .78).Sole(Flame).Lathe(Flame, [.24, .66, .33, .68, .32, .82, .2, .84], round: 1).At(-.03, 0)
        .Repeat(3, i => m.Ball(Flame, .085, .22 - i % 2 * .08, .07).At(0, .62 + i % 2 * .05, .29).Turn(y: i * 48 - 24).At(-.03, 0))
        .Puff(Flame, .3, [-.2, 0, .18, 0, .28, .18, .22, .44, .1, .28, -.02, .62, -.14, .3, -.28, .4, -.3, .16], 1).Turn(y: 28).At(-.03, .76)
        .Puff(Light, .2, [-.1, 0, .1, 0, .13, .14, 0, .36, -.14, .14], 1).Turn(y: 28).At(.03, .78, .12);
}

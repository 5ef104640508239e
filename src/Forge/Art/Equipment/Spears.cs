/*
 * Draws eight spears, each as one chain of calls on a Sculpture. A caller picks a builder from All
 * and hands it a sculpture and a Tier, which supplies the paints that change with the tier. Each
 * builder first sets the same tilted view, then places its parts along y, from the butt below zero
 * to the tip. At, Turn and Scale act on the part or Group just before them, so the order within a
 * chain decides the shape. Shaft and Head hold the measures that several spears share.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Spears
{
    /// <summary>One spear for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [PointyStick, LazyTongs, FishingLance, PiercedCloud, HeraldsBanner, Heron, NorthStar, WyrmTail];

    /// <summary>
    /// The rod starts at -.55, so its top is at length - .55: a length of 1.4 ends at .85. Whoever
    /// adds a Head must keep its collar over that end; FishingLance puts the head at .92, and the
    /// collar begins at .82.
    /// </summary>
    static Sculpture Shaft(this Sculpture m, Tier t, double length) => m.Rod(t.Grip, .07, length).At(0, -.55).Ball(t.Trim, .1).At(0, -.54);

    /// <summary>A spearhead with a ridge, on a collar.</summary>
    static Sculpture Head(this Sculpture m, Tier t, double width, double length) => m.Group(() => m
        .Lathe(t.Metal, [.07, 0, width, length * .25, width * .65, length * .6, 0, length], 4).Sharp().Scale(1, 1, .4).Rod(t.Trim, .1, .12).At(0, -.1));

    static void PointyStick(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Tube(Oak, .075, [0, -.6, 0, .05, -.2, 0, -.04, .3, 0, 0, .96, 0], .09)
        .Lathe(Pale, [.12, 0, .1, .12, 0, .5], 6).Sharp().At(0, .92)                            // carved with care
        .Tube(Oak, .05, [0, .2, 0, -.2, .4, 0], .03).Leaf(Leaf, .26).Turn(z: 40).At(-.18, .36)
        .Bow(Red, .32).At(0, .68, .08).Plate(Red, .05, [0, 0, .1, -.04, .22, -.4, .1, -.36, .02, -.42]).At(0, .68, .07);

    /// <summary>
    /// The shaft already stops at .07, and three crossed pairs of bars carry the head from there.
    /// Each bar drops by half its height before it is turned, so that it pivots on its middle.
    /// </summary>
    static void LazyTongs(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, .62)
        .Repeat(3, i => m.Repeat(2, k => m.Box(k == 0 ? t.Cloth : t.Metal, .12, .58, .07, soft: .02).At(0, -.29).Turn(z: k * 100 - 50).At(0, .26 + i * .31, .035 - k * .07))
            .Ball(t.Trim, .08, .08, .05).At(0, .26 + i * .31, .08))
        .Head(t, .25, .54).At(0, 1.08);

    static void FishingLance(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.4).Head(t, .2, .6).At(0, .92)
        .Group(() => m.Puff(Orange, .24, [-.36, 0, -.1, .2, .2, .17, .36, 0, .2, -.16, -.1, -.18]).Plate(Orange, .06, [.3, 0, .54, .2, .48, 0, .54, -.2])
            .Eye(.065, -.2, .04, .1))
        .Turn(z: 16).At(0, .66, .06);

    static void PiercedCloud(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.5).Head(t, .27, .8).At(0, .98)
        .Group(() => m.Cloud(0x8fb0dc, .36).Spot(t.Metal, .26, 20).At(.01, .05).Spot(t.Metal, .2, 20).At(.22, -.02).Spot(t.Metal, .2, 20).At(-.21, -.01))
        .Turn(z: 43).At(0, .48, .09);                                                           // level, as clouds are

    static void HeraldsBanner(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.4).Head(t, .22, .62).At(0, .94)
        .Plate(t.Cloth, .06, [.04, .1, .74, .04, .58, .44, .74, .84, .04, .78], soft: .02)
        .Plate(t.Metal, .06, [.26, .36, .38, .36, .45, .76, .19, .76], soft: .02).At(0, 0, .05).Ball(t.Metal, .09, .09, .05).At(.32, .22, .05);

    static void Heron(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, .8).Tube(t.Metal, .09, [0, .2, 0, .18, .36, 0, .14, .56, 0, -.12, .66, 0, 0, .9, 0], .11).Ball(t.Metal, .17, .2, .15).At(0, .92)
        .Lathe(t.Trim, [.11, 0, .08, .2, 0, .6], 4).Sharp().At(0, 1.04).Eye(.065, 0, .96, .14)
        .Tube(t.Cloth, .06, [-.08, .9, 0, -.24, .84, 0, -.34, .6, 0], .01);

    /// <summary>
    /// The gem points turn to 90, 180 and 270 degrees, which leaves the way up free for the long
    /// metal point. They turn round zero first and move to .72 afterwards.
    /// </summary>
    static void NorthStar(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.3)
        .Lathe(t.Metal, [.12, 0, .22, .2, 0, 1.02], 4).Sharp().Scale(1, 1, .5).At(0, .66, .02)
        .Repeat(3, i => m.Lathe(t.Gem, [.17, 0, 0, .48], 4).Sharp().Scale(1, 1, .6).Turn(z: i * 90 + 90)).At(0, .72, .02)
        .Ball(t.Trim, .13, .13, .12).At(0, .72, .06);

    /// <summary>
    /// Each spine takes its x from the small array, to follow the bends of the tail; the array
    /// needs an entry for each round of Repeat.
    /// </summary>
    static void WyrmTail(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Tube(t.Metal, .08, [0, -.62, 0, .2, -.2, 0, -.18, .3, 0, .08, .7, 0, 0, 1, 0], .14)
        .Repeat(4, i => m.Lathe(t.Trim, [.13, 0, 0, .3]).Scale(1, 1, .5).Turn(z: 70).At(new[] { .06, -.04, -.12, -.04 }[i], i * .31 - .2))
        .Plate(t.Handle(), .1, [0, -.08, .38, -.22, .3, .14, 0, .66, -.3, .14, -.38, -.22]).At(0, 1)
        .Plate(Flame, .16, [0, .02, .24, -.06, .2, .14, 0, .48, -.2, .14, -.24, -.06]).At(0, 1);
}

/*
 * Draws the guns, one method per design, listed in order in All. The barrel is modelled along the
 * y axis, mostly from turned profiles of radius and height pairs, and the view is rolled by -62
 * degrees. Hold sets that view and draws the grip and trigger, so designs call it first; only
 * AcornCannon does without it and shapes its own grip. Grandmother turns her head group by 62
 * degrees to cancel the roll, so the two angles must change together. Cog computes the wheel
 * outline for ClockworkGun.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Guns. The barrel points up, the grip to the right.</summary>
static class Guns
{
    /// <summary>One gun for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All =
        [CorkPopper, Megaphone, LightningRod, Lighthouse, PenNib, AcornCannon, ClockworkGun, Grandmother];

    /// <summary>
    /// The grip lies to the right of the barrel and below it, and its outline reaches up to y .18
    /// so that it joins barrels that start near y 0. The angles given to Look are repeated in
    /// AcornCannon, and the roll is undone in Grandmother.
    /// </summary>
    static Sculpture Hold(this Sculpture m, Paint wood, Paint trim) => m.Look(-14, 8, -62)
        .Puff(wood, .26, [-.1, .12, .14, .18, .24, -.06, .46, -.34, .42, -.48, .26, -.5, .06, -.24, -.1, -.08], 1)
        .Tube(trim, .03, [.08, .36, 0, .26, .36, 0, .32, .2, 0, .22, .06, 0]).Fine(() => m.Tube(trim, .03, [.1, .24, 0, .22, .2, 0]));

    /// <summary>
    /// The profile narrows to a neck of radius .09, widens into a lip and ends in a mouth of .08.
    /// The cork starts at y .94, below the rim at 1, so .06 of it sits in the neck and .24 stands
    /// out. Its lower radius of .085 just fills the mouth.
    /// </summary>
    static void CorkPopper(Sculpture m, Tier t) => m.Hold(t.Trim, Iron)
        .Lathe(new(0x5f9a4a, Finish.Glass), [.12, .02, .2, .06, .21, .5, .1, .72, .09, .9, .13, .92, .13, 1, .08, 1], round: 1).Band(Cream, .22, .28).At(0, .16)
        .Rod(Pale, .085, .3, .12).At(0, .94);

    /// <summary>
    /// The horn widens to .4 at y 1, and then its profile turns back inside to .14 at y .7. This
    /// inner wall makes the bell hollow; a profile ending at the rim would lack it. The two yellow
    /// chevrons lie at z .16, on the front of the body.
    /// </summary>
    static void Megaphone(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.12, -.04, .13, .4, .2, .62, .4, 1, .36, 1.02, .14, .7]).Band(t.Trim, .42, .08).At(0, .95)
        .Box(t.Cloth, .32, .42, .3, soft: .06).At(0, 0)
        .Repeat(2, i => m.Tube(Yellow, .035, [-.11, i * .14 + .08, .16, 0, i * .14 + .18, .16, .11, i * .14 + .08, .16]));

    /// <summary>
    /// The bolt starts at y .2, inside the barrel that ends at .3, so it seems to shoot out of it,
    /// and its point reaches 1.34.
    /// </summary>
    static void LightningRod(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.1, -.06, .18, 0, .18, .26, .14, .3]).Band(t.Trim, .2, .08).At(0, .16)
        .Plate(new(0x8fd4ff, Finish.Glow), .16, [0, 1.34, -.28, .66, -.08, .72, -.2, .2, .04, .2, .3, .86, .1, .8], .04)
        .Ring(t.Metal, .18, .05).Turn(x: 90).At(-.04, .42);

    /// <summary>
    /// Four bands, white and cloth by turns, are stacked .19 apart, each .19 high. A band's upper
    /// radius is the lower radius of the next, .21 between the first two, so the tower tapers
    /// without steps. It ends at y .68, and the gallery, lamp and roof have fixed heights above
    /// that, so another band would mean raising all three.
    /// </summary>
    static void Lighthouse(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Repeat(4, i => m.Lathe(i % 2 == 0 ? White : t.Cloth, [.23 - i * .02, 0, .21 - i * .02, .19], 10).At(0, i * .19 - .08))
        .Lathe(t.Grip, [.16, 0, .24, .03, .24, .07, .1, .08], 10).At(0, .66).Lathe(Light, [.12, 0, .12, .18], 8).At(0, .73)
        .Lathe(t.Cloth, [.19, 0, .15, .07, 0, .2], 10).At(0, .9);

    /// <summary>
    /// The nib's outline is the same left and right of x 0 and starts at y .36, below the barrel's
    /// end at .4, so no gap shows. The dark hole and slit lie at z .04 to show on the plate's face.
    /// </summary>
    static void PenNib(Sculpture m, Tier t) => m.Hold(t.Cloth, t.Metal)
        .Lathe(t.Grip, [.1, -.1, .17, -.04, .18, .34, .14, .4], round: 1).Band(t.Metal, .2, .09).At(0, .26)
        .Plate(t.Metal, .09, [-.1, .36, .1, .36, .25, .5, .2, .72, .06, .96, 0, 1.18, -.06, .96, -.2, .72, -.25, .5], .04)
        .Dot(Ink, .055, .055, .03).At(0, .6, .04).Box(Ink, .03, .5, .03, soft: 0).At(0, .62, .04);

    /// <summary>
    /// The squirrel's tail serves as the grip, so Hold isn't called. Its Look angles and the points
    /// of its trigger guard are repeated here, and a change in Hold has to be copied to keep this
    /// gun in line with the others. The nut starts at y .66, inside the cup that ends at .72.
    /// </summary>
    static void AcornCannon(Sculpture m, Tier t) => m.Look(-14, 8, -62)
        .Tube(0xc8743a, .14, [0, .04, 0, .2, -.12, 0, .46, -.2, 0, .52, -.52, 0, .24, -.54, 0], .19)  // a squirrel's tail
        .Tube(0xf3cf9a, .19, [.27, -.54, 0, .1, -.54, 0, .04, -.36, 0], .03)
        .Tube(t.Trim, .03, [.08, .36, 0, .26, .36, 0, .32, .2, 0, .22, .06, 0])
        .Lathe(Oak, [.15, -.06, .19, 0, .18, .5, .2, .54]).Band(t.Metal, .21, .09).At(0, .14)
        .Lathe(Wood, [.16, .5, .3, .58, .28, .7, .2, .72], round: 1).Lathe(new(0xe2a653, Finish.Satin), [.24, .66, .25, .82, .14, 1, .03, 1.04, 0, 1.12], round: 1)
        .Puff(Leaf, .07, [0, 0, .13, .02, .16, .14, .26, .2, .2, .32, .06, .3, -.03, .16]).Turn(z: 60).At(-.14, .34, .1);

    /// <summary>
    /// Cog returns 48 numbers, x and y for 24 points, the form Plate takes. Of every four points
    /// two lie at the full radius and two at three quarters of it, here .29 and .2175, which gives
    /// 24 / 4 = 6 teeth. The winding key is built upright, with its two rings at x -.18 and .18,
    /// and then turned by 128 degrees as a group.
    /// </summary>
    static void ClockworkGun(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.15, -.06, .15, .4, .1, .46, .1, .9, .17, .96, .17, 1.02, .09, 1.02]).Fine(() => m.Band(t.Trim, .12, .08).At(0, .68))
        .Plate(t.Trim, .1, Cog(.29), .02).At(0, .2, .17).Gem(t.Gem, .1).At(0, .2, .22)
        .Group(() => m.Rod(t.Trim, .055, .3).Repeat(2, i => m.Ring(t.Trim, .14, .06).At(i * .36 - .18, .4))).Turn(z: 128).At(-.1, -.02);

    /// <summary>The outline of a wheel with six teeth.</summary>
    static double[] Cog(double radius) => [.. Enumerable.Range(0, 24).Select(i => (Angle: i * Math.PI / 12, Far: i % 4 < 2 ? radius : radius * .75))
        .SelectMany(p => new[] { Math.Sin(p.Angle) * p.Far, Math.Cos(p.Angle) * p.Far })];

    /// <summary>A gun with a grandmother on it, who keeps her head upright whatever the barrel does.</summary>
    static void Grandmother(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.2, .26, .19, .88, .29, .92, .29, 1.04]).Fine(() => m.Rod(Ink, .22, .02).At(0, 1.03).Band(Gold, .22, .1).At(0, .5))
        .Group(() => m.Ball(0xece6f2, .39, .35, .28).At(0, .08, -.04).Ball(0xece6f2, .18).At(0, .48, -.04)    // her bun
            .Ball(0xf0a07c, .29, .27, .26).At(0, -.06, .12)
            .Repeat(3, i => m.Spot(new[] { Gold, White, Ink }[i], new[] { .14, .105, .05 }[i], 12).At(.145, .0, .36 + i * .015).Mirror())
            .Fine(() => m.Tube(Ink, .018, [-.07, -.17, .36, 0, -.205, .355, .07, -.17, .36]).Dot(Pink, .06, .05, .03).At(.18, -.17, .3).Mirror()))
        .Turn(z: 62).At(-.1, .02, .1);
}

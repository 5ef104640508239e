/*
 * Builds the daggers, one for each tier, picked from All by tier level minus one. Each is modelled
 * upright, with the grip around the origin and the blade rising along y, and Look then tilts the
 * whole picture. Collars and guards are placed over the joint of blade and grip, so a change of
 * length on either side means checking that overlap.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// Four-sided lathes made Sharp and flattened in z give blades with a ridge down the middle. Curved
/// blades are bent before At moves them, so that y counts from the blade's own base.
/// </summary>
static class Daggers
{
    /// <summary>One dagger for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [ButterKnife, PocketKnife, LetterOpener, KeyDagger, PricedDagger, Thorn, SpringBlade, MilkTooth];

    /// <summary>
    /// The gold collar from .34 to .43 hides the joint between the handle's top at .36 and the
    /// blade's base at .42. The rivets sit at y = -.04 and .16, with z at half the handle's depth,
    /// on its face.
    /// </summary>
    static void ButterKnife(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Steel, .05, [-.07, 0, .07, 0, .2, .16, .22, .6, .14, .78, 0, .82, -.08, .72], round: 1).At(0, .42)
        .Box(Cream, .17, .56, .12, soft: .06).At(0, -.2)
        .Rod(Gold, .09, .09).At(0, .34)
        .Repeat(2, i => m.Dot(Gold, .028, .028, .02).At(0, i * .2 - .04, .06))                  // rivets
        .Box(Yellow, .24, .24, .13, soft: .04).Turn(z: 24).At(.12, .82, .08);                   // butter

    /// <summary>
    /// The blade turns about its own base before it moves up to the hinge, so changing -46 folds it
    /// open or shut. The last turn applies to the handle group alone, not to the blade or the
    /// corkscrew.
    /// </summary>
    static void PocketKnife(Sculpture m, Tier t) => m.Look(-20, 0, -26)
        .Group(() => m.Plate(t.Metal, .08, [-.18, 0, .13, 0, .18, .4, .12, .64, -.16, 1, -.2, .5])
            .Box(Ink, .05, .24, .02, soft: .01).Turn(z: 4).At(.05, .34, .04))                   // for the thumbnail
        .Turn(z: -46).At(0, .32)
        .Tube(t.Trim, .045, [-.04, .3, -.04, -.26, .5, -.04, -.16, .62, -.04, -.36, .66, -.04, -.28, .8, -.04, -.44, .84, -.04], .02)  // and a corkscrew
        .Group(() => m.Puff(t.Grip, .28, [-.17, -.38, .1, -.4, .21, -.2, .19, .26, .12, .42, -.13, .42, -.22, .26, -.2, -.2])
            .Rod(t.Trim, .11, .31).Turn(x: 90).At(0, .3, -.15)                                  // hinge
            .Tube(t.Metal, .055, [0, .14, .1, 0, .12, .21, 0, -.1, .21, .02, -.3, .16]))        // pocket clip
        .Turn(z: 18);

    /// <summary>
    /// The envelope covers y = .02 to .44 and so hides the blade's base at .3. Its flap lies at z =
    /// .085, just in front of the paper's face at .08, or the two would coincide.
    /// </summary>
    static void LetterOpener(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(t.Metal, [.17, 0, .2, .45, 0, .92], 4).Sharp().Scale(1, 1, .4).At(0, .3)
        .Group(() => m.Box(Paper, .74, .42, .16, soft: .03).Flat(0xe0c08c, [-.35, .4, 0, .12, .35, .4]).At(0, 0, .085)
            .Disc(Red, .12, .05).At(0, .17, .08).Fine(() => m.Tube(Light, .03, [.03, .24, .14, -.05, .2, .14, -.05, .13, .14, .04, .1, .14], .01))).At(0, .02)    // sealed with a moon
        .Rod(t.Grip, .09, .32).At(0, -.28).Ball(t.Trim, .12).At(0, -.28);

    /// <summary>
    /// The collar spans .17 to .27 and covers both the grip's end at .2 and the blade's start at
    /// .24.
    /// </summary>
    static void KeyDagger(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .15, .84).At(0, .24)
        .Repeat(2, i => m.Box(t.Metal, .2, .11, .09, soft: .02).At(.18, .48 + i * .19))         // it opens the back door
        .Rod(t.Trim, .13, .1).At(0, .17).Rod(t.Grip, .075, .2).At(0, 0)
        .Ring(t.Trim, .17, .06).At(0, -.2).Jewel(t, .07, 0, .22, .1);

    /// <summary>
    /// The price tag is drawn around its hole, then turned and moved to the string's end near (.44,
    /// .02, .1), so it swings from there. Its red lines are .26 and .18 wide; the shift of -.04
    /// keeps both left edges at -.13.
    /// </summary>
    static void PricedDagger(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(t.Metal, [.24, 0, .2, .5, 0, .98], 4).Sharp().Scale(1, 1, .35).At(0, .24)
        .Tube(t.Trim, .09, [0, .2, 0, .24, .2, 0, .36, .36, 0], .05).Mirror().Jewel(t, .09, 0, .22, .07)
        .Rod(t.Grip, .085, .36).At(0, -.2).Ball(t.Metal, .13).At(0, -.22)
        .Tube(Cream, .028, [.2, .18, .08, .3, .06, .14, .44, .02, .1])
        .Group(() => m.Plate(Paper, .05, [-.2, -.44, .2, -.44, .2, 0, .08, .12, -.08, .12, -.2, 0])
            .Fine(() => m.Dot(Ink, .035, .035, .02).At(0, .03, .025)).Repeat(2, i => m.Box(Red, .26 - i * .08, .07, .02, soft: 0).At(i * -.04, -.15 - i * .14, .03)))
        .Turn(z: 42).At(.46, .02, .1);

    /// <summary>
    /// The bend moves the point left by .5 * y * y, about .45 at y = .95, and leaves the base in
    /// place.
    /// </summary>
    static void Thorn(Sculpture m, Tier t) => m.Look(-20, 0, -54)
        .Lathe(t.Metal, [.22, 0, .18, .3, .1, .62, 0, .95]).Scale(1, 1, .7).Bend(p => p with { X = p.X - p.Y * p.Y * .5f }).At(.03, .24)
        .Repeat(3, i => m.Ball(Rose, .2, .07, .15).Turn(z: 32).At(.18, .2).Turn(y: i * 72 - 164))                   // a rose
        .Tube(Moss, .08, [0, .2, 0, .03, 0, 0, -.04, -.3, 0], .06)
        .Leaf(t.Cloth, .36).Turn(z: -62).At(.02, -.06).Leaf(t.Cloth, .34).Turn(z: 64).At(0, -.16);

    /// <summary>
    /// The step of 1.257 is about a fifth of a full turn, so 16 points make three coils. They climb
    /// from .14 to .5, where the blade's plate waits at about .47. With more points or a steeper
    /// climb, the blade has to rise too.
    /// </summary>
    static void SpringBlade(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Group(() => m.Lathe(t.Metal, [.14, 0, .2, .2, 0, .76], 4).Sharp().Scale(1, 1, .4).Rod(t.Gem, .15, .09).At(0, -.05)).Turn(z: -12).At(.02, .52)
        .Tube(t.Trim, .045, [.. Enumerable.Range(0, 16).SelectMany(i => new[] { Math.Sin(i * 1.257) * .15, .14 + i * .024, Math.Cos(i * 1.257) * .15 })])  // it can't wait
        .Rod(t.Trim, .2, .1).At(0, .06).Rod(t.Grip, .09, .3).At(0, -.2).Ball(t.Gem, .12).At(0, -.22);

    /// <summary>
    /// The flames fan from 40 to -40 degrees, with odd ones shorter and .05 nearer the viewer.
    /// Handle() is used for the grip because it lightens the paint at level 8.
    /// </summary>
    static void MilkTooth(Sculpture m, Tier t) => m.Look(-20, 0, -34)
        .Lathe(Cream, [.2, 0, .27, .12, .25, .34, .15, .7, 0, .98], round: 1).Scale(1, 1, .7).Bend(p => p with { X = p.X + p.Y * p.Y * .5f }).At(0, .22)
        .Repeat(5, i => m.Lathe(i % 2 == 0 ? Flame : t.Gem, [.1, 0, .09, .1, 0, .4 - i % 2 * .1]).Scale(1, 1, .6)
            .Turn(z: 40 - i * 20).At(i * .1 - .2, .2, i % 2 * .05 + .12))                       // embers
        .Rod(t.Metal, .22, .12).Scale(1, 1, .8).At(0, .12)
        .Rod(t.Handle(), .09, .34).At(0, -.2).Ball(t.Metal, .13).At(0, -.2);
}

/*
 * Draws the gauntlets, one method per design, listed in order in All. Each design sets the view,
 * draws a forearm part, then a hand, then its decorations, all on the one sculpture it was given.
 * Sleeve supplies the forearm for six designs, while Wave and Bark shape their own. Tentacles
 * calls Tentacle once for each finger. Fingers, claws and spikes come from Repeat, where the index
 * is turned into a position and a tilt.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// Where a loop makes five fingers, as in Tentacles and Wave, indices 0 to 3 are the fingers from
/// left to right and 4 is the thumb, which gets its own angle and place through the i &lt; 4 tests.
/// The two middle fingers, 1 and 2, are set higher or made longer.
/// </summary>
static class Gauntlets
{
    /// <summary>One gauntlet for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [OvenMitt, Handshake, Knuckles, Tentacles, Wave, Bark, PointingFinger, Claws];

    /// <summary>The part round the forearm, wide at its mouth.</summary>
    static Sculpture Sleeve(this Sculpture m, Paint paint, Paint rim) => m
        .Lathe(paint, [.34, -.62, .36, -.6, .25, -.2, .24, -.1], round: 1).Scale(1, 1, .75).Rod(rim, .37, .1).Scale(1, 1, .76).At(0, -.66);

    /// <summary>
    /// The thumb's ball has the tube's thickness and sits on the tube's last point (.58, .32, .03),
    /// which rounds off the end; change one and the other must follow. The three metal spikes stand
    /// at x -.22, 0 and .22 with tilts of 18, 0 and -18 degrees, so they spread like a fan.
    /// </summary>
    static void OvenMitt(Sculpture m, Tier t) => m.Look(-15, 5, -12).Sleeve(t.Metal, t.Trim)
        .Puff(Red, .42, [-.24, -.24, .24, -.24, .34, .1, .32, .44, .14, .66, -.14, .66, -.32, .44, -.34, .1])
        .Tube(Red, .14, [.18, -.14, 0, .46, .04, .03, .58, .32, .03]).Ball(Red, .14).At(.58, .32, .03)
        .Lathe(White, [.24, -.24, .31, -.2, .31, -.1, .24, -.06], round: 1).Scale(1, 1, .76)
        .Repeat(3, i => m.Lathe(t.Metal, [.13, 0, .13, .05, 0, .36], 6).Sharp().Turn(x: 34, z: 18 - i * 18).At(i * .22 - .22, .3, .17));

    /// <summary>
    /// Sleeve adds two parts, so each call is wrapped in its own group for Scale to shrink both as
    /// one. The arms lean 54 and -54 degrees to meet in the middle, with the metal one at z .1 in
    /// front. Its fingers start at x -.27, -.105, .06 and .225, each .03 shorter than the last. The
    /// pale thumb comes outside both arm groups because it crosses from one hand to the other.
    /// </summary>
    static void Handshake(Sculpture m, Tier t) => m.Look(-8, 5).Group(() => m
        .Group(() => m.Group(() => m.Sleeve(t.Cloth, t.Trim)).Scale(.85, .8, .85).Ball(Pale, .28, .36, .2).At(0, .14)).Turn(z: 54).At(.24, -.08)
        .Group(() => m.Group(() => m.Sleeve(t.Metal, t.Trim)).Scale(.85, .8, .85).Ball(t.Metal, .3, .3, .22).At(0, .1)
            .Repeat(4, i => m.Tube(t.Metal, .095, [i * .165 - .27, .14, .16, i * .165 - .27, .56 - i * .03, .22])
                .Ball(t.Metal, .095).At(i * .165 - .27, .56 - i * .03, .22)))
            .Turn(z: -54).At(-.26, -.08, .1)
        .Tube(Pale, .1, [.3, .28, .1, .12, .5, .16, -.14, .44, .26]).Ball(Pale, .1).At(-.14, .44, .26), .72).At(0, -.2);    // a thumb over it

    /// <summary>
    /// The four spikes stand .155 apart, from x -.23 to .235, along the top of the fist. The two
    /// stalks lean away from each other: index 0 is at x .12 with -32 degrees, index 1 at -.12 with
    /// 32. Each stalk is grouped with its ball so that the ball tilts along.
    /// </summary>
    static void Knuckles(Sculpture m, Tier t) => m.Look(-15, 5, -10)
        .Sleeve(t.Metal, t.Trim).Fist(t.Cloth, t.Metal)
        .Repeat(4, i => m.Lathe(t.Trim, [.09, 0, .09, .05, 0, .2], 6).Sharp().At(i * .155 - .23, .26, .14))
        .Repeat(2, i => m.Group(() => m.Rod(Pale, .045, .62).Ball(Red, .09).At(0, .62)).Turn(z: i * 64 - 32).At(.12 - i * .24, .1, -.12));

    /// <summary>
    /// The fingers tilt by 30, 10, -10 and -30 degrees, and the thumb by -74. Side is -1 for the
    /// first two and 1 for the rest, so the tips curl outwards from the middle. The with expression
    /// makes a satin copy of the cloth paint and leaves the tier's own as it was.
    /// </summary>
    static void Tentacles(Sculpture m, Tier t) => m.Look(-15, 5, -8)
        .Sleeve(t.Metal, t.Trim).Puff(t.Metal, .38, [-.26, -.18, .26, -.18, .32, .16, -.32, .16])
        .Repeat(5, i => m.Group(() => Tentacle(m, t.Cloth with { Finish = Finish.Satin }, i < 2 ? -1 : 1)).Turn(z: i < 4 ? 30 - i * 20 : -74)
            .At(i < 4 ? i * .16 - .24 : .2, i < 4 ? .1 + (i is 1 or 2 ? .06 : 0) : -.08, .04))
        .Jewel(t, .13, 0, -.03, .18);

    /// <summary>
    /// Side must be 1 or -1: it multiplies the sideways positions, so the two values give mirror
    /// images rooted at the same point. The tube bends a little the other way before it curls over,
    /// and the suckers follow it: the first two are shifted by -.02 * side, the third by .02 *
    /// side. Their radii shrink from .05 to .043 and .036.
    /// </summary>
    static void Tentacle(Sculpture m, Paint paint, int side) => m
        .Tube(paint, .115, [0, 0, 0, -.04 * side, .26, 0, .02 * side, .52, 0, .26 * side, .58, 0, .18 * side, .36, .04], .035)
        .Fine(() => m.Repeat(3, i => m.Dot(White, .05 - i * .007, .05 - i * .007, .03).At((i == 2 ? .02 : -.02) * side, .1 + i * .13, .1 - i * .01)));

    /// <summary>
    /// The middle ermine spot lies at z .36 and the outer two at .3, because the round cuff curves
    /// away from the viewer. The whole hand is one group, turned by -20 degrees on a forearm that
    /// stays upright, and this makes the wave.
    /// </summary>
    static void Wave(Sculpture m, Tier t) => m.Look(-12, 5)
        .Lathe(t.Cloth, [.3, -.62, .24, -.2, .2, .02], round: 1).Lathe(White, [.28, -.72, .37, -.68, .37, -.54, .28, -.5], round: 1)
        .Repeat(3, i => m.Dot(Ink, .04, .06, .03).At(i * .2 - .2, -.62 + i % 2 * .04, i == 1 ? .36 : .3))    // ermine
        .Rod(t.Metal, .25, .1, .27).At(0, -.14).Lathe(t.Metal, [.1, 0, .1, .02, 0, .2], 4).At(0, -.06, .24).Around(7)
        .Group(() => m.Puff(Steel, .36, [-.22, -.1, .22, -.1, .28, .2, -.28, .2])
            .Repeat(5, i => m.Group(() => m.Tube(Steel, .09, [0, 0, 0, 0, i is 1 or 2 ? .42 : .34, 0]).Ball(Steel, .09).At(0, i is 1 or 2 ? .42 : .34)
                    .Fine(() => m.Band(Steel, .11, .08).At(0, .12)))    // jointed
                .Turn(z: i < 4 ? 12 - i * 8 : -56).At(i < 4 ? i * .15 - .225 : .16, i < 4 ? .18 : 0, .02))).Turn(z: -20).At(.04, .14);

    /// <summary>
    /// The twig fingers are .3 and .4 long by turns. Each cream end starts .02 below its twig's
    /// length and is .04 high, so .02 of it shows as a cut end. The teeth are cones whose profile
    /// runs downwards, hung along the top of the dark mouth. The last Mirror belongs to the eye.
    /// </summary>
    static void Bark(Sculpture m, Tier t) => m.Look(-15, 5, -12)
        .Lathe(Oak, [.36, -.64, .3, -.4, .24, -.14], 7).Sharp().Scale(1, 1, .8).Rod(t.Metal, .38, .1).Scale(1, 1, .8).At(0, -.6)
        .Puff(Oak, .44, [-.28, -.2, .28, -.2, .34, .24, -.34, .24])
        .Repeat(4, i => m.Group(() => m.Rod(Oak, .09, .3 + i % 2 * .1, .075).Rod(Cream, .05, .04).At(0, .28 + i % 2 * .1)).Turn(z: 14 - i * 9).At(i * .17 - .26, .14))
        .Tube(Oak, .09, [.26, -.06, 0, .5, .1, 0, .52, .3, 0], .06).Puff(t.Cloth, .08, [0, 0, .14, .1, .1, .3, -.06, .2], 1).At(.52, .28)
        .Dot(Ink, .24, .13, .03).At(0, -.02, .2).Repeat(5, i => m.Lathe(White, [.045, 0, 0, -.1], 4).At(i * .08 - .16, .06, .25))
        .Dot(t.Gem, .055, .07, .05).At(.12, .18, .19).Mirror();

    /// <summary>
    /// The raised finger is a straight tube at x -.2, so its tip and its ring must keep that x and
    /// the z of .08. The ring's radius of .165 is larger than the finger's .14, or it would vanish
    /// inside it.
    /// </summary>
    static void PointingFinger(Sculpture m, Tier t) => m.Look(-15, 5, -10)
        .Sleeve(t.Metal, t.Trim).Fist(t.Cloth, t.Metal, 1)
        .Tube(t.Metal, .14, [-.2, .1, .08, -.2, .62, .08]).Ball(t.Metal, .14).At(-.2, .62, .08)
        .Rod(t.Trim, .165, .08).At(-.2, .32, .08).Jewel(t, .09, .05, -.4, .2);

    /// <summary>
    /// The claws are given in absolute coordinates, so the term i * .2 - .3 appears in both knuckle
    /// and claw and must stay equal for them to meet. The other points use different steps, which
    /// bows the claws: the first runs from x -.3 out to -.42 and back to -.26.
    /// </summary>
    static void Claws(Sculpture m, Tier t) => m.Look(-15, 5, -14)
        .Sleeve(t.Cloth.Times(1.5), t.Metal).Puff(t.Cloth.Times(1.5), .44, [-.28, -.2, .28, -.2, .36, .2, -.36, .2])
        .Repeat(4, i => m.Ball(t.Trim.Times(1.6), .12, .14, .13).At(i * .2 - .3, .24, .08)
            .Tube(t.Metal, .1, [i * .2 - .3, .28, .1, i * .26 - .42, .56, .12, i * .24 - .26, .74, .2], .01))
        .Tube(t.Metal, .1, [.26, -.04, .05, .56, .08, .08, .56, .38, .14], .01).Jewel(t, .15, 0, 0, .22);
}

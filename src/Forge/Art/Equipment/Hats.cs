/*
 * Draws the hats, one method per design, listed in order in All. A design sets the view, turns its
 * brim and crown from a profile of radius and height pairs, and then adds bands and decorations to
 * the same sculpture. Twig is the only helper and serves Nest. Things that sit on a hat are placed
 * by fixed heights taken from the profile below them, so a changed crown means moving what it
 * carries.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// The order of placing calls matters here. Turn before At tilts a part where it stands, as with
/// the eggs of Nest; At before Turn swings it round the middle, as with the petals of Gardener or
/// the spots of Mushroom.
/// </summary>
static class Hats
{
    /// <summary>One hat for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Nest, Gardener, Moon, Admiral, Topper, Mushroom, Stack, Smouldering];

    /// <summary>
    /// The nest starts at y .34, a little below the crown's top at .38, so it sits on the hat
    /// without a gap. Dividing by 2.0 keeps the halves, so Twig gets 0, .5, 1 and so on up to 5.5;
    /// whole-number division would lay the twigs on each other in pairs.
    /// </summary>
    static void Nest(Sculpture m, Tier t) => m.Look(-15, 14)
        .Lathe(t.Cloth, [0, -.04, .5, -.04, .72, .02, .73, .06, .42, .08, .38, .38], round: 1)
        .Band(Red, .43, .16).At(0, .08)
        .Lathe(Oak, [.3, .34, .46, .42, .5, .56, .42, .62, .32, .54, 0, .5], round: 1)
        .Fine(() => m.Repeat(12, i => m.Twig(i % 2 == 0 ? Hide : Wood, i / 2.0)))
        .Repeat(2, i => m.Ball(0x9fd8e0, .15, .2).Turn(z: 20 - i * 40).At(i * .3 - .16, .66, .04 - i * .1));

    /// <summary>
    /// The five petals are moved out by .1 and then turned in steps of 72 degrees, which closes the
    /// circle. The orange disc lies .02 in front of them to cover their inner ends. The snail is
    /// one group, so that it can be set on the brim in one move.
    /// </summary>
    static void Gardener(Sculpture m, Tier t) => m.Look(-15, 16, 4)
        .Lathe(Yellow, [0, -.02, .5, .02, .84, -.06, .86, -.02, .5, .1, .4, .14, .36, .36, .24, .46, 0, .48], round: 1)
        .Band(t.Cloth, .43, .16).At(0, .1)
        .Repeat(5, i => m.Ball(White, .06, .1, .04).At(0, .1).Turn(z: i * 72).At(-.16, .2, .42))
        .Disc(Orange, .07, .06).At(-.16, .2, .44)
        .Group(() => m
            .Tube(Cream, .07, [-.24, .05, 0, .14, .05, 0, .24, .24, 0], .06)
            .Tube(Cream, .025, [.24, .22, 0, .2, .36, .04])
            .Tube(Cream, .025, [.24, .22, 0, .32, .35, .04])
            .Disc(t.Trim, .19, .16).At(-.05, .24, -.08)
            .Disc(Dark, .1, .05).At(-.05, .24, .06)).At(.52, 0, .3);                           // it rests in the shade

    /// <summary>
    /// Bend reshapes the cloth alone, before the band and jewel are added. Above y .3 it pushes
    /// points sideways by .3 * (y - .3) * y, about .18 at the tip, and the Max keeps the lower part
    /// straight. It also lowers points by .08 times their distance from x 0, so the brim droops at
    /// the sides. The crescent is one curved half drawn twice, the second flipped by 180 degrees
    /// about the x axis.
    /// </summary>
    static void Moon(Sculpture m, Tier t) => m.Look(-15, 14, 4)
        .Lathe(t.Cloth, [0, -.04, .5, -.04, .72, .02, .73, .06, .5, .07, .36, .12, .3, .36, .18, .68, .07, .9, 0, .94], round: 1)
            .Bend(p => p with { X = p.X + .3f * MathF.Max(0, p.Y - .3f) * p.Y, Y = p.Y - .08f * MathF.Abs(p.X) })
        .Lathe(t.Metal, [.38, .06, .4, .12, .36, .24, .33, .24])
        .Jewel(t, .07, 0, .15, .4)
        .Repeat(2, i => m.Tube(Yellow, .12, [-.22, 0, 0, -.2, .1, 0, -.13, .18, 0, 0, .22, 0, .13, .17, 0], .01).Turn(x: i * 180)).Turn(z: 12).At(.38, .9, .06);

    /// <summary>
    /// The metal braid follows the upper edge of the cloth outline almost point for point, so both
    /// lists must change together. The ship is a group whose foot lies at y .68, near the top of
    /// the hat at .7.
    /// </summary>
    static void Admiral(Sculpture m, Tier t) => m.Look(-15, 8)
        .Rod(t.Grip, .36, .2).At(0, -.08)
        .Puff(t.Cloth, .62, [-.84, -.06, -.36, .08, .36, .08, .84, -.06, .66, .3, .4, .6, 0, .7, -.4, .6, -.66, .3], 1)
        .Tube(t.Metal, .05, [-.84, -.04, .04, -.66, .3, .06, -.4, .58, .06, 0, .68, .06, .4, .58, .06, .66, .3, .06, .84, -.04, .04])
        .Group(() => m                                                                         // his fleet
            .Plate(0xe2d6cc, .08, [-.26, .1, .26, .1, 0, .5], .01).Plate(White, .2, [-.54, .26, -.3, -.1, .3, -.1, .54, .26, .28, .16, -.28, .16], .02).At(0, 0, .06)).Turn(z: 8).At(0, .68, .1)
        .Jewel(t, .12, 0, .32, .3);

    /// <summary>
    /// Each carrot is grouped with its leaves so that they tilt as one: the first by -44 degrees,
    /// the second by 6. The leaves fan out by -40, 0 and 40 degrees just below the top of the root.
    /// The second carrot stands .08 further forward, so the two overlap cleanly.
    /// </summary>
    static void Topper(Sculpture m, Tier t) => m.Look(-15, 10, 4)
        .Lathe(t.Cloth, [0, -.04, .5, -.04, .66, .06, .68, .1, .5, .04, .36, .06, .43, .92, 0, .94])
        .Band(t.Metal, .39, .17).At(0, .06)
        .Jewel(t, .08, -.12, .15, .37)
        .Repeat(2, i => m
            .Group(() => m
                .Lathe(Orange, [0, -.42, .11, -.02, .14, .12, 0, .2], round: 1)
                .Repeat(3, j => m.Ball(Leaf, .045, .14, .04).At(0, .14).Turn(z: j * 40 - 40).At(0, .16)))
                .Turn(z: i * 50 - 44).At(.26 - i * .04, .44, .36 + i * .08));

    /// <summary>
    /// The spots alternate between two rows that follow the cap. Even ones lie at y .26 and z .72,
    /// tilted by -12 degrees; odd ones at y .56 and z .52, tilted by -48, since the cap is narrower
    /// and flatter there. The final turn spreads them from -95 to 73 degrees round the front.
    /// </summary>
    static void Mushroom(Sculpture m, Tier t) => m.Look(-15, 6, 4)
        .Lathe(Cream, [.34, -.08, .36, -.04, .34, .16])
        .Lathe(Cream, [.3, .16, .7, .08, .72, .14])
        .Lathe(t.Cloth, [.66, .08, .76, .12, .74, .26, .6, .56, .34, .78, 0, .86], round: 1)
        .Repeat(5, i => m.Disc(t.Metal, .16 - i % 3 * .02, .06).Turn(x: i % 2 * -36 - 12).At(0, .26 + i % 2 * .3, .72 - i % 2 * .2).Turn(y: i * 42 - 95))
        .Disc(t.Metal, .16, .06).Turn(x: -90).At(0, .8, .08);

    /// <summary>
    /// Each hat stands on the one below: the first ends at y .36, the second is .26 high and so the
    /// third starts at .62, and the fourth at .92. Changing one height moves all starts above it.
    /// Each is grouped to tilt as a whole, by -9, 12 and -8 degrees.
    /// </summary>
    static void Stack(Sculpture m, Tier t) => m.Look(-15, 10, 4)
        .Lathe(t.Cloth, [0, -.04, .5, -.04, .73, .04, .5, .07, .4, .1, .36, .3, .3, .36, 0, .36])
        .Band(t.Trim, .42, .1).At(0, .07)
        .Group(() => m.Lathe(Yellow, [0, 0, .46, 0, .46, .06, .29, .06, .28, .26, 0, .26]).Fine(() => m.Band(Red, .3, .09).At(0, .06))).Turn(z: -9).At(.04, .36)
        .Group(() => m.Lathe(Teal, [0, 0, .32, .04, .22, .06, .2, .22, .1, .3, 0, .31], round: 1)).Turn(z: 12).At(-.02, .62)
        .Group(() => m
            .Lathe(t.Metal, [.15, 0, .11, .2, 0, .2])
            .Tube(Yellow, .02, [0, .2, 0, .16, .2, 0, .2, .02, .02])
            .Ball(Yellow, .04, .07).At(.2, 0, .02)).Turn(z: -8).At(-.05, .92);

    /// <summary>
    /// The flames are spread round the crown from -60 to 78 degrees, tall and short by turns. The
    /// three smoke balls grow from .13 to .21 as they rise and sway between x -.04 and .14.
    /// </summary>
    static void Smouldering(Sculpture m, Tier t) => m.Look(-15, 14, 4)
        .Lathe(t.Metal, [0, -.04, .5, -.04, .8, .12, .8, .24, .7, .16, .4, .06])
        .Lathe(t.Cloth.Times(1.4), [.46, .06, .22, .7, .16, .7])
        .Lathe(Flame, [.25, .64, .24, .72, 0, .72])
        .Repeat(4, i => m.Ball(Flame, .085, .25 - i % 2 * .08, .05).At(0, .54, .29).Turn(y: i * 46 - 60))
        .Repeat(3, i => m.Ball(0xc9bccf, .13 + i * .04).At(i % 2 * .18 - .04, .84 + i * .16));

    /// <summary>
    /// Takes half steps, so which * 2 is the twig's number. Its remainder by 3 picks one of three
    /// layers, with tilts of -14, 0 and 14 degrees and heights of .41, .48 and .55, and which * 60
    /// turns it round the nest. For 2.5 the number is 5 and the remainder 2: tilt 14, height .55,
    /// turned 150 degrees. The twig is moved out to z .47 first, so that the last turn swings it
    /// round the rim.
    /// </summary>
    static Sculpture Twig(this Sculpture m, Paint paint, double which) =>
        m.Box(paint, .4, .06, .06, soft: .015).At(0, 0, .47).Turn(z: which * 2 % 3 * 14 - 14).At(0, .41 + which * 2 % 3 * .07).Turn(y: which * 60);
}

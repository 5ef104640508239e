/*
 * Builds eight pendants on the Sculpture that a caller hands to a builder from All. Each builder
 * calls Look and then Cord, which draws a closed loop above the origin, and hangs its body below,
 * mostly at negative y. Small details are placed a little further forward in z than the surface
 * they lie on, so a change in a body's thickness means moving them too.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Pendants
{
    /// <summary>One pendant for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Button, Pebble, Drop, Compass, Sun, Seedling, Locket, Peaks];

    /// <summary>The cord that a pendant hangs on. The pendant's upper end is at the origin.</summary>
    static Sculpture Cord(this Sculpture m, Paint paint, double thick = .035) => m
        .Tube(paint, thick, [0, -.02, 0, .28, .16, 0, .42, .42, 0, .28, .66, -.05, 0, .72, -.08, -.28, .66, -.05, -.42, .42, 0, -.28, .16, 0], ring: true);

    /// <summary>
    /// Integer division makes rows of the four holes: x is -.12 or .12 and y is -.46 or -.22,
    /// centred on the disc at -.34. A box grows upward from its origin, so the offset (.025, -.365)
    /// brings the centre of the turned thread back to (0, -.34), where its mirror image crosses it.
    /// </summary>
    static void Button(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(Red, .04).Disc(t.Trim, .4, .12).At(0, -.34).Ring(t.Trim, .36, .07).At(0, -.34, .12)
        .Fine(() => m.Repeat(4, i => m.Dot(Ink, .08, .08, .03).At(i % 2 * .24 - .12, i / 2 * .24 - .46, .12)))
        .Box(Red, .36, .07, .07).Turn(z: 45).At(.025, -.365, .14).Mirror();

    /// <summary>
    /// The pupils sit .02 inward and .02 down from the whites, and Mirror keeps that inward look on
    /// both sides. The tear has no Mirror, so there is one.
    /// </summary>
    static void Pebble(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Cloth, .045).Ball(Stone.Times(.85), .44, .33, .24).Turn(z: -8).At(0, -.32)
        .Dot(White, .11, .13, .04).At(.15, -.26, .21).Mirror().Dot(Ink, .06, .08, .04).At(.13, -.28, .24).Mirror()
        .Tube(Ink, .025, [-.09, -.48, .22, 0, -.42, .25, .09, -.48, .22])    // moved to tears
        .Fine(() => m.Ball(Aqua, .06, .09, .04).At(.24, -.42, .22));

    /// <summary>
    /// The second dot, in the gem's own paint, lies slightly in front of the light one and is
    /// shifted by (.09, .05), so a crescent of light is left at the lower left. Scaling z by .7
    /// brings the drop's front to about .26, which the star at .29 must clear.
    /// </summary>
    static void Drop(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Metal).Lathe(t.Trim, [.08, -.14, .12, -.1, .05, .02], 7)
        .Lathe(t.Gem, [0, -.86, .26, -.78, .37, -.56, .28, -.32, .1, -.14, 0, -.1], round: 1).Scale(1, 1, .7)
        .Dot(Light, .2, .2, .03).At(0, -.54, .23).Dot(t.Gem, .17, .17, .05).At(.09, -.49, .24).Fine(() => m.Star(White, .08).At(.15, -.48, .29));

    /// <summary>
    /// Both halves of the needle have their wide end at the origin, so they need the same turn and
    /// the same position to stay in line. The turn of -45 points the red half up and right, towards
    /// the cake.
    /// </summary>
    static void Compass(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Trim).Disc(t.Metal, .42, .13).At(0, -.38).Fine(() => m.Ring(t.Trim, .39, .05).At(0, -.38, .13)).Dot(White, .35, .35, .04).At(0, -.38, .12)
        .Plate(Red, .05, [0, .3, .08, 0, -.08, 0], .01).Turn(z: -45).At(0, -.38, .18).Plate(t.Gem, .05, [0, -.24, -.08, 0, .08, 0], .01).Turn(z: -45).At(0, -.38, .18)
        .Group(() => m.Lathe(Wood, [.1, 0, .15, .16], 6).Ball(Pink, .19, .16, .19, -20).At(0, .19).Ball(Red, .08).At(0, .37), 1.4).At(.36, -.2, .12);    // the nearest cake

    /// <summary>A sun with a sleeping mask for the night.</summary>
    static void Sun(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(White, .05)
        .Plate(t.Metal, .12, [.. Enumerable.Range(0, 20).SelectMany(i => new[] { Math.Sin(i * Math.Tau / 20), Math.Cos(i * Math.Tau / 20) }.Select(x => x * (i % 2 == 1 ? .36 : i % 4 == 0 ? .56 : .48)))], .03).At(0, -.46)
        .Ball(Yellow, .34, .34, .14).At(0, -.46, .04)
        .Puff(t.Cloth, .12, [0, .07, .16, .12, .32, .08, .34, -.04, .22, -.13, .08, -.1, 0, -.02], 1).At(0, -.4, .17).Mirror()
        .Fine(() => m.Tube(Cream, .02, [.09, -.39, .24, .17, -.44, .25, .25, -.39, .23]).Mirror().Tube(Ink, .022, [-.1, -.61, .15, 0, -.67, .15, .1, -.61, .15]));

    /// <summary>
    /// The cap is wider than the nut, .39 against .33, and overlaps its upper part. The leaves are
    /// placed by hand along the loop that Cord draws, so a change to its points would leave them in
    /// the air.
    /// </summary>
    static void Seedling(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Cloth, .05).Lathe(Wood, [0, -.86, .2, -.78, .33, -.5, .26, -.26, 0, -.18], round: 1).Lathe(Oak, [.32, -.42, .39, -.36, .28, -.12, 0, -.04], round: 1)
        .Leaf(t.Metal, .48).Turn(z: 62).At(-.34, .24, .04).Leaf(t.Metal, .44).Turn(z: -46).At(.38, .46, .04).Leaf(t.Metal, .36).Turn(z: 24).At(-.2, .68);    // it has begun

    /// <summary>
    /// The halves sit at x -.32 and .32 with turns of 24 and -24, so they face slightly towards
    /// each other. Each face is built in its group before it is stretched and turned. The mouth's
    /// middle point is above its ends for i = 0, a frown, and below them for i = 1, a smile; the
    /// second also gets the crown.
    /// </summary>
    static void Locket(Sculpture m, Tier t) => m.Look(-8, 6)
        .Cord(t.Trim)
        .Repeat(2, i => m.Group(() => m.Disc(t.Metal, .33, .1).Dot(i == 0 ? t.Cloth : t.Gem, .28, .28, .03).At(0, 0, .09)
            .Fine(() => m.Dot(i == 0 ? Dark : Orange, .18, .17, .05).At(0, -.02, .1)).Dot(Cream, .14, .13, .09).At(0, -.06, .1)
            .Fine(() => m.Dot(Ink, .022, .03, .02).At(.055, -.05, .18).Mirror()
                .Tube(Ink, .012, i == 0 ? [-.05, -.13, .17, 0, -.1, .18, .05, -.13, .17] : [-.05, -.1, .17, 0, -.13, .18, .05, -.1, .17]))
            .Fine(() => m.If(i == 1, () => m.Plate(Gold, .06, [-.14, 0, .14, 0, .18, .18, .07, .08, 0, .2, -.07, .08, -.18, .18], .01).At(0, .07, .15))))    // you, and you
            .Scale(1, 1.2, 1).Turn(y: 24 - i * 48).At(i * .64 - .32, -.4));

    /// <summary>
    /// The snow repeats the summit a little larger and reaches z .23 against the rock's .2, so it
    /// covers the peak instead of sharing its surface.
    /// </summary>
    static void Peaks(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Metal, .05).Puff(t.Cloth.Times(1.7), .4, [0, .04, .24, -.3, .36, -.34, .62, -.84, .5, -.94, -.5, -.94, -.62, -.84, -.3, -.26], 0).Sharp()
        .Puff(White, .42, [0, .1, .25, -.26, .12, -.2, .02, -.32, -.1, -.2, -.25, -.26], 0).At(0, 0, .02)
        .Puff(Flame, .24, [0, -.3, .3, 0, .32, .16, .18, .27, 0, .16, -.18, .27, -.32, .16, -.3, 0], 1).At(0, -.6, .2);
}

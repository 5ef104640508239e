/*
 * Builds small models by chaining parts onto the Sculpture that a method is given. That sculpture
 * is the only state, and the lambdas in Repeat and Group add to the same one. At, Turn and Mirror
 * act on the part or group just before them, so their order in a chain matters. Ingots, Logs and
 * Bolt hold shapes that several goods share, with the paints passed in. Flower and Orb work alike,
 * but take colours from a Tier.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The resources a shop works with.</summary>
static class Resources
{
    /// <summary>
    /// Two bars lie side by side at z -.24 and .24, which leaves a gap of .08. The third lies over
    /// the gap at .24, the height of a bar.
    /// </summary>
    static Sculpture Ingots(this Sculpture m, Paint paint) => m
        .Repeat(3, i => m.Box(paint, .8, .24, .4, .78, .045).At(0, i == 2 ? .24 : 0, i == 2 ? 0 : i * .48 - .24));

    public static void Iron(Sculpture m) => m.Ingots(Paints.Iron);
    public static void Copper(Sculpture m) => m.Ingots(new(0xe88a52, Finish.Metal));

    /// <summary>
    /// The first nine coins are a 3 by 3 field from i % 3 and i / 3. Coin 4 lies in its middle with
    /// its top at .09, so the stack of five begins at .1.
    /// </summary>
    public static void Gold(Sculpture m) => m.Look(-25, 30)
        .Repeat(9, i => m.Rod(Paints.Gold, .22, .09).At(i % 3 * .34 - .36 + i / 3 * .05, .09 * (i * 5 % 4), i / 3 * .3 - .3))
        .Repeat(5, i => m.Rod(Paints.Gold, .22, .09).At(.02 * (i % 2) - .05, .09 * i + .1)).Rod(Paints.Gold, .22, .09).Turn(x: 75).At(.35, .2, .55);

    /// <summary>
    /// Each narrower rod is longer and starts further back, so it sticks out at both ends and the
    /// rings of the cut show. The middle log lies .4 higher, about .47 from the other two, just
    /// over the .46 of two radii.
    /// </summary>
    static Sculpture Logs(this Sculpture m, Paint bark, Paint heart) => m.Look(-40, 22).Repeat(3, i => m.Group(() => m
        .Rod(bark, .23, 1.1).Rod(heart, .19, 1.14).At(0, -.02).Rod(Paints.Wood, .12, 1.16).At(0, -.03).Rod(heart, .07, 1.18).At(0, -.04)).Turn(x: 90).At(.24 * i - .24, i == 1 ? .62 : .22, -.55));

    public static void Wood(Sculpture m) => m.Logs(Oak, Pale);

    /// <summary>
    /// The marks repeat the x and y sums of Logs, plus .2 to reach the bark, so they must change
    /// with it.
    /// </summary>
    public static void Birch(Sculpture m) => m.Logs(White, 0xf0cf9a).Repeat(3, i => m.Repeat(4, k => m.Box(Coal, .12, .02, .05, soft: .005).Turn(z: k % 2 * 50 - 25)
        .At(.24 * i - .24 + (k % 2 * .18 - .09), (i == 1 ? .62 : .22) + .2, k * .26 - .4)));

    public static void Pine(Sculpture m) => m.Look(-35, 25)
        .Repeat(4, i => m.Box(i % 2 == 0 ? 0xc9803fu : 0xdb9a54u, 1.3, .14, .34).At(i % 2 * .06, i / 2 * .15, (i % 2 - .5) * .38))
        .Box(0xc9803f, 1.3, .14, .34).Turn(y: 14).At(0, .3).Box(Cream, .08, .32, .78).At(.36, -.01).Mirror();

    /// <summary>
    /// Half the hide is outlined in x, y pairs and mirrored. Its last two points lie at x -.1, so
    /// the halves overlap in the middle. Fur repeats this outline.
    /// </summary>
    public static void Leather(Sculpture m) => m.Look(-15, 10, 8)
        .Group(() => m.Puff(0x9a5634, .2, [0, .7, .13, .66, .2, .46, .5, .62, .62, .46, .4, .2, .34, -.05, .42, -.26, .64, -.48, .5, -.64, .2, -.46,
            .06, -.52, 0, -.8, -.1, -.3, -.1, .4], 1).Mirror())
        .Puff(Hide, .2, [0, .5, .2, .34, .22, 0, .26, -.26, 0, -.42, -.26, -.26, -.22, 0, -.2, .34]).At(0, 0, .04);

    /// <summary>A dark, shaggy hide, rolled out.</summary>
    public static void Fur(Sculpture m) => m.Look(-15, 10, 8)
        .Group(() => m.Puff(0x5f4a4a, .22, [0, .7, .13, .66, .2, .46, .5, .62, .62, .46, .4, .2, .34, -.05, .42, -.26, .64, -.48, .5, -.64, .2, -.46, .06, -.52, 0, -.8, -.1, -.3, -.1, .4], 1).Mirror())
        .Repeat(9, i => m.Puff(i % 2 == 0 ? 0x8a6f6au : 0x75595au, .12, [0, .16, .1, .06, .05, -.14, 0, -.2, -.06, -.12, -.1, .06])
        .At(i % 3 * .2 - .2, .34 - i / 3 * .3, .1))
        .Ball(0x5f4a4a, .16, .14, .12).At(0, .66, .08).Ball(0x5f4a4a, .05).At(.12, .78, .08).Mirror();

    /// <summary>
    /// The roll is built upright round its own middle, then turned on its side and lifted by .3,
    /// its radius.
    /// </summary>
    static Sculpture Bolt(this Sculpture m, Paint cloth, Paint inside, Paint hem) => m.Look(-30, 22).Box(cloth, 1, .06, .55, soft: .02).At(0, 0, .3)
        .Box(hem, 1, .07, .06, soft: .02).At(0, 0, .56)
        .Group(() => m.Rod(Paints.Wood, .08, 1.3).At(0, -.65).Rod(cloth, .3, 1).At(0, -.5).Rod(inside, .2, 1.02).At(0, -.51)).Turn(z: 90).At(0, .3);

    public static void Silk(Sculpture m) => m.Bolt(Pink, 0xfbb9c8, Yellow);
    public static void Linen(Sculpture m) => m.Bolt(0xb9c26a, 0xdbe09a, Moss);

    /// <summary>Tufts of cotton on their stalks.</summary>
    public static void Cotton(Sculpture m) => m.Look(-12, 10).Repeat(3, i => m.Group(() => m.Tube(Oak, .03, [0, -.75, 0, .03, -.3, 0, 0, .05, 0])
        .Repeat(5, k => m.Ball(White, .17).At(Math.Sin(k * 1.257) * .14, .2 + k % 2 * .06, Math.Cos(k * 1.257) * .14)).Ball(White, .17).At(0, .34)
        .Repeat(3, k => m.Puff(Moss, .05, [0, 0, .08, .12, 0, .26, -.08, .12]).Turn(z: k * 60 - 60).At(0, -.02, .12)))
        .Turn(z: 34 - i * 34).At((i - 1) * .16, i == 1 ? .14 : 0, i == 1 ? -.06 : .06));

    /// <summary>
    /// The stems turn about their middles, from 51 down to -51 degrees, so they cross where the red
    /// band ties them.
    /// </summary>
    public static void Herbs(Sculpture m) => m.Look(-10, 10).Repeat(7, i => m.Group(() => m.Tube(Moss, .025, [0, -.5, 0, 0, .5, 0])
        .Repeat(3, k => m.Puff(i % 2 == 0 ? Leaf : Moss, .08, [0, 0, .13, .1, .13, .24, 0, .44, -.13, .24, -.13, .1]).Turn(z: k * 50 - 50).At(0, .35)))
        .Turn(z: 51 - i * 17).At(0, 0, i % 2 * .12)).Rod(Red, .13, .14).At(0, -.1, .05).Ball(Pink, .08).At(-.2, .6, .2).Ball(Yellow, .08).At(.2, .5, .2);

    /// <summary>
    /// 1.257 is a fifth of a turn in radians: gems 0 to 4 form a ring and gem 5 sits on top. The
    /// array needs a colour for each of the six.
    /// </summary>
    public static void Jewels(Sculpture m) => m.Look(-15, 30).Repeat(6, i => m.Gem(new[] { Ruby, Sapphire, Emerald, Amber, Amethyst, Rose }[i], .29)
        .Turn(x: -70 - i * 8, z: i * 25 - 50).At(i == 5 ? 0 : Math.Sin(i * 1.257) * .38, i == 5 ? .45 : .2, i == 5 ? .05 : Math.Cos(i * 1.257) * .36));

    public static void Essence(Sculpture m) => m.Look(-12, 12).Lathe(Plum, [.3, 0, .5, .1, .52, .35, .36, .6, .16, .74, .2, .8, .34, .98], round: 2)
        .Band(Yellow, .21, .09).At(0, .7).Ball(new(0xe9b8ff, Finish.Glow), .26, .12, .26).At(0, .95).Star(Light, .2).At(0, .34, .53);
}

/// <summary>Special finds, made in the colours of the eight tiers.</summary>
static class Materials
{
    public static void Flower(Sculpture m, Tier t) => m.Look(-15, 12, 8).Tube(Moss, .04, [0, -.95, 0, .1, -.4, 0, 0, 0, 0]).Ball(t.Gem, .18, .18, .12).At(0, 0, .08)
        .Repeat(6, i => m.Puff(t.Cloth, .14, [0, .1, .2, .3, .16, .58, 0, .66, -.16, .58, -.2, .3]).Turn(-12, 0, i * 60))
        .Puff(Leaf, .08, [0, 0, .2, .02, .42, .2, .16, .2]).At(.03, -.75).Mirror();

    /// <summary>
    /// The points of the arm stay just outside the ball's radius of .42, so it holds the ball
    /// without cutting into it.
    /// </summary>
    public static void Orb(Sculpture m, Tier t) => m.Look(-20, 15).Ball(t.Gem, .42).At(0, .55).Star(Light, .12).At(.12, .6, .42)
        .Lathe(t.Trim, [.3, 0, .34, .05, .2, .12, .26, .22], round: 1).Tube(t.Metal, .05, [.26, .1, 0, .44, .3, 0, .46, .55, 0, .4, .72, 0], .02).Around(3);
}

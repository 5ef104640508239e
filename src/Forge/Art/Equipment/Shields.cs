/*
 * Builds eight shields on a Sculpture supplied by the caller, which gets the builder from All. The
 * shield faces forward along z with its centre near the origin, and builders layer it from back to
 * front, each plate or emblem a little further forward than the one it lies on. Three of them
 * share the outline Heater and shrink it for the inner layers. Look is called first in each
 * builder.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Shields
{
    /// <summary>One shield for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [PotLid, FrontDoor, ToyKite, Refusal, Wall, Turtle, Mirror, Tankard];

    /// <summary>
    /// Pairs of x and y, clockwise from the top notch, with the left half mirroring the right; the
    /// outline is 1.12 wide and 1.34 high. Readonly protects the reference and not the numbers, and
    /// several builders share them, so leave the array unchanged. A new outline also means checking
    /// the emblems placed on it.
    /// </summary>
    static readonly double[] Heater = [0, .62, .3, .55, .56, .62, .54, .05, .34, -.4, 0, -.72, -.34, -.4, -.54, .05, -.56, .62, -.3, .55];

    /// <summary>
    /// The spoon and fork are lowered by .8 before they turn by 42 and -42, so they cross behind
    /// the lid's middle, and z keeps them apart. The lid and knob are shaped around y and then
    /// turned by 90, so heights in their profiles become distances towards the viewer.
    /// </summary>
    static void PotLid(Sculpture m, Tier t) => m.Look(-22, 12, 0)
        .Group(() => m.Rod(Pale, .06, 1.5).At(0, -.8).Ball(Pale, .2, .25, .08).At(0, .76)).Turn(z: 42).At(0, 0, -.02)
        .Group(() => m.Rod(Pale, .06, 1.4).At(0, -.8)
            .Plate(Pale, .09, [-.07, .46, .07, .46, .2, .56, .2, .68, -.2, .68, -.2, .56], .02).Repeat(3, i => m.Box(Pale, .09, .34, .09).At(i * .155 - .155, .62))).Turn(z: -42).At(0, 0, -.05)
        .Lathe(t.Metal, [.54, -.08, .6, -.05, .59, .01, .5, .03, .48, .08, .3, .13, .28, .17, 0, .19]).Turn(x: 90)
        .Lathe(t.Grip, [.09, .16, .08, .24, .19, .3, .2, .38, .12, .44, 0, .45], round: 1).Turn(x: 90);

    /// <summary>
    /// The middle plank ends at x .115 and the side ones begin at .12, which leaves a fine groove.
    /// The side planks' tops fall from .51 to .37 to follow the door's pointed top. The letter slot
    /// must stay in front of its brass plate. The knob has no Mirror, as it belongs on one side.
    /// </summary>
    static void FrontDoor(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Plate(t.Metal, .14, [-.46, -.62, .46, -.62, .46, .3, .32, .53, 0, .63, -.32, .53, -.46, .3]).At(0, 0, -.02)
        .Plate(t.Cloth, .1, [-.115, -.54, .115, -.54, .115, .54, -.115, .54], .02).At(0, 0, .05)
        .Plate(t.Cloth.Times(.8), .1, [.12, -.54, .35, -.54, .35, .37, .12, .51], .02).At(0, 0, .05).Mirror()
        .Box(Gold, .34, .11, .04).At(0, -.3, .1)
        .Box(Ink, .24, .035, .02).At(0, -.26, .135)                                            // for letters
        .Ring(Gold, .13, .04).At(0, .14, .15)
        .Ball(Gold, .07).At(0, .28, .13)
        .Ball(Gold, .08).At(.29, -.08, .15);

    /// <summary>A kite shield, after all.</summary>
    static void ToyKite(Sculpture m, Tier t) => m.Look(-24, 10, -4)
        .Plate(t.Metal, .18, [0, .7, .36, .64, .58, .48, .56, .12, .32, -.32, 0, -.62, -.32, -.32, -.56, .12, -.58, .48, -.36, .64], .06)
        .Repeat(2, i => m.Plate(i == 0 ? t.Cloth : t.Trim, .08, [0, .59, .28, .55, .46, .43, .45, .12, .26, -.26, 0, -.49], .02).Scale(1 - i * 2, 1, 1).At(0, 0, .08))
        .Box(Cream, .08, 1.08, .04).At(0, -.49, .12)
        .Box(Cream, .9, .08, .04).At(0, .2, .12)
        .Jewel(t, .13, 0, .24, .15)
        .Repeat(2, i => m.Plate(i == 0 ? Red : Yellow, .08, [0, .04, .2, .13, .2, -.13, 0, -.04, -.2, -.13, -.2, .13]).Turn(z: 14 - i * 28).At(i * .05, -.68 - i * .2));

    /// <summary>
    /// The two middle fingers are .38 long and the outer ones .3. The palm, fingers, thumb and cuff
    /// share one group, so the hand can be moved without taking it apart.
    /// </summary>
    static void Refusal(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Plate(t.Metal, .16, Heater, .07, 2)
        .Puff(t.Cloth, .3, Heater).Scale(.84, .84, 1).At(0, 0, .03)
        .Group(() => m
            .Box(White, .36, .3, .1, soft: .05).At(0, -.2)
            .Repeat(4, i => m.Box(White, .085, i is 1 or 2 ? .38 : .3, .09, soft: .035).At(i * .093 - .14, .04))
            .Box(White, .1, .3, .09, soft: .035).Turn(z: -42).At(.13, -.14)
            .Box(t.Metal, .4, .09, .13).At(0, -.28)).At(-.02, .07, .2);

    /// <summary>
    /// Integer division gives the brick's row and the remainder its place in the row. Odd rows
    /// shift by .18, so x is -.3 and .14 in the first, -.12 and .32 in the second, and -.3 for the
    /// single brick in the third. In the houses, wall and roof use the same height, .24 + i % 2 *
    /// .1; change both or the roof comes loose.
    /// </summary>
    static void Wall(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Plate(t.Metal, .14, [-.52, .45, .52, .45, .52, -.3, 0, -.72, -.52, -.3], .04)
        .Plate(t.Cloth, .14, [-.44, .5, .44, .5, .44, -.26, 0, -.61, -.44, -.26], .02).At(0, 0, .05)
        .Repeat(3, i => m.Box(t.Metal, .27, .26, .2).At(i * .385 - .385, .38, .02))
        .Repeat(5, i => m.Box(t.Cloth.Times(i % 2 == 0 ? 1.3 : .7), .22, .1, .04).At(i % 2 * .44 - .3 + i / 2 % 2 * .18, i / 2 * .14 + .04, .11))
        .Repeat(3, i => m
            .Group(() => m
                .Box(i == 1 ? t.Metal : Cream, .27, .24 + i % 2 * .1, .14)
                .Plate(i == 1 ? t.Grip : t.Metal, .2, [-.18, 0, .18, 0, 0, .19]).At(0, .24 + i % 2 * .1, .03)
                .Box(Light, .1, .12, .03).At(0, .08 + i % 2 * .05, .07)).At(i * .3 - .3, -.34, .17));

    /// <summary>
    /// Each leg moves out by .56 and is then swung to its angle around the shell's centre; the
    /// angle array must have one entry for each leg. The six plates are tilted by 30 to lie on the
    /// sloping facets, moved out to .34 and spread in steps of 60, with 30 added to bring them to
    /// the middle of the flat sides.
    /// </summary>
    static void Turtle(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Ball(Leaf, .15, .18, .14).At(0, .6, .02)
        .Fine(() => m.Disc(Ink, .04, .03).At(.07, .65, .13).Mirror())
        .Repeat(4, i => m
            .Puff(Leaf, .2, [-.08, -.14, .08, -.14, .15, .1, .06, .2, -.1, .17, -.14, .06], 1).At(0, .56).Turn(z: new[] { 56, -56, 130, -130 }[i]))
        .Lathe(t.Trim, [.54, -.08, .6, -.02, .54, .05], 12).Turn(x: 90)
        .Lathe(t.Cloth, [.54, 0, .48, .13, .27, .23], 6).Sharp().Turn(x: 90)
        .Repeat(6, i => m.Plate(t.Metal, .03, [-.11, -.07, .11, -.07, .15, .07, -.15, .07], .01).Turn(x: -30).At(0, .34, .185).Turn(z: i * 60 + 30))
        .Lathe(t.Metal, [.23, .2, .18, .28], 6).Sharp().Turn(x: 90)
        .Gem(t.Gem, .11).At(0, 0, .28);

    /// <summary>
    /// One outline at scales 1, .84 and .72 leaves a border of each layer in view, as z rises from
    /// 0 to .06 and .11. The glints are centred by a move of -.25 before they turn. The four snakes
    /// lean 36, 12, -12 and -36, so they fan outward.
    /// </summary>
    static void Mirror(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Plate(t.Metal, .16, Heater, .07, 2)
        .Plate(t.Trim, .1, Heater, .03).Scale(.84, .84, 1).At(0, 0, .06)
        .Plate(new(0xcfe6f4, Finish.Glass), .06, Heater, .02).Scale(.72, .72, 1).At(0, 0, .11)
        .Repeat(2, i => m.Box(White, .1 - i * .05, .5, .01, soft: 0).At(0, -.25).Turn(z: -35).At(i * .17 - .09, .06 - i * .08, .15))
        .Repeat(4, i => m
            .Group(() => m
                .Tube(Leaf, .07, [0, -.04, 0, .12, .1, 0, -.02, .24, .06])
                .Ball(Leaf, .12, .1, .1).At(0, .28, .07)
                .Fine(() => m.Dot(Ink, .025, .03, .02).At(.05, .3, .16).Mirror())).Turn(z: 36 - i * 24).At(i * .3 - .45, .56));

    /// <summary>
    /// The handle's ends, at x .44 and .4, lie inside the shield's edge, so no gap shows. The foam
    /// balls are .24 apart at heights of .54 and .61 in turn, and their radius of .18 makes them
    /// overlap into one head.
    /// </summary>
    static void Tankard(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Tube(t.Metal, .08, [.44, .24, 0, .72, .26, 0, .72, -.08, 0, .4, -.14, 0])
        .Plate(t.Metal, .16, Heater, .06)
        .Plate(t.Cloth.Times(1.35), .14, Heater, .03).Scale(.8, .8, 1).At(0, -.02, .05)
        .Repeat(5, i => m.Ball(White, .18, .15, .17).At(i * .24 - .48, .54 + i % 2 * .07, .03))
        .Ball(White, .11, .24, .08).At(-.28, .38, .14)
        .Jewel(t, .18, 0, .0, .12);
}

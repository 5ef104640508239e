/*
 * Draws the shoes, one method per design, listed in order in All, which takes a sculpture and the
 * tier whose paints colour it. Each design sets the view with Look and then adds parts to the same
 * sculpture in one chain. Rabbit, Bells, Suede, Clover and Late build on Shoe, which lays its sole
 * through Tread; Flippers, Heels and Cinders build on Pump. These helpers return the sculpture so
 * that the chain can go on, and what a design adds is placed by fixed coordinates that match the
 * helper's outline. No state is kept besides the array.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// The base shapes fix the measures the designs rely on: a Shoe reaches from about x -.42 to .6
/// with its opening at (-.15, .39), while a Pump ends at x .64 and stands on a heel at x -.34.
/// Moving either outline means moving the decorations of each design built on it.
/// </summary>
static class Footwear
{
    /// <summary>One kind of shoes for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Rabbit, Bells, Suede, Flippers, Heels, Clover, Late, Cinders];

    /// <summary>A shoe seen from its side, with the toe to the right.</summary>
    static Sculpture Shoe(this Sculpture m, Paint paint, Paint sole, Paint rim, double thick = .1) => m
        .Puff(paint, .54, [-.38, .05, .44, .05, .6, .14, .54, .28, .34, .34, .16, .38, .06, .48, -.36, .5, -.42, .25], 1).Tread(sole, thick)
        .Group(() => m.Opening(rim, .24)).At(-.15, .39);

    /// <summary>
    /// The outline is a list of x, y pairs, the same on both sides of y = 0, so the sole fits
    /// neither foot in particular. Turning it by 90 degrees lays it flat. Half the thickness is
    /// taken off .07, so a thicker sole grows downwards and its top stays under the upper: a
    /// thickness of .1 gives a centre at .02, and .14 gives 0.
    /// </summary>
    static Sculpture Tread(this Sculpture m, Paint paint, double thick) => m
        .Plate(paint, thick, [-.42, -.14, -.36, -.2, -.05, -.18, .3, -.24, .54, -.16, .61, 0, .54, .16, .3, .24, -.05, .18, -.36, .2, -.42, .14]).Turn(x: 90).At(0, .07 - thick / 2);

    /// <summary>A court shoe: low at the toe, high at the heel.</summary>
    static Sculpture Pump(this Sculpture m, Paint paint, Paint sole) => m
        .Puff(paint, .38, [-.4, .36, -.1, .2, .2, .02, .56, .02, .64, .1, .5, .22, .24, .28, -.08, .44, -.34, .68, -.44, .62], 1)
        .Lathe(Ink, [.15, 0, 0, .02]).Scale(1.5, 1, .8).Turn(z: -36).At(-.08, .48)
        .Lathe(sole, [.05, -.02, .045, .2, .12, .46], 6).At(-.34, 0);

    /// <summary>A rabbit slipper. It has teeth, but small ones.</summary>
    static void Rabbit(Sculpture m, Tier t) => m.Look(-36, 24).Shoe(t.Cloth, t.Grip, Cream, .12).Ball(t.Cloth, .28, .24, .3).At(.36, .26)
        .Group(() => m.Puff(t.Cloth, .1, [-.08, 0, .08, 0, .17, .34, .08, .66, -.08, .66, -.17, .34], 1).Turn(z: -14).At(.12, 0).Mirror()
            .Fine(() => m.Puff(Pink, .06, [-.04, .1, .04, .1, .09, .34, .04, .54, -.04, .54, -.09, .34], 1).Turn(z: -14).At(.12, 0, .05).Mirror())).Turn(y: 36).At(.3, .42)
        .Group(() => m.Spot(Ink, .06, 12).Scale(1, 1.3, 1).At(.13, .1, .27).Mirror().Fine(() => m.Dot(Pink, .06, .05, .06).At(0, .02, .29))
            .Lathe(White, [.05, 0, 0, .15], 4).Turn(z: 180).At(.06, -.05, .28).Mirror()).Turn(y: 56).At(.36, .26);

    /// <summary>
    /// The group of hanging points sits at (-.15, .39), where Shoe puts its opening, so the two
    /// must move together. One triangle is modelled and Around(6) sets it round the collar. The toe
    /// is a tube that curls up and back to (.76, .7), close to the ball at its end.
    /// </summary>
    static void Bells(Sculpture m, Tier t) => m.Look(-28, 20)
        .Shoe(t.Cloth, t.Grip, Yellow).Group(() => m.Plate(Yellow, .06, [-.14, 0, .14, 0, 0, -.3], .02).Turn(x: -24).At(0, .1, .23).Around(6)).At(-.15, .39)
        .Tube(t.Cloth, .17, [.36, .18, 0, .74, .14, 0, .98, .46, 0, .76, .7, 0], .06).Ball(Gold, .18).At(.64, .72);

    /// <summary>A suede shoe on its cushion, where nobody treads.</summary>
    static void Suede(Sculpture m, Tier t) => m.Look(-28, 18)
        .Puff(Red, .3, [-.6, -.42, 0, -.36, .64, -.42, .6, 0, .64, .42, 0, .36, -.6, .42, -.56, 0], 1).Turn(x: 90).At(.04, .06)
        .Repeat(4, i => m.Ball(Gold, .09).At(i % 2 * 1.2 - .56, .06, i / 2 * .8 - .4))
        .Group(() => m.Shoe(t.Cloth, Cream, t.Trim)
            .Repeat(2, i => m.Tube(White, .045, [.14 + i * .13, .3 - i * .03, .24, .16 + i * .13, .44 - i * .06, 0, .14 + i * .13, .3 - i * .03, -.24])), 1.15).At(0, .2);

    /// <summary>
    /// The fin is a flat plate turned like the sole in Tread. Its front edge has three tips with
    /// notches between them, and the shift of .62 carries the middle tip to x 1.2, well past the
    /// pump's toe at .64.
    /// </summary>
    static void Flippers(Sculpture m, Tier t) => m.Look(-34, 26)
        .Pump(t.Metal, t.Metal)
        .Plate(t.Cloth, .09, [-.3, -.12, .4, -.44, .46, -.14, .58, 0, .46, .14, .4, .44, -.3, .12], .03).Turn(x: 90).At(.62, .06)
        .Ball(White, .13).At(.4, .3);

    /// <summary>A high-heeled shoe whose toe wears a helmet.</summary>
    static void Heels(Sculpture m, Tier t) => m.Look(-34, 14)
        .Pump(t.Cloth, t.Metal).Lathe(t.Metal, [.28, -.01, .29, .14, .25, .3, .14, .41, 0, .44], round: 1).At(.5, 0)
        .Box(Ink, .3, .06, .06, soft: .01).At(0, .2, .26).Turn(y: 50).At(.5, 0).Box(t.Metal, .07, .3, .08).At(0, .02, .27).Turn(y: 50).At(.5, 0)
        .Puff(White, .2, [.1, -.04, .16, .2, .04, .42, -.2, .5, -.42, .4, -.5, .16, -.34, .2, -.2, .12, -.06, -.04], 1).At(.5, .42);

    /// <summary>
    /// The inner m.Clover is a drawing call on the sculpture that takes only a paint; this method
    /// doesn't call itself. The stem ends at (.46, .6), just below the leaf group at (.46, .76), so
    /// both share their x.
    /// </summary>
    static void Clover(Sculpture m, Tier t) => m.Look(-28, 20)
        .Shoe(t.Cloth, Oak, t.Trim, .14).Tube(t.Cloth, .05, [.46, .24, 0, .5, .44, 0, .46, .6, 0]).Group(() => m.Clover(t.Metal), .66).Turn(y: 24).At(.46, .76, .02);

    /// <summary>A shoe that runs on clocks.</summary>
    static void Late(Sculpture m, Tier t) => m.Look(-26, 16).Group(() => m.Shoe(t.Cloth, t.Metal, t.Trim)).At(0, .36)
        .Repeat(2, i => m.Group(() => m.Rod(t.Trim, .25, .44).Turn(x: 90).At(0, 0, -.2).Dot(White, .19, .19, .04).At(0, 0, .23)
            .Box(Ink, .045, .16, .04).At(0, 0, .26).Box(Ink, .045, .12, .04).Turn(z: -100).At(0, 0, .26)).At(i * .58 - .24, .2));

    /// <summary>
    /// The small Light tongue stands at z .2, before the larger Flame at .12, or the flame would
    /// hide it. Both rise from the heel end: the flame's highest point is .84 + .5 = 1.34, the
    /// light's .4 + .54 = .94.
    /// </summary>
    static void Cinders(Sculpture m, Tier t) => m.Look(-28, 14)
        .Pump(t.Cloth.Times(1.7), t.Metal).Puff(Flame, .16, [-.06, -.1, .1, .04, .12, .3, .26, .56, .02, .46, -.08, .84, -.24, .44, -.42, .6, -.4, .2, -.28, -.04], 1).At(-.3, .5, .12)
        .Puff(Light, .1, [0, 0, .1, .14, 0, .4, -.12, .14], 1).At(-.38, .54, .2).Ball(t.Gem, .12).At(.44, .26);
}

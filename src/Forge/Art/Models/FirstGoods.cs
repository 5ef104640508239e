/*
 * Gives a few single goods a model of their own, chosen by the number of the equipment. Of returns
 * the builder without running it, and the caller then passes the sculpture and the tier. Only the
 * hatchet uses the tier, for its head; the others look the same in every tier.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// The first goods that a keeper makes lie side by side for a long time, so they look like their names and not like their kind.
static class FirstGoods
{
    /// <summary>
    /// The result is null for every other number, so the caller must have another model ready.
    /// </summary>
    public static Action<Sculpture, Tier>? Of(int equipment) => equipment switch { 1 => ButterKnife, 11 => Plank, 21 => Hatchet, 151 => Mittens, _ => null };

    /// <summary>
    /// Handle, collar and blade overlap slightly (the collar covers .34 to .43, the blade starts at
    /// .42), which hides the joints. The rivets' z of .06 is half the handle's depth.
    /// </summary>
    static void ButterKnife(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Steel, .05, [-.07, 0, .07, 0, .2, .16, .22, .6, .14, .78, 0, .82, -.08, .72], round: 1).At(0, .42)
        .Box(Cream, .17, .56, .12, soft: .06).At(0, -.2)
        .Rod(Gold, .09, .09).At(0, .34)
        .Repeat(2, i => m.Dot(Gold, .028, .028, .02).At(0, i * .2 - .04, .06))                  // rivets
        .Box(Yellow, .24, .24, .13, soft: .04).Turn(z: 24).At(.12, .82, .08);                   // butter

    /// <summary>
    /// The grain lies at .052, just in front of the plank's face at .05, so that it stays visible.
    /// The nails need .15, because the cross-piece reaches .14.
    /// </summary>
    static void Plank(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Pale, .1, [-.17, 0, .17, 0, .17, 1.02, .08, 1.2, .02, 1.1, -.06, 1.28, -.17, 1.08], soft: .015).At(0, .2)   // broken off
        .Repeat(3, i => m.Box(Wood, .018, .36 + i % 2 * .2, .01, soft: 0).At(i * .09 - .09, .5 + i % 2 * .14, .052))     // grain
        .Dot(Oak, .05, .07, .015).At(.07, 1.04, .05)                                            // knot
        .Box(Wood, .66, .16, .1, soft: .015).Turn(z: 9).At(0, .18, .09)
        .Dot(Iron, .036, .036, .03).At(.07, .27, .15).Mirror()                                  // nails
        .Box(Pale, .14, .42, .1, soft: .015).At(0, -.2)
        .Repeat(3, i => m.Box(Red, .18, .07, .14).Turn(z: 10).At(0, i * .1 - .14));             // string

    /// <summary>
    /// AxeHead comes right after the box at the top of the shaft, and is the one part that depends
    /// on the tier.
    /// </summary>
    static void Hatchet(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Rod(Pale, .07, 1.5).At(0, -.3)
        .Box(Oak, .17, .32, .19).At(0, .76).AxeHead(t)
        .Repeat(2, i => m.Rod(Red, .085, .07).At(0, .24 + i * .12))                            // string
        .Plate(White, .05, [0, 0, -.24, .05, -.54, -.03, -.5, -.2, -.56, -.4, -.26, -.3, 0, -.36], round: 1).At(-.05, .48, .08);  // it comes in peace

    /// <summary>
    /// The dots and the stripe are added inside the groups, so they tilt with their mittens. The
    /// second mitten lies .4 further back, which keeps the two apart where they overlap.
    /// </summary>
    static void Mittens(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Group(() => Mitten(m, Red, Cream).Repeat(3, i => m.Dot(Yellow, .05, .05, .03).At(i * .16 - .16, .18 + i % 2 * .12, .19)))
        .Turn(z: -8).At(.2, 0)
        .Group(() => Mitten(m, Blue, Yellow).Box(Cream, .5, .07, .05, soft: .02).At(0, .22, .17))
        .Turn(z: 16).At(-.32, -.02, -.4);

    /// <summary>
    /// The ball has the radius of the thumb's tube and sits at its end, which rounds it off. The
    /// cuff is turned on a lathe and so is round; the scale of .75 flattens it to suit the hand.
    /// </summary>
    static Sculpture Mitten(Sculpture m, Paint wool, Paint cuff) => m
        .Puff(wool, .36, [-.24, -.25, .24, -.25, .31, .15, .28, .42, .12, .6, -.12, .6, -.28, .42, -.31, .15])
        .Tube(wool, .11, [.22, -.08, 0, .44, .16, .03]).Ball(wool, .11).At(.44, .16, .03)       // thumb
        .Lathe(cuff, [.2, -.44, .3, -.42, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75);
}

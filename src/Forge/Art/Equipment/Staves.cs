/*
 * Draws eight staves, each a chain of calls on a Sculpture that a caller starts through All with a
 * Tier. All of them share the view Look(-15, 0, -40). Five stand on the common Shaft and put their
 * own top over its end; HauntedCane, Crutch and OakBranch shape their own stick. A top that should
 * look upright is gathered in a Group and turned back by up to 40 degrees before it is moved into
 * place.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Staves
{
    /// <summary>One staff for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [HauntedCane, Crutch, HouseCloud, BathTide, PointingHand, OakBranch, SpeechBubble, DragonPerch];

    /// <summary>
    /// The stick ends at .7, with a flat ring at .48. A top has to begin below .7 to hide the open
    /// end, as the cuff of PointingHand does at .56.
    /// </summary>
    static Sculpture Shaft(this Sculpture m, Tier t) => m
        .Tube(t.Handle(), .075, [0, -.74, 0, .03, -.24, 0, 0, .7, 0], .095).Ball(t.Knob(), .11).At(0, -.72).Ball(t.Trim, .15, .07, .15).At(0, .48);

    static void HauntedCane(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(t.Grip, .075, [0, -.8, 0, 0, .8, 0, .02, 1.24, 0, .4, 1.26, 0, .42, .9, 0])
        .Group(() => m.Puff(0xeef6ff, .34, [-.24, -.4, -.12, -.28, 0, -.42, .12, -.28, .24, -.4, .25, -.08, .46, .04, .42, .16, .24, .14, .16, .36, 0, .42, -.16, .36, -.24, .14,
            -.42, .16, -.46, .04, -.25, -.08], 1)
            .Dot(Ink, .05, .08, .02).At(-.09, .16, .15).Dot(Ink, .05, .08, .02).At(.09, .16, .15).Dot(Ink, .05, .05, .02).At(0, -.01, .17))
        .Turn(z: 40).At(0, .36, .1);

    /// <summary>
    /// Only the right leg is given; Mirror adds the left one. Both start at x 0, so they meet in
    /// the foot, and the rung of .5 just spans the gap between them at .34.
    /// </summary>
    static void Crutch(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(Wood, .07, [0, -.8, 0, .02, -.3, 0, .25, .2, 0, .27, 1, 0]).Mirror().Rod(t.Trim, .1, .14).At(0, -.86)
        .Puff(t.Cloth, .28, [-.44, 0, -.36, -.13, .36, -.13, .44, 0, .36, .15, -.36, .15]).At(0, 1.04).Rod(t.Grip, .07, .5).Turn(z: 90).At(.25, .34)
        .Star(Light, .27).At(0, .62);                                                           // the magic so far

    /// <summary>
    /// The sun stands behind the cloud at z -.16. Its six rays turn from -150 to 75 degrees in
    /// steps of 45, and the gap that remains faces the cloud, where rays would be hidden.
    /// </summary>
    static void HouseCloud(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Cloud(White, .5).At(0, .92)
        .Ball(Yellow, .24).At(.34, 1.2, -.16).Repeat(6, i => m.Lathe(Yellow, [.1, .2, 0, .42], 3).Turn(z: i * 45 - 150)).At(.34, 1.2, -.16)
        .Repeat(3, i => m.Lathe(t.Gem, [0, 0, .1, .11, 0, .34], 4).At(i * .3 - .3, .42, .14));

    /// <summary>
    /// The eye lies on the surface of the duck's head: the head has its centre at z .1 and a radius
    /// of .15, which gives about .24 at that spot. Move the head and the eye must follow.
    /// </summary>
    static void BathTide(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Tube(t.Trim, .2, [.34, .62, 0, -.34, .62, 0, -.5, 1.1, 0, -.1, 1.42, 0, .2, 1.26, 0], .09)
        .Ball(White, .14).At(.22, 1.24).Ball(White, .12).At(.04, 1.4, .04)
        .Ball(Yellow, .24, .17, .18).At(.06, .88, .08).Ball(Yellow, .15).At(.2, 1.06, .1).Ball(Orange, .1, .04, .07).At(.36, 1.04, .1)
        .Fine(() => m.Dot(Ink, .03, .035, .02).At(.23, 1.1, .24));

    static void PointingHand(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Lathe(t.Metal, [.14, 0, .22, .02, .24, .18, .18, .2]).At(0, .56)
        .Puff(White, .3, [-.2, -.18, .2, -.18, .24, .1, .14, .2, -.2, .2]).At(0, .92).Tube(White, .085, [-.12, 1, 0, -.12, 1.42, 0]).Ball(White, .085).At(-.12, 1.42)
        .Repeat(3, i => m.Ball(White, .08, .1, .1).At(i * .13, 1.04, .1)).Tube(White, .075, [-.2, .84, .1, .05, .88, .2]);

    static void OakBranch(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(Oak, .08, [0, -.8, 0, .08, -.3, 0, -.06, .2, 0, 0, .6, 0], .1)
        .Tube(Oak, .08, [0, .52, 0, .3, .64, 0, .34, 1, 0], .04).Tube(Oak, .08, [0, .52, 0, -.3, .6, 0, -.36, .9, 0], .04)
        .Lathe(t.Trim, [0, 0, .1, .06, .23, .3, .2, .46]).At(0, .62).Lathe(Dark, [.27, 0, .29, .1, .14, .26, .05, .28, .04, .4]).At(0, 1.02)
        .Leaf(t.Metal, .46).Turn(z: -52).At(.3, .92, .06).Leaf(t.Metal, .4).Turn(z: 60).At(-.3, .82, .06).Leaf(t.Cloth, .3).Turn(z: 70).At(-.02, .18, .06);

    /// <summary>
    /// The outline starts at (0, 0) with the tip of its tail, so the turn pivots there and the tail
    /// stays on the end of the staff.
    /// </summary>
    static void SpeechBubble(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t)
        .Group(() => m.Puff(White, .26, [0, 0, .24, .2, .56, .2, .8, .34, .84, .54, .7, .74, .3, .82, -.1, .74, -.24, .54, -.2, .34, -.02, .24], 1)
            .Repeat(3, i => m.Ball(t.Cloth, .09).At(i * .26 + .04, .5, .1)))
        .Turn(z: 40).At(0, .66);                                                                // level, to be read

    /// <summary>
    /// The face sits a little to the right of the body, so its eyes, horns and nostrils are placed
    /// one by one; Mirror reflects about x 0 and serves only the wings. The tail stays outside the
    /// Group, to follow the staff and not the dragon's own tilt.
    /// </summary>
    static void DragonPerch(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t)
        .Group(() => m.Ball(t.Metal, .24, .28, .2).Fine(() => m.Ball(Cream, .16, .2, .1).At(.02, -.03, .13))
            .Ball(t.Metal, .28, .24, .24).At(.02, .42, .06).Eye(.075, -.1, .52, .25).Eye(.075, .17, .52, .25)
            .Fine(() => m.Ball(t.Metal.Times(1.1), .24, .13, .2).At(.06, .31, .2).Dot(Ink, .025, .03, .02).At(0, .35, .39).Dot(Ink, .025, .03, .02).At(.13, .35, .39))
            .Lathe(Cream, [.08, 0, 0, .28], 4).Turn(z: 28).At(-.12, .6).Lathe(Cream, [.08, 0, 0, .28], 4).Turn(z: -28).At(.18, .6)
            .Plate(Red, .06, [0, -.1, .17, -.04, .27, -.2, .37, -.02, .52, -.06, .53, .28, .35, .5, .18, .3]).At(.12, .04, -.12).Mirror())
        .Turn(z: 24).At(0, .9)
        .Tube(t.Metal, .08, [.06, .74, .12, -.22, .54, .1, .04, .3, .14, .2, .12, .1], .03);
}

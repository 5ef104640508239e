/*
 * Draws the gloves, one method per design, listed in order in All. The shared pieces build on each
 * other: Finger makes one finger, Palm the flat of the hand, Hand joins a palm with four fingers
 * and a thumb, and Mitten and Cuff stand for the simpler shapes. A design sets the view, picks the
 * pieces it needs and adds its own parts to the same sculpture. BerryPickers and Pianist take only
 * Palm, because something else stands in the fingers' places.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// BerryPickers counts on whole-number division: its 18 balls form three rows of six, where k / 6
/// is the row and k * 60 the place in it. Each row is turned 30 degrees further so that the balls
/// interlock, and k / 12 is 1 only in the top row, which draws it inwards from z .125 to .085.
/// </summary>
static class Gloves
{
    /// <summary>One glove for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Mittens, BerryPickers, Pianist, Sailmakers, Conductors, GreenThumbs, CardTrick, Embers];

    /// <summary>
    /// Each mitten is grouped with its pattern, so the tilt moves both together. The blue one lies
    /// at z -.4, behind the red one, and the two lean apart by -8 and 16 degrees.
    /// </summary>
    static void Mittens(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Group(() => m.Mitten(Red, Cream).Repeat(3, i => m.Dot(Yellow, .05, .05, .03).At(i * .16 - .16, .18 + i % 2 * .12, .19)))
        .Turn(z: -8).At(.2, 0)
        .Group(() => m.Mitten(Blue, Yellow).Box(Cream, .5, .07, .05, soft: .02).At(0, .22, .17))
        .Turn(z: 16).At(-.32, -.02, -.4);

    /// <summary>
    /// Embers draws a slightly larger glowing outline around this shape, so that a rim of light
    /// shows: its half width is .38 at the widest, against .31 here. A change to this outline or to
    /// the thumb has to be repeated there.
    /// </summary>
    static Sculpture Mitten(this Sculpture m, Paint wool, Paint cuff) => m
        .Puff(wool, .36, [-.24, -.25, .24, -.25, .31, .15, .28, .42, .12, .6, -.12, .6, -.28, .42, -.31, .15])
        .Tube(wool, .11, [.22, -.08, 0, .44, .16, .03]).Ball(wool, .11).At(.44, .16, .03)    // thumb
        .Lathe(cuff, [.2, -.44, .3, -.42, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75);

    /// <summary>
    /// The ball has the tube's thickness and sits at its end point, which gives a round fingertip.
    /// The end lies .03 nearer the viewer than the root. Hand's thumb, for instance, runs from (.2,
    /// -.08) to (.42, .16).
    /// </summary>
    static Sculpture Finger(this Sculpture m, Paint paint, double x, double y, double toX, double toY, double thick = .088) =>
        m.Tube(paint, thick, [x, y, 0, toX, toY, .03]).Ball(paint, thick).At(toX, toY, .03);

    /// <summary>
    /// The bottom edge at y -.25 reaches below the top of Cuff at -.2, and the fingers of Hand
    /// start at y .05, well below the top edge at .2. These overlaps keep gaps from showing between
    /// the parts.
    /// </summary>
    static Sculpture Palm(this Sculpture m, Paint cloth) => m.Puff(cloth, .36, [-.25, -.25, .25, -.25, .3, .2, -.3, .2]);

    /// <summary>An open hand without its cuff.</summary>
    static Sculpture Hand(this Sculpture m, Paint cloth, double length = .4) => m.Palm(cloth)
        .Repeat(4, i => m.Finger(cloth, i * .14 - .21, .05, i * .155 - .23, length + (i is 1 or 2 ? .08 : 0))).Finger(cloth, .2, -.08, .42, .16);

    /// <summary>
    /// The profile is a list of radius and height pairs that starts and ends near the wrist,
    /// bulging to .32 between. Scaling the depth by .75 makes the round cuff flatter, to suit the
    /// flat palm.
    /// </summary>
    static Sculpture Cuff(this Sculpture m, Paint paint) => m.Lathe(paint, [.2, -.42, .3, -.4, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75);

    /// <summary>A raspberry on every finger, as everybody did once.</summary>
    static void BerryPickers(Sculpture m, Tier t) => m.Look(-15, 5, -8).Palm(t.Cloth).Cuff(Cream)
        .Repeat(5, i => m.Group(() => m.Tube(t.Cloth, .105, [0, 0, 0, 0, .3, 0]).Lathe(0xc22f50, [.12, .2, .15, .24, .14, .42, .07, .54, 0, .56])
                .Fine(() => m.Repeat(18, k => m.Ball(new(k % 2 == 0 ? 0xc22f50u : 0xdd4565u), .055).At(0, .26 + k / 6 * .105, .125 - k / 12 * .04).Turn(y: k * 60 + k / 6 * 30))))
            .Turn(z: i < 4 ? 27 - i * 18 : -70).At(i < 4 ? i * .15 - .225 : .2, i < 4 ? .14 + (i is 1 or 2 ? .08 : 0) : -.06, .03));

    /// <summary>
    /// The piano keys take the place of the four fingers, so only the thumb is drawn. White keys
    /// are .17 wide and .185 apart, which leaves a gap of .015. The three black ones start half a
    /// step later, at x -.185, 0 and .185, and so cover the gaps, with z .08 bringing them to the
    /// front.
    /// </summary>
    static void Pianist(Sculpture m, Tier t) => m.Look(-15, 5, -14)
        .Palm(t.Cloth).Finger(t.Cloth, .2, -.08, .5, .18, .11).Lathe(t.Cloth, [.34, -.56, .2, -.3, .22, -.14], round: 1).Scale(1, 1, .75)
        .Band(t.Metal, .36, .12).Scale(1, 1, .78).At(0, -.62)
        .Repeat(4, i => m.Box(White, .17, .6, .16).At(i * .185 - .277, .12))
        .Repeat(3, i => m.Box(Ink, .11, .36, .12).At(i * .185 - .185, .11, .08));    // for pianos

    /// <summary>A glove whose cuff is a reel of thread.</summary>
    static void Sailmakers(Sculpture m, Tier t) => m.Look(-15, 8, -12).Hand(t.Cloth)
        .Rod(Pale, .36, .1).At(0, -.3).Lathe(Red, [.24, -.62, .3, -.56, .3, -.34, .24, -.28]).Rod(Pale, .36, .1).At(0, -.7)
        .Group(() => m.Lathe(t.Metal, [0, -.62, .05, -.3, .05, .3]).Ring(t.Metal, .08, .035).Scale(1, 1.7, 1).At(0, .4)
            .Tube(Red, .035, [0, .4, -.1, .02, .42, .1, .2, .3, .06, .2, .02, 0])).Turn(z: -62).At(-.02, -.44, .36);

    /// <summary>
    /// The baton is built upright along the y axis and then turned by -40 degrees as a group, so
    /// its head at y .62 needs no slanted coordinates. The shift to z .16 brings it before the
    /// hand.
    /// </summary>
    static void Conductors(Sculpture m, Tier t) => m.Look(-15, 5, -8).Hand(t.Cloth).Cuff(White)
        .Lathe(Coal, [.36, -.72, .32, -.4, .2, -.38]).Scale(1, 1, .75)
        .Group(() => m.Lathe(t.Metal, [.045, -.4, .045, .5]).Ball(t.Metal, .17, .23, .1).At(0, .62).Dot(t.Cloth, .11, .16, .04).At(0, .62, .08)).Turn(z: -40).At(.3, .1, .16);

    /// <summary>
    /// Hand has already drawn a thumb in cloth. The metal finger starts almost at the same root but
    /// is thicker, .14 against .088, and longer, so it swallows that thumb. Both leaves grow from
    /// just above its tip at (.5, .3).
    /// </summary>
    static void GreenThumbs(Sculpture m, Tier t) => m.Look(-15, 8, -6)
        .Lathe(Clay, [.24, -.74, .32, -.4, .42, -.4, .42, -.2, .28, -.2]).Hand(t.Cloth, .36)
        .Finger(t.Metal, .2, -.06, .5, .3, .14)
        .Puff(Leaf, .1, [0, 0, .26, .02, .42, .24, .14, .22], 1).At(.52, .4, .03).Puff(Leaf, .1, [0, 0, -.18, .08, -.22, .36, .02, .24], 1).At(.51, .4, .03);

    /// <summary>
    /// Each card's outline begins at y 0, so turning it before At swings it about its foot and the
    /// three spread as a fan, by 32, 0 and -32 degrees. Depth falls from .1 to .06 and .02, which
    /// puts the left card on top. The middle card has the dark mark.
    /// </summary>
    static void CardTrick(Sculpture m, Tier t) => m.Look(-15, 5, -10).Cuff(t.Trim).Fist(t.Cloth, t.Metal)
        .Repeat(3, i => m.Group(() => m.Plate(White, .03, [-.2, 0, .2, 0, .2, .62, -.2, .62], .01)
            .Puff(i == 1 ? Ink : Red, .05, [0, .16, .12, 0, 0, -.16, -.12, 0], 0).At(0, .4, .02)).Turn(z: 32 - i * 32).At(i * .12 - .12, .16, .1 - i * .04));

    /// <summary>A glove with a glowing seam.</summary>
    static void Embers(Sculpture m, Tier t) => m.Look(-15, 5, -12)
        .Puff(Flame, .2, [-.27, -.25, .27, -.25, .38, .15, .34, .46, .15, .69, -.15, .69, -.34, .46, -.38, .15])
        .Tube(Flame, .14, [.24, -.1, -.05, .46, .18, -.02]).Ball(Flame, .15).At(.46, .18, -.02)
        .Mitten(t.Cloth.Times(1.5), t.Metal)
        .Puff(Flame, .1, [-.1, -.16, .1, -.16, .2, 0, .16, .2, .08, .12, 0, .36, -.1, .14, -.17, .18, -.2, 0], 1).At(0, .12, .18)
        .Puff(Light, .08, [-.06, -.1, .06, -.1, .09, .02, 0, .16, -.09, .02], 1).At(0, .08, .22);
}

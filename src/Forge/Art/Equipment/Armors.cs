/*
 * Draws the suits of armour, each from a Sculpture and a Tier that supplies most of the paints.
 * All holds the builders as delegates, so nothing is drawn until one is invoked. A builder first
 * sets its view with Look and then adds parts from the body outwards. Skirt, Chest, Neck and
 * Shoulder are shared pieces made to fit one another, so a new measurement in one of them shows up
 * in several suits.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Armors
{
    /// <summary>
    /// Cardigan uses this for its sleeves, body and stitches, so those keep one colour whatever the
    /// tier, while cuffs and hem follow t.Grip.
    /// </summary>
    static readonly Paint Copper = new(0xe08a56, Finish.Metal);

    /// <summary>One suit of armour for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Barrel, Cardigan, Breastplate, Lighthouse, Parade, Beetleback, AlarmClock, Dragonhide];

    /// <summary>
    /// The hoops must be wider than the staves where they sit. At y .1 the wood is about .453 in
    /// radius and the hoop .47, so a fatter barrel would swallow the hoops unless they grow too.
    /// </summary>
    static void Barrel(Sculpture m, Tier t) => m.Look(-24, 12)
        .Lathe(Wood, [.35, -.58, .43, -.34, .47, -.06, .44, .22, .38, .38, .2, .44], 14).Sharp()
        .Band(t.Metal, .45, .1).At(0, -.44)
        .Band(t.Metal, .47, .1).At(0, .1)
        .Neck(t.Metal)
        .Group(() => m.Lathe(Wood, [.3, 0, .32, .06, .3, .14, 0, .18], 12).Sharp().Band(t.Metal, .335, .08).At(0, .02)).Turn(z: -42).At(.42, .2).Mirror()   // two lids
        .Tube(Moss, .11, [0, .5, 0, .01, .7, 0, .06, .86, 0], .08)
        .Ball(Moss, .08).At(.06, .86);                                                         // the last pickle

    /// <summary>
    /// The stitches alternate between -45 and 45 degrees as they climb from y -.34 to .18, and the
    /// mirror gives the second column. The hem is wider and slightly deeper than the body, .43
    /// against .4 and .72 against .7, so it stays outside.
    /// </summary>
    static void Cardigan(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(Copper, .17, [.26, .32, 0, .5, .2, 0, .62, -.1, .04, .62, -.34, .08], .13).Mirror()
        .Lathe(t.Grip, [.12, 0, .155, .02, .155, .12, .12, .14]).At(.62, -.46, .08).Mirror()
        .Lathe(Copper, [.4, -.5, .42, -.4, .41, 0, .42, .2, .34, .42, .18, .5], round: 1).Scale(1, 1, .7)
        .Band(t.Grip, .43, .14).Scale(1, 1, .72).At(0, -.56)
        .Plate(Ink, .04, [-.17, .5, .17, .5, 0, .06]).Over(.42, .24)
        .Tube(t.Grip, .05, [0, -.5, .3, 0, .04, .31, .18, .36, .24, .2, .5, .08]).Mirror()
        .Fine(() => m.Repeat(5, i => m.Ball(Copper, .055, .1, .05).Turn(z: i % 2 * 90 - 45).At(.25, i * .13 - .34, .25).Mirror()))
        .Tube(Steel, .045, [-.1, -.1, .38, -.1, .08, .38, .1, .08, .38, .1, -.1, .38]).Box(Gold, .34, .27, .12, soft: .04).At(0, -.36, .38)
        .Dot(Ink, .045, .06, .02).At(0, -.22, .44);                                            // no more buttons

    /// <summary>
    /// Each plaster strip is lowered by half its .5 length before it is turned, so it spins about
    /// its own middle and the two form a cross. The second sits .02 further forward, so the strips
    /// do not share a surface.
    /// </summary>
    static void Breastplate(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Metal, t.Trim)
        .Chest(t.Metal)
        .Neck(t.Trim)
        .Shoulder(t.Metal, t.Trim).Mirror()
        .Repeat(2, i => m.Box(Cream, .14, .5, .03).At(0, -.25).Turn(z: i * 90 - 45).At(0, .16, .32 + i * .02))   // the dent is under the plaster
        .Dot(Pink, .05, .05, .02).At(0, .16, .36);

    /// <summary>
    /// Shoulder is built on the right, and the half turn about y moves this one to the left,
    /// leaving room for the tower at x .48. The tower's rings meet because each top radius is the
    /// next one's base: .23 to .205, .205 to .18, .18 to .155. They end at height .48, where the
    /// gallery begins.
    /// </summary>
    static void Lighthouse(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Metal, t.Trim)
        .Chest(t.Metal)
        .Neck(t.Trim)
        .Shoulder(t.Metal, t.Trim).Turn(y: 180)
        .Plate(Red, .06, [-.15, 0, .15, 0, .23, .12, -.23, .12]).At(-.06, -.04, .3)
        .Plate(t.Trim, .05, [-.02, 0, -.02, .27, -.2, .02]).At(-.05, .1, .3)
        .Plate(Cream, .05, [.02, 0, .02, .2, .15, .02]).At(-.05, .1, .3)                       // it follows
        .Group(() => m
            .Repeat(3, i => m.Lathe(i % 2 == 0 ? t.Trim : t.Metal, [.23 - i * .025, 0, .205 - i * .025, .16]).At(0, i * .16))
            .Lathe(t.Trim, [.19, .48, .2, .53])
            .Lathe(Light, [.12, .53, .12, .68])
            .Lathe(t.Trim, [.2, .67, 0, .87])).At(.48, .08);

    /// <summary>A parade uniform with trumpets for sleeves.</summary>
    static void Parade(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Cloth, t.Metal)
        .Chest(t.Metal)
        .Neck(t.Trim)
        .Repeat(3, i => m.Tube(t.Cloth, .035, [-.24, i * .16 - .06, .27, 0, i * .16 - .08, .33, .24, i * .16 - .06, .27]))
        .Group(() => m
            .Lathe(t.Metal, [.13, 0, .14, .16, .2, .3, .36, .42, .34, .45, .16, .3])
            .Lathe(t.Cloth, [.3, .38, .24, .4, 0, .3])).Turn(z: -102).At(.3, .3).Mirror();

    /// <summary>
    /// The first spots pass .47 and .33 to Over, the shell's own half-width and depth, so resizing
    /// the shell means changing them as well. Two limbs are drawn, the second about .2 lower, and
    /// mirrored to make four.
    /// </summary>
    static void Beetleback(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Grip, t.Trim)
        .Ball(t.Metal, .47, .48, .33).At(0, .06)
        .Tube(t.Grip, .035, [0, .44, .2, 0, .2, .34, 0, -.16, .33, 0, -.38, .14])
        .Disc(t.Cloth, .13, .03).At(.2, .14).Over(.47, .33).Mirror().Fine(() => m.Disc(t.Cloth, .1, .03).At(.17, -.16).Over(.47, .31).Mirror())
        .Lathe(t.Trim, [.24, .44, .25, .58, .19, .61]).Scale(1, 1, .85).Lathe(Ink, [.19, .6, .18, .615]).Scale(1, 1, .85)
        .Ball(t.Cloth, .25, .23, .25, 0).Turn(z: -30).At(.46, .26).Mirror()
        .Repeat(2, i => m.Tube(t.Grip, .05, [.4, -.02 - i * .18, .1, .6, .0 - i * .2, .14, .64, -.16 - i * .2, .16], .035).Mirror())
        .Tube(t.Trim, .05, [.16, .5, .12, .24, .74, .14, .46, .82, .14], .035).Mirror().Ball(t.Trim, .08).At(.46, .82, .14).Mirror();

    /// <summary>
    /// The clock is stacked by z: the case starts at .25 and is .1 thick, so the face goes at .35,
    /// the hands at .355 and the pin at .37. The short hand's -120 degree turn points it at four
    /// o'clock.
    /// </summary>
    static void AlarmClock(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Metal, t.Trim)
        .Chest(t.Metal)
        .Neck(t.Metal)
        .Disc(t.Trim, .36, .1).At(0, .1, .25)
        .Disc(Paper, .29, .02).At(0, .1, .35)
        .Box(t.Grip, .06, .22, .03).At(0, .1, .355)
        .Box(t.Grip, .06, .17, .03).Turn(z: -120).At(0, .1, .355)
        .Fine(() => m.Dot(t.Gem, .05, .05, .04).At(0, .1, .37))
        .Group(() => m
            .Ball(t.Trim, .29, .27, .29, 0)
            .Fine(() => m.Lathe(t.Grip, [.3, -.05, .29, .02]))
            .Ball(t.Trim, .07).At(0, .32)).Turn(z: -38).At(.43, .3).Mirror();

    /// <summary>
    /// Rows alternate in shade, 1.08 and .88, and every other one turns by 22.5 degrees, half of
    /// 360 / 8, so its points fall between its neighbour's. The squash in z comes after the turn,
    /// or the ovals would not line up. The top row narrows to .26 to meet the collar.
    /// </summary>
    static void Dragonhide(Sculpture m, Tier t) => m.Look(-24, 12)
        .Repeat(5, i => m.Jagged(t.Metal.Times(1.08 - i % 2 * .2), 8, .45, i == 4 ? .26 : .4, .24, .09).Turn(y: i % 2 * 22.5).Scale(1, 1, .76).At(0, i * .19 - .42))
        .Lathe(t.Trim, [.26, .46, .25, .58, .19, .6]).Scale(1, 1, .85).Fine(() => m.Lathe(Ink, [.19, .59, .18, .61]).Scale(1, 1, .85))
        .Shoulder(t.Trim.Times(1.3), Gold).Mirror()
        .Lathe(Cream, [.09, 0, 0, .32], 6).Turn(z: -40).At(.58, .42).Mirror()
        .Repeat(5, i => m.Plate(White, .05, [0, .04, .11, .17, 0, .29, -.11, .17], .02, 1).Turn(z: i * 72).At(0, .12, .38))
        .Dot(Yellow, .1, .1, .07).At(0, .12, .39);                                             // from his garden

    /// <summary>
    /// The outline is symmetrical about x 0. Its .62 depth sets how far forward badges, strips and
    /// dials must sit, so a deeper chest would bury details placed at z .3.
    /// </summary>
    static Sculpture Chest(this Sculpture m, Paint paint) =>
        m.Puff(paint, .62, [-.33, -.14, 0, -.2, .33, -.14, .47, .2, .42, .44, .24, .52, -.24, .52, -.42, .44, -.47, .2], 1);

    /// <summary>An armoured skirt below a belt.</summary>
    static Sculpture Skirt(this Sculpture m, Paint paint, Paint belt) => m
        .Lathe(paint, [.38, -.52, .43, -.48, .38, -.37, .4, -.33, .33, -.2]).Scale(1, 1, .76)
        .Band(belt, .39, .09).Scale(1, 1, .8).At(0, -.21);

    /// <summary>
    /// The ink ring ends at .615, just above the collar's .61, so the opening looks dark. Both
    /// parts need the same .85 squash to stay aligned.
    /// </summary>
    static Sculpture Neck(this Sculpture m, Paint paint) => m
        .Lathe(paint, [.24, .44, .26, .5, .25, .58, .19, .61]).Scale(1, 1, .85)
        .Lathe(Ink, [.19, .6, .18, .615]).Scale(1, 1, .85);

    /// <summary>
    /// Pad and rim are grouped, so a caller's Mirror or Turn moves them as one piece.
    /// </summary>
    static Sculpture Shoulder(this Sculpture m, Paint paint, Paint rim) =>
        m.Group(() => m.Ball(paint, .26, .24, .27, 0).Lathe(rim, [.27, -.06, .28, 0, .25, .03])).Turn(z: -30).At(.46, .27);
}

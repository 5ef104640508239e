/*
 * Builds eight maces by chaining shapes onto a Sculpture that the caller passes in with a Tier.
 * The builders are reached through All and return nothing, so their result is what they leave in
 * that sculpture, and the lambdas add to the same m. Here y runs along the weapon, with the grip
 * low and the head near .8 to 1. A move, turn or scale acts on the shape or group just before it,
 * in written order, so turning after a move swings the shape around the origin.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Maces
{
    /// <summary>One mace for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Mallet, Paperweight, DoorKnocker, SleepyBell, Gavel, MossyHeart, ThunderHammer, StoneFist];

    /// <summary>
    /// Set after All, which is harmless because All holds only method references and Rock is read
    /// when StoneFist runs.
    /// </summary>
    static readonly Paint Rock = 0x9a8a8c;

    /// <summary>
    /// The rod's foot and the knob share y -.3, and a length of 1.1 puts the top at .8, inside the
    /// heads that builders place there. It sets no view, so callers start with Look.
    /// </summary>
    static Sculpture Shaft(this Sculpture m, Tier t) => m.Rod(t.Handle(), .075, 1.1).At(0, -.3).Ball(t.Knob(), .11).At(0, -.3);

    /// <summary>
    /// The head is turned on its own axis first and lifted to .82 afterwards. The two strips get
    /// turns of 45 and -45, and the .02 step in z keeps them from lying in one plane where they
    /// cross.
    /// </summary>
    static void Mallet(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Rod(Wood, .075, 1.15).At(0, -.35)
        .Lathe(Pale, [.2, -.42, .27, -.38, .25, 0, .27, .38, .2, .42]).Turn(z: 90).At(0, .82)
        .Repeat(2, i => m.Box(Pink, .14, .5, .04, soft: .02).At(0, -.25).Turn(z: 45 - i * 90).At(.02, .84, .26 + i * .02))     // a plaster
        .Tube(Iron, .035, [-.2, 1, 0, -.2, 1.25, 0, -.06, 1.36, 0]).Rod(Iron, .08, .04).Turn(z: -60).At(-.07, 1.35);    // the nail that got away

    /// <summary>
    /// The turn of -11 lays the numeral against the sloping face: on four sides, corner radii of .5
    /// and .36 put the flats .354 and .255 from the axis over a height of .5, about 11 degrees.
    /// </summary>
    static void Paperweight(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t)
        .Repeat(2, i => m.Box(i == 1 ? Cream : Paper, .92, .08, .7, soft: .01).Turn(y: i * 26 - 16).At(0, .54 + i * .09))
        .Lathe(new(0x5c6578, Finish.Satin), [.5, 0, .36, .5], 4).Sharp().Turn(y: 45).At(0, .72).Ring(t.Trim, .15, .065).At(0, 1.3)
        .Group(() => m.Box(White, .08, .3, .03, soft: .01).At(-.14, -.15)
            .Tube(White, .04, [.02, -.1, 0, .1, -.14, 0, .18, -.1, 0, .18, .1, 0, .1, .14, 0, .02, .1, 0], ring: true))
        .Turn(x: -11).At(0, .95, .33);                                                          // ten of whatever it is

    /// <summary>
    /// Fourteen points at alternating radii .64 and .49 make a seven-pointed star. The mane balls
    /// move out by .34 before they turn, so steps of 32.7 degrees spread eleven of them round the
    /// face. The group's turn of 32 is the opposite of the -32 in Look and keeps the lion upright.
    /// </summary>
    static void DoorKnocker(Sculpture m, Tier t) => m.Look(-8, 8, -32)
        .Shaft(t).Group(() => m.Plate(t.Trim, .3, [.. Enumerable.Range(0, 14).SelectMany(i => new[] { Math.Sin(i * Math.PI / 7) * (.64 - i % 2 * .15), Math.Cos(i * Math.PI / 7) * (.64 - i % 2 * .15) })], .05).Sharp()
            .Dot(Gold, .33, .32, .24).At(0, .06, .15).Tube(Gold, .065, [-.1, -.06, .38, -.29, -.24, .34, 0, -.5, .32, .29, -.24, .34, .1, -.06, .38])
            .Fine(() => m.Repeat(11, i => m.Ball(0xa8562a, .13, .15, .12).At(0, .34).Turn(z: i * 32.7).At(0, .04, .17))           // a lion, as on good doors
                .Ball(Gold, .12, .1, .12).At(.08, .02, .36).Mirror().Dot(Ink, .08, .055, .06).At(0, .11, .42)
                .Dot(Ink, .04, .05, .04).At(.13, .2, .33).Mirror().Box(0xa8562a, .16, .05, .06).Turn(z: 22).At(.14, .26, .32).Mirror()))
        .Turn(z: 32).At(0, .9);

    /// <summary>
    /// The letter's slanted bar runs from (-.1, .04) to about (.11, .25), which joins the two level
    /// bars at 0 and .24.
    /// </summary>
    static void SleepyBell(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t).Ball(t.Metal, .16).At(0, .42)
        .Lathe(Gold, [.5, 0, .5, .08, .33, .22, .32, .5, .22, .66, 0, .7], round: 1).At(0, .52)
        .Tube(Ink, .032, [-.22, .94, .26, -.16, .86, .29, -.07, .86, .31, -.03, .93, .32]).Tube(Ink, .032, [.07, .93, .32, .11, .86, .31, .18, .86, .29, .22, .94, .26])
        .Group(() => m.Repeat(2, i => m.Box(Light, .3, .08, .08, soft: .02).At(0, i * .24)).Box(Light, .08, .3, .07, soft: .02).Turn(z: -45).At(-.1, .04))
        .Turn(z: 32).At(.1, 1.24);                                                              // Z

    static void Gavel(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t)
        .Lathe(t.Metal, [.27, -.56, .33, -.46, .26, -.34, .26, .34, .33, .46, .27, .56]).Turn(z: 90).At(0, .84)
        .Fine(() => m.Band(t.Trim, .35, .12).Turn(z: 90).At(.52, .84).Mirror())
        .Ball(White, .34, .17, .3).At(0, 1.07)                                                  // a wig
        .Repeat(3, i => m.Ball(White, .1, .1, .1).At(.27, .98 - i * .15, .24).Mirror())
        .Ball(Ink, .04, .055, .03).At(.09, .88, .27).Mirror().Fine(() => m.Tube(Ink, .02, [-.07, .73, .25, .07, .73, .25]));

    static void MossyHeart(Sculpture m, Tier t) => m.Look(-20, 12, -32)
        .Shaft(t).Lathe(0xbdb7a8, [.27, -.54, .36, -.4, .33, 0, .37, .36, .25, .54], 7).Sharp().Turn(x: 13, z: 90).At(0, .84)
        .Puff(t.Cloth, .26, [0, -.3, .24, -.04, .3, .12, .2, .27, .06, .24, 0, .04, -.06, .24, -.2, .27, -.3, .12, -.24, -.04]).Scale(1.15, 1.1, 1).Turn(z: 25).At(-.02, .83, .37)
        .Ball(t.Cloth, .2, .09, .16).At(.3, 1.18, .02).Flower(White, .16).At(.32, 1.16, .2);

    /// <summary>
    /// The trim is .04 larger than the block above, below, in front and behind, so it wraps the
    /// ends without sharing a surface with them.
    /// </summary>
    static void ThunderHammer(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Rod(t.Grip, .09, .66).At(0, .04).Ring(t.Trim, .11, .045).At(0, -.06)
        .Box(t.Metal, .96, .52, .48, soft: .08).At(0, .66).Box(t.Trim, .13, .6, .56, soft: .04).At(.42, .62).Mirror()
        .Plate(Light, .1, [.12, .5, -.26, -.06, -.04, -.06, -.14, -.5, .26, .12, .04, .12]).Scale(.72, .72, 1).At(0, .92, .27);

    /// <summary>
    /// The Rock box ends at z .02 while the Flame box reaches .21, so the glow shows between the
    /// fingers. Finger heights are .978, 1.008, 1.002 and .972, highest at the second.
    /// </summary>
    static void StoneFist(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t).Box(Flame, .68, .46, .42, soft: .1).At(0, .64).Box(Rock, .72, .5, .24, soft: .1).At(0, .62, -.1)
        .Repeat(4, i => m.Lathe(Rock, [0, -.24, .1, -.18, .11, .12, 0, .22], round: 1).Scale(1, 1, 1.8).At(i * .19 - .285, 1.02 - Math.Abs(i - 1.4) * .03, .15))
        .Lathe(Rock, [0, -.3, .11, -.2, .12, .2, 0, .3], round: 1).Turn(z: 104).At(.06, .7, .3).Band(t.Metal, .34, .18).At(0, .48);
}

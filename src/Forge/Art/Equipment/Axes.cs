/*
 * Draws the axes, each from a Sculpture and a Tier that supplies most of the paints. Builders
 * other than Hatchet start from Shaft, which runs from y -.3 to 1.2, then add a head near y .9 and
 * the details on it. Parts are placed as if the axe stood upright, with the blade or its main edge
 * towards positive x. AxeHead is the plain head that several of them share, and it is open to
 * other classes too.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Axes
{
    /// <summary>One axe for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Hatchet, NightCap, CoffeeAxe, Halver, Dice, Bouquet, Echo, OvenGlove];

    /// <summary>
    /// The socket is .32 high from y .76, so its middle is .92, the height AxeHead uses. The
    /// string's radius of .085 keeps it outside the .07 shaft, and the flag hangs on the side away
    /// from the blade.
    /// </summary>
    static void Hatchet(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Rod(Pale, .07, 1.5).At(0, -.3)
        .Box(Oak, .17, .32, .19).At(0, .76).AxeHead(t)
        .Repeat(2, i => m.Rod(Red, .085, .07).At(0, .24 + i * .12))                            // string
        .Plate(White, .05, [0, 0, -.24, .05, -.54, -.03, -.5, -.2, -.56, -.4, -.26, -.3, 0, -.36], round: 1).At(-.05, .48, .08);  // it comes in peace

    /// <summary>
    /// Growth applies to width and height, while thickness stays as it is. Scaling comes before the
    /// move, so the head grows around its seat on the shaft instead of drifting up it.
    /// </summary>
    public static Sculpture AxeHead(this Sculpture m, Tier t) =>
        m.Puff(t.Metal, .2, [-.1, -.13, -.1, .13, .2, .16, .42, .42, .52, 0, .42, -.42, .2, -.16], 1).Scale(t.Grow(.9, 1.15), t.Grow(.9, 1.15), 1).At(.04, .92);

    /// <summary>The shaft, with a knob at its foot.</summary>
    static Sculpture Shaft(this Sculpture m, Tier t) => m.Rod(t.Handle(), .07, 1.5).At(0, -.3).Ball(t.Knob(), .1).At(0, -.28);

    /// <summary>
    /// The extra scale also multiplies the head's earlier offset, which the second move corrects:
    /// .92 * 1.3 - .3 is about .9, so the larger head stays at its old height.
    /// </summary>
    static void NightCap(Sculpture m, Tier t) => m.Look(-20, 0, -30)
        .Shaft(t).AxeHead(t).Scale(1.3, 1.3, 1.3).At(-.04, -.3)
        .Eye(.09, .13, .98, .13).Eye(.09, .35, .98, .11)
        .Box(Ink, .2, .06, .05, soft: .01).Turn(z: -24).At(.13, 1.06, .14).Box(Ink, .2, .06, .05, soft: .01).Turn(z: 24).At(.37, 1.06, .12)
        .Fine(() => m.Tube(Ink, .022, [.14, .76, .12, .25, .84, .13, .36, .76, .1]))
        .Tube(t.Cloth, .16, [0, 1.16, 0, -.02, 1.4, 0, -.26, 1.44, 0, -.42, 1.16, 0], .06).Band(White, .2, .13).At(0, 1.1).Ball(White, .12).At(-.43, 1.08);

    /// <summary>
    /// The mug's profile turns back down inside at radius .2, which gives it a wall. Coffee, band
    /// and handle are in the same group, so they tip with it.
    /// </summary>
    static void CoffeeAxe(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).AxeHead(t).Box(t.Trim, .2, .34, .2).At(0, .75)
        .Group(() => m.Lathe(White, [.2, 0, .24, .03, .25, .42, .2, .42, .2, .34]).Rod(Dark, .2, .03).At(0, .34).Band(t.Trim, .255, .1).At(0, .14)
            .Tube(White, .05, [.22, .34, 0, .42, .32, 0, .42, .1, 0, .22, .08, 0]))
        .Turn(x: 30, z: 68).At(-.06, .86);                                                      // coffee first

    /// <summary>
    /// The strips and the bent tube form a one-half sign. Its turn of 38 is the opposite of the -38
    /// given to Look, so the sign reads level although the axe leans.
    /// </summary>
    static void Halver(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).Puff(t.Metal, .2, [-.1, -.2, -.1, .2, .16, .3, .5, .62, .74, .3, .78, 0, .74, -.3, .5, -.62, .16, -.3], 1).At(.04, .9).Box(t.Trim, .2, .42, .22).At(0, .7)
        .Group(() => m.Box(t.Grip, .08, .26, .05, soft: 0).At(-.16, .02).Box(t.Grip, .06, .6, .05, soft: 0).At(0, -.3).Turn(z: -34)
            .Tube(t.Grip, .04, [.05, -.07, 0, .13, 0, 0, .21, -.07, 0, .05, -.27, 0, .24, -.27, 0])).Turn(z: 38).At(.46, .9, .13);

    /// <summary>
    /// Each blade is moved out to x .26 before it is turned, so the 180 degree turn swings the
    /// second to the far side. The die is .52 wide, hence the .26 offsets for its side faces. It
    /// has one pip on top, and the half turn gives opposite sides the same two or three.
    /// </summary>
    static void Dice(Sculpture m, Tier t) => m.Look(0, 24, -38)
        .Shaft(t).Repeat(2, i => m.Puff(t.Metal, .2, [0, -.2, 0, .2, .18, .3, .3, .62, .52, .26, .52, -.26, .3, -.62, .18, -.3], 1).At(.26, .94).Turn(y: i * 180))
        .Group(() => m.Box(White, .52, .52, .52, soft: .04)
            .Pips(Red, .13, 0, 0).Turn(x: -90).At(0, .52)
            .Repeat(2, i => m.Group(() => m.Pips(Ink, .075, -.13, -.13, .13, .13).At(0, .26, .26)
                .Pips(Ink, .075, -.15, -.15, 0, 0, .15, .15).Turn(y: -90).At(-.26, .26)).Turn(y: i * 180)))
        .Turn(y: 45).At(0, .7);

    /// <summary>One side of a die.</summary>
    static Sculpture Pips(this Sculpture m, Paint paint, double size, params double[] at) =>
        m.Repeat(at.Length / 2, i => m.Spot(paint, size).At(at[i * 2], at[i * 2 + 1], .006));

    /// <summary>
    /// The flowers sit at .34 and .36, just above the wrapper's .3 rim, and the group leans them
    /// away from the blade together.
    /// </summary>
    static void Bouquet(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).Puff(t.Metal, .2, [-.1, -.16, -.1, .16, .2, .28, .46, .54, .62, .08, .5, -.5, .2, -.24], 1).At(.04, .86)
        .Group(() => m.Lathe(Pink, [.05, 0, .2, .3], 6).Flower(White, .19).At(-.11, .34, .08).Flower(Red, .19).At(.13, .36, .1))
        .Turn(z: 60).At(-.04, .86, .04);

    /// <summary>
    /// Both arcs are centred on the same point as the head, so they spread from it evenly. Their
    /// radii, .56 and .73, clear the blade's furthest reach of .42.
    /// </summary>
    static void Echo(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).Puff(t.Metal, .2, [-.1, -.13, -.1, .13, .16, .2, .3, .4, .42, 0, .3, -.4, .16, -.2], 1).At(0, .86)
        .Box(t.Trim, .6, .08, .08).At(.3, .82)
        .Repeat(2, i => m.Tube(i == 0 ? t.Metal : t.Gem, .06, Arc(.56 + i * .17)).At(0, .86));  // the valley

    /// <summary>
    /// Range(-2, 5) yields -2 to 2, so the arc has five points from -.68 to .68 radians, flattened
    /// to x, y, z for Tube. With radius .56 the middle point is .56, 0, 0 and the last about .44,
    /// .35, 0.
    /// </summary>
    static double[] Arc(double radius) => [.. Enumerable.Range(-2, 5).SelectMany(i => new[] { Math.Cos(i * .34) * radius, Math.Sin(i * .34) * radius, 0 })];

    /// <summary>
    /// The flame outline is wider than the blade but thinner, .16 against .26, so it shows only
    /// round the edges. The glove's 38 degree turn offsets the lean in Look and lets it hang
    /// straight.
    /// </summary>
    static void OvenGlove(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).Puff(Flame, .16, [-.1, -.22, -.1, .22, .2, .3, .56, .62, .7, 0, .52, -.58, .2, -.3]).At(.04, .86)
        .Puff(t.Trim, .26, [-.1, -.18, -.1, .18, .2, .2, .34, .36, .42, 0, .32, -.34, .2, -.2], 1).At(.04, .86)
        .Group(() => m.Puff(Teal, .26, [-.19, 0, .19, 0, .25, -.36, .14, -.66, -.14, -.66, -.25, -.36]).Tube(Teal, .1, [-.14, -.16, 0, -.42, -.44, .02])
            .Box(White, .46, .16, .26, soft: .04).At(0, -.06))
        .Turn(z: 38).At(.08, .3, .14);                                                          // the shaft gets hot
}

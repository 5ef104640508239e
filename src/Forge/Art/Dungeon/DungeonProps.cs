/*
 * Builds the dungeon's small decorations by chaining simple shapes onto the Sculpture that is
 * passed in. A method that takes only a Sculpture can itself serve as a build action, while Decor
 * and Hanging return such an action for a named furnishing. Repeat hands its lambda an index from
 * 0, which becomes a position, a size or a palette entry, so counts and array lengths must agree.
 * Sock is the shared piece behind SockDrift and WashingLine, and changing it alters both.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Props placed beside the path.</summary>
static class DungeonProps
{
    /// <summary>
    /// Dust relies on the implicit conversion from a number, while Suds needs the constructor
    /// because it also sets a finish.
    /// </summary>
    static readonly Paint Dust = 0xcfc6d4, Suds = new(0xeaf6ff, Finish.Satin);
    /// <summary>
    /// SockDrift and BookStairs index this with i from 0 to 5, so fewer than six entries would
    /// throw. WashingLine takes the first three.
    /// </summary>
    static readonly Paint[] Gay = [Red, Teal, Yellow, Blue, Pink, Leaf];

    /// <summary>
    /// The search runs when the returned action runs, so a wrong name fails at build time and not
    /// here. Single throws unless exactly one furnishing has the name.
    /// </summary>
    public static Action<Sculpture> Decor(string name) => m => Furnishings.All.Single(piece => piece.Name == name).Build(m, Grade.Of(1));

    // ---- catacombs

    public static void Skull(Sculpture m, Paint cap) => m
        .Ball(Cream, .4, .36, .36).At(0, .46)                                              // head
        .Box(Cream, .42, .22, .36, soft: .06).At(0, 0, .1)                                 // jaw
        .Repeat(4, i => m.Box(Ink, .018, .12, .02, soft: 0).At(i * .09 - .135, .03, .28))  // teeth
        .Dot(Ink, .1, .11, .04).At(.16, .42, .31).Mirror()                                 // eyes
        .Dot(Ink, .035, .05, .03).At(0, .28, .32)                                          // nose
        .Tube(cap, .35, [0, .66, 0, 0, .98, 0, .3, 1.14, 0, .56, .86, .05], .05)           // nightcap
        .Band(White, .4, .13).At(0, .6)
        .Ball(White, .1).At(.58, .8, .05)
        .Look(-16, 14);

    /// <summary>
    /// The headstone outline is turned a quarter about y to stand across the bed's end, at x -.6,
    /// half the bed's 1.2 length. The white strip is .01 taller and deeper than the quilt, so their
    /// surfaces do not coincide.
    /// </summary>
    public static void Tomb(Sculpture m) => m
        .Box(Stone, 1.2, .34, .66, soft: .06)                                              // bed
        .Puff(Stone, .16, [-.33, 0, .33, 0, .33, .7, 0, .92, -.33, .7], 1).Turn(y: 90).At(-.6, 0)   // headstone
        .Box(Red, .8, .14, .7, soft: .06).At(.2, .3)                                       // quilt
        .Box(White, .14, .15, .71, soft: .05).At(-.16, .3)
        .Ball(White, .17, .1, .26).At(-.38, .42);                                          // pillow

    // ---- cellar

    public static void Jars(Sculpture m) => m.Repeat(3, i => m.Group(() => m
        .Lathe(new Paint[] { Ruby, Amber, Amethyst }[i], [.2, 0, .27, .06, .27, .4, .2, .5], round: 1)   // jam
        .Lathe(White, [.29, .42, .22, .52, .22, .58, 0, .6])                               // cloth
        .Band(Red, .235, .04).At(0, .5)
        .Box(Paper, .24, .18, .03).At(0, .14, .26))                                        // label
        .At(i == 2 ? 0 : i * .58 - .29, i == 2 ? .59 : 0)).Look(-14, 18);

    /// <summary>
    /// The holes are flat balls at y .56, the top of the yellow profile, and must move with it.
    /// They land at x -.24, 0 and .24, with the middle one set back to z -.24.
    /// </summary>
    public static void Cheese(Sculpture m) => m
        .Rod(Orange, .55, .26)
        .Lathe(Yellow, [.44, .26, .48, .3, .48, .52, .44, .56], gap: 70)
        .Repeat(3, i => m.Ball(0xdba030, .07, .02, .07).At(i * .24 - .24, .56, -.12 - i % 2 * .12));   // holes

    // ---- laundry

    static Sculpture Sock(this Sculpture m, Paint wool) => m.Group(() => m
        .Puff(wool, .2, [-.14, 0, .34, 0, .38, .2, .12, .26, .12, .62, -.14, .62], 1)
        .Puff(White, .22, [-.15, .5, .13, .5, .13, .66, -.15, .66], 1));

    /// <summary>
    /// i % 3 gives the column and i / 3 the row, so the socks lie in two rows of three, the rear
    /// one higher. Sock 4 lands at x -.02, y .5, z -.06. The division must stay an integer one, or
    /// the rows would smear into a slope.
    /// </summary>
    public static void SockDrift(Sculpture m) => m
        .Ball(Suds, .7, .34, .5, 0)
        .Repeat(6, i => m.Sock(Gay[i]).Turn(x: -30, z: i * 67 - 100).At(i % 3 * .4 - .42, .3 + i / 3 * .2, .3 - i / 3 * .36))
        .Look(-10, 24);

    /// <summary>
    /// The foam angle is in radians: 2.4 is about 137.5 degrees, so successive balls land far apart
    /// and seven of them spread round the tub. Their sizes cycle through .14, .17 and .2.
    /// </summary>
    public static void Tub(Sculpture m) => m
        .Lathe(Wood, [.42, 0, .54, .42, .48, .42])
        .Band(Iron, .52, .07).At(0, .22)
        .Box(Pale, .4, .7, .06).Turn(x: -14, z: -16).At(.14, .3, -.2)                      // washboard
        .Repeat(7, i => m.Ball(Suds, .14 + i % 3 * .03).At(Math.Sin(i * 2.4) * .3, .46, Math.Cos(i * 2.4) * .28));

    /// <summary>
    /// One pole at x .7 is mirrored, which is why the line runs from -.7 to .7. A sock's outline
    /// reaches .66, so at scale .75 and y .5 its top is near .995, between the line's sag at .92
    /// and its ends at 1.05.
    /// </summary>
    public static void WashingLine(Sculpture m) => m
        .Rod(Oak, .045, 1.1).At(.7, 0).Mirror()
        .Tube(Cream, .018, [-.7, 1.05, 0, 0, .92, 0, .7, 1.05, 0])
        .Repeat(3, i => m.Group(() => m.Sock(Gay[i]), .75).At(i * .4 - .44, .5, .04))
        .Look(-14, 14);

    // ---- museum

    public static void RopedSpikes(Sculpture m) => m
        .Box(Stone, .8, .14, .8)
        .Lathe(Steel, [.11, .14, 0, .74], 6).Sharp().At(.17, 0, .17).Around(4)             // spikes
        .Group(() => m.Rod(Gold, .04, .56).Ball(Gold, .08).At(0, .6)).At(.56, 0, .56).Around(4)   // posts
        .Tube(Red, .035, [-.56, .5, .56, 0, .26, .56, .56, .5, .56]).Around(4);            // ropes

    /// <summary>
    /// The rock's centre at .74 less its size .48 gives .26, so it sinks slightly into the plinth,
    /// which is .3 high. The plinth's front is at z .35, so the plaque at .36 stands out from it.
    /// </summary>
    public static void Boulder(Sculpture m) => m
        .Box(White, .7, .3, .7)
        .Blob(Stone, .48).Sharp().At(0, .74)
        .Box(Gold, .3, .13, .03).At(0, .08, .36);                                          // plaque

    // ---- attic

    public static Action<Sculpture> Hanging(string name) => m => m
        .Group(() => Decor(name)(m)).Turn(z: 168).At(0, 1)
        .Rod(Pale, .025, .5).At(0, .96)
        .Look(-26, 8);

    // ---- library

    public static void BookStairs(Sculpture m) => m.Repeat(6, i => m.Group(() => m
        .Box(Gay[i], .72, .17, .5, soft: .03)
        .Box(Paper, .66, .11, .48, soft: 0).At(.04, .03, .02)).Turn(y: i * 16 - 30).At(i * .1 - .25, i * .17));

    // ---- vault

    public static void Bills(Sculpture m) => m
        .Repeat(9, i => m.Box(i % 2 == 0 ? Paper : White, .62, .1, .5, soft: .015).Turn(y: i * 37 % 30 - 15).At(Math.Sin(i) * .05, i * .1))
        .Rod(Red, .15, .04).At(.05, .9, .05)                                               // seal
        .Repeat(3, i => m.Box(Paper, .5, .08, .4, soft: .015).Turn(y: i * 25).At(.6, i * .08, .2));

    /// <summary>
    /// Lathe numbers are pairs of radius and height. The handle starts at .34, .12, exactly the rim
    /// of the red pad, and ends at radius 0 to close the top.
    /// </summary>
    public static void Stamp(Sculpture m) => m
        .Box(Paper, 1, .03, .8).Turn(y: 14)
        .Rod(Red, .34, .12)
        .Lathe(Oak, [.34, .12, .3, .24, .1, .34, .1, .6, .22, .76, .18, .94, 0, .98], round: 1);

    // ---- the dusty beyond

    public static void Broom(Sculpture m) => m
        .Ball(Dust, .7, .24, .5, 0)                                                        // dune
        .Group(() => m.Rod(Oak, .04, .8).Lathe(Yellow, [.08, .74, .24, 1.1, .26, 1.24]).Band(Red, .12, .07).At(0, .78)).Turn(z: -16).At(0, .1)
        .Look(-14, 18);

    /// <summary>
    /// Seven balls step .9 radians round an oval, from 0 to 5.4. That is just short of a full turn
    /// of 6.28, so the fluff closes without a doubled ball.
    /// </summary>
    public static void DustBunny(Sculpture m) => m
        .Repeat(7, i => m.Ball(Dust, .2).At(Math.Sin(i * .9) * .24, .3 + Math.Cos(i * .9) * .16, -.05))
        .Ball(Dust, .32).At(0, .32, .05)
        .Ball(Dust, .08, .26, .06).Turn(z: -14).At(.16, .78).Mirror()                      // ears
        .Dot(Ink, .04, .05, .02).At(.11, .38, .35).Mirror()
        .Ball(Pink, .04).At(0, .3, .37)
        .Look(-16, 12);

    // ---- sofa

    public static void Cushions(Sculpture m) => m.Repeat(3, i => m.Group(() => m
        .Puff(new Paint[] { Plum, Teal, Pink }[i], .36, [-.5, -.5, 0, -.44, .5, -.5, .44, 0, .5, .5, 0, .44, -.5, .5, -.44, 0], 1).Turn(x: -90)
        .Ball(Gold, .07).At(.45, 0, .45).Around(4), 1 - i * .14).Turn(y: i * 24).At(0, .16 + i * .26));

    /// <summary>
    /// The big coin, its rim and its star are stood upright first and tilted as one group
    /// afterwards. The rod is .12 thick, so the rim at z .12 and the star at .13 sit on its front
    /// face.
    /// </summary>
    public static void HugeCoin(Sculpture m) => m
        .Rod(Gold, .42, .1).At(.4, 0, .2)
        .Group(() => m.Rod(Gold, .52, .12).Turn(x: 90).Ring(Gold, .44, .035).At(0, 0, .12).Star(Yellow, .26).At(0, 0, .13)).Turn(x: -14, z: 10).At(-.1, .52, -.15)
        .Look(-20, 18);

    /// <summary>
    /// The ink rods are .13 high against the button's .12, so their tops show as holes. Tilting a
    /// radius of .5 by 34 degrees lowers its edge by about .28, which the final lift makes up.
    /// </summary>
    public static void ShirtButton(Sculpture m) => m.Group(() => m
        .Rod(Teal, .5, .12).Ring(Teal, .46, .05).Turn(x: 90).At(0, .12)
        .Rod(Ink, .07, .13).At(.13, 0, .13).Around(4)).Turn(x: 34).At(0, .28);
}

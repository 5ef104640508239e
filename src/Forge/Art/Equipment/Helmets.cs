/*
 * Draws the helmets, one method per design, listed in order in All. Horned, Plumed, Sunrise and
 * Stag put Dome on top of Face; SleepingWyrm uses Face under its own skull, and Bucket, Diver and
 * ThinkingCap are built from scratch. Each design sets the view first and then adds its parts to
 * the same sculpture. The front is towards positive z, and paired parts are modelled on one side
 * and doubled with Mirror.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// Face lines the helmet with a dark wall of radius .42, inside the guards at .48, so the openings
/// look deep. Its gap argument sets only the lower opening; the slit for the eyes is fixed at 130
/// degrees.
/// </summary>
static class Helmets
{
    /// <summary>One helmet for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Bucket, Horned, Plumed, Diver, Sunrise, Stag, ThinkingCap, SleepingWyrm];

    /// <summary>
    /// The bucket is upside down: its wide mouth is at the bottom and the closed end at y .46. The
    /// eye holes are moved forward and then turned by 25 degrees, so they follow the round wall.
    /// The drop has the same turn but no Mirror, and hangs below one eye only. The grip grows from
    /// its foot, so turned by 90 degrees it runs from x .17 to -.17, centred on the handle.
    /// </summary>
    static void Bucket(Sculpture m, Tier t) => m.Look(-24, 8)
        .Lathe(t.Metal, [.53, -.46, .57, -.44, .57, -.37, .52, -.35, .43, .42, .4, .46, 0, .46])
        .Band(t.Metal, .48, .07).At(0, .2)
        .Disc(Ink, .12, .05).At(0, -.02, .45).Turn(y: 25).Mirror()
        .Ball(Aqua, .06, .13, .04).At(0, -.2, .5).Turn(y: 25)                                  // the last drop
        .Tube(Iron, .035, [.56, -.2, 0, .52, -.3, .4, 0, -.36, .66, -.52, -.3, .4, -.56, -.2, 0])
        .Rod(t.Trim, .07, .34).Turn(z: 90).At(.17, -.33, .57);

    /// <summary>
    /// The horns are written out one by one because they differ: one rises to y .8, the other bends
    /// down to -.4. Mirror would make them equal. The wide gap of 110 degrees leaves room for the
    /// nose guard.
    /// </summary>
    static void Horned(Sculpture m, Tier t) => m.Look(-24, 10)
        .Face(t.Metal, 110)
        .Dome(t.Metal, t.Trim)
        .Box(t.Trim, .13, .4, .1, .8).At(0, -.32, .44)
        .Tube(Cream, .15, [.4, .12, 0, .74, .16, 0, .84, .48, 0, .7, .8, 0], .02)
        .Tube(Cream, .15, [-.4, .12, 0, -.76, .2, 0, -.88, -.1, .04, -.66, -.4, .08], .02);    // it didn't listen

    /// <summary>
    /// The ridges are two chevrons .14 apart. The upper one lies at smaller z, .42 against .47 at
    /// its ends, because the dome curves back as it rises. The feather's ball sits at the end of
    /// its tube to round it off.
    /// </summary>
    static void Plumed(Sculpture m, Tier t) => m.Look(-28, 10)
        .Face(t.Metal, 40)
        .Dome(t.Metal, t.Trim)
        .Repeat(2, i => m.Tube(Gold, .045, [-.17, i * .14 + .13, .47 - i * .05, 0, i * .14 + .23, .49 - i * .07, .17, i * .14 + .13, .47 - i * .05]))   // one rank
        .Tube(t.Cloth, .1, [.04, .46, 0, .16, .66, 0, .04, .86, 0, -.24, .88, 0, -.46, .7, 0], .19).Scale(1, 1, .7)
        .Ball(t.Cloth, .2, .2, .14).At(-.46, .69);

    /// <summary>
    /// The window is built in layers towards the viewer: frame at z .38, glass at .53, fish at .56
    /// and its tail at .57. Putting the fish behind the glass disc's depth would let the disc cover
    /// it. The side window is turned to face along x and then mirrored.
    /// </summary>
    static void Diver(Sculpture m, Tier t) => m.Look(-28, 8)
        .Lathe(t.Trim, [.54, -.46, .56, -.38, .46, -.3])
        .Ball(t.Metal, .5).At(0, .08)
        .Disc(t.Trim, .33, .16).At(0, .06, .38)
        .Disc(new(0x2f6f9f, Finish.Glass), .25, .03).At(0, .06, .53)
        .Ball(Orange, .13, .09, .05).At(-.02, .06, .56)
        .Plate(Orange, .05, [0, 0, .11, .09, .11, -.09]).At(.08, .06, .57)
        .Disc(t.Trim, .17, .12).Turn(y: 90).At(.44, .1).Mirror()
        .Lathe(t.Trim, [.12, .5, .12, .64, .07, .68]);

    /// <summary>
    /// Each ray is first raised by .44 and then turned, so the seven swing round a common centre in
    /// steps of 30 degrees, from -90 to 90. Even rays are .46 long, odd ones .34. The shift to z
    /// -.05 sets them slightly behind the helmet.
    /// </summary>
    static void Sunrise(Sculpture m, Tier t) => m.Look(-24, 8)
        .Repeat(7, i => m.Plate(i % 2 == 0 ? t.Trim : Yellow, .1, [-.14, 0, .14, 0, 0, .46 - i % 2 * .12]).At(0, .44).Turn(z: i * 30 - 90).At(0, .06, -.05))
        .Face(t.Metal, 40)
        .Dome(t.Metal, t.Trim)
        .Jewel(t, .1, 0, .2, .46);

    /// <summary>
    /// Both tubes of an antler are in one group, so a single Mirror doubles them together. The line
    /// is strung at y .96 between x -.58 and .58, where the antlers pass at that height; moving
    /// them leaves it hanging free. The washing and its spots are placed by hand below it.
    /// </summary>
    static void Stag(Sculpture m, Tier t) => m.Look(-16, 8)
        .Face(t.Metal, 80)
        .Dome(t.Metal, t.Trim)
        .Group(() => m
            .Tube(t.Trim, .1, [.28, .38, 0, .58, .54, 0, .66, .78, 0, .56, 1.04, 0], .05)
            .Tube(t.Trim, .07, [.56, .55, 0, .82, .6, 0, .9, .8, 0], .03)).Mirror()
        .Fine(() => m.Tube(Cream, .025, [-.58, .96, 0, .58, .96, 0]))                                      // washing day
        .Plate(White, .08, [-.3, .18, .3, .18, .28, -.04, .08, -.18, -.08, -.18, -.28, -.04], .02).At(0, .8, .02)
        .Box(Red, .62, .07, .1).At(0, .92, .02).Fine(() => m.Repeat(3, i => m.Dot(Red, .055, .055, .02).At(i * .16 - .16, .83 - i % 2 * .1, .06)));

    /// <summary>
    /// The bulb starts at y .48, just above the two socket rings at .34 and .43. The orange wire
    /// lies at about z .3, slightly outside the bulb's radius of .29, so that the bulb doesn't hide
    /// it.
    /// </summary>
    static void ThinkingCap(Sculpture m, Tier t) => m.Look(-24, 8)
        .Lathe(Ink, [.4, -.42, .42, -.06])
        .Ball(t.Metal, .5, .46, 0, 0).At(0, -.08)
        .Band(t.Trim, .53, .1).At(0, -.11)
        .Puff(t.Cloth, .2, [-.24, .06, .24, .06, .22, -.24, 0, -.38, -.22, -.24]).Turn(y: 90).At(.46, -.08, .06).Mirror()
        .Repeat(2, i => m.Band(Steel, .17, .1).At(0, .34 + i * .09))
        .Lathe(Light, [.13, .48, .15, .54, .29, .72, .28, .88, .16, 1, 0, 1.03], round: 1)
        .Tube(Orange, .03, [-.1, .56, .2, -.12, .78, .3, -.04, .7, .31, .04, .78, .31, .12, .7, .3, .1, .56, .2]);

    /// <summary>
    /// The snout's profile is modelled upwards, and the turn about x makes it point forward, to z
    /// .34 + .46 = .8. Scale comes after the turn so that it flattens the snout from top to bottom;
    /// before it, the same numbers would shorten it. The nostrils at z .745 depend on that length.
    /// The two spikes on the head lean by 28 and -8 degrees.
    /// </summary>
    static void SleepingWyrm(Sculpture m, Tier t) => m.Look(-20, 12)
        .Face(t.Trim.Times(1.5), 70)
        .Ball(t.Metal, .5, .54, 0, 0)
        .Lathe(t.Metal, [.3, 0, .28, .24, .2, .42, 0, .46], 8, 1).Turn(x: 90).Scale(1, .6, 1).At(0, .03, .34)     // its snout shades the eyes
        .Fine(() => m.Dot(Ink, .03, .04, .03).Turn(y: 10).At(.1, .1, .745).Mirror())
        .Tube(Ink, .035, [.11, .36, .4, .21, .27, .43, .32, .35, .27]).Mirror()
        .Tube(Yellow, .12, [.26, .4, -.05, .44, .62, -.16, .5, .92, -.4], .02).Mirror()
        .Plate(t.Trim.Times(1.9), .07, [0, -.16, .36, -.1, .24, .04, .44, .2, .24, .2, .3, .44, 0, .2]).At(.44, .1, -.05).Mirror()
        .Repeat(2, i => m.Lathe(Yellow, [.12, 0, 0, .3], 4).At(0, .5).Turn(x: 28 - i * 36));

    /// <summary>Cheek guards below a slit for the eyes. The front between them stays open by `gap` degrees.</summary>
    static Sculpture Face(this Sculpture m, Paint paint, double gap) => m.Lathe(Ink, [.42, -.42, .42, .04])
        .Lathe(paint, [.45, -.46, .48, -.43, .48, -.14], gap: gap).Lathe(paint, [.48, -.15, .48, .03], gap: 130);

    /// <summary>
    /// The rim stays at the origin and is wider than both dome and cheek guards, .52 against .485
    /// and .48. It covers the seam where the top of Face, at y .03, meets the dome, so a change to
    /// either height or radius can lay that seam bare.
    /// </summary>
    static Sculpture Dome(this Sculpture m, Paint paint, Paint rim) => m.Ball(paint, .485, .57, 0, 0).Band(rim, .52, .1);
}

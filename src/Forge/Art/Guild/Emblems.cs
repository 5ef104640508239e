/*
 * Models the guild emblems and photographs each as a 128 pixel picture. The table holds builders,
 * some of them borrowed from other classes, and Pictures turns each position into a file number. A
 * builder usually sets the view with Look first and then adds parts from simple solids. Parts that
 * must move as one are put in a Group, because At, Turn and Mirror affect only the part or group
 * before them.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Emblems for the badges of guilds. They are only shown as small pictures.</summary>
static class Emblems
{
    /// <summary>The emblems, in the order of their numbers.</summary>
    static readonly Action<Sculpture>[] All =
    [
        CrossedSpoons, BraveDuckling, WingedAnvil, SleepingCat, Provisions.Teapot, LuckyBoot, BentCrown, OwlInHat, DragonWithCake, SevenKeys, SunflowerShield,
        MoonAndLadle, Monsters.Get("goose"), SwordInSofa, GoldenBroom, InvisibleLion,
    ];

    /// <summary>
    /// Numbers start at 1, unlike those of the borders, so the first entry becomes FirmCenter-1.
    /// Add new emblems at the end: an insertion further up would give all later pictures another
    /// number.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Pictures() => All.Select((build, i) => PictureArt.Photo($"FirmBadge/Center/FirmCenter-{i + 1}", 128, build, near: 1.5));

    /// <summary>
    /// The left spoon leans right by 40 degrees and the right one leans left, so the handles cross.
    /// The second is .1 further forward, which keeps the two from cutting through each other.
    /// </summary>
    static void CrossedSpoons(Sculpture m) => m.Look(0, 0)
        .Repeat(2, i => m.Group(() => m.Rod(Steel, .06, 1).Ball(Steel, .22, .29, .08).At(0, 1.1)).Turn(z: i * 80 - 40).At(i * .68 - .34, 0, i * .1));

    /// <summary>
    /// The cape hangs behind the body at depth -.34. The sword is built upright as a group with its
    /// guard near the origin, then tilted outwards by 24 degrees and put at the duckling's side.
    /// </summary>
    static void BraveDuckling(Sculpture m) => m.Look(-24, 8)
        .Puff(Red, .12, [0, 0, .5, -.5, .66, -.94, 0, -.8, -.66, -.94, -.5, -.5], 1).At(0, .8, -.34)
        .Ball(Yellow, .42, .38, .42).At(0, .36).Ball(Yellow, .34).At(0, .94, .08)
        .Lathe(Orange, [.13, 0, .1, .12, 0, .26], 6).Turn(x: 95).Scale(1, .6, 1).At(0, .9, .36).Dot(Ink, .055, .07, .03).At(.14, 1.02, .38).Mirror()
        .Box(Ink, .18, .05, .04).Turn(z: 24).At(.15, 1.11, .38).Mirror().Tube(Red, .07, [-.26, .68, .2, 0, .62, .38, .26, .68, .2])
        .Group(() => m.Plate(Pale, .12, [-.09, 0, .09, 0, .09, .7, 0, .84, -.09, .7]).At(0, .16).Box(Oak, .36, .1, .14).At(0, .1)
            .Rod(Oak, .06, .2).At(0, -.08)).Turn(z: -24).At(.46, .34, .3);

    /// <summary>
    /// The horn is made standing up and turned by 90 degrees, so its tip points left and ends at
    /// about x = -.8. The wings sit behind the body, and only one is described; Mirror gives the
    /// other.
    /// </summary>
    static void WingedAnvil(Sculpture m) => m.Look(-14, 8)
        .Puff(White, .14, [0, 0, .1, .3, .3, .56, .66, .7, .58, .48, .66, .38, .5, .24, .52, .12, .34, .02, .24, -.14], 1).At(.3, .62, -.14).Mirror()
        .Box(Iron, .8, .2, .56, .8).Box(Iron, .42, .3, .4).At(0, .16).Box(Steel, .9, .32, .54, 1.06).At(.06, .44)
        .Lathe(Steel, [.22, 0, .18, .16, 0, .46], 8).Turn(z: 90).At(-.34, .61);

    /// <summary>
    /// Tube lists hold points of three coordinates. The middle point of each eye is .05 lower than
    /// its ends, which draws a closed lid. The stripes move .2 sideways and follow the back from
    /// behind to the front.
    /// </summary>
    static void SleepingCat(Sculpture m) => m.Look(-20, 26)
        .Ball(Orange, .62, .3, .5).At(0, .28).Repeat(3, i => m.Tube(0xc9662a, .05, [-.1 + i * .2, .5, -.26, .06 + i * .2, .6, 0, 0 + i * .2, .44, .34]))
        .Ball(Orange, .31, .27, .28).At(-.34, .34, .34).Lathe(Orange, [.1, 0, 0, .2], 4).Turn(z: 16).At(-.52, .54, .32)
        .Lathe(Orange, [.1, 0, 0, .2], 4).Turn(z: -16).At(-.2, .56, .3)
        .Ball(White, .12, .08, .08).At(-.36, .24, .6).Ball(Pink, .035).At(-.36, .3, .66)
        .Repeat(2, i => m.Tube(Ink, .022, [-.06, 0, 0, 0, -.05, .02, .06, 0, 0]).At(-.48 + i * .24, .39, .6))
        .Tube(Orange, .11, [.5, .16, -.1, .62, .12, .36, .3, .1, .62, 0, .1, .62], .09).Ball(White, .1).At(0, .1, .62);

    /// <summary>
    /// The opening and the clover are wrapped in groups because At, Turn and scaling have to take
    /// in the whole shape. The clover is reduced to .62 and turned by 14 degrees on the front of
    /// the boot.
    /// </summary>
    static void LuckyBoot(Sculpture m) => m.Look(-24, 12)
        .Boot(Leather).Plate(Dark, .42, [-.28, -.02, .58, -.02, .64, .1, -.28, .1]).Box(Dark, .26, .12, .4).At(-.14, -.1).Group(() => m.Opening(Pale, .3)).At(-.03, .8)
        .Group(() => m.Clover(Leaf), .62).Turn(y: 14).At(-.02, .56, .34);

    /// <summary>A crown that somebody sat on.</summary>
    static void BentCrown(Sculpture m) => m.Look(-14, 14, 8)
        .Lathe(Gold, [.5, 0, .54, .04, .54, .24, .5, .28, .44, .28, .44, .04])
        .Repeat(7, i => m.Group(() => m.Lathe(Gold, [.19, 0, 0, .42], 4).Scale(1, 1, .4).Ball(i % 2 == 0 ? Ruby : Sapphire, .085).At(0, .44))
            .Turn(x: i == 0 ? 74 : i == 6 ? 24 : -4).At(0, .24, .49).Turn(y: i * 360 / 7 + 18))
        .Gem(Emerald, .11).At(0, .14, .54);

    /// <summary>
    /// The pupils lie .08 further forward than the whites, or they would be buried in them. The
    /// beak's profile runs to a negative height, so it points down. The hat starts at 1.16, below
    /// the top of the head at 1.28, and therefore looks worn; its band is slightly wider than the
    /// hat to stay visible.
    /// </summary>
    static void OwlInHat(Sculpture m) => m.Look(-14, 8)
        .Ball(Wood, .44, .52, .38).At(0, .46).Ball(Cream, .3, .36, .2).At(0, .36, .24).Ball(Wood, .4, .34, .36).At(0, .94)
        .Dot(White, .2, .2, .08).At(.17, .96, .28).Mirror().Dot(Ink, .1, .11, .04).At(.15, .96, .36).Mirror().Lathe(Orange, [.08, 0, 0, -.2], 4).At(0, .9, .4)
        .Puff(Oak, .14, [0, .16, .14, 0, .1, -.4, 0, -.56, -.08, -.2]).Turn(z: 10).At(.42, .6, .06).Mirror()
        .Repeat(2, i => m.Ball(Orange, .12, .06, .12).At(i * .3 - .15, 0, .22))
        .Lathe(Coal, [.5, 0, .5, .06, .3, .08, .32, .5, 0, .52]).At(0, 1.16).Band(Red, .325, .12).At(0, 1.24);

    /// <summary>
    /// Cake and icing share the same gap and turn, so the missing slice lines up in both; change
    /// them together. The cherries are moved .4 out, turned about the cake's axis and only then
    /// carried to its centre. The spikes run down the back: their height drops by .03 times i
    /// squared, from 1.24 to .97, while they tilt from 0 to -78 degrees.
    /// </summary>
    static void DragonWithCake(Sculpture m) => m.Look(-26, 8)
        .Plate(Orange, .06, [0, 0, .06, .44, .3, .74, .44, .5, .62, .56, .62, .32, .8, .3, .66, .06, .3, -.1], .01).Turn(y: 16).At(.26, .72, -.24).Mirror()
        .Ball(0xc7443a, .4, .36, .38).At(0, .92).Puff(0xc7443a, .5, [-.26, -.12, .26, -.12, .3, .06, .18, .16, -.18, .16, -.3, .06]).At(0, .78, .4)
        .Ball(0xc7443a, .08, .07, .08).At(.12, .94, .56).Mirror().Dot(Ink, .03, .04, .02).At(.12, .94, .64).Mirror()
        .Repeat(4, i => m.Lathe(White, [.045, 0, 0, -.11], 4).At(i * .13 - .195, .7, .62))
        .Tube(Cream, .07, [.2, 1.18, 0, .26, 1.34, -.12, .24, 1.46, -.3], .01).Mirror()
        .Repeat(4, i => m.Lathe(Orange, [.09, 0, 0, .22], 4).Turn(x: -i * 26).At(0, 1.24 - i * i * .03, .14 - i * .14))
        .Dot(White, .12, .14, .05).At(.18, 1.06, .3).Mirror().Dot(Ink, .065, .09, .03).At(.17, 1.05, .35).Mirror()
        .Lathe(Pink, [.5, 0, .54, .05, .52, .32, .44, .36, 0, .36], gap: 70).Turn(y: 20).At(0, -.02, .3)
        .Lathe(White, [.56, .26, .56, .38, .4, .42, 0, .42], gap: 70).Turn(y: 20).At(0, -.02, .3)    // a slice is gone
        .Repeat(4, i => m.Ball(Red, .08).At(0, .43, .4).Turn(y: i * 62 + 100).At(0, 0, .3)).Ball(0xc7443a, .15, .13, .17).At(.54, .22, .42).Mirror();

    /// <summary>
    /// Every key is first hung 1.2 below the origin, then swung about it by -72 to 72 degrees, and
    /// last lifted to the ring's centre. Its eye thus ends up .42 from the centre, at the outer
    /// edge of the red ring (.36 + .06). Odd keys lie .1 further forward, so that neighbours can
    /// overlap.
    /// </summary>
    static void SevenKeys(Sculpture m) => m.Look(-8, 4)
        .Repeat(7, i => m.Group(() => m.Rod(i % 2 == 0 ? Gold : Steel, .055, .72).Ring(i % 2 == 0 ? Gold : Steel, .1, .05).At(0, .78)
                .Box(i % 2 == 0 ? Gold : Steel, .2, .09, .1, soft: .02).At(.1, .02)
            .Box(i % 2 == 0 ? Gold : Steel, .15, .09, .1, soft: .02).At(.08, .19)).At(0, -1.2).Turn(z: i * 24 - 72).At(0, .5, i % 2 * .1))
        .Ring(Red, .36, .06).At(0, .5, .06);

    /// <summary>
    /// Twelve petals at 30 degrees fill the circle. The odd ones are .03 further forward, so
    /// overlapping petals do not share a plane. The dark middle comes further forward still and
    /// covers their inner ends.
    /// </summary>
    static void SunflowerShield(Sculpture m) => m.Look(-14, 6)
        .Plate(Blue, .16, [0, .72, .32, .64, .62, .7, .6, .05, .38, -.48, 0, -.82, -.38, -.48, -.6, .05, -.62, .7, -.32, .64], .05, 1)
        .Repeat(12, i => m.Puff(i % 2 == 0 ? Yellow : Orange, .12, [0, .2, .12, .34, 0, .6, -.12, .34], 1).Turn(z: i * 30).At(0, .06, .1 + i % 2 * .03))
        .Dot(Dark, .27, .27, .12).At(0, .06, .14);

    /// <summary>
    /// The crescent is made of two tubes that start at the same point on the left and thin out
    /// towards the upper and lower tips; the ball hides the joint. The ladle's bowl is the lower
    /// half of a ball with a nearly flat disc of soup just above its rim, all in one group so that
    /// the tilt keeps them together.
    /// </summary>
    static void MoonAndLadle(Sculpture m) => m.Look(-10, 4)
        .Group(() => m.Tube(Yellow, .22, [-.42, 0, 0, -.38, .34, 0, -.12, .62, 0, .3, .7, 0], .02))
        .Group(() => m.Tube(Yellow, .22, [-.42, 0, 0, -.38, -.34, 0, -.12, -.62, 0, .3, -.7, 0], .02))
        .Ball(Yellow, .22).At(-.42, 0).Tube(Ink, .028, [-.44, .14, .2, -.36, .09, .22, -.28, .14, .19]).Dot(Pink, .07, .06, .03).At(-.42, -.04, .2)   // asleep
        .Group(() => m.Rod(Steel, .06, 1.1).Tube(Steel, .06, [0, 1.08, 0, .02, 1.24, 0, .14, 1.2, 0]).Ball(Steel, .26, .24, .26, -90, 0).At(0, .04, .04)
            .Lathe(Orange, [.24, 0, 0, .02]).At(0, .05, .04)).Turn(z: -16).At(.14, -.5, .26);

    /// <summary>
    /// The blade starts at .48 while the cushions reach up to .56, so its end disappears between
    /// them and it looks stuck. Blade, guard, grip and pommel share a group and tilt by the same 8
    /// degrees.
    /// </summary>
    static void SwordInSofa(Sculpture m) => m.Look(-24, 14)
        .Box(Red, 1.4, .34, .66, soft: .07).At(0, .12).Box(Red, 1.42, .62, .2, 1, .07).Turn(x: -8).At(0, .36, -.24)
        .Box(0xe8705e, .6, .14, .5, soft: .05).At(.31, .42, .06).Mirror()
        .Box(Red, .2, .42, .66, soft: .07).At(.7, .26, .04).Mirror().Box(Gold, .1, .14, .1).At(.58, 0, .24).Mirror()
        .Group(() => m.Plate(Steel, .08, [-.1, 0, .1, 0, .1, .6, -.1, .6]).Box(Gold, .46, .11, .16, soft: .04).At(0, .56).Rod(Blue, .065, .3).At(0, .62)
            .Ball(Gold, .1).At(0, .98)).Turn(z: 8).At(0, .48, .1);

    /// <summary>
    /// The five bristles spread from .1 to .28 on either side of the middle. Their lower ends come
    /// forward by .18, .24, .3, .24 and .18, which follows the round front of the broom.
    /// </summary>
    static void GoldenBroom(Sculpture m) => m.Look(-10, 0, -38)
        .Rod(Gold, .06, 1.2).Lathe(Yellow, [.36, -.62, .38, -.56, .14, 0, .12, .05]).Band(Red, .16, .12).At(0, -.05)
        .Repeat(5, i => m.Tube(0xd99a2a, .02, [i * .05 - .1, -.08, .14, i * .14 - .28, -.6, .3 - Math.Abs(i - 2) * .06]));

    /// <summary>An invisible lion. His mane gives him away.</summary>
    static void InvisibleLion(Sculpture m) => m.Look(-8, 4)
        .Repeat(14, i => m.Puff(i % 2 == 0 ? Orange : 0xc9662au, .24, [0, .44, .2, .56, .12, .84, -.04, .98, -.14, .74, -.2, .56], 1).Turn(z: i * 360.0 / 14).At(0, 0, i % 2 * -.06))
        .Dot(White, .15, .17, .06).At(.19, .13, .1).Mirror().Dot(Ink, .075, .1, .04).At(.17, .12, .16).Mirror()
        .Puff(Pink, .16, [0, -.14, .16, .05, -.16, .05], 1).At(0, -.12, .12)
        .Tube(White, .03, [.16, -.16, .1, .42, -.12, .14]).Mirror().Tube(White, .03, [.15, -.23, .1, .4, -.27, .14]).Mirror();
}

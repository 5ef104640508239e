/*
 * Builds eight potions on a Sculpture from the caller, which chooses a builder from All. Four
 * builders start with Corked, which sets the view and adds the glass neck, cork and trim, and then
 * add a body whose shoulder meets the neck near y 0. The other four call Look themselves and shape
 * their own neck. Lathe profiles are pairs of radius and height, and decorations stand at a z
 * close to the body's radius at that height.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Potions
{
    /// <summary>One potion for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All =
        [WatchfulSoup, BothWays, Raspberry, GullBottle, ProudBottle, DewDrop, KnottedBottle, CoughSyrup];

    /// <summary>The neck of a bottle with its cork.</summary>
    static Sculpture Corked(this Sculpture m, Tier t) => m.Look(-10, 12, 10)
        .Lathe(Glass, [.2, -.05, .13, .08, .12, .22], round: 1).Lathe(Pale, [.1, .23, .13, .43]).Band(t.Trim, .18, .08).At(0, .03)
        .Fine(() => m.Band(White, .17, .08).At(0, .2));

    /// <summary>
    /// The eyes are placed one by one, as both pupils are shifted by .02 to the right and .02 down;
    /// Mirror would turn one of them the other way. The whites reach z .45, where the pupils lie.
    /// </summary>
    static void WatchfulSoup(Sculpture m, Tier t) => m.Corked(t).Lathe(t.Gem, [.3, -.54, .44, -.46, .47, -.26, .36, -.04, .2, .02], round: 1)
        .Ball(White, .14, .15, .08).At(.17, -.2, .37).Ball(White, .12, .13, .08).At(-.15, -.16, .37).Dot(Ink, .065, .07, .03).At(-.13, -.18, .45)
        .Dot(Ink, .07, .08, .03).At(.19, -.22, .45)
        .Fine(() => m.Ball(Orange, .1, .07, .05).At(-.14, -.42, .39).Ball(Leaf, .07, .05, .05).At(.12, -.44, .41).Ball(Red, .07, .07, .05).At(-.34, -.3, .3));

    /// <summary>
    /// The second sign is the first with its x values negated, so the two point opposite ways. Each
    /// has its own paint, height and tilt, and both must stay in front of the body's radius of .36.
    /// </summary>
    static void BothWays(Sculpture m, Tier t) => m.Corked(t).Lathe(t.Gem, [.24, -.52, .34, -.46, .36, -.14, .22, 0], round: 2)
        .Plate(Wood, .08, [-.16, -.09, .3, -.09, .46, .02, .3, .13, -.16, .13], .02).Turn(z: 8).At(.08, -.1, .36)
        .Plate(Pale, .08, [.16, -.09, -.3, -.09, -.46, .02, -.3, .13, .16, .13], .02).Turn(z: 6).At(-.08, -.36, .38);

    /// <summary>
    /// Three rows of seven balls cover the body. The sine makes the rows bulge with it, at
    /// distances of about .246, .306 and .195 from the axis. Each row is turned 25 degrees more
    /// than the last, close to half of the 51.4 between neighbours, so the balls interlock. The
    /// leaves are tipped by 104, just past level, before they are spread by 72 each.
    /// </summary>
    static void Raspberry(Sculpture m, Tier t) => m.Corked(t).Lathe(t.Gem, [.14, -.54, .3, -.46, .3, -.38, .44, -.26, .34, -.14, .38, -.04, .2, .02])
        .Fine(() => m.Repeat(3, row => m.Ball(t.Gem, .155).At(0, row * .17 - .4, .23 + .08 * Math.Sin(row * 1.7 + .2)).Around(7).Turn(y: row * 25)))
        .Repeat(5, i => m.Plate(Leaf, .05, [-.06, 0, .06, 0, .13, .22, 0, .46, -.13, .22], .02).Turn(x: 104).At(0, .14, .06).Turn(y: i * 72))
        .Plate(Yellow, .09, [.02, .3, -.16, -.04, -.03, -.04, -.08, -.3, .16, .08, .03, .08, .12, .3], .02).At(0, -.24, .42);

    /// <summary>
    /// The cork's top is at .3 and the gull's body reaches down to .28, so the bird sits on it
    /// without a gap. A turn of 100 points the beak left and slightly down. The wave's z grows from
    /// .2 to .46 towards the middle to follow the round bottle.
    /// </summary>
    static void GullBottle(Sculpture m, Tier t) => m.Look(-10, 12, 10).Lathe(t.Gem, [.2, -.58, .4, -.55, .47, -.36, .4, -.18, .15, -.04, .13, .2], round: 1)
        .Lathe(Pale, [.13, .18, .15, .3]).Band(t.Trim, .19, .09).At(0, .04)
        .Ball(White, .21, .14, .15).At(.03, .42).Ball(White, .12).At(-.13, .56, .03).Lathe(Orange, [.055, 0, 0, .17], 5).Turn(z: 100).At(-.22, .56, .03)
        .Plate(Stone, .08, [-.12, .06, .1, .1, .4, .08, .1, -.08]).At(.06, .44, .13).Dot(Ink, .025, .035, .02).At(-.16, .59, .14)
        .Tube(White, .05, [-.42, -.36, .2, -.2, -.26, .42, 0, -.38, .46, .2, -.26, .42, .42, -.36, .2]);

    /// <summary>
    /// The gold frame is larger than the dark lens but thinner, so its front stays .02 behind and
    /// it shows just as a rim. The lens and frame are drawn for one side and mirrored inside the
    /// group, before the group moves forward to .42.
    /// </summary>
    static void ProudBottle(Sculpture m, Tier t) => m.Corked(t).Lathe(t.Gem, [.2, -.54, .24, -.48, .34, -.28, .47, -.1, .28, .04], round: 2)
        .Group(() => m.Plate(Ink, .1, [.06, .12, .38, .14, .38, 0, .28, -.11, .14, -.1, .07, 0], .02, 1).Mirror()
            .Fine(() => m.Plate(Gold, .06, [.02, .16, .42, .18, .42, -.02, .3, -.16, .12, -.14, .04, 0], .02, 1).Mirror())).At(0, -.18, .42)
        .Fine(() => m.Tube(White, .03, [-.1, -.4, .33, .02, -.42, .34, .12, -.36, .34]));

    /// <summary>A drop between two leaves, under a rising sun.</summary>
    static void DewDrop(Sculpture m, Tier t) => m.Look(-10, 12, 10).Lathe(t.Gem, [.2, -.54, .38, -.46, .42, -.24, .3, .0, .13, .12, .12, .24], round: 1)
        .Band(t.Trim, .17, .08).At(0, .1)
        .Puff(t.Metal, .12, [0, 0, .28, .02, .48, .22, .54, .5, .58, .74, .36, .6, .14, .36], 2).At(.06, -.6, .22).Mirror()
        .Plate(Yellow, .1, [.. Enumerable.Range(0, 16).SelectMany(i => new[] { Math.Sin(i * Math.PI / 8) * (.26 - i % 2 * .09), Math.Cos(i * Math.PI / 8) * (.26 - i % 2 * .09) })], .02)
            .At(0, .44).Fine(() => m.Disc(Orange, .13, .05).At(0, .44, .04));

    /// <summary>
    /// The neck is one tube that starts inside the body at y -.14. Its z goes from .1 to -.08 and
    /// back to .14, which takes it behind and then in front of itself. The cork is placed at the
    /// tube's last point, (.16, .46, .02), so the two must move together.
    /// </summary>
    static void KnottedBottle(Sculpture m, Tier t) => m.Look(-10, 12, 10).Lathe(t.Gem, [.4, -.52, .46, -.46, .34, -.22, .12, -.08], round: 1)
        .Tube(t.Gem, .09, [0, -.14, 0, .06, .04, .06, .26, .16, .1, .2, .4, 0, -.1, .4, -.08, -.22, .2, 0, -.04, .06, .14, .14, .16, .1, .16, .46, .02])
        .Rod(Pale, .09, .14, .11).Turn(z: -8).At(.16, .46, .02);

    /// <summary>
    /// The box runs from -.52 to .08 and the neck starts at .06, so no gap shows. The label lies on
    /// the front at z .22 with its flame before it. The spoon is a group, so handle and bowl lean
    /// together around the handle's foot.
    /// </summary>
    static void CoughSyrup(Sculpture m, Tier t) => m.Look(-10, 12, 10).Box(t.Gem, .76, .6, .44, soft: .09).At(0, -.52).Lathe(t.Gem, [.3, .06, .13, .14, .13, .26])
        .Band(t.Trim, .18, .1).At(0, .16)
        .Box(t.Cloth, .6, .36, .03).At(0, -.42, .22).Puff(Flame, .08, [-.1, -.12, .1, -.12, .14, 0, .02, .2, -.05, .06, -.13, .08], 1).At(0, -.25, .26)
        .Puff(Flame, .14, [-.11, 0, .11, 0, .16, .14, .02, .36, -.06, .18, -.16, .22], 1).At(0, .24)
        .Group(() => m.Rod(Steel, .045, 1.05).Ball(Steel, .16, .2, .07).At(0, 1.16)).Turn(z: -22).At(.16, -.52, .3);
}

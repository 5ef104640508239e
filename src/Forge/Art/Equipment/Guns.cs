using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// The barrel points up, the grip to the right.
static class Guns
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All =
        [CorkPopper, Megaphone, LightningRod, Lighthouse, PenNib, AcornCannon, ClockworkGun, BiscuitTin];

    static Sculpture Hold(this Sculpture m, Paint wood, Paint trim) => m.Look(-14, 8, -62)
        .Puff(wood, .26, [-.1, .12, .14, .18, .24, -.06, .46, -.34, .42, -.48, .26, -.5, .06, -.24, -.1, -.08], 1)
        .Tube(trim, .03, [.08, .36, 0, .26, .36, 0, .32, .2, 0, .22, .06, 0]).Tube(trim, .03, [.1, .24, 0, .22, .2, 0]);

    static void CorkPopper(Sculpture m, Tier t) => m.Hold(t.Trim, Iron)
        .Lathe(new(0x5f9a4a, Finish.Glass), [.12, .02, .2, .06, .21, .5, .1, .72, .09, .9, .13, .92, .13, 1, .08, 1], round: 1).Band(Cream, .22, .28).At(0, .16)
        .Rod(Pale, .085, .3, .12).At(0, .94);

    static void Megaphone(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.12, -.04, .13, .4, .2, .62, .4, 1, .36, 1.02, .14, .7]).Band(t.Trim, .42, .08).At(0, .95)
        .Box(t.Cloth, .32, .42, .3, soft: .06).At(0, 0)
        .Repeat(2, i => m.Tube(Yellow, .035, [-.11, i * .14 + .08, .16, 0, i * .14 + .18, .16, .11, i * .14 + .08, .16]));

    static void LightningRod(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.1, -.06, .16, 0, .16, .3, .12, .34]).Band(t.Trim, .18, .08).At(0, .22)
        .Plate(new(0x8fd4ff, Finish.Glow), .12, [-.02, .2, .2, .66, .04, .66, .14, 1.16, -.2, .6, -.03, .6, -.16, .2], .03)
        .Ring(t.Metal, .17, .04).Turn(x: 90).At(0, .5);

    static void Lighthouse(Sculpture m, Tier t) => m.Look(-14, 8, -62)
        .Repeat(4, i => m.Rod(i % 2 == 0 ? White : t.Cloth, .21 - i * .02, .19, .19 - i * .02).At(0, i * .185 - .02))
        .Rod(t.Grip, .22, .06).At(0, .72).Rod(Light, .11, .16).At(0, .78).Lathe(t.Cloth, [.17, .92, .14, .98, 0, 1.1]);

    static void PenNib(Sculpture m, Tier t) => m.Hold(t.Cloth, t.Metal)
        .Lathe(t.Cloth, [.1, -.1, .17, -.04, .19, .36, .15, .44], round: 1).Band(t.Metal, .2, .09).At(0, .3)
        .Puff(t.Metal, .16, [-.12, .4, .12, .4, .2, .62, 0, 1.1, -.2, .62]).Dot(Ink, .045, .045, .03).At(0, .64, .07).Box(Ink, .02, .36, .02, soft: 0).At(0, .66, .06);

    static void AcornCannon(Sculpture m, Tier t) => m.Look(-14, 8, -62)
        .Tube(0xc8743a, .14, [0, .04, 0, .2, -.12, 0, .46, -.2, 0, .5, -.5, 0, .26, -.5, 0], .1)  // a squirrel's tail
        .Tube(t.Trim, .03, [.08, .36, 0, .26, .36, 0, .32, .2, 0, .22, .06, 0])
        .Lathe(Oak, [.15, -.06, .19, 0, .18, .5, .2, .54]).Band(t.Metal, .21, .09).At(0, .14)
        .Lathe(Wood, [.16, .5, .3, .58, .28, .7, .2, .72], round: 1).Lathe(new(0xe2a653, Finish.Satin), [.24, .66, .25, .82, .14, 1, .03, 1.04, 0, 1.12], round: 1)
        .Puff(Leaf, .07, [0, 0, .13, .02, .16, .14, .26, .2, .2, .32, .06, .3, -.03, .16]).Turn(z: 60).At(-.14, .34, .1);

    static void ClockworkGun(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.12, -.08, .16, -.04, .15, .4, .1, .46, .1, .9, .16, .96, .16, 1.02, .09, 1.02]).Band(t.Trim, .12, .08).At(0, .68)
        .Plate(t.Trim, .1, [.. Enumerable.Range(0, 32).SelectMany(i => new[] { Math.Sin(i * Math.PI / 16) * (i % 4 < 2 ? .26 : .2), Math.Cos(i * Math.PI / 16) * (i % 4 < 2 ? .26 : .2) })], .02).At(0, .2, .17)
        .Gem(t.Gem, .1).At(0, .2, .22)
        .Rod(t.Trim, .04, .2).At(0, -.26).Ring(t.Trim, .11, .045).At(.14, -.36).Mirror();

    static void BiscuitTin(Sculpture m, Tier t) => m.Hold(t.Grip, t.Trim)
        .Lathe(t.Metal, [.14, -.08, .24, 0, .24, .4, .18, .56, .3, .86, .36, 1, .28, 1.02, .16, .8]).Band(t.Trim, .37, .09).At(0, .92)
        .Rod(0xe0a868, .27, .12).Turn(x: 90).At(.02, .22, .2)
        .Repeat(5, i => m.Dot(Dark, .05, .05, .04).At(.02 + Math.Sin(i * 2.5) * .15, .22 + Math.Cos(i * 2.5) * .15, .32));
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Potions
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All =
        [SoupJar, BothWays, Raspberry, GullBottle, ProudBottle, DewDrop, KnottedBottle, CoughSyrup];

    /// The neck of a bottle with its cork.
    static Sculpture Corked(this Sculpture m, Tier t) => m.Look(-10, 12, 10)
        .Lathe(Glass, [.2, -.05, .21, 0, .13, .08, .12, .22], round: 1).Rod(Pale, .1, .18, .13).At(0, .25).Band(t.Trim, .18, .08).At(0, .03).Band(White, .17, .08).At(0, .2);

    static void SoupJar(Sculpture m, Tier t) => m.Look(-10, 12, 10)
        .Lathe(t.Gem, [.3, -.52, .4, -.46, .42, -.3, .42, 0, .3, .1], round: 1).Lathe(t.Cloth, [.46, .04, .36, .1, .36, .2, .3, .28, 0, .3]).Band(t.Grip, .38, .07).At(0, .1)
        .Ball(White, .13, .14, .08).At(.15, -.12, .36).Mirror().Dot(Ink, .05, .07, .03).At(-.11, -.14, .44).Dot(Ink, .05, .07, .03).At(.19, -.14, .44)
        .Ball(Orange, .08, .06, .05).At(-.2, -.36, .36).Ball(Leaf, .07, .05, .05).At(.1, -.4, .37);

    static void BothWays(Sculpture m, Tier t) => m.Corked(t).Lathe(t.Gem, [.2, -.52, .28, -.46, .28, -.1, .22, 0], round: 2)
        .Plate(Wood, .08, [-.2, -.1, .34, -.1, .54, .02, .34, .14, -.2, .14], .02).Turn(z: 8).At(.04, -.12, .3)
        .Plate(Pale, .08, [.2, -.1, -.34, -.1, -.54, .02, -.34, .14, .2, .14], .02).Turn(z: 6).At(-.04, -.38, .32);

    static void Raspberry(Sculpture m, Tier t) => m.Look(-10, 12, 10)
        .Ball(t.Gem, .34, .4, .34).At(0, -.14).Repeat(4, row => m.Ball(t.Gem, .13).At(0, row * .18 - .42, .2 + .14 * Math.Sin(row * 1.1 + .4)).Around(7).Turn(y: row * 25))
        .Repeat(5, i => m.Puff(Leaf, .05, [-.05, 0, .05, 0, .1, .2, 0, .36, -.1, .2]).Turn(x: 112).At(0, .2, .06).Turn(y: i * 72))
        .Tube(Yellow, .045, [0, .16, 0, .02, .4, 0]).Tube(Yellow, .045, [.02, .38, 0, .16, .34, 0]).Tube(Yellow, .045, [.14, .34, 0, .18, .58, 0]);

    static void GullBottle(Sculpture m, Tier t) => m.Look(-10, 12, 10).Lathe(t.Gem, [.2, -.52, .38, -.5, .46, -.28, .4, -.1, .22, 0], round: 2)
        .Lathe(Glass, [.2, -.05, .15, .04, .13, .14]).Band(t.Trim, .18, .08).At(0, .03)
        .Ball(White, .2, .15, .15).At(0, .26).Ball(White, .12).At(-.14, .42, .03).Lathe(Orange, [.05, 0, 0, .14], 5).Turn(z: 100).At(-.23, .42, .03)
        .Puff(Stone, .08, [-.12, .06, .1, .1, .36, .02, .1, -.08], 1).At(.04, .28, .14).Dot(Ink, .022, .03, .02).At(-.17, .45, .14)
        .Tube(White, .05, [-.4, -.26, .22, -.2, -.16, .42, 0, -.28, .46, .2, -.16, .42, .4, -.26, .22]);

    static void ProudBottle(Sculpture m, Tier t) => m.Corked(t).Lathe(t.Gem, [.18, -.52, .24, -.46, .34, -.2, .42, -.06, .3, .04], round: 2)
        .Tube(t.Metal, .055, [.34, -.02, 0, .62, -.1, 0, .54, -.36, 0, .26, -.38, .06]).Mirror()
        .Puff(t.Trim, .08, [0, .04, .16, .12, .16, -.12, 0, -.04], 0).At(0, -.04, .34).Mirror().Ball(t.Metal, .05).At(0, -.04, .38);

    static void DewDrop(Sculpture m, Tier t) => m.Look(-10, 12, 10).Lathe(t.Gem, [.1, -.5, .34, -.42, .4, -.2, .26, .08, .1, .28, .04, .36], round: 2)
        .Lathe(t.Trim, [.1, .26, .12, .32, .06, .42, 0, .54])
        .Repeat(5, i => m.Puff(i % 2 == 0 ? t.Cloth : Leaf, .08, [-.08, 0, .08, 0, .2, .24, 0, .52, -.2, .24]).Turn(x: 32).At(0, -.52, .16).Turn(y: i * 72));

    static void KnottedBottle(Sculpture m, Tier t) => m.Look(-10, 12, 10).Lathe(t.Gem, [.4, -.52, .46, -.46, .34, -.22, .12, -.08], round: 1)
        .Tube(t.Gem, .09, [0, -.14, 0, .06, .04, .06, .26, .16, .1, .2, .4, 0, -.1, .4, -.08, -.22, .2, 0, -.04, .06, .14, .14, .16, .1, .16, .46, .02])
        .Rod(Pale, .09, .14, .11).Turn(z: -8).At(.16, .46, .02);

    static void CoughSyrup(Sculpture m, Tier t) => m.Look(-10, 12, 10).Box(t.Gem, .66, .56, .4, soft: .08).At(0, -.52).Lathe(t.Gem, [.3, .02, .12, .12, .12, .24]).Band(t.Trim, .17, .1).At(0, .14)
        .Box(t.Cloth, .5, .32, .03).At(0, -.42, .2).Puff(Flame, .12, [-.1, 0, .1, 0, .14, .12, .02, .32, -.06, .16, -.14, .2], 1).At(0, .24)
        .Group(() => m.Rod(Steel, .04, 1.2).Ball(Steel, .14, .18, .06).At(0, 1.3)).Turn(z: -24).At(-.1, -.52, .3);
}

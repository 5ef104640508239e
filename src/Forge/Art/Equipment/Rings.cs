using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Rings
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [CurtainRing, OnionRing, Bow, MermaidTail, Goblet, DaisyChain, Several, Coal];

    static Sculpture Hoop(this Sculpture m, Paint paint, double thick = .085) => m.Ring(paint, .38, thick).Scale(1, 1, 1.3);

    static void CurtainRing(Sculpture m, Tier t) => m.Look(-30, 14, -6)
        .Hoop(t.Trim, .1).Ring(Gold, .09, .04).At(0, .56)
        .Repeat(3, i => m.Puff(Red, .2, [-.1, .16, .1, .16, .13, -.3, 0, -.22 - i % 2 * .1, -.13, -.3], 1).Turn(z: i * 12 - 12).At(i * .17 - .17, -.36 + i % 2 * .02, .1));    // it came along

    static void OnionRing(Sculpture m, Tier t) => m.Look(-30, 20, -12)
        .Ring(Cream, .3, .08).Scale(1, 1, 1.6).Hoop(0xc97a30, .12)
        .Fine(() => m.Repeat(13, i => m.Blob(0xe8a24a, .09, .07, 6).At(0, .42 + i % 2 * .03, .12 - i % 3 * .1).Turn(z: i * 28 + 14)))    // fried
        .Lathe(t.Metal, [.1, .44, .17, .48, .24, .62, .14, .62], 8).Gem(t.Gem, .22).Turn(x: -90).At(0, .64);

    static void Bow(Sculpture m, Tier t) => m.Look(-24, 12, -8)
        .Hoop(t.Metal).Puff(t.Cloth, .26, [0, .06, .24, .26, .5, .26, .52, -.14, .26, -.18, 0, -.06]).At(0, .48, .06).Mirror()
        .Puff(t.Cloth, .1, [0, 0, .1, 0, .36, -.42, .2, -.38, .14, -.5], 0).At(0, .46, .1).Mirror().Gem(t.Gem, .17).At(0, .48, .18);

    /// The tail goes all the way round.
    static void MermaidTail(Sculpture m, Tier t) => m.Look(-26, 14, -8)
        .Tube(t.Trim, .14, [.34, .2, 0, .42, -.02, 0, .3, -.3, 0, 0, -.42, 0, -.3, -.3, 0, -.42, .04, 0, -.26, .34, 0, -.06, .5, 0], .05)
        .Group(() => m.Puff(t.Gem, .14, [-.02, -.1, .2, -.04, .5, 0, .6, .26, .4, .24, .14, .26, -.02, .14]).Mirror()).Turn(z: -14).At(-.06, .54)
        .Ball(White, .14).At(.33, .3, .04);

    static void Goblet(Sculpture m, Tier t) => m.Look(-28, 18, -8)
        .Hoop(t.Metal).Lathe(t.Metal, [.16, .4, .07, .46, .07, .52, .2, .6, .27, .78, .25, .92, .2, .92]).Lathe(t.Gem, [.21, 0, 0, .02]).At(0, .92)
        .Gem(t.Gem, .13).At(0, .74, .25)
        .Ball(t.Gem, .08).At(.3, .33).Mirror();

    static void DaisyChain(Sculpture m, Tier t) => m.Look(-22, 10, -8)
        .Hoop(t.Cloth, .06).Repeat(6, i => m.Group(() => m.Daisy(), i == 0 ? .52 : .34).At(0, i == 0 ? .46 : .38, .08).Turn(z: i * 60))
        .Puff(t.Metal, .06, [0, 0, .14, .1, .1, .28, -.04, .16], 1).At(.18, .44).Mirror();

    static void Several(Sculpture m, Tier t) => m.Look(-24, 14, -8)
        .Group(() => m.Hoop(t.Metal, .08)).At(0, .06).Lathe(t.Trim, [.1, .42, .16, .46, .22, .58], 6).Gem(t.Gem, .23).Turn(x: -90).At(0, .6)
        .Repeat(3, i => m.Ring(i == 1 ? t.Trim : t.Metal, .2, .06).Turn(y: 50 - i * 10).At(0, -.52).Turn(z: i * 46 - 46));    // and the others

    static void Coal(Sculpture m, Tier t) => m.Look(-28, 16, -8)
        .Hoop(t.Metal, .1).Gem(t.Gem, .25).Turn(x: -50).At(0, .62, .1)
        .Blob(Paints.Coal, .27, .3, 6).Sharp().Turn(z: 24).At(-.27, .54, .04).Blob(Paints.Coal, .24, .24, 6).Sharp().Turn(z: -30).At(.28, .5, .06)
        .Blob(Paints.Coal, .24, .2, 6).Sharp().At(0, .52, -.2)
        .Ball(Flame, .08).At(-.14, .4, .2).Mirror();
}

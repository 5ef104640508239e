using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Projectiles
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All =
        [TwigsInBoots, ArrowsWithNotes, GossipingBirds, Letter, PartyPoppers, Geese, Umbrella, Rockets];

    static Sculpture Missile(this Sculpture m, Tier t, Paint feathers) => m.Rod(Pale, .04, 1.15)
        .Lathe(t.Metal, [.05, 0, .16, .1, 0, .36], 4).Sharp().Scale(1, 1, .45).At(0, 1.1)
        .Plate(feathers, .05, [.14, 0, .14, .26, 0, .38, -.14, .26, -.14, 0, 0, .08], .01).At(0, -.12);

    static void TwigsInBoots(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Tube(i == 1 ? t.Trim : Oak, .06, [0, 0, 0, .05, .36, 0, -.05, .72, 0, 0, 1, 0], .055)
                .Lathe(t.Metal, [.05, 0, .17, .08, 0, .38], 4).Sharp().Scale(1, 1, .45).At(0, .96)
            .Plate(Red, .24, [-.12, .26, .12, .26, .14, .1, .38, .06, .38, -.12, -.12, -.12], .05, 1).Box(White, .3, .09, .27).At(0, .22))
            .Turn(z: 10 - i * 10).At(i * .4 - .4, i == 1 ? -.5 : -.74, i * .05));

    static void ArrowsWithNotes(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(2, i => m.Group(() => m.Missile(t, t.Cloth)
            .Group(() => m.Box(White, .42, .34, .04, soft: .01)
                .Puff(Red, .06, [0, -.1, .12, .02, .1, .1, .05, .11, 0, .07, -.05, .11, -.1, .1, -.12, .02]).At(0, .17, .03))
            .Turn(z: i * 20 - 10).At(.1 - .2 * i, .62, .06)).Turn(z: i * 48 - 24).At(i * .56 - .28, -.55, i * .1));

    static void GossipingBirds(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Group(() => m.Rod(Pale, .045, 1).At(0, -.1).Ball(t.Cloth, .22, .24, .18).At(0, .94).Ball(White, .13, .12, .08).At(-.08, .9, .13)
            .Lathe(Yellow, [.09, 0, 0, .24], 6).Turn(z: 62).At(-.14, 1.04).Lathe(Yellow, [.07, 0, 0, .2], 6).Turn(z: 108).At(-.16, .92)
            .Dot(Ink, .045, .055, .03).At(-.04, 1.03, .17)
            .Repeat(2, i => m.Plate(i == 0 ? t.Cloth : t.Trim, .08, [0, .2, .12, 0, .14, -.3, .04, -.44, -.05, -.3, -.08, 0], .03, 1).Turn(z: i * 30 - 15).At(0, .1, i * .04)))
        .Turn(z: -6).At(.34, -.45).Mirror().Tube(White, .03, [-.38, .0, .08, 0, -.12, .1, .38, .0, .08]);

    static void Letter(Sculpture m, Tier t) => m.Look(-12, 0, -42).Group(() => m.Missile(t, t.Cloth)).Scale(1.2, 1.05, 1.2).At(0, -.6)
        .Group(() => m.Box(Cream, .86, .6, .06, soft: .02).Flat(0xd9bd90, [-.4, .56, 0, .22, .4, .56]).At(0, 0, .035)
            .Rod(t.Gem, .11, .05).Turn(x: 90).At(0, .26, .03)).Turn(-24, 0, 14).At(.05, -.3, .1);

    static void PartyPoppers(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .04, .8).Lathe(i == 1 ? t.Metal : t.Cloth, [.05, 0, .2, .42, .1, .38]).At(0, .7)
                .Fine(() => m.Band(i == 1 ? t.Cloth : t.Metal, .16, .08).At(0, .9))
            .Repeat(4, k => m.Ball(new[] { Yellow, Teal, Pink, White }[k], .07).At(k * .1 - .15, 1.18 + k % 2 * .14))
            .Plate(t.Cloth, .05, [.14, 0, .14, .26, 0, .38, -.14, .26, -.14, 0, 0, .08], .01).At(0, -.12)).Turn(z: 26 - i * 26).At(0, -.55, i * .06))
        .Rod(t.Metal, .14, .14).At(0, -.2, .05);

    static void Geese(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .05, .8).Lathe(t.Metal, [.06, 0, .16, .1, 0, .38], 4).Sharp().Scale(1, 1, .45).At(0, .76)
            .Plate(i == 1 ? White : t.Cloth, .07, [0, .5, .2, .4, .44, .02, .26, .08, .2, -.02, 0, .14], .02).Mirror())
            .At(i * .56 - .56, i == 1 ? -.05 : -.62, i % 2 * .1));

    static void Umbrella(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Tube(t.Trim, .05, [0, .7, 0, 0, -.6, 0, .02, -.84, 0, .18, -.88, 0, .26, -.7, 0])
        .Plate(t.Metal, .05, [.17, 0, .17, .26, 0, .38, -.17, .26, -.17, 0, 0, .08], .01).At(0, -.52)
        .Repeat(2, i => m.Lathe(i == 0 ? t.Cloth : t.Metal, [.1, .3, .62, .16, .5, .46, .28, .64, 0, .72], 8).Sharp().Turn(y: i * 45).Scale(1 - i * .03, 1, 1 - i * .03))
        .Blade(t.Metal, .16, .38).At(0, .7).Rod(t.Trim, .08, .08).At(0, .66)
        .Repeat(2, i => m.Lathe(t.Gem, [0, 0, .08, .09, 0, .3], 8).At(i * .26 - .48, -.1 - i * .16, .1));

    static void Rockets(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .035, .9).Rod(i == 1 ? t.Trim : t.Metal, .15, .46).At(0, .58).Band(Yellow, .165, .1).At(0, .76)
            .Lathe(i == 1 ? t.Metal : t.Trim, [.2, 0, .18, .06, 0, .34]).At(0, 1.02).Lathe(Flame, [0, -.3, .11, -.06, .08, 0], 6).At(0, .58))
            .Turn(z: 22 - i * 22).At(0, i == 1 ? -.5 : -.6, i % 2 * .1))
        .Rod(t.Cloth, .12, .14).At(0, -.26, .05);
}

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
        .Repeat(3, i => m.Group(() => m.Tube(i == 1 ? t.Trim : Oak, .06, [0, 0, 0, .05, .4, 0, -.04, .8, 0, 0, 1.1, 0], .05).Lathe(Pale, [.055, 0, 0, .24], 6).At(0, 1.08)
            .Plate(Red, .2, [-.1, .24, .1, .24, .12, .08, .32, .04, .32, -.1, -.1, -.1], .04, 1).Box(White, .26, .08, .22).At(0, .2))
            .Turn(z: 20 - i * 20).At(i * .42 - .42, i == 1 ? -.66 : -.56, i * .05))
        .Rod(t.Cloth, .13, .12).At(0, .16, .05);

    static void ArrowsWithNotes(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(2, i => m.Group(() => m.Missile(t, t.Cloth)
            .Group(() => m.Box(White, .42, .34, .04, soft: .01).Puff(Red, .06, [0, -.1, .12, .02, .1, .1, .05, .11, 0, .07, -.05, .11, -.1, .1, -.12, .02]).At(0, .17, .03))
            .Turn(z: i * 20 - 10).At(.1 - .2 * i, .62, .06)).Turn(z: i * 48 - 24).At(i * .56 - .28, -.55, i * .1));

    static void GossipingBirds(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Group(() => m.Rod(Pale, .04, 1).At(0, -.1).Ball(t.Cloth, .2, .24, .18).At(0, .94).Ball(White, .12, .12, .08).At(-.06, .9, .13)
            .Lathe(Yellow, [.08, 0, 0, .26], 6).Turn(z: 50).At(-.12, 1.08).Lathe(Yellow, [.07, 0, 0, .22], 6).Turn(z: 100).At(-.14, .96)
            .Dot(Ink, .04, .05, .03).At(-.02, 1.02, .17)
            .Repeat(2, i => m.Puff(i == 0 ? t.Cloth : t.Trim, .08, [0, .2, .1, 0, .12, -.3, .04, -.42, -.05, -.3, -.06, 0], 1).Turn(z: i * 26 - 13).At(0, .1, i * .03)))
        .Turn(z: -18).At(.16, -.45).Mirror().Rod(t.Trim, .14, .12).At(0, -.1);

    static void Letter(Sculpture m, Tier t) => m.Look(-12, 0, -42).Group(() => m.Missile(t, t.Cloth)).Scale(1.2, 1.05, 1.2).At(0, -.6)
        .Group(() => m.Box(Cream, .86, .6, .06, soft: .02).Flat(0xd9bd90, [-.4, .56, 0, .22, .4, .56]).At(0, 0, .035)
            .Rod(t.Gem, .11, .05).Turn(x: 90).At(0, .26, .03)).Turn(-24, 0, 14).At(.05, -.3, .1);

    static void PartyPoppers(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .04, .8).Lathe(i == 1 ? t.Metal : t.Cloth, [.05, 0, .2, .42, .16, .43, .1, .36]).At(0, .7).Band(i == 1 ? t.Cloth : t.Metal, .16, .08).At(0, .9)
            .Repeat(4, k => m.Ball(new[] { Yellow, Teal, Pink, White }[k], .07).At(k * .1 - .15, 1.18 + k % 2 * .14))
            .Plate(t.Cloth, .05, [.14, 0, .14, .26, 0, .38, -.14, .26, -.14, 0, 0, .08], .01).At(0, -.12)).Turn(z: 26 - i * 26).At(0, -.55, i * .06))
        .Rod(t.Metal, .14, .14).At(0, -.2, .05);

    static void Geese(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Missile(t, t.Cloth).Puff(White, .1, [.02, .3, .14, .34, .4, .06, .3, .06, .28, -.04, .18, .02, .02, .04]).At(0, .46).Mirror())
            .At(i * .46 - .46, i == 1 ? -.4 : -.8, i % 2 * .05));

    static void Umbrella(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Tube(t.Trim, .05, [0, .7, 0, 0, -.5, 0, .02, -.74, 0, .18, -.78, 0, .26, -.6, 0])
        .Lathe(t.Cloth, [.1, .3, .62, .18, .5, .46, .28, .64, 0, .72], 8).Sharp()
        .Blade(t.Metal, .12, .3).At(0, .7).Rod(t.Trim, .08, .08).At(0, .66);

    static void Rockets(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .035, .9).Rod(i == 1 ? t.Trim : t.Metal, .15, .46).At(0, .58).Band(Yellow, .165, .1).At(0, .76)
            .Lathe(i == 1 ? t.Metal : t.Trim, [.2, 0, .18, .06, 0, .34]).At(0, 1.02).Lathe(Flame, [0, -.3, .11, -.06, .08, 0], 6).At(0, .58))
            .Turn(z: 22 - i * 22).At(0, i == 1 ? -.5 : -.6, i % 2 * .1))
        .Rod(t.Cloth, .12, .14).At(0, -.26, .05);
}

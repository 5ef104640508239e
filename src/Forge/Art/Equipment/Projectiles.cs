using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Projectiles
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    /// Three arrows tied with a ribbon.
    static void Plain(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .03, 1.15).Lathe(t.Metal, [.05, 0, t.Grow(.13, .16), .1, 0, .36], 4).Sharp().Scale(1, 1, .45).At(0, 1.1)
            .Plate(t.Cloth, .035, [.12, 0, .12, .26, 0, .36, -.12, .26, -.12, 0, 0, .08], .01).At(0, -.12)).Turn(z: i * 17 - 17).At(0, -.55, i * .05))
        .Rod(t.Trim, .13, .16).At(0, -.06, .05).Puff(t.Trim, .06, [0, 0, .14, .1, .16, 0, .13, -.1]).At(.03, .02, .2).Mirror().Jewel(t, .05, 0, .02, .18);
}

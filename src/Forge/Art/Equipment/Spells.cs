using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Spells
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-22, 10, -10)
        .Box(Paper, .8, .95, .04, soft: .01).At(0, -.48).Ball(t.Gem, .14, .14, .06).At(.18, -.24, .04)
        .Repeat(2, i => m.Group(() => m.Rod(Cream, .12, .86).At(0, -.43).Rod(t.Metal, .06, 1.1).At(0, -.55).Ball(t.Trim, .09).At(0, -.55)
            .Ball(t.Trim, .09).At(0, .55)).Turn(z: 90).At(0, i - .5, .06))
        .Repeat(3, i => m.Box(Leather, .52 - .12 * (i % 2), .045, .02, soft: 0).At(-.03 * (i % 2), .24 - i * .13, .03));
}

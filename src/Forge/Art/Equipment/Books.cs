using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Books
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-28, 18, -8)
        .Box(t.Cloth, .9, 1.15, .09).At(0, 0, .12).Box(t.Cloth, .9, 1.15, .09).At(0, 0, -.12).Rod(t.Cloth, .165, 1.15).At(-.43, 0)
        .Box(Paper, .84, 1.07, .2, soft: .01).At(0, .04).Box(t.Trim, .04, 1.17, .36, soft: .01).At(-.33, -.01)
        .Plate(t.Metal, .13, [0, 0, .2, 0, .2, .2]).At(.27, 0, .12).Plate(t.Metal, .13, [0, 0, .2, 0, .2, -.2]).At(.27, 1.15, .12)
        .Ball(t.Metal, .25, .25, .05).At(.06, .58, .16).Gem(t.Gem, .15).At(.06, .58, .19);
}

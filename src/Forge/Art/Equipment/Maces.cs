using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Maces
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Rod(t.Grip, .065, 1.15).At(0, -.3).Ball(t.Trim, .09).At(0, -.3)
        .Box(t.Metal, .7, .38, .38, soft: .07).At(0, .68).Box(t.Trim, .12, .43, .43, soft: .04).At(.26, .655).Mirror()
        .If(t.Level >= 5, () => m.Lathe(t.Metal, [.15, 0, 0, .26], 4).Sharp().At(0, 1.04)).Jewel(t, .09, 0, .87, .19);
}

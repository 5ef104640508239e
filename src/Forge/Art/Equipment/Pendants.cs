using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Pendants
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-12, 8)
        .Tube(t.Trim, .03, [0, -.05, 0, .34, .28, 0, .44, .62, 0, .28, .9, -.05, 0, .98, -.08, -.28, .9, -.05, -.44, .62, 0, -.34, .28, 0], ring: true)
        .Repeat(3, i => m.Ball(t.Metal, .055).At(.17 + i * .12, .1 + i * .14).Mirror()).Ball(t.Trim, .07).At(0, .06)
        .Ball(t.Metal, t.Grow(.26, .35), t.Grow(.29, .39), .1).At(0, -.22).Gem(t.Gem, t.Grow(.19, .26)).Scale(1, 1.15, .7).At(0, -.22, .07)
        .If(t.Level >= 5, () => m.Lathe(t.Gem, [0, -.16, .07, 0, 0, .09], 6).Sharp().At(0, -.6));
}

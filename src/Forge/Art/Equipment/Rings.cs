using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Rings
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-30, 20, -12)
        .Ring(t.Metal, .38, .085).Scale(1, 1, 1.3).Lathe(t.Trim, [.1, .36, .16, .4, .22, .52, .14, .52], 12)
        .Gem(t.Gem, t.Grow(.19, .27)).Turn(x: -90).At(0, .54).If(t.Level >= 4, () => m.Ball(t.Gem, .07).At(.3, .33).Mirror());
}

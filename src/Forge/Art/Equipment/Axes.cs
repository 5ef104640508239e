using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Axes
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Hatchet, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Hatchet(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Rod(Pale, .07, 1.5).At(0, -.3)
        .Box(Oak, .17, .32, .19).At(0, .76).AxeHead(t)
        .Repeat(2, i => m.Rod(Red, .085, .07).At(0, .24 + i * .12))                            // string
        .Plate(White, .05, [0, 0, -.24, .05, -.54, -.03, -.5, -.2, -.56, -.4, -.26, -.3, 0, -.36], round: 1).At(-.05, .48, .08);  // it comes in peace

    public static Sculpture AxeHead(this Sculpture m, Tier t) =>
        m.Puff(t.Metal, .2, [-.1, -.13, -.1, .13, .2, .16, .42, .42, .52, 0, .42, -.42, .2, -.16], 1).Scale(t.Grow(.9, 1.15), t.Grow(.9, 1.15), 1).At(.04, .92);

    static void Plain(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Rod(t.Grip, .06, 1.5).At(0, -.3).Rod(t.Trim, .075, .12).At(0, -.34).Box(t.Trim, .17, .32, .19).At(0, .76)
        .AxeHead(t).If(t.Level >= 5, () => m.AxeHead(t).Turn(y: 180)).Jewel(t, .07, 0, .92, .1);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Daggers
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [ButterKnife, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void ButterKnife(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Steel, .05, [-.07, 0, .07, 0, .2, .16, .22, .6, .14, .78, 0, .82, -.08, .72], round: 1).At(0, .42)
        .Box(Cream, .17, .56, .12, soft: .06).At(0, -.2)
        .Rod(Gold, .09, .09).At(0, .34)
        .Repeat(2, i => m.Dot(Gold, .028, .028, .02).At(0, i * .2 - .04, .06))                  // rivets
        .Box(Yellow, .24, .24, .13, soft: .04).Turn(z: 24).At(.12, .82, .08);                   // butter

    static void Plain(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .17, .8).Bend(p => p with { X = p.X + (float)t.Grow(.1, .3) * p.Y * p.Y }).At(0, .24)
        .Box(t.Trim, .42, .1, .16, soft: .05).At(0, .16).Rod(t.Grip, .07, .26, .06).At(0, -.08).Ring(t.Trim, .08, .035).At(0, -.13)
        .Jewel(t, .065, 0, .21, .07);
}

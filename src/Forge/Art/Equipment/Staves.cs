using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Staves
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(t.Grip, .055, [0, -.75, 0, .02, -.3, 0, -.02, .2, 0, 0, .7, 0], .07)
        .Rod(t.Trim, .1, .09).At(0, .6).Rod(t.Trim, .075, .07).At(0, .35).Rod(t.Trim, .08, .08).At(0, -.8)
        .Tube(t.Pick(t.Grip, t.Metal), .06, [0, .66, 0, .32, .78, 0, .32, 1.12, 0, .08, 1.28, 0], .025).Mirror()
        .Lathe(t.Gem, [0, -.22, t.Grow(.15, .19), -.05, t.Grow(.15, .19), .06, 0, .24], 6).Sharp().At(0, .98);
}

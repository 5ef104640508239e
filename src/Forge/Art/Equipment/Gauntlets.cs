using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Gauntlets
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-15, 5, -18)
        .Lathe(t.Metal, [.34, -.62, .36, -.6, .25, -.2, .24, -.1], round: 1).Scale(1, 1, .75).Rod(t.Trim, .36, .09).Scale(1, 1, .76).At(0, -.64)
        .Puff(t.Cloth, .4, [-.25, -.15, .25, -.15, .3, .25, -.3, .25]).Box(t.Metal, .5, .26, .16, 1.08, .06).At(0, -.08, .16)
        .Repeat(8, i => m.Ball(t.Metal, .08, .13, .09).At(i % 4 * .145 - .22, .28 + i / 4 * .18 + (i % 4 is 1 or 2 ? .04 : 0), .08 + i / 4 * .02))
        .Tube(t.Metal, .09, [.26, -.05, .05, .42, .1, .08, .46, .26, .1], .07).Jewel(t, .08, 0, .05, .23);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Armors
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-24, 12)
        .Repeat(3, i => m.Band(t.Metal, .42 - i * .03, .14).Scale(1, 1, .76).At(0, i * .11 - .5)).Band(t.Trim, .39, .09).Scale(1, 1, .8).At(0, -.19)
        .Puff(t.Metal, .62, [-.33, -.14, 0, -.2, .33, -.14, .47, .2, .42, .44, .24, .52, -.24, .52, -.42, .44, -.47, .2], 1)
        .Plate(t.Trim, .1, [-.05, .4, .05, .4, .03, -.14, -.03, -.14]).At(0, 0, .28).Tube(t.Trim, .035, [0, .34, .3, .14, .37, .27, .26, .46, .1]).Mirror()
        .Group(() => m.Opening(t.Trim, .25)).Scale(1, 1, .85).At(0, .44)
        .Group(() => m.Ball(t.Metal, .26, .24, .27, 0).Band(t.Trim, .28, .08).At(0, -.06).If(t.Level >= 6, () => m.Lathe(t.Trim, [.09, .15, 0, .45], 6)))
        .Turn(z: -30).At(.46, .27).Mirror().Jewel(t, .09, 0, .3, .33);
}

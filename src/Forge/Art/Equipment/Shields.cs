using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Shields
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t)
    {
        double[] shape = t.Level < 3 ? [0, .6, .42, .42, .6, 0, .42, -.42, 0, -.6, -.42, -.42, -.6, 0, -.42, .42]
            : [0, .62, .3, .55, .56, .62, .54, .05, .34, -.4, 0, -.72, -.34, -.4, -.54, .05, -.56, .62, -.3, .55];
        m.Look(-28, 10, 6).Plate(t.Metal, .16, shape, .07, 2).Puff(t.Cloth, .34, shape).Scale(.8, .8, 1).At(0, 0, .03)
            .If(t.Level >= 4, () => m.Box(t.Metal, .1, .95, .2).At(0, -.52, .12).Box(t.Metal, .8, .1, .2).At(0, .05, .12))
            .Ball(t.Metal, .15, .15, .1).At(0, .1, .2).Jewel(t, .09, 0, .1, .27);
    }
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Boots
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-28, 16).Repeat(2, second => m.Group(() => m
        .Puff(t.Cloth, .5, [-.24, .06, .5, .06, .58, .2, .42, .34, .2, .4, .15, .55, .18, .9, -.24, .9, -.2, .5], 1)
        .Ball(t.Metal, .18, .16, .22).At(.44, .17).Band(t.Metal, .25, .12).Scale(.95, 1, 1.3).At(-.01, .5)
        .Plate(t.Grip, .38, [-.26, 0, .56, 0, .62, .1, -.26, .1]).Box(t.Grip, .24, .12, .36).At(-.14, -.08).Group(() => m.Opening(t.Trim, .29)).At(-.03, .8)
        .If(t.Level >= 5, () => m.Puff(t.Metal, .1, [0, 0, -.04, .2, -.2, .14, -.26, .3, -.42, .2, -.52, .32, -.4, -.02, -.2, -.1], 1).At(-.06, .48, .26)))
        .At(-.46 * second, 0, -.34 * second));
}

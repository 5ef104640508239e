using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Footwear
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-28, 24).Repeat(2, second => m.Group(() => m
        .Puff(t.Cloth, .5, [-.36, .05, .4, .05, .56, .16, .4, .28, .14, .36, .04, .46, -.34, .48, -.4, .25], 1)
        .Tube(t.Cloth, .12, [.38, .16, 0, .6, .16, 0, .74, .3, 0, .64, .42, 0], .04).Ball(t.Metal, .075).At(.6, .44)
        .Plate(t.Grip, .3, [-.38, -.02, .5, -.02, .54, .07, -.38, .07]).Group(() => m.Opening(t.Metal, .22)).At(-.15, .37))
        .At(-.4 * second, 0, -.5 * second));
}

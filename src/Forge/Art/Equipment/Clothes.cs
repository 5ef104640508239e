using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Clothes
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(t.Cloth, .13, [.24, .34, 0, .48, .1, 0, .62, -.2, 0], .24).Mirror().Band(t.Metal, .26, .1).Turn(z: 24).At(.66, -.28).Mirror()
        .Lathe(t.Cloth, [.56, -.8, .57, -.74, .4, -.3, .3, .05, .36, .3, .26, .46, .14, .5], round: 1).Scale(1, 1, .7)
        .Band(t.Metal, .59, .12).Scale(1, 1, .7).At(0, -.83).Band(t.Grip, .34, .12).Scale(1, 1, .75)
        .Plate(t.Metal, .2, [-.08, 0, .08, 0, .12, -.74, -.12, -.74]).Bend(p => p with { Z = p.Z + .15f - .2f * p.Y })
        .Lathe(t.Metal, [.2, .36, .36, .34, .24, .5, .2, .6, .14, .6], round: 1).Scale(1, 1, .85).Jewel(t, .09, 0, .06, .25);
}

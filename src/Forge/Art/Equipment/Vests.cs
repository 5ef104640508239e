using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Vests
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(Cream, .17, [.26, .3, 0, .46, .12, 0, .56, -.16, 0], .14).Mirror().Rod(t.Grip, .16, .1).Turn(z: 16).At(.57, -.26).Mirror()
        .Lathe(t.Cloth, [.48, -.6, .49, -.55, .37, -.14, .42, .22, .34, .42, .16, .5], round: 1).Scale(1, 1, .66)
        .Band(t.Metal, .5, .09).Scale(1, 1, .67).At(0, -.61).Plate(Cream, .2, [-.17, .5, .17, .5, .05, -.12, -.05, -.12]).At(0, 0, .17)
        .Repeat(3, i => m.Tube(t.Grip, .02, [-.11 + i * .02, .02 + i * .12, .29, .11 + i * .01, .08 + i * .12, .29]))
        .Band(t.Grip, .4, .12).Scale(1, 1, .7).At(0, -.22).Box(t.Metal, .18, .17, .06).At(0, -.25, .27).Jewel(t, .05, 0, -.165, .3);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Bows
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static Sculpture Arrow(this Sculpture m, Tier t) => m.Group(() => m.Rod(Pale, .024, 1).Blade(Steel, .1, .28).At(0, .96)
        .Plate(t.Cloth, .03, [.09, 0, .09, .2, 0, .28, -.09, .2, -.09, 0, 0, .06], .01).At(0, -.1));

    /// The bow without an arrow.
    public static void Stave(Sculpture m, Tier t) => m
        .Tube(t.Metal, .07, [0, .3, 0, .3, .27, 0, .62, .06, 0, .84, t.Grow(-.05, -.2), 0], .035).Mirror()
        .Tube(White, .014, [.82, t.Grow(-.05, -.2), 0, -.82, t.Grow(-.05, -.2), 0]).Rod(t.Grip, .095, .34).Turn(z: 90).At(.17, .3)
        .Rod(t.Trim, .105, .06).Turn(z: 90).At(.22, .3).Mirror();

    static void Plain(Sculpture m, Tier t) => m.Look(-15, 0, -45).Group(() => Stave(m, t)).Arrow(t).At(0, -.2, .1);
}

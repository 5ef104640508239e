using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Potions
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-10, 12, 10)
        .Lathe(t.Gem, [.2, -.52, .. t.Pick<double[]>([.3, -.46, .3, -.1], [.38, -.5, .46, -.28, .4, -.1], [.5, -.46, .44, -.32]), .22, 0], round: 2)
        .Lathe(Glass, [.2, -.05, .21, 0, .13, .08, .12, .22], round: 1).Rod(Pale, .1, .18, .13).At(0, .25)
        .Band(t.Trim, .18, .08).At(0, .03).Band(White, .17, .08).At(0, .2)
        .If(t.Level >= 3, () => m.Plate(t.Metal, .03, [0, .13, .1, 0, 0, -.13, -.1, 0], .01).At(0, -.28, t.Pick(.3, .46, .42)));
}

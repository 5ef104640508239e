using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Guns
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    /// A short gun with a wide mouth.
    static void Plain(Sculpture m, Tier t) => m.Look(-14, 8, -62).Group(() => m
        .Lathe(t.Metal, [.1, 0, .1, .66, t.Grow(.15, .2), .9, t.Grow(.18, .24), .95, .13, .96, .1, .88]).At(0, .08).Band(t.Trim, .125, .08).At(0, .3)
        .Band(t.Trim, .125, .08).At(0, .62)
        .Box(t.Grip, .17, .6, .17, soft: .05).At(0, -.06, .09).Box(t.Grip, .18, .52, .2, .85, .07).Turn(x: 140).At(0, .02, .06).Ball(t.Trim, .11, .1, .1).At(0, -.38, .38)
        .Ring(t.Trim, .09, .025).Turn(y: 90).At(0, .2, .24).Puff(t.Trim, .07, [0, 0, .12, .04, .15, .2, .02, .14]).Turn(y: 90).At(0, 0, -.06)
        .Ball(t.Gem, .06).At(.09, .12, .05)).Turn(y: 90);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Hats
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-15, 14, 4)
        .Lathe(t.Cloth, [0, -.04, .5, -.04, .72, .02, .73, .06, .5, .07, .36, .12, .3, .4, .18, .75, .07, 1, 0, 1.06], round: 1)
        .Bend(p => p with { X = p.X + .28f * MathF.Max(0, p.Y - .3f) * p.Y, Y = p.Y - .08f * MathF.Abs(p.X) })
        .Lathe(t.Metal, [.38, .06, .4, .12, .36, .24, .33, .24]).Box(t.Trim, .22, .18, .06).At(0, .06, .38).Ball(t.Metal, .08).At(.24, 1)
        .Jewel(t, .06, 0, .15, .4);
}

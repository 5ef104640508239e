using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Helmets
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-28, 10)
        .Rod(Ink, .42, .5).At(0, -.4).Lathe(t.Metal, [.44, -.46, .48, -.42, .48, -.14, .44, -.13], gap: 40)
        .Lathe(t.Metal, [.44, -.15, .48, -.14, .48, .02, .44, .03], gap: 130).Ball(t.Metal, .485, .57, 0, 0).Band(t.Trim, .52, .1)
        .If(t.Level is 3 or 4 or 5, () => m.Puff(t.Cloth, .2, [.35, 0, .5, .2, .3, .36, 0, .42, -.4, .34, -.7, 0, -.4, -.1]).Turn(y: -90).At(0, .45))
        .If(t.Level is 2 or >= 6, () => m.Tube(t.Level == 2 ? Cream : t.Trim, .12, [.4, .1, 0, .66, .16, 0, .76, .42, 0, .68, .66, 0], .01).Mirror())
        .Jewel(t, .1, 0, .2, .46);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Music
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-20, 5, -36)
        .Puff(t.Cloth, .5, [0, .35, .18, .2, .38, -.12, .36, -.42, .14, -.6, -.14, -.6, -.36, -.42, -.38, -.12, -.18, .2])
        .Plate(Pale, .08, [0, .3, .15, .17, .32, -.12, .3, -.4, .12, -.53, -.12, -.53, -.3, -.4, -.32, -.12, -.15, .17], .03, 1).At(0, 0, .2)
        .Rod(Ink, .1, .03).Turn(x: 90).At(0, -.1, .24).Box(t.Trim, .24, .05, .07).At(0, -.4, .23).Box(t.Grip, .12, .75, .1).At(0, .2, .2)
        .Box(t.Trim, .17, .24, .12, 1.2).At(0, .9, .17)
        .Fine(() => m.Repeat(3, i => m.Tube(White, .01, [i * .035 - .035, -.38, .27, i * .035 - .035, .95, .28])))
        .Repeat(2, i => m.Ball(t.Metal, .045).At(.14, .97 + i * .11, .17).Mirror());
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Pendants
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Button, Pebble, Drop, Compass, Sun, Seedling, Locket, Peaks];

    /// What it hangs on; the pendant's upper end is at the origin.
    static Sculpture Cord(this Sculpture m, Paint paint, double thick = .035) => m
        .Tube(paint, thick, [0, -.02, 0, .28, .24, 0, .4, .56, 0, .26, .82, -.05, 0, .9, -.08, -.26, .82, -.05, -.4, .56, 0, -.28, .24, 0], ring: true);

    static void Button(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(Red, .04).Disc(t.Trim, .4, .12).At(0, -.34).Ring(t.Trim, .36, .07).At(0, -.34, .12)
        .Fine(() => m.Repeat(4, i => m.Dot(Ink, .08, .08, .03).At(i % 2 * .24 - .12, i / 2 * .24 - .46, .12)))
        .Box(Red, .36, .07, .07).Turn(z: 45).At(.025, -.365, .14).Mirror();

    static void Pebble(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Trim, .045).Blob(Stone, .42, .33, 10).Scale(1, 1, .6).Turn(z: -8).At(0, -.32)
        .Dot(White, .11, .13, .04).At(.15, -.26, .2).Mirror().Dot(Ink, .06, .08, .04).At(.13, -.28, .23).Mirror()
        .Tube(Ink, .025, [-.09, -.46, .22, 0, -.4, .25, .09, -.46, .22])                                                                                           // moved to tears
        .Fine(() => m.Repeat(3, i => m.Blob(t.Cloth, .12, .08).At(i * .14 - .14, -.02 + i % 2 * .04, .04)));

    static void Drop(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Metal).Lathe(t.Trim, [.08, -.14, .12, -.1, .05, .02]).Lathe(t.Gem, [0, -.86, .26, -.78, .37, -.56, .28, -.32, .1, -.14, 0, -.1], round: 2).Scale(1, 1, .7)
        .Dot(Light, .2, .2, .03).At(0, -.54, .23).Dot(t.Gem, .17, .17, .05).At(.09, -.49, .24).Star(White, .08).At(.15, -.48, .29);

    static void Compass(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Trim).Disc(t.Metal, .42, .13).At(0, -.38).Ring(t.Trim, .39, .05).At(0, -.38, .13).Dot(White, .35, .35, .04).At(0, -.38, .12)
        .Plate(Red, .05, [0, .3, .08, 0, -.08, 0], .01).Turn(z: -45).At(0, -.38, .18).Plate(t.Gem, .05, [0, -.24, -.08, 0, .08, 0], .01).Turn(z: -45).At(0, -.38, .18)
        .Group(() => m.Lathe(Wood, [.1, 0, .15, .16], 6).Ball(Pink, .18, .13, .18).At(0, .19).Ball(Red, .07).At(0, .34)).At(.34, -.16, .1);                                                // the nearest cake

    static void Sun(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(White, .05)
        .Plate(t.Metal, .12, [.. Enumerable.Range(0, 20).SelectMany(i => new[] { Math.Sin(i * Math.Tau / 20), Math.Cos(i * Math.Tau / 20) }.Select(x => x * (i % 2 == 1 ? .3 : i % 4 == 0 ? .54 : .44)))], .03).At(0, -.48)
        .Ball(Yellow, .28, .28, .14).At(0, -.48, .04).Gem(t.Gem, .17).At(0, -.48, .16);

    static void Seedling(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Cloth, .045).Lathe(Wood, [0, -.8, .2, -.7, .3, -.46, .22, -.22, 0, -.14], round: 1).Lathe(Oak, [.28, -.34, .34, -.3, .24, -.12, 0, -.06], round: 1)
        .Tube(t.Metal, .06, [0, -.1, .05, -.1, .14, .06, .08, .36, .05, 0, .62, .05], .045)
        .Repeat(2, i => m.Puff(i == 0 ? t.Metal : Leaf, .1, [0, 0, .16, .02, .36, .2, .38, .34, .16, .26], 1).Turn(y: 180 * i).At(i * .04, .3 + i * .3, .06)).Gem(t.Gem, .1).At(0, -.5, .28);

    static void Locket(Sculpture m, Tier t) => m.Look(-8, 6)
        .Cord(t.Trim)
        .Repeat(2, i => m.Group(() => m.Disc(t.Metal, .33, .1).Dot(i == 0 ? t.Cloth : t.Gem, .28, .28, .03).At(0, 0, .09)
            .Fine(() => m.Dot(Dark, .2, .12, .06).At(0, -.18, .1)).Dot(Cream, .13, .14, .08).At(0, .02, .1)
            .If(i == 1, () => m.Plate(Gold, .06, [-.14, 0, .14, 0, .18, .18, .07, .08, 0, .2, -.07, .08, -.18, .18], .01).At(0, .1, .15)))      // you, and you
            .Scale(1, 1.2, 1).Turn(y: 24 - i * 48).At(i * .64 - .32, -.4)).Ball(t.Trim, .07).At(0, -.06, .04);

    static void Peaks(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Metal, .05).Puff(Coal, .44, [0, -.2, .12, -.1, .3, .16, .5, -.16, .44, -.44, 0, -.94, -.44, -.44, -.5, -.16, -.3, .16, -.12, -.1], 0).Sharp()
        .Puff(White, .34, [0, .16, .2, -.14, .1, -.2, .03, -.12, -.06, -.2, -.15, -.08], 0).At(.3, .05, .03).Mirror()                                        // snow
        .Tube(Flame, .035, [-.32, -.2, .16, -.12, -.3, .22, .1, -.5, .22, .04, -.76, .12]).Gem(t.Gem, .19).At(0, -.4, .2);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Pendants
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Button, Pebble, Drop, Compass, Sun, Seedling, Locket, Peaks];

    /// What it hangs on; the pendant's upper end is at the origin.
    static Sculpture Cord(this Sculpture m, Paint paint, double thick = .035) => m
        .Tube(paint, thick, [0, -.02, 0, .28, .16, 0, .42, .42, 0, .28, .66, -.05, 0, .72, -.08, -.28, .66, -.05, -.42, .42, 0, -.28, .16, 0], ring: true);

    static void Button(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(Red, .04).Disc(t.Trim, .4, .12).At(0, -.34).Ring(t.Trim, .36, .07).At(0, -.34, .12)
        .Fine(() => m.Repeat(4, i => m.Dot(Ink, .08, .08, .03).At(i % 2 * .24 - .12, i / 2 * .24 - .46, .12)))
        .Box(Red, .36, .07, .07).Turn(z: 45).At(.025, -.365, .14).Mirror();

    static void Pebble(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Trim, .045).Blob(Stone, .42, .33, 10).Scale(1, 1, .6).Turn(z: -8).At(0, -.32)
        .Dot(White, .11, .13, .04).At(.15, -.26, .2).Mirror().Dot(Ink, .06, .08, .04).At(.13, -.28, .23).Mirror()
        .Tube(Ink, .025, [-.09, -.46, .22, 0, -.4, .25, .09, -.46, .22])    // moved to tears
        .Fine(() => m.Repeat(3, i => m.Blob(t.Cloth, .12, .08).At(i * .14 - .14, -.02 + i % 2 * .04, .04)));

    static void Drop(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Metal).Lathe(t.Trim, [.08, -.14, .12, -.1, .05, .02])
        .Lathe(t.Gem, [0, -.86, .26, -.78, .37, -.56, .28, -.32, .1, -.14, 0, -.1], round: 2).Scale(1, 1, .7)
        .Dot(Light, .2, .2, .03).At(0, -.54, .23).Dot(t.Gem, .17, .17, .05).At(.09, -.49, .24).Star(White, .08).At(.15, -.48, .29);

    static void Compass(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Trim).Disc(t.Metal, .42, .13).At(0, -.38).Ring(t.Trim, .39, .05).At(0, -.38, .13).Dot(White, .35, .35, .04).At(0, -.38, .12)
        .Plate(Red, .05, [0, .3, .08, 0, -.08, 0], .01).Turn(z: -45).At(0, -.38, .18).Plate(t.Gem, .05, [0, -.24, -.08, 0, .08, 0], .01).Turn(z: -45).At(0, -.38, .18)
        .Group(() => m.Lathe(Wood, [.1, 0, .15, .16], 6).Ball(Pink, .19, .14, .19).At(0, .2).Ball(Red, .08).At(0, .37), 1.4).At(.36, -.2, .12);    // the nearest cake

    static void Sun(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(White, .05)
        .Plate(t.Metal, .12, [.. Enumerable.Range(0, 20).SelectMany(i => new[] { Math.Sin(i * Math.Tau / 20), Math.Cos(i * Math.Tau / 20) }.Select(x => x * (i % 2 == 1 ? .3 : i % 4 == 0 ? .54 : .44)))], .03).At(0, -.48)
        .Ball(Yellow, .28, .28, .14).At(0, -.48, .04).Gem(t.Gem, .17).At(0, -.48, .16);

    static void Seedling(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Trim, .045).Lathe(Wood, [0, -.98, .24, -.86, .38, -.54, .28, -.28, 0, -.18], round: 1).Lathe(Oak, [.36, -.44, .43, -.38, .3, -.16, 0, -.08], round: 1)
        .Tube(t.Metal, .07, [0, -.1, .1, -.06, .1, .12, .04, .34, .12], .05)
        .Puff(t.Cloth, .12, [0, 0, .2, -.02, .46, .18, .56, .46, .22, .36], 1).At(.03, .3, .12)
        .Puff(t.Metal, .12, [0, 0, -.18, .02, -.38, .24, -.42, .5, -.14, .34], 1).At(.05, .3, .12).Gem(t.Gem, .12).At(0, -.62, .35);

    static void Locket(Sculpture m, Tier t) => m.Look(-8, 6)
        .Cord(t.Trim)
        .Repeat(2, i => m.Group(() => m.Disc(t.Metal, .33, .1).Dot(i == 0 ? t.Cloth : t.Gem, .28, .28, .03).At(0, 0, .09)
            .Dot(i == 0 ? Dark : Orange, .18, .17, .05).At(0, -.02, .1).Dot(Cream, .14, .13, .09).At(0, -.06, .1)
            .Fine(() => m.Dot(Ink, .022, .03, .02).At(.055, -.05, .18).Mirror()
                .Tube(Ink, .012, i == 0 ? [-.05, -.13, .17, 0, -.1, .18, .05, -.13, .17] : [-.05, -.1, .17, 0, -.13, .18, .05, -.1, .17]))
            .If(i == 1, () => m.Plate(Gold, .06, [-.14, 0, .14, 0, .18, .18, .07, .08, 0, .2, -.07, .08, -.18, .18], .01).At(0, .07, .15)))    // you, and you
            .Scale(1, 1.2, 1).Turn(y: 24 - i * 48).At(i * .64 - .32, -.4)).Ball(t.Trim, .07).At(0, -.06, .04);

    static void Peaks(Sculpture m, Tier t) => m.Look(-12, 8)
        .Cord(t.Metal, .05).Puff(t.Trim with { Finish = Finish.Matte }, .44, [0, -.2, .12, -.1, .3, .16, .5, -.16, .44, -.44, 0, -.94, -.44, -.44, -.5, -.16, -.3, .16, -.12, -.1], 0).Sharp()
        .Puff(White, .34, [0, .16, .2, -.14, .1, -.2, .03, -.12, -.06, -.2, -.15, -.08], 0).At(.3, .05, .03).Mirror()    // snow
        .Tube(Flame, .05, [-.34, -.14, .16, -.14, -.3, .24, .12, -.52, .24, .02, -.8, .14]).Gem(t.Gem, .19).At(0, -.4, .2);
}

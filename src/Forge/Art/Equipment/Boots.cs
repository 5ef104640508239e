using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Boots
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [TwoLeft, Flooded, Webfeet, Stompers, BucketTops, Meadow, Striding, Volcanoes];

    /// Seen from its side, with the toe to the right.
    public static Sculpture Boot(this Sculpture m, Paint paint, double height = .9) => m
        .Puff(paint, .5, [-.24, .06, .5, .06, .58, .2, .42, .34, .2, .4, .15, .55, .18, height, -.24, height, -.2, .5], 1);

    static Sculpture Sole(this Sculpture m, Paint paint) => m.Plate(paint, .38, [-.26, 0, .56, 0, .62, .1, -.26, .1]).Box(paint, .24, .12, .36).At(-.14, -.08);

    /// One behind the other.
    static Sculpture Pair(this Sculpture m, Action<int> boot) => m.Repeat(2, second => m.Group(() => boot(second)).At(-.46 * second, 0, -.34 * second));

    static void TwoLeft(Sculpture m, Tier t) => m.Look(-28, 24).Pair(_ => m.Group(() => m
        .Boot(t.Cloth, .62).Sole(t.Grip).Ball(t.Trim, .2, .17, .22).At(.42, .17).Group(() => m.Opening(t.Trim, .27)).At(-.03, .5)
        .Puff(t.Trim, .08, [-.14, 0, .14, 0, .18, .34, -.18, .34], 1).Turn(y: 90).Turn(z: -24).At(.16, .5)    // the tongue hangs out
        .Box(Cream, .09, .34, .06, soft: .02).At(-.14, .16, .24).Box(Cream, .26, .09, .06, soft: .02).At(-.055, .16, .24))
        .Bend(p => p with { Z = p.Z + MathF.Max(p.X, 0) * p.X * 1.1f }));    // both turn the same way

    static void Flooded(Sculpture m, Tier t) => m.Look(-28, 18).Pair(second => m
        .Boot(t.Cloth with { Finish = Finish.Satin }, .78).Sole(Yellow).Group(() => m.Opening(Yellow, .3)).At(-.03, .66).Rod(Aqua, .24, .06).At(-.03, .78)
        .If(second == 0, () => m.Puff(Orange, .2, [-.12, 0, .12, 0, .1, .16, .38, .44, .16, .46, 0, .32, -.16, .46, -.38, .44, -.1, .16], 1).Turn(y: 28, z: -8).At(-.03, .78)) // somebody has moved in
        .Ball(Aqua, .09, .17, .05).At(.1, .6, .25));

    static void Webfeet(Sculpture m, Tier t) => m.Look(-30, 30).Pair(_ => m
        .Lathe(t.Metal, [.2, .1, .19, .4, .25, .84], round: 1).Band(t.Trim, .25, .14).At(0, .4).Group(() => m.Opening(t.Trim, .3)).At(0, .74)
        .Puff(t.Cloth, .24, [-.26, -.12, .16, -.26, .54, -.5, .5, -.2, .72, 0, .5, .2, .54, .5, .16, .26, -.26, .12], 1).Turn(x: 90).At(0, .04)
        .Repeat(3, i => m.Ball(t.Cloth, .15, .12, .13).At(.6, .06).Turn(y: 39 - i * 39)));

    static void Stompers(Sculpture m, Tier t) => m.Look(-28, 18).Pair(second => m
        .Plate(Dark, .5, [-.32, -.08, .6, -.08, .66, .08, .62, .24, -.32, .24], .05).Box(Pale, .92, .07, .53).At(.15, .05)
        .Group(() => m.Boot(t.Cloth, .62)).At(0, .2).Ball(t.Metal, .2, .18, .25).At(.42, .38)
        .Repeat(2, i => m.Band(Cream, .33, .14).At(-.03, .66 + i * .13)).Lathe(Ink, [.26, 0, 0, .02]).At(-.03, .935)
        .If(second == 0, () => m.Anchor(t.Metal)).At(-.03, .42, .27));

    static Sculpture Anchor(this Sculpture m, Paint paint) => m.Box(paint, .08, .36, .07).At(0, -.22).Box(paint, .26, .08, .07).At(0, .05)
        .Dot(paint, .09, .09, .07).At(0, .19)
        .Tube(paint, .05, [-.26, -.02, 0, -.2, -.22, 0, .2, -.22, 0, .26, -.02, 0]);

    static void BucketTops(Sculpture m, Tier t) => m.Look(-28, 16).Pair(_ => m
        .Boot(t.Cloth, .8).Plate(t.Grip, .38, [0, 0, .56, 0, .62, .1, 0, .1]).Box(t.Grip, .2, .2, .3).At(-.14, -.1)
        .Lathe(t.Cloth, [.2, .6, .24, .7, .42, .84, .46, 1.08, .4, 1.1, .3, .86], round: 1).At(-.03, 0).Band(t.Metal, .47, .09).At(-.03, 1.02)
        .Lathe(Ink, [.38, 0, 0, .02]).At(-.03, 1.11)
        .Box(t.Metal, .2, .26, .54, soft: .05).Turn(z: 30).At(.18, .26)    // a buckle over the instep
        .Box(t.Metal, .3, .07, .07).At(-.34, .2).Star(t.Metal, .17).Scale(1, 1, 1.6).At(-.52, .23));

    static void Meadow(Sculpture m, Tier t) => m.Look(-28, 20).Pair(second => m
        .Boot(t.Cloth, .74).Sole(Oak).Plate(t.Metal, .08, [-.12, 0, .12, 0, .18, .18, 0, .42, -.18, .18]).Turn(x: 24).At(0, .62, .2).Around(5).At(-.03, 0)
        .Lathe(Ink, [.2, 0, 0, .02]).At(-.03, .76).Blob(Moss, .2, .15).At(.4, .3)
        .Group(() => m.Daisy(), .36).Turn(x: -30).At(.46, .46, .14).If(second == 0, () => m.Group(() => m.Daisy(), .36).Turn(x: -14).At(-.1, .32, .28)));

    static void Striding(Sculpture m, Tier t) => m.Look(-24, 14).Repeat(2, second => m.Group(() => m
        .Boot(t.Cloth, 1).Sole(t.Grip).Band(t.Metal, .25, .12).Scale(.95, 1, 1.3).At(-.01, .46).Group(() => m.Opening(t.Trim, .29)).At(-.03, .9)
        .If(second == 0, () => m.Box(Cream, .24, .24, .06, soft: .02).Turn(z: 14).At(.3, .08, .22))    // mended once
        .Puff(t.Metal, .14, [0, 0, 0, .24, -.16, .3, -.2, .56, -.4, .5, -.5, .78, -.66, .4, -.6, .14, -.3, -.06], 1).At(-.08, .46, .26), .88)
        .Turn(z: 12 - 24 * second).At(.1 - .56 * second, .02 + .05 * second, -.36 * second));

    static void Volcanoes(Sculpture m, Tier t) => m.Look(-28, 22).Pair(second => m
        .Plate(Flame, .44, [-.3, 0, .56, 0, .6, .1, -.3, .1]).Plate(t.Grip, .5, [-.34, -.1, .62, -.1, .66, .02, -.34, .02])
        .Puff(t.Cloth, .5, [0, .08, .52, .08, .6, .2, .44, .34, 0, .46], 1).Lathe(t.Cloth, [.4, .08, .32, .3, .24, .62, .26, .7, .16, .7], 7).Sharp().At(-.06, 0)
        .Ball(Light, .18, .09, .18).At(-.06, .7)
        .Repeat(2, i => m.Tube(Flame, .07, [0, .72, .2, 0, .62, .27, 0, .26 + i * .16, .36], .11)
            .Ball(Flame, .11, .11, .07).At(0, .26 + i * .16, .36).Turn(y: i * 76 - 10).At(-.06, 0))
        .Repeat(2, i => m.Blob(Stone, .17 + i * .05, .14 + i * .03).At(i * .12 - .12, .88 + i * .2)));    // it smokes
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Helmets
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Bucket, Horned, Plumed, Diver, Sunrise, Stag, ThinkingCap, SleepingWyrm];

    static void Bucket(Sculpture m, Tier t) => m.Look(-24, 8)
        .Lathe(t.Metal, [.53, -.46, .57, -.44, .57, -.37, .52, -.35, .43, .42, .4, .46, 0, .46])
        .Band(t.Metal, .48, .07).At(0, .2)
        .Disc(Ink, .12, .05).At(0, -.02, .45).Turn(y: 25).Mirror()
        .Ball(Aqua, .06, .13, .04).At(0, -.2, .5).Turn(y: 25)                                  // the last drop
        .Tube(Iron, .035, [.56, -.2, 0, .52, -.3, .4, 0, -.36, .66, -.52, -.3, .4, -.56, -.2, 0])
        .Rod(t.Trim, .07, .34).Turn(z: 90).At(.17, -.33, .57);

    static void Horned(Sculpture m, Tier t) => m.Look(-24, 10)
        .Face(t.Metal, 110)
        .Dome(t.Metal, t.Trim)
        .Box(t.Trim, .13, .4, .1, .8).At(0, -.32, .44)
        .Tube(Cream, .15, [.4, .12, 0, .74, .16, 0, .84, .48, 0, .7, .8, 0], .02)
        .Tube(Cream, .15, [-.4, .12, 0, -.76, .2, 0, -.88, -.1, .04, -.66, -.4, .08], .02);    // it didn't listen

    static void Plumed(Sculpture m, Tier t) => m.Look(-28, 10)
        .Face(t.Metal, 40)
        .Dome(t.Metal, t.Trim)
        .Jewel(t, .1, 0, .2, .46)
        .Repeat(3, i => m.Puff(t.Cloth, .24, [-.06, 0, .06, 0, .17, .14, .21, .3, .14, .4, .22, .44, .13, .54, -.08, .5, -.18, .32, -.15, .14], 1)
            .Turn(z: (1 - i) * 50).At((i - 1) * .1, .47, i == 1 ? .04 : -.04));

    static void Diver(Sculpture m, Tier t) => m.Look(-28, 8)
        .Lathe(t.Trim, [.54, -.46, .56, -.38, .46, -.3])
        .Ball(t.Metal, .5).At(0, .08)
        .Disc(t.Trim, .33, .16).At(0, .06, .38)
        .Disc(new(0x2f6f9f, Finish.Glass), .25, .03).At(0, .06, .53)
        .Ball(Orange, .13, .09, .05).At(-.02, .06, .56)
        .Plate(Orange, .05, [0, 0, .11, .09, .11, -.09]).At(.08, .06, .57)
        .Disc(t.Trim, .17, .12).Turn(y: 90).At(.44, .1).Mirror()
        .Lathe(t.Trim, [.12, .5, .12, .64, .07, .68]);

    static void Sunrise(Sculpture m, Tier t) => m.Look(-24, 8)
        .Repeat(7, i => m.Plate(i % 2 == 0 ? t.Trim : Yellow, .1, [-.14, 0, .14, 0, 0, .46 - i % 2 * .12]).At(0, .44).Turn(z: i * 30 - 90).At(0, .06, -.05))
        .Face(t.Metal, 40)
        .Dome(t.Metal, t.Trim)
        .Jewel(t, .1, 0, .2, .46);

    static void Stag(Sculpture m, Tier t) => m.Look(-20, 8)
        .Face(t.Metal, 80)
        .Dome(t.Metal, t.Trim)
        .Jewel(t, .09, 0, .2, .46)
        .Group(() => m
            .Tube(t.Trim, .09, [.26, .4, 0, .52, .52, 0, .64, .76, 0, .52, .98, 0], .04)
            .Tube(t.Trim, .07, [.5, .53, 0, .78, .56, 0, .88, .76, 0], .03)
            .Tube(t.Trim, .06, [.6, .72, 0, .42, .76, 0, .34, .9, 0], .03)).Mirror()
        .Group(() => m
            .Plate(Red, .1, [-.08, 0, .1, 0, .1, -.22, .27, -.29, .25, -.42, -.02, -.42, -.08, -.25])
            .Box(White, .22, .08, .13).At(.01, -.07)).At(-.78, .58, .04);                      // washing day

    static void ThinkingCap(Sculpture m, Tier t) => m.Look(-24, 8)
        .Lathe(Ink, [.4, -.42, .42, -.06])
        .Ball(t.Metal, .5, .5, 0, 0).At(0, -.08)
        .Band(t.Trim, .53, .1).At(0, -.11)
        .Puff(t.Cloth, .2, [-.24, .06, .24, .06, .22, -.24, 0, -.38, -.22, -.24]).Turn(y: 90).At(.46, -.08, .06).Mirror()
        .Lathe(t.Trim, [.2, .34, .21, .44, .15, .48])
        .Ball(Light, .26, .28).At(0, .68)
        .Repeat(2, i => m.Ring(t.Trim, .29, .035).Turn(y: i * 90 + 45).At(0, .68));            // nothing gets out

    static void SleepingWyrm(Sculpture m, Tier t) => m.Look(-20, 12)
        .Lathe(t.Trim, [.42, -.46, .46, -.4, .46, .12, .4, .12])
        .Group(() => m.Lathe(t.Trim, [.13, 0, 0, .36], 4).Ball(t.Gem, .06).At(0, .36)).At(0, .1, .4).Around(7)
        .Tube(t.Metal, .17, [.. Enumerable.Range(0, 9).SelectMany(i => new[] { .5 * Math.Sin(i * .7), i * .025 - .27, .5 * Math.Cos(i * .7) })], .05)
        .Repeat(4, i => m.Lathe(t.Trim, [.06, 0, 0, .14], 4).At(0, -.08 + i * .02, .52).Turn(y: i * 30 + 40))
        .Group(() => m
            .Ball(t.Metal, .23, .19, .2)
            .Ball(t.Metal, .19, .12, .16).At(0, -.07, .17)
            .Tube(Ink, .02, [.06, .04, .19, .12, .01, .2, .18, .05, .15]).Mirror()
            .Disc(Ink, .025, .02).At(.07, -.03, .31).Mirror()
            .Tube(t.Trim, .06, [.12, .12, 0, .22, .26, -.04, .2, .36, -.08], .01).Mirror()).At(-.06, -.16, .6);

    /// Cheeks and a slit for the eyes; the wider the gap, the more is open.
    static Sculpture Face(this Sculpture m, Paint paint, double gap) => m.Lathe(Ink, [.42, -.42, .42, .04])
        .Lathe(paint, [.44, -.46, .48, -.42, .48, -.14, .44, -.13], gap: gap).Lathe(paint, [.44, -.15, .48, -.14, .48, .02, .44, .03], gap: 130);

    static Sculpture Dome(this Sculpture m, Paint paint, Paint rim) => m.Ball(paint, .485, .57, 0, 0).Band(rim, .52, .1);
}

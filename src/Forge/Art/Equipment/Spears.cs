using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Spears
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [PointyStick, LazyTongs, FishingLance, PiercedCloud, ExclamationMark, Heron, NorthStar, WyrmTail];

    static Sculpture Shaft(this Sculpture m, Tier t, double length) => m.Rod(t.Grip, .065, length).At(0, -.55).Rod(t.Trim, .085, .12).At(0, -.6);

    /// A head with a ridge, on a collar.
    static Sculpture Head(this Sculpture m, Tier t, double width, double length) => m
        .Lathe(t.Metal, [.07, 0, width, length * .25, width * .65, length * .6, 0, length], 4).Sharp().Scale(1, 1, .4).Rod(t.Trim, .1, .12).At(0, -.1);

    static void PointyStick(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Tube(Oak, .075, [0, -.6, 0, .05, -.2, 0, -.04, .3, 0, 0, .96, 0], .09)
        .Lathe(Pale, [.12, 0, .1, .12, 0, .5], 6).Sharp().At(0, .92)                            // carved with care
        .Tube(Oak, .05, [0, .2, 0, -.2, .4, 0], .03).Leaf(Leaf, .26).Turn(z: 40).At(-.18, .36)
        .Bow(Red, .32).At(0, .68, .08).Plate(Red, .05, [0, 0, .1, -.04, .22, -.4, .1, -.36, .02, -.42]).At(0, .68, .07);

    static void LazyTongs(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, .7)
        .Repeat(3, i => m.Repeat(2, k => m.Box(k == 0 ? t.Cloth : t.Metal, .08, .44, .06, soft: .02).At(0, -.22).Turn(z: k * 90 - 45).At(0, .3 + i * .3, .03 - k * .06))
            .Rod(t.Trim, .06, .14).Turn(x: 90).At(0, .3 + i * .3, -.06))
        .Group(() => m.Head(t, .2, .52)).At(0, 1.1);

    static void FishingLance(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.4).Group(() => m.Head(t, .2, .6)).At(0, .92)
        .Group(() => m.Puff(Orange, .24, [-.36, 0, -.1, .2, .2, .17, .36, 0, .2, -.16, -.1, -.18]).Plate(Orange, .06, [.3, 0, .54, .2, .48, 0, .54, -.2])
            .Dot(White, .06, .06, .03).At(-.2, .04, .1).Dot(Ink, .03, .03, .03).At(-.2, .04, .13))
        .Turn(z: 16).At(0, .66, .06);

    static void PiercedCloud(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.35).Group(() => m.Head(t, .2, .66)).At(0, .92).Cloud(White, .32).At(0, .74).Cloud(t.Metal, .34).Scale(1, 1, .6).At(0, .69, -.06);

    static void ExclamationMark(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.2).Ball(t.Metal, .16).At(0, .68)
        .Lathe(t.Metal, [.06, 0, .2, .46, .19, .54, 0, .72]).At(0, .9);

    static void Heron(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, .8).Tube(t.Metal, .09, [0, .2, 0, .18, .36, 0, .14, .56, 0, -.12, .66, 0, 0, .9, 0], .11).Ball(t.Metal, .17, .2, .15).At(0, .92)
        .Lathe(t.Trim, [.11, 0, .08, .2, 0, .6], 4).Sharp().At(0, 1.04).Dot(White, .06, .06, .03).At(0, .96, .13).Dot(Ink, .035, .035, .03).At(0, .97, .16)
        .Tube(t.Cloth, .06, [-.08, .9, 0, -.24, .84, 0, -.34, .6, 0], .01);

    static void NorthStar(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Shaft(t, 1.3).Ring(t.Trim, .24, .045).At(0, .9)
        .Repeat(4, i => m.Lathe(i == 0 ? t.Metal : t.Gem, [.1, 0, 0, i == 0 ? .7 : .36], 4).Sharp().Scale(1, 1, .6).Turn(z: i * 90)).At(0, .9);

    static void WyrmTail(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Tube(t.Cloth, .07, [0, -.6, 0, .16, -.2, 0, -.12, .3, 0, .06, .7, 0, 0, 1, 0], .1)
        .Lathe(t.Metal, [.1, 0, .3, .12, .16, .36, 0, .62], 4).Sharp().Scale(1, 1, .4).At(0, .94);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Things along the street, in the garden and in front of the inn.</summary>
static class Street
{
    static Sculpture Trunk(this Sculpture m, Paint bark, double height) => m.Lathe(bark, [.2, 0, .13, .16, .1, height * .6, .08, height], round: 1);

    /// <summary>Clover, sunny and dry places run into each other, a few metres across.</summary>
    static Paint Grass(double x, double z)
    {
        double wide = Math.Sin(x * 23 + 1.9 * Math.Sin(z * 17)) * Math.Sin(z * 26 + 1.6 * Math.Sin(x * 14 + 1));
        double fine = Math.Sin(x * 71 + 2 * Math.Sin(z * 53)) * Math.Sin(z * 67 + 2 * Math.Sin(x * 59));
        var green = Vector3.Lerp(new Paint(0x4f8a4c).Rgb, new Paint(0x8fb052).Rgb, (float)Math.Clamp(.5 + wide * .42 + fine * .2, 0, 1));
        green = Vector3.Lerp(green, new Paint(0xc2b060).Rgb, (float)Math.Clamp(wide * fine * 1.4 - .2, 0, .5)) * 255;
        return (uint)green.X << 16 | (uint)green.Y << 8 | (uint)green.Z;
    }

    public static readonly (string Name, Action<Sculpture> Build)[] All =
    [
        ("paving_1", m => m.Repeat(5, i => m.Box(i % 2 == 0 ? Stone : 0xa89a8au, i < 2 ? .48 : .31, .06, .48, soft: .035)
            .At(i < 2 ? i * .5 - .25 : (i - 3) * .333, -.05, i < 2 ? -.25 : .25)).Box(0x7d7068, 1, .02, 1, soft: 0).At(0, -.06)),
        ("paving_2", m => m.Repeat(5, i => m.Box(i % 2 == 1 ? Stone : 0xc0b2a2u, i < 3 ? .31 : .48, .06, .48, soft: .035)
            .At(i < 3 ? (i - 1) * .333 : (i - 3) * .5 - .25, -.05, i < 3 ? -.25 : .25)).Box(0x7d7068, 1, .02, 1, soft: 0).At(0, -.06)),
        // The ground below everything: one metre, to be stretched to some thirty. Grass and flowers are strewn over it.
        ("meadow", m => m.Ground(64, Grass).Box(0x6a9a50, 1, .14, 1, soft: 0).At(0, -.16).Box(0x8a5a3c, 1, .84, 1, soft: 0).At(0, -1)),
        ("tufts", m => m.Repeat(9, i => m.Puff(i % 3 == 0 ? 0x96c45au : Leaf, .035, [0, 0, .04, .09, 0, .2, -.04, .09])
            .Turn(y: i * 50).At(Math.Sin(i * 2.4) * Math.Sqrt(i) * .22, -.01, Math.Cos(i * 2.4) * Math.Sqrt(i) * .22))
            .Repeat(3, i => m.Ball(new[] { White, Yellow, Pink }[i], .045, .03, .045).At(Math.Sin(i * 2.1 + 1) * .45, .1, Math.Cos(i * 2.1 + 1) * .4))),
        ("kerb", m => m.Box(0xc9bcae, .98, .14, .2, soft: .04).At(0, -.04)),
        ("fence", m => m.Repeat(4, i => m.Plate(White, .06, [-.08, 0, .08, 0, .08, .6, 0, .7, -.08, .6], .015).At(i * .25 - .375, 0))
            .Box(White, 1, .07, .05).At(0, .18, -.03).Box(White, 1, .07, .05).At(0, .46, -.03)),
        ("tree_oak", m => m.Trunk(Oak, 1.3)
            .Repeat(5, i => m.Blob(i % 2 == 0 ? Leaf : Moss, .56, .48).At(Math.Sin(i * 1.257) * .48, 1.6 + i % 2 * .2, Math.Cos(i * 1.257) * .48))
            .Blob(Leaf, .64, .55, 10).At(0, 2.1)),
        ("tree_cherry", m => m.Trunk(0x7a4a40, 1.25)
            .Repeat(6, i => m.Blob(i % 2 == 0 ? 0xf7b0c4u : 0xee98b4u, .46, .4).At(Math.Sin(i * 1.047) * .47, 1.5 + i % 2 * .18, Math.Cos(i * 1.047) * .47))
            .Blob(0xfcc4d2, .55, .48, 10).At(0, 1.95)
            .Repeat(14, i => m.Pane(0xf7b0c4, .07, .05).Turn(-90, i * 50).At(Math.Sin(i * 2.4) * (.4 + i * .05), .01, Math.Cos(i * 2.4) * (.4 + i * .05)))),
        ("tree_pine", m => m.Trunk(Dark, .7)
            .Repeat(4, i => m.Lathe(i % 2 == 0 ? 0x3f7a5cu : 0x4a8a66u, [.6, 0, .74, .05, .3, .55, 0, .82], 9).Scale(1 - i * .2, 1, 1 - i * .2)
            .At(0, .5 + i * .48))),
        ("tree_birch", m => m.Trunk(White, 1.7)
            .Repeat(4, i => m.Box(Coal, .1, .03, .05, soft: .01).Turn(y: i * 80).At(Math.Sin(i * 1.4) * .09, .35 + i * .3, Math.Cos(i * 1.4) * .09))
            .Repeat(5, i => m.Blob(i % 2 == 0 ? 0xe8b850u : 0xd8a048u, .42, .46).At(Math.Sin(i * 1.257) * .3, 1.65 + i * .17, Math.Cos(i * 1.257) * .3))),
        ("bush", m => m.Repeat(5, i => m.Ball(i % 2 == 0 ? Leaf : Moss, .28, .26, .28).At(Math.Sin(i * 1.257) * .24, .2, Math.Cos(i * 1.257) * .24))
            .Ball(Leaf, .3).At(0, .36).Repeat(7, i => m.Ball(Red, .04).At(Math.Sin(i * 2.4) * .4, .2 + i * .05, Math.Cos(i * 2.4) * .4))),
        ("flowerbed", m => m.Box(Dark, .92, .1, .5, soft: .04)
            .Repeat(10, i => m.Tube(Moss, .015, [i * .09 - .4, .08, i % 3 * .14 - .14, i * .09 - .4, .3, i % 3 * .14 - .14])
            .Ball(new[] { Red, Yellow, Pink, White, Plum }[i % 5], .07, .06, .07).At(i * .09 - .4, .32 + i % 2 * .05, i % 3 * .14 - .14))
            .Repeat(9, i => m.Ball(Stone, .07, .06, .07).At(i * .115 - .46, .03, .27))),
        ("reeds", m => m.Repeat(7, i => m.Tube(Moss, .018, [i * .06 - .2, 0, i % 3 * .08 - .08, i * .075 - .24, .8 + i % 3 * .12, i % 3 * .08 - .08])
            .Rod(Dark, .035, .16).At(i * .075 - .24, .72 + i % 3 * .12, i % 3 * .08 - .08))),
        ("rocks", m => m.Puff(Stone, .5, [-.3, 0, .3, 0, .26, .3, -.05, .42, -.28, .24], 1).Puff(0xa39586, .36, [-.2, 0, .2, 0, .15, .2, -.1, .24], 1).At(.36, 0, .18)),
        ("lamp", m => m.Lathe(Coal, [.17, 0, .18, .05, .07, .16, .045, .3, .04, 2.1]).Box(Coal, .34, .05, .34).At(0, 2.1)
            .Box(Lamplight, .22, .32, .22, 1.25, .02).At(0, 2.14).Lathe(Coal, [.27, 0, .04, .2, 0, .26], 4).Turn(y: 45).At(0, 2.46)),
        ("signpost", m => m.Rod(Oak, .06, 1.7).Plate(Wood, .06, [-.1, -.1, .55, -.1, .7, 0, .55, .1, -.1, .1], .015).At(.05, 1.4, .06)
            .Plate(Pale, .06, [.1, -.1, -.55, -.1, -.7, 0, -.55, .1, .1, .1], .015).At(-.05, 1.12, .06).Ball(Oak, .08).At(0, 1.72)),
        ("well", m => m.Lathe(Stone, [.62, 0, .66, .08, .62, .62, .66, .66, .66, .74, .5, .74, .48, .5]).Rod(0x4fa0c8, .5, .03).At(0, .5)
            .Box(Oak, .1, 1.5, .1).At(.58, .4).Mirror().Rod(Wood, .06, 1.1).Turn(z: 90).At(.55, 1.45).Tube(Cream, .018, [0, 1.42, 0, 0, .95, 0])
            .Rod(Wood, .13, .2, .15).At(0, .78)
            .Repeat(3, i => m.Box(Red, .36, .08, 1.1, soft: .03).Turn(z: -36).At(.16 + i * .26, 2.15 - i * .19).Mirror())),
        ("bench", m => m.Repeat(3, i => m.Box(Wood, 1.3, .05, .12, soft: .015).At(0, .4, i * .14 - .12))
            .Repeat(2, i => m.Box(Wood, 1.3, .12, .05, soft: .015).At(0, .58 + i * .17, -.24)).Box(Coal, .07, .42, .4).At(.5, 0, 0).Mirror()
            .Box(Coal, .07, .9, .06).At(.5, 0, -.27).Mirror()),
        ("stall", m => m.Box(Wood, 1.9, .8, .8).Box(Pale, 2, .07, .95).At(0, .8).Box(Oak, .09, 2, .09).At(.92, 0, .42).Mirror()
            .Box(Oak, .09, 2.2, .09).At(.92, 0, -.38).Mirror()
            .Repeat(7, i => m.Box(i % 2 == 0 ? Teal : White, .3, .06, 1.3, soft: .02).Turn(x: 11).At(i * .3 - .9, 2.1, .05))
            .Repeat(10, i => m.Ball(i % 2 == 0 ? Red : Orange, .09).At(i % 5 * .17 - .75, .94, i / 5 * .17))
            .Repeat(5, i => m.Goods(() => Equipment.Potion(m, Tier.All[i]), .28).At(.2 + i * .15, 1.03, i % 2 * .2 - .05))),
        ("cart", m => m.Box(Wood, 1.4, .1, .8).At(0, .5).Box(Pale, 1.4, .28, .06).At(0, .55, .4).Box(Pale, 1.4, .28, .06).At(0, .55, -.4)
            .Box(Pale, .06, .28, .8).At(.68, .55).Mirror().Group(() => m.Ring(Oak, .36, .05).Rod(Oak, .07, .08).Turn(x: 90)
            .Repeat(4, i => m.Box(Oak, .05, .66, .04).At(0, -.33).Turn(z: i * 45))).At(0, .4, .5)
            .Group(() => m.Ring(Oak, .36, .05)).At(0, .4, -.5).Tube(Oak, .04, [.65, .55, .3, 1.5, .5, .3]).Tube(Oak, .04, [.65, .55, -.3, 1.5, .5, -.3])
            .Repeat(6, i => m.Ball(Yellow, .24, .17, .24).At(i % 3 * .4 - .4, .78, i / 3 * .34 - .17))),
        ("mailbox", m => m.Box(Oak, .09, .85, .09).Box(Red, .34, .2, .48, soft: .04).At(0, .85).Rod(Red, .17, .48).Turn(x: 90).At(0, 1.05, -.24)
            .Box(Yellow, .03, .2, .08).At(.19, 1.05)),
        ("haystack", m => m.Lathe(Yellow, [.55, 0, .62, .25, .5, .6, .2, .85, 0, .9], round: 1).Band(Oak, .6, .08).At(0, .26)
            .Group(() => m.Rod(Oak, .035, 1.1).Box(Iron, .34, .06, .06).At(0, 1.08).Repeat(3, i => m.Lathe(Iron, [.035, 0, .03, .2, 0, .34], 5).At(i * .14 - .14, 1.1))).Turn(x: -16, z: 12).At(.5, 0, .48)),
        ("scarecrow", m => m.Rod(Oak, .04, 1.5).Box(Oak, 1.1, .06, .06).At(0, 1).Lathe(0x9a6fb4, [.3, .55, .18, 1.02, .1, 1.08]).Ball(Cream, .2).At(0, 1.28)
            .Dot(Ink, .03, .03, .02).At(.07, 1.3, .18).Mirror().Lathe(Yellow, [.36, 0, .38, .03, .2, .06, .15, .26, 0, .28]).At(0, 1.4)
            .Ball(Yellow, .07).At(.56, 1.02).Mirror()),
    ];
}

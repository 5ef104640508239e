using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// The stave lies across, its string below, so that the arrow points up.
static class Bows
{
    /// Each bow and what it shoots, one for each tier.
    static readonly (Action<Sculpture, Tier> Stave, Action<Sculpture, Tier> Arrow)[] Pairs =
    [
        (KiteStick, KiteTail), (RabbitEars, Carrot), (JayWings, JayTail), (Harp, Arrow), (CupidsBow, Heart),
        (WillowBranch, Arrow), (ClockBow, HitTarget), (SulkingMoon, Comet),
    ];

    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [.. Pairs.Select(pair => (Action<Sculpture, Tier>)((m, t) =>
        m.Look(-15, 0, -45).Group(() => pair.Stave(m, t)).Group(() => pair.Arrow(m, t)).At(0, -.2, .1)))];

    /// The bow without an arrow.
    public static void Stave(Sculpture m, Tier t) => Pairs[t.Level - 1].Stave(m, t);

    static Sculpture Strung(this Sculpture m, double x, double y) => m.Tube(White, .016, [x, y, 0, -x, y, 0]);

    static Sculpture Handle(this Sculpture m, Tier t, double y) => m
        .Rod(t.Grip, .1, .3).Turn(z: 90).At(.15, y).Fine(() => m.Rod(t.Trim, .115, .07).Turn(z: 90).At(.2, y).Mirror());

    static Sculpture Shaft(this Sculpture m, Paint feathers) => m.Rod(Pale, .03, 1)
        .Plate(feathers, .04, [.11, 0, .11, .2, 0, .3, -.11, .2, -.11, 0, 0, .06], .01).At(0, -.1);

    static void Arrow(Sculpture m, Tier t) => m.Shaft(t.Cloth).Blade(Steel, .12, .3).At(0, .94);

    static void KiteStick(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Tube(t.Trim, .07, [-.86, -.22, 0, -.56, .16, 0, -.2, .2, 0, .08, .36, 0, .5, .14, 0, .86, -.22, 0], .05)
        .Tube(t.Trim, .04, [.36, .2, 0, .54, .34, 0]).Puff(Leaf, .06, [0, 0, .14, .04, .24, .18, .06, .2]).At(.52, .32)
        .Plate(Red, .04, [-.74, -.18, -.1, -.18, -.1, .2, -.52, .16], .01)                     // what is left of the sail
        .Plate(Cream, .06, [0, 0, .2, .02, .17, .17, -.03, .14], .01).At(-.38, -.08);

    static void KiteTail(Sculpture m, Tier t) => m.Shaft(t.Cloth).Lathe(Stone, [.12, 0, .1, .1, 0, .26], 5).Sharp().At(0, .94)
        .Tube(Cream, .016, [0, 0, 0, .2, -.06, 0, .2, -.3, 0, .42, -.42, 0])
        .Repeat(2, i => m.Plate(i == 0 ? Yellow : Red, .05, [0, .03, .13, .1, .13, -.1, 0, -.03, -.13, -.1, -.13, .1], .01).Turn(z: 30 - i * 60).At(.2 + i * .2, -.14 - i * .27));

    static void RabbitEars(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Puff(t.MetalColour, .2, [.05, .2, .1, .42, .4, .42, .72, .2, .9, -.16, .84, -.28, .7, -.18, .42, .06], 1).Mirror()
        .Plate(Pink, .05, [.26, .24, .42, .32, .66, .14, .82, -.16, .68, -.06, .44, .14], .02, 1).At(0, 0, .08).Mirror()
        .Ball(t.MetalColour, .24, .22, .2).At(0, .34, .12).Dot(Ink, .04, .055, .03).At(.11, .4, .29).Mirror()
        .Fine(() => m.Ball(White, .1, .08, .07).At(.06, .27, .28).Mirror().Dot(Red, .04, .03, .04).At(0, .32, .34).Rod(t.Cloth, .16, .08).At(0, .08, .08));

    static void Carrot(Sculpture m, Tier t) => m.Shaft(t.Cloth).Lathe(Orange, [.09, 0, .13, .05, .1, .2, 0, .42]).At(0, .84)
        .Lathe(Leaf, [0, -.12, .09, -.06, .04, .04], 6).At(0, .84);

    static void JayWings(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Puff(t.Cloth, .16, [.02, .04, .04, .34, .36, .44, .7, .2, .94, -.26, .74, -.12, .7, -.22, .54, .0, .46, -.1, .34, .08], 0).Mirror()
        .Ball(t.Cloth, .17, .2, .16).At(0, .28, .12).Lathe(Ink, [.07, 0, 0, .22], 6).At(0, .44, .16)
        .Fine(() => m.Plate(White, .06, [.3, .2, .44, .26, .62, .1, .56, .02], .01).At(0, 0, .06).Mirror().Ball(White, .13, .1, .08).At(0, .38, .2)
            .Puff(t.Grip, .1, [-.08, .06, .08, .06, .05, -.2, 0, -.34, -.05, -.2]).At(0, .24, .28).Dot(Ink, .03, .04, .03).At(.1, .38, .24).Mirror());

    static void JayTail(Sculpture m, Tier t) => m.Rod(Pale, .03, 1).Blade(Steel, .12, .3).At(0, .98)
        .Repeat(3, i => m.Puff(i == 1 ? t.Trim : t.Cloth, .06, [0, 0, .1, -.2, .09, -.46, 0, -.54, -.09, -.46, -.1, -.2], 1).Turn(z: i * 22 - 22).At(0, .16, .02 - i % 2 * .03));

    static void Harp(Sculpture m, Tier t) => m.Strung(.76, -.26)
        .Tube(t.Metal, .09, [0, .34, 0, .4, .36, 0, .74, .16, 0, .96, -.14, 0, .84, -.42, 0, .62, -.34, 0, .7, -.14, 0], .045).Mirror()
        .Repeat(4, i => m.Tube(i % 2 == 0 ? Gold : White, .02, [i * .16 + .14, -.26, 0, i * .16 + .14, .32 - i * i * .02, 0]).Mirror())
        .Handle(t, .34).Fine(() => m.Jewel(t, .08, 0, .34, .1));

    static void CupidsBow(Sculpture m, Tier t) => m.Strung(.82, -.14)
        .Tube(t.Metal, .09, [0, .08, 0, .1, .36, 0, .4, .52, 0, .68, .24, 0, .78, -.16, 0, .98, -.14, 0], .04).Mirror()
        .Handle(t, .14);

    static void Heart(Sculpture m, Tier t) => m.Rod(Pale, .03, 1)
        .Puff(t.Gem, .2, [0, .3, .24, .06, .26, -.1, .14, -.18, 0, -.08, -.14, -.18, -.26, -.1, -.24, .06], 1).At(0, 1)
        .Puff(White, .08, [0, .2, .14, .14, .34, -.14, .2, -.1, .22, -.24, .1, -.16, .04, -.22, 0, 0], 0).At(.02, 0).Mirror();

    static void WillowBranch(Sculpture m, Tier t)
    {
        m.Strung(.84, -.2).Tube(Oak, .12, [0, .34, 0, .3, .3, 0, .62, .1, 0, .86, -.22, 0], .04).Mirror().Repeat(5, i => Leaves(i * 2))
            .Fine(() => m.Repeat(4, i => Leaves(i * 2 + 1)).Jewel(t, .1, 0, .34, .14));

        void Leaves(int i) => m.Plate(i % 3 == 0 ? t.Metal : i % 3 == 1 ? t.Cloth : Leaf, .07, [0, .06, .11, -.18, .02, -.58, -.07, -.36, -.08, -.1], .03, 1)
            .Turn(z: i % 2 * 14 - 7).At(i * .2 - .8, .34 - Math.Pow(i - 4, 2) * .03, .05 + i % 3 * .05);
    }

    static void ClockBow(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Tube(t.Metal, .08, [0, .3, 0, .4, .26, 0, .7, .06, 0, .86, -.24, 0], .035).Mirror()
        .Disc(t.Trim, .28, .18).At(0, .3).Disc(White, .21, .05).At(0, .3, .17)
        .Box(Ink, .05, .17, .03, soft: 0).At(0, .3, .21).Box(Ink, .05, .13, .03, soft: 0).Turn(z: 110).At(0, .3, .21);

    /// The target is on it already.
    static void HitTarget(Sculpture m, Tier t) => m.Shaft(t.Cloth).Blade(t.Metal, .12, .3).At(0, .98)
        .Group(() => m.Repeat(3, i => m.Disc(i == 1 ? White : Red, .32 - i * .1, .06 + i * .02))).Turn(35).At(0, .84);

    static void SulkingMoon(Sculpture m, Tier t) => m.Strung(.86, -.24)
        .Tube(0xffe69a, .22, [0, .26, 0, .34, .26, 0, .68, .04, 0, .88, -.3, 0], .02).Scale(1, 1, .6).Mirror()
        .Repeat(3, i => m.Plate(i % 2 == 0 ? Flame : t.Metal, .1, [-.13, 0, .13, 0, .16, .14, .08, .42, .02, .2, -.1, .3, -.14, .12], .04)
            .Turn(z: -12 - i * 24).At(.2 + i * .23, .42 - i * i * .08, -.04).Mirror())
        .Fine(() => m.Dot(Ink, .045, .06, .03).At(.17, .28, .14).Mirror().Box(t.Trim, .17, .045, .05).Turn(z: 20).At(.18, .36, .13).Mirror());

    static void Comet(Sculpture m, Tier t) => m.Shaft(t.Cloth).Lathe(Flame, [.06, 0, .16, .1, 0, .4], 6).At(0, .94);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Axes
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Hatchet, NightCap, CoffeeAxe, LogSplitter, Dice, Bouquet, Echo, OvenGlove];

    static void Hatchet(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Rod(Pale, .07, 1.5).At(0, -.3)
        .Box(Oak, .17, .32, .19).At(0, .76).AxeHead(t)
        .Repeat(2, i => m.Rod(Red, .085, .07).At(0, .24 + i * .12))                            // string
        .Plate(White, .05, [0, 0, -.24, .05, -.54, -.03, -.5, -.2, -.56, -.4, -.26, -.3, 0, -.36], round: 1).At(-.05, .48, .08);  // it comes in peace

    public static Sculpture AxeHead(this Sculpture m, Tier t) =>
        m.Puff(t.Metal, .2, [-.1, -.13, -.1, .13, .2, .16, .42, .42, .52, 0, .42, -.42, .2, -.16], 1).Scale(t.Grow(.9, 1.15), t.Grow(.9, 1.15), 1).At(.04, .92);

    /// The shaft with a knob at its foot.
    static Sculpture Shaft(this Sculpture m, Tier t) => m.Rod(t.Grip, .07, 1.5).At(0, -.3).Rod(t.Trim, .09, .14).At(0, -.36);

    static void NightCap(Sculpture m, Tier t) => m.Look(-20, 0, -30)
        .Shaft(t).AxeHead(t).Scale(1.3, 1.3, 1.3).At(-.04, -.3)
        .Dot(White, .085, .085, .03).At(.14, .99, .12).Dot(White, .085, .085, .03).At(.35, .99, .1)
        .Dot(Ink, .045, .045, .03).At(.16, .97, .15).Dot(Ink, .045, .045, .03).At(.33, .97, .13)
        .Box(Ink, .18, .05, .05, soft: .01).Turn(z: -24).At(.14, 1.06, .13).Box(Ink, .18, .05, .05, soft: .01).Turn(z: 24).At(.36, 1.06, .11)
        .Tube(Ink, .022, [.14, .76, .12, .25, .84, .13, .36, .76, .1])
        .Tube(t.Cloth, .16, [0, 1.16, 0, -.02, 1.4, 0, -.26, 1.44, 0, -.42, 1.16, 0], .06).Band(White, .2, .13).At(0, 1.1).Ball(White, .12).At(-.43, 1.08);

    static void CoffeeAxe(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).AxeHead(t).Box(t.Trim, .2, .34, .2).At(0, .75)
        .Group(() => m.Lathe(White, [.2, 0, .23, .04, .23, .4, .19, .42, .19, .36]).Rod(Dark, .19, .03).At(0, .35).Band(t.Trim, .24, .1).At(0, .14)
            .Ring(White, .14, .05).At(.26, .2))
        .Turn(z: 90).At(-.08, .92);

    static void LogSplitter(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).AxeHead(t)
        .Group(() => m.Lathe(Oak, [.3, 0, .3, .3]));

    static void Dice(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).AxeHead(t).Scale(1.1, 1.1, 1).At(0, -.1).AxeHead(t).Scale(1.1, 1.1, 1).At(0, -.1).Turn(y: 180)
        .Box(White, .38, .38, .38, soft: .06).At(0, .74)
        .Repeat(5, i => m.Dot(Red, .05, .05, .02).At((i % 2 - .5) * .2 * (i < 4 ? 1 : 0) + (i == 4 ? 0 : 0), .93 + (i == 4 ? 0 : i / 2 * .2 - .1), .19));

    static void Bouquet(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).Puff(t.Metal, .18, [-.1, -.14, -.1, .14, .2, .26, .42, .5, .56, .1, .46, -.42, .2, -.2], 1).At(.04, .9)
        .Group(() => m.Lathe(Pink, [.05, 0, .14, .12, .3, .42]).Bow(t.Trim, .16).At(0, .08, .14)
            .Flower(White, .17).At(-.16, .46, .1).Flower(Red, .17).At(.16, .48, .1).Flower(Yellow, .17).At(0, .6, .04))
        .Turn(z: 80).At(.02, .9, .06);

    static void Echo(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).AxeHead(t).Scale(.8, 1, 1).At(0, .0)
        .Repeat(2, i => m.Tube(i == 0 ? t.Metal : t.Gem, .05 - i * .01, [.5 + i * .15, .56 + i * .05, 0, .62 + i * .15, .92, 0, .5 + i * .15, 1.28 - i * .05, 0]))
        .Box(t.Trim, .5, .07, .07).At(.5, .885);

    static void OvenGlove(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Shaft(t).Puff(Flame, .14, [-.1, -.2, -.1, .2, .2, .26, .5, .56, .64, 0, .46, -.52, .2, -.26], 1).At(.04, .86)
        .Puff(t.Trim, .24, [-.1, -.18, -.1, .18, .2, .2, .36, .4, .46, 0, .34, -.38, .2, -.2], 1).At(.04, .86);
}

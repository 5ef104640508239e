using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Swords
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plank, CopperSword, Cutlass, MirrorBlade, BowTie, Sapling, ClockHand, CocktailStick];

    static readonly Paint Copper = new(0xe08a5a, Finish.Metal);

    static void Plank(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Pale, .1, [-.17, 0, .17, 0, .17, 1.02, .08, 1.2, .02, 1.1, -.06, 1.28, -.17, 1.08], soft: .015).At(0, .2)   // broken off
        .Repeat(3, i => m.Box(Wood, .018, .36 + i % 2 * .2, .01, soft: 0).At(i * .09 - .09, .5 + i % 2 * .14, .052))     // grain
        .Dot(Oak, .05, .07, .015).At(.07, 1.04, .05)                                            // knot
        .Box(Wood, .66, .16, .1, soft: .015).Turn(z: 9).At(0, .18, .09)
        .Dot(Iron, .036, .036, .03).At(.07, .27, .15).Mirror()                                  // nails
        .Box(Pale, .14, .42, .1, soft: .015).At(0, -.2)
        .Repeat(3, i => m.Box(Red, .18, .07, .14).Turn(z: 10).At(0, i * .1 - .14));             // string

    /// The grip with its pommel.
    static Sculpture Hilt(this Sculpture m, Tier t) => m.Rod(t.Grip, .07, .36).At(0, -.08).Ball(t.Trim, .11).At(0, -.1);

    static void CopperSword(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(Copper, [.17, 0, .15, .3, .22, .75, 0, 1.12], 4).Sharp().Scale(1, 1, .35).At(0, .32)
        .Rod(t.Trim, .24, .1).Scale(1, 1, .6).At(0, .26).Hilt(t)
        .Plate(t.Grip, .03, [-.05, 0, .05, 0, .05, .28, .14, .28, 0, .48, -.14, .28, -.05, .28]).At(0, .62, .08);               // this end

    static void Cutlass(Sculpture m, Tier t) => m.Look(-20, 0, -32)
        .Plate(t.Metal, .1, [-.15, 0, .15, 0, .19, .4, .26, .85, .2, 1.3, -.12, .9, -.18, .4]).Bend(p => p with { X = p.X + p.Y * (p.Y - .6f) * .25f }).At(0, .3)
        .Hilt(t).Tube(t.Trim, .065, [0, .26, 0, .36, .28, 0, .36, -.1, 0, 0, -.12, 0])
        .Group(() => m.Plate(t.Cloth, .05, [0, 0, -.2, -.34, -.1, -.34, -.06, -.42, 0, -.3, .06, -.42, .1, -.34, .2, -.34])
            .Rod(t.Trim, .2, .07).Turn(x: 90).Rod(White, .14, .1).Turn(x: 90)                   // second prize
            .Fine(() => m.Tube(t.Grip, .024, [-.06, .05, .11, 0, .1, .11, .06, .04, .11, -.06, -.07, .11, .07, -.07, .11])))
        .Turn(z: 34).At(-.04, .36, .12);

    static void MirrorBlade(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(t.Trim, .1, [-.12, 0, .12, 0, .26, .4, .26, .8, .1, 1.1, 0, 1.26, -.1, 1.1, -.26, .8, -.26, .4], round: 1).At(0, .3)
        .Plate(new(0x86c6e0, Finish.Satin), .14, [-.08, .08, .08, .08, .18, .4, .18, .78, .06, 1, 0, 1.08, -.06, 1, -.18, .78, -.18, .4], round: 1).At(0, .3)
        .Flat(Shine, [-.15, .3, .16, .64, .16, .82, -.16, .48]).At(0, .3, .075).Flat(Shine, [-.16, .6, .1, .88, .07, .95, -.15, .71]).At(0, .3, .075)
        .Hilt(t).Tube(t.Metal, .065, [0, .28, 0, .22, .26, 0, .34, .1, 0]).Mirror().Ball(t.Metal, .085).At(.34, .1).Mirror().Jewel(t, .08, 0, .3, .06);

    static void BowTie(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .14, 1.2).At(0, .34).Hilt(t)
        .Bow(t.Trim, .41).At(0, .3).Jewel(t, .07, 0, .3, .1);

    static void Sapling(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(t.Metal, [.12, 0, .17, .5, .15, .85, 0, 1.24], 4).Sharp().Scale(1, 1, .4).At(0, .32)
        .Tube(Oak, .075, [0, .28, 0, .22, .28, 0, .34, .44, 0], .03).Tube(Oak, .075, [0, .28, 0, -.2, .24, 0, -.36, .3, 0], .04)
        .Rod(Oak, .075, .4).At(0, -.1).Ball(Oak, .12).At(0, -.12)
        .Leaf(Leaf, .44).Turn(z: -50).At(.02, .6, .1).Leaf(Leaf, .5).Turn(z: 48).At(-.02, .8, .1).Leaf(t.Cloth, .3).Turn(z: -20).At(.34, .42, .02);

    static void ClockHand(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Rod(t.Trim, .33, .1).Turn(x: 90).At(0, .24, -.1).Lathe(Paper, [.26, 0, .26, .04]).Turn(x: 90).At(0, .24, -.01)
        .Fine(() => m.Repeat(8, i => m.Box(t.Grip, .05, .06, .02, soft: 0).At(0, .17, .03).Turn(z: i * 45)).At(0, .24))
        .Box(t.Grip, .07, .2, .03, soft: .01).Turn(z: -70).At(0, .24, .03)
        .Lathe(t.Metal, [.13, 0, .12, .62], 4).Sharp().Scale(1, 1, .5).At(0, .2, .08).Ball(t.Trim, .08).At(0, .24, .12)
        .Ring(t.Metal, .17, .085).At(0, .94, .04)                                               // as the hands of old clocks have
        .Lathe(t.Metal, [.1, 0, .27, .14, .15, .34, 0, .56], 4).Sharp().Scale(1, 1, .4).At(0, 1.1, .04)
        .Rod(t.Grip, .075, .24).At(0, -.24).Ball(t.Trim, .11).At(0, -.26);

    static void CocktailStick(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .16, 1.3).At(0, .3)
        .Ball(new(0x8fae3c, Finish.Satin), .25, .2, .22).At(0, .86).Ball(Red, .08, .08, .05).At(0, .88, .2)    // the olive
        .Tube(t.Trim, .08, [0, .28, 0, .24, .2, 0, .36, .38, 0], .02).Mirror().Jewel(t, .09, 0, .28, .08)
        .Rod(t.Grip, .07, .4).At(0, -.14)
        .Repeat(7, i => m.Lathe(i % 2 == 0 ? t.Metal : Paper, [0, 0, .06, .2, 0, .24]).Turn(z: i * 40 + 60).At(0, -.1)); // a paper frill
}

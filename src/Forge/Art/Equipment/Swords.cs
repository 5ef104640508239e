/*
 * Draws eight swords, each a chain of calls on a Sculpture that a caller starts through All with a
 * Tier. The view is tilted by -42 degrees, except for Cutlass with -32. Parts lie along y, with
 * the grip around zero and the blade from about .3 upwards. Cutlass, MirrorBlade and BowTie share
 * Hilt, whose grip ends at .28, so each of them needs a guard or a bow over the join.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Swords
{
    /// <summary>One sword for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Plank, Pencil, Cutlass, MirrorBlade, BowTie, Sapling, ClockHand, CocktailStick];

    /// <summary>
    /// The board is .1 thick and its front is at z .05. The grain sits at .052 to stand out just a
    /// little; at a smaller z it would sink into the wood.
    /// </summary>
    static void Plank(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Pale, .1, [-.17, 0, .17, 0, .17, 1.02, .08, 1.2, .02, 1.1, -.06, 1.28, -.17, 1.08], soft: .015).At(0, .2)   // broken off
        .Repeat(3, i => m.Box(Wood, .018, .36 + i % 2 * .2, .01, soft: 0).At(i * .09 - .09, .5 + i % 2 * .14, .052))     // grain
        .Dot(Oak, .05, .07, .015).At(.07, 1.04, .05)                                            // knot
        .Box(Wood, .66, .16, .1, soft: .015).Turn(z: 9).At(0, .18, .09)
        .Dot(Iron, .036, .036, .03).At(.07, .27, .15).Mirror()                                  // nails
        .Box(Pale, .14, .42, .1, soft: .015).At(0, -.2)
        .Repeat(3, i => m.Box(Red, .18, .07, .14).Turn(z: 10).At(0, i * .1 - .14));             // string

    /// <summary>The grip with its pommel.</summary>
    static Sculpture Hilt(this Sculpture m, Tier t) => m.Rod(t.Grip, .07, .36).At(0, -.08).Ball(t.Trim, .11).At(0, -.1);

    /// <summary>
    /// The lead continues the cut wood without a step. It starts .21 above the foot of the cone,
    /// where the radius has shrunk from .17 to .08, and that is the radius the lead begins with.
    /// </summary>
    static void Pencil(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(Copper, [.17, 0, .17, .72], 6).Sharp().At(0, .32).Lathe(Pale, [.17, 0, .05, .28], 6).Sharp().At(0, 1.04)
        .Lathe(Iron, [.08, 0, 0, .2], 6).At(0, 1.25)
        .Rod(t.Trim, .3, .11).Scale(1, 1, .7).At(0, .24).Rod(t.Grip, .085, .34).At(0, -.08)
        .Band(Copper, .12, .13).At(0, -.16).Rod(Pink, .11, .15).At(0, -.28);                    // and a rubber, for second thoughts

    /// <summary>
    /// Bend curves the blade before At lifts it, so y counts from the root. The shift is y * (y -
    /// .65) * .25: nothing at the root, about -.03 at .325 and .24 at the tip at 1.36. After At the
    /// root would no longer stay on the hilt. The rosette turns by 34 against the view of -32, so
    /// its ribbons hang almost straight down.
    /// </summary>
    static void Cutlass(Sculpture m, Tier t) => m.Look(-20, 0, -32)
        .Plate(t.Metal, .1, [-.14, 0, .14, 0, .17, .42, .23, .92, .16, 1.36, -.12, .92, -.17, .42]).Bend(p => p with { X = p.X + p.Y * (p.Y - .65f) * .25f }).At(0, .3)
        .Hilt(t).Tube(t.Trim, .065, [0, .26, 0, .36, .28, 0, .36, -.1, 0, 0, -.12, 0])
        .Group(() => m.Plate(t.Cloth, .05, [0, 0, -.2, -.34, -.1, -.34, -.06, -.42, 0, -.3, .06, -.42, .1, -.34, .2, -.34])
            .Rod(t.Trim, .2, .07).Turn(x: 90).Rod(White, .15, .1).Turn(x: 90)                   // second prize
            .Fine(() => m.Tube(t.Grip, .026, [-.06, .05, .11, 0, .1, .11, .06, .04, .11, -.06, -.07, .11, .07, -.07, .11])))
        .Turn(z: 34).At(-.04, .3, .12);

    /// <summary>
    /// The glass has a smaller outline than its frame but is .14 thick against .1, so it stands out
    /// in front at z .07. The two streaks of light lie just before it at .075.
    /// </summary>
    static void MirrorBlade(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(t.Trim, .1, [-.12, 0, .12, 0, .2, .36, .2, .88, .1, 1.12, 0, 1.28, -.1, 1.12, -.2, .88, -.2, .36], round: 1).At(0, .3)
        .Plate(new(0x86c6e0, Finish.Satin), .14, [-.06, .08, .06, .08, .13, .36, .13, .86, .05, 1.04, 0, 1.12, -.05, 1.04, -.13, .86, -.13, .36], round: 1).At(0, .3)
        .Flat(Shine, [-.11, .32, .115, .56, .115, .72, -.115, .48]).At(0, .3, .075).Flat(Shine, [-.115, .62, .1, .85, .07, .92, -.11, .73]).At(0, .3, .075)
        .Hilt(t).Tube(t.Metal, .075, [0, .28, 0, .22, .26, 0, .36, .1, 0]).Mirror().Ball(t.Metal, .09).At(.36, .1).Mirror().Jewel(t, .08, 0, .3, .06);

    /// <summary>
    /// The grip ends at .28 and the blade starts at .34; the bow at .3 hides the gap.
    /// </summary>
    static void BowTie(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .14, 1.2).At(0, .34).Hilt(t)
        .Bow(t.Trim, .41).At(0, .3).Jewel(t, .07, 0, .3, .1);

    static void Sapling(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(t.Metal, [.12, 0, .17, .5, .15, .85, 0, 1.24], 4).Sharp().Scale(1, 1, .4).At(0, .32)
        .Tube(Oak, .075, [0, .28, 0, .22, .28, 0, .34, .44, 0], .03).Tube(Oak, .075, [0, .28, 0, -.2, .24, 0, -.36, .3, 0], .04)
        .Rod(Oak, .075, .4).At(0, -.1).Ball(Oak, .12).At(0, -.12)
        .Leaf(Leaf, .44).Turn(z: -50).At(.02, .6, .1).Leaf(Leaf, .5).Turn(z: 48).At(-.02, .8, .1).Leaf(t.Cloth, .3).Turn(z: -20).At(.34, .42, .02);

    /// <summary>
    /// Each mark moves out to .2 before it turns, so the turn carries it round the dial. In the
    /// other order all eight would lie on one spot. Dial, marks and both hands share the centre (0,
    /// .26).
    /// </summary>
    static void ClockHand(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Rod(t.Trim, .37, .1).Turn(x: 90).At(0, .26, -.1).Lathe(Paper, [.29, 0, .29, .04]).Turn(x: 90).At(0, .26, -.01)
        .Fine(() => m.Repeat(8, i => m.Box(t.Grip, .05, .06, .02, soft: 0).At(0, .2, .03).Turn(z: i * 45)).At(0, .26))
        .Box(t.Grip, .08, .22, .03, soft: .01).Turn(z: -70).At(0, .26, .03)
        .Lathe(t.Metal, [.06, 0, .17, .36, .15, .95, 0, 1.4], 4).Sharp().Scale(1, 1, .4).At(0, .26, .07).Ball(t.Trim, .09).At(0, .26, .12)      // the other hand
        .Rod(t.Grip, .08, .3).At(0, -.32).Ball(t.Trim, .12).At(0, -.34);

    /// <summary>
    /// The blade runs through the olive. The red ball reaches z .27 while the olive ends at .24, so
    /// only its front shows.
    /// </summary>
    static void CocktailStick(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .16, 1.34).At(0, .28).Box(t.Gem, .66, .14, .16, soft: .05).At(0, .22)
        .Ball(new(0xa3c244, Finish.Satin), .27, .23, .24).At(0, .72).Ball(Red, .1, .1, .06).At(0, .74, .21)    // the olive
        .Rod(t.Handle(), .08, .36).At(0, -.12).Ball(t.Metal, .13).At(0, -.14);
}

/*
 * Builds eight instruments on a Sculpture supplied by the caller, which picks a builder from All.
 * Neck sets the view as well as adding the neck, foot bar and three strings, so the three builders
 * that start with it have no Look of their own, while the other five call Look first. The z given
 * to Neck has to suit the body's thickness, or the neck sinks into the body or floats before it.
 * Details are then stacked forward in small z steps.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Music
{
    /// <summary>One instrument for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All =
        [CheeseFiddle, Guitar, HorseLute, Concertina, ClappingLyre, PanPipes, WormHorn, DragonHarp];

    /// <summary>The neck of an instrument, from the body's upper edge to the pegs. The strings begin at `foot`.</summary>
    static Sculpture Neck(this Sculpture m, Paint wood, Paint pegs, double z, double foot = -.4) => m.Look(-20, 5, -36)
        .Box(wood, .13, .75, .1).At(0, .2, z).Box(pegs, .2, .06, .08).At(0, foot, z + .04)
        .Fine(() => m.Repeat(3, i => m.Tube(White, .012, [i * .035 - .035, foot, z + .09, i * .035 - .035, .95, z + .08])));

    /// <summary>
    /// The head starts at .88, below the neck's end at .95, so the two overlap. Pass the same z as
    /// to Neck. Two heights, each mirrored, give four pegs.
    /// </summary>
    static Sculpture Pegs(this Sculpture m, Paint wood, Paint pegs, double z) => m.Box(wood, .18, .26, .12, 1.25).At(0, .88, z)
        .Repeat(2, i => m.Ball(pegs, .055).At(.16, .95 + i * .13, z).Mirror());

    /// <summary>
    /// The body is .34 thick, so its front lies at z .17, which is where the holes are placed. A
    /// thicker body would swallow them.
    /// </summary>
    static void CheeseFiddle(Sculpture m, Tier t) => m.Neck(t.Grip, t.Trim, .16).Pegs(t.Grip, t.Trim, .16)
        .Plate(Yellow, .34, [-.07, .38, .07, .38, .46, -.46, .42, -.54, -.42, -.54, -.46, -.46], .05).Box(Orange, .94, .12, .38, soft: .05).At(0, -.62)
        .Dot(0xd9962e, .1, .1, .02).At(-.22, -.34, .17).Dot(0xd9962e, .07, .07, .02).At(.24, -.18, .17).Dot(0xd9962e, .08, .08, .02).At(.2, -.42, .17)
        .Dot(0xd9962e, .06, .06, .02).At(-.14, -.04, .17);

    /// <summary>
    /// Each layer must clear the one behind it: the body's front is at .13, the pale top's at .15,
    /// the sound hole starts at .15 and the flame is centred at .18. There is no call to Pegs, as
    /// the white roll at .92 finishes the neck.
    /// </summary>
    static void Guitar(Sculpture m, Tier t) => m.Neck(t.Grip, t.Trim, .12, -.46)
        .Plate(t.Cloth, .26, [0, .28, .22, .3, .3, .12, .2, -.06, .42, -.3, .34, -.6, 0, -.66, -.34, -.6, -.42, -.3, -.2, -.06, -.3, .12, -.22, .3], .05, 1)
        .Plate(Pale, .06, [0, .22, .18, .23, .23, .11, .14, -.06, .35, -.3, .28, -.53, 0, -.58, -.28, -.53, -.35, -.3, -.14, -.06, -.23, .11, -.18, .23], .02, 1).At(0, 0, .12)
        .Rod(Ink, .15, .02).Turn(x: 90).At(0, -.18, .15)
        .Puff(Flame, .08, [-.1, -.1, .1, -.1, .12, .02, .04, .08, 0, .2, -.06, .06, -.13, .1], 1).At(0, -.18, .18)
        .Rod(White, .13, .2).At(0, .92, .12).Band(Hide, .135, .08).At(0, 1.06, .12);            // a marshmallow

    /// <summary>
    /// The pale outline is the body's drawn slightly smaller, and at z .2 its front is .24, just
    /// short of the body's greatest depth of .25 and level with the sound hole. The horse's head
    /// takes the place of Pegs and overlaps the neck's end at .95.
    /// </summary>
    static void HorseLute(Sculpture m, Tier t) => m.Neck(t.Grip, t.Trim, .2)
        .Puff(t.Cloth, .5, [0, .35, .18, .2, .38, -.12, .36, -.42, .14, -.6, -.14, -.6, -.36, -.42, -.38, -.12, -.18, .2])
        .Plate(Pale, .08, [0, .3, .15, .17, .32, -.12, .3, -.4, .12, -.53, -.12, -.53, -.3, -.4, -.32, -.12, -.15, .17], .03, 1).At(0, 0, .2)
        .Disc(Ink, .1, .03).At(0, -.1, .24)
        .Puff(Dark, .16, [.04, -.12, .2, -.06, .32, .2, .26, .44, .1, .52, .04, .2]).At(.02, .86, .14)      // mane
        .Puff(Hide, .24, [.18, -.1, .2, .22, .08, .4, -.1, .36, -.42, .06, -.44, -.1, -.28, -.16, -.08, .02, -.06, -.1], 1).At(-.02, .88, .16)
        .Lathe(Hide, [.06, 0, .05, .08, 0, .2], 5).Turn(z: -10).At(.08, 1.22, .18)
        .Fine(() => m.Dot(Ink, .04, .05, .02).At(-.06, 1.1, .28).Ball(White, .1, .07, .06).At(-.36, .88, .22)).Ball(Aqua, .06, .1, .05).At(-.12, .94, .28);

    /// <summary>
    /// Radii alternate between .44 and .58 over eleven points, so both ends of the bellows are
    /// narrow and fit into the end boxes. The flattening in z comes after the 45 degree turn;
    /// before it, the section would become a diamond. Bend follows the outer Group so that the
    /// parts curve together about (1.1, .1). A point at y .1 stays put, while (0, .6) has the angle
    /// .4 and goes to about (.087, .528). Keep x below 1.1, or points fold through the centre.
    /// </summary>
    static void Concertina(Sculpture m, Tier t) => m.Look(-14, 10, -80).Group(() => m
            .Lathe(t.Cloth, [.. Enumerable.Range(0, 11).SelectMany(i => new[] { i % 2 == 0 ? .44 : .58, i * .09 - .35 })], 4).Sharp().Turn(y: 45).Scale(1, 1, .6)
            .Repeat(2, i => m.Box(t.Metal, .88, .24, .54, soft: .05).At(0, i * 1.1 - .56))
            .Box(White, .8, .17, .04).At(0, .575, .28).Repeat(4, i => m.Box(Ink, .07, .1, .03, soft: .01).At(i * .19 - .29, .575, .3))
            .Group(() => m.Repeat(3, i => m.Box(Wood, .08, .66, .07).At(0, -.33).Turn(z: i * 60 + 10)).Ring(Oak, .21, .055).Disc(Gold, .09, .07)).At(0, -.47, .32))   // full steam ahead
        .Bend(p => new(1.1f - (1.1f - p.X) * MathF.Cos(p.Y * .8f - .08f), .1f + (1.1f - p.X) * MathF.Sin(p.Y * .8f - .08f), p.Z));

    /// <summary>
    /// A hand is built upright in its own group, then turned, moved to the end of the arm and
    /// mirrored. Finger tips are at .36, .40, .40 and .36. The strings run from -.42 to .36, just
    /// past the crossbar at .34.
    /// </summary>
    static void ClappingLyre(Sculpture m, Tier t) => m.Look(-20, 5, -36)
        .Puff(t.Metal, .34, [-.3, -.3, .3, -.3, .36, -.44, .2, -.62, -.2, -.62, -.36, -.44], 1)
        .Tube(t.Cloth, .1, [.22, -.36, 0, .52, -.1, 0, .52, .26, 0, .4, .5, 0], .09).Mirror().Band(t.Metal, .14, .1).Turn(z: 24).At(.42, .42).Mirror()
        .Group(() => m.Puff(White, .18, [-.12, 0, .12, 0, .16, .24, -.14, .24], 1)
            .Repeat(4, i => m.Tube(White, .048, [i * .085 - .12, .18, 0, i * .1 - .15, .42 - Math.Abs(i - 1.5) * .04, 0]))
            .Tube(White, .05, [-.06, .08, .04, -.2, .22, .08])).Turn(y: 20, z: 22).At(.32, .52).Mirror()
        .Tube(t.Metal, .045, [-.46, .34, 0, .46, .34, 0]).Repeat(4, i => m.Tube(White, .018, [i * .11 - .165, -.42, .1, i * .11 - .165, .36, .04]))
        .Fine(() => m.Jewel(t, .08, 0, -.46, .16));

    /// <summary>
    /// Each pipe starts .14 higher than the last and is .14 shorter, so the tops line up: -.5 + 1.2
    /// and .2 + .5 both give .7. The last profile pair turns the rim inward.
    /// </summary>
    static void PanPipes(Sculpture m, Tier t) => m.Look(-20, 5, -36)
        .Repeat(6, i => m.Lathe(i % 2 == 0 ? t.Metal : t.Cloth, [.09, 0, .09, 1.2 - i * .14, .05, 1.2 - i * .14], 6).At(i * .16 - .4, -.5 + i * .14))
        .Tube(Oak, .06, [-.62, .2, .1, -.2, .26, .12, .2, .22, .12, .66, .4, .1], .04)
        .Repeat(2, i => m.Plate(Leaf, .06, [0, 0, .1, .08, .1, .22, 0, .34, -.08, .2, -.08, .08], .02, 1).Turn(z: 10 - i * 70).At(.6, .38, .1))
        .Group(() => m.Ball(Hide, .18, .2, .14).Ball(Cream, .12, .1, .06).At(0, -.06, .1)
            .Lathe(Hide, [.05, 0, 0, .12], 5).Turn(z: -20).At(.11, .14).Mirror()  // a sleeping owl
            .Fine(() => m.Tube(Ink, .014, [.03, .06, .14, .08, .03, .15, .13, .06, .13]).Mirror())
            .Lathe(Orange, [.03, 0, 0, .07], 5).Turn(x: 150).At(0, .05, .14)).At(.26, .44, .14);

    /// <summary>
    /// The bell's profile goes up to the rim at .42 and back down inside to radius .1 at .2, which
    /// leaves it open. The worm starts at that same height, so its lower end is hidden in the bell.
    /// </summary>
    static void WormHorn(Sculpture m, Tier t) => m.Look(-20, 5, -36)
        .Ring(t.Metal, .34, .08).At(-.04, -.2).Fine(() => m.Ring(t.Trim, .2, .05).At(-.04, -.2, .04))
        .Tube(t.Metal, .06, [-.36, -.2, 0, -.38, .3, 0, -.3, .84, 0], .04).Rod(t.Trim, .08, .09).At(-.3, .82)
        .Lathe(t.Metal, [.08, -.3, .1, 0, .18, .2, .36, .4, .34, .42, .1, .2]).At(.26, 0).Fine(() => m.Band(t.Trim, .37, .05).At(.26, .37))
        .Tube(Pink, .1, [.26, .2, 0, .22, .56, 0, .34, .8, 0, .24, .98, .04]).Ball(Pink, .14).At(.22, 1, .05).Dot(Ink, .03, .045, .02).At(.16, 1.03, .18)
        .Dot(Ink, .03, .045, .02).At(.27, 1.03, .18);

    /// <summary>
    /// The strings' lower ends climb by .11 in x and .26 in y, which follows the straight
    /// soundboard from (-.02, -.62) to (.5, .6). If that tube moves, both formulas must change. The
    /// spikes move out by .62 before turning, so they fan around (.02, .42).
    /// </summary>
    static void DragonHarp(Sculpture m, Tier t) => m.Look(-20, 5, -36)
        .Tube(t.Trim, .17, [-.02, -.62, 0, .5, .6, 0], .12)
        .Tube(t.Metal, .13, [0, -.6, 0, -.42, -.4, 0, -.48, .3, 0, -.34, .8, 0, .04, .96, 0, .24, .9, 0], .12)
        .Repeat(5, i => m.Lathe(Yellow, [.13, 0, 0, .24], 4).Scale(1, 1, .5).At(0, .62).Turn(z: 118 - i * 26).At(.02, .42))
        .Repeat(4, i => m.Tube(Light, .024, [i * .15 - .32, .8 + i % 3 * .04, 0, i * .11 + .02, i * .26 - .52, 0]))
        .Drake(t.Metal, t.Trim).Turn(z: 14).At(.32, .86, .06);
}

/*
 * Draws a bow and its arrow for each tier. Pairs holds the two halves, and All wraps each pair in
 * one action that sets the view, draws the bow, and puts the arrow .2 lower and .1 nearer the
 * viewer. Pairs must stay above All, because static fields are set in the order they are written
 * and All reads Pairs at once. Stave draws the bow alone and sets no view, so its caller has to.
 * Both go by tier level minus one, so a level outside 1 to 8 throws.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Bows that lie across, with the string below, so that the arrow points up.</summary>
static class Bows
{
    /// <summary>Each bow and what it shoots, one for each tier.</summary>
    static readonly (Action<Sculpture, Tier> Stave, Action<Sculpture, Tier> Arrow)[] Pairs =
    [
        (KiteStick, KiteArrow), (RabbitEars, Carrot), (JayWings, JayTail), (Harp, Arrow), (CupidsBow, Heart),
        (WillowBranch, Arrow), (Recurve, HitTarget), (SulkingMoon, Comet),
    ];

    /// <summary>One bow with its arrow for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [.. Pairs.Select(pair => (Action<Sculpture, Tier>)((m, t) =>
        m.Look(-15, 0, -45).Group(() => pair.Stave(m, t)).Group(() => pair.Arrow(m, t)).At(0, -.2, .1)))];

    /// <summary>The bow without an arrow.</summary>
    public static void Stave(Sculpture m, Tier t) => Pairs[t.Level - 1].Stave(m, t);

    /// <summary>
    /// The string runs level from x to -x, so both numbers have to follow the limb ends of the bow
    /// that calls it.
    /// </summary>
    static Sculpture Strung(this Sculpture m, double x, double y) => m.Tube(White, .016, [x, y, 0, -x, y, 0]);

    /// <summary>
    /// A rod grows from its origin, and the turn points it to the left: from .15, a length of .3
    /// ends at -.15, which centres the grip. The trim covers .13 to .2 and is mirrored to the other
    /// end. Pass the height of the limb's middle as y.
    /// </summary>
    static Sculpture Handle(this Sculpture m, Tier t, double y) => m
        .Rod(t.Grip, .1, .3).Turn(z: 90).At(.15, y).Fine(() => m.Rod(t.Trim, .115, .07).Turn(z: 90).At(.2, y).Mirror());

    /// <summary>
    /// The shaft runs from y = 0 to 1 and the feathers from -.1 to .2, so a head belongs near y =
    /// 1.
    /// </summary>
    static Sculpture Shaft(this Sculpture m, Paint feathers) => m.Rod(Pale, .03, 1)
        .Plate(feathers, .04, [.11, 0, .11, .2, 0, .3, -.11, .2, -.11, 0, 0, .06], .01).At(0, -.1);

    /// <summary>
    /// The head starts at .94, inside the shaft's last .06, so no gap shows. Harp and WillowBranch
    /// share this arrow.
    /// </summary>
    static void Arrow(Sculpture m, Tier t) => m.Shaft(t.Cloth).Blade(Steel, .12, .3).At(0, .94);

    /// <summary>
    /// The branch is one uneven tube from end to end, not a mirrored half, so it looks crooked. The
    /// leaf sits at the twig's end, near (.58, .4).
    /// </summary>
    static void KiteStick(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Tube(t.Trim, .095, [-.86, -.22, 0, -.56, .12, 0, -.2, .26, 0, .1, .3, 0, .5, .16, 0, .86, -.22, 0], .06)
        .Tube(t.Trim, .05, [.42, .2, 0, .58, .4, 0]).Leaf(Leaf, .34).Turn(z: -50).At(.56, .38)
        .Rod(Cream, .12, .26).Turn(z: 90).At(.13, .29);

    /// <summary>An arrow with what is left of a kite.</summary>
    static void KiteArrow(Sculpture m, Tier t) => m.Rod(Pale, .035, 1)
        .Plate(Red, .07, [0, .42, 0, -.4, -.3, .08], .02).At(0, .98).Plate(Yellow, .07, [0, .42, .3, .08, 0, -.4], .02).At(0, .98)
        .Box(Cream, .05, .78, .03, soft: .01).At(0, .6, .04).Box(Cream, .56, .05, .03, soft: .01).At(0, 1.03, .04)
        .Repeat(2, i => m.Plate(i == 0 ? Yellow : Red, .07, [0, .04, .17, .12, .17, -.12, 0, -.04, -.17, -.12, -.17, .12], .02).At(0, .2 - i * .26));

    /// <summary>
    /// The eyes' z follows from the head's curve: at (.11, .4) the ball's front is at .12 + .2 *
    /// .85, or about .29. An eye that moves sideways needs a new z, or it sinks in or floats.
    /// </summary>
    static void RabbitEars(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Puff(t.MetalColour, .2, [.05, .2, .1, .42, .4, .42, .72, .2, .9, -.16, .84, -.28, .7, -.18, .42, .06], 1).Mirror()
        .Plate(Pink, .05, [.26, .24, .42, .32, .66, .14, .82, -.16, .68, -.06, .44, .14], .02, 1).At(0, 0, .08).Mirror()
        .Ball(t.MetalColour, .24, .22, .2).At(0, .34, .12).Dot(Ink, .04, .055, .03).At(.11, .4, .29).Mirror()
        .Fine(() => m.Ball(White, .1, .08, .07).At(.06, .27, .28).Mirror().Dot(Red, .04, .03, .04).At(0, .32, .34).Rod(t.Cloth, .16, .08).At(0, .08, .08));

    /// <summary>
    /// The carrot reaches from .84 to 1.26 and so swallows the shaft's end at 1.
    /// </summary>
    static void Carrot(Sculpture m, Tier t) => m.Shaft(t.Cloth).Lathe(Orange, [.09, 0, .13, .05, .1, .2, 0, .42]).At(0, .84)
        .Lathe(Leaf, [0, -.12, .09, -.06, .04, .04], 6).At(0, .84);

    /// <summary>
    /// Mirror copies the part just added, so one wing, one patch and one eye are drawn on the
    /// right, while the head, crest and beak stay single on the middle line.
    /// </summary>
    static void JayWings(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Puff(t.Cloth, .16, [.02, .04, .04, .34, .36, .44, .7, .2, .94, -.26, .74, -.12, .7, -.22, .54, .0, .46, -.1, .34, .08], 0).Mirror()
        .Ball(t.Cloth, .17, .2, .16).At(0, .28, .12).Lathe(Ink, [.07, 0, 0, .22], 6).At(0, .44, .16)
        .Fine(() => m.Plate(White, .06, [.3, .2, .44, .26, .62, .1, .56, .02], .01).At(0, 0, .06).Mirror().Ball(White, .13, .1, .08).At(0, .38, .2)
            .Puff(t.Grip, .1, [-.08, .06, .08, .06, .05, -.2, 0, -.34, -.05, -.2]).At(0, .24, .28).Dot(Ink, .03, .04, .03).At(.1, .38, .24).Mirror());

    /// <summary>
    /// Uses a bare rod instead of Shaft, as the tail replaces the feathers. The three plumes fan
    /// out at -22, 0 and 22 degrees, with the middle one .03 behind its neighbours.
    /// </summary>
    static void JayTail(Sculpture m, Tier t) => m.Rod(Pale, .03, 1).Blade(Steel, .12, .3).At(0, .98)
        .Repeat(3, i => m.Puff(i == 1 ? t.Trim : t.Cloth, .06, [0, 0, .1, -.2, .09, -.46, 0, -.54, -.09, -.46, -.1, -.2], 1).Turn(z: i * 22 - 22).At(0, .16, .02 - i % 2 * .03));

    /// <summary>
    /// Strings stand at x = .14, .3, .46 and .62 and end at .32, .3, .24 and .14, falling along the
    /// frame. They start at -.26, the height of the bowstring, so change both together. Mirroring
    /// makes eight.
    /// </summary>
    static void Harp(Sculpture m, Tier t) => m.Strung(.76, -.26)
        .Tube(t.Metal, .09, [0, .34, 0, .4, .36, 0, .74, .16, 0, .96, -.14, 0, .84, -.42, 0, .62, -.34, 0, .7, -.14, 0], .045).Mirror()
        .Repeat(4, i => m.Tube(i % 2 == 0 ? Gold : White, .02, [i * .16 + .14, -.26, 0, i * .16 + .14, .32 - i * i * .02, 0]).Mirror())
        .Handle(t, .34).Fine(() => m.Jewel(t, .08, 0, .34, .1));

    /// <summary>
    /// Half the limb starts low at the middle, rises to .36 and flicks outward at the end.
    /// Mirrored, it gives the double curve with a dip for the grip.
    /// </summary>
    static void CupidsBow(Sculpture m, Tier t) => m.Strung(.82, -.14)
        .Tube(t.Metal, .09, [0, .08, 0, .1, .36, 0, .4, .52, 0, .68, .24, 0, .78, -.16, 0, .98, -.14, 0], .04).Mirror()
        .Handle(t, .14);

    /// <summary>
    /// The heart's point is at the top, since arrows here are drawn flying upward. The white wings
    /// take the place of Shaft's feathers.
    /// </summary>
    static void Heart(Sculpture m, Tier t) => m.Rod(Pale, .03, 1)
        .Puff(t.Gem, .2, [0, .3, .24, .06, .26, -.1, .14, -.18, 0, -.08, -.14, -.18, -.26, -.1, -.24, .06], 1).At(0, 1)
        .Puff(White, .08, [0, .2, .14, .14, .34, -.14, .2, -.1, .22, -.24, .1, -.16, .04, -.22, 0, 0], 0).At(.02, 0).Mirror();

    /// <summary>
    /// The leaves follow the sinking limb: x = .16, .42, .68 with y = .27, .2, -.01. The squared
    /// term makes the drop grow towards the end.
    /// </summary>
    static void WillowBranch(Sculpture m, Tier t) => m.Strung(.84, -.2)
        .Tube(Oak, .13, [0, .32, 0, .3, .28, 0, .62, .08, 0, .86, -.22, 0], .06).Mirror()
        .Repeat(3, i => m.Leaf(i % 2 == 0 ? t.Cloth : t.Metal, .56 - i * .03).Turn(z: -26 - i * 30).At(i * .26 + .16, .27 - i * i * .07, .04).Mirror())
        .Rod(t.Trim, .15, .24).Turn(z: 90).At(.12, .32).Fine(() => m.Jewel(t, .1, 0, .32, .12));

    /// <summary>
    /// The string stops at .86, where the limb turns outward, and not at its end at 1. The bands at
    /// (.6, .14) lie on the line from (.4, .3) to (.7, .06), so they must move if those points do.
    /// </summary>
    static void Recurve(Sculpture m, Tier t) => m.Strung(.86, -.2)
        .Tube(t.Metal, .11, [0, .3, 0, .4, .3, 0, .7, .06, 0, .84, -.2, 0, 1, -.2, 0], .05).Mirror().Handle(t, .3)
        .Fine(() => m.Band(t.Trim, .12, .1).Turn(z: 60).At(.6, .14).Mirror());

    /// <summary>An arrow that comes with its target.</summary>
    static void HitTarget(Sculpture m, Tier t) => m.Shaft(t.Cloth).Blade(t.Metal, .14, .34).At(0, 1.08)
        .Group(() => m.Repeat(3, i => m.Disc(i % 2 == 0 ? Red : White, .42 - i * .14, .07 + i * .02))).Turn(30).At(0, .84);

    /// <summary>
    /// Flattening the tube to .6 leaves a front at about .24 * .6 = .144, which is why the eyes and
    /// brows sit at .14 and .13.
    /// </summary>
    static void SulkingMoon(Sculpture m, Tier t) => m.Strung(.86, -.24)
        .Tube(0xffe69a, .24, [0, .26, 0, .34, .26, 0, .68, .04, 0, .9, -.32, 0], .02).Scale(1, 1, .6).Mirror()
        .Dot(Ink, .06, .08, .04).At(.24, .26, .14).Mirror().Box(t.Trim, .22, .06, .05).Turn(z: 20).At(.24, .38, .13).Mirror();

    /// <summary>
    /// The light flame is smaller and .06 nearer the viewer, so it shows as a bright core inside
    /// the larger one.
    /// </summary>
    static void Comet(Sculpture m, Tier t) => m.Shaft(t.Metal)
        .Puff(Flame, .2, [-.14, 0, .14, 0, .26, .2, .16, .36, .04, .66, -.06, .4, -.2, .44, -.26, .18], 1).At(0, .84)
        .Puff(Light, .2, [-.07, 0, .07, 0, .13, .12, .02, .32, -.13, .12], 1).At(0, .9, .06);
}

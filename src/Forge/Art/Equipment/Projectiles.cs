/*
 * Builds eight kinds of projectile on a Sculpture from the caller, which takes a builder from All.
 * The builders call Look and then stand the projectiles upright along y, tip at the top, leaving
 * the slant to the view. Where there are several copies, position, turn and paint are worked out
 * from the index i. A copy is wrapped in Group first, because a turn or move would otherwise reach
 * just its last shape.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Projectiles
{
    /// <summary>One kind of projectile for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All =
        [TwigsInBoots, ArrowsWithNotes, GossipingBirds, Letter, PartyPoppers, PackedArrows, Rain, Rockets];

    /// <summary>
    /// The arrow reaches from -.12 at the feathers to 1.46 at the tip, with the head starting at
    /// 1.1, inside the shaft's end at 1.15. The head is flattened in z before it is lifted. No view
    /// is set here, and callers put the call in a Group to place the arrow as a whole.
    /// </summary>
    static Sculpture Missile(this Sculpture m, Tier t, Paint feathers) => m.Rod(Pale, .04, 1.15)
        .Lathe(t.Metal, [.05, 0, .16, .1, 0, .36], 4).Sharp().Scale(1, 1, .45).At(0, 1.1)
        .Plate(feathers, .05, [.14, 0, .14, .26, 0, .38, -.14, .26, -.14, 0, 0, .08], .01).At(0, -.12);

    /// <summary>
    /// The boot and its sole form an inner group, so they tilt together, by 42 on the first arrow
    /// and 18 on the second, while the shaft stays straight. The copies stand at x -.37 and .37,
    /// the second .16 higher.
    /// </summary>
    static void TwigsInBoots(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(2, i => m.Group(() => m.Rod(i == 1 ? t.Trim : Oak, .06, 1.2)
                .Lathe(t.Metal, [.05, 0, .2, .1, 0, .44], 4).Sharp().Scale(1, 1, .45).At(0, 1.14)
                .Plate(Cream, .05, [.16, 0, .16, .24, 0, .36, -.16, .24, -.16, 0, 0, .1], .01).At(0, .36)
                .Group(() => m.Puff(Red, .32, [-.22, -.12, .2, -.12, .48, -.1, .48, .06, .22, .12, .14, .32, -.2, .32], 1).Box(White, .74, .12, .34, soft: .03).At(.13, -.22)).Turn(z: 42 - i * 24))
            .At(i * .74 - .37, i * .16 - .7, i * .05));

    /// <summary>
    /// The left arrow leans right and the right one leans left, by 24 degrees each, so they cross
    /// about .63 above their feet. The second is .1 further forward, which keeps the shafts apart.
    /// </summary>
    static void ArrowsWithNotes(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(2, i => m.Group(() => m.Missile(t, t.Cloth)
            .Group(() => m.Box(White, .42, .34, .04, soft: .01)
                .Puff(Red, .06, [0, -.1, .12, .02, .1, .1, .05, .11, 0, .07, -.05, .11, -.1, .1, -.12, .02]).At(0, .17, .03))
            .Turn(z: i * 20 - 10).At(.1 - .2 * i, .62, .06)).Turn(z: i * 48 - 24).At(i * .56 - .28, -.55, i * .1));

    /// <summary>
    /// Each bird has one eye, on the side of its neighbour: x is .07 for the left bird and -.07 for
    /// the right. The pupils, at .1 and -.1, go further the same way, so the two look at each
    /// other.
    /// </summary>
    static void GossipingBirds(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(2, i => m.Group(() => m.Rod(Pale, .05, 1).Ball(t.Cloth, .23, .26, .18).At(0, 1)
            .Lathe(Yellow, [.17, 0, 0, .4], 4).Sharp().Scale(1, 1, .6).At(0, 1.16)             // beaks for heads
            .Dot(White, .09, .1, .03).At(.07 - i * .14, 1.04, .16).Dot(Ink, .045, .055, .03).At(.1 - i * .2, 1.04, .185)
            .Plate(t.Cloth, .08, [0, .46, .2, .3, .24, -.14, .08, .0, 0, -.2, -.08, .0, -.24, -.14, -.2, .3], .03))
            .Turn(z: 5 - i * 10).At(i * .6 - .3, i * .16 - .74));

    /// <summary>
    /// The flap lies at z .035, just above the envelope's front at .03, and the seal is a short rod
    /// turned to face forward. The envelope is a separate group, so its tilt leaves the arrow
    /// alone.
    /// </summary>
    static void Letter(Sculpture m, Tier t) => m.Look(-12, 0, -42).Group(() => m.Missile(t, t.Cloth)).Scale(1.2, 1.05, 1.2).At(0, -.6)
        .Group(() => m.Box(Cream, .86, .6, .06, soft: .02).Flat(0xd9bd90, [-.4, .56, 0, .22, .4, .56]).At(0, 0, .035)
            .Rod(t.Gem, .11, .05).Turn(x: 90).At(0, .26, .03)).Turn(-24, 0, 14).At(.05, -.3, .1);

    /// <summary>
    /// The three share the foot (0, -.55) and turn by 26, 0 and -26, so they fan out from one
    /// point, with .06 between them in depth. The middle one swaps the two tier paints. The
    /// confetti array needs as many paints as the inner Repeat has steps, or k runs past its end.
    /// </summary>
    static void PartyPoppers(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .04, .8).Lathe(i == 1 ? t.Metal : t.Cloth, [.05, 0, .2, .42, .1, .38]).At(0, .7)
                .Fine(() => m.Band(i == 1 ? t.Cloth : t.Metal, .16, .08).At(0, .9))
            .Repeat(4, k => m.Ball(new[] { Yellow, Teal, Pink, White }[k], .07).At(k * .1 - .15, 1.18 + k % 2 * .14))
            .Plate(t.Cloth, .05, [.14, 0, .14, .26, 0, .38, -.14, .26, -.14, 0, 0, .08], .01).At(0, -.12)).Turn(z: 26 - i * 26).At(0, -.55, i * .06))
        .Rod(t.Metal, .14, .14).At(0, -.2, .05);

    /// <summary>
    /// The arrows lean 12, 0 and -12 degrees, with the middle one .14 higher. The pack's back is at
    /// z .01, so it hides the shafts it crosses. Its straps stand out by .015 above, below, in
    /// front and behind.
    /// </summary>
    static void PackedArrows(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Missile(t, t.Cloth)).Scale(1.3, 1.1, 1.3).Turn(z: 12 - i * 12).At(i * .36 - .36, i % 2 * .14 - .84))
        .Group(() => m.Box(Leather, .8, .5, .3, soft: .07).Repeat(2, i => m.Box(t.Trim, .1, .53, .33).At(i * .44 - .22, -.015))
            .Tube(Dark, .045, [-.16, .48, 0, -.13, .64, 0, .13, .64, 0, .16, .48, 0]).Disc(Yellow, .12, .03).At(0, .25, .15)).Turn(z: 26).At(.1, -.3, .16);

    /// <summary>Arrows that fall from their cloud.</summary>
    static void Rain(Sculpture m, Tier t) => m.Look(-12, 0, -152)
        .Repeat(3, i => m.Group(() => m.Rod(t.Trim, .055, 1).Lathe(t.Gem, [.06, 0, .2, .1, 0, .46], 4).Sharp().Scale(1, 1, .5).At(0, .94))
            .At(i * .4 - .4, i == 1 ? -.42 : -.66, 0))
        .Group(() => m.Cloud(0xd8c8f6, .66)).Turn(z: 180).At(0, -.52, .04);

    /// <summary>
    /// The middle rocket stands .1 higher and .1 further forward than its neighbours, which lean
    /// away by 24 degrees. The tube, cone and flame meet at .56 and near 1.03; the flame's profile
    /// starts at radius 0, so its point hangs down.
    /// </summary>
    static void Rockets(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .035, .9).Lathe(i == 1 ? Cream : t.Metal, [.16, 0, .16, .48], 10).At(0, .56).Band(i == 1 ? t.Metal : Yellow, .18, .14).At(0, .7)
            .Lathe(i == 1 ? t.Metal : t.Trim.Times(1.5), [.22, 0, 0, .42], 10).At(0, 1.02).Lathe(Flame, [0, -.34, .13, -.06, .08, 0], 6).At(0, .56))
            .Turn(z: 24 - i * 24).At(0, i == 1 ? -.5 : -.6, i % 2 * .1));
}

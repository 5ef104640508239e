using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Swords
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plank, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plank(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Pale, .1, [-.17, 0, .17, 0, .17, 1.02, .08, 1.2, .02, 1.1, -.06, 1.28, -.17, 1.08], soft: .015).At(0, .2)   // broken off
        .Repeat(3, i => m.Box(Wood, .018, .36 + i % 2 * .2, .01, soft: 0).At(i * .09 - .09, .5 + i % 2 * .14, .052))     // grain
        .Dot(Oak, .05, .07, .015).At(.07, 1.04, .05)                                            // knot
        .Box(Wood, .66, .16, .1, soft: .015).Turn(z: 9).At(0, .18, .09)
        .Dot(Iron, .036, .036, .03).At(.07, .27, .15).Mirror()                                  // nails
        .Box(Pale, .14, .42, .1, soft: .015).At(0, -.2)
        .Repeat(3, i => m.Box(Red, .18, .07, .14).Turn(z: 10).At(0, i * .1 - .14));             // string

    static void Plain(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, t.Grow(.14, .19), t.Grow(1.1, 1.3)).At(0, .34).Rod(t.Grip, .065, .34).At(0, -.06).Ball(t.Trim, .1).At(0, -.1)
        .Tube(t.Trim, .07, [0, .3, 0, .2, .3, 0, .33, t.Pick(.3, .43), 0], .05).Mirror().Ball(t.Trim, .08).At(.33, t.Pick(.3, .43)).Mirror()
        .Jewel(t, .075, 0, .31, .06);
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Spears
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Plain, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Plain(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Rod(t.Grip, .055, 1.35).At(0, -.55).Rod(t.Trim, .07, .1).At(0, -.6).Rod(t.Trim, .09, .14).At(0, .74)
        .Lathe(t.Metal, [.07, 0, .2, .14, .13, .4, 0, .66], 4).Sharp().Scale(1, 1, .4).At(0, .86)
        .If(t.Level >= 4, () => m.Plate(t.Metal, .07, [0, 0, .26, .14, .2, -.02, .1, -.12]).At(.03, .84).Mirror())
        .Puff(t.Cloth, .1, [0, 0, .09, -.06, .1, -.3, .02, -.24, -.05, -.36, -.08, -.06]).At(.03, .75, .07);
}

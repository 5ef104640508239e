/*
 * Builds game equipment out of simple solids, one recipe per item. A recipe adds its parts to the
 * Sculpture it is given, so the work lives in `m` and the void methods hand nothing back. Shapes
 * and the calls that adjust them share one chain: At, Turn, Scale, Bend and Mirror come after the
 * shape they act on, and Group makes several parts move as one. The Tier supplies paints, sizes
 * through Grow, variants through Pick, and a Level that switches extra parts on. Helpers that
 * return the Sculpture can be used in the middle of a chain.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// One recipe per kind of equipment; every kind is made in all eight tiers.
static class Equipment
{
    /// A stone in its setting, from the third tier on.
    static Sculpture Jewel(this Sculpture m, Tier t, double size, double x, double y, double z) => m.If(t.Level >= 3, () => m
        .Ball(t.Trim, size * 1.3, size * 1.3, size * .6).At(x, y, z).Gem(t.Gem, size).At(x, y, z + size * .45));

    /// <summary>
    /// The guard's tube ends at x .33 and the height picked from .3 or .43. The ball capping it
    /// repeats that Pick, so change both together or the cap leaves the guard.
    /// </summary>
    public static void Sword(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, t.Grow(.14, .19), t.Grow(1.1, 1.3)).At(0, .34).Rod(t.Grip, .065, .34).At(0, -.06).Ball(t.Trim, .1).At(0, -.1)
        .Tube(t.Trim, .07, [0, .3, 0, .2, .3, 0, .33, t.Pick(.3, .43), 0], .05).Mirror().Ball(t.Trim, .08).At(.33, t.Pick(.3, .43)).Mirror()
        .Jewel(t, .075, 0, .31, .06);

    /// <summary>
    /// The bend grows with the square of the height, so the base stays under the guard while the
    /// tip swings out: at y .8 and a Grow of .3 it moves .3 * .64 = .192. It comes before At
    /// because the curve is measured from the blade's own base.
    /// </summary>
    public static void Dagger(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .17, .8).Bend(p => p with { X = p.X + (float)t.Grow(.1, .3) * p.Y * p.Y }).At(0, .24)
        .Box(t.Trim, .42, .1, .16, soft: .05).At(0, .16).Rod(t.Grip, .07, .26, .06).At(0, -.08).Ring(t.Trim, .08, .035).At(0, -.13)
        .Jewel(t, .065, 0, .21, .07);

    /// <summary>
    /// Returns the Sculpture so that Axe can place one head in its chain and turn a second one.
    /// </summary>
    public static Sculpture AxeHead(this Sculpture m, Tier t) =>
        m.Puff(t.Metal, .2, [-.1, -.13, -.1, .13, .2, .16, .42, .42, .52, 0, .42, -.42, .2, -.16], 1).Scale(t.Grow(.9, 1.15), t.Grow(.9, 1.15), 1).At(.04, .92);

    /// <summary>
    /// From level 5 a second head is added and turned half round, making the axe double-edged. The
    /// collar, at .76 and .32 high, has its middle at .92, the height at which the heads and the
    /// jewel are placed.
    /// </summary>
    public static void Axe(Sculpture m, Tier t) => m.Look(-20, 0, -38)
        .Rod(t.Grip, .06, 1.5).At(0, -.3).Rod(t.Trim, .075, .12).At(0, -.34).Box(t.Trim, .17, .32, .19).At(0, .76)
        .AxeHead(t).If(t.Level >= 5, () => m.AxeHead(t).Turn(y: 180)).Jewel(t, .07, 0, .92, .1);

    /// <summary>
    /// Both box heights count from the bottom edge: .68 + .38 / 2 and .655 + .43 / 2 each give .87,
    /// which is also the jewel's height. Keep that sum when resizing the head. The level 5 spike
    /// starts at 1.04, just under the head's top at 1.06, so no gap shows.
    /// </summary>
    public static void Hammer(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Rod(t.Grip, .065, 1.15).At(0, -.3).Ball(t.Trim, .09).At(0, -.3)
        .Box(t.Metal, .7, .38, .38, soft: .07).At(0, .68).Box(t.Trim, .12, .43, .43, soft: .04).At(.26, .655).Mirror()
        .If(t.Level >= 5, () => m.Lathe(t.Metal, [.15, 0, 0, .26], 4).Sharp().At(0, 1.04)).Jewel(t, .09, 0, .87, .19);

    /// <summary>
    /// The point's profile is pairs of radius and height, closing to radius 0 at .66. Scaling z to
    /// .4 flattens it into a blade. Side barbs join from level 4.
    /// </summary>
    public static void Spear(Sculpture m, Tier t) => m.Look(-20, 0, -43)
        .Rod(t.Grip, .055, 1.35).At(0, -.55).Rod(t.Trim, .07, .1).At(0, -.6).Rod(t.Trim, .09, .14).At(0, .74)
        .Lathe(t.Metal, [.07, 0, .2, .14, .13, .4, 0, .66], 4).Sharp().Scale(1, 1, .4).At(0, .86)
        .If(t.Level >= 4, () => m.Plate(t.Metal, .07, [0, 0, .26, .14, .2, -.02, .1, -.12]).At(.03, .84).Mirror())
        .Puff(t.Cloth, .1, [0, 0, .09, -.06, .1, -.3, .02, -.24, -.05, -.36, -.08, -.06]).At(.03, .75, .07);

    /// <summary>
    /// The group lets the caller's At move shaft, head and feathers together; without it only the
    /// last part would follow. Only the feathers take a colour from the tier.
    /// </summary>
    static Sculpture Arrow(this Sculpture m, Tier t) => m.Group(() => m.Rod(Pale, .024, 1).Blade(Steel, .1, .28).At(0, .96)
        .Plate(t.Cloth, .03, [.09, 0, .09, .2, 0, .28, -.09, .2, -.09, 0, 0, .06], .01).At(0, -.1));

    /// The bow without an arrow.
    public static void Stave(Sculpture m, Tier t) => m
        .Tube(t.Metal, .07, [0, .3, 0, .3, .27, 0, .62, .06, 0, .84, t.Grow(-.05, -.2), 0], .035).Mirror()
        .Tube(White, .014, [.82, t.Grow(-.05, -.2), 0, -.82, t.Grow(-.05, -.2), 0]).Rod(t.Grip, .095, .34).Turn(z: 90).At(.17, .3)
        .Rod(t.Trim, .105, .06).Turn(z: 90).At(.22, .3).Mirror();

    /// <summary>
    /// Stave sets no Look of its own, so the view is chosen here. The arrow is set .1 forward in z
    /// to lie in front of the bow.
    /// </summary>
    public static void Bow(Sculpture m, Tier t) => m.Look(-15, 0, -45).Group(() => Stave(m, t)).Arrow(t).At(0, -.2, .1);

    /// <summary>
    /// One curved arm is drawn and mirrored into a loop, open by a small gap at the top. The gem
    /// spans .76 to 1.22 (.98 - .22 to .98 + .24), which keeps it inside the arms' .66 to 1.28. It
    /// is drawn in every tier, unlike a Jewel.
    /// </summary>
    public static void Staff(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(t.Grip, .055, [0, -.75, 0, .02, -.3, 0, -.02, .2, 0, 0, .7, 0], .07)
        .Rod(t.Trim, .1, .09).At(0, .6).Rod(t.Trim, .075, .07).At(0, .35).Rod(t.Trim, .08, .08).At(0, -.8)
        .Tube(t.Pick(t.Grip, t.Metal), .06, [0, .66, 0, .32, .78, 0, .32, 1.12, 0, .08, 1.28, 0], .025).Mirror()
        .Lathe(t.Gem, [0, -.22, t.Grow(.15, .19), -.05, t.Grow(.15, .19), .06, 0, .24], 6).Sharp().At(0, .98);

    /// <summary>
    /// The head's ten points alternate between far and near, giving a five-pointed star. Star and
    /// jewel share the height .58, so move them together.
    /// </summary>
    public static void Wand(Sculpture m, Tier t) => m.Look(-15, 0, -38)
        .Rod(t.Grip, .05, .85, .04).At(0, -.5).Rod(t.Trim, .07, .2, .055).At(0, -.55).Rod(t.Trim, .075, .06).At(0, .3)
        .Puff(t.Metal, .22, [0, .36, .1, .15, .34, .11, .17, -.06, .21, -.29, 0, -.18, -.21, -.29, -.17, -.06, -.34, .11, -.1, .15], 1).At(0, .58)
        .Tube(t.Cloth, .03, [.04, .28, .04, .2, .18, .06, .14, .02, .05, .3, -.1, .04], .015).Jewel(t, .09, 0, .58, .09);

    /// <summary>
    /// The spine's radius of .165 matches the covers' outer faces (.12 + .09 / 2), so it wraps both
    /// flush. The pages are .08 shorter than the covers and start .04 up, leaving an equal margin
    /// at each end. The upper corner piece is the lower one with its last y negated, hung from the
    /// top edge at 1.15.
    /// </summary>
    public static void Tome(Sculpture m, Tier t) => m.Look(-28, 18, -8)
        .Box(t.Cloth, .9, 1.15, .09).At(0, 0, .12).Box(t.Cloth, .9, 1.15, .09).At(0, 0, -.12).Rod(t.Cloth, .165, 1.15).At(-.43, 0)
        .Box(Paper, .84, 1.07, .2, soft: .01).At(0, .04).Box(t.Trim, .04, 1.17, .36, soft: .01).At(-.33, -.01)
        .Plate(t.Metal, .13, [0, 0, .2, 0, .2, .2]).At(.27, 0, .12).Plate(t.Metal, .13, [0, 0, .2, 0, .2, -.2]).At(.27, 1.15, .12)
        .Ball(t.Metal, .25, .25, .05).At(.06, .58, .16).Gem(t.Gem, .15).At(.06, .58, .19);

    /// <summary>
    /// The outline is chosen first because the metal plate and the cloth face are both cut from it.
    /// </summary>
    public static void Shield(Sculpture m, Tier t)
    {
        // Points run clockwise from the top as x, y pairs: an eight-sided shield below level 3, a
        // longer one with a pointed foot from there on. Both halves are written out, so a change
        // on the right needs its negated x on the left.
        double[] shape = t.Level < 3 ? [0, .6, .42, .42, .6, 0, .42, -.42, 0, -.6, -.42, -.42, -.6, 0, -.42, .42]
            : [0, .62, .3, .55, .56, .62, .54, .05, .34, -.4, 0, -.72, -.34, -.4, -.54, .05, -.56, .62, -.3, .55];
        // The cloth reuses the outline at .8 of its size, leaving the metal showing as a rim. The
        // level 4 crossbar is centred at .05 + .1 / 2 = .1, level with the boss and the jewel.
        m.Look(-28, 10, 6).Plate(t.Metal, .16, shape, .07, 2).Puff(t.Cloth, .34, shape).Scale(.8, .8, 1).At(0, 0, .03)
            .If(t.Level >= 4, () => m.Box(t.Metal, .1, .95, .2).At(0, -.52, .12).Box(t.Metal, .8, .1, .2).At(0, .05, .12))
            .Ball(t.Metal, .15, .15, .1).At(0, .1, .2).Jewel(t, .09, 0, .1, .27);
    }

    /// <summary>
    /// The dark rod inside shows through the gaps in the two metal rings; the upper gap is wider,
    /// 130 against 40, to open the face. The rings overlap between -.15 and -.13 so no seam shows.
    /// Levels 3 to 5 get a crest, level 2 and levels from 6 up get horns, so the two never meet.
    /// </summary>
    public static void Helmet(Sculpture m, Tier t) => m.Look(-28, 10)
        .Rod(Ink, .42, .5).At(0, -.4).Lathe(t.Metal, [.44, -.46, .48, -.42, .48, -.14, .44, -.13], gap: 40)
        .Lathe(t.Metal, [.44, -.15, .48, -.14, .48, .02, .44, .03], gap: 130).Ball(t.Metal, .485, .57, 0, 0).Band(t.Trim, .52, .1)
        .If(t.Level is 3 or 4 or 5, () => m.Puff(t.Cloth, .2, [.35, 0, .5, .2, .3, .36, 0, .42, -.4, .34, -.7, 0, -.4, -.1]).Turn(y: -90).At(0, .45))
        .If(t.Level is 2 or >= 6, () => m.Tube(t.Level == 2 ? Cream : t.Trim, .12, [.4, .1, 0, .66, .16, 0, .76, .42, 0, .68, .66, 0], .01).Mirror())
        .Jewel(t, .1, 0, .2, .46);

    /// <summary>
    /// The bend leans the cone only above y .3; without the Max, heights between 0 and .3 would
    /// lean the other way. At the tip, y 1.06, the shift is .28 * .76 * 1.06, about .23, which is
    /// why the metal ball sits at x .24. The brim drops by .08 of its distance from the middle.
    /// Both new values are worked out from the old point.
    /// </summary>
    public static void Hat(Sculpture m, Tier t) => m.Look(-15, 14, 4)
        .Lathe(t.Cloth, [0, -.04, .5, -.04, .72, .02, .73, .06, .5, .07, .36, .12, .3, .4, .18, .75, .07, 1, 0, 1.06], round: 1)
        .Bend(p => p with { X = p.X + .28f * MathF.Max(0, p.Y - .3f) * p.Y, Y = p.Y - .08f * MathF.Abs(p.X) })
        .Lathe(t.Metal, [.38, .06, .4, .12, .36, .24, .33, .24]).Box(t.Trim, .22, .18, .06).At(0, .06, .38).Ball(t.Metal, .08).At(.24, 1)
        .Jewel(t, .06, 0, .15, .4);

    /// <summary>
    /// The three waist bands narrow from .42 to .36 as they rise. They are .14 high but only .11
    /// apart, so they overlap. The shoulder piece is grouped with its band and spike so that it
    /// tilts and mirrors as one.
    /// </summary>
    public static void Armour(Sculpture m, Tier t) => m.Look(-24, 12)
        .Repeat(3, i => m.Band(t.Metal, .42 - i * .03, .14).Scale(1, 1, .76).At(0, i * .11 - .5)).Band(t.Trim, .39, .09).Scale(1, 1, .8).At(0, -.19)
        .Puff(t.Metal, .62, [-.33, -.14, 0, -.2, .33, -.14, .47, .2, .42, .44, .24, .52, -.24, .52, -.42, .44, -.47, .2], 1)
        .Plate(t.Trim, .1, [-.05, .4, .05, .4, .03, -.14, -.03, -.14]).At(0, 0, .28).Tube(t.Trim, .035, [0, .34, .3, .14, .37, .27, .26, .46, .1]).Mirror()
        .Group(() => m.Opening(t.Trim, .25)).Scale(1, 1, .85).At(0, .44)
        .Group(() => m.Ball(t.Metal, .26, .24, .27, 0).Band(t.Trim, .28, .08).At(0, -.06).If(t.Level >= 6, () => m.Lathe(t.Trim, [.09, .15, 0, .45], 6)))
        .Turn(z: -30).At(.46, .27).Mirror().Jewel(t, .09, 0, .3, .33);

    /// <summary>
    /// The laces step up by .12 and move with the V of the shirt front: the first runs from (-.11,
    /// .02) to (.11, .08), the last from (-.07, .26) to (.13, .32).
    /// </summary>
    public static void Tunic(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(Cream, .17, [.26, .3, 0, .46, .12, 0, .56, -.16, 0], .14).Mirror().Rod(t.Grip, .16, .1).Turn(z: 16).At(.57, -.26).Mirror()
        .Lathe(t.Cloth, [.48, -.6, .49, -.55, .37, -.14, .42, .22, .34, .42, .16, .5], round: 1).Scale(1, 1, .66)
        .Band(t.Metal, .5, .09).Scale(1, 1, .67).At(0, -.61).Plate(Cream, .2, [-.17, .5, .17, .5, .05, -.12, -.05, -.12]).At(0, 0, .17)
        .Repeat(3, i => m.Tube(t.Grip, .02, [-.11 + i * .02, .02 + i * .12, .29, .11 + i * .01, .08 + i * .12, .29]))
        .Band(t.Grip, .4, .12).Scale(1, 1, .7).At(0, -.22).Box(t.Metal, .18, .17, .06).At(0, -.25, .27).Jewel(t, .05, 0, -.165, .3);

    /// <summary>
    /// The front panel has no At, since its bend also sets its depth: z gains .15 at the waist and
    /// .15 + .2 * .74, about .30, at the hem, following the flare of the skirt.
    /// </summary>
    public static void Robe(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(t.Cloth, .13, [.24, .34, 0, .48, .1, 0, .62, -.2, 0], .24).Mirror().Band(t.Metal, .26, .1).Turn(z: 24).At(.66, -.28).Mirror()
        .Lathe(t.Cloth, [.56, -.8, .57, -.74, .4, -.3, .3, .05, .36, .3, .26, .46, .14, .5], round: 1).Scale(1, 1, .7)
        .Band(t.Metal, .59, .12).Scale(1, 1, .7).At(0, -.83).Band(t.Grip, .34, .12).Scale(1, 1, .75)
        .Plate(t.Metal, .2, [-.08, 0, .08, 0, .12, -.74, -.12, -.74]).Bend(p => p with { Z = p.Z + .15f - .2f * p.Y })
        .Lathe(t.Metal, [.2, .36, .36, .34, .24, .5, .2, .6, .14, .6], round: 1).Scale(1, 1, .85).Jewel(t, .09, 0, .06, .25);

    /// <summary>
    /// Eight knuckle plates form two rows of four: i % 4 is the column and the whole-number
    /// division i / 4 the row. The middle two columns sit .04 higher. For i = 5 that gives x -.075,
    /// y .50 and z .10.
    /// </summary>
    public static void Gauntlet(Sculpture m, Tier t) => m.Look(-15, 5, -18)
        .Lathe(t.Metal, [.34, -.62, .36, -.6, .25, -.2, .24, -.1], round: 1).Scale(1, 1, .75).Rod(t.Trim, .36, .09).Scale(1, 1, .76).At(0, -.64)
        .Puff(t.Cloth, .4, [-.25, -.15, .25, -.15, .3, .25, -.3, .25]).Box(t.Metal, .5, .26, .16, 1.08, .06).At(0, -.08, .16)
        .Repeat(8, i => m.Ball(t.Metal, .08, .13, .09).At(i % 4 * .145 - .22, .28 + i / 4 * .18 + (i % 4 is 1 or 2 ? .04 : 0), .08 + i / 4 * .02))
        .Tube(t.Metal, .09, [.26, -.05, .05, .42, .1, .08, .46, .26, .1], .07).Jewel(t, .08, 0, .05, .23);

    /// <summary>
    /// The ball has the tube's radius and sits on its end point, which rounds the fingertip.
    /// </summary>
    static Sculpture Finger(this Sculpture m, Paint paint, double x, double y, double toX, double toY) =>
        m.Tube(paint, .088, [x, y, 0, toX, toY, .03]).Ball(paint, .088).At(toX, toY, .03);

    /// <summary>
    /// Fingers start .14 apart and end .155 apart, so they fan out, and the middle two reach .48
    /// instead of .4. The last Finger call is the thumb. `second` is 0 or 1: the first glove is
    /// turned -8 at x .16, the other 14 at x -.30 and .4 further back.
    /// </summary>
    public static void Gloves(Sculpture m, Tier t) => m.Look(-15, 5, -16).Repeat(2, second => m.Group(() => m
        .Puff(t.Cloth, .36, [-.25, -.25, .25, -.25, .3, .2, -.3, .2]).Box(t.Grip, .4, .06, .06).At(0, .04, .15)
        .Repeat(4, i => m.Finger(t.Cloth, i * .14 - .21, .05, i * .155 - .23, i is 1 or 2 ? .48 : .4)).Finger(t.Cloth, .2, -.08, .42, .16)
        .Lathe(t.Metal, [.2, -.42, .3, -.4, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75))
        .Turn(z: 22 * second - 8).At(.16 - .46 * second, 0, -.4 * second));

    /// A rolled edge with a dark opening, for footwear.
    static Sculpture Opening(this Sculpture m, Paint paint, double radius) =>
        m.Lathe(paint, [radius * .75, 0, radius, .04, radius, .14, radius * .8, .17, radius * .7, .1], round: 1).Rod(Ink, radius * .75, .05).At(0, .09);

    /// <summary>
    /// Each boot is one group, so the second is the same boot moved left and back. Opening adds two
    /// parts, and needs its own inner group for At to lift both to the top of the shaft. The wing
    /// from level 5 sits on the front side, at z .26.
    /// </summary>
    public static void Boots(Sculpture m, Tier t) => m.Look(-28, 16).Repeat(2, second => m.Group(() => m
        .Puff(t.Cloth, .5, [-.24, .06, .5, .06, .58, .2, .42, .34, .2, .4, .15, .55, .18, .9, -.24, .9, -.2, .5], 1)
        .Ball(t.Metal, .18, .16, .22).At(.44, .17).Band(t.Metal, .25, .12).Scale(.95, 1, 1.3).At(-.01, .5)
        .Plate(t.Grip, .38, [-.26, 0, .56, 0, .62, .1, -.26, .1]).Box(t.Grip, .24, .12, .36).At(-.14, -.08).Group(() => m.Opening(t.Trim, .29)).At(-.03, .8)
        .If(t.Level >= 5, () => m.Puff(t.Metal, .1, [0, 0, -.04, .2, -.2, .14, -.26, .3, -.42, .2, -.52, .32, -.4, -.02, -.2, -.1], 1).At(-.06, .48, .26)))
        .At(-.46 * second, 0, -.34 * second));

    /// <summary>
    /// The toe's tube rises to x .74 and curls back to (.64, .42), where the metal ball hides its
    /// end; move the ball with the curl.
    /// </summary>
    public static void Shoes(Sculpture m, Tier t) => m.Look(-28, 24).Repeat(2, second => m.Group(() => m
        .Puff(t.Cloth, .5, [-.36, .05, .4, .05, .56, .16, .4, .28, .14, .36, .04, .46, -.34, .48, -.4, .25], 1)
        .Tube(t.Cloth, .12, [.38, .16, 0, .6, .16, 0, .74, .3, 0, .64, .42, 0], .04).Ball(t.Metal, .075).At(.6, .44)
        .Plate(t.Grip, .3, [-.38, -.02, .5, -.02, .54, .07, -.38, .07]).Group(() => m.Opening(t.Metal, .22)).At(-.15, .37))
        .At(-.4 * second, 0, -.5 * second));

    /// <summary>
    /// The gem is turned about x to face up out of the setting, whose top is at .52. From level 4
    /// two small stones flank it.
    /// </summary>
    public static void Ring(Sculpture m, Tier t) => m.Look(-30, 20, -12)
        .Ring(t.Metal, .38, .085).Scale(1, 1, 1.3).Lathe(t.Trim, [.1, .36, .16, .4, .22, .52, .14, .52], 12)
        .Gem(t.Gem, t.Grow(.19, .27)).Turn(x: -90).At(0, .54).If(t.Level >= 4, () => m.Ball(t.Gem, .07).At(.3, .33).Mirror());

    /// <summary>
    /// The chain is listed once round, right side up and left side down, and `ring: true` closes
    /// it. The three beads step along the right side, from (.17, .1) to (.41, .38), and are
    /// mirrored to make six.
    /// </summary>
    public static void Amulet(Sculpture m, Tier t) => m.Look(-12, 8)
        .Tube(t.Trim, .03, [0, -.05, 0, .34, .28, 0, .44, .62, 0, .28, .9, -.05, 0, .98, -.08, -.28, .9, -.05, -.44, .62, 0, -.34, .28, 0], ring: true)
        .Repeat(3, i => m.Ball(t.Metal, .055).At(.17 + i * .12, .1 + i * .14).Mirror()).Ball(t.Trim, .07).At(0, .06)
        .Ball(t.Metal, t.Grow(.26, .35), t.Grow(.29, .39), .1).At(0, -.22).Gem(t.Gem, t.Grow(.19, .26)).Scale(1, 1.15, .7).At(0, -.22, .07)
        .If(t.Level >= 5, () => m.Lathe(t.Gem, [0, -.16, .07, 0, 0, .09], 6).Sharp().At(0, -.6));

    /// <summary>
    /// The flask's belly is one of three profiles spliced between a shared base and neck, so the
    /// same glass top fits them all. The label's depth uses a second Pick in the same order: the
    /// widest belly has radius .46 at y -.28, so its label lies at z .46. Change both lists
    /// together.
    /// </summary>
    public static void Potion(Sculpture m, Tier t) => m.Look(-10, 12, 10)
        .Lathe(t.Gem, [.2, -.52, .. t.Pick<double[]>([.3, -.46, .3, -.1], [.38, -.5, .46, -.28, .4, -.1], [.5, -.46, .44, -.32]), .22, 0], round: 2)
        .Lathe(Glass, [.2, -.05, .21, 0, .13, .08, .12, .22], round: 1).Rod(Pale, .1, .18, .13).At(0, .25)
        .Band(t.Trim, .18, .08).At(0, .03).Band(White, .17, .08).At(0, .2)
        .If(t.Level >= 3, () => m.Plate(t.Metal, .03, [0, .13, .1, 0, 0, -.13, -.1, 0], .01).At(0, -.28, t.Pick(.3, .46, .42)));

    /// <summary>
    /// Each roller is built upright as a group, then turned on its side at y -.5 or .5, the two
    /// ends of the paper. The i % 2 makes the middle line of writing shorter, .40 against .52.
    /// </summary>
    public static void Scroll(Sculpture m, Tier t) => m.Look(-22, 10, -10)
        .Box(Paper, .8, .95, .04, soft: .01).At(0, -.48).Ball(t.Gem, .14, .14, .06).At(.18, -.24, .04)
        .Repeat(2, i => m.Group(() => m.Rod(Cream, .12, .86).At(0, -.43).Rod(t.Metal, .06, 1.1).At(0, -.55).Ball(t.Trim, .09).At(0, -.55)
            .Ball(t.Trim, .09).At(0, .55)).Turn(z: 90).At(0, i - .5, .06))
        .Repeat(3, i => m.Box(Leather, .52 - .12 * (i % 2), .045, .02, soft: 0).At(-.03 * (i % 2), .24 - i * .13, .03));

    /// <summary>
    /// The three strings run from the bridge at -.38 to the head at .95, with z .27 to .28 keeping
    /// them clear of the neck's face at .25. Two pegs are placed and mirrored to make four.
    /// </summary>
    public static void Lute(Sculpture m, Tier t) => m.Look(-20, 5, -36)
        .Puff(t.Cloth, .5, [0, .35, .18, .2, .38, -.12, .36, -.42, .14, -.6, -.14, -.6, -.36, -.42, -.38, -.12, -.18, .2])
        .Plate(Pale, .08, [0, .3, .15, .17, .32, -.12, .3, -.4, .12, -.53, -.12, -.53, -.3, -.4, -.32, -.12, -.15, .17], .03, 1).At(0, 0, .2)
        .Rod(Ink, .1, .03).Turn(x: 90).At(0, -.1, .24).Box(t.Trim, .24, .05, .07).At(0, -.4, .23).Box(t.Grip, .12, .75, .1).At(0, .2, .2)
        .Box(t.Trim, .17, .24, .12, 1.2).At(0, .9, .17)
        .Fine(() => m.Repeat(3, i => m.Tube(White, .01, [i * .035 - .035, -.38, .27, i * .035 - .035, .95, .28])))
        .Repeat(2, i => m.Ball(t.Metal, .045).At(.14, .97 + i * .11, .17).Mirror());

    /// A short gun with a wide mouth.
    public static void Gun(Sculpture m, Tier t) => m.Look(-14, 8, -62).Group(() => m
        .Lathe(t.Metal, [.1, 0, .1, .66, t.Grow(.15, .2), .9, t.Grow(.18, .24), .95, .13, .96, .1, .88]).At(0, .08).Band(t.Trim, .125, .08).At(0, .3)
        .Band(t.Trim, .125, .08).At(0, .62)
        .Box(t.Grip, .17, .6, .17, soft: .05).At(0, -.06, .09).Box(t.Grip, .18, .52, .2, .85, .07).Turn(x: 140).At(0, .02, .06).Ball(t.Trim, .11, .1, .1).At(0, -.38, .38)
        .Ring(t.Trim, .09, .025).Turn(y: 90).At(0, .2, .24).Puff(t.Trim, .07, [0, 0, .12, .04, .15, .2, .02, .14]).Turn(y: 90).At(0, 0, -.06)
        .Ball(t.Gem, .06).At(.09, .12, .05)).Turn(y: 90);

    /// Three arrows tied with a ribbon.
    public static void Arrows(Sculpture m, Tier t) => m.Look(-12, 0, -42)
        .Repeat(3, i => m.Group(() => m.Rod(Pale, .03, 1.15).Lathe(t.Metal, [.05, 0, t.Grow(.13, .16), .1, 0, .36], 4).Sharp().Scale(1, 1, .45).At(0, 1.1)
            .Plate(t.Cloth, .035, [.12, 0, .12, .26, 0, .36, -.12, .26, -.12, 0, 0, .08], .01).At(0, -.12)).Turn(z: i * 17 - 17).At(0, -.55, i * .05))
        .Rod(t.Trim, .13, .16).At(0, -.06, .05).Puff(t.Trim, .06, [0, 0, .14, .1, .16, 0, .13, -.1]).At(.03, .02, .2).Mirror().Jewel(t, .05, 0, .02, .18);
}

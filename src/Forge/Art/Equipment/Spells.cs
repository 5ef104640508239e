/*
 * Draws eight scrolls and notes, each a chain of calls on a Sculpture that a caller starts through
 * All with a Tier. Each one uses the view Look(-22, 10, -10), and the builders that begin with
 * Roll get it from there, so a new angle must be set in Roll as well. Roll centres its rods on
 * zero before it lays them flat, which keeps the knobs equally long at both ends. The sheet lies
 * near z 0, and what is drawn on it needs a larger z to stay visible. Lines writes the rows of
 * text.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Spells
{
    /// <summary>One scroll for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All =
        [ShoppingList, StickyNote, Blueprint, WetLetter, PermissionSlip, WrittenLeaf, SmallPrint, BurningScroll];

    /// <summary>The rolled end of a scroll, between two knobs.</summary>
    static Sculpture Roll(this Sculpture m, Paint paper, Paint knobs, double width, double y) => m.Look(-22, 10, -10)
        .Group(() => m.Rod(paper, .12, width).At(0, -width / 2).Rod(knobs, .07, width + .22).At(0, -width / 2 - .11)).Turn(z: 90).At(0, y, .06);

    /// <summary>
    /// Rows go down from y in steps of .13. Odd rows are .14 shorter and move left by half of that,
    /// so the left margin stays straight: with a width of .66 an even row runs from -.33 to .33 and
    /// an odd one from -.33 to .19.
    /// </summary>
    static Sculpture Lines(this Sculpture m, Paint ink, int count, double width, double y) =>
        m.Repeat(count, i => m.Box(ink, width - .14 * (i % 2), .05, .02, soft: 0).At(-.07 * (i % 2), y - i * .13, .03));

    /// <summary>
    /// A rod grows upwards from its foot, so a turn of 90 degrees lays it to the left of zero. The
    /// shift of .49, half its length of .98, brings it back to the middle of the sheet.
    /// </summary>
    static void ShoppingList(Sculpture m, Tier t) => m.Look(-22, 10, -10).Box(t.Cloth, .92, 1.3, .04, soft: .01).At(0, -.66)
        .Rod(t.Cloth, .12, .98).Turn(z: 90).At(.49, -.66, .08).Rod(t.Cloth, .09, .98).Turn(z: 90).At(.49, .64, -.03)
        .Ball(White, .16, .2, .1).At(-.2, .24, .05)
        .Lathe(White, [.13, 0, .13, .24, .07, .34, .07, .42], 8).At(.2, .04, .1).Rod(Blue, .09, .08).At(.2, .44, .1)
        .Plate(Gold, .1, [-.3, -.16, .3, -.16, .36, .2, .16, .05, 0, .26, -.16, .05, -.36, .2], .03).At(0, -.32, .08);

    /// <summary>
    /// The sheet lacks its lower right corner, and the green triangle is that corner folded over.
    /// Both outlines share the points (.36, -.56) and (.56, -.34); move them together or the fold
    /// comes off the edge.
    /// </summary>
    static void StickyNote(Sculpture m, Tier t) => m.Look(-22, 10, -10).Plate(t.Cloth, .05, [-.56, -.56, .36, -.56, .56, -.34, .56, .56, -.56, .56], .01)
        .Plate(Leaf, .04, [.36, -.56, .56, -.34, .3, -.28], .01).At(0, 0, .04)
        .Puff(Yellow, .18, [-.34, -.1, -.2, -.3, .2, -.3, .36, -.1, .4, .12, .12, 0, -.1, .02], 1).At(.04, 0, .04).Ball(Yellow, .18, .17, .12).At(-.16, .16, .08)
        .Lathe(Orange, [.07, 0, 0, .18], 6).Turn(z: 90).At(-.3, .13, .1).Dot(Ink, .03, .035, .02).At(-.2, .2, .19)
        .Ball(Red, .1).At(0, .46, .08);

    static void Blueprint(Sculpture m, Tier t) => m.Look(-22, 10, -10).Box(t.Cloth, 1.1, .84, .05, soft: .01).At(0, -.42)
        .Repeat(2, i => m.Rod(0xcfe0fa, .13, .92).At(i * 1.12 - .56, -.46, .05).Rod(t.Grip, .06, 1.1).At(i * 1.12 - .56, -.55, .05))
        .Repeat(4, i => m.Plate(White, .06, [0, 0, .36, .04, .2, .3], .01).Turn(z: i * 90).At(0, .08, .08))
        .Fine(() => m.Box(White, .07, .5, .04, soft: .01).At(0, -.4, .03).Ball(t.Gem, .08).At(0, .08, .12));

    static void WetLetter(Sculpture m, Tier t) => m.Roll(Cream, t.Trim, .86, .6).Rod(Cream, .12, .86).Turn(z: 90).At(.43, -.52, .06)
        .Plate(Paper, .05, [-.42, .6, .42, .6, .42, -.5, -.42, -.5], .01)
        .Puff(Rose, .2, [0, -.28, .29, .02, .3, .18, .16, .28, 0, .17, -.16, .28, -.3, .18, -.29, .02], 1).At(-.06, .1, .08)
        .Ball(t.Gem, .2).At(.38, -.3, .14).Fine(() => m.Repeat(2, i => m.Ball(t.Gem, .16 - i * .04).At(.48 - i * .08, i * .34 + .04, .14)));

    static void PermissionSlip(Sculpture m, Tier t) => m.Look(-22, 10, -10).Box(t.Metal, 1.16, .8, .06, soft: .02).At(0, -.46)
        .Box(Paper, 1, .64, .04, soft: .01).At(0, -.38, .03)
        .Plate(t.Metal, .12, [-.26, 0, .26, 0, .36, .36, .15, .16, 0, .42, -.15, .16, -.36, .36], .04).At(0, .32, .04)
        .Group(() => m.Lines(t.Grip, 3, .66, .12)).At(-.04, 0, .03)
        .Plate(t.Cloth, .05, [-.12, 0, .12, 0, .17, -.4, 0, -.3, -.17, -.4], .01).At(.3, -.32, .08).Disc(t.Gem, .23, .08).At(.3, -.26, .08);

    static void WrittenLeaf(Sculpture m, Tier t) => m.Roll(Cream, t.Trim, .86, -.52).Group(() => m.Roll(Cream, t.Trim, .86, .6))
        .Plate(Paper, .05, [-.42, -.5, .42, -.5, .42, .6, -.42, .6], .01)
        .Plate(t.Cloth, .08, [0, -.44, .2, -.3, .44, -.26, .36, -.04, .52, .16, .28, .2, .2, .42, 0, .62, -.2, .42, -.28, .2, -.52, .16, -.36, -.04, -.44, -.26, -.2, -.3], .02).At(0, -.02, .07)
        .Tube(t.Metal, .04, [0, -.62, .12, .02, -.1, .12, 0, .5, .12], .015)
        .Repeat(2, i => m.Box(t.Metal, .3, .05, .03).Turn(z: 30).At(.17, i * .24 - .18, .11).Mirror());

    /// <summary>
    /// The four panels fold like a fan. A panel of .36 leaning by 40 degrees rises about .28 and
    /// comes forward about .23, which is close to the steps of .27 in y and .22 in z. So the top of
    /// each panel meets the foot of the one above, and a new height or angle needs new steps.
    /// </summary>
    static void SmallPrint(Sculpture m, Tier t) => m.Roll(Cream, t.Trim, .8, .62)
        .Repeat(4, i => m.Group(() => m.Box(Paper, .78, .36, .03, soft: 0)
                .Fine(() => m.Repeat(3, k => m.Box(t.Grip, .6, .03, .02, soft: 0).At(0, .08 + k * .09, .02)))).Turn(x: i % 2 == 0 ? 40 : -40).At(0, .32 - i * .27, i % 2 * .22))
        .Ball(t.Cloth, .27, .24, .2).At(0, -.64, .26)
        .Lathe(t.Trim, [.07, 0, .05, .1, 0, .24], 6).Turn(z: -28).At(.17, -.5, .26).Mirror()  // somebody was waiting there
        .Dot(Light, .06, .07, .03).At(.1, -.62, .45).Mirror().Fine(() => m.Box(Ink, .18, .035, .03).At(0, -.76, .42));

    /// <summary>
    /// The middle flame is stretched to 1.25 and the outer two are cut to .85, and these lean
    /// outwards by 14 degrees. A smaller, paler flame stands in front of each. Their feet start at
    /// .04, the lowest point of the burnt edge, so no gap opens below them.
    /// </summary>
    static void BurningScroll(Sculpture m, Tier t) => m.Roll(Cream, t.Trim, .86, -.52)
        .Plate(Paper, .05, [-.4, -.5, .4, -.5, .4, .2, .2, .04, .06, .24, -.12, .06, -.26, .28, -.4, .14], .01)
        .Lines(t.Grip, 3, .5, -.08)
        .Repeat(3, i => m.Puff(Flame, .14, [-.16, 0, .16, 0, .24, .2, .04, .66, -.04, .36, -.2, .26], 1).Scale(1, i == 1 ? 1.25 : .85, 1).Turn(z: 14 - i * 14).At(i * .3 - .3, .04, .03)
            .Puff(Light, .08, [-.08, 0, .08, 0, .12, .1, .02, .36, -.04, .18, -.1, .12], 1).At(i * .28 - .28, .08, .1));
}

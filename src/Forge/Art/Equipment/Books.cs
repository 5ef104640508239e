/*
 * Builds the magic books, each from a Sculpture and a Tier that supplies most of the paints. Bound
 * sets the view and makes the covers, spine and pages, and a builder then lays its details in
 * front by raising z. TideBook and BittenBook do without Bound, since one lies open and the other
 * has a bitten outline, so they call Look themselves. Journal is not in All and has to be called
 * by name.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Magic books. They stand upright, with the spine on the left.</summary>
static class Books
{
    /// <summary>One book for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All =
        [BreadBook, MossyBook, RudeBook, TideBook, NearMiss, TalkingHerbal, Unwritten, BittenBook];

    /// <summary>
    /// The covers are .09 thick around plus and minus thick / 2, so the front face is at thick / 2
    /// + .045, or .165 by default, and details must reach beyond that. The spine uses the same sum
    /// as its radius and so spans both covers. The pages are .08 shorter and raised .04, which
    /// leaves an even edge at top and bottom.
    /// </summary>
    static Sculpture Bound(this Sculpture m, Paint cover, double width = .9, double height = 1.15, double thick = .24) => m.Look(-28, 18, -8)
        .Box(cover, width, height, .09).At(0, 0, thick / 2).Box(cover, width, height, .09).At(0, 0, -thick / 2)
        .Rod(cover, thick / 2 + .045, height).At(.02 - width / 2, 0)
        .Box(Paper, width - .06, height - .08, thick - .04, soft: .01).At(0, .04);

    /// <summary>An ordinary book that is not for sale.</summary>
    public static void Journal(Sculpture m, Tier t) => m.Bound(t.Cloth)
        .Box(t.Trim, .04, 1.17, .36, soft: .01).At(-.33, -.01)
        .Plate(t.Metal, .13, [0, 0, .2, 0, .2, .2]).At(.27, 0, .12).Plate(t.Metal, .13, [0, 0, .2, 0, .2, -.2]).At(.27, 1.15, .12)
        .Ball(t.Metal, .25, .25, .05).At(.06, .58, .16).Gem(t.Gem, .15).At(.06, .58, .19);

    /// <summary>
    /// With thick at .3 the cover's front is at z .195. The crust, .14 deep around .24, starts
    /// behind that and so leaves no gap, and the smaller crumb and the butter follow in front.
    /// </summary>
    static void BreadBook(Sculpture m, Tier t) => m.Bound(t.Grip, 1, 1.2, .3)
        .Plate(Wood, .14, [-.3, .1, .36, .1, .38, .62, .46, .76, .38, .98, .18, 1.06, -.12, 1.06, -.32, .98, -.4, .76, -.32, .62], .04, 1).At(.02, 0, .24)
        .Plate(Cream, .05, [-.24, .16, .3, .16, .32, .64, .39, .76, .33, .93, .16, 1, -.1, 1, -.27, .93, -.33, .76, -.26, .64], .02, 1).At(.02, 0, .31)
        .Box(Yellow, .26, .24, .08).Turn(z: 14).At(.08, .5, .36);

    /// <summary>
    /// The seven tufts run from x -.46 to .44, the width of the default cover, and sit near its
    /// 1.15 top. The remainders vary height and depth so the row does not look ruled.
    /// </summary>
    static void MossyBook(Sculpture m, Tier t) => m.Bound(t.Grip)
        .Puff(Pink, .14, [0, -.26, .27, .02, .28, .18, .15, .26, 0, .16, -.15, .26, -.28, .18, -.27, .02], 1).At(.06, .5, .19)
        .Repeat(7, i => m.Ball(i % 2 == 0 ? Leaf : t.Cloth, .17, .11, .2).At(i * .15 - .46, 1.14 + i % 3 * .03, i % 2 * .06))
        .Fine(() => m.Repeat(4, i => m.Ball(i % 2 == 0 ? Leaf : t.Cloth, .13, .13, .08).At(-.4 + i % 2 * .06, .86 - i * .2, .2)))
        .Repeat(2, i => m.Group(() => m.Rod(White, .06, .2).Ball(Red, .17, .14, .17, 0).At(0, .16)).At(.28 - i * .34, 1.2, .05 * i));

    /// <summary>
    /// The whites are mirrored at .24, but the pupils are placed singly at -.18 and .2, which makes
    /// the stare slightly uneven.
    /// </summary>
    static void RudeBook(Sculpture m, Tier t) => m.Bound(t.Cloth)
        .Ball(White, .15, .18, .07).At(.24, .8, .16).Mirror().Dot(Ink, .06, .08, .03).At(-.18, .76, .22).Dot(Ink, .06, .08, .03).At(.2, .76, .22)
        .Box(t.Grip, .32, .08, .1).Turn(z: 18).At(.24, .98, .18).Mirror()
        .Plate(Ink, .04, [-.3, .12, .3, .12, .2, -.1, -.2, -.1], .01, 1).At(0, .42, .18)
        .Puff(Red, .14, [-.15, .1, .15, .1, .19, -.3, .1, -.5, -.1, -.5, -.19, -.3], 1).At(.02, .36, .25).Box(0xa83a30, .03, .34, .02, soft: 0).At(.02, .04, .32);

    /// <summary>
    /// Each half starts at x 0 and is turned only after it is placed, so it swings about the spine,
    /// and the mirror supplies the other half. Hull, mast and both sails each carry the same -8
    /// degree turn, so the boat's roll must be changed in all four.
    /// </summary>
    static void TideBook(Sculpture m, Tier t) => m.Look(-14, 24, -6)
        .Group(() => m.Box(t.Cloth, .66, .9, .07).At(.33, 0).Box(Paper, .58, .82, .16, soft: .03).At(.3, .04, .08)).Turn(y: -16).Mirror()
        .Plate(t.Gem, .2, [-.64, .02, .64, .02, .66, .34, .46, .44, .3, .34, .14, .46, -.04, .34, -.22, .46, -.4, .34, -.66, .44], .05, 1).At(0, 0, .3)
        .Plate(t.Cloth, .12, [-.5, -.04, .54, -.04, .6, .16, .44, .24, .26, .15, .08, .25, -.1, .15, -.28, .25, -.46, .16, -.6, .2], .04, 1).At(0, 0, .42)
        .Plate(Red, .16, [-.3, .24, -.2, .02, .16, .02, .3, .24], .04).Turn(z: -8).At(.02, .34, .3)
        .Rod(Oak, .03, .7).Turn(z: -8).At(.04, .5, .3).Plate(White, .06, [.05, .1, .42, .12, .08, .66], .02).Turn(z: -8).At(.04, .5, .32)
        .Plate(Cream, .06, [-.04, .1, -.28, .12, -.04, .5], .02).Turn(z: -8).At(.04, .5, .32);

    /// <summary>
    /// The rings shrink from .38 to .08 while their thickness grows from .05 to .11, so each
    /// smaller one stands out from the last. The dart lands about .55 from their centre, well
    /// outside the .38 edge.
    /// </summary>
    static void NearMiss(Sculpture m, Tier t) => m.Bound(t.Cloth, 1, 1, .34)
        .Repeat(4, i => m.Disc(i % 2 == 0 ? White : t.Grip, .38 - i * .1, .05 + i * .02).At(-.1, .42, .21))
        .Group(() => m.Rod(t.Metal, .06, .5).Plate(Teal, .08, [.2, 0, .2, .26, 0, .18, -.2, .26, -.2, 0, 0, -.12], .01).At(0, .42)).Turn(z: -28).At(.12, .92, .06);

    /// <summary>
    /// The teeth's profile runs down to -.1, so they point into the mouth. Each is .04 higher and
    /// .02 further back than the one before, to follow the tilted upper jaw.
    /// </summary>
    static void TalkingHerbal(Sculpture m, Tier t) => m.Bound(t.Cloth, .86, .9, .3)
        .Plate(t.Metal, .05, [0, .3, .2, .05, .14, -.2, 0, -.28, -.14, -.2, -.2, .05], .02, 1).At(.04, .44, .2)
        .Tube(Moss, .05, [-.1, .84, 0, -.24, 1.1, 0, .06, 1.3, 0]).Puff(Leaf, .06, [0, 0, -.14, .02, -.34, .2, -.16, .22]).At(-.2, 1)
        .Ball(Pink, .28, .24, .22, 0).Turn(z: 24).At(.2, 1.3).Ball(Pink, .26, .2, .2, -90, 0).Turn(z: -14).At(.2, 1.26)
        .Repeat(3, i => m.Lathe(White, [.04, 0, 0, -.1], 5).At(i * .12 + .12, 1.32 + i * .04, .14 - i * .02));

    /// <summary>
    /// i % 2 picks the column and i / 2, an integer division, the row: star 3 goes to x .2, y .74.
    /// Feather and nib share one turn and position, so they must change together.
    /// </summary>
    static void Unwritten(Sculpture m, Tier t) => m.Bound(t.Cloth)
        .Repeat(4, i => m.Starfish(t.Trim, .21, .12).At(i % 2 * .42 - .22, .3 + i / 2 * .44, .18))
        .Puff(White, .1, [0, 0, .14, .16, .2, .6, .06, 1, -.12, .76, -.12, .24], 1).Turn(z: -26).At(.26, .5, .32)
        .Lathe(Ink, [0, -.26, .035, .02], 5).Turn(z: -26).At(.26, .5, .32);

    /// <summary>
    /// Covers, pages and panel reuse one outline, so the bite lines up through the whole book.
    /// Scaling shrinks towards the foot, so the pages are about 1.09 high and their .05 lift brings
    /// them to 1.14, just under the covers' 1.15.
    /// </summary>
    static void BittenBook(Sculpture m, Tier t)
    {
        // Pairs of x and y run from the bottom left, up the right side to .6, then zigzag through
        // the bite to the top edge at x -.03. Keep them in this order, as they trace the outline.
        double[] bitten = [-.45, 0, .45, 0, .45, .6, .38, .5, .28, .52, .27, .68, .14, .64, .07, .74, .12, .88, -.02, .86, -.08, .98, -.03, 1.15, -.45, 1.15];
        m.Look(-28, 18, -8).Repeat(2, i => m.Plate(t.Metal, .08, bitten, .03).At(0, 0, .13 - i * .26)).Rod(t.Metal, .18, 1.15).At(-.43, 0)
            .Plate(Paper, .18, bitten, .01).Scale(.95, .95, 1).At(.02, .05)
            .Plate(t.Cloth.Times(1.3), .06, bitten, .02).Scale(.82, .84, 1).At(-.01, .08, .17)
            .Ball(t.Metal, .3, .25, .07).At(-.04, .38, .2).Ball(t.Gem, .23, .19, .06).At(-.04, .38, .24).Dot(Ink, .05, .17, .04).At(-.04, .38, .29);
    }
}

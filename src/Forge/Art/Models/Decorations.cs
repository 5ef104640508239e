/*
 * Builds the decorations of the shop as `Furnishing` entries in one list, `All`. `Piece`, `Mural`
 * and `Carpet` each wrap a builder: they add a prefix to the name, fix the number of levels at one
 * and ignore the grade, and the last two also put the result in its place. The other methods add a
 * part to a sculpture and return it, so that they can be chained inside a builder. Standing pieces
 * start from the floor at height 0, while murals are drawn around the origin and then lifted to
 * the wall. Some builders borrow models from the goods, such as the knight's armour and the
 * potions on the shelf.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Decorations for the shop: standing pieces, murals for the wall and carpets. All have one level.</summary>
static class Decorations
{
    /// <summary>
    /// A standing piece, built around the middle of its cells with its base at height 0. A cell is
    /// 1 wide, so the sofa, 1.62 across, needs two columns. The prefix keeps names apart: "clock"
    /// is used for a piece and for a mural, which become "deco_clock" and "mural_clock". The
    /// builder is stored here and called only when the model is made.
    /// </summary>
    static Furnishing Piece(string name, int columns, int rows, Action<Sculpture> build) => new("deco_" + name, columns, rows, 1, (m, _) => build(m));

    /// <summary>A mural. It hangs at the back of its cells, which are one row deep.</summary>
    static Furnishing Mural(string name, int columns, Action<Sculpture> build) => new("mural_" + name, columns, 1, 1,
        (m, _) => m.Group(() => build(m)).At(0, 1.62, -.42));

    /// <summary>
    /// Stacks three sheets, each .006 higher and smaller than the last, so that the edges of the
    /// lower ones show. For 3 by 2 cells they are 2.84, 2.64 and 2.56 wide, which leaves .1 of
    /// cloth and a cream line of .04 on each side; the pattern goes on top at .018. The fringe has
    /// 8 tufts for each row along both short ends: here 16, from z -.84 to .84, at x 1.45 and
    /// mirrored. Dividing by 2.0 matters for an odd number of columns, where a whole-number
    /// division would pull the fringe inwards.
    /// </summary>
    static Furnishing Carpet(string name, int columns, int rows, Paint cloth, Paint field, Action<Sculpture> pattern) => new("carpet_" + name, columns, rows, 1,
        (m, _) => m
        .Box(cloth, columns - .16, .02, rows - .12, soft: .008).Box(Cream, columns - .36, .02, rows - .32, soft: .008).At(0, .006)
        .Box(field, columns - .44, .02, rows - .4, soft: .008).At(0, .012).Group(() => pattern(m)).At(0, .018)
        .Repeat((int)(rows * 8), i => m.Box(Cream, .09, .014, .05, soft: 0).At(columns / 2.0 - .05, 0, (i + .5) * (rows - .2) / (rows * 8) - (rows - .2) / 2).Mirror()));

    /// <summary>
    /// A flat square tile; `size` is the length of its edge, so from corner to corner it measures
    /// about 1.4 times that. Tiles at one height should not overlap, since surfaces in the same
    /// plane flicker. The red carpet keeps them apart, with tiles of .3 every .42. The teal one
    /// nests three of them and lifts each by another .006, from the largest to the smallest, so
    /// that the smaller ones stay visible.
    /// </summary>
    static Sculpture Diamond(this Sculpture m, Paint paint, double size, double x, double z = 0) => m.Box(paint, size, .02, size, soft: .005).At(x, 0, z); // looks like a diamond from the shop's camera

    /// <summary>
    /// The outline is read as pairs of radius and height: up the outside, out to the lip at .31,
    /// then over it and down the inside to .4. The soil fills the pot from wall to wall and ends at
    /// .43, under the lip at .46. Leaves and trunk start at .4, inside the soil, so no gap shows;
    /// if the soil moves, they must too. The plants around it space their parts by 137.5 degrees,
    /// or 2.4 in radians, which is the same angle. That keeps leaves and flowers from lining up in
    /// columns, however many there are.
    /// </summary>
    static Sculpture Pot(this Sculpture m, Paint paint) => m.Lathe(paint, [.18, 0, .27, .34, .31, .35, .31, .45, .24, .46, .22, .4]).Rod(Dark, .24, .05).At(0, .38);

    /// <summary>
    /// A box rises from its base, so both boxes are lowered by half the height to put the middle of
    /// the picture at the origin. The cream sheet is .12 smaller each way and raised by .06, which
    /// leaves a border of .06 all round: at .86 by .64 it reaches from -.26 to .26 in height. It is
    /// also deeper, so its front is at z .04 against .035 for the frame. A picture must come in
    /// front of that, which is why the painted sheets are set at .045 and what is on them further
    /// out.
    /// </summary>
    static Sculpture Frame(this Sculpture m, Paint frame, double width, double height) => m.Box(frame, width, height, .07).At(0, -height / 2)
        .Box(Cream, width - .12, height - .12, .08, soft: .01).At(0, .06 - height / 2);

    /// <summary>A coat of arms for the wall. The shields for sale aren't used here, since they may look like anything.</summary>
    static Sculpture Crest(this Sculpture m, Paint field, Paint metal) => m
        .Plate(metal, .05, [0, .25, .12, .22, .23, .25, .22, .02, .14, -.17, 0, -.29, -.14, -.17, -.22, .02, -.23, .25, -.12, .22], .02)
        .Puff(field, .12, [0, .19, .17, .19, .16, .02, .1, -.13, 0, -.22, -.1, -.13, -.16, .02, -.17, .19], 1).At(0, 0, .01)
        .Box(metal, .05, .38, .05, soft: .01).At(0, -.19, .05).Box(metal, .32, .05, .05, soft: .01).At(0, .03, .05).Gem(Ruby, .05).At(0, .055, .1);

    /// <summary>A tiny model of the shop: an awning, a light behind the windows, snow on the roof, and a snow globe, too.</summary>
    static Sculpture TinyShop(this Sculpture m) => m
        .Box(Cream, .32, .2, .24, soft: .01).Plate(Red, .24, [-.19, 0, .19, 0, 0, .17], .01).At(0, .19).Box(White, .23, .03, .27, soft: .01).Turn(z: -42).At(.095, .28).Mirror()
        .Box(Dark, .08, .13, .02, soft: 0).At(-.08, 0, .12).Box(Light, .11, .07, .02, soft: 0).At(.06, .04, .12).Box(Light, .11, .08, .02, soft: 0).At(0, .06, -.12)
        .Repeat(5, i => m.Box(i % 2 == 0 ? Red : White, .068, .015, .1, soft: 0).Turn(x: 32).At(i * .068 - .136, .16, .15))
        .Rod(Red, .045, .035).At(.1, 0, .24).Ball(new(0x8fcdee, Finish.Glass), .045).At(.1, .07, .24);

    /// <summary>A sword for the wall, with its point up and its middle at the origin.</summary>
    static Sculpture WallSword(this Sculpture m, Paint hilt) => m
        .Blade(Steel, .07, .86).At(0, -.26).Box(Gold, .3, .06, .08, soft: .02).At(0, -.3).Rod(hilt, .035, .18).At(0, -.47).Ball(Gold, .05).At(0, -.49);

    /// <summary>A small landscape on its stretcher.</summary>
    public static void Canvas(Sculpture m, Paint frame) => m.Frame(frame, .86, .64).Box(0x8fc8e8, .68, .46, .02, soft: .005).At(0, -.23, .045)
        .Puff(Moss, .03, [-.34, -.23, .34, -.23, .34, -.06, .14, .03, -.08, -.04, -.26, .02, -.34, -.04], 1).At(0, 0, .06)
        .Dot(Yellow, .06, .06, .02).At(.16, .11, .055).Dot(White, .09, .035, .02).At(-.15, .14, .055);

    /// <summary>
    /// The fine decorations come first, then pieces, murals and carpets. Round and odd-shaped
    /// carpets make their `Furnishing` directly, since `Carpet` lays a rectangle with a fringe. The
    /// star takes 16 points, 22.5 degrees apart, with radii of .62 and .28 in turn, which gives
    /// eight tips. In the snow globe, the flakes keep within .374 of the middle, inside the glass
    /// at .44. Their distance comes from a square root that is valid up to i = 20; with more than
    /// 21 flakes it would give NaN, so change the step of .022 along with the count.
    /// </summary>
    public static readonly Furnishing[] All =
    [
        .. FineDecorations.All,
        Piece("plant", 1, 1, m => m.Pot(Clay).Group(() => m.Dot(Ink, .025, .035, .015).At(.075, .22, .235).Mirror().Tube(Ink, .011, [-.06, .14, .225, 0, .105, .22, .06, .14, .225])).Turn(y: 16)    // it believes in you
            .Repeat(13, i => m.Puff(i % 3 == 0 ? Leaf : Moss, .07, [0, 0, .1, .2, .09, .46, 0, .66, -.09, .46, -.1, .2], 0).Scale(.82, 1, 1).Turn(10 + i * 3.6, i * 137.5)
            .At(0, .4))),
        Piece("rosebush", 1, 1, m => m.Pot(Blue).Repeat(9, i => m.Ball(i % 2 == 0 ? Moss : Leaf, .19).At(Math.Sin(i * 2.4) * .16, .62 + i * .05, Math.Cos(i * 2.4) * .16))
            .Repeat(9, i => m.Ball(i % 3 == 0 ? Pink : Red, .065).At(Math.Sin(i * 2.4 + 1) * .29, .62 + i * .055, Math.Cos(i * 2.4 + 1) * .29))),
        Piece("lemontree", 1, 1, m => m.Pot(White).Rod(Oak, .05, .6).At(0, .4).Ball(Moss, .36).At(0, 1.2)
            .Repeat(9, i => m.Ball(Yellow, .065, .08).At(Math.Sin(i * 2.4) * .33, 1.02 + i * .04, Math.Cos(i * 2.4) * .33))),
        Piece("lantern", 1, 1, m => m.Rod(Dark, .2, .06).Rod(Oak, .05, 1.75).Tube(Oak, .035, [0, 1.7, 0, .16, 1.78, 0, .32, 1.7, 0])
            .Group(() => m.Rod(Iron, .13, .03).Rod(Light, .09, .24).At(0, .02).Rod(Iron, .014, .26).At(.11, .02).Around(5)
            .Lathe(Orange, [.17, .26, .05, .38, 0, .4]).Ring(Iron, .035, .01).At(0, .43)).At(.32, 1.2)),
        Piece("candles", 1, 1, m => m.Rod(Gold, .2, .05).Rod(Gold, .035, 1.3).Tube(Gold, .025, [0, .95, 0, .2, .95, 0, .26, 1.2, 0]).Mirror()
            .Repeat(3, i => m.Rod(Gold, .06, .03).At(i * .26 - .26, i == 1 ? 1.3 : 1.2).Rod(White, .035, .18).At(i * .26 - .26, i == 1 ? 1.32 : 1.22)
            .Lathe(Light, [.02, 0, .03, .03, 0, .1]).At(i * .26 - .26, i == 1 ? 1.5 : 1.4))),
        Piece("tea_table", 2, 2, m => m.Rod(Pale, .46, .07).At(0, .62).Rod(Teal, .38, .015).At(0, .69)
            .Lathe(Oak, [.26, 0, .27, .04, .08, .14, .07, .55, .14, .63], round: 1).Lathe(White, [.07, 0, .12, .05, .13, .12, .08, .2, 0, .22], round: 1).At(0, .7)
            .Tube(White, .02, [.11, .77, 0, .17, .8, 0, .2, .88, 0])
            .Repeat(4, i => m.Group(() => m
                .Lathe(i == 3 ? Yellow : Pink, [.03, 0, .055, .06, .05, .06, .02, .02]).At(0, .7, .29)
                .Rod(i == 3 ? Yellow : Red, .19, .07).At(0, .38, .8)      // one is kept free
                .Group(() => m.Rod(Oak, .03, .4).At(.12, 0).Around(3)).At(0, 0, .8)).Turn(y: i * 90 - 12))),
        Piece("armchair", 1, 1, m => m.Box(Teal, .7, .3, .66, soft: .07).At(0, .14).Box(Teal, .72, .62, .18, 1, .07).Turn(x: -8).At(0, .36, -.26)
            .Box(0x58b5a8, .5, .12, .46, soft: .05).At(0, .42, .05)
            .Box(Teal, .15, .34, .62, soft: .06).At(.35, .28, .03).Mirror().Box(Oak, .08, .16, .08).At(.28, 0, .24).Mirror()
            .Box(Oak, .08, .16, .08).At(.28, 0, -.24).Mirror().Ball(Yellow, .14, .13, .07).Turn(x: -20).At(.08, .64, -.1)),
        Piece("sofa", 2, 1, m => m.Box(0xc7443a, 1.6, .3, .68, soft: .07).At(0, .14).Box(0xc7443a, 1.62, .6, .18, 1, .07).Turn(x: -8).At(0, .36, -.26)
            .Box(0xe0655a, .68, .12, .48, soft: .05).At(.36, .42, .05).Mirror()
            .Box(0xc7443a, .16, .36, .64, soft: .06).At(.8, .28, .03).Mirror().Box(Gold, .08, .16, .08).At(.7, 0, .24).Mirror()
            .Puff(Yellow, .12, [-.14, -.14, .14, -.14, .14, .14, -.14, .14]).Turn(x: -18, z: 12).At(-.55, .68, -.08)),
        Piece("fireplace", 2, 1, m => m.Group(() => Benches.Hearth(m, Grade.Of(1)), .9).At(0, 0, -.06)),
        Piece("globe", 1, 1, m => m.Lathe(Oak, [.24, 0, .26, .05, .08, .14, .06, .55, .09, .6], round: 1).Ring(Gold, .36, .022).At(0, .95)
            .Ball(0x4fa0d0, .31).At(0, .95).Repeat(6, i => m.Puff(Leaf, .05, [0, .1, .1, .05, .08, -.08, -.04, -.12, -.1, 0], 1)
            .At(0, 0, .3).Turn(x: i % 3 * 30 - 30, y: i * 66).At(0, .95))),
        Piece("aquarium", 2, 1, m => m.Box(Dark, 1.3, .5, .56).Box(new(0x9fdcf0, Finish.Glass), 1.2, .62, .48, soft: .02).At(0, .52)
            .Box(Oak, 1.3, .06, .56).At(0, .5).Box(Oak, 1.3, .06, .56).At(0, 1.12).Box(Cream, 1.16, .07, .5).At(0, .55)
            .Repeat(4, i => m.Group(() => m.Ball(i % 2 == 0 ? Orange : Yellow, .09, .06, .03)
            .Plate(i % 2 == 0 ? Orange : Yellow, .02, [0, 0, .07, .06, .07, -.06]).At(.07, 0)).At(i * .28 - .42, .75 + i % 2 * .18, .26))
            .Repeat(3, i => m.Puff(Moss, .03, [0, 0, .04, .14, 0, .3, -.04, .14]).At(i * .45 - .5, .6, .25))),
        Piece("clock", 1, 1, m => m.Box(Oak, .5, .3, .36).Box(Wood, .4, .95, .3).At(0, .28).Box(Coal, .26, .7, .02).At(0, .42, .15)
            .Rod(Gold, .012, .45).At(.02, .62, .17).Rod(Gold, .07, .03).Turn(x: 90).At(.02, .6, .17)
            .Box(Oak, .54, .5, .38).At(0, 1.22).Rod(Cream, .18, .03).Turn(x: 90).At(0, 1.47, .19).Ring(Gold, .185, .02).At(0, 1.47, .21)
            .Box(Ink, .02, .13, .015, soft: 0).At(0, 1.47, .23).Box(Ink, .09, .02, .015, soft: 0).At(.04, 1.46, .23)
            .Plate(Oak, .36, [-.3, 0, .3, 0, 0, .22]).At(0, 1.72)),
        Piece("knight", 1, 1, m => m.Box(Stone, .62, .16, .62).Rod(Iron, .09, .4, .1).At(.12, .16).Mirror()
            .Goods(() => Equipment.Armour(m, Tier.All[2]), .6).At(0, .86).Goods(() => Equipment.Helmet(m, Tier.All[2]), .32).At(0, 1.36)
            .Goods(() => Equipment.Spear(m, Tier.All[4]), .7).Turn(y: 72).At(.28, .62, .12).Goods(() => Equipment.Shield(m, Tier.All[4]), .3).At(-.32, .62, .2)),
        Piece("fountain", 2, 2, m => m.Lathe(Stone, [.78, 0, .8, .06, .74, .1, .76, .3, .82, .34, .7, .36, .66, .2]).Rod(0x6fd0ec, .7, .03).At(0, .24)
            .Lathe(Stone, [.16, .2, .1, .5, .14, .7, .36, .84, .38, .9, .3, .9, .1, .82], round: 1)
            .Rod(0x6fd0ec, .32, .02).At(0, .87).Ball(0xbff0ff, .09, .16, .09).At(0, 1)
            .Tube(new(0xbff0ff, Finish.Glass), .025, [.08, 1.05, 0, .4, 1.05, 0, .55, .3, 0], .045).Around(6)),
        Piece("treasure", 1, 1, m => m.Goods(() => Art.Resources.Gold(m), .74).At(0, .02, -.05).Goods(() => Art.Resources.Jewels(m), .5).At(.1, .3, .1)
            .Group(() => m.WallSword(Red)).Turn(z: 160).At(-.1, .6, -.16)),
        Piece("dragon_egg", 1, 1, m => m.Repeat(9, i => m.Ball(i % 2 == 0 ? Hide : Oak, .14, .1, .14).At(Math.Sin(i * .698) * .3, .1, Math.Cos(i * .698) * .3))
            .Ball(new(0x3fae9e, Finish.Satin), .27, .36, .27).At(0, .48)
            .Repeat(11, i => m.Ball(Gold, .045, .045, .02).At(0, 0, .27).Turn(x: i % 3 * 32 - 32, y: i * 99).Scale(1, 1.25, 1).At(0, .5))),
        Piece("crystal_ball", 1, 1, m => m.Rod(0x5a3f7a, .38, .5, .34).Band(Gold, .4, .06).At(0, .42).Goods(() => Materials.Orb(m, Tier.All[6]), .46).At(0, .48)),
        Piece("telescope", 1, 1, m => m.Group(() => m.Rod(Oak, .03, 1.05).Turn(x: 18).At(0, 0, -.33)).Around(3).Ball(Gold, .07).At(0, 1)
            .Group(() => m.Rod(0x2f4f7a, .1, .5).Rod(Gold, .115, .07).At(0, .45).Rod(0x2f4f7a, .075, .36).At(0, -.36)
            .Rod(Gold, .085, .05).At(0, -.38)).Turn(x: 58).At(0, 1.1)),
        Piece("fruit", 1, 1, m => m.Repeat(2, b => m.Group(() => m.Repeat(3, i => m.Box(Pale, .8, .1, .04, soft: 0).At(0, .03 + i * .13, .27)
            .Box(Pale, .8, .1, .04, soft: 0).At(0, .03 + i * .13, -.27).Box(Pale, .04, .1, .56, soft: 0).At(.39, .03 + i * .13).Mirror())
            .Box(Dark, .74, .2, .5).Repeat(12, i => m.Ball(b == 0 ? Leaf : Red, .095).At(i % 4 * .18 - .27, .32, i / 4 * .17 - .17))).Turn(y: b * 12)
            .At(0, b * .42, -b * .02))),
        Piece("harp", 1, 1, m => m.Box(Gold, .56, .1, .36).Tube(Gold, .05, [-.22, .1, 0, -.26, .8, 0, -.2, 1.5, 0])
            .Tube(Gold, .045, [-.2, 1.5, 0, 0, 1.4, 0, .14, 1.52, 0, .3, 1.3, 0]).Tube(Oak, .07, [-.1, .1, 0, .3, 1.3, 0])
            .Repeat(7, i => m.Tube(White, .008, [-.15 + i * .06, 1.43 + i % 2 * .01, 0, -.05 + i * .05, .27 + i * .14, 0])).Ball(Ruby, .05).At(-.2, 1.56)),
        // only the far side of the glass is drawn, seen from inside
        Piece("snowglobe", 1, 1, m => m.Lathe(Red, [.36, 0, .4, .04, .3, .3, .32, .34], round: 1).Band(Gold, .35, .07).At(0, .28).Box(Gold, .26, .1, .04).At(0, .1, .36)
            .Group(() => m.Ball(new(0x8fcdee, Finish.Glass), .44).Scale(-1, 1, 1).Ball(White, .442, .442, .442, -90, -22)
                .Group(() => m.TinyShop()).At(0, -.17)
                .Repeat(5, i => m.Group(() => m.Repeat(2, k => m.Lathe(Moss, [.1 - k * .025, 0, 0, .17], 6).At(0, k * .1))).At(0, -.17, .3).Turn(y: i * 52 + 76))
                .Repeat(20, i => m.Ball(Shine, .015).At(0, i * .022 - .08, Math.Sqrt(.14 - Math.Pow(i * .022 - .08, 2)) * (.5 + i % 3 * .25)).Turn(y: i * 137.5))).At(0, .74)),

        Mural("painting", 1, m => Canvas(m, Gold)),
        Mural("portrait", 1, m => m.Frame(Gold, .62, .8).Box(0x6f5a94, .46, .64, .02, soft: .005).At(0, -.32, .045).Dot(0xf5ab7e, .13, .15, .04).At(0, .05, .06)
            .Puff(Red, .05, [-.2, -.32, .2, -.32, .17, -.14, 0, -.08, -.17, -.14], 1).At(0, 0, .06)
            .Puff(0x8f4a26, .05, [-.15, .04, -.12, .2, 0, .25, .12, .2, .15, .04, .06, .13, -.06, .13], 0).At(0, 0, .08)),
        .. new[] { ("red", Red, Blue), ("blue", Blue, Red), ("green", Moss, Leaf) }.Select(b => Mural("banner_" + b.Item1, 1,
        m => m.Rod(Gold, .03, .84).Turn(z: 90).At(.42, .4).Ball(Gold, .05).At(.43, .4).Mirror()
            .Plate(b.Item2, .04, [-.34, .4, .34, .4, .34, -.5, 0, -.36, -.34, -.5], .01).Box(Yellow, .7, .06, .05).At(0, .28)
            .Group(() => m.Crest(b.Item3, Gold)).At(0, -.02, .04))),
        Mural("swords", 1, m => m.Group(() => m.WallSword(Red)).Turn(z: -48).At(0, .02, .02).Group(() => m.WallSword(Blue)).Turn(z: 48).At(0, .02, .07)
            .Group(() => m.Crest(Red, Gold), .84).At(0, .02, .13)),
        Mural("clock", 1, m => m.Rod(Oak, .34, .07).Turn(x: 90).Rod(Cream, .27, .03).Turn(x: 90).At(0, 0, .07).Ring(Gold, .29, .025).At(0, 0, .09)
            .Repeat(12, i => m.Box(Oak, .02, .05, .01, soft: 0).At(0, .2).Turn(z: i * 30).At(0, 0, .105)).Box(Ink, .025, .19, .015, soft: 0).At(0, 0, .11)
            .Box(Ink, .13, .025, .015, soft: 0).At(.05, -.01, .11)),
        Mural("map", 2, m => m.Frame(Oak, 1.5, .9).Box(0xe8cf9a, 1.32, .72, .02, soft: .005).At(0, -.36, .045)
            .Puff(Leaf, .03, [-.5, -.1, -.3, -.25, 0, -.2, .15, 0, -.05, .2, -.4, .22], 1).At(0, 0, .06)
            .Puff(Hide, .03, [.2, -.2, .5, -.25, .55, .1, .35, .2], 1).At(0, 0, .06)
            .Repeat(6, i => m.Dot(Red, .02, .02, .01).At(i * .13 - .35, Math.Sin(i * 1.3) * .08, .085)).Star(Red, .07).At(.42, 0, .09)),
        Mural("trophy", 1, m => m.Plate(Oak, .08, [-.24, .2, .24, .2, .24, -.14, 0, -.36, -.24, -.14]).Ball(0x6fae4f, .17, .19, .2).At(0, .02, .14)
            .Ball(0x6fae4f, .11, .09, .13).At(0, -.06, .32).Dot(Ink, .025, .03, .02).At(.075, .08, .3).Mirror()
            .Tube(Cream, .05, [.1, .17, .12, .2, .28, .14, .32, .42, .16], .01).Mirror()
            .Plate(White, .03, [0, 0, .07, -.24, .02, -.2, -.04, -.25]).Turn(z: 16).At(.16, -.18, .3).Plate(White, .03, [0, 0, .07, -.24, .02, -.2, -.04, -.25]).Turn(z: -20).At(.16, -.18, .29)
            .Dot(Red, .13, .13, .04).At(.16, -.16, .31).Dot(White, .08, .08, .03).At(.16, -.16, .34)),
        Mural("window", 2, m => m.Frame(Oak, 1.3, .95).Box(new(0x232c5e, Finish.Glow), 1.1, .76, .02, soft: .005).At(0, -.38, .045)
            .Puff(0x1f4348, .03, [-.55, -.38, .55, -.38, .55, .04, .3, .12, 0, -.08, -.3, -.02, -.55, -.14], 1).At(0, 0, .055)    // painted on
            .Dot(Light, .13, .13, .015).At(-.3, .18, .055).Repeat(3, i => m.Dot(0xe8d28c, .035 - i * .007, .035 - i * .007, .01).At(i * .055 - .36, .14 + i % 2 * .09, .067))
            .Repeat(6, i => m.Star(Shine, .03 + i % 2 * .02).At(i * .105 - .06, .19 + i * 3 % 4 * .045, .06)).Star(Shine, .03).At(-.48, .3, .06)
            .Box(Oak, .06, .8, .05).At(0, -.4, .05).Box(Oak, 1.14, .06, .05).At(0, -.03, .05)
            .Box(Wood, 1.3, .18, .22).At(0, -.66, .1).Repeat(7, i => m.Ball(i % 3 == 0 ? Red : i % 3 == 1 ? Pink : Leaf, .09).At(i * .18 - .54, -.44, .14))),
        Mural("shelf", 2, m => m.Box(Oak, 1.4, .06, .3).At(0, -.2, .12).Box(Dark, .05, .2, .2).At(.5, -.4, .08).Mirror()
            .Repeat(6, i => m.Goods(() => Equipment.Potion(m, Tier.All[i]), .24).At(i * .21 - .53, 0, .14))),

        Carpet("red", 3, 2, 0xb04038, 0x963434, m => m.Repeat(5, i => m.Diamond(i % 2 == 0 ? Yellow : Cream, .3, i * .42 - .84))),
        Carpet("teal", 4, 3, 0x2a6c6c, 0x35827e, m => m.Diamond(Cream, 1.1, 0).Group(() => m.Diamond(0x2a6c6c, .95, 0)).At(0, .006)
            .Group(() => m.Diamond(Yellow, .4, 0)).At(0, .012).Repeat(2, i => m.Diamond(Cream, .3, 1.25, i * 1.3 - .65).Mirror())),
        Carpet("runner", 1, 3, Plum, 0x9a6fb4, m => m.Repeat(4, i => m.Diamond(i % 2 == 0 ? Yellow : Pink, .24, 0, i * .56 - .84))),
        new("carpet_star", 3, 3, 1, (m, _) => m.Rod(0x241f48, 1.4, .02).Rod(Gold, 1.3, .02).At(0, .006).Rod(0x38306c, 1.24, .02).At(0, .012)
            .Group(() => m.Plate(Yellow, .02, [.. Enumerable.Range(0, 16)
            .SelectMany(i => new[] { Math.Sin(i * Math.PI / 8) * (i % 2 == 0 ? .62 : .28), Math.Cos(i * Math.PI / 8) * (i % 2 == 0 ? .62 : .28) })], .005))
            .Turn(x: 90).At(0, .034).Group(() => m.Star(Cream, .15)).Turn(x: 90).At(0, .034, .94).Around(9)),
        new("carpet_bear", 2, 2, 1, (m, _) => m.Group(() => m
            .Puff(Hide, .2, [0, .5, .24, .46, .62, .6, .78, .42, .5, .16, .44, -.16, .56, -.36, .8, -.62, .6, -.78, .24, -.56, 0, -.6, -.24, -.56, -.6, -.78, -.8, -.62, -.56, -.36, -.44, -.16, -.5, .16, -.78, .42, -.62, .6, -.24, .46], 1)
            .Repeat(5, i => m.Repeat(6, k => m.Flat(i % 2 == 0 ? Red : Cream, [0, 0, .06, .06, .06, .11, 0, .05, -.06, .11, -.06, .06]).At(k * .12 - .3, i * .15 - .42, .115)))    // stitches
            .Ball(Hide, .3, .27, .22).At(0, .66).Ball(Hide, .1, .1, .08).At(.22, .88).Mirror().Ball(Cream, .15, .11, .1).At(0, .58, .18).Ball(Ink, .05, .04, .04).At(0, .62, .28)
            .Dot(Ink, .045, .045, .03).At(.12, .74, .19).Mirror()).Turn(x: -90).Scale(1, .7, 1).At(0, .06, .02)),
        new("carpet_flower", 2, 2, 1, (m, _) => m.Rod(Pink, .46, .02).At(0, 0, .45).Around(6).Rod(0xffb8c8, .36, .02).At(0, .006, .45).Around(6)
            .Rod(Yellow, .36, .02).At(0, .016)),
    ];
}

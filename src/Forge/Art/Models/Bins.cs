/*
 * Builds the models of twelve storage bins, one for each resource, each in three grades. `Kinds`
 * pairs a resource's goods with the method that builds its bin and the place where the goods lie.
 * `All` turns each row into a `Furnishing` whose builder first makes the bin, then lays the goods
 * in it, more of them at a higher grade. The bin methods take their colours from the grade, share
 * `Legs` for posts, and end with `Crest`, which adds its ornament at level 3 alone. The heights in
 * `Kinds` belong to the shapes in those methods, so the two must change together.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Storage bins for resources, each of a kind that suits its resource: a hamper for leather, a trough for iron.</summary>
static class Bins
{
    /// <summary>
    /// The coat of the cat in the crate. `SleepingCat` uses it for head, ears, paws, body and tail,
    /// so that the separate shapes read as one animal. `Resources.Fur` in the table below is
    /// something else: a method that builds goods.
    /// </summary>
    static readonly Paint Fur = 0x5d5666;

    /// <summary>One bin for each resource, in the order of the resources' numbers. `Height` and `Front` are where the goods lie in the bin.</summary>
    static readonly (string Name, Action<Sculpture> Goods, double Size, Action<Sculpture, Grade> Build, double Height, double Front)[] Kinds =
    [
        ("PiLiao", Resources.Leather, .42, Hamper, .5, 0), ("MuLiao", Resources.Wood, .5, Basket, .34, 0), ("Tong", Resources.Copper, .52, Tray, .44, 0),
        ("CaoYao", Resources.Herbs, .42, Planter, .6, 0), ("MianBu", Resources.Cotton, .5, Crate, .5, 0), ("SongMu", Resources.Pine, .56, Stack, .36, 0),
        ("Tie", Resources.Iron, .52, Trough, .36, 0), ("BaiHua", Resources.Birch, .5, Cradle, .26, 0), ("MoFa", Resources.Essence, .3, Jar, .1, .2),
        ("BaoShi", Resources.Jewels, .46, Drawer, .3, .16), ("ShouPi", Resources.Fur, .42, Chest, .5, .04), ("YaMa", Resources.Linen, .46, Shelf, .54, -.06),
    ];

    /// <summary>
    /// Lays `Level + 1` goods in a row centred on the bin. At level 1 there are two, at x -.225 and
    /// .225; at level 3 there are four, from -.3375 to .3375 in steps of .225. Dividing by 2.0
    /// keeps the half that a whole-number division would drop, which would push the row off centre.
    /// Odd goods lie .05 higher and .1 further forward, and each is turned 14 degrees more than the
    /// last, so the row looks loosely filled.
    /// </summary>
    public static IEnumerable<Furnishing> All => Kinds.Select(kind => new Furnishing($"bin_{kind.Name}", 2, 1, 3, (m, g) => m
        .Group(() => kind.Build(m, g))
        .Repeat(g.Level + 1, i => m.Goods(() => kind.Goods(m), kind.Size).Turn(y: 14 * i - 10)
            .At((i - g.Level / 2.0) * .9 / (g.Level + 1), kind.Height + i % 2 * .05, kind.Front + i % 2 * .1 - .05))));

    /// <summary>
    /// Makes four posts from two: `Mirror` copies a post to the other side of x = 0, and the second
    /// post repeats the first at -z. With .5, .26 and a height of .3, as in `Tray`, they stand at
    /// the four corners (±.5, ±.26) and end just where the tray's floor begins.
    /// </summary>
    static Sculpture Legs(this Sculpture m, Paint paint, double x, double z, double height) => m.Box(paint, .1, height, .1).At(x, 0, z).Mirror()
        .Box(paint, .1, height, .1).At(x, 0, -z).Mirror();

    /// <summary>A crest for bins of the highest grade.</summary>
    static Sculpture Crest(this Sculpture m, Grade g, double y, double z) => m.If(g.Level == 3, () => m.Plate(Gold, .05, [-.12, -.1, .12, -.1, .14, .06, 0, .13, -.14, .06]).At(0, y, z).Gem(Ruby, .05).At(0, y + .01, z + .04));

    /// <summary>
    /// The three bands sit at .04, .24 and .44, and each is .03 wider and .02 deeper than the one
    /// below. The dark panel at .5 stands for the open inside; it is at the height `Kinds` gives
    /// the leather, so raise both or the goods will float or sink.
    /// </summary>
    static void Hamper(Sculpture m, Grade g) => m
        .Box(g.Board, 1.16, .5, .66, 1.06).Repeat(3, i => m.Box(i % 2 == 0 ? Pale : g.Wood, 1.2 + i * .03, .07, .7 + i * .02).At(0, .04 + i * .2))
        .Repeat(5, i => m.Box(Pale, .06, .44, .72, soft: 0).At(i * .25 - .5, .03)).Box(Dark, 1.08, .02, .58, soft: 0).At(0, .5)
        .Box(g.Trim, .1, .34, .04, soft: .01).At(.32, .18, .36).Mirror().Box(Gold, .13, .09, .05).At(.32, .2, .37).Mirror()    // straps
        .Crest(g, .36, .39);

    /// <summary>
    /// The body is turned round, then flattened to .66 of its depth with its bands and dark
    /// filling, so they stay fitted to each other. The hedgehog rises .035 with each level and
    /// needs a gap between two logs to lie in. At levels 1 and 3 the number of logs is even and the
    /// gap is at x = 0; at level 2 a log lies there, so the hedgehog moves to .15, halfway to the
    /// next log at .3.
    /// </summary>
    static void Basket(Sculpture m, Grade g) => m
        .Group(() => m.Lathe(g.Board, [.48, 0, .56, .2, .6, .42, .52, .42, .48, .2])
            .Repeat(3, i => m.Band(i % 2 == 0 ? Pale : g.Trim, .56 + i * .025, .07).At(0, .08 + i * .14))
            .Lathe(Dark, [.5, 0, 0, .02]).At(0, .3)).Scale(1, 1, .66)
        .Group(() => m.Hedgehog(), .9).Turn(y: 20).At(g.Level == 2 ? .15 : 0, .73 + g.Level * .035, .14)
        .Tube(g.Wood, .045, [.56, .34, .12, .62, .6, .1, .62, .6, -.1, .56, .34, -.12]).Mirror().Crest(g, .24, .4);

    /// <summary>A hedgehog asleep on the logs.</summary>
    static Sculpture Hedgehog(this Sculpture m) => m
        .Ball(0x5d4a45, .19, .16, .2)
        .Group(() => m.Repeat(80, i => m.Lathe(i % 3 == 0 ? Cream : 0x6f5c58, [.034, 0, 0, .06], 3).At(0, .155).Turn(x: Math.Acos(1 - i / 66.0) * 180 / Math.PI, y: i * 137.5))
            .Scale(1.2, 1, 1.25)).Turn(x: -40)
        .Ball(Cream, .09, .08, .11).At(0, -.03, .15).Ball(Ink, .025).At(0, -.02, .265)
        .Tube(Ink, .009, [.03, .01, .23, .05, -.005, .225, .07, .012, .205]).Mirror().Ball(Hide, .035, .04, .02).At(.085, .05, .16).Mirror();

    /// <summary>
    /// The front and back walls are written out one by one because `Mirror` copies only from side
    /// to side. The walls reach from .3 to .43, so the copper at .44 starts just above the rim.
    /// </summary>
    static void Tray(Sculpture m, Grade g) => m
        .Legs(g.Wood, .5, .26, .3).Box(g.Wood, 1.06, .06, .07).At(0, .12, .26).Box(g.Wood, 1.06, .06, .07).At(0, .12, -.26)
        .Box(new(0xd07a45, Finish.Metal), 1.2, .06, .74, soft: .02).At(0, .3).Box(new(0xe88a52, Finish.Metal), 1.24, .13, .05).At(0, .3, .36)
        .Box(new(0xe88a52, Finish.Metal), 1.24, .13, .05).At(0, .3, -.36)
        .Box(new(0xe88a52, Finish.Metal), .05, .13, .76).At(.6, .3).Mirror().Box(g.Trim, .06, .07, .24).At(.64, .33).Mirror().Crest(g, .36, .4);

    /// <summary>
    /// The pot's colour is chosen by level: clay, white, then teal. At level 1 the rim is clay like
    /// the pot; above that it takes the grade's trim. The soil ends at .51 and the rim at .49, so
    /// the soil shows above it.
    /// </summary>
    static void Planter(Sculpture m, Grade g) => m
        .Box(g.Level == 1 ? Clay : g.Level == 2 ? White : Teal, 1.1, .4, .6, 1.08).At(0, .05).Box(g.Level == 1 ? Clay : g.Trim, 1.24, .11, .74).At(0, .38)
        .Box(Dark, 1.1, .03, .6, soft: 0).At(0, .48)
        .Box(g.Wood, .14, .08, .62).At(.4, 0).Mirror().Dot(Leaf, .1, .14, .03).Turn(z: -30).At(.08, .22, .32).Mirror().Crest(g, .25, .34);

    /// <summary>
    /// Slats .13 high are set .16 apart, which leaves gaps of .03. The dark box inside fills them,
    /// so that one can't look through the crate. The top slats end at .51 and the cat is placed at
    /// .52, with its chin on the front rim; move the two together.
    /// </summary>
    static void Crate(Sculpture m, Grade g) => m
        .Repeat(3, i => m.Box(g.Board, 1.2, .13, .06, soft: 0).At(0, .06 + i * .16, .36).Box(g.Board, 1.2, .13, .06, soft: 0).At(0, .06 + i * .16, -.36)
            .Box(g.Board, .06, .13, .7, soft: 0).At(.59, .06 + i * .16).Mirror())
        .Box(Dark, 1.16, .4, .68).Legs(g.Wood, .56, .34, .56).Group(() => m.SleepingCat()).At(0, .52, .33).Box(g.Trim, .07, .5, .03).At(0, .04, .4).Crest(g, .3, .43);

    /// <summary>A cat asleep in the cotton. Only its chin on the rim and its tail, which hangs out, can be seen.</summary>
    static Sculpture SleepingCat(this Sculpture m) => m
        .Group(() => m.Ball(Fur, .15, .125, .13).Ball(White, .06, .045, .05).At(.03, -.05, .1).Mirror().Ball(Pink, .016).At(0, -.025, .15)
            .Puff(Fur, .05, [-.06, 0, -.05, .06, 0, .135, .05, .06, .06, 0]).Turn(y: 14, z: -20).At(.085, .075).Mirror()
            .Puff(Pink, .03, [-.036, 0, -.03, .045, 0, .1, .03, .045, .036, 0]).Turn(y: 14, z: -20).At(.086, .078, .02).Mirror()
            .Tube(Ink, .009, [.035, .015, .13, .06, -.005, .128, .09, .012, .11]).Mirror()).Turn(z: 8).At(-.2, .1, .03)
        .Ball(Fur, .05, .045, .07).At(-.08, .02, .06).Ball(Fur, .05, .045, .07).At(-.34, .02, .06)
        .Ball(Fur, .27, .16, .17).At(.12, .09, -.12)
        .Tube(Fur, .045, [.3, .08, -.1, .4, .07, .03, .42, -.06, .085, .4, -.24, .085, .32, -.32, .09], .03);

    /// <summary>A stack of boards between four posts.</summary>
    static void Stack(Sculpture m, Grade g) => m
        .Box(g.Wood, .12, .1, .78).At(.4, 0).Mirror().Repeat(6, i => m.Box(i % 2 == 0 ? 0xc9803fu : 0xdb9a54u, 1.16, .11, .32).At(i % 2 * .03, .1 + i / 2 * .12 - i / 2 * .005, i % 2 * .34 - .17))
        .Legs(g.Wood, .5, .37, .72).Repeat(2, i => m.Box(g.Trim, .14, .06, .14).At(.5, .66, i * .74 - .37).Mirror()).Crest(g, .28, .36);

    /// <summary>
    /// The coal ends at .525, a little above the steel rim at .51, and is narrower than the rim, so
    /// a steel border stays in view. The iron starts at .36, so its lower part is buried in the
    /// coal.
    /// </summary>
    static void Trough(Sculpture m, Grade g) => m
        .Box(Iron, 1.04, .4, .56, 1.16).At(0, .1).Box(Steel, 1.24, .07, .7).At(0, .44).Box(Paints.Coal, 1.1, .02, .56, soft: 0).At(0, .505)
        .Box(g.Wood, .16, .14, .7).At(.36, 0).Mirror()
        .Repeat(5, i => m.Dot(g.Trim, .045, .045, .04).At(i * .24 - .48, .34, .32)).Crest(g, .26, .33);

    /// <summary>
    /// One end is a tube bent into a U across the depth of the cradle, with a ball on each tip. The
    /// group is moved to x = .46 and mirrored for the other end, and the two rails at z ±.16 join
    /// them. The birch lies at .26, between the arms that keep it from rolling out.
    /// </summary>
    static void Cradle(Sculpture m, Grade g) => m
        .Group(() => m.Tube(g.Level == 1 ? g.Wood : g.Trim, .05, [0, .74, .36, 0, .4, .36, 0, .14, .2, 0, .14, -.2, 0, .4, -.36, 0, .74, -.36])
            .Box(g.Wood, .12, .14, .5).Ball(g.Trim, .06).At(0, .76, .36).Ball(g.Trim, .06).At(0, .76, -.36)).At(.46, 0).Mirror()
        .Repeat(2, i => m.Box(g.Board, 1.04, .07, .08).At(0, .13, i * .32 - .16)).Crest(g, .3, .4);

    /// <summary>A jar. The great one at the back holds most of the goods.</summary>
    static void Jar(Sculpture m, Grade g) => m
        .Box(g.Wood, 1.2, .1, .76).Box(g.Board, 1.1, .04, .66).At(0, .08)
        .Lathe(new(0xd9a8ff, Finish.Glass), [.24, .12, .32, .18, .34, .5, .28, .66, .2, .7], round: 1).At(-.22, 0, -.08)
        .Lathe(Plum, [.27, 0, .33, .06, .335, .3, .3, .32], round: 1).At(-.22, .14, -.08)
        .Band(g.Trim, .24, .08).At(-.22, .68, -.08).Rod(Pale, .2, .12, .22).At(-.22, .74, -.08)
        .Plate(Paper, .04, [-.14, -.1, .14, -.1, .14, .1, -.14, .1], .01).At(-.22, .42, .27).Star(Plum, .07).At(-.22, .42, .29)
        .If(g.Level > 1, () => m.Lathe(new(0xd9a8ff, Finish.Glass), [.16, .12, .2, .2, .2, .4, .12, .48]).At(.34, 0, -.14).Rod(Pale, .12, .09, .14).At(.34, .46, -.14))
        .Crest(g, .06, .4);

    /// <summary>A drawer, pulled out to show the best of what is in it.</summary>
    static void Drawer(Sculpture m, Grade g) => m
        .Box(g.Wood, 1.24, .52, .4).At(0, .06, -.2).Box(g.Board, 1.28, .07, .44).At(0, .57, -.18).Box(Ink, 1.08, .28, .02, soft: 0).At(0, .2, .005)
        .Box(Dark, 1.02, .2, .34).At(0, .14, .17).Box(g.Board, 1.1, .32, .06).At(0, .1, .36).Box(g.Board, .05, .26, .36).At(.52, .12, .18).Mirror()
        .Legs(g.Wood, .54, .33, .1)
        .Ball(g.Trim, .06).At(.26, .26, .41).Mirror().Crest(g, .26, .4);

    /// <summary>
    /// The lid is built flat around its own origin, then turned by 78 degrees, then moved to the
    /// back edge. Moving it first would swing it around the chest's origin instead. The crest is
    /// set at .2, lower than the lock plate at .36, so that the lock stays in view.
    /// </summary>
    static void Chest(Sculpture m, Grade g) => m
        .Box(g.Board, 1.16, .42, .6).At(0, .06).Box(Dark, 1.06, .02, .5, soft: 0).At(0, .48).Box(g.Wood, .1, .46, .66).At(.5, .04).Mirror()
        .Box(g.Wood, 1.2, .07, .64).At(0, .02)
        .Group(() => m.Box(g.Board, 1.16, .12, .5).Box(g.Wood, .1, .15, .52).At(.5, 0).Mirror()).Turn(x: -78).At(0, .74, -.34)    // its lid stands open
        .Plate(Gold, .06, [-.09, -.1, .09, -.1, .1, .06, 0, .11, -.1, .06]).At(0, .36, .32).Dot(Ink, .025, .035, .02).At(0, .36, .35).Crest(g, .2, .33);

    /// <summary>
    /// Six folded cloths lie in three columns and two layers: `i % 3` gives the column and `i / 3`,
    /// a whole-number division, the layer. Cloth 4 is at x 0 and height .22, on top of cloth 1. As
    /// a column holds an even and an odd number, its two cloths differ in colour. The linen for
    /// sale lies on the upper board, whose top at .48 + .06 is the .54 in `Kinds`.
    /// </summary>
    static void Shelf(Sculpture m, Grade g) => m
        .Box(g.Wood, .08, .62, .62).At(.58, 0).Mirror().Box(g.Board, 1.14, .06, .64).At(0, .48).Box(g.Board, 1.14, .06, .64).At(0, .06)
        .Box(g.Wood.Times(.7), 1.1, .5, .05).At(0, .04, -.28)
        .Repeat(6, i => m.Box(i % 2 == 0 ? 0xb9c26au : 0xdbe09au, .32, .08, .48, soft: .03).At(i % 3 * .36 - .36, .13 + i / 3 * .09, .02))
        .Box(g.Trim, 1.2, .03, .03).At(0, .5, .32).Crest(g, .52, .34);
}

using static Morvex.Forge.Art.InnRoom;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The inn's furniture, in the coordinates of its room. Only the pot and the tables are built around their own origin.</summary>
static class InnFurniture
{
    static readonly Paint Copper = new(0xb4552c, Finish.Metal), Soup = new(0xe89a3a, Finish.Satin);
    static readonly Paint[] Bottles = [Emerald, Amber, Ruby, Sapphire, Amethyst, Aqua];

    public static void Bar(Sculpture m) => m.Group(() => m
        .Box(Beam, 8, .84, .7)
        .Repeat(8, i => m.Box(Honey, .84, .54, .06).At(i - 3.5, .18, .35))
        .Box(Pale, 8.4, .12, 1, soft: .05).At(0, .84)
        .Rod(Gold, .035, 8).Turn(z: 90).At(4, .14, .52)
        .Box(Oak, 7.6, .25, 1.7).At(0, 0, -1.3)         // the keeper's step
        .Keg().At(-1.6, .96, -.1)
        .Mug().At(-2.4, .96, .2)
        .Mug().Turn(y: 140).At(2.2, .96, .2)
        .Bowl().At(.75, .96, .2)
        .Loaf().Turn(y: 20).At(3.7, .96)
        .Ball(Gold, .11, from: 0).At(1.55, .96, .3)     // the bell
        .Candle().At(-3.85, .96)
        .Stool().At(-1.85, 0, 1)
        .Stool().At(1.45, 0, 1)).At(0, 0, 2.7);

    public static void Shelves(Sculpture m)
    {
        m.Box(Beam.Times(.6), 7.5, 1.9, .1).At(0, 1.2, .1);
        for (int board = 0; board < 3; board++)
        {
            double y = 1.25 + board * .62;
            m.Box(Honey, 2.9, .08, .45).At(2.3, y, .3).Mirror();
            for (int i = 0; i < 16; i++)
                m.Ware(i * 7 + board * 3, board).At((i < 8 ? -3.5 : -1.65) + i * .345, y + .08, .34);
        }
        // the first ladle and the second
        m.Rod(0x2f6a68, .72, .08).Turn(x: 90).At(0, 2.3, .16);
        m.Ring(Gold, .74, .05).At(0, 2.3, .24);
        m.Group(() => m.Ladle().At(0, -.55)).Turn(z: 35).At(0, 2.35, .32).Mirror();
    }

    static Sculpture Ware(this Sculpture m, int number, int board) => (number % 4, board) switch
    {
        (0, _) => m.Group(() => m.Lathe(Cream, [.09, 0, .14, .14, .08, .3, .1, .36]).Band(Blue, .142, .06).At(0, .12)),
        (_, 0) => m.Mug(),
        _ => m.Group(() => m.Lathe(Bottles[number % 6], [.09, 0, .1, .22, .04, .3, .04, .4]).Rod(Pale, .035, .06).At(0, .4)),
    };

    public static void Hearth(Sculpture m) => m.Group(() => m
        .Box(Stone.Times(.85), 3, 2.7, .7, soft: .08).At(0, 0, -1.35)
        .Box(Coal, 2, 1.9, .1).At(0, .2, -1)
        .Box(Stone.Times(.85), 2.8, 2.6, .7, .6, .08).At(0, 2.8, -1.35)
        .Repeat(10, i => m.Box(Stone.Times(.9 + i % 3 * .08), .46, .36, .14, soft: .06).At(i % 2 * 2.5 - 1.25, .3 + i / 2 * .44, -1))
        .Box(Beam, 3.3, .2, 1).At(0, 2.6, -1.25)
        .Candle().At(-1.3, 2.8, -.9)
        .Repeat(5, i => m.Blob(i % 2 == 0 ? Cream : Leaf, .11, .17).At(i * .5 - 1, 2.38, -.78))       // garlic and herbs
        .Repeat(13, i => m.Blob(Stone.Times(.75 + i % 3 * .1), .3, .2).At(0, .14, 1.1).Turn(y: i * 360.0 / 13))
        .Rod(Coal, 1.05, .1)
        .Rod(Oak, .1, 1.5).Turn(z: 90).At(.75, .2).Around(3)
        .Repeat(9, i => m.Fire(.9 + i % 3 * .22).At(0, .15, .74).Turn(y: i * 40))).At(-6.4, 0, 1.7);

    static Sculpture Fire(this Sculpture m, double size) => m.Group(() => m
        .Lathe(Flame, [.09, 0, .14, .1, .07, .28, 0, .46], round: 1)
        .Lathe(Light, [.05, 0, .07, .07, 0, .24], round: 1).At(0, 0, .09), size);

    public static void Pot(Sculpture m) => m
        .Lathe(Copper, [.3, 0, .74, .12, .86, .5, .72, .9], 20, round: 2)
        .Ring(Copper.Times(1.15), .78, .07).Turn(x: 90).At(0, .93)
        .Lathe(Soup, [.72, .9, .7, .93], 20)
        .Repeat(7, i => m.Blob(i % 2 == 0 ? Red : Leaf, .08, .05).At(0, .94, .18 + i * .06).Turn(y: i * 137))
        .Ring(Gold, .16, .04).At(.92, .66).Mirror()
        .Ladle().Turn(z: -32).At(.2, .85, -.1);

    /// <summary>The banker's desk, the hen's building site, the commander's map, and the stores.</summary>
    public static void Corners(Sculpture m) => m
        .BankDesk().Turn(y: 16).At(-6.45, 0, 6.45)
        .BuildingSite().At(-4.55, 0, 6.2)
        .MapTable().Turn(y: -18).At(5.9, 0, 6.5)
        .Barrel().Scale(1.4, 1.4, 1.4).At(8.5, 0, .9)
        .Barrel().Scale(1.2, 1.2, 1.2).At(7.6, 0, .8)
        .Barrel().Scale(1.3, 1.3, 1.3).At(-8.5, 0, 3.3)
        .Repeat(6, i => m.Rod(Oak, .14, .9).Turn(x: 90).At(-8.75 + i % 3 * .3 + i / 3 * .14, .14 + i / 3 * .25, .8))      // firewood
        .Sack().At(-7.8, 0, 3.9)
        .Sack().Turn(y: 50).At(7.6, 0, 5.4);

    static Sculpture BankDesk(this Sculpture m) => m.Group(() => m
        .Table(Grade.Of(3), 1.6, .7, .75)
        .Box(Moss, 1.3, .02, .55).At(0, .7)
        .Repeat(3, i => m.Rod(Gold, .08, .08 + i * .07).At(.55 - i * .17, .72, i % 2 * .15))
        .Box(Paper, .4, .05, .3).Turn(y: 12).At(-.1, .72, .08)
        .Candle().At(-.58, .72));

    static Sculpture BuildingSite(this Sculpture m) => m.Group(() => m
        .Box(Wood, .85, .48, .8)
        .Box(Oak, .9, .09, .85).At(0, .39)
        .Box(Oak, .9, .09, .85)
        .Box(Blue, .55, .3, .02).At(0, .09, .42)         // the plan
        .Box(White, .3, .14, .025).At(0, .15, .42)
        .Repeat(3, i => m.Box(Pale, 1.1, .07, .24).Turn(y: 70 + i * 9).At(.7, i * .07, .1)));

    static Sculpture MapTable(this Sculpture m) => m.Group(() => m
        .Table(Grade.Of(2), 1.6, .66, .95)
        .Box(Paper, 1.3, .02, .75).At(0, .66)
        .Repeat(4, i => m.Blob(i % 2 == 0 ? Leaf : Blue, .17, .015).At(i * .28 - .42, .68, i % 2 * .24 - .12))
        .Repeat(3, i => m.Group(() => m.Rod(Dark, .012, .28).Plate(i == 1 ? Yellow : Red, .02, [0, 0, .16, .06, 0, .12]).At(0, .16)).At(i * .4 - .4, .68, .2 - i * .14)));

    public static void Table(Sculpture m) => m
        .Lathe(Beam, [.4, 0, .4, .06, .12, .16, .1, .6, .24, .72], round: 1)
        .Lathe(Pale, [.7, .7, .74, .72, .74, .78, .7, .8], 20)
        .Box(Red, .78, .012, .78).Turn(y: 45).At(0, .8)
        .Box(Cream, .56, .016, .56).Turn(y: 45).At(0, .8)
        .Candle().At(0, .81)
        .Stool().At(1.08, 0, -.37).Mirror();

    public static void Supper(Sculpture m) => m
        .Bowl().At(.42, .81, -.1).Mirror()
        .Mug().At(-.3, .81, .36)
        .Loaf().Turn(y: -25).At(.22, .81, .4);

    static Sculpture Stool(this Sculpture m) => m.Group(() => m
        .Rod(Oak, .04, .38).Turn(x: -8).At(0, 0, .2).Around(3)
        .Rod(Red, .27, .09).At(0, .35));

    static Sculpture Mug(this Sculpture m) => m.Group(() => m
        .Rod(Wood, .1, .22)
        .Band(Iron, .108, .04).At(0, .04)
        .Ring(Oak, .06, .02).At(.13, .11)
        .Blob(White, .11, .06).At(0, .23));

    static Sculpture Bowl(this Sculpture m) => m.Group(() => m
        .Lathe(Teal, [.08, 0, .17, .06, .19, .13])
        .Rod(Soup, .16, .02).At(0, .12));

    static Sculpture Loaf(this Sculpture m) => m.Group(() => m
        .Ball(Hide, .24, .13, .13, -20).At(0, .04)
        .Repeat(3, i => m.Ball(Cream, .02, .02, .08).At(i * .1 - .1, .155)));

    static Sculpture Candle(this Sculpture m) => m.Group(() => m
        .Rod(Gold, .1, .04)
        .Rod(White, .05, .24)
        .Lathe(Light, [.02, 0, .04, .04, 0, .14]).At(0, .25));

    static Sculpture Keg(this Sculpture m) => m.Group(() => m
        .Barrel().Turn(x: 90).At(0, .34, -.36)
        .Box(Oak, .5, .1, .5)
        .Tube(Gold, .03, [0, .28, .34, 0, .28, .48, 0, .18, .5]));

    static Sculpture Sack(this Sculpture m) => m.Group(() => m
        .Lathe(0xd8bc8c, [.25, 0, .4, .15, .38, .5, .2, .68, .28, .8], round: 1)
        .Band(Red, .24, .06).At(0, .64));

    static Sculpture Ladle(this Sculpture m) => m.Group(() => m
        .Ball(Steel, .19, .19, .12)
        .Rod(Steel, .035, 1.1)
        .Ring(Steel, .06, .025).At(0, 1.14));
}

using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The bank's sleeping safe, and what the bank gives to its clients.</summary>
static class BankArt
{
    static readonly Paint SafeGreen = new(0x3f8a84, Finish.Satin), Piglet = new(0xf29aac, Finish.Satin);

    static Sculpture CoinTower(this Sculpture m, int coins, double radius = .13) =>
        m.Repeat(coins, i => m.Rod(Gold, radius, .05).At(Quarter.Chance(i, coins) * .03, i * .052, Quarter.Chance(coins, i) * .03));

    static Sculpture Strongbox(this Sculpture m) => m.Group(() => m
        .Repeat(2, row => m.Ball(Gold, .07).At(.3, .06, row * .44 - .22).Mirror())       // feet
        .Box(SafeGreen, .82, .86, .66, soft: .09).At(0, .1)
        .Box(SafeGreen.Times(1.18), .66, .7, .06, soft: .03).At(0, .18, .33)             // door
        .Ring(Gold, .11, .025).At(0, .38, .39)
        .Repeat(3, i => m.Box(Gold, .03, .32, .03).At(0, -.16).Turn(z: i * 60).At(0, .38, .39))
        .Tube(Ink, .014, [.08, .7, .365, .15, .64, .365, .22, .7, .365]).Mirror()        // shut eyes
        .Ball(Pink, .045, .028, .01).At(.25, .58, .362).Mirror()
        .Tube(Plum, .36, [0, .93, 0, .03, 1.15, 0, .24, 1.36, 0, .5, 1.2, .06], .04)     // nightcap
        .Band(White, .42, .13).At(0, .92)
        .Ball(White, .09).At(.53, 1.12, .06));

    static Sculpture Plinth(this Sculpture m, Paint paint, double height) => m
        .Box(paint, .62, .1, .62)
        .Box(paint.Times(1.1), .46, height - .18, .46).At(0, .1)
        .Box(paint, .62, .08, .62).At(0, height - .08);

    static void ButtonJar(Sculpture m) => m.Plinth(Wood, .5)
        .Lathe(new(0xbfe4e0, Finish.Glass), [.18, 0, .25, .08, .25, .42, .16, .52], round: 1).At(0, .5)
        .Rod(Hide, .17, .1).At(0, 1)
        .Repeat(14, i => m.Dot(new[] { Red, Yellow, Blue, Plum }[i % 4], .055, .055, .02).At(0, .62 + i % 3 * .11, .245).Turn(y: i * 51));

    static void PiggyBank(Sculpture m) => m.Plinth(Teal, .3).Group(() => m
        .Ball(Piglet, .3, .28, .36).At(0, .36)
        .Rod(Piglet.Times(.9), .1, .1).Turn(x: 90).At(0, .34, .32)                       // snout
        .Dot(Ink, .025, .035, .02).At(.12, .47, .3).Mirror()
        .Lathe(Piglet, [.08, 0, 0, .14], 5).Turn(z: -22).At(.15, .57, .16).Mirror()
        .Repeat(2, row => m.Rod(Piglet, .07, .18).At(.15, 0, row * .34 - .17).Mirror())
        .Rod(Gold, .1, .03).Turn(z: 90).At(0, .68)).Turn(y: -20).At(0, .3);

    static void Abacus(Sculpture m) => m
        .Box(Oak, .08, 1.3, .08).At(.38, 0).Mirror()
        .Box(Oak, .1, .06, .5).At(.38, 0).Mirror()
        .Box(Oak, .86, .08, .1).At(0, 1.28)
        .Repeat(5, row => m.Box(Steel, .76, .02, .02).At(0, .45 + row * .17)
            .Repeat(5, bead => m.Ball(row % 2 == 0 ? Gold : Red, .045, .06, .06).At(bead * .09 - .29 + (bead > row ? .22 : 0), .46 + row * .17)));

    static void Scales(Sculpture m) => m.Plinth(Stone, .35)
        .Rod(Steel, .035, .95).At(0, .35)
        .Box(Steel, .8, .04, .04).Turn(z: 9).At(0, 1.2)
        .Ball(Sapphire, .07).At(0, 1.34)
        .Repeat(2, side => m.Group(() => m.Rod(Steel, .01, .42).Lathe(Steel, [.03, -.05, .15, 0, .16, .03]).If(side == 0, () => m.CoinTower(3, .08))).At(side * .72 - .36, .73 + side * .12));

    static void MoneyTree(Sculpture m) => m
        .Lathe(Blue, [.2, 0, .3, .36, .33, .42, .26, .42])
        .Tube(Oak, .06, [0, .4, 0, .06, .75, 0, -.03, 1.1, 0], .035)
        .Repeat(5, i => m.Ball(i % 2 == 0 ? Leaf : Moss, .25).At(Math.Sin(i * 1.26) * .2, 1.2 + i % 2 * .18, Math.Cos(i * 1.26) * .2))
        .Repeat(12, i => m.Rod(Gold, .07, .025).Turn(x: 80).At(0, 1.08 + i % 3 * .17, .44).Turn(y: i * 67));

    static void DragonsDeposit(Sculpture m) => m
        .Lathe(Gold, [.47, 0, .42, .14, .28, .36, 0, .44], round: 1)
        .Tube(Red, .15, [.14, .5, .16, -.12, .5, .12, -.2, .48, -.12, .08, .44, -.26, .36, .26, -.08, .38, .2, .2], .03)
        .Ball(Red, .15, .13, .19).At(.16, .54, .2)                                       // its head
        .Lathe(Cream, [.035, 0, 0, .15], 5).Turn(x: -25).At(.07, 0).Mirror().At(.16, .63, .14)
        .Box(Ink, .05, .012, .02).At(.06, 0).Mirror().At(.16, .59, .355)
        .Puff(Orange, .04, [0, 0, .1, .32, .26, .2, .3, 0]).Turn(y: 60).At(-.14, .58, .04)
        .Repeat(3, i => m.Gem(i == 1 ? Emerald : Sapphire, .06).At(i * .2 - .28, .14, .4 - i % 2 * -.04));

    static Furnishing[] Gifts =>
    [
        .. new (string Name, Action<Sculpture> Build)[]
        {
            ("button_jar", ButtonJar), ("piggy_bank", PiggyBank), ("abacus", Abacus), ("scales", Scales), ("money_tree", MoneyTree),
            ("safe", m => m.Group(() => m.Strongbox(), .8)), ("dragon_deposit", DragonsDeposit),
        }.Select(gift => new Furnishing("deco_bank_" + gift.Name, 1, 1, 1, (m, _) => gift.Build(m))),
    ];

    [Recipes]
    static IEnumerable<ArtItem> GiftModels() => Gifts.SelectMany(gift => (ArtItem[])
    [
        .. ModelArt.Furniture(gift, 1, gift.Name + "_1"),
        .. FurnitureIcons.Of(gift),
    ]);

    [Recipes]
    static IEnumerable<ArtItem> Vault() =>
    [
        PictureArt.Photo("UI/Bank/vault", 320, m => m
            .Strongbox()
            .CoinTower(9).At(-.6, 0, .25)
            .CoinTower(5).At(-.42, 0, .55)
            .CoinTower(6).At(.58, 0, .36)
            .CoinTower(2).At(.3, 0, .6)
            .Look(-16, 14), near: 2, sparkle: true),
    ];
}

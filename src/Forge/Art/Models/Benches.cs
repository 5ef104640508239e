using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>One workbench for each craft, in the order of the crafts. Every level lives up to its name.</summary>
static class Benches
{
    enum Fame { Wobbly = 1, SecondHand, Sturdy, Trusted, Fine, Guild, Masters, Royal, Legendary, Impossible }

    static Furnishing Bench(string name, Paint cloth, Action<Sculpture, Grade> build, double legX = .7, double legZ = .34) => new("bench_" + name, 2, 2, (int)Fame.Impossible, (m, level) =>
    {
        var fame = (Fame)level.Step;
        var g = Grade.Of(fame < Fame.Sturdy ? 1 : fame < Fame.Guild ? 2 : 3);
        m.Group(() => build(m, g)).Turn(z: fame == Fame.Wobbly ? 2.5 : 0).At(0, fame == Fame.Impossible ? .24 : 0)
            .If(fame == Fame.Wobbly, () => m.Box(Red, .24, .06, .18, soft: .01).Turn(y: 20).At(legX, 0, legZ))                  // a book under one leg
            .If(fame == Fame.SecondHand, () => PriceTag(m))
            .If(fame >= Fame.Trusted, () => m.Rod(g.Wood, .035, 1.3).At(.9, 0, -.74).Box(g.Wood, .28, .04, .04).At(.78, 1.28, -.74).Lantern(.66, .9, -.69))
            .If(fame >= Fame.Fine, () => m.Box(fame < Fame.Royal ? Cream : Gold, 1.84, .016, 1.7, soft: 0).Box(cloth, 1.68, .024, 1.54, soft: 0))   // rug
            .If(fame >= Fame.Guild, () => Bunting(m, g))
            .If(fame >= Fame.Masters, () => ToolBoard(m, g, fame < Fame.Royal ? g.Wood : 0x54408c))
            .If(fame >= Fame.Royal, () => m.Group(() => m.Lathe(Gold, [.07, 0, .12, .13, .08, .1, .05, .02], 8).Ball(Ruby, .05).At(0, .1)).At(.82, 1.5, -.6).Mirror())
            .If(fame >= Fame.Legendary, () => Starlight(m))
            .If(fame == Fame.Impossible, () => Levity(m));
    });

    static void PriceTag(Sculpture m) => m
        .Rod(Oak, .02, .34).At(.84, 0, .8).Box(Cream, .34, .2, .03, soft: .01).At(.84, .26, .8).Box(Red, .3, .035, .04, soft: 0).Turn(z: 18).At(.84, .34, .8);

    static void Bunting(Sculpture m, Grade g) => m
        .Tube(Dark, .02, [-.8, 1.5, -.6, 0, 1.38, -.6, .8, 1.5, -.6])
        .Repeat(5, i => m.Plate(i % 2 == 0 ? Red : Yellow, .02, [-.09, 0, .09, 0, 0, -.18], .005).At(i * .32 - .64, 1.4 + Math.Abs(i - 2) * .03, -.58))
        .Rod(g.Wood, .04, 1.52).At(.82, 0, -.6).Mirror();

    /// <summary>The board behind the bench, with the tools that a master needs within reach.</summary>
    static void ToolBoard(Sculpture m, Grade g, Paint back) => m
        .Box(g.Trim, 1.58, .58, .04, soft: .02).At(0, .76, -.84).Box(back, 1.48, .48, .05, soft: .02).At(0, .81, -.82)
        .Repeat(5, i => m.Group(() => m.Rod(Pale, .022, .3).Box(i % 2 == 0 ? Steel : g.Trim, .13, .08, .05, soft: .01).At(0, .25)).At(i * .28 - .56, .87, -.77));

    static void Starlight(Sculpture m) => m
        .Ring(Light, .82, .035).Turn(x: 90).At(0, .05)
        .Repeat(5, i => m.Star(Light, .09 + i % 2 * .04).At(i * .36 - .72, 1.72 + i % 2 * .16, i % 3 * .2 - .4));

    /// <summary>What holds up the floating bench of the highest level: a glowing disc and crystals.</summary>
    static void Levity(Sculpture m) => m
        .Rod(new(0x7fe3ff, Finish.Glow), .56, .02).At(0, .03)
        .Repeat(4, i => m.Lathe(Aqua, [0, -.12, .06, 0, 0, .16], 5).Sharp().At(i % 2 * 1.5 - .75, .3 + i * .12, i / 2 * 1.3 - .6));

    static Sculpture Lamp(this Sculpture m, double x, double y, double z) => m.Rod(Iron, .08, .03).At(x, y, z).Rod(Light, .055, .13).At(x, y + .03, z)
        .Lathe(Iron, [.1, 0, .03, .07, 0, .1]).At(x, y + .15, z);

    static Sculpture Lantern(this Sculpture m, double x, double y, double z) => m.Rod(Iron, .12, .04).At(x, y, z).Rod(new(0xffc452, Finish.Glow), .09, .19).At(x, y + .04, z)
        .Lathe(Iron, [.15, 0, .05, .1, 0, .15]).At(x, y + .22, z);

    public static readonly Furnishing[] All =
    [
        Bench("metal", 0x7c4238, (m, g) => m.Group(() => Anvil(m, g)).At(.42, 0, .42).Group(() => Hearth(m, g), .82).At(-.3, 0, -.38)),
        Bench("wood", 0x6f8f52, (m, g) => m.Table(g, 1.7, .75, .85).Group(() => m.Rod(Oak, .13, 1.1).Rod(Pale, .11, 1.14).At(0, -.02)).Turn(z: 90).At(.5, .88, .05)
            .Plate(Steel, .02, [-.42, 0, .42, 0, .42, .2, -.42, .12], .005).Turn(x: -10).At(.25, .98, .14).Box(Red, .2, .16, .07).At(.76, .94, .16)
            .Box(Pale, .5, .06, .2).At(-.45, .75, .2).Repeat(6, i => m.Tube(Pale, .02, [0, 0, 0, .05, .03, .02, .02, .06, .04]).At(i * .24 - .7, .02, .55 + i % 2 * .14))
            .If(g.Level > 1, () => m.Goods(() => Equipment.Axe(m, g.Tier(0)), .45).Turn(z: 65).At(-.3, .84, -.15))),
        Bench("weapons", 0x4a5a8a, (m, g) => m.Box(g.Wood, .14, .7, .5).At(.42, 0).Mirror().Box(g.Board, 1, .1, .6).At(0, .22)
            .Group(() => m.Rod(Stone, .42, .2).At(0, -.1).Rod(Coal, .08, .6).At(0, -.3))
            .Turn(z: 90).At(0, .72).Tube(g.Trim, .035, [.5, .72, 0, .62, .72, 0, .62, .52, 0])
            .Goods(() => Equipment.Sword(m, g.Tier(1)), .6).Turn(x: 12, z: 76).At(.3, 1.1, .12)
            .Lathe(Steel, [.16, 0, .2, .02, .22, .2, .2, .2]).At(-.7, 0, .3).Rod(Blue, .18, .02).At(-.7, .15, .3)
            .If(g.Level > 1, () => m.Goods(() => Equipment.Shield(m, g.Tier(1)), .5).Turn(x: -14).At(.72, .38, .25)), legX: .4, legZ: .22),
        Bench("armour", 0x5f86a8, (m, g) => m.Group(() => m.Table(g, 1.1, .72, .75)).At(-.35, 0).Goods(() => Equipment.Helmet(m, g.Tier(1)), .34).At(-.55, .92, .05)
            .Goods(() => Equipment.Hammer(m, Tier.All[0]), .34).Turn(x: -80, y: 30).At(-.1, .8, .1)
            .Rod(g.Wood, .26, .08).At(.55, 0).Rod(g.Wood, .05, .8).At(.55, 0).Goods(() => Equipment.Armour(m, g.Tier(1)), .6).At(.55, 1.02), legX: .06, legZ: .29),
        Bench("leather", 0x9a6a3c, (m, g) => m.Box(g.Wood, .1, 1.5, .1).At(.72, 0, -.2).Mirror().Box(g.Wood, 1.6, .1, .1).At(0, 1.36, -.2)
            .Box(g.Wood, 1.6, .1, .1).At(0, .18, -.2).Box(g.Wood, .12, .08, .7).At(.72, 0, -.1).Mirror()
            .Goods(() => Art.Resources.Leather(m), .82).At(0, .8, -.16).Repeat(4, i => m.Tube(Cream, .012, [.3, .45 + i * .22, -.15, .7, .36 + i * .28, -.18]).Mirror())
            .Group(() => m.Table(g, .8, .5, .42)).At(.2, 0, .52).Goods(() => Equipment.Boots(m, g.Tier(0)), .28).At(.3, .55, .52)),
        Bench("textile", 0xc76d86, (m, g) => m.Box(g.Wood, .1, 1.35, .5).At(.7, 0, -.1).Mirror().Rod(g.Board, .07, 1.4).Turn(z: 90).At(.7, 1.25, -.1)
            .Rod(g.Board, .07, 1.4).Turn(z: 90).At(.7, .4, .16)
            .Repeat(15, i => m.Tube(Cream, .01, [i * .085 - .6, 1.25, -.03, i * .085 - .6, .42, .22]))
            .Repeat(g.Level + 3, i => m.Box(i % 3 == 0 ? Pink : i % 3 == 1 ? Yellow : Teal, 1.26, .075, .03, soft: .01).Turn(x: -17)
            .At(0, .46 + i * .075, .215 - i * .022))
            .Group(() => m.Rod(g.Board, .17, .05).At(0, .36).Rod(g.Wood, .04, .38).At(.1, 0).Around(3)).At(0, 0, .66)
            .Goods(() => Art.Resources.Silk(m), .34).At(-.5, 0, .62).Ball(Blue, .1).At(.5, .1, .6).Ball(Red, .09).At(.66, .09, .5), legZ: .14),
        Bench("arts", 0x3f8a80, (m, g) => m.Group(() => m.Box(g.Wood, .06, 1.5, .06).Turn(x: -8, z: 7).At(-.26, 0, .06)
            .Box(g.Wood, .06, 1.5, .06).Turn(x: -8, z: -7).At(.26, 0, .06).Box(g.Wood, .06, 1.45, .06).Turn(x: 14).At(0, 0, -.5)
            .Box(g.Board, .8, .06, .14).At(0, .6, .05).Group(() => Decorations.Canvas(m, g.Trim)).Turn(x: -8).At(0, .98, .03)).At(-.35, 0, -.1)
            .Group(() => m.Table(g, .72, .6, .6).Lathe(Clay, [.12, 0, .17, .1, .15, .22, .09, .28, .12, .33, .1, .33], round: 1).At(-.1, .6)
            .Repeat(4, i => m.Rod(i == 0 ? Red : i == 1 ? Yellow : i == 2 ? Blue : Leaf, .045, .08).At(.12 + i % 2 * .11, .6, i / 2 * .13 - .05))).At(.52, 0, .3)),
        Bench("alchemy", 0x5d8a4c, (m, g) => m.Group(() => m.Table(g, 1.6, .72, .7)).At(0, 0, -.25)
            .Repeat(g.Level + 2, i => m.Goods(() => Equipment.Potion(m, g.Tier(i % 4)), .34).At(i * .3 - .66, .9, -.25 + i % 2 * .12))
            .Group(() => m.Lathe(Coal, [.2, .1, .34, .22, .37, .4, .3, .56, .34, .6, .3, .62, .26, .54], round: 1)
            .Rod(new(0x8ae06a, Finish.Glow), .27, .03).At(0, .5).Ball(0xc8f5a0, .05).At(.08, .55, .08).Ball(0xc8f5a0, .035).At(-.1, .55, .04)
                .Rod(Iron, .04, .2).At(.22, 0).Around(3).Repeat(3, i => m.Lathe(Flame, [.05, 0, .07, .05, 0, .17]).At(i * .1 - .1, .02))).At(.35, 0, .5), legZ: .02),
        Bench("magic", 0x5a3f84, (m, g) => m.Rod(0x4a3f6a, .92, .06).Ring(Light, .8, .018).Turn(x: 90).At(0, .075).Ring(Light, .62, .014).Turn(x: 90).At(0, .075)
            .Lathe(0x6a5a94, [.3, .05, .32, .1, .16, .24, .14, .55, .3, .7, .32, .76], round: 1)
            .Goods(() => Materials.Orb(m, g.Tier(2)), .52).At(0, .74)
            .Repeat(g.Level + 2, i => m.Goods(() => m.Lathe(Aqua, [.1, 0, .16, .1, .15, .5, 0, .75], 6).Sharp(), .55).At(.72, .06)
            .Turn(y: i * 360.0 / (g.Level + 2) + 45)).Lamp(.55, .06, .55)),
        Bench("runes", 0x4f6a8c, (m, g) => m.Puff(Stone, .5, [-.38, 0, .38, 0, .42, .7, .24, 1.25, -.2, 1.32, -.4, .8], 1).At(-.3, 0, -.3)
            .Repeat(4, i => m.Star(i % 2 == 0 ? new(0x7fe3ff, Finish.Glow) : Light, .09).At(-.44 + i % 2 * .3, .35 + i * .2, -.035))
            .Repeat(g.Level, i => m.Puff(Stone, .28, [-.14, 0, .14, 0, .15, .28, 0, .42, -.15, .26], 1).At(.55, 0, .1 + i * .3 - .35)
            .Star(new(0x7fe3ff, Finish.Glow), .06).At(.55, .2, .25 + i * .3 - .35))
            .Group(() => m.Table(g, .8, .55, .5)).At(-.25, 0, .55).Goods(() => Equipment.Scroll(m, g.Tier(1)), .34).Turn(x: -88).At(-.3, .6, .55), legX: 0, legZ: .72),
        Bench("jewelry", 0x9a4668, (m, g) => m.Table(g, 1.5, .72, .75).Box(0x5a3a6a, .7, .03, .5, soft: .01).At(-.1, .72, .05)
            .Goods(() => Art.Resources.Jewels(m), .36).At(-.45, .74, .05).Goods(() => Equipment.Ring(m, g.Tier(2)), .22).At(.02, .87, .1)
            .Group(() => m.Rod(Iron, .1, .03).Rod(Iron, .02, .4).Ring(g.Trim, .13, .02).At(.08, .5)
            .Ball(new(0xcfeef5, Finish.Glass), .12, .12, .03).At(.08, .5)).At(.4, .72, .05).Lamp(.6, .72, -.2)
            .If(g.Level > 1, () => m.Goods(() => Equipment.Amulet(m, g.Tier(2)), .3).At(-.1, 1, -.26))),
    ];

    static void Anvil(Sculpture m, Grade g) => m
        .Rod(Oak, .3, .4, .28).Band(g.Trim, .31, .08).At(0, .24).Box(Iron, .4, .1, .28).At(0, .4).Box(Iron, .24, .14, .18).At(0, .49)
        .Box(Steel, .56, .15, .27, soft: .04).At(-.04, .62).Lathe(Steel, [.12, 0, .1, .12, 0, .3]).Scale(1, 1, .8).Turn(z: -90).At(.23, .7)
        .Group(() => m.Rod(Pale, .028, .5).Box(Steel, .26, .13, .13).At(0, .42)).Turn(z: 64).At(.22, .8, .06);

    public static void Hearth(Sculpture m, Grade g) => m
        .Box(Stone, 1.3, .75, .9, soft: .07).Box(g.Wood, 1.42, .1, 1).At(0, .74).Box(Coal, .85, .42, .1).At(0, .16, .42)
        .Repeat(2, i => m.Box(0xc9b8a6, .24, .2, .1, soft: .04).At(.52, .12 + i * .27, .43).Mirror())
        .Repeat(3, i => m.Group(() => m.Lathe(Flame, [.09, 0, .13, .1, .07, .26, 0, .42], round: 1).Lathe(Light, [.05, 0, .07, .07, 0, .24], round: 1)
            .At(0, 0, .08), i == 1 ? 1 : .75).At(i * .22 - .22, .16, .46))
        .Box(Stone, .9, .7, .6, .55, .06).At(0, .83, -.1).Box(Stone, .5, .5, .34, soft: .05).At(0, 1.5, -.1).Box(g.Trim, .62, .1, .46).At(0, 1.98, -.1);
}

/// <summary>The desk where the keeper receives customers, in five looks.</summary>
static class Desks
{
    static Furnishing Desk(string name, Paint side, Paint top, Paint trim, Action<Sculpture, Grade> sign, Action<Sculpture>? finery = null) => new("desk_" + name, 3, 1, 3, (m, g) => m
        .Box(side, 2.5, .72, .66, soft: .04).At(0, .04).Box(top, 2.7, .1, .84, soft: .04).At(0, .76).Box(trim, 2.56, .08, .7, soft: .02)
        .Box(trim, 2.56, .04, .7, soft: .015).At(0, .7)
        .Repeat(4, i => m.Box(top, .52, .46, .04, soft: .02).At(i * .62 - .93, .16, .32)).Group(() => sign(m, g)).At(0, .38, .36)
        .Group(() => finery?.Invoke(m))
        .Box(Paper, .34, .03, .26, soft: .01).Turn(y: 14).At(-.55, .86, .05).Box(Red, .24, .05, .18, soft: .01).Turn(y: -20).At(-.95, .86, -.05)
        .Group(() => m.Lathe(Gold, [.11, 0, .11, .02, .09, .08, .03, .11, 0, .12], round: 1).Ball(Gold, .02).At(0, .13)).At(.2, .86, .15)
        .If(g.Level > 1, () => m.Repeat(6, i => m.Rod(Gold, .045, .025).At(.55 + i % 3 * .08, .86 + i / 3 * .025, .1)).Rod(Iron, .09, .03).At(1.08, .86, -.1)
        .Rod(Light, .06, .16).At(1.08, .88, -.1).Lathe(trim, [.12, 0, .03, .09, 0, .12]).At(1.08, 1.04, -.1))
        .If(g.Level > 2, () => m.Rod(trim, .045, 1.5).At(1.24, .4, -.2).Mirror()
        .Repeat(9, i => m.Puff(i % 2 == 0 ? Red : Cream, .5, [-.145, 0, .145, 0, .145, -.09, 0, -.17, -.145, -.09], 1).Turn(x: 12).At(i * .29 - 1.16, 1.98, -.1))
            .Box(trim, 2.66, .07, .1).At(0, 1.95, -.22)));

    public static readonly Furnishing[] All =
    [
        Desk("oak", Oak, Pale, Leather, (m, g) => m.Goods(() => Equipment.Shield(m, g.Tier(2)), .26)),
        Desk("stone", Stone, 0xd8cbbb, Iron, (m, g) => m.Goods(() => Equipment.Hammer(m, g.Tier(2)), .3).Turn(z: -35), Castle),
        Desk("royal", 0x8a2f44, 0xf3dfba, Gold, (m, g) => m.Plate(Gold, .05, [-.17, -.1, .17, -.1, .2, .14, .08, .04, 0, .18, -.08, .04, -.2, .14])
            .Gem(Sapphire, .06).At(0, -.02, .05), Pomp),
        Desk("forest", Moss, Pale, 0x77ad4c, (m, g) => m.Goods(() => Materials.Flower(m, g.Tier(1)), .28).At(0, .05), Thicket),
        Desk("candy", Pink, White, 0xe0607a, (m, g) => m.Ball(Red, .11).At(.065, .04).Mirror().Lathe(Red, [0, -.2, .16, 0], 4).Scale(1, 1, .5), Icing),
    ];

    /// <summary>A turret at each front corner, and battlements between them.</summary>
    static void Castle(Sculpture m) => m
        .Group(() => m.Rod(Stone, .2, .95).Rod(0xd8cbbb, .24, .1).At(0, .92).Lathe(Sapphire, [.26, 0, .08, .24, 0, .42]).At(0, 1.02)
            .Box(Iron, .07, .18, .04).At(0, .56, .19)).At(1.24, 0, .26).Mirror()
        .Repeat(5, i => m.Box(Stone, .22, .12, .1).At(i * .42 - .84, .85, .37));

    /// <summary>Golden columns with rubies, and swags of velvet.</summary>
    static void Pomp(Sculpture m) => m
        .Group(() => m.Lathe(Gold, [.16, 0, .16, .08, .08, .16, .11, .45, .08, .74, .16, .84, .16, .9, 0, .92]).Gem(Ruby, .12).At(0, 1.03)).At(1.26, 0, .33).Mirror()
        .Repeat(2, i => m.Group(() => m.Ball(Gold, .25, .2, .03).Ball(Red, .22, .17, .06)).At(.42 + i * .48, .64, .4).Mirror())
        .Box(Red, .9, .02, .86, soft: .005).At(0, .855);

    /// <summary>A desk that has taken root: trunks, leaves and toadstools.</summary>
    static void Thicket(Sculpture m) => m
        .Group(() => m.Lathe(Wood, [.24, 0, .14, .16, .12, .8, .15, .9]).Ball(0x77ad4c, .26, .2, .24).At(0, 1.02).Ball(Moss, .17).At(-.17, .9, .12)).At(1.24, 0, .27).Mirror()
        .Repeat(4, i => m.Ball(i % 2 == 0 ? 0x77ad4c : Moss, .17, .1, .08).At(i * .56 - .84, .76, .41))
        .Repeat(3, i => m.Group(() => m.Rod(Cream, .05, .16).Ball(Red, .14, .11, .14, from: 0).At(0, .14).Ball(White, .03).At(.04, .22, .08), 1.2 - i * .2).At(i * i * .4 - .8, 0, .42));

    /// <summary>Icing that drips, and a lollipop at each end.</summary>
    static void Icing(Sculpture m) => m
        .Repeat(9, i => m.Ball(White, .15, i % 2 == 0 ? .12 : .2, .06).At(i * .3 - 1.2, .76, .39))
        .Group(() => m.Repeat(7, i => m.Rod(i % 2 == 0 ? Red : White, .06, .15).At(0, i * .15))
            .Group(() => m.Ball(Red, .22, .22, .05).Ball(White, .15, .15, .07).Ball(Red, .08, .08, .09)).At(0, 1.2)).At(1.28, 0, .38).Mirror();
}

/*
 * Models the goods on sale and places them in the pictures of the shop pages, gem packs, banner,
 * cards and adverts. The first half holds sculptures, several built from others: Hamper is the
 * shared basket, and GemHeap fills the trunk, bowl, hamper and barrow. The second half lists the
 * pictures, mostly through GiftPictures.Stage, giving each thing its middle, size and an optional
 * frame. Many sculptures serve several pictures, so a change to one shows up in all of them.
 * GuardianWheel is painted flat instead of modelled.
 */
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.GiftPictures;
using static Morvex.Forge.Art.Paints;
using static Morvex.Forge.Art.PrizeDecorations;

namespace Morvex.Forge.Art;

/// <summary>Pictures of the offers' pages, their banner, the bee and the adverts.</summary>
static class OfferPictures
{
    // ---- things

    static void GemHeap(Sculpture m) => m
        .Blob(new(0xd9558a, Finish.Glass), .5, .26).At(0, .12, -.12)
        .Repeat(4, i => m.Gem(Rose, .19).Turn(y: i * 16 - 24, z: i * 20 - 30).At(i * .3 - .45, .15, .26 - Math.Abs(i - 1.5) * .08))
        .Repeat(3, i => m.Gem(Rose, .19).Turn(x: -15, z: 25 - i * 25).At(i * .3 - .3, .4, .1))
        .Gem(Rose, .23).Turn(x: -15).At(0, .68)
        .Look(0, 14);

    /// <summary>
    /// The bands widen with the basket, radius .46, .505 and .55 at heights .06, .18 and .3, below
    /// the red rim. Unlike the finished baskets it sets no view; it returns the sculpture so that
    /// the caller can add contents and then call Look.
    /// </summary>
    static Sculpture Hamper(this Sculpture m) => m
        .Rod(Pale, .42, .42, .56)
        .Repeat(3, i => m.Band(Wood, .46 + i * .045, .04).At(0, .06 + i * .12))
        .Band(Red, .6, .1).At(0, .38)
        .Tube(Wood, .04, [-.55, .42, 0, -.5, 1.15, 0, .5, 1.15, 0, .55, .42, 0]);

    /// <summary>
    /// The finds are built at full size by their own methods and shrunk by the group's factor, so
    /// they fit the basket without changes of their own.
    /// </summary>
    static void FindsBasket(Sculpture m) => m
        .Hamper()
        .Group(() => Finds.GooseQuill(m), .6).Turn(z: -20).At(.2, .75, -.1)
        .Group(() => Finds.GrumblingMushroom(m), .55).At(-.2, .4, .14)
        .Look(-12, 20);

    /// <summary>
    /// Mirror makes the second end plate from the first. The handle is a rod 1.1 long, laid on its
    /// side from x .55, so it spans both plates. The hammer and the axe come from the first two
    /// tiers.
    /// </summary>
    static void Toolbox(Sculpture m) => m
        .Box(Red, 1.1, .46, .56)
        .Plate(Red, .06, [-.28, 0, .28, 0, .08, .5, -.08, .5]).Turn(y: 90).At(.52, .44).Mirror()
        .Rod(Pale, .045, 1.1).Turn(z: 90).At(.55, .86)              // handle
        .Box(Gold, .2, .14, .03).At(0, .2, .28)
        .Group(() => Equipment.Hammer(m, Tier.All[0]), .6).Turn(z: 18).At(-.2, .5, .14)
        .Group(() => Equipment.Axe(m, Tier.All[1]), .55).Turn(z: -22).At(.22, .5, .14)
        .Look(-20, 18);

    /// <summary>
    /// The profile turns inwards at the top and back down to .6, which gives the barrel a rim with
    /// an opening. The two swords use tiers 4 and 6 and lean 18 degrees to either side, so Tier.All
    /// needs at least seven entries.
    /// </summary>
    static void GearBarrel(Sculpture m) => m
        .Lathe(Wood, [.34, 0, .43, .35, .36, .7, .3, .7, .3, .6], round: 1)
        .Repeat(2, i => m.Band(Iron, .42, .06).At(0, .12 + i * .4))
        .Repeat(2, i => m.Group(() => Equipment.Sword(m, Tier.All[4 + i * 2]), .7).Turn(z: i * 36 - 18).At(.12 - i * .24, .72, 0))
        .Group(() => Equipment.Shield(m, Tier.All[4]), .6).Turn(x: -12).At(.3, .34, .46)
        .Look(-10, 14);

    /// <summary>
    /// 1.257 is a fifth of a turn in radians, so five balls of leaves ring the point at height 1.3.
    /// The first five gems follow the same ring a little further out; for the sixth the radius
    /// becomes 0, which puts it in the centre.
    /// </summary>
    static void GemTree(Sculpture m) => m
        .Rod(Clay, .26, .34, .34)
        .Band(Gold, .36, .08).At(0, .3)
        .Rod(Oak, .09, .75, .06).At(0, .3)
        .Repeat(5, i => m.Ball(i % 2 == 0 ? Leaf : Moss, .36).At(Math.Sin(i * 1.257) * .32, 1.3 + Math.Cos(i * 1.257) * .28, i % 2 * -.1))
        .Repeat(6, i => m.Gem(Rose, .12).Turn(z: i * 14 - 35).At(Math.Sin(i * 1.257) * (i == 5 ? 0 : .42), 1.3 + Math.Cos(i * 1.257) * (i == 5 ? 0 : .36), .38))
        .Look(0, 8);

    /// <summary>
    /// The lid is tipped back 18 degrees behind the box. GemHeap calls Look itself, so the trunk's
    /// own Look is kept after the group.
    /// </summary>
    static void OpenTrunk(Sculpture m) => m
        .Box(Wood, 1.1, .5, .66)
        .Box(Gold, .12, .52, .7).At(.38, 0).Mirror()
        .Box(Gold, .18, .2, .04).At(0, .26, .33)
        .Box(Oak, 1.1, .62, .14).Turn(x: -18).At(0, .48, -.36)      // lid
        .Group(() => GemHeap(m), .72).At(0, .42, .02)
        .Look(-18, 18);

    /// <summary>
    /// The smallest pack shows a single gem, larger than those in the heap so that it still fills
    /// the cup.
    /// </summary>
    static void EggCup(Sculpture m) => m
        .Lathe(Teal, [.24, 0, .07, .09, .07, .2, .27, .42, .24, .44], round: 1)
        .Gem(Rose, .32).At(0, .66)
        .Look(0, 12);

    /// <summary>
    /// Two gems lean outwards at the back and a third stands in front, which keeps all of them in
    /// view.
    /// </summary>
    static void Saucer(Sculpture m) => m
        .Lathe(White, [.3, 0, .64, .09, .68, .14, .6, .12])
        .Gem(Rose, .3).Turn(z: 24).At(-.3, .38, -.06)
        .Gem(Rose, .3).Turn(z: -18).At(.3, .38, -.06)
        .Gem(Rose, .32).At(0, .42, .2)
        .Look(0, 16);

    /// <summary>
    /// The heap shrinks to .78 and is raised to .34, so its base lies below the bowl's rim at .44
    /// and no gap shows.
    /// </summary>
    static void FullBowl(Sculpture m) => m
        .Lathe(Blue, [.26, 0, .3, .06, .6, .34, .62, .44, .56, .42], round: 1)
        .Group(() => GemHeap(m), .78).At(0, .34)
        .Look(0, 14);

    static void FullHamper(Sculpture m) => m
        .Hamper()
        .Group(() => GemHeap(m), .74).At(0, .42, .06)
        .Look(-12, 16);

    /// <summary>
    /// The three heaps stand at x -.42, 0 and .42, the middle one .16 higher, so they read as one
    /// pile. Each shaft starts at the wheel and runs back and up to its grip, and the pair spreads
    /// from .5 to .7 apart.
    /// </summary>
    static void Barrow(Sculpture m) => m
        .Box(Red, 1, .46, .7, top: 1.35).At(0, .3)
        .Rod(Oak, .28, .12).Turn(x: 90).At(-.72, .28, .06)
        .Rod(Gold, .09, .16).Turn(x: 90).At(-.72, .28, .08)
        .Repeat(2, i => m.Tube(Wood, .05, [-.72, .28, i * .5 - .25, .3, .42, i * .6 - .3, 1.15, .62, i * .7 - .35]))
        .Repeat(2, i => m.Rod(Oak, .05, .36).At(.42, 0, i * .5 - .25))
        .Repeat(3, i => m.Group(() => GemHeap(m), .8).At(i * .42 - .42, .68 + i % 2 * .16, .04))
        .Look(-14, 14);

    /// <summary>
    /// The paler flame is smaller and moved .17 forward; at the same centre the larger one would
    /// swallow it.
    /// </summary>
    static void Brazier(Sculpture m) => m
        .Lathe(Gold, [.24, 0, .07, .1, .07, .26, .36, .44, .4, .54, .3, .52], round: 1)
        .Lathe(Flame, [.1, 0, .3, .16, .2, .44, 0, .78], round: 1).At(0, .48)
        .Lathe(Light, [.06, 0, .17, .12, .1, .28, 0, .44], round: 1).At(0, .52, .17)
        .Look(0, 12);

    /// <summary>
    /// The parcel goes to the left at about half size and the gems to the front right, so neither
    /// hides the other.
    /// </summary>
    static void ThanksBasket(Sculpture m) => m
        .Hamper()
        .Group(() => m.WrappedGift(Teal, White), .52).Turn(y: 20, z: 10).At(-.2, .4)
        .Group(() => GemHeap(m), .5).At(.24, .42, .2)
        .Look(-8, 16);

    /// <summary>
    /// The creature is looked up by name each time the sculpture is built; Single throws if there
    /// is no bee or more than one.
    /// </summary>
    static void Bee(Sculpture m) => Creatures.All.Single(creature => creature.Name == "bee").Build(m);

    /// <summary>
    /// Wraps the chained WrappedGift call as an action, the form in which scenes take their things.
    /// </summary>
    static Action<Sculpture> Gift(Paint paper, Paint ribbon) => m => m.WrappedGift(paper, ribbon);

    // ---- pictures

    [Recipes]
    static IEnumerable<ArtItem> Gems() => [PictureArt.Photo("UI/GameCommandIcon/46_icon1", 256, GemHeap, sparkle: true)];

    /// <summary>
    /// The number after the colour is where the floor starts. For the steps picture it equals the
    /// height, 132, so practically no floor shows behind the trunk.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Pages(string content) =>
    [
        Stage(content, "UI/Pay/bag_1", 256, 196, "leaf", 156, (FindsBasket, 128, 102, 180, null)),
        Stage(content, "UI/Pay/bag_2", 256, 196, "sky", 156, (Toolbox, 128, 102, 190, null)),
        Stage(content, "UI/Pay/bag_3", 256, 196, "violet", 156, (GearBarrel, 128, 100, 184, null)),
        Stage(content, "UI/Pay/fund", 330, 578, "teal", 376, (GemTree, 165, 252, 320, null)),
        Stage(content, "UI/Pay/steps", 470, 132, "amber", 132, (OpenTrunk, 386, 70, 150, null)),
        Stage(content, "UI/Pay/basket", 656, 220, "rose", 176,
            (Prize("deco_harp"), 170, 116, 170, null), (Gift(Yellow, Red), 486, 146, 120, null), (ThanksBasket, 328, 112, 206, null)),
        Stage(content, "UI/Pay/bee", 310, 462, "amber", 340, (Gift(Red, Yellow), 155, 316, 140, null), (Bee, 155, 146, 250, null)),
    ];

    /// <summary>Bigger gem packs come in bigger containers.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Packs(string content) =>
    [
        Stage(content, "UI/Pay/gems_1", 280, 126, "sky", 104, (EggCup, 140, 64, 104, null)),
        Stage(content, "UI/Pay/gems_2", 280, 126, "teal", 104, (Saucer, 140, 72, 116, null)),
        Stage(content, "UI/Pay/gems_3", 280, 126, "leaf", 104, (FullBowl, 140, 68, 108, null)),
        Stage(content, "UI/Pay/gems_4", 280, 126, "amber", 104, (FullHamper, 140, 62, 120, null)),
        Stage(content, "UI/Pay/gems_5", 280, 126, "red", 104, (OpenTrunk, 140, 64, 124, null)),
        Stage(content, "UI/Pay/gems_6", 280, 126, "violet", 104, (Barrow, 140, 64, 150, null)),
    ];

    /// <summary>
    /// Reuses sculptures from the pages and cards at a smaller size, with a common size and floor
    /// so that the four pictures can stand in for each other.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Banner(string content) =>
    [
        Stage(content, "UI/Pay/banner_1", 200, 220, "leaf", 170, (FindsBasket, 100, 126, 136, null)),
        Stage(content, "UI/Pay/banner_2", 200, 220, "teal", 170, (GemTree, 100, 126, 140, null)),
        Stage(content, "UI/Pay/banner_3", 200, 220, "amber", 170, (OpenTrunk, 100, 126, 144, null)),
        Stage(content, "UI/Pay/banner_4", 200, 220, "red", 170, (Brazier, 100, 126, 136, null)),
    ];

    /// <summary>A night sky, and a brass wheel of six fields round a hub.</summary>
    static void GuardianWheel(Kit kit, Brush b)
    {
        // The wheel is centred across the 560-unit poster but lies 6 below its middle height, 289.
        // It reaches from y 51 to 539.
        const float X = 280, Y = 295, Radius = 244;
        Poster(b, kit, "plum", 560, 578);
        // Fixed arithmetic scatters the stars, so they fall in the same places each time: star 4
        // is at x 556, y 14 with radius 1.6.
        for (int star = 0; star < 70; star++) b.Fill(Disc(star * 139 % 560, star * star * 37 % 578, 1 + star % 3 * .6f), SKColors.White.Fade(.5f));
        b.Solid(Disc(X, Y, Radius), kit.Color["gold"], 3);
        // A square whose corner radius is half its side is a circle: 470 wide with corners of 235.
        // It leaves 9 units of the gold disc as the rim.
        b.Sunken(X - Radius + 9, Y - Radius + 9, 2 * Radius - 18, 2 * Radius - 18, Radius - 9, kit.Color["violet"].Shaded(.35f), kit.Color["night"]);
        // Spokes stand 60 degrees apart, the first pointing straight down. At 233 long they stop 2
        // short of the rim.
        for (int spoke = 0; spoke < 6; spoke++)
            b.Line(Svg($"M{X} {Y}l{MathF.Sin(spoke * MathF.Tau / 6) * (Radius - 11):F1} {MathF.Cos(spoke * MathF.Tau / 6) * (Radius - 11):F1}"), kit.Color["amber"], 3);
        // The hub comes after the spokes to cover the point where they meet; the sunken circle on
        // it leaves a gold ring 8 wide.
        b.Solid(Disc(X, Y, 74), kit.Color["gold"], 3);
        b.Sunken(X - 66, Y - 66, 132, 132, 66, kit.Color["red"].Shaded(.2f), kit.Color["plum"]);
    }

    /// <summary>
    /// On each card the main thing stands right of the middle, at x 170 to 180 of 256; the third
    /// also has a small gem heap on the left.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Vip(string content) =>
    [
        PictureArt.Drawing(content, "UI/Pay/guardians", kit => kit.Draw(560, 578, b => GuardianWheel(kit, b))),
        Stage(content, "UI/Pay/vip_card_1", 256, 150, "teal", 126, (Prize("deco_candles"), 170, 78, 134, null)),
        Stage(content, "UI/Pay/vip_card_2", 256, 150, "violet", 126, (Brazier, 176, 78, 134, null)),
        Stage(content, "UI/Pay/vip_card_3", 256, 150, "red", 126, (GemHeap, 90, 110, 76, null), (Prize("deco_fireplace"), 180, 78, 140, null)),
    ];

    /// <summary>
    /// The second poster shows the first hero twice, as he is and in the last entry of his
    /// wardrobe. The fifth dresses up the first two keepers: each "with" makes a changed copy, so
    /// the keepers themselves keep their clothes, and the second can appear in two costumes. These
    /// lookups run while the list is made, so an empty wardrobe or fewer than two keepers would
    /// fail there.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Adverts(string content) =>
    [
        Stage(content, "UI/EventAD/poster_1", 700, 360, "violet", 290,
            (Prize("deco_telescope"), 150, 180, 280, null), (Prize("deco_snowglobe"), 556, 210, 220, null), (Prize("deco_crystal_ball"), 350, 190, 290, null)),
        Stage(content, "UI/EventAD/poster_2", 700, 360, "sky", 290,
            (People.Heroes[0].Build, 230, 182, 310, null), (People.Wardrobe(People.Heroes[0]).Last().Build, 470, 182, 310, null)),
        Stage(content, "UI/EventAD/poster_3", 700, 360, "red", 290,
            (Prize("deco_lantern_tree"), 100, 176, 290, null), (Prize("deco_cauldron"), 268, 204, 250, null),
            (Prize("deco_goose_statue"), 434, 184, 290, null), (Prize("deco_snowman"), 600, 194, 260, null)),
        Stage(content, "UI/EventAD/poster_4", 700, 360, "amber", 290,
            (Provisions.Tea, 130, 250, 150, null), (Prize("deco_telescope"), 576, 196, 250, null), (OpenTrunk, 350, 186, 320, null)),
        Stage(content, "UI/EventAD/poster_5", 700, 360, "teal", 290,
            ((People.Keepers[1] with { Outfit = Outfit.Robe, Top = 0x39327a, Trim = 0x7fd8e0, Legs = 0x2f2a48, Hat = Hat.Witch }).Build, 150, 192, 290, null),
            ((People.Keepers[0] with { Outfit = Outfit.Dress, Top = Pink, Trim = 0xb44a7c, Legs = 0x7a4a6a, Extra = Extra.Cape, Hat = Hat.Crown }).Build, 350, 180, 312, null),
            ((People.Keepers[1] with { Outfit = Outfit.Coat, Top = 0x2c3f6e, Trim = Gold, Legs = White, Hat = Hat.Top }).Build, 550, 192, 290, null)),
    ];
}

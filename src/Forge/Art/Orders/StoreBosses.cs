/*
 * Defines the customers who place store orders, with the pictures and models that go with them.
 * All holds one Person per boss, and each takes one of the sculpting methods below through Wearing
 * as its headgear. The recipe methods turn these tables into art items: a moving prefab and a
 * portrait per boss, a numbered flag per banner, and the street notice board. Names and positions
 * in the tables become asset paths, so renaming or reordering entries changes which asset is
 * written.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The characters who order goods for their stores. Each wears their trade on their head.</summary>
static class StoreBosses
{
    /// <summary>
    /// Plain 0xRRGGBB values without alpha. Fair to Deep serve as the second argument of a Person,
    /// Black and Silver as the third, next to colours that come from Paints.
    /// </summary>
    const uint Fair = 0xf5ab7e, Rosy = 0xfaae86, Tan = 0xdc915c, Brown = 0xb8754a, Deep = 0x8c563a, Black = 0x2c2229, Silver = 0xc4c4d0;

    /// <summary>The bosses, in the order of their ids.</summary>
    static readonly Creature[] All =
    [
        new Person("boss_kettle", Tan, Black, Hair.Bald, Hat.None, Face.Moustache, Outfit.Apron, Extra.None, 0x4f78c0, Red, 0x4a4a5a).Wearing(Kettle),
        new Person("boss_goose", Rosy, Silver, Hair.Curly, Hat.Kerchief, Face.Glasses, Outfit.Dress, Extra.Scarf, 0xf2b84a, 0x4fa0b4, 0x7a5a40).Wearing(Gosling),
        new Person("boss_rope", Deep, Black, Hair.Bob, Hat.None, Face.Lashes, Outfit.Dress, Extra.Cape, 0x9c2448, Gold, 0x33304a).Wearing(Plumes),
        new Person("boss_salt", Tan, White, Hair.Short, Hat.None, Face.LongBeard, Outfit.Coat, Extra.None, 0x2c3f6e, White, 0x2f2a38).Wearing(Ship),
        new Person("boss_midnight", Brown, Silver, Hair.Long, Hat.None, Face.Glasses, Outfit.Robe, Extra.Satchel, 0x4a3284, Yellow, 0x2f2238).Wearing(Books),
        new Person("boss_tonic", Fair, 0xc8582f, Hair.Short, Hat.None, Face.Beard, Outfit.Vest, Extra.Pack, Moss, Yellow, 0x4a3f38).Wearing(Flask),
        new Person("boss_anvil", Fair, 0xf0b44a, Hair.Braids, Hat.Band, Face.Freckles, Outfit.Armour, Extra.Axe, Iron, Red, 0x4a3a33).Wearing(Anvil),
        new Person("boss_circus", Brown, Black, Hair.Tail, Hat.Top, Face.Patch, Outfit.Coat, Extra.Cape, Red, 0x3a3048, 0x33304a).Wearing(Rabbit),
    ];

    /// <summary>
    /// The index plus one is the number in the path, so the first pair is store_1 and the last
    /// store_8. Add new flags at the end to keep the existing numbers.
    /// </summary>
    static readonly (string Color, string Sign)[] Banners =
        [("sky", "shield"), ("gold", "hat"), ("rose", "ring"), ("teal", "bow"), ("violet", "tome"), ("leaf", "potion"), ("slate", "anvil"), ("red", "star")];

    /// <summary>
    /// The same boss object feeds both items, so prefab and portrait cannot drift apart. The frame
    /// is 1.52 units wide (-.76 to .76) and 1.52 high (.46 to 1.98), a square that leaves out
    /// whatever is below .46.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Figures() => All.SelectMany(boss => new[]
    {
        ModelArt.Moving($"Assets/Prefabs/NPC/{boss.Name}", boss),
        PictureArt.Photo($"StoreOrder/{boss.Name}", 384, boss.Build, frame: [new(-.76f, .46f, 0), new(.76f, 1.98f, 0)]),
    });

    [Recipes]
    static IEnumerable<ArtItem> Flags(string content) =>
        Banners.Select((flag, i) => PictureArt.Drawing(content, $"StoreOrder/store_{i + 1}", kit => kit.Banner(flag.Color, flag.Sign, 72)));

    [Recipes]
    static IEnumerable<ArtItem> Street() => [ModelArt.Still("Assets/Models/Street/order_board", NoticeBoard)];

    /// <summary>
    /// The inner parts are placed around the group's own origin, and the final At lifts the
    /// finished kettle as one piece. Move the hat there rather than part by part.
    /// </summary>
    static void Kettle(Sculpture m) => m.Group(() => m
        .Lathe(Iron, [.3, 0, .35, .08, .3, .26, .14, .34], round: 1)
        .Ball(Gold, .05).At(0, .36)
        .Tube(Iron, .07, [.28, .12, 0, .45, .2, 0, .52, .36, 0], .035)
        .Tube(Dark, .025, [-.24, .26, 0, -.2, .54, 0, .2, .54, 0, .24, .26, 0])
        .Ball(White, .06).At(.56, .48)).At(0, .12);

    static void Gosling(Sculpture m) => m.Group(() => m
        .Ball(White, .17, .13, .21).At(0, .1)
        .Tube(White, .055, [0, .14, .12, 0, .26, .17, 0, .34, .15])
        .Ball(White, .085).At(0, .36, .16)
        .Lathe(Orange, [.04, 0, 0, .12], 6).Turn(x: 95).At(0, .35, .22)
        .Ball(Ink, .016).At(.055, .39, .215).Mirror()
        .Lathe(White, [.07, 0, 0, .16]).Turn(x: -55).At(0, .14, -.15)).Turn(y: 50).At(0, .3);

    /// <summary>
    /// The feathers fan out at 14, -12 and -38 degrees from one root behind the gem, the middle one
    /// white. Each sits .02 further back than the last, which keeps their surfaces from coinciding.
    /// </summary>
    static void Plumes(Sculpture m) => m
        .Band(Gold, .335, .06).Turn(x: -10).At(0, .13)
        .Gem(Ruby, .06).At(.14, .22, .29)
        .Repeat(3, i => m.Puff(i == 1 ? White : Pink, .06, [0, 0, .09, .2, .07, .44, 0, .52, -.08, .3]).Turn(z: 14 - i * 26).At(.14, .22, .24 - i * .02))
        .Ball(Gold, .04).At(.31, -.16, .04).Mirror();

    /// <summary>
    /// The cap repeats the 0x2c3f6e given to boss_salt in All, so change both together. The ship on
    /// top is the model from Provisions, and edits to that one show up here too.
    /// </summary>
    static void Ship(Sculpture m) => m
        .Ball(0x2c3f6e, .335, .26, .325, 4).At(0, .08)
        .Band(White, .345, .07).At(0, .08)
        .Group(() => Provisions.Ship(m), .4).At(0, .29);

    static void Books(Sculpture m)
    {
        // One cover per turn of the loop below; the count of 3 and the length of this array must
        // agree.
        Paint[] covers = [Red, Teal, Yellow];
        // Each book is .06 narrower, turned 22 degrees further and set .09 higher, which is
        // exactly one cover's thickness, so the pile has no gaps. The third lies at .47, is .32
        // wide and is turned 24 degrees.
        m.Repeat(3, i => m.Group(() => m
            .Box(covers[i], .44 - i * .06, .09, .32)
            .Box(Paper, .38 - i * .06, .055, .33).At(.02, .018)).Turn(y: i * 22 - 20).At(0, .29 + i * .09));
        // The candle stands at .56, the top of the pile: .29 + 3 x .09. A change to the number or
        // thickness of the books has to move the candle and its flame as well.
        m.Rod(White, .035, .1).At(0, .56);
        m.Lathe(Light, [.02, 0, .035, .03, 0, .11]).At(0, .67);
    }

    /// <summary>
    /// The bubbles zigzag upwards and grow: x runs -.03, .09, -.03, while y runs .48, .53, .58 and
    /// the radius .03, .038, .046.
    /// </summary>
    static void Flask(Sculpture m) => m.Group(() => m
        .Lathe(Emerald, [.2, 0, .28, .06, .22, .2, .07, .32, .07, .42], round: 1)
        .Band(Gold, .095, .05).At(0, .39)
        .Dot(Paper, .09, .07, .02).Turn(x: -20).At(0, .13, .24)
        .Repeat(3, i => m.Ball(Aqua, .03 + i * .008).At(i % 2 * .12 - .03, .48 + i * .05))).Turn(z: -8).At(0, .2);

    static void Anvil(Sculpture m) => m.Group(() => m
        .Box(Coal, .3, .14, .2, .55)
        .Box(Steel, .38, .11, .2).At(-.03, .13)
        .Lathe(Steel, [.06, 0, 0, .2], 6).Turn(z: -90).At(.15, .19)
        .Star(Light, .07).At(-.05, .33)).At(0, .29);

    /// <summary>
    /// The group is lifted to .51, well above the .12 to .3 of the other grouped headgear, because
    /// boss_circus also wears Hat.Top underneath.
    /// </summary>
    static void Rabbit(Sculpture m) => m.Group(() => m
        .Ball(White, .13, .11, .12).At(0, .04)
        .Ball(White, .04, .12, .03).Turn(z: -14).At(.07, .2).Mirror()
        .Ball(Ink, .016).At(.05, .07, .105).Mirror()
        .Ball(Pink, .018).At(0, .04, .12)).At(.03, .51, -.03);

    /// <summary>A notice board with a small roof, where orders are pinned.</summary>
    static void NoticeBoard(Sculpture m) => m
        .Box(Oak, .1, 1.75, .1).At(.62, 0).Mirror()
        .Box(Hide, 1.2, .85, .06).At(0, .7)
        .Box(Oak, 1.34, .08, .12).At(0, .64)
        .Box(Red, 1.6, .06, .36).Turn(x: 30).At(0, 1.68, .14)
        .Box(Red, 1.6, .06, .36).Turn(x: -30).At(0, 1.68, -.14)
        .Repeat(3, i => m.Group(() => m
            .Box(i == 1 ? Yellow : Paper, .28, .4, .02)
            .Repeat(3, line => m.Box(Dark, .17, .02, .03, soft: 0).At(0, .08 + line * .08))
            .Ball(Red, .03).At(0, .36, .02)).Turn(z: i * 7 - 6).At(i * .36 - .36, .85 + i % 2 * .16, .04));
}

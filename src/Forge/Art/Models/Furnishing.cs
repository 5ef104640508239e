/*
 * Describes furniture as data: each piece has a size, a number of levels and a builder that runs
 * later with a sculpture and a grade. Grade.Of turns a level into materials, and Grade.Tier picks
 * how fine the goods on show are. The racks and storages put their parts together from the shared
 * Shelf, Stand, Table and Finials, which add trim and rubies as the level rises, and then set
 * goods from Equipment on them. Furnishings.All joins these lists with those of the benches, desks
 * and decorations.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// A piece of furniture: the floor it covers, in cells of one metre, and its number of levels. Its models are called name_level.
/// `Build` centres it on its cells with the front towards +z. The finished model starts at the corner of its cells.
/// </summary>
sealed record Furnishing(string Name, int Columns, int Rows, int Levels, Action<Sculpture, Grade> Build);

/// <summary>The materials that a level of furniture is made of.</summary>
sealed record Grade(int Level, Paint Wood, Paint Board, Paint Trim)
{
    /// <summary>
    /// Of finds a grade at index level - 1, so the order must follow the levels. Paints.Wood needs
    /// its full name, because plain Wood means this record's own property.
    /// </summary>
    static readonly Grade[] All =
    [
        new(1, Oak, Paints.Wood, Leather),
        new(2, 0x8a4f35, Hide, Steel),
        new(3, 0x7a3f3a, Pale, Gold),
    ];

    /// <summary>The requested level, which may be above the finest grade.</summary>
    public int Step { get; init; } = Level;

    /// <summary>
    /// Materials stop at the third grade while Step keeps the number that was asked for: Of(5)
    /// gives Level 3 and Step 5. `with` makes a copy, so the shared grades stay as they are.
    /// </summary>
    public static Grade Of(int level) => All[Math.Clamp(level, 1, 3) - 1] with { Step = level };

    /// <summary>
    /// Each level starts two tiers above the last, and `step` counts up from there: level 1 with
    /// step 3 gives index 3, level 2 with step 3 gives 5, and level 3 with step 3 gives 7, the cap.
    /// It goes by Level and not by Step, so levels above 3 bring no finer goods. `step` must not be
    /// negative, and Tier.All needs at least eight entries.
    /// </summary>
    public Tier Tier(int step) => Art.Tier.All[Math.Min(7, (Level - 1) * 2 + step)];
}

/// <summary>
/// The helpers return the sculpture so that builders can chain them. They ask for g.Level, which
/// ends at 3, so a check for exactly 3 also holds when a higher level was requested.
/// </summary>
static class Furnishings
{
    /// <summary>
    /// Each read joins the lists anew, so keep the result if it is needed often. The furnishings in
    /// it are the same objects every time.
    /// </summary>
    public static IEnumerable<Furnishing> All => [.. Racks.All, .. Storages.All, .. Benches.All, .. Desks.All, .. Decorations.All];

    /// <summary>Adds knobs to the second level, and knobs with rubies to the third.</summary>
    public static Sculpture Finials(this Sculpture m, Grade g, double x, double y, double z = 0) => m
        .If(g.Level == 2, () => m.Ball(g.Trim, .07).At(x, y, z).Mirror())
        .If(g.Level == 3, () => m.Ball(g.Trim, .08).At(x, y, z).Mirror().Lathe(Ruby, [.05, 0, .075, .06, 0, .15], 6).Sharp().At(x, y + .06, z).Mirror());

    /// <summary>A case with shelves. `fill` puts something on a shelf, given its index from the bottom.</summary>
    public static Sculpture Shelf(this Sculpture m, Grade g, double width, double height, int boards, Action<int> fill)
    {
        // The distance from one board to the next. The lowest board lies at .08 and is .06 thick,
        // so `fill` works from .14 upwards. A rack of level 1 is 1.65 high and has three boards:
        // the step is about .497, the goods stand at .14, .637 and 1.133, and each has about .44
        // of room below the next board.
        double step = (height - .16) / boards;
        return m.Box(g.Wood.Times(.7), width - .1, height, .06).At(0, 0, -.21).Box(g.Board, .09, height, .46).At(width / 2 - .06, 0).Mirror()
            .Box(g.Wood, width + .06, .1, .46).At(0, height, -.03).If(g.Level > 1, () => m.Box(g.Trim, width + .08, .04, .48, soft: .015).At(0, height + .03, -.03))
            .Repeat(boards, i => m.Box(g.Board, width - .16, .06, .46).At(0, .08 + i * step))
            .Repeat(2, i => m.Box(g.Wood, width - .14, .12, .04, soft: 0).At(0, .22 + i * (height - .6), -.25))
            .Box(g.Wood, .12, height - .2, .03, soft: 0).At(0, .1, -.25)
            .Repeat(boards, i => m.Group(() => fill(i)).At(0, .14 + i * step, .02))
            .If(g.Level == 3, () => m.Plate(g.Trim, .06, [-.3, 0, .3, 0, .18, .14, 0, .22, -.18, .14]).At(0, height + .07, .2)
                .Gem(Ruby, .06).At(0, height + .14, .25));
    }

    /// <summary>Two posts with bars between them, for goods that lean or hang.</summary>
    public static Sculpture Stand(this Sculpture m, Grade g, double width, double height) => m
        .Box(g.Wood, .12, height, .14).At(width / 2, 0).Mirror().Box(g.Wood, .17, .1, .62).At(width / 2, 0, .06).Mirror()
        .Box(g.Board, width + .08, .12, .16).At(0, .28, .04).Box(g.Board, width + .08, .13, .1).At(0, height - .24)
        .If(g.Level > 1, () => m.Box(g.Trim, .15, .08, .17).At(width / 2, height - .14).Mirror()).Finials(g, width / 2, height + .02);

    /// <summary>
    /// `height` is the upper face of the table top, so goods can be placed at that height. The legs
    /// end at height - .08, which is .01 inside the top, and the trim reaches slightly into it as
    /// well, so no gap shows. Mirror makes the second leg of each pair; front and back need their
    /// own line.
    /// </summary>
    public static Sculpture Table(this Sculpture m, Grade g, double width, double height, double depth) => m
        .Box(g.Board, width, .09, depth).At(0, height - .09).If(g.Level > 1, () => m.Box(g.Trim, width + .02, .035, depth + .02, soft: .012).At(0, height - .12))
        .Box(g.Wood, .11, height - .08, .11).At(width / 2 - .1, 0, depth / 2 - .1).Mirror()
        .Box(g.Wood, .11, height - .08, .11).At(width / 2 - .1, 0, .1 - depth / 2).Mirror()
        .Box(g.Wood, width - .2, .07, depth - .2).At(0, .2);
}

/// <summary>Pieces that show what is for sale. The better the level, the more and the finer goods.</summary>
static class Racks
{
    /// <summary>
    /// A rack with a cloth behind the weapons, since steel and shafts would be hard to see against the wooden wall.
    /// `step` raises every other weapon, so that wide heads have room.
    /// </summary>
    static Furnishing Weapons(string name, Paint cloth, double height, double size, double lean, Action<Sculpture, Tier> weapon, double lift = .5, double step = 0,
        int most = 4) => new(name, 2, 1, 3, (m, g) =>
    {
        // Levels 1, 2 and 3 ask for 3, 4 and 5 weapons, but `most` caps them, so with the usual 4
        // the third level shows finer weapons and not more. Subtracting (count - 1) / 2.0 centres
        // the row: three weapons stand at about -.47, 0 and .47. The 2.0 matters, since a
        // whole-number division would push a row of four off the middle.
        int count = Math.Min(most, g.Level + 2);
        m.Stand(g, 1.7, height).Box(cloth, 1.6, height - .5, .04, soft: 0).At(0, .3, -.015)
            .Repeat(count, i => m.Goods(() => weapon(m, g.Tier(i)), size).Turn(z: lean).At((i - (count - 1) / 2.0) * 1.42 / count, lift + i % 2 * step, .3 - i % 2 * .06));
    });

    /// <summary>
    /// Adding the board's number shifts the tiers by one from shelf to shelf, so equal goods do not
    /// stand in columns. On board 1 of a level 2 rack, three goods get steps 1, 2 and 3, which are
    /// tiers 3, 4 and 5. Size and lift both grow by 1.2, so that the goods still meet the board.
    /// </summary>
    static Furnishing Shelves(string name, int across, double size, double lift, Action<Sculpture, Tier> thing) => new(name, 2, 1, 3, (m, g) => m
        .Shelf(g, 1.86, 1.45 + .2 * g.Level, 3, board => m.Repeat(across, i => m.Goods(() => thing(m, g.Tier((i + board) % 4)), size * 1.2)
            .At((i - (across - 1) / 2.0) * 1.6 / across, lift * 1.2, .08))));

    /// <summary>
    /// The casts give a choice between two methods a delegate type. In the racks built by hand, the
    /// number taken off i is always half of count - 1, which keeps the row centred; change it
    /// together with the count. Books leave a gap where (i + board * 3) % 6 is 5: at place 5 on
    /// boards 0 and 2, and at 2 and 8 on board 1. The middle staff only appears from level 2.
    /// </summary>
    public static readonly Furnishing[] All =
    [
        Weapons("rack_swords", 0x7c2f38, 1.55, .7, 0, Equipment.Sword, lift: .4, step: .2),
        Weapons("rack_axes", 0x2f5a58, 1.5, .56, 0, (m, t) => (t.Level % 2 == 0 ? Equipment.Hammer : (Action<Sculpture, Tier>)Equipment.Axe)(m, t), lift: .32, step: .44),
        Weapons("rack_spears", 0x3a4674, 1.7, .74, 0, Equipment.Spear, lift: .48, step: .26),
        Weapons("rack_bows", 0x3c6040, 1.5, .7, 90, Bows.Stave, lift: .8, most: 4),
        Weapons("rack_lutes", 0x583a6c, 1.4, .6, 0, Equipment.Lute, most: 3),
        new("rack_shields", 2, 1, 3, (m, g) => m.Stand(g, 1.7, 1.6).Box(0x3a4674, 1.6, 1.1, .04, soft: 0).At(0, .3, .02)
            .Repeat(g.Level + 3, i => m.Goods(() => Equipment.Shield(m, g.Tier(i % 4)), .46).At((i - (g.Level + 2) / 2.0) * 1.44 / (g.Level + 3), .62 + i % 2 * .52, .14))),
        Shelves("rack_helmets", 3, .31, .15, Equipment.Helmet),
        Shelves("rack_boots", 3, .26, .03, Equipment.Boots),
        Shelves("rack_gloves", 3, .25, .18, Equipment.Gauntlet),
        Shelves("rack_potions", 4, .29, .16, Equipment.Potion),
        Shelves("rack_scrolls", 4, .3, .18, Equipment.Scroll),
        Shelves("rack_hats", 3, .3, .02, Equipment.Hat),
        new("rack_books", 2, 1, 3, (m, g) => m.Shelf(g, 1.86, 1.45 + .2 * g.Level, 3, board => m.Repeat(11, i => m
            .If((i + board * 3) % 6 != 5, () => m.Box(g.Tier((i * 5 + board) % 4)
            .Cloth, .12, .3 + (i * 7 + board) % 4 * .03, .28, soft: 0).At(i * .145 - .725, 0, .05))))),
        new("rack_staves", 1, 1, 3, (m, g) => m.Lathe(g.Board, [.3, 0, .36, .1, .38, .42, .34, .6, .3, .6, .28, .5]).Band(g.Trim, .385, .07).At(0, .14)
            .Band(g.Trim, .375, .07).At(0, .46)
            .Repeat(3, i => m.If(i != 1 || g.Level > 1, () => m.Goods(() => Equipment.Staff(m, g.Tier(i)), .46).Turn(z: 21 - i * 21).At(0, .74 + i % 2 * .28, .06 - i % 2 * .2)))
            .Goods(() => Equipment.Wand(m, g.Tier(2)), .42).Turn(14).At(0, .74, .14)),
        new("rack_armour", 1, 1, 3, (m, g) => m.Rod(g.Wood, .34, .1).Rod(g.Wood, .06, .75).Goods(() => Equipment.Armour(m, g.Tier(1)), .68).At(0, 1.05)
            .Goods(() => Equipment.Helmet(m, g.Tier(1)), .3).At(0, 1.55).Finials(g, .28, .1, .12)),
        new("rack_clothes", 2, 1, 3, (m, g) => m.Rod(g.Trim, .035, 1.5).Turn(z: 90).At(.75, 1.45).Box(g.Wood, .09, 1.5, .09).At(.72, 0).Mirror()
            .Box(g.Wood, .12, .08, .6).At(.72, 0).Mirror()
            .Repeat(g.Level + 2, i => m.Goods(() => (i % 2 == 0 ? Equipment.Tunic : (Action<Sculpture, Tier>)Equipment.Robe)(m, g.Tier(i % 4)), .52).Turn(y: 62)
                .At((i - (g.Level + 1) / 2.0) * 1.2 / (g.Level + 2), 1.08)).Finials(g, .72, 1.52)),
        new("rack_jewels", 2, 1, 3, (m, g) => m.Table(g, 1.5, .72, .7)
            .Puff(g.Level == 3 ? 0xb23c4cu : 0x5f86c8u, .62, [-.66, -.05, .66, -.05, .66, .06, -.66, .06]).At(0, .75)
            .Repeat(5, i => m.Goods(() => (i % 2 == 0 ? Equipment.Ring : (Action<Sculpture, Tier>)Equipment.Amulet)(m, g.Tier(i % 4)), i % 2 == 0 ? .22 : .28)
            .Turn(x: -12).At(i * .29 - .58, i % 2 == 0 ? .93 : 1.06, .07 - i % 2 * .16))),
    ];
}

/// <summary>Furniture that stores goods and resources.</summary>
static class Storages
{
    /// <summary>
    /// Crates and barrels number level + 1. Crates fill the left stack first, then the right one.
    /// Barrel 2 always lies on top at .78, just under a barrel's height of .8; at level 3 the floor
    /// barrels move to -.66, 0 and .66 to make room for a third, and the upper one rests between
    /// the left two. The drawers form five rows of four, and number 13 (column 1, row 3) sticks out
    /// by .06, its knob with it. The chest's lid is a rod laid along x from .42 to -.42, then
    /// flattened.
    /// </summary>
    public static readonly Furnishing[] All =
    [
        .. Bins.All,
        new("storage_chest", 1, 1, 3, (m, g) => m
            .Box(g.Wood, .85, .42, .6).Rod(g.Board, .3, .84).Turn(z: 90).Scale(1, .85, 1).At(.42, .42).Box(Dark, .87, .05, .62, soft: .01).At(0, .38)
            .Box(g.Trim, .1, .44, .65, soft: .02).At(.29, 0).Mirror().Rod(g.Trim, .325, .1).Turn(z: 90).Scale(1, .87, 1).At(.34, .42).Mirror()
            .Plate(Gold, .1, [-.1, -.12, .1, -.12, .12, .08, 0, .14, -.12, .08]).At(0, .42, .32).Dot(Ink, .03, .03, .02).At(0, .42, .37).Finials(g, .4, .42, .3)),
        new("storage_crates", 2, 1, 3, (m, g) => m.Repeat(g.Level + 1, i => m.Group(() => m.Box(g.Board, .62, .58, .62).Box(g.Wood, .68, .09, .68)
            .Box(g.Wood, .68, .09, .68).At(0, .52)
            .Box(g.Wood, .09, .6, .68).At(.3, 0).Mirror()
            .Box(g.Trim, .2, .2, .04).At(0, .2, .32)).Turn(y: i * 9 - 8).At(i switch { 0 => -.4, 1 => -.3, 2 => .42, _ => .34 }, i % 2 * .62))),
        new("storage_barrels", 2, 1, 3,
            (m, g) => m.Repeat(g.Level + 1, i => m.Group(() => m.Lathe(g.Board, [.24, 0, .31, .18, .33, .4, .31, .62, .24, .8, .22, .76], round: 1)
            .Rod(g.Wood, .22, .05).At(0, .73)
            .Band(g.Trim, .325, .07).At(0, .16)
            .Band(g.Trim, .325, .07).At(0, .56)).At(i switch { 0 => g.Level < 3 ? -.45 : -.66, 1 => g.Level < 3 ? .35 : 0, 2 => g.Level < 3 ? -.05 : -.33, _ => .66 },
                i == 2 ? .78 : 0, i == 1 ? -.05 : 0))),
        new("storage_wardrobe", 2, 1, 3, (m, g) => m.Box(g.Wood, 1.5, 1.65, .62).At(0, .1).Box(g.Board, .66, 1.4, .06).At(.36, .22, .31).Mirror()
            .Box(g.Wood, 1.64, .12, .74).At(0, 1.74)
            .Box(g.Board, .48, .5, .04).At(.36, .34, .35).Mirror().Box(g.Board, .48, .58, .04).At(.36, .94, .35).Mirror()
            .Ball(g.Trim, .045).At(.08, .9, .37).Mirror()
            .Box(g.Wood, .14, .12, .14).At(.66, 0, .22).Mirror().Finials(g, .7, 1.88, .2)),
        new("storage_drawers", 1, 1, 3, (m, g) => m.Box(g.Wood, .86, 1.1, .6).At(0, .08).Box(g.Board, .94, .08, .68).At(0, 1.16)
            .Repeat(20, i => m.Box(i == 13 ? Pale : g.Board, .17, .18, .06, soft: 0).At(i % 4 * .195 - .2925, .13 + i / 4 * .205, i == 13 ? .36 : .3).Box(g.Trim, .05, .05, .04, soft: 0)
                .At(i % 4 * .195 - .2925, .195 + i / 4 * .205, i == 13 ? .4 : .34))                                                // not that one
            .Box(g.Wood, .1, .1, .1).At(.36, 0, .22).Mirror().If(g.Level > 1, () => m.Goods(() => Equipment.Potion(m, g.Tier(2)), .24).At(.2, 1.37))
            .If(g.Level > 2, () => m.Goods(() => Equipment.Tome(m, g.Tier(2)), .24).Turn(x: -90).At(-.15, 1.28, .14))),
        new("storage_safe", 1, 1, 3, (m, g) => m.Box(g.Level == 3 ? Gold : Iron, .84, .94, .7, soft: .06).At(0, .08)
            .Box(Steel, .66, .74, .08, soft: .05).At(0, .18, .35).Rod(g.Trim, .15, .06).Turn(x: 90).At(.05, .56, .4)
            .Repeat(2, i => m.Box(g.Trim, .05, .34, .05).At(0, -.17).Turn(z: 45 - i * 90).At(.05, .56, .48)).Box(Dark, .14, .1, .14).At(.32, 0, .24).Mirror()
            .Rod(Iron, .04, .2).At(-.33, .26, .38).Rod(Iron, .04, .2).At(-.33, .66, .38)),
    ];
}

/*
 * Builds the models and pictures of the three workshops, along with the scaffolding and the bench
 * site. The recipes walk WorkshopRoom.All and hand over a room's methods as builders, each of
 * which adds its shapes to the sculpture it is given. Open and Asleep put a room together from the
 * same parts, such as floor, walls, rail and signpost, and Furnished adds benches to an open room.
 * The parts share the measures Half, Depth and Height, and Side flips the layout in x.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class WorkshopArt
{
    /// <summary>
    /// The room's number ends up in the asset path, so renumbering a room renames its models. The
    /// house itself is built by Houses.Workshop, which gets only the number.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Models() =>
    [
        .. WorkshopRoom.All.Select(room => ModelArt.Plain($"Assets/Prefabs/Furniture/workspace_{room.Number}", room.Open)),
        .. WorkshopRoom.All.Select(room => ModelArt.Plain($"Assets/Models/Workshops/house_{room.Number}", m => Houses.Workshop(m, room.Number))),
        .. WorkshopRoom.All.Select(room => ModelArt.Plain($"Assets/Models/Workshops/asleep_{room.Number}", room.Asleep)),
        ModelArt.Plain("Assets/Models/Workshops/scaffold", WorkshopRoom.Scaffold),
        ModelArt.Plain("Assets/Models/Workshops/scaffold_bay", WorkshopRoom.Bay),
        ModelArt.Plain("Assets/Models/Workshops/bench_site", WorkshopRoom.BenchSite),
    ];

    /// <summary>
    /// Uses Furnished rather than Open, because a picture needs the benches and a camera angle of
    /// its own.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Photos() => WorkshopRoom.All.Select(room => PictureArt.Photo($"UI/Workspace/workspace_{room.Number}", 384, room.Furnished));
}

/// <summary>
/// The workshops behind the shop once they are open: a floor, the two walls that face the camera, and what belongs to their trades.
/// The front is at z = 0 and the room behind it. `Side` is 1 or -1: the side in x where the far wall stands.
/// </summary>
sealed record WorkshopRoom(int Number, int Side, Paint Wall, Paint Roof, Paint Floor, Paint Accent, Action<Sculpture, Tier> Sign, string[] Crafts)
{
    /// <summary>
    /// Half is half the width, so the floor plan runs from x = -2.4 to 2.4 and from z = -4.9 to 0.
    /// Height is where the beam lies on the wall; the gable rises above it.
    /// </summary>
    const double Half = 2.4, Depth = 4.9, Height = 2;
    /// <summary>
    /// Unlit replaces the lamplight in the windows of a room that is asleep.
    /// </summary>
    static readonly Paint Timber = 0x6a4434, Unlit = 0x4a4a78;

    /// <summary>
    /// The order of the crafts matters: Furnished places a bench by its position in the list, the
    /// first two in front and the other two behind. Props also goes by the number, and its places
    /// don't follow Side.
    /// </summary>
    public static readonly WorkshopRoom[] All =
    [
        new(1, 1, 0xf0d49c, 0x5c6688, 0x8c6c5c, Red, Equipment.Hammer, ["wood", "weapons", "metal", "armour"]),
        new(2, -1, Pale, 0x3f7f6c, 0x6a9660, Teal, Equipment.Hat, ["arts", "", "leather", "textile"]),
        new(3, -1, 0xf2d2b4, 0x6a4a84, 0x75629e, Plum, Equipment.Potion, ["alchemy", "jewelry", "magic", "runes"]),
    ];

    /// <summary>
    /// Each part is modelled around its own origin and then moved into place. The side wall is the
    /// same piece as the back wall, only as long as the room is deep and given a quarter turn whose
    /// sign follows Side. The rail closes the opposite side.
    /// </summary>
    public void Open(Sculpture m) => m
        .Group(() => Boards(m))
        .Group(() => BackWall(m)).At(0, 0, -Depth)
        .Group(() => Wallpiece(m, Depth)).Turn(y: -90 * Side).At(Half * Side, 0, -Depth / 2)
        .Group(() => Rail(m)).At(-Half * Side, 0)
        .Group(() => Signpost(m)).At(Half * Side, 0, -.05)
        .Group(() => Props(m));

    /// <summary>The inside of a locked workshop: all that it will have, under dust sheets.</summary>
    public void Asleep(Sculpture m) => m
        .Group(() => Boards(m))
        .Group(() => Gable(m.Group(() => Wallpiece(m, 2 * Half, Unlit)))).At(0, 0, -Depth)
        .Group(() => Wallpiece(m, Depth, Unlit)).Turn(y: -90 * Side).At(Half * Side, 0, -Depth / 2)
        .Group(() => Rail(m)).At(-Half * Side, 0)
        .Group(() => Signpost(m)).At(Half * Side, 0, -.05)
        .Repeat(4, i => m.Group(() => Covered(m, 3 - i)).Turn(y: i * 7 - 8).At((i % 2 == 0 ? 1.1 : -1.2) * Side, 0, i < 2 ? -1.3 : -3.6))
        .Group(() => Web(m)).At(Half * Side - .12 * Side, 1.98, -Depth + .12)
        .Group(() => m.Box(Wood, .62, .55, .62).Box(Pale, .66, .07, .66).At(0, .5).Box(Wood, .42, .36, .42).Turn(y: 25).At(.05, .57)).Turn(y: 12).At(-.1 * Side, 0, -4.4)     // crates
        .Group(() => m.Rod(Pale, .025, 1.3).Lathe(Yellow, [.16, 0, .13, .12, .04, .3], 8).Scale(1, 1, .5)).Turn(x: -14, z: 6).At(.2 * Side, 0, -.12 - Depth + .6)               // a broom
        .Group(() => Mouse(m), 1.5).Turn(y: 50 * Side).At(-.2 * Side, 0, -2.4)
        .Group(() => Chain(m));

    /// <summary>A piece of furniture under a sheet that reaches the floor in folds: tables with something on them, and an oven.</summary>
    void Covered(Sculpture m, int which)
    {
        // The sheet takes a quarter of the wall's colour, so it suits the room.
        Paint sheet = new Paint(0xe9e2ee).Towards(Wall, .25);
        // `wide` and `deep` act as radii, because the sheet starts as a round shape of radius 1
        // near its top: .8 makes it about 1.6 across. Asleep passes 3 to 0, one for each of its
        // four places.
        var (wide, high, deep) = which switch { 0 => (.8, .72, .48), 1 => (.5, 1.3, .5), 2 => (.78, .8, .5), _ => (.72, .66, .5) };
        // The profile lists pairs of radius and height, from the wide hem to the closed top. With
        // 32 sides there are enough corners to bend into folds.
        m.Lathe(sheet, [1.16, 0, 1.07, high * .3, 1.02, high * .7, 1, high * .93, .93, high, 0, high + .03], 32).Bend(p =>
        {
            // Turns the circle into a square with rounded corners. Straight ahead the factor is 1.
            // At 45 degrees both sixth powers are .125, their sum is .25, and the factor becomes
            // 1.26, which pushes the corners out.
            float turn = MathF.Atan2(p.X, p.Z), square = MathF.Pow(MathF.Pow(MathF.Sin(turn), 6) + MathF.Pow(MathF.Cos(turn), 6), -1 / 6f);
            // Nine waves run round the sheet, with `which` as their phase so that no two pieces
            // fold alike. They are 7 percent deep at the floor and fade to nothing at about .77 of
            // the height, which keeps the top smooth.
            float folds = 1 + .07f * MathF.Sin(9 * turn + which) * MathF.Max(0, 1 - p.Y / (float)high * 1.3f);
            return p with { X = p.X * square * folds * (float)wide, Z = p.Z * square * folds * (float)deep };
        });
        // What lies on top is sunk by .02 where its underside is flat, so that no gap shows above
        // the sheet. Number 2 stays bare.
        if (which == 0) m.Ball(sheet, .2, .26, .18).At(.3, high).Ball(sheet, .14, .16, .14).At(-.3, high, .05);
        else if (which == 1) m.Lathe(sheet, [.3, 0, .2, .18, .17, .5, 0, .54]).At(0, high - .02);
        else if (which == 3) m.Box(sheet, .6, .3, .4, .8, soft: .08).At(-.1, high - .02);
    }

    /// <summary>
    /// The nose points to +z and the tail trails to -z, so Asleep can turn the mouse by its y angle
    /// alone. Ears and eyes are made once and mirrored.
    /// </summary>
    static void Mouse(Sculpture m) => m.Ball(0x9a8f9c, .075, .07, .12).At(0, .07).Ball(0x9a8f9c, .055, .05, .07).At(0, .09, .12).Ball(Pink, .035, .035, .012).At(.042, .14, .1).Mirror()
        .Ball(Ink, .01).At(.028, .105, .175).Mirror().Ball(Pink, .012).At(0, .085, .19).Tube(Pink, .01, [0, .04, -.1, .06, .02, -.2, 0, .02, -.3], .004);

    /// <summary>A cobweb in the corner below the beam.</summary>
    void Web(Sculpture m) => m
        .Repeat(4, i => m.Tube(White, .008, [0, 0, 0, -Side * .9 * Math.Cos(i * Math.PI / 6), -.9 * Math.Sin(i * Math.PI / 6) * .9, .02]))
        .Repeat(3, k => m.Tube(White, .007, [.. Enumerable.Range(0, 4).SelectMany(i => new[] { -Side * (.3 + k * .24) * Math.Cos(i * Math.PI / 6), -(.3 + k * .24) * .9 * Math.Sin(i * Math.PI / 6), .02 })]));

    /// <summary>A chain across the front, with a padlock.</summary>
    static void Chain(Sculpture m) => m
        .Box(Timber, .12, .75, .12).At(Half - .06, 0, .02).Mirror()
        .Repeat(19, i => m.Ring(Iron, .075, .024).Turn(y: i % 2 * 90).Turn(z: 90).At((i - 9) * .25, .66 - .3 * (1 - Math.Pow((i - 9) / 9.0, 2)), .05))
        .Box(Gold, .34, .3, .13).At(0, .02, .08).Ring(Steel, .11, .034).At(0, .33, .08).Pane(Ink, .055, .12).At(0, .1, .15);

    /// <summary>
    /// Six rows of six tiles. Adding the row, i / 6, to the index shifts each row by one and gives
    /// a chequerboard; with an even number of columns, i % 2 alone would give stripes. The room's
    /// number goes into the chance, so the shades aren't tied to the tile alone.
    /// </summary>
    void Boards(Sculpture m) => m
        .Box(Timber, 2 * Half + .2, .1, Depth + .1).At(0, -.11, -Depth / 2)                                   // sill
        .Repeat(36, i => m.Box(Floor.Times(((i + i / 6) % 2 == 0 ? .84 : 1) + Quarter.Chance(i, Number) * .08), .77, .04, .78, soft: .015)  // tiles
            .At(i % 6 * .79 - 1.975, -.03, -.45 - i / 6 * .8));

    /// <summary>Plaster between timbers, with a lit window in the middle. It faces +z.</summary>
    void Wallpiece(Sculpture m, double length, Paint? pane = null) => m
        .Box(Wall, length, Height, .14)
        .Box(Accent.Times(.8), length, .55, .18)                                    // wainscot
        .Box(Timber, length + .16, .14, .24).At(0, Height)                          // beam
        .Box(Timber, .16, Height, .24).At(length / 2, 0).Mirror()                   // corner posts
        .Box(Timber, .1, Height, .2).At(length / 6, 0).Mirror()
        .Box(Timber, .86, .8, .2).At(0, .9)                                         // window
        .Box(pane ?? Lamplight, .7, .64, .22).At(0, .98)
        .Box(Timber, .05, .64, .24).At(0, .98);

    /// <summary>
    /// The wall is built before Gable adds to it, as the group is its argument. Asleep repeats that
    /// call with an unlit window and so goes without the bunting, whose nine flags hang from x = -2
    /// to 2.
    /// </summary>
    void BackWall(Sculpture m) => Gable(m.Group(() => Wallpiece(m, 2 * Half)))
        .Repeat(9, i => m.Flat(i % 2 == 0 ? Accent : Cream, [-.16, 0, 0, -.3, .16, 0]).At(i * .5 - 2, Height, .15));   // bunting

    /// <summary>Adds the gable with what is left of the roof, and the sign of the trade.</summary>
    Sculpture Gable(Sculpture m) => m
        .Plate(Wall, .14, [-Half, 0, Half, 0, 0, 1.35]).At(0, Height + .14)
        .Box(Roof, 3.1, .14, .8).Turn(z: -29).At(1.3, Height + .8, .12).Mirror()
        .Dot(Timber, .42, .42, .04).At(0, Height + .62, .08)
        .Dot(Accent, .36, .36, .06).At(0, Height + .62, .1)
        .Goods(() => Sign(m, Tier.All[3]), .4).At(0, Height + .5, .2);

    /// <summary>
    /// The posts run from z = -.1 to -4.82, just inside the depth of 4.9. Their number and spacing
    /// are fixed, while the rail on top follows Depth.
    /// </summary>
    static void Rail(Sculpture m) => m
        .Repeat(5, i => m.Box(Timber, .1, .5, .1).At(0, 0, -.1 - i * 1.18))
        .Box(Wood, .12, .07, Depth).At(0, .5, -Depth / 2);

    /// <summary>
    /// At 2.3 the post stands taller than the wall beside it, and the lantern hangs on its front.
    /// </summary>
    void Signpost(Sculpture m) => m
        .Box(Timber, .16, 2.3, .16)
        .Group(() => m.WallLantern()).At(0, 1.5, .06);

    /// <summary>
    /// The x positions are not multiplied by Side, so they must be changed by hand if a room is
    /// turned round. Any number other than 1 and 2 gets the shelf and crystal.
    /// </summary>
    void Props(Sculpture m)
    {
        // The swords take tiers 1 to 3 and the potions 2, 4 and 6, so Tier.All must hold at least
        // seven entries.
        if (Number == 1)
            m.Barrel().At(1.9, 0, .4)
                .Repeat(3, i => m.Goods(() => Equipment.Sword(m, Tier.All[i + 1]), .42).At(-1.9 + i * .32, 1.05, -Depth + .16));   // blades on the wall
        else if (Number == 2)
            m.Repeat(3, i => m.Rod(i == 0 ? Pink : i == 1 ? Yellow : Blue, .16, 1).Turn(x: 90).At(1.3 + i * .33, .16, -1.7))   // bolts of cloth
                .Rod(Teal, .16, 1).Turn(x: 90).At(1.46, .44, -1.7)
                .Blob(Red, .17).At(1.9, .16, -.4);                                                                             // wool
        else
            m.Box(Wood, 1.2, .06, .26).At(1.6, 1.25, -Depth + .2)                                                              // shelf
                .Repeat(3, i => m.Goods(() => Equipment.Potion(m, Tier.All[i * 2 + 2]), .28).At(1.25 + i * .35, 1.46, -Depth + .2))
                .Lathe(Aqua, [.1, 0, .18, .12, .16, .5, 0, .8], 6).Sharp().At(-1.9, 0, .35);                                   // crystal
    }

    /// <summary>The workshop with all its benches, for its picture.</summary>
    public void Furnished(Sculpture m)
    {
        Open(m);
        // Even positions stand on the side of the far wall, odd ones by the rail. With Side = 1
        // the third craft, i = 2, comes to x = .95 and z = -3.6. A craft without a bench of that
        // name is skipped and its place stays empty, as the others don't move up.
        for (int i = 0; i < Crafts.Length; i++)
            if (Array.Find(Benches.All, bench => bench.Name == "bench_" + Crafts[i]) is { } bench)
                m.Group(() => bench.Build(m, Grade.Of(3)), .85).At((i % 2 == 0 ? .95 : -1.3) * Side, 0, i < 2 ? -1.15 : -3.6);
        // The sign follows Side, so the view is mirrored along with the room.
        m.Look(38 * Side, 32);
    }

    /// <summary>Poles and planks all round, while the house comes apart.</summary>
    public static void Scaffold(Sculpture m) => m
        .Repeat(3, i => m.Rod(Pale, .06, 3.2).At(Half + .1, 0, .1 - i * 2.5).Mirror())                    // poles
        .Rod(Pale, .06, 3.2).At(0, 0, .1)
        .Repeat(2, i => m.Box(Wood, 2 * Half + .6, .07, .45).At(0, 1.2 + i * 1.3, .1))                    // planks in front
        .Repeat(2, i => m.Box(Wood, .45, .07, Depth + .4).At(Half + .1, 1.2 + i * 1.3, -Depth / 2).Mirror())
        .Box(Cream, 2.2, 1.1, .03).At(-1.2, 1.35, .36)                                                    // tarpaulin
        .Box(Oak, .06, 2.7, .06).Turn(x: -12).At(1.3, 0, .9).Box(Oak, .06, 2.7, .06).Turn(x: -12).At(1.75, 0, .9)   // ladder
        .Repeat(6, i => m.Box(Oak, .45, .05, .05).At(1.52, .35 + i * .4, .83 - i * .085));

    /// <summary>Two metres of scaffolding along x, to be put in a row.</summary>
    public static void Bay(Sculpture m) => m
        .Rod(Pale, .06, 2.5).At(.95, 0).Mirror()
        .Rod(Pale, .06, 2.5).At(.95, 0, -.6).Mirror()
        .Repeat(2, i => m.Box(Wood, 2.1, .07, .5).At(0, .95 + i * 1.05, -.3))
        .Box(Pale, 2.1, .05, .05).At(0, 1.5, .05)
        .Box(Oak, .05, 2.2, .05).Turn(z: 38).At(.7, .1, .06)
        .Box(Cream, 1.1, .8, .03).At(-.3, 1.05, .09)
        .Rod(Wood, .12, .2).At(.5, 1.02, -.3)                                                             // a bucket
        .Box(Red, .34, .12, .16).At(-.5, 2.07, -.3).Box(Red.Times(.85), .3, .12, .16).At(-.45, 2.19, -.32);   // bricks

    /// <summary>Four pegs, a string, and the first planks.</summary>
    public static void BenchSite(Sculpture m) => m
        .Group(() => m.Box(Pale, .07, .3, .07).At(.62, 0, .62).Box(Cream, 1.24, .025, .025, soft: 0).At(0, .2, .62)).Around(4)
        .Repeat(3, i => m.Box(Wood, .8, .07, .2).Turn(y: i * 22 - 10).At(0, i * .07));
}

/*
 * Paints the dungeon's rooms, cards, props and path pieces, and two wide scenes of the hill. One
 * table row describes one map; the recipes walk that table and hand each row to small painters,
 * which work from back to front, so a later shape covers an earlier one. The full-size backgrounds
 * and the small cards share one room painter, which repeats a wall pattern bay by bay. Scattered
 * details get their places from modular arithmetic instead of random numbers, so every run draws
 * the same picture.
 */
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.DungeonProps;
using static Morvex.Forge.Art.DungeonSheet;

namespace Morvex.Forge.Art;

/// <summary>
/// WallBay has one case for each of these and no default, so a value without a case leaves the bare
/// wall gradient.
/// </summary>
enum HallWall { Niches, Shelves, Tiles, Frames, Rafters, Drawers, Dunes, Buttons }

/// <summary>The look of one map: its room, the stones and road of its path, and the props beside it. `Round` is the corner radius of a stone.</summary>
sealed record DungeonHall(int Map, HallWall Wall, uint WallColour, uint Floor, uint Stone, uint Road, float Round, params Action<Sculpture>[] Props);

static class DungeonHalls
{
    /// <summary>
    /// Skirting is the height at which the wall meets the floor. Cards use the same 150, which
    /// leaves them 230 - 150 = 80 units of floor, against 600 in a room.
    /// </summary>
    const float Width = 1334, Height = 750, Skirting = 150;

    /// <summary>
    /// Rows are not sorted by map number: index 2 is map 7 and index 8 is map 9. File names follow
    /// the map number, so they survive a reordering, but Overview picks rows 0, 3 and 8 by index.
    /// Card reads Props[0] to Props[2], so a row needs at least three props.
    /// </summary>
    static readonly DungeonHall[] All =
    [
        new(1, HallWall.Niches, 0x8a5c40, 0x6e4a3c, 0xe0c08c, 0xa07850, 22, m => Skull(m, Paints.Blue), Tomb, Decor("deco_candles"), m => Skull(m, Paints.Leaf)),
        new(2, HallWall.Shelves, 0x7c4c34, 0x604030, 0xdca868, 0x96643c, 34, Jars, Decor("storage_barrels"), Cheese, Decor("deco_fruit")),
        new(7, HallWall.Tiles, 0xb08a54, 0x7c6048, 0xf4e6c8, 0xb0946c, 12, SockDrift, Tub, WashingLine, SockDrift),
        new(3, HallWall.Frames, 0x2f6a6c, 0x2a4c58, 0xd8e4dc, 0xa83c44, 8, RopedSpikes, Boulder, Decor("deco_knight"), Decor("deco_dragon_egg")),
        new(4, HallWall.Rafters, 0x3c6470, 0x34505c, 0xd0a878, 0x587c84, 10, Hanging("deco_armchair"), Hanging("deco_clock"), Hanging("deco_plant"), Decor("storage_crates")),
        new(8, HallWall.Shelves, 0x285458, 0x24444c, 0xf0e0b4, 0x3c7c70, 6, BookStairs, Decor("deco_globe"), Decor("rack_books"), Decor("deco_lantern")),
        new(5, HallWall.Drawers, 0x5c3c68, 0x402c50, 0xf0e8dc, 0x8c3850, 5, Bills, Stamp, Decor("storage_safe"), Bills),
        new(6, HallWall.Dunes, 0x584874, 0x5c526c, 0xc4bcd0, 0x82789a, 30, Broom, DustBunny, Decor("deco_telescope"), DustBunny),
        new(9, HallWall.Buttons, 0x7c3860, 0x542c50, 0xf0a8b8, 0x8c4c78, 26, Cushions, HugeCoin, ShirtButton, Cushions),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Rooms() => All.Select(hall => Drawn($"SecretMap/Map/Map_{hall.Map}_bg", Width, Height, .75f, b => Room(b, hall, Width, Height, Skirting)));

    [Recipes]
    static IEnumerable<ArtItem> Cards() => All.Select(hall => Drawn($"SecretMap/Map/Map_{hall.Map}", 300, 230, 1.5f, b => Card(b, hall)));

    /// <summary>
    /// The prop's position in its row is part of the name, so the knight of map 3 is 3_2. Inserting
    /// a prop before it would shift the names of those that follow.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Props() => All.SelectMany(hall => hall.Props.Select((prop, i) =>
        Drawn($"SecretMap/Props/{hall.Map}_{i}", 100, 104, 1.6f, b => b.StandThing(prop, 50, 100, 98))));

    [Recipes]
    static IEnumerable<ArtItem> Ways() =>
    [
        .. All.Select(hall => Drawn($"SecretMap/Ways/{hall.Map}_stone", 112, 92, 2, b => Stone(b, hall))),
        .. All.Select(hall => Drawn($"SecretMap/Ways/{hall.Map}_road", 66, 44, 2, b => Road(b, hall))),
        .. All.Select(hall => Drawn($"SecretMap/Ways/{hall.Map}_floor", 132, 112, 1.5f, b => Flagstones(b, hall))),
        Drawn("SecretMap/Parts/halo", 128, 128, 1, b => b.Halo(SKColors.White.Fade(.9f), 64, 64, 64)),
        Inlay("Cell_1", SKColors.White.Fade(.22f)), Inlay("Cell_3", Tone(0xf6be42)), Inlay("good", Tone(0x7cc850)), Inlay("bad", Tone(0xe06858)), Inlay("trade", Tone(0x5cb0ec)),
    ];

    /// <summary>
    /// The oval leaves a margin of 2 on all sides of the canvas (42 - 40 and 25 - 23), which gives
    /// room to the half of the rim line that falls outside the shape.
    /// </summary>
    static ArtItem Inlay(string name, SKColor colour) => Drawn($"SecretMap/MapCells/{name}", 84, 50, 2, b =>
    {
        b.Fill(Oval(42, 25, 40, 23), colour.Shaded(.2f), colour.Lit(.2f));
        b.Line(Oval(42, 25, 40, 23), Outline.Fade(.22f), 2);
    });

    /// <summary>
    /// The top face covers y 3 to 69 and the side 16 to 84, so 15 units of the side stay visible
    /// and give the stone its thickness. The boxes overlap, so shadow, side and top must be drawn
    /// in this order.
    /// </summary>
    static void Stone(Brush b, DungeonHall hall)
    {
        var top = Tone(hall.Stone);
        b.Fill(Box(2, 22, 108, 69, hall.Round + 6), Outline.Fade(.3f));                    // shadow
        b.Fill(Box(6, 16, 100, 68, hall.Round), top.Shaded(.3f), top.Shaded(.5f));         // side
        b.Line(Box(6, 16, 100, 68, hall.Round), Outline, 2.5f);
        b.Line(Box(7, 12, 98, 65, hall.Round), top.Shaded(.6f).Fade(.5f), 1.2f);
        b.Solid(Box(6, 3, 100, 66, hall.Round), top, 2.5f, 2);
    }

    /// <summary>A few stones per board cell, faint enough for the floor to show through.</summary>
    static void Flagstones(Brush b, DungeonHall hall)
    {
        // All slabs stay inside the 132 by 112 canvas: the rightmost ends at 94 + 34 = 128 and the
        // lowest shadow at 78 + 2 + 30 = 110. So no slab is cut off at the edge of a cell's
        // picture.
        foreach (var (x, y, wide, light) in new[] { (4, 6, 56, .07f), (64, 6, 40, .035f), (28, 42, 62, .05f), (94, 42, 34, .08f), (52, 78, 58, .045f) })
        {
            b.Fill(Box(x, y + 2, wide, 30, hall.Round / 2), Outline.Fade(.09f));
            b.Fill(Box(x, y, wide, 29, hall.Round / 2), Tone(hall.Stone).Fade(light * 1.6f));
        }
    }

    /// <summary>Half of the road between two stones.</summary>
    static void Road(Brush b, DungeonHall hall)
    {
        var road = Tone(hall.Road);
        // The fills span the full 66 units with square ends, and the edge lines below are open
        // paths, so two halves meet without a line across the road.
        b.Fill(Box(0, 2, 66, 40, 0), Outline.Fade(.55f));
        b.Fill(Box(0, 4, 66, 36, 0), road);
        foreach (int y in (int[])[8, 36]) b.Line(Svg($"M0 {y}H66"), road.Lit(.35f), 1.5f);
    }

    static void Card(Brush b, DungeonHall hall)
    {
        // The clip comes first and stays in force to the end, which keeps the room and the props
        // inside the rounded corners.
        b.Canvas.ClipPath(Box(0, 0, 300, 230, 14), SKClipOperation.Intersect, true);
        Room(b, hall, 300, 230, Skirting);
        b.StandThing(hall.Props[1], 62, 196, 104);
        b.StandThing(hall.Props[2], 244, 194, 104);
        // The first prop is drawn last, larger and lower than the other two, so it stands in front
        // of them.
        b.StandThing(hall.Props[0], 152, 218, 140);
        b.Rim(Box(0, 0, 300, 230, 14), Outline, Outline, 2.5f);
    }

    /// <summary>Draws a wall with lamps from the top down to `skirting`, and a floor below. The floor is plain because the board slides over it.</summary>
    static void Room(Brush b, DungeonHall hall, float width, float height, float skirting)
    {
        // WallBay draws in its own coordinates from 0 to 148, so this width and the numbers there
        // must change together.
        const float Bay = 148;
        var (wall, floor) = (Tone(hall.WallColour), Tone(hall.Floor));
        b.Fill(Box(0, 0, width, skirting, 0), wall.Shaded(.5f), wall);
        // Goes on while a bay still starts inside the picture. A room gets ten bays, the last at
        // 1332 with 2 units showing, and a card gets three, at 0, 148 and 296.
        for (int bay = 0; bay * Bay < width; bay++)
        {
            // Without the save and restore the shifts would add up, and bay 2 would land at 444
            // instead of 296.
            b.Canvas.Save();
            b.Canvas.Translate(bay * Bay, 0);
            WallBay(b, hall.Wall, wall, bay);
            b.Canvas.Restore();
        }
        b.Fill(Box(0, skirting, width, height - skirting, 0), floor.Lit(.08f), floor.Shaded(.4f));
        b.Fill(Box(0, skirting, width, 46, 0), Outline.Fade(.45f), Outline.Fade(0));
        // The strip starts ten units above the floor's edge and ends one unit below it, so it
        // hides the seam and the lowest part of the bays.
        b.Fill(Box(0, skirting - 10, width, 11, 0), wall.Lit(.2f), wall.Shaded(.4f));
        // Lamps sit on every second border between bays, clear of the motif in a bay's middle: at
        // 148, 444, 740, 1036 and 1332 in a room, and just at 148 on a card.
        for (float x = Bay; x < width; x += Bay * 2)
        {
            b.Halo(Candle.Fade(.36f), x, 96, 150);
            b.Solid(Box(x - 4, 100, 8, 24, 3), Tone(0x9a5f3a), 1.5f, 1);
            b.Fill(Svg($"M{x} 74Q{x + 15} 96 {x} 102Q{x - 15} 96 {x} 74Z"), Tone(0xffe9a0), Tone(0xff8a36));
        }
        b.Halo(Candle.Fade(.16f), width / 2, height * .55f, width * .55f);
    }

    /// <summary>
    /// Draws one repeat of the pattern at the origin, which Room has already moved into place.
    /// Lines that run from side to side, such as the washing line, the rafters and the quilting,
    /// leave at the height where they enter, so they continue in the next bay.
    /// </summary>
    static void WallBay(Brush b, HallWall kind, SKColor wall, int bay)
    {
        uint[] gay = [0xd0523f, 0xf0b04a, 0x4f9ac0, 0x77ad4c, 0xb070c8];
        var (dark, light) = (wall.Shaded(.55f), wall.Lit(.22f));
        switch (kind)
        {
            case HallWall.Niches:
                b.Fill(Svg("M32 130V70Q74 14 116 70V130Z"), dark, dark.Lit(.1f));
                b.Line(Svg("M32 130V70Q74 14 116 70V130Z"), light, 5);
                b.Fill(Box(42, 112, 64, 16, 6), Tone(gay[bay % 5]).Mix(wall, .5f));        // a made bed
                b.Fill(Oval(54, 108, 12, 7), light.Lit(.4f));
                break;
            case HallWall.Shelves:
                b.Fill(Box(20, 14, 108, 122, 4), dark);
                // Three rows of six. The term i * 7 % 9 lowers a book's top and shortens it by the
                // same amount, so its foot stays on the shelf: book 1 starts at 22 + 7 = 29, is 21
                // high and ends at 50, where the first board lies.
                for (int i = 0; i < 18; i++) b.Fill(Box(24 + i % 6 * 17, 22 + i / 6 * 40 + i * 7 % 9, 14, 28 - i * 7 % 9, 3), Tone(gay[(i * 3 + bay) % 5]).Mix(wall, .5f));
                for (int y = 50; y < 140; y += 40) b.Fill(Box(18, y, 112, 6, 2), light);
                break;
            case HallWall.Tiles:
                // Adding the row number i / 4 shifts the pattern by one tile per row and gives a
                // chequerboard. Without it tiles 0 and 4, one above the other, would both be
                // bright and the wall would be striped.
                for (int i = 0; i < 16; i++) b.Fill(Box(2 + i % 4 * 37, 2 + i / 4 * 35, 33, 31, 4), light.Fade((i + i / 4) % 2 == 0 ? .5f : .15f));
                b.Line(Svg("M0 44Q74 70 148 44"), light.Lit(.5f), 2);
                for (int i = 0; i < 2; i++) b.Line(Svg($"M{50 + i * 42} 62v30h12"), Tone(gay[(bay + i * 2) % 5]).Mix(wall, .25f), 13);
                break;
            case HallWall.Frames:
                b.Solid(Box(34, 36, 80, 84, 3), Tone(0xc8963c).Mix(wall, .3f), 1.5f);
                b.Fill(Box(42, 44, 64, 68, 0), dark);
                b.Fill(bay % 2 == 0 ? Svg("M46 108L56 66L65 108L74 58L83 108L92 66L102 108Z") : Disc(74, 82, 22), light);
                break;
            case HallWall.Rafters:
                b.Line(Svg("M0 0L74 136L148 0"), Tone(0x7a563c).Mix(wall, .35f), 13);
                b.Fill(Disc(74, 48, 22), Tone(0xa8c8f0).Mix(wall, .3f), dark);
                b.Line(Svg("M52 48H96M74 26V70"), dark, 3);
                break;
            case HallWall.Drawers:
                for (int i = 0; i < 8; i++)
                {
                    var (x, y) = (18 + i % 2 * 58, 8 + i / 2 * 33);
                    b.Fill(Box(x, y, 54, 29, 3), light.Fade(.6f), dark);
                    // In bay 0 the knobs of drawers 0, 3 and 6 are red, and the next bay shifts
                    // them by one. The u suffix keeps the choice a uint like the table's colours;
                    // otherwise it would be an int, which does not convert implicitly.
                    b.Fill(Disc(x + 27, y + 15, 4.5f), Tone((i + bay) % 3 == 0 ? 0xd0443cu : 0xc8963cu));
                }
                break;
            case HallWall.Dunes:
                for (int i = 0; i < 7; i++) b.Fill(Disc((i * 53 + bay * 31) % 148, 10 + (i * 37 + bay * 17) % 80, 1.5f), SKColors.White.Fade(.6f));
                // The dune reaches from -40 to 170, past both sides of its bay, so neighbours
                // overlap into one range. The height of its control point varies with the bay: 40,
                // 69, then 48.
                b.Fill(Svg($"M-40 150Q60 {40 + bay * 29 % 50} 170 150Z"), light, wall);
                break;
            case HallWall.Buttons:
                b.Line(Svg("M0 0L148 140M148 0L0 140"), dark.Fade(.6f), 4);
                b.Solid(Disc(74, 70, 11), light, 1.5f);
                break;
        }
    }

    /// <summary>A cross-section of the hill with the dungeon in it, as wide as the window.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Hill() => [Drawn("SecretMap/Parts/hill", Width, Height, 1, b =>
    {
        b.Fill(Box(0, 0, Width, 150, 0), Tone(0x3c2c64), Tone(0xe88c7c));                  // dusk
        for (int i = 0; i < 50; i++) b.Fill(Disc(i * 263 % Width, i * 71 % 70, 1.2f), SKColors.White.Fade(.7f));
        b.Fill(Svg("M0 120Q330 70 667 96T1334 104V750H0Z"), Tone(0x6ca04c));               // grass
        // The same curve as the grass but 14 lower at each point, which leaves a band of grass
        // showing along the top.
        b.Fill(Svg("M0 134Q330 84 667 110T1334 118V750H0Z"), Tone(0x6c4638), Tone(0x2a1a38));
        for (int i = 0; i < 90; i++) b.Fill(Oval(i * 397 % Width, 160 + i * 151 % 580, 9 + i % 4 * 5, 5 + i % 3 * 3), Outline.Fade(.18f));
    })];

    /// <summary>One cave for each difficulty, at the position that the design table gives its marker.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Overview() => [Drawn("SecretMap/Parts/overview", Width, Height, 1, b =>
    {
        // Three separate stretches of tunnel. Their ends, apart from the mouth at the top, lie
        // inside the caves, which are painted later and cover them.
        var shaft = Svg("M760 124Q760 210 600 222M480 270Q520 380 680 392M800 440Q780 560 620 566");
        b.Line(shaft, Outline, 46);
        b.Line(shaft, Tone(0x8c6848), 38);
        b.Line(shaft, Candle.Fade(.25f), 14);
        foreach (var (hall, x, y, left, right) in new[]
        {
            (All[0], 417f, 225f, "storage_barrels", "deco_candles"), (All[3], 837f, 385f, "deco_knight", "deco_globe"), (All[8], 477f, 550f, "deco_dragon_egg", "deco_treasure"),
        })
        {
            // T mirrors the previous control point, (x - 240, y - 86), to (x + 240, y - 86), so
            // the roof is symmetrical around x.
            var cave = Svg($"M{x - 230} {y + 56}Q{x - 240} {y - 86} {x} {y - 86}T{x + 230} {y + 56}Q{x} {y + 92} {x - 230} {y + 56}Z");
            b.Fill(cave, Tone(hall.WallColour).Shaded(.3f), Tone(hall.WallColour).Lit(.15f));
            b.Line(cave, Outline, 5);
            b.Halo(Candle.Fade(.4f), x, y, 190);
            b.StandThing(Decor(left), x - 160, y + 58, 100);
            b.StandThing(Decor(right), x + 160, y + 58, 96);
        }
        // Stands at 760, where the shaft begins, and comes last so that it covers the tunnel's
        // mouth.
        b.StandThing(DungeonPlaces.Gate, 760, 142, 84);
    })];
}

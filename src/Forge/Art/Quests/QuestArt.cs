/*
 * Sets out the scenery of the quests as data and turns it into painted backgrounds. Each land
 * gives four colours, for the top of the sky, the low sky, the hills and the ground, and callbacks
 * that add its props, sky and lights. Building the tables draws nothing: Pictures pairs each
 * land's Paint with a picture name, and Paint, once called, runs the sky, Above, the modelled
 * Things with the meadow, and then Glow. The hill and ground colours also seed QuestLand's
 * scatter, so a new shade of either moves the clouds, and a new hill colour changes the hills'
 * heights too.
 */
namespace Morvex.Forge.Art;

/// <summary>The lands that quests lead to, and the places where teams leave and come home.</summary>
static class QuestArt
{
    /// <summary>
    /// The callbacks read these paints when a land is painted, so one change here recolours the
    /// props that name it: Oak serves the geese's meadow, the grumbling wood and the road. The
    /// finished shade differs from the value here. QuestLand first moves a prop's corners towards
    /// the low sky's colour with distance, by .36 - .36 * exp(z / 50), which is 0 at the viewer and
    /// about .18 at 35 units. Its colour matrix then multiplies by Light, raises the contrast and
    /// adds a tint of the upper sky. Judge a new value in a finished picture.
    /// </summary>
    static readonly Paint Oak = 0x6da844, DarkOak = 0x4a8a4c, Cream = 0xf3dfba, Plum = 0x86549a, Teal = 0x3f9a8e, Red = 0xd0523f;

    /// <summary>The land of each quest, in the order of the quests.</summary>
    static readonly QuestLand[] Lands =
    [
        new(0x9a8ad0, 0xffdca0, 0x9aa868, 0xa8b850, Flowers: 0xffffff, Above: b => b.Sun(470, 104, 20), Things: m => m                  // the geese's meadow
            .Put(t => t.Tree(Oak), 130, 174, .36, 170, 172, .3, 560, 174, .34)
            .Put(t => t.FrowningOak(Oak), 40, 196, 1.3)
            .Put(LandProps.Goose, 590, 198, -.9, 520, 180, .4, 214, 180, -.36, 470, 330, -1.6, 380, 316, 1.1)),
        new(0x6a64a8, 0xf8c890, 0x4a7a58, 0x6f9a48, Flowers: 0xffd966, Things: m => m                                                  // the grumbling wood
            .Put(t => t.Tree(DarkOak), 100, 174, .6, 176, 172, .7, 270, 173, .52, 350, 172, .72, 450, 174, .56, 540, 173, .7)
            .Put(t => t.FrowningOak(Oak), 36, 206, 1.6, 606, 202, 1.5, 206, 182, .8, 440, 182, -.84)),
        new(0xa882c4, 0xffcf98, 0x98a060, 0xa8b050, Flowers: 0xffffff, Above: b => b.Sun(150, 108, 21), Things: m => m                  // the bandits' picnic
            .Put(LandProps.Tent(Red), 300, 176, .6, 390, 175, .5)
            .Put(t => t.FrowningOak(DarkOak), 598, 198, 1.4)
            .Put(LandProps.Tent(Teal), 50, 196, 1.5)
            .Put(LandProps.Blanket, 500, 186, .6, 190, 322, 1.9, 470, 304, -1.5)),
        new(0x8f94dc, 0xffd8d8, 0x88c8a8, 0x84c48c, Flowers: 0xff9fc0, Above: b => b.Sun(520, 96, 18), Things: m => m                   // the gardens
            .Put(LandProps.Hedge, 110, 176, .8, 200, 176, .8, 440, 176, .8, 530, 176, .8)
            .Put(LandProps.Arch, 320, 180, .95)
            .Put(LandProps.Topiary, 34, 204, 1.45, 606, 204, 1.45, 252, 180, .7, 388, 180, .7)),
        new(0x5f7fa8, 0xe0e8b0, 0x5f9f88, 0x5f9a70, Things: m => m                                                                     // the swamp
            .Put(LandProps.Willow, 170, 175, .7, 330, 174, .84, 470, 175, .64, 34, 202, 1.6, 606, 200, -1.5)
            .Put(LandProps.Pond, 400, 184, .6, 190, 300, 1.6, 480, 284, -1.2)
            .Put(LandProps.Doormat, 250, 184, .8, 340, 326, 1.7, 560, 330, 1.5)),
        new(0x7f8fdc, 0xffd8c0, 0xd8a0b8, 0x98c488, Flowers: 0xffffff, Above: b => b.Sun(330, 112, 20), Things: m => m                  // the griffins' heights
            .Put(LandProps.Crag, 160, 176, .6, 240, 175, -.44, 420, 175, .5, 506, 177, -.7, 36, 206, 1.05, 606, 206, -.98)),
        new(0x1f1c48, 0x3f5aa0, 0x5a6a98, 0x7480a4, Light: 0xa0b4e4, Grass: 0, Clouds: 0, Above: b => b.Stalactites(), Things: m => m                        // the caverns
            .Put(LandProps.Glowcap, 150, 176, .6, 260, 174, .4, 380, 175, .74, 490, 176, .5, 40, 202, 1.5, 600, 200, 1.35, 140, 326, 1, 186, 334, .6, 480, 316, .8),
            Glow: b => { foreach (var (x, y, r) in new[] { (40, 150, 110), (600, 150, 100), (150, 154, 46), (380, 148, 54), (490, 158, 38), (140, 290, 70), (480, 290, 60) }) b.Halo(x, y, r, 0x5fd0ff, .5f); }),
        new(0x6a78c4, 0xffd8dc, 0xb0b8e8, 0xd4def8, Grass: 40, Things: m => m                                                                     // the slipper
            .Put(LandProps.SlipperPeak, 330, 173, .76)
            .Put(LandProps.SnowyPine, 92, 182, .76, 548, 182, .7, 32, 204, 1.4, 610, 204, 1.3, 130, 336, 1, 520, 332, .9)),
        new(0x4f5fb0, 0xd8d0f8, 0x98b0e0, 0xc0d6f4, Grass: 40, Stars: true, Things: m => m                                                        // the bathhouse
            .Put(LandProps.House(0xa8d8e8, 0xf4f8ff), 320, 180, 1.1)
            .Put(LandProps.SnowyPine, 190, 176, .64, 450, 176, .7)
            .Put(LandProps.FrozenTub, 42, 200, 1.5, 598, 200, -1.4, 170, 338, 1.1, 480, 332, -.9),
            Glow: b => b.Halo(320, 140, 70, 0xffc870, .45f)),
        new(0x1c1a48, 0x7a5fb0, 0x6a68a0, 0x8480b0, Grass: 110, Light: 0xd8ccf4, Stars: true, Above: b => b.Eclipse(450, 84, 25), Things: m => m    // the observatory
            .Put(LandProps.Dome, 290, 178, .9, 160, 175, .5, 530, 175, -.46, 30, 202, 1.3, 612, 202, -1.25),
            Glow: b => { b.Halo(290, 160, 56, 0xffc870, .5f); b.Halo(36, 170, 70, 0xffc870, .45f); b.Halo(606, 170, 70, 0xffc870, .45f); }),
        new(0x34245c, 0xf09068, 0x8a5a74, 0x9c7484, Grass: 90, Stars: true, Things: m => m                                                        // the laundry
            .Put(LandProps.BurningLine, 220, 177, .64, 420, 176, -.7, 36, 204, 1.25, 608, 202, 1.2)
            .Put(LandProps.Flame, 160, 316, 2, 470, 326, 2.4),
            Glow: b => { foreach (var (x, y, r) in new[] { (36, 124, 110), (608, 124, 110), (220, 136, 54), (420, 136, 54), (160, 296, 70), (470, 300, 84) }) b.Halo(x, y, r, 0xff8a3c, .5f); }),
        new(0x241c54, 0xe888a0, 0xa880c0, 0xd8b8e8, Grass: 0, Stars: true, Things: m => m                                                        // the dragon's porch
            .Put(LandProps.Porch, 320, 178, .62)
            .Put(LandProps.CloudBank(1), 34, 202, 1.9, 606, 202, -2, 130, 330, 2, 520, 336, -2.2, 190, 176, .7, 470, 176, .8)
            .Put(LandProps.Doormat, 320, 316, 2),
            Glow: b => b.Halo(320, 130, 80, 0xffc870, .45f)),
    ];

    /// <summary>The way out of town.</summary>
    static readonly QuestLand Road = new(0x8a7cc8, 0xffd4a0, 0x98a468, 0xa0ac50, Flowers: 0xffffff, Above: b => b.Sun(400, 112, 20), Things: m => m
        .Put(LandProps.House(Cream, Plum), 110, 176, .6).Put(LandProps.House(Cream, Teal), 180, 175, .46)
        .Put(LandProps.Signpost, 594, 200, 1.5).Put(t => t.Tree(Oak), 36, 200, 1.4));

    /// <summary>The camp before the raid's battle.</summary>
    static readonly QuestLand Field = new(0x4a2c60, 0xf09868, 0x8a6070, 0x9a8468, Light: 0xffdcd0, Above: b => b.Sun(320, 122, 26), Things: m => m
        .Put(LandProps.Tent(Red), 150, 177, .66, 490, 177, .74).Put(LandProps.Tent(Teal), 210, 175, .44, 430, 175, .46)
        .Put(LandProps.Pennant(0xf6c64b), 250, 178, .5, 390, 178, .5).Put(LandProps.Pennant(Red), 16, 210, 1.3).Put(LandProps.Pennant(Teal), 560, 210, 1.3));

    /// <summary>
    /// A land's place in Lands decides its file: index 0 becomes QuestBG1 and index 11 becomes
    /// QuestBG12. Inserting or moving a land therefore renames others, and they stop matching the
    /// order of the quests. Paint is passed as a method, not called, so listing the pictures paints
    /// nothing yet. Road and Field lie outside the table and keep fixed names. Dusk has no land: it
    /// is a plain gradient of 32 by 18, the same 16:9 shape as the page of 640 by 360.
    /// QuestLand.Tone adds the opaque alpha that a bare rgb value lacks.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Pictures(string content) =>
    [
        .. Lands.Select((land, i) => PictureArt.Drawing(content, $"QuestBackground/QuestBG{i + 1}", land.Paint)),
        PictureArt.Drawing(content, "QuestBackground/Road", Road.Paint),
        PictureArt.Drawing(content, "QuestBackground/Field", Field.Paint),
        PictureArt.Drawing(content, "QuestBackground/Dusk", kit => kit.Draw(32, 18, b => b.Fill(Brush.Box(0, 0, 32, 18, 0), QuestLand.Tone(0x2e2650), QuestLand.Tone(0xb0747c)))),
    ];
}

namespace Morvex.Forge.Art;

/// The lands that quests lead to, and the places where teams leave and come home.
static class QuestArt
{
    const uint Oak = 0x6da844, DarkOak = 0x4a8a4c, Cream = 0xf3dfba, Plum = 0x86549a, Teal = 0x3f9a8e, Red = 0xd0523f;

    /// In the order of the quests.
    static readonly QuestLand[] Lands =
    [
        new(0x9a8ad0, 0xffdca0, 0xb8b868, 0xe0c860,                                                          // the geese's meadow
            Far: b => { b.Put(LandProps.Sun, 470, 108, 1); b.Put(t => t.Tree(Oak), 130, 168, .4f, 170, 166, .3f, 560, 168, .36f); },
            Near: b =>
            {
                b.Put(t => t.FrowningOak(Oak), 34, 200, 1.15f);
                b.Put(LandProps.Goose, 596, 196, -1, 330, 180, .55f, 470, 344, -1.7f, 400, 330, 1.2f);
                b.Put(t => t.Flowers(0xffffff), 120, 300, 1.6f, 230, 332, 1.9f, 560, 282, 1.4f, 620, 226, 1, 250, 184, .7f);
            }),
        new(0x6a64a8, 0xf8c890, 0x5a8a60, 0x9ab054,                                                          // the grumbling wood
            Far: b => b.Put(t => t.Tree(DarkOak), 100, 170, .7f, 190, 168, .8f, 270, 168, .62f, 360, 168, .84f, 450, 168, .66f, 530, 170, .8f),
            Near: b =>
            {
                b.Put(t => t.FrowningOak(Oak), 30, 216, 1.5f, 612, 212, 1.4f, 226, 182, .9f, 420, 182, .95f);
                b.Put(t => t.Flowers(0xffd966), 140, 312, 1.7f, 480, 326, 1.9f);
            }),
        new(0xa882c4, 0xffcf98, 0xa8a860, 0xc8c060,                                                          // the bandits' picnic
            Far: b => { b.Put(LandProps.Sun, 150, 112, .9f); b.Put(t => t.Tent(Red), 300, 170, .7f, 400, 170, .55f); },
            Near: b =>
            {
                b.Put(t => t.FrowningOak(DarkOak), 606, 200, 1.2f);
                b.Put(t => t.Tent(Teal), 40, 196, 1.15f);
                b.Put(LandProps.Blanket, 200, 320, 1.8f, 470, 300, -1.4f, 500, 186, .6f);
            }),
        new(0x8f94dc, 0xffd8d8, 0x88c8a8, 0x8fd0a0,                                                          // the gardens
            Far: b => { b.Put(LandProps.Sun, 520, 100, .8f); b.Put(LandProps.Hedge, 110, 172, .9f, 200, 170, .9f, 440, 170, .9f, 530, 172, .9f); },
            Near: b =>
            {
                b.Put(LandProps.Arch, 320, 176, 1.1f);
                b.Put(LandProps.Topiary, 26, 210, 1.35f, 614, 210, 1.35f, 256, 176, .7f, 384, 176, .7f);
                b.Put(t => t.Flowers(0xff9fc0), 110, 306, 1.8f, 230, 332, 2, 420, 328, 2, 540, 300, 1.7f);
            }),
        new(0x5f7fa8, 0xe0e8b0, 0x5f9f88, 0x6aa880,                                                          // the swamp
            Far: b => b.Put(LandProps.Willow, 170, 170, .7f, 330, 168, .9f, 470, 170, .64f),
            Near: b =>
            {
                b.Put(LandProps.Willow, 24, 206, 1.35f, 620, 204, -1.25f);
                b.Put(LandProps.Pond, 190, 306, 1.7f, 480, 290, -1.2f, 400, 182, .5f);
                b.Put(LandProps.Doormat, 340, 330, 1.7f, 560, 332, 1.5f, 250, 184, .7f);
            }),
        new(0x7f8fdc, 0xffd8c0, 0xd8a0b8, 0x98cca0,                                                          // the griffins' heights
            Far: b => { b.Put(LandProps.Sun, 330, 116, 1); b.Put(LandProps.Crag, 160, 172, .8f, 240, 170, -.55f, 420, 170, .66f, 500, 172, -.9f); },
            Near: b =>
            {
                b.Put(LandProps.Crag, 28, 212, 1.3f, 618, 214, -1.15f);
                b.Put(t => t.Flowers(0xffffff), 180, 318, 1.8f, 470, 304, 1.6f);
            }),
        new(0x1f1c48, 0x3f5aa0, 0x34407c, 0x4a5a9c,                                                          // the caverns
            Far: b => { b.Stalactites(); b.Put(LandProps.Glowcap, 150, 170, .7f, 260, 168, .45f, 380, 168, .9f, 490, 170, .55f); },
            Near: b => b.Put(LandProps.Glowcap, 28, 208, 1.5f, 612, 206, 1.3f, 140, 330, .9f, 176, 338, .55f, 480, 320, .75f)),
        new(0x6a78c4, 0xffd8dc, 0xb0b8e8, 0xd0dcf8,                                                          // the slipper
            Far: b => b.Put(LandProps.SlipperPeak, 330, 172, 1.1f),
            Near: b => b.Put(LandProps.SnowyPine, 26, 210, 1.4f, 92, 180, .8f, 616, 212, 1.3f, 548, 180, .7f, 130, 340, 1, 520, 336, .85f)),
        new(0x4f5fb0, 0xd8d0f8, 0x98b0e0, 0xbcd8f4,                                                          // the bathhouse
            Far: b => { b.Put(t => t.House(0xa8d8e8, 0xeef4ff), 320, 172, 1.35f); b.Put(LandProps.SnowyPine, 190, 170, .7f, 450, 170, .8f); },
            Near: b => b.Put(LandProps.FrozenTub, 36, 204, 1.2f, 606, 204, -1.1f, 170, 344, 1, 480, 336, -.85f),
            Stars: true),
        new(0x1c1a48, 0x7a5fb0, 0x3f3f84, 0x5a54a0,                                                          // the observatory
            Far: b => { b.Put(LandProps.Eclipse, 440, 92, 1); b.Put(LandProps.Dome, 290, 172, 1.05f, 160, 172, .55f, 520, 172, -.5f); },
            Near: b => b.Put(LandProps.Dome, 20, 206, 1.15f, 626, 206, -1.1f),
            Stars: true),
        new(0x34245c, 0xf09068, 0x7a4070, 0x8a5478,                                                          // the laundry
            Far: b => b.Put(LandProps.BurningLine, 220, 170, .8f, 420, 170, -.95f),
            Near: b => { b.Put(LandProps.BurningLine, 20, 206, 1.2f, 630, 206, 1.15f); b.Put(LandProps.Flame, 160, 320, 1.5f, 470, 330, 1.8f); },
            Stars: true),
        new(0x241c54, 0xe888a0, 0xa880c0, 0xd8b8e8,                                                          // the dragon's porch
            Far: b => b.Put(LandProps.Porch, 320, 158, 1.1f),
            Near: b =>
            {
                b.Put(t => t.Cloud(QuestLand.Tone(0xf8e8ff)), 30, 196, 1.7f, 610, 200, -1.8f, 130, 330, 2.2f, 520, 340, -2.4f);
                b.Put(LandProps.Doormat, 320, 316, 2);
            },
            Stars: true),
    ];

    /// The way out of town.
    static readonly QuestLand Road = new(0x8a7cc8, 0xffd4a0, 0xa0a868, 0xb8b860,
        Far: b => { b.Put(LandProps.Sun, 400, 116, 1); b.Put(t => t.House(Cream, Plum), 110, 170, .6f); b.Put(t => t.House(Cream, Teal), 180, 170, .45f); },
        Near: b => { b.Put(LandProps.Signpost, 600, 204, 1.2f); b.Put(t => t.Tree(Oak), 26, 204, 1.2f); });

    /// The camp before the raid's battle.
    static readonly QuestLand Field = new(0x4a2c60, 0xf09868, 0x7a4a68, 0x8a7050,
        Far: b => { b.Put(LandProps.Sun, 320, 128, 1.2f); b.Put(t => t.Tent(Red), 150, 170, .7f, 480, 170, .8f); b.Put(t => t.Pennant(0xffd966), 230, 170, .6f, 410, 170, .6f); },
        Near: b => { b.Put(t => t.Pennant(Red), 14, 220, 1.3f); b.Put(t => t.Pennant(Teal), 626, 220, -1.3f); });

    /// The inn's yard, when the lamps are lit. A result's team stands lower than one that sets out.
    static readonly QuestLand Camp = new(0x2c2458, 0xb8709c, 0x4a3f78, 0x6a5a70,
        Far: b => { b.Put(t => t.House(0xc8a898, Plum), 150, 172, .6f, 560, 172, .5f); b.Put(t => t.House(0xc8a898, Teal), 490, 172, .66f); },
        Near: b =>
        {
            b.Put(t => t.House(Cream, Red), 40, 214, 1.4f);
            b.Put(t => t.Tree(0x3f6a58), 616, 214, 1.35f);
            b.Put(LandProps.Lanterns, -90, -2, 1, 410, -2, 1);
            b.Put(LandProps.Campfire, 598, 316, 1.3f);
        },
        Stars: true);

    [Recipes]
    static IEnumerable<ArtItem> Pictures(string content) =>
    [
        .. Lands.Select((land, i) => PictureArt.Drawing(content, $"QuestBackground/QuestBG{i + 1}", land.Paint)),
        PictureArt.Drawing(content, "QuestBackground/Road", Road.Paint),
        PictureArt.Drawing(content, "QuestBackground/Field", Field.Paint),
        PictureArt.Drawing(content, "QuestBackground/Camp", Camp.Paint),
    ];
}

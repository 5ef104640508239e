/*
 * Draws the raid's battlefield, two frames for pictures of supplies, and the sound of a hit. The
 * battlefield is painted from back to front: sky, sun, storm clouds, far hills, camp, palisade and
 * foreground, so the order of the calls decides what covers what. Each recipe hands over a drawing
 * or sound callback together with its name.
 */
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>The battlefield of the raids, and their sounds.</summary>
static class RaidArt
{
    const float Width = 660, Height = 260;

    static SKColor Tone(uint rgb) => new(0xff000000 | rgb);

    /// <summary>
    /// Stands on `foot` and scales with `size`: the cloth rises by size and spreads .8 of it to
    /// each side, and the pole reaches 1.35. At size 34 and foot 186, the cloth's peak is at y =
    /// 152.
    /// </summary>
    static void Tent(Brush b, float x, float foot, float size, SKColor cloth)
    {
        b.Line(Svg($"M{x} {foot - size}v{-size * .35f}"), Tone(0x3a2a30), 1.5f);
        b.Fill(Svg($"M{x} {foot - size * 1.35f}l{size * .3f} {size * .1f}l{-size * .3f} {size * .1f}Z"), Tone(0xf6be42));
        b.Fill(Svg($"M{x} {foot - size}L{x + size * .8f} {foot}H{x - size * .8f}Z"), cloth.Lit(.25f), cloth.Shaded(.3f));
        b.Fill(Svg($"M{x} {foot - size * .6f}L{x + size * .22f} {foot}H{x - size * .22f}Z"), Tone(0xffd878));
    }

    /// <summary>The faction's camp lies in the last light, the enemy has brought his own weather.</summary>
    static byte[] Field(Kit kit) => kit.Draw(Width, Height, b =>
    {
        // The clip must come first, because it only rounds the corners of what is drawn after it.
        b.Canvas.ClipPath(Box(0, 0, Width, Height, 10), SKClipOperation.Intersect, true);
        b.Fill(Box(0, 0, Width, Height, 0), Tone(0x43306e), Tone(0xffb070));
        // Goes from the widest disc, radius 122, down to 34, so the faint halos add up towards the
        // middle and the bright sun lands on top.
        for (int ring = 4; ring >= 0; ring--) b.Fill(Disc(300, 160, 34 + ring * 22), Tone(0xfff0c0).Fade(ring == 0 ? .9f : .1f));
        for (int i = 0; i < 9; i++) b.Fill(Disc(400 + i * 34, 6 + i % 3 * 14, 36 + i % 2 * 10), Tone(0x3a2850).Fade(.75f), Tone(0x5c3a64).Fade(.75f));
        b.Fill(Svg("M0 168Q110 120 250 166T470 156T660 140V260H0Z"), Tone(0x8a5a8c), Tone(0x5c4078));
        b.Fill(Svg("M0 186Q150 166 330 190T660 180V260H0Z"), Tone(0x7fa058), Tone(0x3f6a48));
        foreach (var (x, foot, size) in new[] { (30, 186, 34), (236, 186, 26), (188, 190, 36) }) Tent(b, x, foot, size, Tone(0xf0d9ae));
        for (int i = 0; i < 9; i++) b.Fill(Svg($"M{590 + i * 9} 190v{-22 - i % 3 * 5}l4 -7l4 7V190Z"), Tone(0x5a3526), Tone(0x3a2a30));
        b.Fill(Svg("M0 222Q330 196 660 222V260H0Z"), Tone(0x5f8a4c), Tone(0x2c4a3c));
        b.Solid(Box(128, 44, 8, 180, 4), kit.Color["honey"], 2, 1.5f); // the pole for the banner
        // The remainders scatter the grass the same way each time. Tuft 7 stands at x = 679 % 650
        // = 29 and y = 204 + 161 % 50 = 215.
        for (int i = 0; i < 26; i++) b.Line(Svg($"M{i * 97 % 650} {204 + i * 23 % 50}l2 -6m4 6l1 -5"), Tone(0xa8cc70).Fade(.6f), 1.6f);
    });

    [Recipes]
    static IEnumerable<ArtItem> Fields(string content) => [PictureArt.Drawing(content, "UI/EvilWar/field", Field)];

    /// <summary>Two frames around a picture of supplies: the dark groove, and the gold that lights it.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Frames(string content) =>
    [
        PictureArt.Drawing(content, "UI/EvilWar/groove", kit => kit.Draw(260, 181, b =>
        {
            b.Fill(Box(6.5f, 6.5f, 247, 168, 18), kit.Color["night"]);
            // A line of 12 centred on a box inset by 6.5 spans .5 to 12.5, so it just fits the
            // picture's edge.
            b.Line(Box(6.5f, 6.5f, 247, 168, 18), kit.Ink, 12);
        })),
        PictureArt.Drawing(content, "UI/EvilWar/groove_lit", kit => kit.Draw(260, 181, b =>
        {
            // Uses the groove's box and picture size so that the two line up, but a width of 8
            // leaves 2 of the dark groove on either side.
            b.Line(Box(6.5f, 6.5f, 247, 168, 18), kit.Color["amber"], 8);
            b.Line(Box(6.5f, 6f, 247, 168, 18), kit.Color["gold"].Lit(), 3.5f);
        })),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Sounds() =>
    [
        SoundArt.Effect("sound_raid_hit.wav", .4f, -21, m =>
        {
            m.Drum(0, .35f);
            m.Block(0, .7f, 0);
            m.Glide(.03f, .2f, 520, 240, .45f);
        }),
    ];
}

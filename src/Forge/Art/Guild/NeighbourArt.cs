using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>Portraits of the wind-up keepers. Their frame has a winding key, so that nobody takes them for people.</summary>
static class NeighbourArt
{
    sealed record Look(string Metal, string Ground, float Round, string Hat);

    static readonly Look[] Looks =
    [
        new("steel", "teal", 9, ""), new("gold", "violet", 18, "hat"), new("honey", "sky", 12, "herb"), new("mint", "rose", 20, "crown"),
        new("rose", "plum", 8, "bell"), new("sky", "amber", 16, "star"), new("cream", "leaf", 11, "flame"), new("amber", "slate", 21, "music"),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Portraits(string content) =>
    [
        .. Looks.Select((look, i) => PictureArt.Drawing(content, $"AvatarIcon/center_windup_{i + 1}", kit => Portrait(kit, look, winks: i % 3 == 2))),
        PictureArt.Drawing(content, "AvatarIcon/border_windup", Frame),
    ];

    static byte[] Portrait(Kit kit, Look look, bool winks) => kit.Draw(80, 80, b =>
    {
        var (metal, ground) = (kit.Color[look.Metal], kit.Color[look.Ground]);
        b.Canvas.ClipPath(Disc(40, 40, 40), SKClipOperation.Intersect, true);
        b.Fill(Disc(40, 40, 41), ground.Lit(.3f), ground.Shaded(.3f));
        b.Solid(Box(18, 66, 44, 26, 10), metal.Shaded(.2f));                    // shoulders
        b.Solid(Box(9, 38, 62, 13, 4), kit.Color["slate"]);                     // ears
        b.Solid(Box(15, 23, 50, 44, look.Round), metal, 2.5f);                  // head
        b.Fill(Box(21, 33, 38, 17, 8.5f), kit.Ink);                             // visor
        b.Fill(Disc(31, 41.5f, 4.5f), kit.Color["mint"]);                       // eyes
        b.Fill(winks ? Box(44, 40, 10, 3.5f, 1.7f) : Disc(49, 41.5f, 4.5f), kit.Color["mint"]);
        b.Line(Svg("M33 56Q40 62 47 56"), kit.Ink, 2.6f);                       // smile
        if (look.Hat != "") kit.Sign(b, look.Hat, 40, 16, 26);
        else b.Solid(Disc(40, 17, 5.5f), kit.Color["red"]);                     // lamp
    });

    static byte[] Frame(Kit kit) => kit.Draw(96, 96, b =>
    {
        using var ring = Disc(48, 48, 40).Op(Disc(48, 48, 31), SKPathOp.Difference)!;
        b.Solid(ring, kit.Color["steel"], 2.5f);
        for (int i = 0; i < 8; i++) b.Fill(Disc(48 + 35.5f * MathF.Cos(i * MathF.Tau / 8), 48 + 35.5f * MathF.Sin(i * MathF.Tau / 8), 1.7f), kit.Color["plum"]);   // rivets
        b.Canvas.RotateDegrees(45, 48, 48);
        b.Solid(Box(44, 1, 8, 15, 2), kit.Color["amber"], 2, 1);                // shaft of the key
        foreach (int x in new[] { 40, 56 })                                     // its two bows
        {
            using var bow = Disc(x, 3, 8).Op(Disc(x, 3, 2.8f), SKPathOp.Difference)!;
            b.Solid(bow, kit.Color["gold"], 2.2f, 1.5f);
        }
    });
}

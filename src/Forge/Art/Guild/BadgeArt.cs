/*
 * Draws the five guild borders, the toplist medals and the guild hall picture as flat vector art.
 * A border is painted from back to front: wings, laurel, shield, ribbon and sign, with the rank
 * deciding which of them appear and in what colour. BothSides lets the paired ornaments be
 * described for the left half only, and relies on the 128 wide canvas having its middle at x = 64.
 */
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>The shields behind a guild's emblem. Each keeps the ornaments of the one before and adds its own.</summary>
static class BadgeArt
{
    /// <summary>
    /// Symmetrical about x = 64, like the field, so that it fits the mirrored ornaments.
    /// </summary>
    const string Shield = "M64 20Q84 30 102 26Q108 88 64 114Q20 88 26 26Q44 30 64 20Z";
    /// <summary>
    /// Lies 7 to 9 units inside the shield's outline; that margin is the visible rim. If one path
    /// changes, the other has to follow.
    /// </summary>
    const string Field = "M64 28Q81 36 95 34Q98 84 64 105Q30 84 33 34Q47 36 64 28Z";

    /// <summary>
    /// The position is the rank, counted from 0, and also the number in the file name. Border tests
    /// ranks by value, so a sixth entry would get the fallback choices: cream wings, green leaves,
    /// a red ribbon and a star.
    /// </summary>
    static readonly (string Rim, string Field)[] Ranks = [("honey", "teal"), ("steel", "leaf"), ("steel", "sky"), ("gold", "violet"), ("gold", "red")];

    [Recipes]
    static IEnumerable<ArtItem> Borders(string content) =>
        Ranks.Select((_, rank) => PictureArt.Drawing(content, $"FirmBadge/Border/FirmBorder-{rank}", kit => Border(kit, rank)));

    static byte[] Border(Kit kit, int rank) => kit.Draw(128, 128, b =>
    {
        var (rim, field) = (kit.Color[Ranks[rank].Rim], kit.Color[Ranks[rank].Field]);
        // Wings and laurel go before the shield, which hides their inner ends. Rank 0 gets
        // neither, rank 1 only the laurel, and rank 3 is the first with wings.
        if (rank >= 3) BothSides(b, () => Wing(b, kit.Color[rank == 4 ? "gold" : "cream"]));
        if (rank >= 1) BothSides(b, () => Laurel(b, kit.Color[rank == 4 ? "amber" : "leaf"]));
        b.Solid(Svg(Shield), rim, 3);
        b.Fill(Svg(Field), field.Lit(.12f), field.Shaded(.42f));
        b.Fill(Svg("M64 28Q47 36 33 34Q30 84 64 105Z"), SKColors.White.Fade(.12f));    // the lit half
        // Drawn after both fills so that the tint of the lit half does not dull the line.
        b.Line(Svg(Field), kit.Ink, 2);
        if (rank >= 2) Ribbon(b, kit.Color[rank == 4 ? "violet" : "red"]);
        if (rank >= 2) kit.Sign(b, rank == 4 ? "crown" : rank == 3 ? "gem" : "star", 64, rank == 4 ? 17 : 20, rank == 4 ? 38 : 26);
    });

    /// <summary>
    /// Runs the callback twice, the second time with x turned into 128 - x. The callback must
    /// therefore draw the left side and be repeatable.
    /// </summary>
    static void BothSides(Brush b, Action draw)
    {
        draw();
        // Without saving and restoring, all later drawing would be mirrored too.
        b.Canvas.Save();
        b.Canvas.Scale(-1, 1, 64, 0);
        draw();
        b.Canvas.Restore();
    }

    static void Wing(Brush b, SKColor color) => b.Solid(Svg("M34 34Q16 32 4 14Q0 32 10 40Q4 40 3 39Q6 53 17 55Q12 57 9 56Q16 70 34 68Z"), color, 2.5f, 2);

    static void Laurel(Brush b, SKColor color)
    {
        // Each leaf is drawn upright, 26 units long, and then turned about its own base point. The
        // growing angles, from -32 to -86 degrees, lay the leaves along the shield's lower edge.
        foreach (var (x, y, turn) in new[] { (29, 72, -32), (33, 86, -50), (41, 98, -68), (52, 108, -86) })
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(turn, x, y);
            b.Solid(Svg($"M{x} {y + 2}Q{x - 11} {y - 10} {x} {y - 24}Q{x + 11} {y - 10} {x} {y + 2}Z"), color, 2, 1.5f);
            b.Canvas.Restore();
        }
    }

    static void Ribbon(Brush b, SKColor color)
    {
        // The tails reach in to x = 44 and the band starts at 37, so the band must come second to
        // cover the joint.
        BothSides(b, () => b.Solid(Svg("M42 103L22 102L29 111L24 121L44 119Z"), color.Shaded(.25f), 2.2f, 1));
        b.Solid(Svg("M37 99Q64 108 91 99V114Q64 123 37 114Z"), color, 2.2f, 1.5f);
    }

    /// <summary>Medals for the first three places of a toplist.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Medals(string content) =>
        new[] { "gold", "steel", "honey" }.Select((metal, i) => PictureArt.Drawing(content, $"UI/Firm/medal_{i + 1}", kit => kit.Draw(64, 64, b =>
        {
            b.Solid(Svg("M22 34L12 58L22 55L27 62L34 38Z"), kit.Color["red"], 2, 1);
            b.Solid(Svg("M42 34L52 58L42 55L37 62L30 38Z"), kit.Color["red"], 2, 1);
            b.Solid(Disc(32, 26, 23), kit.Color[metal], 2.5f);
            b.Line(Disc(32, 26, 17), kit.Color[metal].Shaded(.3f), 2);
        })));

    /// <summary>A hall decorated with banners: the general picture for guilds.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Hall(string content) =>
    [
        PictureArt.Drawing(content, "UI/Firm/banners", kit => kit.Draw(300, 200, b =>
        {
            b.Solid(Box(8, 12, 284, 12, 6), kit.Color["honey"], 2.5f);
            // The middle banner is last because it overlaps its neighbours: it spans 96 to 204,
            // while the left one ends at 100 and the right one starts at 200.
            foreach (var (x, height, cloth, sign) in new[] { (58, 140, "teal", "anvil"), (242, 140, "violet", "potion"), (150, 176, "red", "friends") })
            {
                // Whole-number division: a height of 140 gives 42, and 176 gives 54.
                int half = height / 3 - 4;
                b.Solid(Svg($"M{x - half} 18H{x + half}V{height - 8}L{x} {height + 18}L{x - half} {height - 8}Z"), kit.Color[cloth], 3);
                b.Line(Svg($"M{x - half + 9} 24V{height - 13}L{x} {height + 7}L{x + half - 9} {height - 13}V24"), kit.Color["gold"], 3);
                kit.Sign(b, sign, x, height * .56f, half * 1.45f);
            }
        })),
    ];
}

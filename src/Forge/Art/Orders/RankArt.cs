/*
 * Supplies three ranking medals, drawn flat with the kit, and one trophy cup, built as a sculpture
 * and photographed. Each recipe method pairs a picture path with a callback that makes the
 * picture.
 */
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>The medals of the first three places; the row writes the number on them.</summary>
static class RankArt
{
    /// <summary>
    /// The position in the list gives the place: index 0 becomes medal_1, so swapping two pairs
    /// swaps the medals of two places.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Medals(string content) => new[] { ("gold", "red"), ("steel", "sky"), ("honey", "leaf") }
        .Select((paints, i) => PictureArt.Drawing(content, $"UI/Rank/medal_{i + 1}", kit => Medal(kit, paints.Item1, paints.Item2)));

    [Recipes]
    static IEnumerable<ArtItem> Cup() => [PictureArt.Photo("UI/Rank/fever_cup", 320, FeverCup, sparkle: true)];

    /// <summary>A cup on a plinth, and it is on fire.</summary>
    static void FeverCup(Sculpture m) => m
        .Box(Paints.Dark, .62, .2, .62)
        .Box(Paints.Gold, .3, .1, .02).At(0, .05, .31)
        .Lathe(Paints.Gold, [.24, .2, .08, .3, .07, .48, .34, .62, .42, 1.05], round: 1)
        .Tube(Paints.Gold, .04, [.38, .98, 0, .66, 1, 0, .58, .68, 0, .3, .64, 0]).Mirror()
        .Gem(Paints.Ruby, .1).At(0, .82, .38)
        .Repeat(3, i => m.Lathe(Paints.Flame, [.14, 0, .2, .12, .1, .34, 0, i == 1 ? .66 : .46], round: 1).At(i * .2 - .2, 1))
        .Lathe(Paints.Light, [.08, 0, .12, .1, 0, .36], round: 1).At(0, 1.02, .18)
        .Look(-14, 12);

    static byte[] Medal(Kit kit, string metal, string ribbon) => kit.Draw(52, 52, b =>
    {
        // Both ribbon tails come before the disc, which hides where they meet. The disc ends at y
        // 44 (26 + 18) and the tails at y 51, so 7 units hang below it.
        b.Solid(Svg("M14 32L6 47L14 46L18 51L26 36Z"), kit.Color[ribbon], 2, 1.5f);
        b.Solid(Svg("M38 32L46 47L38 46L34 51L26 36Z"), kit.Color[ribbon], 2, 1.5f);
        b.Solid(Disc(26, 26, 18), kit.Color[metal].Lit(.2f), 2.5f);
        b.Fill(Disc(26, 26, 13), kit.Color[metal].Shaded(.25f), kit.Color[metal]);
    });
}

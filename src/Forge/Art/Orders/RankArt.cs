using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// The medals of the first three places; the row writes the number on them.
static class RankArt
{
    [Recipes]
    static IEnumerable<ArtItem> Medals(string content) => new[] { ("gold", "red"), ("steel", "sky"), ("honey", "leaf") }
        .Select((paints, i) => PictureArt.Drawing(content, $"UI/Rank/medal_{i + 1}", kit => Medal(kit, paints.Item1, paints.Item2)));

    static byte[] Medal(Kit kit, string metal, string ribbon) => kit.Draw(52, 52, b =>
    {
        b.Solid(Svg("M14 32L6 47L14 46L18 51L26 36Z"), kit.Color[ribbon], 2, 1.5f);
        b.Solid(Svg("M38 32L46 47L38 46L34 51L26 36Z"), kit.Color[ribbon], 2, 1.5f);
        b.Solid(Disc(26, 26, 18), kit.Color[metal].Lit(.2f), 2.5f);
        b.Fill(Disc(26, 26, 13), kit.Color[metal].Shaded(.25f), kit.Color[metal]);
    });
}

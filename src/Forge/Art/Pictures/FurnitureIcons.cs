namespace Morvex.Forge.Art;

/// <summary>Icons of furniture that has a single level.</summary>
static class FurnitureIcons
{
    /// <summary>The large icon and the small one.</summary>
    public static ArtItem[] Of(Furnishing piece) =>
        PictureArt.Pair($"FurnituresIcons/{piece.Name}_1", 192, $"FurnituresIcons/Small/small_{piece.Name}_1", m => m.Group(() => piece.Build(m, Grade.Of(1))));
}

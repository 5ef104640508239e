namespace Morvex.Forge.Art;

public enum ArtKind { Picture, Model, Sound, Text }

/// One asset that is made by code. Inputs tell what its bytes depend on: files below the content folder,
/// and the version of the recipes. It can be made alone and on any thread, and is the same each time.
public sealed record ArtItem(string Path, ArtKind Kind, string[] Inputs, Func<byte[]> Make);

/// Everything that one sees and hears and nobody drew by hand, under the paths that the game asks for.
public static class ArtCatalog
{
    public static IEnumerable<ArtItem> All(string contentFolder) =>
    [
        .. InterfaceArt.Items(contentFolder),
        .. ModelArt.Items(),
        .. PictureArt.Items(contentFolder),
        .. SoundArt.Items(contentFolder),
    ];
}

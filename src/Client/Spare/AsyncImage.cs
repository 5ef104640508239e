namespace Morvex;

/// Loads its picture by itself.
public sealed class AsyncImage : Component
{
    public string PathImg = "";

    protected override void OnCreate()
    {
        if (PathImg != "" && Object.Get<Image>() is { } image)
            SystemUIHelper.UpdateSpriteAsync(image, PathImg);
    }
}

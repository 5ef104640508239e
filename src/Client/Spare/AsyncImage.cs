namespace Morvex;

/// <summary>Loads the picture at `PathImg` into the image on its object.</summary>
public sealed class AsyncImage : Component
{
    public string PathImg = "";

    protected override void OnCreate()
    {
        if (PathImg != "" && Object.Get<Image>() is { } image)
            SystemUIHelper.UpdateSpriteAsync(image, PathImg);
    }
}

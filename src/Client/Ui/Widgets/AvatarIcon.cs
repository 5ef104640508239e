namespace Morvex;

/// <summary>A player's portrait: a picture in a frame.</summary>
public sealed class AvatarIcon : Component
{
    public Image _imgFrame,
        _imgIcon;

    public void UpdateShow(string framePath, string picturePath)
    {
        Show(_imgFrame, framePath);
        Show(_imgIcon, picturePath);
    }

    /// <summary>Shows the portrait with these ids. An unknown id clears the picture, because list rows are reused.</summary>
    public void UpdateShow(int frameID, int pictureID) => UpdateShow(PathOf(frameID), PathOf(pictureID));

    /// <summary>Shows the player's own portrait.</summary>
    public void ShowMine() => UpdateShow(Me.DetailData.SelectingAvatarIconBorderID, Me.DetailData.SelectingAvatarIconCenterID);

    static string PathOf(int id) => ConfigCache.AvatarIconSourceArray.GetBySourceID(id)?.ResPath ?? "";

    static void Show(Image image, string path)
    {
        image.Enabled = path != "";
        if (image.Enabled)
            SystemUIHelper.UpdateSpriteAsync(image, path);
    }
}

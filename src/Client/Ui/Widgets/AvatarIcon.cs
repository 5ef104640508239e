namespace Morvex;

/// A player's portrait: a picture in a frame.
public sealed class AvatarIcon : Component
{
    public Image _imgFrame,
        _imgIcon;

    public void UpdateShow(string framePath, string picturePath)
    {
        Show(_imgFrame, framePath);
        Show(_imgIcon, picturePath);
    }

    /// Rows of lists are used again: an unknown id shows nothing, rather than whoever stood there before.
    public void UpdateShow(int frameID, int pictureID) => UpdateShow(PathOf(frameID), PathOf(pictureID));

    /// The player's own.
    public void ShowMine() => UpdateShow(Me.DetailData.SelectingAvatarIconBorderID, Me.DetailData.SelectingAvatarIconCenterID);

    static string PathOf(int id) => ConfigCache.AvatarIconSourceArray.GetBySourceID(id)?.ResPath ?? "";

    static void Show(Image image, string path)
    {
        image.Enabled = path != "";
        if (image.Enabled)
            SystemUIHelper.UpdateSpriteAsync(image, path);
    }
}

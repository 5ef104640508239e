namespace Morvex;

/// <summary>One line about a piece: a small picture and its words.</summary>
public sealed class FurnitureUsageDescCell : Component
{
    public Image icon;
    public Text info;

    public void Show(string picture, string words, bool grey = false)
    {
        info.Value = words;
        info.Alpha = grey ? 0.5f : 1;
        SystemUIHelper.UpdateSpriteAsync(icon, picture);
        SystemUIHelper.SetGray(icon, grey);
    }
}

namespace Morvex;

/// <summary>The tutorial's speech bubble, as wide as its text needs.</summary>
public sealed class DialogFrame : Component
{
    public Text DialogText;

    public void SetText(string text)
    {
        // keep the space next to the text
        Rect.SetWidth(Math.Min(387, 20 * text.Length) + Rect.Size.X - DialogText.Rect.Size.X);
        DialogText.Value = text;
    }
}

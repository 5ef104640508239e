namespace Morvex;

/// The tutorial's speech bubble, as wide as its text needs.
public sealed class DialogFrame : Component
{
    public Text DialogText;

    public void SetText(string text)
    {
        // what stands beside the words keeps its room
        Rect.SetWidth(Math.Min(387, 20 * text.Length) + Rect.Size.X - DialogText.Rect.Size.X);
        DialogText.Value = text;
    }
}

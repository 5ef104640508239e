namespace Morvex;

/// The tutorial's speech bubble, as wide as its text needs.
public sealed class DialogFrame : Component
{
    public Text DialogText;

    public void SetText(string text)
    {
        Rect.SetWidth(Math.Min(431, 20 * text.Length + 31));
        DialogText.Value = text;
    }
}

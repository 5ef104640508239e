namespace Morvex;

/// <summary>Helpers for text that players have typed.</summary>
public static class TypedText
{
    /// <summary>Replaces angle brackets, so that a player's text can't open a tag in a toast or a dialog.</summary>
    public static string Harmless(string typed) => typed.Replace('<', '‹').Replace('>', '›');

    /// <summary>Cuts a field's text to this width.</summary>
    public static void Limit(TextInput field, int width)
    {
        if (SystemUIHelper.getStringLength(field.Value) > width)
            field.Value = PanelName.CtrCut(field.Value, width);
    }

    /// <summary>Says why the text isn't sent. Then the field gets the focus, so that the player can change it.</summary>
    public static void Refuse(string why, TextInput? field = null, string detail = "") =>
        WindowWarning.Open(why, detail, true, () => field.Live()?.Focus());
}

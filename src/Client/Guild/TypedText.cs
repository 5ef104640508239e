namespace Morvex;

/// What players have typed, on its way to the screen.
public static class TypedText
{
    /// For toasts and dialogs, whose texts may carry tags: what a player wrote opens none.
    public static string Harmless(string typed) => typed.Replace('<', '‹').Replace('>', '›');

    /// Cuts what a field holds to a width.
    public static void Limit(TextInput field, int width)
    {
        if (SystemUIHelper.getStringLength(field.Value) > width)
            field.Value = PanelName.CtrCut(field.Value, width);
    }

    /// Says why it is not sent. Whoever has read it types something else into the field that is at fault.
    public static void Refuse(string why, TextInput? field = null, string detail = "") =>
        WindowWarning.Open(why, detail, true, () => field.Live()?.Focus());
}

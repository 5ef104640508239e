namespace Morvex;

// The answers to those who asked for a name.
public static partial class RouteTable
{
    /// For the panel that asked for the name.
    static void ShowCreatedRole(bool created, string name, bool male) =>
        UIManager.TryGetWindow<PanelName>()?.OnGetCreateRoleResult(created, name, male);

    /// For the dialog that asked for the change.
    static void ShowNameChange(ErrorType result)
    {
        if (UIManager.TryGetWindow<DialogChangePlayerName>() is not { } dialog)
            return;
        if (result == ErrorType.NoError)
            dialog.UpdateResult();
        else
            dialog.UpdateResult(result);
    }
}

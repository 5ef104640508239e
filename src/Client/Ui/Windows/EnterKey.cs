namespace Morvex;

/// Enter says yes to the topmost window. A control that has the focus comes first.
public sealed class EnterKey : Component
{
    readonly List<Button> buttons = [];

    protected override void OnUpdate(float seconds)
    {
        if (!World.Input.Pressed.Contains(Key.Enter))
            return;
        if (UIManager.Instance?.TopWindow?.WindowInst.Live() is { } top)
            Confirm(top);
    }

    /// The one button that the window is for, else its only one.
    void Confirm(SceneObject window)
    {
        buttons.Clear();
        window.GetAllBelow(buttons);
        var main = buttons.FindAll(static button => IsMain(button.Style));
        var yes =
            main.Count == 1 ? main[0]
            : main.Count == 0 && buttons.Count == 1 ? buttons[0]
            : null;
        if (yes is { Interactable: true })
            Pointer.Click(yes.Object);
    }

    static bool IsMain(string style) =>
        style.StartsWith("button.primary") || style.StartsWith("button.spend") || style.StartsWith("button.danger");
}

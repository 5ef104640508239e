namespace Morvex;

/// Enter presses a dialog's only button, and never one whose deed cannot be undone. A control that has the focus comes first.
public sealed class EnterKey : Component
{
    readonly List<Button> buttons = [];

    protected override void OnUpdate(float seconds)
    {
        if (!World.Input.Pressed.Contains(Key.Enter))
            return;
        if (WindowUpdater.Instance is { Open: true } dialog) // it stands above all windows
            Confirm(dialog._panelDialog);
        else if (UIManager.Instance?.TopWindow?.WindowInst.Live() is { } top && top.Get<Unasked>() is not { Unseen: true })
            Confirm(top);
    }

    /// Surfaces that merely take a tap count only where nothing looks like a button.
    void Confirm(SceneObject window)
    {
        buttons.Clear();
        window.GetAllBelow(buttons);
        if (buttons.Exists(static button => button.Style != ""))
            buttons.RemoveAll(static button => button.Style == "");
        if (buttons is [{ Interactable: true } only] && !only.IsFinal)
            Pointer.Click(only.Object);
    }
}

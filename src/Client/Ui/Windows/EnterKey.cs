namespace Morvex;

/// <summary>Makes Enter press a dialog's only button, unless its action can't be undone. A control with keyboard focus gets the key first.</summary>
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

    /// <summary>Presses the window's only button. Clickable areas without a button's style count only if there are no real buttons.</summary>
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

namespace Morvex.Engine;

public sealed class Button : Control, IPointerClick
{
    public Signal Click { get; } = new();

    /// What it answers, if it has served for other questions before: with the next one it is another button.
    public object? Question { get; set; }

    /// How far its children sink while it is pressed.
    public float Sink { get; set; } = 4;

    /// What it does cannot be undone, as its style says.
    public bool IsFinal => Style != "" && Styles.Instance.Find(Style).Final;

    /// Called by the pointer, by the tutorial and by tests alike.
    public void OnPointerClick(PointerEvent? e)
    {
        if (Interactable && Running)
            Click.Raise();
    }

    protected override void ShowLook()
    {
        base.ShowLook();
        var shift = Look == Look.Down ? new Vector2(0, -Sink) : default;
        for (int i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i].Transform is RectTransform child)
                child.Shift = shift;
    }

    protected internal override bool OnKey(Key key, InputState input)
    {
        // Enter confirms what was typed, so it comes by itself to many hands
        if (key != Key.Space && (key != Key.Enter || IsFinal))
            return false;
        if (!World.Keyboard.Repeats)
            Pointer.Click(Object);
        return true;
    }
}

namespace Morvex.Engine;

public sealed class Button : Control, IPointerClick
{
    public Signal Click { get; } = new();

    /// <summary>What a reused button currently stands for. When this changes, a quick second click is ignored, as meant for what it was before.</summary>
    public object? Question { get; set; }

    /// <summary>How far its children sink while it is pressed.</summary>
    public float Sink { get; set; } = 4;

    /// <summary>True if its style says that what it does can't be undone.</summary>
    public bool IsFinal => Style != "" && Styles.Instance.Find(Style).Final;

    /// <summary>Called by the pointer, by the tutorial and by tests alike.</summary>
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
        // players press Enter out of habit after typing, so it never works on a final button
        if (key != Key.Space && (key != Key.Enter || IsFinal))
            return false;
        if (!World.Keyboard.Repeats)
            Pointer.Click(Object);
        return true;
    }
}

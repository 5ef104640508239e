namespace Morvex.Engine;

public sealed class Button : Control, IPointerClick
{
    public Signal Click { get; } = new();

    /// <summary>
    /// What a reused button currently stands for. After this has changed, a quick second click is ignored, because it was meant for the old purpose.
    /// </summary>
    public object? Question { get; set; }

    /// <summary>How far the button's children move down while it is pressed.</summary>
    public float Sink { get; set; } = 4;

    /// <summary>True if the button's style marks its action as irreversible.</summary>
    public bool IsFinal => Style != "" && Styles.Instance.Find(Style).Final;

    /// <summary>Raises Click unless the button is off. The pointer, the tutorial and tests all call this.</summary>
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

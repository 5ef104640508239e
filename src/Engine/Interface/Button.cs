using System.Numerics;

namespace Morvex.Engine;

public sealed class Button : Control, IPointerClick, IUnhurried
{
    public Signal Click { get; } = new();

    /// What it answers, if it has served for other questions before: with the next one it is another button.
    public object? Question { get; set; }

    /// How far its children sink while it is pressed.
    public float Sink { get; set; } = 4;

    /// As its style says: what costs something, or cannot be taken back.
    public float Pause => Style == "" ? 0 : Styles.Instance.Find(Style).Pause;
    public float PauseThere => Style == "" ? 0 : Math.Max(Pause, Styles.Instance.Find(Style).PauseThere);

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
        if (key is not (Key.Enter or Key.Space))
            return false;
        if (!World.Keyboard.Repeats)
            Pointer.Click(Object);
        return true;
    }
}

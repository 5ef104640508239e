namespace Morvex.Engine;

public sealed class Slider : Control, IDrag
{
    [Copied]
    float min,
        max = 1,
        value;

    [Copied]
    bool wholeNumbers;

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = this.value;
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
        }
    }

    public bool WholeNumbers
    {
        get => wholeNumbers;
        set
        {
            wholeNumbers = value;
            Value = this.value;
        }
    }

    /// <summary>Always between Min and Max. A handler of Changed may set it again.</summary>
    public float Value
    {
        get => value;
        set
        {
            if (!Ready)
            {
                this.value = value;
                return;
            }
            float wanted = Fit(value),
                before = this.value;
            this.value = wanted;
            Place();
            if (wanted != before)
                Changed.Raise(wanted);
        }
    }

    /// <summary>0 at the left end, 1 at the right.</summary>
    public float Fraction => max > min ? (value - min) / (max - min) : 0;

    /// <summary>`Filled` is the bar that shows the value, `Knob` the handle; a template may lack either. Both are placed by their anchors.</summary>
    public RectTransform? Filled { get; set; }
    public RectTransform? Knob { get; set; }

    public Signal<float> Changed { get; } = new();

    float Fit(float wanted)
    {
        if (float.IsNaN(wanted))
            wanted = min;
        if (wholeNumbers)
            wanted = MathF.Round(wanted, MidpointRounding.AwayFromZero);
        return Math.Max(min, Math.Min(wanted, max));
    }

    void Place()
    {
        float at = Fraction;
        if (Filled.Live() is { } filled)
            (filled.AnchorMin, filled.AnchorMax) = (filled.AnchorMin with { X = 0 }, filled.AnchorMax with { X = at });
        if (Knob.Live() is { } knob)
            (knob.AnchorMin, knob.AnchorMax) = (knob.AnchorMin with { X = at }, knob.AnchorMax with { X = at });
    }

    protected internal override void OnFilled()
    {
        base.OnFilled();
        value = Fit(value);
        Place();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        value = Fit(value);
        Place();
    }

    public override void OnPointerDown(PointerEvent? e)
    {
        base.OnPointerDown(e);
        if (e != null)
            OnDrag(e);
    }

    public bool AtOnce => true;

    public void OnDrag(PointerEvent e)
    {
        if (!Interactable)
            return;
        var track = (Knob?.Parent as RectTransform ?? Filled?.Parent as RectTransform).Live() ?? Rect;
        var box = track.Box;
        if (box.Size.X > 0)
            Value = min + (max - min) * Math.Clamp((track.FromPixels(e.Position).X - box.Min.X) / box.Size.X, 0, 1);
    }

    protected internal override bool OnKey(Key key, InputState input)
    {
        float step = wholeNumbers ? 1 : (max - min) / 20;
        switch (key)
        {
            case Key.Left or Key.Down:
                Value -= step;
                return true;
            case Key.Right or Key.Up:
                Value += step;
                return true;
            case Key.Home:
                Value = min;
                return true;
            case Key.End:
                Value = max;
                return true;
            default:
                return false;
        }
    }
}

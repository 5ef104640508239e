namespace Morvex.Engine;

/// How a control looks right now.
public enum Look
{
    Normal,
    Hover,
    Down,
    Off,
}

/// One named look: a box, a text, or both. What an entry does not say comes from the shorter name: "button.danger" is a "button".
public sealed record Style(string Name)
{
    /// The text style of labels inside.
    public string Text { get; init; } = "";

    /// Room between the edge and the content: left, bottom, right, top.
    public Vector4 Pads { get; init; }

    public string Font { get; init; } = "body";

    /// 0: it says nothing about texts.
    public float Size { get; init; }
    public Color Color { get; init; } = Color.White;
    public Color OutlineColor { get; init; } = Color.Clear;
    public float Outline { get; init; }
    public float Drop { get; init; }

    /// How much is left of what stands on a control that is off.
    public float Off { get; init; }

    /// A button that looks so spends, sells or deletes, or leaves something for good.
    public bool Final { get; init; }

    internal Sprite?[] Sprites { get; init; } = new Sprite?[4];

    /// The picture behind it; none for plain texts.
    public Sprite? Sprite(Look look = Look.Normal) => Sprites[(int)look];
}

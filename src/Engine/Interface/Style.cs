namespace Morvex.Engine;

/// <summary>How a control looks right now.</summary>
public enum Look
{
    Normal,
    Hover,
    Down,
    Off,
}

/// <summary>A named look for a box, a text, or both. Missing values are taken from the shorter name: "button.danger" from "button".</summary>
public sealed record Style(string Name)
{
    /// <summary>The text style of labels inside.</summary>
    public string Text { get; init; } = "";

    /// <summary>Room between the edge and the content: left, bottom, right, top.</summary>
    public Vector4 Pads { get; init; }

    public string Font { get; init; } = "body";

    /// <summary>Font size. 0 means that the style isn't for texts.</summary>
    public float Size { get; init; }
    public Color Color { get; init; } = Color.White;
    public Color OutlineColor { get; init; } = Color.Clear;
    public float Outline { get; init; }
    public float Drop { get; init; }

    /// <summary>Opacity of a control's children while the control is off.</summary>
    public float Off { get; init; }

    /// <summary>Marks buttons that spend, sell, delete or leave something for good. They are protected from accidental clicks.</summary>
    public bool Final { get; init; }

    internal Sprite?[] Sprites { get; init; } = new Sprite?[4];

    /// <summary>The background for this state, or null for plain texts.</summary>
    public Sprite? Sprite(Look look = Look.Normal) => Sprites[(int)look];
}

namespace Morvex.Engine;

public enum Align
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Centre,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>A text that may mix English and Chinese. Tags: `&lt;color=#RRGGBBAA&gt;`, named colours, `&lt;size=..&gt;` and `&lt;b&gt;`.</summary>
public sealed class Text : Graphic
{
    /// <summary>Sets the script for all texts that change from now on.</summary>
    public static void WriteIn(Script script) => Fonts.Instance.Script = script;

    /// <summary>Loads the Chinese font, which also has symbols that the others lack. It delays a frame, so call it behind a loading screen.</summary>
    public static void OpenFonts() => Fonts.Instance["body"].Find('字');

    public string Value { get; set; } = "";

    /// <summary>A chain of fonts from the styles file: "title" or "body".</summary>
    public string Font { get; set; } = "body";
    public float Size { get; set; } = 17;
    public Align Align { get; set; } = Align.TopLeft;
    public bool Wrap { get; set; } = true;

    /// <summary>Whether tags have an effect. Turn this off for anything that other players typed, so that tags are shown as plain text.</summary>
    public bool Rich { get; set; } = true;

    /// <summary>Line height, as a multiple of the font size.</summary>
    public float LineStep { get; set; } = 1.4f;

    public Color OutlineColor { get; set; } = Color.Clear;
    public float Outline { get; set; }

    /// <summary>Draws a second outline this far below the text, as a shadow.</summary>
    public float Drop { get; set; }

    /// <summary>How many characters are shown, not counting tags; negative means all. Used to type a text letter by letter.</summary>
    public int Shown { get; set; } = -1;

    /// <summary>The size that the text needs, wrapped at its element's width if Wrap is set.</summary>
    public Vector2 PreferredSize => Measure(Wrap ? Rect.Size.X : float.PositiveInfinity);

    /// <summary>Returns the size of the text if its lines may be this wide.</summary>
    public Vector2 Measure(float width) => Layout.Measure(width);

    /// <summary>Number of characters in the text, not counting tags.</summary>
    public int Length => Layout.Count;

    /// <summary>Returns the caret's position before the character at this index: a point on the baseline, in the element's coordinates.</summary>
    public Vector2 MarkAt(int character) => Layout.Place(this, Rect.Box, character);

    /// <summary>Returns the caret's index in the value for this point in the element's coordinates.</summary>
    public int CharacterAt(Vector2 point) => Layout.Nearest(this, Rect.Box, point);

    readonly TextLayout layout = new();

    TextLayout Layout
    {
        get
        {
            layout.Read(this);
            return layout;
        }
    }

    protected internal override void Draw(Painter painter) => Layout.Draw(this, painter);
}

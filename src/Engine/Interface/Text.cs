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

/// A text, English and Chinese in one line. Tags: `&lt;color=#RRGGBBAA&gt;`, named colours, `&lt;size=..&gt;` and `&lt;b&gt;`.
public sealed class Text : Graphic
{
    /// For all texts that are written from now on.
    public static void WriteIn(Script script) => Fonts.Instance.Script = script;

    /// The Chinese font also sets signs that the others lack. Opening it holds up a frame: for behind a curtain.
    public static void OpenFonts() => Fonts.Instance["body"].Find('字');

    public string Value { get; set; } = "";

    /// A chain of fonts from the styles file: "title" or "body".
    public string Font { get; set; } = "body";
    public float Size { get; set; } = 17;
    public Align Align { get; set; } = Align.TopLeft;
    public bool Wrap { get; set; } = true;

    /// Off wherever a text holds what other players typed: tags are then shown as they are.
    public bool Rich { get; set; } = true;

    /// From line to line, in sizes.
    public float LineStep { get; set; } = 1.4f;

    public Color OutlineColor { get; set; } = Color.Clear;
    public float Outline { get; set; }

    /// A copy of the outline this far below.
    public float Drop { get; set; }

    /// How many characters are shown, tags not counted; negative: all. For texts that type themselves.
    public int Shown { get; set; } = -1;

    /// The size it would like, wrapped at its own width if it wraps.
    public Vector2 PreferredSize => Measure(Wrap ? Rect.Size.X : float.PositiveInfinity);

    /// The size of its lines when they may be so wide.
    public Vector2 Measure(float width) => Layout.Measure(width);

    /// How many characters it has, tags not counted.
    public int Length => Layout.Count;

    /// Where a writing mark stands before the character at this index of the value: on the line that letters stand on, in the element's space.
    public Vector2 MarkAt(int character) => Layout.Place(this, Rect.Box, character);

    /// The index in the value for a writing mark near this point of the element's space.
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

namespace Morvex.Engine;

public sealed class TextInput : Control
{
    public string Value { get; set; } = "";
    public bool Password { get; set; }
    public bool ReadOnly { get; set; }

    /// Whether it holds several lines; Enter starts a new one then.
    public bool Lines { get; set; }
    public int MaxLength { get; set; }

    /// Where the text and the hint for an empty field are shown.
    public Text? Label { get; set; }
    public Text? Hint { get; set; }

    /// After each edit; the handler may replace the text. Then when editing ends, and when Enter was pressed.
    public Signal<string> Changed { get; } = new();
    public Signal<string> Ended { get; } = new();
    public Signal<string> Submitted { get; } = new();

    public void Focus() { }
    public void Blur() { }
}

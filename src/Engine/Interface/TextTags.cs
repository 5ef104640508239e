/*
 * Tracks which size, colour and boldness apply while a text is scanned from left to right.
 * TextLayout.Read makes one per scan, calls Read at each '<', and either skips the returned length
 * or, on 0, keeps the '<' as a character. Start tags go onto a list of open tags and end tags take
 * them off, after which Settle works out the three properties anew. The state carries over between
 * calls, so tags must be read in text order.
 */
using System.Globalization;

namespace Morvex.Engine;

/// <summary>
/// Reads the tags of rich texts: &lt;color=red&gt; or &lt;color=#RRGGBBAA&gt;, &lt;size=20&gt; and &lt;b&gt;, each open until its end tag
/// or the end of the text. Anything else is plain text.
/// </summary>
ref struct TextTags(float size)
{
    enum Kind
    {
        None,
        Color,
        Size,
        Bold,
    }

    [System.Runtime.CompilerServices.InlineArray(Depth)]
    struct Open
    {
        (Kind Kind, Color Color, float Size) first;
    }

    const int Depth = 16;

    readonly float plainSize = size;
    Open open;
    int count;

    public float Size { get; private set; } = size;
    /// <summary>
    /// Null leaves the letters to the text's own colours.
    /// </summary>
    public Color? Color { get; private set; }
    public bool Bold { get; private set; }

    /// <summary>Returns the length of the tag that begins here, or 0 if it isn't one.</summary>
    public int Read(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf('>');
        // Also covers a missing '>', where the index is -1, and "<>", so the tag below has at
        // least one character.
        if (end < 2 || end > 40)
            return 0;
        var tag = text[1..end];
        bool closes = tag[0] == '/';
        if (closes)
            tag = tag[1..];
        int equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');
        var kind = name switch
        {
            "color" => Kind.Color,
            "size" => Kind.Size,
            "b" => Kind.Bold,
            _ => Kind.None,
        };
        // Colour and size need a value in the start tag and none in the end tag, so "<color>"
        // stays plain text.
        if (kind == Kind.None || closes != (value.Length == 0) && kind != Kind.Bold)
            return 0;
        if (closes)
            Close(kind);
        else
        {
            Color color = default;
            float size = 0;
            // An invalid value has no effect, but the tag still needs its end tag.
            if (kind == Kind.Color && !TryColor(value, out color))
                color = Color ?? Engine.Color.Clear;
            if (kind == Kind.Size && !(float.TryParse(value, CultureInfo.InvariantCulture, out size) && size is > 0 and < 400))
                size = Size;
            if (count == Depth)
                return end + 1;
            open[count++] = (kind, color, size);
        }
        Settle();
        return end + 1;
    }

    /// <summary>
    /// Removes the innermost open tag of this kind, even from the middle: after
    /// "&lt;b&gt;&lt;size=20&gt;&lt;/b&gt;" the size stays open.
    /// </summary>
    void Close(Kind kind)
    {
        int at = count - 1;
        while (at >= 0 && open[at].Kind != kind)
            at--;
        if (at < 0)
            return;
        for (; at < count - 1; at++)
            open[at] = open[at + 1];
        count--;
    }

    /// <summary>
    /// Goes from the outermost tag to the innermost, so the latest wins: closing the inner of two
    /// sizes brings back the outer one.
    /// </summary>
    void Settle()
    {
        (Size, Color, Bold) = (plainSize, null, false);
        foreach (var (kind, color, size) in open[..count])
            if (kind == Kind.Color)
                Color = color == Engine.Color.Clear ? null : color;
            else if (kind == Kind.Size)
                Size = size;
            else
                Bold = true;
    }

    static bool TryColor(ReadOnlySpan<char> value, out Color color)
    {
        if (Engine.Color.TryParse(value, out color))
            return true;
        uint? named = value switch
        {
            "red" => 0xDB5144,
            "green" => 0x6DB83F,
            "blue" => 0x4AA5E4,
            "yellow" => 0xF6BE42,
            "orange" => 0xDB8D2C,
            "purple" => 0x9860CC,
            "white" => 0xFFFFFF,
            "black" => 0x2C1730,
            "grey" or "gray" => 0x9A93A3,
            "brown" => 0x5A3526,
            "cyan" => 0x35AA9C,
            "pink" => 0xEE6F9F,
            _ => null,
        };
        if (named is not { } rgb)
            return false;
        color = Engine.Color.Bytes((int)(rgb >> 16), (int)(rgb >> 8 & 255), (int)(rgb & 255));
        return true;
    }
}

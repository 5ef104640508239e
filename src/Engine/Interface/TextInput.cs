using System.Text;

namespace Morvex.Engine;

/// <summary>A text field that behaves like those of the desktop.</summary>
public sealed class TextInput : Control, IDrag
{
    const float DoubleClick = 0.4f;

    readonly Writing writing = new();

    [Copied]
    string value = "";

    [Copied]
    bool password;

    [Copied]
    Text? label;
    bool telling;
    int clicks;
    double clicked = double.NegativeInfinity,
        moved;
    Vector2 clickedAt;

    /// <summary>The text in the field. Setting it raises Changed just as typing does, except from inside a handler of Changed.</summary>
    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value)
                return;
            if (telling)
                writing.Correct(value);
            else
                writing.Reset(value);
            Take();
        }
    }

    /// <summary>If true, the field shows dots instead of its text, and the text can't be copied.</summary>
    public bool Password
    {
        get => password;
        set
        {
            password = value;
            Show();
        }
    }

    public bool ReadOnly { get; set; }

    /// <summary>Whether the field holds several lines, so that Enter starts a new one.</summary>
    public bool Lines { get; set; }

    /// <summary>In chars; 0 means no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Where the text and the hint for an empty field are shown.</summary>
    public Text? Label
    {
        get => label;
        set
        {
            label = value;
            if (!Ready)
                return;
            Prepare();
            Window();
        }
    }

    public Text? Hint { get; set; }

    /// <summary>
    /// Changed is raised after each edit, and its handler may replace the text. Ended is raised when editing ends, Submitted on Enter.
    /// Enter keeps the focus here, unless Ended has handlers.
    /// </summary>
    public Signal<string> Changed { get; } = new();
    public Signal<string> Ended { get; } = new();
    public Signal<string> Submitted { get; } = new();

    /// <summary>The selected text, for tests.</summary>
    public string Selection => writing.Selected;

    /// <summary>Gives the field keyboard focus and selects its text, so that typing replaces it. Works even if it already has focus.</summary>
    public override void Focus()
    {
        base.Focus();
        writing.Select(0, value.Length);
    }

    /// <summary>True while the player is editing this field, even if a newer window has the focus for now.</summary>
    public bool Unfinished => World.Keyboard.Keeps(this);

    public void Blur()
    {
        if (Focused)
            World.Keyboard.Focus(null);
    }

    /// <summary>Inserts a text at the caret, as if it had been typed.</summary>
    public void Insert(string text) => Edit(() => writing.Insert(Clean(text), MaxLength > 0 ? MaxLength : int.MaxValue));

    string Clean(string text)
    {
        var clean = new StringBuilder(text.Length);
        foreach (char c in text.Replace("\r\n", "\n").Replace('\r', '\n'))
            if (c == '\n' || c == '\t')
                clean.Append(c == '\n' && Lines ? '\n' : ' ');
            else if (!char.IsControl(c))
                clean.Append(c);
        return clean.ToString();
    }

    void Edit(Action change)
    {
        if (ReadOnly || !Interactable)
            return;
        change();
        moved = World.Time;
        if (writing.Text != value)
            Take();
    }

    /// <summary>Shows the changed text and raises Changed once, even if a handler changes the text again.</summary>
    void Take()
    {
        value = writing.Text;
        if (!Ready)
            return;
        if (!telling)
        {
            telling = true;
            try
            {
                Changed.Raise(value);
            }
            finally
            {
                telling = false;
            }
        }
        Show();
    }

    void Show()
    {
        if (label.Live() is { } shown)
            shown.Value = password ? new string('•', value.Length) : value;
        if (Hint.Live() is { } hint)
            hint.Object.Active = value == "";
    }

    // ---- its parts

    protected internal override void OnFilled()
    {
        base.OnFilled();
        Prepare();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Prepare();
        Window();
    }

    void Prepare()
    {
        if (writing.Text != value)
            writing.Reset(value);
        if (label.Live() is not { } text)
            return;
        text.Rich = false;
        text.Wrap = Lines;
        var marks = text.Object.GetOrAdd<WritingMarks>();
        (marks.Input, marks.Touchable) = (this, false);
        Show();
    }

    /// <summary>Puts the label into a clipping window of the same size, so that long texts can scroll.</summary>
    void Window()
    {
        if (label.Live() is not { Object.Parent: { } parent } text || parent.Get<Clipping>() != null)
            return;
        var window = new SceneObject("Window", parent, flat: true) { Index = text.Object.Index };
        var (from, to) = (text.Rect, window.Rect);
        (to.AnchorMin, to.AnchorMax, to.Pivot, to.AnchoredPosition, to.SizeDelta) = (
            from.AnchorMin,
            from.AnchorMax,
            from.Pivot,
            from.AnchoredPosition,
            from.SizeDelta
        );
        window.Add<Clipping>();
        text.Object.SetParent(window);
        from.Fill();
    }

    // ---- the pointer

    public override void OnPointerDown(PointerEvent? e)
    {
        base.OnPointerDown(e);
        if (!Interactable)
            return;
        bool had = Focused;
        World.Keyboard.Focus(this);
        if (e == null || label.Live() is not { } text)
            return;
        clicks = World.Time - clicked < DoubleClick && Vector2.Distance(e.Position, clickedAt) < 6 ? clicks + 1 : 1;
        (clicked, clickedAt) = (World.Time, e.Position);
        int at = text.CharacterAt(text.Rect.FromPixels(e.Position));
        if (clicks == 1)
            MoveTo(at, select: had && World.Input.Shift);
        else if (clicks == 2)
            writing.SelectWord(at);
        else
            writing.Select(0, value.Length);
    }

    public bool AtOnce => true;

    public void OnDrag(PointerEvent e)
    {
        if (Focused && clicks == 1 && label.Live() is { } text)
            MoveTo(text.CharacterAt(text.Rect.FromPixels(e.Position)), select: true);
    }

    void MoveTo(int place, bool select)
    {
        writing.MoveTo(place, select);
        moved = World.Time;
    }

    // ---- the keys

    protected internal override void OnFocus()
    {
        base.OnFocus();
        moved = World.Time;
    }

    protected internal override void OnBlur()
    {
        base.OnBlur();
        writing.MoveTo(writing.Caret);
        if (label.Live() is { } text)
            text.Rect.Shift = default;
        if (Keyboard.TakesTouch(this)) // editing goes on if only a newer window has taken the focus
            Ended.Raise(value);
    }

    protected internal override void OnTyped(Rune letter) => Insert(letter.ToString());

    /// <summary>Handles all keys except Escape and the function keys, so that typing triggers nothing in the game.</summary>
    protected internal override bool OnKey(Key key, InputState input)
    {
        bool select = input.Shift,
            far = input.Control;
        switch (key)
        {
            case Key.Escape or Key.F3 or Key.F5 or Key.F11:
                return false;
            case Key.Left when !select && !far && writing.From != writing.To:
                MoveTo(writing.From, false);
                break;
            case Key.Right when !select && !far && writing.From != writing.To:
                MoveTo(writing.To, false);
                break;
            case Key.Left:
                MoveTo(far ? writing.WordBefore(writing.Caret) : writing.Before(writing.Caret), select);
                break;
            case Key.Right:
                MoveTo(far ? writing.WordAfter(writing.Caret) : writing.After(writing.Caret), select);
                break;
            case Key.Home:
                MoveTo(far ? 0 : LineEnd(-1), select);
                break;
            case Key.End:
                MoveTo(far ? value.Length : LineEnd(1), select);
                break;
            case Key.Up when Lines:
                MoveTo(NextLine(1), select);
                break;
            case Key.Down when Lines:
                MoveTo(NextLine(-1), select);
                break;
            case Key.Backspace:
                Edit(() => writing.Erase(forward: false, far));
                break;
            case Key.Delete:
                Edit(() => writing.Erase(forward: true, far));
                break;
            case Key.Enter when Lines && !far:
                Insert("\n");
                break;
            case Key.Enter:
                if (!Ended.IsEmpty)
                    Blur();
                Submitted.Raise(value);
                break;
            case Key.A when far:
                writing.Select(0, value.Length);
                break;
            case Key.C or Key.X when far && !password && writing.From != writing.To:
                World.Device.Clipboard = writing.Selected;
                if (key == Key.X)
                    Edit(() => writing.Erase(forward: true, word: false));
                break;
            case Key.V when far:
                Insert(World.Device.Clipboard ?? "");
                break;
            case Key.Z when far:
                Edit(() => _ = select ? writing.Redo() : writing.Undo());
                break;
        }
        return true;
    }

    /// <summary>Returns the start (-1) or the end (1) of the caret's line, as it is displayed.</summary>
    int LineEnd(int way)
    {
        if (!Lines || label.Live() is not { } text)
            return way < 0 ? 0 : value.Length;
        return text.CharacterAt(text.MarkAt(writing.Caret) + new Vector2(way * 1e6f, text.Size * 0.3f));
    }

    int NextLine(int up)
    {
        if (label.Live() is not { } text)
            return writing.Caret;
        return text.CharacterAt(text.MarkAt(writing.Caret) + new Vector2(0, text.Size * 0.3f + up * text.Size * text.LineStep));
    }

    // ---- scrolling and drawing

    protected override void OnUpdate(float seconds)
    {
        if (!Focused || label.Live() is not { } text)
            return;
        var (caret, box, size) = (
            text.MarkAt(writing.Caret),
            text.Rect.Box,
            text.Measure(Lines ? text.Rect.Size.X : float.PositiveInfinity)
        );
        var (start, end) = (text.MarkAt(0), text.MarkAt(value.Length));
        var shift = text.Rect.Shift;
        shift.X =
            Lines || size.X <= box.Size.X
                ? 0
                : InView(shift.X, caret.X, caret.X, start.X, Math.Max(end.X, start.X + size.X), box.Min.X, box.Max.X - 2);
        float under = text.Size * 0.3f,
            over = text.Size * 1.1f;
        shift.Y =
            !Lines || size.Y <= box.Size.Y
                ? 0
                : InView(shift.Y, caret.Y - under, caret.Y + over, end.Y - under, start.Y + over, box.Min.Y, box.Max.Y);
        text.Rect.Shift = shift;
    }

    /// <summary>Returns the scroll offset closest to `shift` at which the caret is in view and no gap appears at the ends of the text.</summary>
    static float InView(float shift, float caretLow, float caretHigh, float textLow, float textHigh, float low, float high)
    {
        shift = Math.Clamp(shift, Math.Min(high - textHigh, low - textLow), Math.Max(high - textHigh, low - textLow));
        if (caretLow + shift < low)
            shift = low - caretLow;
        if (caretHigh + shift > high)
            shift = high - caretHigh;
        return shift;
    }

    internal void DrawMarks(Text text, Painter painter)
    {
        if (!Focused)
            return;
        float under = text.Size * 0.25f,
            height = text.Size * 1.2f;
        if (writing.From == writing.To)
        {
            if ((World.Time - moved) % 1 > 0.5)
                return;
            var caret = text.MarkAt(writing.Caret);
            painter.Fill(new(caret - new Vector2(0.75f, under), new(1.5f, height)), text.Color);
            return;
        }
        var color = Styles.Instance.Color("sky").Fade(0.5f);
        var start = text.MarkAt(writing.From);
        var end = start;
        for (int at = writing.From; at < writing.To; )
        {
            at = writing.After(at);
            var next = text.MarkAt(at);
            if (next.Y == start.Y)
                end = next;
            if (next.Y == start.Y && at < writing.To)
                continue;
            // a selection that continues on the next line is drawn up to the edge
            float width = (next.Y == start.Y ? end.X : text.Rect.Box.Max.X) - start.X;
            painter.Fill(new(start - new Vector2(0, under), new(width, height)), color);
            start = end = next;
        }
    }
}

/// <summary>The caret and the selection under the text of a field.</summary>
sealed class WritingMarks : Graphic
{
    public TextInput? Input { get; set; }

    protected internal override void Draw(Painter painter)
    {
        if (Input.Live() is { } input && Object.Get<Text>() is { } text)
            input.DrawMarks(text, painter);
    }
}

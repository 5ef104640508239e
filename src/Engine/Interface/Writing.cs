using System.Globalization;

namespace Morvex.Engine;

/// <summary>
/// A text being edited, with its caret, selection and undo history. Positions are char indices that never split what a reader
/// sees as one character.
/// </summary>
sealed class Writing
{
    const int Steps = 200;

    readonly record struct State(string Text, int Caret, int Anchor);

    readonly List<State> before = [],
        after = [];
    bool typing;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; equal to the caret when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int From => Math.Min(Caret, Anchor);
    public int To => Math.Max(Caret, Anchor);
    public string Selected => Text[From..To];

    // ---- changes

    /// <summary>Replaces the text from outside and clears the undo history.</summary>
    public void Reset(string text)
    {
        before.Clear();
        after.Clear();
        Text = text;
        MoveTo(text.Length);
    }

    /// <summary>Replaces the text without adding an undo step, and keeps the caret where possible.</summary>
    public void Correct(string text)
    {
        Text = text;
        (Caret, Anchor) = (Settle(Caret), Settle(Anchor));
    }

    public void Insert(string added, int room = int.MaxValue)
    {
        room = Math.Max(0, room - (Text.Length - (To - From)));
        if (added.Length > room)
            added = added[..Boundary(added, room)];
        if (added == "" && From == To)
            return;
        bool goesOn = typing && From == To && added.Length <= 2 && !char.IsWhiteSpace(added[0]);
        Replace(From, To, added, goesOn);
        typing = true;
    }

    public void Erase(bool forward, bool word)
    {
        var (from, to) = (From, To);
        if (from == to && forward)
            to = word ? WordAfter(to) : After(to);
        else if (from == to)
            from = word ? WordBefore(from) : Before(from);
        if (from != to)
            Replace(from, to, "", sameStep: false);
        typing = false;
    }

    void Replace(int from, int to, string added, bool sameStep)
    {
        if (!sameStep)
        {
            before.Add(new(Text, Caret, Anchor));
            if (before.Count > Steps)
                before.RemoveAt(0);
        }
        after.Clear();
        Text = string.Concat(Text.AsSpan(0, from), added, Text.AsSpan(to));
        Caret = Anchor = from + added.Length;
    }

    public bool Undo() => Step(before, after);

    public bool Redo() => Step(after, before);

    bool Step(List<State> from, List<State> to)
    {
        if (from.Count == 0)
            return false;
        to.Add(new(Text, Caret, Anchor));
        (Text, Caret, Anchor) = from[^1];
        from.RemoveAt(from.Count - 1);
        typing = false;
        return true;
    }

    // ---- the caret

    public void MoveTo(int place, bool select = false)
    {
        Caret = Settle(place);
        if (!select)
            Anchor = Caret;
        typing = false;
    }

    public void Select(int from, int to)
    {
        MoveTo(from);
        MoveTo(to, select: true);
    }

    /// <summary>Selects the word at this index, or the one that ends there.</summary>
    public void SelectWord(int at)
    {
        at = Settle(at);
        if (at > 0 && Kind(at) != 1 && Kind(at - 1) == 1 || at == Text.Length && at > 0)
            at--;
        int start = at,
            end = at,
            kind = Kind(at);
        while (start > 0 && Kind(start - 1) == kind)
            start--;
        while (end < Text.Length && Kind(end) == kind)
            end++;
        Select(start, end);
    }

    public int After(int at) => at >= Text.Length ? Text.Length : at + StringInfo.GetNextTextElementLength(Text, at);

    public int Before(int at)
    {
        // whole characters can only be found by counting forwards, and every line starts with one
        int place = at <= 1 ? 0 : Text.LastIndexOf('\n', at - 2) + 1,
            last = place;
        while (place < at)
        {
            last = place;
            place = After(place);
        }
        return last;
    }

    public int WordAfter(int at)
    {
        int kind = at < Text.Length ? Kind(at) : 0;
        while (at < Text.Length && Kind(at) == kind)
            at++;
        while (at < Text.Length && Kind(at) == 0)
            at++;
        return at;
    }

    public int WordBefore(int at)
    {
        while (at > 0 && Kind(at - 1) == 0)
            at--;
        int kind = at > 0 ? Kind(at - 1) : 0;
        while (at > 0 && Kind(at - 1) == kind)
            at--;
        return at;
    }

    /// <summary>Returns 0 for white space, 1 for part of a word, 2 for anything else, and -1 at the end of the text.</summary>
    int Kind(int at) =>
        at >= Text.Length ? -1
        : char.IsWhiteSpace(Text[at]) ? 0
        : char.IsLetterOrDigit(Text[at]) || char.IsSurrogate(Text[at]) || char.IsBetween(Text[at], '\u0300', '\u036f') ? 1
        : 2;

    int Settle(int place) => Boundary(Text, place);

    /// <summary>Returns the nearest index up to this one that doesn't split a character.</summary>
    static int Boundary(string text, int place)
    {
        place = Math.Clamp(place, 0, text.Length);
        if (place == text.Length)
            return place;
        int at = place == 0 ? 0 : text.LastIndexOf('\n', place - 1) + 1;
        while (at < place)
        {
            int next = at + StringInfo.GetNextTextElementLength(text, at);
            if (next > place)
                break;
            at = next;
        }
        return at;
    }
}

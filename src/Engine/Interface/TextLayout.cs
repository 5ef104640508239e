using System.Text;

namespace Morvex.Engine;

/// The characters of a text, their places in lines, and the letters that draw them. Kept until the text changes.
sealed class TextLayout
{
    struct Item
    {
        public Glyph Glyph;
        public Letter? Body,
            Edge;
        public Color? Color;
        public float Size,
            X;
        public int At,
            Character; // where it stands in the value; the character itself
        public bool Bold;
    }

    /// Its items, trailing spaces included; width and height in units.
    record struct Line(int First, int End, float Width, float Height);

    // Lines never begin with the first ones and never end with the second.
    const string NotFirst = "!%),.:;?]}°·’”†‡›℃、。々〉》」』】〕〗〞！％），．：；？］｝～…—ー",
        NotLast = "([{‘“‹〈《「『【〔〖〝（［｛￥＄";

    // Where readers of Chinese breathe, what ends a word there, and what begins one.
    const string Pauses = "。，：；！？",
        Endings = "的了着著们們吗嗎呢吧",
        Beginnings = "不很最太更这這那每第";

    /// So many characters may move to the next line for a word's sake.
    const int Near = 2;

    /// So many sizes are too little for a last line: two Chinese characters and a full stop.
    const float Scraps = 3.1f;

    string value = "",
        font = "";
    float size,
        lineStep;
    bool rich;
    FontChain chain;

    Item[] items = [];
    int count;
    Line[] lines = new Line[1];
    int lineCount;
    float brokenAt = float.NaN;
    bool centred,
        even;

    // Groups ask for two widths in turn: the free one and the one there is.
    (float Width, Vector2 Size) measured = (float.NaN, default),
        measuredBefore = (float.NaN, default);

    // The letters' pixels per unit, that of the last frame, and the outline they were made for.
    float scale,
        lastScale,
        outline;

    public int Count => count;

    /// Follows the text's content. Costs nothing when it has not changed.
    public void Read(Text text)
    {
        if (value == text.Value && size == text.Size && font == text.Font && rich == text.Rich && lineStep == text.LineStep)
            return;
        (value, size, font, rich, lineStep) = (text.Value, text.Size, text.Font, text.Rich, text.LineStep);
        chain = Fonts.Instance[font];
        (count, brokenAt, measured.Width, measuredBefore.Width, scale) = (0, float.NaN, float.NaN, float.NaN, 0);
        if (items.Length < value.Length)
            items = new Item[value.Length];
        var tags = new TextTags(size);
        for (int at = 0; at < value.Length; )
        {
            if (rich && value[at] == '<' && tags.Read(value.AsSpan(at)) is > 0 and var length)
            {
                at += length;
                continue;
            }
            if (Rune.DecodeFromUtf16(value.AsSpan(at), out var rune, out int used) != System.Buffers.OperationStatus.Done)
                rune = Rune.ReplacementChar;
            if (rune.Value != '\r')
            {
                var glyph = rune.Value is '\n' or '\t' ? chain.Find(' ') : chain.Find(rune.Value);
                items[count++] = new()
                {
                    Glyph = glyph,
                    Color = tags.Color,
                    Size = tags.Size,
                    Bold = tags.Bold,
                    At = at,
                    Character = rune.Value,
                };
            }
            at += used;
        }
    }

    public Vector2 Measure(float width)
    {
        if (measured.Width != width)
            (measured, measuredBefore) = (measuredBefore, measured);
        if (measured.Width != width)
            measured = (width, width == brokenAt && !even ? Extent() : Break(width, keep: false));
        return measured.Size;
    }

    Vector2 Extent()
    {
        var extent = Vector2.Zero;
        for (int i = 0; i < lineCount; i++)
            extent = new(Math.Max(extent.X, lines[i].Width), extent.Y + lines[i].Height);
        return extent;
    }

    void Arrange(Text text, in Box2 box)
    {
        float width = text.Wrap ? box.Size.X : float.PositiveInfinity;
        bool centre = (int)text.Align % 3 == 1;
        if (width == brokenAt && centre == centred)
            return;
        (brokenAt, centred, even, lineCount) = (width, centre, false, 0);
        Break(width, keep: true);
        if (!text.Wrap || lineCount < 2)
            return;
        bool spread = centred || EndsInScraps(),
            brief = rich && lineCount == 2; // what somebody is typing stays where it is
        if (!spread && !brief)
            return;
        even = true;
        float height = Extent().Y;
        bool phrases = (centred || brief) && Break(width, keep: false, phrases: true).Y <= height;
        if (spread)
        {
            float least = EvenWidth(height, phrases);
            // A sentence a line reads best, but not with a last one of two words if an even break is as good.
            if (!phrases || !EndsInPauses(width) || EndsInScraps() && EndsInPauses(least))
                width = least;
        }
        lineCount = 0;
        Break(width, keep: true, phrases);
    }

    /// Each line is a sentence, or the part of one.
    bool EndsInPauses(float width)
    {
        lineCount = 0;
        Break(width, keep: true, phrases: true);
        for (int i = 0; i < lineCount - 1; i++)
            if (!Pauses.Contains((char)items[lines[i].End - 1].Character))
                return false;
        return true;
    }

    /// A word's last character alone on a line reads like a mistake.
    bool EndsInScraps()
    {
        var last = lines[lineCount - 1];
        return rich
            && last.Width < Math.Min(Scraps * size, brokenAt / 3)
            && last.First < last.End
            && items[last.First - 1].Character != '\n';
    }

    /// The least width that takes no more lines: a centred text does not end with one short word below a full line.
    float EvenWidth(float height, bool phrases)
    {
        float least = LongestWord(),
            enough = brokenAt;
        while (enough - least > size / 4)
        {
            float between = (least + enough) / 2;
            if (Break(between, keep: false, phrases).Y > height)
                least = between;
            else
                enough = between;
        }
        return enough;
    }

    float LongestWord()
    {
        float longest = 0,
            word = 0;
        for (int i = 0; i < count; i++)
        {
            if (items[i].Character is ' ' or '\n' || i > 0 && MayBreakBefore(i))
                word = 0;
            if (items[i].Character is not (' ' or '\n'))
                longest = Math.Max(longest, word += items[i].Glyph.Advance * items[i].Size);
        }
        return longest;
    }

    /// Breaks at spaces and between Chinese characters; within a word only if it fills a line alone. By phrases: rather behind a pause, if the line is not short then.
    Vector2 Break(float width, bool keep, bool phrases = false)
    {
        width += 0.01f; // a text fits into the width that it measured
        var extent = Vector2.Zero;
        bool open = true; // a line feed at the very end opens one more line
        for (int first = 0; first < count || open; )
        {
            int end = first,
                chance = first,
                wordEnd = first;
            float x = 0,
                full = 0,
                fullAtChance = 0,
                fullAtWordEnd = 0,
                height = 0;
            bool paused = open = false;
            while (end < count && !open)
            {
                ref var item = ref items[end];
                bool pause = phrases && end > first && Pauses.Contains((char)items[end - 1].Character);
                if (end > first && (pause || !paused) && MayBreakBefore(end))
                {
                    (chance, fullAtChance, paused) = (end, full, pause && full > width / 3);
                    if (phrases && EndsWord(end - 1))
                        (wordEnd, fullAtWordEnd) = (end, full);
                }
                float after = x + item.Glyph.Advance * item.Size;
                bool seen = item.Character is not (' ' or '\n');
                if (seen && after > width && end > first)
                {
                    if (wordEnd > first && !paused && chance - wordEnd <= Near)
                        (end, full) = (wordEnd, fullAtWordEnd);
                    else if (chance > first)
                        (end, full) = (chance, fullAtChance);
                    break;
                }
                if (seen)
                    full = after;
                if (keep)
                    item.X = x;
                (x, height, open) = (after, Math.Max(height, item.Size), item.Character == '\n');
                end++;
            }
            var line = new Line(first, end, full, (height > 0 ? height : size) * lineStep);
            extent = new(Math.Max(extent.X, full), extent.Y + line.Height);
            if (keep)
            {
                if (lineCount == lines.Length)
                    Array.Resize(ref lines, lineCount * 2);
                lines[lineCount++] = line;
            }
            first = end;
        }
        return extent;
    }

    /// Some words only begin like an ending: worry, fire, splendid.
    bool EndsWord(int i) =>
        Endings.Contains((char)items[i].Character)
        && (items[i].Character is not ('着' or '著' or '了') || items[i + 1].Character is not ('急' or '火' or '手' or '不'));

    bool MayBreakBefore(int i)
    {
        int before = items[i - 1].Character,
            after = items[i].Character;
        if (after == ' ')
            return false;
        if (before == ' ')
            return true;
        return (before >= 0x2E80 || after >= 0x2E80)
            && !NotFirst.Contains((char)after)
            && !NotLast.Contains((char)before)
            && !Endings.Contains((char)after)
            && !Beginnings.Contains((char)before);
    }

    // ---- places

    /// From the top of the block to a line's baseline: capital letters stand in the middle of their line.
    float Baseline(in Line line) => line.Height / 2 + chain.Capitals * line.Height / lineStep / 2;

    static float Top(Align align, in Box2 box, float height) =>
        align switch
        {
            <= Align.TopRight => box.Max.Y,
            <= Align.Right => box.Centre.Y + height / 2,
            _ => box.Min.Y + height,
        };

    static float Left(Align align, in Box2 box, float width) =>
        ((int)align % 3) switch
        {
            0 => box.Min.X,
            1 => box.Centre.X - width / 2,
            _ => box.Max.X - width,
        };

    /// The baseline point before the character that stands there in the value.
    public Vector2 Place(Text text, in Box2 box, int at)
    {
        Arrange(text, box);
        float y = Top(text.Align, box, Extent().Y);
        for (int i = 0; ; i++)
        {
            var line = lines[i];
            bool last = i == lineCount - 1;
            if (last || (line.End < count ? items[line.End].At > at : items[line.End - 1].At >= at)) // an empty last line has no items
            {
                float x = Left(text.Align, box, line.Width);
                for (int item = line.First; item < line.End; item++)
                {
                    if (items[item].At >= at)
                        return new(x + items[item].X, y - Baseline(line));
                }
                float end =
                    line.End > line.First ? items[line.End - 1].X + items[line.End - 1].Glyph.Advance * items[line.End - 1].Size : 0;
                return new(x + end, y - Baseline(line));
            }
            y -= line.Height;
        }
    }

    public int Nearest(Text text, in Box2 box, Vector2 point)
    {
        Arrange(text, box);
        float y = Top(text.Align, box, Extent().Y);
        int i = 0;
        while (i < lineCount - 1 && point.Y < y - lines[i].Height)
            y -= lines[i++].Height;
        var line = lines[i];
        float x = point.X - Left(text.Align, box, line.Width);
        for (int item = line.First; item < line.End; item++)
            if (x < items[item].X + items[item].Glyph.Advance * items[item].Size / 2 || items[item].Character == '\n')
                return items[item].At;
        return line.End < count ? items[line.End - 1].At : value.Length;
    }

    // ---- drawing

    public void Draw(Text text, Painter painter)
    {
        if (count == 0)
            return;
        var box = painter.Box;
        Arrange(text, box);
        Choose(text, painter);
        float top = Top(text.Align, box, Extent().Y),
            bottom = top;
        for (int i = 0; i < lineCount; i++)
            bottom -= lines[i].Height;
        int shown = text.Shown < 0 ? count : Math.Min(text.Shown, count);
        if (text.Outline > 0 && text.OutlineColor.A > 0)
        {
            uint edge = painter.Pack(text.OutlineColor.Fade(text.Color.A));
            if (text.Drop > 0)
                Pass(text, painter, box, top - text.Drop, shown, edges: true, edge);
            Pass(text, painter, box, top, shown, edges: true, edge);
        }
        Pass(text, painter, box, top, shown, edges: false, painter.Pack(text.Color));
    }

    /// Letters are drawn at their final size. While a text grows or shrinks those that it has are stretched, or each frame would need new ones.
    void Choose(Text text, Painter painter)
    {
        float wanted = painter.PixelsPerUnit,
            now = scale;
        // One that is first seen tiny is about to grow, and may pulse from then on without ever resting.
        if (scale == 0)
            now = wanted - painter.CanvasScale < 0.3f * wanted ? painter.CanvasScale : wanted;
        else if (wanted != scale && wanted == lastScale)
            now = wanted;
        lastScale = wanted;
        if (now == scale && outline == text.Outline)
            return;
        (scale, outline) = (now, text.Outline);
        for (int i = 0; i < count; i++)
        {
            ref var item = ref items[i];
            float pixels = Math.Min(item.Size * scale, LetterCase.Largest);
            item.Body = item.Edge = null;
            if (item.Character is ' ' or '\n' or '\t')
                continue;
            item.Body = painter.Letters.Get(item.Glyph, pixels, 0, item.Bold);
            if (outline > 0)
                item.Edge = painter.Letters.Get(item.Glyph, pixels, outline * pixels / item.Size, item.Bold);
        }
    }

    void Pass(Text text, Painter painter, in Box2 box, float top, int shown, bool edges, uint color)
    {
        float highest = top - Baseline(lines[0]) + chain.Capitals * size,
            lowest = top - Extent().Y + lines[lineCount - 1].Height - Baseline(lines[lineCount - 1]);
        for (int i = 0; i < lineCount && lines[i].First < shown; i++)
        {
            var line = lines[i];
            var start = new Vector2(Left(text.Align, box, line.Width), top - Baseline(line));
            var pen = painter.ToPixels(start);
            top -= line.Height;
            for (int at = line.First, end = Math.Min(line.End, shown); at < end; at++)
            {
                ref var item = ref items[at];
                if ((edges ? item.Edge : item.Body) is not { } letter)
                    continue;
                var (upper, lower) = (color, color);
                if (!edges && item.Color is { } own)
                    upper = lower = painter.Pack(own.Fade(text.Color.A));
                else if (!edges && text.LowerColor is { } last)
                {
                    upper = Shade(start.Y + chain.Capitals * item.Size);
                    lower = Shade(start.Y);

                    uint Shade(float y) => painter.Pack(Color.Lerp(last, text.Color, Math.Clamp((y - lowest) / (highest - lowest), 0, 1)));
                }
                Put(painter, item, letter, start, pen, upper, lower, text.Material);
            }
        }
    }

    /// At whole pixels if the letter has its final size, else stretched.
    void Put(Painter painter, in Item item, Letter letter, Vector2 start, Vector2 pen, uint upper, uint lower, Material? material)
    {
        float drop = item.Glyph.Face.Lower * item.Size;
        if (painter.Upright && painter.PixelsPerUnit == scale && item.Size * scale <= LetterCase.Largest)
        {
            float x = pen.X + item.X * scale,
                whole = letter.Stamps.Length == 1 ? MathF.Round(x) : MathF.Floor(x);
            ref readonly var stamp = ref painter.Letters.Stamp(
                letter,
                letter.Stamps.Length == 1 ? 0 : (int)((x - whole) * letter.Stamps.Length)
            );
            if (stamp.Texture is not { } texture)
                return;
            float left = whole + stamp.Left,
                top = MathF.Round(pen.Y) - MathF.Round(drop * scale) - stamp.Top;
            painter.Letter(texture, new(new(left, top - texture.Height), new(left + texture.Width, top)), upper, lower, material);
        }
        else
        {
            ref readonly var stamp = ref painter.Letters.Stamp(letter, 0);
            if (stamp.Texture is not { } texture)
                return;
            float unit = Math.Max(1 / scale, item.Size / LetterCase.Largest);
            var corner = new Vector2(start.X + item.X + stamp.Left * unit, start.Y - drop - (stamp.Top + texture.Height) * unit);
            painter.StretchedLetter(texture, new(corner, new Vector2(texture.Width, texture.Height) * unit), upper, lower, material);
        }
    }
}

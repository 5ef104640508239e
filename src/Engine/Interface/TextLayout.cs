using System.Text;

namespace Morvex.Engine;

/// <summary>The characters of a text, their positions in lines and the images that draw them. Cached until the text changes.</summary>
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
            Character; // the index in the value; the code point
        public bool Bold;
    }

    /// <summary>A line of text: the range of its items, including trailing spaces, and its size in units.</summary>
    record struct Line(int First, int End, float Width, float Height);

    // Lines never begin with a character of NotFirst and never end with one of NotLast.
    const string NotFirst = "!%),.:;?]}°·’”†‡›℃、。々〉》」』】〕〗〞！％），．：；？］｝～…—ー",
        NotLast = "([{‘“‹〈《「『【〔〖〝（［｛￥＄";

    // For Chinese: pauses in a sentence, characters that end a word, and characters that begin one.
    const string Pauses = "。，：；！？",
        Endings = "的了着著们們吗嗎呢吧",
        Beginnings = "不很最太更这這那每第";

    /// <summary>Up to this many characters may move to the next line to keep a word together.</summary>
    const int Near = 2;

    /// <summary>A last line up to this width looks like a leftover. In multiples of the font size: two Chinese characters and a full stop.</summary>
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

    // Layout groups ask for two widths in turn, unlimited and available, so both results are kept.
    (float Width, Vector2 Size) measured = (float.NaN, default),
        measuredBefore = (float.NaN, default);

    // The letters were made for `scale` (in pixels per unit) and `outline`; `lastScale` is the scale in the last frame.
    float scale,
        lastScale,
        outline;

    public int Count => count;

    /// <summary>Updates the characters from the text. Does nothing if its content hasn't changed.</summary>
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
            brief = rich && lineCount == 2; // not in text fields: what is being typed must not move
        if (!spread && !brief)
            return;
        even = true;
        float height = Extent().Y;
        bool phrases = (centred || brief) && Break(width, keep: false, phrases: true).Y <= height;
        if (spread)
        {
            float least = EvenWidth(height, phrases);
            // One sentence per line reads best, unless that leaves a tiny last line and an even break also ends in pauses.
            if (!phrases || !EndsInPauses(width) || EndsInScraps() && EndsInPauses(least))
                width = least;
        }
        lineCount = 0;
        Break(width, keep: true, phrases);
    }

    /// <summary>Breaks the text by phrases. True if every line but the last ends with a pause.</summary>
    bool EndsInPauses(float width)
    {
        lineCount = 0;
        Break(width, keep: true, phrases: true);
        for (int i = 0; i < lineCount - 1; i++)
            if (!Pauses.Contains((char)items[lines[i].End - 1].Character))
                return false;
        return true;
    }

    /// <summary>True if the last line is so short that it looks like a mistake.</summary>
    bool EndsInScraps()
    {
        var last = lines[lineCount - 1];
        return rich
            && last.Width < Math.Min(Scraps * size, brokenAt / 3)
            && last.First < last.End
            && items[last.First - 1].Character != '\n';
    }

    /// <summary>Returns the smallest width that needs no more lines, so that a text doesn't end with one short word below a full line.</summary>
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

    /// <summary>
    /// Breaks lines at spaces and between Chinese characters, and within a word only if it is longer than a line.
    /// With `phrases`, it prefers to break after a pause if the line isn't too short then.
    /// </summary>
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

    /// <summary>True if a word ends here. Some words only start like an ending: 着急 (worry), 着火 (catch fire), 了不起 (splendid).</summary>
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

    // ---- positions

    /// <summary>Distance from the line's top to its baseline. Capital letters are vertically centred.</summary>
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

    /// <summary>Returns the point on the baseline before the character at this index of the value.</summary>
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

    /// <summary>
    /// Picks letters made for the size at which they are drawn. While a text grows or shrinks, its letters are stretched instead,
    /// because each frame would need new ones.
    /// </summary>
    void Choose(Text text, Painter painter)
    {
        float wanted = painter.PixelsPerUnit,
            now = scale;
        // A text that starts out tiny is about to grow and may pulse forever, so its letters are made for the normal size.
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
            float pixels = Math.Min(item.Size * scale, GlyphCache.Largest);
            item.Body = item.Edge = null;
            if (item.Character is ' ' or '\n' or '\t')
                continue;
            item.Body = painter.Glyphs.Get(item.Glyph, pixels, 0, item.Bold);
            if (outline > 0)
                item.Edge = painter.Glyphs.Get(item.Glyph, pixels, outline * pixels / item.Size, item.Bold);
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

    /// <summary>Draws a letter aligned to whole pixels if it was made for this size, otherwise stretched.</summary>
    void Put(Painter painter, in Item item, Letter letter, Vector2 start, Vector2 pen, uint upper, uint lower, Material? material)
    {
        float drop = item.Glyph.Face.Lower * item.Size;
        if (painter.Upright && painter.PixelsPerUnit == scale && item.Size * scale <= GlyphCache.Largest)
        {
            float x = pen.X + item.X * scale,
                whole = letter.Stamps.Length == 1 ? MathF.Round(x) : MathF.Floor(x);
            ref readonly var stamp = ref painter.Glyphs.Stamp(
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
            ref readonly var stamp = ref painter.Glyphs.Stamp(letter, 0);
            if (stamp.Texture is not { } texture)
                return;
            float unit = Math.Max(1 / scale, item.Size / GlyphCache.Largest);
            var corner = new Vector2(start.X + item.X + stamp.Left * unit, start.Y - drop - (stamp.Top + texture.Height) * unit);
            painter.StretchedLetter(texture, new(corner, new Vector2(texture.Width, texture.Height) * unit), upper, lower, material);
        }
    }
}

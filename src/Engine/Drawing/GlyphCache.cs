using System.Collections.Concurrent;

namespace Morvex.Engine;

/// <summary>A glyph at one size in pixels, drawn at up to four subpixel offsets.</summary>
sealed class Letter(Face face, ushort id, float size, float stroke, bool wide)
{
    public readonly Face Face = face;
    public readonly ushort Id = id;
    public readonly float Size = size,
        Stroke = stroke;

    /// <summary>One image per subpixel offset. Wide characters have only one: there are thousands of them, and a quarter of a pixel can't be seen.</summary>
    public readonly Stamp[] Stamps = new Stamp[wide ? 1 : 4];

    public long Used;

    /// <summary>Texture is null if the glyph is empty or not drawn yet.</summary>
    public record struct Stamp(Texture? Texture, int Left, int Top, bool Asked);
}

/// <summary>
/// Caches glyphs at their final size on shared texture pages, drawing them when first shown. What would delay the frame, such as a
/// window full of new Chinese text, is drawn on other threads and appears a frame or two later.
/// </summary>
sealed class GlyphCache(Renderer renderer)
{
    /// <summary>Largest size at which glyphs are drawn, in pixels; for larger texts they are stretched.</summary>
    public const float Largest = 240;

    const int KeptFrames = 300,
        Share = 24;

    /// <summary>Factor by which the budget is larger for letters of an alphabet, even on a slow machine.</summary>
    const int Alphabet = 15;

    /// <summary>Processor time that a frame may spend on letters that it shows for the first time. Waiting on a busy machine doesn't count.</summary>
    static readonly TimeSpan budget = TimeSpan.FromMilliseconds(2);

    readonly record struct Key(Face Face, ushort Id, int Size, int Stroke);

    readonly Dictionary<Key, Letter> letters = [];
    readonly LetterPen pen = new();
    readonly ConcurrentBag<LetterPen> pens = [];
    readonly ConcurrentQueue<(Letter Letter, int Phase, Drawn Drawn)> finished = [];
    List<(Letter Letter, int Phase)> waiting = [];
    long frame;
    TimeSpan spent;

    public void Begin()
    {
        frame++;
        spent = default;
        while (finished.TryDequeue(out var one))
            Keep(one.Letter, one.Phase, one.Drawn);
    }

    /// <summary>Passes the glyphs that exceeded this frame's budget to other threads.</summary>
    public void End()
    {
        if (waiting.Count == 0)
            return;
        var all = waiting;
        waiting = [];
        for (int first = 0; first < all.Count; first += Share)
            Send(all, first);
    }

    void Send(List<(Letter Letter, int Phase)> all, int first) =>
        ThreadPool.QueueUserWorkItem(_ =>
        {
            if (!pens.TryTake(out var own))
                own = new();
            for (int i = first; i < Math.Min(first + Share, all.Count); i++)
                finished.Enqueue((all[i].Letter, all[i].Phase, own.Draw(all[i].Letter, all[i].Phase, seen: true)));
            pens.Add(own);
        });

    /// <summary>Returns the glyph at this size and with this outline, both in pixels. Creates it if necessary.</summary>
    public Letter Get(in Glyph glyph, float size, float outline, bool bold)
    {
        size *= glyph.Face.Size;
        float stroke = outline * 2 + (glyph.Face.Weight + (bold ? 0.05f : 0)) * size;
        var key = new Key(glyph.Face, glyph.Id, (int)MathF.Round(size * 10), (int)MathF.Round(stroke * 10));
        if (letters.TryGetValue(key, out var letter))
            return letter;
        return letters[key] = new(glyph.Face, glyph.Id, key.Size / 10f, key.Stroke / 10f, wide: glyph.Advance > 0.9f * glyph.Face.Size);
    }

    public ref readonly Letter.Stamp Stamp(Letter letter, int phase)
    {
        ref var stamp = ref letter.Stamps[phase];
        letter.Used = frame;
        if (!stamp.Asked)
            Ask(letter, phase);
        return ref stamp;
    }

    void Ask(Letter letter, int phase)
    {
        letter.Stamps[phase].Asked = true;
        // alphabets get a larger budget: they have few letters, and missing ones look worse than a late frame
        if (!renderer.Patient && spent / (letter.Stamps.Length > 1 ? Alphabet : 1) > budget)
        {
            waiting.Add((letter, phase));
            return;
        }
        var start = ThreadClock.Now;
        Keep(letter, phase, pen.Draw(letter, phase, renderer.Seen));
        spent += ThreadClock.Now - start;
    }

    void Keep(Letter letter, int phase, in Drawn drawn)
    {
        if (drawn.Width == 0)
            return;
        var texture = new Texture(drawn.Width, drawn.Height);
        renderer.Place(texture);
        if (drawn.Pixels != null)
            renderer.Write(texture.Id, texture.X - 1, texture.Y - 1, drawn.Pixels);
        letter.Stamps[phase] = new(texture, drawn.Left, drawn.Top, true);
    }

    /// <summary>Frees the glyphs that weren't shown for this many frames.</summary>
    public void Sweep(int unseenFor = KeptFrames)
    {
        foreach (var letter in letters.Values)
        {
            if (letter.Used >= frame - unseenFor)
                continue;
            foreach (ref var stamp in letter.Stamps.AsSpan())
            {
                if (stamp.Texture is not { } texture)
                    continue;
                renderer.Release(texture);
                stamp = default;
            }
        }
    }
}

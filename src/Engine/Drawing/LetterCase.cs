using System.Collections.Concurrent;

namespace Morvex.Engine;

/// A glyph at one size in pixels, drawn at up to four places between two pixels.
sealed class Letter(Face face, ushort id, float size, float stroke, bool wide)
{
    public readonly Face Face = face;
    public readonly ushort Id = id;
    public readonly float Size = size,
        Stroke = stroke;

    /// Wide characters keep to whole pixels: there are thousands of them, and a quarter of a pixel is not seen.
    public readonly Stamp[] Stamps = new Stamp[wide ? 1 : 4];

    public long Used;

    /// No texture: it is empty, or not drawn yet.
    public record struct Stamp(Texture? Texture, int Left, int Top, bool Asked);
}

/// Keeps letters at their final size on the pages; they are drawn when first shown. What would hold up the frame, such as a window
/// full of new Chinese, goes to other threads and appears a frame or two later.
sealed class LetterCase(Renderer renderer)
{
    /// In pixels; larger ones are stretched.
    public const float Largest = 240;

    const int KeptFrames = 300,
        Share = 24;

    /// Letters of an alphabet may take so many times the budget, also on a slow machine.
    const int Alphabet = 15;

    /// How long a frame may work on letters that it shows for the first time. On a busy machine it waits besides, which is no reason to leave holes.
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

    /// Hands over what this frame had no time for.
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

    /// Size and outline in pixels.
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
        // an alphabet is soon complete, and a word with holes looks worse than a frame that comes late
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

    /// Forgets what was not shown for so many frames.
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

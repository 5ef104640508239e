using System.Runtime.InteropServices;

namespace Morvex.Engine;

[StructLayout(LayoutKind.Sequential)]
struct Vertex
{
    /// <summary>Position in pixels from the bottom left corner of the screen.</summary>
    public Vector2 At;
    public Vector2 Source;

    /// <summary>Premultiplied colour, one byte each for red, green, blue and opacity.</summary>
    public uint Color;
    public float Grey;
}

/// <summary>A rectangle by its corners.</summary>
readonly record struct Bounds(Vector2 Min, Vector2 Max)
{
    public bool Empty => !(Max.X > Min.X && Max.Y > Min.Y);

    public bool Holds(in Bounds other) => other.Min.X >= Min.X && other.Min.Y >= Min.Y && other.Max.X <= Max.X && other.Max.Y <= Max.Y;

    public bool Meets(in Bounds other) => other.Max.X > Min.X && other.Max.Y > Min.Y && other.Min.X < Max.X && other.Min.Y < Max.Y;

    public Bounds Intersect(in Bounds other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    /// <summary>The pixels whose centres are inside. There may be none.</summary>
    public Bounds ToPixels() => new(Round(Min), Round(Max));

    static Vector2 Round(Vector2 corner)
    {
        const float middle = 0.5f + 1 / 512f; // graphics drivers round corners to 1/256 of a pixel first
        return new(MathF.Ceiling(corner.X - middle), MathF.Ceiling(corner.Y - middle));
    }
}

/// <summary>
/// The interface's quads of one frame, in order, merged into as few draw calls as possible. Axis-aligned quads are clipped
/// here; only rotated ones and gradients at the edge of a clip area need the graphics library to clip them.
/// </summary>
sealed class Quads
{
    public record struct Call(uint Texture, int First, int Count, Bounds? Clip);

    readonly List<Call> calls = [];
    Vertex[] vertices = new Vertex[4096];
    Bounds screen;
    Call call;
    int textures,
        clips;

    public int Count { get; private set; }

    public void Begin(int width, int height)
    {
        calls.Clear();
        (screen, call, Count, textures, clips) = (new(default, new(width, height)), default, 0, 0, 0);
    }

    public ReadOnlySpan<Call> End()
    {
        if (call.Count > 0)
            calls.Add(call);
        call = default;
        return CollectionsMarshal.AsSpan(calls);
    }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, Count * 4);

    public FrameCounts Counts => new(Count, calls.Count, 0, 0, textures, clips);

    /// <summary>Adds an axis-aligned quad. from and to are the texture coordinates of its top left and bottom right corners, as fractions.</summary>
    public void Box(uint texture, Bounds at, Vector2 from, Vector2 to, uint color, uint lower, float grey, in Bounds clip)
    {
        // Anti-aliasing also draws pixels whose centre is outside, and those would show what lies beside the picture in its texture.
        var whole = at.ToPixels();
        if (whole.Empty || !clip.Meets(whole))
            return;
        Cut(whole, ref at, ref from, ref to);
        if (!clip.Holds(at) && clip != screen)
        {
            if (color != lower)
            {
                Corners(texture, new(at.Min.X, at.Max.Y), at.Max, new(at.Max.X, at.Min.Y), at.Min, from, to, color, lower, grey, clip);
                return;
            }
            Cut(at.Intersect(clip), ref at, ref from, ref to);
        }
        Join(texture, at, null);
        var quad = Next();
        quad[0] = new()
        {
            At = new(at.Min.X, at.Max.Y),
            Source = from,
            Color = color,
            Grey = grey,
        };
        quad[1] = new()
        {
            At = at.Max,
            Source = new(to.X, from.Y),
            Color = color,
            Grey = grey,
        };
        quad[2] = new()
        {
            At = new(at.Max.X, at.Min.Y),
            Source = to,
            Color = lower,
            Grey = grey,
        };
        quad[3] = new()
        {
            At = at.Min,
            Source = new(from.X, to.Y),
            Color = lower,
            Grey = grey,
        };
    }

    /// <summary>Changes a quad's bounds to `part`, and its texture coordinates with them.</summary>
    static void Cut(in Bounds part, ref Bounds at, ref Vector2 from, ref Vector2 to)
    {
        var perPixel = (to - from) / (at.Max - at.Min);
        (from, to) = (
            from + new Vector2(part.Min.X - at.Min.X, at.Max.Y - part.Max.Y) * perPixel,
            to - new Vector2(at.Max.X - part.Max.X, part.Min.Y - at.Min.Y) * perPixel
        );
        at = part;
    }

    /// <summary>Adds a quad of any shape. Its corners go clockwise from the top left.</summary>
    public void Corners(
        uint texture,
        Vector2 a,
        Vector2 b,
        Vector2 c,
        Vector2 d,
        Vector2 from,
        Vector2 to,
        uint color,
        uint lower,
        float grey,
        in Bounds clip
    ) => Corners(texture, [a, b, c, d], [from, new(to.X, from.Y), to, new(from.X, to.Y)], color, lower, grey, clip);

    public void Corners(
        uint texture,
        ReadOnlySpan<Vector2> at,
        ReadOnlySpan<Vector2> source,
        uint color,
        uint lower,
        float grey,
        in Bounds clip
    )
    {
        var bounds = new Bounds(
            Vector2.Min(Vector2.Min(at[0], at[1]), Vector2.Min(at[2], at[3])),
            Vector2.Max(Vector2.Max(at[0], at[1]), Vector2.Max(at[2], at[3]))
        );
        if (!clip.Meets(bounds))
            return;
        Join(texture, bounds, clip == screen || clip.Holds(bounds) ? null : clip);
        var quad = Next();
        for (int i = 0; i < 4; i++)
            quad[i] = new()
            {
                At = at[i],
                Source = source[i],
                Color = i < 2 ? color : lower,
                Grey = grey,
            };
    }

    Span<Vertex> Next()
    {
        if (Count * 4 == vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        call.Count++;
        return vertices.AsSpan(Count++ * 4, 4);
    }

    /// <summary>Continues the current draw call if the quad fits into it, otherwise starts another one.</summary>
    void Join(uint texture, in Bounds quad, Bounds? clip)
    {
        bool fits = clip == call.Clip || clip == null && call.Clip!.Value.Holds(quad);
        if (call.Count > 0)
        {
            if (texture == call.Texture && fits)
                return;
            calls.Add(call);
        }
        if (call.Count > 0 && texture == call.Texture)
            clips++;
        else
            textures++;
        call = new(texture, Count, 0, clip);
    }
}

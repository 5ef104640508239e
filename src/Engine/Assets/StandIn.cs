namespace Morvex.Engine;

/// <summary>Replaces a missing or damaged picture or model. It is easy to notice and never mistaken for the real one.</summary>
public sealed class StandIn
{
    const int Dot = 8;

    static readonly string[] mark = ["........", "..####..", ".##..##.", "....##..", "...##...", "........", "...##...", "........"];

    Sprite? sprite;

    public static StandIn Instance => Host.Get<StandIn>();

    /// <summary>Replaces pictures: a question mark.</summary>
    public Sprite Sprite => sprite ??= new(World.Instance.Renderer.Upload(Draw())) { Name = "missing" };

    /// <summary>Replaces models: a dark box, half a metre wide.</summary>
    public Model Model { get; } = Box(0.5f, 0x00562A4A);

    static Picture Draw()
    {
        int size = mark.Length * Dot;
        var pixels = new byte[size * size * 4];
        for (int y = 0, at = 0; y < size; y++)
        for (int x = 0; x < size; x++, at += 4)
            (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) =
                mark[y / Dot][x / Dot] == '#' ? ((byte)250, (byte)236, (byte)210, (byte)255) : ((byte)37, (byte)21, (byte)43, (byte)128);
        return new(size, size, pixels);
    }

    /// <summary>Returns a cube that stands on the ground, centred on its origin.</summary>
    static Model Box(float width, uint color)
    {
        List<Vector3> places = [],
            normals = [];
        List<ushort> indices = [];
        foreach (var outside in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            var side = new Vector3(outside.Y, outside.Z, outside.X);
            var up = Vector3.Cross(outside, side);
            foreach (int corner in (int[])[0, 1, 2, 0, 2, 3])
                indices.Add((ushort)(places.Count + corner));
            foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                places.Add(((outside + side * x + up * y) / 2 + Vector3.UnitY / 2) * width);
            normals.AddRange([outside, outside, outside, outside]);
        }
        return new()
        {
            Name = "missing",
            Positions = [.. places],
            Normals = [.. normals],
            Colors = [.. places.Select(_ => color)],
            Indices = [.. indices],
            Min = new(-width / 2, 0, -width / 2),
            Max = new(width / 2, width, width / 2),
        };
    }
}

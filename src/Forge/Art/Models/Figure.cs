namespace Morvex.Forge.Art;

/// <summary>An animation. `Turn` gives a joint's rotation about x, y and z, in degrees, at a time from 0 to 1. `Lift` raises the whole figure.</summary>
sealed record Movement(string Name, float Seconds, Func<int, float, Vector3> Turn, Func<float, float>? Lift = null, bool Loops = true);

/// <summary>
/// Converts a sculpture to the engine's model format. The engine's world is left-handed, so x changes its sign,
/// but the corners of a face still run counter-clockwise when seen from outside.
/// </summary>
static class Figure
{
    const int Steps = 17;

    public static byte[] Cast(Sculpture sculpture, string name, Model.Joint[]? skeleton = null, Movement[]? movements = null)
    {
        var corners = sculpture.Smooth().Corners.Select(c => c with { Sharp = false }).ToList();
        var own = corners.Distinct().ToList();
        var number = own.Select((c, i) => (c, i)).ToDictionary(x => x.c, x => checked((ushort)x.i));
        var places = own.Select(c => Mirror(c.At)).ToArray();
        using var stream = new MemoryStream();
        new Model
        {
            Name = name,
            Positions = places,
            Normals = [.. own.Select(c => Mirror(c.Normal))],
            Colors = [.. own.Select(Rgba)],
            Joints = skeleton == null ? [] : [.. own.Select(c => c.Joint)],
            Indices = [.. corners.Select(c => number[c])],
            Min = places.Aggregate(Vector3.Min),
            Max = places.Aggregate(Vector3.Max),
            Skeleton = skeleton == null ? [] : [.. skeleton.Select(j => j with { At = Mirror(j.At) })],
            Clips = skeleton == null ? [] : [.. (movements ?? []).Select(m => Clip(m, skeleton.Length))],
        }.Write(stream);
        return stream.ToArray();
    }

    /// <summary>Samples a movement at equal steps. In a looping clip, the last step equals the first.</summary>
    static Model.Clip Clip(Movement movement, int joints)
    {
        var times = Enumerable.Range(0, Steps).Select(k => k / (Steps - 1f)).ToArray();
        var turns = times.SelectMany(t => Enumerable.Range(0, joints).Select(j => Mirror(Turn(movement.Turn(j, t)))));
        return new(movement.Name, movement.Seconds, movement.Loops, [.. turns], [.. times.Select(t => movement.Lift?.Invoke(t) ?? 0)]);
    }

    static Quaternion Turn(Vector3 degrees) => Quaternion.CreateFromRotationMatrix(Sculpture.Rotation(degrees.X, degrees.Y, degrees.Z));
    static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);
    static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    static uint Rgba(Corner corner)
    {
        var c = Vector3.Min(corner.Paint.Rgb * corner.Light, Vector3.One) * 255;
        uint glow = corner.Paint.Finish switch { Finish.Glow => 255, Finish.Glass => 50, _ => 0 };
        return glow << 24 | (uint)c.Z << 16 | (uint)c.Y << 8 | (uint)c.X;
    }
}

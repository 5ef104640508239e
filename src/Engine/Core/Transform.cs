namespace Morvex.Engine;

/// <summary>
/// Position, rotation and scale relative to the parent. Left-handed: x right, y up, z forward; positive yaw turns right.
/// World values are computed when read, so they are correct even in the middle of a frame.
/// </summary>
public class Transform : Component
{
    public virtual Vector3 LocalPosition { get; set; }
    public Quaternion LocalRotation { get; set; } = Quaternion.Identity;
    public Vector3 LocalScale { get; set; } = Vector3.One;

    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>The rotation as angles about x, y and z, in degrees. They are applied about z first, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => Turning.ToAngles(LocalRotation);
        set => LocalRotation = Turning.FromAngles(value);
    }

    public Vector3 Angles
    {
        get => Turning.ToAngles(Rotation);
        set => Rotation = Turning.FromAngles(value);
    }

    /// <summary>Converts positions from this object's space to its parent's.</summary>
    public Matrix4x4 LocalMatrix =>
        Matrix4x4.CreateScale(LocalScale) * Matrix4x4.CreateFromQuaternion(LocalRotation) * Matrix4x4.CreateTranslation(LocalPosition);

    /// <summary>Converts positions from this object's space to the world's.</summary>
    public Matrix4x4 Matrix => Parent is { } parent ? LocalMatrix * parent.Matrix : LocalMatrix;

    public Vector3 Position
    {
        get => Parent is { } parent ? parent.PointToWorld(LocalPosition) : LocalPosition;
        set => LocalPosition = Parent is { } parent ? parent.PointToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? Quaternion.Normalize(parent.Rotation * LocalRotation) : LocalRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value;
    }

    /// <summary>The product of all scales up to the root. Only approximate for anything rotated below an unevenly scaled object.</summary>
    public Vector3 WorldScale
    {
        get => Parent is { } parent ? LocalScale * parent.WorldScale : LocalScale;
        set
        {
            var above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new(
                above.X == 0 ? 0 : value.X / above.X,
                above.Y == 0 ? 0 : value.Y / above.Y,
                above.Z == 0 ? 0 : value.Z / above.Z
            );
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, Matrix);

    /// <summary>Converts a world position to this object's space. Returns the origin if the object's scale is 0.</summary>
    public Vector3 PointToLocal(Vector3 world) => Matrix4x4.Invert(Matrix, out var inverse) ? Vector3.Transform(world, inverse) : default;

    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 DirectionToLocal(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));
}

/// <summary>Rotations in degrees.</summary>
public static class Turning
{
    const float Degrees = 180 / MathF.PI;

    public static Quaternion FromAngles(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y / Degrees, angles.X / Degrees, angles.Z / Degrees);

    public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees / Degrees);

    /// <summary>Returns the angles about x, y and z, each from 0 to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        var m = Matrix4x4.CreateFromQuaternion(q); // its third row is forward, its second up
        float pitch = MathF.Asin(Math.Clamp(-m.M32, -1, 1)),
            yaw,
            roll;
        if (MathF.Abs(m.M32) < 0.99999f)
            (yaw, roll) = (MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        else
            (yaw, roll) = (MathF.Atan2(-m.M13, m.M11), 0); // looking straight up or down: all turning counts as yaw
        return new(Full(pitch * Degrees), Full(yaw * Degrees), Full(roll * Degrees));
    }

    /// <summary>Returns the rotation that looks in this direction, without roll.</summary>
    public static Quaternion Towards(Vector3 forward)
    {
        forward = Vector3.Normalize(forward);
        return FromAngles(new(MathF.Asin(Math.Clamp(-forward.Y, -1, 1)) * Degrees, MathF.Atan2(forward.X, forward.Z) * Degrees, 0));
    }

    /// <summary>Rotates from one rotation towards the other, by at most this many degrees.</summary>
    public static Quaternion Towards(Quaternion from, Quaternion to, float degrees)
    {
        float angle = Between(from, to);
        return angle <= degrees ? to : Quaternion.Slerp(from, to, degrees / angle);
    }

    public static float Between(Quaternion a, Quaternion b) => 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) * Degrees;

    static float Full(float angle)
    {
        angle %= 360;
        if (angle < 0)
            angle += 360;
        return angle > 359.9999f ? 0 : angle;
    }
}

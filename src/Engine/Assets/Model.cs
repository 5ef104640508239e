using System.Runtime.InteropServices;
using System.Text;

namespace Morvex.Engine;

/// <summary>
/// A low-poly mesh with colours per vertex, and for figures a skeleton of rigid parts with their clips.
/// Left-handed, y up, front to +z, feet on y = 0, in metres.
/// </summary>
public sealed class Model
{
    public string Name { get; init; } = "";
    public Vector3[] Positions { get; init; } = [];
    public Vector3[] Normals { get; init; } = [];

    /// <summary>RGBA bytes; the fourth says how much the surface glows by itself.</summary>
    public uint[] Colors { get; init; } = [];

    /// <summary>Which joint moves each vertex; empty for things without a skeleton.</summary>
    public byte[] Joints { get; init; } = [];

    public ushort[] Indices { get; init; } = [];
    public Joint[] Skeleton { get; init; } = [];
    public Clip[] Clips { get; init; } = [];

    /// <summary>Corners of the model's bounding box, which is used for picking, on boards and in the showcase.</summary>
    public Vector3 Min { get; init; }
    public Vector3 Max { get; init; }

    /// <summary>A joint's position in the resting pose, and the index of its parent (-1: none).</summary>
    public sealed record Joint(string Name, Vector3 At, int Parent);

    /// <summary>An animation in equal steps. Each step has one rotation per joint, and a height to which the whole figure is lifted.</summary>
    public sealed record Clip(string Name, float Seconds, bool Loops, Quaternion[] Turns, float[] Lifts)
    {
        public int Steps => Lifts.Length;
    }

    /// <summary>The renderer's data for this model.</summary>
    internal object? Handle { get; set; }

    /// <summary>Merges parts that were made for the same skeleton into one figure.</summary>
    public static Model Join(string name, IReadOnlyList<Model> parts)
    {
        var indices = new List<ushort>();
        int first = 0;
        foreach (var part in parts)
        {
            foreach (ushort index in part.Indices)
                indices.Add(checked((ushort)(first + index)));
            first += part.Positions.Length;
        }
        return new()
        {
            Name = name,
            Positions = [.. parts.SelectMany(part => part.Positions)],
            Normals = [.. parts.SelectMany(part => part.Normals)],
            Colors = [.. parts.SelectMany(part => part.Colors)],
            Joints = [.. parts.SelectMany(part => part.Joints)],
            Indices = [.. indices],
            Skeleton = parts[0].Skeleton,
            Clips = parts[0].Clips,
            Min = parts.Select(part => part.Min).Aggregate(Vector3.Min),
            Max = parts.Select(part => part.Max).Aggregate(Vector3.Max),
        };
    }

    const uint Magic = 0x314C444D; // "MDL1"

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Magic);
        writer.Write(Name);
        Put(Positions);
        Put(Normals);
        Put(Colors);
        Put(Joints);
        Put(Indices);
        Put([Min, Max]);
        writer.Write(Skeleton.Length);
        foreach (var joint in Skeleton)
        {
            writer.Write(joint.Name);
            Put([joint.At]);
            writer.Write(joint.Parent);
        }
        writer.Write(Clips.Length);
        foreach (var clip in Clips)
        {
            writer.Write(clip.Name);
            writer.Write(clip.Seconds);
            writer.Write(clip.Loops);
            Put(clip.Turns);
            Put(clip.Lifts);
        }

        void Put<T>(T[] items)
            where T : unmanaged
        {
            writer.Write(items.Length);
            writer.Write(MemoryMarshal.AsBytes<T>(items));
        }
    }

    /// <summary>Throws InvalidDataException for anything that is not a whole model.</summary>
    public static Model Read(byte[] bytes)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
            if (reader.ReadUInt32() != Magic)
                throw new InvalidDataException("This is no model.");
            string name = reader.ReadString();
            var (positions, normals, colors) = (Take<Vector3>(), Take<Vector3>(), Take<uint>());
            var (joints, indices, box) = (Take<byte>(), Take<ushort>(), Take<Vector3>());
            var skeleton = new Joint[Count()];
            for (int i = 0; i < skeleton.Length; i++)
                skeleton[i] = new(reader.ReadString(), Take<Vector3>()[0], reader.ReadInt32());
            var clips = new Clip[Count()];
            for (int i = 0; i < clips.Length; i++)
                clips[i] = new(reader.ReadString(), reader.ReadSingle(), reader.ReadBoolean(), Take<Quaternion>(), Take<float>());
            if (
                normals.Length != positions.Length
                || colors.Length != positions.Length
                || joints.Length != 0 && joints.Length != positions.Length
                || indices.Any(i => i >= positions.Length)
                || joints.Any(j => j >= skeleton.Length)
            )
                throw new InvalidDataException("The model's lists do not fit together.");
            return new()
            {
                Name = name,
                Positions = positions,
                Normals = normals,
                Colors = colors,
                Joints = joints,
                Indices = indices,
                Min = box[0],
                Max = box[1],
                Skeleton = skeleton,
                Clips = clips,
            };

            int Count() =>
                reader.ReadInt32() is >= 0 and <= 4096 and var count ? count : throw new InvalidDataException("The model is damaged.");

            T[] Take<T>()
                where T : unmanaged
            {
                int count = reader.ReadInt32();
                long length = (long)count * Marshal.SizeOf<T>();
                if (count < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position)
                    throw new InvalidDataException("The model is cut off.");
                return MemoryMarshal.Cast<byte, T>(reader.ReadBytes((int)length)).ToArray();
            }
        }
        catch (Exception failure) when (failure is EndOfStreamException or IndexOutOfRangeException or FormatException)
        {
            throw new InvalidDataException("The model is damaged.", failure);
        }
    }
}

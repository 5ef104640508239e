using System.Buffers.Binary;

namespace Brevatis.Framework;

/// <summary>Reads protocol buffers field by field. Whatever is malformed throws InvalidDataException.</summary>
public ref struct WireReader(ReadOnlySpan<byte> data, int depth = 0)
{
    /// <summary>Limit for records nested in records. Only an attack exceeds it.</summary>
    const int Deepest = 100;

    ReadOnlySpan<byte> rest = data;
    uint header;

    public readonly int Number => (int)(header >> 3);
    public readonly WireKind Kind => (WireKind)(header & 7);

    /// <summary>Moves to the next field. Returns false at the end.</summary>
    public bool Next()
    {
        if (rest.IsEmpty)
            return false;
        header = Varint() is > 7 and <= uint.MaxValue and var found ? (uint)found : throw Malformed();
        return true;
    }

    /// <summary>Moves to the next field if it has the same number and kind. Otherwise stays and returns false.</summary>
    public bool Repeats()
    {
        var before = this;
        if (Next() && header == before.header)
            return true;
        this = before;
        return false;
    }

    public ulong Varint()
    {
        ulong value = 0;
        for (int i = 0; i < rest.Length && i < 10; i++)
        {
            byte part = rest[i];
            value |= (ulong)(part & 0x7F) << (7 * i);
            if (part > 0x7F)
                continue;
            rest = rest[(i + 1)..];
            return value;
        }
        throw Malformed();
    }

    public uint Fixed32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

    public ulong Fixed64() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));

    public ReadOnlySpan<byte> Bytes() => Varint() is <= int.MaxValue and var length ? Take((int)length) : throw Malformed();

    /// <summary>Reads the content of a Length field as nested fields.</summary>
    public WireReader Inner() => depth < Deepest ? new(Bytes(), depth + 1) : throw Malformed();

    /// <summary>Returns a reader for the values of a packed list, which have no headers.</summary>
    public WireReader Packed(WireKind kind) => Inner() with { header = (uint)Number << 3 | (uint)kind };

    public readonly bool AtEnd => rest.IsEmpty;

    ReadOnlySpan<byte> Take(int length)
    {
        if (length > rest.Length)
            throw Malformed();
        var taken = rest[..length];
        rest = rest[length..];
        return taken;
    }

    /// <summary>Skips the field's value, or all the fields of a group.</summary>
    public void Skip()
    {
        int groups = 0;
        do
        {
            if (groups > 0 && !Next())
                throw Malformed();
            switch (Kind)
            {
                case WireKind.Varint:
                    Varint();
                    break;
                case WireKind.Fixed32:
                    Take(4);
                    break;
                case WireKind.Fixed64:
                    Take(8);
                    break;
                case WireKind.Length:
                    Bytes();
                    break;
                case WireKind.Group:
                    groups++;
                    break;
                case WireKind.EndGroup when groups > 0:
                    groups--;
                    break;
                default:
                    throw Malformed();
            }
        } while (groups > 0);
    }

    public readonly void Expect(WireKind kind)
    {
        if (Kind != kind)
            throw Malformed();
    }

    public readonly InvalidDataException Malformed() => new($"Field {Number} cannot be read.");
}

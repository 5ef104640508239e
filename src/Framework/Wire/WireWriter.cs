using System.Buffers;
using System.Text;

namespace Brevatis.Framework;

/// <summary>How the bytes of a field are laid out.</summary>
public enum WireKind
{
    Varint,
    Fixed64,
    Length,
    Group,
    EndGroup,
    Fixed32,
}

/// <summary>Writes protocol buffers into a pooled buffer. Call <see cref="Clear"/> to reuse it.</summary>
public sealed class WireWriter : IDisposable
{
    byte[] buffer = ArrayPool<byte>.Shared.Rent(256);
    int count;

    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, count);

    public void Clear() => count = 0;

    public void Dispose()
    {
        ArrayPool<byte>.Shared.Return(buffer);
        (buffer, count) = ([], 0);
    }

    /// <summary>Returns buffer space for at least size more bytes.</summary>
    internal Span<byte> Room(int size)
    {
        if (buffer.Length - count < size)
        {
            var larger = ArrayPool<byte>.Shared.Rent(Math.Max(buffer.Length * 2, count + size));
            Written.CopyTo(larger);
            ArrayPool<byte>.Shared.Return(buffer);
            buffer = larger;
        }
        return buffer.AsSpan(count);
    }

    internal void Filled(int size) => count += size;

    internal void Header(int number, WireKind kind) => Varint((uint)number << 3 | (uint)kind);

    internal void Varint(ulong value)
    {
        if (value <= 0x7F && count < buffer.Length)
            buffer[count++] = (byte)value;
        else
            LongVarint(value);
    }

    void LongVarint(ulong value)
    {
        var room = Room(10);
        int size = 0;
        for (; value > 0x7F; value >>= 7)
            room[size++] = (byte)(value | 0x80);
        room[size++] = (byte)value;
        count += size;
    }

    internal void Bytes(int number, ReadOnlySpan<byte> bytes)
    {
        Header(number, WireKind.Length);
        Varint((uint)bytes.Length);
        bytes.CopyTo(Room(bytes.Length));
        count += bytes.Length;
    }

    internal void Text(int number, string text)
    {
        int start = Open(number);
        count += Encoding.UTF8.GetBytes(text, Room(Encoding.UTF8.GetMaxByteCount(text.Length)));
        Close(start);
    }

    /// <summary>Begins a field whose length is only known at the end. One byte is reserved for the length, because most fields are short.</summary>
    internal int Open(int number)
    {
        Header(number, WireKind.Length);
        Room(1);
        return ++count;
    }

    internal void Close(int start)
    {
        int length = count - start;
        if (length <= 0x7F)
        {
            buffer[start - 1] = (byte)length;
            return;
        }
        int more = (31 - int.LeadingZeroCount(length)) / 7;
        Room(more);
        buffer.AsSpan(start, length).CopyTo(buffer.AsSpan(start + more));
        count = start - 1;
        Varint((uint)length);
        count += length;
    }
}

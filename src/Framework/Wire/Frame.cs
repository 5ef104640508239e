using System.Buffers.Binary;

namespace Brevatis.Framework;

/// <summary>The packets of the game connection: total length and ticket (int32 each, little-endian), then the body.</summary>
public static class Frame
{
    public const int HeaderSize = 8;

    /// <summary>Largest length of a frame, in bytes. Anything longer comes from an attacker or a broken program.</summary>
    public const int DefaultCap = 16 << 20;

    public static byte[] Write(ReadOnlySpan<byte> body, int ticket = 0)
    {
        var frame = new byte[HeaderSize + body.Length];
        BinaryPrimitives.WriteInt32LittleEndian(frame, frame.Length);
        BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(4), ticket);
        body.CopyTo(frame.AsSpan(HeaderSize));
        return frame;
    }

    public static byte[] Write(RequestData request) => Write(SerializationHelper.Serialize(request), request.Ticket);

    /// <summary>Reads a frame's total length from its header. Throws if it is impossible or above the cap.</summary>
    public static int ReadLength(ReadOnlySpan<byte> header, int cap = DefaultCap)
    {
        int length = BinaryPrimitives.ReadInt32LittleEndian(header);
        return length >= HeaderSize && length <= cap ? length : throw new InvalidDataException($"A frame cannot be {length} bytes long");
    }
}

/// <summary>Splits a stream of bytes into frames, however the bytes arrive.</summary>
public sealed class FrameCutter(int cap = Frame.DefaultCap)
{
    byte[] buffer = new byte[4096];
    int start,
        end;

    /// <summary>Length of the frame that is still arriving; 0 before its length is known.</summary>
    public int Pending { get; private set; }

    /// <summary>
    /// Buffer space for the next bytes; fill some of it, then call <see cref="Filled"/>. Grows with the bytes received, never to
    /// the length that a header claims.
    /// </summary>
    public Memory<byte> Space()
    {
        if (buffer.Length - end < buffer.Length / 4)
        {
            int held = end - start;
            var target = held > buffer.Length / 2 ? new byte[buffer.Length * 2] : buffer;
            buffer.AsSpan(start, held).CopyTo(target);
            (buffer, start, end) = (target, 0, held);
        }
        return buffer.AsMemory(end);
    }

    public void Filled(int count) => end += count;

    public void Add(ReadOnlySpan<byte> bytes)
    {
        while (bytes.Length > 0)
        {
            var space = Space().Span;
            int count = Math.Min(space.Length, bytes.Length);
            bytes[..count].CopyTo(space);
            Filled(count);
            bytes = bytes[count..];
        }
    }

    /// <summary>Gets the body of the next complete frame, which is valid until more bytes are added. Returns false if there is none yet.</summary>
    public bool Next(out ReadOnlyMemory<byte> body)
    {
        body = default;
        Pending = 0;
        if (end - start < 4)
            return false;
        int length = Frame.ReadLength(buffer.AsSpan(start), cap);
        if (end - start < length)
        {
            Pending = length;
            return false;
        }
        body = buffer.AsMemory(start + Frame.HeaderSize, length - Frame.HeaderSize);
        start += length;
        return true;
    }
}

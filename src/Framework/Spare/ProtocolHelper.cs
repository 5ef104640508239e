using System.Buffers.Binary;
using System.Net;
using System.Text;

namespace Brevatis.Framework;

/// <summary>Converts byte order and reads exact lengths. Throws if a stream ends early.</summary>
public static class ProtocolHelper
{
    public static int AsBigEndian(int value) => IPAddress.HostToNetworkOrder(value);

    public static long AsBigEndian(long value) => IPAddress.HostToNetworkOrder(value);

    public static short SwapInt16(short value) => BinaryPrimitives.ReverseEndianness(value);

    public static ushort SwapUInt16(ushort value) => BinaryPrimitives.ReverseEndianness(value);

    public static int SwapInt32(int value) => BinaryPrimitives.ReverseEndianness(value);

    public static uint SwapUInt32(uint value) => BinaryPrimitives.ReverseEndianness(value);

    public static long SwapInt64(long value) => BinaryPrimitives.ReverseEndianness(value);

    public static ulong SwapUInt64(ulong value) => BinaryPrimitives.ReverseEndianness(value);

    public static byte[] ReadBytes(Stream stream, int length)
    {
        var bytes = new byte[length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Reads a text of `length` bytes. They are decoded together, because a character may be split between two reads.</summary>
    public static string ReadString(BinaryReader reader, int length, Encoding encoding) =>
        encoding.GetString(ReadBytes(reader.BaseStream, length));

    /// <summary>Removes everything before this position from the stream.</summary>
    public static void SubBytes(MemoryStream stream, int startPosition)
    {
        var rest = stream.ToArray().AsSpan(startPosition);
        stream.SetLength(0);
        stream.Write(rest);
    }
}

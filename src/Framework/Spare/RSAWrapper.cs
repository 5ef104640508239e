/*
 * Puts the data's length behind it as a four-byte little-endian number, and uses that number to
 * cut the data out again. Both directions must keep to this layout.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Brevatis.Framework;

/// <summary>Despite its name, this encrypts nothing: it appends the length to the data and merely stores the key.</summary>
public sealed class RSAWrapper(byte[] exponent, byte[] modulus, byte[]? privateExponent = null)
{
    public RSAParameters m_rsaObj { get; } =
        new()
        {
            Exponent = exponent,
            Modulus = modulus,
            D = privateExponent,
        };

    public string? Tag { get; set; }

    public byte[] Encrypt(byte[] data) => [.. data, .. intToByte(data.Length)];

    /// <summary>
    /// The last four bytes hold the length. For 7, 8, 9, 3, 0, 0, 0 the end is 3 and the length 3,
    /// so 7, 8, 9 is returned. A length that is negative or exceeds the bytes before it throws.
    /// </summary>
    public byte[] Decrypt(byte[] data)
    {
        int end = data.Length - sizeof(int),
            length = end > 0 ? bytesToInt(data, end) : -1;
        return length >= 0 && length <= end ? data[(end - length)..end] : throw new CryptographicException("decrypt failed!");
    }

    public static byte[] intToByte(int value)
    {
        var bytes = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        return bytes;
    }

    public static int bytesToInt(byte[] bytes, int offset) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(offset));
}

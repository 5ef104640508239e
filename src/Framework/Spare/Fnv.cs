using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Brevatis.Framework;

/// <summary>Fast 32-bit hashes for lookup tables. They offer no protection against attackers.</summary>
public abstract class Fnv32 : HashAlgorithm
{
    public const uint FNV_prime = 16777619,
        offset_basis = 2166136261;

    protected uint hash = offset_basis;

    protected Fnv32() => HashSizeValue = 32;

    public override void Initialize() => hash = offset_basis;

    protected abstract uint Step(byte next);

    protected override void HashCore(byte[] array, int ibStart, int cbSize)
    {
        foreach (byte next in array.AsSpan(ibStart, cbSize))
            hash = Step(next);
    }

    protected override byte[] HashFinal()
    {
        var digest = new byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32LittleEndian(digest, hash);
        return digest;
    }
}

public class FNV1_32 : Fnv32
{
    protected override uint Step(byte next) => hash * FNV_prime ^ next;
}

public sealed class FNV1a_32 : Fnv32
{
    protected override uint Step(byte next) => (hash ^ next) * FNV_prime;
}

/// <summary>Mixes the result once more, so that the last bytes affect all of its bits.</summary>
public sealed class ModifiedFNV1_32 : FNV1_32
{
    protected override byte[] HashFinal()
    {
        hash += hash << 13;
        hash ^= hash >> 7;
        hash += hash << 3;
        hash ^= hash >> 17;
        hash += hash << 5;
        return base.HashFinal();
    }
}

using System.Runtime.CompilerServices;
using System.Text;

namespace Brevatis.Framework;

// Numbers, texts and bytes.

/// <summary>Converts one type of number to and from a varint. Static members avoid virtual calls, because records are mostly numbers.</summary>
interface IVarint<T>
{
    static abstract ulong Pack(T value);
    static abstract T Unpack(ulong value, T before);

    /// <summary>True if a record omits this value.</summary>
    static abstract bool IsZero(T value);
}

sealed class VarintCodec<T, TForm> : Codec<T>
    where TForm : struct, IVarint<T>
{
    public override WireKind Kind => WireKind.Varint;

    public override bool LeavesOut(T value) => TForm.IsZero(value);

    public override void Write(WireWriter to, int number, T value)
    {
        to.Header(number, WireKind.Varint);
        to.Varint(TForm.Pack(value));
    }

    public override T Read(ref WireReader from, T before)
    {
        from.Expect(WireKind.Varint);
        return TForm.Unpack(from.Varint(), before);
    }
}

readonly struct Int32Form : IVarint<int>
{
    public static bool IsZero(int value) => value == 0;

    public static ulong Pack(int value) => (ulong)(long)value;

    /// <summary>Accepts negative numbers with 32 or 64 bits, because programs differ in how they write them.</summary>
    public static int Unpack(ulong value, int before) =>
        (long)value is >= int.MinValue and <= uint.MaxValue ? (int)value : throw new InvalidDataException($"{value} is no 32-bit number");
}

readonly struct Int64Form : IVarint<long>
{
    public static bool IsZero(long value) => value == 0;

    public static ulong Pack(long value) => (ulong)value;

    public static long Unpack(ulong value, long before) => (long)value;
}

readonly struct BoolForm : IVarint<bool>
{
    public static bool IsZero(bool value) => !value;

    public static ulong Pack(bool value) => value ? 1u : 0;

    public static bool Unpack(ulong value, bool before) =>
        value <= 1 ? value == 1 : throw new InvalidDataException($"{value} is neither true nor false");
}

/// <summary>Undefined enum values are written as 0 and ignored when read.</summary>
readonly struct EnumForm<E> : IVarint<E>
    where E : struct, Enum
{
    static int Number(E value) => Unsafe.BitCast<E, int>(value);

    public static bool IsZero(E value) => Number(value) == 0;

    public static ulong Pack(E value) => Enum.IsDefined(value) ? (ulong)(long)Number(value) : 0;

    public static E Unpack(ulong value, E before) =>
        Unsafe.BitCast<int, E>(Int32Form.Unpack(value, 0)) is var found && Enum.IsDefined(found) ? found : before;
}

sealed class SingleCodec : Codec<float>
{
    public override WireKind Kind => WireKind.Fixed32;

    public override bool LeavesOut(float value) => value == 0;

    public override void Write(WireWriter to, int number, float value)
    {
        to.Header(number, Kind);
        BitConverter.TryWriteBytes(to.Room(sizeof(float)), value);
        to.Filled(sizeof(float));
    }

    public override float Read(ref WireReader from, float before)
    {
        from.Expect(Kind);
        return BitConverter.UInt32BitsToSingle(from.Fixed32());
    }
}

sealed class DoubleCodec : Codec<double>
{
    public override WireKind Kind => WireKind.Fixed64;

    public override bool LeavesOut(double value) => value == 0;

    public override void Write(WireWriter to, int number, double value)
    {
        to.Header(number, Kind);
        BitConverter.TryWriteBytes(to.Room(sizeof(double)), value);
        to.Filled(sizeof(double));
    }

    public override double Read(ref WireReader from, double before)
    {
        from.Expect(Kind);
        return BitConverter.UInt64BitsToDouble(from.Fixed64());
    }
}

sealed class TextCodec : Codec<string>
{
    public override WireKind Kind => WireKind.Length;

    public override string Empty => "";

    public override void Write(WireWriter to, int number, string value) => to.Text(number, value);

    public override string Read(ref WireReader from, string before)
    {
        from.Expect(Kind);
        return Encoding.UTF8.GetString(from.Bytes());
    }
}

sealed class BytesCodec : Codec<byte[]>
{
    public override WireKind Kind => WireKind.Length;

    public override byte[] Empty => [];

    public override void Write(WireWriter to, int number, byte[] value) => to.Bytes(number, value);

    public override byte[] Read(ref WireReader from, byte[] before)
    {
        from.Expect(Kind);
        return from.Bytes().ToArray();
    }
}

using System.Reflection;
using ProtoBuf;

namespace Brevatis.Framework;

/// <summary>Writes values of one type as numbered fields, and reads them back.</summary>
abstract class Codec<T>
{
    /// <summary>Kind of a single value. Numbers that arrive as a Length field are a packed list.</summary>
    public abstract WireKind Kind { get; }

    public abstract void Write(WireWriter to, int number, T value);

    /// <summary>Reads the current field and merges it into the previous value.</summary>
    public abstract T Read(ref WireReader from, T before);

    /// <summary>Whether a record leaves the value out.</summary>
    public virtual bool LeavesOut(T value) => value is null;

    /// <summary>The value to start from when reading, and the result if nothing was written.</summary>
    public virtual T Empty => default!;
}

static class Codecs
{
    static class Known<T>
    {
        public static readonly Codec<T> Codec = (Codec<T>)Make(typeof(T));
    }

    public static Codec<T> Of<T>() => Known<T>.Codec;

    public static bool IsRecord(Type type) => type.IsDefined(typeof(ProtoContractAttribute), inherit: false);

    static object Make(Type type)
    {
        if (type.IsEnum)
            return Make(typeof(VarintCodec<,>), type, typeof(EnumForm<>).MakeGenericType(type));
        if (IsRecord(type))
            return Make(typeof(RecordCodec<>), type);
        if (type == typeof(int))
            return new VarintCodec<int, Int32Form>();
        if (type == typeof(long))
            return new VarintCodec<long, Int64Form>();
        if (type == typeof(bool))
            return new VarintCodec<bool, BoolForm>();
        if (type == typeof(float))
            return new SingleCodec();
        if (type == typeof(double))
            return new DoubleCodec();
        if (type == typeof(string))
            return new TextCodec();
        if (type == typeof(byte[]))
            return new BytesCodec();
        if (type == typeof(DateTime))
            return new DateCodec();
        if (type == typeof(TimeSpan))
            return new SpanCodec();
        if (type.IsArray)
            return Make(typeof(ArrayCodec<>), type.GetElementType()!);
        if (type.IsGenericType)
        {
            var (kind, items) = (type.GetGenericTypeDefinition(), type.GenericTypeArguments);
            if (kind == typeof(List<>))
                return Make(typeof(ListCodec<>), items);
            if (kind == typeof(HashSet<>))
                return Make(typeof(SetCodec<>), items);
            if (kind == typeof(Dictionary<,>))
                return Make(typeof(MapCodec<,>), items);
        }
        throw new NotSupportedException($"{type} has no form on the wire");
    }

    static object Make(Type codec, params Type[] types) =>
        Activator.CreateInstance(codec.MakeGenericType(types), BindingFlags.Instance | BindingFlags.Public, null, null, null)!;
}

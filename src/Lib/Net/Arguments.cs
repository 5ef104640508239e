using System.Globalization;
using System.Reflection;

namespace Morvex.Lib;

/// <summary>A date that is sent as text instead of bytes.</summary>
public readonly record struct DateText(DateTime Value)
{
    public static implicit operator DateText(DateTime value) => new(value);
}

/// <summary>A plain value that is sent as bytes, although its type is usually sent as text or a number.</summary>
public readonly record struct Packed<T>(T Value)
{
    public static implicit operator Packed<T>(T value) => new(value);

    public static implicit operator T(Packed<T> packed) => packed.Value;
}

/// <summary>Whole numbers that are sent as one text, joined with ",".</summary>
public readonly record struct JoinedInts(IReadOnlyList<int> Values)
{
    public static implicit operator JoinedInts(List<int> values) => new(values);

    public static implicit operator JoinedInts(int[] values) => new(values);
}

/// <summary>An argument that takes up several values in a server message.</summary>
public interface IMessageArgument<T>
    where T : IMessageArgument<T>
{
    void AddTo(Message message);

    /// <summary>Reads the argument. Returns null if the message has none.</summary>
    static abstract T? ReadFrom(ref MessageReader from);
}

/// <summary>A list sent as its count followed by its items. Each T must contain a record.</summary>
public readonly record struct Counted<T>(IReadOnlyList<T> Values) : IMessageArgument<Counted<T>>
{
    public static implicit operator Counted<T>(List<T> values) => new(values);

    public void AddTo(Message message)
    {
        message.AddInt(Values.Count);
        foreach (var value in Values)
            MessageArgument<T>.Add(message, value);
    }

    public static Counted<T> ReadFrom(ref MessageReader from)
    {
        var values = new List<T>();
        for (int left = from.Next<int>(); left > 0 && from.HasRecord; left--)
            values.Add(from.Next<T>());
        return values;
    }
}

/// <summary>Reads the arguments of a request in order. Missing ones read as 0, false, "" or an empty record.</summary>
public ref struct RequestReader(RequestData data)
{
    int text,
        record;

    public T Next<T>()
    {
        if (RequestArgument<T>.Parse is { } parse)
            return parse(text < data.VarTable.Count ? data.VarTable[text++] : "");
        return RequestArgument<T>.Decode(record < data.ObjectTable.Count ? data.ObjectTable[record++] : []);
    }
}

/// <summary>Reads the arguments of a server message in order. Missing ones read as 0, false, "", an empty list or a null record.</summary>
public ref struct MessageReader(Message message)
{
    internal readonly Message Message = message;
    internal int Bool,
        Int,
        Dbl,
        Str,
        Dat,
        Obj;

    public T Next<T>() => MessageArgument<T>.Read(ref this);

    /// <summary>Whether another record follows. Check this for optional arguments.</summary>
    public readonly bool HasRecord => Obj < Message.Obj.Count;

    internal static T? Take<T>(List<T> list, ref int at) => at < list.Count ? list[at++] : default;
}

/// <summary>How a request carries a T: as text if it has a text form, else as bytes.</summary>
static class RequestArgument<T>
{
    public static readonly Func<T, string>? Format;
    public static readonly Func<string, T>? Parse;
    public static readonly Func<byte[], T> Decode = Codecs.Decoder<T>();
    public static readonly Func<T, byte[]> Encode = Codecs.Encoder<T>();

    static RequestArgument() => (Format, Parse) = Codecs.Text<T>();

    public static void Add(RequestData data, T value)
    {
        if (Format != null)
            data.VarTable.Add(Format(value));
        else
            data.ObjectTable.Add(Encode(value));
    }
}

/// <summary>Which list of a server message carries a T.</summary>
static class MessageArgument<T>
{
    public delegate T Reader(ref MessageReader from);

    public static readonly Action<Message, T> Add;
    public static readonly Reader Read;

    static MessageArgument() => (Add, Read) = Codecs.Listed<T>();
}

static class Codecs
{
    static readonly CultureInfo plain = CultureInfo.InvariantCulture;
    const string DateForm = "MM/dd/yyyy HH:mm:ss";

    public static (Func<T, string>?, Func<string, T>?) Text<T>()
    {
        if (typeof(T).IsEnum)
            return ((Func<T, string>?, Func<string, T>?))Call(nameof(EnumText), typeof(T));
        return default(T) switch
        {
            int => As<int>(value => value.ToString(plain), text => text == "" ? 0 : int.Parse(text, NumberStyles.AllowLeadingSign, plain)),
            long => As<long>(
                value => value.ToString(plain),
                text => text == "" ? 0 : long.Parse(text, NumberStyles.AllowLeadingSign, plain)
            ),
            bool => As<bool>(value => value ? "True" : "False", text => text != "" && bool.Parse(text)),
            float => As<float>(value => value.ToString("G7", plain), text => text == "" ? 0 : float.Parse(text, NumberStyles.Float, plain)),
            DateText => As<DateText>(
                date => date.Value.ToString(DateForm, plain),
                text => text == "" ? default(DateTime) : DateTime.ParseExact(text, DateForm, plain)
            ),
            JoinedInts => As<JoinedInts>(
                ints => string.Join(',', ints.Values),
                text =>
                    text == ""
                        ? new List<int>()
                        : text.Split(',').Select(part => int.Parse(part, NumberStyles.AllowLeadingSign, plain)).ToList()
            ),
            _ when typeof(T) == typeof(string) => As<string>(text => text ?? "", text => text),
            _ => (null, null),
        };

        static (Func<T, string>, Func<string, T>) As<V>(Func<V, string> format, Func<string, V> parse) =>
            ((Func<T, string>)(object)format, (Func<string, T>)(object)parse);
    }

    /// <summary>Calls one of the generic methods below with a type known only at run time. This happens once per type, on first use.</summary>
    static object Call(string operation, params Type[] types) =>
        typeof(Codecs).GetMethod(operation, BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(types).Invoke(null, null)!;

    // Undefined enum values are rejected here, so that no handler has to check for them.
    static (Func<E, string>?, Func<string, E>?) EnumText<E>()
        where E : struct, Enum =>
        (
            value => value.ToString("D"),
            text =>
            {
                var value = (E)Enum.ToObject(typeof(E), text == "" ? 0 : long.Parse(text, NumberStyles.AllowLeadingSign, plain));
                return text == "" || Enum.IsDefined(value) ? value : throw new FormatException($"{typeof(E).Name} has no {text}");
            }
        );

    public static Func<T, byte[]> Encoder<T>() =>
        IsPacked<T>() ? (Func<T, byte[]>)Call(nameof(PackedEncoder), typeof(T).GenericTypeArguments)! : SerializationHelper.Serialize;

    public static Func<byte[], T> Decoder<T>() =>
        IsPacked<T>()
            ? (Func<byte[], T>)Call(nameof(PackedDecoder), typeof(T).GenericTypeArguments)!
            : data => SerializationHelper.Deserialize<T>(data);

    static bool IsPacked<T>() => typeof(T).IsGenericType && typeof(T).GetGenericTypeDefinition() == typeof(Packed<>);

    static Func<Packed<V>, byte[]> PackedEncoder<V>() => packed => SerializationHelper.Serialize(packed.Value);

    static Func<byte[], Packed<V>> PackedDecoder<V>() => data => SerializationHelper.Deserialize<V>(data);

    public static (Action<Message, T>, MessageArgument<T>.Reader) Listed<T>()
    {
        if (typeof(T).IsEnum)
            return ((Action<Message, T>, MessageArgument<T>.Reader))Call(nameof(EnumInt), typeof(T));
        if (typeof(T).GetInterface(typeof(IMessageArgument<>).Name) != null)
            return ((Action<Message, T>, MessageArgument<T>.Reader))Call(nameof(Composite), typeof(T));
        return default(T) switch
        {
            int => As<int>(
                (message, value) => message.AddInt(value),
                (ref MessageReader from) => MessageReader.Take(from.Message.Int, ref from.Int)
            ),
            bool => As<bool>(
                (message, value) => message.AddBool(value),
                (ref MessageReader from) => MessageReader.Take(from.Message.Bool, ref from.Bool)
            ),
            double => As<double>(
                (message, value) => message.AddDouble(value),
                (ref MessageReader from) => MessageReader.Take(from.Message.Dbl, ref from.Dbl)
            ),
            DateTime => As<DateTime>(
                (message, value) => message.AddDateTime(value),
                (ref MessageReader from) => MessageReader.Take(from.Message.Dat, ref from.Dat)
            ),
            long => As<long>(
                (message, value) => message.AddString(value.ToString(plain)),
                (ref MessageReader from) =>
                    MessageReader.Take(from.Message.Str, ref from.Str) is { } text
                        ? long.Parse(text, NumberStyles.AllowLeadingSign, plain)
                        : 0
            ),
            _ when typeof(T) == typeof(string) => As<string>(
                (message, value) => message.AddString(value),
                (ref MessageReader from) => MessageReader.Take(from.Message.Str, ref from.Str) ?? ""
            ),
            _ => Nested<T>(),
        };

        static (Action<Message, T>, MessageArgument<T>.Reader) As<V>(Action<Message, V> add, MessageArgument<V>.Reader read) =>
            ((Action<Message, T>)(object)add, (MessageArgument<T>.Reader)(object)read);
    }

    static (Action<Message, E>, MessageArgument<E>.Reader) EnumInt<E>()
        where E : struct, Enum =>
        (
            (message, value) => message.AddInt(value),
            (ref MessageReader from) => (E)Enum.ToObject(typeof(E), MessageReader.Take(from.Message.Int, ref from.Int))
        );

    static (Action<Message, T>, MessageArgument<T>.Reader) Composite<T>()
        where T : IMessageArgument<T> => ((message, value) => value?.AddTo(message), (ref MessageReader from) => T.ReadFrom(ref from)!);

    static (Action<Message, T>, MessageArgument<T>.Reader) Nested<T>()
    {
        var encode = Encoder<T>();
        var decode = Decoder<T>();
        // A missing list reads as empty. A missing record reads as null, which the handler has to check for.
        bool isRecord = !typeof(T).IsValueType && !typeof(System.Collections.IEnumerable).IsAssignableFrom(typeof(T));
        return (
            (message, value) =>
            {
                if (value is not null || !isRecord)
                    message.Obj.Add(value is null ? [] : encode(value));
            },
            (ref MessageReader from) =>
                MessageReader.Take(from.Message.Obj, ref from.Obj) is { } data ? decode(data)
                : isRecord ? default!
                : decode([])
        );
    }
}

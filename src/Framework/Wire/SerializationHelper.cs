using System.Reflection;

namespace Brevatis.Framework;

/// Records to bytes and back, the one way for everything that travels or is stored: protocol buffers, as the codecs
/// beside this file write them. Whatever is not a record (a number, a date, a list) sits in field 1.
public static partial class SerializationHelper
{
    public static readonly MethodInfo SerializeEntityMethod = Generic(nameof(SerializeEntityToList));
    public static readonly MethodInfo DeserializeEntityMethod = Generic(nameof(DeserializeEntityList));
    public static readonly MethodInfo SerializeBytesMethod = Generic(nameof(Serialize));
    public static readonly MethodInfo DeserializeBytesMethod = typeof(SerializationHelper).GetMethod(
        nameof(Deserialize),
        [typeof(byte[])]
    )!;

    static MethodInfo Generic(string name) => typeof(SerializationHelper).GetMethod(name)!;

    public static byte[] Serialize<T>(T value)
    {
        if (value is null)
            return [];
        using var writer = new WireWriter();
        WriteTo(writer, value);
        return writer.Written.ToArray();
    }

    public static void WriteTo<T>(WireWriter to, T value)
    {
        if (Codecs.Of<T>() is RecordCodec<T> record)
            record.WriteFields(to, value);
        else
            Codecs.Of<T>().Write(to, 1, value);
    }

    public static T Deserialize<T>(byte[] data)
    {
        ArgumentNullException.ThrowIfNull(data);
        return Deserialize<T>(data.AsSpan());
    }

    public static T Deserialize<T>(ReadOnlySpan<byte> data)
    {
        var codec = Codecs.Of<T>();
        var reader = new WireReader(data);
        var value = codec.Empty;
        if (codec is RecordCodec<T> record)
            return record.ReadFields(ref reader, value);
        while (reader.Next())
            if (reader.Number == 1)
                value = codec.Read(ref reader, value);
            else
                reader.Skip();
        return value;
    }

    /// A copy of what the encoding carries; members without a field number start afresh.
    public static T DeepClone<T>(T source)
    {
        if (source is null)
            return source;
        using var writer = new WireWriter();
        WriteTo(writer, source);
        return Deserialize<T>(writer.Written);
    }

    public static void AddItem<T>(Dictionary<string, byte[]> items, string key, T value) => items.Add(key, Serialize(value));

    public static List<string> SerializeEntityToList<T>(List<T> entities)
        where T : ISourceEntity => entities.ConvertAll(entity => entity.Serialize());

    public static string SerializeEntity<T>(List<T> entities, string separator)
        where T : ISourceEntity => string.Join(separator, SerializeEntityToList(entities));

    public static List<T> DeserializeEntityList<T>(List<string> texts)
        where T : ISourceEntity, new() =>
        texts.ConvertAll(text =>
        {
            var entity = new T();
            entity.Deserialize(text);
            return entity;
        });

    public static List<T> DeserializeEntity<T>(string? text, string separator)
        where T : ISourceEntity, new() => string.IsNullOrEmpty(text) ? [] : DeserializeEntityList<T>([.. text.Split(separator)]);
}

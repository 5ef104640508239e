namespace Brevatis.Framework;

/// <summary>
/// Converts everything that is sent or stored to bytes and back, as protocol buffers. A value that isn't a record (a number,
/// a date, a list) is written as field 1.
/// </summary>
public static partial class SerializationHelper
{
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

    /// <summary>Copies a value by encoding and decoding it. Members without a field number get their initial values.</summary>
    public static T DeepClone<T>(T source)
    {
        if (source is null)
            return source;
        using var writer = new WireWriter();
        WriteTo(writer, source);
        return Deserialize<T>(writer.Written);
    }
}

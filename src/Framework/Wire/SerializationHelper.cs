namespace Brevatis.Framework;

/// Records to bytes and back, the one way for everything that travels or is stored: protocol buffers, as the codecs
/// beside this file write them. Whatever is not a record (a number, a date, a list) sits in field 1.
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

    /// A copy of what the encoding carries; members without a field number start afresh.
    public static T DeepClone<T>(T source)
    {
        if (source is null)
            return source;
        using var writer = new WireWriter();
        WriteTo(writer, source);
        return Deserialize<T>(writer.Written);
    }
}

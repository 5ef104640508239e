using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex.Lib;

/// Reads a list of enumerators by their exact names and passes over whatever else stands in it. What is no list reads
/// as an empty one. For members that are marked with it; it never offers itself for a type.
public sealed class EnumArrayConverter<T> : JsonConverter<T[]>
    where T : struct, Enum
{
    public override T[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
        {
            reader.Skip();
            return [];
        }
        var values = new List<T>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            if (reader.TokenType == JsonTokenType.String)
                values.Add(
                    Enum.GetNames<T>().Contains(reader.GetString())
                        ? Enum.Parse<T>(reader.GetString()!)
                        : throw new JsonException($"{typeof(T).Name} has no \"{reader.GetString()}\"")
                );
        return [.. values];
    }

    public override void Write(Utf8JsonWriter writer, T[] value, JsonSerializerOptions options) =>
        throw new NotSupportedException("for read only now");
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex.Lib;

/// <summary>
/// Reads a list of enum values by their exact names. Unknown names are an error; whatever isn't text is skipped. Anything but a list reads
/// as an empty one. Only applies to members that name it in a JsonConverter attribute.
/// </summary>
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

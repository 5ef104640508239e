/*
 * Sets the rules by which System.Text.Json reads and writes the tables, and turns a read failure
 * into a place that a person can find. Options joins the resolver hook and the time converter,
 * which reads through ParseTime. When reading throws a JsonException, Place takes its path and ID
 * parses the same text again to name the row.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Morvex.Lib;

/// How the tables are written: members by their names, kinds by name or number, times in UTC.
/// Unknown members are passed over; what is missing or null keeps the value that the row was made with.
public static class TableJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter(), new UtcTime() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { IgnoreNull } },
    };

    /// <summary>
    /// Wraps the setters of reference-type members to skip null, so initial values such as "" or []
    /// survive. Nullable value types still receive null.
    /// </summary>
    static void IgnoreNull(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member.Set is { } set && !member.PropertyType.IsValueType)
                member.Set = (row, value) => { if (value != null) set(row, value); };
    }

    sealed class UtcTime : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => ParseTime(reader.GetString());

        /// <summary>
        /// The Z is literal text and nothing is converted, so the value must already be UTC.
        /// Fractions of a second are dropped.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// A time without an offset counts as UTC, others are converted: 08:00+02:00 becomes 06:00.
    /// Null or unreadable text throws.
    /// </summary>
    public static DateTime ParseTime(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
            ? time
            : throw new JsonException($"\"{text}\" is no time");

    /// The row and member at which reading failed, such as "row 3 (id 12), LevelDatas[2].Exp".
    internal static string Place(string json, JsonException failure)
    {
        string path = (failure.Path ?? "$").TrimStart('$').TrimStart('.');
        int end = path.IndexOf(']');
        // "$[2].Exp" has become "[2].Exp" here, giving index 2 and "row 3".
        if (!path.StartsWith('[') || end < 0 || !int.TryParse(path[1..end], out int index)) return path == "" ? $"line {failure.LineNumber + 1}" : path;
        string member = path[(end + 1)..].TrimStart('.');
        return $"row {index + 1}{ID(json, index)}{(member == "" ? "" : ", " + member)}";
    }

    static string ID(string json, int index)
    {
        try
        {
            using var document = JsonDocument.Parse(json, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            return document.RootElement[index].TryGetProperty("SourceID", out var id) ? $" (id {id})" : "";
        }
        catch (JsonException)
        {
            // Malformed JSON can't be parsed here either, so the place goes without an id.
            return "";
        }
    }
}

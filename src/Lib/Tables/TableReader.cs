/*
 * Turns JSON text into objects by reflection, in a single pass over a Utf8JsonReader. Value picks
 * the conversion for a type and calls Rows for lists and Row for objects, which call Value again
 * for what they contain. Throughout, a method is entered with the reader on the first token of its
 * value and leaves it on the last one, so the caller's next Read reaches the next item. The
 * setters found for a type are cached for all readers, while the path for error messages belongs
 * to one call.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Morvex.Lib;

/// <summary>
/// Reads table rows by the names of their members. Enums can be given by name or number, times are UTC. Unknown members are ignored,
/// except in strict mode. Missing or null ones keep their default value.
/// The standard JSON serializer would add half a second to each start, to generate code for about a hundred row types.
/// </summary>
public sealed partial class TableReader
{
    /// <summary>The members of each type by name, shared by all readers. Null if the type has no such member.</summary>
    static readonly ConcurrentDictionary<Type, ConcurrentDictionary<string, Member?>> shapes = [];

    /// <summary>
    /// Member names and row numbers from the root down to the current value. Entries are removed
    /// only after success, so when an exception arrives in Read, the path still shows where it
    /// happened.
    /// </summary>
    readonly List<string> path = [];
    readonly bool strict;

    TableReader(bool strict) => this.strict = strict;

    public static T Read<T>(string json, bool strict = false)
        where T : class => (T)Read(json, typeof(T), strict);

    /// <summary>People write the tables, so comments and trailing commas are allowed.</summary>
    public static readonly JsonReaderOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Errors throw a FormatException that names the row and member.</summary>
    public static object Read(string json, Type type, bool strict = false)
    {
        var work = new TableReader(strict);
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json), Lenient);
        // The getters throw InvalidOperationException for the wrong kind of token and
        // FormatException for a number that doesn't fit, such as 1.5 for an int; broken JSON gives
        // a JsonException. All become a FormatException, the one type that TableFile.Parse turns
        // into a TableException.
        try
        {
            reader.Read();
            // Value returns null for the JSON word null. Text without any token already fails in
            // the Read above, with a JsonException.
            return work.Value(ref reader, type) ?? throw new FormatException("the file is empty");
        }
        catch (Exception failure) when (failure is FormatException or InvalidOperationException or JsonException)
        {
            // The parts "Equipments", "[3]", "Price" are joined to "Equipments.[3].Price" and
            // become "Equipments[3].Price".
            string place = string.Join('.', work.path).Replace(".[", "[");
            throw new FormatException(place == "" ? failure.Message : $"{place}: {failure.Message}", failure);
        }
    }

    object? Value(ref Utf8JsonReader reader, Type type)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return null;
        if (type == typeof(string))
            return reader.GetString();
        if (type == typeof(int))
            return reader.GetInt32();
        if (type.IsEnum)
            return Enum.ToObject(type, Kind(ref reader, type));
        if (type == typeof(float))
            return reader.GetSingle();
        if (type == typeof(bool))
            return reader.GetBoolean();
        if (type == typeof(double))
            return reader.GetDouble();
        if (type == typeof(long))
            return reader.GetInt64();
        if (type == typeof(DateTime))
            return ParseTime(reader.GetString());
        if (type.IsArray)
            return Rows(ref reader, type.GetElementType()!);
        if (!type.IsGenericType)
            return Row(ref reader, type);
        // Any other generic type is taken for a list like List<int>: it needs a constructor
        // without parameters, IList, and its element type as first type argument.
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (object? row in Rows(ref reader, type.GetGenericArguments()[0]))
            list.Add(row);
        return list;
    }

    Array Rows(ref Utf8JsonReader reader, Type element)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new FormatException("a list must be written in [ ]");
        var rows = new List<object?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            path.Add($"[{rows.Count}]");
            // A null row is refused, so code that loops over a table array needn't check its
            // elements.
            rows.Add(Value(ref reader, element) ?? throw new FormatException("null is not allowed here"));
            path.RemoveAt(path.Count - 1);
        }
        // The array gets the real element type, not object, because callers and setters cast it to
        // T[].
        var array = Array.CreateInstance(element, rows.Count);
        for (int i = 0; i < rows.Count; i++)
            array.SetValue(rows[i], i);
        return array;
    }

    object Row(ref Utf8JsonReader reader, Type type)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new FormatException($"{type.Name} must be written in {{ }}");
        object row = Activator.CreateInstance(type)!;
        var shape = shapes.GetOrAdd(type, _ => []);
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            string name = reader.GetString()!;
            // Looking first matters, since the argument of GetOrAdd is evaluated even when the
            // name is known, and Member.Of uses slow reflection. Null is cached too, so unknown
            // names are also searched for once.
            if (!shape.TryGetValue(name, out var member))
                member = shape.GetOrAdd(name, Member.Of(type, name));
            // Moves from the member's name to its value, which must be consumed even if it is
            // ignored.
            reader.Read();
            if (member == null && strict)
                throw new FormatException($"unknown name \"{name}\". Check the spelling");
            // Skip jumps to the end of an object or list, and stays in place on a simple value.
            if (member == null)
                reader.Skip();
            else if (reader.TokenType != JsonTokenType.Null)
            {
                path.Add(name);
                member.Read(ref reader, row, this);
                path.RemoveAt(path.Count - 1);
            }
        }
        return row;
    }

    /// <summary>
    /// Accepts dates that start with the year or spell out the month, with or without a time.
    /// Others are ambiguous: 01.04.2027 can mean April or January.
    /// </summary>
    public static DateTime ParseTime(string? text) =>
        Clear().IsMatch(text ?? "")
        && DateTime.TryParse(
            text,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var time
        )
            ? time
            : throw new FormatException($"\"{text}\" is not a valid time. Write it like 2027-04-01 or 2027-04-01T09:45:00");

    /// <summary>
    /// The backreference demands the same separator twice, so 2027-04/01 fails. "1 April 2027" and
    /// "April 1, 2027" pass. The pattern checks just the form: 2027-13-45 gets through here and is
    /// refused by DateTime.TryParse.
    /// </summary>
    [GeneratedRegex(@"^\s*(\d{4}([-/.])\d{1,2}\2\d{1,2}|(\d{1,2} [A-Za-z]{3,}|[A-Za-z]{3,} \d{1,2},?) \d{4})\s*($|[T ]\d{1,2}:)")]
    private static partial Regex Clear();

    /// <summary>
    /// Numbers are taken as they are, even if the enum doesn't define them; TablesCheck reports
    /// those. Names must match in upper and lower case.
    /// </summary>
    static int Kind(ref Utf8JsonReader reader, Type type)
    {
        if (reader.TokenType == JsonTokenType.Number)
            return reader.GetInt32();
        return Enum.TryParse(type, reader.GetString(), out object? value)
            ? Convert.ToInt32(value, CultureInfo.InvariantCulture)
            : throw new FormatException(
                $"\"{reader.GetString()}\" is not a valid {type.Name}. Choose one of: {string.Join(", ", Enum.GetNames(type).Order())}"
            );
    }

    /// <summary>One settable member of a row.</summary>
    abstract class Member
    {
        public abstract void Read(ref Utf8JsonReader reader, object row, TableReader from);

        public static Member? Of(Type row, string name)
        {
            // A member without a public setter, or with JsonIgnore, counts as unknown: it is
            // skipped, or is an error in strict mode.
            if (
                row.GetProperty(name) is not { SetMethod: { IsPublic: true } setter } property
                || property.IsDefined(typeof(JsonIgnoreAttribute))
            )
                return null;
            object? special = property.GetCustomAttribute<JsonConverterAttribute>() is { ConverterType: { } converter }
                ? Activator.CreateInstance(converter)
                : null;
            return (Member)Activator.CreateInstance(typeof(Member<,>).MakeGenericType(row, property.PropertyType), setter, special)!;
        }
    }

    sealed class Member<TRow, TValue>(MethodInfo setter, JsonConverter<TValue>? special) : Member
        where TRow : class
    {
        /// <summary>
        /// The delegate takes the row as its first argument, so one delegate serves all rows of the
        /// type without the cost of MethodInfo.Invoke.
        /// </summary>
        readonly Action<TRow, TValue> set = setter.CreateDelegate<Action<TRow, TValue>>();

        public override void Read(ref Utf8JsonReader reader, object row, TableReader from) =>
            set(
                (TRow)row,
                special != null
                    ? special.Read(ref reader, typeof(TValue), JsonSerializerOptions.Default)!
                    : (TValue)from.Value(ref reader, typeof(TValue))!
            );
    }
}

/*
 * Turns typed rows into a grid of cells and back by reflection. GetProperties fixes the columns
 * and their order, and both directions rely on it, because a cell is matched to its property by
 * position alone. ToCell writes a value and FromCell reads it, so a change to one format needs the
 * same change in the other. Encoded values and lists of sub-records go through generic methods
 * that are closed at run time with the column's type.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using ProtoBuf;

namespace Brevatis.Framework;

/// <summary>How a column's value becomes a cell: as it is, as one sub-record's text, as several, or as encoded bytes.</summary>
public enum SerializeType
{
    /// <summary>
    /// Must stay 0, so that a SourceField that sets no SerializeType means a plain value.
    /// </summary>
    Normal = 0,
    ISourceEntity = 1,
    ISourceEntityList = 2,
    ISourceBytes = 3,
}

/// <summary>Describes a column of a spreadsheet. The order is used only if the property has no field number.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SourceField : Attribute
{
    public int Order { get; set; }
    public string? Title { get; set; }
    public string? Note { get; set; }
    public SerializeType SerializeType { get; set; }

    /// <summary>Type of a list's sub-records or of the encoded value; defaults to the property's own type.</summary>
    public Type? Type { get; set; }
}

/// <summary>Converts rows to the lines of a spreadsheet and back, with a cell for each marked property.</summary>
public static partial class SerializationHelper
{
    /// <summary>How a spreadsheet's file writes a line break.</summary>
    const string ItemBreak = "_x00D_";

    /// <summary>
    /// Any attribute not added by the compiler makes a property a column. Its ProtoMember tag wins
    /// over Order, and the sorted keys give the cell order: tags 3 and 1 become cells 1, then 3.
    /// Two properties with the same number make Add throw.
    /// </summary>
    public static SortedDictionary<int, PropertyInfo> GetProperties<T>()
    {
        var columns = new SortedDictionary<int, PropertyInfo>();
        foreach (var property in typeof(T).GetProperties().Where(IsMarked))
            columns.Add(
                property.GetCustomAttribute<ProtoMemberAttribute>()?.Tag
                    ?? property.GetCustomAttribute<SourceField>()?.Order
                    ?? throw new InvalidOperationException($"{property.Name} has neither a field number nor a description"),
                property
            );
        return columns;

        // the compiler adds attributes of its own
        static bool IsMarked(PropertyInfo property) =>
            property.CustomAttributes.Any(mark => mark.AttributeType.Namespace != "System.Runtime.CompilerServices");
    }

    /// <summary>
    /// Holds null for a column without a SourceField, so that positions still match the cells of a
    /// line.
    /// </summary>
    public static List<SourceField?> GetSourceFields<T>() =>
        [.. GetProperties<T>().Values.Select(property => property.GetCustomAttribute<SourceField>())];

    /// <summary>
    /// Keys are column numbers, not positions in a line: an enum with tag 5 has key 5 even if it is
    /// the second column.
    /// </summary>
    public static Dictionary<int, Type> GetEnumList<T>() =>
        GetProperties<T>()
            .Where(column => column.Value.PropertyType.IsEnum)
            .ToDictionary(column => column.Key, column => column.Value.PropertyType);

    public static List<List<object?>> SerializeSource<T>(List<T> rows)
    {
        var columns = GetProperties<T>().Values;
        return rows.ConvertAll(row => columns.Select(column => ToCell(column, column.GetValue(row))).ToList());
    }

    /// <summary>Throws if a cell can't be read, naming its line and column, rather than return an incomplete list.</summary>
    public static List<T> DeserializeSource<T>(List<List<object?>> grid)
        where T : class, new()
    {
        var (columns, rows) = (GetProperties<T>().Values, new List<T>());
        foreach (var line in grid)
        {
            var row = new T();
            // Zip stops at the shorter side. Cells missing at the end of a line leave their
            // properties as the constructor set them, and surplus cells are ignored.
            foreach (var (column, cell) in columns.Zip(line))
                try
                {
                    // An empty cell leaves a sub-record or encoded value at its default, since
                    // there is nothing to decode. Normal columns still go through FromCell, which
                    // turns null into 0 or an empty list.
                    if (cell != null || KindOf(column) == SerializeType.Normal)
                        column.SetValue(row, FromCell(column, cell));
                }
                catch (Exception failure)
                {
                    // Each earlier line has added one row, so the count plus one is this line's
                    // number, starting at 1. The base exception is used because a failure inside
                    // Invoke arrives wrapped in another exception.
                    throw new FormatException(
                        $"Line {rows.Count + 1}, column {column.Name}: {failure.GetBaseException().Message}",
                        failure
                    );
                }
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>
    /// The copy passes through cells, so only marked properties are carried over; others keep what
    /// the constructor gives them.
    /// </summary>
    public static T? DeepCloneSource<T>(T? row)
        where T : class, new() => row == null ? null : DeserializeSource<T>(SerializeSource([row]))[0];

    static SerializeType KindOf(PropertyInfo column) => column.GetCustomAttribute<SourceField>()?.SerializeType ?? SerializeType.Normal;

    /// <summary>
    /// A List of sub-records needs Type to name its element. Otherwise the list type itself would
    /// be used as the element, and MakeGenericMethod would reject it.
    /// </summary>
    static Type InnerType(PropertyInfo column) => column.GetCustomAttribute<SourceField>()?.Type ?? column.PropertyType;

    static object? ToCell(PropertyInfo column, object? value)
    {
        if (column.PropertyType == typeof(List<int>))
            return StringHelper.ToArrayString([.. (List<int>?)value ?? []]);
        // A null list becomes empty text and so is read back as an empty list.
        if (column.PropertyType == typeof(List<string>))
            return string.Join(ItemBreak, (List<string>?)value ?? []);
        // Enums and bools are written as numbers before the column's kind is looked at, so true
        // becomes 1 whatever the SerializeType.
        return value switch
        {
            null => null,
            Enum or bool => Convert.ToInt32(value),
            _ => KindOf(column) switch
            {
                SerializeType.ISourceEntity => ((ISourceEntity)value).Serialize(),
                SerializeType.ISourceEntityList => string.Join(
                    ItemBreak,
                    ((IEnumerable)value).Cast<ISourceEntity>().Select(entity => entity.Serialize())
                ),
                SerializeType.ISourceBytes => BitConverter.ToString(
                    (byte[])SerializeBytesMethod.MakeGenericMethod(InnerType(column)).Invoke(null, [value])!
                ),
                _ => value,
            },
        };
    }

    static object? FromCell(PropertyInfo column, object? cell)
    {
        var (type, plain) = (column.PropertyType, CultureInfo.InvariantCulture);
        string text = Convert.ToString(cell, plain) ?? "",
            joined = text.Replace("\r\n", ItemBreak);
        // Real line breaks count as separators too: "a", a line break and "b" give two items.
        // Empty text or a lone break gives none, where Split would return empty strings.
        List<string> items = joined is "" or ItemBreak ? [] : [.. joined.Split(ItemBreak)];
        // Expects a number, as ToCell writes; null gives 0, and an enum's name throws.
        if (type.IsEnum)
            return Enum.ToObject(type, Convert.ToInt32(cell, plain));
        if (type == typeof(List<int>))
            return text == "" ? [] : text.Split(',').Select(number => int.Parse(number, plain)).ToList();
        if (type == typeof(List<string>))
            return items;
        switch (KindOf(column))
        {
            // Created from the property's own type, which needs a parameterless constructor.
            // SourceField's Type is not consulted here.
            case SerializeType.ISourceEntity:
                var entity = (ISourceEntity)Activator.CreateInstance(type)!;
                entity.Deserialize(text);
                return entity;
            case SerializeType.ISourceEntityList:
                return DeserializeEntityMethod.MakeGenericMethod(InnerType(column)).Invoke(null, [items]);
            // ToCell's bytes look like "0A-FF", and FromHexString doesn't accept the dashes.
            case SerializeType.ISourceBytes:
                return DeserializeBytesMethod
                    .MakeGenericMethod(InnerType(column))
                    .Invoke(null, [Convert.FromHexString(text.Replace("-", ""))]);
            default:
                return cell == null ? null : Convert.ChangeType(cell, type, plain); // null sets a number to 0
        }
    }
}

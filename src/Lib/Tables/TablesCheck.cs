using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Morvex.Lib;

/// <summary>An error in a table file. Editors can jump to the line when it is printed in this format.</summary>
public sealed record TableFault(string File, int Line, string Problem)
{
    public override string ToString() => $"{File}({Line}): {Problem}";
}

/// <summary>A reference from a table to a file in the bundles.</summary>
public sealed record AssetUse(string Path, string File, int Line);

/// <summary>A command in a row, and the member that contains it.</summary>
public sealed record CommandUse(GamerCommand Command, string Member, TableFault Place);

/// <summary>
/// Reads table files member by member and reports what the normal reader ignores: misspelt members, wrong values,
/// duplicate ids, and references to rows or texts that don't exist. Read every file, then call Finish.
/// </summary>
public sealed partial class TablesCheck
{
    readonly List<TableFault> faults = [];
    readonly List<AssetUse> assets = [];
    readonly HashSet<(Type Row, int ID)> rows = [];
    readonly Dictionary<(Type Table, string Key), TableFault> texts = [];
    readonly List<(Type Row, int ID, TableFault Fault)> namedRows = [];
    readonly List<(Type Table, string Key, TableFault Fault)> namedTexts = [];

    public IReadOnlyList<TableFault> Faults => faults;
    public IReadOnlyList<AssetUse> Assets => assets;
    public List<CommandUse> Rewards { get; } = [];

    /// <summary>The members that have a value in some file.</summary>
    public HashSet<(Type Row, string Member)> Filled { get; } = [];

    public void Report(string file, int line, string problem) => faults.Add(new(file, line, problem));

    public void Read(TableFile table, string file, byte[] json)
    {
        try
        {
            new FileWalk(this, file, json).Table(table);
        }
        catch (JsonException failure)
        {
            Report(file, (int)(failure.LineNumber ?? 0) + 1, failure.Message);
        }
    }

    /// <summary>Checks the references to rows and texts. They can be in any file, so all must have been read.</summary>
    public void Finish()
    {
        foreach (var (row, id, fault) in namedRows)
            if (!rows.Contains((row, id)))
                faults.Add(fault with { Problem = $"{fault.Problem}: there is no {row.Name} {id}" });
        foreach (var (table, key, fault) in namedTexts)
            if (!texts.ContainsKey((table, key)))
                faults.Add(fault with { Problem = $"{fault.Problem}: {table.Name} has no text \"{key}\"" });
    }

    void AddRow(Type type, int id, TableFault place)
    {
        if (!rows.Add((type, id)))
            faults.Add(place with { Problem = $"{place.Problem}: the id {id} is given twice" });
        foreach (var text in type.GetCustomAttributes<TextsAttribute>())
            namedTexts.Add((text.Table, text.Key.Replace("{0}", id.ToString()), place));
        foreach (var picture in type.GetCustomAttributes<PictureAttribute>())
            assets.Add(new(picture.Path.Replace("{0}", id.ToString()), place.File, place.Line));
    }

    void AddText(Type table, Dictionary<string, string> row, TableFault place)
    {
        string key = row.GetValueOrDefault("SourceName", "");
        if (!texts.TryAdd((table, key), place))
            faults.Add(place with { Problem = $"the text \"{key}\" is given twice, first in {texts[(table, key)]}" });
        string[] columns =
        [
            row.GetValueOrDefault("EnString", ""),
            row.GetValueOrDefault("CnString", ""),
            row.GetValueOrDefault("TwString", ""),
        ];
        if (columns.Any(string.IsNullOrWhiteSpace))
            faults.Add(place with { Problem = $"the text \"{key}\" lacks a language" });
        else if (columns.Select(Placeholders).Distinct().Count() > 1)
            faults.Add(place with { Problem = $"the text \"{key}\" has other placeholders in another language" });
        if (Foreign(columns[1], simplified) + Foreign(columns[2], traditional) is { Length: > 0 } strays)
            faults.Add(place with { Problem = $"the text \"{key}\" has {strays} in the wrong kind of Chinese" });
    }

    // The old character sets for simplified and traditional Chinese show which characters belong to each.
    static readonly Encoding simplified = CharacterSet(20936),
        traditional = CharacterSet(950);

    static Encoding CharacterSet(int page) =>
        CodePagesEncodingProvider.Instance.GetEncoding(page, new EncoderReplacementFallback(""), DecoderFallback.ReplacementFallback)!;

    static string Foreign(string text, Encoding script) =>
        string.Concat(text.Where(sign => sign is >= '\u4E00' and <= '\u9FFF' && script.GetByteCount([sign]) == 0));

    static string Placeholders(string text) =>
        string.Join(' ', Placeholder().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();

    /// <summary>What the check expects of one member of a row.</summary>
    sealed record Member(Type Type, Type? Ref, TextKeyAttribute[] Texts, bool IsAsset, bool IsID);

    readonly Dictionary<Type, Dictionary<string, Member>> shapes = [];

    Dictionary<string, Member> Shape(Type type)
    {
        if (shapes.TryGetValue(type, out var shape))
            return shape;
        return shapes[type] = type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(member => member.SetMethod is { IsPublic: true } && !member.IsDefined(typeof(JsonIgnoreAttribute)))
            .ToDictionary(
                member => member.Name,
                member => new Member(
                    Nullable.GetUnderlyingType(member.PropertyType) ?? member.PropertyType,
                    member.GetCustomAttribute<RefAttribute>()?.Row,
                    [.. member.GetCustomAttributes<TextKeyAttribute>()],
                    member.IsDefined(typeof(AssetAttribute)),
                    member.IsDefined(typeof(RowIDAttribute)) || member.Name == nameof(ISource.SourceID)
                )
            );
    }

    static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;
}

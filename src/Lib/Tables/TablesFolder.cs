using System.Text.Json;
using System.Text.Json.Nodes;

namespace Morvex.Lib;

/// The tables as people edit them: Name.json, or a folder Name whose files are joined, so that each area has its own.
public sealed class TablesFolder(string path)
{
    static readonly JsonDocumentOptions lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// The files of a table, in the order of their names.
    public IReadOnlyList<string> Parts(string table)
    {
        string file = Path.Combine(path, table + ".json"),
            folder = Path.Combine(path, table);
        if (File.Exists(file))
            return [file];
        return Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)] : [];
    }

    /// The whole table as the game reads it, or none. Rows of texts get their numbers here.
    public string? Json(TableFile table)
    {
        var parts = Parts(table.Name);
        if (parts.Count == 0)
            return null;
        var whole = Parse(parts[0]);
        foreach (var part in parts.Skip(1))
            Join(whole, Parse(part));
        if (table.Row.IsSubclassOf(typeof(TextSource)))
            Number((JsonArray)whole);
        return whole.ToJsonString();
    }

    /// Reads all tables of the folder.
    public TableSet Read(string build)
    {
        var tables = new TableSet();
        foreach (var file in Tables.All)
            file.Read(Json(file) ?? throw new TableException(file.Name, "the file is missing"), tables, build);
        return tables;
    }

    /// All that is wrong with the tables, each fault with its place.
    public TablesCheck Check()
    {
        var check = new TablesCheck();
        foreach (var table in Tables.All)
        {
            var parts = Parts(table.Name);
            if (parts.Count == 0)
                check.Report(Path.Combine(path, table.Name + ".json"), 1, "the table is missing");
            foreach (var part in parts)
                check.Read(table, part, File.ReadAllBytes(part));
        }
        check.Finish();
        return check;
    }

    static JsonNode Parse(string file)
    {
        try
        {
            return JsonNode.Parse(File.ReadAllText(file), documentOptions: lenient) ?? throw new TableException(file, "the file is empty");
        }
        catch (JsonException failure)
        {
            throw new TableException(file, failure.Message, failure);
        }
    }

    /// Appends rows to rows; an object gives its members, and its arrays go behind those of the same name.
    static void Join(JsonNode whole, JsonNode part)
    {
        if (whole is JsonArray rows)
            foreach (var row in part.AsArray().ToList())
            {
                part.AsArray().Remove(row);
                rows.Add(row);
            }
        else
            foreach (var (name, value) in part.AsObject().ToList())
            {
                part.AsObject().Remove(name);
                if (whole[name] is JsonArray before)
                    Join(before, value!);
                else
                    whole[name] = value;
            }
    }

    static void Number(JsonArray rows)
    {
        for (int i = 0; i < rows.Count; i++)
            rows[i]!["SourceID"] = i + 1;
    }
}

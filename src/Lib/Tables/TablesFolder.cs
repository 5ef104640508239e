using System.Text.Json;
using System.Text.Json.Nodes;

namespace Morvex.Lib;

/// <summary>The tables as people edit them: Name.json, or a folder Name with several files that are joined, for example one per area.</summary>
public sealed class TablesFolder(string path)
{
    static readonly JsonDocumentOptions lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>The files of a table, in the order of their names.</summary>
    public IReadOnlyList<string> Parts(string table)
    {
        string file = Path.Combine(path, table + ".json"),
            folder = Path.Combine(path, table);
        if (File.Exists(file))
            return [file];
        return Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)] : [];
    }

    /// <summary>The whole table as the game reads it, or null if it is missing. Numbers the rows of text tables.</summary>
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

    /// <summary>Reads all tables of the folder.</summary>
    public TableSet Read(string build)
    {
        var tables = new TableSet();
        foreach (var file in Tables.All)
            file.Read(Json(file) ?? throw new TableException(file.Name, "the file is missing"), tables, build);
        return tables;
    }

    /// <summary>Checks all tables and collects their errors.</summary>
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

    /// <summary>Merges `part` into `whole`. Rows are appended; an object's members are copied, with arrays appended to those of the same name.</summary>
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

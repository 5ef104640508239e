using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Forge.Art;

namespace Morvex.Forge;

/// Finds everything that the content folder holds or describes.
sealed class Sources(string content, Action<string> complain)
{
    public IEnumerable<Item> All() => [.. Files(), .. Tables(), .. Art()];

    /// What lies under Assets goes in under its own path. Templates are asked for as .prefab.
    IEnumerable<Item> Files()
    {
        string root = Path.Combine(content, "Assets");
        if (!Directory.Exists(root)) yield break;
        foreach (string file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(content, file).Replace('\\', '/');
            var bytes = File.ReadAllBytes(file);
            switch (Path.GetExtension(file))
            {
                case ".xml":
                    if (Whole(path, Encoding.UTF8.GetString(bytes)) is not { } text) break;
                    var template = Template.Parse(path, text, _ => null);
                    yield return Plain(new(Prefab(path), AssetKind.Template), Encoding.UTF8.GetBytes(text), [.. template.References]);
                    break;
                case ".png": yield return Plain(new(path, AssetKind.Picture), bytes); break;
                case ".wav" or ".ogg" or ".mp3": yield return Plain(new(path, AssetKind.Sound), bytes); break;
                case ".mat": yield return Plain(new(path, AssetKind.Material), bytes); break;
                case ".json" or ".txt": yield return Plain(new(path, AssetKind.Text), bytes); break;
                default: complain($"{path}: nobody knows what to do with such a file."); break;
            }
        }
    }

    static string Prefab(string path) => Path.ChangeExtension(path, ".prefab").Replace('\\', '/');

    string? Whole(string path, string xml)
    {
        try
        {
            return Inlining.Inline(path, xml, ReadTemplate);
        }
        catch (System.Xml.XmlException failure)
        {
            complain($"{path}({failure.LineNumber}): {failure.Message}");
            return null;
        }
    }

    /// The text of a template by the path that the game asks for.
    string? ReadTemplate(string path)
    {
        string file = Path.Combine(content, Path.ChangeExtension(path, ".xml"));
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    static Item Plain(AssetEntry entry, byte[] bytes, params string[] references) => new(entry, "", () => bytes, references);

    /// Design tables and texts: readable here, enciphered in the bundle. A table may be a folder whose files are joined.
    IEnumerable<Item> Tables()
    {
        string root = Path.Combine(content, "Tables");
        if (!Directory.Exists(root)) yield break;
        foreach (string name in Directory.EnumerateFileSystemEntries(root).Select(entry => Path.GetFileNameWithoutExtension(entry)).Distinct().Order(StringComparer.Ordinal))
            if (TableTexts.Read(root, name, complain) is { } json)
                yield return new(new($"Assets/Text/Json/{name}.json", AssetKind.Text), Cache.Hash("table", json), () => Encoding.UTF8.GetBytes(RijndaelHelper.Encrypt(json)), []);
    }

    IEnumerable<Item> Art()
    {
        foreach (var item in ArtCatalog.All(content))
        {
            var parts = item.Inputs.Select(input => Path.Combine(content, input) is var file && File.Exists(file) ? File.ReadAllBytes(file) : Encoding.UTF8.GetBytes(input));
            var kind = item.Kind switch { ArtKind.Picture => AssetKind.Picture, ArtKind.Model => AssetKind.Model, ArtKind.Sound => AssetKind.Sound, _ => AssetKind.Text };
            yield return new(new(item.Path, kind), Cache.Hash([Encoding.UTF8.GetBytes(item.Path), .. parts]), item.Make, []);
        }
    }
}

/// A table as one text: one file, or a folder with one file an area, whose rows are joined.
static class TableTexts
{
    static readonly JsonDocumentOptions reading = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static string? Read(string root, string name, Action<string> complain)
    {
        string single = Path.Combine(root, name + ".json"), folder = Path.Combine(root, name);
        if (!Directory.Exists(folder)) return Parse(single)?.ToJsonString();
        var rows = new JsonArray();
        foreach (string file in Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal))
            if (Parse(file) is JsonArray part)
                foreach (var row in part) rows.Add(row?.DeepClone());
            else complain($"{file}: should be a list of rows.");

        // text rows need no ids from their authors, but each key only once
        var keys = new HashSet<string>();
        for (int i = 0; i < rows.Count; i++)
        {
            if (rows[i] is not JsonObject row || row["SourceName"]?.GetValue<string>() is not { } key || !row.ContainsKey("EnString")) continue;
            if (!keys.Add(key)) complain($"{name}: the text '{key}' stands there twice.");
            row.TryAdd("SourceID", i + 1);
        }
        return rows.ToJsonString();

        JsonNode? Parse(string file)
        {
            try
            {
                return JsonNode.Parse(File.ReadAllText(file), documentOptions: reading);
            }
            catch (JsonException failure)
            {
                complain($"{file}({failure.LineNumber + 1}): {failure.Message}");
                return null;
            }
        }
    }
}

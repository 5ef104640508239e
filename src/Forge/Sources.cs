using System.Text;
using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Forge;

/// Finds everything that the content folder holds or describes.
sealed class Sources(string content, Action<string> complain)
{
    public IEnumerable<Item> All() => [.. Files(), .. Tables(), .. new RecipeItems(content).All()];

    /// What lies under Assets goes in under its own path. Templates are asked for as .prefab.
    IEnumerable<Item> Files()
    {
        string root = Path.Combine(content, "Assets");
        if (!Directory.Exists(root))
            yield break;
        foreach (string file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(content, file).Replace('\\', '/');
            var bytes = File.ReadAllBytes(file);
            switch (Path.GetExtension(file))
            {
                case ".xml":
                    if (Whole(path, Encoding.UTF8.GetString(bytes)) is not { } text)
                        break;
                    var template = Template.Parse(path, text, _ => null);
                    yield return Plain(new(Prefab(path), AssetKind.Template), Encoding.UTF8.GetBytes(text), [.. template.References]);
                    break;
                case ".png":
                    yield return Plain(new(path, AssetKind.Picture), bytes);
                    break;
                case ".wav" or ".ogg" or ".mp3":
                    yield return Plain(new(path, AssetKind.Sound), bytes);
                    break;
                case ".mat":
                    yield return Plain(new(path, AssetKind.Material), bytes);
                    break;
                case ".json" or ".txt":
                    yield return Plain(new(path, AssetKind.Text), bytes);
                    break;
                default:
                    complain($"{path}: nobody knows what to do with such a file.");
                    break;
            }
        }
    }

    static string Prefab(string path) => Path.ChangeExtension(path, ".prefab").Replace('\\', '/');

    /// With the templates that it uses put in.
    public string? Whole(string path, string xml)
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

    /// Design tables and texts: readable here, enciphered in the bundle.
    IEnumerable<Item> Tables()
    {
        var folder = new TablesFolder(Path.Combine(content, "Tables"));
        foreach (var table in Lib.Tables.All)
        {
            string? json = null;
            try
            {
                json = folder.Json(table);
            }
            catch (TableException failure)
            {
                complain(failure.Message);
            }
            if (json != null)
                yield return new(
                    new($"Assets/Text/Json/{table.Name}.json", AssetKind.Text),
                    Cache.Hash("table", json),
                    () => Encoding.UTF8.GetBytes(RijndaelHelper.Encrypt(json)),
                    []
                );
        }
    }
}

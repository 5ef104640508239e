using System.Text;
using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Forge;

/// <summary>Finds everything that the content folder holds or describes.</summary>
sealed class Sources(string content, Action<string> complain)
{
    public IEnumerable<Item> All() => [.. Files(), .. Tables(), .. new RecipeItems(content).All()];

    /// <summary>Files under Assets keep their path in the game, except that templates end in .prefab instead of .xml.</summary>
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

    /// <summary>Returns the XML with all the templates it uses inlined, or null if they aren't well-formed.</summary>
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

    /// <summary>Reads a template by the path that the game loads it by. Returns null if it doesn't exist.</summary>
    string? ReadTemplate(string path)
    {
        string file = Path.Combine(content, Path.ChangeExtension(path, ".xml"));
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    static Item Plain(AssetEntry entry, byte[] bytes, params string[] references) => new(entry, "", () => bytes, references);

    /// <summary>Design tables and texts: plain text in the content folder, encrypted in the bundle.</summary>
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

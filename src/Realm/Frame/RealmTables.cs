using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Morvex.Realm;

/// <summary>Reads the design tables, texts and forbidden words from the bundles that the client gets too, so that both sides use the same prices.</summary>
static class RealmTables
{
    const string Build = "morvex";

    public static TableSet Read(string contentFolder)
    {
        using ZipArchive? source = Open("source"),
            language = Open("language");
        var tables = Tables.Read(name => Table(source, name), Build);
        Tables.Language.Read(Table(language, Tables.Language.Name) ?? "[]", tables, Build);
        Tables.Neighbours.Read(Table(source, Tables.Neighbours.Name) ?? "{}", tables, Build);
        using var words = Open("cn");
        JsonSerializer
            .Deserialize<NetWordsCheckList>(Text(words, "Assets/Text/CN/NetWords.json") ?? "{}")!
            .needcheckwords.ForEach(tables.One<ForbiddenWords>().Add);
        return tables;

        ZipArchive? Open(string bundle)
        {
            string file = Path.Combine(contentFolder, "text", bundle);
            try
            {
                return File.Exists(file) ? ZipFile.OpenRead(file) : null;
            }
            catch (InvalidDataException failure)
            {
                throw new TableException(bundle, "the bundle is damaged", failure);
            }
        }
    }

    static string? Table(ZipArchive? bundle, string name) =>
        Text(bundle, $"Assets/Text/Json/{name}.json") is { } text ? RijndaelHelper.Decrypt(text) : null;

    static string? Text(ZipArchive? bundle, string path)
    {
        if (bundle?.GetEntry(path) is not { } entry)
            return null;
        using var text = new StreamReader(entry.Open(), Encoding.UTF8);
        return text.ReadToEnd();
    }
}

namespace Morvex.Tests.Realm;

/// <summary>The game's own tables from the content folder, read once for all tests.</summary>
public static class RealTables
{
    static readonly Lazy<TableSet> all = new(() =>
    {
        var tables = new TablesFolder(Repository.Tables).Read("local");
        System
            .Text.Json.JsonSerializer.Deserialize<NetWordsCheckList>(
                File.ReadAllText(Path.Combine(Repository.Content, "Assets", "Text", "CN", "NetWords.json"))
            )!
            .needcheckwords.ForEach(tables.One<ForbiddenWords>().Add);
        return tables;
    });

    public static TableSet All => all.Value;
}

using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Brevatis.Framework;
using JsonStructs;
using Morvex.Lib;
using Morvex.Realm;
using Morvex.Tests.Client;

namespace Morvex.Tests.Realm;

/// The tables as they lie in content, read once for all tests.
public static class RealTables
{
    static readonly Lazy<TableSet> all = new(() =>
    {
        var tables = new TablesFolder(Repository.Tables).Read("local");
        tables.Put(
            System.Text.Json.JsonSerializer.Deserialize<ForbiddenWords>(
                File.ReadAllText(Path.Combine(Repository.Content, "Assets", "Text", "CN", "NetWords.json"))
            )!
        );
        return tables;
    });

    public static TableSet All => all.Value;
}

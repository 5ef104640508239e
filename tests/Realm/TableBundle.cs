/*
 * Builds a zip at bundles/text/source with one encrypted JSON entry per table: the given rules for
 * the PlayerConfig table, and an empty array or object for the rest. It returns the bundles
 * folder, not the archive's path.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Morvex.Tests.Realm;

/// <summary>The smallest content that a realm starts with: all tables, empty but for one.</summary>
public static class TableBundle
{
    public static string Write(string folder, PlayerConfig rules)
    {
        string content = Path.Combine(folder, "bundles");
        Directory.CreateDirectory(Path.Combine(content, "text"));
        // Create mode throws if the archive already exists, so a folder serves for one call.
        using var bundle = ZipFile.Open(Path.Combine(content, "text", "source"), ZipArchiveMode.Create);
        foreach (var table in Tables.Files)
        {
            using var text = new StreamWriter(bundle.CreateEntry($"Assets/Text/Json/{table.Name}.json").Open());
            text.Write(
                RijndaelHelper.Encrypt(
                    table.Row == typeof(PlayerConfig) ? JsonSerializer.Serialize(rules)
                    : table.IsArray ? "[]"
                    : "{}"
                )
            );
        }
        return content;
    }
}

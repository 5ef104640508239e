using System.IO.Compression;
using System.Text;
using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// The design tables, from the same bundle that the client gets: both sides price alike.
static class RealmTables
{
    public static TableSet Read(string contentFolder)
    {
        using var bundle = ZipFile.OpenRead(Path.Combine(contentFolder, "text", "source"));
        return Tables.Read(
            name =>
            {
                if (bundle.GetEntry($"Assets/Text/Json/{name}.json") is not { } entry)
                    return null;
                using var text = new StreamReader(entry.Open(), Encoding.UTF8);
                return RijndaelHelper.Decrypt(text.ReadToEnd());
            },
            build: "morvex"
        );
    }
}

using System.Text;
using System.Text.Json;
using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// The rows of a file that the realm's owner keeps in the data folder, and may change while people play.
/// A row with a fault is left out. Where the whole cannot be read, those of before still count, also after a new start.
/// The log names each fault with its line; `fault` judges a row beside the sound ones before it.
public sealed class OwnersFile<T>(GameServer server, string name, Func<T, List<T>, string?>? fault = null)
    where T : class
{
    static readonly JsonDocumentOptions lenient = new()
    {
        CommentHandling = TableReader.Lenient.CommentHandling,
        AllowTrailingCommas = TableReader.Lenient.AllowTrailingCommas,
    };

    readonly string path = Path.Combine(server.Options.Data, name);
    DateTime written;

    public T[] Rows { get; private set; } = [];

    /// By name: the last text that could be read.
    Dictionary<string, string> Sound => server.Record<Dictionary<string, string>>("owner's files");

    /// Whether the file was written since it was read last, and has been read anew.
    public bool Renew()
    {
        var time = File.GetLastWriteTimeUtc(path);
        if (time == written)
            return false;
        written = time;
        try
        {
            string json = File.Exists(path) ? File.ReadAllText(path) : "[]";
            Rows = Read(json, Log.Error);
            Sound[name] = json;
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            string why = failure is JsonException { LineNumber: { } line }
                ? $"{name}, line {line + 1}: {failure.Message.Split(" LineNumber:")[0]}"
                : $"{name}: {failure.Message}";
            Log.Error(why + " What it said before still counts.");
            Rows = Read(Sound.GetValueOrDefault(name, "[]"), _ => { });
        }
        return true;
    }

    T[] Read(string json, Action<string> complain)
    {
        using var document = JsonDocument.Parse(json, lenient);
        if (document.RootElement.ValueKind != JsonValueKind.Array)
            throw new JsonException("The rows belong between [ and ].", null, 0, 0);
        var rows = new List<T>();
        foreach (var (index, text) in document.RootElement.EnumerateArray().Select(row => row.GetRawText()).Index())
            try
            {
                var row = TableReader.Read<T>(text, strict: true);
                if (fault?.Invoke(row, rows) is { } found)
                    throw new FormatException(found);
                rows.Add(row);
            }
            catch (FormatException failure)
            {
                complain($"{name}, line {LineOf(index, json)}: {failure.Message}");
            }
        return [.. rows];
    }

    static int LineOf(int row, string json)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(json);
        var reader = new Utf8JsonReader(bytes, TableReader.Lenient);
        while (reader.Read())
            if (reader is { TokenType: not JsonTokenType.EndObject and not JsonTokenType.EndArray, CurrentDepth: 1 } && row-- == 0)
                break;
        return 1 + bytes.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n');
    }
}

using System.Text;
using System.Text.Json;

namespace Morvex.Realm;

/// The rows of a file that the realm's owner keeps in the data folder, and may change while people play.
/// What cannot be read, a row or the whole, still counts as it was before, also after a new start. Members that mean nothing here are passed over.
/// The log names each fault with its line; `fault` judges a row beside the sound ones before it, and a row is known by the first of its `keys`.
public sealed class OwnersFile<T>(GameServer server, string name, string[] keys, Func<T, List<T>, string?>? fault = null)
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

    /// The owner writes what his calendar says. The realm may be ahead of that, see <see cref="RealmBook.TimeFor"/>.
    /// What lies thousands of years off means forever, and nothing can be added to it.
    public DateTime InRealm(DateTime written) =>
        written.Year is 1 or > 9000 ? written : written + (SystemClock.UtcNow - DeviceClock.Instance.UtcNow);

    /// By name: the rows that count, as they were written.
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
        }
        catch (Exception failure)
        {
            string why = failure is JsonException { LineNumber: { } line }
                ? $"{name}, line {line + 1}: {failure.Message.Split(" LineNumber:")[0]}"
                : $"{name}: {failure.Message}";
            Log.Error(why + " Until it is corrected, the last valid version of the file applies.");
            Rows = Read(Sound.GetValueOrDefault(name, "[]"), _ => { });
        }
        return true;
    }

    T[] Read(string json, Action<string> complain)
    {
        using JsonDocument document = JsonDocument.Parse(json, lenient),
            before = JsonDocument.Parse(Sound.GetValueOrDefault(name, "[]"), lenient);
        if (document.RootElement.ValueKind != JsonValueKind.Array)
            throw new JsonException("Put all entries between [ and ].", null, 0, 0);
        var rows = new List<T>();
        var texts = new List<string>();
        foreach (var (index, row) in document.RootElement.EnumerateArray().Index())
        {
            if (Take(row, strict: true) is not { } found)
                continue;
            complain($"{name}, line {LineOf(index, json)}: {found}");
            if (Take(row) != null && KeyOf(row) is { } same)
                foreach (
                    var old in before
                        .RootElement.EnumerateArray()
                        .Where(old => KeyOf(old) is { } known && SeenText.Same(known, same) && !texts.Contains(old.GetRawText()))
                        .Take(1)
                )
                    Take(old);
        }
        Sound[name] = $"[{string.Join(",\n", texts)}]";
        return [.. rows];

        // Says what is wrong with it otherwise.
        string? Take(JsonElement row, bool strict = false)
        {
            string text = row.GetRawText();
            try
            {
                var read = TableReader.Read<T>(text, strict);
                if (fault?.Invoke(read, rows) is { } found)
                    return found;
                rows.Add(read);
                texts.Add(text);
                return null;
            }
            catch (FormatException failure)
            {
                return failure.Message;
            }
        }
    }

    string? KeyOf(JsonElement row) =>
        row.ValueKind == JsonValueKind.Object && Array.Find(keys, key => row.TryGetProperty(key, out _)) is { } known
            ? row.GetProperty(known).GetRawText().Trim('"')
            : null;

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

using System.Text;
using System.Text.Json;

namespace Morvex.Realm;

/// <summary>
/// The rows of a JSON file in the data folder, which the realm's owner may edit while people play. If a row or the whole file can't be read, its last valid
/// version still applies, even after a restart. Each fault is logged with its line. Unknown members are logged, too, but do no harm.
///
/// `fault` checks a row, given the valid rows before it, and returns what is wrong or null. The first of `keys` that a row has identifies it.
/// </summary>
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

    /// <summary>
    /// Converts a time in the file, which follows the owner's calendar, to the realm's time, which may be ahead: see <see cref="RealmBook.TimeFor"/>. Years
    /// above 9000 mean forever and stay as they are, since nothing can be added to them.
    /// </summary>
    public DateTime InRealm(DateTime written) =>
        written.Year is 1 or > 9000 ? written : written + (SystemClock.UtcNow - DeviceClock.Instance.UtcNow);

    /// <summary>The last valid rows of each file as JSON, by the file's name.</summary>
    Dictionary<string, string> Sound => server.Record<Dictionary<string, string>>("owner's files");

    /// <summary>Reads the file again if it has changed since the last call. True if it has.</summary>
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
                        .Where(old => KeyOf(old) is { } known && VisibleText.Same(known, same) && !texts.Contains(old.GetRawText()))
                        .Take(1)
                )
                    Take(old);
        }
        Sound[name] = $"[{string.Join(",\n", texts)}]";
        return [.. rows];

        // Adds the row, or returns what is wrong with it.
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

/*
 * Keeps a table of whole numbers and texts in memory, filled from a JSON file on construction, and
 * answers reads from it alone. Both setters go through Put, which like Delete calls SaveSoon when
 * the table really changed. SaveSoon posts one Save to the host that was current on construction,
 * and the changed flag holds back further posts until that Save has run. Dispose calls the same
 * Save, which writes only if a change is pending.
 */
using System.Text.Json;

namespace Morvex.Engine;

/// <summary>Whole numbers and texts by key, kept between runs. Changes reach the disk once a frame, and when the host ends.</summary>
public sealed class Preferences : IDisposable
{
    readonly Dictionary<string, object> values = []; // int or string
    readonly string file = Path.Combine(Platform.Instance.DataFolder, "preferences.json");
    readonly Host host = Host.Current;
    bool changed;

    public static Preferences Instance => Host.Get<Preferences>();

    public Preferences()
    {
        if (!File.Exists(file))
            return;
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
            // Other kinds of value are skipped, so an entry such as 1.5 or true is missing from
            // the file after the next save.
            foreach (var one in document.RootElement.EnumerateObject())
                if (one.Value.ValueKind == JsonValueKind.String)
                    values[one.Name] = one.Value.GetString()!;
                else if (one.Value.ValueKind == JsonValueKind.Number && one.Value.TryGetInt32(out int number))
                    values[one.Name] = number;
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            // InvalidOperationException covers valid JSON whose root is no object, such as [].
            Log.Warning("The preferences could not be read; they begin anew.");
        }
    }

    /// <summary>
    /// A key that holds a text also gives the absent value.
    /// </summary>
    public int GetInt(string key, int absent = 0) => values.TryGetValue(key, out var value) && value is int number ? number : absent;

    public string GetText(string key, string absent = "") => values.TryGetValue(key, out var value) && value is string text ? text : absent;

    public bool Has(string key) => values.ContainsKey(key);

    public void Set(string key, int value) => Put(key, value);

    public void Set(string key, string value) => Put(key, value);

    void Put(string key, object value)
    {
        // Equals compares type and value: 5 over a stored 5 causes no save, but "5" replaces it.
        if (values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        values[key] = value;
        SaveSoon();
    }

    public void Delete(string key)
    {
        if (values.Remove(key))
            SaveSoon();
    }

    void SaveSoon()
    {
        if (changed)
            return;
        changed = true;
        host.Post(Save);
    }

    void Save()
    {
        if (!changed)
            return;
        // Cleared before writing, so after a failure the next change posts a new save of the whole
        // table.
        changed = false;
        try
        {
            string half = file + ".new"; // if the program dies while writing, the old file stays intact
            using (var stream = File.Create(half))
            using (var json = new Utf8JsonWriter(stream))
            {
                json.WriteStartObject();
                foreach (var (key, value) in values)
                    if (value is int number)
                        json.WriteNumber(key, number);
                    else
                        json.WriteString(key, (string)value);
                json.WriteEndObject();
            }
            // Must follow the using block, whose end flushes the writer and closes the stream.
            File.Move(half, file, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The preferences could not be written.");
        }
    }

    public void Dispose() => Save();
}

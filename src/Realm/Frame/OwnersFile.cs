using System.Text;
using System.Text.Json;
using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// The rows of a file that the realm's owner keeps in the data folder, and may change while people play.
/// None when it is missing or faulty; a row with a fault of its own is left out, and the log names it.
public sealed class OwnersFile<T>(GameServer server, string name, Func<T, string?>? fault = null)
{
    readonly string path = Path.Combine(server.Options.Data, name);
    DateTime written;

    public T[] Rows { get; private set; } = [];

    /// Whether the file was written since it was read last, and has been read anew.
    public bool Renew()
    {
        var time = File.GetLastWriteTimeUtc(path);
        if (time == written)
            return false;
        written = time;
        Rows = Read();
        return true;
    }

    T[] Read()
    {
        try
        {
            if (!File.Exists(path))
                return [];
            string json = File.ReadAllText(path);
            return [.. TableReader.Read<T[]>(json).Where((row, index) => IsSound(row, index, json))];
        }
        catch (Exception failure) when (failure is FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name}: {failure.Message}");
            return [];
        }
    }

    bool IsSound(T row, int index, string json)
    {
        string? found = fault?.Invoke(row);
        if (found != null)
            Log.Error($"{name}, line {LineOf(index, json)}: {found}");
        return found == null;
    }

    static int LineOf(int row, string json)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(json);
        var reader = new Utf8JsonReader(bytes, TableReader.Lenient);
        while (reader.Read())
            if (reader is { TokenType: JsonTokenType.StartObject, CurrentDepth: 1 } && row-- == 0)
                break;
        return 1 + bytes.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n');
    }
}

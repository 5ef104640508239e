/*
 * Appends each report as one JSON line to a file that another process can read meanwhile. Start
 * opens it; until then, and after Dispose or a failed write, `file` is null and Report returns at
 * once. Report builds the line in the reused buffer `line` and writes it in one call, so calls
 * must not overlap.
 */
using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace Morvex;

/// <summary>Appends reports to a file, one JSON object per line, for the publisher's collector to pick up.</summary>
public sealed class FileAnalytics(string path) : IAnalytics, IDisposable
{
    /// <summary>Size in bytes at which reports are dropped, so that an uncollected file can't fill the disk.</summary>
    const long Longest = 16 << 20;

    readonly ArrayBufferWriter<byte> line = new();
    FileStream? file;

    public void Start(string application, string channel)
    {
        try
        {
            // An open file is kept, so a second Start only adds another start record. The zero
            // buffer size passes each write straight to the system.
            file ??= new(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Analytics cannot be written: {failure.Message}");
            return;
        }
        Report("start", application, ("Channel", channel));
    }

    public void Report(string kind, string name, params ReadOnlySpan<(string Key, object Value)> facts)
    {
        // The size is checked before writing, so the last line accepted can carry the file past
        // the limit.
        if (file == null || file.Length > Longest)
            return;
        line.ResetWrittenCount();
        // The writer must be disposed before the line break is added, because disposal flushes the
        // JSON into `line`.
        using (var json = new Utf8JsonWriter(line))
        {
            json.WriteStartObject();
            json.WriteString("time", SystemClock.UtcNow.ToString("s", CultureInfo.InvariantCulture));
            json.WriteString("kind", kind);
            json.WriteString("name", name);
            foreach (var (key, value) in facts)
                switch (value)
                {
                    case bool truth:
                        json.WriteBoolean(key, truth);
                        break;
                    case int number:
                        json.WriteNumber(key, number);
                        break;
                    case long number:
                        json.WriteNumber(key, number);
                        break;
                    default:
                        json.WriteString(key, value.ToString());
                        break;
                }
            json.WriteEndObject();
        }
        line.Write("\n"u8);
        try
        {
            file.Write(line.WrittenSpan);
        }
        catch (IOException failure)
        {
            Log.Warning($"Analytics cannot be written: {failure.Message}");
            // Closing sets `file` to null, which stops further attempts and warnings until another
            // Start.
            Dispose();
        }
    }

    public void Dispose()
    {
        file?.Dispose();
        file = null;
    }
}

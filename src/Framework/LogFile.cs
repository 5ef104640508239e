using System.Text;

namespace Brevatis.Framework;

/// <summary>Copies each line written to standard error into a file, with its time. A full file is renamed to NAME.old.</summary>
public sealed class LogFile : TextWriter
{
    const long Longest = 1 << 20;

    readonly string path;
    readonly TextWriter console;

    LogFile(string path, TextWriter console) => (this.path, this.console) = (path, console);

    public override Encoding Encoding => Encoding.UTF8;

    /// <summary>Starts the log file for the whole process. If player is set, log entries go only to the file, not to the terminal.</summary>
    public static void Keep(string path, bool player = false)
    {
        var console = Console.Error;
        Console.SetError(new LogFile(path, console));
        if (Host.Maybe != null)
            Log.Instance.Output = player ? new LogFile(path, Null) : Console.Error;
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Append(path, $"{crash.ExceptionObject}");
    }

    public override void Write(char value) => console.Write(value);

    public override void WriteLine(string? value)
    {
        console.WriteLine(value);
        Append(path, value);
    }

    public static void Append(string path, string? line)
    {
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > Longest })
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {line}\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { } // nowhere left to report it
    }
}

using System.Text;

namespace Brevatis.Framework;

/// Keeps what a program writes to its error output, with the time of each line. A full file becomes NAME.old.
public sealed class LogFile : TextWriter
{
    const long Longest = 1 << 20;

    readonly string path;
    readonly TextWriter console;

    LogFile(string path, TextWriter console) => (this.path, this.console) = (path, console);

    public override Encoding Encoding => Encoding.UTF8;

    /// From now on, for the whole process. A player's terminal hears only what is written to the error output itself, not the log.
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
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { } // there is nowhere else to tell it
    }
}

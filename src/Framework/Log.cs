namespace Brevatis.Framework;

public enum LogKind
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

/// <summary>
/// The program's log. Listeners, such as the error upload and the tests, are called on the thread that writes the entry.
/// Never log passwords, tokens or identity numbers, nor any text that contains them.
/// </summary>
public sealed class Log
{
    /// <summary>Raised for each entry with its text, its stack trace (empty unless something failed) and its kind.</summary>
    public event Action<string, string, LogKind>? Written;

    /// <summary>Where entries are written, besides going to the listeners; null writes them nowhere. Tests and the realm set their own.</summary>
    public TextWriter? Output { get; set; } = Console.Error;

    public static Log Instance => Host.Get<Log>();

    public static void Info(string text) => Write(text, "", LogKind.Log);

    public static void Warning(string text) => Write(text, "", LogKind.Warning);

    public static void Error(string text) => Write(text, "", LogKind.Error);

    public static void Exception(Exception failure) =>
        Write($"{failure.GetType().Name}: {failure.Message}", failure.ToString(), LogKind.Exception);

    /// <summary>Runs a callback, logging any exception instead of throwing it. Returns false if there was one.</summary>
    public static bool Guard(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception failure)
        {
            Exception(failure);
            return false;
        }
    }

    static void Write(string text, string stack, LogKind kind)
    {
        // Background threads have no host; their entries go to the console.
        var log = Host.Maybe == null ? null : Instance;
        var output = log == null ? Console.Error : log.Output;
        output?.WriteLine(kind == LogKind.Log ? text : $"[{kind}] {(stack == "" ? text : stack)}");
        foreach (var listener in log?.Written?.GetInvocationList() ?? [])
        {
            try
            {
                ((Action<string, string, LogKind>)listener)(text, stack, kind);
            }
            catch (Exception failure)
            {
                output?.WriteLine($"[Exception] log listener: {failure}");
            }
        }
    }
}

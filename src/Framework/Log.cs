namespace Brevatis.Framework;

public enum LogKind
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

/// The one log. Listeners (the error upload, the tests) hear every entry on the thread that wrote it.
/// Secrets never go in: whoever handles passwords, tokens or identity numbers writes neither them nor a text that holds them.
public sealed class Log
{
    /// Called with text, stack (empty but for failures) and kind.
    public event Action<string, string, LogKind>? Written;

    /// Where the entries go besides the listeners; none silences them. Tests and the realm set their own.
    public TextWriter? Output { get; set; } = Console.Error;

    public static Log Instance => Host.Get<Log>();

    public static void Info(string text) => Write(text, "", LogKind.Log);

    public static void Warning(string text) => Write(text, "", LogKind.Warning);

    public static void Error(string text) => Write(text, "", LogKind.Error);

    public static void Exception(Exception failure) =>
        Write($"{failure.GetType().Name}: {failure.Message}", failure.ToString(), LogKind.Exception);

    /// Runs foreign code (a callback, a routine step, a handler): its failure is logged and ends only that code.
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
        // A worker has no host: its entry still reaches the console.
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

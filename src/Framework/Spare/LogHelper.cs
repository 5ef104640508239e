namespace Brevatis.Framework;

/// <summary>Writes messages directly to the log.</summary>
public static class LogHelper
{
    public static void Log(object? message) => Framework.Log.Info($"{message}");

    public static void Log(object? context, object? message) => Log(message);
}

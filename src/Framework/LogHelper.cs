namespace Brevatis.Framework
{
    /// Straight to the log.
    public static class LogHelper
    {
        public static void Log(object? message) => Framework.Log.Info($"{message}");

        public static void Log(object? context, object? message) => Log(message);
    }
}

public enum LogMode
{
    None,
    DEBUG,
    PrintOnGUI,
}

/// Keeps the last lines for whoever debugs, shows them on the screen or sends them to the log, as the mode says.
public static class LogHelper
{
    const int MostLines = 21;

    sealed class Trail
    {
        public LogMode Mode;
        public readonly List<string> Lines = [];
        public Action? MakeDrawer;
    }

    static Trail Own => Brevatis.Framework.Host.Get<Trail>();

    /// Oldest first.
    public static IReadOnlyList<string> Lines => Own.Lines;

    public static LogMode Mode
    {
        get => Own.Mode;
        set
        {
            Own.Mode = value;
            if (value == LogMode.PrintOnGUI)
                CreateInstance();
        }
    }

    /// How the interface makes the object that draws the lines; called once, when it is first needed.
    public static void DrawWith(Action makeDrawer) => Own.MakeDrawer = makeDrawer;

    public static void CreateInstance()
    {
        var make = Own.MakeDrawer;
        Own.MakeDrawer = null;
        make?.Invoke();
    }

    public static void Log(params object?[] values) => LogString(string.Join(", ", values));

    public static void LogString(string text)
    {
        if (Mode == LogMode.DEBUG)
        {
            Brevatis.Framework.Log.Info(text);
            return;
        }
        if (Own.Lines.Count >= MostLines)
            Own.Lines.RemoveAt(0);
        Own.Lines.Add(text);
        if (Mode == LogMode.PrintOnGUI)
            CreateInstance();
    }
}

public enum LogMode
{
    None,
    DEBUG,
    PrintOnGUI,
}

/// <summary>Debug output: keeps the last lines, draws them on the screen or sends them to the log, depending on <see cref="Mode"/>.</summary>
public static class LogHelper
{
    const int MostLines = 21;

    sealed class Trail
    {
        public LogMode _mode;
        public readonly List<string> mLines = [];
        public Action? MakeDrawer;
    }

    static Trail Own => Brevatis.Framework.Host.Get<Trail>();

    /// <summary>The last lines of debug output, oldest first.</summary>
    public static IReadOnlyList<string> Lines => Own.mLines;

    public static LogMode Mode
    {
        get => Own._mode;
        set
        {
            Own._mode = value;
            if (value == LogMode.PrintOnGUI)
                CreateInstance();
        }
    }

    /// <summary>Sets the callback that creates the on-screen display. It is called once, when first needed.</summary>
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
        if (Own.mLines.Count >= MostLines)
            Own.mLines.RemoveAt(0);
        Own.mLines.Add(text);
        if (Mode == LogMode.PrintOnGUI)
            CreateInstance();
    }
}

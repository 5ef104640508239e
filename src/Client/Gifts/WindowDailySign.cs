namespace Morvex;

/// The daily gifts, by the month or for days in a row.
[NotBuilt]
public sealed class WindowDailySign : Component
{
    public static void Open(bool accumulated) => NotBuilt.Tell<WindowDailySign>();
}

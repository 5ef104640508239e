namespace Morvex;

/// Loads and leaves the inn.
[NotBuilt]
public static class InnController
{
    /// False when the inn cannot be loaded: the action will never run.
    public static bool LoadScene(Action? act) => NotBuilt.Refuse<WindowInn>();
}

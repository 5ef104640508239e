namespace Morvex;

/// The board with the player's tasks.
[NotBuilt]
public sealed class PanelTaskBoard : Component
{
    sealed class State
    {
        public bool CreatedShowPanel;
    }

    /// The rewards of the last claim are being shown.
    public static bool CreatedShowPanel { get => Host.Get<State>().CreatedShowPanel; set => Host.Get<State>().CreatedShowPanel = value; }

    public static void Open() => NotBuilt.Tell<PanelTaskBoard>();
    public static void Close() => UIManager.TryCloseWindow<PanelTaskBoard>();
}

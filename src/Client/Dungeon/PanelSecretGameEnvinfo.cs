namespace Morvex;

/// Tells what a cell of the dungeon holds.
[NotBuilt]
public sealed class PanelSecretGameEnvinfo : Component
{
    sealed class State
    {
        public bool InSpecEvnShow;
    }

    /// The walk over the board waits while one is shown.
    public static bool InSpecEvnShow
    {
        get => Host.Get<State>().InSpecEvnShow;
        set => Host.Get<State>().InSpecEvnShow = value;
    }
}

namespace Morvex;

/// The button that opens the task board; it introduces new main tasks.
[NotBuilt]
public sealed class UITaskBoard : Component
{
    sealed class State
    {
        public bool GoBG, ActiveTaskInBG;
    }

    /// The screen that holds the button is hidden: new tasks are only noted.
    public static bool GoBG { get => Host.Get<State>().GoBG; set => Host.Get<State>().GoBG = value; }

    /// One was noted.
    public static bool ActiveTaskInBG { get => Host.Get<State>().ActiveTaskInBG; set => Host.Get<State>().ActiveTaskInBG = value; }

    public static UITaskBoard? GetInstance() => Host.Find<UITaskBoard>().Live();

    public void AddNewTask() { }
}

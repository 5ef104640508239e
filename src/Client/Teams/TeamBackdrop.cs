namespace Morvex;

/// Lies behind a team screen, and keeps the scene's boards out of it.
public abstract partial class TeamBackdrop : Component, IWindow
{
    /// The town's building window could cover the team screen.
    protected virtual bool ParksBuilding => true;

    protected static void Open<T>(Action? act)
        where T : TeamBackdrop
    {
        ClientNotifier.Instance.NotifyAll(GameLogType.TeamUIOpen);
        if (UIManager.TryGetWindow<T>() != null)
            act?.Invoke();
        else
            UIManager.Instance?.OpenWindow<T>($"Assets/Prefabs/UI/WindowShop/{typeof(T).Name}.prefab", _ => act?.Invoke());
    }

    public void OnWindowOpen() => Cover(true);

    public void OnWindowClose()
    {
        Cover(false);
        ClientNotifier.Instance.NotifyAll(GameLogType.TeamUIClose);
    }

    void Cover(bool covered)
    {
        WindowFloatBoard.SetVisible(!covered);
        if (ParksBuilding)
            ParkBuilding(covered);
    }

    static partial void ParkBuilding(bool park);
}

/// Behind a result.
public sealed class TeamBackBG : TeamBackdrop
{
    public static void Open(Action? act = null) => Open<TeamBackBG>(act);

    public static void Close() => UIManager.TryCloseWindow<TeamBackBG>();
}

/// Behind a quest's team.
public sealed class TeamOutBG : TeamBackdrop
{
    protected override bool ParksBuilding => false;

    public static void Open(Action? act = null) => Open<TeamOutBG>(act);

    public static void Close() => UIManager.TryCloseWindow<TeamOutBG>();
}

/// Behind the raid's team.
public sealed class TeamOutBGBattle : TeamBackdrop
{
    public static void Open(Action? act = null) => Open<TeamOutBGBattle>(act);

    public static void Close() => UIManager.TryCloseWindow<TeamOutBGBattle>();
}

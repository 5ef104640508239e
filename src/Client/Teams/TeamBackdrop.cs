using System.Collections;

namespace Morvex;

/// Lies behind a team screen, and keeps the scene's boards out of it.
public abstract class TeamBackdrop : Component, IWindow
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

    public virtual void OnWindowOpen() => Cover(true);

    public virtual void OnWindowClose()
    {
        Cover(false);
        ClientNotifier.Instance.NotifyAll(GameLogType.TeamUIClose);
    }

    void Cover(bool covered)
    {
        WindowFloatBoard.SetVisible(!covered);
        if (ParksBuilding)
            OtherBuilding.Park(covered);
    }
}

/// Behind a result: the yard before the inn, where people have come out to see who comes home.
public sealed class TeamBackBG : TeamBackdrop
{
    const string Yard = "homecoming";

    /// Lies over the yard until everything stands there.
    public Image Dusk;

    /// Screens that would stand between the yard and the team.
    readonly List<SceneObject> parked = [];

    SceneObject? yard;
    bool cheering;
    int beaten;

    public override void OnWindowOpen()
    {
        base.OnWindowOpen();
        (Dusk.Alpha, cheering, beaten) = (1, false, 0);
        Run(Build());
    }

    public override void OnWindowClose()
    {
        StopRoutines();
        yard.Live()?.Destroy();
        yard = null;
        foreach (var screen in parked)
            if (!screen.Gone)
                TmpMoveOutScreen.DoHide(screen, false);
        parked.Clear();
        base.OnWindowClose();
    }

    IEnumerator Build()
    {
        yield return GameScenes.Load(World, Yard, made => yard = made);
        ShowBoss();
        yield return Wait.Until(static () => AssetBundleMgr.Instance is not { Busy: true });
        Greet();
        ParkScreens();
        Dusk.FadeTo(0, 0.4f);
    }

    void ParkScreens()
    {
        foreach (var screen in Object.Parent!.Children)
            if (screen.Index < Object.Index && screen.Active && screen.Get<TmpMoveOutScreen>()?.hide != true)
            {
                TmpMoveOutScreen.DoHide(screen, true);
                parked.Add(screen);
            }
    }

    /// Whoever stands in the yard shares the team's joy. It is a feast when they have beaten the boss of a quest.
    public static void Cheer(int bossOf = 0)
    {
        if (UIManager.TryGetWindow<TeamBackBG>() is not { } backdrop)
            return;
        (backdrop.cheering, backdrop.beaten) = (true, bossOf);
        backdrop.ShowBoss();
        backdrop.Greet();
    }

    void ShowBoss()
    {
        if (beaten > 0)
            yard.Live()?.GetBelow<BossFeast>(inactiveToo: true)?.Show(beaten);
    }

    void Greet()
    {
        if (cheering)
            foreach (var villager in yard.Live()?.GetAllBelow<Villager>() ?? [])
                villager.Cheer();
    }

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

using System.Collections;

namespace Morvex;

/// <summary>Lies behind a team screen, and hides the scene's boards.</summary>
public abstract class TeamBackdrop : Component, IWindow
{
    /// <summary>True if the town's building window is moved off screen, because it could cover the team.</summary>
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

/// <summary>The background of a quest's result: the yard in front of the inn, where people have come out to see who comes home.</summary>
public sealed class TeamBackBG : TeamBackdrop
{
    const string Yard = "homecoming";

    /// <summary>Covers the yard until everything in it has loaded.</summary>
    public Image Dusk;

    /// <summary>Screens that were moved away because they would hide the yard.</summary>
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

    /// <summary>Makes the people in the yard cheer. `bossOf` is the quest whose boss the team has beaten, or 0.</summary>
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

/// <summary>The background while the player puts together a team for a quest.</summary>
public sealed class TeamOutBG : TeamBackdrop
{
    protected override bool ParksBuilding => false;

    public static void Open(Action? act = null) => Open<TeamOutBG>(act);

    public static void Close() => UIManager.TryCloseWindow<TeamOutBG>();
}

/// <summary>The background while the player puts together a team for the raid.</summary>
public sealed class TeamOutBGBattle : TeamBackdrop
{
    public static void Open(Action? act = null) => Open<TeamOutBGBattle>(act);

    public static void Close() => UIManager.TryCloseWindow<TeamOutBGBattle>();
}

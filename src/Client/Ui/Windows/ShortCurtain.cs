using System.Collections;

namespace Morvex;

/// <summary>A loading screen for windows with scenery or characters. It blocks the pointer immediately, but is seen only if the wait gets long.</summary>
public sealed class ShortCurtain : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Login/Panel_ShortCurtain.prefab";
    const float UnseenSeconds = 0.35f,
        FadeSeconds = 0.2f,
        LongestSeconds = 5;

    public Opacity Cloth;

    /// <summary>Runs the action behind the loading screen, which closes when everything is loaded, or after a few seconds.</summary>
    public static void Before(Action open)
    {
        if (UIManager.Instance?.OpenReserveWindow<ShortCurtain>(PrefabFile, root => root.Get<ShortCurtain>()!.Cover(open)) != true)
            open();
    }

    public void OnWindowOpen()
    {
        Cloth.Alpha = 0;
        Cloth.FadeTo(1, FadeSeconds).Delay(UnseenSeconds);
    }

    public void OnWindowClose()
    {
        Cloth.KillTweens();
        StopRoutines();
    }

    void Cover(Action open)
    {
        Log.Guard(open);
        Run(Lift(World.Time + LongestSeconds));
    }

    IEnumerator Lift(double latest)
    {
        // Don't close in the frame in which it opened: a window that closes at once counts as refused, and the action would run again.
        do yield return null;
        while (AssetBundleMgr.Instance!.Busy && World.Time < latest);
        UIManager.TryCloseWindow<ShortCurtain>();
    }
}

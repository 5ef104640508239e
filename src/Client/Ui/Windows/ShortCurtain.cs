using System.Collections;

namespace Morvex;

/// The curtain before a window that brings scenery or figures. It takes the pointer at once, but is seen only when the wait grows long.
public sealed class ShortCurtain : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Login/Panel_ShortCurtain.prefab";
    const float UnseenSeconds = 0.35f,
        FadeSeconds = 0.2f,
        LongestSeconds = 5;

    public Opacity Cloth;

    /// It goes when all that the action has asked for is there, or will not come.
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
        // Never in the frame of its opening: a window that closes at once counts as refused, and the action would run again.
        do yield return null;
        while (AssetBundleMgr.Instance!.Busy && World.Time < latest);
        UIManager.TryCloseWindow<ShortCurtain>();
    }
}

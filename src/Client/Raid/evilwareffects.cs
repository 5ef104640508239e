namespace Morvex;

/// <summary>The raid's sparks and glints. Each has its own camera, which draws it into a texture while a window needs it.</summary>
public sealed class evilwareffects : Component
{
    const int Pixels = 192;

    public Camera _cam_process,
        _cam_vs,
        _cam_star,
        _cam_boom,
        _cam_battle,
        _cam_reward;
    public SceneObject _objBoom,
        _objRewardItemBG,
        _objB_legion,
        _objB_enemy,
        _objB_split;

    /// <summary>Number of open windows that need the versus view.</summary>
    int battle_count;

    public static evilwareffects? Instance => Host.Find<evilwareffects>().Live();

    protected override void OnCreate() => Host.Set(this);

    public static void EnableProcess(bool on)
    {
        if (Instance is not { } effects)
            return;
        foreach (var camera in (Camera[])[effects._cam_process, effects._cam_star, effects._cam_boom])
            Switch(camera, on);
    }

    public static void EnableVs(bool on)
    {
        if (Instance is { } effects)
            Switch(effects._cam_vs, (effects.battle_count += on ? 1 : -1) > 0);
    }

    public static void EnableReward(bool on) => Switch(Instance?._cam_reward, on);

    public static void EnableBattle(bool on) => Switch(Instance?._cam_battle, on);

    public static void ActiveItemBG(bool on) => Instance?._objRewardItemBG.Active = on;

    public void ActiveBoom() => SystemUIHelper.GameObjectReFresh(_objBoom);

    public void StartBattle()
    {
        foreach (var sparks in (SceneObject[])[_objB_legion, _objB_enemy, _objB_split])
            SystemUIHelper.GameObjectReFresh(sparks);
    }

    public Texture getProcessImg => PictureOf(_cam_process);
    public Texture getVsImg => PictureOf(_cam_vs);
    public Texture getStarImg => PictureOf(_cam_star);
    public Texture getBoomImg => PictureOf(_cam_boom);
    public Texture getBattleImg => PictureOf(_cam_battle);
    public Texture getRewardImg => PictureOf(_cam_reward);

    /// <summary>Returns the camera's texture. Creates it on first use, because most sessions never show a raid.</summary>
    static Texture PictureOf(Camera camera) => camera.Target ??= camera.World.Renderer.MakeTarget(Pixels, Pixels);

    static void Switch(Camera? camera, bool on)
    {
        if (camera == null)
            return;
        if (on)
            PictureOf(camera);
        camera.Object.Active = on;
    }
}

namespace Morvex;

/// <summary>The loading screen. Covers everything while the scene changes.</summary>
public sealed class PanelLoading : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Login/Panel_Loading.prefab";

    /// <summary>Remembers whether the loading screen opens for the first time. It shows no tips then.</summary>
    sealed class Shown
    {
        public bool First = true;
    }

    public static bool CopyRightInfo_ShowOnce
    {
        get => Host.Get<Shown>().First;
        set => Host.Get<Shown>().First = value;
    }

    public Image _bigGear,
        _smallGear,
        _labelLoading;
    public SceneObject? _licensegroup,
        _tipgroup;
    public Text? _tipword;

    readonly List<string> tips = [];
    TickInfo? tiptick;

    /// <summary>Returns false if the request was dropped; the callback is then never called.</summary>
    public static bool Open(Action<SceneObject>? act = null) =>
        UIManager.Instance is { } windows && windows.OpenReserveWindow<PanelLoading>(PrefabFile, act);

    public static void Close() => UIManager.TryCloseWindow<PanelLoading>();

    /// <summary>True if the loading screen hides everything behind it, or if it hasn't been requested.</summary>
    public static bool Covers =>
        UIManager.Instance?.IsAsked(typeof(PanelLoading)) != true
        || UIManager.TryGetWindow<PanelLoading>()?.Object.Get<Opacity>() is { Alpha: 1 };

    protected override void OnStart()
    {
        Turn(_bigGear, 180);
        Turn(_smallGear, -180);
        DoLabelLoadingColor();
    }

    static void Turn(Image gear, float degrees) =>
        gear.Transform.TurnTo(gear.Transform.LocalAngles + new Vector3(0, 0, degrees), 3).Ease(Ease.Linear).Loop(-1, LoopWay.Incremental);

    public void DoLabelLoadingColor()
    {
        var light = Hue(MathHelper.GetRandom(0f, 1f)) * MathHelper.GetRandom(0.5f, 1f);
        _labelLoading.ColorTo(new(light.X, light.Y, light.Z), 3).Ease(Ease.Linear).Loop(2, LoopWay.YoYo).OnDone(DoLabelLoadingColor);
    }

    /// <summary>Returns the fully saturated colour for a hue between 0 and 1.</summary>
    static Vector3 Hue(float turn) => new(Channel(turn), Channel(turn + 2 / 3f), Channel(turn + 1 / 3f));

    static float Channel(float turn) => Math.Clamp(MathF.Abs(turn % 1 * 6 - 3) - 1, 0, 1);

    public void OnWindowOpen()
    {
        _licensegroup?.Active = false;
        CollectTips();
        bool talks = tips.Count > 0 && !CopyRightInfo_ShowOnce;
        _tipgroup?.Active = talks;
        Ticks.Instance.Remove(tiptick);
        if (!talks)
            return;
        ChangeTip();
        tiptick = Ticks.Instance.Forever(5, ChangeTip);
    }

    /// <summary>Reads the tips again at each opening, because the language may have changed.</summary>
    void CollectTips()
    {
        tips.Clear();
        for (int n = 0; n < 100; n++)
        {
            string key = $"LoadingUI_Tip{n}";
            if (!Array.Exists(ConfigCache.LanguageSource, row => row.SourceName == key))
                break;
            if (Words(key) is { Length: > 0 } tip)
                tips.Add(tip);
        }
    }

    public void ChangeTip()
    {
        if (tips.Count > 0)
            _tipword?.Value = tips[MathHelper.GetRandom(0, tips.Count - 1)];
    }

    /// <summary>Does nothing: the loading screen shows only its own tips.</summary>
    public static void UpdateLoadingText(string text) { }

    public void resetLoadingtext(string text) => _tipgroup?.Active = true;

    public void OnWindowClose()
    {
        CopyRightInfo_ShowOnce = false;
        Ticks.Instance.Remove(tiptick);
        tiptick = null;
        // Loading leaves much garbage, and the loading screen hides the pause for collecting it.
        if (World.Renderer is RaylibRenderer)
            Tidy();
    }

    public static void Tidy()
    {
        Rehearsal.Run();
        AssetBundleMgr.Instance?.LoosenModels();
        Memory.Tidy();
    }
}

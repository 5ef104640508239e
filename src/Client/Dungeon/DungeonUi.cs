namespace Morvex;

/// What the windows of the dungeon have in common.
static class DungeonUi
{
    public const string Sprites = "Assets/Sprites/SecretMap/";
    public const string DieSound = "Assets/Audios/effect/sound_die.wav",
        BlowSound = "Assets/Audios/effect/sound_blow.wav";

    public static SecretEnvironmentConfig Table => DungeonRules.Table;

    public static GamerSecretEnvironmentInfo Record => Me.MySecretEnvironmentInfo;

    public static string Template(string name) => $"Assets/Prefabs/UI/SecretGame/{name}.prefab";

    /// False when the request was dropped.
    public static bool OpenWindow<T>(string template, Action<T> fill)
        where T : Component => UIManager.Instance?.OpenWindow<T>(Template(template), root => fill(root.Get<T>()!)) == true;

    /// Opens a window behind the curtain, which also goes when the window is dropped or has to wait.
    public static void BehindCurtain<T>(Action open)
        where T : Component => SystemUIHelper.OpenLoadingPanel(true, _ =>
        {
            open();
            if (UIManager.Instance?.OpenedWindows.Any(window => window.Type == typeof(T) && window.WindowInst == null) != true)
                SystemUIHelper.OpenLoadingPanel(false);
        });

    public static void CountToRenewal(this Countdown left, SecretEnvironmentInfo map)
    {
        void Expired() => left.Stop(Words("SecretAdventure_RefreshMap"));
        if (map.HasExpired)
            Expired();
        else
            left.CountTo(map.EndTime, Expired, span => TimeHelper.GetRemainTimeStrAuto((int)span.TotalSeconds));
    }

    /// With the time after which the larder holds as much as this takes.
    public static void TellOfHunger(string key, int food)
    {
        var rate = Table.seconds2mp;
        int ticks = (int)MathF.Ceiling((float)(food - Record.SecretEnvironmentMP) / rate.mp);
        var ready = Record.LastGetMPDateTime.AddSeconds(ticks * rate.seconds);
        WindowFloatup.Add(
            MultiStringHelper.Format(key, TimeHelper.GetRemainTimeStrAuto(Math.Max(1, (int)(ready - SystemClock.UtcNow).TotalSeconds))),
            clock: true
        );
    }

    public static string NameOf(SecretEnvironmentInfo map) => map.MyMap is { } row ? MultiStringHelper.SecretGameMapName(row) : "";

    public static bool IsUnderWay(SecretEnvMode mode) => Me.InSecretGame && Record.CurrentMode == mode;

    /// A dungeon item of this kind of which the player has any.
    public static ItemInfo? HeldItem(GamerCommandType type) =>
        Me.GetSecretGameItems().Find(item => item.Count > 0 && item.Source!.Command.Type == type);

    public static void Load(this Image image, string path, Action? loaded = null) => SystemUIHelper.UpdateSpriteAsync(image, path, loaded);

    /// A figure in place of the one before, with its feet below the node's middle.
    public static void Stand(this NPCModelNode node, string path, float scale, Material? material = null, Action<SceneObject>? shown = null)
    {
        node.Cleaner();
        SystemUIHelper.AddModelPath(
            node.Object,
            path,
            scale,
            new(0, -90, -128),
            (model, loaded) =>
            {
                node.Hold(model, loaded);
                shown?.Invoke(model);
            },
            material
        );
    }

    /// One cell of a pool for each thing; the others are hidden.
    public static void Fill<TCell, TThing>(List<TCell> cells, TCell original, IEnumerable<TThing> things, Action<TCell, TThing> show)
        where TCell : Component
    {
        int count = 0;
        foreach (var thing in things)
            show(SystemUIHelper.GetObj(count++, cells, original), thing);
        SystemUIHelper.HideOtherObj(count, cells);
    }
}

/// Plays the dungeon's tune as long as any of its screens is shown.
public sealed class DungeonMusic : Component, IWindow
{
    sealed class Screens
    {
        public int Shown;
    }

    public void OnWindowOpen()
    {
        Host.Get<Screens>().Shown++;
        AudioManager.TryPlayBGM(BGMType.Dungeon);
    }

    public void OnWindowClose()
    {
        if (--Host.Get<Screens>().Shown > 0 || AudioManager.GetInstance() is not { CurBGMType: BGMType.Dungeon } audio)
            return;
        audio.PlayLastBGM();
        if (audio.CurBGMType == BGMType.Excited && !Me.IsExcitedState)
            AudioManager.TryPlayBGM(BGMType.Normal); // the fever has ended meanwhile
    }
}

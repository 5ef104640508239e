namespace Morvex;

/// <summary>Helpers that the dungeon's windows share.</summary>
static class DungeonUi
{
    public const string Sprites = "Assets/Sprites/SecretMap/";
    public const string DieSound = "Assets/Audios/effect/sound_die.wav",
        BlowSound = "Assets/Audios/effect/sound_blow.wav";

    public static SecretEnvironmentConfig Table => DungeonRules.Table;

    public static GamerSecretEnvironmentInfo Record => Me.MySecretEnvironmentInfo;

    public static string Template(string name) => $"Assets/Prefabs/UI/SecretGame/{name}.prefab";

    /// <summary>Opens a window and fills it once it has loaded. Returns false if the request was dropped.</summary>
    public static bool OpenWindow<T>(string template, Action<T> fill)
        where T : Component => UIManager.Instance?.OpenWindow<T>(Template(template), root => fill(root.Get<T>()!)) == true;

    /// <summary>Opens a window behind the loading screen, which closes at once if the window isn't loading.</summary>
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

    /// <summary>Says that there isn't enough food, and how long it will take until there is.</summary>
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

    /// <summary>Returns a dungeon item of this kind that the player has, or null.</summary>
    public static ItemInfo? HeldItem(GamerCommandType type) =>
        Me.GetSecretGameItems().Find(item => item.Count > 0 && item.Source!.Command.Type == type);

    public static void Load(this Image image, string path, Action? loaded = null) => SystemUIHelper.UpdateSpriteAsync(image, path, loaded);

    /// <summary>Replaces the figure on the node. The new one's feet are below the node's middle.</summary>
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

    /// <summary>Fills one pooled cell per item, and hides the rest.</summary>
    public static void Fill<TCell, TThing>(List<TCell> cells, TCell original, IEnumerable<TThing> things, Action<TCell, TThing> show)
        where TCell : Component
    {
        int count = 0;
        foreach (var thing in things)
            show(SystemUIHelper.GetObj(count++, cells, original), thing);
        SystemUIHelper.HideOtherObj(count, cells);
    }
}

/// <summary>Plays the dungeon's tune as long as any of its screens is shown.</summary>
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
            AudioManager.TryPlayBGM(BGMType.Normal); // the sale fever has ended since its music played last
    }
}

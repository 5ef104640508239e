using System.Collections;

namespace Morvex;

/// <summary>Loads the inn on top of shop or town, lets its guests in, and gives the screen back when the player leaves.</summary>
public sealed class InnController : Component
{
    public const string InnSceneName = "bar";

    /// <summary>Where the customers of store orders stand, along the bar.</summary>
    static readonly Vector3[] settingPos = [new(3.6f, 0, 9.7f), new(6.67f, 0, 9.7f), new(10.2f, 0, 9.7f)];

    readonly List<InnHero> _innHeros = [];
    readonly List<InnStoreNPC> _innStoreNPCs = [];
    InnContext? _innContext;
    Camera? _innCamera,
        outside;
    INNKeeper? _innKeeper;
    INNChicken? _chicken;
    INNCommander? _commander;
    Routine? loading;

    public static InnController Instance => Host.Find<InnController>().Live() ?? new SceneObject("InnController").Add<InnController>();

    // Null outside of the inn.
    public static Camera? InnCamera => Instance._innCamera.Live();
    public static INNKeeper? InnKeeper => Instance._innKeeper.Live();
    public static INNChicken? Chicken => Instance._chicken.Live();
    public static INNCommander? WarCommand => Instance._commander.Live();

    public IReadOnlyList<InnStoreNPC> Customers => _innStoreNPCs;

    public Vector3 EnterPoint => _innContext.Live()?.EnterPoint ?? default;

    protected override void OnCreate()
    {
        Host.Set(this);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    // ---- entering

    /// <summary>Loads the inn. Returns false, and never calls `loadOver`, if it is already open or loading.</summary>
    public static bool LoadScene(Action? loadOver)
    {
        var inn = Instance;
        if (InnCamera != null || inn.loading is { Over: false })
            return false;
        inn.loading = inn.Run(inn.Load(loadOver));
        return true;
    }

    IEnumerator Load(Action? loadOver)
    {
        SceneObject? scene = null;
        yield return GameScenes.Load(World, InnSceneName, made => scene = made);
        if (scene?.GetBelow<InnContext>() is not { } context)
        {
            PanelLoading.Close();
            yield break;
        }
        (_innContext, _innCamera) = (context, scene.GetBelow<Camera>());
        (_innKeeper, _chicken, _commander) = (scene.GetBelow<INNKeeper>(), scene.GetBelow<INNChicken>(), scene.GetBelow<INNCommander>());
        outside = GameController.SceneCamera;
        ShowOutside(false);
        WindowInn.Open();
        _innKeeper?.Appear(true);
        _commander?.Appear(Me.BriefData.HasUnlockFeature(Feature.UnlockEvilWar));
        _chicken?.Appear(true);
        InitBanker();
        // Run by the scene's object, so that they stop when the scene is removed.
        context.Run(InitInnHeros(context));
        context.Run(InitInnStoreNPCs(context));
        foreach (var group in context._drinkingNPCGroup)
            group.Active = MathHelper.GetRandom(0f, 1f) > 0.5f;
        AudioManager.TryPlayBGM(BGMType.Inn);
        loadOver?.Invoke();
    }

    /// <summary>Switches between the view of the inn and that of where the player came from, each with its boards.</summary>
    void ShowOutside(bool show)
    {
        outside.Live()?.Enabled = show;
        GameController.SceneCamera = show ? outside : _innCamera;
        WindowFloatBoard.Instance?.Camera = null;
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, show);
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.WorkSpace, show);
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Town, show);
    }

    void InitBanker() => _innContext.Live()?._banker.Appear(Me.BriefData.HasUnlockFeature(Feature.Bank));

    [Observer(GameLogType.UnlockFeature)]
    public void OnNotifyUnlockFeature(GameEvent e)
    {
        if (e.Get<Feature>(0) == Feature.Bank)
            InitBanker();
    }

    /// <summary>Puts heroes who were here before where they stood. The others come in through the door, one by one.</summary>
    IEnumerator InitInnHeros(InnContext context)
    {
        var unhired = Me.GetUnhiredHeros();
        List<Vector3> taken = [.. unhired.Select(hero => LocalPlayer.GetInnHeroData(hero.DataID)?.Position).OfType<Vector3>()];
        foreach (int id in unhired.ConvertAll(hero => hero.DataID))
        {
            if (Me.GetHero(id) is not { State: HeroState.UnHired } info)
                continue;
            var hero = InnHero.Create(info, context._npcRoot);
            _innHeros.Add(hero);
            if (LocalPlayer.GetInnHeroData(id) is { } saved)
                hero.Stand(context.SampleHeroStandPositionBy(saved.Position));
            else
            {
                taken.Add(context.RandomHeroStandPosition(taken));
                hero.Enter(context.EnterPoint, taken[^1]);
            }
            yield return Pause();
        }
    }

    IEnumerator InitInnStoreNPCs(InnContext context)
    {
        List<Vector3> taken = [];
        foreach (var order in Me.DetailData.StoreOrderInfos.FindAll(order => order.State == StoreOrderState.Dealing))
        {
            bool atBar = taken.Count < settingPos.Length;
            taken.Add(
                atBar ? context.SampleStoreKeeperStandPositionBy(settingPos[taken.Count]) : context.RandomStoreKeeperStandPosition(taken)
            );
            var customer = InnStoreNPC.Create(order, context._npcRoot);
            _innStoreNPCs.Add(customer);
            if (LocalPlayer.GetInnStoreNPCData(order.DataID) != null)
                customer.Stand(taken[^1]);
            else
                customer.Enter(context.EnterPoint, taken[^1]);
            yield return Pause();
        }
    }

    static object Pause() => Wait.Seconds(MathHelper.GetRandom(1f, 2f));

    // ---- leaving

    public void RemoveInnHero(InnHero hero)
    {
        _innHeros.Remove(hero);
        hero.Object.Destroy();
    }

    public void RemoveInnStoreNPC(InnStoreNPC customer)
    {
        _innStoreNPCs.Remove(customer);
        customer.Object.Destroy();
    }

    /// <summary>Removes the inn with all people and their boards, and shows the previous scene again.</summary>
    public void UnloadScene()
    {
        loading?.Stop();
        if (outside.Live() != null || _innCamera.Live() != null)
            ShowOutside(true);
        World.FindScene(InnSceneName)?.Destroy();
        _innHeros.Clear();
        _innStoreNPCs.Clear();
        _innContext = null;
        _innCamera = null;
        _innKeeper = null;
        _chicken = null;
        _commander = null;
        outside = null;
    }
}

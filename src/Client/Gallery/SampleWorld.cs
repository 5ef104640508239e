namespace Morvex;

/// <summary>
/// Creates what samples need: the bundles that come with the program, and a player who owns something of everything. There is no realm and no login.
/// </summary>
public static class SampleWorld
{
    /// <summary>Longest wait for background threads, in milliseconds.</summary>
    const int Patience = 30_000;

    /// <summary>A user id that no server uses.</summary>
    const int SamplePlayer = -1;

    public static World Make(IRenderer renderer, IInputDevice device)
    {
        var world = GameWorld.Make(renderer, device);
        Host.Set<ClientUi>(new GameUi());
        var assets = AssetBundleMgr.Instance!;
        Await(world, assets.Run(assets.TryExtractPrimeManifest()));
        assets.Init();
        Await(world, assets.Run(SourceLoader.LoadSources(_ => { })));
        Await(world, assets.Run(SourceLoader.LoadLanguage(_ => { })));
        Begin(world);
        return world;
    }

    /// <summary>Creates a fresh player and opens the toast window.</summary>
    public static void Begin(World world)
    {
        LocalPlayer.UserID = SamplePlayer;
        Play(PlayerRecords.WellStocked());
        WindowFloatup.Open();
        Settle(world, 0);
    }

    /// <summary>Creates a player with these records, who has finished all guides.</summary>
    public static Gamer Play(PlayerRecords records)
    {
        var gamer = Gamer.NewInstance(records);
        gamer.UserID = LocalPlayer.UserID = 1;
        gamer.InitTeachInfos(TeachGuideInfo.AllDone());
        if (gamer.DetailData.CurrentTask is { } task)
            task.HaveRead = true; // no story either
        return gamer;
    }

    static void Await(World world, IWait work) => Await(world, () => work.Over);

    /// <summary>Runs frames in which no time passes, until background threads have delivered what is awaited.</summary>
    static void Await(World world, Func<bool> condition) =>
        SpinWait.SpinUntil(
            () =>
            {
                world.Frame(0);
                return condition();
            },
            Patience
        );

    /// <summary>Runs frames until nothing is loading any more and windows have finished opening.</summary>
    public static void Settle(World world, float seconds = 1, float frame = 1 / 60f)
    {
        Await(world, static () => !AssetBundleMgr.Instance!.Busy && UIManager.Instance!.OpenedWindows.All(w => w.WindowInst != null));
        world.Run(seconds, frame);
        Await(world, static () => !AssetBundleMgr.Instance!.Busy);
    }
}

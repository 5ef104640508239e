namespace Morvex;

/// What samples need around them: the bundles that come with the program, and a player who owns something of everything. No realm, no login.
public static class SampleWorld
{
    /// Longest wait for workers, in milliseconds.
    const int Patience = 30_000;

    /// Nobody's number on any server.
    const int SamplePlayer = -1;

    public static World Make(IRenderer renderer, IInputDevice device)
    {
        var world = GameWorld.Make(renderer, device);
        Host.Set<Front>(new GameFront());
        var assets = AssetBundleMgr.Instance!;
        Await(world, assets.Run(assets.TryExtractPrimeManifest()));
        assets.Init();
        Await(world, assets.Run(SourceLoader.LoadSources(_ => { })));
        Await(world, assets.Run(SourceLoader.LoadLanguage(_ => { })));
        Begin(world);
        return world;
    }

    /// A fresh player, and a place for toasts.
    public static void Begin(World world)
    {
        LocalPlayer.UserID = SamplePlayer;
        Play(PlayerRecords.WellStocked());
        WindowFloatup.Open();
        Settle(world, 0);
    }

    /// Somebody with these records, who knows the way: no guide stands in it.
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

    /// Frames in which no time passes, until workers have brought what was asked for.
    static void Await(World world, Func<bool> condition) =>
        SpinWait.SpinUntil(
            () =>
            {
                world.Frame(0);
                return condition();
            },
            Patience
        );

    /// Runs frames until nothing is loading any more and windows have finished opening.
    public static void Settle(World world, float seconds = 1, float frame = 1 / 60f)
    {
        Await(world, static () => !AssetBundleMgr.Instance!.Busy && UIManager.Instance!.OpenedWindows.All(w => w.WindowInst != null));
        world.Run(seconds, frame);
        Await(world, static () => !AssetBundleMgr.Instance!.Busy);
    }
}

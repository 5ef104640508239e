namespace Morvex;

/// What samples need around them: the bundles that come with the program, and a player who owns something of everything. No realm, no login.
public static class SampleWorld
{
    /// Ready when it returns true; call it inside the world's frames.
    public static World Make(IRenderer renderer, IInputDevice device)
    {
        var world = GameWorld.Make(renderer, device);
        var assets = AssetBundleMgr.Instance!;
        var extract = assets.Run(assets.TryExtractPrimeManifest());
        world.RunUntil(() => extract.Over);
        assets.Init();
        if (ConfigCache.ShopKeeperSourceArray.Length == 0)
        {
            var tables = assets.Run(SourceLoader.LoadSources(_ => { }));
            world.RunUntil(() => tables.Over);
        }
        Gamer.NewInstance(PlayerRecords.WellStocked());
        return world;
    }

    /// Runs frames until nothing is loading any more and windows have finished opening.
    public static void Settle(World world, float seconds = 1)
    {
        world.RunUntil(() => !AssetBundleMgr.Instance!.Busy && UIManager.Instance!.OpenedWindows.All(w => w.WindowInst != null), 20, 1 / 60f);
        world.Run(seconds, 1 / 60f);
    }
}

namespace Morvex;

/// A whole game: the world, the realm behind it, and the road from the splash on.
public static class GameRun
{
    /// Held as long as the game runs, so that nobody else writes into the same folder.
    sealed class Claim(FileStream file) : IDisposable
    {
        public void Dispose() => file.Dispose();
    }

    /// False when another game runs on the same data.
    public static bool TryClaimData()
    {
        try
        {
            Host.Set(
                new Claim(
                    new(
                        Path.Combine(Platform.Instance.DataFolder, "game.lock"),
                        FileMode.OpenOrCreate,
                        FileAccess.ReadWrite,
                        FileShare.None
                    )
                )
            );
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// Says that the game runs already. Nothing else happens here until the player has read it.
    public static World Refuse(IRenderer renderer, IInputDevice device)
    {
        var world = GameWorld.Make(renderer, device);
        Main.ChooseLanguage();
        foreach (var part in world.Main.Find("Main")!.Components)
            if (part is not Transform)
                part.Enabled = false;
        world.Main.Find("Main")!.Active = true;
        string text = Words("Game_AlreadyRuns");
        Log.Warning(text);
        WindowUpdater.Instance!.TipError(text, Platform.Instance.Quit, stays: true);
        return world;
    }

    /// Before the window opens: both take their time, side by side.
    public static void FindRealm(string? server, TimeSpan clock = default, params string[] options)
    {
        if (server == null)
            Host.Set(new LocalRealm(Path.Combine(Platform.Instance.DataFolder, "realm"), clock, options));
        else
            MorvexConfig.Active?.login_url = server;
    }

    /// The start begins with the next frame.
    public static World Begin(IRenderer renderer, IInputDevice device, int? language = null)
    {
        Host.Set<Front>(new GameFront());
        var world = GameWorld.Make(renderer, device);
        if (language is { } index)
            LocalPlayer.LocalLanguageIndex = index;
        world.Main.Find("Main")!.Active = true;
        return world;
    }
}

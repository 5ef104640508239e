namespace Morvex;

public enum DataClaim
{
    Held,

    /// Another game runs on it.
    Taken,
    Unwritable,
}

/// A whole game: the world, the realm behind it, and the road from the splash on.
public static class GameRun
{
    /// Held as long as the game runs, so that nobody else writes into the same folder.
    sealed class Claim(FileStream file) : IDisposable
    {
        public void Dispose() => file.Dispose();
    }

    /// Makes the data folder this game's own, or says why it cannot be.
    public static DataClaim ClaimData()
    {
        string? path = null;
        try
        {
            path = Path.Combine(Platform.Instance.DataFolder, "game.lock");
            Host.Set(new Claim(new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None)));
            return DataClaim.Held;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            const int ReadOnlyDisk = 30;
            return failure is IOException { HResult: not ReadOnlyDisk } && File.Exists(path) ? DataClaim.Taken : DataClaim.Unwritable;
        }
    }

    /// Says why this game cannot have its data. Nothing else happens here until the player has read it.
    public static World Refuse(IRenderer renderer, IInputDevice device, DataClaim claim)
    {
        string folder = Platform.Instance.DataPath;
        if (claim == DataClaim.Unwritable)
            Platform.Instance.DataFolder = Path.Combine(Path.GetTempPath(), $"morvex-{Environment.UserName}");
        var world = GameWorld.Make(renderer, device);
        Main.ChooseLanguage();
        foreach (var part in world.Main.Find("Main")!.Components)
            if (part is not Transform)
                part.Enabled = false;
        world.Main.Find("Main")!.Active = true;
        string text = claim == DataClaim.Taken ? Words("Game_AlreadyRuns") : MultiStringHelper.Format("Game_Unwritable", folder);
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

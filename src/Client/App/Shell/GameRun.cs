namespace Morvex;

public enum DataClaim
{
    Held,

    /// <summary>Another running game is using the folder.</summary>
    Taken,
    Unwritable,
}

/// <summary>Starts a complete game: the world, the player's realm and the way from the splash screen to the login.</summary>
public static class GameRun
{
    /// <summary>Keeps the data folder locked while the game runs, so that no other game writes to it.</summary>
    sealed class Claim(FileStream file) : IDisposable
    {
        public void Dispose() => file.Dispose();
    }

    /// <summary>Locks the data folder for this game, or returns why it can't be used.</summary>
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

    /// <summary>Tells the player why the data folder can't be used, instead of starting the game.</summary>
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

    /// <summary>Starts the player's own realm, or sets the address of another. Call before the window opens, so that both start in parallel.</summary>
    public static void FindRealm(string? server, TimeSpan clock = default, params string[] options)
    {
        if (server == null)
            Host.Set(new LocalRealm(Path.Combine(Platform.Instance.DataFolder, "realm"), clock, options));
        else
            MorvexConfig.Active?.login_url = server;
    }

    /// <summary>Creates the world. The start-up begins with the next frame.</summary>
    public static World Begin(IRenderer renderer, IInputDevice device, int? language = null)
    {
        Host.Set<ClientUi>(new GameUi());
        var world = GameWorld.Make(renderer, device);
        if (language is { } index)
            LocalPlayer.LocalLanguageIndex = index;
        world.Main.Find("Main")!.Active = true;
        return world;
    }
}

using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;

namespace Morvex.Realm;

/// <summary>Another realm runs on the same data.</summary>
public sealed class AlreadyRunningException(string folder)
    : Exception($"The game or another realm is already using {folder}. Close it first, or choose another folder with --data.");

/// <summary>The whole realm: account and content service on one port, the game on another, one database.</summary>
public sealed class RealmServer : IAsyncDisposable
{
    /// <summary>Name of the account for a client that starts its own realm.</summary>
    public const string LocalName = "player";

    readonly FileStream dataLock;
    readonly Safekeeping safekeeping;
    Timer? copies;
    Store? store;
    WebApplication web = null!;

    RealmServer(RealmOptions options, FileStream dataLock)
    {
        Options = options;
        this.dataLock = dataLock;
        safekeeping = new(options.Data);
        Thread = new();
    }

    static async Task<FileStream> Lock(RealmOptions options)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(options.Data);
        else
            Directory.CreateDirectory(options.Data, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        string path = Path.Combine(options.Data, "realm.lock");
        // The system releases the file when the process ends, however it ends. If the client has crashed, its realm may still be shutting down when the next
        // one starts.
        for (int patience = options.Pipe ? 20 : 0; ; patience--)
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (patience > 0 && File.Exists(path))
            {
                await Task.Delay(100);
            }
            catch (IOException) when (File.Exists(path))
            {
                throw new AlreadyRunningException(options.Data);
            }
    }

    public RealmOptions Options { get; }
    public GameThread Thread { get; }

    /// <summary>Only the game thread may use `Accounts` and `Game`.</summary>
    public Accounts Accounts { get; private set; } = null!;
    public GameServer Game { get; private set; } = null!;

    /// <summary>Null unless the saved game was found damaged at this start.</summary>
    public Recovery? Recovery => safekeeping.Recovery;

    /// <summary>Raised on the game thread when the database can't be read or written.</summary>
    public event Action<Exception>? StoreFailed;

    public int GamePort { get; private set; }

    /// <summary>Where clients sign in; without "/" at the end.</summary>
    public string LoginAddress { get; private set; } = "";
    public string ContentAddress => LoginAddress + "/content/";

    public string Version { get; } = typeof(RealmServer).Assembly.GetName().Version!.ToString(3);

    public static async Task<RealmServer> Start(RealmOptions options)
    {
        var realm = new RealmServer(options, await Lock(options));
        try
        {
            // Both start in parallel, but nobody can sign in before the game has its port.
            var game = realm.Thread.Run(realm.OpenGame);
            realm.BuildWeb();
            realm.GamePort = await game;
            await realm.web.StartAsync();
            realm.LoginAddress = realm
                .web.Services.GetRequiredService<IServer>()
                .Features.Get<IServerAddressesFeature>()!
                .Addresses.First();
            await realm.Thread.Run(() => realm.Game.PaymentAddress = realm.LoginAddress + PaymentService.Path);
            return realm;
        }
        catch
        {
            await realm.DisposeAsync();
            throw;
        }
    }

    int OpenGame()
    {
        GameServer.StartClock(Options);
        store = safekeeping.Open();
        store.Failed += failure => StoreFailed?.Invoke(failure);
        copies = new(_ => safekeeping.Copy(), null, Safekeeping.Interval, Safekeeping.Interval);
        Accounts = new(store);
        Game = new(Thread, store, Accounts, Options);
        // After a restart on the same ports, clients may be back before the web server runs.
        Game.PaymentAddress = $"http://127.0.0.1:{Options.WebPort}{PaymentService.Path}";
        if (Options.Standing == null)
            Thread.EverySecond(Game.Tick);
        return Game.Listen(Options.GamePort);
    }

    void BuildWeb()
    {
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().UseUrls($"http://127.0.0.1:{Options.WebPort}");
        builder.Services.AddRoutingCore();
        web = builder.Build();
        web.Use(LogFailure);
        web.UseRouting();
        new AccountService(this).Map(web);
        new PaymentService(this).Map(web);
        ContentService.Map(web, Options.Content);
        new ErrorReports(Path.Combine(Options.Data, "reports.txt")).Map(web);
    }

    /// <summary>Logs a failed request, but only its path, because queries contain passwords.</summary>
    async Task LogFailure(HttpContext context, RequestDelegate next)
    {
        try
        {
            await next(context);
        }
        catch (Exception failure) when (!context.RequestAborted.IsCancellationRequested)
        {
            string path = context.Request.Path;
            Thread.Post(() => Log.Error($"{path} failed: {failure.Message}"));
            throw;
        }
    }

    /// <summary>Gives the local account a new random password, for the client that started this realm.</summary>
    public Task<string> OpenLocalAccount() =>
        Thread.Run(() =>
        {
            string password = Passwords.Random(),
                hash = Passwords.Hash(password, Passwords.RandomRounds);
            if (Accounts.Find(LocalName) is { } account)
                Accounts.SetPassword(account.Id, hash);
            else
                Accounts.Add(LocalName, hash);
            return password;
        });

    /// <summary>Moves the clock while the realm runs; the clients follow.</summary>
    public Task MoveClock(TimeSpan offset) => Thread.Run(() => Game.MoveClock(offset));

    public async ValueTask DisposeAsync()
    {
        if (web != null)
            await web.DisposeAsync();
        if (Game != null)
            await Thread.Run(Game.Stop);
        Thread.Dispose();
        if (copies != null)
            await copies.DisposeAsync();
        if (Game != null)
            safekeeping.Copy();
        store?.Dispose();
        dataLock.Dispose();
    }
}

using JsonStructs;
using Microsoft.Data.Sqlite;
using Morvex.Tests.Client;

namespace Morvex.Tests.Realm;

/// <summary>
/// A separate realm in this process, with free ports and a new folder. Its random numbers are seeded and its clock moves only when
/// told to, so a test runs the same way every time.
/// </summary>
public sealed class RealmHouse : IDisposable
{
    public static readonly DateTime MondayNoon = TestHost.MondayNoon;

    readonly List<Seat> seats = [];

    /// <summary>Starts a realm with the real tables.</summary>
    public RealmHouse(DateTime? start = null, int seed = 1, bool neighbours = false, bool minors = false, string zone = "UTC")
        : this(options =>
            options with
            {
                Tables = RealTables.All,
                Standing = start ?? MondayNoon,
                Seed = seed,
                Neighbours = neighbours,
                Minors = minors,
                Zone = TimeZoneInfo.FindSystemTimeZoneById(zone),
            }
        ) { }

    RealmHouse(Func<RealmOptions, RealmOptions> choose)
    {
        Folder = Directory.CreateTempSubdirectory("realm").FullName;
        Options = choose(
            new()
            {
                Data = Folder,
                Standing = MondayNoon,
                PasswordRounds = 1,
                Seed = 1,
                Neighbours = false,
            }
        );
        Server = Start(Options);
    }

    /// <summary>Starts a realm with the built content, for a real client.</summary>
    public static RealmHouse Running(string? content = null, bool neighbours = false) =>
        new(options =>
            options with
            {
                Content = content ?? Path.Combine(SampleStage.Folder, "artifacts", "content", "AssetBundles"),
                Neighbours = neighbours,
            }
        );

    /// <summary>Starts a realm with empty tables, to test what the game is built on.</summary>
    public static RealmHouse Bare(bool minors = false, string prepared = "") =>
        new(options =>
            options with
            {
                Minors = minors,
                Prepared = prepared,
                Content = TableBundle.Write(
                    options.Data,
                    new PlayerConfig
                    {
                        DefaultCoin = 500,
                        DefaultCurrency = 15,
                        ChangePlayerNameCost = 10,
                    }
                ),
            }
        );

    static RealmServer Start(RealmOptions options)
    {
        var realm = RealmServer.Start(options).Result;
        realm.Thread.Run(() => realm.Game.Ready).Unwrap().Wait();
        return realm;
    }

    /// <summary>Creates a player, calls `prepare` and logs in. A stocked player begins with some of everything.</summary>
    public Seat Seat(string name, Action<Player>? prepare = null, bool stocked = false)
    {
        var seat = new Seat(this, name, Register(name).id);
        seats.Add(seat);
        Change(seat.Id, player =>
        {
            player.IsStocked = stocked;
            player.Role.Name = name;
            prepare?.Invoke(player);
        });
        seat.Reconnect();
        return seat;
    }

    /// <summary>How far the clock has been moved since the start.</summary>
    public TimeSpan Passed { get; private set; }

    /// <summary>The realm's clock.</summary>
    public DateTime Now => Ask(() => SystemClock.UtcNow);

    /// <summary>Moves the clock forward and lets the realm do whatever is due, once.</summary>
    public void Pass(TimeSpan time) => MoveClock(Passed + time);

    /// <summary>Runs the question on the realm's thread, where its tables, clock and records are.</summary>
    public T Ask<T>(Func<T> question) =>
        Server
            .Thread.Run(() =>
            {
                T answer = default!;
                Server.Game.Change(() => answer = question());
                return answer;
            })
            .Result;

    public string Folder { get; }
    public RealmOptions Options { get; private set; }
    public RealmServer Server { get; private set; }

    public string InvitationCode => Server.Thread.Run(() => Server.Accounts.InvitationCode).Result;

    public void MoveClock(TimeSpan offset) => Server.MoveClock(Passed = offset).Wait();

    /// <summary>Replaces the realm's tables with the game's own.</summary>
    public void UseRealTables()
    {
        Server.Thread.Run(() => ConfigCache.Use(RealTables.All)).Wait();
    }

    /// <summary>Restarts the realm with its clock at this distance from the start, in another time zone if one is named.</summary>
    public void Restart(TimeSpan clock, Action? meanwhile = null, string? zone = null)
    {
        Assert.Null(Server.Game.Records.Lost);
        Server.DisposeAsync().AsTask().Wait();
        meanwhile?.Invoke();
        if (zone != null)
            Options = Options with { Zone = TimeZoneInfo.FindSystemTimeZoneById(zone) };
        Server = Start(Options with { Clock = Passed = clock });
    }

    /// <summary>Restarts the realm on a game that an earlier version has saved.</summary>
    public void Open(string saved, TimeSpan clock, Action<SqliteConnection>? change = null) => Restart(clock, meanwhile: () =>
        {
            string database = Path.Combine(Folder, "realm.db");
            File.Delete(database);
            using var old = Store.Connect(database);
            using var command = old.CreateCommand();
            command.CommandText = File.ReadAllText(Path.Combine(SampleStage.Folder, "tests", "Realm", saved));
            command.ExecuteNonQuery();
            change?.Invoke(old);
        });

    /// <summary>Restarts the realm as if this earlier version had saved its games.</summary>
    public void Update(int version) => Restart(Passed, meanwhile: () =>
        {
            using var old = Store.Connect(Path.Combine(Folder, "realm.db"));
            using var command = old.CreateCommand();
            command.CommandText = $"insert into behind select owner, {version} from records where name = 'detail'";
            command.ExecuteNonQuery();
        });

    /// <summary>Changes a player as a request would.</summary>
    public void Change(int player, Action<Player> work) =>
        Server
            .Thread.Run(() =>
                Server.Game.Change(() =>
                {
                    var found = Server.Game.Find(player)!;
                    work(found);
                    found.Did(new Acted());
                })
            )
            .Wait();

    /// <summary>Reads the realm's own records of a player.</summary>
    public T Ask<T>(int player, Func<Player, T> question)
    {
        T answer = default!;
        Change(player, found => answer = question(found));
        return answer;
    }

    public LoginReturnInfo Register(string name, string password = "secret", string? code = null) =>
        Web.Get(Server.LoginAddress, "Register", ("username", name), ("password", password), ("inviteCode", code ?? InvitationCode));

    public LoginReturnInfo Login(string name, string password = "secret") =>
        Web.Get(Server.LoginAddress, "loginByOfficial", ("username", name), ("password", password));

    /// <summary>Creates an account and logs it in.</summary>
    public RealmClient Play(string name, out LoginReturnInfo account)
    {
        account = Register(name);
        var client = new RealmClient(Server.GamePort);
        client.Send(NetMessages.Login, account.id, account.token);
        client.Until(SCMsgID.QuickLoginSuceed);
        return client;
    }

    public void Dispose()
    {
        seats.ForEach(seat => seat.Dispose());
        Server.DisposeAsync().AsTask().Wait();
        Directory.Delete(Folder, true);
        Assert.Null(Server.Game.Records.Lost);
    }
}

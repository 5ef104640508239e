using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Brevatis.Framework;
using JsonStructs;
using Morvex.Lib;
using Morvex.Realm;
using Morvex.Tests.Client;

namespace Morvex.Tests.Realm;

/// A realm of its own in this process, on free ports and a fresh folder.
/// Its dice are seeded and its clock moves only by `Pass`: a test does the same every time.
public sealed class RealmHouse : IDisposable
{
    public static readonly DateTime MondayNoon = TestHost.MondayNoon;

    readonly List<Seat> seats = [];

    /// With the real tables.
    public RealmHouse(DateTime? start = null, int seed = 1, bool neighbours = false, bool minors = false)
        : this(options =>
            options with
            {
                Tables = RealTables.All,
                Standing = start ?? MondayNoon,
                Seed = seed,
                Neighbours = neighbours,
                Minors = minors,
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

    /// With the built content, for a real client.
    public static RealmHouse Running(string? content = null, bool neighbours = false) =>
        new(options =>
            options with
            {
                Content = content ?? Path.Combine(SampleStage.Folder, "artifacts", "content", "AssetBundles"),
                Neighbours = neighbours,
            }
        );

    /// With empty tables, for what lies below the game.
    public static RealmHouse Bare(bool minors = false) =>
        new(options =>
            options with
            {
                Minors = minors,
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

    /// A player of that name who stands in the game. He is prepared before he logs in; a stocked one begins with something of everything.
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

    /// How far its clock was moved.
    public TimeSpan Passed { get; private set; }

    /// The realm's clock.
    public DateTime Now => Ask(() => SystemClock.UtcNow);

    /// Moves the clock on, and lets time work once.
    public void Pass(TimeSpan time) => MoveClock(Passed + time);

    /// Asks on the realm's thread, where its tables, clock and records are.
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
    public RealmOptions Options { get; }
    public RealmServer Server { get; private set; }

    public string InvitationCode => Server.Thread.Run(() => Server.Accounts.InvitationCode).Result;

    public void MoveClock(TimeSpan offset) => Server.MoveClock(Passed = offset).Wait();

    /// Lets the realm play by the real tables.
    public void UseRealTables()
    {
        Server.Thread.Run(() => ConfigCache.Use(RealTables.All)).Wait();
    }

    /// Ends the realm and starts it again so much later.
    public void Restart(TimeSpan clock, Action? meanwhile = null)
    {
        Server.DisposeAsync().AsTask().Wait();
        meanwhile?.Invoke();
        Server = Start(Options with { Clock = Passed = clock });
    }

    /// Does something to a player as a request would.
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

    public LoginReturnInfo Register(string name, string password = "secret", string? code = null) =>
        Web.Get(Server.LoginAddress, "Register", ("username", name), ("password", password), ("inviteCode", code ?? InvitationCode));

    public LoginReturnInfo Login(string name, string password = "secret") =>
        Web.Get(Server.LoginAddress, "loginByOfficial", ("username", name), ("password", password));

    /// A new account that stands in the game.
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
    }
}

/// The tables as they lie in content, read once for all tests.
public static class RealTables
{
    static readonly Lazy<TableSet> all = new(() =>
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Morvex.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        var tables = new TablesFolder(Path.Combine(folder, "content", "Tables")).Read("local");
        tables.Put(
            System.Text.Json.JsonSerializer.Deserialize<ForbiddenWords>(
                File.ReadAllText(Path.Combine(folder, "content", "Assets", "Text", "CN", "NetWords.json"))
            )!
        );
        return tables;
    });

    public static TableSet All => all.Value;
}

/// The smallest content that a realm starts with: all tables, empty but for one.
public static class TableBundle
{
    public static string Write(string folder, PlayerConfig rules)
    {
        string content = Path.Combine(folder, "bundles");
        Directory.CreateDirectory(Path.Combine(content, "text"));
        using var bundle = ZipFile.Open(Path.Combine(content, "text", "source"), ZipArchiveMode.Create);
        foreach (var table in Tables.Files)
        {
            using var text = new StreamWriter(bundle.CreateEntry($"Assets/Text/Json/{table.Name}.json").Open());
            text.Write(
                RijndaelHelper.Encrypt(
                    table.Row == typeof(PlayerConfig) ? JsonSerializer.Serialize(rules)
                    : table.IsArray ? "[]"
                    : "{}"
                )
            );
        }
        return content;
    }
}

public static class Web
{
    static readonly HttpClient http = new();

    public static LoginReturnInfo Get(string address, string call, params (string Key, string Value)[] query) =>
        JsonSerializer.Deserialize(
            Text($"{address}/home/{call}?{string.Join('&', query.Select(pair => $"{pair.Key}={WebUtility.UrlEncode(pair.Value)}"))}"),
            AccountJson.Default.LoginReturnInfo
        )!;

    public static string Text(string address) => http.GetAsync(address).Result.Content.ReadAsStringAsync().Result;

    public static HttpStatusCode Post(string address, params (string Key, string Value)[] form) =>
        http.PostAsync(
            address,
            new FormUrlEncodedContent(form.Select(pair => KeyValuePair.Create(pair.Key, pair.Value)))
        ).Result.StatusCode;
}

/// The game connection as the client has it, reduced to frames.
public sealed class RealmClient : IRequestSender, IDisposable
{
    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = Patience.Longest };
    readonly FrameCutter cutter = new();

    public RealmClient(int port) => socket.Connect(IPAddress.Loopback, port);

    public void Send(RequestData request) => Send(Frame.Write(request));

    public void Send(byte[] bytes) => socket.Send(bytes);

    /// The messages of the next frame; none when the server has closed.
    public List<Message>? Next()
    {
        ReadOnlyMemory<byte> body;
        while (!cutter.Next(out body))
        {
            int count = socket.Receive(cutter.Space().Span);
            if (count == 0)
                return null;
            cutter.Filled(count);
        }
        return SerializationHelper
            .Deserialize<MessageBatch>(body.Span)
            .Messages.ConvertAll(data => SerializationHelper.Deserialize<Message>(data));
    }

    public Message Until(SCMsgID id)
    {
        while (Next() is { } frame)
            if (frame.Find(message => message.Type == (int)id) is { } found)
                return found;
        throw new EndOfStreamException($"The realm closed before it sent {id}");
    }

    public void CloseOwnSide() => socket.Shutdown(SocketShutdown.Send);

    public void Dispose() => socket.Dispose();
}

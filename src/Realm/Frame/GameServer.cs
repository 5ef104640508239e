using System.Net.Sockets;

namespace Morvex.Realm;

/// <summary>Players, their connections and the features that answer them.</summary>
public sealed partial class GameServer
{
    const int MostAdvancedASecond = 100;

    readonly Dictionary<CSMsgID, Action<Player, RequestData>> routes = [];
    readonly HashSet<CSMsgID> unanswered = [];
    readonly Dictionary<int, Player> players = [];
    readonly HashSet<Connection> connections = [];
    readonly HashSet<int> absent = [];
    readonly Queue<int> waitingForTime = [];
    readonly List<Connection> addressed = [];
    Queue<Action> afterwards = [];
    readonly List<Area> areas;
    readonly Store store;
    readonly Session session;
    Socket? listener;
    volatile bool stopped;

    /// <summary>Creates all areas, and starts reading the design tables on a background thread.</summary>
    public GameServer(GameThread thread, Store store, Accounts accounts, RealmOptions options)
    {
        Options = options;
        Thread = thread;
        this.store = store;
        Accounts = accounts;
        Records = new(store);
        session = new(this);
        areas =
        [
            .. typeof(Area)
                .Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(Area)) && !type.IsAbstract)
                .OrderBy(type => type.FullName, StringComparer.Ordinal)
                .Select(type => (Area)Activator.CreateInstance(type, this)!),
        ];
        Change(OpenBook);
        Ready = UseTables(Task.Run(() => options.Tables ?? RealmTables.Read(options.Content)));
    }

    public GameThread Thread { get; }
    public Accounts Accounts { get; }
    public Records Records { get; }
    public Rewards Rewards { get; } = new();
    public IReadOnlyList<Area> Areas => areas;

    public RealmOptions Options { get; }
    public Goals Goals { get; } = new();
    internal Deeds Deeds { get; } = new();

    /// <summary>Address at which clients confirm their payments.</summary>
    public string PaymentAddress { get; set; } = "";

    /// <summary>Completes when the design tables are loaded and players can log in.</summary>
    public Task Ready { get; }

    /// <summary>
    /// Applies the design tables once they are read. If that fails, nobody can log in, because a new account would lack everything from them.
    /// </summary>
    async Task UseTables(Task<TableSet> tables)
    {
        try
        {
            var read = await tables.ConfigureAwait(false);
            await Thread.Run(() =>
            {
                ConfigCache.Use(read);
                Change(() => CatchUp.Run(this, store));
            });
            if (Options.Tables == null)
                _ = Task.Run(() => Rehearsal.Run(read));
        }
        catch (Exception failure)
        {
            Thread.Post(() => Log.Error($"Nobody can play, because the game's tables could not be loaded: {failure.Message}"));
            throw;
        }
    }

    public List<Player> Online => [.. players.Values.Where(player => player.Online)];

    /// <summary>Sends to all players who are online.</summary>
    public MessageReceiver Everyone => new Audience(Online);

    /// <summary>Sends to those of these players who are online, without loading the others.</summary>
    public MessageReceiver To(IEnumerable<int> ids) => new Audience([.. ids.Where(IsOnline).Select(id => players[id])]);

    public bool IsOnline(int id) => players.GetValueOrDefault(id)?.Online == true;

    /// <summary>Deletes a record of the realm.</summary>
    public void Remove(string name) => Records.Remove(0, name);

    /// <summary>A record of the realm itself, such as a guild or a ranking.</summary>
    public T Record<T>(string name)
        where T : class, new() => Records.Get(0, name, () => new T());

    /// <summary>The player of that account, online or not; null if there is no such account.</summary>
    public Player? Find(int id)
    {
        if (players.TryGetValue(id, out var player))
            return player;
        if (!Accounts.Exists(id))
            return null;
        absent.Add(id);
        return players[id] = new(this, id);
    }

    internal void Route(CSMsgID id, Action<Player, RequestData> handler)
    {
        if (!routes.TryAdd(id, handler))
            throw new InvalidOperationException($"{id} is answered twice");
    }

    /// <summary>Runs the work in one transaction: stores its changes, then sends its messages. If it fails, nothing is changed or sent.</summary>
    public void Change(Action work)
    {
        Transact(work);
        RunAfterwards();
    }

    void RunAfterwards()
    {
        while (afterwards.TryDequeue(out var next))
            Log.Guard(() => Transact(next));
    }

    /// <summary>Runs the work in a transaction of its own after the current one. A failure is logged and affects nothing else.</summary>
    public void Afterwards(Action work) => afterwards.Enqueue(work);

    void Transact(Action work)
    {
        if (Records.Open)
            throw new InvalidOperationException("A change cannot hold another: use Afterwards");
        int planned = afterwards.Count;
        store.Begin();
        Records.Open = true;
        try
        {
            work();
            Deeds.HearAll();
            Records.Save();
            store.Commit();
            Records.Committed();
            addressed.ForEach(connection => connection.Flush());
        }
        catch
        {
            store.Rollback();
            Records.Undo();
            Deeds.Forget();
            addressed.ForEach(connection => connection.Forget());
            afterwards = new(afterwards.Take(planned));
            throw;
        }
        finally
        {
            Records.Open = false;
            addressed.Clear();
            UnloadAbsent();
        }
    }

    /// <summary>Runs a read-only `question`. This is faster than `Change`, because the records aren't checked for changes.</summary>
    public T Look<T>(Func<T> question)
    {
        Records.Open = true;
        try
        {
            return question();
        }
        finally
        {
            Records.Open = false;
            Records.Committed();
            UnloadAbsent();
        }
    }

    /// <summary>Notes that this connection has messages to send after the commit.</summary>
    internal void Addressed(Connection connection) => addressed.Add(connection);

    internal void Handle(Connection connection, RequestData request)
    {
        if (connection.Closing)
            return;
        var id = (CSMsgID)request.Type;
        bool isEntry = id is CSMsgID.Login or CSMsgID.Reconnect;
        try
        {
            if (HandleBeat(connection, request) || session.Handle(connection, request) || connection.Player is not { } player)
                return;
            if (id != CSMsgID.Echo)
                (player.LastRequest, player.RefusalAnswer, player.LastRefusal) = (id, null, null);
            if (routes.ContainsKey(id))
                Change(() => Answer(player, request));
            else
            {
                if (unanswered.Add(id))
                    Log.Warning($"Nothing answers the request {id}."); // logged only once: some are sent every second
                Correct(connection, new(ErrorType.Unknow));
            }
        }
        catch (Refusal refusal) when (!isEntry)
        {
            Correct(connection, refusal);
        }
        catch (Exception failure)
        {
            // Never log the arguments: they may contain tokens and identity numbers.
            string why = failure switch
            {
                FormatException or OverflowException or InvalidDataException => "its arguments cannot be read",
                NotSupportedException or Microsoft.Data.Sqlite.SqliteException => failure.Message,
                _ => failure.ToString(),
            };
            Log.Error($"Request {id} failed: {why}");
            // A login that failed halfway is useless: the client has to start again.
            if (isEntry)
                connection.Close();
            else
                Correct(connection, new(ErrorType.Unknow));
        }
    }

    /// <summary>Handles a request and the deeds that it causes. Call it inside a transaction.</summary>
    public void Answer(Player player, RequestData request)
    {
        var id = (CSMsgID)request.Type;
        AdultArea.Hold(player, id);
        routes[id](player, request);
        if (id != CSMsgID.Echo)
            player.Did(new Acted());
        Deeds.HearAll();
    }

    /// <summary>Reports the refusal and sends the true totals, because the client has usually applied its request already.</summary>
    void Correct(Connection connection, Refusal refusal)
    {
        if (connection.Player is not { } player)
            return;
        player.LastRefusal = refusal.Why;
        Log.Guard(() =>
            Change(() =>
            {
                refusal.Tell(player);
                foreach (var area in areas)
                    area.SendTotals(player);
            })
        );
    }

    internal void Restore(Player player) => session.SendAll(player, back: true, isNew: false);

    /// <summary>Makes this the player's connection. An older one is notified and closed.</summary>
    internal void Enter(Player player, Connection connection)
    {
        if (player.Connection is { } older && older != connection)
        {
            older.Send(NetMessages.RepeatLogin.Pack());
            older.Player = null;
            older.Close();
        }
        if (connection.Player is { } before && before != player)
            Part(before);
        absent.Remove(player.Id);
        (player.Connection, connection.Player) = (connection, player);
    }

    internal void Leave(Connection connection)
    {
        connections.Remove(connection);
        if (connection.Player is { } player)
        {
            Part(player);
            connection.Player = null;
        }
        connection.Close();
        RunAfterwards();
    }

    void Part(Player player)
    {
        player.Connection = null;
        absent.Add(player.Id);
        Afterwards(() => Find(player.Id)?.Did(new LoggedOut()));
    }

    void UnloadAbsent()
    {
        foreach (int id in absent)
        {
            players.Remove(id);
            Records.Unload(id);
        }
        absent.Clear();
    }

    /// <summary>Applies the passing of time to the realm, then to everybody who is online.</summary>
    internal void Advance()
    {
        if (connections.Count == 0 || !Ready.IsCompletedSuccessfully)
            return;
        AdvanceRealm();
        foreach (var player in Online)
            Advance(player.Id);
    }

    /// <summary>
    /// Called once a second: like `Advance`, but in a large crowd only some players get their turn each time, with requests handled in between.
    /// </summary>
    internal void Tick()
    {
        if (connections.Count == 0 || !Ready.IsCompletedSuccessfully)
            return;
        AdvanceRealm();
        if (waitingForTime.Count == 0)
            Online.ForEach(player => waitingForTime.Enqueue(player.Id));
        AdvanceNext(MostAdvancedASecond);
    }

    void AdvanceNext(int left)
    {
        if (left == 0 || stopped || !waitingForTime.TryDequeue(out int id))
            return;
        if (IsOnline(id))
            Advance(id);
        Thread.Post(() => AdvanceNext(left - 1));
    }

    /// <summary>Id of the player who is logging in, or 0. They already count as online while the realm is prepared for them.</summary>
    internal int Visitor { get; private set; }

    internal void AdvanceRealm(int visitor = 0)
    {
        Log.Guard(() => Change(() => KeepTime()));
        Visitor = visitor;
        foreach (var area in areas)
            Log.Guard(() => Change(area.Advance));
        Visitor = 0;
    }

    /// <summary>Applies the passing of time to one player. If this fails, the others aren't affected.</summary>
    internal void Advance(int id, Deed? deed = null) =>
        Log.Guard(() =>
            Change(() =>
            {
                var player = Find(id)!;
                foreach (var area in areas)
                    area.Advance(player);
                if (deed != null)
                    player.Did(deed);
            })
        );

    /// <summary>Ends all connections.</summary>
    internal void Stop()
    {
        stopped = true;
        listener?.Dispose();
        foreach (var connection in connections.ToList())
            Leave(connection);
    }
}

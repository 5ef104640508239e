using System.Net.Sockets;

namespace Morvex.Realm;

/// Players, their connections and the features that answer them.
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

    /// The tables are read on a worker while the realm already listens.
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

    /// Where clients confirm their payments.
    public string PaymentAddress { get; set; } = "";

    /// Done when players can come in.
    public Task Ready { get; }

    /// Without its tables the realm lets nobody in: an account made now would lack all that they give.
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

    /// Tells all players who are online.
    public MessageReceiver Everyone => new Audience(Online);

    /// Tells those of these players who are online; loads nobody.
    public MessageReceiver To(IEnumerable<int> ids) => new Audience([.. ids.Where(IsOnline).Select(id => players[id])]);

    public bool IsOnline(int id) => players.GetValueOrDefault(id)?.Online == true;

    /// Deletes a record of the realm.
    public void Remove(string name) => Records.Remove(0, name);

    /// A record of the realm itself: guilds, rankings, the market.
    public T Record<T>(string name)
        where T : class, new() => Records.Get(0, name, () => new T());

    /// The player of that account, online or not; none when there is no such account.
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

    /// Runs the work as one change: stored, then told. If it fails, nothing of it has happened.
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

    /// Runs the work as a change of its own when the present one stands. Its failure is logged and harms nothing else.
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

    /// Reads records without the cost of looking for changes in them: the question must make none.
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

    /// Something waits to be sent to it when the change stands.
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
                    Log.Warning($"Nothing answers the request {id}."); // some are sent every second
                Correct(connection, new(ErrorType.Unknow));
            }
        }
        catch (Refusal refusal) when (!isEntry)
        {
            Correct(connection, refusal);
        }
        catch (Exception failure)
        {
            // Never the arguments: tokens and identity numbers pass here.
            string why = failure switch
            {
                FormatException or OverflowException or InvalidDataException => "its arguments cannot be read",
                NotSupportedException or Microsoft.Data.Sqlite.SqliteException => failure.Message,
                _ => failure.ToString(),
            };
            Log.Error($"Request {id} failed: {why}");
            // Half a login is none: the client starts anew.
            if (isEntry)
                connection.Close();
            else
                Correct(connection, new(ErrorType.Unknow));
        }
    }

    /// Inside a change: all that a request does, and what comes of its deeds.
    public void Answer(Player player, RequestData request)
    {
        var id = (CSMsgID)request.Type;
        AdultArea.Hold(player, id);
        routes[id](player, request);
        if (id != CSMsgID.Echo)
            player.Did(new Acted());
        Deeds.HearAll();
    }

    /// The client has usually booked its request already: it gets the true totals back.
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

    /// Makes this the player's connection; an older one is told and closed.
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

    /// Lets time work: on the realm, then on everybody who is there.
    internal void Advance()
    {
        if (connections.Count == 0 || !Ready.IsCompletedSuccessfully)
            return;
        AdvanceRealm();
        foreach (var player in Online)
            Advance(player.Id);
    }

    /// The same by itself, once a second. Of a great crowd only some have their turn, and requests come between them.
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

    /// The id of who comes in next: what is drawn before that is for him, too.
    internal int Visitor { get; private set; }

    internal void AdvanceRealm(int visitor = 0)
    {
        Log.Guard(() => Change(() => KeepTime()));
        Visitor = visitor;
        foreach (var area in areas)
            Log.Guard(() => Change(area.Advance));
        Visitor = 0;
    }

    /// One player's fault stops nobody else's time.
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

    /// Ends all connections.
    internal void Stop()
    {
        stopped = true;
        listener?.Dispose();
        foreach (var connection in connections.ToList())
            Leave(connection);
    }
}

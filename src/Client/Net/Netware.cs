using System.Collections;

namespace Morvex;

/// <summary>
/// The connection to the game server: sends requests, receives messages, and keeps itself alive with echoes. Each feature has its requests in a
/// file of its own; <see cref="RouteTable"/> assigns the messages to their handlers.
/// </summary>
public sealed partial class Netware : Component, IRequestSender, IMessageRoutes
{
    const float _echoIntervalSeconds = 8,
        _echoRespLimitSeconds = 20;

    /// <summary>
    /// Maximum time, in seconds, that one frame adds to the wait for an echo. During a long frame the client was busy; the server wasn't silent.
    /// </summary>
    const float LongestStep = 1 / 30f;

    const int LoginMessagesEnd = 10;

    readonly Dictionary<int, Action<Message>> _routeDict = [];
    readonly HashSet<int> unanswered = [];
    readonly Callback<Action> _disconnectCallback = new();
    Socket? _socket;
    bool _enableEcho;
    float _echoTicks,
        _echoCheckRespLeftSeconds = _echoRespLimitSeconds;
    float connectLeft,
        loginLeft;
    Action<bool>? onConnect;
    Routine? loading;
    string cachesOf = "";

    public static Netware Instance => Host.Find<Netware>().Live() ?? new SceneObject("Netware").Add<Netware>();

    /// <summary>Seconds to wait for a connection before giving up.</summary>
    public float ConnectPatience { get; set; } = 15;
    public float LoginPatience { get; set; } = 30;

    public bool isConnected => _socket is { IsConnected: true };

    public bool Connecting => onConnect != null;

    /// <summary>True while only one side has closed the connection.</summary>
    public bool Closing => _socket is { State: State.SafeClosing };

    /// <summary>True from the login request until the server has decided. The loading screen is shown meanwhile.</summary>
    public bool LoggingIn { get; private set; }

    protected override void OnCreate()
    {
        Host.Set(this);
        RouteTable.InitRouteTable(this);
        Host.Set(new OtherGamerInfoMgr(RequestOtherGamerInfo));
        Host.Set(new OtherFirmInfoMgr(RequestOtherFirmInfo));
        Host.Set(new FirmToplistMgr(type => RequestFirmToplist((FirmToplistType)type)));
        SystemClock.Instance.AskServer = AskTime;
        Platform.Instance.FocusChanged += OnFocus;
    }

    protected override void OnDestroy()
    {
        SystemClock.Instance.AskServer = null;
        Platform.Instance.FocusChanged -= OnFocus;
        Close(false);
    }

    void AskTime()
    {
        if (isConnected)
            RequestServeTime();
    }

    void OnFocus(bool focus) => ResetCheckRespLeftSeconds();

    // ---- connecting

    /// <summary>Opens a new connection and reports whether it succeeded. An older one is closed without calling its callbacks.</summary>
    public void Connect(string ip, int port, Action<bool> onConnect)
    {
        NewSocket();
        (connectLeft, this.onConnect) = (ConnectPatience, onConnect);
        Run(ConnectWhenReady(_socket!, ip, port));
    }

    /// <summary>Connects as soon as the player's own realm has started, which takes a few seconds at most.</summary>
    IEnumerator ConnectWhenReady(Socket socket, string ip, int port)
    {
        if (LocalRealm.Instance is { } realm)
            yield return Wait.Until(() => realm.State != RealmState.Starting);
        if (socket == _socket && Connecting)
            socket.Connect(ip, port, () => EndConnect(true), () => EndConnect(false));
    }

    void NewSocket()
    {
        Close(false);
        _socket = new() { OnDisconnected = OnDisconnected };
        _socket.SetRecvBytesProcessFunc(ProcessMessage);
        ResetCheckRespLeftSeconds();
    }

    void EndConnect(bool succeeded)
    {
        ResetCheckRespLeftSeconds();
        (_echoTicks, connectLeft) = (_echoIntervalSeconds, 0);
        var tell = onConnect;
        onConnect = null;
        tell?.Invoke(succeeded);
    }

    /// <summary>Closes immediately and discards anything not yet sent. Calls the disconnect callbacks only if `invokeCallback` is true.</summary>
    public void Close(bool invokeCallback)
    {
        (connectLeft, onConnect) = (0, null);
        if (!invokeCallback)
            EndLogin();
        _socket?.Close(invokeCallback);
    }

    /// <summary>Ends the player's session, and closes the connection once everything queued is sent.</summary>
    public void Disconnect()
    {
        EndLogin();
        Gamer.Maybe?.Release();
        _socket?.SafeClose();
    }

    void OnDisconnected()
    {
        if (LoggingIn)
            FailLogin();
        _disconnectCallback.Raise(static call => call());
    }

    public void AddDisconnectCallback(Action callback) => _disconnectCallback.Add(callback);

    public void RemoveDisconnectCallback(Action callback) => _disconnectCallback.Remove(callback);

    /// <summary>Whether the client sends regular echoes and disconnects from a silent server. Setting it restarts the timeout.</summary>
    public bool EnableEcho
    {
        get => _enableEcho;
        set
        {
            _enableEcho = value;
            ResetCheckRespLeftSeconds();
        }
    }

    public void ResetCheckRespLeftSeconds() => _echoCheckRespLeftSeconds = _echoRespLimitSeconds;

    /// <summary>True if the server lets the player choose the language. Only such a server is told the language, in an extra value of some requests.</summary>
    public bool NamesLanguage { get; set; }

    void SendWithLanguage(RequestData request)
    {
        if (NamesLanguage)
            request.VarTable.Add($"{GlobalVar.LanguageIndex}");
        Send(request);
    }

    public void Echo()
    {
        SendWithLanguage(NetMessages.Echo.Pack());
        _echoTicks = _echoIntervalSeconds;
    }

    /// <summary>Tells the server the new language, and makes the caches ask again for texts in it.</summary>
    public void TellLanguage()
    {
        if (!isConnected || !NamesLanguage || Gamer.Maybe == null)
            return;
        Echo();
        OtherGamerInfoMgr.Instance?.Outdate();
        OtherFirmInfoMgr.Instance?.Outdate();
    }

    /// <summary>If true, only <see cref="Poll"/> sends and receives.</summary>
    public bool Paced { get; set; }

    /// <summary>Sends and receives between frames.</summary>
    public void Poll() => _socket?.Update();

    protected override void OnUpdate(float seconds)
    {
        if (_socket == null)
            return;
        if (!Paced)
            _socket.Update();
        if (connectLeft > 0 && (connectLeft -= seconds) <= 0)
        {
            _socket.Close(false);
            EndConnect(false);
        }
        if (loginLeft > 0 && (loginLeft -= seconds) <= 0)
            FailLogin();
        if (!_enableEcho || !isConnected)
            return;
        float step = Math.Clamp(seconds, 0, LongestStep);
        if ((_echoCheckRespLeftSeconds -= step) <= 0)
        {
            Log.Info("Disconnect: not recv echo response");
            EnableEcho = false;
            Close(true);
            return;
        }
        if ((_echoTicks -= step) <= 0)
            Echo();
    }

    // ---- messages

    /// <summary>Queues a request. Without a connection it is lost, and the server's totals later correct what the client has already counted.</summary>
    public void Send(RequestData request)
    {
        var frame = Frame.Write(request);
        if (_socket == null || !_socket.Send(frame))
            Log.Warning($"Request {(CSMsgID)request.Type} of {frame.Length} bytes was not sent: no realm is connected.");
        else
            Sent?.Invoke(request);
    }

    /// <summary>Sends a request that is repeated every few seconds. Without a connection, skips it and logs nothing.</summary>
    void AskAgain(Request kind)
    {
        if (isConnected)
            this.Send(kind);
    }

    public event Action<RequestData>? Sent;

    /// <summary>The request that the player last had to wait for.</summary>
    public CSMsgID Awaited { get; private set; }

    SCMsgID awaitedAnswer;

    /// <summary>Blocks the player until this request is answered or refused, even if the window that handles the answer is gone by then.</summary>
    RequestData WaitFor(RequestData request, PushKind answer)
    {
        (Awaited, awaitedAnswer) = ((CSMsgID)request.Type, answer.Id);
        ClientUi.Instance.OpenWaiting();
        return request;
    }

    /// <summary>If set, only messages for which this returns true are handled. Lets a scripted player lose messages.</summary>
    public Predicate<SCMsgID>? Hears { get; set; }

    public void RenewRoute(SCMsgID id, Action<Message> handler) => _routeDict[(int)id] = handler;

    /// <summary>Handles all complete frames, and returns the length of the one that is still arriving, or 0.</summary>
    int ProcessMessage(CircleBuffer recvBuffer)
    {
        while (recvBuffer.Peek(sizeof(int)) is { } header)
        {
            int length = Frame.ReadLength(header);
            if (recvBuffer.Read(length) is not { } frame)
                return length;
            ProcessBatch(frame.AsSpan(Frame.HeaderSize));
        }
        return 0;
    }

    /// <summary>Handles the messages of a frame. If one fails, the rest is dropped and the connection is closed.</summary>
    void ProcessBatch(ReadOnlySpan<byte> batch)
    {
        int id = 0;
        try
        {
            foreach (var data in SerializationHelper.Deserialize<MessageBatch>(batch).Messages)
            {
                var message = SerializationHelper.Deserialize<Message>(data);
                id = message.Type;
                ResetCheckRespLeftSeconds();
                ClientNotifier.Instance.Muted = BringsPlayer((SCMsgID)id, ClientNotifier.Instance.Muted);
                Dispatch(message);
            }
        }
        catch (Exception failure)
        {
            Log.Error($"MsgID: {(SCMsgID)id} exception");
            Log.Exception(failure);
            Log.Error("deserialize failed!");
            Close(true);
        }
        ClientNotifier.Instance.Muted = false;
    }

    /// <summary>
    /// True while a login's messages are being handled: the player's record, all lists, and the decision, all in one frame. Windows that are
    /// still open after a lost connection must not be notified before the data is complete.
    /// </summary>
    static bool BringsPlayer(SCMsgID id, bool before) =>
        id switch
        {
            SCMsgID.GetGamerBriefData => true,
            SCMsgID.QuickLoginSuceed or SCMsgID.ReconnectSucceed => false,
            _ => before,
        };

    void Dispatch(Message message)
    {
        if (Hears?.Invoke((SCMsgID)message.Type) == false)
            return;
        // Without a player, only the messages of the login can be handled.
        bool ofLogin = message.Type is < LoginMessagesEnd or (int)SCMsgID.TooManyPlayerOnline;
        if (!ofLogin && Gamer.Maybe == null)
            return;
        if ((SCMsgID)message.Type == awaitedAnswer)
            ClientUi.Instance.CloseWaiting();
        if (_routeDict.TryGetValue(message.Type, out var handler))
            handler(message);
        else if (unanswered.Add(message.Type))
            Log.Info($"Nobody hears the message {(SCMsgID)message.Type}.");
    }

    // ---- the session

    /// <summary>
    /// Loads the game's tables and asks the server to log the player in. The loading screen stays until the server has decided or the login
    /// fails.
    /// </summary>
    public void RequestLogin(int id, string token)
    {
        EndLogin();
        LoggingIn = true;
        ClientUi.Instance.OpenCurtain();
        Gamer.AccessToken = token;
        LocalPlayer.UserID = id; // the player's lists arrive before the answer, and some of them save settings
        loading = Run(LoadAndLogin(id, token));
    }

    IEnumerator LoadAndLogin(int id, string token)
    {
        bool loaded = false;
        yield return SourceLoader.LoadSources(done => loaded = done);
        if (!loaded || !isConnected)
        {
            FailLogin();
            yield break;
        }
        loginLeft = LoginPatience;
        SendWithLanguage(NetMessages.Login.Pack(id, token));
    }

    /// <summary>Ends the wait for the login. Called when the server has decided, or when the player has left.</summary>
    internal void EndLogin()
    {
        (LoggingIn, loginLeft) = (false, 0);
        var stopped = loading;
        loading = null;
        stopped?.Stop();
    }

    void FailLogin()
    {
        Log.Info("The login ends without a verdict of the game server.");
        Close(false);
        ClientUi.Instance.CloseCurtain();
        ClientUi.Instance.Warn(ClientUi.Text("linkservererror"), ClientUi.Text("linkservererror_trylater"), null, "Menu_CloseIt");
    }

    /// <summary>Continues the current player's session over a new connection.</summary>
    public void RequestReconnect()
    {
        EnableEcho = true; // otherwise a server that never answers would block the player for an hour
        SendWithLanguage(WaitFor(NetMessages.Reconnect.Pack(Me.UserID, Gamer.AccessToken), NetMessages.ReconnectSucceed));
    }

    public void RequestOnEnterGame() => this.Send(NetMessages.OnEnterGame);

    /// <summary>
    /// Repeats requests for other players' and guilds' data that the old connection left unanswered. On another server, drops the data instead.
    /// </summary>
    internal void RefreshCaches()
    {
        string server = $"{Gamer.LastServerIP}:{Gamer.LastServerPort}";
        bool same = cachesOf == server;
        cachesOf = server;
        Refresh(OtherGamerInfoMgr.Instance);
        Refresh(OtherFirmInfoMgr.Instance);
        Refresh(FirmToplistMgr.Instance);

        void Refresh<T>(OtherInfoMgr<T>? cache)
            where T : class
        {
            cache?.Outdate(); // its texts may be in the last player's language
            if (same)
                cache?.AskAgain();
            else
                cache?.Clear();
        }
    }
}

using System.Collections;

namespace Morvex;

/// The connection to the game server: requests out, messages in, and the echo that keeps it alive.
/// Each feature has a file of its own with its requests; <see cref="RouteTable"/> says who hears which message.
public sealed partial class Netware : Component, IRequestSender, IMessageRoutes
{
    const float _echoIntervalSeconds = 8,
        _echoRespLimitSeconds = 20;

    /// A slow frame counts as this long: the server is not silent because the client is busy.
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

    /// Seconds after which a server that does not answer is given up.
    public float ConnectPatience { get; set; } = 15;
    public float LoginPatience { get; set; } = 30;

    public bool isConnected => _socket is { IsConnected: true };

    public bool Connecting => onConnect != null;

    /// One side has ended the line, and the other not yet.
    public bool Closing => _socket is { State: State.SafeClosing };

    /// Between the login request and the server's verdict, with the curtain closed before the player.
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

    // ---- the line

    /// Connects anew; the answer says whether it went well. An older connection ends unheard.
    public void Connect(string ip, int port, Action<bool> onConnect)
    {
        NewSocket();
        (connectLeft, this.onConnect) = (ConnectPatience, onConnect);
        Run(ConnectWhenReady(_socket!, ip, port));
    }

    /// The player's own realm comes back by itself within seconds: nobody is sent away for being quicker.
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

    /// At once. Only when asked to does it tell those who wait for a lost connection.
    public void Close(bool invokeCallback)
    {
        (connectLeft, onConnect) = (0, null);
        if (!invokeCallback)
            EndLogin();
        _socket?.Close(invokeCallback);
    }

    /// The player leaves: what is queued still goes out, and nothing of the player goes on.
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

    /// Whether the client speaks up regularly and gives up a silent server. Either setting starts the wait anew.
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

    /// The server leaves the language to the player, and so wants to be told it. No other gets more than the protocol says.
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

    /// What is asked for from now on comes in the new language.
    public void TellLanguage()
    {
        if (!isConnected || !NamesLanguage || Gamer.Maybe == null)
            return;
        Echo();
        OtherGamerInfoMgr.Instance?.Outdate();
        OtherFirmInfoMgr.Instance?.Outdate();
    }

    /// Nothing is sent or received but by <see cref="Poll"/>.
    public bool Paced { get; set; }

    /// Sends and receives between frames.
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

    /// Queues a request. One that cannot leave is lost: the server's totals put right what was booked for it.
    public void Send(RequestData request)
    {
        var frame = Frame.Write(request);
        if (_socket == null || !_socket.Send(frame))
            Log.Warning($"Request {(CSMsgID)request.Type} of {frame.Length} bytes was not sent: no realm is connected.");
        else
            Sent?.Invoke(request);
    }

    /// For what is asked again every few seconds: a lost line is no news then.
    void AskAgain(Request kind)
    {
        if (isConnected)
            this.Send(kind);
    }

    public event Action<RequestData>? Sent;

    /// What the player was last made to wait for.
    public CSMsgID Awaited { get; private set; }

    SCMsgID awaitedAnswer;

    /// Keeps him from going on until this request is answered or refused. Whoever else hears the answer need not be there any more.
    RequestData WaitFor(RequestData request, PushKind answer)
    {
        (Awaited, awaitedAnswer) = ((CSMsgID)request.Type, answer.Id);
        Front.Instance.OpenWaiting();
        return request;
    }

    /// Lets a scripted player lose messages.
    public Predicate<SCMsgID>? Hears { get; set; }

    public void RenewRoute(SCMsgID id, Action<Message> handler) => _routeDict[(int)id] = handler;

    /// Handles every whole frame, and tells the length of the one that is still arriving.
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

    /// After a failure nothing more of it is handled, and the connection ends.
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

    /// A login brings the player in one frame: his record, all his lists, and the verdict. What still stands after a lost line
    /// must not look at him before he is whole.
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
        // Before there is a player only the login's own messages mean anything.
        bool ofLogin = message.Type is < LoginMessagesEnd or (int)SCMsgID.TooManyPlayerOnline;
        if (!ofLogin && Gamer.Maybe == null)
            return;
        if ((SCMsgID)message.Type == awaitedAnswer)
            Front.Instance.CloseWaiting();
        if (_routeDict.TryGetValue(message.Type, out var handler))
            handler(message);
        else if (unanswered.Add(message.Type))
            Log.Info($"Nobody hears the message {(SCMsgID)message.Type}.");
    }

    // ---- the session

    /// Reads the design tables and asks the server in. The curtain stays closed until the verdict, and never longer.
    public void RequestLogin(int id, string token)
    {
        EndLogin();
        LoggingIn = true;
        Front.Instance.OpenCurtain();
        Gamer.AccessToken = token;
        LocalPlayer.UserID = id; // the player's lists come before the answer, and some mark things on the device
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

    /// The server has decided, or the player has.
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
        Front.Instance.CloseCurtain();
        Front.Instance.Warn(Front.Text("linkservererror"), Front.Text("linkservererror_trylater"), null, "Menu_CloseIt");
    }

    /// Takes up the session of the player who is here, over a new connection.
    public void RequestReconnect()
    {
        EnableEcho = true; // else a server that never answers would hold the player for an hour
        SendWithLanguage(WaitFor(NetMessages.Reconnect.Pack(Me.UserID, Gamer.AccessToken), NetMessages.ReconnectSucceed));
    }

    public void RequestOnEnterGame() => this.Send(NetMessages.OnEnterGame);

    /// What is known of other people holds for one server only. What was asked on the old connection is asked again.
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
            cache?.Outdate(); // it was told in the language of whoever played last
            if (same)
                cache?.AskAgain();
            else
                cache?.Clear();
        }
    }
}

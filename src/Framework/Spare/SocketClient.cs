/*
 * Connects to an IPv4 endpoint, sends byte arrays and passes on the frames it receives. Start
 * leads to Connected, which calls OnConnect and begins the Receive loop; Take hands each read to
 * the token and reports the finished frames. Only one read is pending at a time, so its event
 * arguments and buffer are reused, while each send has its own. Set the callbacks before calling
 * Start, as they may run at once. A failed connect, a failed read or the end of the stream leads
 * to Dispose.
 */
using System.Net;
using System.Net.Sockets;

namespace Brevatis.Framework;

/// <summary>A TCP client for tools. Unlike the game's own connection it calls back on the socket's threads.</summary>
public sealed class SocketClient : IDisposable
{
    readonly IPEndPoint _ipEndPoint;
    readonly SocketToken token;
    readonly SocketAsyncEventArgs _connectArgs = new(),
        _readEventArgs = new();
    /// <summary>
    /// Becomes null once disposed, which turns later calls to Start and SendAsyncData into no-ops.
    /// </summary>
    Socket? _socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    int sendCount;

    public SocketClient(Guid clientID, string ip, int port, int bufferSize, bool hasInitialized)
    {
        ClientID = clientID;
        _ipEndPoint = new(
            IPAddress.TryParse(ip, out var address) ? address : Dns.GetHostAddresses(ip, AddressFamily.InterNetwork)[0],
            port
        );
        // The receive buffer is a single slot, so index 0 makes the token read from its beginning.
        token = new($"{clientID}", _socket, bufferSize)
        {
            ReceiveBuffer = new byte[bufferSize],
            ReceivePoolIndex = 0,
            HasClientInitialized = hasInitialized,
        };
        _connectArgs.RemoteEndPoint = _ipEndPoint;
        _connectArgs.Completed += (_, _) => Connected();
        _readEventArgs.Completed += (_, _) => Receive(arrived: true);
    }

    public Guid ClientID { get; }
    public Socket? Connection => _socket;
    public bool IsClosed => _socket is not { Connected: true };
    public int SendCount => sendCount;
    public int ReceiveCount { get; private set; }

    public Action? OnConnect { get; set; }
    public Action? OnDisconnect { get; set; }

    /// <summary>Called with each complete frame, including its length field.</summary>
    public Action<SocketToken, byte[]>? OnProcessData { get; set; }
    public Action<SocketAsyncEventArgs, byte[]?>? OnSendData { get; set; }

    /// <summary>Called when receiving fails; the connection is then closed.</summary>
    public Action<SocketAsyncEventArgs, Exception>? OnError { get; set; }

    /// <summary>For the owner's use: nothing here calls it.</summary>
    public Action<Guid, byte[]>? OnReceiveData { get; set; }

    public void Start()
    {
        // False means the operation has already finished and Completed won't be raised, so the
        // next step is called directly. Sending and receiving follow the same rule.
        if (_socket?.ConnectAsync(_connectArgs) == false)
            Connected();
    }

    /// <summary>
    /// The array isn't copied, so leave it unchanged until OnSendData is called. Socket errors
    /// thrown here are swallowed.
    /// </summary>
    public void SendAsyncData(byte[] data)
    {
        var sending = new SocketAsyncEventArgs();
        sending.SetBuffer(data);
        sending.Completed += (_, _) => Sent(sending);
        try
        {
            if (_socket?.SendAsync(sending) == false)
                Sent(sending);
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException) { }
    }

    void Sent(SocketAsyncEventArgs sending)
    {
        // Sends can finish on several threads at once, so a plain increment could lose counts.
        Interlocked.Increment(ref sendCount);
        using (sending)
            OnSendData?.Invoke(sending, null);
    }

    void Connected()
    {
        if (IsClosed)
        {
            Dispose();
            return;
        }
        OnConnect?.Invoke();
        Receive(arrived: false);
    }

    /// <summary>Receives data, again and again as long as more is available immediately.</summary>
    void Receive(bool arrived)
    {
        try
        {
            // The first pass after connecting skips Take, as nothing has arrived yet. Reads that
            // finish immediately are handled by looping, not by recursion, so a fast sender can't
            // exhaust the stack.
            for (; !arrived || Take(); arrived = true)
            {
                // Asking for no more than the token's free space keeps PushData from overflowing.
                _readEventArgs.SetBuffer(token.ReceiveBuffer, 0, token.Room);
                if (_socket?.ReceiveAsync(_readEventArgs) != false)
                    return;
            }
        }
        catch (Exception failure)
        {
            Log.Guard(() => OnError?.Invoke(_readEventArgs, failure));
        }
        Dispose();
    }

    /// <summary>Processes the received bytes. Returns false if the connection has ended.</summary>
    bool Take()
    {
        ReceiveCount++;
        if (_readEventArgs is not { SocketError: SocketError.Success, BytesTransferred: > 0 and var count })
            return false;
        if (token.HasClientInitialized)
            token.PushData(token.ReceiveBuffer!, count);
        token.HasClientInitialized = true;
        // One read may hold several frames or part of one: of 19 bytes, frames of 10 and 6 are
        // passed on and 3 bytes wait. Continue until null, because that last call moves the rest
        // to the front and frees space.
        while (token.NextData() is { } frame)
            OnProcessData?.Invoke(token, frame);
        return true;
    }

    public void Dispose()
    {
        // The exchange lets only one caller close the socket, even if two threads arrive together.
        if (Interlocked.Exchange(ref _socket, null) is not { } socket)
            return;
        // Must be read before the token closes the socket, which resets it. A connection that was
        // never made thus raises no OnDisconnect.
        bool wasConnected = socket.Connected;
        token.Dispose();
        if (wasConnected && OnDisconnect is { } tell)
            Log.Guard(tell);
    }
}

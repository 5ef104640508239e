using System.Net;
using System.Net.Sockets;
using SystemSocket = System.Net.Sockets.Socket;

namespace ViduvuVered;

public enum State
{
    Connecting,
    Connected,
    SafeClosing,
    Disconnected,
}

/// <summary>A connection that is updated once per frame and never blocks. Create a new one for each attempt to connect.</summary>
public sealed class Socket
{
    const int BufferSize = 32 << 10;

    readonly CircleBuffer _sendBuffer = new(BufferSize),
        _recvBuffer = new(BufferSize);
    Func<CircleBuffer, int>? _processRecvBytesFunc;
    SystemSocket? _socket;
    Work<IPAddress?>? lookup;
    Action? _connectSucceed,
        _connectFailed;
    int port;
    bool ended;

    public State State { get; private set; } = State.Disconnected;

    public bool IsConnected => State == State.Connected;

    /// <summary>Called when the connection ends, except after `Close(false)`.</summary>
    public Action? OnDisconnected { get; set; }

    /// <summary>
    /// Sets the function that handles received bytes. It removes all complete frames from the buffer, and returns the length of the one still
    /// arriving, or 0.
    /// </summary>
    public void SetRecvBytesProcessFunc(Func<CircleBuffer, int> callback) => _processRecvBytesFunc = callback;

    public void Connect(string ip, int port, Action succeedCallback, Action failedCallback)
    {
        Log.Info($"begin Connect {ip}:{port}");
        if (State != State.Disconnected)
            return;
        State = State.Connecting;
        (this.port, _connectSucceed, _connectFailed) = (port, succeedCallback, failedCallback);
        if (IPAddress.TryParse(ip, out var address))
            Begin(address);
        else
            lookup = new(() => Find(ip));
    }

    static IPAddress? Find(string name)
    {
        try
        {
            return Dns.GetHostAddresses(name).FirstOrDefault();
        }
        catch (Exception failure) when (failure is SocketException or ArgumentException)
        {
            return null;
        }
    }

    void Begin(IPAddress address)
    {
        try
        {
            _socket = new(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { Blocking = false, NoDelay = true };
            _socket.Connect(address, port);
        }
        catch (SocketException failure)
            when (failure.SocketErrorCode is SocketError.WouldBlock or SocketError.InProgress or SocketError.IOPending) { }
        catch (Exception failure) when (failure is SocketException or ArgumentException)
        {
            Fail("connect throw exception: " + failure.Message);
        }
    }

    void Fail(string why)
    {
        Log.Warning(why);
        Close(false);
        _connectFailed?.Invoke();
    }

    /// <summary>Continues connecting, receiving and sending, without waiting for the network. Call once per frame.</summary>
    public void Update()
    {
        if (State == State.Connecting)
            FinishConnect();
        else if (State != State.Disconnected)
        {
            try
            {
                Receive();
                if (State != State.Disconnected)
                    Send();
            }
            catch (Exception failure) when (failure is SocketException or InvalidDataException or ObjectDisposedException)
            {
                Log.Warning("Disconnect: _socket.Receive catch exception");
                Log.Info(failure.Message);
                Close(true);
            }
        }
    }

    void FinishConnect()
    {
        if (lookup is { Over: true })
        {
            var address = lookup.Value;
            lookup = null;
            if (address == null)
                Fail("IP Address Error");
            else
                Begin(address);
        }
        if (_socket == null)
            return;
        // Errors are checked last, so that one between the two checks isn't taken for a success.
        bool writable = _socket.Poll(0, SelectMode.SelectWrite);
        if (_socket.Poll(0, SelectMode.SelectError))
            Fail("The game server does not answer.");
        else if (writable)
        {
            State = State.Connected;
            _connectSucceed?.Invoke();
        }
    }

    void Receive()
    {
        while (State != State.Disconnected && !_recvBuffer.IsFull && _socket!.Poll(0, SelectMode.SelectRead))
        {
            int count = _socket.Receive(_recvBuffer.GetWritableContext());
            if (count > 0)
                Process(count);
            else if (State == State.Connected)
            {
                State = State.SafeClosing; // first send what is still queued
                return;
            }
            else
            {
                Log.Info("Disconnect: peer shutdown send");
                Close(true);
            }
        }
    }

    void Process(int count)
    {
        _recvBuffer.WriteBytes(count);
        int awaited = _processRecvBytesFunc?.Invoke(_recvBuffer) ?? 0;
        if (!_recvBuffer.IsFull || awaited <= _recvBuffer.GetCapacity())
            return;
        _recvBuffer.ReallocBuffer(awaited);
        Log.Info("realloc recv buffer");
    }

    void Send()
    {
        while (!_sendBuffer.IsEmpty && _socket!.Poll(0, SelectMode.SelectWrite))
            _sendBuffer.ReadBytes(_socket.Send(_sendBuffer.GetReadContext()));
        if (State != State.SafeClosing || ended || !_sendBuffer.IsEmpty)
            return;
        ended = true;
        _socket!.Shutdown(SocketShutdown.Send);
    }

    /// <summary>Queues a whole frame. Returns false if it isn't connected or the frame doesn't fit.</summary>
    public bool Send(ReadOnlySpan<byte> frame) => IsConnected && _sendBuffer.Write(frame);

    /// <summary>Sends everything queued, and closes once the server has closed its side too.</summary>
    public void SafeClose()
    {
        if (State == State.Connected)
            State = State.SafeClosing;
        else if (State == State.Connecting)
            Close(false);
    }

    public void Close(bool invokeDisconnectCallback)
    {
        if (State == State.Disconnected)
            return;
        State = State.Disconnected;
        _socket?.Dispose();
        _socket = null;
        lookup = null;
        _sendBuffer.Reset();
        _recvBuffer.Reset();
        if (invokeDisconnectCallback)
            OnDisconnected?.Invoke();
    }
}

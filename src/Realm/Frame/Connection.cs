using System.Net.Sockets;
using System.Threading.Channels;

namespace Morvex.Realm;

/// <summary>One client on the game port. Reads and writes on background threads; everything else happens on the game thread.</summary>
public sealed class Connection(GameServer server, Socket socket)
{
    /// <summary>Largest request that is accepted, in bytes; far more than the client sends.</summary>
    const int RequestCap = 256 << 10;

    const int RequestsATurn = 4;

    /// <summary>A client with this many unsent bytes has stopped reading. The largest login is far smaller.</summary>
    const int Backlog = 2 << 20;

    /// <summary>How long a new connection may take to log in before it is closed.</summary>
    static readonly TimeSpan loginPatience = TimeSpan.FromSeconds(30);

    /// <summary>How long a client that has closed its side may take to read what is still to be sent.</summary>
    static readonly TimeSpan lastWords = TimeSpan.FromSeconds(10);

    readonly Channel<byte[]> frames = Channel.CreateUnbounded<byte[]>();
    int unsent;
    MessageBatch batch = new();

    /// <summary>True once the connection is closing: requests that still arrive are ignored.</summary>
    public bool Closing { get; private set; }

    /// <summary>Null before the login.</summary>
    public Player? Player { get; internal set; }

    public void Send(Message message)
    {
        if (batch.Messages.Count == 0)
            server.Addressed(this);
        batch.Messages.Add(message.GetData());
    }

    /// <summary>Sends all messages since the last call as one frame.</summary>
    internal void Flush()
    {
        if (batch.Messages.Count == 0)
            return;
        using var writer = new WireWriter();
        SerializationHelper.WriteTo(writer, batch);
        var frame = Frame.Write(writer.Written);
        batch = new();
        if (Closing)
            return;
        if (Interlocked.Add(ref unsent, frame.Length) - frame.Length <= Backlog)
            frames.Writer.TryWrite(frame);
        else
            Drop();
    }

    /// <summary>Closes immediately and discards anything not yet sent.</summary>
    void Drop()
    {
        Closing = true;
        frames.Writer.TryComplete();
        socket.Dispose();
    }

    internal void Forget() => batch = new();

    /// <summary>Closes the connection after everything queued has been sent.</summary>
    public void Close()
    {
        if (Closing)
            return;
        Flush();
        Closing = true;
        frames.Writer.TryComplete();
    }

    /// <summary>Serves the client until either side ends it.</summary>
    internal async Task Serve()
    {
        var writing = Write();
        try
        {
            await server.Ready;
            using var stranger = new Timer(_ => server.Thread.Post(DropStranger), null, loginPatience, Timeout.InfiniteTimeSpan);
            await Read();
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException) { }
        catch (Exception failure)
        {
            server.Thread.Post(() => Log.Warning($"A client sent what is no request: {failure.Message}"));
        }
        // A client that logs out closes its side first and waits for ours.
        await server.Thread.Run(() => server.Leave(this));
        await Task.WhenAny(writing, Task.Delay(lastWords));
        socket.Dispose();
    }

    void DropStranger()
    {
        if (Player == null)
            Drop();
    }

    async Task Read()
    {
        var cutter = new FrameCutter(RequestCap);
        var requests = new List<RequestData>();
        while (await socket.ReceiveAsync(cutter.Space()) is > 0 and var count)
        {
            cutter.Filled(count);
            while (cutter.Next(out var body))
                requests.Add(SerializationHelper.Deserialize<RequestData>(body.Span));
            if (requests.Count == 0)
                continue;
            // Reading goes on only after these are handled, a few at a time with others' requests in between: a flood slows down its sender, not the realm.
            foreach (var turn in requests.Chunk(RequestsATurn))
                await server.Thread.Run(() => Array.ForEach(turn, request => server.Handle(this, request)));
            requests.Clear();
        }
    }

    async Task Write()
    {
        try
        {
            await foreach (var frame in frames.Reader.ReadAllAsync())
            {
                for (int sent = 0; sent < frame.Length; )
                    sent += await socket.SendAsync(frame.AsMemory(sent));
                Interlocked.Add(ref unsent, -frame.Length);
            }
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException) { }
    }
}

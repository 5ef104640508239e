using System.Net;
using System.Net.Sockets;
using Socket = System.Net.Sockets.Socket;

namespace Morvex.Tests.Realm;

/// <summary>A game connection like the client's, reduced to sending and receiving frames.</summary>
public sealed class RealmClient : IRequestSender, IDisposable
{
    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = Patience.Longest };
    readonly FrameCutter cutter = new();

    public RealmClient(int port) => socket.Connect(IPAddress.Loopback, port);

    public void Send(RequestData request) => Send(Frame.Write(request));

    public void Send(byte[] bytes) => socket.Send(bytes);

    /// <summary>Returns the messages of the next frame, or null if the server has closed the connection.</summary>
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

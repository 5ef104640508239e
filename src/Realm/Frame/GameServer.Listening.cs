using System.Net;
using System.Net.Sockets;

namespace Morvex.Realm;

public sealed partial class GameServer
{
    /// <summary>Listens on the loopback address; port 0 takes a free one. Returns the port.</summary>
    public int Listen(int port)
    {
        listener = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        listener.Bind(new IPEndPoint(IPAddress.Loopback, port));
        listener.Listen();
        _ = Accept(listener);
        return ((IPEndPoint)listener.LocalEndPoint!).Port;
    }

    async Task Accept(Socket listener)
    {
        while (true)
        {
            Socket socket;
            try
            {
                socket = await listener.AcceptAsync();
            }
            catch (SocketException) when (!stopped)
            {
                await Task.Delay(100); // out of handles, or a client that gave up: others can still come
                continue;
            }
            catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
            {
                return;
            }
            socket.NoDelay = true;
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            var connection = new Connection(this, socket);
            await Thread.Run(() => connections.Add(connection));
            _ = connection.Serve();
        }
    }
}

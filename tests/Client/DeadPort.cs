using System.Net;
using System.Net.Sockets;
using Socket = System.Net.Sockets.Socket;

namespace Morvex.Tests.Client;

/// A port on which nobody listens. It is held, or another test's server might get it.
sealed class DeadPort : IDisposable
{
    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    public DeadPort() => socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Dispose() => socket.Dispose();
}

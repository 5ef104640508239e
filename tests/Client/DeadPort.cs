using System.Net;
using System.Net.Sockets;
using Socket = System.Net.Sockets.Socket;

namespace Morvex.Tests.Client;

/// <summary>A port that nothing listens on. It stays reserved, or another test's server might get it.</summary>
sealed class DeadPort : IDisposable
{
    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);

    public DeadPort() => socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    public void Dispose() => socket.Dispose();
}

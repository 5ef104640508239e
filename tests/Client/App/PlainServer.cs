using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Morvex.Tests.Client;

/// <summary>A web server that answers as the test says. An answer may break off before the length that it announced.</summary>
public sealed class PlainServer : IDisposable
{
    public sealed record Answer(byte[] Body, int Status = 200, int Missing = 0)
    {
        public static implicit operator Answer(string text) => new(Encoding.UTF8.GetBytes(text));
    }

    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    /// <summary>Returns the answer for a path with its query and the posted text.</summary>
    public Func<string, string, Answer> Reply { get; set; } = (_, _) => "";

    public PlainServer()
    {
        listener.Start();
        Task.Run(Listen); // on another thread, because the test's own one is waiting
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";

    async Task Listen()
    {
        try
        {
            while (true)
                _ = Serve(await listener.AcceptTcpClientAsync());
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException) { }
    }

    async Task Serve(TcpClient client)
    {
        using (client)
        {
            var stream = client.GetStream();
            using var reader = new StreamReader(stream, Encoding.Latin1, false, 1024, leaveOpen: true);
            string[] first = (await reader.ReadLineAsync() ?? "").Split(' ');
            int length = 0;
            while (await reader.ReadLineAsync() is { Length: > 0 } line)
                if (line.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase))
                    length = int.Parse(line[15..]);
            var posted = new char[length];
            if (length > 0)
                await reader.ReadBlockAsync(posted);
            if (first.Length < 2)
                return;
            var answer = Reply(first[1], new(posted));
            await stream.WriteAsync(
                Encoding.ASCII.GetBytes($"HTTP/1.1 {answer.Status} -\r\nContent-Length: {answer.Body.Length}\r\nConnection: close\r\n\r\n")
            );
            await stream.WriteAsync(answer.Body.AsMemory(0, answer.Body.Length - answer.Missing));
        }
    }

    public void Dispose() => listener.Dispose();
}

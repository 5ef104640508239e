using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Morvex.Tests.Engine;

public sealed class DeviceTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("morvex").FullName;

    public DeviceTests() => Platform.Instance.DataFolder = folder;

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void PreferencesLastAndAreWrittenOnceAFrame()
    {
        string file = Path.Combine(folder, "preferences.json");
        var first = Preferences.Instance;
        Assert.Equal((7, "none"), (first.GetInt("a", 7), first.GetText("b", "none")));
        first.Set("a", 1);
        first.Set("b", "剑\"");
        first.Set("c", 2);
        first.Delete("c");
        Assert.False(File.Exists(file));
        stage.World.Frame(0);
        var written = File.GetLastWriteTimeUtc(file);
        first.Set("a", 1);
        stage.World.Frame(0);
        Assert.Equal(written, File.GetLastWriteTimeUtc(file));

        var second = new Preferences();
        Assert.Equal((1, "剑\"", false, ""), (second.GetInt("a"), second.GetText("b"), second.Has("c"), second.GetText("a")));
    }

    [Theory]
    [InlineData("{\"a\":1,")]
    [InlineData("[]")]
    [InlineData("")]
    public void DamagedPreferencesBeginAnew(string text)
    {
        File.WriteAllText(Path.Combine(folder, "preferences.json"), text);
        var preferences = new Preferences();
        preferences.Set("b", 2);
        stage.World.Frame(0);
        Assert.Equal(2, new Preferences().GetInt("b"));
        Assert.NotEmpty(stage.Complaints);
    }

    [Theory]
    [InlineData("https://example.com/a?b=1&c='$(x)'", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void OnlyWebPagesAreOpened(string? address, bool opened)
    {
        var pages = new List<Uri>();
        Platform.Instance.Browser = pages.Add;
        Assert.Equal(opened, Platform.Instance.OpenAddress(address));
        Assert.Equal(opened ? 1 : 0, pages.Count);
    }

    /// <summary>Answers each connection with the same text, and remembers what was asked.</summary>
    sealed class Server : IDisposable
    {
        readonly TcpListener listener = new(IPAddress.Loopback, 0);
        public readonly List<string> Asked = [];

        public Server(string answer)
        {
            listener.Start();
            Task.Run(async () =>
            {
                while (true)
                {
                    using var client = await listener.AcceptTcpClientAsync();
                    var buffer = new byte[4096];
                    string text = "";
                    while (!text.Contains("\r\n\r\n") || text.StartsWith("POST") && !text.Contains("end=1"))
                        text += Encoding.UTF8.GetString(buffer, 0, await client.GetStream().ReadAsync(buffer));
                    lock (Asked)
                        Asked.Add(text);
                    await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes(answer));
                }
            });
        }

        public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";

        public void Dispose() => listener.Dispose();
    }

    void Finish(params HttpCall[] calls) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    stage.World.Frame(0);
                    return calls.All(call => call.Over);
                },
                Patience.Longest
            )
        );

    [Fact]
    public void AnswersArriveInsideAFrame()
    {
        using var server = new Server("HTTP/1.1 404 No\r\nContent-Length: 3\r\nConnection: close\r\n\r\n剑");
        var calls = new[]
        {
            Http.Instance.Get(server.Address + "?password=secret"),
            Http.Instance.Post(server.Address, ("name", "a b&c"), ("end", "1")),
        };
        Finish(calls);
        foreach (var call in calls)
            Assert.Equal((false, 404, "剑", 1f), (call.Failed, call.Status, call.Text, call.Progress));
        Assert.Contains(server.Asked, text => text.EndsWith("name=a+b%26c&end=1"));
    }

    [Fact]
    public void NoAnswerIsAFailureThatKeepsItsAddressSecret()
    {
        using var server = new Server("HTTP/1.1 200 OK\r\nContent-Length: 30\r\nConnection: close\r\n\r\ncut off");
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var cut = Http.Instance.Get(server.Address + "?password=secret");
        var wrong = Http.Instance.Get("no address?password=secret");
        Finish(cut, wrong);
        Http.Instance.Patience = TimeSpan.FromMilliseconds(100);
        var waiting = Http.Instance.Get($"http://127.0.0.1:{((IPEndPoint)silent.LocalEndpoint).Port}/?password=secret");
        Finish(waiting);
        Assert.True(cut.Failed && wrong.Failed && waiting.Failed);
        Assert.DoesNotContain(stage.Complaints, text => text.Contains("secret"));
    }

    [Fact]
    public void ASourcePlaysWhileItIsSwitchedOn()
    {
        var source = new SceneObject("music").Add<AudioSource>();
        source.Play();
        Assert.False(source.Playing);
        source.PlayOnce(new("a", "RIFF"u8.ToArray()));
        source.Pause();
        Assert.False(source.Playing);
        source.Resume();
        Assert.True(source.Playing);
        source.Object.Active = false;
        source.Play();
        Assert.False(source.Playing);
    }
}

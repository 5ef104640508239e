using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using JsonStructs;
using Morvex.Tests.Engine;
using SystemSocket = System.Net.Sockets.Socket;

namespace Morvex.Tests.Client;

/// <summary>A client without a window, with a connection, the game's own tables and a record of everything that the player would see.</summary>
public sealed class Visit : IDisposable
{
    /// <summary>Records what the client shows, and what covers the screen now.</summary>
    public sealed class Screen : ClientUi
    {
        public List<string> Seen { get; } = [];
        public bool Curtain { get; private set; }
        public bool Waiting { get; private set; }
        public Action? Button { get; private set; }
        public LoginReturnInfo? Answer { get; private set; }

        public override void OpenCurtain() => Curtain = true;

        public override void CloseCurtain() => Curtain = false;

        public override void OpenWaiting() => Waiting = true;

        public override void CloseWaiting() => Waiting = false;

        public override void FailWaiting() => Waiting = false;

        public override void Toast(string text, string? about = null) => Seen.Add("toast " + text);

        public override void EnterShop() => Seen.Add("shop");

        public override void Logout() => Seen.Add("logout");

        public override void ShowNotice(ServerMessageInfo notice) => Seen.Add("notice " + notice.Content);

        public override void ShowPayLimit(AdultSystemErrorType limit) => Seen.Add($"limit {limit}");

        public override void ShowPlayTimeLimit(AdultSystemErrorType limit) => Seen.Add($"stop {limit}");

        public override void ShowLoginResult(LoginReturnInfo? answer) => (Answer, _) = (answer, Note("answer"));

        public override void Warn(string text, string? detail, Action? closed, string? button = null)
        {
            Seen.Add("warning " + text);
            Button = closed;
        }

        bool Note(string what)
        {
            Seen.Add(what);
            return true;
        }
    }

    static readonly Lazy<byte[]> tables = new(() => Bundle(_ => false));

    readonly Stage stage = new();

    public Visit()
    {
        Folder = Directory.CreateTempSubdirectory("visit").FullName;
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (Folder, Folder);
        TextLookup.Instance.Find = key => key == "WaitingLoginWarning" ? "{0} wait" : key;
        Directory.CreateDirectory(Path.Combine(Bundles, "text"));
        Install(tables.Value);
        Host.Set<ClientUi>(Ui = new());
        Gamer.AddDefaultDelegates();
        Line = Netware.Instance;
    }

    public string Folder { get; }
    public string Bundles => Path.Combine(Folder, "AssetBundles");
    public Screen Ui { get; }
    public Netware Line { get; }
    public World World => stage.World;
    public List<string> Complaints => stage.Complaints;

    /// <summary>Replaces the bundle of tables that the client loads.</summary>
    public void Install(byte[] bundle)
    {
        File.WriteAllBytes(Path.Combine(Bundles, "text", "source"), bundle);
        string[] assets = [.. Tables.Files.Select(file => $"Assets/Text/Json/{file.Name}.json")];
        SimpleManifest.Write(
            Folder,
            new()
            {
                bundles =
                [
                    new()
                    {
                        name = "text/source",
                        hash = new('0', 32),
                        crc = Morvex.Engine.Bundle.Checksum(bundle),
                        size = bundle.Length,
                        assets = assets,
                    },
                ],
            }
        );
        AssetBundleMgr.Instance?.Object.DestroyNow();
        Assert.True(new SceneObject("AssetBundleMgr").Add<AssetBundleMgr>().Init());
    }

    /// <summary>The game's own tables.</summary>
    public static TablesFolder Content => new(Repository.Tables);

    /// <summary>Builds the tables as players get them, except for those that are to be broken.</summary>
    public static byte[] Bundle(Predicate<string> broken)
    {
        var source = Content;
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            using (var index = new StreamWriter(zip.CreateEntry(Morvex.Engine.Bundle.IndexName).Open()))
                foreach (var file in Tables.Files)
                    index.Write(new AssetEntry($"Assets/Text/Json/{file.Name}.json", AssetKind.Text).Write() + "\n");
            foreach (var file in Tables.Files)
                using (var text = new StreamWriter(zip.CreateEntry($"Assets/Text/Json/{file.Name}.json", CompressionLevel.Fastest).Open()))
                    text.Write(broken(file.Name) ? "no table" : RijndaelHelper.Encrypt(source.Json(file)!));
        }
        return bytes.ToArray();
    }

    /// <summary>Runs frames without passing time until the condition is true, while background threads and the connection deliver their results.</summary>
    public void Until(Func<bool> condition, string what) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    World.Frame(0);
                    return condition();
                },
                Patience.Longest
            ),
            $"{what}; seen: {string.Join(", ", Ui.Seen)}; complaints: {string.Join(", ", Complaints)}"
        );

    public void Connect(int port)
    {
        bool? connected = null;
        (Gamer.LastServerIP, Gamer.LastServerPort) = ("127.0.0.1", port);
        Line.Connect("127.0.0.1", port, succeeded => connected = succeeded);
        Until(() => connected != null, "connected");
        Assert.True(connected);
    }

    public void Enter(int port, LoginReturnInfo account)
    {
        Ui.Seen.Clear();
        Connect(port);
        Line.RequestLogin(account.id, account.token);
        Assert.True(Ui.Curtain);
        Until(() => Ui.Seen.Contains("shop"), "in the shop");
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}

/// <summary>A server that says only what the test wants.</summary>
public sealed class Puppet : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly FrameCutter cutter = new();
    SystemSocket? line;

    public Puppet() => listener.Start();

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    SystemSocket Line => line ??= Accept();

    SystemSocket Accept()
    {
        var accepted = listener.AcceptSocket();
        (accepted.ReceiveTimeout, accepted.NoDelay) = (Patience.Longest, true);
        return accepted;
    }

    public static byte[] Pack(params Message[] messages)
    {
        var batch = new MessageBatch();
        foreach (var message in messages)
            batch.Messages.Add(message.GetData());
        return Frame.Write(SerializationHelper.Serialize(batch));
    }

    public void Say(params Message[] messages) => Send(Pack(messages));

    public void Send(ReadOnlySpan<byte> bytes) => Line.Send(bytes);

    /// <summary>Waits for the client's next request and returns it.</summary>
    public RequestData Hear()
    {
        ReadOnlyMemory<byte> body;
        while (!cutter.Next(out body))
            cutter.Filled(Line.Receive(cutter.Space().Span) is > 0 and var count ? count : throw new EndOfStreamException());
        return SerializationHelper.Deserialize<RequestData>(body.Span);
    }

    public void HangUp()
    {
        Line.Dispose();
        line = null;
    }

    public void Dispose()
    {
        line?.Dispose();
        listener.Dispose();
    }
}

using System.Net;
using System.Text;

namespace Morvex.Engine;

/// <summary>A web request. A routine can yield it; the result is available once <see cref="Over"/> is true.</summary>
public sealed class HttpCall : IWait
{
    readonly CancellationTokenSource stop = new();
    long received,
        expected;

    internal CancellationToken Stopped => stop.Token;

    public bool Over { get; private set; }

    /// <summary>True if there was no answer at all. An answer with an error status counts as an answer.</summary>
    public bool Failed { get; private set; }

    public int Status { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Bytes received so far. Progress is their share of the whole, or 0 if its length isn't known.</summary>
    public long Received => Interlocked.Read(ref received);
    public float Progress =>
        Over && !Failed ? 1
        : Interlocked.Read(ref expected) is > 0 and var all ? Math.Min(1, (float)Received / all)
        : 0;

    /// <summary>Cancels the request if no data arrives for this long.</summary>
    internal void Await(TimeSpan next) => stop.CancelAfter(next);

    internal void Expect(long length) => Interlocked.Exchange(ref expected, length);

    internal void Count(int bytes) => Interlocked.Add(ref received, bytes);

    internal void End(int status, byte[]? bytes)
    {
        (Status, Bytes, Failed, Over) = (bytes == null ? 0 : status, bytes ?? [], bytes == null, true);
        stop.Dispose();
    }
}

/// <summary>
/// Sends requests to web servers, any number at once. They run on background threads, and their results arrive within a
/// frame. Addresses can contain passwords and tokens, so the log shows only the last part of one.
/// </summary>
public sealed class Http : IDisposable
{
    /// <summary>Uses the system's proxy, except for this machine, where the player's own realm runs.</summary>
    sealed class Proxy : IWebProxy
    {
        readonly IWebProxy system = HttpClient.DefaultProxy;
        public ICredentials? Credentials
        {
            get => system.Credentials;
            set => system.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : system.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
    }

    readonly HttpClient client = new(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(10), Proxy = new Proxy() })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };
    readonly Host host = Host.Current;

    public static Http Instance => Host.Get<Http>();

    /// <summary>How long to wait for a server that sends nothing.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    public HttpCall Get(string address) => Send(HttpMethod.Get, address, null);

    /// <summary>Posts the fields as a form does.</summary>
    public HttpCall Post(string address, params ReadOnlySpan<(string Name, string Value)> form)
    {
        var fields = new KeyValuePair<string, string>[form.Length];
        for (int i = 0; i < form.Length; i++)
            fields[i] = new(form[i].Name, form[i].Value);
        return Send(HttpMethod.Post, address, new FormUrlEncodedContent(fields));
    }

    HttpCall Send(HttpMethod method, string address, HttpContent? content)
    {
        var call = new HttpCall();
        Workload.Count(Task.Run(() => Work(call, method, address, content)));
        return call;
    }

    async Task Work(HttpCall call, HttpMethod method, string address, HttpContent? content)
    {
        int status = 0;
        byte[]? bytes = null;
        string trouble = "";
        try
        {
            using var request = new HttpRequestMessage(method, address) { Content = content };
            call.Await(Patience);
            using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, call.Stopped);
            status = (int)answer.StatusCode;
            bytes = await Read(call, answer.Content);
        }
        catch (Exception failure)
        {
            // Never log the exception's text, which may contain the address. The caller sees Failed.
            trouble = failure is HttpRequestException { HttpRequestError: var kind } ? $"{kind}" : failure.GetType().Name;
        }
        host.Post(() =>
        {
            if (bytes == null || status >= (int)HttpStatusCode.BadRequest)
                Log.Info($"{LastPart(address)} failed: {(bytes == null ? trouble : $"HTTP {status}")}");
            call.End(status, bytes);
        });
    }

    static string LastPart(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) ? uri.Segments[^1] : "A web request";

    async Task<byte[]> Read(HttpCall call, HttpContent content)
    {
        long length = content.Headers.ContentLength ?? 0;
        call.Expect(length);
        using var body = await content.ReadAsStreamAsync(call.Stopped);
        var all = new MemoryStream((int)Math.Min(length, 1 << 20));
        var buffer = new byte[64 << 10];
        for (int count; (count = await body.ReadAsync(buffer, call.Stopped)) > 0; )
        {
            all.Write(buffer, 0, count);
            call.Count(count);
            call.Await(Patience);
        }
        return all.ToArray();
    }

    public void Dispose() => client.Dispose();
}

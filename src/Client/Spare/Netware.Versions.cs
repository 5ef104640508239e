/*
 * Asks web services two things that are needed before play. The version methods run AskVersion as
 * a coroutine and report through callbacks, while GetGameServerAddress waits in place and returns
 * its result. Both read JSON through source-generated contexts, so a type that is parsed here must
 * be registered in one of them.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using JsonStructs;

namespace Morvex;

/// <summary>Requests that need no account: the newest version, and the game server's address.</summary>
public sealed partial class Netware
{
    public sealed record ServerAddress(string ip, int port);

    /// <summary>Requests the newest version. Passes null to `callback` if the service knows none.</summary>
    public void GetLatestClientVersionByChannel(
        string platformName,
        string channelName,
        Action<ClientVersionInfo?> callback,
        Action errorCallback
    ) =>
        Run(
            AskVersion(
                PathOf("GetLatestClientVersionByChannel", ("platformType", platformName), ("channelName", channelName)),
                callback,
                errorCallback
            )
        );

    public void GetLatestClientVersion(string platformName, Action<ClientVersionInfo?> callback, Action errorCallback) =>
        Run(AskVersion(PathOf("GetLatestClientVersion", ("platformType", platformName)), callback, errorCallback));

    /// <summary>
    /// Runs one callback per request: `callback` with a version, `callback` with null for an empty
    /// answer, or `errorCallback`.
    /// </summary>
    IEnumerator AskVersion(string path, Action<ClientVersionInfo?> callback, Action errorCallback)
    {
        var call = Http.Instance.Get(LoginUrl + path);
        yield return call;
        // Must come before ReadVersion: empty bytes are no valid JSON, so the parser would throw
        // and "no version" would be reported as an error.
        if (call is { Failed: false, Bytes: [] })
        {
            Log.Info("no client update info");
            callback(null);
        }
        else if (ReadVersion(call) is { } version)
            callback(version);
        else
            errorCallback();
    }

    /// <summary>
    /// Gives null for a failed call, for malformed JSON and for the JSON literal null, which
    /// AskVersion treats alike as errors.
    /// </summary>
    static ClientVersionInfo? ReadVersion(HttpCall call)
    {
        try
        {
            return call.Failed ? null : JsonSerializer.Deserialize(call.Bytes, AccountJson.Default.ClientVersionInfo);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Blocks the game until the server answers. Returns null if the request fails.</summary>
    public static ServerAddress? GetGameServerAddress()
    {
        try
        {
            using var client = new HttpClient();
            // Without an active config the address is null, and Send throws an
            // InvalidOperationException, which the filter below turns into null. A timeout arrives
            // as an OperationCanceledException.
            using var answer = client.Send(new(HttpMethod.Get, MorvexConfig.Active?.server_address_url));
            return JsonSerializer.Deserialize(answer.EnsureSuccessStatusCode().Content.ReadAsStream(), AddressJson.Default.ServerAddress);
        }
        catch (Exception failure)
            when (failure is HttpRequestException or JsonException or InvalidOperationException or OperationCanceledException)
        {
            Log.Warning(failure.Message);
            return null;
        }
    }
}

[JsonSerializable(typeof(Netware.ServerAddress))]
sealed partial class AddressJson : JsonSerializerContext;

using System.Collections;
using System.Net;
using System.Text.Json;
using JsonStructs;

namespace Morvex;

/// <summary>Requests to the account service. Never log their addresses: they contain passwords and tokens.</summary>
public sealed partial class Netware
{
    string? loginUrl;

    /// <summary>Address of the account service: the build's own, unless another was set.</summary>
    public string LoginUrl
    {
        get => loginUrl ?? MorvexConfig.GetLoginURL();
        set => loginUrl = value;
    }

    /// <summary>Passes the answer to `loginCallback`, or to the login scene if that is null.</summary>
    public void LoginByOfficial(string username, string password, string serverListTag, Action<LoginReturnInfo?>? loginCallback = null) =>
        Run(SignIn("loginByOfficial", loginCallback, ("username", username), ("password", password), ("serverList", serverListTag)));

    public void LoginByVantaro(string openId, string token, string username, string serverListTag) =>
        Run(SignIn("loginByVantaro", null, ("openId", openId), ("token", token), ("username", username), ("serverList", serverListTag)));

    public void LoginByKestonia(string token, string serverListTag) =>
        Run(
            SignIn("loginByKestonia", null, ("token", token), ("serverList", serverListTag), ("channelName", ClientUi.Instance.ChannelName))
        );

    /// <summary>Logs in with any type of account, named by `authorizeType`.</summary>
    public void Login(string username, string passwordOrToken, string authorizeType, string serverListTag) =>
        Run(
            SignIn(
                "login1",
                null,
                ("username", username),
                ("passwordOrToken", passwordOrToken),
                ("authorizeType", authorizeType),
                ("serverList", serverListTag),
                ("channelName", ClientUi.Instance.ChannelName)
            )
        );

    /// <summary>Always calls back, with null if there is no usable answer.</summary>
    public void Register(string username, string password, string inviteCode, string serverListTag, Action<LoginReturnInfo?> callback) =>
        Run(
            Registering(
                Ask(
                    "Register",
                    ("username", username),
                    ("password", password),
                    ("inviteCode", inviteCode),
                    ("serverListTag", serverListTag)
                ),
                callback
            )
        );

    static IEnumerator Registering(HttpCall call, Action<LoginReturnInfo?> callback)
    {
        yield return Held(call);
        callback(Read(call));
    }

    /// <summary>Blocks the player until the call is over. Otherwise a late answer to an earlier request could end the game that they are in by then.</summary>
    static IEnumerator Held(HttpCall call)
    {
        ClientUi.Instance.OpenWaiting();
        yield return call;
        ClientUi.Instance.CloseWaiting();
    }

    IEnumerator SignIn(string operation, Action<LoginReturnInfo?>? callback, params (string, string)[] query)
    {
        var call = Ask(operation, query);
        yield return Held(call);
        if (call.Failed)
            ClientUi.Instance.Warn(ClientUi.Text("Warning_ServerConnectingError"), null, Gamer.RaiseLogout, "Menu_CloseIt");
        else
            (callback ?? ClientUi.Instance.ShowLoginResult)(Read(call));
    }

    HttpCall Ask(string operation, params (string Key, string Value)[] query)
    {
        var service = new Uri(LoginUrl);
        if (service.Scheme != Uri.UriSchemeHttps && !service.IsLoopback)
            Log.Warning("The account service is asked over an open line.");
        return Http.Instance.Get(new Uri(service, PathOf(operation, query)).AbsoluteUri);
    }

    static string PathOf(string operation, params (string Key, string Value)[] query) =>
        $"/home/{operation}?{string.Join('&', query.Select(one => $"{one.Key}={WebUtility.UrlEncode(one.Value)}"))}";

    static LoginReturnInfo? Read(HttpCall call)
    {
        if (call.Failed)
            return null;
        string why = "names no account and no reason";
        try
        {
            if (JsonSerializer.Deserialize(call.Bytes, AccountJson.Default.LoginReturnInfo) is { } answer && IsAnswer(answer))
                return answer;
        }
        catch (JsonException failure)
        {
            // Only the position: the exception's message may quote the answer, and with it a token.
            why = $"cannot be read from line {failure.LineNumber + 1}, byte {failure.BytePositionInLine + 1} on";
        }
        Log.Error($"Parse LoginReturnInfo Failed: an answer of {call.Bytes.Length} bytes with status {call.Status} {why}");
        return null;
    }

    /// <summary>True if the answer names an account or a reason for refusing one. Any other JSON object could be read too, but isn't an answer.</summary>
    static bool IsAnswer(LoginReturnInfo answer) =>
        answer
            is { id: > 0 }
                or { forbid_endtime: > 0 }
                or { username_exist: true }
                or { invitecode_used: true }
                or { invalid_invitecode: true }
                or { account_not_exist: true }
                or { password_wrong: true };
}

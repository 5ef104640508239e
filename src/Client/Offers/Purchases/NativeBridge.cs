using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Morvex;

/// What the bridges to the publishers share.
public abstract class NativeBridge : Component
{
    /// Only Android has it: elsewhere every call is a quiet no-op.
    static IJavaObject? _JavaClassGameActivity => Host.Find<IAndroid>()?.Class("com.trevolo.vantaro.GameActivity");

    protected static void Call(string method, params object[] arguments) => _JavaClassGameActivity?.Call(method, arguments);

    /// The publisher's answer; what it does not say stays empty.
    internal static T Read<T>(string json, JsonTypeInfo<T> type)
        where T : new()
    {
        try
        {
            return JsonSerializer.Deserialize(json, type) ?? new();
        }
        catch (JsonException)
        {
            Log.Error("The publisher's answer cannot be read."); // never its text: tokens pass here
            return new();
        }
    }
}

public record struct PellaroUserInfo(string? openId, string? userName, string? token)
{
    public static PellaroUserInfo CreateFromJSON(string json) => NativeBridge.Read(json, PublisherJson.Default.PellaroUserInfo);
}

public record struct CurrentUserInfo(string? openId, string? userName, string? type)
{
    public static CurrentUserInfo CreateFromJSON(string json) => NativeBridge.Read(json, PublisherJson.Default.CurrentUserInfo);
}

/// How the main publisher describes a payment. The game does not go by it: the server tells what was paid.
public record struct PellaroPurchaseResult(long time, PellaroPurchaseData data, int res);

public record struct PellaroPurchaseData(string? payType, float price, string? currency, string? productId, string? orderID);

public record struct KestoSDKUserInfo(string? accessToken, string? userId, string? userName)
{
    public static KestoSDKUserInfo CreateFromJSON(string json) => NativeBridge.Read(json, PublisherJson.Default.KestoSDKUserInfo);
}

[JsonSerializable(typeof(PellaroUserInfo)), JsonSerializable(typeof(CurrentUserInfo)), JsonSerializable(typeof(KestoSDKUserInfo))]
sealed partial class PublisherJson : JsonSerializerContext;

/// Switches on the bridge that belongs to this build's way to sign in and pay, and all others off.
public sealed class SDKSwitcher : Component
{
    /// "-" stands for builds that belong to no publisher.
    public string[] _authorTypes = [];
    public SceneObject[] _authorTypeBindObjects = [];

    protected override void OnCreate()
    {
        string type = MorvexConfig.GetAuthorizeType();
        int live = Array.IndexOf(_authorTypes, type == "" ? "-" : type);
        for (int i = 0; i < _authorTypeBindObjects.Length; i++)
            _authorTypeBindObjects[i].Live()?.Active = i == live;
    }
}

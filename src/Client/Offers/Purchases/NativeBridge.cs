using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Morvex;

/// <summary>Base of the bridges to the publishers.</summary>
public abstract class NativeBridge : Component
{
    /// <summary>The app's own Java class. Only Android has one. On other platforms it is null, and calls do nothing.</summary>
    static IJavaObject? _JavaClassGameActivity => Host.Find<IAndroid>()?.Class("com.trevolo.vantaro.GameActivity");

    protected static void Call(string method, params object[] arguments) => _JavaClassGameActivity?.Call(method, arguments);

    /// <summary>Reads the publisher's answer. Missing fields stay empty.</summary>
    internal static T Read<T>(string json, JsonTypeInfo<T> type)
        where T : new()
    {
        try
        {
            return JsonSerializer.Deserialize(json, type) ?? new();
        }
        catch (JsonException)
        {
            Log.Error("The publisher's answer cannot be read."); // don't log its text, which may contain tokens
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

/// <summary>How the main publisher describes a payment. The game doesn't rely on it, because the server says what was paid.</summary>
public record struct PellaroPurchaseResult(long time, PellaroPurchaseData data, int res);

public record struct PellaroPurchaseData(string? payType, float price, string? currency, string? productId, string? orderID);

public record struct KestoSDKUserInfo(string? accessToken, string? userId, string? userName)
{
    public static KestoSDKUserInfo CreateFromJSON(string json) => NativeBridge.Read(json, PublisherJson.Default.KestoSDKUserInfo);
}

[JsonSerializable(typeof(PellaroUserInfo)), JsonSerializable(typeof(CurrentUserInfo)), JsonSerializable(typeof(KestoSDKUserInfo))]
sealed partial class PublisherJson : JsonSerializerContext;

/// <summary>Switches on the bridge that belongs to this build's way to sign in and pay, and all others off.</summary>
public sealed class SDKSwitcher : Component
{
    /// <summary>The ways to sign in and pay, in the order of the bridges. "-" stands for builds that belong to no publisher.</summary>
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

using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Morvex;

/// The publishers' Android activity. No other platform has one: there every call is a quiet no-op.
public interface INativeActivity
{
    void CallStatic(string method, params object[] arguments);
}

/// What the bridges to the publishers share.
public abstract class NativeBridge : Component
{
    protected static void Call(string method, params object[] arguments) => Host.Find<INativeActivity>()?.CallStatic(method, arguments);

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

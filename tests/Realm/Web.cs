/*
 * Small blocking HTTP helpers for tests that call the realm's web pages.
 */
using System.Net;
using System.Text.Json;
using JsonStructs;

namespace Morvex.Tests.Realm;

public static class Web
{
    static readonly HttpClient http = new();

    /// <summary>
    /// Only the values are URL-encoded; keys go into the address as they are.
    /// </summary>
    public static LoginReturnInfo Get(string address, string call, params (string Key, string Value)[] query) =>
        JsonSerializer.Deserialize(
            Text($"{address}/home/{call}?{string.Join('&', query.Select(pair => $"{pair.Key}={WebUtility.UrlEncode(pair.Value)}"))}"),
            AccountJson.Default.LoginReturnInfo
        )!;

    /// <summary>
    /// Returns the body whatever the status is, so an error page comes back as text too.
    /// </summary>
    public static string Text(string address) => http.GetAsync(address).Result.Content.ReadAsStringAsync().Result;

    public static HttpStatusCode Post(string address, params (string Key, string Value)[] form) =>
        http.PostAsync(
            address,
            new FormUrlEncodedContent(form.Select(pair => KeyValuePair.Create(pair.Key, pair.Value)))
        ).Result.StatusCode;
}

using System.Collections;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Morvex;

/// Sends what went wrong to whoever mends it. Reports wait in a file until they are taken, also through a crash.
public sealed partial class LogReporter : Component
{
    const int Most = 500;
    const float LongestPause = 60;

    /// Letters that are sent of each. The realm takes 64 KiB, and a letter becomes up to nine bytes.
    const int LongestCondition = 2_000,
        LongestTrace = 5_000;

    /// One report. The names are those of the file and of the form.
    public sealed record LogParams(string type, string condition, string stack_trace, int user_id, string server_id, DateTime occur_time);

    [JsonSerializable(typeof(List<LogParams>))]
    sealed partial class Json : JsonSerializerContext;

    public bool _enable = true;

    /// Below the account service unless it is a whole address; empty: nothing is sent.
    public string _reportUrl = "";
    public LogKind[] _reportTypes = [LogKind.Exception];

    readonly List<LogParams> _logCache = [];
    bool _reporting;

    static string CacheFile => Path.Combine(Platform.Instance.DataFolder, "CachedLogFile");

    protected override void OnStart()
    {
        try
        {
            if (File.Exists(CacheFile))
                _logCache.AddRange(JsonSerializer.Deserialize(File.ReadAllText(CacheFile), Json.Default.ListLogParams) ?? []);
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Info("Read Cached ClientLog Failed.");
        }
        if (_enable && _reportUrl != "")
            Log.Instance.Written += HandleLog;
    }

    protected override void OnDestroy() => Log.Instance.Written -= HandleLog;

    public void HandleLog(string condition, string stackTrace, LogKind type)
    {
        if (!_reportTypes.Contains(type))
            return;
        int user = Gamer.Maybe?.UserID ?? 0;
        _logCache.Add(
            new(
                $"{type}",
                WithoutQueries(condition),
                WithoutQueries(stackTrace),
                user,
                user == 0 ? "" : LocalPlayer.LastSelectedServerID,
                SystemClock.UtcNow
            )
        );
        if (_logCache.Count > Most)
            _logCache.RemoveAt(0);
        Save();
        TryReport();
    }

    /// Passwords and tokens travel behind the question mark of an address.
    static string WithoutQueries(string text) => Query().Replace(text, "$1?...");

    [GeneratedRegex(@"(https?://[^\s?]+)\?\S*")]
    private static partial Regex Query();

    /// At once, so that the reports of a crash outlive it. A disk that is full costs the reports, nothing else.
    void Save()
    {
        try
        {
            string half = CacheFile + ".new";
            File.WriteAllText(half, JsonSerializer.Serialize(_logCache, Json.Default.ListLogParams));
            File.Move(half, CacheFile, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
    }

    public void TryReport()
    {
        if (_reporting)
            return;
        _reporting = true;
        // Not inside the log's call: what fails there would report itself.
        Host.Current.Post(() =>
        {
            if (!Gone)
                Run(PostLog());
        });
    }

    string Address =>
        Uri.TryCreate(_reportUrl, UriKind.Absolute, out var whole) && !whole.IsFile ? _reportUrl : MorvexConfig.GetLoginURL() + _reportUrl;

    /// In order, one at a time; the first stays until it was taken, or refused for what it is.
    IEnumerator PostLog()
    {
        for (float pause = 1; _logCache.Count > 0; )
        {
            var first = _logCache[0];
            var call = Http.Instance.Post(
                Address,
                ("type", first.type),
                ("condition", Head(first.condition, LongestCondition)),
                ("stack_trace", Head(first.stack_trace, LongestTrace)),
                ("user_id", first.user_id.ToString(CultureInfo.InvariantCulture)),
                ("server_id", first.server_id),
                ("occur_time", first.occur_time.ToString(CultureInfo.CurrentCulture))
            );
            yield return call;
            if (call is { Failed: false, Status: 200 or 400 or 413 })
            {
                pause = 1;
                _logCache.Remove(first);
                Save();
                continue;
            }
            yield return Wait.Seconds(pause);
            pause = Math.Min(pause * 2, LongestPause);
        }
        _reporting = false;
    }

    static string Head(string text, int most) => text is { Length: var length } && length > most ? text[..most] : text;
}

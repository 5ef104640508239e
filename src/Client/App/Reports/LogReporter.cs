using System.Collections;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Morvex;

/// <summary>Sends error reports to the developers. Unsent reports are kept in a file, so they survive a crash.</summary>
public sealed partial class LogReporter : Component
{
    const int Most = 500;
    const float LongestPause = 60;

    /// <summary>Maximum number of characters sent of each text. The realm accepts 64 KiB, and a character can take nine bytes in a form.</summary>
    const int LongestCondition = 2_000,
        LongestTrace = 5_000;

    /// <summary>One report. The cache file and the HTTP form use the names of its parameters.</summary>
    public sealed record LogParams(string type, string condition, string stack_trace, int user_id, string server_id, DateTime occur_time);

    [JsonSerializable(typeof(List<LogParams>))]
    sealed partial class Json : JsonSerializerContext;

    public bool _enable = true;

    /// <summary>Address to send reports to, absolute or relative to the account service's. If it is empty, nothing is sent.</summary>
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

    /// <summary>Removes query strings from addresses, because they contain passwords and tokens.</summary>
    static string WithoutQueries(string text) => Query().Replace(text, "$1?...");

    [GeneratedRegex(@"(https?://[^\s?]+)\?\S*")]
    private static partial Regex Query();

    /// <summary>Saves the unsent reports. Called after every change, so that no report is lost in a crash. Ignores errors such as a full disk.</summary>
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
        // Start sending only after the log's callback, where a failure would be reported again.
        Host.Current.Post(() =>
        {
            if (!Gone)
                Run(PostLog());
        });
    }

    string Address =>
        Uri.TryCreate(_reportUrl, UriKind.Absolute, out var whole) && !whole.IsFile ? _reportUrl : MorvexConfig.GetLoginURL() + _reportUrl;

    /// <summary>Sends the reports in order, one at a time. Each stays until the server has accepted it or rejected its content.</summary>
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

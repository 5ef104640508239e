namespace Morvex.Tests.Client;

/// <summary>Keeps all reports in memory, so that tests can read them.</summary>
public sealed class MemoryAnalytics : IAnalytics
{
    public List<string> Reports { get; } = [];

    public void Start(string application, string channel) => Reports.Add($"start {application} {channel}");

    public void Report(string kind, string name, params ReadOnlySpan<(string Key, object Value)> facts)
    {
        string line = $"{kind} {name}";
        foreach (var (key, value) in facts)
            line += $" {key}={value}";
        Reports.Add(line);
    }
}

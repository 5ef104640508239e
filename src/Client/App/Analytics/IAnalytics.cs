namespace Morvex;

/// <summary>A service that collects how the game is played. Drops all reports until it is started.</summary>
public interface IAnalytics
{
    void Start(string application, string channel);

    /// <summary>`kind` is the category, such as event, mission, account or charge. Values are integers, booleans or strings.</summary>
    void Report(string kind, string name, params ReadOnlySpan<(string Key, object Value)> facts);
}

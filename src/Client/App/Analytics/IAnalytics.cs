namespace Morvex;

/// A service that collects how the game is played. Until it is started it drops what it hears.
public interface IAnalytics
{
    void Start(string application, string channel);

    /// `kind` says what it tells of: an event, a mission, the account, money. Values are whole numbers, truths and texts.
    void Report(string kind, string name, params ReadOnlySpan<(string Key, object Value)> facts);
}

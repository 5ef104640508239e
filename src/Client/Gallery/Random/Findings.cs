namespace Morvex;

/// <summary>What went wrong in a random game: the first of each kind, with the moves that led to it.</summary>
public sealed class Findings(Action<string> report)
{
    const int Remembered = 12;

    /// <summary>Beginnings of warnings that are normal in such a game.</summary>
    static readonly string[] expected =
    [
        "Wanna open same type window",
        "move into WindowGuid",
        "The realm ended",
        "Disconnect: ",
        "The game server does not answer",
    ];

    readonly HashSet<string> kinds = [];
    readonly Queue<string> trail = [];

    public void Remember(string move)
    {
        Log.Info(move);
        trail.Enqueue(move);
        if (trail.Count > Remembered)
            trail.Dequeue();
    }

    public void Add(string kind, string words)
    {
        if (kinds.Add(kind))
            report(words);
    }

    public void AddWithTrail(string kind, string words) => Add(kind, $"{words}\n  after: {string.Join("\n         ", trail)}");

    public void Hear(string text, string trace, LogKind kind)
    {
        bool realmFailed =
            text.StartsWith("Realm: ") && (text.Contains("Exception") || text.Contains("failed") || text.Contains("Nothing answers"));
        bool known = Array.Exists(expected, text.StartsWith) || text.Contains("was not sent: ");
        if (realmFailed || kind != LogKind.Log && !known)
            AddWithTrail(text, kind == LogKind.Exception ? $"{text} {trace}" : text);
    }
}

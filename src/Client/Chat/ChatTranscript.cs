namespace Morvex;

/// <summary>The rows of the chat's list: each message once, and a row with the time before the first one and after a long silence.</summary>
public sealed class ChatTranscript
{
    static readonly TimeSpan silence = TimeSpan.FromMinutes(30);

    readonly HashSet<(int Sender, long Time)> savedchat = [];

    public List<ChatInfo> Rows { get; } = [];

    public void Clear()
    {
        Rows.Clear();
        savedchat.Clear();
    }

    /// <summary>Appends the messages that aren't in the list yet. Returns false if there were none.</summary>
    public bool Add(IEnumerable<ChatInfo> lines)
    {
        ChatInfo? before = null;
        foreach (var line in lines.Where(line => savedchat.Add((line.GamerID, line.SaidTimeInTicks))))
        {
            if (Rows.Count == 0 || line.SaidTimeInTicks - before?.SaidTimeInTicks > silence.Ticks)
                Rows.Add(new() { SaidTimeInTicks = line.SaidTimeInTicks });
            Rows.Add(before = line);
        }
        Trim();
        return before != null;
    }

    /// <summary>Removes the oldest rows, to keep no more messages than the device caches.</summary>
    void Trim()
    {
        while (savedchat.Count > ChatMgr._localCachedChatCount)
        {
            savedchat.Remove((Rows[0].GamerID, Rows[0].SaidTimeInTicks));
            Rows.RemoveAt(0);
        }
    }
}

namespace Morvex;

/// The rows of the chat's list: each line once, and before the first and after a long silence a row with the time, which is nobody's.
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

    /// Appends those of the lines that it lacks. False: there were none.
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

    /// It keeps no more lines than the device does.
    void Trim()
    {
        while (savedchat.Count > ChatMgr._localCachedChatCount)
        {
            savedchat.Remove((Rows[0].GamerID, Rows[0].SaidTimeInTicks));
            Rows.RemoveAt(0);
        }
    }
}

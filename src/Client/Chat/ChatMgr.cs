namespace Morvex;

/// The lines of the three channels, as far as this device has them. A new one begins with each login, from what the last one kept.
public sealed class ChatMgr
{
    public const int _localCachedChatCount = 170;

    readonly List<ChatInfo>[] _chatInfos =
    [
        .. Enumerable.Range(0, (int)ChatChannel.Count).Select(channel => LocalPlayer.GetCachedChatInfos((ChatChannel)channel).ToList()),
    ];

    readonly Dictionary<ChatChannel, int> askedIn = [];

    public static ChatMgr Instance => Host.Get<ChatMgr>();

    /// In the order they came, without those of the people named.
    public List<ChatInfo> Get(ChatChannel channel, IReadOnlyCollection<int>? without = null) =>
        without is not { Count: > 0 }
            ? _chatInfos[(int)channel]
            : _chatInfos[(int)channel].FindAll(line => !without.Contains(line.GamerID));

    /// 0 when there is no line.
    public long GetLastestChatInfoTime(ChatChannel channel) =>
        channel is >= 0 and < ChatChannel.Count ? _chatInfos[(int)channel].Select(line => line.SaidTimeInTicks).DefaultIfEmpty().Max() : 0;

    /// For a request: the newest line that the server need not tell again. After a change of the language that is none, as some lines it has in each.
    public long Ask(ChatChannel channel)
    {
        askedIn[channel] = GlobalVar.LanguageIndex;
        return LocalPlayer.GetChatLanguage(channel) == GlobalVar.LanguageIndex ? GetLastestChatInfoTime(channel) : 0;
    }

    /// The server has told what was asked for. Until it has, all is asked for again.
    public void NoteAnswer(ChatChannel channel)
    {
        if (askedIn.TryGetValue(channel, out int language))
            LocalPlayer.SetChatLanguage(channel, language);
    }

    public void Forget(ChatChannel channel)
    {
        _chatInfos[(int)channel].Clear();
        LocalPlayer.SetCachedChatInfos(channel, []);
    }

    /// Lines that are held in other words take the new ones. False: there were none.
    public bool Retell(ChatChannel channel, IEnumerable<ChatInfo> chatInfos)
    {
        bool any = false;
        foreach (var line in chatInfos)
            if (Held(channel, line) is { } held && held.Content != line.Content)
                (held.Content, any) = (line.Content, true);
        if (any)
            LocalPlayer.SetCachedChatInfos(channel, _chatInfos[(int)channel]);
        return any;
    }

    ChatInfo? Held(ChatChannel channel, ChatInfo line) =>
        _chatInfos[(int)channel].Find(one => one.SaidTimeInTicks == line.SaidTimeInTicks && one.GamerID == line.GamerID);

    /// False when all of them were held already.
    public bool AddChatInfos(ChatChannel channel, IEnumerable<ChatInfo> chatInfos)
    {
        var held = _chatInfos[(int)channel];
        int before = held.Count;
        foreach (var line in chatInfos)
            if (Held(channel, line) == null)
                held.Add(line);
        if (held.Count == before)
            return false;
        if (held.Count > _localCachedChatCount)
            held.RemoveRange(0, held.Count - _localCachedChatCount);
        LocalPlayer.SetCachedChatInfos(channel, held);
        return true;
    }
}

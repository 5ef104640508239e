namespace Morvex;

/// <summary>The messages of the three channels that this device has cached. Each login creates a new instance from the cache.</summary>
public sealed class ChatMgr
{
    public const int _localCachedChatCount = 170;

    readonly List<ChatInfo>[] _chatInfos =
    [
        .. Enumerable.Range(0, (int)ChatChannel.Count).Select(channel => LocalPlayer.GetCachedChatInfos((ChatChannel)channel).ToList()),
    ];

    readonly Dictionary<ChatChannel, int> askedIn = [];

    public static ChatMgr Instance => Host.Get<ChatMgr>();

    /// <summary>Returns the messages in the order they arrived, but none of the players in `without`.</summary>
    public List<ChatInfo> Get(ChatChannel channel, IReadOnlyCollection<int>? without = null) =>
        without is not { Count: > 0 }
            ? _chatInfos[(int)channel]
            : _chatInfos[(int)channel].FindAll(line => !without.Contains(line.GamerID));

    /// <summary>Returns the time of the newest message, or 0 if there is none.</summary>
    public long GetLastestChatInfoTime(ChatChannel channel) =>
        channel is >= 0 and < ChatChannel.Count ? _chatInfos[(int)channel].Select(line => line.SaidTimeInTicks).DefaultIfEmpty().Max() : 0;

    /// <summary>
    /// Call for each request. Returns the time of the newest message that needn't be sent again.
    /// After a change of language that is 0, because the server has some messages in each language.
    /// </summary>
    public long Ask(ChatChannel channel)
    {
        askedIn[channel] = GlobalVar.LanguageIndex;
        return LocalPlayer.GetChatLanguage(channel) == GlobalVar.LanguageIndex ? GetLastestChatInfoTime(channel) : 0;
    }

    /// <summary>Call when the server has answered. After a change of language, each request asks for all messages until then.</summary>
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

    /// <summary>Updates cached messages whose text has changed. Returns false if there were none.</summary>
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

    /// <summary>Adds messages to the cache. Returns false if all of them were there already.</summary>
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

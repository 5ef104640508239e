namespace Morvex;

/// The lines of the three channels, as far as this device has them. A new one begins with each login, from what the last one kept.
public sealed class ChatMgr
{
    public const int _localCachedChatCount = 170;

    readonly List<ChatInfo>[] _chatInfos =
    [
        .. Enumerable.Range(0, (int)ChatChannel.Count).Select(channel => LocalPlayer.GetCachedChatInfos((ChatChannel)channel).ToList()),
    ];

    public static ChatMgr Instance => Host.Get<ChatMgr>();

    /// In the order they came, without those of the people named.
    public List<ChatInfo> Get(ChatChannel channel, IReadOnlyCollection<int>? without = null) =>
        without is not { Count: > 0 }
            ? _chatInfos[(int)channel]
            : _chatInfos[(int)channel].FindAll(line => !without.Contains(line.GamerID));

    /// 0 when there is no line.
    public long GetLastestChatInfoTime(ChatChannel channel) =>
        channel is >= 0 and < ChatChannel.Count ? _chatInfos[(int)channel].Select(line => line.SaidTimeInTicks).DefaultIfEmpty().Max() : 0;

    public void Forget(ChatChannel channel)
    {
        _chatInfos[(int)channel].Clear();
        LocalPlayer.SetCachedChatInfos(channel, []);
    }

    /// False when all of them were held already.
    public bool AddChatInfos(ChatChannel channel, IEnumerable<ChatInfo> chatInfos)
    {
        var held = _chatInfos[(int)channel];
        int before = held.Count;
        foreach (var line in chatInfos)
            if (!held.Exists(one => one.SaidTimeInTicks == line.SaidTimeInTicks && one.GamerID == line.GamerID))
                held.Add(line);
        if (held.Count == before)
            return false;
        if (held.Count > _localCachedChatCount)
            held.RemoveRange(0, held.Count - _localCachedChatCount);
        LocalPlayer.SetCachedChatInfos(channel, held);
        return true;
    }
}

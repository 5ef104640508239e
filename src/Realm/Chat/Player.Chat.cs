namespace Morvex.Realm;

public sealed partial class Player
{
    internal Chatter Chatter => Record<Chatter>("chatter");

    DateTime MuteEnd => Chatter.MutedByOwner > Chatter.MutedUntil ? Chatter.MutedByOwner : Chatter.MutedUntil;

    public bool IsMuted => !Area.Due(MuteEnd);

    internal void SendMute() => Send(ChatMessages.UpdateMuteEndTime, MuteEnd);

    /// The channels that he has asked for on this connection. He lacks nothing of them, so new lines can go to him unasked.
    internal HashSet<ChatChannel> Following { get; } = [];

    /// None for the guild's channel without a guild.
    internal ChatLog? ChatLog(ChatChannel channel) =>
        channel switch
        {
            ChatChannel.Public => server.Record<ChatLog>("public chat"),
            ChatChannel.Firm => Card.GuildId == 0 ? null : server.Record<ChatLog>(GameServer.GuildChatName(Card.GuildId)),
            _ => Record<ChatLog>("personal chat"),
        };

    /// Lines of others that he has not asked for yet, and would be shown.
    internal int UnreadIn(ChatChannel channel)
    {
        if (!BriefData.HasUnlockFeature(Feature.UnlockGameChat) || ChatLog(channel) is not { } log)
            return 0;
        long read = Chatter.Read.GetValueOrDefault(channel);
        var unwanted = BriefData.BlackIDList;
        return log.Lines.Count(line => line.Time > read && line.Speaker != Id && !unwanted.Contains(line.Speaker));
    }
}

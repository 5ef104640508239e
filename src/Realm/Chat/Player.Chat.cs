namespace Morvex.Realm;

public sealed partial class Player
{
    internal Chatter Chatter => Record<Chatter>("chatter");

    DateTime MuteEnd => Chatter.MutedByOwner > Chatter.MutedUntil ? Chatter.MutedByOwner : Chatter.MutedUntil;

    public bool IsMuted => !Area.Due(MuteEnd);

    internal void SendMute() => Send(ChatMessages.UpdateMuteEndTime, MuteEnd);

    /// <summary>Channels that the player has loaded on this connection. New lines in these are sent automatically.</summary>
    internal HashSet<ChatChannel> Following { get; } = [];

    /// <summary>The log of a channel, or null for the guild's channel if the player has no guild.</summary>
    internal ChatLog? ChatLog(ChatChannel channel) =>
        channel switch
        {
            ChatChannel.Public => server.Record<ChatLog>("public chat"),
            ChatChannel.Firm => Card.GuildId == 0 ? null : server.Record<ChatLog>(GameServer.GuildChatName(Card.GuildId)),
            _ => Record<ChatLog>("personal chat"),
        };

    /// <summary>Number of lines by others that the player hasn't loaded yet, without those of blocked players.</summary>
    internal int UnreadIn(ChatChannel channel)
    {
        if (!BriefData.HasUnlockFeature(Feature.UnlockGameChat) || ChatLog(channel) is not { } log)
            return 0;
        long read = Chatter.Read.GetValueOrDefault(channel);
        var unwanted = BriefData.BlackIDList;
        return log.Lines.Count(line => line.Time > read && line.Speaker != Id && !unwanted.Contains(line.Speaker));
    }
}

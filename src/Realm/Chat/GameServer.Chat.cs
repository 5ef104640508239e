namespace Morvex.Realm;

public sealed partial class GameServer
{
    internal static string GuildChatName(int guildId) => $"guild chat {guildId}";

    /// <summary>Posts a neighbour's line, which players read in their own languages.</summary>
    public void SayInPublic(Player neighbour, string textKey, params object[] values) =>
        Say(neighbour, ChatChannel.Public, new() { Texts = Texts.InAll(textKey, values) }, SystemClock.UtcNow);

    /// <summary>Posts a neighbour's line in their guild, if it has a player to read it.</summary>
    public void SayInGuild(Guild guild, Player neighbour, string textKey, params object[] values)
    {
        if (neighbour.Card.GuildId == guild.Id && guild.PeopleIds.Any())
            Say(neighbour, ChatChannel.Firm, new() { Texts = Texts.InAll(textKey, values) }, SystemClock.UtcNow);
    }

    /// <summary>Puts a line on the public channel, or on that of the speaker's guild.</summary>
    internal void Say(Player speaker, ChatChannel channel, ChatLog.Line line, DateTime at)
    {
        line.Speaker = speaker.Id;
        speaker.ChatLog(channel)!.Add(line, at, Neighbours);
        var listeners = channel == ChatChannel.Public ? Online : speaker.OwnGuild.MemberIds.Where(IsOnline).Select(id => players[id]);
        foreach (var listener in listeners.Where(listener => listener != speaker && listener.Following.Contains(channel)))
            listener.Send(ChatMessages.ChatResult, true, (int)channel, [line.In(listener.Card.Language)]);
    }
}

namespace Morvex.Realm;

/// The three channels, and whom a player does not want to hear.
sealed class ChatArea : Area
{
    public const int LongestList = 100;

    /// What the protocol says to a channel that cannot be written to.
    const ErrorType WrongChannel = ErrorType.InvalidFirmToplistType;

    /// Within a guild only a flood is stopped: so many lines may come at once, then one each pause.
    const int GuildBurst = 8;

    static readonly TimeSpan guildPause = TimeSpan.FromSeconds(1);

    public ChatArea(GameServer server)
        : base(server)
    {
        On(ChatMessages.Chat, Speak);
        On(ChatMessages.QueryChatInfo, SendLines);
        On(ChatMessages.AddToBlackList, (player, other, add) => Relate(player, other, black: true, add != 0));
        On(ChatMessages.AddToFriendList, (player, other, add) => Relate(player, other, black: false, add != 0));
        Gives(GamerCommandType.Add_MuteHours, (player, reward, _) =>
        {
            player.Chatter.MutedUntil = Now.AddHours(reward.Value);
            player.SendMute();
        });
        Hears<LeftGuild>(LeaveChannel);
        Counts<Spoke>(TaskType.WorldChatOnce, (deed, _) => deed.Channel == ChatChannel.Public);
    }

    public override void SendLists(Player player)
    {
        player.Following.Clear();
        if (player.IsMuted)
            player.SendMute();
    }

    static void AnswerRefusals(Player player) => player.IfRefused(why => player.Send(ChatMessages.ChatResult, false, (int)why, []));

    static void SendLines(Player player, ChatChannel channel, long newest)
    {
        AnswerRefusals(player);
        if (channel == ChatChannel.Count)
            throw new Refusal(WrongChannel);
        var log = player.ChatLog(channel) ?? throw new Refusal(ErrorType.NotInFirm);
        // A time that no line has had comes from a damaged cache, or from another realm that had this one's place.
        var lacking = log.Lines.Where(line => line.Time > newest || newest > log.Newest);
        player.Chatter.Read[channel] = log.Newest;
        player.Following.Add(channel);
        player.Send(ChatMessages.ChatResult, true, (int)channel, [.. lacking.Select(line => line.In(player.Card.Language))]);
    }

    /// The personal channel names nobody to write to: only the realm speaks there.
    void Speak(Player player, ChatChannel channel, int emoji, string text, long newest)
    {
        AnswerRefusals(player);
        if (
            channel is not (ChatChannel.Public or ChatChannel.Firm)
            || player.IsMuted
            || !player.BriefData.HasUnlockFeature(Feature.UnlockGameChat)
        )
            throw new Refusal(WrongChannel);
        if (player.ChatLog(channel) == null)
            throw new Refusal(ErrorType.NotInFirm);
        bool isText = emoji == ChatRules.NoEmoji;
        if (
            isText
                ? SeenText.IsBlank(text) || !Typed.Fits(text, ChatRules.LineWidth)
                : emoji < 0 || emoji >= ConfigCache.PlayerConfig.TotalChatEmojiCount
        )
            throw new Refusal(ErrorType.Forbid);
        Pace(player, channel);
        Server.Say(player, channel, isText ? new() { Texts = [text] } : new() { Emoji = emoji }, Now);
        SendLines(player, channel, newest);
        player.Did(new Spoke(channel));
    }

    static void Pace(Player player, ChatChannel channel)
    {
        var next = player.Chatter.NextLine.GetValueOrDefault(channel);
        if (!Due(next))
            throw new Refusal(ErrorType.TooEarly);
        var rested = Now - guildPause * GuildBurst;
        player.Chatter.NextLine[channel] =
            channel == ChatChannel.Public
                ? Now.AddSeconds(GlobalVar.PublicChannelChatTimeCD)
                : (next > rested ? next : rested) + guildPause;
    }

    /// Nobody stands on both lists.
    void Relate(Player player, int other, bool black, bool add)
    {
        var brief = player.BriefData;
        var (list, opposite) = black ? (brief.BlackIDList, brief.FriendIDList) : (brief.FriendIDList, brief.BlackIDList);
        list.Remove(other);
        if (add)
        {
            if (other == player.Id || !Server.Accounts.Exists(other))
                throw new Refusal(ErrorType.NotExist);
            if (list.Count >= LongestList)
                throw new Refusal(ErrorType.CountLimit);
            list.Add(other);
            opposite.Remove(other);
        }
        player.Send(ChatMessages.BlackListFriendListResult, other, black, add);
    }

    void LeaveChannel(Player player, LeftGuild deed)
    {
        player.Following.Remove(ChatChannel.Firm);
        player.Chatter.Read.Remove(ChatChannel.Firm);
        if (Server.FindGuild(deed.GuildId) == null)
            Server.Remove(GameServer.GuildChatName(deed.GuildId));
    }
}

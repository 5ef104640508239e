namespace Morvex.Realm;

/// <summary>The three chat channels, and each player's lists of friends and blocked players.</summary>
sealed class ChatArea : Area
{
    public const int LongestList = 100;

    /// <summary>The protocol's error for a channel that can't be written to.</summary>
    const ErrorType WrongChannel = ErrorType.InvalidFirmToplistType;

    /// <summary>How many lines a player may send to the guild's channel at once. After that, one per `guildPause`.</summary>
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
        Hears<GuildLeft>(LeaveChannel);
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
        // A time after the newest line comes from a damaged cache, or from another realm that used to be at this address. Then all lines are sent.
        var lacking = log.Lines.Where(line => line.Time > newest || newest > log.Newest);
        player.Chatter.Read[channel] = log.Newest;
        player.Following.Add(channel);
        player.Send(ChatMessages.ChatResult, true, (int)channel, [.. lacking.Select(line => line.In(player.Card.Language))]);
    }

    /// <summary>Posts a player's line. Players can't write to the personal channel, because requests name no receiver.</summary>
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
                ? VisibleText.IsBlank(text) || !Typed.Fits(text, ChatRules.LineWidth)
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

    /// <summary>Adds a player to the list of blocked players or of friends, or removes them. Nobody is on both lists.</summary>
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

    void LeaveChannel(Player player, GuildLeft deed)
    {
        player.Following.Remove(ChatChannel.Firm);
        player.Chatter.Read.Remove(ChatChannel.Firm);
        if (Server.FindGuild(deed.GuildId) == null)
            Server.Remove(GameServer.GuildChatName(deed.GuildId));
    }
}

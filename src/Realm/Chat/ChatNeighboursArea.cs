namespace Morvex.Realm;

/// <summary>When neighbours speak next on a channel.</summary>
[ProtoContract]
sealed class SmallTalk
{
    [ProtoMember(1)]
    public DateTime NextLine { get; set; }

    [ProtoMember(2)]
    public int Said { get; set; }

    /// <summary>When a neighbour will answer, or the default date if nobody waits for an answer.</summary>
    [ProtoMember(3)]
    public DateTime Answer { get; set; }
}

/// <summary>Makes neighbours chat: they give tips and greet newcomers. They answer players only with emojis, because they can't understand text.</summary>
sealed class ChatNeighboursArea : Area
{
    const string IntroducedMark = "met the neighbours";

    /// <summary>Limits how many lines neighbours catch up on after a period without players.</summary>
    const int MadeUp = 4;

    const double AnswerChance = 0.6;

    /// <summary>What neighbours say on a channel. `Keys` is the prefix of the text keys; `Least` and `Most` are the minutes between two lines.</summary>
    sealed record Topic(ChatChannel Channel, string Keys, int Least, int Most);

    static readonly Topic tips = new(ChatChannel.Public, "Neighbour_Tip", 5, 10),
        guildTalk = new(ChatChannel.Firm, "Neighbour_Guild", 20, 40);

    /// <summary>Emojis that fit as an answer to any message.</summary>
    static readonly int[] friendlyEmojis = [0, 1, 5, 19];

    public ChatNeighboursArea(GameServer server)
        : base(server)
    {
        Hears<Spoke>(PlanAnswer);
        Hears<GuildJoined>(Greet);
        Hears<GuildLeft>(
            (_, deed) =>
            {
                if (Server.FindGuild(deed.GuildId) == null)
                    Server.Remove(TalkName(deed.GuildId));
            }
        );
    }

    /// <summary>Name of the record for a guild, or for the public channel if the id is 0.</summary>
    static string TalkName(int guildId) => $"small talk {guildId}";

    SmallTalk TalkOf(int guildId) => Server.Record<SmallTalk>(TalkName(guildId));

    Player OneOf(IReadOnlyList<int> ids) => Server.Find(ids[Server.Dice.Next(ids.Count)])!;

    public override void Advance() => Talk(tips, 0, Server.Neighbours);

    public override void Advance(Player player)
    {
        if (!Server.Options.Neighbours || !player.BriefData.HasUnlockFeature(Feature.UnlockGameChat))
            return;
        if (Server.Neighbours.Count > 0 && player.Role.Name != "" && player.Marks.Add(IntroducedMark))
            Introduce(player);
        if (player.Guild is { } guild)
            Talk(guildTalk, guild.Id, guild.NeighbourIds);
    }

    void Introduce(Player player)
    {
        var first = Server.Find(Server.Neighbours[0])!;
        Server.SayInPublic(first, "Neighbour_Introduction", player.Role.Name);
        player
            .ChatLog(ChatChannel.Personal)!
            .Add(new() { Speaker = first.Id, Texts = Texts.InAll("Neighbour_Personal") }, Now, Server.Neighbours);
    }

    void Greet(Player newcomer, GuildJoined deed)
    {
        if (newcomer.Guild is not { NeighbourIds: [var first, ..] } guild)
            return;
        if (!newcomer.IsNeighbour)
            Server.SayInGuild(guild, Server.Find(first)!, "Neighbour_Welcome", newcomer.Role.Name);
        else if (first == newcomer.Id)
            Server.SayInGuild(guild, newcomer, "Neighbour_Joined");
    }

    /// <summary>Sometimes plans a neighbour's answer, but not in a guild where several players are online and can talk to each other.</summary>
    void PlanAnswer(Player speaker, Spoke deed)
    {
        var guild = deed.Channel == ChatChannel.Firm ? speaker.OwnGuild : null;
        bool alone = guild == null || guild.PeopleIds.Count(Server.IsOnline) < 2;
        if (Server.Options.Neighbours && alone && Server.Dice.NextDouble() < AnswerChance)
            TalkOf(guild?.Id ?? 0).Answer = Now.AddSeconds(Server.Dice.Next(3, 9));
    }

    void Talk(Topic topic, int guildId, IReadOnlyList<int> speakers)
    {
        if (speakers.Count == 0)
            return;
        var talk = TalkOf(guildId);
        if (talk.Answer != default && talk.Answer <= Now)
        {
            talk.Answer = default;
            Server.Say(OneOf(speakers), topic.Channel, new() { Emoji = friendlyEmojis[Server.Dice.Next(friendlyEmojis.Length)] }, Now);
        }
        var earliest = Now.AddMinutes(-topic.Least * MadeUp);
        if (talk.NextLine < earliest)
            talk.NextLine = guildId == 0 ? earliest : Now.AddMinutes(topic.Least / 2);
        for (; talk.NextLine <= Now; talk.NextLine = talk.NextLine.AddMinutes(Server.Dice.Next(topic.Least, topic.Most + 1)))
            Server.Say(OneOf(speakers), topic.Channel, new() { Texts = Texts.InAll(KeyOf(topic, talk.Said++)) }, talk.NextLine);
    }

    /// <summary>Returns the text key of the line with this number. Every line is used once before any repeats.</summary>
    string KeyOf(Topic topic, int number)
    {
        string[] keys =
        [
            .. ConfigCache
                .LanguageSource.Select(text => text.SourceName)
                .Where(key => key.StartsWith(topic.Keys, StringComparison.Ordinal)),
        ];
        Server.DiceFor(topic.Keys, number / keys.Length).Shuffle(keys);
        return keys[number % keys.Length];
    }
}

namespace Morvex.Realm;

public sealed partial class GameServer
{
    static readonly FirmToplistType[] toplists =
    [
        FirmToplistType.MemberShopValue,
        FirmToplistType.MemberGainCoin,
        FirmToplistType.MemberGainCredit,
    ];

    /// <summary>The ids of all guilds by their names in lower case.</summary>
    Dictionary<string, int> GuildNames => Record<Dictionary<string, int>>("guild names");

    public IEnumerable<Guild> Guilds => [.. GuildNames.Values.Order().Select(GuildRecord)];

    Guild GuildRecord(int id) => Record<Guild>($"guild {id}");

    public Guild? FindGuild(int id) => id > 0 && GuildNames.ContainsValue(id) ? GuildRecord(id) : null;

    public Guild? FindGuild(string name) => Guilds.FirstOrDefault(guild => guild.Names.Any(known => VisibleText.Same(known, name)));

    /// <summary>The guild of the player with this card, or null.</summary>
    internal Guild? GuildOf(Card card) => card.GuildId == 0 ? null : GuildRecord(card.GuildId);

    /// <summary>Sends to the members who are online.</summary>
    public MessageReceiver To(Guild guild) => To(guild.MemberIds);

    /// <summary>
    /// Creates a guild without members, or refuses a name that is taken. The guild is open to everybody, because the search starts with open guilds, and
    /// friends should find it.
    /// </summary>
    internal Guild FoundGuild(string name)
    {
        int id = NextId("guild");
        if (FindGuild(name) != null || !GuildNames.TryAdd(name.ToLowerInvariant(), id))
            throw new Refusal(ErrorType.NewFirmNameExist);
        var guild = GuildRecord(id);
        guild.Info = new()
        {
            ID = id,
            Name = name,
            Member_Limit = GlobalVar.FirmMaxMember,
            AutoAcceptApplication = true,
            BadgeCenter = ConfigCache.FirmEmblemSourceArray[0].SourceID,
            // The id that players see is made from the last digits of the ticks, which are 0 in a round time.
            CreateDatetime = SystemClock.UtcNow.AddTicks(1 + DiceFor("guild", id).Next((int)TimeSpan.TicksPerMillisecond)),
        };
        guild.Grow();
        return guild;
    }

    /// <summary>Removes a guild whose last member has left.</summary>
    internal void RemoveGuild(Guild guild)
    {
        GuildNames.Remove(guild.Info.Name.ToLowerInvariant());
        foreach (var list in toplists)
            Toplist(list).Remove(guild.Id);
        Remove($"guild {guild.Id}");
    }

    internal Ranking Toplist(FirmToplistType list) => Ranking($"guilds {list}");

    /// <summary>Updates the guild's place in the toplists. Call this after every change of its scores.</summary>
    internal void Rank(Guild guild)
    {
        foreach (var list in toplists)
            Toplist(list).Set(guild.Id, guild.Score(list));
    }

    internal List<int> RanksOf(Guild guild) => [.. toplists.Select(list => Toplist(list).Place(guild.Id))];

    internal void AddGuildExp(Guild guild, int exp)
    {
        guild.Info.Exp = Math.Min(guild.Info.Exp + exp, ConfigCache.FirmLevelSourceArray[^1].Exp);
        To(guild).Send(GuildMessages.UpdateFirmExp, guild.Info.Exp);
        if (guild.Grow())
            To(guild).Send(GuildMessages.MemberBuyReinforceLimit, 0, guild.Info.MissionReinforceCountLimit);
    }
}

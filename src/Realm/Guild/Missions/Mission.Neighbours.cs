namespace Morvex.Realm;

/// The neighbours' part in a mission. They leave places to the players, and send modest heroes, so that a player's makes the difference.
public sealed partial class Mission
{
    const int MostNeighbourReinforcements = 2;

    /// A neighbour's hero is stronger than the mission asks by up to this part.
    const double Surplus = 0.15;

    /// Between two neighbours who join.
    static readonly TimeSpan apart = TimeSpan.FromSeconds(40);

    /// For so long a player's hero waits for another player, before a neighbour takes that one's place.
    static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    /// The first of those who have sent nobody; who is first changes with the mission.
    FirmMemberInfo? IdleNeighbour =>
        guild.NeighbourIds.Where(id => HeroOf(id) == null).OrderBy(id => DiceOf(id).Next()).Select(guild.Member).FirstOrDefault();

    Random DiceOf(int userId) => server.DiceFor($"mission {Current.CreateTime.Ticks}", userId);

    int NeighboursSent(bool reinforcing) =>
        Heroes.Count(hero => hero.IsReinForce == reinforcing && guild.NeighbourIds.Contains(hero.UserID));

    void GatherNeighbours()
    {
        int places = Table.StartOffHeroCount - Math.Max(1, guild.PeopleIds.Count());
        while (IsPreparing && IdleNeighbour is { } member)
        {
            int sent = NeighboursSent(reinforcing: false);
            bool heldForPlayer = sent >= places;
            if (heldForPlayer && sent == Heroes.Count)
                return;
            var free = heldForPlayer ? record.TeamChanged + patience : record.TeamChanged;
            var at = new[] { Current.CreateTime + apart * (sent + 1), member.JoinDatetime, free }.Max();
            if (at > Now || at >= Current.BeginDeadline)
                return;
            Enlist(HeroOfNeighbour(member.UserID), at);
        }
    }

    /// One comes through each of the first portals, soon after it opens. The last use is left to the players.
    void ReinforceByNeighbours()
    {
        while (
            IsRunning
            && NeighboursSent(reinforcing: true) is < MostNeighbourReinforcements and var sent
            && LeftReinforcements > 1
            && IdleNeighbour is { } member
        )
        {
            var at = Current.ReinforceWindow(sent).from + apart;
            if (at > Now || at >= Current.EndTime || at < member.JoinDatetime)
                return;
            Reinforce(HeroOfNeighbour(member.UserID), at);
            server.SayInGuild(guild, server.Find(member.UserID)!, "Neighbour_Reinforced");
        }
    }

    FirmMissionHeroInfo HeroOfNeighbour(int userId)
    {
        var (dice, heroes) = (DiceOf(-userId), ConfigCache.HeroSourceArray);
        // No twins in the wagon, while there is a choice.
        if (Array.FindAll(heroes, row => !Heroes.Exists(sent => sent.HeroID == row.SourceID)) is [_, ..] others)
            heroes = others;
        return new()
        {
            UserID = userId,
            HeroID = heroes[dice.Next(heroes.Length)].SourceID,
            Force = (int)(Row.HeroForceMinRequirement * (1 + dice.NextDouble() * Surplus)),
            Level = server.Find(userId)!.KeeperLevel() / 2,
        };
    }

    /// True news for the guild's chat, by a neighbour who is on the mission.
    void Tell(string textKey)
    {
        if (Heroes.Find(hero => guild.NeighbourIds.Contains(hero.UserID)) is { } teller)
            server.SayInGuild(guild, server.Find(teller.UserID)!, textKey, Name);
    }
}

namespace Morvex.Realm;

/// <summary>
/// How neighbours take part in a mission. They leave room for players and send heroes who are barely strong enough, so that a player's hero makes the
/// difference.
/// </summary>
public sealed partial class Mission
{
    const int MostNeighbourReinforcements = 2;

    /// <summary>A neighbour's hero exceeds the force that the mission requires by at most this share.</summary>
    const double Surplus = 0.15;

    /// <summary>Time between one neighbour joining a mission and the next.</summary>
    static readonly TimeSpan apart = TimeSpan.FromSeconds(40);

    /// <summary>How long a hero waits for another player before a neighbour fills in.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    /// <summary>The next neighbour to send a hero, or null. The order changes with each mission.</summary>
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

    /// <summary>
    /// Sends a neighbour's hero in each of the first reinforcement windows, soon after it opens. The last reinforcement is left to the players.
    /// </summary>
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
        // Avoids sending the same hero twice while there are others.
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

    /// <summary>Posts news of the mission in the guild's chat, in the name of a neighbour who takes part.</summary>
    void Tell(string textKey)
    {
        if (Heroes.Find(hero => guild.NeighbourIds.Contains(hero.UserID)) is { } teller)
            server.SayInGuild(guild, server.Find(teller.UserID)!, textKey, Name);
    }
}

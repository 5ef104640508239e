namespace Morvex.Realm;

/// <summary>The realm's raid: the record that clients get, and what only the realm needs to know.</summary>
[ProtoContract]
public sealed class Raid
{
    /// <summary>Number of players kept in each ranking.</summary>
    const int Ranked = 100;

    /// <summary>Null until the first player is ready for a war.</summary>
    [ProtoMember(1)]
    public EvilWarInfo? War { get; set; }

    /// <summary>The latest state whose beginning has been processed.</summary>
    [ProtoMember(2)]
    public EvilWarState Reached { get; set; }

    /// <summary>How many wars have begun.</summary>
    [ProtoMember(3)]
    public int Count { get; set; }

    /// <summary>The players to whom raids are open.</summary>
    [ProtoMember(4)]
    public List<int> Keepers { get; } = [];

    /// <summary>Pieces that the neighbours have delivered for each requirement.</summary>
    [ProtoMember(5)]
    public List<int> NeighbourSupplies { get; set; } = [];

    [ProtoMember(6)]
    public int NeighbourKills { get; set; }

    /// <summary>Players whose team is still out, though its fight has been counted.</summary>
    [ProtoMember(7)]
    public List<int> Counted { get; } = [];

    /// <summary>Players who know the factions, so that raids may open to them during the current war.</summary>
    [ProtoMember(8)]
    public HashSet<int> Novices { get; } = [];

    /// <summary>The entries of all its rankings.</summary>
    public IEnumerable<ContributionPlayer> Entries =>
        War is { } war ? [.. war.PrepareStageRankList, .. war.BattleStageRankList, .. war.TotalContributionRankList] : [];

    /// <summary>Adds points to the stage's ranking and to the all-time ranking.</summary>
    public void Rank(Player player, RaidStage stage, int points)
    {
        var war = War!;
        Add(
            stage == RaidStage.Prepare ? war.PrepareStageRankList : war.BattleStageRankList,
            player,
            points,
            player.IsNeighbour ? null : player.RaidPart.Contribution(stage)
        );
        Add(war.TotalContributionRankList, player, points, player.IsNeighbour ? null : player.DetailData.TotalEvilWarContribution);
    }

    /// <summary>
    /// Adds points to a ranking. `total` is the player's new total, since they may have dropped out of the ranking. For neighbours it is null.
    /// </summary>
    static void Add(List<ContributionPlayer> ranking, Player player, int points, int? total)
    {
        int score = total ?? points + (ranking.Find(entry => entry.UserID == player.Id)?.Contribution ?? 0);
        ranking.RemoveAll(entry => entry.UserID == player.Id);
        ranking.Insert(
            ranking.FindLastIndex(entry => entry.Contribution >= score) + 1,
            new()
            {
                UserID = player.Id,
                Name = player.Role.Name,
                Contribution = score,
            }
        );
        if (ranking.Count > Ranked)
            ranking.RemoveAt(Ranked);
    }
}

public sealed partial class GameServer
{
    public Raid Raid => Record<Raid>("raid");
}

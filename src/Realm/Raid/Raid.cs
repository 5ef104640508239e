namespace Morvex.Realm;

/// The realm's raid, and what it keeps beside the record that travels.
[ProtoContract]
public sealed class Raid
{
    /// So many of each ranking are kept.
    const int Ranked = 100;

    /// None until the first player is ready for one.
    [ProtoMember(1)]
    public EvilWarInfo? War { get; set; }

    /// The last state whose beginning has been dealt with.
    [ProtoMember(2)]
    public EvilWarState Reached { get; set; }

    /// How many wars have begun.
    [ProtoMember(3)]
    public int Count { get; set; }

    /// The players to whom raids are open.
    [ProtoMember(4)]
    public List<int> Keepers { get; } = [];

    /// Pieces of each requirement, and enemies, that the neighbours have seen to.
    [ProtoMember(5)]
    public List<int> NeighbourSupplies { get; set; } = [];

    [ProtoMember(6)]
    public int NeighbourKills { get; set; }

    /// Players whose team is still out, though its fight has been counted.
    [ProtoMember(7)]
    public List<int> Counted { get; } = [];

    /// Players who know the factions: to them the raids may open while a war goes on.
    [ProtoMember(8)]
    public HashSet<int> Novices { get; } = [];

    /// The entries of all its rankings.
    public IEnumerable<ContributionPlayer> Entries =>
        War is { } war ? [.. war.PrepareStageRankList, .. war.BattleStageRankList, .. war.TotalContributionRankList] : [];

    /// Puts points on the stage's ranking and on that of all times.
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

    /// A player knows his total, also after he has dropped out of the list.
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

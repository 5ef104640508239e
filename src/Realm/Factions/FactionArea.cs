namespace Morvex.Realm;

/// <summary>Sends the factions, and the player's standing with them.</summary>
sealed class FactionArea : Area
{
    /// <summary>Neighbours deliver goods `LevelsAboveGoods` levels below their own, but never above level `NeighboursBestGoods`.</summary>
    const int LevelsAboveGoods = 10,
        NeighboursBestGoods = 14;

    /// <summary>Strength that a faction gains from one delivery by a neighbour.</summary>
    const int NeighboursDelivery = 20;

    public FactionArea(GameServer server)
        : base(server)
    {
        On(FactionMessages.FetchLegionList, SendLists);
        On(FactionMessages.FetchLegionRelationList, player =>
            player.Send(FactionMessages.UpdateLegionRelationList, player.DetailData.LegionRelationInfos)
        );
        On(FactionMessages.FetchLegionInfo, (player, id) => player.Send(FactionMessages.UpdateLegion, Server.Faction(id)));
        Gives(GamerCommandType.Add_Legion_Badge, (player, reward, _) => player.ChangeBadges(reward.Target, reward.Value));
        Gives(GamerCommandType.Add_Legion_Force, (player, reward, _) =>
        {
            var faction = Server.Faction(reward.Target);
            faction.Strengthen(reward.Value);
            player.Send(FactionMessages.UpdateLegion, faction);
        });
    }

    public override void SendLists(Player player) => player.Send(FactionMessages.UpdateLegionList, Server.Factions);

    public override void Advance() => FactionLife.Advance(Server.Factions, Now, Server.DiceFor);

    /// <summary>
    /// Lets a neighbour strengthen the weakest faction, so that players who unlock the factions late aren't asked for goods far below their level.
    /// </summary>
    public override void Act(Player neighbour, DateTime at, Random dice)
    {
        int goodsLevel = Math.Min(neighbour.KeeperLevel() - LevelsAboveGoods, NeighboursBestGoods);
        if (
            Server.Factions.MinBy(faction => faction.Strength) is { } weakest
            && weakest.Strength < goodsLevel * FactionRules.StrengthPerLevel
        )
            weakest.Strengthen(NeighboursDelivery);
    }
}

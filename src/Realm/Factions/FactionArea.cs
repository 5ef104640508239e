namespace Morvex.Realm;

/// Tells of the factions, and of the player's standing with them.
sealed class FactionArea : Area
{
    /// What a neighbour delivers lies so far below his own level, and never above the second number.
    const int LevelsAboveGoods = 10,
        NeighboursBestGoods = 14;

    /// In strength.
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

    /// Neighbours supply the factions too, so that a keeper who meets them is not asked for what he has long outgrown.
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

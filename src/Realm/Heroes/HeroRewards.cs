using Morvex.Lib;

namespace Morvex.Realm;

sealed class HeroRewards : Area
{
    public HeroRewards(GameServer server) : base(server)
    {
        Gives(GamerCommandType.Unlock_Hero, (player, reward, _) =>
        {
            var heroes = player.DetailData.HeroInfos;
            if (heroes.Exists(known => known.DataID == reward.Value) || PlayerRecords.Hero(reward.Value, HeroState.UnHired) is not { } hero) return;
            heroes.Add(hero);
            player.Send(HeroMessages.RenewHeroInfo, hero);
        });
    }
}

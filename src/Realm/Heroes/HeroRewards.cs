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
        Gives(GamerCommandType.Add_Avatar, (player, reward, _) =>
        {
            var parts = player.DetailData.AvatarInfos;
            if (parts.Exists(known => known.DataID == reward.Value)) return;
            parts.Add(new() { DataID = reward.Value });
            player.Send(HeroMessages.GotAvatarResult, true, parts[^1]);
        });
        Gives(GamerCommandType.Add_AvatarIcon, (player, reward, _) =>
        {
            if (player.DetailData.OwnAvatarIcons.Contains(reward.Value)) return;
            player.DetailData.OwnAvatarIcons.Add(reward.Value);
            player.Send(HeroMessages.GotNewAvatarIcon, reward.Value);
        });
    }
}

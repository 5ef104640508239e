/*
 * Hands out heroes, experience, levels, skins, clothes and portraits when a reward command is
 * given. Heroes and looks are added only if missing, so giving one twice changes nothing.
 * Experience and levels go through `Player.Train`, which turns experience into levels and sends
 * the hero's record.
 */
namespace Morvex.Realm;

sealed class HeroRewards : Area
{
    public HeroRewards(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Unlock_Hero, GiveHero);
        // An item is used on the hero given by `id`, so an unknown or fully trained hero is
        // refused. The reward of the same type below skips an unknown hero instead.
        Uses(GamerCommandType.Add_Hero_Exp, (player, item, id, count) =>
        {
            var hero = player.KnownHero(id) ?? throw new Refusal(ErrorType.NotExist);
            Refusal.Unless(!hero.IsMaxLevel, ErrorType.CountLimit);
            // An overflowing product throws instead of wrapping to a wrong amount.
            player.Train(hero, checked(item.Command.Value * count), tell: true);
        });
        GivesHero(GamerCommandType.Add_Hero_Exp, (player, hero, exp) => player.Train(hero, exp, tell: true));
        GivesHero(GamerCommandType.Set_Hero_LevelLimit, (player, hero, limit) =>
        {
            hero.LevelLimit = Math.Max(hero.LevelLimit, limit);
            // Training with 0 lets experience held back in `ExpHide` become levels under the new
            // limit.
            player.Train(hero, 0, tell: true);
        });
        // The reward lowers neither number: for a hero at level 12 with limit 15, level 20 sets 20
        // and 20, while level 10 keeps 12 and 15.
        GivesHero(GamerCommandType.Set_Hero_Level, (player, hero, level) =>
        {
            (hero.Level, hero.LevelLimit) = (Math.Max(hero.Level, level), Math.Max(hero.LevelLimit, level));
            player.Train(hero, 0, tell: true);
        });
        Gives(GamerCommandType.Add_Hero_Avatar, GiveSkin);
        Gives(GamerCommandType.Add_Avatar, GivePart);
        Gives(GamerCommandType.Add_AvatarIcon, GivePortrait);
    }

    /// <summary>Registers a reward for the hero that its target names. Nothing happens if the player doesn't have that hero yet.</summary>
    void GivesHero(GamerCommandType type, Action<Player, HeroInfo, int> give) => Gives(type, (player, reward, _) =>
        {
            if (player.KnownHero(reward.Target) is { } hero)
                give(player, hero, reward.Value);
        });

    /// <summary>
    /// The hero arrives unhired and must still be hired. The hero's id is in `Value` here, not in
    /// `Target`.
    /// </summary>
    static void GiveHero(Player player, GamerCommand reward, GainSource reason)
    {
        var heroes = player.DetailData.HeroInfos;
        if (heroes.Exists(known => known.DataID == reward.Value) || PlayerRecords.Hero(reward.Value, HeroState.UnHired) is not { } hero)
            return;
        heroes.Add(hero);
        player.Send(HeroMessages.RenewHeroInfo, hero);
    }

    void GiveSkin(Player player, GamerCommand reward, GainSource reason)
    {
        // Unlocks the skin's hero, too, because it couldn't be worn otherwise.
        if (!player.DetailData.HeroInfos.Exists(known => known.DataID == reward.Target))
            Server.Rewards.Give(player, new(GamerCommandType.Unlock_Hero, reward.Target), reason);
        // Looks again, because the unlock above may have added the hero or found no such hero.
        if (
            player.DetailData.HeroInfos.Find(known => known.DataID == reward.Target) is not { } hero
            || hero.UnlockedAvatarIDList.Contains(reward.Value)
        )
            return;
        hero.UnlockedAvatarIDList.Add(reward.Value);
        player.SendDecorationPoints();
        player.Send(HeroMessages.RenewHeroInfo, hero);
    }

    static void GivePart(Player player, GamerCommand reward, GainSource reason)
    {
        var parts = player.DetailData.AvatarInfos;
        if (parts.Exists(known => known.DataID == reward.Value))
            return;
        parts.Add(new() { DataID = reward.Value });
        player.Send(HeroMessages.GotAvatarResult, true, parts[^1]);
    }

    static void GivePortrait(Player player, GamerCommand reward, GainSource reason)
    {
        if (player.DetailData.OwnAvatarIcons.Contains(reward.Value))
            return;
        player.DetailData.OwnAvatarIcons.Add(reward.Value);
        player.Send(HeroMessages.GotNewAvatarIcon, reward.Value);
    }
}

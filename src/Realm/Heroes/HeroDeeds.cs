namespace Morvex.Realm;

/// <summary>A hero has gained one level.</summary>
public sealed record HeroRose(int HeroId) : Deed;

/// <summary>A rest was ended for gems: one hero's, or a whole team's.</summary>
public sealed record HeroesHealed : Deed;

/// <summary>A team was brought home early for gems, from a quest or anything else.</summary>
public sealed record TeamHurried : Deed;

sealed class HeroGoals : Area
{
    public HeroGoals(GameServer server)
        : base(server)
    {
        Counts<HeroRose>(TaskType.LevelUpAnyHeroNTimes);
        Counts<HeroesHealed>(TaskType.UseTeamCure);
        Counts<TeamHurried>(TaskType.UseQuickQuestPass);
        Measures(TaskType.HireHero, (player, goal) => Hired(player, goal).Count());
        Measures(TaskType.UpgradeHero, (player, goal) => Hired(player, goal).Select(hero => hero.CurrentLevel).DefaultIfEmpty().Max());
        Measures(TaskType.EquipHero, (player, goal) => Hired(player, goal).Count(hero => player.GetHeroEquipped(hero).Count > 0));
        Measures(TaskType.UnlockHeroCount, (player, _) => player.DetailData.HeroInfos.Count);
        Measures(AchieveIDs.HeroHireCount, player => Hired(player, default).Count());
    }

    static IEnumerable<HeroInfo> Hired(Player player, Goal goal) =>
        player.DetailData.HeroInfos.Where(hero => hero.State != HeroState.UnHired && goal.Means(hero.DataID));
}

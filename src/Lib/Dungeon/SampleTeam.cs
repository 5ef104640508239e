namespace Morvex.Lib;

/// Heroes for pictures, tours and tests of the dungeon.
public static class SampleTeam
{
    /// Soul equipment for the first heroes of the table, with these skills.
    public static List<SoulEquipInfo> Souls(int count, params int[] skills) =>
        [.. ConfigCache.HeroSourceArray.Take(count).Select(hero => new SoulEquipInfo { HeroID = hero.SourceID, SoulSourceID = hero.SoulEquipID, SkillIDs = [.. skills] })];
}

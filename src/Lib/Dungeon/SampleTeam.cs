namespace Morvex.Lib;

/// <summary>Heroes for pictures, tours and tests of the dungeon.</summary>
public static class SampleTeam
{
    /// <summary>Soul equipment for the first heroes of the table.</summary>
    public static List<SoulEquipInfo> Souls(int count) =>
        [
            .. ConfigCache
                .HeroSourceArray.Take(count)
                .Select(hero => new SoulEquipInfo { HeroID = hero.SourceID, SoulSourceID = hero.SoulEquipID }),
        ];

    /// <summary>A common item of this tier for each of the hero's slots, always of the first type that fits there.</summary>
    public static List<EquipmentInfo> Gear(HeroSource hero, int tier, GamerDetailData owner)
    {
        List<EquipmentInfo> gear = [];
        for (int slot = 0; hero.GetSlotHobbyData(slot) is [var liked, ..]; slot++)
        {
            var piece = ConfigCache
                .EquipmentConfig.Equipments.Where(row => row.Type == liked.Equipment)
                .OrderBy(row => row.Level)
                .ElementAt(tier - 1);
            gear.Add(
                new()
                {
                    UID = ++owner.LastEquipGenerateID,
                    DataID = piece.SourceID,
                    EquippedHeroID = hero.SourceID,
                    EquippedSlotIndex = slot,
                }
            );
        }
        return gear;
    }
}

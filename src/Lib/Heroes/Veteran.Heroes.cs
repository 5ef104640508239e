namespace Morvex.Lib;

public static partial class Veteran
{
    /// <summary>Fills the hero's first slots with the type that the hero likes best there and a level that fits.</summary>
    public static void Dress(PlayerRecords records, HeroInfo hero, int slots = GlobalVar.HeroEquipmentSlotCount)
    {
        for (int slot = 0; slot < slots; slot++)
        {
            var type = hero.Source!.GetSlotHobbyData(slot)!.MinBy(liking => liking.Hobby)!.Equipment;
            var goods = ConfigCache.EquipmentConfig.GetSources([type]).MinBy(row => Math.Abs(row.Level - hero.CurrentLevel))!;
            records.Equipments.Add(
                new()
                {
                    UID = ++records.Detail.LastEquipGenerateID,
                    DataID = goods.SourceID,
                    eQuality = (Quality)((hero.DataID + slot) % 4),
                    EquippedHeroID = hero.DataID,
                    EquippedSlotIndex = slot,
                }
            );
        }
    }
}

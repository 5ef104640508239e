/*
 * Brings the unlock rules of skins and furniture into one form, from which Caption and Hint build
 * their texts. Of fills the record, and Type then decides how Building and Level are to be read.
 */
namespace Morvex;

/// <summary>What unlocks a design, in words.</summary>
readonly record struct FurnitureLock(ISource? Design, SourceUnlockType Type, int Building, int Level)
{
    /// <summary>
    /// Level is a building's level if Type is ByBuilding, and for other furniture the keeper's
    /// level, with Building 0. The arm for buildings must therefore come before the general one.
    /// </summary>
    public static FurnitureLock Of(ISource? design) =>
        design switch
        {
            ShopAvatarSource skin => new(skin, skin.Unlock.Type, skin.Unlock.TargetID, skin.Unlock.TargetRequire),
            IFurnitureSource { UnlockType: SourceUnlockType.ByBuilding } row => new(
                row,
                row.UnlockType,
                row.UnlockByBuildingID,
                row.UnlockByBuildingLevel
            ),
            IFurnitureSource row => new(row, row.UnlockType, 0, row.UnlockByKeeperLevel),
            _ => default,
        };

    /// <summary>Text below the lock.</summary>
    public string Caption =>
        Type switch
        {
            SourceUnlockType.ByKeeperLevel => MultiStringHelper.Format("NeedShopKeepToLevel", Level + 1),
            SourceUnlockType.ByBuilding => MultiStringHelper.OpenedByBuilding(Building, Level),
            SourceUnlockType.ByEquipType => Words("Info_UnlockByBlueprint"),
            _ => "",
        };

    /// <summary>Says how to get the design when the player clicks it.</summary>
    public string Hint =>
        Type switch
        {
            SourceUnlockType.ByEquipType => Words("Info_UnlockByBlueprint"),
            SourceUnlockType.ByKeeperLevel => MultiStringHelper.Format("UnlockAtKeeperLevelB", Level + 1),
            SourceUnlockType.ByBuilding when Design is ResourceBinSource => MultiStringHelper.Format(
                "Info_UnlockByTownEvent",
                MultiStringHelper.BuildingName(Building)
            ),
            _ => "",
        };
}

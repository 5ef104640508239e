/*
 * Finds the building of a hero's event and shows its icon, or the icon of its group if it has one.
 * InitTownHeroStatus stores both for Go, which visits the group or the single building after the
 * player confirms.
 */
namespace Morvex;

/// <summary>In the hero list, shows the building whose event a hero is away for. A tap leads there.</summary>
public sealed class HeroListStatusTown : Component
{
    const int Hall = 1;

    public Image TownIcon;

    int townBuildingID = Hall;
    BuildingGroup? group;

    public void InitTownHeroStatus(int heroID)
    {
        // Falls back to the hall if no building matches, so the icon and the tap still have a
        // target.
        townBuildingID = ConfigCache.BuildingSourceArray.GetBySourceID(Me.GetEventBuildingIDByEventHeroID(heroID))?.SourceID ?? Hall;
        group = TownMap.GetGroupData(townBuildingID);
        SystemUIHelper.UpdateSpriteAsync(
            TownIcon,
            group == null ? IconPath.Building(townBuildingID) : IconPath.BuildingGroupIcon(group.Number)
        );
    }

    public void GoToTownEvent() =>
        SystemUIHelper.CreateWarning(Words("Menu_ToTown"), "", false, null, Go, Words("Menu_CloseIt"), Words("Menu_ToTown"));

    void Go()
    {
        if (group == null)
            Building.Visit(townBuildingID);
        else
            Building.VisitGroup(group.Number);
    }
}

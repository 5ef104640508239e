namespace Morvex;

/// <summary>Takes the player from a worker or hero to the building that raises their limit or gives them a bonus.</summary>
static class TownWay
{
    const int TownHall = 1;

    /// <summary>Returns true if the town is unlocked. If not, tells the player so.</summary>
    public static bool IsOpen()
    {
        bool open = Me.BriefData.HasUnlockFeature(Feature.UnlockFixTown);
        if (!open)
            WindowFloatup.Add(Words("TownSystemClosed"));
        return open;
    }

    public static void Go(int building)
    {
        if (IsOpen())
            Building.Visit(building);
    }

    public static void Ask(string question, Action go) =>
        SystemUIHelper.CreateWarning(question, "", false, null, go, Words("Menu_CloseIt"), Words("Menu_ToTown"));

    /// <summary>Offers to go to a building or, if it isn't unlocked yet, to the town hall that unlocks it.</summary>
    public static void Offer(BuildingSource building, string whatFor, Action<int> go)
    {
        string name = MultiStringHelper.BuildingName(building.SourceID);
        if (Me.GetBuildingInfo(building.SourceID) != null)
            Ask(MultiStringHelper.Fill(whatFor, name), () => go(building.SourceID));
        else
            Ask(
                MultiStringHelper.Format(
                    "BLE_UpgradeHallToUnlock",
                    ConfigCache
                        .BuildingSourceArray.GetBySourceID(TownHall)!
                        .LevelThatBrings(GamerCommandType.Unlock_Building, building.SourceID) + 1,
                    name
                ),
                () => go(TownHall)
            );
    }
}

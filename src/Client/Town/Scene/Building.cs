namespace Morvex;

/// <summary>Remembers where the camera goes when the town is shown next. An ID of -1 means nowhere.</summary>
public static class Building
{
    sealed class Wanted
    {
        public int Building = -1,
            Group = -1;
    }

    public static int WanttoGoID
    {
        get => LocalPlayer.ThisRun<Wanted>().Building;
        set => LocalPlayer.ThisRun<Wanted>().Building = value;
    }
    public static int WanttoGoGroupID
    {
        get => LocalPlayer.ThisRun<Wanted>().Group;
        set => LocalPlayer.ThisRun<Wanted>().Group = value;
    }

    /// <summary>Takes the player to a building from any scene, including the town itself.</summary>
    public static void Visit(int buildingID) => Go(buildingID, -1);

    public static void VisitGroup(int groupID) => Go(-1, groupID);

    static void Go(int building, int group)
    {
        (WanttoGoID, WanttoGoGroupID) = (building, group);
        GameController.Instance.ChangeToTownScene();
    }

    public static void ServePendingJumps()
    {
        var (building, group) = (WanttoGoID, WanttoGoGroupID);
        WanttoGoID = WanttoGoGroupID = -1;
        if (building != -1)
            TownMap.GotoNormalBuilding(building);
        if (group != -1)
            TownMap.GotoGroupBuilding(group);
    }
}

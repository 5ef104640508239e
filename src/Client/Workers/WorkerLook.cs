namespace Morvex;

/// <summary>Portraits and descriptions of workers, shared by all lists of them.</summary>
static class WorkerLook
{
    static readonly Color silhouette = new(0, 0, 0, 0.5f);

    public static void Portrait(Image image, int id, bool locked = false) =>
        SystemUIHelper.UpdateSpriteAsync(image, IconPath.GetWorkerListIcon(id), locked ? () => image.Color = silhouette : null);

    public static string Occupation(int id) => ConfigCache.WorkerSourceArray.GetBySourceID(id) is { } row ? Words(row.Occupation) : "";

    /// <summary>Names the building that unlocks a worker.</summary>
    public static string WayTo(WorkerSource row) =>
        row.LevelInfo is [{ UnlockBuildingType: not 0 } first, ..]
            ? MultiStringHelper.Format("XlevelWorker", MultiStringHelper.BuildingName(first.UnlockBuildingType), first.UnlockBuildingLevel)
            : Words("Hero_Unknown");
}

/// <summary>The three talent groups of workers, defined by the craft points that their second level brings.</summary>
public readonly record struct CraftGroups(int Least, int Middle, int Most)
{
    public static int PointsOf(WorkerSource row) => row.LevelInfo.ElementAtOrDefault(1)?.CraftPoints ?? 0;

    public static CraftGroups Of(WorkerSource[] rows)
    {
        int[] points = Array.ConvertAll(rows, PointsOf);
        var (least, most) = (points.Min(), points.Max());
        return new(least, Array.Find(points, value => value > least && value < most), most);
    }

    /// <summary>Returns the worker's talent group, from 1 (fewest points) to 3 (most).</summary>
    public int GroupOf(WorkerSource row) =>
        PointsOf(row) == Most ? 3
        : PointsOf(row) == Middle ? 2
        : 1;
}

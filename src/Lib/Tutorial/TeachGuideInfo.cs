/*
 * Tracks a player's progress in a guide as one flag per step, and finds steps in the guide's table
 * row. The row is looked up by SourceID on first use and then kept, so SourceID must be set before
 * MyGuideSource is read. A failed lookup isn't kept and is tried again.
 */
namespace Morvex.Lib;

/// <summary>The player's progress in a guide.</summary>
[ProtoContract]
public class TeachGuideInfo
{
    TeachGuideSource? source;

    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public List<bool> StepDone { get; set; } = [];

    public void InitTeachGuideInfo(int gid)
    {
        SourceID = gid;
        // Needs SourceID from the line above. An unknown guide gets an empty list.
        StepDone = [.. new bool[MyGuideSource?.TeachStepDataList.Length ?? 0]];
    }

    /// <summary>All guides as completed, for sample players who need none.</summary>
    public static List<TeachGuideInfo> AllDone() =>
        [
            .. ConfigCache.TeachGuideSourceArray.Select(static guide => new TeachGuideInfo
            {
                SourceID = guide.SourceID,
                StepDone = [.. guide.TeachStepDataList.Select(static _ => true)],
            }),
        ];

    public TeachGuideSource? MyGuideSource => source ??= ConfigCache.TeachGuideSourceArray.GetBySourceID(SourceID);

    public void ResetSteps() => StepDone = [.. new bool[StepDone.Count]];

    /// <summary>
    /// Without the count check, an empty list would pass as done.
    /// </summary>
    public bool isGuideDone => StepDone.Count > 0 && !StepDone.Contains(false);

    public TeachStepData? GetStepData(int index) => MyGuideSource?.TeachStepDataList.ElementAtOrDefault(index);

    /// <summary>
    /// Compares references, so a copy of a step gives -1.
    /// </summary>
    public int GetStepIndex(TeachStepData step) => Array.IndexOf(MyGuideSource?.TeachStepDataList ?? [], step);

    public bool ContainUnit(string unitName, int subID, out TeachStepData? step) =>
        (step = Array.Find(MyGuideSource?.TeachStepDataList ?? [], data => data.TouchItemName == unitName && data.TouchItemID == subID))
        != null;
}

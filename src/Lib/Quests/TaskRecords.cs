namespace Morvex.Lib;

/// A countable task.
public interface ITask
{
    TaskType GetTaskType();
    int GetTaskParam1();
    int GetTaskParam2();
    int GetTaskParam3();
    int GetTaskTarget();
    int Progress { get; set; }
}

/// The player's record of one task of any group.
[ProtoContract]
public sealed partial class TaskInfo
{
    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public int Progress { get; set; }

    [ProtoMember(3)]
    public TaskGroup GroupType { get; set; }

    [ProtoMember(4)]
    public bool HaveGetRewards { get; set; }

    [ProtoMember(5)]
    public bool HaveRead { get; set; }

    [ProtoMember(6)]
    public DateTime EndTime { get; set; }

    /// Position within the set; week challenges are addressed by it.
    [ProtoMember(7)]
    public int SubIndex { get; set; }
}

/// The player's record of one set of tasks.
[ProtoContract]
public sealed partial class GroupTaskInfo
{
    [ProtoMember(1)]
    public DateTime TaskEndDate { get; set; }

    [ProtoMember(2)]
    public TaskGroup TaskGroupType { get; set; }

    [ProtoMember(3)]
    public GamerCommand? Reward { get; set; }

    [ProtoMember(4)]
    public List<int> TaskIDList { get; set; } = [];

    [ProtoMember(5)]
    public bool HaveGetRewards { get; set; }

    /// Single tasks renewed in this set so far.
    [ProtoMember(6)]
    public int mParam1 { get; set; }

    /// Changes of the weekly set's reward so far.
    [ProtoMember(7)]
    public int mParam2 { get; set; }
}

/// The player's record of one achievement.
[ProtoContract]
public sealed class AchieveInfo
{
    AchieveSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public int CurProgress { get; set; }

    [ProtoMember(3)]
    public DateTime AchieveDate { get; set; }

    /// Steps reached, and steps whose reward was taken.
    [ProtoMember(4)]
    public int Step { get; set; }

    [ProtoMember(5)]
    public int RewardStep { get; set; }

    public AchieveSource? Source => source ??= ConfigCache.AchieveSourceArray.GetBySourceID(DataID);
}

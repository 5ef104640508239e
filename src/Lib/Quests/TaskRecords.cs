namespace Morvex.Lib;

/// <summary>A task whose progress is counted.</summary>
public interface ITask
{
    TaskType GetTaskType();
    int GetTaskParam1();
    int GetTaskParam2();
    int GetTaskParam3();
    int GetTaskTarget();
    int Progress { get; set; }
}

/// <summary>The player's record of one task of any group.</summary>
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

    /// <summary>Index within the set. Messages refer to week challenges by this index.</summary>
    [ProtoMember(7)]
    public int SubIndex { get; set; }
}

/// <summary>The player's record of one set of tasks.</summary>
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

    /// <summary>How many single tasks of this set were replaced so far.</summary>
    [ProtoMember(6)]
    public int mParam1 { get; set; }

    /// <summary>How many times the weekly set's reward was changed so far.</summary>
    [ProtoMember(7)]
    public int mParam2 { get; set; }
}

/// <summary>The player's record of one achievement.</summary>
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

    /// <summary>Number of steps reached. <see cref="RewardStep"/> is the number whose reward was claimed.</summary>
    [ProtoMember(4)]
    public int Step { get; set; }

    [ProtoMember(5)]
    public int RewardStep { get; set; }

    public AchieveSource? Source => source ??= ConfigCache.AchieveSourceArray.GetBySourceID(DataID);
}

namespace Morvex.Lib;

/// <summary>What the task rows of every group have in common.</summary>
public abstract class CountedTaskSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int RequireShopkeeperLevel { get; set; }
    public TaskType Type { get; set; }
    public int Param1 { get; set; }
    public int Param2 { get; set; }
    public int Param3 { get; set; }
    public GamerCommand[] RewardItems { get; set; } = [];
    public string TargetDescription { get; set; } = "";
    public int TargetCount { get; set; }
    public int SourceVersion { get; set; }
}

/// <summary>A main task. NextID links them to a chain that starts at id 1. Rows outside the chain aren't used yet.</summary>
[Texts<TaskDescInfoSource>("maintask_{0}")]
public sealed class TaskSource : CountedTaskSource
{
    [Ref<TalkSource>]
    public int DialogID { get; set; }

    [Ref<TeachGuideSource>]
    public int TeachGuideSourceID { get; set; }
    public Feature UnlockGameLockerID { get; set; }

    [Ref<TaskSource>]
    public int NextID { get; set; }

    public static TaskSource? BeginTask => ConfigCache.TaskSourceArray.GetBySourceID(1);
    public static TaskSource? EndTask => Chain.LastOrDefault();

    /// <summary>The main tasks in the order in which the player gets them. Stops even if the table contains a loop.</summary>
    public static IEnumerable<TaskSource> Chain
    {
        get
        {
            var row = BeginTask;
            for (
                int i = 0;
                i < ConfigCache.TaskSourceArray.Length && row != null;
                i++, row = ConfigCache.TaskSourceArray.GetBySourceID(row.NextID)
            )
                yield return row;
        }
    }
}

[Texts<TaskDescInfoSource>("dailytask_{0}")]
public sealed class DailyTaskSource : CountedTaskSource
{
    public int TaskLevel { get; set; }
    public bool Faketask { get; set; }
}

[Texts<TaskDescInfoSource>("towntask_{0}")]
public sealed class TownTaskSource : CountedTaskSource
{
    public int TaskLevel { get; set; }
}

[Texts<TaskDescInfoSource>("weektask_{0}")]
public sealed class WeekTaskSource : CountedTaskSource
{
    public int TaskLevel { get; set; }
}

public sealed class DailyTaskConfig
{
    public DailyTaskSource[] Tasks { get; set; } = [];
    public DailyTaskRandomData[] RandomDatas { get; set; } = [];
    public GetNewTaskCostList[] RefreshCosts { get; set; } = [];
}

/// <summary>How many daily tasks of each difficulty a player of these levels gets.</summary>
public sealed class DailyTaskRandomData
{
    public int LevelMin { get; set; }
    public int LevelMax { get; set; }
    public int Star_1 { get; set; }
    public int Star_2 { get; set; }
    public int Star_3 { get; set; }
}

public sealed class WeekTaskConfig
{
    public WeekTaskSource[] Tasks { get; set; } = [];
    public GamerCommand[] WeekRewards { get; set; } = [];
    public GetNewTaskCostList[] RefreshRewardCosts { get; set; } = [];
    public GetNewTaskCostList[] RefreshTaskCosts { get; set; } = [];
}

/// <summary>The gem price of replacing a task or reward, valid from the replacement with the number `GetTimes` on.</summary>
public sealed class GetNewTaskCostList
{
    const int PriceWithoutRows = 5;

    public int GetTimes { get; set; }
    public int NeedCost { get; set; }

    /// <summary>The price after `done` replacements: that of the last row that applies, or else of the last row.</summary>
    public static int Price(GetNewTaskCostList[] rows, int done) =>
        (Array.FindLast(rows, row => row.GetTimes <= done + 1) ?? rows.LastOrDefault())?.NeedCost ?? PriceWithoutRows;
}

public sealed class WeekChallengeConfig
{
    public WeekChallengeSource[] Tasks { get; set; } = [];
    public GetNewTaskCostList[] RefreshTaskCosts { get; set; } = [];
    public int AllDoneGiveBadge { get; set; }
    public int War { get; set; }
    public int StoreOrder { get; set; }
    public int FirmQuest { get; set; }
    public int LegionOrder { get; set; }
    public int Login { get; set; }
    public int Lottery { get; set; }
    public int ShopExciting { get; set; }
    public int Bank { get; set; }
    public int Sell { get; set; }
    public int CostNormalResource { get; set; }
    public int RareEquipment { get; set; }
    public int HeroQuest { get; set; }
    public int WeekTaskMax { get; set; }
    public int StartDay { get; set; }
}

[Texts<TaskDescInfoSource>("challenge_{0}")]
public sealed class WeekChallengeSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public bool FakeTask { get; set; }
    public TaskType Type { get; set; }
    public int Param1 { get; set; }
    public int Param2 { get; set; }
    public int Param3 { get; set; }
    public int TargetCount { get; set; }
    public int BadgeGive { get; set; }
    public TaskRandType RandType { get; set; }
    public int NeedPlayerLevel { get; set; }
    public int TaskLevel { get; set; }
    public int SourceVersion { get; set; }
}

public sealed class AchieveSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public AchieveStepData[] StepData { get; set; } = [];
    public string Name_EN { get; set; } = "";
    public string Name_CN { get; set; } = "";
    public string Name_TW { get; set; } = "";

    /// <summary>{0} is the target of the step shown.</summary>
    public string DESC_EN { get; set; } = "";
    public string DESC_CN { get; set; } = "";
    public string DESC_TW { get; set; } = "";
    public AchieveType Type { get; set; }
    public int Condition { get; set; }
    public int SourceVersion { get; set; }
}

public sealed class AchieveStepData
{
    public long Target { get; set; }
    public int Exp { get; set; }
}

public sealed class TaskDescInfoSource : TextSource;

/*
 * Turns task and quest steps into `mission` reports. OnTaskBegin and OnTaskSucceed, which Init
 * subscribes, join id and name and pick a method by task group; that method puts a prefix such as
 * `Daily:` in front and passes the text to Mission. Failures and quests don't come through these
 * two: the public methods for them take a finished mission text. The prefix keeps missions of
 * different groups apart when their ids and names are the same.
 */
namespace Morvex;

/// <summary>Reports about tasks and quests. A mission is named by its id and name, as in "12.Open the shop".</summary>
public static partial class StatisticsMgr
{
    static void Mission(string step, string mission) => Service?.Report("mission", step, ("Mission", mission));

    static void MissionFailed(string mission, string cause) => Service?.Report("mission", "failed", ("Mission", mission), ("Cause", cause));

    /// <summary>Called through Gamer's task delegates; see <see cref="Init"/>.</summary>
    static void OnTaskBegin(TaskGroup group, int id, string name)
    {
        string mission = $"{id}.{name}";
        // A group outside these four is not reported when it begins, although OnTaskSucceed does
        // report its completion.
        if (group == TaskGroup.MainTask)
            OnMainTaskBegin(mission);
        else if (group == TaskGroup.DailyTask)
            OnDailyTaskBegin(mission);
        else if (group == TaskGroup.WeekTask)
            OnWeekTaskBegin(mission);
        else if (group == TaskGroup.TownTask)
            OnTownTaskBegin(mission);
    }

    static void OnTaskSucceed(TaskGroup group, int id, string name)
    {
        // Task 12, "Open the shop", in the daily group becomes "12.Open the shop" here and
        // "Daily:12.Open the shop" in the report.
        string mission = $"{id}.{name}";
        if (group == TaskGroup.MainTask)
            OnMainTaskSucceed(mission);
        else if (group == TaskGroup.DailyTask)
            OnDailyTaskSucceed(mission);
        else if (group == TaskGroup.WeekTask)
            OnWeekTaskSucceed(mission);
        else if (group == TaskGroup.TownTask)
            OnTownTaskSucceed(mission);
        else
            OnChallangeTaskDone(mission);
    }

    public static void OnMainTaskBegin(string mission) => Mission("begun", $"MainTask:{mission}");

    public static void OnMainTaskSucceed(string mission) => Mission("completed", $"MainTask:{mission}");

    public static void OnMainTaskFailed(string mission, string cause) => MissionFailed($"MainTask:{mission}", cause);

    public static void OnDailyTaskBegin(string mission) => Mission("begun", $"Daily:{mission}");

    public static void OnDailyTaskSucceed(string mission) => Mission("completed", $"Daily:{mission}");

    public static void OnDailyTaskFailed(string mission, string cause) => MissionFailed($"Daily:{mission}", cause);

    public static void OnWeekTaskBegin(string mission) => Mission("begun", $"Week:{mission}");

    public static void OnWeekTaskSucceed(string mission) => Mission("completed", $"Week:{mission}");

    public static void OnWeekTaskFailed(string mission, string cause) => MissionFailed($"Week:{mission}", cause);

    public static void OnTownTaskBegin(string mission) => Mission("begun", $"Town:{mission}");

    public static void OnTownTaskSucceed(string mission) => Mission("completed", $"Town:{mission}");

    public static void OnTownTaskFailed(string mission, string cause) => MissionFailed($"Town:{mission}", cause);

    public static void OnQuestBegin(string mission) => Mission("begun", $"Quest:{mission}");

    public static void OnQuestSucceed(string mission) => Mission("completed", $"Quest:{mission}");

    /// <summary>
    /// Takes no cause, but the fact is still sent, so that failed missions share the same keys.
    /// </summary>
    public static void OnQuestFailed(string mission) => MissionFailed($"Quest:{mission}", "");

    /// <summary>
    /// Also receives completed tasks whose group isn't main, daily, week or town, so a new
    /// TaskGroup member lands here unless OnTaskSucceed gets a branch for it.
    /// </summary>
    public static void OnChallangeTaskDone(string mission) => Mission("completed", $"WeekChallenge:{mission}");
}

namespace Morvex;

/// Tasks and quests. A mission is named by its number and its row, as in "12.Open the shop".
public static partial class StatisticsMgr
{
    static void Mission(string step, string mission) => Service?.Report("mission", step, ("Mission", mission));
    static void MissionFailed(string mission, string cause) => Service?.Report("mission", "failed", ("Mission", mission), ("Cause", cause));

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
    public static void OnQuestFailed(string mission) => MissionFailed($"Quest:{mission}", "");
    public static void OnChallangeTaskDone(string mission) => Mission("completed", $"WeekChallenge:{mission}");
}

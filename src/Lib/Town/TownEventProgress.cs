namespace Morvex.Lib;

public sealed partial class TownEventInfo
{
    TownEventSource? source;

    public TownEventSource? Source => source ??= ConfigCache.TownEventSourceArray.GetBySourceID(TownEventSourceID);

    public bool IsSatify => Progresses.All(progress => progress.IsSatisfied);
    public bool IsDynamicEvent => !string.IsNullOrEmpty(Source?.DynamicTriggerPrefab);
    public bool HasBegin => Progresses.Any(progress => !progress.IsDefault);

    public TownEventObjectiveProgress? GetProgress(int index) => index >= 0 && index < Progresses.Count ? Progresses[index] : null;

    /// Joins each objective of the row with its progress; missing ones begin here.
    public void Init()
    {
        for (int i = Progresses.Count; i < (Source?.Objectives.Length ?? 0); i++)
            Progresses.Add(TownEventObjectiveProgress.Fresh());
        Refresh();
    }

    /// Joins the objectives with what progress there is.
    public void Refresh()
    {
        for (int i = 0; i < Math.Min(Progresses.Count, Source?.Objectives.Length ?? 0); i++)
            Progresses[i].Objective = Source!.Objectives[i];
    }
}

public sealed partial class TownEventObjectiveProgress
{
    /// What it counts towards; not sent.
    public TownEventObjective? Objective { get; set; }

    public static TownEventObjectiveProgress Fresh() => new() { _Params = [0, 0, 0], _strParams = ["", "", ""] };

    /// For the heroes of a quest, who rest as long as they were out.
    public TimeSpan RestLeft => TimeSpan.FromSeconds(Objective!.Duration) - TeamRules.RestedSince(HeroQuestEndDateTime);

    public bool IsSatisfied =>
        Objective?.Type == TownEventObjectiveType.HeroQuest_Number_Power_Duration
            ? HeroQuestEndDateTime <= SystemClock.UtcNow
            : InvestCount >= (Objective?.Amount ?? 0);
}

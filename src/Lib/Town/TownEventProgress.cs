namespace Morvex.Lib;

public sealed partial class TownEventInfo
{
    TownEventSource? source;

    public TownEventSource? Source => source ??= ConfigCache.TownEventSourceArray.GetBySourceID(TownEventSourceID);

    public bool IsSatify => Progresses.All(progress => progress.IsSatisfied);
    public bool IsDynamicEvent => !string.IsNullOrEmpty(Source?.DynamicTriggerPrefab);
    public bool HasBegin => Progresses.Any(progress => !progress.IsDefault);

    public TownEventObjectiveProgress? GetProgress(int index) => index >= 0 && index < Progresses.Count ? Progresses[index] : null;

    /// <summary>Links each progress to its objective in the row, and starts those that are missing.</summary>
    public void Init()
    {
        for (int i = Progresses.Count; i < (Source?.Objectives.Length ?? 0); i++)
            Progresses.Add(TownEventObjectiveProgress.Fresh());
        Refresh();
    }

    /// <summary>Links the existing progress to the objectives, without starting new ones.</summary>
    public void Refresh()
    {
        for (int i = 0; i < Math.Min(Progresses.Count, Source?.Objectives.Length ?? 0); i++)
            Progresses[i].Objective = Source!.Objectives[i];
    }
}

public sealed partial class TownEventObjectiveProgress
{
    /// <summary>The objective that this progress belongs to. Not sent.</summary>
    public TownEventObjective? Objective { get; set; }

    public static TownEventObjectiveProgress Fresh() => new() { _Params = [0, 0, 0], _strParams = ["", "", ""] };

    /// <summary>How much longer the heroes of a quest must rest. In total, they rest for as long as the quest took.</summary>
    public TimeSpan RestLeft => TimeSpan.FromSeconds(Objective!.Duration) - TeamRules.RestedSince(HeroQuestEndDateTime);

    public bool IsSatisfied =>
        Objective?.Type == TownEventObjectiveType.HeroQuest_Number_Power_Duration
            ? HeroQuestEndDateTime <= SystemClock.UtcNow
            : InvestCount >= (Objective?.Amount ?? 0);
}

namespace Morvex.Lib;

/// <summary>The sign-in calendar: six weeks of seven days, Sunday first.</summary>
public sealed class SignInRewardsSource : ISource
{
    public const int RewardsCount = 42;

    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public GamerCommand[] Rewards { get; set; } = [];
    public int SourceVersion { get; set; }

    public static GamerCommand? GetRewardByDate(DateTime day) =>
        GetRewardByIndex((int)SignInRules.FirstOfMonth(day).DayOfWeek + day.Day - 1);

    public static GamerCommand? GetRewardByIndex(int index) => ConfigCache.src_SignInRewards?.Rewards.ElementAtOrDefault(index);
}

/// <summary>The rewards of a month, one for each of <see cref="SignInRules.Thresholds"/>. The id is the month.</summary>
public sealed class MonthRewardsSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public GamerCommand[] RewardItems { get; set; } = [];
    public int SourceVersion { get; set; }
}

public sealed class ContinueRewardsSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public GamerCommand[] RewardItems { get; set; } = [];
    public DateTime StartDateTime { get; set; }
    public DateTime EndDateTime { get; set; }
    public int SourceVersion { get; set; }
}

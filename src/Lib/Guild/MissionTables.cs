namespace Morvex.Lib;

public sealed class FirmMissionConfig
{
    public FirmMissionSource[] Missions { get; set; } = [];
    public int ChangePreparingHeroCostCurrency { get; set; }
    public int ReinforceLimitDefault { get; set; }
    public double BeginDeadlineInHours { get; set; }
    public int StartOffHeroCount { get; set; }

    /// <summary>These four control how the team's power affects the chances of the three outcomes.</summary>
    public double NarrowVictoryParamCompress { get; set; }
    public double NarrowVictoryParamAdjust { get; set; }
    public double PerfectWinParamCompress { get; set; }
    public double PerfectWinParamAdjust { get; set; }

    /// <summary>Reward factors of the three outcomes.</summary>
    public double NarrowVictoryParamResult { get; set; }
    public double CompleteWinParamResult { get; set; }
    public double PerfectWinParamResult { get; set; }

    /// <summary>Reward factors, depending on when a hero joined.</summary>
    public double DispatchTimePointParamStartOff { get; set; }
    public double DispatchTimePointParamFirstReinforce { get; set; }
    public double DispatchTimePointParamSecondReinforce { get; set; }
    public double DispatchTimePointParamThirdReinforce { get; set; }

    /// <summary>Length and start of the three reinforcement windows, as fractions of the mission's duration.</summary>
    public double ReinforceEnableDuration { get; set; }
    public double FirstReinforceBeginTimeParam { get; set; }
    public double SecondReinforceBeginTimeParam { get; set; }
    public double ThirdReinforceBeginTimeParam { get; set; }
    public double ReinforceRecommendHeroReduceTimeParam { get; set; }
    public double ReinforceNotRecommendHeroReduceTimeParam { get; set; }

    /// <summary>Coins per point of a hero's power.</summary>
    public double CoinRewardParam { get; set; }
    public int BuyReinforceRewardCredit { get; set; }
    public int BuyReinforceCostCurrency { get; set; }
    public int ReinforceLimit { get; set; }
    public float Exp_MemberCountParam { get; set; }
    public int CreateTimeOffsetHours { get; set; }
    public int CreateTimeOffsetMinutes { get; set; }
}

[Texts<FirmMissionDescInfoSource>("MissionName_{0}")]
[Texts<FirmMissionDescInfoSource>("Desc_{0}")]
public sealed class FirmMissionSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string Description { get; set; } = "";

    [Ref<HeroSource>]
    public int[] RecommendHeroIDs { get; set; } = [];
    public int RewardHeroExpBaseVal { get; set; }
    public int RewardCreditBaseVal { get; set; }
    public int RewardFirmExp { get; set; }

    /// <summary>Seconds from departure to the end.</summary>
    public int Duration { get; set; }
    public int RecommendTeamForce { get; set; }
    public int HeroForceMinRequirement { get; set; }
    public int FirmLevelMinRequirement { get; set; }
    public int FirmLevelMaxRequirement { get; set; }
    public int ReinforceReducetimeBaseVal { get; set; }
    public int EachRecommendHeroRewardCredit { get; set; }

    /// <summary>Everyone gets `EarlyCompleteFirstRewardCredit` if at least this many seconds were saved. The second limit is lower.</summary>
    public int EarlyCompleteFirstRewardLimitSeconds { get; set; }
    public int EarlyCompleteFirstRewardCredit { get; set; }
    public int EarlyCompleteSecondRewardLimitSeconds { get; set; }
    public int EarlyCompleteSecondRewardCredit { get; set; }
    public int SourceVersion { get; set; }
}

public sealed class FirmMissionDescInfoSource : TextSource;

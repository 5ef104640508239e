namespace Morvex.Lib;

public sealed class QuestConfig
{
    public QuestSource[] Quests { get; set; } = [];
    public QuestRewardData RewardParam { get; set; } = new();
    public float FailExpParam { get; set; }
    public float HurtExpParam { get; set; }
    public float BossRewardValueAdd { get; set; }
    public float BossExpParam { get; set; }
    public float BossFightValueAdd { get; set; }

    /// <summary>Team size, depending on the highest hero level.</summary>
    public QuestTeamCountData[] TeamCountData { get; set; } = [];
    public TeamMemberPowerBuffer[] TeamMemberPowerBufferList { get; set; } = [];

    /// <summary>The tiers of success. Entry 0 is not used.</summary>
    public TeamPowerToSuccess[] TeamPowerToSuccessList { get; set; } = [];
    public float TimeParam { get; set; }
    public float TimeGemDisCountParam { get; set; }
    public float TimeGemBaseParam { get; set; }
    public float HeroCureTimeParam { get; set; }
    public float HeroCureGemDiscountParam { get; set; }
    public float HeroCureGemBaseParam { get; set; }
    public float TotalHeroCureDiscount { get; set; }
}

[Texts<TheNameSource>("QuestMapName_{0}")]
public sealed class QuestSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [Ref<SpecialResourceSource>]
    public int SpecialResourceID { get; set; }
    public QuestStageSourceEntity[] StageInfos { get; set; } = [];
    public int CurrentZoneLevel { get; set; }
    public int QuestZoneID { get; set; }
    public int InnLevelToUnlock { get; set; }

    /// <summary>Keeper level and coins required for the inn upgrade that unlocks this quest.</summary>
    public int RequireKeeperLevel { get; set; }
    public int UnlockCoin { get; set; }
    public int SourceVersion { get; set; }
}

public sealed class QuestStageSourceEntity : ISourceEntity
{
    public int MinProductionCount { get; set; }
    public int MaxProductionCount { get; set; }

    /// <summary>Runs before the boss shows up.</summary>
    public int ThroughCount { get; set; }
    public int ExploreSeconds { get; set; }
    public int RequirePower { get; set; }
    public int BaseExp { get; set; }
    public int Bosscoin { get; set; }

    /// <summary>Lottery coins for the boss; never fewer than three.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public int BossReward => Math.Max(3, Bosscoin);

    public string Serialize() =>
        $"{MinProductionCount}${MaxProductionCount}${ThroughCount}${ExploreSeconds}${RequirePower}${BaseExp}${Bosscoin}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        (MinProductionCount, MaxProductionCount, ThroughCount) = (text.Int(0), text.Int(1), text.Int(2));
        (ExploreSeconds, RequirePower, BaseExp, Bosscoin) = (text.Int(3), text.Int(4), text.Int(5), text.Int(6));
    }
}

public sealed class QuestRewardData
{
    public int QuestZoneDT_Low { get; set; }
    public int QuestZoneDT_High { get; set; }
    public float QualityCommonParam { get; set; }
    public float QualityGoodParam { get; set; }
    public float QualityGreatParam { get; set; }
    public float QualityEpicParam { get; set; }
    public float QualityLegendaryParam { get; set; }
    public float QualityMythicalParam { get; set; }
    public float CoinParamBase { get; set; }
    public float CoinParamZoneEf { get; set; }
}

public sealed class QuestTeamCountData
{
    public int Count { get; set; }
    public int NeedLevel { get; set; }
    public float BufferValue { get; set; }
}

/// <summary>The power factor of a team with exactly this many members.</summary>
public sealed class TeamMemberPowerBuffer
{
    public int MemberCount { get; set; }
    public float BufferParam { get; set; }
}

/// <summary>A tier of success. Its limits are multiples of the power that the quest requires.</summary>
public sealed class TeamPowerToSuccess
{
    public float power_multiple_low { get; set; }
    public float power_multiple_high { get; set; }
    public float success_mutiple { get; set; }
}

/// <summary>Prices of the quest slots: the id counts them from 1.</summary>
public sealed class QuestQueueUnlockSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int NeedLevel { get; set; }
    public int Coin { get; set; }
    public int Currency { get; set; }

    /// <summary>Gems to make a slot a senior one. For this price, the id is the number of senior slots including the new one.</summary>
    public int UpgradeCostGem { get; set; }
    public int SourceVersion { get; set; }
}

/// <summary>The price of one more team preset. `SlotCount` is the number of presets including the new one.</summary>
public sealed class TeamSlotPriceSource
{
    [RowID]
    public int SlotCount { get; set; }
    public int CostGem { get; set; }
}

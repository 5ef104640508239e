namespace Morvex.Lib;

/// <summary>The rules of the raids, their enemies and events.</summary>
public sealed class EvilWarConfig
{
    public EvilWarSource[] Evils { get; set; } = [];

    /// <summary>One row per battle level.</summary>
    public EvilWarData[] WarDatas { get; set; } = [];
    public EvilWarSubmitItemData[] SubmitItemDatas { get; set; } = [];
    public EvilWarRewardDesign[] SubmitRewardDesignList { get; set; } = [];
    public EvilWarRewardDesign[] BattleRewardDesignList { get; set; } = [];
    public int PrepareSec { get; set; }
    public int BattleSec { get; set; }
    public float EvilForceDenyRate { get; set; }
    public float EvilForceAdjustRate { get; set; }
    public float BattleTimeDenyRate { get; set; }
    public float BattleFailReduceStrengthPercent { get; set; }

    /// <summary>Extra daily players to assume when the number of enemies is calculated, so that small servers get a proper raid.</summary>
    public int FAKE_DAU { get; set; }
    public float PrepareTimeRate { get; set; }
    public int PrepareSubmitItemOnceCount { get; set; }
    public float PrepareReduceEnemyPercent { get; set; }
    public float PrepareSuccessReduceEnemyPercent { get; set; }
    public int StartDay { get; set; }
    public int StartMinitue { get; set; }
    public int PrepareGetSupportForce { get; set; }
    public float LegionForceCtrlParam { get; set; }
    public int TwoEvilwarDeltaHours { get; set; }
    public int Prepare2BattleSec { get; set; }
    public int LegionForceLimitL { get; set; }
    public int LegionForceLimitH { get; set; }
    public int LegionForceWeightFix { get; set; }
    public float LegionSelectParam { get; set; }
    public int CountOnlineNeedExp { get; set; }
}

[Texts<LegionDescInfoSource>("EnemyName_{0}")]
public sealed class EvilWarSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [Asset]
    public string Icon { get; set; } = "";
    public int SourceVersion { get; set; }
}

/// <summary>What a battle of this level requires and gives.</summary>
public sealed class EvilWarData
{
    public int EvilWarLevel { get; set; }
    public int TeamPower { get; set; }
    public int EnemyCount { get; set; }
    public int Contribution { get; set; }
    public int Exp { get; set; }
    public int CostTime { get; set; }
}

/// <summary>
/// How to pick one item that the faction asks for before the battle. Its levels are relative to the best that players can make.
/// Percent is its share of all items.
/// </summary>
public sealed class EvilWarSubmitItemData
{
    public int Index { get; set; }
    public int Level_L { get; set; }
    public int Level_H { get; set; }
    public float Percent { get; set; }
    public int Contribution { get; set; }
    public int StrengthAdd { get; set; }
    public int PriceRateL { get; set; }
    public int PriceRateH { get; set; }
}

public sealed class EvilWarRewardDesign
{
    public GamerCommand? Reward { get; set; }
    public int NeedValue { get; set; }
}

/// <summary>An event that changes the battles of a raid and favours some heroes.</summary>
[ProtoContract]
[Texts<EvilwarEventDescSource>("warevent_{0}")]
public sealed class EvilWarEventSource : ISource
{
    const float ShortestFight = 0.1f;

    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public string SourceName { get; set; } = "";

    [ProtoMember(3)]
    public string Description { get; set; } = "";

    /// <summary>True if TargetID is a faction, false if it is an enemy.</summary>
    [ProtoMember(4)]
    public bool LegionOrEvil { get; set; }

    [ProtoMember(5)]
    public int TargetID { get; set; }

    [ProtoMember(6), Ref<HeroSource>]
    public List<int> RecommendHerosID { get; set; } = [];

    [ProtoMember(7)]
    public int Weight { get; set; }

    [ProtoMember(8)]
    public EvilWarEventType Type { get; set; }

    /// <summary>Percent.</summary>
    [ProtoMember(9)]
    public int _Param { get; set; }
    public int SourceVersion { get; set; }

    public ISource? TargetSource
    {
        get =>
            LegionOrEvil
                ? ConfigCache.LegionConfig.Legions.GetBySourceID(TargetID)
                : ConfigCache.EvilWarConfig.Evils.GetBySourceID(TargetID);
        set => TargetID = value?.SourceID ?? 0;
    }

    public IEnumerable<HeroSource> RecommendHeros =>
        RecommendHerosID.Select(id => ConfigCache.HeroSourceArray.GetBySourceID(id)).OfType<HeroSource>();

    public float GetHeroExpMultiply(HeroInfo hero) =>
        Type == EvilWarEventType.Experience && RecommendHerosID.Contains(hero.DataID) ? 1 + _Param / 100f : 1;

    public float GetSupportForcesMultiply(IEnumerable<int> heroIDs) =>
        Type == EvilWarEventType.Killing ? 1 + _Param / 100f * Recommended(heroIDs) : 1;

    public float GetHeroFightTimeMultiply(IEnumerable<int> heroIDs) =>
        Type != EvilWarEventType.Timing ? 1
        : 1 - _Param / 100f * Recommended(heroIDs) is > 0 and var factor ? factor
        : ShortestFight;

    int Recommended(IEnumerable<int> heroIDs) => heroIDs.Count(RecommendHerosID.Contains);
}

public sealed class EvilwarEventDescSource : TextSource;

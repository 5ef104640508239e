namespace Morvex.Lib;

/// <summary>A player's progress with one blueprint.</summary>
[ProtoContract]
public class BlueprintsInfo
{
    EquipmentSource? source;
    ProductStageSourceEntity[] stages = [];
    (int Begin, int End)[]? steps;

    [ProtoMember(1)]
    public int EquipmentDataID { get; set; }

    [ProtoMember(2)]
    public long ProduceCount { get; set; }

    [ProtoMember(3)]
    public DateTime LastProduceTime { get; set; }

    [ProtoMember(4)]
    public long SellCount { get; set; }

    [ProtoMember(5)]
    public DateTime LastSellTime { get; set; }

    [ProtoMember(6)]
    public long SellPriceCount { get; set; }

    [ProtoMember(7)]
    public DateTime UnlockTime { get; set; }

    [ProtoMember(8)]
    public Quality BuildQuality { get; set; }

    [ProtoMember(9)]
    public List<long> QualityGotCount { get; set; } = [];

    [ProtoMember(10)]
    public bool IsFavor { get; set; }

    public bool HasUnlock => UnlockTime != DateTime.MinValue;

    public EquipmentSource? ProductEquipmentSource => source ??= ConfigCache.EquipmentConfig.Equipments.GetBySourceID(EquipmentDataID);

    public BlueprintsSource? Source => ProductEquipmentSource?.Blueprints;

    /// <summary>The type of the item that the blueprint produces, or null if the table has no such item.</summary>
    public EquipmentType? GetEquipmentType() => ProductEquipmentSource?.Type;

    ProductStageSourceEntity[] Ladder => Source?.Stages ?? [];

    /// <summary>Number of stages reached so far.</summary>
    public int CurrentLevel
    {
        get
        {
            int level = 0;
            while (level < Ladder.Length && Ladder[level].LevelupProductCount <= ProduceCount)
                level++;
            return level;
        }
    }

    /// <summary>The highest stage reached, or null.</summary>
    public ProductStageSourceEntity? TheCurstage => GetCurStage(out _);

    public ProductStageSourceEntity? GetCurStage(out int Level) => (Level = CurrentLevel) > 0 ? Ladder[Level - 1] : null;

    public bool levelover => CurrentLevel == Ladder.Length;

    public IReadOnlyList<ProductStageSourceEntity> GetValidStageList()
    {
        int level = CurrentLevel;
        if (stages.Length != level)
            stages = Ladder[..level];
        return stages;
    }

    /// <summary>The best quality that the blueprint can build by now.</summary>
    public Quality CanBuildQuality => GetCanProductQuality(GetValidStageList());

    /// <summary>Returns the quality that the last quality stage in `reached` unlocks, or else the base quality.</summary>
    Quality GetCanProductQuality(IEnumerable<ProductStageSourceEntity> reached) =>
        (Quality?)reached.LastOrDefault(stage => stage.BoundsType == ProductStageBoundsType.IncreseQuality)?.BoundsIntParam1
        ?? Source?.BaseQuality
        ?? Quality.Common;

    public List<ResourceValueSourceEntity> RequireResources =>
        [
            .. (Source?.RequireResources ?? []).Select(need => new ResourceValueSourceEntity
            {
                Type = need.Type,
                Value = Reduced(need.Value, ProductStageBoundsType.ReduceResourceRequirement, (int)need.Type, stage =>
                    stage.BoundsIntParam2
                ),
            }),
        ];

    public List<IDValueSourceEntity> RequireSpecialResources =>
        [
            .. (Source?.RequireSpecialResources ?? []).Select(need => new IDValueSourceEntity
            {
                ID = need.ID,
                Value = Reduced(need.Value, ProductStageBoundsType.ReduceSpecialResourceRequirement, need.ID, stage =>
                    stage.BoundsIntParam2
                ),
            }),
        ];

    public List<RequireEquipmentSourceEntity> RequireEquipments =>
        [
            .. (Source?.RequireEquipments ?? []).Select(need => new RequireEquipmentSourceEntity
            {
                ID = need.ID,
                eQuality = need.eQuality,
                Count = Reduced(need.Count, ProductStageBoundsType.ReduceEquipmentRequirement, need.ID, stage => stage.BoundsIntParam3),
            }),
        ];

    int Reduced(int value, ProductStageBoundsType type, int id, Func<ProductStageSourceEntity, int> less)
    {
        foreach (var stage in GetValidStageList())
            if (stage.BoundsType == type && stage.BoundsIntParam1 == id && (value -= less(stage)) < 1)
                return 0;
        return value;
    }

    public CraftSourceEntity[] GetRequireCraftList() => Source?.RequireCraft ?? [];

    /// <summary>For each stage, the number of items produced when progress towards it begins and when it is reached.</summary>
    public (int Begin, int End)[] TheTotalStepProduceAim =>
        steps ??= [.. Ladder.Select((stage, i) => (i == 0 ? 0 : Ladder[i - 1].LevelupProductCount, stage.LevelupProductCount))];

    public (int Begin, int End)[] GetTotalStepProduceAim(out bool levelover)
    {
        levelover = this.levelover;
        return TheTotalStepProduceAim;
    }

    /// <summary>
    /// Returns the progress to the next stage, from 0 to 1. It begins when `begin` items were produced and is complete at `end`.
    /// `current` is the number produced since `begin`.
    /// When a stage has just been reached, `begin` is still where the progress to that stage began.
    /// </summary>
    public float CurrentProductStep(out int begin, out int current, out int end)
    {
        var aims = GetTotalStepProduceAim(out bool over);
        int level = CurrentLevel,
            made = (int)ProduceCount;
        (begin, end) = over ? aims.LastOrDefault() : aims[level];
        if (!over && level > 0 && made == begin)
            begin = aims[level - 1].Begin;
        current = made - begin;
        return over ? 1 : (float)current / (end - begin);
    }
}

using ProtoBuf;

namespace Morvex.Lib;

/// What a player has done with one blueprint.
[ProtoContract]
public class BlueprintsInfo
{
    EquipmentSource? source;
    ProductStageSourceEntity[] stages = [];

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

    /// None when the table lacks the equipment.
    public EquipmentType? GetEquipmentType() => ProductEquipmentSource?.Type;

    ProductStageSourceEntity[] Ladder => Source?.Stages ?? [];

    /// How many stages the production has reached.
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

    /// The highest stage reached, or none.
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

    /// The best quality that the blueprint can build by now.
    public Quality CanBuildQuality
    {
        get
        {
            var quality = Source?.BaseQuality ?? Quality.Common;
            foreach (var stage in GetValidStageList())
                if (stage.BoundsType == ProductStageBoundsType.IncreseQuality)
                    quality = (Quality)stage.BoundsIntParam1;
            return quality;
        }
    }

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

    /// The way to the next stage: where the present one began, what was made since, and the count that is wanted.
    /// Exactly at a threshold the new way still starts at the reached stage's beginning.
    public float CurrentProductStep(out int begin, out int current, out int end)
    {
        begin = current = end = 0;
        if (Ladder.Length == 0)
            return 1;
        int level = CurrentLevel,
            made = (int)ProduceCount;
        int Start(int stage) => stage == 0 ? 0 : Ladder[stage - 1].LevelupProductCount;
        if (levelover)
        {
            begin = Start(level - 1);
            end = Ladder[^1].LevelupProductCount;
            current = made - begin;
            return 1;
        }
        bool atThreshold = level > 0 && made == Ladder[level - 1].LevelupProductCount;
        begin = Start(atThreshold ? level - 1 : level);
        end = Ladder[level].LevelupProductCount;
        current = made - begin;
        return (float)current / (end - begin);
    }
}

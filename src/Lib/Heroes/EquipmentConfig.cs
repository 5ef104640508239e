/*
 * Holds the equipment table and the numbers behind production, quality, breakage and power, and
 * decides the quality of new items. Judge tries the qualities from Legendary downwards; for each
 * one JudgeStep picks an entry of QualityUpgrade, and Chance turns decoration points into a
 * probability. The order of QualityUpgrade is therefore part of the logic. Fill Equipments before
 * reading CurrentMaxEquipLevel or calling GetSources, because the highest level is computed once
 * and kept.
 */
namespace Morvex.Lib;

public class EquipmentConfig
{
    /// <summary>
    /// -1 means not computed yet, since 0 is a valid result. Inside GetSources, maxLevel is the
    /// parameter, not this field.
    /// </summary>
    int maxLevel = -1;

    public EquipmentSource[] Equipments { get; set; } = [];
    public EquipJudgeData[] QualityUpgrade { get; set; } = [];
    public EquipQualityJudgeMentData UpgradeCost { get; set; } = new();
    public float ProductEquipTimeParam { get; set; }
    public float ProductEquipGemDisCountParam { get; set; }
    public float ProductEquipGemBaseParam { get; set; }
    public EquipBrokenData BrokenData { get; set; } = new();
    public EquipQualityParamData PriceQualityDatas { get; set; } = new();
    public EquipQualityParamData PowerQualityDatas { get; set; } = new();
    public float FixEquipParam { get; set; }
    public CraftValueRateData CraftChoosingEquipmentParam { get; set; } = new();
    /// <summary>
    /// A percentage: 25 multiplies the power of a hero outside a team by (25 + 100) / 100 = 1.25 if
    /// all slots hold liked items.
    /// </summary>
    public int FullLikeBuffer { get; set; }

    /// <summary>
    /// The empty table is handled apart because Max throws on an empty sequence.
    /// </summary>
    public int CurrentMaxEquipLevel => maxLevel >= 0 ? maxLevel : maxLevel = Equipments.Length == 0 ? 0 : Equipments.Max(row => row.Level);

    /// <summary>Items of these types that can be stored and sold. A `minLevel` above the highest level counts as the highest.</summary>
    public EquipmentSource[] GetSources(IReadOnlyCollection<EquipmentType> types, int minLevel = 0, int maxLevel = int.MaxValue) =>
        Array.FindAll(Equipments, row =>
            row is { CantSale: false, NotOccupiedSpace: false }
            && types.Contains(row.Type)
            && row.Level >= Math.Min(minLevel, CurrentMaxEquipLevel)
            && row.Level <= maxLevel
        );

    /// <summary>The step that raises a new item from its base quality to the target quality, or null.</summary>
    public EquipJudgeData? JudgeStep(Quality baseQuality, Quality target)
    {
        // Index of the first step from each base quality: Common uses entries 1 to 4, Good 6 to 8,
        // Great 9 and 10. Higher base qualities have no steps.
        int start = baseQuality switch
        {
            Quality.Common => 1,
            Quality.Good => 6,
            Quality.Great => 9,
            _ => -1,
        };
        int step = target - baseQuality;
        // Without the limit on target, Good to Mythical would be step 4 and read entry 9, which
        // belongs to Great to Epic.
        if (start < 0 || step < 1 || target > Quality.Legendary)
            return null;
        // Good to Epic is step 2, so it reads entry 6 + 2 - 1 = 7. If the table is too short, the
        // null counts as no chance in Judge.
        return start + step - 1 < QualityUpgrade.Length ? QualityUpgrade[start + step - 1] : null;
    }

    /// <summary>Decides the quality of a new item. The roll, from 0 to 1, is compared with the best quality's chance first.</summary>
    public Quality Judge(Quality baseQuality, int magic, double roll)
    {
        // Subtracting each chance gives the qualities adjoining ranges of the roll. With 0.01 for
        // Legendary and 0.04 for Epic, a roll of 0.03 leaves 0.02, then -0.02, so the item is
        // Epic.
        for (var target = Quality.Legendary; target > baseQuality; target--)
            if ((roll -= JudgeStep(baseQuality, target)?.Chance(magic) ?? 0) < 0)
                return target;
        return baseQuality;
    }
}

/// <summary>One step of the quality judgement after a production.</summary>
public class EquipJudgeData
{
    public float Rate { get; set; }
    /// <summary>
    /// Below this many points the chance is 0, which also keeps Math.Pow from a negative base,
    /// where a fractional exponent gives NaN.
    /// </summary>
    public int MagicValue { get; set; }
    /// <summary>
    /// The exponent, with param_ts as multiplier: 400 points above MagicValue, 0.5 and 0.01 give 20
    /// * 0.01 = 0.2, to which Rate is added.
    /// </summary>
    public float param_hs { get; set; }
    public float param_ts { get; set; }
    public string desc { get; set; } = "";

    /// <summary>The chance of this step. `magic` is the number of decoration points.</summary>
    public double Chance(int magic) => magic < MagicValue ? 0 : Math.Pow(magic - MagicValue, param_hs) * param_ts + Rate;
}

public class EquipQualityJudgeMentData
{
    public float good_great { get; set; }
    public float great_epic { get; set; }
    public float epic_legendary { get; set; }
    public float legendary_mythical { get; set; }
    public float gemvalue { get; set; }
}

/// <summary>One factor per quality.</summary>
public class EquipQualityParamData
{
    public float QualityCommonParam { get; set; }
    public float QualityGoodParam { get; set; }
    public float QualityGreatParam { get; set; }
    public float QualityEpicParam { get; set; }
    public float QualityLegendaryParam { get; set; }
    public float QualityMythicalParam { get; set; }

    /// <summary>The factor of a quality; an unknown one counts as common.</summary>
    public float this[Quality quality] =>
        quality switch
        {
            Quality.Good => QualityGoodParam,
            Quality.Great => QualityGreatParam,
            Quality.Epic => QualityEpicParam,
            Quality.Legendary => QualityLegendaryParam,
            Quality.Mythical => QualityMythicalParam,
            _ => QualityCommonParam,
        };
}

public class EquipBrokenData
{
    /// <summary>
    /// A higher value means more breakage, as GetEquipmentBreakRate subtracts it from the safe
    /// share. A hobby of None uses this one too.
    /// </summary>
    public float HobbyLikeParam { get; set; }
    public float HobbyDisLikeParam { get; set; }
    public float HobbyNormalParam { get; set; }
    public float QualityCommonParam { get; set; }
    public float QualityGoodParam { get; set; }
    public float QualityGreatParam { get; set; }
    public float QualityEpicParam { get; set; }
    public float QualityLegendaryParam { get; set; }
    public float QualityMythicalParam { get; set; }

    /// <summary>The factor of a quality; 1 for an unknown one.</summary>
    public float this[Quality quality] =>
        quality switch
        {
            Quality.Common => QualityCommonParam,
            Quality.Good => QualityGoodParam,
            Quality.Great => QualityGreatParam,
            Quality.Epic => QualityEpicParam,
            Quality.Legendary => QualityLegendaryParam,
            Quality.Mythical => QualityMythicalParam,
            _ => 1,
        };
}

public class CraftValueRateData
{
    public float MetalWorking { get; set; }
    public float WoodWorkding { get; set; }
    public float WeaponCrafting { get; set; }
    public float ArmorCrafting { get; set; }
    public float Leatherworking { get; set; }
    public float TextileWorking { get; set; }
    public float ArtsAndCrafts { get; set; }
    public float Alchemy { get; set; }
    public float Magic { get; set; }
    public float RuneWriting { get; set; }
    public float Jewelry { get; set; }
}

/*
 * Holds the soul equipment tables and the lookups on them. SoulEquipInfo finds its row by id
 * through GetSource, then walks that row's level data to turn total experience into a level; it
 * finds its skills through GetSkill. ExpProvide combines an experience row with the ratio for the
 * hobby.
 */
namespace Morvex.Lib;

public class SoulEquipConfig
{
    public SoulEquipSource[] SoulsEquips { get; set; } = [];
    public SoulEquipExpData[] ExpDatas { get; set; } = [];
    public SoulSkillData[] SkillDatas { get; set; } = [];
    public int randomskillcost_curency { get; set; }
    public int randomskillcost_coin { get; set; }
    public float Like_Ratio { get; set; }
    public float Common_Ratio { get; set; }
    public float Unlike_Ratio { get; set; }

    public SoulEquipSource? GetSource(int id) => SoulsEquips.GetBySourceID(id);

    public SoulSkillData? GetSkill(int id) => Array.Find(SkillDatas, skill => skill.SkillID == id);

    /// <summary>Experience gained from consuming one item.</summary>
    public int ExpProvide(int level, Quality quality, EquipmentHobbyType hobby)
    {
        // A hobby outside these three, such as None, gives factor 0 and so no experience.
        float factor = hobby switch
        {
            EquipmentHobbyType.Like => Like_Ratio,
            EquipmentHobbyType.Common => Common_Ratio,
            EquipmentHobbyType.Unlike => Unlike_Ratio,
            _ => 0,
        };
        var row = Array.Find(ExpDatas, data => data.eLevel == level && data.eQuality == quality);
        // Rounds up, so a fraction still counts: addExp 25 at ratio 0.5 is 12.5 and gives 13.
        // Without a row for this level and quality the result is 0.
        return row == null ? 0 : (int)MathF.Ceiling(factor * row.addExp);
    }
}

[ProtoContract]
public class SoulEquipSource : ISource
{
    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public string SourceName { get; set; } = "";

    [ProtoMember(3)]
    public SoulEquipLevelData[] LevelDatas { get; set; } = [];

    [Asset, ProtoMember(4)]
    public string IconPath { get; set; } = "";

    [ProtoMember(5)]
    public int UnlockCostGem { get; set; }
    public int SourceVersion { get; set; }
}

[ProtoContract]
public class SoulEquipLevelData
{
    [ProtoMember(1)]
    public int Level { get; set; }

    /// <summary>
    /// The step from the level before, not a running total; SoulEquipInfo adds the rows up in array
    /// order. With steps 10 and 20, level 0 starts at 10 experience and level 1 at 30.
    /// </summary>
    [ProtoMember(2)]
    public int ExpToThisLevel { get; set; }

    [ProtoMember(3)]
    public Quality CostBaseQuality { get; set; }

    [ProtoMember(4)]
    public int ThisLevelHP { get; set; }
}

public class SoulEquipExpData
{
    public int eLevel { get; set; }
    public Quality eQuality { get; set; }
    public int addExp { get; set; }
}

public class SoulSkillData
{
    /// <summary>
    /// Filled on the first read of SkillEffectParam and then kept, so a later change of EffectParam
    /// doesn't show. Skipped parts leave no gap: "5,x,7" puts 7 at index 1.
    /// </summary>
    float[]? numbers;

    [RowID]
    public int SkillID { get; set; }
    public string Name_EN { get; set; } = "";
    public string Name_TW { get; set; } = "";
    public string Name_CN { get; set; } = "";
    public string Desc_EN { get; set; } = "";
    public string Desc_TW { get; set; } = "";
    public string Desc_CN { get; set; } = "";
    public string EffectParam { get; set; } = "";

    [Asset]
    public string IconPath { get; set; } = "";
    public int WeightRandom { get; set; }
    public string Type { get; set; } = "";

    /// <summary>The numbers in EffectParam. Parts that aren't numbers are skipped.</summary>
    public IReadOnlyList<float> SkillEffectParam =>
        numbers ??= [.. EffectParam.Split(',').Where(part => float.TryParse(part, out _)).Select(float.Parse)];
}

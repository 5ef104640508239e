using Brevatis.Framework;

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
}

public class SoulEquipSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public SoulEquipLevelData[] LevelDatas { get; set; } = [];
    public string IconPath { get; set; } = "";
    public int UnlockCostGem { get; set; }
    public int SourceVersion { get; set; }
}

public class SoulEquipLevelData
{
    public int Level { get; set; }
    public int ExpToThisLevel { get; set; }
    public Quality CostBaseQuality { get; set; }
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
    public int SkillID { get; set; }
    public string Name_EN { get; set; } = "";
    public string Name_TW { get; set; } = "";
    public string Name_CN { get; set; } = "";
    public string Desc_EN { get; set; } = "";
    public string Desc_TW { get; set; } = "";
    public string Desc_CN { get; set; } = "";
    public string EffectParam { get; set; } = "";
    public string IconPath { get; set; } = "";
    public int WeightRandom { get; set; }
    public string Type { get; set; } = "";
}

using Brevatis.Framework;

namespace Morvex.Lib;

public class HeroSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public HeroSkillSourceEntity[] UnlockSkills { get; set; } = [];
    public HeroLevelSourceEntity[] LevelInfos { get; set; } = [];
    public bool isMale { get; set; }
    public int HireCostCoin { get; set; }
    public ProfessionGroup Profession_Group { get; set; }
    public string Description { get; set; } = "";
    public HeroAvatar[] Avatars { get; set; } = [];
    public EquipmentHobbySourceEntity[] Weapon { get; set; } = [];
    public EquipmentHobbySourceEntity[] Body { get; set; } = [];
    public EquipmentHobbySourceEntity[] Head { get; set; } = [];
    public EquipmentHobbySourceEntity[] Hand { get; set; } = [];
    public EquipmentHobbySourceEntity[] Foot { get; set; } = [];
    public EquipmentHobbySourceEntity[] Ornament1 { get; set; } = [];
    public EquipmentHobbySourceEntity[] Ornament2 { get; set; } = [];
    public int SoulEquipID { get; set; }
    public int InitialLevel { get; set; }
    public int InitialLevelLimit { get; set; }
    public int SpecialLevelLimit { get; set; }
    public int SourceVersion { get; set; }
}

public class HeroLevelSourceEntity : ISourceEntity
{
    public int LevelupExp { get; set; }
    public int Power { get; set; }

    public string Serialize() => $"{LevelupExp}${Power}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        LevelupExp = text.Int(0);
        Power = text.Int(1);
    }
}

public class HeroSkillSourceEntity : ISourceEntity
{
    public int UnlockHeroLevel { get; set; }
    public int UnlockSkillID { get; set; }

    public string Serialize() => $"{UnlockHeroLevel}${UnlockSkillID}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        UnlockHeroLevel = text.Int(0);
        UnlockSkillID = text.Int(1);
    }
}

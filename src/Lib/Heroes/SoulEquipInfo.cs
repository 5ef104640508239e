namespace Morvex.Lib;

/// <summary>A hero's awakened soul equipment.</summary>
[ProtoContract]
public class SoulEquipInfo
{
    public const int SkillSlots = 3;

    SoulEquipSource? source;

    [ProtoMember(1)]
    public int SoulSourceID { get; set; }

    [ProtoMember(2)]
    public int Exp { get; set; }

    [ProtoMember(3)]
    public List<int> SkillIDs { get; set; } = [];

    [ProtoMember(4)]
    public int HeroID { get; set; }

    public SoulEquipSource? Source => source ??= ConfigCache.SoulEquipConfig.GetSource(SoulSourceID);

    SoulEquipLevelData[] Levels => Source?.LevelDatas ?? [];

    public int MaxExp => Levels.Sum(level => level.ExpToThisLevel);

    /// <summary>The current level, counted from 0. -1 if there isn't enough experience even for the first level.</summary>
    public int CurrentLevel => Walk().level;

    /// <summary>Total experience where the current level began. <see cref="CurrentExpTarget"/> is where the next one begins.</summary>
    public int LastExpPoint => Walk().from;
    public int CurrentExpTarget => Walk().to;

    (int level, int from, int to) Walk()
    {
        int level = -1,
            from = 0,
            to = 0;
        foreach (var row in Levels)
        {
            to += row.ExpToThisLevel;
            if (Exp < to)
                break;
            from = to;
            level++;
        }
        return (level, from, to);
    }

    public SoulEquipLevelData? CurrentLevelData => Levels.Length == 0 ? null : Levels.GetByIndex(CurrentLevel);

    /// <summary>The skill in this slot, or null if the slot is still locked.</summary>
    public SoulSkillData? SkillAt(int slot) => ConfigCache.SoulEquipConfig.GetSkill(SkillIDs.Get(slot));

    /// <summary>Whether the soul equipment can consume this item. Its level sets the minimum quality, and its hero must be able to wear the item.</summary>
    public bool Eats(EquipmentInfo piece, HeroSource hero) =>
        piece.eQuality >= CurrentLevelData?.CostBaseQuality
        && piece.Source is { } row
        && hero.GetEquipPositionList(row.Type) is { Hobby: not EquipmentHobbyType.None };

    public void AddExp(int amount) => Exp = (int)Math.Min(MaxExp, (long)Exp + amount);
}

namespace Morvex.Lib;

[ProtoContract]
public class HeroInfo
{
    HeroSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public int Level { get; set; }

    [ProtoMember(3)]
    public int Exp { get; set; }

    [ProtoMember(4)]
    public HeroState State { get; set; }

    [ProtoMember(5)]
    public DateTime StateBeginTime { get; set; }

    [ProtoMember(6)]
    public DateTime StateEndTime { get; set; }

    [ProtoMember(7)]
    public int adventure_success_count { get; set; }

    [ProtoMember(8)]
    public int adventure_failure_count { get; set; }

    [ProtoMember(9, IsRequired = true)]
    public int Satisfaction { get; set; } = GlobalVar.Hero_Satisfaction_Max;

    [ProtoMember(10)]
    public int LevelLimit { get; set; }

    [ProtoMember(12)]
    public int ExpHide { get; set; }

    [ProtoMember(13)]
    public int SaleTimesCount { get; set; }

    [ProtoMember(14)]
    public int RefuseTimesCount { get; set; }

    [ProtoMember(15)]
    public int QuestHurtCount { get; set; }

    [ProtoMember(16)]
    public int AvatarID { get; set; }

    [ProtoMember(17)]
    public List<int> UnlockedAvatarIDList { get; set; } = [];

    [ProtoMember(18)]
    public int FirmMissionRecommendHero { get; set; }

    public HeroSource? Source => source ??= ConfigCache.HeroSourceArray.GetBySourceID(DataID);

    HeroLevelSourceEntity[] Levels => Source?.LevelInfos ?? [];

    /// <summary>The level index that applies now. Levels above the limit don't count yet.</summary>
    public int CurrentLevel => Math.Max(0, Math.Min(Math.Min(Level, LevelLimit), Levels.Length - 1));

    public bool IsMaxLevel => Level + 1 >= Levels.Length;

    public HeroLevelSourceEntity? GetCurLevelSourceEntity => CurrentLevel < Levels.Length ? Levels[CurrentLevel] : null;

    public int LevelupExp => GetCurLevelSourceEntity?.LevelupExp ?? 0;

    /// <summary>Index of the level reached with this total experience.</summary>
    public int CLevel(int cexp) => LevelMath.Reached(Levels, level => level.LevelupExp, cexp);

    /// <summary>The skills unlocked at the current level. Their table counts levels from 1.</summary>
    public List<int> ActivedSkills
    {
        get
        {
            var skills = new List<int>();
            foreach (var skill in Source?.UnlockSkills ?? [])
                if (skill.UnlockHeroLevel <= CurrentLevel + 1 && !skills.Contains(skill.UnlockSkillID))
                    skills.Add(skill.UnlockSkillID);
            return skills;
        }
    }

    /// <summary>Whether the hero is free. Also ends a rest whose time is over.</summary>
    public bool isNormal
    {
        get
        {
            if (State is HeroState.Rest or HeroState.HurtRest && StateEndTime < SystemClock.UtcNow)
                State = HeroState.Normal;
            return State == HeroState.Normal;
        }
    }

    public bool CanChangeEquip => State is HeroState.Normal or HeroState.Rest or HeroState.HurtRest;

    /// <summary>Whether the hero can awaken soul equipment, which takes a hired hero with at least two skills.</summary>
    public bool CanWakeSoul => State != HeroState.UnHired && ActivedSkills.Count > 1;

    public bool OwnsSkin(int id) => id == 0 || UnlockedAvatarIDList.Contains(id);

    /// <summary>The skin that the hero wears.</summary>
    public HeroAvatar? CurrentHeroAvatar => Source?.GetAvatar(AvatarID) ?? Source?.Avatars.FirstOrDefault();

    public HeroAvatar? CurAvatar => CurrentHeroAvatar;

    public string GetCurAvatarPrefab => CurAvatar?.Prefab ?? "";

    public string GetListIcon(bool small) =>
        Source == null ? HeroSource.GrayIcon
        : small ? CurAvatar?.Icon ?? HeroSource.GrayIcon
        : $"Assets/Sprites/CharacterHalf/{IconPath.FileName(Source.Avatars[0].Prefab)}_h.png";

    /// <summary>Decoration points of the unlocked skins.</summary>
    public int AvatarDecoration => UnlockedAvatarIDList.Sum(id => Source?.GetAvatar(id)?.iDecorate ?? 0);

    /// <summary>Percentage of the hero's skins that the player owns. The default skin always counts.</summary>
    public int AvatarGetRate()
    {
        var skins = (Source?.Avatars ?? []).Where(skin => skin.hide < 1).Select(skin => skin.id).Union(UnlockedAvatarIDList).Count();
        int owned = UnlockedAvatarIDList.Count + (UnlockedAvatarIDList.Contains(0) ? 0 : 1);
        return skins == 0 ? 0 : Math.Min(100, owned * 100 / skins);
    }
}

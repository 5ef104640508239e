/*
 * Holds the configuration of a hero and answers what the hero can wear, how much it likes it, and
 * which skins it has. Each equipment slot has its own array of preferences; lookups go either by
 * slot number or by equipment type, and both end in Find, which takes the first match. The two
 * entity classes below convert a level or a skill unlock to and from text joined by dollar signs.
 */
namespace Morvex.Lib;

[Texts<TheNameSource>("HeroName_{0}")]
[Texts<HeroDescInfoSource>("HeroDesc_{0}")]
public class HeroSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public HeroSkillSourceEntity[] UnlockSkills { get; set; } = [];
    /// <summary>
    /// Indexed by level from 0, so the order of entries matters: HeroInfo.CurrentLevel is a
    /// position in this array.
    /// </summary>
    public HeroLevelSourceEntity[] LevelInfos { get; set; } = [];
    public bool isMale { get; set; }
    public int HireCostCoin { get; set; }
    public ProfessionGroup Profession_Group { get; set; }
    public string Description { get; set; } = "";
    /// <summary>
    /// The first entry serves as the default look, for icons as well as for portraits named after
    /// its prefab.
    /// </summary>
    public HeroAvatar[] Avatars { get; set; } = [];
    public EquipmentHobbySourceEntity[] Weapon { get; set; } = [];
    public EquipmentHobbySourceEntity[] Body { get; set; } = [];
    public EquipmentHobbySourceEntity[] Head { get; set; } = [];
    public EquipmentHobbySourceEntity[] Hand { get; set; } = [];
    public EquipmentHobbySourceEntity[] Foot { get; set; } = [];
    public EquipmentHobbySourceEntity[] Ornament1 { get; set; } = [];
    public EquipmentHobbySourceEntity[] Ornament2 { get; set; } = [];

    [Ref<SoulEquipSource>]
    public int SoulEquipID { get; set; }
    public int InitialLevel { get; set; }
    public int InitialLevelLimit { get; set; }
    public int SpecialLevelLimit { get; set; }
    public int SourceVersion { get; set; }

    public const string GrayIcon = "Assets/Sprites/UI/CommonUI/GrayImg.png";

    /// <summary>
    /// Filled on the first read of Hobbies and then kept, so later changes to the slot arrays don't
    /// show there.
    /// </summary>
    EquipmentHobbySourceEntity[]? hobbies;

    /// <summary>The preferences for all slots, in slot order. Keep that order, because lookups take the first match.</summary>
    public IReadOnlyList<EquipmentHobbySourceEntity> Hobbies =>
        hobbies ??= [.. Weapon, .. Body, .. Head, .. Hand, .. Foot, .. Ornament1, .. Ornament2];

    /// <summary>
    /// Slots run from 0 to 6; any other number gives null, which the callers here treat as an empty
    /// slot.
    /// </summary>
    public EquipmentHobbySourceEntity[]? GetSlotHobbyData(int slot) =>
        slot switch
        {
            0 => Weapon,
            1 => Body,
            2 => Head,
            3 => Hand,
            4 => Foot,
            5 => Ornament1,
            6 => Ornament2,
            _ => null,
        };

    /// <summary>
    /// Returns Unlike also when the slot is unknown or has no entry for the type, so the result
    /// alone doesn't tell whether the hero can wear it.
    /// </summary>
    public EquipmentHobbyType GetHobby(int slot, EquipmentType type) =>
        Find(GetSlotHobbyData(slot), type)?.Hobby ?? EquipmentHobbyType.Unlike;

    public HashSet<EquipmentType> GetCanEquipTypes(int slot) => [.. (GetSlotHobbyData(slot) ?? []).Select(entry => entry.Equipment)];

    /// <summary>The hero's preference for a type of equipment, or null if the hero can't wear it.</summary>
    public EquipmentHobbySourceEntity? GetEquipPositionList(EquipmentType type) =>
        type switch
        {
            <= EquipmentType.Guns => Find(Weapon, type),
            EquipmentType.Armors or EquipmentType.Vests or EquipmentType.Clothes => Find(Body, type),
            EquipmentType.Helmets or EquipmentType.Hats => Find(Head, type),
            EquipmentType.Gauntlets or EquipmentType.Gloves => Find(Hand, type),
            EquipmentType.Boots or EquipmentType.Footwear => Find(Foot, type),
            _ => Find(Ornament1, type) ?? Find(Ornament2, type),
        };

    static EquipmentHobbySourceEntity? Find(EquipmentHobbySourceEntity[]? entries, EquipmentType type) =>
        entries == null ? null : Array.Find(entries, entry => entry.Equipment == type);

    /// <summary>
    /// Matches the id field rather than the position, and gives null for an unknown id.
    /// </summary>
    public HeroAvatar? GetAvatar(int id) => Array.Find(Avatars, skin => skin.id == id);

    /// <summary>
    /// Needs at least one skin, because indexing an empty array throws.
    /// </summary>
    public string DefaultIcon => Avatars[0].Icon;

    public static string GetBattleHeroListIcon(int heroID) =>
        ConfigCache.HeroSourceArray.GetBySourceID(heroID) is { } hero
            ? $"Assets/Sprites/BattleHero/sl_{IconPath.FileName(hero.Avatars[0].Prefab)}.png"
            : GrayIcon;

    /// <summary>Whether the player has everything needed to exchange for a skin.</summary>
    public bool AvatarCanExchange(int avatarID, GamerDetailData detail)
    {
        if (GetAvatar(avatarID) is not { } skin)
            return false;
        var hero = detail.HeroInfos.Find(info => info.DataID == SourceID);
        // A skin with hide of 1 or more is refused when the player's record of this hero doesn't
        // list it as unlocked.
        if (hero != null && skin.hide >= 1 && !hero.UnlockedAvatarIDList.Contains(avatarID))
            return false;
        // A resource the player has no entry for counts as 0, so a need of 1 fails. A skin without
        // requirements passes.
        return Array.TrueForAll(skin.Requirements, need =>
            (detail.SpecialResourcesInfo.GetValueOrDefault(need.SpecResourceID)?.CurrentCount ?? 0) >= need.Count
        );
    }
}

public class HeroLevelSourceEntity : ISourceEntity
{
    public int LevelupExp { get; set; }
    public int Power { get; set; }

    /// <summary>
    /// Experience comes first, then power: 120 and 45 become 120$45. Deserialize reads the same
    /// positions, so change both together.
    /// </summary>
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
    /// <summary>
    /// Counted from 1, while HeroInfo.CurrentLevel counts from 0: a skill with 3 here is active
    /// from level index 2.
    /// </summary>
    public int UnlockHeroLevel { get; set; }

    [Ref<SkillSource>]
    public int UnlockSkillID { get; set; }

    public string Serialize() => $"{UnlockHeroLevel}${UnlockSkillID}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        UnlockHeroLevel = text.Int(0);
        UnlockSkillID = text.Int(1);
    }
}

/*
 * Turns ids, enum values and table rows into the paths of pictures. The constants at the top name
 * fixed pictures and supply the folder prefixes from which the methods build the rest. Most
 * methods only format their argument, and some first clamp it to the range of numbered files or
 * choose a fallback. Pictures of furniture, workbenches and workers are found through the tables
 * instead: FileName takes the name of the model in the Prefab path, and the icon is expected under
 * that same name. No state is kept, so calls can come in any order, but those that look up ids in
 * ConfigCache need its tables.
 */
namespace Morvex.Lib;

/// <summary>Paths of pictures. They are built for any id, without checking that the picture exists.</summary>
public static class IconPath
{
    /// <summary>
    /// Each prefix ends with a slash, so names are appended without one. They build on each other:
    /// Func is "Assets/Sprites/UI/CommonUI/FuncIcon/", and changing Sprites moves nearly everything
    /// below.
    /// </summary>
    const string Sprites = "Assets/Sprites/",
        UI = Sprites + "UI/",
        Func = UI + "CommonUI/FuncIcon/";

    public const string CoinFile = Func + "z_icon_money.png";
    public const string CurrencyFile = Func + "z_icon_diamond.png";
    public const string ATKICON = Func + "6_icon_zdl1.png";
    public const string HPICON = Func + "icon_HP.png";
    public const string Key = UI + "Legion/NewLegion/28_icon2.png";
    public const string GoldenEgg = Func + "AddFurnitureCoin.png";
    /// <summary>
    /// Shares the picture of GoldenEgg, so a change there shows up here too.
    /// </summary>
    public const string LotteryCoin = GoldenEgg;
    public const string Facial = Sprites + "uifacial/facial.png";
    public const string GridFurniture = Func + "7_icon_3.png";
    public const string GridDecoration = Func + "7_icon_4.png";
    public const string Inventory = Func + "z_icon_bag.png";
    public const string Thumb = Func + "icon_top_stamina.png";
    public const string DecoratePoint = Func + "icon_shop_08.png";
    public const string DecoratePointUP = Func + "icon_stamina_02.png";
    public const string SecretCoin = Func + "SecretCoin.png";
    public const string WorkerExpItemIcon = UI + "GameCommandIcon/46_icon2.png";
    public const string HeroExpItemIcon = UI + "GameCommandIcon/46_icon3.png";

    /// <summary>Placeholder while an icon loads.</summary>
    public const string IconAlpha = UI + "CommonUI/AsyncImg.png";
    public const string FirmCreditIcon = Func + "FirmCredit.png";
    public const string BusinessBadge = UI + "GamerBoard/48_icon5.png";
    public const string Robot = UI + "machine/fix_robot_machine.png";

    /// <summary>Path of a picture that depends on the language: index 1 has its own, all others share one.</summary>
    public static string LanguageImage(string name, int languageIndex) =>
        $"{UI}LanguageImage/language_{(languageIndex == 1 ? "tw" : "cn")}/{name}.png";

    /// <summary>
    /// Index 1 gives ".../language_tw/16_icon4.png", and 0, 2 or a negative index gives
    /// ".../language_cn/16_icon4.png".
    /// </summary>
    public static string ExcitedTicket(int languageIndex) => LanguageImage("16_icon4", languageIndex);

    public static string Building(int id) => $"{Sprites}BuildingIcons/icon_{id}.png";

    public static string BuildingGroupIcon(int id) => $"{Sprites}BuildingIcons/groupicon_{id}.png";

    public static string FestivalTokenIcon(int id) => $"{UI}Festival/FestivalToken_{id}.png";

    public static string FestivalLotteryBG(int id) => $"{UI}Festival/FestivalBG_{id}.png";

    public static string SpecResource(int id) => $"{Sprites}SpecResIcon/SpecResIcons_ID_{id}.png";

    /// <summary>
    /// The index counts from 0 but the files from 1: index 0 is emoji1.png.
    /// </summary>
    public static string Emoji(int index) => $"{Sprites}Emoji/emoji{index + 1}.png";

    /// <summary>
    /// Padded to two digits, so id 7 is icon_flag_07.png. LegionFlag and LegionLand below don't
    /// pad, so the formats can't be swapped.
    /// </summary>
    public static string Legion(int id) => $"{UI}Legion/icon_flag_{id:d2}.png";

    public static string LegionFlag(int id) => $"{UI}Legion/bg_shiliqizi_{id}.png";

    public static string LegionLand(int id) => $"{UI}Legion/land_{id}.png";

    /// <summary>
    /// The state goes in as its number, so renumbering LegionState changes the pictures, while
    /// renaming its members doesn't.
    /// </summary>
    public static string LegionStateIcon(LegionState state) => $"{UI}Legion/LegionState_{(int)state}.png";

    public static string LegionBadgePath(int id) => $"{UI}Legion/NewLegion/icon_g_c_{id}.png";

    public static string WorkerLevelGroup(int group) => $"{UI}NewWHWindow/6_icon_cz{group}.png";

    public static string QuestBackground(int id) => $"{Sprites}QuestBackground/QuestBG{id}.png";

    /// <summary>
    /// Levels count from 0 and the files from 1, so level 0 gets icon_bg_book_1.png.
    /// </summary>
    public static string QuestBook(int level) => $"{UI}Quest/icon_bg_book_{level + 1}.png";

    public static string QuestBossIcon(int id) => $"{Sprites}CharacterIcons/Boss{id:D2}.png";

    /// <summary>
    /// The range 0 to 10 matches the 11 craft types of GlobalVar.CraftTypeCount, so raise the 10
    /// together with that constant. Until then, a type with the value 11 would show the icon of 10.
    /// </summary>
    public static string getCraftTypeImagePath(CraftType type) => $"{UI}WorkersUI/icon_skills_{Math.Clamp((int)type, 0, 10)}b.png";

    public static string getBluePrintsQualityBG(Quality quality) => $"{Sprites}Drawings/half11_bottom_dj{Grade(quality)}.png";

    /// <summary>
    /// Only the numbers 1 to 8 are used, so 0 becomes 1 and 12 becomes 8. AscNum2 does the same in
    /// another folder.
    /// </summary>
    public static string AscNum(int number) => $"{Sprites}ASCNUM/gfdj_{Math.Clamp(number, 1, 8)}.png";

    public static string AscNum2(int number) => $"{UI}Workspace/gfdj_{Math.Clamp(number, 1, 8)}.png";

    /// <summary>
    /// Maps qualities 0 to 5 to the file numbers 1 to 6, and values outside to the nearest end.
    /// Number 7 stays free for the special frame in getEquipmentQualityBG.
    /// </summary>
    static int Grade(Quality quality) => Math.Clamp((int)quality, 0, 5) + 1;

    /// <summary>
    /// The type goes in by its name, so renaming a member of ResourceType changes the path.
    /// ResourceType.Tie gives "ResourceIcon/Tie.png", or "ResourceIcon/large/d_Tie.png" if big.
    /// </summary>
    public static string Resource(ResourceType type, bool big = false) =>
        big ? $"{Sprites}ResourceIcon/large/d_{type}.png" : $"{Sprites}ResourceIcon/{type}.png";

    /// <summary>
    /// Uses the member's name too, unlike getEquipTypeIconNameIndex, which depends on the number.
    /// </summary>
    public static string GetEquipTypeIcon(EquipmentType type) => $"{Sprites}EquipmentTypeIcons/EquipmentType_{type}.png";

    /// <summary>Index of the type's icon name. The names are in a different order; unknown types get the last one.</summary>
    public static int getEquipTypeIconNameIndex(EquipmentType type)
    {
        // The position is the number of the type, so the order of this array must follow
        // EquipmentType. Its 25 entries hold 3 to 27 once each: type 10 gets 16, and type 12 gets
        // 13.
        int[] places = [3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 16, 17, 13, 18, 14, 19, 15, 20, 21, 22, 23, 24, 25, 26, 27];
        // The cast to uint turns negative values into very large ones, so a single comparison
        // rejects both ends: -1 and 25 both give 28.
        return (uint)type < places.Length ? places[(int)type] : 28;
    }

    public static string UpgradeToolIcon(UpgradeToolType type) =>
        type switch
        {
            UpgradeToolType.Type_Furniture => Func + "icon_other2.png",
            UpgradeToolType.Type_Workbench => Func + "icon_other3.png",
            UpgradeToolType.Type_Workspace => Func + "icon_other4.png",
            _ => "",
        };

    /// <summary>
    /// Each group has its own file name besides its folder, so the path can't be built from the
    /// number, and a new group needs its own line.
    /// </summary>
    public static string BuildingGroupImage(int group) =>
        group switch
        {
            0 => UI + "Town/BuildingImage/Group0/tkc_1.png",
            1 => UI + "Town/BuildingImage/Group1/fmc_1.png",
            2 => UI + "Town/BuildingImage/Group2/slc_1.png",
            3 => UI + "Town/BuildingImage/Group3/fzy_1.png",
            4 => UI + "Town/BuildingImage/Group4/cyy_1.png",
            _ => "",
        };

    /// <summary>
    /// The names include a subfolder, which LanguageImage puts behind the language: Leader with
    /// index 0 ends in "language_cn/skillType/6_title6_2.png".
    /// </summary>
    public static string skilltypeicon(SkillType type, int languageIndex) =>
        type switch
        {
            SkillType.Unique => LanguageImage("skillType/6_title6_3", languageIndex),
            SkillType.Leader => LanguageImage("skillType/6_title6_2", languageIndex),
            SkillType.Profession => LanguageImage("skillType/6_title6", languageIndex),
            _ => "",
        };

    /// <summary>
    /// Like gives 6_icon_x1_2.png and Unlike 6_icon_x3_2.png. Every other value gets the neutral
    /// number 2, so the numbers don't follow the enum.
    /// </summary>
    public static string GetLikeBG(EquipmentHobbyType hobby) =>
        $"{UI}CommonUI/6_icon_x{hobby switch
    {
        EquipmentHobbyType.Like => 1,
        EquipmentHobbyType.Unlike => 3,
        _ => 2,
    }}_2.png";

    /// <summary>The frame for an item's quality. Legendary items that can't be sold have their own.</summary>
    public static string getEquipmentQualityBG(Quality quality, bool cantSale) =>
        $"{Sprites}Qualitybox/6_bottom_dj{(cantSale && quality == Quality.Legendary ? 7 : Grade(quality))}.png";

    public static string getEquipmentIconPath(int id, bool small) => $"{Sprites}EquipmentIcons/{id}/{(small ? "Small" : "Big")}.png";

    /// <summary>
    /// A skill without a name, null or empty, gets the icon icon_ability_01_a.
    /// </summary>
    public static string GetSkillIcon(string? name) =>
        $"{Sprites}HeroSkillIcons/{(string.IsNullOrEmpty(name) ? "icon_ability_01_a" : name)}.png";

    /// <summary>The file name without folder and extension.</summary>
    public static string FileName(string path)
    {
        // Without a slash, LastIndexOf returns -1, and adding 1 makes the range start at 0, so the
        // whole text is kept.
        string file = path[(path.LastIndexOf('/') + 1)..];
        // Searched only after the folders are cut off, so a dot in a folder name doesn't count.
        // Only the last extension goes: "Models/v1.2/Shelf.a.prefab" gives "Shelf.a".
        int dot = file.LastIndexOf('.');
        return dot < 0 ? file : file[..dot];
    }

    /// <summary>
    /// Small icons differ in both folder and prefix: "Shelf" becomes "Small/small_Shelf.png".
    /// </summary>
    static string Furniture(string name, bool small) =>
        small ? $"{Sprites}FurnituresIcons/Small/small_{name}.png" : $"{Sprites}FurnituresIcons/{name}.png";

    /// <summary>
    /// Without levels there is no Prefab to take a name from, so the placeholder is returned,
    /// whatever `small` says.
    /// </summary>
    static string OfModel(ILevelSourceEntity[] levels, int level, bool small) =>
        levels.Length == 0 ? IconAlpha : Furniture(FileName(levels.GetByIndex(level).Prefab), small);

    public static string FurnitureIconImagePath(IFurnitureSource row, int level, bool small) =>
        OfModel(row.FurinitureLevelDatas, level, small);

    public static string WorkBenchImagePath(WorkbenchSource row, int level, bool small) => OfModel(row.LevelDatas, level, small);

    /// <summary>
    /// The name comes straight from the table here, because these looks have an IconName and need
    /// no model.
    /// </summary>
    public static string WallFloorIconImagePath(ShopAvatarSource row, bool small) =>
        small ? $"{Sprites}FloorAndWallpaper/small/small_{row.IconName}.png" : $"{Sprites}FloorAndWallpaper/{row.IconName}.png";

    /// <summary>
    /// The pattern matches only a worker that exists and has at least one level, and then uses the
    /// model of the first. An unknown id or an empty level list gets the picture of Worker02.
    /// </summary>
    public static string GetWorkerListIcon(int id) =>
        ConfigCache.WorkerSourceArray.GetBySourceID(id) is { LevelInfo: [var first, ..] }
            ? $"{Sprites}CharacterIcons/{FileName(first.Prefab)}.png"
            : Sprites + "CharacterIcons/Worker02.png";

    /// <summary>
    /// The fallback applies if the group doesn't exist or its path is null. An empty path isn't
    /// null and would be returned as it is.
    /// </summary>
    public static string FurnitureSuitPreview(int groupID) =>
        ConfigCache.DecorationGroupSourceArray.GetBySourceID(groupID)?.IconPath ?? Sprites + "FurnitureTheme/Type0_0.png";

    /// <summary>
    /// Unlike in FurnitureSuitPreview, the fallback contains the id, so each group without a path
    /// of its own has its own picture.
    /// </summary>
    public static string FurnitureSuit(int groupID) =>
        ConfigCache.DecorationGroupSourceArray.GetBySourceID(groupID)?.SuiteIconPath ?? $"{UI}FurnitureUI/fenlei_{groupID}.png";
}

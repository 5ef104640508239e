/*
 * Turns ids into keys for the text tables in ConfigCache and returns the matching text in the
 * current language. HeroName(7), for example, builds "HeroName_7" and calls GetTheName, which
 * gives Find the table and the start of a warning. Find gets the row through an index of the table
 * and picks the language's column. A key without a row logs the warning and yields an empty
 * string, not null. The language is read on every call, so a change shows in the next text
 * requested. Keys are compared with exact case, so each prefix must be spelled as in the table's
 * rows.
 */
namespace Morvex;

// Names and descriptions by id. Each table has one method that looks up its keys; the others only build the keys.
public static partial class MultiStringHelper
{
    /// <summary>
    /// Holds many kinds of names in one table, so only the prefix keeps equal ids apart: hero 5 is
    /// "HeroName_5" and skill 5 is "SkillID_5". A new kind needs a prefix of its own.
    /// </summary>
    public static string GetTheName(string key) => Find(ConfigCache.TheNameSource, key, "multiname miss! tag:");

    public static string EquipDescInfo(string key) => Find(ConfigCache.EquipSuiteDescInfoSource, key, "equipsuitedesc miss! tag:");

    public static string FurnitureNameFinder(string key) => Find(ConfigCache.FurnitureDescInfoSource, key, "FurnitureName miss! tag:");

    public static string GetTaskDesc(string key) => Find(ConfigCache.TaskDescInfoSource, key, "taskdesc miss! tag:");

    public static string GetVipGuardDescInfo(string key) =>
        Find(ConfigCache.VipGuardDescInfoSource, key, "VipGuardDescInfoSource miss! tag:");

    public static string GetAvatarIconGetwayDescInfo(string key) =>
        Find(ConfigCache.AvatarIconGetwayDescInfoSource, key, "AvatarIconGetwayDescInfoSource miss! tag:");

    public static string LegionDescInfo(string key) => Find(ConfigCache.LegionDescInfoSource, key, "LegionDescInfo miss! tag:");

    public static string HeroOrderDialog(string key) => Find(ConfigCache.HeroOrderDialogSource, key, "heroorderdialog miss! tag:");

    public static string GetHeroDescInfo(int id) => Find(ConfigCache.HeroDescInfoSource, $"HeroDesc_{id}", "HeroDesc miss! tag:");

    public static string GetLegionEventDescFormat(int id) =>
        Find(ConfigCache.LegionEventFormatSource, $"EventType_{id}", "LegionEventDescFormat miss! tag:");

    /// <summary>
    /// The extra `id` replaces the key in the warning: a miss on event 12 logs 12 after the prefix,
    /// not "warevent_12".
    /// </summary>
    public static string WarEventDescInfo(int id) =>
        Find(ConfigCache.EvilwarEventDescSource, $"warevent_{id}", "WarEventInfo miss! tag:", id);

    public static string FirmMissionDesc(int id) =>
        Find(ConfigCache.FirmMissionDescInfoSource, $"Desc_{id}", "Firmmissiondesc miss! tag:", id);

    /// <summary>
    /// Reads the same table as FirmMissionDesc, where mission 4 has the rows "MissionName_4" and
    /// "Desc_4". With `plain`, the text comes back as stored, so a written `\n` isn't turned into a
    /// line break.
    /// </summary>
    public static string FirmMissionName(int id) =>
        Find(ConfigCache.FirmMissionDescInfoSource, $"MissionName_{id}", "Firmmission miss! tag:", id, plain: true);

    /// <summary>
    /// Skips ProcessText because of `plain`, so a `\n` in the table reaches the caller as two
    /// characters.
    /// </summary>
    public static string TalkText(string key) => Find(ConfigCache.TalkTextSource, key, "TalkName miss! tag:", plain: true);

    public static string HeroName(int heroid) => GetTheName($"HeroName_{heroid}");

    /// <summary>
    /// Both ids go into the key, hero first: hero 3 with avid 2 gives "HeroAvatarName_3_2". Swapped
    /// arguments would ask for another row.
    /// </summary>
    public static string HeroNickName(int heroid, int avid) => GetTheName($"HeroAvatarName_{heroid}_{avid}");

    public static string WorkerName(int workerid) => GetTheName($"WorkerName_{workerid}");

    /// <summary>
    /// This prefix is all lower case, unlike its neighbours. Lookups are case-sensitive, so
    /// changing it to match them would make every lookup miss.
    /// </summary>
    public static string WorkSpaceName(int wsid) => GetTheName($"workspacename_{wsid}");

    public static string GetSpecResourceName(int id) => GetTheName($"SpecResourceName_{id}");

    public static string EquipSuiteName(int suiteid) => GetTheName($"EquipSuiteName_{suiteid}");

    public static string CivilianName(int citizenID) => GetTheName($"CivilianName_{citizenID}");

    public static string CivilianNickName(int citizenID) => GetTheName($"CivilianNick_{citizenID}");

    public static string SkillName(int skillid) => GetTheName($"SkillID_{skillid}");

    public static string StoreOrderName(int orderid) => GetTheName($"storeorderName_{orderid}");

    public static string QuestMapName(int questid) => GetTheName($"QuestMapName_{questid}");

    public static string GetVippCardName(int id) => GetTheName($"VipCardName_{id}");

    public static string EquipName(int eid) => EquipDescInfo($"EquipName_{eid}");

    public static string EquipSuiteDesc(int suiteid) => EquipDescInfo($"suite_{suiteid}");

    public static string BuildingName(int id) => LegionDescInfo($"BuildingName_{id}");

    /// <summary>Returns a text that names the building, or the level of it, that unlocks something. `level` counts from 0.</summary>
    public static string OpenedByBuilding(int id, int level) =>
        level == 0 ? Format("BCW_XBUnlockBname2", BuildingName(id)) : Format("BCW_XBUnlockBname", level + 1, BuildingName(id));

    public static string LegionName(int id) => LegionDescInfo($"LegionName_{id}");

    public static string LegionCapName(int id) => LegionDescInfo($"CapitalName_{id}");

    /// <summary>
    /// Doesn't call itself: the interpolated key is a string, which selects the overload that
    /// searches the table.
    /// </summary>
    public static string LegionDescInfo(int id) => LegionDescInfo($"LegionDesc_{id}");

    public static string EnemyName(int id) => LegionDescInfo($"EnemyName_{id}");

    public static string AvatarName(int id) => GetAvatarIconGetwayDescInfo($"avatarname_{id}");

    public static string AvatarFrameName(int id) => GetAvatarIconGetwayDescInfo($"iconframename_{id}");

    public static string AvatarFrameGotDescription(int id) => GetAvatarIconGetwayDescInfo($"kuang_{id}");

    /// <summary>
    /// User levels, bank items, guardians and goods bags share one table, so a miss on any of them
    /// logs the same prefix. The key after it tells which kind was missing.
    /// </summary>
    public static string GetBankuserLevelName(int LevelID) => GetVipGuardDescInfo($"UserLevel_{LevelID}");

    public static string GetBankItemName(int BanksrcID) => GetVipGuardDescInfo($"BankItemName_{BanksrcID}");

    public static string GetVipGuardianName(int Guardianid) => GetVipGuardDescInfo($"GuardianName_{Guardianid}");

    public static string GetVipGuardianDesc(int Guardianid) => GetVipGuardDescInfo($"GuardianDesc_{Guardianid}");

    public static string GetGoodsBagName(int GoodsID) => GetVipGuardDescInfo($"GoodsBag_{GoodsID}");

    /// <summary>
    /// Main, daily, week and town tasks may use the same id, since each kind has its own prefix:
    /// "maintask_4" and "dailytask_4" are separate rows.
    /// </summary>
    public static string MainTaskDesc(int id) => GetTaskDesc($"maintask_{id}");

    public static string DailyTaskDesc(int id) => GetTaskDesc($"dailytask_{id}");

    public static string WeekTaskDesc(int id) => GetTaskDesc($"weektask_{id}");

    public static string TownTaskDesc(int id) => GetTaskDesc($"towntask_{id}");

    public static string TownEventDesc(int id) => GetTaskDesc($"townevent_{id}");

    public static string WeekChallengeDesc(int id) => GetTaskDesc($"challenge_{id}");

    public static string HeroOrderStartDialog(int orderid) => HeroOrderDialog($"HeroOrderStart_{orderid}");

    public static string HeroOrderEndDialog(int orderid) => HeroOrderDialog($"HeroOrderEnd_{orderid}");

    public static string WorkBenchLevelName(int level) => FurnitureNameFinder($"benchlevelname_{level}");

    public static string LotteryTypeName(int typeid) => FurnitureNameFinder($"LotteryTypeName_{typeid}");

    /// <summary>`srcname` is the key from the desk's table row.</summary>
    public static string ReceptionDeskName(string srcname) => FurnitureNameFinder(srcname);

    /// <summary>
    /// Expects a complete key and adds no prefix, unlike the methods that take an id.
    /// </summary>
    public static string ReceptionDeskSpecLockInfo(string thename) => FurnitureNameFinder(thename);
}

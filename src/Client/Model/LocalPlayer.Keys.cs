/*
 * Gives typed access to the saved settings; each read and write goes straight to the preferences,
 * with no value cached here. Settings of the device use fixed keys, apart from the account name,
 * and work before a login. Those of the player add the user ID to the key, and the rest add the
 * server as well, so both groups throw until UserID is set. The Here helpers take the property's
 * name as the key unless another is passed, so renaming such a property loses its saved value.
 */
namespace Morvex;

/// <summary>The saved settings, with one property for each key.</summary>
public static partial class LocalPlayer
{
    // ---- of the device

    public static int LastUserID
    {
        // Setting UserID also writes this entry. Unlike UserID, it can be read before anybody has
        // signed in.
        get => Store.GetInt("UserID");
        set => Store.Set("UserID", value);
    }
    /// <summary>
    /// The key is worked out at each access, so another login URL or the start of the player's own
    /// realm can bring up a different name.
    /// </summary>
    public static string LastAccountName
    {
        get => Store.GetText(AccountKey);
        set => Store.Set(AccountKey, value);
    }
    /// <summary>
    /// The -1 means that nothing is saved yet, which keeps it apart from index 0.
    /// </summary>
    public static int LocalLanguageIndex
    {
        get => Store.GetInt("LanguageIndex", -1);
        set => Store.Set("LanguageIndex", value);
    }
    public static string LastVersion
    {
        get => Store.GetText("LastClientVersion");
        set => Store.Set("LastClientVersion", value);
    }
    /// <summary>
    /// Saved as 1 or 0, and only 1 reads as true. The second argument of Bool counts only while
    /// there is no entry.
    /// </summary>
    public static bool BGMON
    {
        get => Bool("BGMON", true);
        set => Set("BGMON", value);
    }
    public static bool SFXON
    {
        get => Bool("SFXON", true);
        set => Set("SFXON", value);
    }
    public static bool DrawON
    {
        get => Bool("DrawON", true);
        set => Set("DrawON", value);
    }
    /// <summary>
    /// Saved as round-trip text, which keeps the kind (UTC or local). A missing or unreadable entry
    /// gives the default DateTime, the earliest possible one.
    /// </summary>
    public static DateTime DateDontShowAdultSystemPageAgain
    {
        get => Date("DontShowAdultSystemPageAgain");
        set => Set("DontShowAdultSystemPageAgain", value);
    }
    /// <summary>
    /// Width and height fall back separately: if only a width of 2560 is saved, the size reads as
    /// 2560 x 1080.
    /// </summary>
    public static int SavedScreenWidth
    {
        get => Store.GetInt("SavedScreenWidth", 1920);
        set => Store.Set("SavedScreenWidth", value);
    }
    public static int SavedScreenHeight
    {
        get => Store.GetInt("SavedScreenHeight", 1080);
        set => Store.Set("SavedScreenHeight", value);
    }
    public static bool isFullScreen
    {
        get => Bool("isFullScreen", false);
        set => Set("isFullScreen", value);
    }

    // ---- of the player

    public static string LastSelectedServerID
    {
        // The key holds only the user ID, because KeyWithServerAndUserID reads this property to
        // compose its keys and would otherwise call itself without end.
        get => Store.GetText(ServerKey);
        // From here on, the settings below are read and written under the new server's keys; the
        // old server's values stay saved.
        set => Store.Set(ServerKey, value);
    }
    /// <summary>
    /// Saved apart from the ID, so a change of server has to set both.
    /// </summary>
    public static string LastSelectedServerName
    {
        get => Store.GetText(KeyWithUserID("lastSelectedServerName"));
        set => Store.Set(KeyWithUserID("lastSelectedServerName"), value);
    }

    // ---- of the player on the chosen server

    public static bool CustomerON
    {
        // On server 3, user 7 has this under "serverid3.userid7.CustomerON". It is true until
        // something is saved.
        get => HereBool(true);
        set => SetHere(value);
    }
    public static bool CustomerSwitchActive
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool ContinueProductON
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool WorkerON
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    public static int CurrentGuideID
    {
        get => HereInt();
        set => SetHere(value);
    }
    public static bool EnterTownEvilWar
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool EnterTownStoreOrder
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool EnterTownLegionList
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static int ProductSortType
    {
        get => HereInt();
        set => SetHere(value);
    }
    public static int StorageSortType
    {
        get => HereInt();
        set => SetHere(value);
    }
    /// <summary>
    /// The key differs from the property's name, so getter and setter must pass the same text;
    /// otherwise one would read what the other never writes.
    /// </summary>
    public static int DecorationSortType
    {
        get => HereInt("FurnitureSortType");
        set => SetHere(value, "FurnitureSortType");
    }
    public static int HeroSortType
    {
        get => HereInt();
        set => SetHere(value);
    }
    public static bool CollapseDailyTaskPanel
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool CollapseWeekTaskPanel
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool CollapseTownTaskPanel
    {
        get => HereBool();
        set => SetHere(value);
    }

    /// <summary>Level of the town tasks that the player has last seen.</summary>
    public static int TownTaskLevel
    {
        get => HereInt();
        set => SetHere(value);
    }
    public static int TaskBoardClickShowCount
    {
        get => HereInt();
        set => SetHere(value);
    }
    public static bool TownTabMenuOpen
    {
        // The name has to be a named argument here, since the first parameter of HereBool is the
        // value for a missing entry.
        get => HereBool(name: "TownTabMenuAutoOpen");
        set => SetHere(value, "TownTabMenuAutoOpen");
    }
    public static DateTime DateDontShowEventADAgain
    {
        get => HereDate();
        set => SetHere(value);
    }
    /// <summary>
    /// This switch and the five below are on until the player saves something else.
    /// </summary>
    public static bool FurnitureSetting_RackOn
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    public static bool FurnitureSetting_FloorDecOn
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    public static bool FurnitureSetting_StorageOn
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    public static bool FurnitureSetting_ResOn
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    public static bool FurnitureSetting_CarpetOn
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    public static bool FurnitureSetting_WallitemOn
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    /// <summary>
    /// An int, unlike the switches above: the number is saved as it is, while a bool would read
    /// anything but 1 as false.
    /// </summary>
    public static int FurnitureEditableLocked
    {
        get => HereInt();
        set => SetHere(value);
    }
    /// <summary>
    /// Each read parses the text into a new list, so adding to the result saves nothing. To add 12
    /// to "3,8", assign a list of 3, 8 and 12; the setter replaces the whole text. The same holds
    /// for the id lists below.
    /// </summary>
    public static List<int> UnlockedNewBluePrint
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> ProduceHistory
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> ProduceFavorite
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewWorker
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewRack
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewResBin
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewStorage
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewDecoration
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewCarpet
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewMural
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewFloor
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedNewWall
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> LotteryGetIDs
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> ShopavatarGetIDs
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> UnlockedButNotHiredHero
    {
        get => HereIds();
        set => SetHere(value);
    }
    public static List<int> LevelLimitPurchaseIds
    {
        get => HereIds();
        set => SetHere(value);
    }
    /// <summary>
    /// A list of its own: saving it leaves LevelLimitPurchaseIds as it was, and the other way
    /// round.
    /// </summary>
    public static List<int> LevelLimitPurchaseIds_Read
    {
        get => HereIds();
        set => SetHere(value);
    }
    /// <summary>
    /// IsNewNotice looks ids up here, and AddReadedNotice appends to it without checking whether
    /// the id is already there.
    /// </summary>
    public static List<int> ReadedNoticeIDs
    {
        get => HereIds("readedNotices");
        set => SetHere(value, "readedNotices");
    }
    public static bool ResBarOpened
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool SpecResBarOpened
    {
        get => HereBool();
        set => SetHere(value);
    }
    public static bool OnlyShowAutoAcceptApplicationFirm
    {
        get => HereBool(true);
        set => SetHere(value);
    }
    public static int TeamSettingFilter1
    {
        get => HereInt();
        set => SetHere(value);
    }
    public static int TeamSettingFilter2
    {
        get => HereInt();
        set => SetHere(value);
    }
    /// <summary>
    /// The spelling is part of the key: with another name, the saved choice would no longer be
    /// found and the switch would read as true.
    /// </summary>
    public static bool TeamSettingDoFliter
    {
        get => HereBool(true);
        set => SetHere(value);
    }
}

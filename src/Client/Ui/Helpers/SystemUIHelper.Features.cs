namespace Morvex;

// Opens the windows of features.
public static partial class SystemUIHelper
{
    /// <summary>The windows that close when the crafting list opens. Windows for buying and editing may stay open next to it.</summary>
    static Type[] ListWindows =>
        [
            typeof(WindowFurniture),
            typeof(NewWindowHeroList),
            typeof(NewWindowWorkerList),
            typeof(PanelTaskBoard),
            typeof(NewWindowProductList),
            typeof(NewWindowStorageList),
            typeof(KeeperPage),
            typeof(MoneyShop),
            typeof(WindowChat),
            typeof(WindowSale),
        ];

    /// <summary>Closes the large windows of the main menu, so that only one is open at a time.</summary>
    public static void CloseAllSetWindow()
    {
        UIManager.Instance?.CloseAllWindow([
            .. ListWindows,
            typeof(PanelStoreOrder),
            typeof(WindowPay),
            typeof(WindowFirm),
            typeof(ConfirmShopAvatar),
        ]);
        StopEditingFurniture();
    }

    static void CloseForProduction() => UIManager.Instance?.CloseAllWindow(ListWindows);

    /// <summary>Ends the editing of furniture. Does nothing if the shop's main screen isn't open.</summary>
    public static void StopEditingFurniture()
    {
        if (WindowShopMain.GetInstance() != null)
            WindowShopMain.CloseFurnitureCFG();
    }

    public static void OpenHeroList(HeroUsage usage, HeroInfo? info, bool todetail, Action<NewWindowHeroList>? act, bool closeall)
    {
        if (closeall)
            CloseAllSetWindow();
        NewWindowHeroList.Open(usage, info is { State: HeroState.UnHired } ? null : info, todetail, act);
    }

    public static void OpenWorkerList(WorkerInfo? info, Action<NewWindowWorkerList>? act = null)
    {
        CloseAllSetWindow();
        NewWindowWorkerList.Open(info, act);
    }

    public static void OpenFurnitureList()
    {
        CloseAllSetWindow();
        WindowFurniture.Open();
    }

    public static void OpenInventoryList()
    {
        CloseAllSetWindow();
        NewWindowStorageList.OpenStorage(false);
    }

    public static void OpenWorkspace(Workspace space, Action? act = null)
    {
        CloseAllSetWindow();
        WindowWorkspace.Open(space, () =>
        {
            act?.Invoke();
            HideShopMain(true, "WindowWorkspace");
        });
    }

    public static void OpenProduce(int SlotIndex, int type, bool closeall)
    {
        if (closeall)
            CloseForProduction();
        if (NewWindowProductList.Open(SlotIndex, type))
            HideNpcModelShow(true);
    }

    public static void OpenMachineProduce()
    {
        CloseForProduction();
        if (NewWindowProductList.OpenForMachine())
            HideNpcModelShow(true);
    }

    public static void OpenHireHero(int HeroID, bool inInn, bool opendetail)
    {
        Me.DoGuideClick("HireHeroButtonClick");
        if (inInn)
            HideInn(true);
        WindowHeroHire.Open(HeroID, inInn, opendetail);
    }

    /// <summary>
    /// Shows a story, but not the same one twice in a row unless it can be skipped. Returns false if it isn't shown; the callback is then never
    /// called.
    /// </summary>
    public static bool ShowTalkWindow(TalkSource source, Action? overCallback, bool canskip)
    {
        if (source.SourceID == Gamer.LastTalkID && !canskip)
        {
            Log.Info("skipped repeat show talkWindow");
            return false;
        }
        // A dropped request has shown nothing, so the same talk may be requested again.
        if (!UITalk.Open(source, overCallback, canskip))
            return false;
        Gamer.LastTalkID = source.SourceID;
        return true;
    }

    /// <summary>Adds an arrow at the screen's edge that points to something.</summary>
    public static void CreateTowardsGuide(SceneObject tf, string info, WorkerInfo? wkinfo = null)
    {
        if (UIManager.TryGetWindow<PanelAlartGuide>() is { } arrows)
            arrows.AddGuideArrow(tf.Transform, info, wkinfo);
        else
            PanelAlartGuide.Open(tf.Transform, info, wkinfo);
        Log.Warning("move into WindowGuid");
    }

    public static void DestroyTowardsGuide(SceneObject tf) => UIManager.TryGetWindow<PanelAlartGuide>()?.RemoveGuideArrow(tf.Transform);

    public static WorkbenchSource? GetWorkbenchSource(CraftType type) =>
        Array.Find(ConfigCache.WorkbenchSourceArray, row => row.CraftType == type);

    /// <summary>How many skills of each hero the player has seen.</summary>
    public static Dictionary<int, int> GetHeroSkillStatus()
    {
        var seen = LocalPlayer.HerosSkillStatus;
        if (seen.Count >= ConfigCache.HeroSourceArray.Length)
            return seen;
        foreach (var hero in ConfigCache.HeroSourceArray)
            seen.TryAdd(hero.SourceID, 0);
        LocalPlayer.HerosSkillStatus = seen;
        return seen;
    }

    public static void SaveHeroSkillStatus(int HeroID, int Value)
    {
        var seen = GetHeroSkillStatus();
        seen[HeroID] = Value;
        LocalPlayer.HerosSkillStatus = seen;
    }
}

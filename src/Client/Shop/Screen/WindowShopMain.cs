namespace Morvex;

/// <summary>The screen over the shop: who plays, what there is to spend, what is being made, and the way to everything else.</summary>
public sealed partial class WindowShopMain : Component, IWindow, IHome, ITranslated
{
    /// <summary>What to open when the screen is shown again. Kept outside the window, which may be another instance by then.</summary>
    sealed class Pending
    {
        public bool NeedShowLastSaleFeverList,
            inShowLastSaleFeverList,
            NeedShowShopUpgrade;
    }

    static Pending Waiting => LocalPlayer.ThisRun<Pending>();

    public static bool NeedShowLastSaleFeverList
    {
        get => Waiting.NeedShowLastSaleFeverList;
        set => Waiting.NeedShowLastSaleFeverList = value;
    }
    public static bool inShowLastSaleFeverList
    {
        get => Waiting.inShowLastSaleFeverList;
        set => Waiting.inShowLastSaleFeverList = value;
    }
    public static bool NeedShowShopUpgrade
    {
        get => Waiting.NeedShowShopUpgrade;
        set => Waiting.NeedShowShopUpgrade = value;
    }

    public Text KeeperName,
        Shoplevel,
        ExpText;
    public ProgressBar KeeperExpImage;
    public SceneObject obj_levelinfo,
        obj_crafting,
        SmallButtons;
    public ResBarGroup obj_res;
    public UITopData TopDataRoot;
    public UITaskBoard TaskBoard;
    public ResourceCell[] NormalResourceList = [];
    public Panel_FurnitureCFG CFGObj;
    public AvatarIcon _avatarIcon;

    public static string PrefabFile =>
        $"Assets/Prefabs/UI/WindowShop/{(GlobalVar.phoneXresolution ? "Window_ShopMainFull" : "Window_ShopMain")}.prefab";

    public static WindowShopMain? GetInstance() => UIManager.TryGetWindow<WindowShopMain>();

    public static void Open(Action? shown = null) =>
        UIManager.Instance?.OpenWindow<WindowShopMain>(
            PrefabFile,
            root =>
            {
                var screen = root.Get<WindowShopMain>()!;
                SystemUIHelper.ResetShopMain(screen);
                screen.UpdateShow();
                shown?.Invoke();
            },
            UIWindowInputType.Default
        );

    protected override void OnCreate()
    {
        for (int i = 0; i < NormalResourceList.Length; i++)
            NormalResourceList[i].Init((ResourceType)i);
    }

    // ---- opening and closing; the window is reused, so every opening must refresh all of it

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        inShowLastSaleFeverList = false; // left over if the scene changed before the list could open
        ExcitedProgressShow(Me.BriefData.HasUnlockFeature(Feature.UnlockShopExcitedState));
        if (Me.DetailData.EvilWarSelfInfo is { FightingTeam: not null })
            Netware.Instance.RequestEvilWarTeamOutSide();
        (CFGObj.Object.Active, SmallButtons.Active) = (false, true);
        initResBar();
        InitProductSlots();
        CheckSimpleListAdded_Customer();
        RefreshFeatures();
        Translate();
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        StopRoutines();
        shownLevel = int.MinValue; // the next one may be somebody else
        StopTeamAlarms();
        StopMarkTicks();
    }

    public void Translate()
    {
        OnUpdateSelectingAvatarIcon(new());
        ShowLevelInfo();
        Update_UI_Res(new());
        UpdateSlotOffer(new());
        RefreshMarks();
    }

    /// <summary>Shows all parts of the screen. Called after the scene has opened it.</summary>
    public void UpdateShow()
    {
        OnOpenOtherWindow(hide: false);
        RefreshUIAfterHide();
        StartTeamAlarms();
        TaskBoard.CheckGuideOnStart();
    }

    public void OnOpenOtherWindow(bool hide)
    {
        if (hide)
            CloseFurnitureCFG();
        update_Obj_levelinfo(!hide);
        update_Obj_res(!hide);
        TmpMoveOutScreen.DoHide(TopDataRoot.Object, hide);
        TmpMoveOutScreen.DoHide(obj_crafting, hide);
    }

    public void update_Obj_levelinfo(bool active)
    {
        if (active)
            ShowLevelInfo();
        TmpMoveOutScreen.DoHide(obj_levelinfo, !active);
    }

    public void update_Obj_res(bool active)
    {
        TmpMoveOutScreen.DoHide(obj_res.Object, !active);
        if (active)
            Update_UI_Res(new());
    }

    /// <summary>Opens one of the windows that waited for the screen.</summary>
    public void RefreshUIAfterHide()
    {
        RefreshMarks();
        if (NeedShowLastSaleFeverList)
        {
            if (inShowLastSaleFeverList)
                return;
            inShowLastSaleFeverList = true;
            LastFeverList.Open();
        }
        else if (NeedShowShopUpgrade)
        {
            NeedShowShopUpgrade = false;
            SystemUIHelper.CreateShopUpgrade();
        }
    }

    // ---- the keeper

    /// <summary>Total experience, and where the current level starts and ends. To is null at the highest level.</summary>
    internal static (int Now, int From, int? To) Experience
    {
        get
        {
            var levels = ConfigCache.ShopKeeperSourceArray;
            return (Me.Exp, levels.GetBySourceID(Me.Level + 1)?.Exp ?? 0, levels.GetBySourceID(Me.Level + 2)?.Exp);
        }
    }

    public static float ExpShare =>
        Experience is (var now, var from, { } to) ? Math.Min(1, (float)(now - from) / Math.Max(1, to - from)) : 1;

    const int MostRounds = 3;
    int shownLevel = int.MinValue;

    void ShowLevelInfo()
    {
        KeeperName.Value = Me.Name;
        ExpText.Value = ExpWords;
        int risen = Me.Level - shownLevel;
        if (risen != 0)
            Shoplevel.KillTweens();
        if (shownLevel == int.MinValue || risen < 0 || !Object.ActiveInTree)
            (Shoplevel.Value, KeeperExpImage.Value) = ($"{Me.Level + 1}", ExpShare);
        else
        {
            if (risen > 0)
                Shoplevel.ChangeTo($"{Me.Level + 1}", 0.5f);
            // The bar fills once for each new level, but not more than MostRounds times.
            if (risen > 0 || ExpShare > KeeperExpImage.Value)
                KeeperExpImage.DoValue_Add(ExpShare, Math.Min(risen, MostRounds));
        }
        shownLevel = Me.Level;
    }

    /// <summary>Experience within the current level, or what the highest level took in total.</summary>
    public static string ExpWords =>
        Experience switch
        {
            (var now, var from, { } next) => $"{now - from:N0} / {next - from:N0}",
            var (_, from, _) => $"{from:N0}",
        };

    [Observer(GameLogType.ShopKeeperExpUp)]
    public void ShopKeeperExpUp(GameEvent e) => ShowLevelInfo();

    /// <summary>Called after the celebration of a new level. The first one unlocks the purchase of production slots.</summary>
    [Observer(GameLogType.PlayerLvUpAnimDone)]
    public void Update_UI_LevelInfo(GameEvent e)
    {
        ShowLevelInfo();
        if (Me.Level != 1)
            return;
        WindowFloatup.Add(Words("AddProductSlotUnlocked"));
        Me.ActiveNewGuide_ConditionFunc(Feature.UnlockAddProductSlotBtn);
    }

    [Observer(GameLogType.NickNameChanged)]
    public void NickNameChanged(GameEvent e) => KeeperName.Value = Me.Name;

    [Observer(GameLogType.UpdateSelectingAvatarIcon)]
    public void OnUpdateSelectingAvatarIcon(GameEvent e) => _avatarIcon.ShowMine();

    // ---- resources

    public void initResBar() => obj_res.isClosed = !LocalPlayer.ResBarOpened;

    [Observer(GameLogType.RefreshUIResource)]
    public void Update_UI_Res(GameEvent e)
    {
        int shown = 0;
        foreach (var cell in NormalResourceList)
            if (cell.UpdateShow())
                shown++;
        if (shown != obj_res.cellcount)
        {
            obj_res.cellcount = shown;
            obj_res.UpdateContainer();
        }
        obj_res.Object.Active = shown > 0;
    }

    /// <summary>Position of the resource's counter, to which collected resources fly.</summary>
    public Vector3 ResIconPos(ResourceType type) =>
        obj_res.isClosed ? obj_res.OpenBarBtn.Transform.Position : NormalResourceList[(int)type].Icon.Transform.Position;

    /// <summary>Position of the coin counter, to which earned coins fly, or null before the counter has loaded.</summary>
    public Vector3? CoinPosition => CounterOf(GamerCommandType.Add_Coin)?.Position;

    /// <summary>Returns the counter for a kind of reward, or null if this screen has none.</summary>
    public RectTransform? CounterOf(GamerCommandType type) =>
        type switch
        {
            GamerCommandType.Add_Coin => Counter(TopDataRoot._uicoin),
            GamerCommandType.Add_Currency => Counter(TopDataRoot._uicurrency),
            _ => null,
        };

    static RectTransform? Counter(Component? money) => money.Live()?.Object.Children.FirstOrDefault()?.Transform as RectTransform;

    public void AutoOpenResBar()
    {
        if (!LocalPlayer.ResBarOpened && obj_res.isClosed)
            obj_res.OpenBar();
    }

    /// <summary>Empties every placed bin of the resource.</summary>
    public void ReapResourceBin(ResourceType type)
    {
        if (ShopController.Instance?.Shop is not { } shop)
            return;
        var now = SystemClock.UtcNow;
        var bins = shop.GetResourceBinsByType(type);
        // If all bins are empty, go through them anyway, because that tells the player so.
        var filled = bins.FindAll(bin => GameCalculator.GetResourcebinResCountByUTCTime((ResourceBinInfo)bin.LocationInfo, now) > 0);
        foreach (var bin in filled.Count > 0 ? filled : bins)
            bin.OnReapSameTypeResourceBins(type, now);
        if (bins.Count == 0)
            WindowFloatup.Add(MultiStringHelper.Format("Main_NoBin", MultiStringHelper.ResourceName(type)));
        Me.DoGuideClick("ResourceClick");
    }

    // ---- editing furniture

    /// <summary>Ends the editing of furniture; what was placed returns to where it stood.</summary>
    public static void CloseFurnitureCFG() => ShopController.Instance?.Shop.AbandonEditing();

    public bool StepBack()
    {
        if (ShopController.Instance?.EditingFurniture == null)
            return false;
        CloseFurnitureCFG();
        return true;
    }

    [Observer(GameLogType.MaintainingUnplacedSceneFurnitureBegin)]
    public void EnterMaintainingUnplacedFurnitureMode(GameEvent e)
    {
        OpenCFGObj(e.Get<ISceneFurniture>(0)!, first: true);
        Me.DoOtherGuideCheck(TeachOtherConditions.FirstBuyFurniture);
    }

    [Observer(GameLogType.MaintainingPlacedSceneFurnitureBegin)]
    public void EnterMaintainingPlacedFurnitureMode(GameEvent e)
    {
        var piece = e.Get<ISceneFurniture>(0)!;
        if (piece is ResourceBinInfo)
            ClientNotifier.Instance.NotifyAll(GameLogType.ReapSingleResourceBin, new(piece, false));
        OpenCFGObj(piece, first: false);
    }

    public void OpenCFGObj(ISceneFurniture piece, bool first)
    {
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, false);
        TmpMoveOutScreen.DoHide(obj_crafting, true);
        SmallButtons.Active = false; // the menu of a piece in the near corner would lie over them
        CFGObj.Object.Active = true;
        CFGObj.update_Obj_furniturecfg(piece, first);
    }

    public void CloseCFGObj() => CFGObj.Object.Active = false;

    [Observer(GameLogType.MaintainingSceneFurnitureEnd)]
    public void QuitMaintainingFurnitureMode(GameEvent e)
    {
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, true);
        TmpMoveOutScreen.DoHide(obj_crafting, false);
        SmallButtons.Active = true;
        CloseCFGObj();
    }
}

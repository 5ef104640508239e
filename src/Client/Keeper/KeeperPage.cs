/*
 * Shows the player's level, shop figures, records and settings in tabs, and switches between these
 * and the dressing view. The static openers ask UIManager for the window and pass along what to do
 * with the loaded page. Opening hooks up the tabs, binds the observers and fills the texts;
 * closing undoes the binding and brings the shop back. Going back to the statistics or closing
 * runs through EndEditing, which receives the next step as an action. While bound, game events
 * refresh the name and experience, or close the page when the shop has grown.
 */
namespace Morvex;

/// <summary>The page about the player and the shop. This file has the frame and the statistics, the other one dresses keeper and cat.</summary>
public sealed partial class KeeperPage : Component, IWindow, IHome, ITranslated
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelKeeperPage.prefab",
        HideKey = "keeperpage";

    const int SettingsTab = 2;

    /// <summary>Indices of the descriptions that need more than a line.</summary>
    const int AboutCharm = 3,
        AboutMaking = 99;

    public SceneObject InfoPage,
        DressPage,
        InfoPage_1,
        InfoPage_2,
        InfoPage_3,
        canUpgrade,
        alreadyMax,
        TheDescPanel,
        tmpproduct;
    public NewTableList InfoTabs;
    public SettingGroup _SettingGroup;
    public Text PlayerName,
        PlayerID,
        KeeperLevel,
        KeeperExp;
    public ProgressBar KeeperExpProcess;
    public Text Shopsize,
        DecorationCount,
        FurnitureCount,
        DecorationPointCount,
        WorkerCount,
        HeroCount,
        ShopValue;
    public Text InComeCount,
        BlueprintsCount,
        advantageCount,
        ProductCount,
        SellCount,
        UpgradeOrgSize,
        UpgradeNextSize;
    public Image upgrdatetypeImage;
    public KeeperPageDescItem tmpsimple,
        tmpnormal;

    public static void Open() => Open(null);

    public static void OpenToDress() => Open(page => page.BtnClick_ToDress());

    /// <summary>
    /// DoSelect runs the tab's callback here, so SwitchInfoTab shows the settings page and not just
    /// a highlighted tab.
    /// </summary>
    public static void OpenToSettings() => Open(page => page.InfoTabs.DoSelect(SettingsTab));

    static void Open(Action<KeeperPage>? then) =>
        UIManager.Instance?.OpenWindow<KeeperPage>(PrefabFile, root => then?.Invoke(root.Get<KeeperPage>()!));

    public static void Close() => UIManager.TryGetWindow<KeeperPage>()?.CloseMe();

    /// <summary>
    /// The closing is handed to EndEditing as an action, so EndEditing decides when the window
    /// goes. Code that follows a call of CloseMe shouldn't rely on the page being closed already.
    /// </summary>
    public void CloseMe() => EndEditing(UIManager.TryCloseWindow<KeeperPage>);

    /// <summary>Escape closes an open explanation or confirmation first, and then the page.</summary>
    public bool StepBack()
    {
        // One layer is closed per step, the topmost first. With the order reversed, the page would
        // go while a bubble or the confirmation is still open on it.
        if (TheDescPanel.Active)
            TheDescPanel.Active = false;
        else if (_panelAvatarConfirm.Object.Active)
            _panelAvatarConfirm.OnClickClose();
        else
            CloseMe();
        return true;
    }

    public void OnWindowOpen()
    {
        (InfoTabs.OnSwitchTabCallbacks, DressTabs.OnSwitchTabCallbacks) = (SwitchInfoTab, SwitchDressTab);
        Me.ResetEditingAvatars(); // a scene change may have closed the page before they were saved
        // Needed for the methods marked as observers to be called. OnWindowClose has the matching
        // Unbind.
        ClientNotifier.Instance.Bind(this);
        ShopCamera.TryDeactive();
        // Fills in the figures too, because Translate calls UpdateInfoPages. ShowInfo below only
        // chooses what is visible and checks the shop's next size.
        Translate();
        _SettingGroup.init_SettingGroup();
        ShowInfo();
        ShowSaving();
        Me.DoUIGuideCheck(TeachUIConditions.KeeperPage);
        SystemUIHelper.HideShopMain(true, HideKey);
    }

    /// <summary>Shows keeper and cat in the shop with their saved looks.</summary>
    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        ShopCamera.TryActive();
        NPCController.GetInstance()?.RefreshKeeper();
        NPCController.GetInstance()?.CreateCat();
        // Must pass the same key as the call in OnWindowOpen, because hiding and showing are
        // matched by it.
        SystemUIHelper.HideShopMain(false, HideKey);
        _SettingGroup.apply_Setting();
    }

    public void Translate()
    {
        // Some figures contain translated words, such as the text for the highest level, so they
        // are all written again.
        UpdateInfoPages();
        Btn_Register?.Active = AdultSystemMgr.is_adultsystem_server && !Me.AdultSystem_Registed;
    }

    // ---- statistics

    public void BtnClick_ToInfo() => EndEditing(ShowInfo);

    void ShowInfo()
    {
        (InfoPage.Active, DressPage.Active, TheDescPanel.Active) = (true, false, false);
        CheckShopUpgrade();
        Present(Subject.Keeper);
        // The callback is suppressed because the next line calls SwitchInfoTab itself. Otherwise
        // the switch could run twice.
        InfoTabs.DoSelect(0, dontInvokeCallback: true);
        SwitchInfoTab(0);
    }

    /// <summary>
    /// Activates the page whose index matches and hides the other two, so at most one of them is
    /// visible.
    /// </summary>
    bool SwitchInfoTab(int index)
    {
        (InfoPage_1.Active, InfoPage_2.Active, InfoPage_3.Active) = (index == 0, index == 1, index == SettingsTab);
        if (index == SettingsTab)
            Me.DoGuideClick("TabOptionClick");
        return true;
    }

    void UpdateInfoPages()
    {
        var (shop, detail) = (Me.GetCurrentShopSource(), Me.DetailData);
        (PlayerName.Value, PlayerID.Value) = (Me.Name, $"ID: {Me.ShowID}");
        Shopsize.Value = $"{shop.Row}×{shop.Column}";
        DecorationCount.Value = $"{Me.GetPlacedDecorationSizeCount()}/{shop.DecorationCapacity}";
        FurnitureCount.Value = $"{Me.GetPlacedFurnitureSizeCount()}/{shop.FurnitureCapacity}";
        DecorationPointCount.Value = $"{Me.DecorationPointsCount:N0}";
        WorkerCount.Value = $"{Me.GetHiredWorkerCount()}/{detail.CurrentWorkerHireCapacity + Me.extraWorkerCount}";
        HeroCount.Value = $"{Me.GetVisitorLimit()}";
        ShopValue.Value = Digits.Short(Me.BriefData.ShopValue);
        InComeCount.Value = Digits.Short(detail.business_income_count);
        (BlueprintsCount.Value, advantageCount.Value) = ($"{Me.OwnBlueprintsCount:N0}", $"{detail.adventure_success_count:N0}");
        (ProductCount.Value, SellCount.Value) = (Digits.Short(Me.ProduceCount), Digits.Short(Me.SellCount));
        // An empty event will do, because the handler takes its numbers from WindowShopMain and
        // ignores its argument.
        ShopKeeperExpUp(new());
    }

    [Observer(GameLogType.ShopKeeperExpUp)]
    public void ShopKeeperExpUp(GameEvent e)
    {
        // `now`, `from` and `to` are running totals, while the text counts within the level: with
        // now 250, from 200 and to 300 it shows 50/100. `to` is null at the highest level, where a
        // text replaces the numbers. Level counts from zero, so level 0 is displayed as 1.
        var (now, from, to) = WindowShopMain.Experience;
        (KeeperLevel.Value, KeeperExpProcess.Value) = ($"{Me.Level + 1}", WindowShopMain.ExpShare);
        KeeperExp.Value = to is { } next ? $"{now - from:n0}/{next - from:n0}" : Words("MaxLevelAlready");
    }

    [Observer(GameLogType.NickNameChanged)]
    public void NickNameChanged(GameEvent e) => PlayerName.Value = Me.Name;

    public void OpenMoneyShop() => SystemUIHelper.CreateMoneyShop();

    // ---- a larger shop

    void CheckShopUpgrade()
    {
        // `next` is null once the shop can't grow any more. That switches the two panels and
        // leaves the numbers of the next size blank.
        var (now, next) = (Me.GetCurrentShopSource(), Me.GetNxtLevelShopData());
        (canUpgrade.Active, alreadyMax.Active) = (next != null, next == null);
        (UpgradeOrgSize.Value, UpgradeNextSize.Value) = ($"{now.Row} × {now.Column}", $"{next?.Row} × {next?.Column}");
        // Picks the icon by the direction of growth: 3 if only the rows increase, 2 if only the
        // columns do, 1 in the remaining cases, and 4 if there is no next size. From 8 × 8 to 10 ×
        // 8 gives 3. The number is part of the sprite's file name, so a new case needs a new
        // sprite.
        int sign =
            next == null
                ? 4
                : (next.Row > now.Row, next.Column > now.Column) switch
                {
                    (true, false) => 3,
                    (false, true) => 2,
                    _ => 1,
                };
        SystemUIHelper.UpdateSpriteAsync(upgrdatetypeImage, $"Assets/Sprites/UI/ShopSize/z_icon_{sign}.png");
    }

    public void UpgradeShop()
    {
        // There are three outcomes: a message at the highest level, the upgrade window if the
        // shop's main window exists, and otherwise a question whether to go back to the shop
        // first.
        if (Me.BriefData.ShopLevel == GlobalVar.Shop_LevelMax)
            WindowFloatup.Add(Words("MaxSizeShop"));
        else if (WindowShopMain.GetInstance() != null)
        {
            CloseMe();
            SystemUIHelper.CreateShopUpgrade();
        }
        else
            SystemUIHelper.CreateWarning(Words("BackShopForUpgrade"), "", false, null, () =>
            {
                // The upgrade window can't be opened from here, so a static flag carries the wish
                // across the scene change. It is set before the change starts, so that the shop's
                // window can find it.
                WindowShopMain.NeedShowShopUpgrade = true;
                GameController.Instance.ChangeToShopScene();
            });
    }

    [Observer(GameLogType.ShopUpgraded)]
    [Observer(GameLogType.CloseShopInfoPage)]
    public void ShopisUpraded(GameEvent e) => CloseMe();

    // ---- explanations of the statistics

    int described;
    /// <summary>
    /// Index of the description being closed, set only while DescPanelClose passes a click on. It
    /// is null otherwise, so DescBtnClick ignores nothing.
    /// </summary>
    int? closing;

    public void DescBtnClick(int index)
    {
        // The click that closed this bubble was passed on to its own button. Without this check
        // the bubble would open again at once.
        if (index == closing)
            return;
        described = index;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        (TheDescPanel.Active, tmpnormal.Object.Active, tmpproduct.Active) = (true, index == AboutCharm, index == AboutMaking);
        // One of the three bubbles is active: index 3 shows `tmpnormal`, 99 shows `tmpproduct`,
        // and other indices show `tmpsimple`. The one for 99 gets no content here.
        tmpsimple.Object.Active = index is not (AboutCharm or AboutMaking);
        if (index == AboutCharm)
            tmpnormal.InitMe(Me.DecorationPointsCount);
        else if (index != AboutMaking)
            tmpsimple.InitMeSimple(index);
    }

    /// <summary>Closes the bubble. A click on a button beside it also presses that button, except the one that opened the bubble.</summary>
    public void DescPanelClose()
    {
        // Has to be worked out before the panel is hidden, because Holds only accepts bubbles that
        // are active in the tree.
        bool onBubble = ((SceneObject[])[tmpsimple.Object, tmpnormal.Object, tmpproduct]).Any(Holds);
        // Hidden before ClickableAt searches, so that the search reaches the button beneath the
        // panel.
        TheDescPanel.Active = false;
        if (onBubble || Pointer.ClickableAt(World, World.Input.Position) is not { } next || next.Get<Control>() == null)
            return;
        // If description 3 was open, a click on its own button calls DescBtnClick(3), which
        // returns early, so the bubble stays closed. A click on the button for 5 passes the check
        // and opens that description. `closing` must stay set until HandOn returns.
        closing = described;
        World.Pointer.HandOn(next);
        closing = null;
    }

    /// <summary>
    /// The pointer is given in pixels, so it is converted to the bubble's units before the
    /// comparison. Inactive bubbles don't count, even if their box lies under the pointer.
    /// </summary>
    bool Holds(SceneObject bubble) => bubble.ActiveInTree && bubble.Rect.Box.Contains(bubble.Rect.FromPixels(World.Input.Position));
}

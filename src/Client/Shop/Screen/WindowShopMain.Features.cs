/*
 * Shows which shop features are still locked, reacts when one opens, and handles the clicks on the
 * screen's buttons. RefreshFeatures sets every gated button when the window opens; after that,
 * UnlockFeature repeats only the part its event concerns. Gated clicks pass through Through, which
 * applies the same Has test as the locked look, so the two agree. The sale fever is a loop:
 * EnterExcited asks the question, its extra button requests the rank and stores the way back in
 * afterAccount, and ShowAccount uses that up.
 */
namespace Morvex;

/// <summary>The screen's buttons, and which features are still locked.</summary>
public sealed partial class WindowShopMain
{
    public MenuSwitcher Menu;
    public Image InnEntranceBtn,
        TownEntranceBtn;
    public Panel_ExcitedProgress ExcitedProgress;

    static bool Has(Feature feature) => Me.BriefData.HasUnlockFeature(feature);

    // ---- what is open

    void RefreshFeatures()
    {
        LockMenu();
        ShowInnEntrance();
        ShowTownEntrance();
    }

    /// <summary>
    /// Sets each item both ways, so it can be repeated at will, and a reused window locks again
    /// what another player had open.
    /// </summary>
    public void LockMenu()
    {
        foreach (var (item, feature) in menu)
            if (Has(feature))
                Menu.UnLockItem(item);
            else
                Menu.LockItem(item);
    }

    /// <summary>
    /// A feature added here also needs a place in the first case of UnlockFeature; otherwise its
    /// item stays locked until the next refresh.
    /// </summary>
    static readonly (int Item, Feature Feature)[] menu =
    [
        (1, Feature.UnlockWorkerMenu),
        (2, Feature.UnlockHeroMenu),
        (3, Feature.UnlockFirmFunc),
    ];

    public void ShowTownEntrance() => SystemUIHelper.SetGray(TownEntranceBtn, !Has(Feature.UnlockFixTown));

    public void ShowInnEntrance() => SystemUIHelper.SetGray(InnEntranceBtn, !Has(Feature.UnlockInn));

    /// <summary>
    /// Hiding leaves the panel's content as it was; it is brought up to date only when shown.
    /// </summary>
    public void ExcitedProgressShow(bool show)
    {
        ExcitedProgress.Object.Active = show;
        if (show)
            ExcitedProgress.UpdateShow();
    }

    [Observer(GameLogType.UnlockFeature)]
    public void UnlockFeature(GameEvent e)
    {
        // Argument 0 is the feature that opened. A feature without a case changes nothing on this
        // screen.
        switch (e.Get<Feature>(0))
        {
            case Feature.UnlockWorkerMenu or Feature.UnlockHeroMenu or Feature.UnlockFirmFunc:
                LockMenu();
                // Both flags stay off while their menu is locked, so heroes or workers that were
                // already waiting get their mark only through these calls.
                refreshWorkerFlag();
                refreshHeroFlag();
                break;
            case Feature.UnlockEquipmentBuilderSlot:
                ShowCraftSlots();
                break;
            case Feature.UnlockShopExcitedState:
                ExcitedProgressShow(true);
                break;
            case Feature.UnlockInn:
                ShowInnEntrance();
                break;
            case Feature.UnlockFixTown:
                ShowTownEntrance();
                break;
            case Feature.UnlockSeniorProduct:
                RefreshAllProductSlot();
                break;
            case Feature.UnlockRackPage or Feature.UnlockStoragePage or Feature.UnlockFurnitureLottery:
                CheckNewFurnitureFlags();
                break;
            case Feature.UnlockFurnitureUpgrade:
                // This is set on the panel's type, not on CFGObj, and nothing is redrawn here.
                Panel_FurnitureCFG.Show_upgradebtn_flag = true;
                break;
        }
    }

    /// <summary>Runs the action, or names the main task that will open the feature.</summary>
    public static void Through(Feature feature, string name, Action act)
    {
        // A locked feature drops the action; it isn't kept for later. The name is a text key, such
        // as "unlockname_yx", not the words shown.
        if (Has(feature))
            act();
        else
            SystemUIHelper.TellWhatOpens(feature, MultiStringHelper.GetTheName(name));
    }

    /// <summary>Shows or hides the room and what is around it.</summary>
    public void SetShopSceneActive(bool active)
    {
        // Without a shop controller the scene is null and nothing happens; a part that isn't found
        // is skipped.
        var scene = ShopController.Instance?.Shop.Object.Parent;
        foreach (string part in (string[])["StaticEnvironment", "DynamicOffset", "Shop"])
            scene?.Find(part)?.Active = active;
    }

    // ---- buttons

    public void OpenShopInfoPage()
    {
        Me.DoGuideClick("ShopkeeperIconClick");
        CloseFurnitureCFG();
        KeeperPage.Open();
    }

    public void OpenSettings()
    {
        // Reports the same guide step as OpenShopInfoPage, so either way into the keeper's page
        // counts.
        Me.DoGuideClick("ShopkeeperIconClick");
        CloseFurnitureCFG();
        KeeperPage.OpenToSettings();
    }

    public void Obj_HeroBtnOnClick()
    {
        // Stands outside Through, so the editing of furniture ends even if the hero menu is still
        // locked. The guide click is inside and counts only when the menu really opens.
        CloseFurnitureCFG();
        Through(Feature.UnlockHeroMenu, "unlockname_yx", () =>
        {
            Me.DoGuideClick("HeroIconClick");
            SystemUIHelper.OpenHeroList(HeroUsage.Normalview, null, todetail: false, null, closeall: true);
        });
    }

    public void Obj_WorkerBtnOnClick()
    {
        CloseFurnitureCFG();
        Through(Feature.UnlockWorkerMenu, "unlockname_gj", () =>
        {
            Me.DoGuideClick("WorkerIconClick");
            Me.DoGuideClick("WorkerLevelUpClick");
            SystemUIHelper.OpenWorkerList(null);
        });
    }

    public void Obj_FurnitureBtnOnClick()
    {
        CloseFurnitureCFG();
        // The tab is chosen before the list opens. Without a guide window the check gives null,
        // which is not true, so the list turns to its news.
        if (UIManager.TryGetWindow<TeachGuide>()?.CheckClick("FurnitureIconClick") == true)
            WindowFurniture.ResetLastTabIndex();
        else
            WindowFurniture.TurnToNews();
        Me.DoGuideClick("FurnitureIconClick");
        SystemUIHelper.OpenFurnitureList();
    }

    public void Obj_OrderBtnOnClick() => WindowFloatup.Add(Words("HaveNotDesigned"));

    public void OpenInnClick() => Through(Feature.UnlockInn, "unlockname_jiuguan", () =>
        {
            Me.DoGuideClick("InnIconClick");
            // The camera is looked up when the inn calls back, not at the click, and may be gone
            // by then.
            SystemUIHelper.OpenInn(false, () => ShopCamera.GetInstance?.PushedClearCullingMask());
        });

    public void GotoTownClick() => Through(Feature.UnlockFixTown, "unlockname_chengzhen", () =>
        {
            Me.DoGuideClick("TownIconClick");
            GameController.Instance.ChangeToTownScene();
        });

    public void OnClickEventEntry()
    {
        if (ShopController.Instance == null)
            return;
        // Both requests are only sent; the sign-in window is tried straight away, without looking
        // at their answers.
        Netware.Instance.RequestMonthSignInfos();
        Netware.Instance.GetAccumulateLoginEventInfo();
        ShopController.TryShowSignInWindow(doNotDisturb: false);
    }

    public void OnClickFirmEntry() => FirmEntrance.OpenFirm();

    public void OnClickPayTestEntry()
    {
        WindowChat.CloseChat();
        WindowPay.Open(0);
    }

    public void OpenShopUpgrade()
    {
        CloseFurnitureCFG();
        SystemUIHelper.CreateShopUpgrade();
    }

    public void OpenStorage() => ShopBar.OpenStorage();

    public void OpenCollectBookPage() => CollectbookEntrance.Open();

    public void OpenBufferPage() => BufferPage.Open();

    // ---- the sale fever

    public void EnterExcited()
    {
        Me.DoGuideClick("ExcitedProgressClick");
        // No sale info, an inactive sale or zero tickets all end here without a message, though
        // the guide has already had its click.
        if (Me.DetailData.MyHighSaleInfo is not { isSetActive: true, MyTickets: > 0 })
            return;
        // The count sums what can be sold for each distinct key. If the keys are A, A and B, with
        // 3 of A and 2 of B to sell, it gives 5; without Distinct, A would count twice and give 8.
        SystemUIHelper.CreateWarning(
            Words("FeverTimeFunc_Desc"),
            MultiStringHelper.Format(
                "FeverTime_keepTime",
                TimeHelper.GetRemainTimeStrAuto(Me.DetailData.FeverSeconds()),
                Me.OwnEquipments.Select(static piece => piece.Key)
                    .Distinct()
                    .Sum(key => Me.HasEquipmentToSell(key.DataID, key.eQuality, true))
            ),
            true,
            null,
            Netware.Instance.RequestStartExictedSell,
            null,
            Words("FeverTime_Start"),
            window =>
            {
                window.Hidebtn.Object.Active = true;
                window.Hidebtn.Click.Set(() =>
                {
                    window.CloseWarning(); // it would lie over the account
                    ExcitingDesc();
                    afterAccount = EnterExcited;
                });
                window.SetAltImgOn(false);
            }
        );
    }

    /// <summary>
    /// Null unless the account was asked for from the fever question.
    /// </summary>
    Action? afterAccount;

    /// <summary>Opens the fever account. Closing it leads back to the question that it was opened from.</summary>
    public void ShowAccount()
    {
        // The action has to be handed over before the field is cleared. Clearing it keeps a later
        // account, opened another way, from leading back to the question.
        SaleFeverAccount.Open(afterAccount);
        afterAccount = null;
    }

    /// <summary>
    /// Only asks for the rank; opening the account is left to ShowAccount.
    /// </summary>
    public void ExcitingDesc()
    {
        Me.DoGuideClick("ExcitedClick");
        Netware.Instance.RequestSaleFeverRank();
    }
}

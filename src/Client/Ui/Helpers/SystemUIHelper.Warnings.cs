namespace Morvex;

// Questions and messages that features share.
public static partial class SystemUIHelper
{
    public static void CreateWarning(
        string maininfo,
        string? subinfo,
        bool shortinfo,
        Action? LeftAct,
        Action? RightAct,
        string? Left = null,
        string? Right = null,
        Action<WindowWarning>? onloaded = null
    ) => WindowWarning.Open(maininfo, subinfo, shortinfo, LeftAct, RightAct, Left, Right, onloaded);

    // ---- before something is spent

    public static void CreateCostCoinConfirm(
        int cost,
        string info,
        Action? LeftAct,
        Action? RightAct,
        Action<UseGemConfirm>? onloaded = null
    ) => UseGemConfirm.Open(cost, info, LeftAct, RightAct, UseGemConfirm.Coins, onloaded);

    public static void CreateCostGemConfirm(
        int cost,
        string info,
        Action? LeftAct,
        Action? RightAct,
        Action<UseGemConfirm>? onloaded = null
    ) => UseGemConfirm.Open(cost, info, LeftAct, RightAct, UseGemConfirm.Gems, onloaded);

    public static void CreateCostCreditConfirm(
        int cost,
        string info,
        Action? LeftAct,
        Action? RightAct,
        Action<UseGemConfirm>? onloaded = null
    ) => UseGemConfirm.Open(cost, info, LeftAct, RightAct, UseGemConfirm.Credit, onloaded);

    public static void CreateCostSecretCoinConfirm(
        int cost,
        string info,
        Action? LeftAct,
        Action? RightAct,
        Action<UseGemConfirm>? onloaded = null
    ) => UseGemConfirm.Open(cost, info, LeftAct, RightAct, UseGemConfirm.SecretCoins, onloaded);

    public static void CreateCostSplitCoinConfirm(
        int cost,
        string info,
        Action? LeftAct,
        Action? RightAct,
        Action<UseGemConfirm>? onloaded = null
    ) => UseGemConfirm.Open(cost, info, LeftAct, RightAct, UseGemConfirm.SplitCoins, onloaded);

    /// <summary>Asks whether to spend gems, and runs `agreed` if the player confirms and has enough. The server deducts them.</summary>
    public static void AskForGems(int price, string question, Action agreed, Action<UseGemConfirm>? onloaded = null) =>
        CreateCostGemConfirm(price, question, null, () => WithGems(price, agreed), onloaded);

    /// <summary>
    /// Returns an action that runs `agreed` only if `holds` is still true. Otherwise a toast says that the question is outdated, for example because
    /// a day has ended.
    /// </summary>
    public static Action IfStill(Func<bool> holds, Action agreed) =>
        () =>
        {
            if (holds())
                agreed();
            else
                WindowFloatup.Add(Words("Question_Over"));
        };

    /// <summary>Like the other overload, for paying to get something sooner. The question is outdated once `until` has passed.</summary>
    public static Action IfStill(DateTime? until, Action agreed) => IfStill(() => until > SystemClock.UtcNow, agreed);

    public static void TellNoneLeft(ItemSource item) =>
        WindowFloatup.Add(MultiStringHelper.Format("ItemHaveNone", MultiStringHelper.ItemShowName(item, fullinfo: true)));

    public static void WithGems(int price, Action act)
    {
        if (Me.MoneyEnough(0, price))
            act();
        else
            CreateWarning_NoCurrency();
    }

    // ---- windows that are opened through here

    public static void CreateInvestWarning_byHell(
        BuildingSource source,
        BuildingInfo info,
        Action? Act,
        Action<InvestWarning>? onloaded = null
    ) => InvestWarning.Open(InvestWarning.LimitByHall, source, info, Act, onloaded);

    public static void CreateInvestWarning_byKeeper(
        BuildingSource source,
        BuildingInfo info,
        Action? Act,
        Action<InvestWarning>? onloaded = null
    ) => InvestWarning.Open(InvestWarning.LimitByKeeper, source, info, Act, onloaded);

    public static void CreateInvestWarning_byLimitMax(
        BuildingSource source,
        BuildingInfo info,
        Action? Act,
        Action<InvestWarning>? onloaded = null
    ) => InvestWarning.Open(InvestWarning.LimitByTop, source, info, Act, onloaded);

    public static void CreateBuyPanel(int singleprice, Action<PanelBuyItem>? onloaded = null) => PanelBuyItem.Open(singleprice, onloaded);

    /// <summary>Opens the gem shop; passes null if it is already open. Returns false if the request was dropped, and then never calls back.</summary>
    public static bool CreateMoneyShop(Action<MoneyShop?>? onloaded = null)
    {
        if (UIManager.TryGetWindow<MoneyShop>() == null)
            return MoneyShop.Open(onloaded);
        onloaded?.Invoke(null);
        return true;
    }

    public static void CreateItemUpgrade(Furniture theFurniture, Action<Panel_ItemUpgrade>? onloaded = null)
    {
        WindowChat.CloseChat();
        ClientNotifier.Instance.NotifyAll(GameLogType.ShowUpgradeItemGroup);
        Panel_ItemUpgrade.Open(theFurniture, onloaded);
    }

    /// <summary>Opens the window for enlarging the shop, and passes it to `onloaded`. Passes null if the shop can't grow any more.</summary>
    public static void CreateShopUpgrade(Action<Panel_ShopUpgrade?>? onloaded = null)
    {
        WindowChat.CloseChat();
        if (Me.BriefData.ShopLevel == GlobalVar.Shop_LevelMax)
            WindowFloatup.Add(Words("MaxSizeShop"));
        else if (Me.GetNxtLevelShopData() != null)
        {
            Panel_ShopUpgrade.Open(onloaded);
            return;
        }
        else
            WindowWarning.Open(Words("PopUpInfo_LevelAtMax"), "", true);
        onloaded?.Invoke(null);
    }

    public static void CreateAddWorkerSlot()
    {
        if (ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(Me.DetailData.CurrentWorkerHireCapacity + 1) != null)
            AddWorkerSlot.Open();
        else
            WindowFloatup.Add(Words("NoMoreWorkerSlotCanAdd"));
    }

    // ---- not enough

    public static void CreateWarning_NoCurrency() =>
        CreateWarning(Words("PopUpInfo_NoEnoughCurrency"), Words("GotoMoneyShop"), true, null, () => CreateMoneyShop());

    /// <summary>Offers the missing coins for gems, then runs the action. Runs it immediately if there are enough coins.</summary>
    public static void CreateWarning_ExchangeMoney(int coinvalue, Action? Act)
    {
        long missing = coinvalue - Me.Coin;
        if (missing <= 0)
        {
            Act?.Invoke();
            return;
        }
        int delta = (int)Math.Min(missing, int.MaxValue),
            price = GameCalculator.CoinPriceByCurrency(delta);
        CreateCostGemConfirm(
            price,
            MultiStringHelper.Format("ExchangeMoneyCoin", delta),
            null,
            () =>
            {
                if (!Me.ChangeCurrency(-price, GainSource.MoneyExchange))
                {
                    CreateWarning_NoCurrency();
                    return;
                }
                Me.ChangeCoin(delta, GainSource.MoneyExchange);
                Netware.Instance.RequestExchangeCoin(delta);
                Act?.Invoke();
            },
            window => window.ShowNoCoin()
        );
    }

    /// <summary>Offers to refill the shop's energy for gems. `activedone` is true if the player has asked for it.</summary>
    public static void CreateNoEnergyWarning(bool activedone)
    {
        var gamer = Me;
        int cap = GameCalculator.getCurrentShopMaxEnergy(gamer.OwnDecorations),
            missing = cap - GameCalculator.getCurrentShopEnergy(gamer.DetailData);
        if (missing <= 0)
            return;
        ExchangeProduceItem.Open(missing, IconPath.Thumb, missing, null, Fill, activedone ? null : dialog => dialog.ShowNoZan());

        void Fill()
        {
            if (!Me.PayGems(missing, GainSource.FillEnergy))
                return;
            Me.DetailData.Energy = cap;
            ClientNotifier.Instance.NotifyAll(GameLogType.EnergyUpdate);
            Netware.Instance.RequestFillEnergy();
        }
    }

    /// <summary>Tells the player that only one thing can be upgraded at a time, and offers to show that thing.</summary>
    public static void SeeUpgradingItem(Furniture? fitem, Workspace? ws) =>
        CreateWarning(
            Words(fitem != null ? "OnlyOneUpgradingItemOnce_F" : "OnlyOneUpgradingItemOnce_Bench"),
            "",
            false,
            null,
            () =>
            {
                StopEditingFurniture();
                var open = WindowWorkspace.GetInstance();
                if (fitem.Live() is { } furniture)
                {
                    open?.ForceQuit(true);
                    furniture.OnPointerClick(null);
                }
                else if (ws.Live() is { } space)
                {
                    if (open != null)
                        open.UpdateShow(space);
                    else
                        space.OnPointerClick(null);
                }
            },
            null,
            Words("EW_Btn_WarEnd")
        );

    // ---- toasts

    public static void SystemError(string word)
    {
        if (word != "")
            WindowFloatup.Add(word);
    }

    /// <summary>Tells the player which main task unlocks a feature. Shows nothing if none does.</summary>
    public static void TellWhatOpens(Feature feature, string name) => SystemError(WhatOpens(feature, name));

    public static string WhatOpens(Feature feature, string name) =>
        GamerBriefData.GetUnlockFeatureMaintask(feature) is { } task ? CompleteMainTaskToUnlock(task, name) : "";

    /// <summary>
    /// Returns a text about the main task that unlocks a feature. It names the required level if the player is below it, or else how many tasks come
    /// first.
    /// </summary>
    static string CompleteMainTaskToUnlock(TaskSource task, string name)
    {
        string deed = MultiStringHelper.MainTaskDesc(task.SourceID);
        if (Me.Level < task.RequireShopkeeperLevel)
            return MultiStringHelper.Format("XLevelTaskToUnlock", task.RequireShopkeeperLevel + 1, name, deed);
        int before = TaskSource
            .Chain.SkipWhile(row => row.SourceID != Me.DetailData.CurrentTask?.DataID)
            .TakeWhile(row => row != task)
            .Count();
        return before > 0
            ? MultiStringHelper.Format("TasksAwayToUnlock", name, deed, before)
            : MultiStringHelper.Format("LaterTaskToUnlock", name, deed);
    }
}

/*
 * Keeps one widget for each production slot, passes production events on to them, and sells
 * further slots. MatchProductSlots fits the widgets to the player's capacity, and the event
 * handlers find theirs by index in ProductSlotMap. A purchase starts in CraftSlotAdd_BtnOnclick,
 * which stores the price for the dialogs' callbacks; these pay with coins or gems and end in
 * Bought. The slot is added on the client first, and the server is told afterwards.
 */
namespace Morvex;

/// <summary>The strip of production slots, and how the player gets more of them.</summary>
public sealed partial class WindowShopMain
{
    public script_Template_CraftSlot Template_CraftSlot;
    public SceneObject AddSlotBtn,
        AddSlotLocked,
        AddSlotOffer;
    public Text AddSlotLevel,
        AddSlotPrice;

    /// <summary>
    /// Keys run from 0 without gaps: a new widget takes the current count as its index, and surplus
    /// ones are hidden, not removed.
    /// </summary>
    [NotCopied]
    public Dictionary<int, script_Template_CraftSlot> ProductSlotMap { get; } = [];

    /// <summary>
    /// This and the two values below come from the last press of the add button. The payment
    /// callbacks read them, so they mustn't run before it.
    /// </summary>
    [NotCopied]
    public int CurrentCostCoinValue { get; private set; }

    [NotCopied]
    public int CurrentCostCurrencyValue { get; private set; }

    /// <summary>The keeper's level, counted from 0, that is needed to pay with coins.</summary>
    [NotCopied]
    public int CurrentCostCoinLevelNeed { get; private set; }

    void InitProductSlots()
    {
        MatchProductSlots();
        // Needed because matching fills only new widgets; reused ones would still show the
        // previous player's items.
        RefreshAllProductSlot();
        // Slots count from 0, so -1 matches none.
        Me.CurrentLockedProductSlotIndex = -1;
    }

    /// <summary>Shows as many widgets as there are slots. There may be fewer than before: for another player, or after a refused purchase.</summary>
    public void MatchProductSlots()
    {
        Template_CraftSlot.Object.Active = false;
        // With 2 widgets and a capacity of 4, this adds indexes 2 and 3. If the capacity then
        // falls to 3, widget 3 is hidden below and waits to be used again.
        while (ProductSlotMap.Count < Me.ProductQueueCapacity)
            AddCraftingSlot();
        foreach (var (index, slot) in ProductSlotMap)
            slot.Object.Active = index < Me.ProductQueueCapacity;
        ShowAddProductSlotBtn(Me.Level >= 1);
    }

    public void AddCraftingSlot()
    {
        int index = ProductSlotMap.Count;
        var slot = Template_CraftSlot.Object.Clone(Template_CraftSlot.Object.Parent).Get<script_Template_CraftSlot>()!;
        slot.Object.Active = true;
        // The guide counts slots from 1.
        slot.Object.GetBelow<TeachGuideUnit>()?.SubID = index + 1;
        slot.SlotIndex = index;
        ProductSlotMap[index] = slot;
        slot.InitSlot(Me.GetProductSlot(index), false);
        // The clone joins the same strip, so the button has to move behind it again.
        AddSlotBtn.MoveToLast();
        // True just once in this window's life, when the third widget is made.
        if (ProductSlotMap.Count == 3)
            Me.DoOtherGuideCheck(TeachOtherConditions.Morethan3ProductSlot);
    }

    public void RefreshAllProductSlot()
    {
        foreach (var (index, slot) in ProductSlotMap)
            slot.InitSlot(Me.GetProductSlot(index), false);
    }

    /// <summary>Lets the player collect finished items again, because the answer to the last request may never come.</summary>
    public void ResetProductSlotMapClick()
    {
        foreach (var slot in ProductSlotMap.Values)
            slot.ClickedForGather = false;
    }

    /// <summary>Shows the offer of another slot, if there is one to buy: its price in coins, or the level needed to pay with them.</summary>
    public void ShowAddProductSlotBtn(bool show)
    {
        // The cost is asked for before show is tested, because the lines below need its values
        // even when the button is hidden. Levels count from 0: if level 4 is needed and the keeper
        // has 3, the lock shows and names level 5.
        AddSlotBtn.Active = GameCalculator.GetBuyProductSlotCost(Me.ProductQueueCapacity, out int coins, out _, out int level) && show;
        (AddSlotLocked.Active, AddSlotOffer.Active) = (Me.Level < level, Me.Level >= level);
        (AddSlotLevel.Value, AddSlotPrice.Value) = (MultiStringHelper.Format("Slot_FromLevel", level + 1), $"{coins:n0}");
    }

    [Observer(GameLogType.ShopKeeperExpUp)]
    public void UpdateSlotOffer(GameEvent e) => ShowAddProductSlotBtn(Me.Level >= 1);

    /// <summary>Collects the finished piece of a slot.</summary>
    public void GetDoneEquipment(int slotindex) => ProductSlotMap.GetValueOrDefault(slotindex)?.EquipmentBuildDone();

    public void ShowCraftSlots() => TmpMoveOutScreen.DoHide(obj_crafting, false);

    // ---- production events; the machine has its own queue

    [Observer(GameLogType.ProduceEquipmentBegin)]
    public void update_Obj_Crafting(GameEvent e)
    {
        // Released for every production that begins, the machine's included.
        Me.CurrentLockedProductSlotIndex = -1;
        int index = e.Get<int>(0);
        // Argument 2 marks the machine. Its index belongs to another queue and would redraw the
        // wrong slot here.
        if (!e.Get<bool>(2) && ProductSlotMap.TryGetValue(index, out var slot))
            slot.InitSlot(Me.GetProductSlot(index), false);
    }

    [Observer(GameLogType.GatherProduceDoneEquipment)]
    public void GatherProduceDone_Obj_CraftingSlot(GameEvent e)
    {
        // In this event the machine's mark is argument 1, and argument 2 goes on to the widget.
        if (!e.Get<bool>(1) && ProductSlotMap.TryGetValue(e.Get<int>(0), out var slot))
            slot.ProduceDone(e.Get<int>(2));
    }

    [Observer(GameLogType.SyncProducingEquipment)]
    public void Sync_Obj_CraftingSlot(GameEvent e)
    {
        // Takes the slot's state from the event, not from the player's data. An argument of
        // another type becomes null.
        if (ProductSlotMap.TryGetValue(e.Get<int>(0), out var slot))
            slot.InitSlot(e.getArgs()[1] as ProductSlotInfo, false);
    }

    [Observer(GameLogType.JudgeProducingEquipment)]
    public void CreateEquipmentJudgeView(GameEvent e)
    {
        if (e.getArgs()[0] is ProductSlotInfo slot)
            Panel_EquipmentJudgeView.Open(slot, false, null, e.Get<bool>(1));
    }

    // ---- buying a slot

    public void CraftSlotAdd_BtnOnclick()
    {
        Me.DoGuideClick("AddSlotClick");
        // Level 0 is shown to the player as 1, so buying starts at the level shown as 2.
        if (Me.Level < 1)
        {
            WindowFloatup.Add(Words("CantAddProductSlot"));
            return;
        }
        // False means that there is no further slot to buy, so no price is stored.
        if (!GameCalculator.GetBuyProductSlotCost(Me.ProductQueueCapacity, out int coin, out int currency, out int level))
        {
            WindowWarning.Open(Words("Attention_18"), "", true);
            return;
        }
        (CurrentCostCoinValue, CurrentCostCurrencyValue, CurrentCostCoinLevelNeed) = (coin, currency, level);
        WindowSlotWarning.CreateCostWarning(
            coin,
            currency,
            PopCraftSlotAdd_CoinWarning,
            PopCraftSlotAdd_CurrencyWarning,
            Me.Level >= level,
            true,
            level + 1,
            0
        );
    }

    public void PopCraftSlotAdd_CoinWarning()
    {
        // Below the needed level the coins aren't touched, and the message leads back to the
        // choice, which works out the price afresh.
        if (Me.Level >= CurrentCostCoinLevelNeed)
            RequestAddCraftSlot_Coin();
        else
            WindowWarning.Open(
                MultiStringHelper.Format("PopUpInfo_BuySlot_NeedUseCurrency", CurrentCostCoinLevelNeed + 1),
                "",
                true,
                CraftSlotAdd_BtnOnclick
            );
    }

    public void RequestAddCraftSlot_Coin()
    {
        // When the coins can't be taken, the player is offered gems at the price stored with the
        // coin price.
        if (Me.ChangeCoin(-CurrentCostCoinValue, GainSource.AddProductCapacity))
            Bought(withCoins: true);
        else
            PopCraftSlotAdd_CurrencyWarning_Instead();
    }

    public void PopCraftSlotAdd_CurrencyWarning() => ConfirmGems(null);

    /// <summary>Asks for gems, because there aren't enough coins.</summary>
    public void PopCraftSlotAdd_CurrencyWarning_Instead() => ConfirmGems(window => window.ShowNoCoin());

    /// <summary>
    /// Both ways to gems share this dialog; they differ only in the callback that adds the note
    /// about missing coins.
    /// </summary>
    void ConfirmGems(Action<UseGemConfirm>? shown) =>
        SystemUIHelper.CreateCostGemConfirm(
            CurrentCostCurrencyValue,
            Words("PopUpInfo_BuySlotUseCurrency"),
            null,
            RequestAddCraftSlot_Currency,
            shown
        );

    public void RequestAddCraftSlot_Currency()
    {
        if (Me.ChangeCurrency(-CurrentCostCurrencyValue, GainSource.AddProductCapacity))
            Bought(withCoins: false);
        else
            SystemUIHelper.CreateWarning_NoCurrency();
    }

    void Bought(bool withCoins)
    {
        // Has to come first, since the next two lines use the raised capacity. Going from 3 to 4,
        // matching provides widget 3, which is then looked up as 4 - 1; matching also updates the
        // offer for the next slot.
        Me.AddProductSlot();
        MatchProductSlots();
        // Widget 3 may be an old hidden one, which matching shows but doesn't fill, so it is
        // filled here in any case.
        ProductSlotMap[Me.ProductQueueCapacity - 1].InitSlot(Me.GetAllProductSlots[^1], false);
        // The answer isn't awaited. If the purchase is refused, MatchProductSlots can hide the
        // widget again.
        Netware.Instance.RequestBuyProductSlot(withCoins);
        WindowFloatup.Add(Words("Attention_1"));
    }
}

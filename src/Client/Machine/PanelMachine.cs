/*
 * Runs the machine's window, which offers the repair while the machine is broken and otherwise the
 * queue, level, mode and points. Open leads to InitMachineView, which picks one of the two views;
 * later events only refresh the main view. Each button that changes the machine's record first
 * calls record.Begin, so one request is under way at a time, and MachineInfoUpdated ends the wait
 * and redraws. The slots have their own events and are redrawn by CreateSlot.
 */
namespace Morvex;

/// <summary>The production machine: its repair, or its queue, level and mode. All changes are made by the realm, which sends the new record.</summary>
public sealed partial class PanelMachine : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Machine/PanelMachineWorker.prefab";
    const float ModelScale = 190;

    public SceneObject FixGroup,
        MainGroup,
        maxLevelGroup,
        NormalModeFlag,
        AdvModeFlag,
        AddSlotBtn,
        InQueueGroup;
    public MachinePrice FixPrice,
        LevelUpGroup;
    public NPCModelNode ModelNode;
    public Image ModeIcon;
    public Text ModeName,
        Level,
        PTAssignDesc;
    public Countdown InQueueTimeCount;
    public TmpMachineSlot machineslot_tmp;

    readonly List<TmpMachineSlot> SlotList = [];

    /// <summary>Pending while a request waits for the machine's new record.</summary>
    readonly AwaitedAnswer record = new();

    /// <summary>
    /// The mode and level last shown. MachineInfoUpdated compares them with the new record to find
    /// out what has just been gained.
    /// </summary>
    bool AdvMode_Unlocked;
    int shownLevel;

    static QueueMachineInfo Machine => Me.MyMachine!;

    /// <summary>The next level. While the machine is broken this is the first one, which lists the price of the repair.</summary>
    static MachineWorkerLevelSourceEntity NextRow =>
        QueueMachineInfo.Source.LevelInfo.GetByIndex(Machine.IsBroken ? 0 : Machine.MyLevel + 1);

    public static PanelMachine? GetInstance() => UIManager.TryGetWindow<PanelMachine>();

    public static void Open()
    {
        // If the window doesn't open, or there is no UIManager, OnWindowClose won't come to
        // release the robot, so it is done here.
        if (UIManager.Instance?.OpenWindow<PanelMachine>(PrefabFile, root => root.Get<PanelMachine>()!.InitMachineView()) != true)
            RobotTrigger.Leave();
    }

    public static void Close() => UIManager.TryCloseWindow<PanelMachine>();

    public void CloseMe() => Close();

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    /// <summary>Cleans up, however the window was closed.</summary>
    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        ModelNode.Cleaner();
        RobotTrigger.Leave();
    }

    /// <summary>
    /// Runs as the callback of Open and needs the player to have a machine.
    /// </summary>
    void InitMachineView()
    {
        record.End();
        bool broken = Machine.IsBroken;
        (FixGroup.Active, MainGroup.Active, CraftPTAssignGroup.Active) = (broken, !broken, false);
        ModelNode.ShowFigure(RobotTrigger.Prefab(broken), ModelScale);
        if (broken)
        {
            FixPrice.Show(NextRow);
            // MainGroup stays inactive from here on, which CreateSlot and MachineInfoUpdated take
            // as the sign to leave the main view alone.
            return;
        }
        (AdvMode_Unlocked, shownLevel) = (Me.Machine_UnlockedAdvMode, Machine.MyLevel);
        CreateSlot();
        ShowRecord();
        // Init creates the craft cells, so it must come before InitCraftSlots, which resets and
        // draws them.
        foreach (var group in CraftGroups)
            group.Init(this);
        InitCraftSlots();
    }

    void ShowRecord()
    {
        (NormalModeFlag.Active, AdvModeFlag.Active) = (!Me.Machine_inAdvMode, Me.Machine_inAdvMode);
        // until the advanced mode is bought, the button offers it
        ModeIcon.Sprite = Styles.Instance.Sprite(Me.Machine_UnlockedAdvMode ? "icon.refresh" : "icon.gem");
        ModeName.Value = Words(Me.Machine_UnlockedAdvMode ? "Machine_NormalMode" : "Machine_OfferMode");
        (maxLevelGroup.Active, LevelUpGroup.Object.Active) = (Machine.isMaxLevel, !Machine.isMaxLevel);
        // Levels count from zero, so MyLevel 0 is shown as 1.
        Level.Value = $"{Machine.MyLevel + 1}";
        CraftPTAssignFlag.Active = Machine.CraftPtNotSign > 0;
        LevelUpGroup.Show(NextRow);
        PTAssignDesc.Value = MultiStringHelper.Format("RobotProduct_LVUpDesc", NextRow.CraftPoints);
    }

    [Observer(GameLogType.MachineInfoUpdated)]
    public void MachineInfoUpdated(GameEvent e)
    {
        // Read before End, since the answer to a request is treated differently further down.
        bool answered = record.Pending;
        record.End();
        if (!MainGroup.Active)
            return;
        // The backgrounds of the slots depend on this purchase, and CreateSlot may not run for it.
        if (AdvMode_Unlocked != Me.Machine_UnlockedAdvMode)
        {
            AdvMode_Unlocked = Me.Machine_UnlockedAdvMode;
            foreach (var slot in SlotList)
                slot.UpdateModeBg();
            WindowFloatup.Add(Words("RobotProduct_SeniorProduction"));
        }
        if (shownLevel < Machine.MyLevel)
            Rejoice();
        ShowRecord();
        // An answer means that the points were saved or reset, so the preview is out of date. A
        // record that arrives unasked leaves the player's unsaved points in place.
        if (answered || !HasPreview)
            InitCraftSlots();
        // The flag alone isn't enough: success is reported only when the new record has nothing
        // left to reset.
        if (ask_hardreset && !Machine.CanReset)
            WindowFloatup.Add(Words("RobotProduct_ResetDone"));
        ask_hardreset = false;
    }

    void Rejoice()
    {
        // Stored at once, so that the next record with the same level isn't celebrated again.
        shownLevel = Machine.MyLevel;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        ModelNode.Animator?.SetTrigger("win");
    }

    // ---- repair and levels

    public void Btn_NormalFixClick() => Btn_NormalUpgradeClick();

    /// <summary>
    /// Repair and upgrade share their code: NextRow supplies the matching price, and the request is
    /// the same.
    /// </summary>
    public void Btn_CostFixClick() => Btn_CostUpgradeClick();

    /// <summary>Upgrades for coins and tools. If the player lacks something, offers to pay with gems instead.</summary>
    public void Btn_NormalUpgradeClick()
    {
        if (Machine.CanRise(Me.Coin, Me.GetUpgradeToolCount))
            LevelUp(withGems: false);
        else
            Btn_CostUpgradeClick();
    }

    /// <summary>
    /// The price comes from NextRow when the question is asked. The request goes out only after the
    /// player agrees.
    /// </summary>
    public void Btn_CostUpgradeClick() =>
        SystemUIHelper.AskForGems(
            NextRow.UpdateCurrency,
            Machine.IsBroken ? Words("RobotProduct_Fix_ByDiamond") : Words("RobotProduct_Upgrade_ByDiamond"),
            () => LevelUp(withGems: true)
        );

    void LevelUp(bool withGems)
    {
        // A second tap while a request is pending ends here, so the level can't be requested
        // twice.
        if (!record.Begin())
            return;
        Netware.Instance.RequestLevelupMachine(withGems);
        // The repair view is not exchanged for the main view when the new record arrives, so the
        // window closes and shows the queue when it is next opened.
        if (Machine.IsBroken)
            Close();
    }

    public void Btn_SwitchAdvMode()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        // Before the purchase this button opens the offer, which needs no pending request.
        // Afterwards it switches the mode.
        if (!Me.Machine_UnlockedAdvMode)
            ProductSlotUpgradeWarning.OpenForMachine();
        else if (record.Begin())
            Netware.Instance.RequestSwitchMachineAdvMode();
    }

    // ---- the queue

    public void CreateSlot()
    {
        if (!MainGroup.Active)
            return;
        var slots = Me.GetAllMachineWorkerSlots;
        TmpMachineSlot.ShowAll(SlotList, machineslot_tmp, forcontinue: false);
        AddSlotBtn.Active = slots.Count < GlobalVar.MaxMachineQueueSize;
        // Slots created just now would otherwise stand behind the button.
        AddSlotBtn.MoveToLast();
        // The countdown runs to the end of the whole queue: with pieces ending at 12:10 and 12:26
        // it counts to 12:26. With no pieces, DefaultIfEmpty yields the default time, which lies
        // in the past and hides the group, and keeps Max from throwing.
        var end = slots.Where(slot => slot.EquipmentDataID > 0).Select(slot => slot.CompletionTime).DefaultIfEmpty().Max();
        InQueueGroup.Active = end > SystemClock.UtcNow;
        InQueueTimeCount.CountTo(end, () => InQueueGroup.Active = false, left => TimeHelper.GetRemainTimeStrAuto((int)left.TotalSeconds));
    }

    public void Btn_BuyMoreSlot()
    {
        // When no further slot has a price, the method returns false and nothing is offered.
        if (GameCalculator.GetBuyMachineQueueSlotCost(Me.MachineQueueCapacity, out int price))
            SystemUIHelper.AskForGems(price, Words("UnlockNewSlot"), Netware.Instance.RequestBuyMachineQueueSlot);
    }

    [Observer(GameLogType.MachineWorkerSlotsInfoUpdated), Observer(GameLogType.NewMachineSlotAdded)]
    public void MachineWorkerSlotsInfoUpdated(GameEvent e) => CreateSlot();
}

/// <summary>The two prices of the machine's repair or next level. What the player lacks is red.</summary>
public sealed class MachinePrice : Component
{
    public Text? expvalue;
    public Text coinvalue,
        toolsvalue,
        toolsname,
        CostValue;
    public Image toolsicon;
    public Button NormalBtn,
        CostBtn;

    /// <summary>
    /// The caller passes the row to be paid for, while the player's holdings are read here.
    /// </summary>
    public void Show(MachineWorkerLevelSourceEntity row)
    {
        var machine = Me.MyMachine!;
        // The experience text is optional, so a price without it can use the same component.
        if (expvalue != null)
            CostText.ShowShort(expvalue, machine.Exp, row.LevelupExp);
        if (machine.IsBroken)
            CostText.Show(coinvalue, Me.Coin, row.UpdateCoin);
        else
            CostText.ShowShort(coinvalue, Me.Coin, row.UpdateCoin);
        CostText.ShowTools(toolsvalue, toolsicon, toolsname, row.UpdateToolType, row.UpdateToolCount);
        CostValue.Value = $"{row.UpdateCurrency:N0}";
        // This is the same test as in Btn_NormalUpgradeClick, so the button's look agrees with
        // what a tap does. For gems only the style changes here.
        EquipmentLook.Offer(NormalBtn, machine.CanRise(Me.Coin, Me.GetUpgradeToolCount), pays: true);
        CostBtn.Style = Me.MoneyEnough(0, row.UpdateCurrency) ? "button.spend" : "button.dull";
    }
}

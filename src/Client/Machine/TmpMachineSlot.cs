/*
 * Draws one slot of the machine's queue and handles its taps. The stage is not stored with the
 * piece but computed from its times and the clock, so OnUpdate compares it with the stage last
 * drawn and calls Draw when it has moved on. InitSlot gives the slot a new record and ends a
 * pending collection. Questions to the player are withdrawn when the stage changes, and their
 * callbacks test the stage again before they send a request.
 */
namespace Morvex;

/// <summary>A slot in the machine's queue. Depending on the stage of its piece, a tap chooses, cancels, speeds up or collects it.</summary>
public sealed class TmpMachineSlot : Component
{
    enum Stage
    {
        Empty,
        Waiting,
        Crafting,
        Done,
    }

    public SceneObject Obj_Null,
        Obj_Product,
        Advmode,
        Normalmode,
        DoneEffect,
        ClickEffect,
        Invitation,
        Idle;
    public Image ImageIcon,
        ImageProcessMask;
    public Countdown TextProcessValue;

    /// <summary>Pending while a request to collect the piece waits for its answer.</summary>
    readonly AwaitedAnswer ClickedForGather = new();

    /// <summary>The open question about the piece, which is closed when the piece reaches its next stage.</summary>
    readonly OpenQuestion question = new();

    ProductSlotInfo? CraftInfo;
    /// <summary>
    /// The first tells whether the slot stands above the recipe list. The second records that the
    /// sound for the current piece has been played.
    /// </summary>
    bool ForContinueProduct,
        doneeffectshown;
    /// <summary>
    /// The stage last drawn, which can lag behind Now until the next update.
    /// </summary>
    Stage shown;

    public bool isWaitingCraft => CraftInfo is { EquipmentDataID: > 0 } slot && slot.BeginTime > SystemClock.UtcNow;

    /// <summary>True once work on the piece has begun, even after it is done.</summary>
    public bool inCrafting => CraftInfo is { EquipmentDataID: > 0 } slot && slot.BeginTime <= SystemClock.UtcNow;
    public bool isCraftDone => CraftInfo is { EquipmentDataID: > 0 } slot && slot.CompletionTime <= SystemClock.UtcNow;

    /// <summary>
    /// Done must be tested before Crafting, because inCrafting stays true for a finished piece.
    /// </summary>
    Stage Now =>
        isCraftDone ? Stage.Done
        : inCrafting ? Stage.Crafting
        : isWaitingCraft ? Stage.Waiting
        : Stage.Empty;

    public static void ShowAll(List<TmpMachineSlot> widgets, TmpMachineSlot template, bool forcontinue)
    {
        // The slot's index is also its place in the list, so the same widget keeps serving the
        // same slot.
        foreach (var slot in Me.GetAllMachineWorkerSlots)
            SystemUIHelper.GetObj(slot.SlotIndex, widgets, template).InitSlot(slot, forcontinue);
        SystemUIHelper.HideOtherObj(Me.MachineQueueCapacity, widgets);
    }

    public void InitSlot(ProductSlotInfo? info, bool forcontinue)
    {
        // Compared before CraftInfo is replaced: the same piece keeps its mark and stays silent, a
        // different one may sound again.
        doneeffectshown &= info == CraftInfo;
        (CraftInfo, ForContinueProduct) = (info, forcontinue);
        (Invitation.Active, Idle.Active, ClickEffect.Active) = (!forcontinue, forcontinue, false);
        ClickedForGather.End();
        UpdateModeBg();
        Draw();
    }

    public void UpdateModeBg() => (Advmode.Active, Normalmode.Active) = (Me.Machine_UnlockedAdvMode, !Me.Machine_UnlockedAdvMode);

    protected override void OnUpdate(float seconds)
    {
        // Time alone moves a piece to its next stage, with no event, so this is checked on each
        // update.
        if (Now != shown)
            Draw();
        // The mask covers the share of time left: a piece of 16 minutes with 4 to go gives 0.25.
        if (shown == Stage.Crafting)
            ImageProcessMask.Fill = (float)(
                (CraftInfo!.CompletionTime - SystemClock.UtcNow) / (CraftInfo.CompletionTime - CraftInfo.BeginTime)
            );
    }

    void Draw()
    {
        // Read once, so that all parts of the drawing agree even if the stage changes meanwhile.
        var stage = Now;
        if (stage != shown)
            question.Withdraw();
        shown = stage;
        (Obj_Null.Active, Obj_Product.Active, DoneEffect.Active) = (stage == Stage.Empty, stage != Stage.Empty, stage == Stage.Done);
        if (stage == Stage.Empty)
            return;
        SystemUIHelper.UpdateSpriteAsync(ImageIcon, IconPath.getEquipmentIconPath(CraftInfo!.EquipmentDataID, true));
        // A waiting piece stays fully covered. For one in work OnUpdate sets the share, and for a
        // finished one ProdctingTickOver sets 0.
        ImageProcessMask.Fill = 1;
        if (stage == Stage.Waiting)
            TextProcessValue.Stop(Words("WorkerInQueue"));
        else if (stage == Stage.Crafting)
            TextProcessValue.CountTo(CraftInfo.CompletionTime, null, ProductingTickCallback);
        else
            ProdctingTickOver();
    }

    /// <summary>
    /// The last second shows no text. From 3600 seconds on the first format is used, at 3599 the
    /// second.
    /// </summary>
    static string ProductingTickCallback(TimeSpan left) =>
        left.TotalSeconds < 1 ? ""
        : left.TotalHours >= 1 ? TimeHelper.GetRemainTimeStr3((int)left.TotalSeconds)
        : TimeHelper.GetRemainTimeStr2((int)left.TotalSeconds);

    /// <summary>Shows that the piece is done. The sound plays only once for each piece.</summary>
    void ProdctingTickOver()
    {
        ImageProcessMask.Fill = 0;
        TextProcessValue.Stop("");
        if (!doneeffectshown)
            AudioManager.TryPlaySFX(AudioManager.sound_ready);
        doneeffectshown = true;
    }

    // ---- taps

    public void BtnClick()
    {
        // Now is used instead of the stage last drawn, so a tap just after a change gets the right
        // action. An empty slot opens the recipes only where they aren't already shown.
        if (Now == Stage.Crafting)
            OpenQuickCompleteDialog(CraftInfo!);
        else if (Now == Stage.Done)
            EquipmentBuildDone(CraftInfo!);
        else if (Now == Stage.Waiting)
            CancelQueue(CraftInfo!);
        else if (!ForContinueProduct)
            SystemUIHelper.OpenMachineProduce();
    }

    void EquipmentBuildDone(ProductSlotInfo slot)
    {
        Me.DoGuideClick("ClaimCraftingItem");
        // With a full inventory nothing is requested, and the piece stays in its slot. Otherwise
        // Begin stops repeated taps from requesting it twice.
        if (Me.IsInventoryFull())
            WindowFloatup.Add(Words("ShopInventoryFull"));
        else if (ClickedForGather.Begin())
        {
            SystemUIHelper.GameObjectReFresh(ClickEffect);
            Netware.Instance.RequestMachineSlotDone(slot);
        }
    }

    /// <summary>Offers to finish the piece now, for the gem price shown when the question opens.</summary>
    void OpenQuickCompleteDialog(ProductSlotInfo slot)
    {
        // Hurry charges this same amount, even if the cost has changed while the question was
        // open.
        int price = slot.QuickDoneCostCurrency();
        SystemUIHelper.CreateCostGemConfirm(price, Words("CostCurrencyQuickProduct"), null, Hurry, question.Keep);

        void Hurry()
        {
            // The stage is tested before PayGems, so that no gems are spent on a piece that has
            // finished in the meantime.
            if (Now == Stage.Crafting && Me.PayGems(price, GainSource.QuickDoneEquipmentProduct))
                Netware.Instance.RequestMachineSlotQuickDone(slot);
        }
    }

    void CancelQueue(ProductSlotInfo slot)
    {
        SystemUIHelper.GameObjectReFresh(ClickEffect);
        SystemUIHelper.CreateWarning(
            Words("RobotProduct_Cancel1"),
            Words("RobotProduct_Cancel2"),
            true,
            null,
            Cancel,
            onloaded: question.Keep
        );

        void Cancel()
        {
            // Work may have begun while the question was open, and then the piece is no longer
            // cancelled.
            if (isWaitingCraft)
                Netware.Instance.RequestMachineSlotCancel(slot);
        }
    }

    /// <summary>Lets the piece's icon fly to the storage's counter. Call when the piece has been stored.</summary>
    public void ProduceDone(int equipment)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        // The icon flies only while the product list is open, since its counter is the target.
        if (NewWindowProductList.GetInstance() is { } list)
            SystemUIHelper.CreateFlyItem(
                GameCommandType.AddEquipment,
                equipment,
                ImageIcon.Transform.Position,
                list.CapacityText.Transform.Position
            );
        // Setting the same record again ends the wait for the collection and hides the click
        // effect.
        InitSlot(CraftInfo, ForContinueProduct);
        ClientNotifier.Instance.NotifyAll(GameLogType.ProduceEquipmentEnd);
    }
}

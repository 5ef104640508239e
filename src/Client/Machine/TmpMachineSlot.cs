namespace Morvex;

/// A place in the machine's queue. It follows the clock from waiting to work to done; a tap chooses, cancels, hurries or collects.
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

    /// A collect request is on its way.
    readonly AwaitedAnswer ClickedForGather = new();

    /// Closes the question that was asked about the piece; it makes no sense in the next stage.
    Action? withdraw;

    ProductSlotInfo? CraftInfo;
    bool ForContinueProduct;
    Stage shown;

    Stage Now =>
        CraftInfo is not { EquipmentDataID: > 0 } slot ? Stage.Empty
        : slot.BeginTime > SystemClock.UtcNow ? Stage.Waiting
        : slot.CompletionTime > SystemClock.UtcNow ? Stage.Crafting
        : Stage.Done;

    public static void ShowAll(List<TmpMachineSlot> widgets, TmpMachineSlot template, bool forcontinue)
    {
        foreach (var slot in Me.GetAllMachineWorkerSlots)
            SystemUIHelper.GetObj(slot.SlotIndex, widgets, template).InitSlot(slot, forcontinue);
        SystemUIHelper.HideOtherObj(Me.MachineQueueCapacity, widgets);
    }

    public void InitSlot(ProductSlotInfo? info, bool forcontinue)
    {
        (CraftInfo, ForContinueProduct) = (info, forcontinue);
        (Invitation.Active, Idle.Active, ClickEffect.Active) = (!forcontinue, forcontinue, false);
        ClickedForGather.End();
        UpdateModeBg();
        Draw();
    }

    public void UpdateModeBg() => (Advmode.Active, Normalmode.Active) = (Me.Machine_UnlockedAdvMode, !Me.Machine_UnlockedAdvMode);

    protected override void OnUpdate(float seconds)
    {
        if (Now != shown)
            Draw();
        if (shown == Stage.Crafting)
            ImageProcessMask.Fill = (float)(
                (CraftInfo!.CompletionTime - SystemClock.UtcNow) / (CraftInfo.CompletionTime - CraftInfo.BeginTime)
            );
    }

    void Draw()
    {
        var stage = Now;
        if (stage != shown)
            Withdraw();
        if (stage == Stage.Done && shown == Stage.Crafting)
            AudioManager.TryPlaySFX(AudioManager.sound_ready);
        shown = stage;
        (Obj_Null.Active, Obj_Product.Active, DoneEffect.Active) = (stage == Stage.Empty, stage != Stage.Empty, stage == Stage.Done);
        if (stage == Stage.Empty)
            return;
        SystemUIHelper.UpdateSpriteAsync(ImageIcon, IconPath.getEquipmentIconPath(CraftInfo!.EquipmentDataID, true));
        ImageProcessMask.Fill = stage == Stage.Done ? 0 : 1;
        if (stage == Stage.Crafting)
            TextProcessValue.CountTo(CraftInfo.CompletionTime, null, TimeLeft);
        else
            TextProcessValue.Stop(stage == Stage.Waiting ? Words("WorkerInQueue") : "");
    }

    static string TimeLeft(TimeSpan left) =>
        left.TotalHours >= 1 ? TimeHelper.GetRemainTimeStr3((int)left.TotalSeconds) : TimeHelper.GetRemainTimeStr2((int)left.TotalSeconds);

    void Withdraw()
    {
        withdraw?.Invoke();
        withdraw = null;
    }

    // ---- what it does

    public void BtnClick()
    {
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
        if (Me.IsInventoryFull())
            WindowFloatup.Add(Words("ShopInventoryFull"));
        else if (ClickedForGather.Begin())
        {
            SystemUIHelper.GameObjectReFresh(ClickEffect);
            Netware.Instance.RequestMachineSlotDone(slot);
        }
    }

    /// The price stays as it was when the question came.
    void OpenQuickCompleteDialog(ProductSlotInfo slot)
    {
        int price = GameCalculator.ProduceTimePriceByCurrency(Math.Max(1, (int)(slot.CompletionTime - SystemClock.UtcNow).TotalSeconds));
        SystemUIHelper.CreateCostGemConfirm(
            price,
            Words("CostCurrencyQuickProduct"),
            Answered,
            () =>
            {
                Answered();
                if (Now == Stage.Crafting && Me.PayGems(price, GainSource.QuickDoneEquipmentProduct))
                    Netware.Instance.RequestMachineSlotQuickDone(slot);
            },
            question => withdraw = question.CloseWarning
        );
    }

    void CancelQueue(ProductSlotInfo slot)
    {
        SystemUIHelper.GameObjectReFresh(ClickEffect);
        SystemUIHelper.CreateWarning(
            Words("RobotProduct_Cancel1"),
            Words("RobotProduct_Cancel2"),
            true,
            Answered,
            () =>
            {
                Answered();
                if (Now == Stage.Waiting)
                    Netware.Instance.RequestMachineSlotCancel(slot);
            },
            onloaded: question => withdraw = question.CloseWarning
        );
    }

    void Answered() => withdraw = null;

    /// The piece has gone into the storage: its icon flies to where they are counted.
    public void ProduceDone(int equipment)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        if (NewWindowProductList.GetInstance() is { } list)
            SystemUIHelper.CreateFlyItem(
                GameCommandType.AddEquipment,
                equipment,
                ImageIcon.Transform.Position,
                list.CapacityText.Transform.Position
            );
        InitSlot(CraftInfo, ForContinueProduct);
        ClientNotifier.Instance.NotifyAll(GameLogType.ProduceEquipmentEnd);
    }
}

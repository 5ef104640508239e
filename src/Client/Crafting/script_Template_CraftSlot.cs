namespace Morvex;

/// <summary>
/// A production slot: a card that is free, at work or done. Its host calls <see cref="InitSlot"/> when the record changes.
/// A click chooses, speeds up or collects an item; a long press on a free card offers to make it a senior slot.
/// </summary>
public sealed class script_Template_CraftSlot : Component
{
    const float Turn = 0.5f;

    /// <summary>What all slots remember until the game is closed or another player logs in.</summary>
    sealed class Memory
    {
        public bool GatheredItem,
            CheckedSeniorGuide;
    }

    public RectTransform Card;
    public SceneObject Obj_Null,
        Obj_Product,
        CanUpgrade,
        Upgrade,
        Highlevel,
        SeniorStar,
        BaseBG,
        DoneEffect,
        ClickEffect,
        Invitation,
        Idle;
    public Image ImageIcon,
        ImageQuality,
        ImageProcessMask;
    public Text TextProcessValue;

    readonly OpenQuestion QuickDonePanel = new();
    TickInfo? productingTickInfo;
    Tween? draining;
    bool working;

    [NotCopied]
    public int SlotIndex { get; set; }

    [NotCopied]
    public ProductSlotInfo? CraftInfo { get; private set; }

    /// <summary>True while a request to collect the item is unanswered.</summary>
    [NotCopied]
    public bool ClickedForGather { get; set; }

    [NotCopied]
    public bool ForContinueProduct { get; private set; }

    static Memory Known => LocalPlayer.ThisRun<Memory>();

    public bool isCanUpgrade => CraftInfo is { SlotLevel: 0 } && Me.BriefData.HasUnlockFeature(Feature.UnlockSeniorProduct);
    public bool isHighlevel => CraftInfo is { SlotLevel: > 0 };
    public bool inCrafting => CraftInfo is { EquipmentDataID: > 0 };
    public bool isCraftDone => CraftInfo is { EquipmentDataID: > 0 } slot && slot.CompletionTime <= SystemClock.UtcNow;

    protected override void OnCreate() => Object.GetBelow<LongPress>()?.AddEvent(OpenUpgradeWarning, BtnClick);

    protected override void OnDestroy() => Ticks.Instance.Remove(productingTickInfo);

    // ---- what it shows

    public void InitSlot(ProductSlotInfo? info, bool forcontinue)
    {
        StopCounting();
        (CraftInfo, ForContinueProduct, ClickedForGather) = (info, forcontinue, false);
        CanUpgrade.Active = isCanUpgrade;
        Upgrade.Active = isCanUpgrade && !inCrafting && !forcontinue; // in the small strip the player can only collect
        Highlevel.Active = SeniorStar.Active = isHighlevel;
        BaseBG.Active = !isHighlevel;
        (Invitation.Active, Idle.Active) = (!forcontinue, forcontinue);
        DoneEffect.Active = ClickEffect.Active = false;
        if (!inCrafting)
        {
            working = false;
            QuickDonePanel.Withdraw();
            Face(product: false);
            return;
        }
        SystemUIHelper.UpdateSpriteAsync(ImageIcon, IconPath.getEquipmentIconPath(info!.EquipmentDataID, true));
        SystemUIHelper.UpdateSpriteAsync(ImageQuality, IconPath.getEquipmentQualityBG(info.EquipmentQuality, false));
        if (isCraftDone)
        {
            Face(product: true);
            ProdctingTickOver();
            TellGuide();
            Known.GatheredItem = true;
            return;
        }
        if (!working)
            TurnCard(product: true);
        working = true;
        Count(info);
    }

    void Face(bool product)
    {
        Card.KillTweens();
        Card.LocalScale = Vector3.One;
        (Obj_Null.Active, Obj_Product.Active) = (!product, product);
    }

    /// <summary>Turns the card over. Its faces are swapped while it is seen edge-on.</summary>
    void TurnCard(bool product, Action? done = null)
    {
        Face(!product);
        Card.ScaleTo(new Vector3(0, 1, 1), Turn)
            .Ease(Ease.InQuad)
            .OnDone(() =>
            {
                (Obj_Null.Active, Obj_Product.Active) = (!product, product);
                Card.ScaleTo(1, Turn).Ease(Ease.OutQuad).OnDone(() => done?.Invoke());
            });
    }

    void Count(ProductSlotInfo info)
    {
        var now = SystemClock.UtcNow;
        var (whole, left) = (info.CompletionTime - info.BeginTime, info.CompletionTime - now);
        if (left > whole)
        {
            // The job seems to have started in the future, so this device's clock is slow.
            if ((left - whole).TotalSeconds >= 5)
                Netware.Instance.RequestServeTime();
            (info.BeginTime, info.CompletionTime, left) = (now, now + whole, whole);
        }
        ImageProcessMask.Fill = 1;
        draining = ImageProcessMask
            .FillTo(0, Math.Max(1, (int)whole.TotalSeconds))
            .Ease(Ease.Linear)
            .GoTo((int)(now - info.BeginTime).TotalSeconds);
        ShowTime(left == whole ? left - TimeSpan.FromSeconds(1) : left);
        productingTickInfo = Ticks.Instance.Add(info.CompletionTime, 1, ShowTime, () =>
        {
            ProdctingTickOver();
            TellGuide();
        });
    }

    /// <summary>Starts the guide that waits for the first finished item.</summary>
    static void TellGuide()
    {
        if (!Known.GatheredItem && ShopController.Instance != null)
            Me.DoOtherGuideCheck(TeachOtherConditions.EquipmentProductDone);
    }

    void ShowTime(TimeSpan left)
    {
        int seconds = (int)left.TotalSeconds;
        TextProcessValue.Value =
            left < TimeSpan.Zero ? ""
            : left.TotalHours >= 1 ? TimeHelper.GetRemainTimeStr3(seconds + 1)
            : TimeHelper.GetRemainTimeStr2(seconds + 1);
    }

    void StopCounting()
    {
        Ticks.Instance.Remove(productingTickInfo);
        productingTickInfo = null;
        draining?.Kill();
        draining = null;
    }

    /// <summary>Shows that the item is finished, and stops the countdown.</summary>
    void ProdctingTickOver()
    {
        StopCounting();
        DoneEffect.Active = true;
        ImageProcessMask.Fill = 0;
        TextProcessValue.Value = "";
        QuickDonePanel.Withdraw();
        if (working)
            AudioManager.TryPlaySFX(AudioManager.sound_ready);
        ShopController.Instance?.OnProductionDone(CraftInfo!);
        working = false;
    }

    // ---- what it does

    public void BtnClick()
    {
        Me.DoGuideClick("CraftingSlotClick");
        if (isCraftDone)
            Me.DoGuideClick("ClaimCraftingItem");
        if (inCrafting)
            BtnClickInHeroOrder();
        else if (!ForContinueProduct && !StartSeniorGuide())
            SystemUIHelper.OpenProduce(SlotIndex, -1, true);
    }

    /// <summary>Speeds up or collects the item, and does nothing on a free slot. Guides don't count this as a click.</summary>
    public void BtnClickInHeroOrder()
    {
        if (isCraftDone && Me.IsInventoryFull())
            WindowFloatup.Add(Words("ShopInventoryFull"));
        else if (isCraftDone)
            EquipmentBuildDone();
        else if (inCrafting)
            AskQuickDone();
    }

    /// <summary>Explains senior slots at the first click on a free slot after they have been unlocked. Returns false if no guide has started.</summary>
    bool StartSeniorGuide()
    {
        if (isHighlevel || Known.CheckedSeniorGuide || !Me.BriefData.HasUnlockFeature(Feature.UnlockSeniorProduct))
            return false;
        Known.CheckedSeniorGuide = true;
        return Me.ActiveNewGuide_ConditionFunc(Feature.UnlockSeniorProduct) && TeachguideMgr.Instance.Guiding;
    }

    public void OpenUpgradeWarning()
    {
        if (isHighlevel || !Me.BriefData.HasUnlockFeature(Feature.UnlockSeniorProduct))
            BtnClick();
        else if (Me.GetProductSlot(SlotIndex) is { EquipmentDataID: < 1 })
            ProductSlotUpgradeWarning.Open(SlotIndex);
        else
            WindowWarning.Open(Words("Error_SlotInUse"), "", true);
    }

    /// <summary>Offers to finish the item now, for the gem price shown when the confirmation opens.</summary>
    void AskQuickDone()
    {
        var slot = CraftInfo!;
        int price = slot.QuickDoneCostCurrency();
        SystemUIHelper.CreateCostGemConfirm(
            price,
            Words("CostCurrencyQuickProduct"),
            null,
            () => QuickDone(slot, price),
            QuickDonePanel.Keep
        );
    }

    void QuickDone(ProductSlotInfo slot, int price)
    {
        if (slot != CraftInfo || !inCrafting || isCraftDone || !Me.PayGems(price, GainSource.QuickDoneEquipmentProduct))
            return;
        slot.CompletionTime = slot.BeginTime;
        ProdctingTickOver();
        TellGuide();
        Known.GatheredItem = true;
        NPCController.GetInstance()?.OnProductionDone(slot);
        Netware.Instance.RequestEquipmentQuickDone(slot);
    }

    /// <summary>Requests the finished item, once. Its quality is judged next.</summary>
    public void EquipmentBuildDone()
    {
        if (ClickedForGather || CraftInfo is not { } slot)
            return;
        ClickEffect.Active = false;
        ClickEffect.Active = true;
        ClickedForGather = true;
        Netware.Instance.RequestEquipmentDone(slot);
    }

    /// <summary>Lets the icon fly to the counter of items, and frees the slot. Called when the item is in the storage.</summary>
    public void ProduceDone(int equipmentID)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        if (CounterOfPieces is { } counter)
            SystemUIHelper.CreateFlyItem(
                GameCommandType.AddEquipment,
                equipmentID,
                ImageIcon.Transform.Position,
                counter.Transform.Position
            );
        StopCounting();
        DoneEffect.Active = false;
        working = false;
        TurnCard(product: false, () => InitSlot(Me.GetProductSlot(SlotIndex), ForContinueProduct));
        ClientNotifier.Instance.NotifyAll(GameLogType.ProduceEquipmentEnd);
    }

    /// <summary>Where the icon flies to. Null if another widget of the same slot is in front and does this instead.</summary>
    SceneObject? CounterOfPieces =>
        NewWindowProductList.GetInstance() is { } list
            ? ForContinueProduct || PanelContinueProduct.GetInstance() == null
                ? list.CapacityText.Object
                : null
            : Object.GetAbove<RaycastTargetGroup>()?.Object.GetBelow<UITopData>()?.InventoryText;
}

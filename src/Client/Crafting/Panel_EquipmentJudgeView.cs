namespace Morvex;

/// <summary>Shows the quality of a finished item. The player takes it as it is, or pays for the next quality.</summary>
[RepeatOpen]
public sealed class Panel_EquipmentJudgeView : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Panel_AnotherPromotion.prefab";

    /// <summary>Seconds before the buttons work, so that the second half of a double click doesn't answer for the next item.</summary>
    const float Settling = 0.25f;

    public SceneObject UpgradeMenu,
        Lucky;
    public SceneObject[] Gains = [];
    public EquipmentTile Tile;
    public QualityChip BetterQuality;
    public StageProgress Process;
    public Image EquipQuality,
        PowerIcon;
    public Text EquipName,
        QualityName,
        InStock,
        PowerLocal,
        PowerUpgrade,
        PriceLocal,
        PriceUpgrade,
        UpgradeCostLabel,
        BetterPrice;
    public Opacity Choices;

    ProductSlotInfo MyInfo;
    bool closeOnly,
        ForMachineWorker;
    int UpgradeCost;

    public static void Open(ProductSlotInfo slot, bool closeonly, Action<Panel_EquipmentJudgeView>? onloaded, bool machineworker) =>
        UIManager.Instance?.OpenSecondaryModalWindow<Panel_EquipmentJudgeView>(PrefabFile, root =>
        {
            // This window waited behind another one for the same item, which has been collected since.
            if (!closeonly && !slot.IsJudged)
            {
                Close();
                return;
            }
            WindowChat.CloseChat();
            var window = root.Get<Panel_EquipmentJudgeView>()!;
            window.Init(slot, closeonly, machineworker);
            window.ShowTally(slot.EquipmentDataID, coming: closeonly ? 0 : 1);
            onloaded?.Invoke(window);
        });

    static void Close() => UIManager.TryCloseWindow<Panel_EquipmentJudgeView>();

    void Init(ProductSlotInfo slot, bool closeonly, bool machine)
    {
        (MyInfo, closeOnly, ForMachineWorker) = (slot, closeonly, machine);
        var (id, judged) = (slot.EquipmentDataID, slot.JudgeQuality);
        AudioManager.TryPlaySFX(AudioManager.sound_levelup);
        SystemUIHelper.UpdateSpriteAsync(
            EquipQuality,
            IconPath.LanguageImage($"unlockBlueprint/37_title4_{(int)judged + 1}", GlobalVar.LanguageIndex)
        );
        Tile.Show(new(id, judged));
        (EquipName.Value, QualityName.Value) = (MultiStringHelper.EquipName(id), Words($"{judged}"));
        ShowWorth(id, judged);
        ShowUpgrade(slot);
        Tile.Transform.KillTweens();
        Tile.Transform.LocalScale = new Vector3(0.6f, 0.6f, 1);
        Tile.Transform.ScaleTo(1, Settling).Ease(Ease.OutBack).OnDone(() => Choices.Touchable = true);
        Choices.Touchable = false;
        Me.DoUIGuideCheck(TeachUIConditions.EqiupProductJudgement);
    }

    /// <summary>Shows what the item is worth in its usual quality, and beside that in its actual quality if it is better.</summary>
    void ShowWorth(int id, Quality judged)
    {
        var usual = (Quality)Math.Min((int)BlueprintLook.KeyOf(id).eQuality, (int)judged);
        EquipmentLook.Power(id, judged, PowerUpgrade, PowerIcon);
        EquipmentLook.Power(id, usual, PowerLocal, PowerIcon);
        (PriceLocal.Value, PriceUpgrade.Value) = (Price(id, usual), Price(id, judged));
        foreach (var part in Gains)
            part.Active = judged > usual;
        Lucky.Active = judged > usual && !closeOnly;
    }

    /// <summary>Shows the stock and the recipe's progress, including the item that is about to be taken.</summary>
    void ShowTally(int id, int coming)
    {
        InStock.Value = MultiStringHelper.Format(
            "Judge_InStock",
            Me.GetEquipmentsCount(
                id,
                Quality.Common,
                includeBetterQuality: true,
                includeEquiping: false,
                includeCanntSale: true,
                includeLocked: true
            ) + coming
        );
        var blueprint = Me.GetUnlockedBlueprintInfo(id);
        Process.Object.Active = blueprint != null;
        if (blueprint != null)
            Process.UpdateProcess(blueprint, coming);
    }

    /// <summary>The price that the recipe list shows, including the recipe's bonuses.</summary>
    static string Price(int id, Quality quality) =>
        $"{GameFormula.getEquipmentPriceInDeatailShow(id, quality, Me.GetUnlockedBlueprintInfo(id)):n0}";

    void ShowUpgrade(ProductSlotInfo slot)
    {
        UpgradeMenu.Active = slot.JudgeQuality != Quality.Mythical && !closeOnly;
        if (!UpgradeMenu.Active)
            return;
        UpgradeCost = GameCalculator.GetQualityUpgradeCost(slot);
        (UpgradeCostLabel.Value, BetterPrice.Value) = ($"{UpgradeCost:N0}", Price(slot.EquipmentDataID, slot.CostCurrencyQuality));
        BetterQuality.Show(slot.CostCurrencyQuality);
    }

    // ---- the answers

    public void BtnClick_Back()
    {
        if (!closeOnly)
            Tell(better: false);
        Close();
    }

    public void BtnClick_Upgrade() =>
        SystemUIHelper.CreateCostGemConfirm(
            UpgradeCost,
            MultiStringHelper.Format("CostCurrecnyUpgradeQuality", Words($"{MyInfo.CostCurrencyQuality}")),
            null,
            Upgrade
        );

    void Upgrade()
    {
        if (!Running || closeOnly)
            return;
        if (!Me.ChangeCurrency(-UpgradeCost, GainSource.UpgradeEquipmentAfterProduct))
        {
            SystemUIHelper.CreateWarning_NoCurrency();
            return;
        }
        MyInfo.JudgeQuality = MyInfo.CostCurrencyQuality;
        Tell(better: true);
        // A copy, because the slot itself is free as soon as the server answers.
        var shown = new ProductSlotInfo { SlotIndex = MyInfo.SlotIndex };
        shown.CopyInfo(MyInfo);
        Init(shown, closeonly: true, ForMachineWorker);
    }

    /// <summary>Sends the player's answer, which ends the offer of a better quality.</summary>
    void Tell(bool better)
    {
        (MyInfo.EquipmentQuality, MyInfo.CostCurrencyQuality) = (MyInfo.JudgeQuality, Quality.Common);
        if (ForMachineWorker)
            Netware.Instance.RequestEquipmentJudgeDone_MachineWork(MyInfo.SlotIndex, better);
        else
            Netware.Instance.RequestEquipmentJudgeDone(MyInfo.SlotIndex, better);
    }
}

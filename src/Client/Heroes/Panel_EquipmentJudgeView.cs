/*
 * Shows a finished piece beside what its blueprint usually yields, and settles which quality the
 * player keeps. Open loads the window and lets Init fill it from the slot. BtnClick_Back accepts
 * the judged quality, whereas Upgrade charges gems for the next one; both report the choice
 * through Tell. After an upgrade the window opens again with closeOnly set, so that the result can
 * be seen without a second offer or report.
 */
namespace Morvex;

/// What a finished piece turned out to be. The player takes it as it is, or pays for the next quality.
[RepeatOpen]
public sealed class Panel_EquipmentJudgeView : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Panel_AnotherPromotion.prefab";

    public SceneObject UpgradeMenu;
    public Image EquipmentIMG, EBg, EquipQuality, PowerIcon;
    public QualityImage QImage;
    public Text EquipName, PowerLocal, PowerUpgrade, PriceLocal, PriceUpgrade, UpgradeCostLabel, BetterQuality;

    ProductSlotInfo MyInfo;
    EquipmentSource MySource;
    bool closeOnly, ForMachineWorker;
    int UpgradeCost;

    static string Words(string key) => MultiStringHelper.GetLanguageString(key);

    /// <summary>
    /// The onloaded callback runs after Init, so it gets a window that is already filled.
    /// </summary>
    public static void Open(ProductSlotInfo slot, bool closeonly, Action<Panel_EquipmentJudgeView>? onloaded, bool machineworker) =>
        UIManager.Instance?.OpenSecondaryModalWindow<Panel_EquipmentJudgeView>(PrefabFile, root =>
        {
            WindowChat.CloseChat();
            AudioManager.TryPlaySFX(AudioManager.sound_levelup);
            var window = root.Get<Panel_EquipmentJudgeView>()!;
            window.Init(slot, closeonly, machineworker);
            onloaded?.Invoke(window);
        });

    void Init(ProductSlotInfo slot, bool closeonly, bool machine)
    {
        (MyInfo, closeOnly, ForMachineWorker) = (slot, closeonly, machine);
        var (id, judged) = (slot.EquipmentDataID, slot.JudgeQuality);
        MySource = ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id)!;
        // The highest quality has nothing above it to sell, and a window opened just for viewing
        // offers no choice.
        UpgradeMenu.Active = judged != Quality.Mythical && !closeonly;
        // The picture files count one higher than the enum, so a quality with the number 2 loads
        // title 3.
        SystemUIHelper.UpdateSpriteAsync(EquipQuality, IconPath.LanguageImage($"unlockBlueprint/37_title4_{(int)judged + 1}", GlobalVar.LanguageIndex));
        SystemUIHelper.SetEquipmentImage(EquipmentIMG, QImage, id, judged, half: false);
        SystemUIHelper.UpdateSpriteAsync(EBg, IconPath.getEquipmentQualityBG(judged, false));
        EquipName.Value = MultiStringHelper.EquipName(id);

        // What it usually becomes, beside what it has become.
        var usual = Gamer.Instance.GetUnlockedBlueprintInfo(id)?.CanBuildQuality ?? MySource.Blueprints.BaseQuality;
        // A piece with a power of at least 1 at its usual quality is compared by power, any other
        // by health. The choice is made once, so both numbers and the icon speak of the same
        // value.
        bool fights = GameCalculator.getEquipPower(id, usual) >= 1;
        SystemUIHelper.UpdateSpriteAsync(PowerIcon, fights ? IconPath.ATKICON : IconPath.HPICON);
        int Strength(Quality quality) => fights ? GameCalculator.getEquipPower(id, quality) : GameCalculator.getEquipHP(id, quality);
        (PowerLocal.Value, PowerUpgrade.Value) = ($"{Strength(usual)}", $"{Strength(slot.EquipmentQuality)}");
        (PriceLocal.Value, PriceUpgrade.Value) = ($"{GameFormula.getEquipmentBasePrice(MySource, usual)}", $"{GameFormula.getEquipmentBasePrice(MySource, slot.EquipmentQuality)}");
        // For a Mythical piece the cost stays unset, which is harmless as its upgrade menu is
        // hidden.
        if (judged != Quality.Mythical)
        {
            UpgradeCost = GameCalculator.GetQualityUpgradeCost(slot);
            UpgradeCostLabel.Value = $"{UpgradeCost}";
            BetterQuality.Value = Words($"{slot.CostCurrencyQuality}");
        }
        Gamer.Instance.DoUIGuideCheck(TeachUIConditions.EqiupProductJudgement);
    }

    public void BtnClick_Back()
    {
        if (!closeOnly)
        {
            // The slot takes the judged quality before the server is told. When closeOnly is set,
            // the choice was already reported or is not open, so nothing is sent.
            MyInfo.EquipmentQuality = MyInfo.JudgeQuality;
            Tell(better: false);
        }
        UIManager.TryCloseWindow<Panel_EquipmentJudgeView>();
    }

    public void BtnClick_Upgrade() =>
        SystemUIHelper.CreateCostGemConfirm(UpgradeCost, MultiStringHelper.Format("CostCurrecnyUpgradeQuality", Words($"{MyInfo.CostCurrencyQuality}")), null, Upgrade);

    void Upgrade()
    {
        // The charge comes first: if it fails, the slot is unchanged, no request goes out and the
        // window stays open.
        if (!Gamer.Instance.ChangeCurrency(-UpgradeCost, GainSource.UpgradeEquipmentAfterProduct))
        {
            SystemUIHelper.CreateWarning_NoCurrency();
            return;
        }
        // Both qualities are raised together, because Init reads the judged one for the picture
        // and the other for the numbers.
        MyInfo.JudgeQuality = MyInfo.EquipmentQuality = MyInfo.CostCurrencyQuality;
        Tell(better: true);
        // The slot itself is free as soon as the server answers.
        var shown = new ProductSlotInfo { SlotIndex = MyInfo.SlotIndex };
        // Copied after the raise, so the next window shows the upgraded quality even when the slot
        // is emptied meanwhile.
        shown.CopyInfo(MyInfo);
        bool machine = ForMachineWorker;
        UIManager.TryCloseWindow<Panel_EquipmentJudgeView>();
        Open(shown, closeonly: true, null, machine);
    }

    void Tell(bool better)
    {
        // Slots of the machine worker are reported by a request of their own, as the slot index
        // alone doesn't tell which kind is meant.
        if (ForMachineWorker) Netware.Instance.RequestEquipmentJudgeDone_MachineWork(MyInfo.SlotIndex, better);
        else Netware.Instance.RequestEquipmentJudgeDone(MyInfo.SlotIndex, better);
    }
}

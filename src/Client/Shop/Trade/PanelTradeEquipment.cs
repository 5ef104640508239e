/*
 * Draws the equipment under trade, its stock, its price and how that compares with the usual
 * price. UpdateShow fills the whole panel and stores price, usual and buys; OnBargain changes only
 * the price, so it relies on an earlier UpdateShow for the same trade. Both end up in
 * ShowDifference, which reads those three fields. Price animations are stopped before a new value
 * is written, because a running one would overwrite it.
 */
namespace Morvex;

/// <summary>The piece under trade and its price.</summary>
public sealed class PanelTradeEquipment : Component
{
    public Text _txtName,
        _txtLevel,
        _txtQuality,
        _txtInventory,
        _txtCoin,
        _txtUsual,
        _txtSold,
        _txtDifference,
        _objCoinChanged;
    public Image _equipmentIcon,
        _equipmentBackground;
    public QualityImage _qualityImage;
    public ItemSetNotForSale Lock;
    public SceneObject SoldGroup,
        FeverGroup;
    public Countdown FeverTime;

    /// <summary>
    /// Null until the first bargain, then reused. It is a clone, so the hidden _objCoinChanged
    /// keeps the starting position.
    /// </summary>
    [NotCopied]
    public Text? CoinChangedText { get; private set; }

    /// <summary>Colours of the name, by quality: pale, because it is on a ribbon.</summary>
    static readonly Color[] qualityColor =
    [
        new(0.95f, 0.92f, 0.81f),
        new(0.75f, 1, 0.65f),
        new(0.7f, 0.88f, 1),
        new(0.93f, 0.78f, 1),
        new(1, 0.88f, 0.45f),
        new(1, 0.8f, 0.8f),
    ];

    /// <summary>
    /// The price last set, which during an animation is the target and not the number on screen.
    /// </summary>
    int price,
        usual;
    bool buys;

    protected override void OnCreate() => _objCoinChanged.Object.Active = false;

    /// <summary>
    /// Stopping the tweens also drops the callback that would hide the text, so it is hidden here.
    /// </summary>
    protected override void OnDisable()
    {
        if (CoinChangedText.Live() is not { } text)
            return;
        text.Transform.KillTweens();
        text.KillTweens();
        text.Object.Active = false;
    }

    public void UpdateShow(EquipmentSource source, Quality quality, int price, int stock, bool hasBuffInfluence, bool isBuyingCustomer)
    {
        _txtName.Value = MultiStringHelper.EquipName(source.SourceID);
        // The quality is the index, so a value above 5 throws; a further quality needs a further
        // colour.
        _txtName.Color = qualityColor[(int)quality];
        // Levels count from 0, so level 0 is shown as 1.
        _txtLevel.Value = MultiStringHelper.Format("Sale_Tier", source.Level + 1);
        QualityChip.Show(_txtQuality, quality);
        SystemUIHelper.UpdateSpriteAsync(_equipmentIcon, IconPath.getEquipmentIconPath(source.SourceID, true), () =>
            _equipmentIcon.Alpha = isBuyingCustomer && stock < 1 ? 0.5f : 1
        );
        SystemUIHelper.UpdateSpriteAsync(_equipmentBackground, IconPath.getEquipmentQualityBG(quality, source.CantSale));
        _qualityImage.SetQuality(quality);
        Lock.InitItem(source.SourceID);
        // Only a buyer can lack something: with a seller, a stock of 0 is plainly shown as 0 in
        // storage.
        bool lacks = isBuyingCustomer && stock < 1;
        _txtInventory.Value = lacks ? Elsewhere(source.SourceID, quality) : MultiStringHelper.Format("Sale_InStorage", stock);
        _txtInventory.Color = lacks ? SystemUIHelper.ColorSaleDis : SystemUIHelper.defaultColor;
        (this.price, buys) = (price, isBuyingCustomer);
        // Ends a count still running from an earlier OnBargain, which would replace the new price
        // with its own.
        _txtCoin.KillTweens();
        ShowPrice(price);
        _txtCoin.Color = hasBuffInfluence ? SystemUIHelper.ColorSaleBuffer2 : SystemUIHelper.ColorSaleBase;
        // The price falls when the fever ends, so show how much time is left.
        FeverGroup.Active = isBuyingCustomer && Me.IsExcitedState;
        FeverTime.CountTo(Me.DetailData.ExcitedEndTime, words: Panel_ExcitedProgress.TimeLeft);
        // Null if the blueprint isn't unlocked; the sales figure is then hidden.
        var blueprint = Me.GetUnlockedBlueprintInfo(source.SourceID);
        usual = GameFormula.getEquipmentPriceInDeatailShow(source.SourceID, quality, blueprint);
        _txtUsual.Value = $"{usual:N0}";
        ShowDifference();
        SoldGroup.Active = blueprint != null;
        _txtSold.Value = $"{blueprint?.SellCount ?? 0:N0}";
    }

    /// <summary>Says where else the item can be found: finished in a production slot, or in stock with a better quality.</summary>
    static string Elsewhere(int item, Quality quality)
    {
        // The quality is only known once the slot has been judged.
        int finished = Me.GetAllProductSlots.Count(slot =>
                slot.EquipmentDataID == item
                && slot.EquipmentHasDone
                && (quality == Quality.Common || slot.IsJudged && slot.JudgeQuality == quality)
            ),
            finer = WindowSale.AdviceIsOpen ? Me.HasEquipmentToSell(item, quality + 1, forceequle: false) : 0;
        // Finished pieces take precedence: with 2 in slots and 3 of better quality, only the 2 are
        // mentioned. For Common, each finished slot of the item counts, whatever its quality.
        // Better pieces are looked for only while WindowSale.AdviceIsOpen.
        return finished > 0 ? MultiStringHelper.Format("Sale_InSlot", finished)
            : finer > 0 ? MultiStringHelper.Format("Sale_OnlyFiner", finer)
            : MultiStringHelper.Format("Sale_InStorage", 0);
    }

    void ShowPrice(int value) => _txtCoin.Value = $"{value:N0}";

    /// <summary>Shows the difference to the usual price: green if it is in the shop's favour.</summary>
    void ShowDifference()
    {
        var chip = _txtDifference.Object.Parent!;
        chip.Active = price != usual;
        _txtDifference.Value = $"{price - usual:+#,0;-#,0;0}";
        // The first comparison is made before the ==. With a usual price of 1,000, a buyer at
        // 1,200 gives true == true, a gain; a seller at 1,200 gives true == false, a loss; a
        // seller at 800 gives false == false, a gain.
        Styles.Instance.Apply(chip, price > usual == buys ? "chip.gain" : "chip.loss");
    }

    /// <summary>Animates a new price: the difference rises from it, while the price counts to its new value.</summary>
    public void OnBargain(int oldPrice, int newPrice)
    {
        var text = CoinChangedText ??= _objCoinChanged.Object.Clone(_objCoinChanged.Object.Parent).Get<Text>()!;
        text.Transform.KillTweens();
        text.KillTweens();
        // The last run left the text 45 higher and faded out, so position and colour are both set
        // again.
        text.Transform.LocalPosition = _objCoinChanged.Transform.LocalPosition;
        text.Value = $"{newPrice - oldPrice:+#,0;-#,0;0}";
        text.Color = newPrice < oldPrice ? SystemUIHelper.ColorSaleDis : SystemUIHelper.ColorSaleBuffer;
        text.Object.Active = true;
        text.Transform.MoveYTo(text.Transform.LocalPosition.Y + 45, 0.5f).OnDone(() => text.Object.Active = false);
        text.FadeTo(0, 0.5f).Ease(Ease.InCubic);
        // Read before price is overwritten. If 1,000 goes to 1,200 and then quickly to 1,500, the
        // second count starts at 1,200 even if the first hasn't got there.
        int from = price;
        price = newPrice;
        ShowDifference();
        _txtCoin.KillTweens();
        // Tied to _txtCoin so that KillTweens on that text stops it. The steps are cut to whole
        // numbers, and the last callback writes the exact price.
        Tween
            .Number(() => from, value => ShowPrice((int)value), newPrice, 0.4f)
            .Ease(Ease.OutCubic)
            .On(_txtCoin)
            .OnDone(() => ShowPrice(price));
        _txtCoin.Transform.ScaleTo(1.08f, 0.12f).OnDone(() => _txtCoin.Transform.ScaleTo(1, 0.2f));
    }
}

namespace Morvex;

/// <summary>Suggests other items in stock that a buyer may like. If there are none, it shows what kinds the buyer likes.</summary>
public sealed class PanelTradeRecommend : Component
{
    /// <summary>The box grows with its rows, up to MostRows; then the list scrolls.</summary>
    const float Columns = 2,
        MostRows = 3,
        RowHeight = 74,
        Frame = 62;

    public SceneObject _objRecommendGroup,
        _objNoRecommendGroup;
    public script_Template_SaleAdvCell _tempCellTradeRecommend;
    public ScrollView List;
    public Image _tempImageHeroHobbyEquipmentType;

    [NotCopied]
    public List<script_Template_SaleAdvCell> _cellRecommendEquipments { get; } = [];

    [NotCopied]
    public List<Image> _listHobbyEquipmentTypes { get; } = [];

    public void UpdateShow(CustomerInfo customer, EquipmentSource source, Quality quality)
    {
        var hobbies =
            customer.mHumanType == HumanType.Hero
                ? GameCalculator.GetHeroEquipmentHobbyList(customer.PeopleDataID)
                : GameCalculator.GetCivilianEquipmentHobbyList(customer.PeopleDataID);
        var goods = Me.GoodsFor(customer)
            .FilterSameIDAndQualityItems()
            .Select(piece => piece.Key)
            .Where(key => key != new EquipmentKey(source.SourceID, quality))
            .ToList();
        (_objRecommendGroup.Active, _objNoRecommendGroup.Active) = (goods.Count > 0, goods.Count == 0);
        if (goods.Count > 0)
            ShowGoods(goods, customer);
        else
            ShowLikings(hobbies);
    }

    void ShowGoods(List<EquipmentKey> goods, CustomerInfo customer)
    {
        UIRenovate<script_Template_SaleAdvCell>.Dump(_cellRecommendEquipments, _tempCellTradeRecommend);
        foreach (var key in goods)
        {
            var cell = UIRenovate<script_Template_SaleAdvCell>.Get();
            _cellRecommendEquipments.Add(cell);
            cell.UpdateData(key.DataID, key.eQuality, customer);
            cell.Object.Get<TeachGuideUnit>()?.SubID = _cellRecommendEquipments.Count;
        }
        UIRenovate<script_Template_SaleAdvCell>.Close();
        var box = _objRecommendGroup.Rect;
        box.SizeDelta = box.SizeDelta with { Y = Frame + RowHeight * Math.Min(MostRows, MathF.Ceiling(goods.Count / Columns)) };
        List.Stop();
        List.Offset = default;
        Me.DoOtherGuideCheck(TeachOtherConditions.SaleAdvice);
    }

    void ShowLikings(IReadOnlyList<EquipmentHobbySourceEntity> hobbies)
    {
        UIRenovate<Image>.Dump(_listHobbyEquipmentTypes, _tempImageHeroHobbyEquipmentType);
        foreach (
            var liking in hobbies.OrderBy(liking => liking.Hobby).ThenBy(liking => liking.Equipment).DistinctBy(liking => liking.Equipment)
        )
        {
            // The icons have colours of their own: the liking colours their frames.
            var frame = UIRenovate<Image>.Get();
            _listHobbyEquipmentTypes.Add(frame);
            SystemUIHelper.UpdateSpriteAsync(frame.Object.Find("Heart")!.Get<Image>()!, IconPath.GetLikeBG(liking.Hobby));
            SystemUIHelper.UpdateSpriteAsync(frame.Object.Find("Kind")!.Get<Image>()!, IconPath.GetEquipTypeIcon(liking.Equipment), () =>
                frame.Color = liking.Hobby switch
                {
                    EquipmentHobbyType.Like => SystemUIHelper.ColorLike,
                    EquipmentHobbyType.Unlike => SystemUIHelper.ColorDisLike,
                    _ => SystemUIHelper.ColorNormalLike,
                }
            );
        }
        UIRenovate<Image>.Close();
    }
}

/// <summary>One piece that can be offered instead.</summary>
public sealed class script_Template_SaleAdvCell : Component
{
    public Image EquipmentIcon,
        QImage,
        LikeImg,
        LikeImgBG;
    public Text SellPrice,
        ChangeEnergyCost;

    [NotCopied]
    public int EquipmentSourceID { get; private set; }

    [NotCopied]
    public Quality EquipmentQuality { get; private set; }

    [NotCopied]
    public int EnergyCost { get; private set; }

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void UpdateData(int id, Quality quality, CustomerInfo customer)
    {
        (EquipmentSourceID, EquipmentQuality) = (id, quality);
        Object.Get<Button>()!.Question = new EquipmentKey(id, quality);
        var source = ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id)!;
        var liking = GameCalculator.GetEquipmentHobby(customer, id);
        EnergyCost = GameCalculator.Calculate_Recommend_EnergyChange(source.Level, liking);
        SystemUIHelper.UpdateSpriteAsync(EquipmentIcon, IconPath.getEquipmentIconPath(id, true));
        SystemUIHelper.UpdateSpriteAsync(QImage, IconPath.getEquipmentQualityBG(quality, source.CantSale));
        SystemUIHelper.UpdateSpriteAsync(LikeImg, IconPath.GetEquipTypeIcon(source.Type));
        SystemUIHelper.UpdateSpriteAsync(LikeImgBG, IconPath.GetLikeBG(liking));
        ChangeEnergyCost.Value = $"-{EnergyCost}";
        ResetPrice(new());
    }

    [Observer(GameLogType.BuildingTradeBufferStateEnd), Observer(GameLogType.ExictStateEnd)]
    public void ResetPrice(GameEvent e)
    {
        var gamer = Me;
        int price = GameFormula.getExcitedStateEquipmentSellPrice(
            EquipmentSourceID,
            EquipmentQuality,
            gamer.DetailData,
            gamer.GetUnlockedBlueprintInfo(EquipmentSourceID),
            gamer.GetHeroOrderAndTradeBonus() / 100f
        );
        SellPrice.Value = $"{price:N0}";
        SellPrice.Color =
            gamer.IsExcitedState || gamer.IsBuildingTradeBufferState ? SystemUIHelper.ColorGreen : SystemUIHelper.defaultColor;
    }

    public void BtnOnClick() => WindowSale.GetInstance()?.OnClickSaleAdvCell(this);

    public Image CreateFlyIcon(Image? flying)
    {
        flying ??= EquipmentIcon.Object.Clone(EquipmentIcon.Object.Parent).Get<Image>()!;
        (flying.Sprite, flying.Color) = (EquipmentIcon.Sprite, Color.White);
        return flying;
    }
}

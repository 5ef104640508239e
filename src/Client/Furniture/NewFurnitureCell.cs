namespace Morvex;

/// An entry of the furniture catalogue: what it is, and what it costs or how many there are.
public sealed partial class NewFurnitureCell : Component, IListCell
{
    public SceneObject BuyStyleGroup,
        SellOut,
        Locked,
        NewFlag,
        NewSale,
        CurrentShopAvatar,
        HideGroup,
        SplitGroup,
        SizeGroup,
        PriceGroup,
        LevelOwnLimitGroup,
        SuiteIcon,
        DescBtn,
        PlaceBtn;
    public Text SingleName,
        FuncDesc,
        Funcvalue,
        pricevalue,
        BuyCount,
        HaveCount,
        SizeValue,
        NextLevelLimit,
        HideLab,
        UnlockText;
    public Image FurnitureIcon,
        FuncIcon,
        priceicon;
    public Image SizeIcon;
    public Image[] Unlock_EquipType_Icons = [];
    public Button BuyBtn;

    FurnitureListKey _key;
    PanelFurniture.Type _curtype;
    PanelFurniture? RootPanel;
    ISource? source;
    ISceneFurniture? nextplaceInfo;
    int price_coin,
        price_currency,
        price_splitcoin,
        mSizeValue;
    bool blocked;

    public FurnitureListKey MyKey => _key;
    public PanelFurniture.Type MyType => _curtype;
    public bool MyBuy => _curtype != PanelFurniture.Type.Inventory;

    /// Whether the shop has room for so many more cells of this kind; also its limit, and what is taken.
    public static bool CanDo(FurnitureType type, int newsize, out int cap, out int have) => Me.HasRoom(type, newsize, out cap, out have);

    public static bool CanDo(PanelFurniture.Category category, int newsize, out int cap, out int have)
    {
        if (category < PanelFurniture.Category.Floor)
            return CanDo(PanelFurniture.IsDecoration(category) ? FurnitureType.Decoration : FurnitureType.Rack, newsize, out cap, out have);
        (cap, have) = (0, 0);
        return newsize <= 0;
    }

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not PanelFurniture.ListData data || data.Keys.Count <= index)
            return;
        RootPanel = data.Panel;
        UpdateCellData(data.Type, data.Keys[index]);
    }

    public void UpdateCellData(PanelFurniture.Type type, FurnitureListKey key)
    {
        (_curtype, _key) = (type, key);
        InitSource();
        UpdateMainInfo();
    }

    /// One decoration by itself, only to be looked at.
    public void UpdateCellData(int sourceid)
    {
        UpdateCellData(PanelFurniture.Type.Inventory, new(sourceid, 0, PanelFurniture.Category.Decoration));
        HaveCount.Object.Active = false;
    }

    public void CloneUpdateCellData(NewFurnitureCell cell) => UpdateCellData(cell.MyType, cell.MyKey);

    /// Finds the design, and the piece that placing takes. A decoration's entry stands for its copies of any level.
    void InitSource()
    {
        source = PanelFurniture.SourceOf(_key);
        nextplaceInfo = Unplaced()
            .OrderBy(piece => piece.Level == _key.level ? 0 : 1)
            .ThenByDescending(piece => piece.Level)
            .FirstOrDefault();
        MarkForGuides();
    }

    void MarkForGuides()
    {
        string kind = _key.category switch
        {
            PanelFurniture.Category.ResourceBin => "Resbin",
            PanelFurniture.Category.Storage or PanelFurniture.Category.Rack => $"{_key.category}",
            _ => _key.isDecoration ? "Decoration" : "ShopAvatar",
        };
        if (Object.Get<TeachGuideUnit>() is { } cell)
            (cell.MyUnitName, cell.MySubID) = ($"FurnitureList_{(MyBuy ? "Buy" : "Own")}_{kind}", _key.id);
        BuyBtn.Object.Get<TeachGuideUnit>()?.MySubID = _key.id;
    }

    IEnumerable<ISceneFurniture> Copies() =>
        _key.category switch
        {
            PanelFurniture.Category.ResourceBin => Me.getResourceBinInfos(_key.id),
            PanelFurniture.Category.Storage => Me.getStorageInfos(_key.id),
            PanelFurniture.Category.Rack => Me.getRackInfos(_key.id),
            PanelFurniture.Category.Floor or PanelFurniture.Category.Wall => [],
            _ => Me.getDecorationInfos(_key.id),
        };

    IEnumerable<ISceneFurniture> Unplaced() => Copies().Where(piece => !piece.Placed);

    void UpdateMainInfo()
    {
        bool own = _curtype == PanelFurniture.Type.Inventory;
        foreach (var part in (ReadOnlySpan<SceneObject>)[SplitGroup, HideGroup, NewFlag, NewSale, CurrentShopAvatar, SuiteIcon])
            part.Active = false;
        BuyStyleGroup.Active = !own;
        HaveCount.Object.Active = own;
        FuncIcon.Object.Active = Funcvalue.Object.Active = true;
        (price_coin, price_currency, price_splitcoin) = (0, 0, 0);
        int level = own ? nextplaceInfo?.Level ?? 0 : 0,
            suite = 0;
        string name = "",
            icon = "";
        switch (source)
        {
            case ShopAvatarSource skin:
                (name, icon, suite) = (
                    MultiStringHelper.FurnitureNameFinder(skin.IconName + "_name"),
                    IconPath.WallFloorIconImagePath(skin, true),
                    skin.DecorationGroup
                );
                (price_coin, price_currency) = (skin.Coin, skin.Currency);
                Function(FurnitureEffect.Charm(skin.DecorationPoints));
                CurrentShopAvatar.Active = own && InUse(skin);
                break;
            case IFurnitureSource { FurinitureLevelDatas: [var first, ..] } design:
                (name, icon) = (
                    MultiStringHelper.FurnitureName(design.SourceID, design.Type),
                    IconPath.FurnitureIconImagePath(design, level, true)
                );
                (price_coin, price_currency) = (first.CostCoins, first.CostCurrency);
                suite = ShowFunction(design, level);
                if (own && design is not DecorationSource)
                    name = MultiStringHelper.Format("LevelFurnitureName", level + 1, name);
                break;
        }
        SystemUIHelper.UpdateSpriteAsync(FurnitureIcon, icon);
        SingleName.Value = name;
        PlaceBtn.Active = own && !CurrentShopAvatar.Active;
        SuiteIcon.Active = suite >= 1;
        DescBtn.Active = source is IFurnitureSource && (own || !Me.IsLock(source));
        if (suite >= 1)
            SystemUIHelper.UpdateSpriteAsync(SuiteIcon.Get<Image>()!, IconPath.FurnitureSuit(suite));
        ShowEquipTypes(source is RackSource rack ? rack.EquipmentType : []);
        ShowPrice();
        UpdateCount();
        UpdateSizeM();
    }

    /// What the piece does for the shop; tells its suite.
    int ShowFunction(IFurnitureSource design, int level)
    {
        if (FurnitureEffect.Of(design, level) is { } effect)
            Function(effect);
        if (design is not DecorationSource decoration)
            return 0;
        price_splitcoin = decoration.ExchangePrice;
        if (MyBuy)
            return decoration.SuiteID;
        HideGroup.Active = nextplaceInfo != null;
        HideLab.Value = Words(nextplaceInfo is DecorationInfo { dislikeit: true } ? "setting_workeron" : "setting_workeroff");
        SplitGroup.Active = decoration.SplitPrice > 0 && Unplaced().Any(piece => piece.ownsrc != OwnSource.GameBuy);
        return decoration.SuiteID;
    }

    /// What a rack shows; a recipe for one of them opens it.
    void ShowEquipTypes(EquipmentType[] types)
    {
        for (int i = 0; i < Unlock_EquipType_Icons.Length; i++)
        {
            Unlock_EquipType_Icons[i].Object.Active = i < types.Length;
            if (i < types.Length)
                SystemUIHelper.UpdateSpriteAsync(Unlock_EquipType_Icons[i], IconPath.GetEquipTypeIcon(types[i]));
        }
    }

    void Function(FurnitureEffect effect)
    {
        (FuncDesc.Value, Funcvalue.Value) = (effect.Caption, $"+{effect.Value}");
        SystemUIHelper.UpdateSpriteAsync(FuncIcon, effect.Icon);
    }

    void ShowPrice()
    {
        if (!MyBuy)
            return;
        var (icon, value, held) =
            _curtype == PanelFurniture.Type.Exchange ? ("icon.coin.split", price_splitcoin, Me.MySplitDecorationInfo?.CoinCount ?? 0)
            : price_coin >= 1 ? ("icon.coin", price_coin, Me.Coin)
            : ("icon.gem", price_currency, Me.Currency);
        priceicon.Sprite = Styles.Instance.Sprite(icon);
        // What is too dear can still be tried out in the shop.
        (BuyBtn.Style, pricevalue.Value) =
            held >= value ? ("button.primary.small", $"{value:N0}") : ("button.dull", $"<color=#FFB4ACFF>{value:N0}</color>");
    }

    static bool InUse(ShopAvatarSource skin) =>
        skin.SourceID == (skin.Type == ShopAvatarComponentType.Wall ? Me.UsingWallID : Me.UsingFloorID);

    /// Counts, locks and marks. Only what was bought in the game counts against a limit.
    void UpdateCount()
    {
        var skin = source as ShopAvatarSource;
        int bought,
            limit,
            levelLimit = -1,
            next = -1,
            unplaced = 0;
        if (skin != null)
            (bought, limit) = (Me.OwnShopAvatar.ContainsKey(skin.SourceID) ? 1 : 0, 1);
        else
        {
            var design = source as IFurnitureSource;
            bought = PlayerFurniture.BoughtCount(Copies(), _key.id);
            unplaced = Unplaced().Count(piece => _key.isDecoration || piece.Level == _key.level);
            limit = design?.FurinitureOwnLimitDatas is { Length: > 0 } limits ? limits[^1].ownlimitcount : 0;
            if (design?.FurinitureOwnLimitDatas.Length > 0)
                levelLimit = design.OwnCountLimit(Me.Level, out next);
        }
        blocked = MyBuy && source != null && Me.IsLock(source);
        ShowNewMarks(skin != null, bought);

        BuyCount.Value = MultiStringHelper.Format("Furniture_Bought", bought, limit);
        BuyCount.Object.Active = _curtype == PanelFurniture.Type.OnSale && !blocked;
        HaveCount.Value = skin != null ? "" : $"×{unplaced}";
        Locked.Active = blocked;
        PriceGroup.Active = !blocked;
        SellOut.Active = LevelOwnLimitGroup.Active = BuyBtn.Interactable = false;
        if (blocked)
            UpdateUnlockInfo();
        else if (_curtype == PanelFurniture.Type.Exchange)
        {
            BuyBtn.Interactable = PriceGroup.Active = Stock > 0;
            SellOut.Active = Stock < 1;
        }
        else if (MyBuy)
            ShowLimit(bought, limit, levelLimit, next);
    }

    void ShowNewMarks(bool isSkin, int bought)
    {
        if (!MyBuy)
            NewFlag.Active = isSkin
                ? Me.GetShopavatarNewInComeIDs().Contains(_key.id)
                : _key.isDecoration && Me.GetDecorationNewInComeIDs().Contains(_key.id);
        else if (Me.GetNew(_key.category).Contains(_key.id))
            (NewFlag.Active, NewSale.Active) = (bought == 0 || isSkin, bought > 0 && !isSkin);
    }

    /// Sold out, more from a later level on, or to be had.
    void ShowLimit(int bought, int limit, int levelLimit, int nextLevel)
    {
        if (bought >= limit)
            (SellOut.Active, PriceGroup.Active) = (true, false);
        else if (levelLimit >= 0 && bought >= levelLimit)
        {
            (LevelOwnLimitGroup.Active, PriceGroup.Active) = (true, false);
            NextLevelLimit.Value = MultiStringHelper.Format("Furniture_MoreFrom", nextLevel + 1);
        }
        else
            BuyBtn.Interactable = true;
    }

    int Stock => Me.MySplitDecorationInfo?.ShopItemDic.GetValueOrDefault(_key.id) ?? 0;

    (SourceUnlockType Type, int Building, int Level) Rule =>
        source switch
        {
            ShopAvatarSource skin => (skin.Unlock.Type, skin.Unlock.TargetID, skin.Unlock.TargetRequire),
            IFurnitureSource { UnlockType: SourceUnlockType.ByBuilding } design => (
                design.UnlockType,
                design.UnlockByBuildingID,
                design.UnlockByBuildingLevel
            ),
            IFurnitureSource design => (design.UnlockType, 0, design.UnlockByKeeperLevel),
            _ => default,
        };

    void UpdateUnlockInfo()
    {
        var (type, building, level) = Rule;
        UnlockText.Value = type switch
        {
            SourceUnlockType.ByKeeperLevel => MultiStringHelper.Format("NeedShopKeepToLevel", level + 1),
            SourceUnlockType.ByBuilding when level != 0 => MultiStringHelper.Format(
                "BCW_XBUnlockBname",
                level + 1,
                MultiStringHelper.BuildingName(building)
            ),
            SourceUnlockType.ByBuilding => MultiStringHelper.Format("BCW_XBUnlockBname2", MultiStringHelper.BuildingName(building)),
            SourceUnlockType.ByEquipType => Words("Info_UnlockByBlueprint"),
            _ => "",
        };
    }

    /// Murals and carpets take no room.
    void UpdateSizeM()
    {
        mSizeValue = 0;
        if (
            source is IFurnitureSource { FurinitureLevelDatas.Length: > 0 } design
            && (design.Type != FurnitureType.Decoration || design.PlaceLayer == PlaceLayer.Furniture)
        )
        {
            var level = design.FurinitureLevelDatas.GetByIndex(MyBuy ? 0 : nextplaceInfo?.Level ?? 0);
            mSizeValue = level.OccupyRows * level.OccupyColumns;
        }
        SizeGroup.Active = !blocked && mSizeValue > 0;
        SizeIcon.Sprite = Styles.Instance.Sprite(_key.isDecoration ? "icon.potted-plant" : "icon.furniture");
        SizeValue.Value = $"{mSizeValue}";
    }

    public void NoFlagShow() => NewFlag.Active = NewSale.Active = false;
}

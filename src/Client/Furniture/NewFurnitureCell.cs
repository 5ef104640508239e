using Brevatis.Framework;

namespace Morvex;

/// An entry of the furniture catalogue: what it is, what it costs or how many there are, and everything one can do with it.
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

    // ---- what it shows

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
        bool own = !MyBuy;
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
        if (own)
            NewFlag.Active =
                skin != null
                    ? Me.GetShopavatarNewInComeIDs().Contains(_key.id)
                    : _key.isDecoration && Me.GetDecorationNewInComeIDs().Contains(_key.id);
        else if (Me.GetNew(PanelFurniture.KindOf(_key.category)).Contains(_key.id))
            (NewFlag.Active, NewSale.Active) = (bought == 0 || skin != null, bought > 0 && skin == null);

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
            BuyBtn.Interactable = Stock > 0;
            SellOut.Active = Stock < 1;
        }
        else if (MyBuy)
        {
            if (bought >= limit)
                SellOut.Active = true;
            else if (levelLimit >= 0 && bought >= levelLimit)
            {
                (LevelOwnLimitGroup.Active, PriceGroup.Active) = (true, false);
                NextLevelLimit.Value = MultiStringHelper.Format("Furniture_MoreFrom", next + 1);
            }
            else
                BuyBtn.Interactable = true;
            if (SellOut.Active)
                PriceGroup.Active = false;
        }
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

    // ---- what one can do with it

    public void BuyMe()
    {
        if (blocked || !BuyBtn.Interactable)
            return;
        if (source is ShopAvatarSource skin)
            TryOn(skin);
        else if (_curtype == PanelFurniture.Type.Exchange)
            OpenExchangeFrame();
        else
            BuyFurniture();
    }

    public void PlaceMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (blocked)
            ShowBlockDesc();
        else if (_curtype == PanelFurniture.Type.Exchange)
            OpenExchangeFrame();
        else if (MyBuy)
            return;
        else if (source is ShopAvatarSource skin)
            PlaceShopAvatar(skin);
        else
            PlaceFurniture();
    }

    void PlaceShopAvatar(ShopAvatarSource skin)
    {
        if (!InUse(skin))
            TryOn(skin);
    }

    void TryOn(ShopAvatarSource skin)
    {
        CloseFlag();
        WindowFurniture.Close();
        ConfirmShopAvatar.Open(MyBuy, skin);
    }

    /// The catalogue stays open unless the new piece finds a place.
    void BuyFurniture()
    {
        if (source is not IFurnitureSource design || Gamer.GetPreviewFurniture(design.Type, _key.id) is not { } preview)
            return;
        if (!HasRoom() || !FindPlace(preview))
            return;
        CloseFlag();
        if (preview is ResourceBinInfo)
            Me.DoGuideClick("BuyResbin");
        WindowFurniture.Close();
        TakeInHand(preview);
    }

    void PlaceFurniture()
    {
        if (nextplaceInfo is not { Placed: false } piece || !HasRoom())
            return;
        CloseFlag();
        WindowFurniture.Close();
        if (FindPlace(piece))
            TakeInHand(piece);
    }

    /// Says so when the shop's size allows no more.
    bool HasRoom()
    {
        if (CanDo(_key.category, mSizeValue, out int cap, out int have))
            return true;
        SystemUIHelper.CreateWarning(
            Words("CantPlaceInfo1"),
            Words("CantPlaceInfo2"),
            true,
            null,
            Enlarge,
            null,
            Words("BtnName_UpgradeShop"),
            window =>
            {
                window.ShowSize(_key.isDecoration, mSizeValue, cap, have);
                if (MyBuy)
                    Me.DoUIGuideCheck(TeachUIConditions.FurnitureNoPlace);
            }
        );
        return false;
    }

    /// Frees the player's hand and gives the piece the first free place, or says that there is none.
    static bool FindPlace(ISceneFurniture piece)
    {
        if (ShopController.Instance?.Shop is not { } shop || piece.Source is not { } row)
            return false;
        shop.CancelEditingFurniture();
        Int2 cell = default;
        if (!shop.GetSuitableGridPos(row.PlaceLayer, piece.GridSize, ref cell, out int rot))
        {
            WindowWarning.Open(Words("Attention_17"), "", true, Enlarge, Words("BtnName_UpgradeShop"));
            return false;
        }
        (piece.Row, piece.Column, piece.Rotation) = (cell.x, cell.y, rot);
        return true;
    }

    static void TakeInHand(ISceneFurniture piece)
    {
        var made = Furniture.Create(piece, ShopController.Instance!.Shop);
        if (made.Source!.PlaceLayer == PlaceLayer.Wall)
        {
            made.FaceWall();
            piece.Rotation = made.Angle;
        }
        made.BeginEditingMode();
        ClientNotifier.Instance.NotifyAll(GameLogType.MaintainingUnplacedSceneFurnitureBegin, new(piece, 0));
    }

    static void Enlarge()
    {
        WindowFurniture.Close();
        SystemUIHelper.CreateShopUpgrade();
    }

    /// How a locked design is come by.
    public void ShowBlockDesc()
    {
        var (type, building, level) = Rule;
        string hint = type switch
        {
            SourceUnlockType.ByEquipType => Words("Info_UnlockByBlueprint"),
            SourceUnlockType.ByKeeperLevel => MultiStringHelper.Format("UnlockAtKeeperLevelB", level + 1),
            SourceUnlockType.ByBuilding when source is ResourceBinSource bin => MultiStringHelper.Format(
                bin.ResourceType is ResourceType.PiLiao or ResourceType.CaoYao or ResourceType.YaMa
                    ? "Info_UnlockByMainTask"
                    : "Info_UnlockByTownEvent",
                MultiStringHelper.BuildingName(building)
            ),
            _ => "",
        };
        if (hint != "")
            WindowFloatup.Add(hint);
    }

    /// The piece from all sides. A design that is for sale shows its first level.
    public void ShowFurnitureDesc()
    {
        if (blocked || source is not IFurnitureSource design)
            return;
        CloseFlag();
        FurnitureShowPanel.Openpanel(design, MyBuy ? 0 : nextplaceInfo?.Level ?? 0);
    }

    /// The player has done something with it: it is not new any more.
    void CloseFlag()
    {
        NoFlagShow();
        if (!MyBuy && source is ShopAvatarSource)
            Me.RemoveShopavatarNewInComeItem(_key.id);
        else if (!MyBuy && _key.isDecoration)
            Me.RemoveDecorationNewInComeItem(_key.id);
        var kind = PanelFurniture.KindOf(_key.category);
        if (Me.GetNew(kind).Contains(_key.id))
            Me.RemoveNew(kind, _key.id);
        RootPanel.Live()?.TabsCheckNewFlag();
    }

    public void OpenExchangeFrame()
    {
        if (Stock < 1)
            WindowWarning.Open(Words("SaleOutItem"), "", true);
        else
            SystemUIHelper.CreateCostSplitCoinConfirm(
                price_splitcoin,
                MultiStringHelper.Format("FirmStoreBuyslot", SingleName.Value),
                null,
                TryExchange
            );
    }

    void TryExchange()
    {
        if ((Me.MySplitDecorationInfo?.CoinCount ?? 0) < price_splitcoin)
        {
            WindowWarning.Open(Words("NotEnough_SplitCoin"), "", true);
            return;
        }
        Front.Instance.OpenWaiting();
        Netware.Instance.TransSplitCoinToDecoration(_key.id);
    }

    public void SplitGroupClick()
    {
        const int fromLevel = 9;
        CloseFlag();
        if (Me.Level >= fromLevel && source is DecorationSource decoration)
            PanelDoSplit.Open(decoration);
        else
            WindowWarning.Open(MultiStringHelper.Format("ConditionOfSplitDecoration", fromLevel + 1), "", true);
    }

    /// Hides all copies of a decoration from the store's list, or brings them back.
    public void DislikeDecoration()
    {
        if (nextplaceInfo is not DecorationInfo shown)
            return;
        bool mark = !shown.dislikeit;
        foreach (var copy in Me.getDecorationInfos(_key.id))
            copy.dislikeit = mark;
        Netware.Instance.RequestDislikeDecoration(_key.id);
        if (mark)
            WindowFloatup.Add(Words("Furniture_NowHidden"));
        WindowFurniture.Instance?.UpdateShowInventory();
    }
}

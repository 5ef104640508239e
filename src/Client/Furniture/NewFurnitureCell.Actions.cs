namespace Morvex;

// What one can do with an entry: buy, place, exchange, split, hide.
public sealed partial class NewFurnitureCell
{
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
        if (Me.GetNew(_key.category).Contains(_key.id))
            Me.RemoveNew(_key.category, _key.id);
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

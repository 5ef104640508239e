namespace Morvex;

// What one can do with an entry: buy, place, exchange, split, hide.
public sealed partial class NewFurnitureCell
{
    public void BuyMe()
    {
        if (entry.blocked || !BuyBtn.Interactable)
            return;
        if (MyType == PanelFurniture.Type.Exchange)
            OpenExchangeFrame();
        else if (entry.Design is ShopAvatarSource skin)
            TryOn(skin);
        else
            BuyFurniture();
    }

    /// <summary>Handles a click on the cell itself: places an owned piece, or offers an exchange. What is for sale has a button instead.</summary>
    public void PlaceMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (entry.blocked)
            ShowBlockDesc();
        else if (MyType == PanelFurniture.Type.Exchange)
            OpenExchangeFrame();
        else if (entry is { Owned: true, Design: ShopAvatarSource skin, InUse: false })
            TryOn(skin);
        else if (entry is { Owned: true, nextplaceInfo: { Placed: false } piece })
            PlaceFurniture(piece);
    }

    /// <summary>Names the suite that the mark in the corner stands for.</summary>
    public void NameSuite()
    {
        if (ConfigCache.DecorationGroupSourceArray.GetBySourceID(suite) is not { } row)
            return;
        var owned = new OwnedDesigns(Me.OwnDecorations);
        WindowFloatup.Add(
            MultiStringHelper.Format(
                "Furniture_OfSuite",
                MultiStringHelper.GetTheName(row.SourceName),
                row.DecorationIDs.Count(owned.Has),
                row.DecorationIDs.Length
            )
        );
    }

    void TryOn(ShopAvatarSource skin)
    {
        CloseFlag();
        WindowFurniture.Close();
        ConfirmShopAvatar.Open(MyBuy, skin);
    }

    /// <summary>Takes a new piece into the shop. The catalogue stays open if there is no room for it.</summary>
    void BuyFurniture()
    {
        if (entry.Design is not IFurnitureSource design || Gamer.GetPreviewFurniture(design.Type, MyKey.id) is not { } preview)
            return;
        if (!HasRoom() || !FurnitureInHand.FindPlace(preview))
            return;
        CloseFlag();
        if (preview is ResourceBinInfo)
            Me.DoGuideClick("BuyResbin");
        WindowFurniture.Close();
        FurnitureInHand.Take(preview);
    }

    void PlaceFurniture(ISceneFurniture piece)
    {
        if (!HasRoom())
            return;
        CloseFlag();
        WindowFurniture.Close();
        if (FurnitureInHand.FindPlace(piece))
            FurnitureInHand.Take(piece);
    }

    /// <summary>Returns false, and tells the player, if the shop's size allows no more.</summary>
    bool HasRoom()
    {
        if (CanDo(MyKey.category, entry.mSizeValue, out int cap, out int have))
            return true;
        FurnitureInHand.WarnOfRoom(MyKey.isDecoration, entry.mSizeValue, cap, have, null, WindowFurniture.EnlargeShop, guides: MyBuy);
        return false;
    }

    public void ShowBlockDesc()
    {
        if (FurnitureLock.Of(entry.Design).Hint is { Length: > 0 } hint)
            WindowFloatup.Add(hint);
    }

    /// <summary>Shows the piece from all sides.</summary>
    public void ShowFurnitureDesc()
    {
        if (entry is not { blocked: false, Design: IFurnitureSource design })
            return;
        CloseFlag();
        FurnitureShowPanel.Openpanel(design, entry.Level);
    }

    /// <summary>Removes the "new" mark, because the player has done something with the entry.</summary>
    void CloseFlag()
    {
        NoFlagShow();
        entry.ForgetNew();
        RootPanel.Live()?.TabsCheckNewFlag();
    }

    // ---- for split coins

    /// <summary>Asks whether to pay with split coins. The cell may show another entry by the time the player answers.</summary>
    public void OpenExchangeFrame()
    {
        var wanted = entry;
        if (wanted.Stock < 1)
            WindowWarning.Open(Words("SaleOutItem"), "", true);
        else
            SystemUIHelper.CreateCostSplitCoinConfirm(
                wanted.price_splitcoin,
                MultiStringHelper.Format("FirmStoreBuyslot", SingleName.Value),
                null,
                SystemUIHelper.IfStill(() => wanted.Stock > 0, () => TryExchange(wanted))
            );
    }

    static void TryExchange(FurnitureEntry wanted)
    {
        if ((Me.MySplitDecorationInfo?.CoinCount ?? 0) < wanted.price_splitcoin)
        {
            WindowWarning.Open(Words("NotEnough_SplitCoin"), "", true);
            return;
        }
        Netware.Instance.TransSplitCoinToDecoration(wanted.Key.id);
    }

    public void SplitGroupClick()
    {
        const int fromLevel = 9;
        CloseFlag();
        if (Me.Level >= fromLevel && entry.Design is DecorationSource decoration)
            PanelDoSplit.Open(decoration);
        else
            WindowWarning.Open(MultiStringHelper.Format("ConditionOfSplitDecoration", fromLevel + 1), "", true);
    }

    /// <summary>Hides all copies of a decoration from the store's list, or brings them back.</summary>
    public void DislikeDecoration()
    {
        if (entry.nextplaceInfo is not DecorationInfo shown)
            return;
        CloseFlag();
        bool mark = !shown.dislikeit;
        foreach (var copy in Me.getDecorationInfos(MyKey.id))
            copy.dislikeit = mark;
        Netware.Instance.RequestDislikeDecoration(MyKey.id);
        if (mark)
            WindowFloatup.Add(Words("Furniture_NowHidden"));
        WindowFurniture.Instance?.UpdateShowInventory();
    }
}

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

    /// A tap on the cell itself. What is for sale has a button.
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

    /// What the mark in the corner stands for.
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

    /// The catalogue stays open unless the new piece finds a place.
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

    /// Says so when the shop's size allows no more.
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

    /// The piece from all sides.
    public void ShowFurnitureDesc()
    {
        if (entry is not { blocked: false, Design: IFurnitureSource design })
            return;
        CloseFlag();
        FurnitureShowPanel.Openpanel(design, entry.Level);
    }

    /// The player has done something with it: it is not new any more.
    void CloseFlag()
    {
        NoFlagShow();
        entry.ForgetNew();
        RootPanel.Live()?.TabsCheckNewFlag();
    }

    // ---- for split coins

    /// The cell may show something else when the answer comes.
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

    /// Hides all copies of a decoration from the store's list, or brings them back.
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

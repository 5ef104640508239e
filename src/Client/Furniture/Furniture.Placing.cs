namespace Morvex;

/// <summary>Where a piece may stand, and how its editing ends: it is bought, placed, put back or stored.</summary>
public sealed partial class Furniture
{
    // ---- where it may stand

    (PlaceLayer Layer, Int2 Size, int Row, int Column, float Angle, int Changes) asked;
    bool answer;

    /// <summary>Hidden pieces in the way. They are shown while this one is held over them.</summary>
    List<Furniture> met = [];

    /// <summary>True if the piece doesn't fit because of furniture that the player has hidden.</summary>
    public bool MeetsHidden => met.Count > 0;

    /// <summary>True if the piece fits where it is held now. The result is cached until this or any other piece moves.</summary>
    public bool CanPlace()
    {
        if (Source is not { } row)
            return false;
        var now = (row.PlaceLayer, LocationInfo.GridSize, _posRow, _posColumn, _rotAngle, _shop.Changes);
        if (now == asked)
            return answer;
        asked = now;
        answer = _shop.CanPlace(row.PlaceLayer, LocationInfo.GridSize, _posRow, _posColumn, _rotAngle, this);
        Meet(answer || !_isEditing ? [] : _shop.HiddenAt(row.PlaceLayer, LocationInfo.GridSize, _posRow, _posColumn, _rotAngle));
        return answer;
    }

    void Meet(List<Furniture> hidden)
    {
        foreach (var piece in met)
            if (!piece.Gone)
                piece.ShowApperanceObj(piece.IsShown);
        met = hidden;
        foreach (var piece in met)
            piece.ShowApperanceObj(true);
    }

    public bool CheckHaveNewPlaceGrid(Int2 size)
    {
        Int2 cell = default;
        return Source is { } row && _shop.GetSuitableGridPos(row.PlaceLayer, size, ref cell, out _);
    }

    /// <summary>Whether the piece still fits at its next level, here or elsewhere in the shop.</summary>
    public bool CheckLevelUpPlace()
    {
        if (Source?.FurinitureLevelDatas is not { Length: > 0 } levels || ShopController.Instance is not { } controller)
            return true;
        var (now, next) = (
            levels[Math.Clamp(LocationInfo.Level, 0, levels.Length - 1)],
            levels[Math.Clamp(LocationInfo.Level + 1, 0, levels.Length - 1)]
        );
        if (now.OccupyRows * now.OccupyColumns == next.OccupyRows * next.OccupyColumns)
            return true;
        var size = new Int2(next.OccupyRows, next.OccupyColumns);
        return controller.CheckFurnitureCanPlace_NextLevel(this, size) || CheckHaveNewPlaceGrid(size);
    }

    // ---- ways out of editing

    /// <summary>Places an owned piece where it is held. For a new one, the player is first asked to pay.</summary>
    public void TryBuyMe()
    {
        if (!IsPreviewFurniture)
        {
            PlaceMe();
            EndEditingMode();
            return;
        }
        if (Source is not { FurinitureLevelDatas: [var price, ..] } row)
            return;
        string info = MultiStringHelper.Format("FirmStoreBuyslot", MultiStringHelper.FurnitureName(row.SourceID, row.Type));
        if (price.CostCoins >= 1 || price.CostCurrency < 1)
            SystemUIHelper.CreateCostCoinConfirm(price.CostCoins, info, null, CostCoinBuyFurniture);
        else
            SystemUIHelper.CreateCostGemConfirm(price.CostCurrency, info, null, CostCoinBuyFurniture);
    }

    /// <summary>Pays for the piece and places it. Does nothing if it has already been bought, or isn't being edited any more.</summary>
    public void CostCoinBuyFurniture()
    {
        if (Gone || !_isEditing || !IsPreviewFurniture || !CanPlace() || Source is not { FurinitureLevelDatas: [var price, ..] })
            return;
        var gamer = Me;
        if (gamer.Currency < price.CostCurrency)
        {
            SystemUIHelper.CreateWarning_NoCurrency();
            return;
        }
        if (gamer.Coin < price.CostCoins)
        {
            SystemUIHelper.CreateWarning_ExchangeMoney(price.CostCoins, CostCoinBuyFurniture);
            return;
        }
        if (price.CostCoins > 0)
            gamer.ChangeCoin(-price.CostCoins, GainSource.BuyFurniture);
        if (price.CostCurrency > 0)
            gamer.ChangeCurrency(-price.CostCurrency, GainSource.BuyFurniture);
        gamer.AddFurniture(LocationInfo, GainSource.BuyFurniture);
        Object.Name = $"{LocationInfo.ID}";
        PlaceMe();
        EndEditingMode();
    }

    public void PlaceMe()
    {
        bool comes = !LocationInfo.Placed;
        if (comes)
        {
            WindowFloatup.Add(Words(IsShown ? "Attention_4" : "Furniture_KindHidden"));
            // A bin produces nothing while it is in the store.
            if (LocationInfo is ResourceBinInfo bin)
                bin.LastCalcResourceTime = SystemClock.UtcNow;
        }
        AudioManager.TryPlaySFX(AudioManager.sound_set);
        LocationInfo.Placed = true;
        LocationInfo.Row = _posRow;
        LocationInfo.Column = _posColumn;
        LocationInfo.Rotation = Angle;
        (saved_posRow, saved_posColumn, saved_rot) = (_posRow, _posColumn, Angle);
        _shop.Place(this);
        Tell();
        if (LocationInfo is not ResourceBinInfo)
            return;
        ClientNotifier.Instance.NotifyAll(GameLogType.RefreshUIResource);
        if (comes)
            WindowShopMain.GetInstance()?.AutoOpenResBar();
    }

    /// <summary>
    /// Puts the piece back where editing began, else in the first free position, else into the store. Returns false if it has left the scene.
    /// </summary>
    public bool PlaceOriginalGrid()
    {
        if (Source is not { } row)
            return false;
        (_posRow, _posColumn, _rotAngle) = (saved_posRow, saved_posColumn, LocationInfo.Rotation);
        // A piece that was turned while being dragged may no longer fit there.
        if (!CanPlace())
            _rotAngle = saved_rot;
        if (!CanPlace())
        {
            Int2 cell = default;
            if (_shop.GetSuitableGridPos(row.PlaceLayer, LocationInfo.GridSize, ref cell, out int turn))
            {
                (_posRow, _posColumn, _rotAngle) = (cell.x, cell.y, turn);
                (saved_posRow, saved_posColumn, saved_rot) = (cell.x, cell.y, turn);
            }
            else if (!IsCashierDesk)
            {
                SettleBin();
                _shop.RestoreEditingFurniture();
                return false;
            }
        }
        (LocationInfo.Row, LocationInfo.Column, LocationInfo.Rotation) = (_posRow, _posColumn, Angle);
        UpdatePosByRotAndGridPos();
        if (LocationInfo.Placed)
        {
            _shop.Place(this);
            if (told != Place)
                Tell();
        }
        return true;
    }

    /// <summary>Puts the piece back, because it was confirmed where it doesn't fit.</summary>
    public void CannotPlaceDone()
    {
        if (!PlaceOriginalGrid())
            return;
        _shop.UpdateEditingFurniturePosition();
        WindowFloatup.Add(Words("FurnitureCFG_Taken"));
    }

    /// <summary>Saves what a resource bin has produced so far.</summary>
    public void SettleBin()
    {
        if (LocationInfo is not ResourceBinInfo || IsPreviewFurniture)
            return;
        Me.UpdateCurrentResource(LocationInfo.ID, SystemClock.UtcNow);
        Netware.Instance.RequestUpdateCurrentResource(LocationInfo.ID);
    }

    /// <summary>Puts the piece into the store. The caller removes the object from the scene.</summary>
    public void Restore()
    {
        _shop.ClearFurnitureGrids(this);
        (LocationInfo.Placed, LocationInfo.Rotation) = (false, 90);
        Tell();
        if (LocationInfo is ResourceBinInfo)
            ClientNotifier.Instance.NotifyAll(GameLogType.RefreshUIResource);
    }

    // ---- the position last sent to the realm

    (bool Placed, int Row, int Column, int Rotation) told;

    (bool Placed, int Row, int Column, int Rotation) Place =>
        (LocationInfo.Placed, LocationInfo.Row, LocationInfo.Column, LocationInfo.Rotation);

    void Tell()
    {
        if (IsPreviewFurniture)
            return;
        told = Place;
        Netware.Instance.RequestUpdateLocation(LocationInfo);
    }
}

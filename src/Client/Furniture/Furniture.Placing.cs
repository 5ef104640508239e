namespace Morvex;

/// Where a piece may stand, and how it gets there out of the player's hand: bought, put down, put back or stored.
public sealed partial class Furniture
{
    // ---- where it may stand

    (PlaceLayer Layer, Int2 Size, int Row, int Column, float Angle, int Changes) asked;
    bool answer;

    /// Hidden pieces that it cannot stand on. They show themselves while it is held over them.
    List<Furniture> met = [];

    /// Why it cannot stay on a floor that looked bare.
    public bool MeetsHidden => met.Count > 0;

    /// Where it is held now. Remembered until it or anything else moves.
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

    /// Whether the next level has room, here or elsewhere.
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

    /// A new piece asks for its price first; an owned one stays where it is held.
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

    /// Pays for the piece, owns it and places it. Only once, and only while it is still in the player's hand.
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
            // What it would have made in the store does not count.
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

    /// Back to where editing began, else to the first free place, else into the store. False when it has left the scene.
    public bool PlaceOriginalGrid()
    {
        if (Source is not { } row)
            return false;
        (_posRow, _posColumn, _rotAngle) = (saved_posRow, saved_posColumn, LocationInfo.Rotation);
        // Turned while dragged, it may no longer fit there.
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

    /// Confirmed where it cannot stay.
    public void CannotPlaceDone()
    {
        if (!PlaceOriginalGrid())
            return;
        _shop.UpdateEditingFurniturePosition();
        WindowFloatup.Add(Words("FurnitureCFG_Taken"));
    }

    /// What a bin has made until now stays in it.
    public void SettleBin()
    {
        if (LocationInfo is not ResourceBinInfo || IsPreviewFurniture)
            return;
        Me.UpdateCurrentResource(LocationInfo.ID, SystemClock.UtcNow);
        Netware.Instance.RequestUpdateCurrentResource(LocationInfo.ID);
    }

    /// Into the store. The caller takes the object out of the scene.
    public void Restore()
    {
        _shop.ClearFurnitureGrids(this);
        (LocationInfo.Placed, LocationInfo.Rotation) = (false, 90);
        Tell();
        if (LocationInfo is ResourceBinInfo)
            ClientNotifier.Instance.NotifyAll(GameLogType.RefreshUIResource);
    }

    // ---- what the realm was last told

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

using System.Numerics;

namespace Morvex;

/// One piece in the player's hand: tapped, dragged from cell to cell, turned, and confirmed or given back.
/// Every way out ends in PlaceMe, PlaceOriginalGrid, or the piece leaving the scene.
public sealed partial class Furniture
{
    int saved_posRow,
        saved_posColumn,
        saved_rot,
        _dragRefRow,
        _dragRefColumn;
    bool _isEditing;
    Vector3 _lastDragWorldPos,
        _deltaDragInLocal;

    /// Follows the pointer at the moment; the camera rests meanwhile.
    public bool Moving { get; private set; }

    /// As it is held, in whole degrees.
    public int Angle => (int)_rotAngle;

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

    // ---- editing

    sealed class EditingCamera
    {
        public Camera? Camera;
    }

    public void BeginEditingMode()
    {
        if (_isEditing)
            return;
        Me.DoGuideClick("SelectReceptionDesk");
        // Whatever else is in the player's hand is put down first.
        if (_shop.EditingFurniture is { } other && other != this)
            _shop.AbandonEditing();
        (saved_posRow, saved_posColumn, saved_rot) = (LocationInfo.Row, LocationInfo.Column, LocationInfo.Rotation);
        _isEditing = true;
        _shop.EditingFurniture = this;
        SetEditingLook(true);
    }

    public void EndEditingMode()
    {
        if (!_isEditing)
            return;
        _isEditing = Moving = false;
        SetEditingLook(false);
        _shop.HideGridPlane();
        _shop.EditingFurniture = null;
        ClientNotifier.Instance.NotifyAll(GameLogType.MaintainingSceneFurnitureEnd);
    }

    /// The edited piece is drawn over everything, by a camera of its own, and is the only one that the pointer finds.
    public void SetEditingLook(bool editing)
    {
        UpdateLayer();
        if (!Gone)
            UpdateBlock();

        if (ShopCamera.GetInstance is not { } camera)
            return;
        if (editing)
        {
            GetEditingCamera(camera.Camera);
            camera.PushAndUseNewCameraCullMask(CameraCullMask.PickingFurniture);
            camera.PushAndUseNewRaycasterEventMask(RaycasterEventMask.PickingFurniture);
            Centre(camera);
        }
        else
        {
            camera.PopAndUseLastCameraCullMask();
            camera.PopAndUseLastRaycasterEventMask();
            var own = Host.Get<EditingCamera>();
            own.Camera.Live()?.Object.Destroy();
            own.Camera = null;
        }
    }

    /// All pieces share it.
    static Camera GetEditingCamera(Camera shop)
    {
        var own = Host.Get<EditingCamera>();
        if (own.Camera.Live() is { } made)
            return made;
        var camera = new SceneObject("EditingCamera", shop.Object).Add<Camera>();
        (camera.FieldOfView, camera.Near, camera.Far, camera.Depth) = (shop.FieldOfView, shop.Near, shop.Far, 3);
        camera.Mask = camera.PointerMask = LayerMask.Of(Layer.PickingFurniture);
        return own.Camera = camera;
    }

    /// A piece near the screen's edge is brought to the middle.
    void Centre(ShopCamera camera)
    {
        if (!camera.NearEdge(Transform.Position))
            return;
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, false);
        camera.MoveToLook(Transform.Position, WindowFloatBoard.UpdateAllBoard);
    }

    // ---- taps

    public void OnPointerClick(PointerEvent? e)
    {
        // In a sale fever it was meant for a customer.
        if ((LocalPlayer.FurnitureEditableLocked == 1 || Me.IsExcitedState) && !LocationInfo.Upgrading)
        {
            if (LocationInfo is ResourceBinInfo)
                Reap();
            return;
        }
        if (!ShopController.ScreenOpen)
            return;
        Moving = false;
        Object.GetBelow<BuildingBitBit>()?.StopBit();
        if (e is { Dragging: true } || _isEditing)
            return;
        if (_shop.EditingFurniture is { } other)
        {
            other.Leave();
            return;
        }
        if (LocationInfo.Upgrading && SystemClock.UtcNow >= LocationInfo.UpgradeDoneTime)
        {
            if (CheckLevelUpPlace())
                Netware.Instance.RequestFurnitureUpgradeDone(LocationInfo);
            else
                WindowFloatup.Add(Words("CantPlaceInfo1"));
            return;
        }
        BeginEditingMode();
        ClientNotifier.Instance.NotifyAll(GameLogType.MaintainingPlacedSceneFurnitureBegin, new(LocationInfo));
    }

    public void Reap() => ClientNotifier.Instance.NotifyAll(GameLogType.ReapSingleResourceBin, new(LocationInfo, false));

    /// The player turns to something else: this piece is settled, if the shop has room for it.
    public void Leave()
    {
        if (Source is not { } row)
            return;
        if (NewFurnitureCell.CanDo(row.Type, 0, out int capacity, out int placed))
        {
            if (CanPlace())
                TryBuyMe();
            else
                CannotPlaceDone();
            return;
        }
        SystemUIHelper.CreateWarning(Words("CantPlaceInfo1"), Words("CantPlaceInfo2"), true, null, null, null, null, window =>
        {
            window.ShowSize(row.Type == FurnitureType.Decoration, 0, capacity, placed);
            Me.DoUIGuideCheck(TeachUIConditions.FurnitureNoPlace);
        });
    }

    // ---- dragging

    Vector3 Hit(Vector2 pixel)
    {
        if (ShopCamera.GetInstance is not { } camera)
            return default;
        var ray = camera.Camera.ScreenRay(pixel);
        return Picking.Plane(ray, Transform.Position, Transform.Up) is >= 0 and var distance ? ray.At(distance) : default;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!_isEditing || Source is not { } row)
            return;
        Panel_FurnitureCFG.GetInstance()?.HideMenu(true);
        _shop.ShowGridPlane(row.PlaceLayer);
        (_dragRefRow, _dragRefColumn, _deltaDragInLocal) = (_posRow, _posColumn, default);
        _lastDragWorldPos = Hit(e.PressPosition);
        OnDrag(e);
    }

    /// Moves in whole cells. A step beyond the grid is not taken; over other pieces it only shows that it cannot stay.
    public void OnDrag(PointerEvent e)
    {
        if (!_isEditing || Source is not { } row)
            return;
        Moving = true;
        var hit = Hit(e.Position);
        _deltaDragInLocal += hit - _lastDragWorldPos;
        _lastDragWorldPos = hit;
        var way = _shop.Transform.DirectionToLocal(_deltaDragInLocal);
        int toRow = _dragRefRow + (int)MathF.Floor(way.Z),
            toColumn = _dragRefColumn + (int)MathF.Floor(way.X);
        if ((toRow, toColumn) == (_posRow, _posColumn) || !IsInside(toRow, toColumn))
            return;
        SetGrid(toRow, toColumn);
        if (row.PlaceLayer == PlaceLayer.Wall)
            FaceWall();
    }

    bool IsInside(int row, int column) =>
        Footprint
            .Cells(row, column, LocationInfo.GridSize, Angle)
            .All(cell => Footprint.Exists(PlaceLayer.Furniture, cell, _shop.Row, _shop.Column));

    /// What hangs on a wall turns to it. In the corner, or off both walls, it stays as it is.
    public void FaceWall()
    {
        bool back = false,
            side = false;
        foreach (var cell in Footprint.Cells(_posRow, _posColumn, LocationInfo.GridSize, Angle))
            (back, side) = (back | cell.x == 0, side | cell.y == 0);
        if (back != side)
            SetRotation(back ? 0 : 90);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!_isEditing)
            return;
        Moving = false;
        _shop.HideGridPlane();
        if (CanPlace())
            (LocationInfo.Row, LocationInfo.Column, LocationInfo.Rotation) = (_posRow, _posColumn, Angle);
        if (ShopCamera.GetInstance is { } camera)
            Centre(camera);
        Panel_FurnitureCFG.GetInstance()?.HideMenu(false);
    }

    // ---- where it may stand

    (PlaceLayer Layer, Int2 Size, int Row, int Column, float Angle, int Changes) asked;
    bool answer;

    /// Why it cannot stay on a floor that looks bare.
    public bool MeetsHidden { get; private set; }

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
        MeetsHidden = !answer && _shop.HasHidden(row.PlaceLayer, LocationInfo.GridSize, _posRow, _posColumn, _rotAngle);
        return answer;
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
        (LocationInfo.Placed, LocationInfo.Row, LocationInfo.Column, LocationInfo.Rotation) = (true, _posRow, _posColumn, Angle);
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
}

namespace Morvex;

/// <summary>Lets the player drag the edited piece from cell to cell.</summary>
public sealed partial class Furniture
{
    int _dragRefRow,
        _dragRefColumn;
    Vector3 _lastDragWorldPos,
        _deltaDragInLocal;

    /// <summary>True while the piece is being dragged. The camera doesn't move then.</summary>
    public bool Moving { get; private set; }

    Vector3 Hit(Vector2 pixel)
    {
        if (ShopCamera.GetInstance is not { } camera)
            return default;
        var ray = camera.Camera.ScreenRay(pixel);
        return Picking.Plane(ray, Transform.Position, Transform.Up) is >= 0 and var distance ? ray.At(distance) : default;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (Fixed)
        {
            e.PassOn = true;
            if (_isEditing)
                FurnitureLocker.Recall();
        }
        if (!_isEditing || Fixed || Source is not { } row)
            return;
        Panel_FurnitureCFG.GetInstance()?.HideMenu(true);
        _shop.ShowGridPlane(row.PlaceLayer);
        (_dragRefRow, _dragRefColumn, _deltaDragInLocal) = (_posRow, _posColumn, default);
        _lastDragWorldPos = Hit(e.PressPosition);
        OnDrag(e);
    }

    /// <summary>Moves the piece in whole cells. Walls stop it, but it can be held over other pieces, where it only shows that it doesn't fit.</summary>
    public void OnDrag(PointerEvent e)
    {
        if (!_isEditing || Fixed || Source is not { } row)
            return;
        Moving = true;
        var hit = Hit(e.Position);
        _deltaDragInLocal += hit - _lastDragWorldPos;
        _lastDragWorldPos = hit;
        var way = _shop.Transform.DirectionToLocal(_deltaDragInLocal);
        var own = Footprint.Cells(0, 0, LocationInfo.GridSize, Angle).ToList();
        int toRow = Inside(_dragRefRow + (int)MathF.Floor(way.Z), own.Min(cell => cell.x), own.Max(cell => cell.x), _shop.Row),
            toColumn = Inside(_dragRefColumn + (int)MathF.Floor(way.X), own.Min(cell => cell.y), own.Max(cell => cell.y), _shop.Column);
        if ((toRow, toColumn) == (_posRow, _posColumn))
            return;
        SetGrid(toRow, toColumn);
        if (row.PlaceLayer == PlaceLayer.Wall)
            FaceWall();
    }

    /// <summary>Limits a position on one axis so that a piece covering the offsets `least` to `most` stays inside the grid.</summary>
    static int Inside(int at, int least, int most, int end) => Math.Max(-least, Math.Min(at, end - 1 - most));

    /// <summary>Turns a wall piece to the wall that it is on. In the corner, or away from both walls, it isn't turned.</summary>
    public void FaceWall()
    {
        bool back = false,
            side = false;
        foreach (var cell in Footprint.Cells(_posRow, _posColumn, LocationInfo.GridSize, Angle))
            (back, side) = (back | cell.x == 0, side | cell.y == 0);
        if (back != side)
            SetRotation(back ? 0 : 90);
    }

    /// <summary>True if the padlock keeps the piece in place, even while the piece is being edited for another reason.</summary>
    public bool Fixed => LocalPlayer.FurnitureEditableLocked == 1 && LocationInfo.Placed && !IsPreviewFurniture;

    public void OnEndDrag(PointerEvent e)
    {
        if (!_isEditing || Fixed)
            return;
        Moving = false;
        _shop.HideGridPlane();
        if (CanPlace())
            (LocationInfo.Row, LocationInfo.Column, LocationInfo.Rotation) = (_posRow, _posColumn, Angle);
        if (ShopCamera.GetInstance is { } camera)
            BringIntoView(camera);
        Panel_FurnitureCFG.GetInstance()?.HideMenu(false);
    }
}

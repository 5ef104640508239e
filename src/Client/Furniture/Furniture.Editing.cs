namespace Morvex;

/// <summary>
/// Editing of a piece, which begins with a click. Until it ends, only this piece is drawn clearly and reacts to the pointer. It ends in PlaceMe or
/// PlaceOriginalGrid, or when the piece leaves the scene.
/// </summary>
public sealed partial class Furniture
{
    /// <summary>The piece's position and rotation when editing began.</summary>
    int saved_posRow,
        saved_posColumn,
        saved_rot;
    bool _isEditing;

    /// <summary>The current rotation, in whole degrees.</summary>
    public int Angle => (int)_rotAngle;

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
        // Any other piece is put down first.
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
        Meet([]);
        SetEditingLook(false);
        _shop.HideGridPlane();
        _shop.EditingFurniture = null;
        ClientNotifier.Instance.NotifyAll(GameLogType.MaintainingSceneFurnitureEnd);
    }

    /// <summary>Draws the edited piece over everything, with its own camera, and makes it the only piece that reacts to the pointer.</summary>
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
            BringIntoView(camera);
        }
        else
        {
            camera.LookBack(WindowFloatBoard.UpdateAllBoard);
            camera.PopAndUseLastCameraCullMask();
            camera.PopAndUseLastRaycasterEventMask();
            var own = Host.Get<EditingCamera>();
            own.Camera.Live()?.Object.Destroy();
            own.Camera = null;
        }
    }

    /// <summary>Returns the camera that draws the edited piece. All pieces share it.</summary>
    static Camera GetEditingCamera(Camera shop)
    {
        var own = Host.Get<EditingCamera>();
        if (own.Camera.Live() is { } made)
            return made;
        var camera = new SceneObject("EditingCamera", shop.Object).Add<Camera>();
        camera.FieldOfView = shop.FieldOfView;
        camera.Near = shop.Near;
        camera.Far = shop.Far;
        camera.PanLike(shop); // otherwise the piece would appear beside its marks
        camera.Depth = 3;
        camera.Mask = camera.PointerMask = LayerMask.Of(Layer.PickingFurniture);
        return own.Camera = camera;
    }

    void BringIntoView(ShopCamera camera)
    {
        if (!camera.NearEdge(Transform.Position))
            return;
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, false);
        camera.BringIn(Transform.Position, WindowFloatBoard.UpdateAllBoard);
    }

    // ---- taps

    IPointerClick? PersonBehind(Vector2 pixel) =>
        GameController.SceneCamera is { } camera
        && Picking.Cast(World, camera.ScreenRay(pixel), LayerMask.Of(Layer.ShopSceneNPC), idle: false) is { Object: var person }
            ? person.GetAbove<IPointerClick>()
            : null;

    public void OnPointerClick(PointerEvent? e)
    {
        if (e is { Dragging: true })
            return;
        // In a sale fever, the player probably meant to click a customer.
        if ((LocalPlayer.FurnitureEditableLocked == 1 || Me.IsExcitedState) && !LocationInfo.Upgrading)
        {
            if (LocationInfo is ResourceBinInfo)
                Reap();
            else if (e != null && PersonBehind(e.Position) is { } person)
                person.OnPointerClick(e);
            else
                FurnitureLocker.Recall();
            return;
        }
        if (!ShopController.ScreenOpen)
            return;
        Moving = false;
        Object.GetBelow<BuildingBitBit>()?.StopBit();
        if (_isEditing)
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

    /// <summary>Called when the player clicks something else: places this piece, if the shop has room for it.</summary>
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
        FurnitureInHand.WarnOfRoom(row.Type == FurnitureType.Decoration, 0, capacity, placed, null, null);
    }
}

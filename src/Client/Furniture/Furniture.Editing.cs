namespace Morvex;

/// One piece in the player's hand: a tap takes it, and it is the only one then that is drawn clearly and found by the pointer.
/// Every way out ends in PlaceMe, PlaceOriginalGrid, or the piece leaving the scene.
public sealed partial class Furniture
{
    /// Where editing began.
    int saved_posRow,
        saved_posColumn,
        saved_rot;
    bool _isEditing;

    /// As it is held, in whole degrees.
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
        Meet([]);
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

    /// All pieces share it.
    static Camera GetEditingCamera(Camera shop)
    {
        var own = Host.Get<EditingCamera>();
        if (own.Camera.Live() is { } made)
            return made;
        var camera = new SceneObject("EditingCamera", shop.Object).Add<Camera>();
        camera.FieldOfView = shop.FieldOfView;
        camera.Near = shop.Near;
        camera.Far = shop.Far;
        camera.PanLike(shop); // else the piece stands beside its marks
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
        // In a sale fever it was meant for a customer.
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
        FurnitureInHand.WarnOfRoom(row.Type == FurnitureType.Decoration, 0, capacity, placed, null, null);
    }
}

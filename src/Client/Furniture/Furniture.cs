namespace Morvex;

/// <summary>A piece of furniture in the shop, placed or being edited. The grid creates one for each placed record.</summary>
public sealed partial class Furniture : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    const string Fallback = "Assets/Prefabs/Furniture/armor.prefab";

    Shop _shop;
    SceneObject? _appearanceObj;
    WalkBlock? block;
    int _posRow,
        _posColumn,
        loads;
    float _rotAngle;

    /// <summary>The piece's record in the player's state. A piece that isn't bought yet has a temporary record.</summary>
    public ISceneFurniture LocationInfo { get; private set; }

    public IFurnitureSource? Source => LocationInfo.Source;

    /// <summary>True if the piece isn't bought yet.</summary>
    public bool IsPreviewFurniture => LocationInfo.ID is -1 or 0;

    public bool IsCashierDesk => Source is { } row && IsDesk(row);

    public static bool IsDesk(IFurnitureSource row) => row is DecorationSource { subtype: SubFurnitureType.Jiedaitai };

    public static Furniture Create(ISceneFurniture record, Shop shop)
    {
        var made = new SceneObject($"{record.ID}", shop.Object) { Layer = Layer.Furniture }.Add<Furniture>();
        made.Init(record, shop);
        return made;
    }

    public void Init(ISceneFurniture record, Shop shop)
    {
        (LocationInfo, _shop) = (record, shop);
        (_posRow, _posColumn, _rotAngle) = (record.Row, record.Column, record.Rotation);
        told = Place;
        UpdatePosByRotAndGridPos();
        AsyncLoadAppearance();
    }

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        RemoveBoard();

        if (_isEditing)
            EndEditingMode();
    }

    // ---- cells

    /// <summary>Offsets from a piece's anchor to each cell that it covers.</summary>
    public static List<Int2> GetOccupyOffsetGrids(int occupyRows, int occupyColumns, float rot) =>
        [.. Footprint.Cells(0, 0, new(occupyRows, occupyColumns), (int)rot)];

    public static List<Int2> GetOccupyWorldGridsInfo(int posRow, int posColumn, int occupyRows, int occupyColumns, float rot) =>
        [.. Footprint.Cells(posRow, posColumn, new(occupyRows, occupyColumns), (int)rot)];

    /// <summary>Returns the cells that the piece covers according to its record. It may be held elsewhere at the moment.</summary>
    public List<Int2> GetOccupyWorldGridsInfo() => [.. Footprint.Cells(LocationInfo)];

    /// <summary>Positions and turns the object. Models begin at the corner of their first cell, but turn about that cell's middle.</summary>
    void UpdatePosByRotAndGridPos()
    {
        var turn = Turning.Yaw(_rotAngle);
        Transform.LocalRotation = turn;
        Transform.LocalPosition =
            new Vector3(_posColumn + 0.5f, _shop.FloorOffset, _posRow + 0.5f) + Vector3.Transform(new(-0.5f, 0, -0.5f), turn);
        UpdateBlock();
    }

    /// <summary>Makes people walk around the piece if it stands on the floor, unless it is being moved.</summary>
    void UpdateBlock()
    {
        if (Source?.PlaceLayer != PlaceLayer.Furniture)
            return;
        block ??= new SceneObject("Block", Object, active: false).Add<WalkBlock>();
        var size = LocationInfo.GridSize;
        block.Transform.LocalPosition = new(size.y / 2f, 0, size.x / 2f);
        if (block.Size != new Vector2(size.y, size.x))
            block.Size = new(size.y, size.x);
        block.Object.Active = !_isEditing;
    }

    public void SetGrid(int row, int column)
    {
        (_posRow, _posColumn) = (row, column);
        UpdatePosByRotAndGridPos();
        if (_isEditing)
            _shop.UpdateEditingFurniturePosition();
    }

    public void SetRotation(float degrees)
    {
        _rotAngle = degrees % 360;
        UpdatePosByRotAndGridPos();
        if (_isEditing)
            _shop.UpdateEditingFurniturePosition();
        UpgradingFloatboard?.UpdateOffset();
    }

    /// <summary>Turns the piece by 90 degrees about its anchor cell.</summary>
    public void Rot()
    {
        Moving = false;
        SetRotation(_rotAngle + 90);
    }

    // ---- looks

    string ModelPath =>
        (IsCashierDesk ? Me.CurrentReceptionDeskPrefab : null) ?? (LocationInfo.Prefab is { Length: > 0 } path ? path : Fallback);

    public bool HaveAppearance() => _appearanceObj.Live() != null;

    /// <summary>Reloads the model. Call it when the desk's look or the piece's level has changed.</summary>
    public void UpdateModel() => AsyncLoadAppearance();

    void AsyncLoadAppearance()
    {
        _appearanceObj.Live()?.DestroyNow();
        _appearanceObj = null;
        int load = ++loads;
        ScenePlace.Make(ModelPath, Object, found =>
        {
            var made = found ?? Template.Of(ModelPath, StandIn.Instance.Model).Make(Object);
            if (load != loads)
            {
                made.DestroyNow();
                return;
            }
            _appearanceObj = made;
            (made.Transform.LocalPosition, made.Transform.LocalRotation) = (default, Quaternion.Identity);
            if (found == null)
                StandInFor(made);
            Glow.Light(made);
            UpdateLayer();
        });
    }

    /// <summary>Shows a plain box instead of a missing model, so that the piece can still be picked up, moved and stored.</summary>
    void StandInFor(SceneObject box)
    {
        var (size, shape) = (LocationInfo.GridSize, StandIn.Instance.Model);
        var collider = box.GetOrAdd<BoxCollider>();
        (collider.Centre, collider.Size) = ((shape.Min + shape.Max) / 2, shape.Max - shape.Min);
        box.Transform.LocalPosition = new(size.y / 2f, 0, size.x / 2f);
        box.Transform.LocalScale =
            new Vector3(size.y - 0.2f, Source?.PlaceLayer == PlaceLayer.Floor ? 0.04f : 0.6f, size.x - 0.2f) / collider.Size;
    }

    void UpdateLayer()
    {
        if (_appearanceObj.Live() is not { } model)
            return;
        Layers.SetLayer(
            model,
            _isEditing ? Layer.PickingFurniture
                : IsShown ? Layer.Furniture
                : Layer.Default,
            recursive: true
        );
        // no shadow while it is edited: the marks below it show where it is
        model.Get<ModelView>()?.Shadow = !_isEditing;
        UpdateTint();
    }

    /// <summary>Colours the piece red where it doesn't fit, because the marks on the floor may be hidden below it or below other furniture.</summary>
    public void UpdateTint() =>
        _appearanceObj.Live()?.Get<ModelView>()?.Tint = _isEditing && !CanPlace() ? new(1, 0.36f, 0.32f) : Color.White;

    /// <summary>False if the player has hidden this kind of furniture. A piece that is being upgraded is always shown.</summary>
    public bool IsShown =>
        LocationInfo.Upgrading
        || Source switch
        {
            ResourceBinSource => LocalPlayer.FurnitureSetting_ResOn,
            StorageSource => LocalPlayer.FurnitureSetting_StorageOn,
            RackSource => LocalPlayer.FurnitureSetting_RackOn,
            DecorationSource { subtype: SubFurnitureType.Ditan } => LocalPlayer.FurnitureSetting_CarpetOn,
            DecorationSource { subtype: SubFurnitureType.Qiangshi } => LocalPlayer.FurnitureSetting_WallitemOn,
            DecorationSource { subtype: SubFurnitureType.Baishe } => LocalPlayer.FurnitureSetting_FloorDecOn,
            _ => true,
        };

    public void ShowApperanceObj(bool show)
    {
        if (_appearanceObj.Live() is { } model)
            Layers.SetLayer(model, show ? Layer.Furniture : Layer.Default, recursive: true);
    }

    /// <summary>Removes the piece from the scene. The grid then treats its cells as free.</summary>
    public void RemoveFromScene() => Object.Destroy();
}

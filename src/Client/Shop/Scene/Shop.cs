namespace Morvex;

/// <summary>
/// The grid on which furniture stands. Rows run forwards and columns to the right, one metre each; row 0 and column 0 are along the walls.
/// Pieces of different layers may share a cell.
/// </summary>
public sealed partial class Shop : Component, IShop
{
    public int _row = 8,
        _column = 8;
    public float _floorOffset;

    readonly Furniture?[][,] layers = [new Furniture?[0, 0], new Furniture?[0, 0], new Furniture?[0, 0]];
    Furniture? _cashierDesk;
    ShopAppearance? _shopAppearance;
    WalkArea? ground;

    public int Row => _row;
    public int Column => _column;

    /// <summary>Height of the cells above the shop's origin.</summary>
    public float FloorOffset => _floorOffset;

    /// <summary>Increases whenever furniture is placed or removed, or the grid changes its size.</summary>
    public int Changes { get; private set; }

    protected override void OnStart()
    {
        _shopAppearance = Object.Get<ShopAppearance>();
        InitGridPlaneAndArrowQuad();
    }

    // ---- cells

    Furniture? At(PlaceLayer layer, int row, int column) => layers[(int)layer][row, column].Live();

    /// <summary>Whether the cells are free, or held by the piece itself.</summary>
    public bool CanPlace(PlaceLayer layer, Int2 occupySize, int gridRow, int gridColumn, float rot, Furniture? sceneFurniture) =>
        Footprint.Fits(layer, Footprint.Cells(gridRow, gridColumn, occupySize, (int)rot), _row, _column, cell =>
            At(layer, cell.x, cell.y) is not { } there || there == sceneFurniture
        );

    /// <summary>Returns the pieces in the way that the player can't see, because their kind is hidden.</summary>
    public List<Furniture> HiddenAt(PlaceLayer layer, Int2 occupySize, int gridRow, int gridColumn, float rot) =>
        [
            .. Footprint
                .Cells(gridRow, gridColumn, occupySize, (int)rot)
                .Where(cell => Footprint.Exists(layer, cell, _row, _column))
                .Select(cell => At(layer, cell.x, cell.y))
                .OfType<Furniture>()
                .Where(piece => !piece.IsShown)
                .Distinct(),
        ];

    /// <summary>Finds the first free position for a footprint. Returns false if there is none.</summary>
    public bool GetSuitableGridPos(PlaceLayer layer, Int2 gridSize, ref Int2 gridPos, out int rot)
    {
        foreach (int turn in (ReadOnlySpan<int>)[90, 0])
            for (int row = 0; row < _row; row++)
            for (int column = 0; column < _column; column++)
            {
                if (!CanPlace(layer, gridSize, row, column, turn, null))
                    continue;
                (gridPos, rot) = (new(row, column), turn);
                return true;
            }
        rot = 0;
        return false;
    }

    /// <summary>Assigns the piece to the cells that its record names.</summary>
    public void Place(Furniture sceneFurniture)
    {
        if (sceneFurniture.Source is not { } row)
            return;
        ClearFurnitureGrids(sceneFurniture);
        foreach (var cell in sceneFurniture.GetOccupyWorldGridsInfo())
            if (Footprint.Exists(row.PlaceLayer, cell, _row, _column))
                layers[(int)row.PlaceLayer][cell.x, cell.y] = sceneFurniture;
        Changes++;
        Tell(row.Type);
        if (sceneFurniture.LocationInfo.Upgrading)
            sceneFurniture.UpgradeDone_AddEffectStep1();
    }

    static void Tell(FurnitureType type)
    {
        if (type == FurnitureType.Decoration)
            ClientNotifier.Instance.NotifyAll(GameLogType.EnergyUpdate);
        if (type == FurnitureType.Storage)
            ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
    }

    public void ClearFurnitureGrids(Furniture furniture)
    {
        if (furniture.Source is not { } design)
            return;
        var cells = layers[(int)design.PlaceLayer];
        for (int row = 0; row < _row; row++)
        for (int column = 0; column < _column; column++)
            if (cells[row, column] == furniture)
                cells[row, column] = null;
        Changes++;
    }

    // ---- the beginning, and growth

    /// <summary>Builds the grid of the shop's level, and puts the player's furniture on it.</summary>
    public void Init()
    {
        InitGridPlane();
        if (Me.GetCurLevelShopData() is { } size)
            SetGridSize(size.Row, size.Column);
        var pieces = Footprint.InOrder(Me.DetailData, Me.OwnDecorations).Where(piece => piece.Source != null).ToList();
        foreach (var piece in pieces)
            piece.Placed |= Furniture.IsDesk(piece.Source!);
        // Pieces in valid positions come first, so that the others only get cells that are free on the realm's side too.
        var settled = Footprint.Holders(pieces, _row, _column).Values.ToHashSet();
        foreach (var piece in pieces.Where(piece => piece.Placed).OrderBy(piece => !settled.Contains(piece)))
        {
            var row = piece.Source!;
            bool desk = Furniture.IsDesk(row);
            var made = Settle(piece, row.PlaceLayer) ?? (desk ? MakeRoom(piece, row.PlaceLayer) : null);
            if (made == null)
                piece.Placed = desk;
            else if (desk)
                _cashierDesk = made;
            if (!settled.Contains(piece) && (made != null || !desk))
                Netware.Instance.RequestUpdateLocation(piece);
        }
    }

    /// <summary>Places a piece where its record says, else in the first free position. Returns null if there is none.</summary>
    Furniture? Settle(ISceneFurniture piece, PlaceLayer layer)
    {
        if (!CanPlace(layer, piece.GridSize, piece.Row, piece.Column, piece.Rotation, null))
        {
            Int2 cell = default;
            if (!GetSuitableGridPos(layer, piece.GridSize, ref cell, out int rot))
                return null;
            (piece.Row, piece.Column, piece.Rotation) = (cell.x, cell.y, rot);
        }
        var made = Furniture.Create(piece, this);
        Place(made);
        return made;
    }

    /// <summary>Puts other pieces into the store until the desk fits, because the shop can't do without it.</summary>
    Furniture? MakeRoom(ISceneFurniture desk, PlaceLayer layer)
    {
        for (int row = 0; row < _row; row++)
        for (int column = 0; column < _column; column++)
        {
            if (At(layer, row, column) is not { } inTheWay)
                continue;
            inTheWay.Restore();
            inTheWay.RemoveFromScene();
            if (Settle(desk, layer) is { } made)
                return made;
        }
        return null;
    }

    /// <summary>Resizes the grid. The corner of the open sides stays where it is, and the walls move back. Furniture keeps its cells.</summary>
    public void SetGridSize(int row, int column)
    {
        var (oldRow, oldColumn) = (_row, _column);
        (_row, _column) = (row, column);
        for (int i = 0; i < layers.Length; i++)
            layers[i] = Grown(layers[i]);
        _shoppingNPC = Grown(_shoppingNPC);
        Changes++;
        Transform.Position += Transform.Forward * (oldRow - row) + Transform.Right * (oldColumn - column);
        LayGround();
        if (_shopAppearance == null)
            return;
        (_shopAppearance._rowGrids, _shopAppearance._columnGrids) = (row, column);
        _shopAppearance.ApplyUsingShopAvatar();
    }

    T[,] Grown<T>(T[,] old)
    {
        var grown = new T[_row, _column];
        for (int row = 0; row < Math.Min(_row, old.GetLength(0)); row++)
        for (int column = 0; column < Math.Min(_column, old.GetLength(1)); column++)
            grown[row, column] = old[row, column];
        return grown;
    }

    /// <summary>Makes all cells of the shop walkable.</summary>
    void LayGround()
    {
        ground ??= new SceneObject("Ground", Object).Add<WalkArea>();
        ground.Area = Areas.Shop;
        ground.Size = new(_column, _row);
        ground.Transform.LocalPosition = new(_column / 2f, _floorOffset, _row / 2f);
        World.Walking.Refresh();
    }

    // ---- what stands here

    /// <summary>Returns each piece once, in the order of the layers and their cells.</summary>
    List<Furniture> Standing(params ReadOnlySpan<PlaceLayer> order)
    {
        var found = new List<Furniture>();
        foreach (var layer in order)
            for (int row = 0; row < _row && row < layers[(int)layer].GetLength(0); row++)
            for (int column = 0; column < _column; column++)
                if (At(layer, row, column) is { } piece && !found.Contains(piece))
                    found.Add(piece);
        return found;
    }

    public Furniture? GetFurniture(FurnitureType type, int id) =>
        Standing(PlaceLayer.Floor, PlaceLayer.Furniture, PlaceLayer.Wall)
            .Find(piece => piece.Source?.Type == type && piece.LocationInfo.ID == id);

    public Furniture? GetUpgradingFurniture() =>
        Standing(PlaceLayer.Furniture, PlaceLayer.Wall, PlaceLayer.Floor).Find(piece => piece.LocationInfo.Upgrading);

    public Furniture? GetLastFurniture(FurnitureType type) => GetFurniture(type, 0);

    /// <summary>Returns the number of placed pieces, without decorations.</summary>
    public int GetPlacedFurnitureCount() =>
        Standing(PlaceLayer.Furniture, PlaceLayer.Floor, PlaceLayer.Wall).Count(piece => piece.Source?.Type != FurnitureType.Decoration);

    public List<Furniture> GetResourceBinsByType(ResourceType RT) =>
        Standing(PlaceLayer.Furniture).FindAll(piece => piece.Source is ResourceBinSource row && row.ResourceType == RT);

    public Furniture? GetAnyResourceBinsByType(ResourceType RT) => GetResourceBinsByType(RT).FirstOrDefault();

    public Furniture? GetAnyDecorationByID(int ID) =>
        Standing(PlaceLayer.Furniture).Find(piece => piece.Source is DecorationSource row && row.SourceID == ID);

    /// <summary>Reloads the reception desk's model. Call when its look has changed.</summary>
    public void UpdateCashDesk() => _cashierDesk.Live()?.UpdateModel();

    /// <summary>Shows or hides a kind of furniture. What is being upgraded stays in sight.</summary>
    public void FurnitureSetting_HideOrShow(bool show, FurnitureType type, SubFurnitureType subtype)
    {
        foreach (var piece in Standing(PlaceLayer.Furniture, PlaceLayer.Wall, PlaceLayer.Floor))
            if (piece.Source is { } row && row.Type == type && (row is not DecorationSource decoration || decoration.subtype == subtype))
                piece.ShowApperanceObj(show || piece.LocationInfo.Upgrading);
    }

    /// <summary>Tries on a floor or wallpaper, with the whole shop in view.</summary>
    public void ChangeAvatar(ShopAvatarSource src)
    {
        if (_shopAppearance == null)
            return;
        _shopAppearance.ChangeAvatar(src);
        ShopCamera.GetInstance?.LookAside(GetGridCenterWorldPos(_row / 2, _column / 2), WindowFloatBoard.UpdateAllBoard, zoomRange: 0);
    }
}

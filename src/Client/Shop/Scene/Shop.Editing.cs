namespace Morvex;

/// <summary>The piece of furniture that the player is placing, and the marks that show where it fits.</summary>
public sealed partial class Shop
{
    public Material _ValidMat = Mark(1, 1, 0.92f, 0.30f, 3001),
        _InvalidMat = Mark(0.92f, 0.24f, 0.26f, 0.60f, 3001);
    public Material _ValidOccupyMat = Mark(0.40f, 1, 0.52f, 0.75f, 3002),
        _InvalidOccupyMat = Mark(1, 0.28f, 0.25f, 0.80f, 3002),
        _ArrowMat = Mark(1, 0.93f, 0.70f, 0.95f, 3002);

    Furniture? _editingFurniture;
    GridPlane? _gridPlane,
        _occupyGrids;
    ArrowQuad? _arrowQuad;
    int[,] _gridStatus = new int[0, 0];

    public Material ValidOccupyMat => _ValidOccupyMat;
    public Material InvalidOccupyMat => _InvalidOccupyMat;
    public Material ArrowMat => _ArrowMat;

    static Material Mark(float r, float g, float b, float a, int queue) => new() { Tint = new(r, g, b, a), Queue = queue };

    /// <summary>The piece that the player is placing, or null. Set by the piece's own editing mode.</summary>
    public Furniture? EditingFurniture
    {
        get => _editingFurniture.Live();
        set
        {
            _editingFurniture = value;
            if (value == null)
            {
                HideOccupyGridAndArrowQuad();
                return;
            }
            UpdateOccupyGridAndArrowQuad();
            ShowOccupyGridAndArrowQuad();
            UpdateEditingFurniturePosition();
        }
    }

    // ---- ways out of editing

    /// <summary>Cancels editing: a placed piece goes back to where it stood, any other is removed from the scene.</summary>
    public void AbandonEditing()
    {
        if (EditingFurniture is not { } piece)
            return;
        if (piece.LocationInfo.Placed)
        {
            // If there was no room left, the piece is in the store now, which has ended the editing.
            if (!piece.PlaceOriginalGrid())
                return;
        }
        else
            piece.RemoveFromScene();
        piece.EndEditingMode();
    }

    /// <summary>Ends editing because the player picks up another piece: an owned one stays where it is, if it fits.</summary>
    public void CancelEditingFurniture()
    {
        if (EditingFurniture is not { } piece)
            return;
        if (piece.IsPreviewFurniture)
        {
            piece.EndEditingMode();
            piece.RemoveFromScene();
        }
        else if (piece.CanPlace())
            piece.TryBuyMe();
        else
            AbandonEditing();
        if (EditingFurniture != null)
            EditingFurniture = null;
    }

    /// <summary>Puts the edited piece into the store.</summary>
    public void RestoreEditingFurniture()
    {
        if (EditingFurniture is not { } piece)
            return;
        WindowFloatup.Add(Words("Attention_5"));
        piece.EndEditingMode();
        // A piece that is not bought yet has no place in the store.
        if (!piece.IsPreviewFurniture)
            piece.Restore();
        piece.RemoveFromScene();
        if (piece.Source is { } row)
            Tell(row.Type);
    }

    /// <summary>Puts racks and decorations into the store. Pieces that give a bonus or are being upgraded stay, and so does the desk.</summary>
    public void RestoreAll()
    {
        foreach (var piece in Clearable())
        {
            piece.Restore();
            piece.RemoveFromScene();
        }
        if (EditingFurniture != null)
            UpdateEditingFurniturePosition();
        ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
        ClientNotifier.Instance.NotifyAll(GameLogType.EnergyUpdate);
    }

    List<Furniture> Clearable() =>
        [
            .. Standing(PlaceLayer.Furniture, PlaceLayer.Wall, PlaceLayer.Floor)
                .Where(piece =>
                    piece.Source is RackSource or DecorationSource { subtype: not SubFurnitureType.Jiedaitai, Buffers.Length: 0 }
                    && !piece.LocationInfo.Upgrading
                    && piece != EditingFurniture
                ),
        ];

    /// <summary>How much <see cref="RestoreAll"/> would lower the energy limit.</summary>
    public int EnergyOfAll() => Clearable().Sum(piece => (piece.LocationInfo as DecorationInfo)?.GetSpiritAdditional() ?? 0);

    // ---- marks on the floor

    void InitGridPlane()
    {
        _gridPlane = new SceneObject("GridPlane", Object, active: false).Add<GridPlane>();
        _gridPlane.Transform.LocalPosition = new(0, _floorOffset, 0);
        _gridPlane.SetGridsMatrial([_ValidMat, _InvalidMat]);
    }

    public void InitGridPlaneAndArrowQuad()
    {
        _arrowQuad = new SceneObject("Arrow", Object, active: false).Add<ArrowQuad>();
        _arrowQuad.SetArrowMatrial(_ArrowMat);
        _occupyGrids = new SceneObject("OccupyGrids", Object, active: false).Add<GridPlane>();
        _occupyGrids.SetGridsMatrial([_ValidOccupyMat, _InvalidOccupyMat]);
    }

    /// <summary>Colours every cell by whether the edited piece may cover it. The colours don't change until the grid is hidden.</summary>
    public void ShowGridPlane(PlaceLayer layer)
    {
        if (_gridPlane is not { Object.Active: false } plane)
            return;
        plane.Object.Active = true;
        if (_gridStatus.GetLength(0) != _row || _gridStatus.GetLength(1) != _column)
            _gridStatus = new int[_row, _column];
        for (int row = 0; row < _row; row++)
        for (int column = 0; column < _column; column++)
            _gridStatus[row, column] = CanPlace(layer, new(1, 1), row, column, 0, EditingFurniture) ? 0 : 1;
        plane.UpdateGridPlane(_row, _column, Vector2.One, _gridStatus);
    }

    public void HideGridPlane() => _gridPlane?.Object.Active = false;

    public void UpdateOccupyGridAndArrowQuad()
    {
        if (EditingFurniture is not { } piece)
        {
            Log.Warning("No editing furniture");
            return;
        }
        var size = piece.LocationInfo.GridSize;
        _occupyGrids?.UpdateGridPlane(size.x, size.y, Vector2.One, new int[size.x, size.y]);
        _arrowQuad?.UpdateQuad(size.x, size.y, Vector2.One, Vector2.One);
    }

    public void ShowOccupyGridAndArrowQuad()
    {
        _occupyGrids?.Object.Active = true;
        _arrowQuad?.Object.Active = true;
    }

    public void HideOccupyGridAndArrowQuad()
    {
        _occupyGrids?.Object.Active = false;
        _arrowQuad?.Object.Active = false;
    }

    /// <summary>Moves the marks below the edited piece, and colours them by whether it fits there.</summary>
    public void UpdateEditingFurniturePosition()
    {
        if (EditingFurniture is not { } piece || _occupyGrids == null || _arrowQuad == null)
            return;
        foreach (var mark in (ReadOnlySpan<Transform>)[_occupyGrids.Transform, _arrowQuad.Transform])
            (mark.LocalPosition, mark.LocalRotation) = (piece.Transform.LocalPosition, piece.Transform.LocalRotation);
        _occupyGrids.Recolour(piece.CanPlace() ? _ValidOccupyMat : _InvalidOccupyMat);
        piece.UpdateTint();
    }

    /// <summary>Plays the effects over the rows and columns that the shop has gained.</summary>
    public void ShowNewGridEffect(int deltarow, int deltacol)
    {
        if (deltarow > 0)
        {
            Cover(() => (new(_column, 1, deltarow), new(0, 0.35f, _row - deltarow)));
            PutUp(() => (_column, new(_column / 2f, _floorOffset, _row), 0));
        }
        if (deltacol > 0)
        {
            Cover(() => (new(deltacol, 1, _row), new(_column - deltacol, 0.35f, 0)));
            PutUp(() => (_row, new(_column, _floorOffset, _row / 2f), 90));
        }

        void Cover(Func<(Vector3 Scale, Vector3 At)> cells) => ScenePlace.Make(ShopUpgradeEffectCell.Path, Object, made =>
            {
                if (made != null)
                    (made.Transform.LocalScale, made.Transform.LocalPosition) = cells();
            });

        void PutUp(Func<(int Length, Vector3 Middle, float Turn)> edge) => ScenePlace.Make(ShopBuilders.Path, Object, made =>
            {
                if (made?.Get<ShopBuilders>() is { } builders)
                    builders.Build(edge());
            });
    }
}

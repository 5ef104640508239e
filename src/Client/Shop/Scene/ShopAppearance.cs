namespace Morvex;

/// <summary>
/// The shop's shell: floor, two walls with windows, the sill along the open sides, and posts at the corners.
/// It is put together from one-cell pieces that lie in the folders of the floor and the wallpaper.
/// </summary>
public sealed class ShopAppearance : Component
{
    public int _rowGrids = 1,
        _columnGrids = 1;

    static readonly string[] floorPieces = ["grid_0", "grid_1", "grid_2", "grid_3", "border_x", "border_z", "borderPillar"];
    static readonly string[] wallPieces =
    [
        "wall_x",
        "wall_x_window",
        "wall_z",
        "wall_z_window",
        "wallPillar",
        "wallPillar_x",
        "wallPillar_z",
    ];

    /// <summary>The models of a floor or wallpaper, and the number of cells after which its pattern repeats.</summary>
    sealed class Skin(string folder, int span)
    {
        public string Folder => folder;
        public int Span => Math.Max(1, span);
        public readonly Dictionary<string, Model?> Models = [];
    }

    Skin? floor,
        wall,
        nextFloor,
        nextWall;
    readonly List<ModelView> pieces = [];
    int used,
        changes;
    bool stale;

    /// <summary>Applies the floor and the wallpaper that the player uses.</summary>
    public void ApplyUsingShopAvatar()
    {
        if (Me.UsingWall is { } walls)
            ChangeAvatar(walls);
        if (Me.UsingFloor is { } boards)
            ChangeAvatar(boards);
        stale = true;
    }

    public void ChangeAvatar(ShopAvatarSource src) =>
        ChangeAvatar(src.AssetPath, src.TexRepeat, src.Type == ShopAvatarComponentType.Wall, src.Type == ShopAvatarComponentType.Floor);

    /// <summary>Loads a floor or wallpaper, and shows it once all its pieces are there. Only the latest request counts.</summary>
    public void ChangeAvatar(string assetPath, int occupyGrid, bool wall, bool floor)
    {
        if (wall)
            Load(nextWall = new(assetPath, occupyGrid), wallPieces);
        if (floor)
            Load(nextFloor = new(assetPath, occupyGrid), floorPieces);
    }

    void Load(Skin skin, string[] names)
    {
        if (AssetBundleMgr.Instance is not { } assets)
            return;
        var kind = names == wallPieces ? ShopAvatarComponentType.Wall : ShopAvatarComponentType.Floor;
        foreach (string name in names)
            assets.LoadOrNone<Model>($"{skin.Folder}/{name}.prefab", model =>
            {
                // a piece of the plainest skin is better than a hole
                if (model == null && Array.Find(ConfigCache.ShopAvatarSourceArray, row => row.Type == kind) is { } plain)
                    assets.LoadOrNone<Model>($"{plain.AssetPath}/{name}.prefab", other => Arrived(name, other));
                else
                    Arrived(name, model);
            });

        void Arrived(string name, Model? model)
        {
            skin.Models[name] = model;
            if (skin.Models.Count < names.Length || Gone)
                return;
            AssetSupervisorHelper.AddAssetSupervisor(Object, $"{skin.Folder}/{names[0]}.prefab");
            if (skin == nextFloor)
                floor = skin;
            else if (skin == nextWall)
                wall = skin;
            stale = true;
        }
    }

    public void GenerateShop(int row, int column)
    {
        (_rowGrids, _columnGrids) = (row, column);
        ApplyUsingShopAvatar();
    }

    /// <summary>Rebuilds at most once per frame, however much has changed.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (Object.Get<Shop>() is { } shop && shop.Changes != changes)
        {
            changes = shop.Changes;
            stale = true;
        }
        if (stale && floor != null && wall != null)
            GenerateShop();
    }

    public void GenerateShop()
    {
        (stale, used) = (false, 0);
        var (rows, columns) = (_rowGrids, _columnGrids);
        if (floor != null)
        {
            for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                Put(floor, $"grid_{(column % floor.Span * 7 + row % floor.Span * 3) % 4}", column, row);
            for (int row = 0; row < rows; row++)
                Put(floor, "border_z", columns, row);
            for (int column = 0; column < columns; column++)
                Put(floor, "border_x", column, rows);
            Put(floor, "borderPillar", columns, rows);
        }
        if (wall != null)
        {
            for (int column = 0; column < columns; column++)
                PutWall("wall_x", column, 0, column, columns);
            for (int row = 0; row < rows; row++)
                PutWall("wall_z", 0, row, row, rows);
            Put(wall, "wallPillar", 0, 0);
            Light(Put(wall, "wallPillar_x", columns, 0), new(-0.2f, 1.7f, 0.9f));
            Light(Put(wall, "wallPillar_z", 0, rows), new(0.9f, 1.7f, -0.2f));
        }
        for (int i = used; i < pieces.Count; i++)
            pieces[i].Object.Destroy();
        pieces.RemoveRange(used, pieces.Count - used);
    }

    /// <summary>Adds the lantern of a post at the end of a wall. Its light is a little away from the wall, or it would make a glaring spot on it.</summary>
    static void Light(ModelView post, Vector3 place)
    {
        var lamp = new SceneObject("Lamp", post.Object).Add<Lamp>();
        (lamp.Halo, lamp.Transform.LocalPosition) = (0, place);
    }

    /// <summary>Adds a piece of wall. The wallpaper's pattern ends with a window, but not next to the post or where something hangs.</summary>
    void PutWall(string name, int column, int row, int place, int length)
    {
        bool window =
            place % wall!.Span == wall.Span - 1
            && place < length - 1
            && Object.Get<Shop>()?.CanPlace(PlaceLayer.Wall, new(1, 1), row, column, 0, null) != false;
        var piece = Put(wall, window ? name + "_window" : name, column, row);
        if (!window)
            return;
        var beam = new SceneObject("Beam", piece.Object);
        beam.Add<SunBeam>();
        (beam.Transform.LocalPosition, beam.Transform.LocalRotation) =
            name == "wall_x" ? (new Vector3(0.5f, 1.65f, 0.12f), Quaternion.Identity) : (new(0.12f, 1.65f, 0.5f), Turning.Yaw(90));
    }

    /// <summary>Reuses the pieces of the last build, so that those that haven't changed need no new lighting.</summary>
    ModelView Put(Skin skin, string name, int x, int z)
    {
        if (used == pieces.Count)
            pieces.Add(new SceneObject(name, Object) { Layer = Layer.Shop }.Add<ModelView>());
        var piece = pieces[used++];
        foreach (var child in piece.Object.Children)
            child.Destroy();
        piece.Object.Name = name;
        piece.Model = skin.Models.GetValueOrDefault(name);
        piece.Transform.LocalPosition = new(x, 0, z);
        return piece;
    }

    public void DestroyGeneratedShop()
    {
        foreach (var piece in pieces)
            piece.Object.Destroy();
        pieces.Clear();
    }
}

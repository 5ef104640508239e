namespace Morvex.Forge.Art;

/// All models, under "Assets/Models/". People come twice: light for the scene, and with "_full" for portraits and close views.
static class ModelArt
{
    const string Version = "models 1";

    public static IEnumerable<ArtItem> Items() =>
    [
        .. People.All.SelectMany(p => new[] { Person(p, Detail.Scene, ""), Person(p, Detail.Full, "_full") }),
        .. Furnishings.All.SelectMany(f => Enumerable.Range(1, f.Levels).Select(level => Furniture(f, level))),
        .. Creatures.All.Select(c => Item($"Creatures/{c.Name}", () => Figure.Cast(Made(c.Build, near: 1.6), c.Name, c.Skeleton, c.Movements))),
        .. Monsters.All.Select(m => Still($"Creatures/{m.Name}", m.Build)),
        .. Wardrobe.Worn().Select(p => Item($"Keeper/{p.Name}", () => Figure.Cast(Made(p.Build), p.Name, People.Keepers[0].Skeleton))),
        .. Wardrobe.Carried.Select(p => Still($"Keeper/{p.Name}", p.Build)),
        .. Town.All.Select(h => Still($"Town/{h.Name}", h.Build)),
        .. Street.All.Select(s => Still($"Street/{s.Name}", s.Build)),
        .. Shell.Floors.SelectMany(f => FloorPieces(f)),
        .. Shell.Walls.SelectMany(w => WallPieces(w)),
    ];

    static Sculpture Made(Action<Sculpture> build, double near = 1)
    {
        var sculpture = new Sculpture(Detail.Full, near);
        build(sculpture);
        return sculpture;
    }

    static ArtItem Still(string name, Action<Sculpture> build) => Item(name, () => Figure.Cast(Made(build), name[(name.LastIndexOf('/') + 1)..]));

    static IEnumerable<ArtItem> FloorPieces(Floor f) =>
    [
        .. Enumerable.Range(0, 4).Select(i => Still($"Shell/floor_{f.Name}_{i}", m => Shell.Cell(m, f, i))),
        Still($"Shell/edge_x_{f.Name}", m => Shell.Edge(m, f, across: false)), Still($"Shell/edge_z_{f.Name}", m => Shell.Edge(m, f, across: true)), Still($"Shell/edge_corner_{f.Name}", m => Shell.Corner(m, f)),
    ];

    static IEnumerable<ArtItem> WallPieces(Wallpaper w) =>
    [
        .. new[] { false, true }.SelectMany(across => new[] { false, true }.Select(window =>
            Still($"Shell/wall_{(across ? "z" : "x")}{(window ? "_window" : "")}_{w.Name}", m => Shell.Wall(m, w, across, window)))),
        Still($"Shell/post_{w.Name}", m => Shell.Post(m, w, false, false)), Still($"Shell/post_x_{w.Name}", m => Shell.Post(m, w, true, false)), Still($"Shell/post_z_{w.Name}", m => Shell.Post(m, w, false, true)),
    ];

    /// Starts at the corner of its cells, with x along the columns and z along the rows.
    static ArtItem Furniture(Furnishing piece, int level) => Item($"Furniture/{piece.Name}_{level}", () =>
    {
        var sculpture = new Sculpture();
        sculpture.Group(() => piece.Build(sculpture, Grade.Of(level))).At(-piece.Columns / 2.0, 0, piece.Rows / 2.0);
        return Figure.Cast(sculpture, $"{piece.Name}_{level}");
    });

    static ArtItem Person(Person person, Detail detail, string ending) => Item($"People/{person.Name}{ending}", () =>
    {
        var sculpture = new Sculpture(detail);
        person.Build(sculpture);
        return Figure.Cast(sculpture, person.Name, person.Skeleton, Movements.Everyone);
    });

    static ArtItem Item(string name, Func<byte[]> make) => new($"Assets/Models/{name}.model", ArtKind.Model, [Version], make);
}

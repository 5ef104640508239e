namespace Morvex.Forge.Art;

/// <summary>All models. Those that the game loads directly have the path of a template; parts of scenes are in "Assets/Models/".</summary>
static class ModelArt
{
    [Recipes]
    static IEnumerable<ArtItem> Folk() =>
    [
        .. People.Heroes.SelectMany(People.Wardrobe).Concat(People.Townsfolk).Concat(People.Keepers).SelectMany(p => Person(p, "NPC")),
        .. People.Workers.SelectMany(p => Person(p, "Worker")),
        Figure("Assets/Prefabs/NPC/NameInputItem_W.prefab", People.Keepers[0], Detail.Full), Figure("Assets/Prefabs/NPC/NameInputItem_M.prefab", People.Keepers[1], Detail.Full),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Furnished() =>
    [
        .. Furnishings.All.SelectMany(f => Enumerable.Range(1, f.Levels).SelectMany(level => Furniture(f, level, $"{f.Name}_{level}"))),
        .. Furniture(Racks.All.Single(r => r.Name == "rack_armour"), 1, "armor"),
    ];


    [Recipes]
    static IEnumerable<ArtItem> Animals() =>
    [
        .. Creatures.All.Select(c => Moving($"Assets/Prefabs/{(c.Name.StartsWith("cat") ? "Cat" : "NPC")}/{c.Name}", c, near: 1.6)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Dwellers() =>
    [
        .. Monsters.Dwellers.Select((name, i) => Dweller($"Assets/Prefabs/Monster/monster_{i + 1:d2}", name)),
    ];

    static ArtItem Dweller(string path, string name) => Item(path + ".prefab", () =>
    {
        if (name == "landlord") return Art.Figure.Cast(Made(Art.Dwellers.Landlord.Build), name, Art.Dwellers.Landlord.Skeleton, Movements.Everyone);
        var sculpture = Made(name == "mimic" ? Art.Dwellers.Mimic : Monsters.Get(name));
        return name switch
        {
            "bat" => Limber.Cast(sculpture, name, arms: .36f, beat: 24),
            "gargoyle" => Limber.Cast(sculpture, name, arms: .36f),
            "golem" => Limber.Cast(sculpture, name, arms: .63f),
            _ => Limber.Cast(sculpture, name),
        };
    });

    [Recipes]
    static IEnumerable<ArtItem> Streets() =>
    [
        .. Street.All.Concat(Houses.All).Select(s => Plain($"Assets/Models/Street/{s.Name}", s.Build)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Quarters() =>
    [
        .. Quarter.All.Select(s => Plain($"Assets/Models/Quarter/{s.Name}", s.Build)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Shells() =>
    [
        .. Shell.Floors.SelectMany(FloorPieces),
        .. Shell.Walls.SelectMany(WallPieces),
    ];

    /// <summary>Every person has two models: a light one for scenes, and a detailed one for close views.</summary>
    internal static ArtItem[] Person(Person person, string folder) =>
        [Figure($"Assets/Prefabs/{folder}/{person.Name}.prefab", person, Detail.Scene), CloseFigure(person)];

    static ArtItem CloseFigure(Person person) => Item($"Assets/Models/Close/{person.Name}.prefab", () =>
        Art.Figure.Cast(Made(person.BuildClose, near: 4), person.Name, [.. person.Skeleton, .. Moods.Joints(person)], Movements.CloseUp));

    static ArtItem Figure(string path, Person person, Detail detail) => Item(path, () =>
    {
        // close views fill half of the screen: heads must look round there
        var sculpture = new Sculpture(detail, detail == Detail.Full ? 2 : 1);
        person.Build(sculpture);
        return Art.Figure.Cast(sculpture, person.Name, person.Skeleton, Movements.Everyone);
    });

    /// <summary>
    /// Every piece has two models: one for the shop, and a finer one for windows that show a single piece.
    /// They start at the corner of their cells, with x along the columns and z along the rows.
    /// </summary>
    internal static ArtItem[] Furniture(Furnishing piece, int level, string name)
    {
        void Build(Sculpture m) => m.Group(() => piece.Build(m, Grade.Of(level))).At(-piece.Columns / 2.0, 0, piece.Rows / 2.0);
        return [Still($"Assets/Prefabs/Furniture/{name}", Build), Still($"Assets/Models/Close/{name}", Build, near: 3)];
    }

    /// <summary>A floor's cells, edges and corner. The pieces of the shop's shell are in the folder of their floor or wallpaper.</summary>
    static IEnumerable<ArtItem> FloorPieces(Floor f) =>
    [
        .. Enumerable.Range(0, 4).Select(i => Plain($"Assets/ShopAvatar/floor_{f.Name}/grid_{i}", m => Shell.Cell(m, f, i))),
        Plain($"Assets/ShopAvatar/floor_{f.Name}/border_x", m => Shell.Edge(m, f, across: false)),
        Plain($"Assets/ShopAvatar/floor_{f.Name}/border_z", m => Shell.Edge(m, f, across: true)),
        Plain($"Assets/ShopAvatar/floor_{f.Name}/borderPillar", m => Shell.Corner(m, f)),
    ];

    static IEnumerable<ArtItem> WallPieces(Wallpaper w) =>
    [
        .. new[] { false, true }.SelectMany(across => new[] { false, true }.Select(window =>
            Plain($"Assets/ShopAvatar/wall_{w.Name}/wall_{(across ? "z" : "x")}{(window ? "_window" : "")}", m => Shell.Wall(m, w, across, window)))),
        Plain($"Assets/ShopAvatar/wall_{w.Name}/wallPillar", m => Shell.Post(m, w, false, false)),
        Plain($"Assets/ShopAvatar/wall_{w.Name}/wallPillar_x", m => Shell.Post(m, w, true, false)),
        Plain($"Assets/ShopAvatar/wall_{w.Name}/wallPillar_z", m => Shell.Post(m, w, false, true)),
    ];

    /// <summary>A model with few details that is only seen from afar, often by the hundred.</summary>
    internal static ArtItem Plain(string path, Action<Sculpture> build) => new(path + ".prefab", ArtKind.Model, [], () =>
    {
        var sculpture = new Sculpture(Detail.Scene);
        build(sculpture);
        return Art.Figure.Cast(sculpture, Path.GetFileName(path));
    });

    internal static ArtItem Still(string path, Action<Sculpture> build, double near = 1) =>
        Item(path + ".prefab", () => Art.Figure.Cast(Made(build, near), Path.GetFileName(path)));

    /// <summary>A model with its own joints and movements.</summary>
    internal static ArtItem Moving(string path, Creature creature, double near = 1) =>
        Item(path + ".prefab", () => Art.Figure.Cast(Made(creature.Build, near), creature.Name, creature.Skeleton, creature.Movements));

    static Sculpture Made(Action<Sculpture> build, double near = 1)
    {
        var sculpture = new Sculpture(Detail.Full, near);
        build(sculpture);
        return sculpture;
    }

    static ArtItem Item(string path, Func<byte[]> make) => new(path, ArtKind.Model, [], make);
}

namespace Morvex.Forge.Art;

/// All models, under "Assets/Models/". People come twice: light for the scene, and with "_full" for portraits and close views.
static class ModelArt
{
    const string Version = "models 1";

    public static IEnumerable<ArtItem> Items() =>
    [
        .. People.All.SelectMany(p => new[] { Person(p, Detail.Scene, ""), Person(p, Detail.Full, "_full") }),
        .. Furnishings.All.SelectMany(f => Enumerable.Range(1, f.Levels).Select(level => Furniture(f, level))),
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

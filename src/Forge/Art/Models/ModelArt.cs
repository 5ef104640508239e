namespace Morvex.Forge.Art;

/// All models, under "Assets/Models/". People come twice: light for the scene, and with "_full" for portraits and close views.
static class ModelArt
{
    const string Version = "models 1";

    public static IEnumerable<ArtItem> Items() =>
    [
        .. People.All.SelectMany(p => new[] { Person(p, Detail.Scene, ""), Person(p, Detail.Full, "_full") }),
    ];

    static ArtItem Person(Person person, Detail detail, string ending) => Item($"People/{person.Name}{ending}", () =>
    {
        var sculpture = new Sculpture(detail);
        person.Build(sculpture);
        return Figure.Cast(sculpture, person.Name, person.Skeleton, Movements.Everyone);
    });

    static ArtItem Item(string name, Func<byte[]> make) => new($"Assets/Models/{name}.model", ArtKind.Model, [Version], make);
}

using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Wings, companions for the keeper's shoulder, and the cat's things. Each has its origin where it is attached.</summary>
static class Trinkets
{
    static readonly (string Name, Action<Sculpture> Build)[] All =
    [
        ("wings_paper", m => Pair(m, Paper, [0, 0, .14, .26, .5, .4, .58, .2, .46, .04, .5, -.14, .3, -.26, .08, -.16])),
        ("wings_bee", m => Pair(m, new(0xdff4ff, Finish.Glass), [0, 0, .16, .22, .42, .34, .5, .16, .36, -.02, .44, -.2, .26, -.3, .08, -.16])),
        ("wings_bat", m => Pair(m, 0x5a3f7a, [0, .04, .22, .34, .7, .3, .54, .1, .58, -.1, .4, -.04, .3, -.24, .16, -.08], round: 0)),
        ("wings_butterfly", Butterfly),
        ("pet_duckling", m => Bird(m, Yellow, Yellow, eye: .014)),
        ("pet_owl", m => Bird(m, Oak, Cream, eye: .022).Ring(Gold, .034, .007).At(.125, .2, .075).Ring(Gold, .034, .007).At(.055, .2, .075)),
        ("cat_bow", m => m.Puff(Red, .04, [0, .01, .09, .06, .1, 0, .09, -.06, 0, -.01], 1).Mirror().Ball(Yellow, .025).At(0, 0, .02)),
        ("cat_bell", m => m.Ball(Gold, .04).Box(Dark, .012, .035, .02).At(0, -.04, .03).Band(Red, .025, .02).At(0, .03)),
        ("cat_crown", m => m.Band(Gold, .07, .04).Lathe(Gold, [.018, .03, 0, .08], 5).At(0, 0, .062).Around(5)),
        ("cat_flower", m => m.Group(() => m.Ball(Pink, .03, .012, .045).At(0, 0, .045).Around(6).Ball(Yellow, .025)).Turn(x: 45).At(0, .02, .04)),
        ("cat_party_hat", m => m.Lathe(Teal, [.06, 0, 0, .16]).Band(Yellow, .065, .02).Ball(Pink, .022).At(0, .16)),
        ("cat_top_hat", m => m.Rod(Coal, .085, .012).Rod(Coal, .052, .12, .058).Band(Red, .057, .028).At(0, .012)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Things() => All.SelectMany(thing => new[]
    {
        ModelArt.Still($"Assets/AvatarBundleRes/{thing.Name}", m => m.Group(() => thing.Build(m), 4).Scale(.25, .25, .25)),      // made large, for round curves
        PictureArt.Photo($"Assets/AvatarBundleRes/{thing.Name}", 160, thing.Build, near: 4),
    });

    /// <summary>Finer models of the cats, which fill half of the screen on the keeper's page.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Cats() =>
        Creatures.All.Where(one => one.Name.StartsWith("cat_")).Select(cat => ModelArt.Moving($"Assets/Models/Close/{cat.Name}", cat, near: 5));

    /// <summary>Pictures for choosing no wings or no cat.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Nothing(string content) => new[] { "wings_none", "cat_none" }.Select(name =>
        new ArtItem($"Assets/AvatarBundleRes/{name}.png", ArtKind.Picture, Kit.Inputs, () => Crossed(new(content))));

    static byte[] Crossed(Kit kit) => kit.Draw(80, 80, b =>
    {
        b.Line(Disc(40, 40, 22), kit.Color["slate"].Lit(.3f), 7);
        b.Line(Svg("M25 55L55 25"), kit.Color["slate"].Lit(.3f), 7);
    });

    static void Pair(Sculpture m, Paint paint, double[] outline, int round = 2) => m
        .Puff(paint, .07, round > 0 ? Rounder(outline) : outline, round).Turn(y: 24).At(.04, 0).Mirror()
        .Look(-160, 6);

    /// <summary>Rounds an outline by cutting off its corners, since wings on the keeper's page are as high as the screen.</summary>
    static double[] Rounder(double[] outline)
    {
        var corners = outline.Chunk(2).ToArray();
        return [.. corners.SelectMany((from, i) => new[] { .25, .75 }.SelectMany(share =>
            from.Zip(corners[(i + 1) % corners.Length], (a, b) => a + (b - a) * share)))];
    }

    static void Butterfly(Sculpture m) => m.Group(() => m
        .Puff(Orange, .05, Rounder([0, 0, .14, .34, .56, .5, .68, .2, .44, 0]))
        .Puff(Pink, .05, Rounder([0, 0, .44, 0, .54, -.26, .3, -.38, .1, -.22]))
        .Ball(White, .08, .08, .035).At(.46, .26)
        .Ball(Yellow, .06, .06, .035).At(.36, -.18)).Turn(y: 24).At(.04, 0).Mirror()
        .Look(-160, 6);

    /// <summary>A bird that sits far out on the shoulder, clear of the keeper's cheek.</summary>
    static Sculpture Bird(Sculpture m, Paint coat, Paint belly, double eye) => m.Group(() => m
        .Ball(coat, .085, .08, .095).At(0, .07)
        .Ball(belly, .06, .06, .05).At(0, .06, .055)
        .Ball(coat, .075).At(0, .19, .01)
        .Ball(Ink, eye).At(.035, .2, .068).Mirror()
        .Lathe(Orange, [.02, 0, 0, .045], 6).Turn(x: 100).At(0, .175, .075)).At(.09, 0);
}

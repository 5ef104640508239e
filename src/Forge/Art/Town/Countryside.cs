using static Morvex.Forge.Art.Paints;
using static Morvex.Forge.Art.TownParts;

namespace Morvex.Forge.Art;

/// <summary>A site that supplies one material. `X` and `Z` are its position within its corner of the town.</summary>
sealed record CountrySite(int Id, double X, double Z, Action<Sculpture> Material, Action<Sculpture> Build);

/// <summary>Sites that lie together in a corner of the town, in the order in which they are opened.</summary>
sealed record CountryCorner(string Name, Action<Sculpture> Land, params CountrySite[] Sites)
{
    /// <summary>`opened` is the number of opened sites. There is no look for more than 3, so that one shows all of them.</summary>
    public void Build(Sculpture m, int opened)
    {
        Land(m);
        foreach (var (index, site) in Sites.Index())
            m.Group(() => (index < opened || opened >= 3 ? site.Build : wild => Countryside.Fallow(wild, site.Material))(m)).At(site.X, 0, site.Z);
    }
}

/// <summary>The Woods, the Hills, the Farms and the Gardens.</summary>
static class Countryside
{
    public static CountryCorner[] Corners =>
    [
        new("woods", Clearing, new(21, 0, 1.5, Resources.Wood, Sawmill), new(25, -5.6, -1.6, Resources.Pine, Pinery), new(27, 5.4, -2, Resources.Birch, Birchery)),
        new("hills", Crags, new(22, 0, 1.5, Resources.Copper, CopperMine), new(26, -5.6, -.6, Resources.Iron, IronMine), new(29, 5.4, -.4, Resources.Jewels, Quarry)),
        new("farms", Hayfield, new(20, -3.4, -2.6, Resources.Leather, Saddlery), new(24, 3.4, -2.6, Resources.Cotton, CottonField),
            new(30, -3.4, 3.2, Resources.Fur, Pasture), new(31, 3.4, 3.2, Resources.Linen, FlaxField)),
        new("gardens", Hedges, new(23, 3.2, 0, Resources.Herbs, HerbGarden), new(28, -3.8, 0, Resources.Essence, WishingWell)),
    ];

    /// <summary>A site that isn't open yet: staked out, and overgrown with flowers until somebody comes.</summary>
    public static void Fallow(Sculpture m, Action<Sculpture> material) => m
        .Group(() => m.Paling(Pale, 2).Scale(1, .7, 1).At(1.1, 0, 1.7).Around(2).Mirror())
        .Repeat(16, i => m.Lathe(i % 3 == 0 ? White : i % 3 == 1 ? Yellow : Pink, [0, 0, .14, .22, 0, .28], 5).At(Quarter.Chance(i, 1) * 4 - 2, 0, Quarter.Chance(i, 2) * 3 - 1.5))
        .Boulder(.45, .4, 3).At(1.2, 0, -.4)
        .Promise(material).At(-.3, 0, .4);

    static Sculpture Hut(this Sculpture m, Paint wall, Paint roof, double scale = 1) => m.Group(() => m
        .Plate(wall, 2, [-1.1, 0, 1.1, 0, 1.1, 1.4, 0, 2.3, -1.1, 1.4])
        .Repeat(3, i => m.Box(roof.Times(1.1 - i * .09), .68, .12, 2.4).Turn(z: -39).At(.2 + i * .46, 2.2 - i * .38).Mirror())
        .Pane(Cream, .86, 1.16).At(0, 0, 1.01)
        .Pane(Dark, .68, 1.07).At(0, 0, 1.02)
        .Dot(Lamplight, .2, .2, .02).At(0, 1.6, 1.01), scale);

    // ---- the Woods

    static void Clearing(Sculpture m) => m.Repeat(7, i => m.Group(() => m.Lathe(Oak, [.3, 0, .22, .3], 6).Lathe(Pale, [.19, .3, .19, .31], 6))
        .At(i * 2.1 - 6.3, 0, 3.2 + Quarter.Chance(i, 4) * 1.6));

    static void Sawmill(Sculpture m) => m
        .Hut(Wood, Moss, 1.35).Turn(y: 20).At(-.6, 0, -1.2)
        .Box(Oak, 2.4, .55, .8).At(1.1, 0, 1.2)
        .Plate(Steel, .05, [.. Enumerable.Range(0, 20).SelectMany(i => new[] { Math.Sin(i * Math.PI / 10) * (.62 + i % 2 * .14), Math.Cos(i * Math.PI / 10) * (.62 + i % 2 * .14) })]).At(1.5, .65, 1.2)
        .Lathe(Oak, [.24, 0, .24, 1.3], 6).Turn(z: 90).At(1, .78, 1.2)
        .LogPile(Oak).Turn(y: 25).At(-1.7, 0, 1.4)
        .LogPile(Oak).Turn(y: -20).At(2, 0, -.8);

    static void Pinery(Sculpture m) => m
        .Repeat(4, i => m.FirTree(Needles.Times(1.1), 1.5 + i % 2 * .5).At(i * 1.3 - 2, 0, -1.9 + i % 2 * .5))
        .Hut(Dark, Red).Turn(y: 25).At(-.8, 0, .4)
        .LogPile(0x8a4a38).Turn(y: -20).At(1.4, 0, .9);

    static void Birchery(Sculpture m) => m
        .Repeat(4, i => m.LeafTree(Autumn.Times(1 + i % 2 * .12), 1.4 + i % 2 * .3, White).At(i * 1.3 - 2, 0, -1.8 + i % 2 * .5))
        .Hut(Paper, Teal).Turn(y: -25).At(.8, 0, .5)
        .LogPile(White).Turn(y: 20).At(-1.4, 0, 1);

    // ---- the Hills

    static void Crags(Sculpture m) => m
        .Boulder(4.4, 6.4, 1).At(0, 0, -3.8)
        .Boulder(3.6, 4.6, 2).At(-5, 0, -4.8)
        .Boulder(3.7, 5.2, 5).At(5.2, 0, -4.8)
        .Boulder(2, 2.2, 7).At(-8.6, 0, -3.4)
        .Boulder(1.8, 2, 8).At(8.8, 0, -2.8)
        .Repeat(4, i => m.FirTree(Needles, 1.1).At(i * 5.2 - 7.8, i is 1 or 2 ? 2.6 : 1.2, -3));

    /// <summary>A timbered way into the rock, and a cart with what comes out.</summary>
    static Sculpture Adit(this Sculpture m, Action<Sculpture> ore) => m.Group(() => m
        .Boulder(1.9, 2.5, 4).At(0, 0, -1.3)
        .Box(Ink, 1.3, 1.5, 1.2).At(0, 0, -.1)
        .Box(Oak, .24, 1.6, .3).At(.72, 0, .5).Mirror()
        .Box(Oak, 2, .26, .4).At(0, 1.55, .5)
        .Blob(Lamplight, .14, .18, 6).At(.72, 1.2, .78)
        .Box(Iron, .06, .08, 2).At(.3, .03, 1.4).Mirror()
        .Repeat(4, i => m.Box(Dark, .95, .05, .16).At(0, 0, .7 + i * .5))
        .Box(Slag, .8, .5, .8, 1.2).At(0, .2, 1.7)
        .Fitted(ore, .9).At(0, .9, 1.7));

    static readonly Paint Slag = 0x6a6480, Copper = new(0xe8824a, Finish.Metal);

    static void CopperMine(Sculpture m) => m
        .Adit(Resources.Copper)
        .Group(() => m                                                              // the kettle that it is named for
            .Blob(Copper, .8, .65, 10)
            .Blob(Dark, .14, sides: 5).At(0, .7)
            .Tube(Copper, .17, [.6, -.1, 0, 1.05, .1, 0, 1.25, .6, 0], .1)
            .Ring(Dark, .55, .07).At(-.55, .3)).At(0, 2.85, -.7);

    static void IronMine(Sculpture m) => m
        .Adit(Resources.Iron).Turn(y: 20)
        .Group(() => m                                                              // the winding tower
            .Box(Oak, .16, 3.5, .16).Turn(z: 11).At(.7, 0).Mirror()
            .Box(Oak, 1, .12, .12).At(0, 1.5)
            .Ring(Red, .6, .08).At(0, 3.4, .1)
            .Repeat(3, i => m.Box(Red, .06, 1.2, .06).At(0, -.6).Turn(z: i * 60).At(0, 3.4, .1))).At(-1.9, 0, .6);

    static void Quarry(Sculpture m) => m
        .Adit(Resources.Jewels).Turn(y: -20)
        .Repeat(7, i => m.Lathe(new(new uint[] { 0x9a48d0, 0x38a8b8, 0xd05890 }[i % 3], Finish.Glow), [.16, 0, .26, .8, 0, 1.2], 5).Sharp()
            .Scale(1, 1 + i % 3 * .3, 1).Turn(z: i * 37 % 60 - 30).At(i < 4 ? 1.5 + i * .3 : i * .5 - 2.4, i < 4 ? 0 : 2, i < 4 ? .8 - i % 2 * .4 : -1));

    // ---- the Farms

    static void Hayfield(Sculpture m) => m
        .FromStreet("haystack", 1.5).At(-7.4, 0, 0)
        .FromStreet("haystack", 1.1).At(-7.8, 0, 1.6)
        .FromStreet("pumpkins", 1.2).At(8.2, 0, 3.6);

    static void Saddlery(Sculpture m) => m
        .Hut(Red, Slag, 1.45).Turn(y: 18).At(-.9, 0, -.8)
        .Paling(White, 3).At(1.3, 0, 2)
        .Paling(White, 3).Turn(y: 90).At(2.8, 0, .5)
        .Grazer(White, Pink, 1.4).Turn(y: 200).At(1.6, 0, .9)
        .Blob(Dark, .26, .2, 6).At(1.75, 1.02, 1.05)                                // her spot
        .Fitted(Resources.Leather, 1.1).At(-2.2, .6, 1.3);

    static void CottonField(Sculpture m) => m
        .Furrows(8, 5, i => m.Blob(Moss, .22, .16, 4).Blob(White, .19 + i % 3 * .02, sides: 5).At(0, .26))
        .FromStreet("scarecrow", 1.5).At(.3, 0, -.4);

    static void Pasture(Sculpture m) => m
        .Paling(Pale, 5.2).At(0, 0, 2.1).Around(2)
        .Paling(Pale, 4.2).Turn(y: 90).At(2.6, 0).Mirror()
        .Repeat(5, i => m.Grazer(White, Coal, 1.05).Turn(y: i * 130 - 30).At(i * .85 - 1.7, 0, i % 2 * 1.8 - .8));

    static void FlaxField(Sculpture m) => m.Furrows(8, 5, i => m.Lathe(Leaf, [.08, 0, .2, .35], 4).Blob(i % 3 == 0 ? 0x9ab4f6u : 0x6c8ce8u, .25, .14, 4).At(0, .42));

    // ---- the Gardens

    static void Hedges(Sculpture m) => m
        .Repeat(2, side => m.Box(Moss, 5.6, .7, .6, .92).At(side * 7.6 - 3.8, 0, 3.7))
        .Box(Moss, .6, .7, 6.4, .92).At(6.9, 0, .6).Mirror()
        .Repeat(2, side => m.LeafTree(Blossom, 1.5).At(side * 13.6 - 6.8, 0, -3.2))
        .Repeat(4, i => m.FromStreet("lavender", 1.5).At(i * 2.6 - 4.5 + i / 2 * 1.2, 0, 4.6));

    static void HerbGarden(Sculpture m) => m
        .Group(() => m                                                              // the glasshouse
            .Plate(new(0x8cd8b8, Finish.Glass), 3, [-1, 0, 1, 0, 1, 1.3, 0, 2.1, -1, 1.3])
            .Repeat(5, i => m.Group(() => m.Box(White, .09, 1.35, .09).At(1, 0).Mirror().Box(White, .09, 1.32, .09).Turn(z: 51).At(1.03, 1.32).Mirror()).At(0, 0, i * .75 - 1.5))
            .Box(White, .1, .1, 3.1).At(0, 2.08)).Turn(y: 70).At(0, 0, -1.7)
        .Furrows(7, 3, i => m.Blob(i / 7 == 1 ? 0xb490e8u : i % 2 == 0 ? Leaf : 0xa4cc60u, .26, .26, 5).At(0, .12)).At(0, 0, 1.5);

    static void WishingWell(Sculpture m) => m
        .Lathe(Stone, [2.2, 0, 2.2, .06], 12)
        .FromStreet("well", 1.7).Turn(y: 25)
        .Lathe(new(0x9060e0, Finish.Glow), [.8, 1.2, .8, 1.28], 8)
        .Repeat(5, i => m.Star(i % 2 == 0 ? Light : new(0xc898f0, Finish.Glow), .22).At(i * .85 - 1.7, 1.7 + i % 2 * 1.1, 1.3))
        .Repeat(12, i => m.Blob(i % 2 == 0 ? Pink : Yellow, .2, sides: 5).At(Math.Sin(i * .524) * 2.3, .14, Math.Cos(i * .524) * 2.3));
}

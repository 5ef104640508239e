/*
 * Models each cover as a small sculpture and photographs it at size 256. The recipe hands every
 * book's name, leather and emblem to one builder, which assembles the closed book and then runs
 * the emblem on the same sculpture, so an emblem must add its parts to the `m` it receives.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The seven collection books, each with a sample of its contents on the cover.</summary>
static class BookArt
{
    [Recipes]
    static IEnumerable<ArtItem> Covers() =>
    [
        Cover("weapons", Red, m => m.Goods(() => Equipment.Sword(m, Tier.All[3]), .7).At(0, -.26)),
        Cover("armour", Blue, m => m.Goods(() => Equipment.Helmet(m, Tier.All[2]), .62)),
        Cover("extras", Plum, m => m.Goods(() => Equipment.Potion(m, Tier.All[2]), .66)),
        Cover("heroes", 0xd9843a, m => m.Goods(() => Equipment.Shield(m, Tier.All[4]), .66)),
        Cover("benches", 0x5c6688, m => m.Goods(() => Equipment.Hammer(m, Tier.All[0]), .66).At(0, -.24)),
        Cover("decorations", Teal, m => Vase(m)),
        Cover("furniture", 0x7a9a3e, m => m.Group(() => m.Barrel(), .72).At(0, -.3)),
    ];

    /// <summary>
    /// The emblem runs inside a group, so its parts move together to the round plate's centre (.04,
    /// .72), in front of it at depth .3. An emblem's own offset adds to that: the sword's -.26 puts
    /// it at height .46.
    /// </summary>
    static ArtItem Cover(string name, Paint leather, Action<Sculpture> emblem) => PictureArt.Photo($"UI/CollectBook/book_{name}", 256, m => m
        .Box(Cream, 1.04, 1.36, .26).At(.02, .04)                                     // pages
        .Box(leather, 1.14, 1.44, .06).At(0, 0, .15).Box(leather, 1.14, 1.44, .06).At(0, 0, -.15)
        .Box(leather.Times(.8), .16, 1.44, .38, soft: .07).At(-.56, 0)                // spine
        .Repeat(3, i => m.Box(Gold, .18, .05, .4).At(-.56, .2 + i * .5))
        .Repeat(2, i => m.Box(Gold, .2, .2, .08).At(.48, i * 1.25, .15))              // corners
        .Dot(Gold, .42, .5, .025).At(.04, .72, .18).Dot(leather.Times(.55), .38, .46, .035).At(.04, .72, .185)
        .Box(Yellow, .12, .24, .02).At(.2, -.18, .06)                                 // ribbon
        .Group(() => emblem(m)).At(.04, .72, .3)
        .Look(16, 12));

    /// <summary>
    /// The stems lean 24, 0 and -24 degrees, with the middle flower highest.
    /// </summary>
    static void Vase(Sculpture m) => m
        .Lathe(Cream, [.1, 0, .17, .12, .08, .28, .11, .33]).At(0, -.36)
        .Repeat(3, i => m.Rod(0x5a9a4a, .015, .3).Turn(z: 24 - i * 24).At(0, -.06).Blob(i == 1 ? Yellow : Pink, .1).At((i - 1) * .15, i == 1 ? .28 : .22));
}

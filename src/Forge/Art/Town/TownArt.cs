/*
 * Lists the art items of the town: models of houses, corners and land, and pictures taken of the
 * same builders. Each [Recipes] method returns items that pair an output path with an action, and
 * an item's shape is made only when its action runs. Houses, Countryside and TownLand supply the
 * shapes; the paths are composed here from names, ids, stages and groups.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The town's models, and the pictures that lists and windows show of them.</summary>
static class TownArt
{
    const string Built = "Assets/Prefabs/Town/", Scenery = "Assets/Models/Town/", Pictures = "UI/Town/BuildingImage/";

    static readonly int[] stages = [1, 2, 3];
    /// <summary>
    /// Indexed by the position of a corner in Countryside.Corners, so it needs an entry for each of
    /// them, in the same order.
    /// </summary>
    static readonly string[] cornerViews = ["tkc_1", "fmc_1", "slc_1", "fzy_1"];

    [Recipes]
    static IEnumerable<ArtItem> Buildings() => Houses.OfTheTown.SelectMany(house => stages
        .Select(stage => ModelArt.Plain($"{Built}{house.Name}_{stage}", m => house.Build(m, stage)))
        .Append(ModelArt.Plain($"{Built}{house.Name}_plot", m => Houses.BuildingPlot(m, house.Trade))));

    /// <summary>
    /// One model for each number of opened sites, from none up to at most three: a corner with two
    /// sites gives _0, _1 and _2.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Corners() => Countryside.Corners.SelectMany(corner =>
        Enumerable.Range(0, Math.Min(3, corner.Sites.Length) + 1).Select(opened => ModelArt.Plain($"{Built}{corner.Name}_{opened}", m => corner.Build(m, opened))));

    [Recipes]
    static IEnumerable<ArtItem> Land(string content)
    {
        // The plan is read from content inside the action, so each of these models makes its own.
        // They also name the plan's scene as an input, unlike the landmarks below, which don't use
        // the plan.
        ArtItem Planned(string name, Action<TownLand, Sculpture> build) =>
            ModelArt.Plain(Scenery + name, m => build(new(new(content)), m)) with { Inputs = [TownPlan.Scene] };
        return
        [
            Planned("ground", (land, m) => land.Ground(m)),
            Planned("streets", (land, m) => land.Streets(m)),
            Planned("undergrowth", (land, m) => land.Undergrowth(m)),
            Planned("trees_left", (land, m) => land.Trees(m, -1)),
            Planned("trees_right", (land, m) => land.Trees(m, 1)),
            ModelArt.Plain(Scenery + "fountain", TownLand.Fountain),
            ModelArt.Plain(Scenery + "bridge", TownLand.Bridge),
            ModelArt.Plain(Scenery + "windmill", TownLand.Windmill),
            ModelArt.Plain(Scenery + "sails", TownLand.Sails),
            ModelArt.Plain(Scenery + "duck", m => TownLand.Duck(m, White)),
        ];
    }

    static ArtItem View(string path, int pixels, Action<Sculpture> build) => PictureArt.Photo(path, pixels, m => m.Group(() => build(m)).Look(-24, 22), near: .25);

    [Recipes]
    static IEnumerable<ArtItem> BuildingPictures() => Houses.OfTheTown.SelectMany(house => stages
        .Select(stage => View($"{Pictures}BuildingImg{house.Id}/stage_{stage}", 128, m => house.Build(m, stage)))
        .Append(View($"BuildingIcons/icon_{house.Id}", 160, m => house.Build(m, 1))));

    /// <summary>
    /// The group icon shows the first site, so a corner needs at least one.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> CornerPictures() => Countryside.Corners.SelectMany((corner, group) => corner.Sites
        .Select(site => View($"BuildingIcons/icon_{site.Id}", 160, site.Build))
        .Append(View($"BuildingIcons/groupicon_{group}", 160, corner.Sites[0].Build))
        .Append(View($"{Pictures}Group{group}/{cornerViews[group]}", 192, m => corner.Build(m, 3))));
}

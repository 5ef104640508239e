using System.Collections;

namespace Morvex;

/// <summary>Which part is in each slot of the keeper's looks and the cat's, and in which colour.</summary>
public sealed class AvatarChoice
{
    readonly (int ID, int Color)[] parts = new (int, int)[(int)AvatarPart.Count];

    public (int ID, int Color) this[AvatarPart part]
    {
        get => parts[(int)part];
        set => parts[(int)part] = value;
    }

    internal void Take(AvatarChoice other) => other.parts.CopyTo(parts, 0);
}

/// <summary>
/// Builds the keeper's figure from the parts that the player has chosen. Set OnBuildNpcDone, then call LoadHero;
/// requests are served in order, each with the callback that was set when it was made.
/// </summary>
public sealed class ShopkeeperView : Component
{
    Routine? building;

    public static ShopkeeperView GetInstance() =>
        Host.Find<ShopkeeperView>().Live() ?? new SceneObject("ShopkeeperView").Add<ShopkeeperView>();

    protected override void OnCreate() => Host.Set(this);

    /// <summary>Shown was built last, Tried is being tried on, and Saved is what the keeper wears.</summary>
    public AvatarChoice Shown { get; } = new();
    public AvatarChoice Tried { get; } = new();
    public AvatarChoice Saved { get; } = new();

    /// <summary>Receives the finished figure and what it wears, or null. Both are originals: copy them with Dress.</summary>
    public Action<SceneObject, SceneObject?>? OnBuildNpcDone { get; set; }

    /// <summary>The figure that was built last, and what it wears; null before the first.</summary>
    public SceneObject? obj { get; private set; }
    public SceneObject? attachobj { get; private set; }

    /// <summary>Where attachobj belongs: 0 on the back, 1 on the shoulder.</summary>
    public int attachpos { get; private set; }

    // ---- the choice

    void Set(AvatarPart part, int id, int color, bool confirm)
    {
        Shown[part] = Tried[part] = (id, color);
        if (confirm)
            Saved[part] = (id, color);
    }

    public void SetItem(int itemid, int itemcolor, bool confirm) => Set(AvatarPart.Wings, itemid, itemcolor, confirm);

    public void SetCat(int bodyid, int bodycolor, bool confirm) => Set(AvatarPart.CatMod, bodyid, bodycolor, confirm);

    public void SetCatItem(int itemid, int itemcolor, bool confirm) => Set(AvatarPart.CatItem, itemid, itemcolor, confirm);

    public void SaveChange() => Saved.Take(Tried);

    public void ResetAll() => Tried.Take(Saved);

    public void ResetID(AvatarPart part) => Tried[part] = Saved[part];

    public void ResetID2(AvatarPart part, int id, int colorid) => Tried[part] = (id, colorid);

    bool Differs(params ReadOnlySpan<AvatarPart> parts)
    {
        foreach (var part in parts)
            if (Shown[part] != Saved[part])
                return true;
        return false;
    }

    public bool changed => Differs(AvatarPart.Body, AvatarPart.Face, AvatarPart.Hair, AvatarPart.Wings);
    public bool Catchanged => Differs(AvatarPart.CatMod, AvatarPart.CatItem);

    // ---- the figure

    /// <summary>Builds the figure from these parts. IDs of 0 or less mean the default part. `close` loads the same parts with all their details.</summary>
    public void LoadHero(
        int bodyid,
        int bodycolorid,
        int faceid,
        int facecolorid,
        int hairid,
        int haircolorid,
        bool confirm,
        bool is_woman,
        bool close = false
    )
    {
        Set(AvatarPart.Body, bodyid, bodycolorid, confirm);
        Set(AvatarPart.Face, faceid, facecolorid, confirm);
        Set(AvatarPart.Hair, hairid, haircolorid, confirm);
        if (OnBuildNpcDone is not { } done)
            return;
        var parts = Array.ConvertAll((AvatarPart[])[AvatarPart.Face, AvatarPart.Body, AvatarPart.Hair], part =>
        {
            var (wanted, usual) = (Path(part, Shown[part], is_woman), Path(part, default, is_woman));
            return close ? (CloseUp.Figure(wanted), CloseUp.Figure(usual)) : (wanted, usual);
        });
        building = Run(Build(building, parts, Shown[AvatarPart.Wings], done));
    }

    static string Path(AvatarPart part, (int ID, int Color) wanted, bool woman)
    {
        var row = wanted.ID > 0 ? ConfigCache.AvatarSourceArray.GetBySourceID(wanted.ID) : null;
        row ??= Array.Find(ConfigCache.AvatarSourceArray, one =>
            one.PartIndex == part && one.IsDefault && one.ForFemale == woman && one.ForMale == !woman
        );
        return $"Assets/AvatarBundleRes_{(woman ? "W" : "M")}_Using/Avatarparts_{NameOf(row, wanted.Color)}.prefab";
    }

    static string NameOf(AvatarSource? row, int color) =>
        row is { ColorData: { Length: > 0 } colors } ? colors[Math.Clamp(color, 0, colors.Length - 1)].BundlePathName : "";

    IEnumerator Build(
        Routine? before,
        (string Wanted, string Usual)[] parts,
        (int ID, int Color) item,
        Action<SceneObject, SceneObject?> done
    )
    {
        if (before != null)
            yield return before;
        SceneObject? figure = null,
            thing = null;
        yield return createHero(parts, made => figure = made);
        if (figure == null)
            yield break;
        yield return CreateAttach(item, made => thing = made);
        obj?.Destroy();
        attachobj?.Destroy();
        (obj, attachobj) = (figure, thing);
        Log.Guard(() => done(figure, thing));
    }

    /// <summary>Joins the parts into one figure. Doesn't call `act` if not even a default part can be loaded.</summary>
    IEnumerator createHero((string Wanted, string Usual)[] parts, Action<SceneObject> act)
    {
        var models = new List<Model>();
        foreach (var (wanted, usual) in parts)
        {
            Model? model = null;
            yield return Load<Model>(wanted, loaded => model = loaded);
            if (model == null)
                yield return Load<Model>(usual, loaded => model = loaded);
            if (model != null)
                models.Add(model);
        }
        if (models.Count > 0)
            act(Template.Of("TheAvatarObj", Model.Join("TheAvatarObj", models)).Make(Object, active: false));
    }

    /// <summary>Loads what the figure wears, if anything.</summary>
    IEnumerator CreateAttach((int ID, int Color) item, Action<SceneObject> act)
    {
        var row = item.ID > 0 ? ConfigCache.AvatarSourceArray.GetBySourceID(item.ID) : null;
        if (row?.PartIndex != AvatarPart.Wings || row.ColorData.Get(item.Color) == null)
            yield break;
        Template? thing = null;
        yield return Load<Template>($"Assets/AvatarBundleRes/{NameOf(row, item.Color)}.prefab", loaded => thing = loaded);
        if (thing == null)
            yield break;
        attachpos = row.Param2;
        act(thing.Make(Object, active: false));
    }

    static IEnumerator Load<T>(string path, Action<T?> done)
        where T : class
    {
        if (AssetBundleMgr.Instance is not { } assets)
            yield break;
        bool over = false;
        assets.LoadOrNone<T>(path, loaded =>
        {
            over = true;
            done(loaded);
        });
        while (!over)
            yield return null;
    }

    /// <summary>Returns a copy of a finished figure, wearing a copy of `thing`.</summary>
    public SceneObject Dress(SceneObject figure, SceneObject? thing, SceneObject parent, bool inInterface = false)
    {
        var copy = figure.Clone(parent, active: true);
        copy.GetOrAdd<AvatarWingPet>().AddItem(thing, attachpos, inInterface);
        return copy;
    }
}

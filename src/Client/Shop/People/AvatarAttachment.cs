namespace Morvex;

/// <summary>Holds one thing that a figure wears, on one of two joints.</summary>
public abstract class AvatarAttachment : Component
{
    /// <summary>`WingPos` is the mount of accessories with index 0, `PetPos` of those with index 1.</summary>
    [NotCopied]
    public Transform? WingPos { get; set; }

    [NotCopied]
    public Transform? PetPos { get; set; }

    [NotCopied]
    public SceneObject? CurrentItem { get; private set; }

    /// <summary>Replaces what the figure wears with a copy of the item; does nothing if the item is null.</summary>
    protected SceneObject? Wear(SceneObject? item, int index, Layer layer)
    {
        if (item == null)
            return null;
        RemoveAttach();
        CurrentItem = item.Clone(
            (
                index switch
                {
                    0 => WingPos,
                    1 => PetPos,
                    _ => null,
                }
            )?.Object
                ?? Object,
            active: true
        );
        Layers.SetLayer(CurrentItem, layer, recursive: true);
        return CurrentItem;
    }

    public void RemoveAttach()
    {
        CurrentItem.Live()?.DestroyNow();
        CurrentItem = null;
    }

    protected override void OnDestroy() => RemoveAttach();

    /// <summary>Creates a mount at a joint of the figure.</summary>
    protected Transform Place(string joint, Vector3 at)
    {
        var mount = new SceneObject(joint, Object);
        mount.Add<Mount>().Joint = joint;
        var place = new SceneObject("place", mount);
        place.Transform.LocalPosition = at;
        return place.Transform;
    }
}

/// <summary>The keeper's wings, or the small companion on the shoulder.</summary>
public sealed class AvatarWingPet : AvatarAttachment
{
    protected override void OnCreate()
    {
        WingPos ??= Place("body", new(0, 0.26f, -0.2f));
        PetPos ??= Place("body", new(0.24f, 0.45f, 0));
    }

    /// <summary>Attaches a copy of the item. `inInterface` puts it on the UI layer instead of the shop's.</summary>
    public SceneObject? AddItem(SceneObject? item, int index, bool inInterface) =>
        Wear(item, index, inInterface ? Layer.UI : Layer.ShopSceneNPC);
}

/// <summary>Items worn by the cat: index 0 is the neck, index 1 the head.</summary>
public sealed class AvatarCatAttach : AvatarAttachment
{
    protected override void OnCreate()
    {
        WingPos ??= Place("head", new(0, -0.09f, 0.13f));
        PetPos ??= Place("head", new(0, 0.18f, 0.03f));
    }

    public SceneObject? AddItem(SceneObject? item, int index, Layer layer) => Wear(item, index, layer);

    /// <summary>Calls `done` as soon as the cat has loaded; what it wears is added later.</summary>
    public static void MakeCat(
        AvatarSource cat,
        AvatarSource? worn,
        SceneObject parent,
        Layer layer,
        Action<SceneObject> done,
        Func<bool> wanted
    ) =>
        ScenePlace.Make(
            $"Assets/{(layer == Layer.UI ? "Models/Close" : "Prefabs/Cat")}/{cat.ColorData.FirstOrDefault()?.BundlePathName}.prefab",
            parent,
            made =>
            {
                if (made == null)
                    return;
                done(made);
                Layers.SetLayer(made, layer, recursive: true);
                Dress(made, worn, layer);
            },
            wanted
        );

    public static void Dress(SceneObject cat, AvatarSource? worn, Layer layer)
    {
        if (worn is { ColorData: [var look, ..] })
            ScenePlace.Make($"Assets/AvatarBundleRes/{look.BundlePathName}.prefab", cat, item =>
            {
                cat.GetOrAdd<AvatarCatAttach>().AddItem(item, worn.Param2, layer);
                item?.DestroyNow();
            });
    }
}

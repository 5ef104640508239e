namespace Morvex;

/// Holds one thing that a figure wears, on one of two joints.
public abstract class AvatarAttachment : Component
{
    /// Where a thing of kind 0 and of kind 1 belongs.
    [NotCopied]
    public Transform? WingPos { get; set; }

    [NotCopied]
    public Transform? PetPos { get; set; }

    [NotCopied]
    public SceneObject? CurrentItem { get; private set; }

    /// A copy of the thing takes the place of what was worn. Without a thing nothing changes.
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

    /// A place at a joint of the figure.
    protected Transform Place(string joint, Vector3 at)
    {
        var mount = new SceneObject(joint, Object);
        mount.Add<Mount>().Joint = joint;
        var place = new SceneObject("place", mount);
        place.Transform.LocalPosition = at;
        return place.Transform;
    }
}

/// The keeper's wings, or the small companion on the shoulder.
public sealed class AvatarWingPet : AvatarAttachment
{
    protected override void OnCreate()
    {
        WingPos ??= Place("body", new(0, 0.26f, -0.2f));
        PetPos ??= Place("body", new(0.24f, 0.45f, 0));
    }

    /// In an interface it stands in that element's own space.
    public SceneObject? AddItem(SceneObject? item, int index, bool inInterface) =>
        Wear(item, index, inInterface ? Layer.UI : Layer.ShopSceneNPC);
}

/// What the cat puts up with: 0 round its neck, 1 on its head.
public sealed class AvatarCatAttach : AvatarAttachment
{
    protected override void OnCreate()
    {
        WingPos ??= Place("head", new(0, -0.09f, 0.13f));
        PetPos ??= Place("head", new(0, 0.18f, 0.03f));
    }

    public SceneObject? AddItem(SceneObject? item, int index, Layer layer) => Wear(item, index, layer);

    /// The action gets the cat as soon as it is there; what it wears follows.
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

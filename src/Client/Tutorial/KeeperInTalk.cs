namespace Morvex;

/// <summary>The player's own shopkeeper in a story, in their current clothes. Their picture is shown until the model is loaded.</summary>
public sealed class KeeperInTalk : Component
{
    /// <summary>`Height` is in interface units per metre. `Depth` is how far the feet are below the picture's edge.</summary>
    const float Height = 167,
        Depth = 42;

    /// <summary>Degrees by which the shopkeeper turns towards the others.</summary>
    const float Aside = 14;

    /// <summary>Width of the outline, which matches the pictures of the others.</summary>
    const float Line = 2.4f;
    static readonly Color ink = new(0.12f, 0.08f, 0.14f);

    Image picture;

    public static void StandFor(Image picture, bool left)
    {
        var builder = ShopkeeperView.GetInstance();
        builder.OnBuildNpcDone = (figure, thing) =>
        {
            if (picture.Gone)
                return;
            var stand = new SceneObject("Keeper", picture.Object, flat: true).Add<KeeperInTalk>();
            stand.picture = picture;
            var contour = stand.Object.Add<Contour>();
            (contour.Width, contour.Color) = (Line, ink);
            var made = builder.Dress(figure, thing, stand.Object, inInterface: true);
            Layers.SetLayer(stand.Object, Layer.UI, recursive: true);
            stand.Rect.AnchorMin = stand.Rect.AnchorMax = new(0.5f, 0);
            stand.Rect.AnchoredPosition = new(0, -Depth);
            // Pictures on the right are mirrored; the model must not be.
            stand.Transform.LocalScale = new(left ? 1 : -1, 1, 1);
            made.Transform.LocalScale = new(Height);
            made.Transform.LocalRotation = Turning.Yaw(180 + (left ? -Aside : Aside));
            picture.Sprite = null;
            stand.TakeLight();
        };
        Shopkeeper.LoadView(close: true);
    }

    protected override void OnUpdate(float seconds) => TakeLight();

    /// <summary>Takes over the picture's brightness and opacity.</summary>
    void TakeLight()
    {
        Object.GetOrAdd<Opacity>().Alpha = picture.Alpha;
        // tints the finished image, because a model with half the light would have another skin colour
        Object.GetOrAdd<ModelStage>().Color = picture.Color with { A = 1 };
    }
}

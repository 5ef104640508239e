namespace Morvex;

/// The player's own keeper in a story, in what he wears now. Until his figure is there, his picture stands for him.
public sealed class KeeperInTalk : Component
{
    /// Units for a metre, and how deep his feet stand below the picture's edge.
    const float Height = 167,
        Depth = 42;

    /// Degrees: towards those he speaks with.
    const float Aside = 14;

    /// The line around the pictures of the others.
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
            // Pictures on the right are mirrored; he has a right hand of his own.
            stand.Transform.LocalScale = new(left ? 1 : -1, 1, 1);
            made.Transform.LocalScale = new(Height);
            made.Transform.LocalRotation = Turning.Yaw(180 + (left ? -Aside : Aside));
            picture.Sprite = null;
            stand.TakeLight();
        };
        Shopkeeper.LoadView(close: true);
    }

    protected override void OnUpdate(float seconds) => TakeLight();

    /// As bright as the picture would be.
    void TakeLight()
    {
        Object.GetOrAdd<Opacity>().Alpha = picture.Alpha;
        // the finished picture, not the cloth: a model lit by half the light would have another skin
        Object.Get<Graphic>()?.Color = picture.Color with { A = 1 };
    }
}

namespace Morvex;

/// <summary>Alternates between two pictures of a hand.</summary>
public sealed class HandClick : Component
{
    public SceneObject image1,
        image2;

    protected override void OnStart() => Repeat(() => (image1.Active, image2.Active) = (!image1.Active, !image2.Active), 0.5f, 0.5f);
}

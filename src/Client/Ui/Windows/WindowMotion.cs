using System.Numerics;

namespace Morvex;

/// How windows come and go: the box grows into its place while all fades in.
static class WindowMotion
{
    /// The child of a window's root that moves; what lies around it only fades.
    public const string BoxName = "box";

    public static void Open(SceneObject window)
    {
        window.KillTweens();
        var opacity = window.GetOrAdd<Opacity>();
        opacity.Alpha = 0;
        opacity.FadeTo(1, 0.18f).Ease(Ease.OutCubic);
        if (window.Find(BoxName) is not { } box) return;
        box.KillTweens();
        box.Transform.LocalScale = new(0.92f, 0.92f, 1);
        box.Transform.ScaleTo(Vector3.One, 0.18f).Ease(Ease.OutBack);
    }

    public static void Close(SceneObject window)
    {
        window.KillTweens();
        window.Find(BoxName)?.KillTweens();
    }
}

namespace Morvex;

/// <summary>Animates windows. When one opens, everything fades in while its box grows; when it has closed, a picture of it fades out.</summary>
static class WindowMotion
{
    /// <summary>Name of the child of a window's root that grows. Everything around it only fades.</summary>
    public const string BoxName = "box";

    const string PictureName = "closed";

    public static void Open(SceneObject window)
    {
        window.KillTweens();
        var opacity = window.GetOrAdd<Opacity>();
        opacity.Alpha = 0;
        opacity.FadeTo(1, 0.18f).Ease(Ease.OutCubic);
        if (window.Find(BoxName) is not { } box)
            return;
        box.KillTweens();
        box.Transform.LocalScale = new(0.92f, 0.92f, 1);
        box.Transform.ScaleTo(Vector3.One, 0.18f).Ease(Ease.OutBack);
    }

    /// <summary>Leaves a picture of the window that fades out. It stays below what covers the window, and ignores the pointer.</summary>
    public static void Close(SceneObject window)
    {
        if (window.ActiveInTree && window.Get<Opacity>() is { Alpha: > 0.1f } && window.Get<TmpMoveOutScreen>() is not { hide: true })
            Fade(window, 0.12f, Ease.InCubic);
        window.KillTweens();
        window.Find(BoxName)?.KillTweens();
    }

    /// <summary>Lets a window fade out over `seconds`. Call it before closing the window. Returns the picture that fades.</summary>
    public static SceneObject Leave(SceneObject window, float seconds)
    {
        var picture = Fade(window, seconds, Ease.OutQuad);
        window.GetOrAdd<Opacity>().Alpha = 0;
        return picture;
    }

    static SceneObject Fade(SceneObject window, float seconds, Ease ease)
    {
        var picture = window.Picture();
        (picture.Name, picture.Index) = (PictureName, window.Index);
        picture.GetOrAdd<Opacity>().FadeTo(0, seconds).Ease(ease).OnDone(picture.Destroy);
        picture.Find(BoxName)?.Transform.ScaleTo(0.96f, seconds).Ease(ease);
        return picture;
    }
}

namespace Morvex;

/// <summary>Moves a screen far out of view, where it keeps running, and brings it back.</summary>
public sealed class TmpMoveOutScreen : Component
{
    const float Away = 2147483648;

    [NotCopied]
    public bool hide;

    // The anchored position is still right if the window is resized meanwhile.
    Vector3 savepos;
    Vector2 anchored;

    public static void DoHide(SceneObject obj, bool dohide)
    {
        var parker = obj.GetOrAdd<TmpMoveOutScreen>();
        if (dohide)
            parker.DoHide();
        else
            parker.Reset();
    }

    /// <summary>True if the object or one of its parents is out of view.</summary>
    public static bool IsAway(SceneObject? thing) =>
        thing != null && (thing.Get<TmpMoveOutScreen>() is { hide: true } || IsAway(thing.Parent));

    public void DoHide()
    {
        if (hide)
            return;
        hide = true;
        savepos = Transform.LocalPosition;
        if (Transform is RectTransform rect)
            anchored = rect.AnchoredPosition;
        Transform.LocalPosition = new(Away);
    }

    public void Reset()
    {
        if (!hide)
            return;
        hide = false;
        Transform.LocalPosition = savepos;
        if (Transform is RectTransform rect)
            rect.AnchoredPosition = anchored;
    }
}

namespace Morvex;

/// Switches the pointer off and back on for everything below a window's root.
public sealed class RaycastTargetGroup : Component
{
    public bool _hasDisable;

    public bool HasDisable => _hasDisable;

    [NotCopied]
    public Action? OnActiveInputDelegate,
        OnDeactiveInputDelegate;

    public void DisableAndCacheRaycastTarget()
    {
        if (_hasDisable)
            return;
        SwitchOff(Object);
        _hasDisable = true;
        OnDeactiveInputDelegate?.Invoke();
    }

    public void RestoreCachedRaycastTarget()
    {
        if (!_hasDisable)
            return;
        foreach (var recorder in Object.GetAllBelow<PauseUIRayCast>(inactiveToo: true))
            recorder.Restore();
        _hasDisable = false;
        OnActiveInputDelegate?.Invoke();
    }

    /// For what was added while the window is off.
    public void CheckAndCacheInput(SceneObject obj)
    {
        if (_hasDisable)
            SwitchOff(obj);
    }

    static void SwitchOff(SceneObject root)
    {
        foreach (var graphic in root.GetAllBelow<Graphic>(inactiveToo: true))
            graphic.Object.GetOrAdd<PauseUIRayCast>().Record();
    }
}

/// Remembers whether a graphic took the pointer. It is copied with it, else a cell cloned in a window that is off would stay dead.
public sealed class PauseUIRayCast : Component
{
    [Copied]
    bool _originalRaycastState;

    public void Record()
    {
        if (Object.Get<Graphic>() is not { } graphic)
            return;
        _originalRaycastState = graphic.Touchable;
        graphic.Touchable = false;
    }

    public void Restore()
    {
        if (Object.Get<Graphic>() is { } graphic)
            graphic.Touchable = _originalRaycastState;
    }
}

namespace Morvex;

/// <summary>Disables and re-enables the pointer for everything in a window.</summary>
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

    /// <summary>Disables the pointer for an object that is added while the window is disabled.</summary>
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

/// <summary>Remembers whether a graphic took the pointer. Copied with it, so that a cell cloned in a disabled window can be enabled later.</summary>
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

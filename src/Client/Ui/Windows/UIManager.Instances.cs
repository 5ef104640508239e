namespace ViduvuVered;

/// <summary>The objects of windows: their order, which of them get the pointer, and the ones kept for the next opening.</summary>
public sealed partial class UIManager
{
    /// <summary>Maximum number of closed windows kept for reuse. All of them, with their cells and models, would take half of the game's memory.</summary>
    const int MostCached = 16;

    public int _subCanvasInterval = 100;

    readonly OrderedDictionary<string, SceneObject> _cache = []; // in the order in which they were closed
    bool _enableCache = true;
    int _lastZIndex,
        _lastFloatingWindowZIndex;

    // ---- order

    SceneObject LayerOf(WindowInfo request) =>
        request.PresentType switch
        {
            UIWindowType.Floating => floatingRoot,
            UIWindowType.Reserve => reserveRoot,
            _ => normalRoot,
        };

    void PutOnTop(WindowInfo request, SceneObject instance, SceneObject layer)
    {
        instance.Name = request.Type.Name;
        if (instance.Parent != layer)
            instance.SetParent(layer);
        if (request.PresentType != UIWindowType.Reserve)
        {
            request.ZIndex = request.PresentType == UIWindowType.Floating ? ++_lastFloatingWindowZIndex : ++_lastZIndex;
            instance.Transform.LocalPosition = instance.Transform.LocalPosition with { Z = GetDistanceByZIndex(request.ZIndex) };
        }
        instance.MoveToLast();
        // A window that arrives later lies above the others, even if it was requested earlier. Those still loading will lie above both.
        _openedWindows.Insert(_openedWindows.FindLastIndex(static window => window.WindowInst != null) + 1, request);
        _openedWindows.Remove(request);
        if (layer == normalRoot)
            PanelFlyItem.Instance?.StayBehind(instance);
    }

    /// <summary>Returns a window's depth. Each window is nearer to the viewer than the one before; the gaps widen from the fifth on.</summary>
    public float GetDistanceByZIndex(int z)
    {
        float depth = -_subCanvasInterval;
        for (int i = z - 1; i >= 1; i--)
            depth -= Math.Max(i * i * _subCanvasInterval / 10, _subCanvasInterval);
        return depth;
    }

    WindowInfo? TopSole => _openedWindows.FindLast(static w => w.WindowInst != null && w.InputType == UIWindowInputType.Sole);

    void SetSoleInputWindow(WindowInfo? sole)
    {
        if (sole == null)
        {
            foreach (var window in _openedWindows.ToArray())
                window.WindowInst?.Get<RaycastTargetGroup>()?.RestoreCachedRaycastTarget();
            return;
        }
        sole.WindowInst?.Get<RaycastTargetGroup>()?.RestoreCachedRaycastTarget();
        foreach (var window in _openedWindows.ToArray())
            if (window != sole && window.InputType != UIWindowInputType.Always)
                window.WindowInst?.GetOrAdd<RaycastTargetGroup>().DisableAndCacheRaycastTarget();
    }

    void UpdateLatestZIndex()
    {
        _lastZIndex = Highest(w => w.PresentType is not (UIWindowType.Floating or UIWindowType.Reserve));
        _lastFloatingWindowZIndex = Highest(w => w.PresentType == UIWindowType.Floating);

        int Highest(Func<WindowInfo, bool> counted) => _openedWindows.Where(counted).Select(w => w.ZIndex).DefaultIfEmpty().Max();
    }

    // ---- the cache

    public bool EnableCache
    {
        get => _enableCache;
        set
        {
            if (_enableCache == value)
                return;
            _enableCache = value;
            ClearCachedWindowInst();
        }
    }

    SceneObject CreateWindowInst(string path, Template template, SceneObject layer)
    {
        if (_enableCache && _cache.Remove(path, out var stored) && !stored.Gone)
        {
            stored.Active = true;
            stored.Get<RaycastTargetGroup>()?.RestoreCachedRaycastTarget();
            // Start at the top, not where the player last scrolled to; long lists do that themselves.
            foreach (var view in stored.GetAllBelow<ScrollView>(inactiveToo: true))
                if (view.Object.Get<ScrollList>() == null)
                    view.Offset = default;
            return stored;
        }
        return template.Make(layer);
    }

    void DestroyWindowInst(string path, SceneObject instance)
    {
        if (!_enableCache || _cache.TryGetValue(path, out var stored) && !stored.Gone)
        {
            instance.Destroy();
            return;
        }
        instance.GetOrAdd<RaycastTargetGroup>().DisableAndCacheRaycastTarget();
        instance.Active = false;
        _cache[path] = instance;
        if (_cache.Count <= MostCached)
            return;
        _cache.GetAt(0).Value.Live()?.Destroy();
        _cache.RemoveAt(0);
    }

    public void ClearCachedWindowInst()
    {
        foreach (var stored in _cache.Values)
            stored.Live()?.Destroy();
        _cache.Clear();
    }

    public void ClearCaching() => ClearCachedWindowInst();
}

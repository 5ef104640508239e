namespace ViduvuVered;

/// <summary>An asset that was requested at least once.</summary>
public sealed class AssetContext(string assetPath, BundleContext bundle)
{
    public readonly string assetPath = assetPath;
    public readonly BundleContext bundle = bundle;

    /// <summary>The asset followed by its parts; null until loaded.</summary>
    public object[]? loadedAssets
    {
        get => field ??= loose?.TryGetTarget(out var model) == true ? [model] : null;
        set;
    }
    public object? loadedAsset => loadedAssets is [var first, ..] ? first : null;
    public bool IsLoading;

    WeakReference<Model>? loose;

    /// <summary>
    /// Keeps only a weak reference to a model, so that it can be freed once nothing shows it. Requesting it again makes the reference strong.
    /// </summary>
    public void Loosen()
    {
        if (loadedAsset is not Model model)
            return;
        (loose ??= new(model)).SetTarget(model);
        loadedAssets = null;
    }
}

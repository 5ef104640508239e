namespace ViduvuVered;

/// An asset that was asked for at least once.
public sealed class AssetContext(string assetPath, BundleContext bundle)
{
    public readonly string assetPath = assetPath;
    public readonly BundleContext bundle = bundle;

    /// The asset with its parts, itself first; none until loaded.
    public object[]? loadedAssets
    {
        get => field ??= loose?.TryGetTarget(out var model) == true ? [model] : null;
        set;
    }
    public object? loadedAsset => loadedAssets is [var first, ..] ? first : null;
    public bool IsLoading;

    WeakReference<Model>? loose;

    /// A model stays from now on only while something shows it, or until it is asked for again.
    public void Loosen()
    {
        if (loadedAsset is not Model model)
            return;
        (loose ??= new(model)).SetTarget(model);
        loadedAssets = null;
    }
}

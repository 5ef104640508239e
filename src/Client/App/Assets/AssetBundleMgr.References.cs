using System.Collections;

namespace ViduvuVered;

// Reference counts of bundles, and what may be freed from memory.
public sealed partial class AssetBundleMgr
{
    BundleContext? BundleOf(string assetPath)
    {
        if (bundleOfAsset.TryGetValue(assetPath, out var bundle))
            return bundle;
        Log.Warning($"Not found asset's bundle: {assetPath}");
        return null;
    }

    public void SetPermanent(string assetPath)
    {
        if (BundleOf(assetPath) is { } bundle)
            SetPermanent(bundle);
    }

    public void RetainReference(string assetPath)
    {
        if (BundleOf(assetPath) is { } bundle)
            RetainReference(bundle);
    }

    public void ReleaseReference(string assetPath)
    {
        if (BundleOf(assetPath) is { } bundle)
            ReleaseReference(bundle);
    }

    public void SetPermanent(BundleContext bundle)
    {
        bundle.permanent = true;
        foreach (var needed in bundle.deps)
            needed.permanent = true;
    }

    public void RetainReference(BundleContext bundle) => Count(bundle, 1);

    public void ReleaseReference(BundleContext bundle) => Count(bundle, -1);

    static void Count(BundleContext bundle, int change)
    {
        bundle.referenceCount += change;
        foreach (var needed in bundle.deps)
            needed.referenceCount += change;
    }

    /// <summary>
    /// Lets the garbage collector free models that aren't shown, because models take most of the memory. Models that loaded templates refer to are
    /// kept, because templates are instantiated without waiting for them.
    /// </summary>
    public void LoosenModels()
    {
        if (Workload.Paced)
            return; // otherwise loading times would depend on the garbage collector
        var named = _assetContexts
            .Values.Select(context => context.loadedAsset)
            .OfType<Template>()
            .SelectMany(template => template.References)
            .ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var context in _assetContexts.Values)
            if (!context.IsLoading && !named.Contains(context.assetPath))
                context.Loosen();
    }

    void Unload(BundleContext bundle)
    {
        bundle.bundle?.Unload(World.Renderer);
        bundle.bundle = null;
    }

    /// <summary>Unloads everything for a restart; Init must follow.</summary>
    public IEnumerator Release()
    {
        _assetContexts.Clear();
        foreach (var bundle in _assetbundles)
        {
            while (bundle.loading)
                yield return null;
            Unload(bundle);
        }
        _assetbundles.Clear();
        bundleOfAsset.Clear();
    }
}

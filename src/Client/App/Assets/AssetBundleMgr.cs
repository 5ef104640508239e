using System.Collections;

namespace ViduvuVered;

/// <summary>
/// Loads assets by path from the bundles and counts references to them. If several bundles list an asset, the first one in the manifest wins.
/// </summary>
public sealed partial class AssetBundleMgr : Component, IAssets
{
    public bool _enableStatistic,
        _enableBundleLoadStatistic,
        _enableBundleUnloadStatistic;

    readonly List<BundleContext> _assetbundles = [];
    readonly Dictionary<string, AssetContext> _assetContexts = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, BundleContext> bundleOfAsset = new(StringComparer.OrdinalIgnoreCase);

    public static AssetBundleMgr? Instance => Host.Find<AssetBundleMgr>().Live();

    /// <summary>Called when a bundle that came with the program is damaged.</summary>
    public Action? HandleDataCorruption;

    protected override void OnCreate()
    {
        Host.Set(this);
        Host.Set<IAssets>(this);
    }

    protected override void OnDestroy()
    {
        foreach (var bundle in _assetbundles)
            bundle.bundle?.Dispose();
    }

    /// <summary>Reads the local manifest. Call once after the start, and again after <see cref="Release"/>.</summary>
    public bool Init()
    {
        _simpleManifest = SimpleManifest.Read(LocalManifestFilePath);
        if (_simpleManifest == null)
        {
            Log.Error("read Manifest failed!");
            return false;
        }
        foreach (var info in _simpleManifest.bundles)
        {
            var bundle = new BundleContext(info);
            _assetbundles.Add(bundle);
            foreach (string asset in info.assets)
                bundleOfAsset.TryAdd(asset, bundle);
        }
        foreach (var bundle in _assetbundles)
        foreach (string name in bundle.info.dependencies)
            if (FindBundle(name) is { } found)
                bundle.deps.Add(found);
            else
                Log.Warning($"not found dep bundle: {name}");
        return true;
    }

    BundleContext? FindBundle(string name) => _assetbundles.Find(b => string.Equals(b.info.name, name, StringComparison.OrdinalIgnoreCase));

    // ---- assets

    /// <summary>Whether anything is being loaded.</summary>
    public bool Busy => _assetbundles.Exists(b => b.loading) || _assetContexts.Values.Any(a => a.IsLoading);

    /// <summary>True if a bundle lists the path. Check this before waiting for a callback: LoadAsset never calls back for an unlisted path.</summary>
    public bool Knows(string assetPath) => bundleOfAsset.ContainsKey(assetPath);

    public IEnumerable<string> AssetPaths => bundleOfAsset.Keys;

    /// <summary>
    /// Calls back with the asset, immediately if it is already loaded. Passes null if it can't be loaded or isn't a T. Never calls back if no
    /// bundle lists the path.
    /// </summary>
    public void LoadAsset<T>(string assetPath, Action<T?> loadOverCallback)
        where T : class =>
        Run(_LoadAsset(assetPath, assets => loadOverCallback(assets is [var first, ..] ? As<T>(assetPath, first) : null)));

    /// <summary>Like LoadAsset, but also calls back, with null, if no bundle lists the path.</summary>
    public void LoadOrNone<T>(string assetPath, Action<T?> loadOverCallback)
        where T : class
    {
        LoadAsset(assetPath, loadOverCallback);
        if (!Knows(assetPath))
            loadOverCallback(null);
    }

    /// <summary>Like LoadAsset, but passes the asset with all its parts, such as the sprites of a sheet.</summary>
    public void LoadAssetWithSubAssets<T>(string assetPath, Action<T?[]?> loadOverCallback)
        where T : class =>
        Run(
            _LoadAsset(assetPath, assets =>
                loadOverCallback(assets == null ? null : Array.ConvertAll(assets, asset => As<T>(assetPath, asset)))
            )
        );

    public T? GetLoadedAsset<T>(string assetPath)
        where T : class =>
        _assetContexts.TryGetValue(assetPath, out var context) && context.loadedAsset is { } asset ? As<T>(assetPath, asset) : null;

    object? IAssets.Find(string path, Type kind) =>
        !_assetContexts.TryGetValue(path, out var context) || context.loadedAsset is not { } asset ? null
        : kind.IsInstanceOfType(asset) ? asset
        : kind == typeof(Texture) ? As<Texture>(path, asset)
        : kind == typeof(Template) ? As<Template>(path, asset)
        : null;

    /// <summary>Returns the asset as a T, or null. A sprite can also serve as its texture, and a model as the template of an object that shows it.</summary>
    static T? As<T>(string path, object asset)
        where T : class =>
        asset as T
        ?? asset switch
        {
            Sprite sprite when typeof(T) == typeof(Texture) => (T)(object)sprite.Texture,
            Model model when typeof(T) == typeof(Template) => (T)(object)Template.Of(path, model),
            _ => null,
        };

    AssetContext? FindContext(string assetPath)
    {
        if (_assetContexts.TryGetValue(assetPath, out var context))
            return context;
        if (!bundleOfAsset.TryGetValue(assetPath, out var bundle))
            return null;
        return _assetContexts[assetPath] = new(assetPath, bundle);
    }

    IEnumerator _LoadAsset(string assetPath, Action<object[]?> loadOverCallback)
    {
        if (FindContext(assetPath) is not { } context)
        {
            Log.Warning($"asset {assetPath} not found bundle!");
            yield break;
        }
        if (IsReady(context))
        {
            loadOverCallback(context.loadedAssets);
            yield break;
        }
        RetainReference(context.bundle);
        try
        {
            if (context.IsLoading)
                while (context.IsLoading)
                    yield return null;
            else
                yield return _load(context);
            loadOverCallback(context.loadedAssets);
        }
        finally
        {
            ReleaseReference(context.bundle);
        }
    }

    /// <summary>True if the asset is ready for use. A template is ready only when everything it refers to is loaded.</summary>
    bool IsReady(AssetContext context) =>
        context.loadedAsset switch
        {
            null => false,
            Template template => template.References.All(path =>
                !Knows(path) || _assetContexts.TryGetValue(path, out var part) && part.loadedAsset != null
            ),
            _ => true,
        };

    IEnumerator _load(AssetContext context)
    {
        context.IsLoading = true;
        try
        {
            if (context.bundle.bundle == null)
                yield return LoadBundle(context.bundle);
            if (context.bundle.bundle is not { } bundle)
                yield break;
            double begin = World.Time;
            if (_enableStatistic)
                Log.Info($"asset begin load: {context.assetPath}");
            if (context.loadedAssets == null)
            {
                bool watched = World.Renderer is RaylibRenderer;
                Bundle.Decoded Decode() => bundle.Decode(context.assetPath);
                var decoded = new Work<Bundle.Decoded>(() => watched ? Memory.Cleanly(Decode) : Decode());
                yield return decoded;
                if (context.bundle.bundle != bundle)
                    yield break; // released meanwhile
                context.loadedAssets = bundle.Finish(decoded.Value, World.Renderer) is { Length: > 0 } made ? made : null;
            }
            if (context.loadedAsset is Template template)
                yield return SideBySide(
                    template
                        .References.Select(FindContext)
                        .OfType<AssetContext>()
                        .Where(part => part != context && !IsReady(part))
                        .Select(LoadPart)
                );
            if (_enableStatistic)
                Log.Info($"asset end load: {context.assetPath}\nused seconds: {World.Time - begin}");
        }
        finally
        {
            context.IsLoading = false;
        }
    }

    IEnumerator LoadPart(AssetContext part)
    {
        if (!part.IsLoading)
            yield return _load(part);
        while (part.IsLoading)
            yield return null;
    }

    /// <summary>Runs the loads in parallel; one after another, each would take at least a frame.</summary>
    IWait SideBySide(IEnumerable<IEnumerator> loads)
    {
        var running = loads.Select(load => Run(load)).ToList();
        return Wait.Until(() => running.TrueForAll(static load => load.Over));
    }

    // ---- bundles

    IEnumerator LoadBundle(BundleContext bundle)
    {
        if (bundle.bundle != null)
            yield break;
        yield return SideBySide(bundle.deps.Select(_LoadBundle));
        yield return _LoadBundle(bundle);
    }

    IEnumerator _LoadBundle(BundleContext bundle)
    {
        if (bundle.loading)
        {
            while (bundle.loading)
                yield return null;
            yield break;
        }
        if (bundle.bundle != null)
            yield break;
        bundle.loading = true;
        try
        {
            double begin = World.Time;
            if (_enableStatistic)
                Log.Info($"bundle begin load: {bundle.info.name}");
            var (name, hash, crc) = (bundle.info.name, bundle.info.hash, bundle.info.crc);
            if (Cache.Has(name, hash))
            {
                if (_enableBundleLoadStatistic)
                    Log.Info($"LoadBundle from Caching, {name}");
                var cached = new Work<Bundle?>(() => Bundle.Open(Cache.PathOf(name, hash), crc));
                yield return cached;
                bundle.bundle = cached.Value;
                if (bundle.bundle == null)
                    Log.Warning($"request cached bundle {name} failed: damaged, or drawn by another machine");
            }
            if (bundle.bundle == null)
            {
                if (_enableBundleLoadStatistic)
                    Log.Info($"LoadBundle from PrimeFolder, {name}");
                string path = Path.Combine(PrimeBundleFolder, name);
                bool packed = ExpansionFile.IsAddress(path);
                if (packed && _enableBundleLoadStatistic)
                    Log.Info($"LoadFrom Protocal: {path}");
                var prime = new Work<Bundle?>(() => Bundle.Open(path, crc, packed ? ExpansionFile.Fetch : null));
                yield return prime;
                bundle.bundle = prime.Value;
                if (bundle.bundle == null)
                {
                    Log.Warning($"load prime bundle {name} failed");
                    if (!packed)
                        OnDataCorruption();
                }
            }
            if (_enableStatistic)
                Log.Info($"bundle end load: {name}\nused seconds: {World.Time - begin}");
        }
        finally
        {
            bundle.loading = false;
        }
    }

    public void OnDataCorruption() => HandleDataCorruption?.Invoke();

    /// <summary>Loads a bundle with all its assets, which GetLoadedAsset then returns. Calls `failed` if the bundle can't be opened.</summary>
    public IEnumerator LoadBundleAssets(string bundleName, Action? callback = null, Action? failed = null)
    {
        var context = FindBundle(bundleName);
        if (context is { bundle: null })
            yield return LoadBundle(context);
        if (context?.bundle is not { } bundle)
        {
            Log.Error($"bundle {bundleName} could not be loaded");
            failed?.Invoke();
            yield break;
        }
        var own = context.info.assets.Select(FindContext).OfType<AssetContext>().Where(c => c.bundle == context).ToList();
        var wanted = own.FindAll(c => c.loadedAssets == null && !c.IsLoading);
        foreach (var asset in wanted)
            asset.IsLoading = true;
        try
        {
            var decoded = new Work<Bundle.Decoded[]>(() =>
                wanted.AsParallel().AsOrdered().Select(c => bundle.Decode(c.assetPath)).ToArray()
            );
            yield return decoded;
            for (int i = 0; i < wanted.Count && decoded.Value != null; i++)
                wanted[i].loadedAssets = bundle.Finish(decoded.Value[i], World.Renderer) is { Length: > 0 } made ? made : null;
        }
        finally
        {
            foreach (var asset in wanted)
                asset.IsLoading = false;
        }
        while (own.Exists(asset => asset.IsLoading)) // some may still be loading for an earlier request
            yield return null;
        callback?.Invoke();
    }
}

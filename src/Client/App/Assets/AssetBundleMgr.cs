using System.Collections;

namespace ViduvuVered;

/// Loads assets by path out of the bundles and counts who uses them. The indexes only speed up what the manifest's order decides.
public sealed partial class AssetBundleMgr : Component, IAssets
{
    public bool _enableStatistic,
        _enableBundleLoadStatistic,
        _enableBundleUnloadStatistic;

    readonly List<BundleContext> _assetbundles = [];
    readonly Dictionary<string, AssetContext> _assetContexts = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, BundleContext> bundleOfAsset = new(StringComparer.OrdinalIgnoreCase);

    public static AssetBundleMgr? Instance => Host.Find<AssetBundleMgr>().Live();

    /// Run when a bundle that came with the program proves damaged.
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

    /// Reads the local manifest. Once after a start, and again after Release.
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

    /// Whether anything is being loaded.
    public bool Busy => _assetbundles.Exists(b => b.loading) || _assetContexts.Values.Any(a => a.IsLoading);

    /// Whether any bundle lists the path. Who must not wait for ever asks first: an unlisted path never calls back.
    public bool Knows(string assetPath) => bundleOfAsset.ContainsKey(assetPath);

    public IEnumerable<string> AssetPaths => bundleOfAsset.Keys;

    /// Calls back with the asset: at once when it is loaded, else in a later frame; with none when it cannot be loaded or is no T.
    public void LoadAsset<T>(string assetPath, Action<T?> loadOverCallback)
        where T : class =>
        Run(_LoadAsset(assetPath, assets => loadOverCallback(assets is [var first, ..] ? As<T>(assetPath, first) : null)));

    /// As LoadAsset, but calls back with none as well when no bundle lists the path.
    public void LoadOrNone<T>(string assetPath, Action<T?> loadOverCallback)
        where T : class
    {
        LoadAsset(assetPath, loadOverCallback);
        if (!Knows(assetPath))
            loadOverCallback(null);
    }

    /// As LoadAsset, with all parts of a sheet.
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

    /// A sprite can also serve as its texture, and a model as the template of an object that shows it.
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

    /// A template is only ready with everything it shows.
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

    /// One after another they would take a frame each.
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

    /// Loads a bundle with all its assets, to be read with GetLoadedAsset. A failure is told to `failed`.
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
        while (own.Exists(asset => asset.IsLoading)) // for somebody who asked earlier
            yield return null;
        callback?.Invoke();
    }
}

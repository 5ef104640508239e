namespace ViduvuVered;

/// <summary>A bundle of the manifest, with its reference count and dependencies.</summary>
public sealed class BundleContext(BundleInfo info)
{
    int _referenceCount;

    public Bundle? bundle;
    public readonly BundleInfo info = info;
    public bool loading;
    public readonly List<BundleContext> deps = [];

    /// <summary>True if the bundle must never be unloaded to save memory.</summary>
    public bool permanent;

    public DateTime lastReferenceTime { get; private set; }

    public int referenceCount
    {
        get => _referenceCount;
        set
        {
            if (value < 0)
                Log.Warning($"negative bundle reference, {info.name}");
            _referenceCount = Math.Max(value, 0);
            lastReferenceTime = DeviceClock.Instance.UtcNow;
        }
    }

    public bool Contains(string assetPath) => info.assets.Contains(assetPath, StringComparer.OrdinalIgnoreCase);
}

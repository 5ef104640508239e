using System.Collections;
using System.Text;

namespace ViduvuVered;

// The device's manifest, which bundles are out of date, and their download.
public sealed partial class AssetBundleMgr
{
    /// <summary>Whether the start-up checks the version and the bundles against the content server.</summary>
    public bool _enableCheckBundleUpdate = true;

    /// <summary>True if the bundles that come with the program are in its Android expansion file.</summary>
    public bool _enableObb;

    ExpansionFile? expansion;
    SimpleManifest? _simpleManifest,
        _remoteManifest;

    static string DataFolder => Platform.Instance.DataFolder;

    public static string LocalManifestFilePath => Path.Combine(DataFolder, SimpleManifest.FileName);

    /// <summary>The bundles that come with the program.</summary>
    public static string PrimeFolder => Path.Combine(Platform.Instance.ProgramFolder, "AssetBundles");
    public string PrimeBundleFolder =>
        _enableObb && Host.Find<IAndroid>() is { } android ? (expansion ??= new(android)).BundleFolder : PrimeFolder;

    public static bool EnableCheckBundleUpdate => Instance is { _enableCheckBundleUpdate: true };

    /// <summary>Always false: the game reads assets only from bundles.</summary>
    public static bool EditorModeDirectlyAccessAssets
    {
        get => false;
        set { }
    }

    public BundleCache Cache { get; } = new(Path.Combine(DataFolder, "Bundles"));

    /// <summary>Copies the manifest that came with the program to the device.</summary>
    public IEnumerator TryExtractPrimeManifest()
    {
        string path = Path.Combine(PrimeBundleFolder, SimpleManifest.FileName);
        if (_enableBundleLoadStatistic)
            Log.Info($"primeSimpleManifestPath: {path}");
        SimpleManifest? manifest;
        if (ExpansionFile.IsAddress(path))
        {
            var fetched = new Work<SimpleManifest>(() => SimpleManifest.Parse(Encoding.UTF8.GetString(ExpansionFile.Fetch(path))));
            yield return fetched;
            manifest = fetched.Value;
        }
        else
            manifest = SimpleManifest.Read(path);
        if (manifest != null)
            SimpleManifest.Write(DataFolder, manifest);
    }

    /// <summary>
    /// Returns the bundles to download: those neither in the cache nor shipped with the program. If the shipped bundle has the same hash but
    /// another checksum, the entry takes over the shipped checksum.
    /// </summary>
    public Work<BundleInfo[]> FindMissing(IReadOnlyList<BundleInfo> bundles)
    {
        string folder = PrimeFolder;
        return new(() =>
        {
            var prime = SimpleManifest.Read(Path.Combine(folder, SimpleManifest.FileName));
            return [.. bundles.Where(bundle => !Bundle.Fits(Cache.PathOf(bundle.name, bundle.hash), bundle.crc) && !CameWith(bundle))];

            bool CameWith(BundleInfo bundle)
            {
                uint crc = prime?.Find(bundle.name) is { } own && own.hash == bundle.hash ? own.crc : bundle.crc;
                if (!Bundle.Fits(Path.Combine(folder, bundle.name), crc))
                    return false;
                bundle.crc = crc;
                return true;
            }
        });
    }

    /// <summary>Downloads the given bundles into the cache, one after another; the first failure ends it. Progress runs from 0 to 1.</summary>
    public IEnumerator UpdateBundles(
        string url,
        IReadOnlyList<BundleInfo> needUpdateBundleInfos,
        Action downloadSucceedCallback,
        Action downloadFailedCallback,
        Action<float>? downloadProgressCallback = null
    )
    {
        var folder = new Uri(url);
        var missing = FindMissing(needUpdateBundleInfos);
        yield return missing;
        int count = missing.Value!.Length;
        for (int i = 0; i < count; i++)
        {
            var bundle = missing.Value[i];
            var request = Http.Instance.Get(new Uri(folder, bundle.name).ToString());
            while (!request.Over)
            {
                downloadProgressCallback?.Invoke((request.Progress + i) / count);
                yield return null;
            }
            var stored = new Work<bool>(() => !request.Failed && Cache.Store(bundle.name, bundle.hash, bundle.crc, request.Bytes));
            yield return stored;
            if (!stored.Value)
            {
                Log.Info(request.Failed ? "The content server does not answer." : "mismatch error");
                downloadFailedCallback();
                yield break;
            }
            downloadProgressCallback?.Invoke((i + 1f) / count);
        }
        downloadSucceedCallback();
    }
}

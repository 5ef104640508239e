using System.Collections;
using System.Text;

namespace ViduvuVered;

// The manifest of this device, what of it is out of date, and the download of that.
public sealed partial class AssetBundleMgr
{
    /// Whether the start-up checks the version and the bundles against the content server.
    public bool _enableCheckBundleUpdate = true;

    /// On Android the bundles that come with the program lie in its expansion file.
    public bool _enableObb;

    ExpansionFile? expansion;
    SimpleManifest? _simpleManifest,
        _remoteManifest;

    static string DataFolder => Platform.Instance.DataFolder;

    public static string LocalManifestFilePath => Path.Combine(DataFolder, SimpleManifest.FileName);

    /// The bundles that come with the program.
    public static string PrimeFolder => Path.Combine(Platform.Instance.ProgramFolder, "AssetBundles");
    public string PrimeBundleFolder =>
        _enableObb && Host.Find<IAndroid>() is { } android ? (expansion ??= new(android)).BundleFolder : PrimeFolder;

    public static bool EnableCheckBundleUpdate => Instance is { _enableCheckBundleUpdate: true };

    /// Reading assets past the bundles is for tools; the game never does.
    public static bool EditorModeDirectlyAccessAssets
    {
        get => false;
        set { }
    }

    public BundleCache Cache { get; } = new(Path.Combine(DataFolder, "Bundles"));

    /// Copies the manifest that came with the program to the device.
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

    /// Which of these bundles neither an earlier, perhaps interrupted update has brought nor the program came with. Where it came with
    /// the same version, drawn a little differently, the entry takes over its checksum.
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

    /// Downloads the given bundles into the cache, one after another; the first failure ends it. Progress runs from 0 to 1.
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

using System.Collections;
using System.Text;
using System.Text.Json;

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

    /// Asks the content server. A page that is no manifest counts as a failed check.
    public IEnumerator CheckBundleUpdate(
        string url,
        Action latestVersionCallback,
        Action<long> haveNewVersionCallback,
        Action fetchVersionFailedCallback
    )
    {
        var request = Http.Instance.Get(new Uri(new Uri(url), SimpleManifest.FileName).ToString());
        yield return request;
        if (request.Failed)
        {
            Log.Info("The content server does not answer.");
            fetchVersionFailedCallback();
            yield break;
        }
        if (request.Text == "")
        {
            latestVersionCallback();
            yield break;
        }
        try
        {
            _remoteManifest = SimpleManifest.Parse(request.Text);
        }
        catch (JsonException failure)
        {
            Log.Error("manifest create from json failed: " + failure.Message);
            fetchVersionFailedCallback();
            yield break;
        }
        long bytes = _remoteManifest.bundles.Where(b => _simpleManifest?.Find(b.name)?.hash != b.hash).Sum(b => b.size);
        if (bytes != 0)
            haveNewVersionCallback(bytes);
        else
            latestVersionCallback();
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
        for (int i = 0; i < needUpdateBundleInfos.Count; i++)
        {
            var bundle = needUpdateBundleInfos[i];
            string address = new Uri(folder, bundle.name).ToString();
            if (!Cache.Has(address, bundle.hash)) // an earlier, interrupted update may have brought it already
            {
                var request = Http.Instance.Get(address);
                while (!request.Over)
                {
                    downloadProgressCallback?.Invoke((request.Progress + i) / needUpdateBundleInfos.Count);
                    yield return null;
                }
                var stored = new Work<bool>(() => !request.Failed && Cache.Store(address, bundle.hash, bundle.crc, request.Bytes));
                yield return stored;
                if (!stored.Value)
                {
                    Log.Info(request.Failed ? "The content server does not answer." : "mismatch error");
                    downloadFailedCallback();
                    yield break;
                }
            }
            downloadProgressCallback?.Invoke((i + 1f) / needUpdateBundleInfos.Count);
        }
        downloadSucceedCallback();
    }

    /// Downloads what the last check found and then takes over the content server's manifest.
    public IEnumerator UpdateBundles(
        string url,
        Action downloadSucceedCallback,
        Action downloadFailedCallback,
        Action<float>? downloadProgressCallback = null
    )
    {
        if (_remoteManifest is not { } remote)
            return Nothing();
        return UpdateBundles(
            url,
            _simpleManifest?.DetectChangedBundles(remote) ?? [.. remote.bundles],
            Finish,
            downloadFailedCallback,
            downloadProgressCallback
        );

        void Finish()
        {
            Log.Info("Update assetbundle over, and rewrite simple manifest file");
            if (!SimpleManifest.Write(DataFolder, remote))
            {
                downloadFailedCallback(); // else the same update would come again and again
                return;
            }
            _simpleManifest = remote;
            downloadSucceedCallback();
        }

        static IEnumerator Nothing()
        {
            yield break;
        }
    }
}

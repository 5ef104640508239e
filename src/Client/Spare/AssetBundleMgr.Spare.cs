/*
 * Frees idle bundles and brings the local bundles in line with a content server. An update takes
 * two steps that share `_remoteManifest`: CheckBundleUpdate stores the server's manifest there and
 * reports how many bytes differ, then UpdateBundles downloads the differences and makes that
 * manifest the local one. The loading methods at the end find bundles by name or by asset and hand
 * them to the class's other loading routines.
 */
using System.Collections;
using System.Text.Json;

namespace ViduvuVered;

// Ready for use, but nothing calls these at present.
public sealed partial class AssetBundleMgr
{
    /// <summary>Unloads half of the bundles that nobody uses, the longest unused first.</summary>
    public void ReleaseLRUBundles()
    {
        // A bundle whose `lastReferenceTime` is still the default is left alone, even though its
        // reference count is zero.
        var unused = _assetbundles
            .Where(b => b.bundle != null && !b.permanent && b.referenceCount == 0 && b.lastReferenceTime != default)
            .OrderBy(b => b.lastReferenceTime)
            .ToList();
        // Integer division rounds down, so 5 unused bundles release 2. The special case for 1 is
        // needed because 1 / 2 would release nothing.
        foreach (var bundle in unused.Take(unused.Count == 1 ? 1 : unused.Count / 2))
        {
            if (_enableBundleUnloadStatistic)
                Log.Info($"Unload Bundle: {bundle.info.name}");
            Unload(bundle);
            bundle.referenceCount = 0;
            // Contexts that point to the unloaded bundle must go with it. The keys are copied to a
            // list first, so that nothing is removed from the collection while the query still
            // reads it.
            foreach (string path in _assetContexts.Where(a => a.Value.bundle == bundle).Select(a => a.Key).ToList())
                _assetContexts.Remove(path);
        }
    }

    public void OnWarningMemoryTight(string val)
    {
        Log.Info("Platform notify memory right");
        ReleaseLRUBundles();
    }

    /// <summary>Asks the content server for changed bundles. An answer that isn't a manifest counts as a failed check.</summary>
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
        // Sums the sizes of bundles that are new or have another hash. Without a local manifest
        // the left side is null, so the whole remote manifest counts. A changed bundle of 10 bytes
        // and a new one of 5 give 15.
        long bytes = _remoteManifest.bundles.Where(b => _simpleManifest?.Find(b.name)?.hash != b.hash).Sum(b => b.size);
        if (bytes != 0)
            haveNewVersionCallback(bytes);
        else
            latestVersionCallback();
    }

    /// <summary>Downloads what the last check found and then takes over the content server's manifest.</summary>
    public IEnumerator UpdateBundles(
        string url,
        Action downloadSucceedCallback,
        Action downloadFailedCallback,
        Action<float>? downloadProgressCallback = null
    )
    {
        // Without a stored manifest the routine ends at once and no callback runs. `remote` also
        // keeps the manifest this download is based on, even if a later check replaces the field.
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
            // The file is written before the field changes, so after a failed write the old
            // manifest stays in force in memory.
            if (!SimpleManifest.Write(DataFolder, remote))
            {
                downloadFailedCallback(); // otherwise the same update would be offered again and again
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

    public IEnumerator LoadBundleAssets(string[] bundlesName, Action? callback = null)
    {
        foreach (string name in bundlesName)
            yield return LoadBundleAssets(name);
        callback?.Invoke();
    }

    public string GetBundleNameByAsset(string assetPath) =>
        bundleOfAsset.TryGetValue(assetPath, out var bundle)
            ? bundle.info.name
            : throw new ArgumentException($"No bundle lists {assetPath}.");

    /// <summary>
    /// The lookup runs in the call itself, so an unlisted asset throws here and not when the
    /// routine is first advanced.
    /// </summary>
    public IEnumerator LoadBundleByAsset(string assetPath) => LoadBundle(FindBundle(GetBundleNameByAsset(assetPath))!);
}

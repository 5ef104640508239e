namespace ViduvuVered;

/// <summary>Keeps the bundles of an object's assets referenced while the object exists, and remembers which asset was requested last.</summary>
public sealed class AssetSupervisor : Component, IDisposable
{
    readonly List<string> _assetPaths = [];

    [NotCopied]
    public string LastLoadPath = "";

    public void AddSupervisor(string assetPath)
    {
        if (_assetPaths.Contains(assetPath))
            return;
        _assetPaths.Add(assetPath);
        AssetBundleMgr.Instance?.RetainReference(assetPath);
    }

    public void RemoveSupervisor(string assetPath)
    {
        if (_assetPaths.Remove(assetPath))
            AssetBundleMgr.Instance?.ReleaseReference(assetPath);
    }

    public void SetRecPath(string path) => LastLoadPath = path;

    public bool isLastAsset(string path) => LastLoadPath == "" || LastLoadPath == path;

    public void Dispose()
    {
        foreach (string path in _assetPaths)
            AssetBundleMgr.Instance?.ReleaseReference(path);
        _assetPaths.Clear();
    }
}

/// <summary>
/// For showing an asset that loads asynchronously. Call SetLoadRecPath with the requested path, load the asset, and use it only if isCurrentLoadAsset
/// is still true then. AddAssetSupervisor keeps its bundle loaded.
/// </summary>
public static class AssetSupervisorHelper
{
    public static void AddAssetSupervisor(SceneObject obj, string assetPath) => obj.GetOrAdd<AssetSupervisor>().AddSupervisor(assetPath);

    public static void SetLoadRecPath(SceneObject obj, string assetPath) => obj.GetOrAdd<AssetSupervisor>().LastLoadPath = assetPath;

    public static bool isCurrentLoadAsset(SceneObject obj, string assetPath) => obj.GetOrAdd<AssetSupervisor>().isLastAsset(assetPath);
}

using System.IO.Compression;

namespace ViduvuVered;

/// <summary>The archive next to an Android package, for bundles that don't fit into the package.</summary>
public sealed class ExpansionFile(IAndroid android)
{
    const string Environment_MEDIA_MOUNTED = "mounted",
        Scheme = "jar:file://",
        Inside = "!/";

    string _mainObbPath = "";

    /// <summary>Address of the bundles inside the archive. If the file wasn't found, each call looks for it again.</summary>
    public string BundleFolder
    {
        get
        {
            if (_mainObbPath == "")
                _mainObbPath = FindMainFile();
            return $"{Scheme}{_mainObbPath}{Inside}assets/AssetBundles";
        }
    }

    string FindMainFile()
    {
        var (environment, activity) = (android.Class("android.os.Environment"), android.CurrentActivity);
        string obb_package = (string)activity.Call("getPackageName")!;
        var packages = (IJavaObject)activity.Call("getPackageManager")!;
        int obb_version = (int)((IJavaObject)packages.Call("getPackageInfo", obb_package, 0)!).Get("versionCode")!;
        if (environment.Call("getExternalStorageState") is not Environment_MEDIA_MOUNTED)
            return "";
        object? storage = ((IJavaObject)environment.Call("getExternalStorageDirectory")!).Call("getPath");
        string path = $"{storage}/Android/obb/{obb_package}/main.{obb_version}.{obb_package}.obb";
        if (File.Exists(path))
            return path;
        Log.Info($"main obb not exist: {path}");
        return "";
    }

    public static bool IsAddress(string path) => path.StartsWith(Scheme);

    /// <summary>
    /// Reads a file inside the archive, by an address that begins with <see cref="BundleFolder"/>. Safe on any thread; throws if the file doesn't
    /// exist.
    /// </summary>
    public static byte[] Fetch(string address)
    {
        string[] parts = address[Scheme.Length..].Split(Inside, 2);
        using var archive = ZipFile.OpenRead(parts[0]);
        using var packed = (archive.GetEntry(parts[1].Replace('\\', '/')) ?? throw new FileNotFoundException(address)).Open();
        var bytes = new MemoryStream();
        packed.CopyTo(bytes);
        return bytes.ToArray();
    }
}

using System.IO.Compression;

namespace ViduvuVered;

/// The archive beside an Android package that holds the bundles which do not fit into it.
public sealed class ExpansionFile(IAndroid android)
{
    const string Environment_MEDIA_MOUNTED = "mounted",
        Scheme = "jar:file://",
        Inside = "!/";

    string _mainObbPath = "";

    /// The address of its bundles. While the file is missing it names none, and the file is looked for again.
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

    /// The file at such an address. For any thread; throws when it is not there.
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

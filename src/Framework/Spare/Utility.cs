using System.Security.Cryptography;
using System.Text;

namespace ViduvuVered;

public static class Utility
{
    public const string AssetBundlesOutputFolder = "AssetBundles";

    const string SceneExtension = ".scene";

    public static string ToHex(byte[] bytes, bool upper = false) => upper ? Convert.ToHexString(bytes) : Convert.ToHexStringLower(bytes);

    /// <summary>Joins the sorted elements, so that equal sets give equal texts.</summary>
    public static string JoinStr(HashSet<string> set) => string.Concat(set.Order(StringComparer.Ordinal));

    public static string Md5(HashSet<string> set) => ToHex(MD5.HashData(Encoding.UTF8.GetBytes(JoinStr(set))));

    public static string[] ToArray(HashSet<string> set) => [.. set];

    /// <summary>Returns "/Name." from a scene's path, including the slash and the dot.</summary>
    public static string SceneName(string path)
    {
        int start = path.LastIndexOf('/'),
            end = path.LastIndexOf(SceneExtension, StringComparison.Ordinal);
        return start >= 0 && end > start ? path[start..(end + 1)] : "";
    }
}

public static class MD5Hash
{
    public static string Hash(string text) => BitConverter.ToString(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}

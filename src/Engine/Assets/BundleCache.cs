namespace Morvex.Engine;

/// Downloaded bundles on the disk. One is known by the last segment of its address and its hash; where it came from does not matter.
public sealed class BundleCache(string folder)
{
    public string Folder => folder;

    public string PathOf(string address, string hash) => Path.Combine(folder, $"{address[(address.LastIndexOf('/') + 1)..]}-{hash}");

    public bool Has(string address, string hash) => File.Exists(PathOf(address, hash));

    /// Stores what has the right checksum, whole or not at all. False when it is not stored, for example on a full disk.
    public bool Store(string address, string hash, uint crc, byte[] bytes)
    {
        if (Bundle.Checksum(bytes) != crc)
            return false;
        string path = PathOf(address, hash),
            half = path + ".part";
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(half, bytes);
            File.Move(half, path, overwrite: true);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            try
            {
                File.Delete(half);
            }
            catch (IOException) { }
            return false;
        }
    }

    public void Clear()
    {
        try
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Brevatis.Framework.Log.Warning($"The bundle cache could not be cleared: {failure.Message}");
        }
    }
}

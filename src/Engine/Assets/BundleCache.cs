namespace Morvex.Engine;

/// <summary>Downloaded bundles on disk. They are identified by the last segment of their address and their hash, wherever they came from.</summary>
public sealed class BundleCache(string folder)
{
    public string Folder => folder;

    public string PathOf(string address, string hash) => Path.Combine(folder, $"{address[(address.LastIndexOf('/') + 1)..]}-{hash}");

    public bool Has(string address, string hash) => File.Exists(PathOf(address, hash));

    /// <summary>
    /// Stores a bundle if its checksum is right, completely or not at all. Returns false if it wasn't stored, for example because the disk is full.
    /// </summary>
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

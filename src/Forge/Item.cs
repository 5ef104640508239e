using System.Security.Cryptography;
using System.Text;

namespace Morvex.Forge;

/// <summary>An asset of the built game. `Key` is a hash of everything it is made from, or empty if it needn't be cached.</summary>
sealed record Item(AssetEntry Entry, string Key, Func<byte[]> Make, string[] References)
{
    public string Path => Entry.Path;
}

/// <summary>Keeps finished assets for the next build, outside the work tree and shared by all work trees.</summary>
sealed class Cache
{
    readonly string folder = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
        "morvex-forge"
    );

    public bool Has(string key) => File.Exists(PathOf(key));

    /// <summary>
    /// Locks a key while its asset is being made, so that no other thread or process makes it, too. Keys with the same first two characters share a lock.
    /// </summary>
    public IDisposable Lock(string key)
    {
        string place = Path.GetDirectoryName(PathOf(key))!;
        Directory.CreateDirectory(place);
        for (string file = Path.Combine(place, "lock"); ; )
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                Thread.Sleep(200);
            }
    }

    public byte[]? Find(string key)
    {
        string path = PathOf(key);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public void Keep(string key, byte[] bytes)
    {
        string path = PathOf(key),
            half = $"{path}.{Environment.ProcessId}.part";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(half, bytes);
        File.Move(half, path, overwrite: true);
    }

    string PathOf(string key) => Path.Combine(folder, key[..2], key[2..]);

    public static string Hash(params IEnumerable<byte[]> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in parts)
        {
            hash.AppendData(BitConverter.GetBytes(part.Length));
            hash.AppendData(part);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 16));
    }

    public static string Hash(params string[] parts) => Hash(parts.Select(Encoding.UTF8.GetBytes));
}

using System.Text.Json;
using System.Text.RegularExpressions;

/// <summary>One bundle of a manifest. Its members are in the same order as in the file.</summary>
public sealed class BundleInfo
{
    public string name { get; set; } = "";
    public string hash { get; set; } = "";
    public uint crc { get; set; }
    public long size { get; set; }
    public string[] dependencies { get; set; } = [];
    public string[] assets { get; set; } = [];
}

/// <summary>Lists all bundles of one version of the game's content.</summary>
public sealed partial class SimpleManifest
{
    public const string FileName = "SimpleManifest.json";

    public BundleInfo[] bundles { get; set; } = [];

    /// <summary>
    /// Parses a manifest, and throws JsonException if the text isn't one. Names become paths and URLs, so only plain relative ones are accepted.
    /// </summary>
    public static SimpleManifest Parse(string text)
    {
        var manifest = JsonSerializer.Deserialize<SimpleManifest>(text);
        if (manifest?.bundles == null)
            throw new JsonException("no bundles");
        foreach (var bundle in manifest.bundles)
            if (!CanExist(bundle))
                throw new JsonException($"no such bundle can exist: {bundle?.name}");
        return manifest;
    }

    static bool CanExist(BundleInfo? bundle) =>
        bundle is { name: { } name, hash: { } hash, assets: not null, dependencies: not null }
        && PlainName().IsMatch(name)
        && Hash().IsMatch(hash);

    [GeneratedRegex(@"^[A-Za-z0-9_\-][A-Za-z0-9_\-.]*(/[A-Za-z0-9_\-][A-Za-z0-9_\-.]*)*\z")]
    private static partial Regex PlainName();

    [GeneratedRegex(@"^[0-9a-fA-F]{32}\z")]
    private static partial Regex Hash();

    public static SimpleManifest? Read(string filePath)
    {
        try
        {
            return File.Exists(filePath) ? Parse(File.ReadAllText(filePath)) : null;
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error("manifest create from json failed: " + failure.Message);
            return null;
        }
    }

    /// <summary>Replaces the manifest file in one step, so that it is never half written. Returns false on failure.</summary>
    public static bool Write(string outputDir, SimpleManifest simpleManifest)
    {
        try
        {
            Directory.CreateDirectory(outputDir);
            string path = Path.Combine(outputDir, FileName);
            File.WriteAllBytes(path + ".part", JsonSerializer.SerializeToUtf8Bytes(simpleManifest));
            File.Move(path + ".part", path, overwrite: true);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Info("WriteManifest failed");
            Log.Error(failure.Message);
            return false;
        }
    }

    /// <summary>
    /// Returns the bundles of `other` that are new or changed. If only the checksum differs, `other` gets the checksum from this manifest, which
    /// matches the copy on this device.
    /// </summary>
    public List<BundleInfo> DetectChangedBundles(SimpleManifest other)
    {
        var changed = new List<BundleInfo>();
        foreach (var bundle in other.bundles)
        {
            var local = Find(bundle.name);
            if (local == null || local.hash != bundle.hash)
                changed.Add(bundle);
            else
                bundle.crc = local.crc;
        }
        return changed;
    }

    public BundleInfo? Find(string name) => Array.Find(bundles, b => string.Equals(b.name, name, StringComparison.OrdinalIgnoreCase));
}

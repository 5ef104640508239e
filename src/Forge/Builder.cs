using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Morvex.Lib;

namespace Morvex.Forge;

/// <summary>Makes the assets that have changed, packs all assets into bundles and writes the manifest. Equal content gives equal files.</summary>
sealed class Builder(string content, string output)
{
    /// <summary>Folder of the assets that the game needs before it can open any bundle.</summary>
    const string ResourcePrefix = "Assets/Interface/";

    /// <summary>Managed memory, in bytes, above which garbage is collected immediately.</summary>
    const long Plenty = 256 << 20;

    /// <summary>Allows one asset to be made at a time per gigabyte of memory. Some need half a gigabyte, and other programs need memory, too.</summary>
    static readonly ParallelOptions hands = new()
    {
        MaxDegreeOfParallelism = (int)Math.Clamp(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 30, 1, Environment.ProcessorCount),
    };

    readonly Cache cache = new();
    readonly ConcurrentQueue<string> complaints = new();

    public int Assets { get; private set; }
    public int Bundles { get; private set; }
    public int Made;

    public bool Run()
    {
        var sources = new Sources(content, complaints.Enqueue);
        var items = sources.All().ToList();
        foreach (var twice in items.GroupBy(i => i.Path, StringComparer.OrdinalIgnoreCase).Where(g => g.Count() > 1))
            complaints.Enqueue($"{twice.Key}: there are {twice.Count()} of it.");
        items = [.. items.DistinctBy(i => i.Path, StringComparer.OrdinalIgnoreCase)];
        Assets = items.Count;
        CheckTables(items);

        MakeAll(items);
        var resources = items.Where(i => i.Path.StartsWith(ResourcePrefix) || i.Path == "Assets/Text/Json/LanguageSource.json").ToList();
        WriteResources(resources, sources);
        WriteBundles([.. items.Where(i => !i.Path.StartsWith(ResourcePrefix))]);

        foreach (string complaint in complaints)
            Console.Error.WriteLine(complaint);
        return complaints.IsEmpty;
    }

    /// <summary>Reports errors in the tables, and assets they name that don't exist.</summary>
    void CheckTables(List<Item> items)
    {
        var check = new TablesFolder(Path.Combine(content, "Tables")).Check();
        foreach (var fault in check.Faults)
            complaints.Enqueue(fault.ToString());
        var known = items.Select(i => i.Path).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var use in check.Assets.Where(use => !known.Contains(use.Path)))
            complaints.Enqueue($"{use.File}({use.Line}): '{use.Path}' does not exist.");
    }

    /// <summary>Brings the cache up to date. Work trees that build at the same time wait for each other instead of making the same things.</summary>
    void MakeAll(List<Item> items)
    {
        var missing = items.Where(i => i.Key != "" && !cache.Has(i.Key)).ToList();
        if (missing.Count == 0)
            return;
        var doing = new Doing("Drawing the pictures", missing.Count);
        Parallel.ForEach(Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering), hands, item =>
        {
            Make(item);
            if (GC.GetTotalMemory(false) > Plenty)
                GC.Collect(); // otherwise garbage piles up for as long as the machine has memory left
            doing.Step();
        });
    }

    byte[] Make(Item item)
    {
        if (item.Key == "")
            return Draw(item) ?? [];
        if (cache.Find(item.Key) is { } known)
            return known;
        using var turn = cache.Lock(item.Key);
        if (cache.Find(item.Key) is { } madeMeanwhile)
            return madeMeanwhile;
        if (Draw(item) is not { } bytes)
            return [];
        Interlocked.Increment(ref Made);
        cache.Keep(item.Key, bytes);
        return bytes;
    }

    /// <summary>Makes an asset, or reports the error and returns null. Errors of the cache, such as a full disk, end the build instead.</summary>
    byte[]? Draw(Item item)
    {
        try
        {
            return item.Make();
        }
        catch (Exception failure)
        {
            complaints.Enqueue($"{item.Path}: {failure.Message}");
            return null;
        }
    }

    // ---- resources

    void WriteResources(List<Item> items, Sources sources)
    {
        string folder = Path.Combine(output, "Resources");
        var files = items.AsParallel().Select(i => (Path.GetFileName(i.Path), Make(i))).ToList();
        foreach (string own in Directory.EnumerateFiles(Path.Combine(content, "Resources")))
            files.Add((Path.GetFileName(own), Encoding.UTF8.GetBytes(sources.Whole(own, File.ReadAllText(own)) ?? "")));
        files.Add(("look.json", File.ReadAllBytes(Path.Combine(content, "look.json"))));
        files.AddRange(Fonts.Find());
        Replace(folder, files);
    }

    // ---- bundles

    /// <summary>Returns the bundle that a path goes into. Assets that are shown together share a bundle.</summary>
    static string BundleOf(string path)
    {
        if (path == "Assets/Text/Json/LanguageSource.json")
            return "text/language";
        if (path.StartsWith("Assets/Text/Json/"))
            return "text/source";
        var folders = path.ToLowerInvariant().Split('/')[1..^1];
        if (folders is ["audios", "bgm"])
            return $"audios/{Path.GetFileNameWithoutExtension(path)}"; // long, and one plays at a time
        int deep = folders is ["prefabs", "ui", ..] or ["sprites", "ui", ..] ? 3 : 2;
        if (folders is ["sprites", "floorandwallpaper", ..])
            deep = Math.Max(3, folders.Length); // each floor and wallpaper is loaded as one bundle
        // always `deep` names, so that no bundle has the name of another one's folder
        return string.Join('/', folders.Concat(Enumerable.Repeat("common", deep)).Take(deep)).Replace(' ', '_');
    }

    void WriteBundles(List<Item> items)
    {
        var bundleOf = items.ToDictionary(i => i.Path, i => BundleOf(i.Path), StringComparer.OrdinalIgnoreCase);
        var groups = items.GroupBy(i => bundleOf[i.Path]).OrderBy(g => g.Key, StringComparer.Ordinal).ToList();
        var direct = groups.ToDictionary(
            g => g.Key,
            g => g.SelectMany(i => i.References).Select(path => Needed(g.Key, path)).OfType<string>().Distinct().ToList()
        );
        var written = groups
            .AsParallel()
            .AsOrdered()
            .Select(g =>
            {
                var assets = g.AsParallel().Select(i => (i.Entry, Make(i))).ToList();
                var bytes = Bundle.Write(assets);
                return (
                    File: (g.Key, bytes),
                    Info: new
                    {
                        name = g.Key,
                        hash = Cache.Hash([.. g.Select(VersionOf).Order(StringComparer.Ordinal)]),
                        crc = Bundle.Checksum(bytes),
                        size = (long)bytes.Length,
                        dependencies = Closed(g.Key, direct),
                        assets = g.Select(i => i.Path).Order(StringComparer.Ordinal).ToArray(),
                    }
                );
            })
            .ToList();
        Bundles = written.Count;
        var manifest = JsonSerializer.SerializeToUtf8Bytes(new { bundles = written.Select(w => w.Info) });
        Replace(Path.Combine(output, "AssetBundles"), [.. written.Select(w => w.File), ("SimpleManifest.json", manifest)]);

        string? Needed(string from, string path)
        {
            if (bundleOf.TryGetValue(path, out string? bundle))
                return bundle == from ? null : bundle;
            complaints.Enqueue($"{from}: a template shows '{path}', which does not exist.");
            return null;
        }
    }

    /// <summary>
    /// Identifies an asset by what it is made from, so that players needn't download it again just because another machine drew it slightly differently.
    /// </summary>
    static string VersionOf(Item item) => item.Entry.Write() + (item.Key != "" ? item.Key : Cache.Hash([item.Make()]));

    /// <summary>Returns all bundles that this one needs, directly or indirectly. The game loads exactly this list.</summary>
    static string[] Closed(string bundle, Dictionary<string, List<string>> direct)
    {
        var found = new List<string>();
        void Add(string from)
        {
            foreach (string needed in direct[from])
                if (needed != bundle && !found.Contains(needed))
                {
                    found.Add(needed);
                    Add(needed);
                }
        }
        Add(bundle);
        return [.. found];
    }

    /// <summary>Makes the folder hold just these files, and touches only those that differ.</summary>
    static void Replace(string folder, List<(string Name, byte[] Bytes)> files)
    {
        Directory.CreateDirectory(folder);
        var wanted = files.Select(f => Path.GetFullPath(Path.Combine(folder, f.Name))).ToHashSet();
        foreach (string old in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (!wanted.Contains(Path.GetFullPath(old)))
                File.Delete(old);
        foreach (var (name, bytes) in files)
        {
            string path = Path.Combine(folder, name);
            if (File.Exists(path) && new FileInfo(path).Length == bytes.Length && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Delete(path); // a game that is already running can go on reading the old file
            File.WriteAllBytes(path, bytes);
        }
    }
}

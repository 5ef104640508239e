using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Morvex.Lib;

namespace Morvex.Forge;

/// Makes what has changed, packs it into bundles and writes the manifest. Equal content gives equal files.
sealed class Builder(string content, string output)
{
    /// What the program needs before any bundle is open lies in a folder of its own.
    const string ResourcePrefix = "Assets/Interface/";

    /// So many bytes may lie about before they are cleared away.
    const long Plenty = 256 << 20;

    /// So many things are made at once: one for each gigabyte of the machine, since some take half of one, and others need memory, too.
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

    /// Faults of the tables, and what they name that nobody makes.
    void CheckTables(List<Item> items)
    {
        var check = new TablesFolder(Path.Combine(content, "Tables")).Check();
        foreach (var fault in check.Faults)
            complaints.Enqueue(fault.ToString());
        var known = items.Select(i => i.Path).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var use in check.Assets.Where(use => !known.Contains(use.Path)))
            complaints.Enqueue($"{use.File}({use.Line}): '{use.Path}' does not exist.");
    }

    /// Brings the cache up to date. Work trees that build at the same time wait for each other instead of making the same things.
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
                GC.Collect(); // else garbage lies there as long as the machine has any memory left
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

    /// A fault of the content costs one thing. Where nothing can be kept, as on a full disk, the build ends instead.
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

    /// Which bundle a path goes into: what is shown together lies together.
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
        // always so many names, so that no bundle is called like the folder of others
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

    /// What it was made from. Another machine draws a little differently, and whoever plays on a realm there need not fetch that.
    static string VersionOf(Item item) => item.Entry.Write() + (item.Key != "" ? item.Key : Cache.Hash([item.Make()]));

    /// All bundles that one needs, also through others: the game loads and counts just this list.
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

    /// Makes the folder hold just these files, and touches only those that differ.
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
            File.Delete(path); // a game that is being played goes on reading the old one
            File.WriteAllBytes(path, bytes);
        }
    }
}

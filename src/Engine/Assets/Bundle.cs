using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Morvex.Engine;

public enum AssetKind
{
    Picture,
    Model,
    Sound,
    Text,
    Template,
    Material,
}

/// <summary>A bundle's entry for one of its assets. Scale is in pixels per canvas unit. Columns and Rows split a picture into a sheet of sprites.</summary>
public sealed record AssetEntry(string Path, AssetKind Kind, float Scale = 1, int Columns = 1, int Rows = 1)
{
    public string Write() => string.Create(CultureInfo.InvariantCulture, $"{Kind}\t{Path}\t{Scale}\t{Columns}\t{Rows}");

    public static AssetEntry Read(string line)
    {
        var parts = line.Split('\t');
        return new(
            parts[1],
            Enum.Parse<AssetKind>(parts[0]),
            float.Parse(parts[2], CultureInfo.InvariantCulture),
            int.Parse(parts[3], CultureInfo.InvariantCulture),
            int.Parse(parts[4], CultureInfo.InvariantCulture)
        );
    }
}

/// <summary>
/// A file of assets: a zip whose first entry lists the others. Reading and decoding can run on any thread;
/// <see cref="Finish"/> does what needs the renderer, within a frame.
/// </summary>
public sealed class Bundle : IDisposable
{
    public const string IndexName = "index";

    readonly ZipArchive zip;
    readonly Dictionary<string, AssetEntry> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly List<Texture> textures = [];
    readonly List<AudioClip> clips = [];

    Bundle(ZipArchive zip)
    {
        this.zip = zip;
        foreach (string line in Encoding.UTF8.GetString(ReadEntry(IndexName)).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var entry = AssetEntry.Read(line);
            entries[entry.Path] = entry;
        }
    }

    /// <summary>
    /// Opens a bundle, or returns null if the file is missing, damaged or has another checksum. The file stays open, and assets
    /// are read when they are needed. If the bundle isn't a file of its own, `fetch` loads it into memory.
    /// </summary>
    public static Bundle? Open(string path, uint crc, Func<string, byte[]>? fetch = null)
    {
        Stream? file = null;
        try
        {
            file =
                fetch != null
                    ? new MemoryStream(fetch(path))
                    : new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
            if (Checksum(file) == crc)
                return new(new ZipArchive(file));
        }
        catch (Exception) { } // damaged bytes can cause any exception
        file?.Dispose();
        return null;
    }

    /// <summary>True if the file is an intact bundle with this checksum.</summary>
    public static bool Fits(string path, uint crc)
    {
        using var bundle = Open(path, crc);
        return bundle != null;
    }

    public static uint Checksum(ReadOnlySpan<byte> bytes) => ~Sum(uint.MaxValue, bytes);

    static uint Checksum(Stream file)
    {
        uint crc = uint.MaxValue;
        Span<byte> part = stackalloc byte[1 << 15];
        for (int count; (count = file.Read(part)) > 0; )
            crc = Sum(crc, part[..count]);
        return ~crc;
    }

    static uint Sum(uint crc, ReadOnlySpan<byte> bytes)
    {
        var words = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (ulong word in words)
            crc = BitOperations.Crc32C(crc, word);
        foreach (byte rest in bytes[(words.Length * 8)..])
            crc = BitOperations.Crc32C(crc, rest);
        return crc;
    }

    byte[] ReadEntry(string name)
    {
        lock (zip)
        {
            var entry = zip.GetEntry(name) ?? throw new InvalidDataException($"The bundle has no '{name}'.");
            using var stream = entry.Open();
            var bytes = new byte[entry.Length];
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    /// <summary>
    /// A decoded asset, or a picture that the renderer still has to upload. If Value is null because the asset is damaged, Fault describes the damage.
    /// </summary>
    public readonly record struct Decoded(AssetEntry Entry, object? Value, string Fault = "");

    /// <summary>Reads and decodes an asset, on any thread. The result's Value is null if the bundle doesn't have the asset or it is damaged.</summary>
    public Decoded Decode(string path)
    {
        if (!entries.TryGetValue(path, out var entry))
            return new(new(path, AssetKind.Text), null);
        try
        {
            var bytes = ReadEntry(entry.Path);
            return new(
                entry,
                entry.Kind switch
                {
                    AssetKind.Picture => Picture.Decode(bytes),
                    AssetKind.Model => Model.Read(bytes),
                    AssetKind.Sound => new AudioClip(entry.Path, bytes),
                    AssetKind.Template => Template.Parse(entry.Path, Encoding.UTF8.GetString(bytes), _ => null),
                    AssetKind.Material => Material.Read(entry.Path, bytes),
                    _ => new TextAsset(bytes),
                }
            );
        }
        catch (Exception failure) // damaged bytes can cause any exception
        {
            return new(entry, null, $"'{path}' is damaged: {failure.Message}");
        }
    }

    /// <summary>
    /// Completes an asset within a frame. Returns the asset, or all sprites of a sheet. A damaged picture or model is replaced
    /// by a <see cref="StandIn"/>; for any other damaged asset the result is empty.
    /// </summary>
    public object[] Finish(Decoded decoded, IRenderer renderer)
    {
        switch (decoded.Value)
        {
            case null:
                if (decoded.Fault != "")
                    Log.Warning(decoded.Fault);
                return decoded.Entry.Kind switch
                {
                    AssetKind.Picture => [.. Enumerable.Repeat(StandIn.Instance.Sprite, decoded.Entry.Columns * decoded.Entry.Rows)],
                    AssetKind.Model => [StandIn.Instance.Model],
                    _ => [],
                };
            case Picture picture:
                var texture = renderer.Upload(picture, picture.Width >= 64, source: SourceOf(decoded.Entry.Path));
                textures.Add(texture);
                return Sprites(decoded.Entry, texture);
            case AudioClip clip:
                clips.Add(clip);
                return [clip];
            default:
                return [decoded.Value];
        }
    }

    Func<Picture?> SourceOf(string path) => () => Decode(path).Value as Picture;

    static Sprite[] Sprites(AssetEntry entry, Texture texture)
    {
        int count = entry.Columns * entry.Rows;
        var size = new Vector2(texture.Width / entry.Columns, texture.Height / entry.Rows);
        string name = System.IO.Path.GetFileNameWithoutExtension(entry.Path);
        var sprites = new Sprite[count];
        for (int i = 0; i < count; i++)
            sprites[i] = new(texture)
            {
                Name = count == 1 ? name : $"{name}_{i}",
                Scale = entry.Scale,
                Source = new(new(i % entry.Columns * size.X, i / entry.Columns * size.Y), size),
            };
        return sprites;
    }

    /// <summary>Frees everything that was loaded from the bundle. Anything that still uses it draws nothing.</summary>
    public void Unload(IRenderer renderer)
    {
        foreach (var texture in textures)
            renderer.Release(texture);
        foreach (var clip in clips)
            clip.Released = true;
        textures.Clear();
        clips.Clear();
        Dispose();
    }

    public void Dispose()
    {
        lock (zip)
            zip.Dispose();
    }

    /// <summary>Writes a bundle; equal assets give equal bytes.</summary>
    public static byte[] Write(IEnumerable<(AssetEntry Entry, byte[] Bytes)> assets)
    {
        var sorted = assets.OrderBy(a => a.Entry.Path, StringComparer.Ordinal).ToList();
        var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            Add(zip, IndexName, Encoding.UTF8.GetBytes(string.Join('\n', sorted.Select(a => a.Entry.Write()))), CompressionLevel.Fastest);
            foreach (var (entry, bytes) in sorted)
                Add(
                    zip,
                    entry.Path,
                    bytes,
                    entry.Kind is AssetKind.Picture or AssetKind.Sound ? CompressionLevel.NoCompression : CompressionLevel.Fastest
                );
        }
        return file.ToArray();
    }

    internal static void Add(ZipArchive zip, string name, byte[] bytes, CompressionLevel level)
    {
        var entry = zip.CreateEntry(name, level);
        entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
        using var stream = entry.Open();
        stream.Write(bytes);
    }
}

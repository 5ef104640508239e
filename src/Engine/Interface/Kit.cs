using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Morvex.Engine;

/// <summary>
/// The frames, controls and icons of the interface, in one zip file. A picture is unpacked when it is first shown:
/// most never are, and all of them together would fill a texture page.
/// </summary>
public sealed class Kit
{
    const string IndexName = "index.json";

    /// <summary>
    /// Slice: the borders (left, top, right, bottom) that keep their size when it is stretched.
    /// Bleed: the margin for its shadow, which is drawn outside of the element's rectangle.
    /// </summary>
    public sealed record Piece(string Name, Picture Picture, float[] Slice, float Bleed);

    readonly IRenderer renderer;
    readonly ZipArchive zip;
    readonly JsonObject index;
    readonly float scale;
    readonly Dictionary<string, Sprite?> sprites = [];

    public Kit(IRenderer renderer, byte[] file)
    {
        (this.renderer, zip) = (renderer, new(new MemoryStream(file, writable: false)));
        using var stream = Open(IndexName);
        var said = JsonNode.Parse(stream)!;
        (scale, index) = ((float)said["scale"]!, said["sprites"]!.AsObject());
        sprites["white"] = new(renderer.Upload(new(2, 2, [.. Enumerable.Repeat((byte)255, 16)]))) { Name = "white" };
    }

    public bool Has(string name) => sprites.ContainsKey(name) || index.ContainsKey(name);

    public Sprite? Find(string name) =>
        sprites.TryGetValue(name, out var sprite) ? sprite
        : index[name] is { } said ? sprites[name] = Unpack(name, said)
        : null;

    public Picture? Picture(string name) => index[name] is { } said ? Read(name, (int)said["width"]!, (int)said["height"]!) : null;

    Stream Open(string name) => zip.GetEntry(name)?.Open() ?? throw new InvalidDataException($"The interface kit has no '{name}'.");

    Sprite Unpack(string name, JsonNode said)
    {
        var (width, height) = ((int)said["width"]!, (int)said["height"]!);
        float[] slice = [.. said["slice"]!.AsArray().Select(n => (float)n!)];
        // sliced pictures are never shrunk much, so they need no mipmaps
        return new(renderer.Promise(width, height, mipmaps: slice.Length == 0, () => Read(name, width, height)))
        {
            Name = name,
            Scale = scale,
            Bleed = (float)said["bleed"]!,
            Border = slice.Length == 0 ? default : new(slice[0], slice[3], slice[2], slice[1]),
        };
    }

    /// <summary>Can be called on any thread. A damaged picture stays empty.</summary>
    Picture Read(string name, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        lock (zip)
            Log.Guard(() =>
            {
                using var stream = Open(name);
                stream.ReadExactly(pixels);
            });
        return new(width, height, pixels);
    }

    /// <summary>Writes a kit file, with `scale` in pixels per canvas unit. The same pieces always give the same bytes.</summary>
    public static byte[] Write(float scale, IEnumerable<Piece> pieces)
    {
        var (file, all) = (new MemoryStream(), new JsonObject());
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, picture, slice, bleed) in pieces)
            {
                all[name] = new JsonObject
                {
                    ["width"] = picture.Width,
                    ["height"] = picture.Height,
                    ["slice"] = new JsonArray([.. slice.Select(n => (JsonNode)n)]),
                    ["bleed"] = bleed,
                };
                Bundle.Add(zip, name, picture.Pixels, CompressionLevel.Optimal);
            }
            Bundle.Add(
                zip,
                IndexName,
                System.Text.Encoding.UTF8.GetBytes(new JsonObject { ["scale"] = scale, ["sprites"] = all }.ToJsonString()),
                CompressionLevel.Optimal
            );
        }
        return file.ToArray();
    }
}

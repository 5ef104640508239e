using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Morvex.Engine;

/// The frames, controls and signs of the interface in one zip file. A picture is unpacked when it is first shown:
/// most are never shown, and all together would fill a page.
public sealed class Kit
{
    const string IndexName = "index.json";

    /// Slice: the borders (left, top, right, bottom) that keep their size when it is stretched.
    /// Bleed: the room around it for its shadow; it lies outside of the rectangle that a template gives.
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
        // what keeps its borders is never shown much smaller
        return new(renderer.Promise(width, height, mipmaps: slice.Length == 0, () => Read(name, width, height)))
        {
            Name = name,
            Scale = scale,
            Bleed = (float)said["bleed"]!,
            Border = slice.Length == 0 ? default : new(slice[0], slice[3], slice[2], slice[1]),
        };
    }

    /// For any thread. What is damaged stays empty.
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

    /// Scale: pixels per canvas unit. Equal pieces give equal bytes.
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

/*
 * Checks the art catalogue against those who ask for art: the JSON tables, the path rules in
 * IconPath and the sound constants. Every test reads the same static dictionary from path to
 * catalogue item, and the drawing tests call an item's Make to get its bytes, which are then read
 * as a model or a sound. Tables and Below flatten all table files into one stream of elements,
 * from which the tests pick by kind or by property name. One test reads finished bundles from the
 * artifacts folder, so these must have been built before.
 */
using System.IO.Compression;
using System.Text.Json;
using Morvex.Forge.Art;

namespace Morvex.Tests.Forge;

public class ArtTests
{
    static readonly string content = Repository.Content;
    /// <summary>
    /// Static fields are set in the order of the text, so this must stay below content.
    /// ToDictionary throws if two items share a path, which would fail every test of the class.
    /// </summary>
    static readonly Dictionary<string, ArtItem> art = ArtCatalog.All(content).ToDictionary(item => item.Path);

    /// <summary>
    /// Walks the tree depth first. An object is given before its members, an array only through its
    /// items, and other values as themselves: {"A": [1, "x"]} gives the object, 1 and "x".
    /// </summary>
    static IEnumerable<JsonElement> Below(JsonElement element) =>
        element.ValueKind switch
        {
            JsonValueKind.Object => element.EnumerateObject().SelectMany(member => Below(member.Value)).Prepend(element),
            JsonValueKind.Array => element.EnumerateArray().SelectMany(Below),
            _ => [element],
        };

    /// <summary>
    /// Lazy: each enumeration reads and parses the files again. The elements stay tied to their
    /// documents, so a document must not be disposed while its elements are in use.
    /// </summary>
    static IEnumerable<JsonElement> Tables() =>
        Directory
            .EnumerateFiles(Path.Combine(content, "Tables"), "*.json", SearchOption.AllDirectories)
            .SelectMany(file =>
                Below(JsonDocument.Parse(File.ReadAllBytes(file), new() { CommentHandling = JsonCommentHandling.Skip }).RootElement)
            );

    [Fact]
    public void EverythingThatTheTablesShowExists()
    {
        string[] endings = [".png", ".prefab"];
        // A path also counts as present if the content folder holds an .xml file of the same name,
        // as "Assets/a.prefab" with "Assets/a.xml". All missing paths are gathered first, so one
        // failure names them all.
        var missing = Tables()
            .Where(e => e.ValueKind == JsonValueKind.String)
            .Select(e => e.GetString()!)
            .Distinct()
            .Where(path =>
                path.StartsWith("Assets/")
                && endings.Any(path.EndsWith)
                && !art.ContainsKey(path)
                && !File.Exists(Path.Combine(content, Path.ChangeExtension(path, ".xml")))
            )
            .ToList();
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    /// <summary>Art that fails to draw ends up as an empty file in its bundle.</summary>
    [Fact]
    public void EverythingCouldBeDrawn()
    {
        var empty = new List<string>();
        string bundles = Path.Combine(Repository.Root, "artifacts", "content", "AssetBundles");
        // Every file that is not .json is opened as a zip archive, so a file of another format in
        // this folder fails the test. A missing folder throws as well.
        foreach (string file in Directory.EnumerateFiles(bundles, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".json")))
        {
            using var bundle = ZipFile.OpenRead(file);
            empty.AddRange(bundle.Entries.Where(entry => entry.Length == 0).Select(entry => entry.FullName));
        }
        Assert.Empty(empty);
    }

    [Fact]
    public void EverythingThatTheGameCountsHasItsPictureOrSound()
    {
        // Gathers paths by calling the same rules that build them from enum values, so a new enum
        // value is covered without a change here. Sounds come from the public constants of
        // AudioManager by reflection, and equipment icons from table rows that have both BasePower
        // and SourceID.
        string[] asked =
        [
            .. Enum.GetValues<ResourceType>().SelectMany(type => new[] { IconPath.Resource(type, false), IconPath.Resource(type, true) }),
            .. Enum.GetValues<EquipmentType>().Select(IconPath.GetEquipTypeIcon),
            .. Enumerable.Range(0, 11).Select(craft => IconPath.getCraftTypeImagePath((CraftType)craft)),
            .. Enum.GetValues<Quality>().Select(quality => IconPath.getEquipmentQualityBG(quality, false)),
            IconPath.getEquipmentQualityBG(Quality.Legendary, true),
            IconPath.CoinFile,
            IconPath.CurrencyFile,
            IconPath.Facial,
            IconPath.Key,
            IconPath.GoldenEgg,
            .. typeof(AudioManager)
                .GetFields()
                .Where(field => field.IsLiteral && field.Name.StartsWith("sound_"))
                .Select(field => (string)field.GetRawConstantValue()!),
            .. Tables()
                .Where(e =>
                    e.ValueKind == JsonValueKind.Object && e.TryGetProperty("BasePower", out _) && e.TryGetProperty("SourceID", out _)
                )
                .Select(e => IconPath.getEquipmentIconPath(e.GetProperty("SourceID").GetInt32(), true)),
        ];
        // Reflection and property names give nothing if something is renamed, and an empty list
        // would pass the next check. This lower bound makes such a loss visible.
        Assert.True(asked.Length > 250);
        Assert.Empty(asked.Where(path => !art.ContainsKey(path)));
    }

    [Fact]
    public void PeopleAreLightAndCanDoAllThatIsAskedOfThem()
    {
        string[] clips = ["idle", "idle02", "walk", "hianim", "hi01", "hi02", "working", "hurt", "win", "lose", "skill", "sit"];
        foreach (
            var item in art.Values.Where(i =>
                i.Path.StartsWith("Assets/Prefabs/NPC/hero_")
                || i.Path.StartsWith("Assets/Prefabs/NPC/town_")
                || i.Path.StartsWith("Assets/Prefabs/Worker/")
            )
        )
        {
            var model = Model.Read(item.Make());
            // Three indices make one triangle.
            Assert.True(model.Indices.Length / 3 is >= 500 and <= 1500, $"{item.Path} has {model.Indices.Length / 3} triangles");
            // Except leaves the clips that the model lacks; further clips are allowed.
            Assert.Empty(clips.Except(model.Clips.Select(clip => clip.Name)));
            // A clip stores one turn for each skeleton entry at each step, so 10 steps with 20
            // entries need 200.
            Assert.All(model.Clips, clip => Assert.Equal(clip.Steps * model.Skeleton.Length, clip.Turns.Length));
        }
    }

    [Fact]
    public void FurnitureStaysWithinTheCellsThatItsRowGivesIt()
    {
        // Rows with the same prefab and size are drawn once. A prefab that occurs with two sizes
        // is checked against both.
        var rows = Tables()
            .Where(e => e.ValueKind == JsonValueKind.Object && e.TryGetProperty("OccupyColumns", out _))
            .Select(e =>
                (
                    Path: e.GetProperty("Prefab").GetString()!,
                    Columns: e.GetProperty("OccupyColumns").GetInt32(),
                    Rows: e.GetProperty("OccupyRows").GetInt32()
                )
            )
            .Distinct()
            .ToList();
        Assert.NotEmpty(rows);
        // Models are drawn in parallel, so Make must bear being called for different items at the
        // same time.
        var wrong = rows.AsParallel()
            .Select(row => (row, Model: Model.Read(art[row.Path].Make())))
            .Where(r =>
            {
                // The model's origin is the corner of its cells, not the middle. A piece of 2
                // columns and 1 row may reach from -0.04 to 2.04 in X and to 1.04 in Z; height is
                // not limited.
                var (low, high, slack) = (r.Model.Min, r.Model.Max, .04f);
                return low.X < -slack || low.Z < -slack || high.X > r.row.Columns + slack || high.Z > r.row.Rows + slack;
            })
            .Select(r => $"{r.row}: {r.Model.Min} to {r.Model.Max}")
            .ToList();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Fact]
    public void EffectsAreHeardAndEndWithoutAClick()
    {
        foreach (var item in art.Values.Where(i => i.Path.StartsWith("Assets/Audios/effect/")))
        {
            var bytes = item.Make();
            // The samples are 16-bit values after a WAV header of 44 bytes, so the index starts at
            // 22 and i * 2 is the byte offset. The cast to int matters: Math.Abs of the smallest
            // short would throw.
            var samples = Enumerable
                .Range(22, (bytes.Length - 44) / 2)
                .Select(i => Math.Abs((int)BitConverter.ToInt16(bytes, i * 2)))
                .ToList();
            Assert.True(bytes.AsSpan().StartsWith("RIFF"u8), item.Path);
            // The loudest sample must be clearly audible yet stay below the 16-bit limit of 32767,
            // so nothing is clipped.
            Assert.InRange(samples.Max(), 4000, 31500);
            // A sound that stops far from zero ends in a click, so the last sample must be almost
            // silent.
            Assert.True(samples[^1] < 40, item.Path);
        }
    }

    [Fact]
    public void TheSameThingIsMadeOfTheSameBytesAgain()
    {
        // Each item is made twice in one run and compared byte by byte, so chance, time or
        // leftover state in the drawing code shows up here.
        foreach (
            string path in new[]
            {
                "Assets/Sprites/EquipmentIcons/11/Small.png",
                "Assets/Prefabs/Furniture/rack_swords_1.prefab",
                "Assets/Audios/effect/sound_coin.wav",
                "Assets/Interface/kit.zip",
            }
        )
            Assert.Equal(art[path].Make(), art[path].Make());
    }
}

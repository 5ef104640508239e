using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Tests.Client.Ui;
using Morvex.Tests.Engine;
using ViduvuVered;

namespace Morvex.Tests.Client;

/// One thing of each kind is missing or damaged: the log says so, something visible stands in for it, and the game goes on.
public sealed class BrokenContentTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("broken").FullName;
    readonly Visit.Screen front = new();

    public BrokenContentTests()
    {
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (folder, folder);
        (string Path, AssetKind Kind)[] damaged =
            [("Assets/damaged.png", AssetKind.Picture), ("Assets/damaged.model", AssetKind.Model), ("Assets/damaged.wav", AssetKind.Sound), ("Assets/damaged.prefab", AssetKind.Template), ("Assets/damaged.mat", AssetKind.Material)];
        byte[] bundle = Bundle.Write(damaged.Select(one => (new AssetEntry(one.Path, one.Kind), "<Group is="u8.ToArray())));
        Directory.CreateDirectory(Path.Combine(folder, "AssetBundles"));
        File.WriteAllBytes(Path.Combine(folder, "AssetBundles", "all"), bundle);
        SimpleManifest.Write(folder, new() { bundles = [new() { name = "all", hash = new('0', 32), crc = Bundle.Checksum(bundle), size = bundle.Length, assets = [.. damaged.Select(one => one.Path)] }] });
        Assert.True(new SceneObject("AssetBundleMgr").Add<AssetBundleMgr>().Init());
        new SceneObject("AudioManager").Add<AudioManager>();
        Template.Parse("_main", """
            <Object is="UIManager">
              <Group name="Canvas" is="Canvas"><Group id="normalRoot" anchor="fill" /><Group id="floatingRoot" anchor="fill" /><Group id="reserveRoot" anchor="fill" /></Group>
            </Object>
            """, _ => null).Make(stage.World.Main);
        Host.Set<Front>(front);
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Load() => Assert.True(SpinWait.SpinUntil(() =>
    {
        stage.World.Frame(0.01f);
        return !AssetBundleMgr.Instance!.Busy;
    }, Patience.Longest));

    [Theory]
    [InlineData("missing.png", "missing")]
    [InlineData("damaged.png", "missing")]
    [InlineData("missing.model", "missing")]
    [InlineData("damaged.model", "missing")]
    [InlineData("missing.prefab", "toast 未知")]
    [InlineData("damaged.prefab", "toast 未知")]
    [InlineData("missing.wav", null)]
    [InlineData("damaged.wav", null)]
    [InlineData("missing.mat", null)]
    [InlineData("damaged.mat", null)]
    public void Something_stands_in_for_what_cannot_be_read(string name, string? seen)
    {
        string path = "Assets/" + name;
        var canvas = UIManager.Instance!.normalRoot;
        var image = new SceneObject("image", canvas, flat: true).Add<Image>();
        switch (Path.GetExtension(name))
        {
            case ".png": SystemUIHelper.UpdateSpriteAsync(image, path); break;
            case ".model": SystemUIHelper.AddModelPath(canvas, path, 1, default); break;
            case ".prefab": UIManager.Instance.OpenWindow<WindowA>(path); break;
            case ".wav": AudioManager.TryPlaySFX(path); break;
            case ".mat": AssetBundleMgr.Instance!.LoadAsset<Material>(path, found => image.Material = found); break;
        }
        Load();
        stage.World.Run(0.5f);
        Assert.Equal(seen, image.Sprite?.Name ?? canvas.GetBelow<ModelView>()?.Model?.Name ?? front.Seen.SingleOrDefault());
        Assert.Contains(path, stage.Complaints.First());
        Assert.InRange(stage.Complaints.Count, 1, 2);           // the cause, and what it leads to
    }

    [Fact]
    public void A_template_shows_what_it_lacks()
    {
        var made = Template.Parse("page", """<Group><Image sprite="Assets/missing.png" size="10 10" /><Object is="ModelView" Model="Assets/missing.model" /></Group>""", _ => null).Make(UIManager.Instance!.normalRoot);
        Assert.Equal(("missing", "missing"), (made.GetBelow<Image>()!.Sprite!.Name, made.GetBelow<ModelView>()!.Model!.Name));
        Assert.Equal(2, stage.Complaints.Count);
    }

    [Fact]
    public void A_damaged_font_leaves_the_others()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Resources"));
        File.WriteAllText(Path.Combine(folder, "Resources", "damaged.ttf"), "no font");
        var text = new SceneObject("text", UIManager.Instance!.normalRoot, flat: true).Add<Text>();
        text.Value = "Word 字";
        Assert.True(text.PreferredSize.X > 0);
        Assert.Equal("'damaged.ttf' is no font.", Assert.Single(stage.Complaints));
    }
}

using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

/// <summary>When an asset is missing or damaged, the log says so, something visible replaces it and the game goes on.</summary>
public sealed class BrokenContentTests : IDisposable
{
    readonly Stage stage = new();
    readonly SmallContent content;
    readonly Visit.Screen ui = new();

    public BrokenContentTests()
    {
        content = new(
            new[]
            {
                ("png", AssetKind.Picture),
                ("model", AssetKind.Model),
                ("wav", AssetKind.Sound),
                ("prefab", AssetKind.Template),
                ("mat", AssetKind.Material),
            }.Select(one => ($"Assets/damaged.{one.Item1}", one.Item2, "<Group is="))
        );
        new SceneObject("AudioManager").Add<AudioManager>();
        Host.Set<ClientUi>(ui);
    }

    public void Dispose()
    {
        stage.Dispose();
        content.Dispose();
    }

    [Theory]
    [InlineData("missing.png", null)]
    [InlineData("damaged.png", "missing")]
    [InlineData("missing.model", null)]
    [InlineData("damaged.model", "missing")]
    [InlineData("missing.prefab", "toast 未知")]
    [InlineData("damaged.prefab", "toast 未知")]
    [InlineData("missing.wav", null)]
    [InlineData("damaged.wav", null)]
    [InlineData("missing.mat", null)]
    [InlineData("damaged.mat", null)]
    public void SomethingStandsInForWhatCannotBeRead(string name, string? seen)
    {
        string path = "Assets/" + name;
        var canvas = UIManager.Instance!.normalRoot;
        var image = new SceneObject("image", canvas, flat: true).Add<Image>();
        switch (Path.GetExtension(name))
        {
            case ".png":
                SystemUIHelper.UpdateSpriteAsync(image, path);
                break;
            case ".model":
                SystemUIHelper.AddModelPath(canvas, path, 1, default);
                break;
            case ".prefab":
                UIManager.Instance.OpenWindow<WindowA>(path);
                break;
            case ".wav":
                AudioManager.TryPlaySFX(path);
                break;
            case ".mat":
                AssetBundleMgr.Instance!.LoadAsset<Material>(path, found => image.Material = found);
                break;
        }
        SmallContent.Load();
        stage.World.Run(0.5f);
        Assert.Equal(seen, image.Sprite?.Name ?? canvas.GetBelow<ModelView>()?.Model?.Name ?? ui.Seen.SingleOrDefault());
        Assert.Contains(path, stage.Complaints.First());
        Assert.InRange(stage.Complaints.Count, 1, 2); // the cause, and what it leads to
    }

    [Fact]
    public void ATemplateShowsWhatItLacks()
    {
        var made = Template
            .Parse(
                "page",
                """<Group><Image sprite="Assets/missing.png" size="10 10" /><Object is="ModelView" Model="Assets/missing.model" /></Group>""",
                _ => null
            )
            .Make(UIManager.Instance!.normalRoot);
        Assert.Equal(("missing", "missing"), (made.GetBelow<Image>()!.Sprite!.Name, made.GetBelow<ModelView>()!.Model!.Name));
        Assert.Equal(2, stage.Complaints.Count);
    }

    [Fact]
    public void ADamagedFontLeavesTheOthers()
    {
        Directory.CreateDirectory(Path.Combine(content.Folder, "Resources"));
        File.WriteAllText(Path.Combine(content.Folder, "Resources", "damaged.ttf"), "no font");
        var text = new SceneObject("text", UIManager.Instance!.normalRoot, flat: true).Add<Text>();
        text.Value = "Word 字";
        Assert.True(text.PreferredSize.X > 0);
        Assert.Equal("'damaged.ttf' is no font.", Assert.Single(stage.Complaints));
    }
}

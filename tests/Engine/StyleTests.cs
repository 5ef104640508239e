using System.Text;

namespace Morvex.Tests.Engine;

public sealed class StyleTests : IDisposable
{
    const string Said = """
        { "colors": { "ink": "#000000", "cream": "#FF8000" },
          "styles": {
            "text": { "size": 17, "color": "cream" }, "text.label": { "font": "title", "size": 20, "outline": 2 },
            "button": { "sprite": "button.plum.*", "pad": [16, 1, 18, 6], "text": "text.label" }, "button.danger": { "sprite": "button.red.*" } } }
        """;

    static Kit.Piece Piece(string name, float bleed = 0, params float[] slice) =>
        new(name, new(20, 20, new byte[20 * 20 * 4]), slice, bleed);

    readonly Desk desk = new();

    public StyleTests() =>
        Styles.Instance.Load(
            desk.World.Renderer,
            Encoding.UTF8.GetBytes(Said),
            Kit.Write(
                2,
                [Piece("button.plum.normal", 1, 1, 2, 3, 4), Piece("button.red.normal"), Piece("button.red.down"), Piece("icon.coin")]
            )
        );

    public void Dispose() => desk.Dispose();

    [Theory]
    [InlineData("button", Look.Normal, "button.plum.normal")]
    [InlineData("button.unknown.kind", Look.Hover, "button.plum.normal")]
    [InlineData("button.danger", Look.Down, "button.red.down")]
    [InlineData("button.danger.small", Look.Off, "button.red.normal")]
    [InlineData("icon.coin", Look.Normal, "icon.coin")]
    public void AStyleTakesWhatItDoesNotSayFromTheShorterName(string style, Look look, string sprite)
    {
        Assert.Equal(sprite, Styles.Instance.Find(style).Sprite(look)?.Name);
        Assert.Empty(desk.Stage.Complaints);
    }

    [Fact]
    public void LabelsGetTheStyleOfTheirBoxOnceAndKeepWhatCodeHasSetSince()
    {
        var box = desk.Plain("button", 0, 0, 100, 50);
        var label = desk.Plain("label", 0, 0, 0, 0, box).Add<Text>();
        label.Rect.Fill();
        var own = desk.Plain("own", 0, 0, 50, 20, box).Add<Text>();
        Styles.Instance.Apply(own.Object, "text");
        Styles.Instance.Apply(box, "button.danger");
        Assert.Equal(("title", 20f, 2f, 17f), (label.Font, label.Size, label.Outline, own.Size));
        Assert.Equal(new(100 - 16 - 18, 50 - 1 - 6), label.Rect.Size);

        label.Color = Color.Black;
        Styles.Instance.Apply(box, "button.danger", Look.Down);
        Assert.Equal(("button.red.down", Color.Black), (box.Get<Image>()!.Sprite!.Name, label.Color));
    }

    [Fact]
    public void AnUnknownStyleIsNamedInTheLogAndShowsNothing()
    {
        Styles.Instance.Apply(desk.Plain("box", 0, 0, 10, 10), "nonsense");
        Assert.Contains("nonsense", Assert.Single(desk.Stage.Complaints));
    }
}

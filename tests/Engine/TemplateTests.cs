using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class PageBoard : Component
{
    public Text title;
    public List<SceneObject> rows = [];
    public Button? close;
    public int pages;

    [NotCopied]
    public int Page;

    [NotCopied]
    public string? Typed;

    public void ShowPage(int page) => Page = page;

    public void Next() => Page++;

    public void Write(string text) => Typed = text;
}

public sealed class TemplateTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static Template Parse(string xml, bool thorough = false, string? other = null) =>
        Template.Parse("window.xml", xml, path => path == "part.xml" ? other : null, thorough);

    [Fact]
    public void AGridInAScrollViewCanBeScrolledToItsLastRow()
    {
        var made = Parse(
                """
                <Scroll size="100 100"><Grid cell="50 50" columns="2"><Group /><Group /><Group /><Group /><Group /><Group /></Grid></Scroll>
                """
            )
            .Make(stage.World.Main);
        Layouts.Now(made);
        Assert.Equal(50, made.Get<ScrollView>()!.Range.Y, 1f);
    }

    [Fact]
    public void ATemplateFillsFieldsAndBindsOperations()
    {
        var made = Parse(
                """
                <Group is="PageBoard" pages="3" size="200 100">
                  <Text id="title" value="Hello" color="#FF0000" />
                  <Group><Group id="rows[]" name="first" /><Group id="rows[]" /></Group>
                  <Button id="close" click="Next" />
                  <Button name="two" click="ShowPage(2)" anchor="bottom right" at="-5 5" pivot="1 0" />
                  <Input name="field" change="Write" />
                </Group>
                """
            )
            .Make(stage.World.Main);
        var board = made.Get<PageBoard>()!;
        Assert.Equal(("Hello", new Color(1, 0, 0), 3), (board.title.Value, board.title.Color, board.pages));
        Assert.Equal(["first", "rows"], board.rows.Select(r => r.Name));
        board.close!.OnPointerClick(null);
        Assert.Equal(1, board.Page);
        made.Find("two")!.Get<Button>()!.OnPointerClick(null);
        Assert.Equal(2, board.Page);
        made.Find("field")!.Get<TextInput>()!.Changed.Raise("abc");
        Assert.Equal("abc", board.Typed);
        Assert.Equal(
            new Vector2(95, -45),
            new Vector2(made.Find("two")!.Transform.LocalPosition.X, made.Find("two")!.Transform.LocalPosition.Y)
        );

        // a copy is bound to its own board
        var copy = made.Clone();
        copy.Get<PageBoard>()!.close!.OnPointerClick(null);
        Assert.Equal((1, 2), (copy.Get<PageBoard>()!.Page, board.Page));
        Assert.Equal("", string.Join('\n', stage.Complaints));
    }

    [Theory]
    [InlineData("<Group is=\"Bord\"/>", "component 'Bord'")]
    [InlineData("<Grup/>", "element 'Grup'")]
    [InlineData("<Group is=\"PageBoard\"/>", "Nobody fills 'title'")]
    [InlineData("<Group is=\"PageBoard\"><Group id=\"title\"/></Group>", "wants a Text")]
    [InlineData("<Group is=\"PageBoard\"><Text id=\"title\"/><Button click=\"Sell\"/></Group>", "operation 'Sell'")]
    [InlineData("<Group is=\"PageBoard\"><Text id=\"title\"/><Button click=\"Next(1)\"/></Group>", "operation 'Next(1)'")]
    [InlineData("<Text colour=\"#FF0000\"/>", "has 'colour'")]
    [InlineData("<Text size=\"12\"/>", "two numbers")]
    [InlineData("<Text wrap=\"maybe\"/>", "is no Boolean")]
    [InlineData("<Group><use src=\"nowhere.xml\"/></Group>", "no template 'nowhere.xml'")]
    [InlineData("<Group><Text></Group>", "(1)")]
    public void EveryMistakeIsReportedWithItsPlace(string xml, string complaint)
    {
        var problem = Assert.Single(Parse(xml, thorough: true).Problems);
        Assert.Contains(complaint, problem.ToString());
        Assert.StartsWith("window.xml(1)", problem.ToString());
    }

    [Fact]
    public void AnotherTemplateIsUsedWithChanges()
    {
        const string part = "<Group name=\"part\"><Text name=\"label\" value=\"plain\"/></Group>";
        var made = Parse("<Group><use src=\"part.xml\" name=\"mine\" at=\"1 2\"><Group name=\"more\"/></use></Group>", other: part)
            .Make(stage.World.Main);
        Assert.Equal(["label", "more"], made.Find("mine")!.Children.Select(c => c.Name));
        Assert.Contains(
            "uses itself",
            Assert.Single(Parse("<use src=\"part.xml\"/>", other: "<Group><use src=\"part.xml\"/></Group>").Problems).Text
        );
        Assert.Equal("part.xml", Assert.Single(Parse("<use src=\"part.xml\"/>", other: "<Group>\n<Grup/></Group>").Problems).File);
    }
}

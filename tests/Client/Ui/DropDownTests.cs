namespace Morvex.Tests.Client;

public sealed class DropDownTests(SampleStage stage) : IClassFixture<SampleStage>
{
    MyDropDown Open()
    {
        Sample.Find("Controls")!.Open();
        stage.Settle(0.5f);
        return UIManager.TryGetWindow<ControlBoard>()!.sort;
    }

    [Fact]
    public void TheListTellsOfEachNewChoiceOnce()
    {
        using var entered = stage.Enter();
        var list = Open();
        int told = 0;
        list.OptionsText_Tag = ["Sample_SortName"]; // where there is a text key, it replaces the plain text
        list.AddOptions(["one", "two", "three"], () => told++);
        Assert.Equal(-1, list.Value);
        Assert.Equal(["Name", "two", "three"], Enumerable.Range(0, 3).Select(list.tagwords));
        stage.Hand.Click(list.CurrentOption.Object.Parent!);
        Assert.True(list.Opened);
        Assert.Equal(3 * 40 + 2 * 4, list.SRView.Size.Y);
        foreach (int press in new[] { 1, 1 }) // the same again only closes it
        {
            if (!list.Opened)
                list.OpenList();
            stage.World.Run(0.1f, 0.1f);
            stage.Hand.Click(list.SRView.Object.GetAllBelow<MyDropDownItem>()[press].Object);
            Assert.Equal((1, 1, false), (list.Value, told, list.Opened));
        }
        Assert.Equal("two", list.CurrentOption.Value);
    }

    [Theory]
    [InlineData(2, "Name")]
    [InlineData(9, "Name")]
    [InlineData(-1, "Newest first")]
    public void AnOldChoiceIsKeptWithinTheOptions(int saved, string shown)
    {
        using var entered = stage.Enter();
        var list = Open();
        list.FakeInitIt(() => Assert.Fail("nobody chose"), saved);
        Assert.Equal(shown, list.CurrentOption.Value);
    }

    [Fact]
    public void APressBesideTheListClosesIt()
    {
        using var entered = stage.Enter();
        var list = Open();
        list.OpenList();
        stage.Hand.Click("ControlBoard/hold");
        Assert.False(list.Opened || list.SRView.Object.Active);
        list.OpenList();
        UIManager.TryCloseWindow<ControlBoard>();
        Assert.Same(list, Open());
        Assert.False(list.Opened);
    }
}

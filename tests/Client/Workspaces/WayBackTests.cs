using Morvex.Engine;

namespace Morvex.Tests.Client;

public sealed class WayBackTests(SampleStage stage) : IClassFixture<SampleStage>
{
    void PressEscape()
    {
        new SceneObject("Keys").Add<QuitGame>();
        stage.Hand.Press(Key.Escape);
        stage.Settle();
    }

    [Fact]
    public void EscapeEndsTheShowAndStaysInTheWorkspace()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("BenchImproved")!);
        PressEscape();
        Assert.False(WindowWorkspace.GetInstance()?.UpgradeFinishEffect.Active);
    }

    [Fact]
    public void EscapeClosesAnOpenListBeforeItsWindow()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ProductList")!);
        NewWindowProductList.GetInstance()!.SortItem.OpenList();
        PressEscape();
        Assert.False(NewWindowProductList.GetInstance()?.SortItem.Opened);
    }
}

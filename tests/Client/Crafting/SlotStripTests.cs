namespace Morvex.Tests.Client;

public sealed class SlotStripTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void A_strip_that_is_closed_while_it_slides_in_does_not_arrive()
    {
        using var entered = stage.Enter();
        PanelContinueProduct.Open("test", forceopen: true);
        stage.Settle();
        var strip = PanelContinueProduct.GetInstance()!;
        strip.OpenListAuto();
        PanelContinueProduct.Close("test");
        stage.Settle();
        Assert.False(strip.opened);
        SampleStage.None(stage.Complaints);
    }
}

namespace Morvex.Tests.Client;

public sealed class SlotStripTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void AStripThatIsClosedWhileItSlidesInDoesNotArrive()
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

    [Fact]
    public void ItStaysUntilThePlayerHasCollectedWhatIsFinished()
    {
        using var entered = stage.Enter();
        var slot = Me.GetAllProductSlots[0];
        (slot.EquipmentDataID, slot.CompletionTime) = (11, SystemClock.UtcNow);
        PanelContinueProduct.Open("test", forceopen: true);
        stage.Settle();
        PanelContinueProduct.GetInstance()!.Appear();
        stage.World.Run(8, 0.1f);
        Assert.True(PanelContinueProduct.GetInstance()!.opened);
        slot.EquipmentDataID = 0;
        stage.World.Run(7, 0.1f);
        Assert.False(PanelContinueProduct.GetInstance()!.opened);
        PanelContinueProduct.Close("test");
    }

    [Fact]
    public void ItKeepsToTheEdgeOfAWindowThatGetsWider()
    {
        using var entered = stage.Enter();
        var screen = (NullRenderer)stage.World.Renderer;
        PanelContinueProduct.Open("test", forceopen: true);
        stage.Settle();
        float before = FromTheEdge();
        screen.Resize(1624, 750);
        stage.Settle();
        float after = FromTheEdge();
        screen.Resize(1334, 750);
        PanelContinueProduct.Close("test");
        Assert.Equal(before, after, 0.5f);

        float FromTheEdge()
        {
            var handle = PanelContinueProduct.GetInstance()!.OpenBtn.Rect;
            return screen.Width - handle.ToPixels(handle.Box.Max).X;
        }
    }
}

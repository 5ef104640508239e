namespace Morvex.Tests.Client;

/// <summary>A button that repeats its step while it's held must not do another one when it's released.</summary>
public sealed class HeldButtonTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1.7f, 2)]
    [InlineData(2.2f, 4)]
    public void LettingGoIsNoFurtherStep(float seconds, int chosen)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("DecorationSplit")!);
        var row = ConfigCache.DecorationSource.First(row => row.SplitPrice > 0);
        for (int i = 0; i < 20; i++)
            Me.AddDecoration(row, GainSource.LotteryGain);
        var panel = UIManager.TryGetWindow<PanelDoSplit>()!;
        panel.InitPanel(row);
        stage.Hand.Hold("UBtn", seconds);
        Assert.Equal($"{chosen}", panel.ToDeleteCount.Value);
    }
}

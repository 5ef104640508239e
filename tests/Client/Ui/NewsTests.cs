using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Client;

public sealed class NewsTests(SampleStage stage) : IClassFixture<SampleStage>
{
    void Pass(float seconds)
    {
        for (float t = 0; t < seconds; t += 0.5f)
        {
            DeviceClock.Instance.Offset += TimeSpan.FromSeconds(0.5);
            stage.World.Run(0.5f, 1 / 15f);
        }
    }

    [Fact]
    public void The_same_news_comes_a_second_time()
    {
        using var entered = stage.Enter();
        UIManager.Instance!.ClearCachedWindowInst();
        for (int i = 0; i < 2; i++)
        {
            PanelAlart.CreateAlart("a quest is done");
            stage.Settle(1);
            Assert.True(UIManager.TryGetWindow<PanelAlart>() is { MainItem.Object.Active: true }, $"{i}");
            Pass(330);
            Assert.Null(UIManager.TryGetWindow<PanelAlart>());
        }
    }
}

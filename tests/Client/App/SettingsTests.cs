using Morvex.Engine;

namespace Morvex.Tests.Client;

public sealed class SettingsTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void ThePaintedLookStaysAndSaysWhy()
    {
        using var entered = stage.Enter();
        bool before = LocalPlayer.DrawON;
        KeeperPage.OpenToSettings();
        stage.Settle(1);
        stage.Hand.Click("DrawSwBtn/Main");
        stage.Settle(0.3f);
        var toasts = WindowFloatup.Instance!.Object.Children.Where(toast => toast.Active);
        Assert.Equal([Front.Text("HaveNotDesigned")], toasts.Select(toast => toast.GetBelow<Text>()!.Value));
        Assert.Equal(before, LocalPlayer.DrawON);
    }
}

using Morvex.Engine;

namespace Morvex.Tests.Client;

/// Escape opened the rules, and the next one led back.
public sealed class MinorsPageEscapeTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory]
    [InlineData("PaymentTooHigh", 1)]
    [InlineData("IdentityNumber", 2)] // "later" shows the rules first
    public void Escape_leads_out_of_the_page_about_minors(string sample, int presses)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        new SceneObject("quit", stage.World.Main).Add<QuitGame>();
        stage.Settle(1);
        for (int i = 0; i < presses; i++)
        {
            stage.Hand.Press(Key.Escape);
            stage.Settle(1);
        }
        Assert.Null(UIManager.TryGetWindow<PanelAdultSystem>());
    }
}

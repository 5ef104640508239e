namespace Morvex.Tests.Client;

/// <summary>Escape closes what is on top, and nothing below it.</summary>
public sealed class EscapeTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// <summary>Opens every question, help page and list that a window keeps hidden until it's needed, and presses Escape. The window must stay open.</summary>
    [Fact]
    public void TheWindowBelowASheetStays()
    {
        using var entered = stage.Enter();
        HashSet<string> tried = [];
        List<string> faults = [];
        foreach (var sample in Sample.All)
        {
            stage.Clear();
            stage.Open(sample);
            new SceneObject("Keys").Add<QuitGame>();
            if (UIManager.Instance!.TopWindow is not { WindowInst: { } window } top || !tried.Add(top.Template))
                continue;
            foreach (var sheet in window.GetAllBelow<Graphic>(inactiveToo: true).Where(part => IsHiddenSheet(part, window)).ToArray())
            {
                if (sheet.Gone)
                    continue;
                sheet.Object.Active = true;
                stage.Settle(0.2f);
                if (!sheet.Object.ActiveInTree)
                    continue; // closed itself, because it has nothing to show
                stage.Device.Press(Key.Escape);
                stage.Settle(0.5f);
                if (UIManager.Instance.TopWindow != top)
                {
                    faults.Add($"{top.Type.Name}: Escape closes it below {sheet.Object.Name}.");
                    break;
                }
                sheet.Object.Active = false;
            }
        }
        SampleStage.None(faults);
    }

    /// <summary>A question such as "Finish this now?" closes when the item is ready, just as the player presses Escape for it.</summary>
    [Theory]
    [InlineData(2, false), InlineData(4, true)]
    public void WhoseWindowHasJustGoneDoesNotWantToLeaveTheGame(float later, bool asks)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        new SceneObject("Keys").Add<QuitGame>();
        SystemUIHelper.CreateCostGemConfirm(1, "", null, null, null);
        stage.Settle();
        UIManager.TryCloseWindow<UseGemConfirm>();
        stage.World.Run(later);
        stage.Hand.Press(Key.Escape);
        stage.Settle(0.5f);
        Assert.Equal(asks, UIManager.TryGetWindow<WindowWarning>() != null);
    }

    /// <summary>In the shop, Escape asks whether to quit. A click already meant for the shop must not answer that.</summary>
    [Fact]
    public void AClickOnItsWayAnswersNoQuestion()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        new SceneObject("Keys").Add<QuitGame>();
        foreach (float pause in (float[])[1, 0]) // the first time, the question has to load
        {
            stage.Settle(4);
            stage.Hand.Press(Key.Escape);
            stage.World.Run(pause);
            stage.Hand.Press(Key.Escape);
            Assert.Null(UIManager.TryGetWindow<WindowWarning>()); // the second press takes the question back
        }
        stage.Settle(4);
        stage.Hand.Press(Key.Escape);
        stage.World.Run(0.1f);
        stage.Hand.MoveTo("QuitQuestion/Tp2_Button2");
        stage.Hand.ClickHere();
        Assert.NotNull(UIManager.TryGetWindow<WindowWarning>());
    }

    /// <summary>In the form, Escape means "Later", which shows the rules first.</summary>
    [Theory]
    [InlineData("PaymentTooHigh", 1), InlineData("IdentityNumber", 2)]
    public void EscapeLeadsOutOfThePageAboutMinors(string sample, int presses)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        new SceneObject("Keys").Add<QuitGame>();
        for (int i = 0; i < presses; i++)
        {
            Assert.NotNull(UIManager.TryGetWindow<PanelAdultSystem>());
            stage.Hand.Press(Key.Escape);
            stage.Settle(1);
        }
        Assert.Null(UIManager.TryGetWindow<PanelAdultSystem>());
    }

    static bool IsHiddenSheet(Graphic part, SceneObject window) =>
        !part.Object.Active && part.Object.Parent!.ActiveInTree && part.Touchable && part.Rect.Size == window.Rect.Size;
}

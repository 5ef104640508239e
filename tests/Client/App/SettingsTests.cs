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
        Assert.Equal([ClientUi.Text("HaveNotDesigned")], toasts.Select(toast => toast.GetBelow<Text>()!.Value));
        Assert.Equal(before, LocalPlayer.DrawON);
    }

    [Fact]
    public void F11AndTheSwitchForTheFullScreenAreOne()
    {
        using var entered = stage.Enter();
        KeeperPage.OpenToSettings();
        stage.Settle(1);
        var button = UIManager.TryGetWindow<KeeperPage>()!._SettingGroup.FullScreenSwBtn!;
        stage.Device.Press(Key.F11);
        stage.Settle(0.3f);
        Assert.Equal((true, true), (LocalPlayer.isFullScreen, button.isOn));
        button.PressSwitcher();
        Assert.Equal((false, false), (LocalPlayer.isFullScreen, button.isOn));
    }

    [Fact]
    public void HoldingF11SwitchesToFullScreenOnlyOnce()
    {
        using var entered = stage.Enter();
        bool before = LocalPlayer.isFullScreen;
        for (int repeat = 0; repeat < 3; repeat++)
        {
            stage.Device.Hold(Key.F11);
            stage.Settle(0.1f);
        }
        stage.Device.Press(Key.F11);
        stage.Settle(0.1f);
        Assert.NotEqual(before, LocalPlayer.isFullScreen);
        FullScreen.Toggle();
    }

    [Fact]
    public void WorkersWhoWereSentAwayGoAlsoWhenTheLanguageChangesBeforeThePageCloses()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("WorkersAtWork")!);
        Assert.NotEmpty(Workers());
        KeeperPage.OpenToSettings();
        stage.Settle(1);
        UIManager.TryGetWindow<KeeperPage>()!._SettingGroup.WorkerSwBtn.PressSwitcher();
        LanguageSelector.Use(2);
        KeeperPage.Close();
        stage.Settle();
        Assert.Empty(Workers());
        LocalPlayer.WorkerON = true; // restored, because the device remembers it

        List<CraftWorker> Workers() => stage.World.Scenes.SelectMany(scene => scene.GetAllBelow<CraftWorker>()).ToList();
    }
}

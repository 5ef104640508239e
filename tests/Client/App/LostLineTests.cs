namespace Morvex.Tests.Client;

public sealed class LostLineTests(SampleStage stage) : IClassFixture<SampleStage>
{
    void Until(Func<bool> condition, string what) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    stage.World.Frame(0.05f);
                    return condition();
                },
                Patience.Longest
            ),
            what + " did not come: " + string.Join(" | ", stage.Complaints)
        );

    /// <summary>
    /// Nothing reacts to a lost connection behind the loading screen. The shop has to notice it, or everything the player does there
    /// is lost.
    /// </summary>
    [Fact]
    public void ALineThatBreaksBehindTheCurtainIsNoticedInTheShop()
    {
        using var entered = stage.Enter();
        using var gone = new DeadPort();
        (Gamer.LastServerIP, Gamer.LastServerPort) = ("127.0.0.1", gone.Port);
        Gamer.AddDefaultDelegates();
        LocalPlayer.UserID = 1;
        Me.Name = "Ann";
        GameController.Instance.ChangeToShopScene();
        Expect("Warning_NetworkError");
        Assert.True(UIManager.Instance!.IsAsked(typeof(WindowWaiting)));
        Expect("linkservererror"); // reconnecting fails, too
        Until(
            () =>
                UIManager.TryGetWindow<WindowLogin>() is { _panelLogin.Object.Active: true }
                && UIManager.TryGetWindow<PanelLoading>() == null,
            "the login"
        );
        Assert.DoesNotContain(stage.World.Scenes, scene => scene.Name == GameController.ShopScene);
    }

    [Fact]
    public void WhoIsKickedWhileAQuestionStandsHearsOfIt()
    {
        using var entered = stage.Enter();
        Host.Set<ClientUi>(new GameUi());
        WindowWarning.Open("Sell it?", "", true);
        stage.Settle(0.5f);
        var routes = new Routes();
        routes[SCMsgID.RepeatLogin](NetMessages.RepeatLogin.Pack());
        stage.Settle(0.5f);
        var shown = UIManager.TryGetWindow<WindowWarning>()!.MainInfo;
        Assert.Equal(Words("LoginError_kickedDown"), shown.Value);
        Assert.Null(TextFit.Misfit(shown));
    }

    void Expect(string key)
    {
        Until(() => UIManager.TryGetWindow<WindowWarning>()?.MainInfo.Value == Words(key), key);
        Pointer.Click(UIManager.TryGetWindow<WindowWarning>()!.Tp1_Button.Object);
    }
}

using JsonStructs;

namespace Morvex.Tests.Client;

public sealed class LoginTests : IDisposable
{
    readonly Road road = new();

    public void Dispose() => road.Dispose();

    static WindowWarning? Warning => UIManager.TryGetWindow<WindowWarning>();

    string Read()
    {
        road.Until(() => Warning != null, "a dialog");
        return (Warning!.ShortText.Active ? Warning.MainInfo : Warning.LongText).Value;
    }

    void Close()
    {
        Pointer.Click(Warning!.Tp1_Button.Object);
        road.World.Run(0.2f);
    }

    [Fact]
    public void EveryRefusalLeadsBackToTheForm()
    {
        road.Start();
        road.ReachLogin();
        LoginReturnInfo banned = new()
        {
            id = 1,
            forbid_endtime = SystemClock.UtcNow.AddDays(1).Ticks,
            password_wrong = true,
        };
        foreach (
            var (answer, key) in new (LoginReturnInfo?, string)[]
            {
                (null, "Warning_ServerConnectingError"),
                (banned, "Warning_AccountForbidden"),
                (new() { account_not_exist = true, password_wrong = true }, "Warning_AccountNotExist"),
                (new() { password_wrong = true }, "Warning_WrongPassword"),
                (new() { id = 1 }, "Warning_ServerlistEmpty"),
            }
        )
        {
            MainScene.Instance!.OnLoginResult(answer);
            Assert.Equal(Words(key), Read());
            Close();
            road.ReachLogin();
        }
    }

    [Theory]
    [InlineData(false, "Ann")]
    [InlineData(true, "")]
    public void TheDeviceKeepsTheNameThatGotInAndNoPassword(bool refused, string kept)
    {
        road.Start();
        road.ReachLogin();
        var answer = new LoginReturnInfo
        {
            id = 7,
            password_wrong = refused,
            serverlist = [new() { ID = "1", Name = "One" }],
        };
        road.Server.Reply = (_, _) => System.Text.Json.JsonSerializer.Serialize(answer);
        var window = UIManager.TryGetWindow<WindowLogin>()!;
        var form = window._panelLogin;
        (form.Input_UserName.Value, form.Input_Password.Value) = ("Ann", "a secret");
        form.BtnClick_Login();
        road.Until(() => Warning != null || window._panelServerList.Object.Active, "the verdict");
        window.openLogin();
        Assert.Equal(("Ann", "", kept), (form.Input_UserName.Value, form.Input_Password.Value, LocalPlayer.LastAccountName));
    }

    [Fact]
    public void AServerThatIsClosedOrGoneLeavesTheListStanding()
    {
        road.Start();
        road.ReachLogin();
        using var gone = new DeadPort();
        var account = new LoginReturnInfo
        {
            id = 7,
            token = "token",
            serverlist =
            [
                new()
                {
                    ID = "b",
                    Name = "Later",
                    DisplayOrder = 3,
                    Status = ServerStatus.Open,
                    IP = "127.0.0.1",
                    Port = gone.Port,
                    Language = ClientServerInfo.PlayersLanguage,
                },
                new()
                {
                    ID = "a",
                    Name = "First",
                    DisplayOrder = 1,
                    Status = ServerStatus.Close,
                },
            ],
        };
        MainScene.Instance!.OnLoginResult(account);
        var list = UIManager.TryGetWindow<WindowLogin>()!._panelServerList;
        Assert.Equal(("First", 0), (list._dropdownServerList.CurrentOption.Value, list._dropdownServerList.Value));

        list.OnClickBtnEnter();
        Assert.Equal(Words("Warning_SeverUnderMaintenance"), Read());
        Close();
        Assert.Equal("", LocalPlayer.LastSelectedServerID);

        list._dropdownServerList.SetSelect(1);
        list.OnClickBtnEnter();
        Assert.Equal(Words("linkservererror"), Read());
        Close();
        Assert.True(list.Object.Active);
        Assert.Null(UIManager.TryGetWindow<PanelLoading>());
        Assert.Equal(("b", gone.Port, 0), (LocalPlayer.LastSelectedServerID, Gamer.LastServerPort, GlobalVar.LanguageIndex));
    }

    /// <summary>Connected, but the server never says whether the player may come in.</summary>
    [Fact]
    public void AServerThatFallsSilentOpensTheCurtainAgain()
    {
        road.Start();
        road.ReachLogin();
        using var mute = new Puppet();
        MainScene.Instance!.OnLoginResult(
            new()
            {
                id = 7,
                token = "token",
                serverlist =
                [
                    new()
                    {
                        ID = "b",
                        Name = "Mute",
                        Status = ServerStatus.Open,
                        IP = "127.0.0.1",
                        Port = mute.Port,
                    },
                ],
            }
        );
        UIManager.TryGetWindow<WindowLogin>()!._panelServerList.OnClickBtnEnter();
        Assert.Equal(Words("linkservererror"), Read());
        road.Until(() => UIManager.TryGetWindow<PanelLoading>() == null, "the end of the curtain");
    }

    [Fact]
    public void TheNoticesCanBeReadAgainAndAgain()
    {
        road.Start();
        road.ReachLogin();
        MainScene.Instance!.OnLoginResult(
            new()
            {
                id = 7,
                notices = [new() { ID = 1 }],
                serverlist = [new() { ID = "a", Status = ServerStatus.Close }],
            }
        );
        var list = UIManager.TryGetWindow<WindowLogin>()!._panelServerList;
        for (int i = 0; i < 2; i++)
        {
            list.OnClickBtnNotice();
            road.Until(() => UIManager.TryGetWindow<PanelNotice>() != null, "the board");
            UIManager.TryCloseWindow<PanelNotice>();
        }
        list.OnClickBtnEnter();
        Assert.Equal(Words("Warning_SeverUnderMaintenance"), Read());
    }

    [Fact]
    public void APublishersBuildShowsItsOwnLoginInsteadOfTheForm()
    {
        var activity = new BridgeTests.Activity();
        Host.Set<IAndroid>(activity);
        MorvexConfig.Active!.authorizeType = "vantaro";
        road.Start();
        road.Until(() => activity.Calls.Contains("login"), "the publisher's login");
        Assert.False(UIManager.TryGetWindow<WindowLogin>()!._panelLogin.Object.Active);
    }

    [Fact]
    public void OfSeveralSwitchesTheLastCounts()
    {
        road.Start();
        road.ReachLogin();
        var control = GameController.Instance;
        control.ChangeToLoginScene();
        control.ChangeToLoginScene();
        control.ChangeToLoginScene();
        road.Until(() => UIManager.TryGetWindow<PanelLoading>() == null && UIManager.TryGetWindow<WindowLogin>() != null, "the login");
        Assert.Single(road.World.Scenes, scene => scene.Name == GameController.LoginScene);
        Assert.Single(road.World.FindAll<MainScene>());
    }

    [Fact]
    public void EscapeLeadsBackToTheLoginAndThenAsksOnceWhetherToLeave()
    {
        road.Start();
        road.ReachLogin();
        var login = UIManager.TryGetWindow<WindowLogin>()!;
        login.openRegister();
        road.Device.Press(Key.Escape);
        road.World.Run(1.2f);
        Assert.Equal((true, null), (login._panelLogin.Object.Active, Warning));
        road.Device.Press(Key.Escape);
        Assert.Equal(Words("QuitConfirm"), Read());
        road.World.Run(0.3f);
        road.Device.Press(Key.Escape);
        road.Until(() => Warning == null, "the end of the question");
        road.World.Run(1.2f);
        road.Device.Press(Key.Escape);
        Read();
        Pointer.Click(Warning!.Tp2_Button2.Object);
        Assert.True(Platform.Instance.Quitting);
    }

    [Fact]
    public void ANameOfNothingButSpacesIsAskedForAgain()
    {
        road.Start();
        road.ReachLogin();
        var login = UIManager.TryGetWindow<WindowLogin>()!;
        login.openRegister();
        (login._panelRegister.Input_UserName.Value, login._panelRegister.Input_Password.Value) = ("  ", "secret");
        login._panelRegister.BtnClick_Register();
        Assert.Equal(Words("register_emptypname"), Read());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TwoQuickEntersAskTheServiceOnce(bool registers)
    {
        road.Start();
        road.ReachLogin();
        var login = UIManager.TryGetWindow<WindowLogin>()!;
        if (registers)
            login.openRegister();
        AccountForm form = registers ? login._panelRegister : login._panelLogin;
        (form.Input_UserName.Value, form.Input_Password.Value) = ("Ann", "secret");
        login._panelRegister.Input_InvitationCode.Value = "code";
        form.Input_Password.Focus();
        int asked = 0;
        road.Server.Reply = (_, _) =>
        {
            Interlocked.Increment(ref asked);
            return """{ "id": 7, "serverlist": [{ "ID": "1" }] }""";
        };
        road.Device.Press(Key.Enter);
        road.Device.Press(Key.Enter);
        road.Until(() => login._panelServerList.Object.Active, "the answer");
        road.World.Run(1);
        Assert.Equal(1, asked);
    }

    [Fact]
    public void EscapeAnswersAWarningThatHasTakenThePlaceOfThatQuestion()
    {
        road.Start();
        road.ReachLogin();
        road.Device.Press(Key.Escape);
        Read();
        bool answered = false;
        UIManager.TryCloseWindow<WindowWarning>();
        WindowWarning.Open("The line is lost.", "", true, () => answered = true);
        Read();
        road.World.Run(0.6f);
        road.Device.Press(Key.Escape);
        road.Until(() => Warning == null, "the end of the warning");
        Assert.True(answered);
    }

    [Theory]
    [InlineData("", "1001", 1)]
    [InlineData("", "1", 2)]
    [InlineData("en", "1", 0)]
    [InlineData(ClientServerInfo.PlayersLanguage, "1001", null)]
    public void AServerMaySetTheLanguage(string language, string id, int? index) =>
        Assert.Equal(index, PanelServerList.LanguageOf(new() { ID = id, Language = language }));

    [Theory]
    [InlineData("c", 2)]
    [InlineData("gone", 1)]
    public void TheLastServerComesFirstThenTheRecommended(string last, int chosen) =>
        Assert.Equal(
            chosen,
            PanelServerList.Preferred([new() { ID = "a" }, new() { ID = "b", IsRecommend = true }, new() { ID = "c" }], last)
        );
}

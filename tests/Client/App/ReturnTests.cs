using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Client;

/// The line is lost and taken up again, whatever stands on the screen meanwhile.
public sealed class ReturnTests(SampleStage stage) : StagedGameTests(stage)
{
    void Enter(string name)
    {
        Host.Set<Front>(new GameFront());
        house.Change(player, player =>
        {
            player.DetailData.CurrentTask = null;
            player.Role.Name = name;
            player.Guides.Clear();
            player.Guides.AddRange(TeachGuideInfo.AllDone());
        });
        line.LogIn(player, token);
        Until(() => ShopController.Instance != null && UIManager.TryGetWindow<PanelLoading>() == null, "the shop");
    }

    void LoseLineAndReturn()
    {
        var before = Me;
        Netware.Instance.Close(true);
        Until(() => UIManager.TryGetWindow<WindowWarning>() != null, "word of the lost line");
        UIManager.TryCloseWindow<WindowWarning>();
        line.Connect();
        Netware.Instance.RequestReconnect();
        Until(() => Me != before && Me.UserID == player, "the player");
    }

    [Fact]
    public void TheShopStaysUntilTheCurtainIsDown()
    {
        Enter("Ann");
        GameController.Instance.ChangeToTownScene();
        Until(
            () =>
            {
                bool gone = stage.World.FindScene(GameController.ShopScene) == null;
                Assert.True(
                    !gone || UIManager.TryGetWindow<PanelLoading>()?.Object.Get<Opacity>() is { Alpha: 1 },
                    "there is nothing to see"
                );
                return gone;
            },
            "the change"
        );
    }

    [Fact]
    public void TheReturnWaitsBehindNoDialog()
    {
        Enter("Ann");
        var shop = ShopController.Instance;
        GetItem.Open(new GamerCommand(GamerCommandType.Add_Coin, 5), null);
        MoneyShop.Open(null);
        stage.Settle(1);
        LoseLineAndReturn();
        Until(
            () => ShopController.Instance is { } now && now != shop && WindowShopMain.GetInstance() != null,
            "the shop behind the dialog"
        );
        Until(() => UIManager.TryGetWindow<PanelLoading>() == null, "the end of the curtain");
        Assert.Null(UIManager.TryGetWindow<MoneyShop>());
    }

    /// The server has taken the name, and its answer was lost: any other would be refused for ever.
    [Fact]
    public void ANameThatWasTakenWithTheLineIsTheName()
    {
        Enter("");
        Until(() => UIManager.TryGetWindow<PanelName>() != null, "the naming");
        var panel = UIManager.TryGetWindow<PanelName>()!;
        panel.nameField.Value = "Anna";
        panel.EnterGame();
        line.LoseAnswers();
        LoseLineAndReturn();
        Until(() => WindowShopMain.GetInstance() != null, "the shop");
        Assert.Equal(("Anna", null), (Me.Name, UIManager.TryGetWindow<PanelName>()));
    }

    /// A refusal that no feature answers ends the wait, instead of holding the player for an hour.
    [Fact]
    public void WhoeverWaitsForARefusedRequestIsFree()
    {
        Enter("Ann");
        WindowWaiting.Open();
        house.Change(player, player => player.Send(NetMessages.Error, ErrorType.Unknow, default));
        Until(() => UIManager.TryGetWindow<WindowWaiting>() == null, "the end of the wait");
    }
}

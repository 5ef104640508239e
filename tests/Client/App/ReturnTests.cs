namespace Morvex.Tests.Client;

/// <summary>The connection is lost and restored, whatever is on the screen at the time.</summary>
public sealed class ReturnTests(SampleStage stage) : StagedGameTests(stage)
{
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
        EnterShop("Ann");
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
        EnterShop("Ann");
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

    /// <summary>The server has accepted the name, but its answer was lost. From now on it would refuse any other name.</summary>
    [Fact]
    public void ANameThatWasTakenWithTheLineIsTheName()
    {
        EnterShop("");
        Until(() => UIManager.TryGetWindow<PanelName>() != null, "the naming");
        var panel = UIManager.TryGetWindow<PanelName>()!;
        panel.nameField.Value = "Anna";
        panel.EnterGame();
        line.LoseAnswers();
        LoseLineAndReturn();
        Until(() => WindowShopMain.GetInstance() != null, "the shop");
        Assert.Equal(("Anna", null), (Me.Name, UIManager.TryGetWindow<PanelName>()));
    }

    /// <summary>A refusal that no feature handles must end the wait, too, or the player would be stuck for an hour.</summary>
    [Fact]
    public void WhoeverWaitsForARefusedRequestIsFree()
    {
        EnterShop("Ann");
        WindowWaiting.Open();
        house.Change(player, player => player.Send(NetMessages.Error, ErrorType.Unknow, default));
        Until(() => UIManager.TryGetWindow<WindowWaiting>() == null, "the end of the wait");
    }

    static bool Waits => UIManager.Instance!.IsAsked(typeof(WindowWaiting));

    [Fact]
    public void TheAnswerEndsTheWaitWhoeverLooks()
    {
        EnterShop("Ann");
        foreach (
            var request in (Action<Netware>[])
                [
                    static line => line.RequestExchangeGiftCode("nothing", "desktop"),
                    static line => line.RequestSplitDecorations(1, 999),
                    static line => line.TransSplitCoinToDecoration(-5),
                    static line => line.RequestGetSplitDecorationList(),
                ]
        )
        {
            request(Netware.Instance);
            Assert.True(Waits);
            Until(() => !Waits, "the end of the wait");
        }
    }

    /// <summary>The exchange stays open inside the closed catalogue, and its offer expires in the meantime.</summary>
    [Fact]
    public void ACatalogueLeftAtTheExchangeServesOnAnotherDay()
    {
        house.Change(player, player => player.IsStocked = true);
        EnterShop("Ann");
        WindowFurniture.LastTabIndex = 3;
        WindowFurniture.Open();
        stage.Settle();
        Assert.False(Waits);
        WindowFurniture.Close();
        var offered = Me.MySplitDecorationInfo!.LastUpdateUtcTime;
        house.MoveClock(TimeSpan.FromDays(4));
        stage.Settle();
        WindowFurniture.LastTabIndex = 0;
        WindowFurniture.Open();
        Until(() => Me.MySplitDecorationInfo!.LastUpdateUtcTime != offered && !Waits, "the next offer");
    }

    /// <summary>It is three in the morning in Tokyo, and six hours before the realm's midnight.</summary>
    [Fact]
    public void TheExchangesCountdownGoesToTheEndOfItsOfferWhereverThePlayerIs()
    {
        DeviceClock.Instance.Zone = TimeZoneInfo.FindSystemTimeZoneById("Asia/Tokyo");
        house.Change(player, player => player.IsStocked = true);
        EnterShop("Ann");
        WindowFurniture.LastTabIndex = 3;
        WindowFurniture.Open();
        stage.Settle();
        house.MoveClock(new(days: 2, 6, 0, 0));
        stage.Settle();
        Assert.Equal("06:00:00", stage.World.FindAll<PanelFurnitureExchange>().Single().Countdown.Value);
    }

    /// <summary>A present covers the waiting window, and the message about the lost connection comes after it.</summary>
    [Fact]
    public void WhoWaitsIsToldOfTheLostLine()
    {
        EnterShop("Ann");
        WindowWaiting.Open();
        GetBlockImgPanel.Open(1, 0);
        Until(() => UIManager.TryGetWindow<GetBlockImgPanel>() != null, "the present");
        Netware.Instance.Close(true);
        stage.Settle();
        UIManager.TryCloseWindow<GetBlockImgPanel>();
        Until(() => UIManager.TryGetWindow<WindowWarning>() != null, "word of the lost line");
    }
}

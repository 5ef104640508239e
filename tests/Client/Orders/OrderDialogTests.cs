namespace Morvex.Tests.Client;

/// <summary>The dialog of an accepted order when several things happen at once. There is no connection, so each request is logged as a complaint.</summary>
public sealed class OrderDialogTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static PanelStoreOrder Dialog => UIManager.TryGetWindow<PanelStoreOrder>()!;

    static StoreOrderInfo Order => Me.DetailData.StoreOrderInfos[1];

    int Trades => stage.Complaints.Count(text => text.StartsWith($"Request {CSMsgID.StoreOrderTrade} "));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheDeadlineTakesTheOrdersQuestionAwayButNotTheWayBackAfterALostLine(bool lost)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("OrderHandIn")!);
        Dialog.OnClickSettlement();
        stage.Settle();
        if (lost)
            GameController.OfferReconnect();
        stage.Settle();
        SystemClock.Instance.setLocalTimeOffset(Order.CurOrderEndTime, SystemClock.Server_Span);
        stage.Settle();
        Assert.Equal((1, true), (Trades, Dialog._panelSettlement.Running));
        Assert.Equal(lost, UIManager.TryGetWindow<WindowWarning>() != null);
    }

    [Fact]
    public void ClosedDuringTheLastHandInItIsTradedAtTheNextOpening()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("OrderHandIn")!);
        Order.RequireItems[2].HaveSubmitted = true;
        stage.Hand.Click("PanelStoreOrder/HandIn");
        PanelStoreOrder.Close();
        stage.Settle();
        Assert.Equal((true, 0), (Order.HaveSubmitAll, Trades));
        PanelStoreOrder.Open(Order);
        stage.Settle();
        Assert.Equal((1, true), (Trades, Dialog._panelSettlement.Running));
    }
}

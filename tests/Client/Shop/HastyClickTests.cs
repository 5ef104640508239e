using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>Clicks meant for something that has just disappeared from under the pointer.</summary>
public sealed class HastyClickTests(SampleStage stage) : IClassFixture<SampleStage>
{
    IDisposable Enter(string sample)
    {
        var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        return entered;
    }

    [Fact]
    public void AHandOnItsWayToTheSlotsSendsNoCustomerOff()
    {
        using var entered = Enter("TradeBuyer");
        var customer = WindowSale.GetInstance()!.CurrentCustomerInfo;
        var place = stage.Hand.Reach(stage.Hand.Find("WindowSale/Refuse")!)!.Value;
        WindowSale.Close();
        stage.Settle();
        WindowSale.Open(customer);
        stage.Hand.MoveTo(place);
        stage.Hand.ClickHere();
        Assert.NotNull(WindowSale.GetInstance());
        stage.Settle(0.3f);
        stage.Hand.ClickHere();
        Assert.Null(WindowSale.GetInstance());
    }

    [Fact]
    public void ADoubleClickWhereANewPieceDoesNotFitDoesNotAskToBuyItElsewhere()
    {
        using var entered = Enter("ShopStocked");
        WindowFurniture.SavedCategory = PanelFurniture.Category.Storage;
        WindowFurniture.Open();
        stage.Settle();
        stage.Hand.Click("BuyBtn");
        stage.Settle();
        var (shop, main) = (ShopController.Instance!.Shop, UIManager.Instance!.TopWindow);
        var (piece, other) = (shop.EditingFurniture!, shop.GetAnyDecorationByID(2)!.LocationInfo);
        piece.SetGrid(other.Row, other.Column);
        Assert.False(piece.CanPlace());
        stage.Settle(0.1f);
        stage.Hand.DoubleClick(stage.Hand.Find("OBJ_Confirm")!);
        stage.Settle();
        Assert.Equal((true, main), (piece.CanPlace(), UIManager.Instance.TopWindow));
    }

    /// <summary>Each click makes the next one cheaper, so players click several times.</summary>
    [Fact]
    public void EveryClickOnBargainCounts()
    {
        using var entered = Enter("TradeSeller");
        var customer = WindowSale.GetInstance()!.CurrentCustomerInfo;
        Me.DetailData.Energy = Me.EnergyLimit;
        stage.Hand.MoveTo("WindowSale/Raise");
        for (int i = 0; i < Trade.MostBargains; i++)
        {
            stage.Hand.ClickHere();
            stage.World.Run(0.1f, 0.05f);
        }
        Assert.Equal(Trade.MostBargains, customer.decrPriceTimes_InSell);
    }

    [
        Theory,
        InlineData("ProductList", "SortItem"),
        InlineData("GuildOwn", "Member"),
        InlineData("GiftsCalendar", "ShowClock"),
        InlineData("SoulFeeding", "Piece")
    ]
    public void ADoubleClickSwitchesOnce(string sample, string button)
    {
        using var entered = Enter(sample);
        string Seen() =>
            string.Join(' ', UIManager.Instance!.TopWindow!.WindowInst!.GetAllBelow<Graphic>().Select(part => part.Object.Name).Order());
        string before = Seen();
        stage.Hand.DoubleClick(stage.Hand.Find(button)!);
        stage.Settle(0.5f);
        Assert.NotEqual(before, Seen());
    }

    [Fact]
    public void TheListOfHeroesStaysOpenForTheNextFreePlace()
    {
        using var entered = Enter("QuestTeamPicker");
        var cells = stage.World.FindAll<TeamSlotCell>().Where(cell => cell.Object.ActiveInTree).ToList();
        foreach (bool free in (bool[])[true, false])
        {
            var cell = cells.First(cell => cell.MyStatus == (free ? SlotStatus.Status_Empty : SlotStatus.Status_HaveHero)).Rect;
            stage.Hand.MoveTo(cell.ToPixels(cell.Box.Centre));
            stage.Hand.ClickHere();
            stage.Settle(0.5f);
            Assert.Equal(free, UIManager.TryGetWindow<TeamMemberSelect>() != null);
        }
    }

    [Fact]
    public void ADoubleClickInTheChatSendsALineWithoutAScoldingAndKeepsTheMenuOfAnotherOpen()
    {
        using var entered = Enter("Chat");
        var chat = WindowChat.Instance!;
        chat._inputChating.Value = "Hello";
        stage.Hand.DoubleClick(stage.Hand.Find("WindowChat/Send")!);
        stage.Settle();
        Assert.Equal(("", chat.Object), (chat._inputChating.Value, UIManager.Instance!.TopWindow?.WindowInst));
        var line = stage.World.FindAll<ChatItem_Chat>().Find(row => row.Object.ActiveInTree && row.IsOthers)!;
        stage.Hand.DoubleClick(line.OthersGroup.Object);
        stage.Settle();
        Assert.True(line._Selected.Active);
    }

    [Fact]
    public void ADoubleClickChoosesAHeroForAPresetAndDoesNotDropHimAgain()
    {
        using var entered = Enter("TeamPresetEditor");
        var cell = stage.World.FindAll<TeamSettingSelectCell>().Find(cell => cell.Object.ActiveInTree && !cell.Chosen.Active)!;
        stage.Hand.DoubleClick(cell.Object);
        Assert.True(cell.Chosen.Active);
    }

    /// <summary>Both questions are asked by the same dialog.</summary>
    [Fact]
    public void ADoubleClickOnOneQuestionDoesNotAnswerTheNext()
    {
        using var entered = Enter("ShopStocked");
        var answers = new List<string>();
        SystemUIHelper.CreateCostGemConfirm(1, "this?", null, () =>
        {
            answers.Add("this");
            SystemUIHelper.CreateCostGemConfirm(1, "and that?", null, () => answers.Add("that"));
        });
        stage.Settle(1);
        stage.Hand.DoubleClick(UIManager.TryGetWindow<UseGemConfirm>()!.KBtn.Object);
        Assert.Equal(["this"], answers);
        stage.Settle(1);
        stage.Hand.ClickHere();
        Assert.Equal(["this", "that"], answers);
    }

    /// <summary>The next window has a button in the same place that pays without asking.</summary>
    [Fact]
    public void WhoClicksTwiceOnEnlargeHasNotPaidForIt()
    {
        using var entered = Enter("MainScreen");
        long coins = Me.Coin;
        stage.Hand.Click("SmallButtons/Enlarge");
        stage.Settle(0.6f);
        stage.Hand.ClickHere();
        Assert.Equal(coins, Me.Coin);
        stage.Settle(1);
        stage.Hand.ClickHere();
        Assert.True(Me.Coin < coins);
    }

    /// <summary>For the worker shown before, the button to dismiss them was in this place.</summary>
    [Fact]
    public void WhoChoosesAWorkerAndGoesToHireHasHiredHim()
    {
        using var entered = Enter("WorkerForHire");
        var list = NewWindowWorkerList.GetInstance()!;
        (Me.Coin, Me.DetailData.CurrentWorkerHireCapacity) = (100_000_000, 11);
        int wanted = list.CurrentWorkerID;
        var hire = stage.Hand.Reach(list.HireBtn)!.Value;
        list.SelectWorker(Me.DetailData.WorkerInfos.Find(worker => worker.Hired)!.DataID);
        stage.Settle(2);
        stage.Hand.Click(list.MainLSR.Object.GetAllBelow<NewWorkerCell>().First(card => card.WorkerID == wanted).Object);
        stage.Settle(0.4f);
        stage.Hand.MoveTo(hire);
        stage.Hand.ClickHere();
        Assert.True(list.CurrentWorkerInfo!.Hired);
    }

    /// <summary>The first has flown to the customer, and another piece has taken its cell.</summary>
    [Fact]
    public void WhoClicksTwiceOnAPieceOffersNoOtherOne()
    {
        using var entered = Enter("TradeHero");
        stage.Hand.Click(WindowSale.GetInstance()!._panelTradeRecommend._cellRecommendEquipments[0].Object);
        int energy = Me.DetailData.Energy;
        stage.Settle(0.6f);
        stage.Hand.ClickHere();
        Assert.Equal(energy, Me.DetailData.Energy);
        stage.Settle(1);
        stage.Hand.ClickHere();
        Assert.True(Me.DetailData.Energy < energy);
    }

    [Fact]
    public void AChestIsPaidOnceWhileItsContentIsAwaited()
    {
        using var entered = Enter("FactionChests");
        int keys = Me.DetailData.KeyCount;
        stage.Hand.DoubleClick(stage.Hand.Find("Chests/Open0")!);
        Assert.Equal(keys - ConfigCache.LegionConfig.AceChests[0].KeyCost, Me.DetailData.KeyCount);
    }

    /// <summary>Without a graphics card, the shop's camera only shifts its last frame.</summary>
    [Fact]
    public void APieceInTheHandIsSeenWhereItsMarksAre()
    {
        using var entered = Enter("ShopStocked");
        var renderer = (Renderer)stage.World.Renderer;
        renderer.Frugal = true;
        try
        {
            var camera = ShopCamera.GetInstance!;
            camera.InputMoveDelta(new Vector3(6, 0, 3));
            var piece = ShopController.Instance!.Shop.GetAnyDecorationByID(9)!;
            piece.OnPointerClick(null);
            stage.Settle(1);
            var hand = camera.Object.Find("EditingCamera")!.Get<Camera>()!;
            Vector3 marks = camera.Camera.ToScreen(piece.Transform.Position),
                seen = hand.ToScreen(piece.Transform.Position);
            Assert.InRange(Vector2.Distance(new(marks.X, marks.Y), new(seen.X, seen.Y)), 0, 1);
        }
        finally
        {
            renderer.Frugal = false;
        }
    }
}

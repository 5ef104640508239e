/*
 * Exercises the town: its camera, signs and boards, the building windows, payments and the
 * townsfolk's requests. The tests share one SampleStage, so each enters it and opens a sample with
 * Show before it touches anything. A test then acts through stage.Hand, a window or
 * TownController, or it changes the player's records and makes the update call or raises the
 * notice itself. Frames run only where a test asks for them, so a check without a Settle before it
 * demands an effect at once.
 */
using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>How the town reacts to the player.</summary>
public sealed class TownSceneTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static TownCamera Camera => TownCamera.Instance!;

    void Show(string sample) => stage.Open(Sample.Find(sample)!);

    [Fact]
    public void NoGestureShowsWhatLiesBeyondTheLand()
    {
        using var entered = stage.Enter();
        Show("TownYoung");
        // A fixed seed, so a gesture that fails comes again in the next run.
        var dice = new Random(1);
        for (int i = 0; i < 300; i++)
        {
            // The upper bound of Next is exclusive, so zooms run from -6 to 6 and moves from -40
            // to 40 along both axes.
            float zoom = dice.Next(-6, 7);
            Camera.MoveCamera(new(dice.Next(-40, 41), 0, dice.Next(-40, 41)));
            // Room is made for the size that the zoom asks for, before the zoom happens: at size
            // 10 and zoom 3, for 13. The sum may lie beyond the limits, but the size must end
            // within them.
            Camera.MakeRoom(Camera.Camera.Size + zoom);
            Camera.ZoomOrthographicSize(zoom);
            Assert.True(Camera.Fullof());
            Assert.InRange(Camera.Camera.Size, Camera.OrthographicSizeMin, Camera.OrthographicSizeMax);
        }
    }

    /// <summary>Checks the view on arrival, in a town that has all its houses.</summary>
    [Fact]
    public void WhoeverWaitsWithARequestHidesNoHousesName()
    {
        using var entered = stage.Enter();
        Show("TownGrown");
        foreach (var row in ConfigCache.TownEventSourceArray)
            Me.AddTownEvent(new() { TownEventSourceID = row.SourceID });
        stage.Settle(1);
        var boards = stage.World.FindAll<TownSiteBoard>();
        // Pairs each visible sign that isn't part of a site board with each board and keeps the
        // names that are overlapped. The overlap must have both width and height, so rectangles
        // that merely touch don't count.
        var hidden =
            from sign in stage.World.FindAll<TownEventFloatboard>()
            where sign.Bubble.ActiveInTree && sign.Object.GetAbove<TownSiteBoard>() == null
            from board in boards
            where Pixels(board.label.Rect).Intersect(Pixels(sign.Bubble.Rect)) is { Size: { X: > 0, Y: > 0 } }
            select board.label.Value;
        Assert.Empty(hidden);

        // Turns two opposite corners into screen pixels and stores them as corner and size, so
        // that rectangles under different parents can be compared.
        static Box2 Pixels(RectTransform rect)
        {
            var min = rect.ToPixels(rect.Box.Min);
            return new(min, rect.ToPixels(rect.Box.Max) - min);
        }
    }

    [Theory]
    [InlineData(BufferCellType.MainHall, "Investing in Town Hall")]
    [InlineData(BufferCellType.TradeHall, "Lantern Market unlocks at Town Hall level 4")]
    [InlineData(BufferCellType.TownBuilding_Worker, "Investing in Ember & Anvil")]
    public void ABonusNamesTheHouseThatBringsItEvenBeforeThatStands(BufferCellType kind, string words)
    {
        using var entered = stage.Enter();
        Show("TownYoung");
        Me.BriefData.FeatureUnlocked.Add(Feature.UnlockFixTown);
        BufferPage.Open();
        stage.Settle(0.5f);
        stage.World.FindAll<BufferCell>().Find(cell => cell.mytype == kind)!.GoToButtonClick();
        stage.Settle(0.5f);
        Assert.StartsWith(words, UIManager.TryGetWindow<WindowWarning>()!.LongText.Value);
        UIManager.TryCloseWindow<WindowWarning>();
        BufferPage.Close();
    }

    [Fact]
    public void HeroesWhoWaitToBeThankedAreRestingMeanwhile()
    {
        using var entered = stage.Enter();
        Show("TownEventBack");
        var held = Me.getHeroQuestEvent()[0];
        var quest = held.Progresses[0];
        // Moves the quest's end into the past, raises the notice that refreshes the cells and
        // reads the first one. Null means that the rest time is hidden, not that it is empty.
        string? Rest(int minutesAgo)
        {
            quest.HeroQuestEndDateTime = SystemClock.UtcNow.AddMinutes(-minutesAgo);
            ClientNotifier.Instance.NotifyAll(GameLogType.UpdateTownEventProcess, new(held));
            var rest = stage.World.FindAll<DoneMemberCell>()[0].RestTime;
            return rest.Object.Active ? rest.Value : null;
        }
        // Duration is in seconds, and the rest is expected to last as long as the quest did. With
        // 7200 seconds, 120 minutes, the quest ended 100 minutes ago and 20 minutes of rest
        // remain. After 600 minutes the rest must be over.
        Assert.Equal(MultiStringHelper.Format("TownEvent_Rests", "00:20:00"), Rest(minutesAgo: quest.Objective!.Duration / 60 - 20));
        Assert.Null(Rest(minutesAgo: 600));
    }

    [Fact]
    public void TheHallSaysThatItMayRiseAsSoonAsItsKeeperHasGrown()
    {
        using var entered = stage.Enter();
        Show("TownYoung");
        var hall = Me.GetHallBuilding()!;
        (hall.LastInvestTime, hall.CurLevelInvestCount) = (SystemClock.UtcNow, hall.CurLevelInvestCount + hall.StepsLeft);
        // All steps of the hall are paid by now, so without experience the keeper's level is the
        // one thing that holds it back.
        Me.Exp = 0;
        TownController.Instance!.UpdateBoards();
        bool Marked() => stage.World.FindAll<FloatingBuildingInfo>().Find(board => board.ID == hall.DataID)!.newlab.Active;
        Assert.False(Marked());
        // Exactly the experience at which the keeper reaches the level that the hall's next level
        // needs.
        Me.Exp = GamerLevelHelper.LevelToExp(hall.Source!.LevelDatas[hall.Level + 1].NeedKeeperLevel);
        ClientNotifier.Instance.NotifyAll(GameLogType.ShopKeeperExpUp);
        Assert.True(Marked());
        Assert.Contains(stage.World.FindAll<TabTownBuildingCell>(), cell => cell.Ready is { ActiveInTree: true });
    }

    /// <summary>The realm sends the hall's new level first, and then the new limit for the mines.</summary>
    [Fact]
    public void MinesSayThatTheyMayRiseAsSoonAsTheHallLetsThem()
    {
        using var entered = stage.Enter();
        Show("TownYoung");
        var mine = Me.DetailData.BuildingInfos.Find(static building => building.Source!.Type == BuildingType.Resource)!;
        // The limit equals the mine's present level, so the mine cannot rise although the next
        // call marks all its steps as paid.
        Me.UpdateResourceBuildingLevelLimit(mine.Level);
        Me.UpdateBuildingInfo(
            new()
            {
                DataID = mine.DataID,
                Level = mine.Level,
                CurLevelInvestCount = mine.LevelData!.LevelupInvestCount,
            }
        );
        int Marked() => stage.World.FindAll<FloatingResBuildingInfo>().Count(static board => board.Ready.Active);
        Assert.Equal(0, Marked());
        // No building update follows, so the new limit alone has to refresh the signs. One mine is
        // marked, the one that was paid in full.
        Me.UpdateResourceBuildingLevelLimit(mine.Level + 1);
        Assert.Equal(1, Marked());
    }

    [Theory, InlineData(1000, 750), InlineData(1280, 800)]
    public void BetweenTheBarsOfAHighWindowTheTownIsAsWide(int width, int height)
    {
        using var entered = stage.Enter();
        Show("TownGrown");
        var screen = (NullRenderer)stage.World.Renderer;
        var house = TownController.Instance!.GetBuilding(2)!.Transform;
        // The house's place as a share of the window's width, which makes different windows
        // comparable: 500 of 1000 pixels and 640 of 1280 are both 0.5.
        float Share() => Camera.Camera.ToScreen(house.Position).X / screen.Width;
        float before = Share();
        screen.Resize(width, height);
        stage.Settle();
        float after = Share();
        // The old size is restored before the check, so a failure doesn't leave the shared stage
        // resized.
        screen.Resize(1334, 750);
        Assert.Equal(before, after, 0.005f);
    }

    /// <summary>The realm sends the building first, and then its speed.</summary>
    [Fact]
    public void ARaisedWoodShowsItsNewSpeedAtOnce()
    {
        using var entered = stage.Enter();
        Show("TownWoods");
        var window = UIManager.TryGetWindow<ResourceBuilding>()!;
        // The window is open already and no frame runs afterwards, so this call itself must renew
        // the text.
        Me.RenewResourceProductionUpgrade(ResourceType.MuLiao, 777);
        Assert.Contains("777", window.CurrentBuilding_CurrentLevel.Value);
    }

    [Fact]
    public void ATapOnAHutOpensItsOwnPage()
    {
        using var entered = stage.Enter();
        Show("TownGrown");
        var woods = TownController.Instance!.GetGroup(0)!;
        // A point one unit above the second yard's position. The tap reaches the group as a mere
        // screen position, and the group must work out which hut it belongs to.
        var roof = woods.Yards.Children[1].Transform.Position + Vector3.UnitY;
        woods.OnPointerClick(new() { Position = Camera.Camera.ToScreen(roof).AsVector2() });
        stage.Settle();
        Assert.Equal(MultiStringHelper.BuildingName(25), UIManager.TryGetWindow<ResourceBuilding>()!.BuildingName.Value);
    }

    [Fact]
    public void OfTwoBuildingsTappedAtOnceOneOpensAndTheViewComesBack()
    {
        using var entered = stage.Enter();
        Show("TownGrown");
        var (place, size) = (Camera.Transform.Position, Camera.Camera.Size);
        // Both calls come without a frame between them. The first one wins: its window opens, and
        // the woods' window must not appear even after settling.
        TownController.Instance!.GetBuilding(2)!.EnterBuilding();
        TownController.Instance.GetGroup(0)!.EnterBuilding();
        stage.Settle();
        Assert.Null(UIManager.TryGetWindow<ResourceBuilding>());
        OtherBuilding.GetInstance()!.CloseMe();
        stage.Settle();
        Assert.True(Vector3.Distance(place, Camera.Transform.Position) < 0.01f && MathF.Abs(size - Camera.Camera.Size) < 0.01f);
        // The view alone isn't enough; the town's map button must be within reach again too.
        Assert.NotNull(stage.Hand.FindReachable("Map"));
    }

    [Fact]
    public void NothingCoversTheBuildingThatAListOfCraftsLeadsTo()
    {
        using var entered = stage.Enter();
        Show("TownGrown");
        CraftAccountList.Open();
        stage.Settle();
        Assert.NotNull(UIManager.TryGetWindow<CraftAccountList>());
        // The list is checked right after this call, so it must be closed by the call itself and
        // not by a later frame.
        TownMap.GotoNormalBuilding(2);
        Assert.Null(UIManager.TryGetWindow<CraftAccountList>());
    }

    [Fact]
    public void TheBankTakesTheMarketsPlaceAndGivesItBack()
    {
        using var entered = stage.Enter();
        Show("TownMarket");
        // Lets the windows finish moving, then takes the reachable knob of the cost slider as
        // proof that the market is in its place.
        bool MarketIsInPlace()
        {
            stage.Settle();
            return stage.Hand.FindReachable("CostSlider/Knob") != null;
        }
        WindowBank.Open();
        Assert.False(MarketIsInPlace());
        WindowBank.Close();
        Assert.True(MarketIsInPlace());
        WindowBank.Open();
        stage.Settle();
        // Now the market is closed while the bank stands in its place. When it is entered anew, it
        // must not stay where the bank had pushed it.
        OtherBuilding.Close();
        WindowBank.Close();
        stage.Settle();
        TownController.Instance!.GetBuilding(19)!.EnterBuilding();
        Assert.True(MarketIsInPlace());
    }

    [Fact]
    public void TheSliderCannotTakeBackWhatIsPaidAndPricesTheRest()
    {
        using var entered = stage.Enter();
        Show("TownSmithy");
        var (window, smithy) = (OtherBuilding.GetInstance()!, Me.GetBuildingInfo(2)!);
        int step = smithy.LevelData!.SingleInvestCoin;
        // Dragged far to the left, the slider stops at one step, and far to the right at all steps
        // left. With a step of 100 coins and 8 steps left the label shows 100 and then 800.
        stage.Hand.Drag("CostSlider/Knob", new(-300, 0));
        Assert.Equal($"{step:N0}", window.CostCoinValue.Value);
        stage.Hand.Drag("CostSlider/Knob", new(300, 0));
        Assert.Equal($"{step * smithy.StepsLeft:N0}", window.CostCoinValue.Value);
    }

    /// <summary>Single steps can be paid as fast as the player clicks. After choosing several, a quick second click doesn't count.</summary>
    [Theory, InlineData(1, 0f, 2), InlineData(1, 0.3f, 2), InlineData(3, 0f, 3), InlineData(3, 0.3f, 3), InlineData(3, 0.8f, 4)]
    public void EachClickPaysTheStepsThatWereChosen(int chosen, float later, int paid)
    {
        using var entered = stage.Enter();
        Show("TownSmithy");
        var (window, smithy) = (OtherBuilding.GetInstance()!, Me.GetBuildingInfo(2)!);
        (smithy.CurLevelInvestCount, Me.Coin) = (0, 1_000_000_000);
        window.UpdateBuildingInfo(new(smithy));
        window.CostSlider.Value = chosen;
        stage.Hand.Click("NormalInvest/WithCoins");
        // Plays the realm's answer to the first click: the record gets the paid steps, and the
        // window is told.
        smithy.CurLevelInvestCount = chosen;
        window.UpdateBuildingInfo(new(smithy));
        stage.World.Run(later, 0.05f);
        stage.Hand.ClickHere();
        // The cast makes the multiplication run in long, so the product cannot overflow an int.
        Assert.Equal(1_000_000_000 - (long)paid * smithy.LevelData!.SingleInvestCoin, Me.Coin);
    }

    [Fact]
    public void ADoubleClickPaysNoMoreForAFavourThanWasChosen()
    {
        using var entered = stage.Enter();
        Show("TownEventCoins");
        var panel = UIManager.TryGetWindow<TownEventCoinPanel>()!;
        var held = Me.GetTownEventInfo(6)!;
        // The price is split into five steps. For 500 coins a step is 100, and the four chosen
        // steps come to 400, which leaves one that a second click could wrongly pay.
        int step = held.Progresses[0].Objective!.Coin / 5;
        panel.CostSlider.Value = 4;
        stage.Hand.Click(panel.CostBtn.Object);
        held.Progresses[0].InvestCount = 4 * step;
        panel.UpdateTownEventProcess(new(held));
        stage.Hand.ClickHere();
        // Requests leave a line among the stage's complaints, so a single one shows that the
        // second click sent nothing.
        Assert.Single(stage.Complaints, said => said.StartsWith("Request StepDoCoinTownEvent"));
    }

    [Fact]
    public void AFreePlaceOfAFavourIsOfferedToTheStrongestWhoCanTakeIt()
    {
        using var entered = stage.Enter();
        Show("TownEventTeam");
        var panel = TownEventHeroQuestPanel.GetInstance()!;
        var strongest = Me.GetHeros().FindAll(hero => hero.isNormal).OrderByDescending(Me.HeroPower).ToList();
        (panel.TeamMember[0], panel.TeamMember[1], strongest[1].State) = (strongest[0].DataID, -1, HeroState.Questing);
        // Place 0 holds the strongest hero, place 1 is free (-1) and the second strongest has been
        // sent away. The free place must therefore be offered to the third, at index 2.
        panel.UpdateCellPower(0);
        stage.World.FindAll<PrepareMemberCell>()[1].ChangeHero();
        stage.Settle();
        Assert.Equal(strongest[2].DataID, NewWindowHeroList.Instance!.CurrentHeroID);
        stage.Hand.Click("BtnJoin");
        Assert.Equal([strongest[0].DataID, strongest[2].DataID], panel.TeamMember.Take(2));
    }

    [Fact]
    public void WhatTheBinsHoldIsOfferedBesideTheMissingMaterial()
    {
        using var entered = stage.Enter();
        Show("TownEventSupplies");
        var type = ConfigCache.TownEventSourceArray.GetBySourceID(14)!.Objectives[1].ResourceType;
        var stock = Me.DetailData.ResourcesInfo[type];
        var bin = Me.PlacedBins(type)[0];
        (stock.CurrentCount, bin.CurrentResource) = (2, 30);
        // The stores hold 2 and the bin 30, so reaping is offered. Only the records were changed,
        // here and below, so the panel has to notice it while frames run.
        stage.Settle();
        Assert.NotNull(stage.Hand.FindReachable("Reap"));
        // the realm sends nothing else once it has moved them into the stores
        stock.CurrentCount = 500;
        stage.Settle(0.1f);
        Assert.Null(stage.Hand.FindReachable("Reap"));
        Assert.NotNull(stage.Hand.FindReachable("SubmitBtn"));
    }

    [Fact]
    public void TheMapLeadsToThoseForWhomHeroesAreOut()
    {
        using var entered = stage.Enter();
        Show("TownMapOpen");
        // Signs of this kind also float in the town itself, so only visible ones below the map are
        // counted.
        Assert.Equal(
            2,
            stage.World.FindAll<TownEventFloatboard>().Count(sign => sign.Bubble.ActiveInTree && sign.Object.GetAbove<TownMap>() != null)
        );
        stage.Hand.Click("TownMap/EventSign");
        stage.Settle();
        Assert.NotNull(TownEventHeroQuestPanel.GetInstance());
        Assert.Null(UIManager.TryGetWindow<TownMap>());
    }

    /// <summary>Townsfolk with a request must be within the camera's reach, with nothing over them that would take the tap.</summary>
    [Fact]
    public void EverybodyWithARequestHasASignAndCanBeTapped()
    {
        using var entered = stage.Enter();
        Show("TownFromAfar");
        foreach (var row in ConfigCache.TownEventSourceArray)
            Me.AddTownEvent(new() { TownEventSourceID = row.SourceID });
        stage.Settle();
        var figures = stage.World.FindAll<TownDynamicEventTrigger>();
        // Requests that name the same figure share it, and those with an empty path have none, so
        // distinct paths that aren't empty are counted.
        Assert.Equal(
            ConfigCache.TownEventSourceArray.Select(row => row.DynamicTriggerPrefab).Distinct().Count(path => path != ""),
            figures.Count
        );
        Assert.InRange(stage.World.FindAll<TownEventFloatboard>().Count(sign => sign.Bubble.Active), figures.Count, int.MaxValue);
        // Zooms in by the whole range, so that each figure is looked for in the closest view.
        Camera.ZoomOrthographicSize(-Camera.ZoomTotalRange);
        Assert.All(figures, figure =>
        {
            // The move is relative, hence the difference to the present position. The boards are
            // then placed anew for this view, since an outdated one could cover the figure or fail
            // to.
            Camera.MoveCamera(figure.ViewPoint - Camera.Transform.Position);
            WindowFloatBoard.UpdateAllBoard();
            stage.World.Run(0.1f);
            Assert.True(stage.Hand.Reach(figure.Object, out var obstacle) != null, $"{figure.TriggerPrefabPath}: {obstacle}");
        });
    }
}

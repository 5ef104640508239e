namespace Morvex.Tests.Client;

/// <summary>How screens react when time runs out while they're open.</summary>
public sealed class TimeUpTests(SampleStage stage) : IClassFixture<SampleStage>
{
    void PassTo(DateTime time)
    {
        SystemClock.Instance.setLocalTimeOffset(time, SystemClock.Server_Span);
        stage.Settle();
    }

    /// <summary>Otherwise the items would be returned without a word.</summary>
    [Fact]
    public void NobodyCanDeliverToAnOrderThatIsOver()
    {
        using var entered = stage.Enter();
        SampleFactions.Play();
        var order = Me.GetLegionOrder(SampleFactions.Waiting)!;
        SingleItemSubmitPanel.Open(order.PurchaseItems[3].EquipmentID, order.PurchaseItems[3].eQuality, order.LegionID, 3);
        stage.Settle();
        Assert.Equal(1, UIManager.TryGetWindow<SingleItemSubmitPanel>()!.toSubmit);
        PassTo(order.SubmitDeadline);
        Assert.Null(UIManager.TryGetWindow<SingleItemSubmitPanel>());
    }

    [Fact]
    public void TheMarksForTheDaysGemsGoWithVip()
    {
        using var entered = stage.Enter();
        var player = PlayerRecords.New();
        player.Detail.CurrentTask = null;
        Gamer.NewInstance(player);
        var end = SystemClock.UtcNow.AddHours(1);
        Me.SyncVipInfo(new() { Info = new() { EndTime = end } });
        Me.UpdateGamerBusinessRewardsGet(1, normal: true);
        WindowShopMain.Open();
        stage.Settle();
        var screen = WindowShopMain.GetInstance()!.Object;
        bool[] Marks() => [screen.GetBelow<BoardEntry>()!.Flag.Active, screen.GetBelow<PayCheck>()!.Flag.Active];
        Assert.Equal([true, true], Marks());
        PassTo(end);
        Assert.Equal([false, false], Marks());
    }

    [Fact]
    public void TheExchangesNextOfferIsAnnouncedByTheRealmsClock()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("DecorationExchange")!);
        PassTo(TestHost.MondayNoon.AddHours(5));
        Assert.Equal("55:00:00", stage.World.FindAll<PanelFurnitureExchange>().Single().Countdown.Value);
    }

    /// <summary>The bee herself stays until the player has come to her.</summary>
    [Fact]
    public void TheBeeWhoseLastOfferHasEndedHasNothingOverHer()
    {
        using var entered = stage.Enter();
        SampleCrowd.Open(0, trades: false);
        var offer = ConfigCache.LevelPurchaseArray[1];
        Me.SetLevelAchieveInfos([new() { Level = offer.RequireLevel, AchieveUtcTime = SystemClock.UtcNow }]);
        NPCController.GetInstance()!.CreateBeeNpc(focus: false);
        stage.Settle();
        Assert.NotEmpty(Bubbles());
        PassTo(SystemClock.UtcNow.AddHours(offer.LimitHours));
        Assert.Empty(Bubbles());

        List<Balloon> Bubbles() => FloatBeeNpc.GetInstance()!.Object.GetAllBelow<Balloon>();
    }

    /// <summary>An OK that does nothing looks broken.</summary>
    [Theory, InlineData("calendar"), InlineData("festival"), InlineData("task"), InlineData("dungeon"), InlineData("exchange")]
    [InlineData("faction's next offer"), InlineData("guild store's next goods"), InlineData("dungeon's next goods")]
    public void AnAnswerThatComesTooLateIsToldSo(string question)
    {
        using var entered = stage.Enter();
        switch (question)
        {
            case "calendar":
                PassTo(TestHost.MondayNoon.AddDays(14));
                stage.Open(Sample.Find("GiftsCalendar")!);
                stage.World.FindAll<SignRewardCell>().First(day => day.MakeupTag.ActiveInTree).OnClick();
                stage.Settle(1);
                PassTo(SystemClock.UtcNow.AddDays(1));
                break;
            case "festival":
                stage.Open(Sample.Find("FestivalSoup")!);
                UIManager.TryGetWindow<WindowFestival>()!.TheFestivalLotteryGroup.StartLottery();
                stage.Settle(1);
                Me.ExpiredFestival(2);
                stage.Settle(1);
                UIManager.TryCloseWindow<WindowWarning>();
                break;
            case "task":
                stage.Open(Sample.Find("TaskBoardSets")!);
                var row = stage.World.FindAll<TaskBoardSubCell>().First(row => row.RenewBtn.ActiveInTree);
                Me.DetailData.CurrentDailyTask!.mParam1 = 9;
                row.AskRenewTask();
                stage.Settle(1);
                row.UpdateCell(new(), 1);
                break;
            case "dungeon":
                stage.Open(Sample.Find("DungeonShop")!);
                var good = stage.World.FindAll<SecretShopItemCell>().First(cell => cell.Object.ActiveInTree && !cell.saleout.Active);
                good.ClickBuy();
                stage.Settle(1);
                good.UpdateCell(new());
                break;
            case "exchange":
                stage.Open(Sample.Find("DecorationExchange")!);
                Me.MySplitDecorationInfo!.CoinCount = 1000;
                stage.World.FindAll<NewFurnitureCell>().First(cell => cell.Object.ActiveInTree).PlaceMe();
                stage.Settle(1);
                var offer = new SplitDecorationInfo { CoinCount = 1000, LastUpdateUtcTime = SystemClock.UtcNow };
                foreach (var other in ConfigCache.DecorationSource.Where(other => other.ExchangePrice > 0))
                    if (!Me.MySplitDecorationInfo.ShopItemDic.ContainsKey(other.SourceID))
                        offer.ShopItemDic[other.SourceID] = 1;
                Me.MySplitDecorationInfo = offer;
                Gamer.DelegateUpdateMySplitDecorationInfo.Raise(call => call(offer));
                break;
            case "faction's next offer":
                stage.Open(Sample.Find("FactionOffer")!);
                stage.World.FindAll<LegionOrder_New>().Single().Btn_CostRefreshOrder();
                stage.Settle(1);
                PassTo(Me.GetLegionOrder(SampleFactions.Offering)!.NextOfferTime);
                break;
            case "guild store's next goods":
                stage.Open(Sample.Find("GuildStore")!);
                FirmStore.getInstance()!.CostRefresh();
                stage.Settle(1);
                PassTo(Me.DetailData.NextFirmStoreSlotListRefresh);
                break;
            case "dungeon's next goods":
                stage.Open(Sample.Find("DungeonShop")!);
                PanelSecretShop.GetInstance()!.RefreshShop();
                stage.Settle(1);
                PassTo(Me.MySecretEnvironmentInfo.StoreRenewTime);
                break;
        }
        stage.Settle(1);
        stage.Hand.Click(UIManager.TryGetWindow<UseGemConfirm>() != null ? "UseGemConfirm/KBtn" : "WindowWarning/Tp2_Button2");
        stage.Settle(0.5f);
        Assert.Contains(WindowFloatup.Instance!.Object.GetAllBelow<Text>(), toast => toast.Value == Words("Question_Over"));
    }

    /// <summary>"Yes" would now change the new week's reward.</summary>
    [Fact]
    public void TheQuestionAboutTheWeeksRewardEndsWithTheWeek()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("WeekRewardChange")!);
        Assert.NotNull(UIManager.TryGetWindow<ChangeWeekReward>());
        var (old, next) = (Me.DetailData.CurrentWeekTask!, new GroupTaskInfo { TaskGroupType = TaskGroup.WeekTask });
        (next.Reward, next.TaskIDList, next.TaskEndDate) = (old.Reward, old.TaskIDList, old.TaskEndDate.AddDays(7));
        Me.AddNewGroupTask(next);
        stage.Settle();
        Assert.Null(UIManager.TryGetWindow<ChangeWeekReward>());
    }

    [Fact]
    public void TheOverviewTellsOfANewMapAsSoonAsTheCardsDo()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("DungeonOverview")!);
        PassTo(SystemClock.UtcNow.AddDays(1));
        var marks = stage.World.FindAll<mainmappoint>().Select(mark => mark.statelab.Value).ToList();
        Assert.NotEmpty(marks);
        Assert.All(marks, state => Assert.Equal("New map ready", state));
    }
}

namespace Morvex.Tests.Client;

public sealed class MainScreenTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static WindowShopMain Screen => WindowShopMain.GetInstance()!;

    void Open(Action<PlayerRecords>? prepare = null)
    {
        var player = PlayerRecords.New();
        player.Detail.CurrentTask = null; // its introduction would cover the screen
        prepare?.Invoke(player);
        var gamer = Gamer.NewInstance(player);
        (gamer.Name, gamer.UserID, LocalPlayer.UserID) = ("Rosie", 1, 1);
        WindowShopMain.Open();
        stage.Settle(0.5f);
    }

    [Fact]
    public void TheBarsShowTheRecordsThatANewLineHasBrought()
    {
        using var entered = stage.Enter();
        Open();
        UIManager.Instance!.CloseAllWindow();
        Open(player => (player.Detail.LongCoin, player.Detail.Energy) = (777, 7));
        Assert.Equal(
            ("777", "7"),
            (Screen.Object.GetBelow<UICoin>()!.MoneyTextCoin.Value, Screen.Object.GetBelow<UIEnergy>()!.TextEnergy.Value)
        );
    }

    /// <summary>The next main task needs a higher level, so the card names something else to do.</summary>
    [Theory, InlineData(0, "Earn 4,000 coins"), InlineData(4000, "Keep selling: next task at level 14")]
    public void WhileTheStoryRestsTheCardNamesWhatElseThereIsToDo(int earned, string card)
    {
        using var entered = stage.Enter();
        Open(player =>
        {
            player.Exp = GamerLevelHelper.LevelToExp(12);
            player.Detail.CurrentTask = new() { GroupType = TaskGroup.MainTask, DataID = 23 };
            player.Detail.CurrentDailyTask = new() { TaskGroupType = TaskGroup.DailyTask, TaskIDList = [9] };
            player.Detail.DailyTaskInfoList =
            [
                new()
                {
                    GroupType = TaskGroup.DailyTask,
                    DataID = 9,
                    Progress = earned,
                },
            ];
        });
        Assert.Equal(card, UITaskBoard.GetInstance()!.TaskName.Value);
    }

    /// <summary>The reward that may still wait is that of a daily task.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ANewTaskWearsATickOnlyForARewardThatStillWaits(bool waits)
    {
        using var entered = stage.Enter();
        Open(player =>
        {
            player.Detail.CurrentTask = new()
            {
                GroupType = TaskGroup.MainTask,
                DataID = 1,
                Progress = 1,
            };
            player.Detail.CurrentDailyTask = new() { TaskGroupType = TaskGroup.DailyTask, TaskIDList = [9] };
            player.Detail.DailyTaskInfoList =
            [
                new()
                {
                    GroupType = TaskGroup.DailyTask,
                    DataID = 9,
                    Progress = waits ? 4000 : 0,
                },
            ];
        });
        var board = UITaskBoard.GetInstance()!;
        board.CheckTaskDone();
        Assert.True(board.DoneFlag.Active);
        Me.AddNewTask(new() { GroupType = TaskGroup.MainTask, DataID = 23 }); // wants a higher level
        Assert.Equal(waits, board.DoneFlag.Active);
    }

    [Fact]
    public void TheCardForgetsTheTownTasksWhenTheyEnd()
    {
        using var entered = stage.Enter();
        int task = ConfigCache.TownTaskSourceArray[0].SourceID;
        Open(player =>
        {
            player.Exp = GamerLevelHelper.LevelToExp(12);
            player.Detail.CurrentTownTask = new() { TaskGroupType = TaskGroup.TownTask, TaskIDList = [task] };
            player.Detail.TownTaskInfoList = [new() { GroupType = TaskGroup.TownTask, DataID = task }];
        });
        var board = UITaskBoard.GetInstance()!;
        Assert.True(board.Body.Active);
        Me.EndTownTasks();
        Assert.False(board.Body.Active);
    }

    [Fact]
    public void AQuickClickOnAMaterialFetchesItOnce()
    {
        using var entered = stage.Enter();
        Open();
        var cell = Screen.NormalResourceList[(int)ResourceType.MuLiao];
        var sweep = cell.Object.Get<ResourceIconTouch>()!;
        sweep.OnPointerEnter(null); // the button is down already
        cell.Reap();
        sweep.OnPointerExit(null);
        Assert.Equal(default, sweep.lasttime);
    }

    /// <summary>The wardrobe names the boss who brings a portrait.</summary>
    [Fact]
    public void ThePortraitForABossComesWithTheOneThatIsNamed()
    {
        using var entered = stage.Enter();
        Open();
        foreach (
            var condition in ConfigCache
                .AvatarIconSourceArray.Select(icon => icon.GotCondition)
                .OfType<GameCondition>()
                .Where(condition => condition.Type == GameConditionType.ThroughQuestBoss_QuestID_StageID)
        )
        {
            string words = Me.GetConditionDescription(condition);
            var quest = new QuestProgressInfo { DataID = condition.Param1 };
            Me.DetailData.QuestProgressInfos = [quest];
            int bosses = 0;
            for (; !Me.SatifyCondition(condition); bosses++)
                QuestProgressInfoHelper.CountSuccess(quest, quest.QuestStep, boss: true);
            Assert.Equal(
                MultiStringHelper.Format("GameConditionType_ThroughQuestBoss", MultiStringHelper.QuestMapName(condition.Param1), bosses),
                words
            );
        }
    }

    [Fact]
    public void ARiseIsCelebratedOnceForTheFinalLevel()
    {
        using var entered = stage.Enter();
        Open();
        var rows = ConfigCache.ShopKeeperSourceArray;
        Me.SetExp(rows[1].Exp - 1);
        Assert.Null(UIManager.TryGetWindow<PlayerLevelUP>());
        Me.SetExp(rows[6].Exp);
        stage.Settle(3);
        var panel = UIManager.TryGetWindow<PlayerLevelUP>()!;
        Assert.Equal("7", panel.LevelNew.Value);
        Assert.Contains(panel.ModelTextList, line =>
            line.Object.Active && line.Caption.Value == Words("keeper_lvup_NewProductSlotCanUnlock")
        );
        Assert.Contains(panel.ModelTextList, line => line.Object.Active && line.Caption.Value == "Bins: you can own more of them.");
        panel.ClosePanel();
        stage.Settle(2);
        Assert.Null(UIManager.TryGetWindow<PlayerLevelUP>());
        Assert.Equal("7", Screen.Shoplevel.Value);

        Me.SetExp(int.MaxValue);
        Assert.Equal(rows[^1].Exp, Me.Exp);
        UIManager.TryGetWindow<PlayerLevelUP>()!.ClosePanel();
        stage.Settle(8);
        Assert.Equal(1, Screen.KeeperExpImage.Value, 0.01f);
    }

    /// <summary>The shopkeeper has to be dressed first, and steps aside for the panel.</summary>
    [Fact]
    public void ANewLevelCanBeReadBeforeItIsClickedAway()
    {
        using var entered = stage.Enter();
        Open();
        PlayerLevelUP.OpenLevelUpPanle(6);
        do stage.World.Frame(0.05f);
        while (UIManager.TryGetWindow<PlayerLevelUP>()?.Object.Get<Unasked>() is not { Unseen: false });
        Assert.Equal(1, UIManager.TryGetWindow<PlayerLevelUP>()!.AnimCtrl.Object.GetBelow<Opacity>()!.Alpha);
    }

    [Fact]
    public void WhatLevelsOpenIsToldOnceByTheirPanelOrAfterIt()
    {
        using var entered = stage.Enter();
        Open();
        Me.UserID = LocalPlayer.UserID = 2; // marks for new items outlast a test
        Me.Init();
        var opened = ConfigCache
            .DecorationSource.Where(row =>
                row is { Source: Source.Common, UnlockType: SourceUnlockType.ByKeeperLevel, UnlockByKeeperLevel: 1 or 2 }
                && Gamer.CategoryOf(row) != null
            )
            .ToList();
        Assert.True(opened.Count > 0);
        Assert.All(opened, row => Assert.True(Me.IsLock(row)));
        Me.SetExp(ConfigCache.ShopKeeperSourceArray[1].Exp);
        stage.Settle(1);
        Me.SetExp(ConfigCache.ShopKeeperSourceArray[2].Exp); // before the first level was read
        stage.Settle(3);
        Assert.All(opened, row => Assert.False(Me.IsLock(row)));
        var panel = UIManager.TryGetWindow<PlayerLevelUP>()!;
        Assert.Equal("3", panel.LevelNew.Value);
        stage.Hand.Click("PlayerLevelUP/Go");
        var named = panel.ModelTextList.Where(line => line.Object.Active).Select(line => line.Caption.Value).ToList();
        var announced = new List<string>(named);
        for (stage.Settle(3); UIManager.TryGetWindow<UnlockNewFurniture>() is { } popup && announced.Count < 30; stage.Settle(3))
        {
            announced.Add(popup.NameText.Value);
            UIManager.TryCloseWindow<UnlockNewFurniture>();
        }
        Assert.All(opened, row => Assert.Single(announced, name => name.Contains(MultiStringHelper.FurnitureName(row.SourceID, row.Type))));
        Assert.DoesNotContain(UIManager.Instance!.OpenedWindows, window => window.IsModalWindow);
        Assert.True(Screen.NewFurnitureFlag.Active);
    }

    [Fact]
    public void TheBoardIsMarkedWhileThePassHasAReward()
    {
        using var entered = stage.Enter();
        Open();
        var flag = Screen.Object.GetBelow<BoardEntry>()!.Flag;
        var gamer = Me;
        for (int level = 1; level <= 2; level++)
        {
            gamer.SyncBusinessInfo(badges: 10 * (level - 1), bought: 0, invested: default, showGain: false);
            Assert.True(flag.Active);
            gamer.UpdateGamerBusinessRewardsGet(level, normal: true);
            Assert.False(flag.Active);
        }
    }

    [Fact]
    public void ANewDesignStaysUntilItIsTappedAway()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("NewDesign")!);
        stage.World.Run(10);
        Assert.NotNull(UIManager.TryGetWindow<UnlockNewFurniture>());
        UIManager.TryGetWindow<UnlockNewFurniture>()!.OnClick();
        Assert.Null(UIManager.TryGetWindow<UnlockNewFurniture>());
    }

    [Fact]
    public void SlotsAreBoughtUntilThereAreNoMore()
    {
        using var entered = stage.Enter();
        Open();
        int first = Me.ProductQueueCapacity;
        Assert.False(Screen.AddSlotBtn.Active);
        Screen.CraftSlotAdd_BtnOnclick();
        Assert.Null(UIManager.TryGetWindow<WindowSlotWarning>());

        Me.Exp = ConfigCache.ShopKeeperSourceArray[^1].Exp;
        Me.Coin = 10_000_000;
        for (int count = first; count < GlobalVar.MaxProductionQueueSize; count++)
        {
            Screen.CraftSlotAdd_BtnOnclick();
            stage.Settle(0.1f);
            long price = Screen.CurrentCostCoinValue,
                coins = Me.Coin;
            UIManager.TryGetWindow<WindowSlotWarning>()!.CoinPay.Click.Raise();
            Assert.Equal(
                (coins - price, count + 1, count + 1),
                (Me.Coin, Me.ProductQueueCapacity, Screen.ProductSlotMap.Values.Count(slot => slot.Object.Active))
            );
        }
        Assert.False(Screen.AddSlotBtn.Active);
        Screen.CraftSlotAdd_BtnOnclick();
        stage.Settle(0.1f);
        Assert.Equal(Words("Attention_18"), UIManager.TryGetWindow<WindowWarning>()!.MainInfo.Value);
    }

    [Fact]
    public void ATotalThatIsCorrectedWhileItCountsStaysCorrected()
    {
        using var entered = stage.Enter();
        Open();
        Me.ChangeCoin(-5, GainSource.UpgradeShop);
        stage.World.Frame(0.1f);
        Me.Coin = 1_234_000;
        ClientNotifier.Instance.NotifyAll(GameLogType.MoneyUpdate);
        stage.Settle(1);
        Assert.Contains(Screen.Object.GetAllBelow<Morvex.Engine.Text>(), text => text.Value == "1234K");
    }

    [Fact]
    public void TheResourceBarShowsWhatThereIsAndStaysAsItWasLeft()
    {
        using var entered = stage.Enter();
        Open(player =>
        {
            player.Detail.ResourceBinInfos.Clear();
            player.Detail.ResourcesInfo.Clear();
        });
        Assert.False(Screen.obj_res.Object.Active);
        Me.SetResource(ResourceType.Tie, new() { CurrentCount = 3 });
        Screen.Update_UI_Res(new());
        Assert.Equal((true, 1), (Screen.obj_res.Object.Active, Screen.obj_res.cellcount));
        stage.Settle(0.2f);
        Assert.True(Screen.obj_res.isClosed);
        Screen.AutoOpenResBar();
        stage.Settle(1);
        Assert.NotNull(stage.Hand.Reach(Screen.NormalResourceList[(int)ResourceType.Tie].Object));
        stage.Hand.Click("WindowShopMain/CloseBarBtn");
        stage.Settle(1);
        Assert.Null(stage.Hand.Reach(Screen.NormalResourceList[(int)ResourceType.Tie].Object));
        Assert.Equal(Screen.obj_res.OpenBarBtn.Transform.Position, Screen.ResIconPos(ResourceType.Tie));
        UIManager.TryCloseWindow<WindowShopMain>();
        WindowShopMain.Open();
        stage.Settle(0.5f);
        Assert.True(Screen.obj_res.isClosed);
        stage.Hand.Click("WindowShopMain/OpenBarBtn");
        stage.Settle(1);
        Assert.True(LocalPlayer.ResBarOpened);
    }
}

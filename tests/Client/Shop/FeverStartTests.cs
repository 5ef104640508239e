namespace Morvex.Tests.Client;

/// <summary>Sale fevers, and news that must not interrupt the player. There is no connection, so each request is logged as a complaint.</summary>
public sealed class FeverStartTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheQuestionGivesWayToEscapeAndToTheAccount(bool escape)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FeverReady")!);
        new SceneObject("Keys").Add<QuitGame>();
        WindowShopMain.GetInstance()!.EnterExcited();
        stage.Settle();
        if (escape)
            stage.Hand.Press(Key.Escape);
        else
            stage.Hand.Click(UIManager.TryGetWindow<WindowWarning>()!.Hidebtn.Object);
        stage.Settle();
        Assert.Null(UIManager.TryGetWindow<WindowWarning>());
        Assert.Equal((!escape, false), (Sent(CSMsgID.GetRankList), Sent(CSMsgID.AskStartExcitedSell)));
        WindowShopMain.GetInstance()!.ShowAccount(); // as the answer does
        stage.Settle();
        UIManager.TryGetWindow<SaleFeverAccount>()!.closeMe();
        stage.Settle();
        Assert.Equal(!escape, UIManager.TryGetWindow<WindowWarning>() != null); // and back to the question

        bool Sent(CSMsgID request) => stage.Complaints.Exists(text => text.StartsWith($"Request {request} "));
    }

    [Fact]
    public void AFeverThatEndsDuringADungeonLeavesNoMusicBehind()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FeverRunning")!);
        var audio = new SceneObject("AudioManager").Add<AudioManager>();
        audio.PlayBGM(BGMType.Excited, true);
        var dungeon = new SceneObject("Dungeon").Add<DungeonMusic>();
        dungeon.OnWindowOpen();
        dungeon.OnWindowClose();
        Assert.Equal(BGMType.Excited, audio.CurBGMType);
        dungeon.OnWindowOpen();
        Me.DetailData.InExcitMode = 0;
        dungeon.OnWindowClose();
        Assert.Equal(BGMType.Normal, audio.CurBGMType);
    }

    /// <summary>Creates the situation after taking one of several finished items. Returns the slot whose item still has to be taken.</summary>
    ProductSlotInfo TakeOneOfSeveral()
    {
        stage.Open(Sample.Find("ShopStocked")!);
        var slot = Me.GetAllProductSlots.First();
        (slot.EquipmentDataID, slot.CompletionTime) = (14, SystemClock.UtcNow.AddMinutes(-1));
        Panel_EquipmentJudgeView.Open(slot, closeonly: false, null, machineworker: false);
        stage.Settle(0.5f);
        UIManager.TryCloseWindow<Panel_EquipmentJudgeView>();
        return slot;
    }

    /// <summary>The news about a better recipe comes after the last item, and a click that was already on its way must not close it.</summary>
    [Fact]
    public void WhoCollectsOnePieceAfterTheOtherIsNotInterrupted()
    {
        using var entered = stage.Enter();
        var slot = TakeOneOfSeveral();
        var ground = new System.Numerics.Vector2(stage.World.Renderer.Width / 2f, stage.World.Renderer.Height - 5);
        stage.Hand.MoveTo(ground);
        stage.Hand.ClickHere();
        GetNewBluePrint.Open(14, levelup: true);
        stage.Settle(1);
        Assert.Null(UIManager.TryGetWindow<GetNewBluePrint>());
        slot.EquipmentDataID = 0;
        Assert.True(stage.World.RunUntil(() => UIManager.TryGetWindow<GetNewBluePrint>() != null, 3));
        foreach (bool closed in (bool[])[false, true])
        {
            stage.Hand.ClickHere();
            Assert.Equal(closed, UIManager.TryGetWindow<GetNewBluePrint>() == null);
            stage.World.Run(0.8f);
        }
    }

    [Fact]
    public void EachStageIsToldThoughTheNextHasComeMeanwhile()
    {
        using var entered = stage.Enter();
        var slot = TakeOneOfSeveral();
        var recipe = Me.GetUnlockedBlueprintInfo(14)!;
        foreach (var reached in recipe.Source!.Stages[..2])
        {
            recipe.ProduceCount = reached.LevelupProductCount;
            GetNewBluePrint.Open(14, levelup: true);
        }
        slot.EquipmentDataID = 0;
        foreach (string told in (string[])["Stage 1", "Stage 2"])
        {
            Assert.True(stage.World.RunUntil(() => UIManager.TryGetWindow<GetNewBluePrint>() != null, 5));
            Assert.StartsWith(told, UIManager.TryGetWindow<GetNewBluePrint>()!.Stage.Value);
            UIManager.TryCloseWindow<GetNewBluePrint>();
        }
    }

    /// <summary>The player has opened the calendar. The task board closes itself once its reward has been seen.</summary>
    [Fact]
    public void WhatSomebodyWaitsForComesAtOnce()
    {
        using var entered = stage.Enter();
        TakeOneOfSeveral();
        WindowDailySign.LastMainTabIndex = 2;
        ShopController.TryShowSignInWindow(doNotDisturb: false);
        stage.Settle(0.5f);
        Assert.Equal((true, WindowDailySign.CalendarTab), (WindowDailySign.Entered, WindowDailySign.LastMainTabIndex));
        WindowDailySign.GetInstance()!.CloseMe();
        PanelTaskBoard.Open();
        stage.Settle(0.5f);
        GetNewBluePrint.Open(14, levelup: true);
        stage.Settle(0.5f);
        Assert.NotNull(UIManager.TryGetWindow<GetNewBluePrint>());
    }

    /// <summary>Players often buy several looks in a row, so a click must close the message about each one at once.</summary>
    [Fact]
    public void WhatAnswersAClickTakesTheNextOneAtOnce()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        PanelAvatarItemGet.Open([new AvatarInfo { DataID = 14 }]);
        stage.World.Run(0.4f);
        stage.Hand.Click(UIManager.TryGetWindow<PanelAvatarItemGet>()!.Object.GetBelow<Button>()!.Object);
        Assert.Null(UIManager.TryGetWindow<PanelAvatarItemGet>());
    }

    /// <summary>Everything else can wait until the sale fever ends.</summary>
    [Fact]
    public void WhileItRunsNothingComesBetween()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FeverRunning")!);
        GetItem.ShowGainCoin(5, null);
        GetItem.ShowGainCoin(6, null);
        PlayerLevelUP.OpenLevelUpPanle(3);
        ClientNotifier.Instance.NotifyAll(GameLogType.UnlockFeature, new(Feature.UnlockSeniorProduct));
        UnlockNewNPC.Open(newhero: true, 1);
        ShopController.Instance!.Shop.GetAnyDecorationByID(10)!.OnPointerClick(null); // a click next to a wish
        stage.Settle(3);
        Assert.Equal(typeof(WindowShopMain), UIManager.Instance!.TopWindow!.Type);
        Assert.Null(ShopController.Instance.EditingFurniture);

        Me.DetailData.InExcitMode = 0;
        LastFeverList.Open();
        stage.Settle(3);
        Assert.Equal(typeof(LastFeverList), UIManager.Instance.TopWindow!.Type);
        LastFeverList.Close();
        var told = new List<Type>();
        for (; told.Count < 9; UIManager.Instance.CloseWindow(UIManager.Instance.TopWindow!.WindowInst!))
        {
            stage.Settle(2);
            if (UIManager.Instance.TopWindow!.Type == typeof(WindowShopMain))
                break;
            told.Add(UIManager.Instance.TopWindow.Type);
        }
        Assert.Equal(
            [typeof(GetItem), typeof(GetItem), typeof(PlayerLevelUP), typeof(UnlockAdvSlot), typeof(UnlockNewNPC)],
            told.OrderBy(type => type.Name)
        );
    }

    [Fact]
    public void WhoWritesInTheChatIsNotInterrupted()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        WindowChat.Open();
        stage.Settle(1);
        var field = WindowChat.Instance!._inputChating;
        field.Focus();
        stage.Device.LetterKeys = 3; // an input method keeps them until they are a word
        stage.Settle(0.1f);
        LastFeverList.Announce();
        stage.Settle(2);
        stage.Hand.Type("and so");
        stage.Settle(2);
        stage.Hand.Type(" on");
        Assert.Equal("and so on", field.Value);
        stage.Hand.Press(Key.Enter);
        stage.Settle(2);
        Assert.Equal(typeof(LastFeverList), UIManager.Instance!.TopWindow!.Type);
    }

    /// <summary>Guides for a new feature, and questions after a click on a free slot, wait until it has been announced, too.</summary>
    [Theory]
    [InlineData(Feature.UnlockSeniorProduct, typeof(UnlockAdvSlot))]
    [InlineData(Feature.UnlockMachineWorker, typeof(UnlockRobot))]
    public void WhatIsNewIsExplainedOnceItIsAnnounced(Feature feature, Type announcement)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FeverRunning")!);
        Me.InitTeachInfos([]);
        Me.UnlockFeature(feature);
        stage.Settle(3);
        Assert.False(TeachguideMgr.Instance.Guiding);
        var slot = stage
            .World.FindAll<script_Template_CraftSlot>()
            .Find(slot => slot is { CraftInfo: not null, ForContinueProduct: false })!;
        (slot.CraftInfo!.EquipmentDataID, slot.CraftInfo.SlotLevel) = (0, 0);
        slot.InitSlot(slot.CraftInfo, forcontinue: false);
        slot.BtnClick();
        stage.Settle(1);
        UIManager.TryGetWindow<NewWindowProductList>()!.CloseMe();

        Me.DetailData.InExcitMode = 0;
        stage.Settle(4);
        Assert.Equal((announcement, false), (UIManager.Instance!.TopWindow!.Type, TeachguideMgr.Instance.Guiding));
        UIManager.Instance.CloseWindow(UIManager.Instance.TopWindow.WindowInst!);
        stage.Settle(2);
        Assert.True(TeachguideMgr.Instance.Guiding);
    }
}

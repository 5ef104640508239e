namespace Morvex.Tests.Client;

/// <summary>How the windows react to answers that are late, repeated or refusals. There is no connection, so each request is logged as a complaint.</summary>
public sealed class DungeonWindowTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static PanelSecretGameUI Board => PanelSecretGameUI.GetInstance()!;

    IDisposable Show(string sample)
    {
        var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        return entered;
    }

    int Sent(CSMsgID request) => stage.Complaints.Count(text => text.StartsWith($"Request {request} "));

    [
        Theory,
        InlineData("DungeonItem", true, false),
        InlineData("DungeonItemForLater", false, true),
        InlineData("DungeonItemAtWork", true, true)
    ]
    public void AnItemThatCannotBeUsedSaysWhyAndASecondPotionWhatItDoes(string sample, bool usable, bool noted)
    {
        using var shown = Show(sample);
        var window = UIManager.TryGetWindow<PanelUseSecretGameItem>()!;
        Assert.Equal((usable, noted), (window.UseGroup.Active, window.Note.Object.Active && window.Note.Value != ""));
    }

    /// <summary>The window that offers an item must close, or it would stay open below the boxes that end the run.</summary>
    [Fact]
    public void AnItemIsNotOfferedAnyMoreWhenTheRunIsOver()
    {
        using var shown = Show("DungeonBoard");
        PanelUseSecretGameItem.Open(Me.GetSecretGameItems()[0], forceuse: false);
        stage.Settle();
        Assert.NotNull(UIManager.TryGetWindow<PanelUseSecretGameItem>());
        new Routes()[DungeonMessages.SyncSecretGameEnd.Id](DungeonMessages.SyncSecretGameEnd.Pack([], true, 0, 1));
        Assert.Null(UIManager.TryGetWindow<PanelUseSecretGameItem>());
    }

    [Fact]
    public void DiceWaitForTheServerAndGoWhenItStaysSilent()
    {
        using var shown = Show("DungeonBoard");
        stage.Hand.Click("RollGroup");
        stage.Settle(2);
        Board.panelrollview.CloseMe();
        Board.RollGroup.ClickToMove();
        Assert.True(Board.panelrollview.item1.Tumbles);
        stage.Settle(10);
        Assert.False(Board.panelrollview.Object.Active);
        Assert.Equal(1, Sent(CSMsgID.PlaySecretGame_Roll));
    }

    [Fact]
    public void WhatTheTokenWillMeetIsNotToldBeforeTheWalkEnds()
    {
        using var shown = Show("DungeonBoard");
        string before = Board.HPLab.Value;
        stage.Hand.Click("RollGroup");
        Me.MySecretEnvironmentInfo.TeamHp -= 5;
        Board.CalcTeam();
        Assert.Equal(before, Board.HPLab.Value);
        stage.Settle(10);
        Assert.False(Board.panelrollview.Object.Active);
        Assert.NotEqual(before, Board.HPLab.Value);
    }

    [Fact]
    public void NobodyLeavesTheBoardWhileTheDiceTumble()
    {
        using var shown = Show("DungeonBoard");
        new SceneObject("Keys").Add<QuitGame>();
        stage.Hand.Click("RollGroup");
        stage.Device.Press(Key.Escape);
        stage.Settle(0.5f);
        Assert.Null(stage.Hand.FindReachable("PanelSecretGameUI/Close"));
        Assert.True(Board.panelrollview.Object.Active);
    }

    [Fact]
    public void AWalkWaitsAtAFlagAndAWindowClosedThereRollsAgain()
    {
        using var shown = Show("DungeonBoard");
        var (me, map) = (Me, Me.CurSecretEnvironmentInfo!);
        int flag = me.SecretGamerPos + 1;
        stage.Hand.Click("RollGroup");
        me.UpdatePlayerPos(map.MapID, flag);
        me.UpdatePlayerPos(map.MapID, flag + 1);
        (me.ServerSecretGameEvtData[CellEvent.Coins], me.CurSecretGameCell!.ReachedCell) = ("4", true);
        SecretGameRollItem.DoSetRollRsl([2]);
        stage.Settle(2);
        stage.Hand.Click("panelrollview");
        stage.Settle(3);
        Assert.NotNull(PanelSecretGameEnvinfo.Instance);
        Assert.Equal([flag + 1], me.MoveposeData);

        Board.OnDisconnectedFunc();
        stage.Settle(1);
        Assert.Null(UIManager.TryGetWindow<GetItem>());
        PanelSecretGameUI.Open(map.Difficulty);
        stage.Settle(6);
        stage.Hand.Click("RollGroup");
        Assert.Equal(2, Sent(CSMsgID.PlaySecretGame_Roll));
    }

    [Fact]
    public void ASecondClickFightsNoSecondMonster()
    {
        using var shown = Show("DungeonFight");
        PanelSecretGameEnvinfo.Instance!.ClickBattle();
        PanelSecretGameEnvinfo.Instance.ClickBattle();
        Assert.Equal(1, Sent(CSMsgID.PlaySecretGame_Battle));
    }

    [Fact]
    public void TheBlowThatBeatsTheTeamIsSeenBeforeItIsCarriedHome()
    {
        using var shown = Show("DungeonBoard");
        var me = Me;
        var fight = me.CurSecretEnvironmentInfo!.celldatas.Find(cell => cell.battletask != null)!;
        me.MySecretEnvironmentInfo.PlayerMapPos = fight.cellindex;
        PanelSecretGameEnvinfo.Open(fight);
        stage.Settle(1);
        bool home = false;
        Assert.False(PanelSecretGameEnvinfo.Instance!.ShowDefeat(() => home = true));
        PanelSecretGameEnvinfo.Instance.ClickBattle();
        Assert.True(PanelSecretGameEnvinfo.Instance.ShowDefeat(() => home = true));
        stage.Settle(1);
        Assert.False(home);
        stage.Settle(2);
        Assert.True(home);
    }

    [Fact]
    public void WithoutFoodNobodyRolls()
    {
        using var shown = Show("DungeonBoard");
        Me.MySecretEnvironmentInfo.SecretEnvironmentMP = Me.MySecretEnvironmentInfo.StepCost - 1;
        stage.Hand.Click("RollGroup");
        stage.Settle(1);
        Assert.False(Board.panelrollview.Object.Active);
        Assert.Equal(0, Sent(CSMsgID.PlaySecretGame_Roll));
    }

    /// <summary>A bonus of the town hall may spare the heroes their rest.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhoWillRestIsToldSoBeforeGoingHome(bool spared)
    {
        using var shown = Show("DungeonBoard");
        if (spared)
            Me.AddBuffer(new() { Type = BufferType.AutoHealHero });
        Board.BtnClickEndSecretGame();
        stage.Settle(0.5f);
        string words = UIManager.TryGetWindow<WindowWarning>()!.SubInfo.Value;
        Assert.Equal(ClientUi.Text(spared ? "SecretAdventure_Over_Rested" : "SecretAdventure_Over_Tips"), words);
    }

    /// <summary>The remaining boxes cost gems, so the card must name only what is still in them.</summary>
    [Fact]
    public void AMapsCardShowsThePiecesOfTheBoxesThatAreShut()
    {
        using var shown = Show("DungeonMaps");
        var card = PanelSecretMap.GetInstance()!.Object.GetAllBelow<SecretMapCell>().First(card => card.PiecesLab.Object.Active);
        var map = Me.GetModeSecretEnvironmentInfo(card.Mode)!;
        map.FinalRewardInfo.ForEach(box => box.GotReward = true);
        Me.SyncSecretEnvironmentMap(map);
        Assert.False(card.PiecesLab.Object.Active);
    }

    [Fact]
    public void TheLastFreeBoxIsAskedForOnlyOnce()
    {
        using var shown = Show("DungeonHoard");
        Me.CurSecretEnvironmentInfo!.FinalBoxFreeCount = 1;
        SecretCellEvent_FinalRewards.Instance!.Object.GetAllBelow<SecretGameFinalBoxCell>().ForEach(box => box.ClickOpen());
        Assert.Equal(1, Sent(CSMsgID.PlayerOpenFinalBox));
    }

    [Fact]
    public void AQuizThatCannotBeReadDoesNotHoldThePlayer()
    {
        using var shown = Show("DungeonBoard");
        Me.CurSecretGameCell!.eventtask = new()
        {
            eventdata = new()
            {
                eventtype = CellEvent.Liked,
                questparams = "99,1_2",
                answer = "1",
            },
        };
        QuizWindow.OpenFor(CellEvent.Liked);
        stage.Settle(1);
        Assert.Null(UIManager.TryGetWindow<SecretCellEvent_EventEquipLike>());
    }

    [Fact]
    public void OfTheNamesInARiddleOneIsChosen()
    {
        using var shown = Show("DungeonQuizShadow");
        var quiz = UIManager.TryGetWindow<SecretCellEvent_EventModel>()!;
        foreach (int choice in (int[])[0, 1, 0])
        {
            stage.Hand.Click(quiz.answers[choice].Object);
            stage.Settle(0.4f);
            Assert.Equal((quiz.answers[choice], true), (quiz.answers.Single(answer => answer.On), quiz.SubmitBtn.Interactable));
        }
    }

    /// <summary>Two choices of the same name could not be told apart.</summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void QuizzesHaveOneAnswerInEveryLanguage(int language)
    {
        using var entered = stage.Enter(language);
        var heroes = ConfigCache.HeroSourceArray;
        Assert.Distinct(heroes.SelectMany(hero => hero.Avatars.Select((_, skin) => MultiStringHelper.HeroNickName(hero.SourceID, skin))));
        Assert.Distinct(heroes.Select(hero => MultiStringHelper.HeroName(hero.SourceID)));
        Assert.Distinct(ConfigCache.WorkerSourceArray.Select(worker => MultiStringHelper.WorkerName(worker.SourceID)));
    }
}

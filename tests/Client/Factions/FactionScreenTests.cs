using static Morvex.SampleFactions;

namespace Morvex.Tests.Client;

/// <summary>How orders and appeals react when something changes while they're on screen.</summary>
public sealed class FactionScreenTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// <summary>Another member's appeal for six items, of which three have been delivered.</summary>
    static FirmLegionOrderAppeal OthersAppeal()
    {
        SampleFactions.Play();
        Appeal();
        return Me.FirmLegionOrderAppeals[1];
    }

    [Fact]
    public void TheCountToGiveShrinksWithWhatIsMissingAndThePanelGoesWithTheAppeal()
    {
        using var entered = stage.Enter();
        var appeal = OthersAppeal();
        var (user, faction) = (appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID);
        SingleItemSubmitPanel.Open(appeal);
        stage.Settle();
        var panel = UIManager.TryGetWindow<SingleItemSubmitPanel>()!;
        Assert.Equal(3, panel.toSubmit);
        Me.UpdateAppeal(user, faction, 5);
        Assert.Equal((1, true), (panel.toSubmit, panel.Submit.Interactable));
        Me.UpdateAppeal(user, faction, 6);
        Assert.Equal((0, false), (panel.toSubmit, panel.Submit.Interactable));
        Me.RemoveAppealOrder(user, faction);
        stage.Settle();
        Assert.Empty(SampleStage.Roots());
    }

    /// <summary>One appeal ends and the next begins while the player is asked about precious items.</summary>
    [Fact]
    public void WhatWasMeantForOneAppealDoesNotGoToAnotherOfThatMember()
    {
        using var entered = stage.Enter();
        var appeal = OthersAppeal();
        foreach (var piece in Me.OwnEquipments.Where(piece => piece.Key == appeal.PurchaseItem.Key))
            piece.eQuality = Quality.Epic;
        int held = Me.OwnEquipments.Count;
        SingleItemSubmitPanel.Open(appeal);
        stage.Settle();
        UIManager.TryGetWindow<SingleItemSubmitPanel>()!.ClickSubmit();
        stage.Settle(1);
        Me.RemoveAppealOrder(appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID);
        appeal.PurchaseItem = new() { EquipmentID = 63 };
        Me.RenewLegionOrderAppeal(appeal);
        stage.Hand.Click("WindowWarning/Tp2_Button2");
        stage.Settle();
        Assert.Equal(held, Me.OwnEquipments.Count);
    }

    [Fact]
    public void OfTwoGiftsOnTheirWayOnlyTheRefusedOneComesBack()
    {
        using var entered = stage.Enter();
        var appeal = OthersAppeal();
        Me.DonateAppealLegionOrder(appeal, 1);
        Me.DonateAppealLegionOrder(appeal, 2);
        Assert.Equal(1, HandIn.Held(appeal.PurchaseItem.Key));
        Me.FinishDonation(appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID, new() { DonatorID = Me.UserID, DonateCount = 1 });
        Me.CancelDonation();
        Assert.Equal(3, HandIn.Held(appeal.PurchaseItem.Key));
    }

    /// <summary>The buttons are off until the answer is there.</summary>
    [Fact]
    public void WhoseAppealIsRefusedCanAskAgain()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FactionAskGuild")!);
        stage.Hand.Click(stage.Hand.FindReachable("Ask")!);
        stage.Settle();
        Assert.Equal(1, Askable(alsoOff: true));
        var routes = new Routes();
        var refusal = FactionMessages.AppealLegionOrderRsl.Pack(false, null, ErrorType.InvalidLegionOrder);
        routes[FactionMessages.AppealLegionOrderRsl.Id](SerializationHelper.Deserialize<Message>(refusal.GetData()));
        Assert.Equal(3, Askable(alsoOff: false));

        int Askable(bool alsoOff) =>
            stage
                .World.FindAll<LegionOrderProcessCell>()
                .Count(cell => cell._btnFirmAppeal.Running && (alsoOff || cell._btnFirmAppeal.Interactable));
    }

    [Fact]
    public void WhoLeavesWhileAChestRattlesIsStillShownWhatWasInIt()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FactionChests")!);
        ClientNotifier.Instance.NotifyAll(GameLogType.AceChestRwardComing, new(new GamerCommand(GamerCommandType.Add_Key, 1)));
        stage.Settle(0.2f);
        LegionListView.Close();
        stage.Settle();
        Assert.NotNull(UIManager.TryGetWindow<GetItem>());
    }

    /// <summary>Otherwise players would spend their keys on chests that never hold the recipe.</summary>
    [Fact]
    public void TheBookNamesThePrestigeThatBringsARecipe()
    {
        using var entered = stage.Enter();
        SampleFactions.Play();
        foreach (var faction in ConfigCache.LegionConfig.Legions)
        foreach (var (index, step) in faction.PrestigeStagesInfo.Index())
            if (step.Reward is { Type: GamerCommandType.Unlock_Blueprints, Value: var recipe })
                Assert.Contains(Words($"Prestige_{index + 1}"), RecipeOrigin.GetItemSourceType(recipe).Description);
    }

    [Fact]
    public void ALongQuestionStaysWithinItsDialog()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FactionEndEarly")!);
        var question = UIManager.TryGetWindow<WindowWarning>()!.LongText;
        Assert.InRange(question.Rect.Size.X, 1, question.Object.Parent!.Rect.Size.X);
    }

    [Fact]
    public void TheGuidesLeadFromTheListToTheFirstOrderAndLetGo()
    {
        const int listGuide = 113,
            orderGuide = 149;
        using var entered = stage.Enter();
        TeachguideMgr.Instance.Init();
        SampleFactions.Play();
        Me.InitTeachInfos(TeachGuideInfo.AllDone().FindAll(guide => guide.SourceID is not (listGuide or orderGuide)));
        OpenList();
        Listen();
        stage.Hand.Click(stage.World.FindAll<LegionListCell>().Find(cell => cell.LegionID == 1)!.Object);
        Listen();
        Assert.Equal((true, true), (Me.HadDoneTeachGuide(listGuide), Me.HadDoneTeachGuide(orderGuide)));
        Assert.NotNull(stage.Hand.FindReachable("ChestsTab"));

        void Listen()
        {
            stage.Settle(6);
            stage.Hand.Click(UIManager.TryGetWindow<TeachGuide>()!.Object);
            stage.Settle();
        }
    }

    [Fact]
    public void PiecesCountTowardsTheStagesWhicheverLineTheyWentTo()
    {
        using var entered = stage.Enter();
        SampleFactions.Play();
        var order = Me.GetLegionOrder(Waiting)!;
        Assert.Equal((7, 1), (order.Delivered, order.Stage));
        order.PurchaseItems[2].SubmittedCount++;
        Assert.Equal(2, order.Stage);
    }

    /// <summary>The list is fetched again and again while it is open.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ANewEventIsInSightUnlessThePlayerReadsOlderOnes(bool readsOlder)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("Factions")!);
        var list = UIManager.TryGetWindow<LegionListView>()!.MainLSR;
        Happen(20);
        list.Clear();
        Tell();
        if (readsOlder)
            list.ScrollTo(0);
        Happen(3);
        Tell();
        Assert.Equal(!readsOlder, list.CellOf(list.Total - 1) != null);

        static void Happen(int times)
        {
            var log = Me.GetLegionInfo(Waiting)!.EventLogs;
            for (int i = 0; i < times; i++)
                log.Add(
                    new()
                    {
                        SelfID = Waiting,
                        _type = LegionEventLogType.StateChanged,
                        HappendTime = SystemClock.UtcNow.AddMinutes(log.Count),
                    }
                );
        }

        void Tell()
        {
            ClientNotifier.Instance.NotifyAll(GameLogType.UpdateLegionListview);
            stage.Settle(0.1f);
        }
    }

    /// <summary>Two of the first line are in stock, and five of the second, which takes four.</summary>
    [Fact]
    public void AnOfferPromisesNoRewardForPiecesThatItWouldNotTake()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("FactionOffer")!);
        Assert.Equal("6", UIManager.TryGetWindow<LegionListView>()!.CurrentLegionPage!.infopage2.newPage.Rewards.DeliveredCount.Value);
    }

    [Theory, InlineData(0), InlineData(1)]
    public void EveryEventIsToldWithAllItsNames(int language)
    {
        using var entered = stage.Enter(language);
        var faction = new LegionInfo
        {
            LegionID = 1,
            AllianceID = 2,
            EnemyID = 3,
        };
        Assert.All(ConfigCache.LegionEventSourceArray, row =>
            Assert.Matches("^[^{}_]{8,}$", new LegionEventLog(faction, default, row.SourceID, row.Effect, [2]).InWords())
        );
    }
}

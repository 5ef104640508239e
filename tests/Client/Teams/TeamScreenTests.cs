/*
 * Checks the quest team window and the screens around it: the account of a finished quest, the
 * inn, the diary question and the equipment panel. The tests share one SampleStage, so each enters
 * it and then sets the player's records through a sample or SampleHeroes.Play before it changes
 * anything. From there a test calls the windows or Me directly, as a click or a message from the
 * realm would, lets frames run where a window needs them, and reads labels and records back.
 */
using static Morvex.SampleHeroes;

namespace Morvex.Tests.Client;

public sealed class TeamScreenTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void APresetLeavesOutWhoRestsOrIsAway()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("QuestTeam")!);
        PanelTeamSetting.UseTeamClick(2);
        // Of the five heroes asked about only Gorm may be in the team, so the other four must have
        // been left out of the preset.
        Assert.Equal([Gorm], ((int[])[Bram, Wanda, Gorm, Linn, Felix]).Where(WindowSubQuest.GetInstance()!.HeroInTeam));
    }

    [Fact]
    public void GearThatTheServerTakesAwayCountsNoMore()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("QuestTeam")!);
        var window = WindowSubQuest.GetInstance()!;
        int before = window.teampower;
        // The piece must be worn by somebody in the team, or its loss would leave the team's power
        // as it was.
        Me.OnServerDeleted(
            Me.OwnEquipments.First(piece => piece.HaveEquipped && window.HeroInTeam(piece.EquippedHeroID)),
            GainSource.QuestBroken,
            0
        );
        stage.Settle(0.1f);
        Assert.True(window.teampower < before);
    }

    [Theory, InlineData("BossBeaten", 1), InlineData("QuestWon", 0)]
    public void OnlyABeatenBossComesAlong(string sample, int bosses)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        stage.Settle(1);
        // The backdrop is there in both cases. Only the number of feasts with exactly one child in
        // their place tells whether a boss came along.
        Assert.Single(stage.World.FindAll<TeamBackBG>());
        Assert.Equal(bosses, stage.World.FindAll<BossFeast>().Count(feast => feast.Place.Children.Count == 1));
    }

    [Fact]
    public void AfterTheLastBossNoOtherIsPromised()
    {
        using var entered = stage.Enter();
        SampleHeroes.Play();
        // The index of the last stage. Progress stands on it and its boss is counted as beaten, so
        // no later boss is left to announce.
        var last = ConfigCache.QuestConfig.Quests.GetBySourceID(1)!.StageInfos.Length - 1;
        var progress = new QuestProgressInfo { DataID = 1, QuestStep = last };
        QuestProgressInfoHelper.CountSuccess(progress, last, boss: true);
        WindowSubQuest.Open(1, progress);
        stage.Settle();
        var window = WindowSubQuest.GetInstance()!;
        Assert.Equal(("All done", false), (window.MyQuestProgressValue.Value, window.UntilBoss.Object.Active));
    }

    [Fact]
    public void ASeniorSlotPromisesTheBiggerBagAsSoonAsItIsOne()
    {
        using var entered = stage.Enter();
        SampleHeroes.Play();
        Me.GetQuestSlot(1)!.Level = 0;
        WindowSubQuest.Open(1, new() { DataID = 3 });
        stage.Settle();
        // The label is fetched once and read twice, so the new range has to appear in the window
        // that is already open. From level 0 to level 1 both ends grow by half: 6-12 becomes 9-18.
        var range = WindowSubQuest.GetInstance()!.QuestAwardRange;
        Assert.Equal("6-12", range.Value);
        Me.GetQuestSlot(1)!.Level = 1;
        // Setting the level on the record tells nobody, so the notice is raised by hand.
        ClientNotifier.Instance.NotifyAll(GameLogType.QuestSlotUpgradeDone, new(1));
        Assert.Equal("9-18", range.Value);
    }

    [Fact]
    public void NobodyIsGivenADiaryFromWhichHeCannotLearn()
    {
        using var entered = stage.Enter();
        SampleHeroes.Play();
        var (diary, hero) = (ConfigCache.ItemSourceArray.GetBySourceID(2)!, Me.GetHero(Bram)!);
        // Level and limit both go to the last index of the level table, which leaves Bram nothing
        // to learn. The same diary must still open for Wanda, which shows that the hero was
        // refused and not the diary.
        hero.Level = hero.LevelLimit = hero.Source!.LevelInfos.Length - 1;
        UseExpConfirm.Open(diary, Bram);
        stage.Settle();
        Assert.Null(UIManager.TryGetWindow<UseExpConfirm>());
        UseExpConfirm.Open(diary, Wanda);
        stage.Settle();
        Assert.NotNull(UIManager.TryGetWindow<UseExpConfirm>());
    }

    [Fact]
    public void EscapePutsTheHelpAwayAndLeavesTheTeamStanding()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("QuestTeamPowerTip")!);
        // The handler of the Escape key is added here, before the key is pressed.
        new SceneObject("Keys").Add<QuitGame>();
        stage.Device.Press(Key.Escape);
        stage.Settle();
        // Reading Board also fails if the team window itself has closed, so this one line checks
        // both halves of the test's name.
        Assert.False(WindowSubQuest.GetInstance()!.Board.PanelTip.Object.Active);
    }

    [Fact]
    public void AtHomeAHeroShowsTheStrengthOfTheLevelThatHeHasJustReached()
    {
        using var entered = stage.Enter();
        SampleHeroes.Play();
        var hero = Me.GetHero(Gorm)!;
        (int level, int power) = (hero.CurrentLevel, Me.HeroPower(hero));
        // A deep copy plays the realm's record of the grown hero. The player's own record keeps
        // the old level until the result is taken over, and level and power were noted before
        // that.
        var after = SerializationHelper.DeepClone(hero);
        (after.Level, after.Exp) = (level + 1, 0);
        Me.AddQuest([Gorm], SystemClock.UtcNow.AddHours(-1), 900, 0, Me.GetQuestInfo(2)!, 600);
        WindowQuestAccount.Open(HeroUsage.Quest, 0, new() { QuestState = QuestRewardInfo.Won, TeamState = [after] });
        stage.Settle(8);
        Assert.Equal(level + 1, hero.CurrentLevel);
        Assert.True(int.Parse(WindowQuestAccount.GetInstance()!.Object.GetBelow<TeamSlotCell>()!.MyPower.Value) > power);
    }

    [Fact]
    public void AResultCountsOnceAlthoughItComesTwiceAndNoWindowShowsIt()
    {
        const int slot = 2,
            quest = 2;
        using var entered = stage.Enter();
        SampleHeroes.Play();
        // Both counters start at zero, so that one counted result gives 1 and a result counted
        // twice would give 2.
        Me.GetQuestInfo(quest)!.CompletionCount = Me.DetailData.adventure_success_count = 0;
        Me.OnQuestResult(quest, slot, new() { QuestState = QuestRewardInfo.Won });
        Me.OnQuestResult(quest, slot, new() { QuestState = QuestRewardInfo.Won });
        Assert.Equal((1, 1), (Me.GetQuestInfo(quest)!.CompletionCount, Me.DetailData.adventure_success_count));
        Assert.True(Me.GetQuestSlot(slot)!.IsEmpty);
    }

    [Fact]
    public void WhatIsBrokenCannotBeThrownAway()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("EquipmentInStorage")!);
        var button = UIManager.TryGetWindow<NewEquipDetailPanel>()!.theDeleteBtn;
        // Without this check the last one would also pass for a button that was never enabled.
        Assert.True(button.Interactable);
        var kind = Me.OwnEquipments[^1].Key;
        // Each piece with this key is broken, so no whole one of the kind is left that could be
        // thrown away instead.
        foreach (var piece in Me.OwnEquipments.Where(piece => piece.Key == kind))
            piece.Broken = true;
        ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
        Assert.False(button.Interactable);
    }

    [Fact]
    public void AResultThatComesAfterThePlayerHasLeftTheInnIsShownWhenHeReturns()
    {
        const int slot = 2,
            quest = 2;
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        SampleHeroes.Play();
        Me.GetQuestInfo(quest)!.CompletionCount = 0;
        int leader = Me.GetQuestSlot(slot)!.QuestHeroList[0];
        // The copy comes home in the Normal state while the player's own record still has the hero
        // away. The check after the first delivery therefore shows that the result was taken over.
        var back = SerializationHelper.DeepClone(Me.GetHero(leader)!);
        back.State = HeroState.Normal;
        var result = new QuestRewardInfo { QuestState = QuestRewardInfo.Won, TeamState = [back] };
        Me.AwaitQuestResult(Me.GetQuestSlot(slot)!);

        // First delivery, with the inn not yet opened: slot and hero are freed at once, though the
        // account is still owed to the player.
        Me.OnQuestResult(quest, slot, result);
        Assert.Equal((true, HeroState.Normal), (Me.GetQuestSlot(slot)!.IsEmpty, Me.GetHero(leader)!.State));

        WindowInn.Open();
        stage.Settle();
        Assert.True(script_Template_QuestSlot.ClickedForGather); // it has been asked for again
        // Second delivery, the answer to the inn's question. It brings up the account window, yet
        // the quest's count must end at 1 and not at 2.
        Me.OnQuestResult(quest, slot, result);
        stage.Settle();
        WindowQuestAccount.GetInstance()!.Close_BtnOnClick();
        stage.Settle();
        Assert.Equal((true, 1), (Me.GetQuestSlot(slot)!.IsEmpty, Me.GetQuestInfo(quest)!.CompletionCount));
        Assert.False(Me.AskForLostResult());
    }

    [Fact]
    public void AResultThatWasLostWithTheLineIsShownInTheInnAndNotCountedAgain()
    {
        const int slot = 2,
            quest = 2;
        using var entered = stage.Enter();
        SampleHeroes.Play();
        var (away, leader) = (Me.GetQuestSlot(slot)!, Me.GetQuestSlot(slot)!.QuestHeroList[0]);
        Me.AwaitQuestResult(away);

        // The new connection brings the records as they are after the quest.
        SampleHeroes.Play();
        // Slot, state and level are set as the quest would have left them. The hero is looked up
        // after the second Play, so that the checks below read the record now in force.
        Me.ClearQuestSlot(slot);
        var hero = Me.GetHero(leader)!;
        (hero.State, hero.Level) = (HeroState.Normal, hero.Level + 1);
        // Taken after the changes above: these are the values that must stand again once the
        // account is closed.
        var truth = (hero.Level, Me.GetQuestInfo(quest)!.CompletionCount, Me.DetailData.adventure_success_count);
        WindowInn.Open();
        stage.Settle();
        Assert.True(script_Template_QuestSlot.ClickedForGather);

        // The gain is already in the records, so the hero is set back one level for the showing
        // and gets it again by the end. A hero noted at level 6 shows 5 here and 6 after closing.
        Me.OnQuestResult(quest, slot, new() { QuestState = QuestRewardInfo.Won });
        Assert.Equal(truth.Level - 1, hero.Level); // where the bar starts
        stage.Settle();
        WindowQuestAccount.GetInstance()!.Close_BtnOnClick();
        stage.Settle();
        Assert.Equal(truth, (hero.Level, Me.GetQuestInfo(quest)!.CompletionCount, Me.DetailData.adventure_success_count));
        Assert.True(Me.GetQuestSlot(slot)!.IsEmpty);
        Assert.False(Me.AskForLostResult());
    }

    [Fact]
    public void ARefusedTeamIsFreeAgainAndTheOthersStayAway()
    {
        using var entered = stage.Enter();
        SampleHeroes.Play();
        Me.OnQuestRefused(1);
        // The refusal frees Felix, while Isolde, who is out with another team, must stay Questing.
        Assert.Equal((HeroState.Normal, HeroState.Questing), (Me.GetHero(Felix)!.State, Me.GetHero(Isolde)!.State));
    }

    /// <summary>The storage is full, and the player takes some time to answer the question about it.</summary>
    [Fact]
    public void ATeamThatComesHomeWhileItsFindsAreAskedAboutIsWelcomed()
    {
        using var entered = stage.Enter();
        SampleHeroes.Play();
        WindowInn.Open();
        stage.Settle();
        // The card must belong to a team that is out and not yet back, because its return is to
        // fall between the click and the answer.
        var card = stage
            .World.FindAll<script_Template_QuestSlot>()
            .Find(card => card is { QuestInfo: { IsEmpty: false, IsCompleted: false } })!;
        // Far more than the storage takes, so the click brings up the question instead of
        // finishing at once.
        card.QuestInfo!.SpecResRewardCount = 100_000;
        card.BtnClick();
        stage.Settle(0.5f);
        // The team comes home while the question is still open. Answering it must then fetch the
        // result.
        card.QuestInfo.CompletionTime = SystemClock.UtcNow;
        UIManager.TryGetWindow<WindowWarning>()!.Tp2_Button2.Click.Raise();
        Assert.True(script_Template_QuestSlot.ClickedForGather);
    }
}

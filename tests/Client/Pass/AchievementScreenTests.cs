namespace Morvex.Tests.Client;

public sealed class AchievementScreenTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// <summary>The only reward that can be taken belongs to the last achievement but one in a long list.</summary>
    [Fact]
    public void TheAchievementsOpenWhereSomethingCanBeTaken()
    {
        using var entered = stage.Enter();
        Sample.Find("Challenges")!.Open();
        stage.Settle();
        var held = ConfigCache
            .AchieveSourceArray.Where(row => row.Type == AchieveType.business)
            .Select(row => Me.GetAchievementInfo(row.SourceID))
            .OfType<AchieveInfo>()
            .ToList();
        held.ForEach(one => one.RewardStep = one.Step);
        (held[^2].Step, held[^2].RewardStep) = (1, 0);
        var window = UIManager.TryGetWindow<PanelBusinessChallenge>()!;
        stage.Hand.Click(window._mainToggle.Object.Parent!.Find("Achievements")!);
        stage.Settle(1);
        var cell = stage.World.FindAll<achievementcell>().Single(cell => cell.Object.ActiveInTree && cell.DataID == held[^2].DataID);
        Assert.NotNull(stage.Hand.Reach(cell._achieveStepReward));
    }
}

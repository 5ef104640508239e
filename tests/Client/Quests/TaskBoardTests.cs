namespace Morvex.Tests.Client;

public sealed class TaskBoardTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void EveryRewardOfAFinishedTaskStandsInItsRowAndIsPresented()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("TaskBoardSets")!);
        var task = Me.DetailData.DailyTaskInfoList.First(task => task.Claimable);
        var row = PanelTaskBoard.GetInstance()!.DailyTaskCell.Object.GetAllBelow<TaskBoardSubCell>()[1];
        Assert.Equal(task.GetRewardItem()!.Length, 1 + row.Object.GetAllBelow<TaskRewardCell>().Count);
        row.AskReward();
        Me.AchievementTask(task);
        stage.Settle();
        Assert.Equal(task.GetRewardItem()!.Length, UIManager.TryGetWindow<GetItem>()!.Object.GetAllBelow<RewardCell>().Count);
    }
}

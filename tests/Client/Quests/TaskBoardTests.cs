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

    /// <summary>The shop and the town each have their own button for the board.</summary>
    [Fact]
    public void ANewTaskStaysMarkedOnTheWayToTheTownUntilTheBoardIsOpened()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        Me.DetailData.CurrentTask = new() { DataID = TaskSource.Chain.Last().SourceID, HaveRead = true };
        UITaskBoard.GetInstance()!.ShowNewTaskCome(true);
        GameController.Instance.ChangeToTownScene();
        stage.Settle(5);
        Assert.NotNull(TownMenuPanel.Instance);
        Assert.True(UITaskBoard.GetInstance()!.NewFlag.Active);
        UITaskBoard.GetInstance()!.OpenTaskPanel();
        GameController.Instance.ChangeToShopScene();
        stage.Settle(5);
        Assert.NotNull(WindowShopMain.GetInstance());
        Assert.False(UITaskBoard.GetInstance()!.NewFlag.Active);
    }
}

namespace Morvex.Tests.Client;

public sealed class WorkerListTests(SampleStage stage) : IClassFixture<SampleStage>
{
    const int Tea = 3;

    [Fact]
    public void WhoHasReachedTheLastLevelAsksForNoBetterHouseAndDrinksNoTea()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("WorkerList")!);
        Me.UpdateItem(new() { SourceID = Tea, Count = 1 });
        var list = NewWindowWorkerList.GetInstance()!;
        var worker = list.CurrentWorkerInfo!;
        worker.Level = worker.LevelLimit = worker.Source!.LevelInfo.Length - 1;
        worker.Study(1_000_000);
        Gamer.DelegateOnWorkerInfoChanged.Raise(call => call(worker));
        list.UseExpItem();
        stage.Settle(0.5f);
        Assert.Equal(("MAX", false), (list.Exp.Value, list.LimitedExp.Active));
        Assert.Null(UIManager.TryGetWindow<UseExpConfirm>());
    }

    /// <summary>Players go by these pictures when they give points.</summary>
    [Fact]
    public void ACraftShowsWhatItIsNeededFor()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("WorkerPoints")!);
        var cell = stage.World.FindAll<NewCraftSkillCell>().Find(cell => cell.Object.ActiveInTree)!;
        cell.UpdateData(NewWindowWorkerList.GetInstance()!, CraftType.WoodWorkding, 1, 0);
        cell.ShowDesc();
        stage.Settle(0.5f);
        // The first sword of all is a plank.
        Assert.Contains(EquipmentType.Swords, NewCraftSkillCell.InitCrafticon(CraftType.WoodWorkding));
        Assert.True(cell.CraftDescItem.Rect.Size.X < 320);
    }

    /// <summary>If the player came back to the list instead of the worker's card, the next click would choose somebody else.</summary>
    [Fact]
    public void WhoBuysAPlaceIsStillAtTheCardThatHeCameFrom()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("WorkerPoints")!);
        var list = NewWindowWorkerList.GetInstance()!;
        list.AddWorkerSlot();
        stage.Settle(0.5f);
        UIManager.TryGetWindow<AddWorkerSlot>()!.CloseBtn_OnClick();
        stage.Settle(1);
        Assert.Equal((null, true), (UIManager.TryGetWindow<AddWorkerSlot>(), list.BtnToList.Active));
    }
}

namespace Morvex.Tests.Client;

public sealed class WayBackTests(SampleStage stage) : IClassFixture<SampleStage>
{
    void PressEscape()
    {
        new SceneObject("Keys").Add<QuitGame>();
        stage.Hand.Press(Key.Escape);
        stage.Settle();
    }

    [Fact]
    public void EscapeEndsTheShowAndStaysInTheWorkspace()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("BenchImproved")!);
        PressEscape();
        Assert.False(WindowWorkspace.GetInstance()?.UpgradeFinishEffect.Active);
    }

    [Fact]
    public void ABenchCanBeBuiltAsSoonAsItsWorkerIsHired()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("WorkspaceOfABeginner")!);
        var cell = WindowWorkspace.GetInstance()!.Object.GetAllBelow<CellWorkbench>().Find(cell => cell.CannotBuildMe.ActiveInTree)!;
        int wanted = ConfigCache.WorkbenchSourceArray.GetBySourceID(cell.BenchID)!.HireWorkerToUnlock;
        var worker = Me.GetWorker(wanted) ?? Me.AddWorker(wanted);
        worker.Hired = true;
        Gamer.DelegateOnWorkerInfoChanged.Raise(call => call(worker));
        Assert.Equal((true, false), (cell.BuildMe.Active, cell.CannotBuildMe.Active));
    }

    [Fact]
    public void TheRoofIsBackWhenNobodyLooksIntoALockedWorkshop()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("WorkspaceLocked")!);
        var house = stage.World.FindAll<LockedHouse>().Single(house => house.Room.Active);
        Assert.False(house.House.Active);
        PressEscape();
        Assert.Equal((true, false), (house.House.Active, house.Room.Active));
    }

    /// <summary>The bench that is being improved isn't in the first workspace.</summary>
    [Fact]
    public void AGuideToABetterBenchLeadsToTheOneThatIsBeingImproved()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        var room = ShopController.Instance!.Workspaces.Last(room => room.ContainWorkbenchs.Any(bench => bench.Info != null));
        Assert.NotEqual(1, room.DataID);
        room.ContainWorkbenchs.First(bench => bench.Info != null).Info!.Upgrading = true;
        Assert.Same(room.Floor.Transform, GuideFocus.Find("ImprovingBench"));
    }

    [Fact]
    public void EscapeClosesAnOpenListBeforeItsWindow()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ProductList")!);
        NewWindowProductList.GetInstance()!.SortItem.OpenList();
        PressEscape();
        Assert.False(NewWindowProductList.GetInstance()?.SortItem.Opened);
    }
}

namespace Morvex.Tests.Client;

public sealed class WorkerListTests(SampleStage stage) : IClassFixture<SampleStage>
{
    const int Tea = 3;

    [Fact]
    public void Who_has_reached_the_last_level_asks_for_no_better_house_and_drinks_no_tea()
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

    /// Points are given by these pictures.
    [Fact]
    public void A_craft_shows_what_it_is_needed_for()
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

    /// On the list the next click would choose somebody else.
    [Fact]
    public void Who_buys_a_place_is_still_at_the_card_that_he_came_from()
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

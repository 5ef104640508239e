namespace Morvex.Tests.Client;

public sealed class MachineGalleryTests(SampleStage stage) : GalleryTests<MachineGalleryTests>(stage)
{
    [Fact]
    public void TheWindowOpensThoughTheCameraIsCalledAwayAndASecondTapKeepsTheWayBack()
    {
        using var entered = Stage.Enter();
        Stage.Open(Sample.Find("MachineInTheStreet")!);
        var camera = ShopCamera.GetInstance!;
        var home = camera.Transform.Position;

        RobotTrigger.Standing!.OnPointerClick(null);
        Stage.World.Run(camera.MoveSeconds / 2, 0.02f);
        RobotTrigger.Standing.OnPointerClick(null);
        camera.MoveTo(camera.Transform.Position);
        Stage.Settle(1);
        Stage.Settle(1);
        PanelMachine.GetInstance()!.CloseMe();
        Stage.Settle(1);

        Assert.Equal(home, camera.Transform.Position);
    }

    /// <summary>Workers can make more than the machine, so their own list begins with something else.</summary>
    [Fact]
    public void WhatItCanMakeStandsFirst()
    {
        using var entered = Stage.Enter();
        Stage.Open(Sample.Find("MachineRecipes")!);
        Stage.Settle(1);
        var cells = Stage.World.FindAll<NewEquipmentViewCell>().FindAll(cell => cell is { Running: true, EquipmentID: > 0 });
        Assert.NotEmpty(cells);
        Assert.All(cells, cell =>
            Assert.True(new ProductCheckerGroup(Me).TestProductCondition(new(cell.EquipmentID, Quality.Common), true).CanProduct)
        );
    }

    [Fact]
    public void TheGuideSpeaksOfTheRobotOnlyAfterHisAnnouncement()
    {
        using var entered = Stage.Enter();
        Stage.Open(Sample.Find("ShopNew")!);
        Me.ResetGuide(335);

        Me.UnlockFeature(Feature.UnlockMachineWorker);
        Stage.Settle(2);
        Assert.False(TeachguideMgr.Instance.Guiding);

        UIManager.TryCloseWindow<UnlockRobot>();
        Stage.Settle(2);
        Assert.True(TeachguideMgr.Instance.Guiding);
    }
}

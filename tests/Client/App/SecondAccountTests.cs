namespace Morvex.Tests.Client;

/// <summary>Two people play one after the other, without a restart between them.</summary>
public sealed class SecondAccountTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static void Play(int user)
    {
        Gamer.NewInstance(PlayerRecords.WellStocked()).UserID = user;
        LocalPlayer.UserID = user;
    }

    bool IsTold(IFurnitureSource design)
    {
        UnlockNewFurniture.Open(design, modal: false, unlock: true);
        stage.Settle();
        bool shown = UIManager.TryGetWindow<UnlockNewFurniture>() != null;
        UIManager.TryCloseWindow<UnlockNewFurniture>();
        stage.Settle();
        return shown;
    }

    [Fact]
    public void TheSecondHearsAndSeesNothingOfTheFirst()
    {
        using var entered = stage.Enter();
        var design = ConfigCache.RackSource[1];
        Play(1);
        (WindowDailySign.LastMainTabIndex, WindowFurniture.LastTabIndex, WindowShopMain.NeedShowShopUpgrade) = (1, 3, true);
        PanelTaskBoard.SaveForShow.Add(new(GamerCommandType.Add_Coin, 5));
        Assert.Equal((true, false), (IsTold(design), IsTold(design)));
        LocalPlayer.UserID = 1; // reconnecting doesn't make it another player
        Assert.False(IsTold(design));
        WindowFloatup.Add("for the first");

        Play(2);
        stage.Settle(0.5f);
        Assert.DoesNotContain(WindowFloatup.Instance!.Object.GetAllBelow<Text>(), toast => toast.Value == "for the first");
        Assert.True(IsTold(design));
        Assert.Equal(
            (0, 0, false, 0),
            (
                WindowDailySign.LastMainTabIndex,
                WindowFurniture.LastTabIndex,
                WindowShopMain.NeedShowShopUpgrade,
                PanelTaskBoard.SaveForShow.Count
            )
        );
    }
}

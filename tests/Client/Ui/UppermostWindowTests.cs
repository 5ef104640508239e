using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Client;

/// A reward comes while a window loads for the first time: the window arrives above it.
public sealed class UppermostWindowTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void The_uppermost_window_takes_the_pointer()
    {
        using var entered = stage.Enter();
        var gems = new GamerCommand(GamerCommandType.Add_Currency, 100);
        GetItem.Open(gems, null); // so that it is kept
        stage.Settle(4);
        UIManager.TryCloseWindow<GetItem>();
        stage.Settle(1);
        NewWindowStorageList.OpenStorage(false);
        stage.Settle(1);
        NewWindowHeroList.Open(default, null, false, null); // for the first time: it loads
        GetItem.Open(gems, null); // the server's word comes in between
        stage.Settle(3);
        string order = string.Join(' ', UIManager.Instance!.normalRoot.Children.Where(c => c.Active).Select(c => c.Name));
        UIManager.TryCloseWindow<NewWindowStorageList>(); // the list from which the player came
        stage.Settle(1);
        var top = UIManager.Instance!.normalRoot.Children.Last(c => c.Active && c.Get<RaycastTargetGroup>() != null);
        Assert.False(top.Get<RaycastTargetGroup>()!.HasDisable, $"{top.Name} lies on top and takes no click ({order})");
    }

    [Fact]
    public void The_second_present_follows_the_first()
    {
        using var entered = stage.Enter();
        UIManager.Instance!.ClearCachedWindowInst();
        GetItem.Open(new GamerCommand(GamerCommandType.Add_Currency, 100), null); // loads for the first time
        GetItem.Open(new GamerCommand(GamerCommandType.Add_Key, 3), null);
        WindowWarning.Open("x", "", true);
        UIManager.TryCloseWindow<WindowWarning>(); // gone again before the first present has come
        stage.Settle(4);
        Assert.NotNull(UIManager.TryGetWindow<GetItem>());
        UIManager.TryCloseWindow<GetItem>();
        stage.Settle(2);
        Assert.NotNull(UIManager.TryGetWindow<GetItem>());
    }
}

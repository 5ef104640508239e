namespace Morvex.Tests.Framework;

public sealed class ObservableTests
{
    sealed class Once(List<int> heard) : Brevatis.Framework.IObserver<int>
    {
        public bool OnEvent(Observable<int> notifier, int evet)
        {
            heard.Add(evet);
            notifier.RemoveObserver(this);
            return false;
        }
    }

    [Fact]
    public void ObserversMayLeaveWhileTheyAreTold()
    {
        var (source, heard) = (new Observable<int>(), new List<int>());
        source.AddObserver(new Once(heard));
        source.AddObserver(new Once(heard));
        source.NotifyAll(1);
        source.NotifyAll(2);
        Assert.Equal([1, 1], heard);
    }
}
